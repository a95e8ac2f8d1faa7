/*
 * Holds both sides' panels, the backgrounds they share and the single motion that drives them, so
 * one slide plays at a time.
 */
#pragma once

#include "engine/tween/Tween.h"
#include "foundation/events/EventComponent.h"

namespace Engine {
class FadeGroup;
}

namespace Events {
struct OnArenaMatchResultParam;
struct OnDeadlySkillActionParam;
}

namespace Hud {

// Slides a summoner's picture across the screen when it goes all in.
class DeadlySkillMotion final : public Events::EventComponent {
public:
    const Events::EventHandlers& GetEventHandlers() const override;

private:
    DESCRIBED_FIELDS(DeadlySkillMotion)

    void OnArenaMatchResult(const Events::OnArenaMatchResultParam& match);
    void OnDeadlySkillAction(const Events::OnDeadlySkillActionParam& action);

    // Fades in with the slide and out with the return.
    Engine::Ref<Engine::FadeGroup> _background;
    Engine::Ref<Engine::FadeGroup> _lightBackground; // the flash
    Engine::Ref<Engine::SceneObject> _enemy;
    Engine::Ref<Engine::SceneObject> _my;

    // The slide started last, kept so that the next action can finish it before it reads a panel's
    // place.
    Engine::Tween _motion;
};

}
