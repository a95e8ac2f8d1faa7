#pragma once

#include "battle/core/world/GameSpeed.h"
#include "engine/base/Signal.h"
#include "engine/routine/Routine.h"
#include "foundation/core/SceneSingleton.h"

#include <functional>
#include <optional>

namespace Battle {

// The clock on which a shot's script is played: one fixed step of the engine is one frame of the script. It
// also holds the battle's speed, and catches up after the app was in the background.
class FrameController final : public Foundation::SceneSingleton<FrameController> {
public:
    int FrameCount = 0;             // 1 during the first step after a reset
    float ServerUtcDiffSeconds = 0; // the device's clock minus the server's
    GameSpeed Speed;                // ends with the clock

    Engine::Signal<float, int> OnFixedUpdate; // the step's seconds, and the frame that it has reached
    Engine::Signal<> OnFrameReset;

    void Reset();
    void ManuallyFixedUpdate();
    void ClearFixedUpdate() { OnFixedUpdate.Clear(); }

    void SpeedUp(float speed) { Speed.Choose(speed); }
    bool SpeedUpEnable() const;
    // Plays what was missed in so many seconds: ten times as fast, and only while anything waits to be
    // played.
    void SpeedUpForSeconds(float time);
    // Or a recovery plays what was missed. What is heard now may be old.
    bool IsCatchingUp() const;
    // Whether anything does. Without an answer all that time is played.
    std::function<bool()> IsBehind;

protected:
    void FixedStep() override { ManuallyFixedUpdate(); }
    void Paused(bool paused) override;
    void Destroyed() override;

private:
    struct Pause {
        double Since; // by a clock that the player cannot move
        double PlayedSeconds;
    };

    Engine::Routine CatchUp();

    std::optional<Pause> _pausedTime;
    double _catchUpEnd = 0; // at the latest, in real time
    Engine::RoutineHandle _catchingUp;
};

}
