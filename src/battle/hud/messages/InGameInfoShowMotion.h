#pragma once

#include "foundation/events/EventComponent.h"

#include <optional>

namespace Events {
struct OnArenaMatchResultParam;
struct OnInitActorParam;
}

namespace Hud {

// Slides the two sides' panels and the skip button into view once the entry screens are through,
// or when a stage asks for them.
class InGameInfoShowMotion final : public Events::EventComponent {
public:
    Engine::Ref<Engine::SceneObject> EnemyInfo() const { return _enemyInfo; }
    void OnHideMotion();

    const Events::EventHandlers& GetEventHandlers() const override;

private:
    DESCRIBED_FIELDS(InGameInfoShowMotion)

    void OnArenaMatchResult(const Events::OnArenaMatchResultParam& match);
    void OnInitActor(const Events::OnInitActorParam& actor);
    void OnSetCountdownFinish();
    void OnInGameInfoShowMotion();

    void BringInPanels(float topDelay, float bottomDelay);

    Engine::Ref<Engine::SceneObject> _enemyInfo;
    Engine::Ref<Engine::SceneObject> _myInfo;
    Engine::Ref<Engine::SceneObject> _skipButton;

    // Where a panel came from; none while it has not moved.
    std::optional<float> _topFromY;
    std::optional<float> _bottomFromY;
    bool _showTop = false;
    bool _showBottom = false;
    bool _showSkipButton = false;
    bool _vsSkip = false;
};

}
