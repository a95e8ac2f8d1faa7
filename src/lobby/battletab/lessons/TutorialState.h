#pragma once

#include "foundation/events/EventComponent.h"

namespace UI2::Lobby::Battle {

// What the battle tab shows in place of its buttons while the lessons last: first the way back into the
// story, then a grey stand-in for the button of rated matches.
class TutorialState final : public Events::EventComponent {
public:
    void EnterNextStage();
    // All stages, where the story can be skipped too.
    void OpenStory();
    void TellWhyLocked();

    const Events::EventHandlers& GetEventHandlers() const override;

private:
    DESCRIBED_FIELDS(TutorialState)

    void Refresh();

    Engine::Ref<Engine::SceneObject> _singleButton;
    Engine::Ref<Engine::SceneObject> _tutorialStageNavi;
    Engine::Ref<Engine::SceneObject> _pvpButtonGray; // authored hidden
};

}
