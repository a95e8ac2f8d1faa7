/*
 * Holds a toggle and a content for each tab, matched by index, and shows the content of the chosen
 * one. OnShow prepares all contents, picks a tab and calls OnChangeTogleValue, which later also
 * answers the toggles. That handler sets _shownTab, on which the focus element and the puzzle hint
 * depend.
 */
#include "lobby/battletab/single/SingleModePopup.h"

#include "engine/reflect/Describe.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Toggle.h"
#include "lobby/battletab/single/PuzzleModeTip.h"
#include "lobby/battletab/single/SingleContent.h"
#include "online/player/BadgeRules.h"
#include "online/player/Missions.h"
#include "online/player/MyInfo.h"
#include "ui/Widgets.h"
#include "ui/badges/Badge.h"
#include "ui/widgets/ChosenTab.h"

DESCRIBE_COMPONENT(UI2::Lobby::Battle::SingleModePopup, (UI2::PagePopup), (_tabs, _singleContents), ())

namespace UI2::Lobby::Battle {

namespace Missions = ::Lobby::Missions;
using namespace ::Lobby::BadgeRules;
using ::Lobby::MyInfo;

namespace {

constexpr int storyTab = int(SingleModeTab::Story), puzzleTab = int(SingleModeTab::Puzzle);
constexpr int orderOfTheHint = 30;

}

void SingleModePopup::OnShow(SingleModeTab selectTab, bool isAuto) {
    for (const auto& content : _singleContents) {
        // Comes before UsableTab, which reads the Usable flag that OnInit sets.
        content->OnInit();
        content->OnRequestClosePopup.Clear();
        content->OnRequestClosePopup.Add({this, &SingleModePopup::Close});
    }
    const int usable = UsableTab(int(selectTab));
    // With nothing to play in either tab, usable is -1, which differs from every tab, so an
    // automatic opening closes in that case too.
    if (isAuto && usable != int(selectTab))
        return Close();

    const auto lesson = Missions::PuzzleModeLesson();
    const bool arePuzzlesOpen = !lesson || Missions::IsCleared(*lesson);
    Show(_tabs[puzzleTab], arePuzzlesOpen);
    const bool mayChoose = arePuzzlesOpen && MyInfo::Instance()->IsAllRewardedStoryModeTutorial;
    // The handlers are off while the tab is set, so setting it cannot run them. The direct call
    // below then does the work once, even if the tab was already on.
    for (const auto& tab : _tabs)
        tab->Changed.Clear();
    // The max turns -1 into the story tab. A player who may not choose gets the story whatever was
    // asked for.
    _tabs[mayChoose ? std::max(usable, storyTab) : storyTab]->SetOn(true);
    for (const auto& tab : _tabs)
        tab->Changed.Add({this, &SingleModePopup::OnChangeTogleValue});
    OnChangeTogleValue(true);
}

int SingleModePopup::UsableTab(int wanted) const {
    // The wanted tab goes first, then the story, then the puzzles. If the puzzles are wanted but
    // have nothing left, a story with a stage waiting gives 0.
    for (const int tab : {wanted, storyTab, puzzleTab})
        if (_singleContents[tab]->Usable)
            return tab;
    return -1;
}

void SingleModePopup::OnChangeTogleValue(bool isOn) {
    // A toggle that goes off needs no work; the one that goes on does it all.
    if (!isOn)
        return;
    _shownTab = MarkChosenTab(_tabs);
    for (int i = 0; i < std::ssize(_singleContents); ++i)
        Show(_singleContents[i], i == _shownTab);
    _singleContents[_shownTab]->OnShow();
    // The badges follow the content's OnShow, because that may note the tab as seen today and so
    // change what its dot depends on.
    for (int i = 0; i < std::ssize(_tabs); ++i)
        OnSetTabBadge(i);
    if (_shownTab == puzzleTab)
        Engine::SceneObject::Destroy(_puzzleModeTip);
}

void SingleModePopup::OnSetTabBadge(int index) {
    const SingleContent& content = *_singleContents[index];
    const auto badge = _tabs[index]->Owner().Child("Badge");
    badge->Get<Badge>()->OnDirectShow();
    badge->SetShown(content.Usable && IsUnseenToday(content.BadgeTimeKey()) &&
                    MyInfo::Instance()->BestElo() >= SHOW_ONE_BADGE_BEST_ELO);
}

Engine::Ref<Engine::SceneObject> SingleModePopup::FocusElement() const {
    return _singleContents[_shownTab]->FocusElement;
}

void SingleModePopup::OnSetPuzzleModeTooltip() {
    if (_shownTab == puzzleTab || _puzzleModeTip)
        return;
    _puzzleModeTip = PuzzleModeTip::ShowAt(_tabs[puzzleTab]->Owner(), false);
    Engine::Canvas::AddLayer(*_puzzleModeTip, orderOfTheHint, false);
}

}
