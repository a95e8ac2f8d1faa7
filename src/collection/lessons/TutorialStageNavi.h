#pragma once

#include "foundation/events/EventComponent.h"

namespace UI2::Lobby {

// A step for each of the story's first stages, ticked where it is cleared. It goes when they are skipped.
class TutorialStageNavi final : public Events::EventComponent {
public:
    const Events::EventHandlers& GetEventHandlers() const override;

protected:
    void Shown() override { Build(); }

private:
    DESCRIBED_FIELDS(TutorialStageNavi)

    void Build();
    void OnCompletedStageTutorial();

    Engine::Ref<Engine::SceneObject> _step; // hidden, in its row; with the children "Number" and "Check"
    std::vector<Engine::Ref<Engine::SceneObject>> _steps;
};

}
