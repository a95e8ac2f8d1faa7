#pragma once

#include "engine/math/Curve.h"
#include "engine/routine/Routine.h"
#include "engine/scene/SceneObject.h"

namespace Battle {

// Turns the model of an actor or a minion. In front of every rotation goes a tilt that depends on how far up
// the arena its owner stands. Rotations are the world's; a new turn ends the one that runs.
class RotationController final : public Engine::Object {
public:
    explicit RotationController(Engine::Ref<Engine::Component> actor) : _actor(actor) {}

    // The z of the two walls, and the tilt at the bottom and at the top one, in degrees.
    void InitPrecontroller(float top, float bottom, float rotateMinValue, float rotateMaxValue);

    // Without a target these do nothing.
    void Rotate(const glm::quat& rotation, Engine::Ref<Engine::SceneObject> target);
    void RotateInSeconds(const glm::quat& endRotation, float rotateTime,
                         Engine::Ref<Engine::SceneObject> target);
    // The curve gives the share of the turn over the share of the time.
    void RotateByCurve(Engine::Ref<Engine::SceneObject> target, const glm::quat& endRotation,
                       const Engine::Curve& rotationCurve, float rotateTime);

    void Stop();
    bool IsRotating() const { return _rotatingCoroutine && !_rotatingCoroutine->IsEnded(); }

private:
    glm::quat GetPreQuaternion() const;

    Engine::Ref<Engine::Component> _actor;
    Engine::RoutineHandle _rotatingCoroutine;
    float _top = 0;
    float _bottom = 0;
    float _rotateMinValue = 0;
    float _rotateMaxValue = 0;
};

}
