#include "lobby/battletab/tutorials/TutorialState.h"

#include "engine/reflect/Describe.h"
#include "foundation/events/LobbyEvents.h"
#include "lobby/battletab/single/SingleModePopup.h"
#include "online/player/Lessons.h"
#include "online/player/MyInfo.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(UI2::Lobby::Battle::TutorialState, (), (_singleButton, _tutorialStageNavi, _pvpButtonGray),
                   (OpenStory))

namespace UI2::Lobby::Battle {

using Engine::SceneObject;
using Events::EventAttributeType;
using ::Lobby::Lessons::Is;
using enum ::Common::Types::LobbyCompleteConditionType;

const Events::EventHandlers& TutorialState::GetEventHandlers() const {
    static const Events::EventHandlers handlers = {
        Events::Handler<&TutorialState::OnInitPlayerInfo>(EventAttributeType::OnInitPlayerInfo),
        Events::Handler<&TutorialState::OnSetTutorial>(EventAttributeType::OnSetTutorial),
        Events::Handler<&TutorialState::OnActiveTutorial>(EventAttributeType::OnActiveTutorial),
        Events::Handler<&TutorialState::OnCompleteTutorial>(EventAttributeType::OnCompleteTutorial),
    };
    return handlers;
}

void TutorialState::OpenStory() {
    SingleModePopup::Instance()->OnShow(SingleModeTab::Story, false);
}

void TutorialState::OnInitPlayerInfo() {
    if (!::Lobby::MyInfo::Instance()->IsAllCompleteStoryModeTutorial)
        return;
    // Destroyed and not hidden, as no handler here brings these two back once the story lessons
    // are done.
    SceneObject::Destroy(_singleButton);
    SceneObject::Destroy(_tutorialStageNavi);
}

void TutorialState::OnSetTutorial(const Events::OnSetTutorialParam& lesson) {
    // Rebuilds the state from lessons that were finished before. After ShowAllButton the whole
    // object goes; after Craft the grey button is shown even if no later lesson is active yet.
    if (lesson.IsComplete && Is(lesson.MissionInfo, ShowAllButton))
        SceneObject::Destroy(&Owner());
    else if (lesson.IsComplete && Is(lesson.MissionInfo, Craft))
        Show(_pvpButtonGray, true);
}

void TutorialState::OnActiveTutorial(const Events::OnActiveTutorialParam& lesson) {
    if (Is(lesson.MissionInfo, Craft))
        Show(_singleButton, false);
    // Craft passes both tests, so the way into the story disappears in the same call in which the
    // grey button appears.
    if (Is(lesson.MissionInfo, Craft) || Is(lesson.MissionInfo, CardUpgrade) ||
        Is(lesson.MissionInfo, DeckChange))
        Show(_pvpButtonGray, true);
}

// Only the grey button goes here; the owner stays and still receives its events.
void TutorialState::OnCompleteTutorial(const Events::OnCompleteTutorialParam& lesson) {
    if (Is(lesson.MissionInfo, ShowAllButton))
        SceneObject::Destroy(_pvpButtonGray);
}

}
