#pragma once

#include "engine/math/Curve.h"
#include "engine/routine/Routine.h"
#include "engine/scene/SceneObject.h"

#include <array>

namespace Battle {

// Grows and shrinks an actor's model. Each kind of motion has a slot, in which a new one cuts off the last.
class ScaleController final : public Engine::Object {
public:
    enum class ScaleType { Hit, Skill };

    // The curve is a factor on the scale that the target has now, and gets back in the end.
    void Scale(const Engine::Curve& scaleCurve, Engine::Ref<Engine::SceneObject> target, ScaleType type);
    // The curve is the share of the way from one scale to the other.
    void ScaleByCurveZeroToOne(const Engine::Curve& scaleCurve, Engine::Ref<Engine::SceneObject> target,
                               glm::vec3 startScale, glm::vec3 endScale, bool isReverse, ScaleType type);
    // Leaves the target at the motion's end scale, or else at its start scale.
    void ForceEnd(ScaleType type, bool resetToEndScale);
    // For the slots that have been used so far.
    void SetFreezeSpeed(float speed);

private:
    struct ScaleInfo {
        Engine::RoutineHandle Motion;
        Engine::Ref<Engine::SceneObject> Target;
        glm::vec3 StartScale{1};
        glm::vec3 EndScale{1};
        bool SetEndScaleWhenEnd = false;
        float FreezeSpeed = 1;

        void CutOff(bool reset);
    };

    ScaleInfo& Slot(ScaleType type);
    void Start(ScaleInfo& slot, const Engine::Curve& curve, glm::vec3 atZero, glm::vec3 atOne, bool resets);
    static Engine::Routine Move(ScaleInfo& slot, Engine::Curve curve, glm::vec3 atZero, glm::vec3 atOne,
                                bool resets);

    std::array<std::optional<ScaleInfo>, 2> _scale;
};

using ScaleType = ScaleController::ScaleType;

}
