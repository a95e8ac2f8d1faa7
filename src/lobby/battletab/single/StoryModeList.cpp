/*
 * Lays the pages of all story regions out in one flat list and shows one page, with its stages,
 * locks and reward. OnInit builds that list and must run before OnShow, which goes to the first
 * page not cleared. Each change of page runs through OnSetList, which checks the index, works out
 * the page's lock and redraws the rows. ShowRows then passes the lock from stage to stage and sets
 * the element to focus.
 */
#include "lobby/battletab/single/StoryModeList.h"

#include "collection/cubes/CubeLooks.h"
#include "collection/rewards/RewardList.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "lobby/battletab/single/StoryModeElement.h"
#include "online/player/BadgeRules.h"
#include "online/player/Missions.h"
#include "online/requests/families/MissionRequests.h"
#include "services/LoadAllSprite.h"
#include "staticdata/locale/Localizing.h"
#include "staticdata/records/mission/MissionInfo.h"
#include "staticdata/records/mission/MissionRewardInfo.h"
#include "staticdata/tables/StaticInfoManager.h"
#include "ui/Widgets.h"
#include "ui/popups/MessageBox.h"
#include "ui/tips/InfoMessage.h"
#include "ui/widgets/Paging.h"

DESCRIBE_COMPONENT(UI2::Lobby::Battle::StoryModeList, (UI2::Lobby::Battle::SingleContent),
                   (_element, _skipButton, _mapImage, _title, _rewardList), (AskWhetherToSkip))

namespace UI2::Lobby::Battle {

namespace Missions = ::Lobby::Missions;
using Common::StaticInfo::StaticInfoManager;

bool StoryModeList::Page::IsCleared() const {
    // A page without stages counts as cleared, so it neither holds up the pages after it nor stops
    // OnShow.
    return std::ranges::all_of(StageInfos,
                               [](const auto& stage) { return Missions::IsCleared(stage.MissionId); });
}

void StoryModeList::OnInit() {
    _info->OnSetMessage(Translate("UI.StoryModeInfo.Info"));
    _pageInfos.clear();
    std::vector<std::string> titles;
    for (const auto& region : StaticInfoManager::Instance().GetStoryModeInfo()->RegionInfos)
        for (const auto& page : region.Pages) {
            // Each page carries its region's number, because the flat list no longer shows where a
            // region begins. A region with three pages gives three equal titles.
            _pageInfos.push_back({page, region.Number});
            titles.push_back(CubeLooks::LevelText(region.Number));
        }
    _paging->OnSetData(std::move(titles));
    _paging->OnChangeIndex.Clear();
    // The signal also passes a flag, which is dropped here, since this list remembers no page.
    _paging->OnChangeIndex.Add({this, [this](int page, bool) { OnSetList(page); }});
    Usable = ::Lobby::BadgeRules::CheckCanClearStoryMode();
}

void StoryModeList::OnShow() {
    // Called for its effect of noting the look; the story opens at the same page whatever it
    // returns.
    NoteFirstLookOfTheDay();
    const auto next = std::ranges::find_if_not(_pageInfos, &Page::IsCleared) - _pageInfos.begin();
    // When all pages are cleared, next equals their number and is cut to the last: 5 becomes 4.
    // Without pages it becomes -1, which OnSetList turns away.
    OnSetList(int(std::min(next, std::ssize(_pageInfos) - 1)));
}

void StoryModeList::OnSetList(int pageIndex) {
    if (pageIndex < 0 || pageIndex >= std::ssize(_pageInfos))
        return;
    const Page& page = _pageInfos[pageIndex];
    _paging->OnSelectPage(pageIndex);
    ShowRows(page, IsLocked(pageIndex));
    Show(_skipButton, pageIndex == 0 && !::Lobby::MyInfo::Instance()->IsAllRewardedStoryModeTutorial);
    Show(_mapImage, !page.Background.empty());
    if (!page.Background.empty())
        _mapImage->SetSprite(LoadAllSprite::Instance().GetLobbyUIAtlas(page.Background));
    SetLabel(_title, page.PageName.GetValue());
    ShowReward(page);
}

bool StoryModeList::IsLocked(int pageIndex) const {
    const int region = _pageInfos[pageIndex].Region;
    // A page is locked when its region lies above the open tier, or when an earlier page of the
    // same region is not cleared. With pages of regions 1, 1, 2, the second waits for the first,
    // while the third depends on the tier alone.
    return Missions::OpenTier() < region ||
           std::any_of(
               _pageInfos.begin(), _pageInfos.begin() + pageIndex,
               [&](const Page& earlier) { return earlier.Region == region && !earlier.IsCleared(); });
}

void StoryModeList::ShowRows(const Page& page, bool isLocked) {
    _elements.Clear();
    FocusElement = nullptr;
    int focus = 0, number = 0;
    for (const auto& stage : page.StageInfos) {
        // Counted before the check below, so a stage without a mission record leaves a gap in the
        // numbers: 1, 3.
        ++number;
        if (!StaticInfoManager::Instance().MissionInfos().Exist(stage.MissionId))
            continue;
        const auto row = _elements.Add(_element);
        row->OnSetData(stage, page.Region, number);
        row->OnSetLock(isLocked);
        const bool isCleared = Missions::IsCleared(stage.MissionId);
        // The first row that is both open and not cleared gets the focus; on a page with none, the
        // list stays at its top.
        if (!FocusElement && !isCleared && !isLocked) {
            FocusElement = &row->Owner();
            // The index of the row and not the stage's number, since skipped stages have no row.
            focus = int(_elements.size()) - 1;
        }
        // Each stage decides the lock of the next. On an open page, cleared, uncleared, uncleared
        // gives open, open, locked. A skipped stage never gets here, so the lock passes over it
        // unchanged.
        isLocked = !isCleared;
    }
    ScrollToRow(focus);
}

// The finest part of what its last stage pays.
void StoryModeList::ShowReward(const Page& page) {
    // Done before the early return, so a page that pays nothing does not keep the reward of the
    // page before.
    _rewardList->RecycleAll();
    const auto* whole =
        page.StageInfos.empty() ? nullptr : Missions::RewardOf(page.StageInfos.back().MissionId);
    if (whole == nullptr)
        return;
    // A copy, because the fields are zeroed below and the mission's own record must keep its
    // values.
    auto part = *whole;
    part.Elo = part.CubePieceCount = part.TimeElixir = 0;
    // Cubes rank above jewels and jewels above gold. One cube, 20 jewels and 100 gold leave only
    // the cube; without the cube, the 20 jewels remain.
    if (part.CubeCount != 0 || part.Jewel != 0)
        part.Gold = 0;
    if (part.CubeCount != 0)
        part.Jewel = 0;
    _rewardList->OnSetData(&part, true, true);
}

// Nothing is skipped until the second button is pressed; the first has no handler of its own.
void StoryModeList::AskWhetherToSkip() {
    const auto box = MessageBox::Instance();
    box->AddButton(Common::Localizing::Instance().MessageBox_Cancel.GetValue(), nullptr,
                   UIButton::ColorType::Red);
    box->AddButton(Translate("UI.StoryMode.Message.SkipButton"), {this, &StoryModeList::OnAllSkip},
                   UIButton::ColorType::Blue);
    box->Open("", Translate("UI.StoryMode.Message.Skip"));
}

void StoryModeList::OnAllSkip() {
    ::Lobby::AbstractLobbyHandler::Instance()->Missions().AllSkipStoryModeTutorial();
    // SingleModePopup ties this signal to its Close in OnShow.
    OnRequestClosePopup();
}

}
