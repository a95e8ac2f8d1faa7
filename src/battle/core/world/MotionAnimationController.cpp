/*
 * Plays a named curve as the slow-motion part of the battle's speed, by seconds or by frames of
 * the battle's clock. Both entry points look the curve up, start a routine on it and return a
 * task. The routine sets the speed once per engine frame and ends the task when it is done; a
 * caller may also end the task early to cut the motion short. Without a usable curve the task
 * comes back already ended, so nobody waits for it.
 */
#include "battle/core/world/MotionAnimationController.h"

#include "battle/core/world/FrameController.h"
#include "engine/scene/Time.h"
#include "foundation/core/CoroutineManager.h"
#include "staticdata/tables/AnimationCurves.h"
#include "staticdata/tables/DataAssetSharer.h"

namespace Battle {

using namespace Engine;
using Foundation::CoroutineManager;
using Foundation::WaitForTask;

namespace {

const Curve* FindMotion(const std::string& id) {
    const auto& curves = Pool::DataAssetSharer::Instance()->AnimationCurves();
    const Curve* curve = curves.Find(curves.MotionAnimations, id);
    if (curve != nullptr && !curve->IsEmpty()) // one without keys would stop the game for good
        return curve;
    // An empty id asks for no motion, so it is not logged as an error.
    if (!id.empty())
        Debug::LogError("MotionAnimation curve not found, Id : " + id);
    return nullptr;
}

void EndMotion(Ref<FrameController> clock, float scale, WaitForTask& task) {
    // The clock may be gone by now. The task is ended all the same, or whoever waits for it would
    // wait on.
    if (clock)
        clock->Speed.SetSlowMotion(scale);
    task.SetEnd();
}

// Both also end when the battle does, and its clock with it.
Routine OverSeconds(Curve curve, float endTime, Ref<FrameController> clock,
                    std::shared_ptr<WaitForTask> task) {
    // The curve is taken by value, since the routine runs on after its caller has returned.
    for (float elapsed = 0; clock && !task->IsEnd() && elapsed < endTime;) {
        // The curve's value does not slow its own progress: at 0.2 a real second still counts as 1
        // at the usual speed, as 2 at a chosen speed of 2, and as 0 while the time is stopped.
        clock->Speed.SetSlowMotion(curve(elapsed));
        co_yield NextFrame{};
        if (clock) // a replay may be paused, or watched at another speed
            elapsed += Time::RealFrameSeconds() * clock->Speed.WithoutSlowMotion();
    }
    EndMotion(clock, curve(endTime), *task);
}

Routine OverFrames(Curve curve, int startFrame, Ref<FrameController> clock,
                   std::shared_ptr<WaitForTask> task) {
    // Here the curve's times are frames, and a fraction at its end is dropped.
    const int totalFrames = static_cast<int>(curve.LastTime());
    while (clock && clock->FrameCount < startFrame)
        co_yield NextFrame{};
    while (clock && !task->IsEnd() && clock->FrameCount - startFrame < totalFrames) {
        // With a start at frame 100 and a last time of 30, frames 100 to 129 read the curve at 0
        // to 29, and EndMotion then sets its value at 30.
        clock->Speed.SetSlowMotion(curve(static_cast<float>(clock->FrameCount - startFrame)));
        co_yield NextFrame{};
    }
    EndMotion(clock, curve(static_cast<float>(totalFrames)), *task);
}

}

std::shared_ptr<WaitForTask> MotionAnimationController::Animate(const std::string& id, float manualTime) {
    const auto task = std::make_shared<WaitForTask>();
    // A manual time does not stretch the curve. It is read at the same seconds, so a shorter time
    // cuts it off, and the value reached there is the one that stays.
    if (const Curve* curve = FindMotion(id))
        CoroutineManager::StartCoroutine(OverSeconds(*curve, manualTime > 0 ? manualTime : curve->LastTime(),
                                                     FrameController::Instance(), task));
    else
        task->SetEnd();
    return task;
}

std::shared_ptr<WaitForTask> MotionAnimationController::AnimateInFrame(const std::string& id,
                                                                       int startFrame) {
    const auto task = std::make_shared<WaitForTask>();
    if (const Curve* curve = FindMotion(id))
        CoroutineManager::StartCoroutine(OverFrames(*curve, startFrame, FrameController::Instance(), task));
    else
        task->SetEnd();
    return task;
}

}
