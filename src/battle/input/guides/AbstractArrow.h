#pragma once

#include "engine/routine/Routine.h"
#include "engine/scene/SceneObject.h"

namespace Battle {

// Turns the length of a pull into the power of a shot, or into the place where it lands.
class AbstractArrow : public Engine::Component {
public:
    bool IsActive() const { return Owner().IsShown(); }
    virtual void SetActive(bool active) { Owner().SetShown(active); }

    void SetPosition(glm::vec3 position) { Owner().Transform.SetWorldPosition(position); }
    void Rotate(glm::vec3 direction);
    void RotateInSeconds(glm::vec3 direction, float timespan);

    // The pull, and the least and the most that count; all three are squared lengths.
    virtual void SetDistance(float dist, float min, float max) = 0;
    virtual float GetSpeedRate() const { return 0; }
    virtual glm::vec3 GetArrivedPosition() const { return glm::vec3(0); }

protected:
    // From 0 to 1; 0 when the range is empty.
    static float RateOf(float value, float min, float max);

private:
    Engine::Routine Turn(glm::quat from, glm::quat to, float timespan);

    Engine::RoutineHandle _rotatingRoutine;
};

}
