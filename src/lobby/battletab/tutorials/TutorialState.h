#pragma once

#include "foundation/events/EventComponent.h"

namespace Events {
struct OnActiveTutorialParam;
struct OnCompleteTutorialParam;
struct OnSetTutorialParam;
}

namespace UI2::Lobby::Battle {

// What the battle tab shows in place of its buttons while the lessons last: first the way back into the
// story, then a grey stand-in for the button of rated matches.
class TutorialState final : public Events::EventComponent {
public:
    void OpenStory();

    const Events::EventHandlers& GetEventHandlers() const override;

private:
    DESCRIBED_FIELDS(TutorialState)

    void OnInitPlayerInfo();
    void OnSetTutorial(const Events::OnSetTutorialParam& lesson);
    void OnActiveTutorial(const Events::OnActiveTutorialParam& lesson);
    void OnCompleteTutorial(const Events::OnCompleteTutorialParam& lesson);

    Engine::Ref<Engine::SceneObject> _singleButton;
    Engine::Ref<Engine::SceneObject> _tutorialStageNavi;
    Engine::Ref<Engine::SceneObject> _pvpButtonGray; // authored hidden
};

}
