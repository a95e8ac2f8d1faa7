/*
 * Runs the battle tab's entry to the story and the puzzles. Events prepare what a tap will need:
 * OnInitPlayerInfo may place the puzzle tip, and OnActiveTutorial may attach the lesson on the win
 * bonus. OnOpenSingleModePopup then carries both over into the popup and ends by settling the
 * badge.
 */
#include "lobby/battletab/tab/SingleButton.h"

#include "engine/device/SettingsStore.h"
#include "engine/reflect/Describe.h"
#include "foundation/events/lobby/TutorialEvents.h"
#include "lobby/battletab/lessons/PvpWinBonusTutorial.h"
#include "lobby/battletab/single/PuzzleModeTip.h"
#include "lobby/battletab/single/SingleModePopup.h"
#include "online/player/BadgeRules.h"
#include "online/player/Missions.h"
#include "online/player/MyInfo.h"
#include "online/player/Places.h"
#include "ui/badges/Badge.h"
#include "ui/widgets/Reveal.h"

DESCRIBE_COMPONENT(UI2::Lobby::Battle::SingleButton, (), (_badge), (OnOpenSingleModePopup))

namespace UI2::Lobby::Battle {

namespace Missions = ::Lobby::Missions;
using namespace ::Lobby::BadgeRules;
using ::Common::Types::LobbyCompleteConditionType;
using Engine::SettingsStore;
using ::Lobby::MyInfo;
using ::Lobby::Lessons::Is;

const Events::EventHandlers& SingleButton::GetEventHandlers() const {
    static const auto handlers = ::Lobby::Places::AtEachChange<&SingleButton::Refresh>({
        Events::Handler<&SingleButton::OnInitPlayerInfo>(Events::EventAttributeType::OnInitPlayerInfo),
        Events::Handler<&SingleButton::OnActiveTutorial>(Events::EventAttributeType::OnActiveTutorial),
    });
    return handlers;
}

void SingleButton::Created() {
    Events::EventComponent::Created();
    _badge->AddBadge(BadgeType::SingleModeButton);
}

void SingleButton::Refresh() {
    Reveal(Owner(), ::Lobby::Places::IsOpen(::Lobby::Place::Home));
}

void SingleButton::OnInitPlayerInfo() {
    const auto lesson = Missions::PuzzleModeLesson();
    // The key is a request for the tip that is kept on the device. It is cleared as the tip is
    // shown, so one request gives one tip.
    if (lesson && Missions::IsCleared(*lesson) && SettingsStore::Shared().Get(PuzzleTipKey, false)) {
        SettingsStore::Shared().Set(PuzzleTipKey, false);
        _puzzleTip = PuzzleModeTip::ShowAt(Owner(), true);
    }
}

void SingleButton::OnActiveTutorial(const Events::OnActiveTutorialParam& lesson) {
    // The test for an existing component keeps a repeated event from starting the lesson a second
    // time.
    if (Is(lesson.MissionInfo, LobbyCompleteConditionType::PvpWinBonus) && !Get<PvpWinBonusTutorial>())
        Owner().Add<PvpWinBonusTutorial>(lesson.MissionInfo)->OnShowFightButtonHand();
}

void SingleButton::OnOpenSingleModePopup() {
    const auto popup = SingleModePopup::Instance();
    popup->OnShow(SingleModeTab::Story, false);
    // The popup is shown before this, as the lesson's hand is to point at the element that the
    // popup has in focus.
    if (const auto lesson = Get<PvpWinBonusTutorial>())
        lesson->OnShowStageHand(popup->FocusElement());
    if (_puzzleTip)
        popup->OnSetPuzzleModeTooltip();
    // This has to follow the test above: the tip's presence is what tells that the popup should
    // show its own tooltip.
    Engine::SceneObject::Destroy(_puzzleTip);
    UpdateBadge();
}

// A beginner keeps the dot for as long as story stages are left.
void SingleButton::UpdateBadge() {
    // With no stored key and stages still to clear, isSeen is false: NoteSeen is not reached and
    // the dot stays after the popup was opened. A best rating of SHOW_ONE_BADGE_BEST_ELO or more
    // hides the dot even then.
    const bool isSeen = SettingsStore::Shared().Contains(SingleModeSeen) || !CheckCanClearStoryMode();
    if (isSeen && IsUnseenToday(SingleModeSeen))
        NoteSeen(SingleModeSeen);
    if (isSeen || MyInfo::Instance()->BestElo() >= SHOW_ONE_BADGE_BEST_ELO)
        _badge->OnHide();
}

}
