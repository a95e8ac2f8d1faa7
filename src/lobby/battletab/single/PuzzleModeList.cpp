/*
 * Groups the puzzles into pages by the tier that opens them, and shows one page at a time. OnInit
 * builds the pages, hands their titles to the paging widget and works out which page is the
 * easiest to play; OnShow then chooses a page and OnSetList draws it. OnInit has to come first,
 * because page indices count into the list it builds.
 */
#include "lobby/battletab/single/PuzzleModeList.h"

#include "collection/cubes/CubeLooks.h"
#include "engine/device/SettingsStore.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Text.h"
#include "lobby/battletab/single/PuzzleModeElement.h"
#include "online/player/Missions.h"
#include "staticdata/records/mission/MissionInfo.h"
#include "ui/Widgets.h"
#include "ui/tips/InfoMessage.h"
#include "ui/widgets/Paging.h"

DESCRIBE_COMPONENT(UI2::Lobby::Battle::PuzzleModeList, (UI2::Lobby::Battle::SingleContent),
                   (_element, _lock, _lockText), ())

namespace UI2::Lobby::Battle {

namespace Missions = ::Lobby::Missions;
using Common::StaticData::Mission::ArenaMissionInfo;
using Engine::SettingsStore;

namespace {

constexpr auto lastPageKey = "PuzzleModeLastOpenLevel";

}

int PuzzleModeList::Page::ClearedInARow() const {
    // The position of the first puzzle not cleared is also the number cleared before it: cleared,
    // cleared, open, cleared gives 2. When all are cleared it is the size of the page.
    return int(std::ranges::find_if_not(Puzzles, Missions::IsCleared, &ArenaMissionInfo::Id) -
               Puzzles.begin());
}

void PuzzleModeList::OnInit() {
    _info->OnSetMessage(Translate("UI.Battle.MissionInfo.InfoWindow"));
    CollectPages();
    std::vector<std::string> titles;
    for (const Page& page : _pageInfos)
        titles.push_back(CubeLooks::LevelText(page.Tier));
    _paging->OnSetData(std::move(titles));
    _paging->OnChangeIndex.Clear();
    _paging->OnChangeIndex.Add({this, &PuzzleModeList::OnSetList});
    OnCheckUsable();
}

void PuzzleModeList::CollectPages() {
    _pageInfos.clear();
    for (const ArenaMissionInfo* puzzle : Missions::Puzzles()) {
        // value() throws on an empty optional, so each puzzle listed here must have a tier
        // condition.
        const int tier = Missions::TierThatOpens(*puzzle).value();
        // Tiers 3, 1, 3 give two pages, tier 3 with two puzzles and then tier 1.
        const auto known = std::ranges::find(_pageInfos, tier, &Page::Tier);
        (known != _pageInfos.end() ? *known : _pageInfos.emplace_back(tier)).Puzzles.push_back(puzzle);
    }
}

void PuzzleModeList::OnCheckUsable() {
    Usable = false;
    _easiestPage = 0;
    for (int i = 0; i < std::ssize(_pageInfos); ++i) {
        const Page& page = _pageInfos[i];
        const bool isPlayable = std::ranges::any_of(
            page.Puzzles, [](const ArenaMissionInfo* puzzle) { return Missions::IsWaiting(*puzzle); });
        // The exchange returns the old Usable, so the first playable page is taken whatever its
        // tier, and a later one only if its tier is lower. Playable tiers 4, 2, 3 move the index
        // to 0, then to 1, where it stays.
        if (isPlayable && (!std::exchange(Usable, true) || page.Tier < _pageInfos[_easiestPage].Tier))
            _easiestPage = i;
    }
}

void PuzzleModeList::OnShow() {
    // The daily visit to the easiest page is not remembered, so the saved page survives it. A
    // saved index is cut to the pages there are: 7 with five pages becomes 4. With no pages it
    // becomes -1, which OnSetList turns away.
    if (NoteFirstLookOfTheDay())
        OnSetList(_easiestPage, false);
    else
        OnSetList(
            std::min(std::max(SettingsStore::Shared().Get(lastPageKey, 0), 0), int(_pageInfos.size()) - 1),
            true);
}

void PuzzleModeList::OnSetList(int pageIndex, bool isRemembered) {
    if (pageIndex < 0 || pageIndex >= std::ssize(_pageInfos))
        return;
    if (isRemembered)
        SettingsStore::Shared().Set(lastPageKey, pageIndex);
    const Page& page = _pageInfos[pageIndex];
    _paging->OnSelectPage(pageIndex);
    Show(_lock, Missions::OpenTier() < page.Tier);
    SetLabel(_lockText, Translate("AIMatch.Lobby.Lock", page.Tier));
    _elements.Fill(_element, page.Puzzles,
                   [](PuzzleModeElement& row, const ArenaMissionInfo* puzzle) { row.OnSetData(*puzzle); });

    // Rows stand in the order of the puzzles, so this count is also the index of the first row not
    // cleared.
    const int cleared = page.ClearedInARow();
    const bool isAnyLeft = cleared < std::ssize(page.Puzzles);
    FocusElement = isAnyLeft ? &_elements[cleared]->Owner() : nullptr;
    // One cleared row stays in view above the focused one. With none cleared this passes -1, which
    // ScrollToRow raises to the top.
    ScrollToRow(isAnyLeft ? cleared - 1 : 0);
}

}
