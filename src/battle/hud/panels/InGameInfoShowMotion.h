#pragma once

#include "foundation/events/EventComponent.h"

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

    bool _showTop = false; // its summoner is there
    bool _showBottom = false;
    bool _isTopIn = false;
    bool _isBottomIn = false;
    bool _showSkipButton = false;
    bool _vsSkip = false;
};

}
