/*
 * Refresh derives from the open places what the tab shows, and keeps no state of its own. With
 * home closed, the two ways into the story are seen; with home open but rated battles closed, the
 * grey button; with both open, none of them.
 */
#include "lobby/battletab/lessons/TutorialState.h"

#include "engine/reflect/Describe.h"
#include "lobby/battletab/single/SingleModePopup.h"
#include "online/player/Lessons.h"
#include "online/player/Places.h"
#include "ui/Widgets.h"
#include "ui/tips/SystemMessage.h"

DESCRIBE_COMPONENT(UI2::Lobby::Battle::TutorialState, (), (_singleButton, _tutorialStageNavi, _pvpButtonGray),
                   (EnterNextStage, OpenStory, TellWhyLocked))

namespace UI2::Lobby::Battle {

const Events::EventHandlers& TutorialState::GetEventHandlers() const {
    static const auto handlers = ::Lobby::Places::AtEachChange<&TutorialState::Refresh>();
    return handlers;
}

void TutorialState::EnterNextStage() {
    // Without a next stage the button does nothing.
    if (const auto stage = ::Lobby::Lessons::NextStage())
        ::Lobby::Lessons::EnterStage(*stage);
}

void TutorialState::OpenStory() {
    SingleModePopup::Instance()->OnShow(SingleModeTab::Story, false);
}

void TutorialState::TellWhyLocked() {
    SystemMessage::Show(Translate("UI.PVPButton.Locked"));
}

void TutorialState::Refresh() {
    using ::Lobby::Place;
    using ::Lobby::Places::IsOpen;
    const bool isInStory = !IsOpen(Place::Home);
    Show(_singleButton, isInStory);
    Show(_tutorialStageNavi, isInStory);
    // Rated battles may be closed during the story too, so isInStory is needed to keep the grey
    // button away then.
    Show(_pvpButtonGray, !isInStory && !IsOpen(Place::RatedBattles));
}

}
