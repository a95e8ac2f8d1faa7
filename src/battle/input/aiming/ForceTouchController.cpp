/*
 * Answers whether any finger now presses hard, on screens that can measure it. Without pressure,
 * or with a maximum within 0.1 of 1, the answer is no before any touch is looked at; otherwise the
 * first hard press that is still down decides.
 */
#include "battle/input/aiming/ForceTouchController.h"

#include "engine/OfThisRun.h"
#include "engine/math/Numbers.h"
#include "engine/ui/Input.h"
#include "foundation/core/Debug.h"
#include "ui/buttons/ForceTouch.h"

namespace Battle {

using namespace Engine;

namespace {

struct PressureLog {
    static constexpr int TouchesForEachLine = 100;
    int RemainCount = TouchesForEachLine;

    void Note(const Input::Touch& touch) {
        // The first 99 calls only count down; the 100th logs and starts again at 100.
        if (--RemainCount > 0)
            return;
        RemainCount = TouchesForEachLine;
        Debug::LogFormat("Touch {} pressure : {}, maxPressure : {}", touch.Pointer, touch.Pressure,
                         Input::MaximumPressure());
    }
};

}

bool ForceTouchController::ForceTouchable() {
    return Input::HasPressure();
}

bool ForceTouchController::IsForceTouched() {
    // A screen whose range ends at a usual touch cannot really tell.
    if (!ForceTouchable() || IsNear(Input::MaximumPressure(), 1, 0.1f))
        return false;
    for (const Input::Touch& touch : Input::Touches()) {
        OfThisRun<PressureLog>().Note(touch);
        if (touch.IsDown() && UI2::IsForceTouched(touch.Pointer)) // one that lifts slips
            return true;
    }
    return false;
}

}
