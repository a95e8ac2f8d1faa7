/*
 * Runs one scale coroutine per slot, with the target and the scales to fall back on kept in the
 * slot. Both ways of scaling cut off the slot's last motion before they store their own values,
 * then share Start and Move.
 */
#include "battle/core/looks/ScaleController.h"

#include "engine/scene/Time.h"
#include "foundation/core/CoroutineManager.h"

namespace Battle {

using namespace Engine;
using Foundation::CoroutineManager;

void ScaleController::ScaleInfo::CutOff(bool reset) {
    CoroutineManager::StopCoroutine(std::exchange(Motion, nullptr));
    // Taking the target out of the slot makes a second cut-off harmless, and it also ends the loop
    // in Move.
    if (const auto target = std::exchange(Target, nullptr); target && reset)
        target->Transform.SetLocalScale(SetEndScaleWhenEnd ? EndScale : StartScale);
}

ScaleController::ScaleInfo& ScaleController::Slot(ScaleType type) {
    auto& slot = _scale[static_cast<size_t>(type)];
    return slot ? *slot : *(slot = ScaleInfo{});
}

void ScaleController::Scale(const Curve& scaleCurve, Ref<SceneObject> target, ScaleType type) {
    ScaleInfo& slot = Slot(type);
    // Has to come before LocalScale is read, or the half-way scale of the last motion would become
    // the new base.
    slot.CutOff(true);
    if (!target)
        return;
    slot.Target = target;
    slot.StartScale = target->Transform.LocalScale();
    // Going from 0 to the current scale makes the curve a factor: at a scale of 2, a curve value
    // of 1.5 gives 3.
    Start(slot, scaleCurve, glm::vec3(0), slot.StartScale, true);
}

void ScaleController::ScaleByCurveZeroToOne(const Curve& scaleCurve, Ref<SceneObject> target,
                                            glm::vec3 startScale, glm::vec3 endScale, bool isReverse,
                                            ScaleType type) {
    ScaleInfo& slot = Slot(type);
    slot.SetEndScaleWhenEnd = isReverse;
    slot.CutOff(isReverse);
    slot.Target = target;
    slot.StartScale = startScale;
    slot.EndScale = endScale;
    // Without a reset at the end, the target keeps its last scale and stays in the slot until the
    // next cut-off.
    Start(slot, scaleCurve, startScale, endScale, false);
}

void ScaleController::Start(ScaleInfo& slot, const Curve& curve, glm::vec3 atZero, glm::vec3 atOne,
                            bool resets) {
    if (curve.KeyCount() < 2)
        slot.CutOff(true);
    else
        slot.Motion = CoroutineManager::StartCoroutine(this, Move(slot, curve, atZero, atOne, resets));
}

Routine ScaleController::Move(ScaleInfo& slot, Curve curve, glm::vec3 atZero, glm::vec3 atOne, bool resets) {
    for (float elapsed = 0; slot.Target && elapsed <= curve.LastTime();) {
        // The speed is read in every frame, so a change acts on a running motion; at 0 it stands
        // still without ending.
        elapsed += Time::FrameSeconds() * slot.FreezeSpeed;
        slot.Target->Transform.SetLocalScale(glm::mix(atZero, atOne, curve(elapsed)));
        co_yield NextFrame{};
    }
    if (resets)
        slot.CutOff(true);
}

void ScaleController::ForceEnd(ScaleType type, bool resetToEndScale) {
    if (auto& slot = _scale[static_cast<size_t>(type)]) {
        slot->SetEndScaleWhenEnd = resetToEndScale;
        slot->CutOff(true);
    }
}

void ScaleController::SetFreezeSpeed(float speed) {
    for (auto& slot : _scale)
        if (slot)
            slot->FreezeSpeed = speed;
}

}
