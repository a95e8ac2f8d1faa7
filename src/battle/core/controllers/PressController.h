#pragma once

#include "engine/base/Ref.h"
#include "presentation/effects/StoppableEffect.h"

#include <glm/vec3.hpp>

namespace Battle {

class Actor;

// Knows whether the touch that aims an actor began on the actor itself.
class PressController final : public Engine::Object {
public:
    explicit PressController(Engine::Ref<Actor> actor) : _actor(actor) {}

    void OnPressed(glm::vec3 position);
    void OnReleased();
    bool IsPressed() const { return _isPressed; }

private:
    Engine::Ref<Actor> _actor;
    bool _isPressed = false;
    Presentation::StoppableEffect _pressEffectSerial;
};

}
