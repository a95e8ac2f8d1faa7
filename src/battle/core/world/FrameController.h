#pragma once

#include "engine/base/DateTime.h"
#include "engine/base/Signal.h"
#include "foundation/core/SceneSingleton.h"

#include <optional>

namespace Battle {

// The clock on which a shot's script is played: one fixed step of the engine is one frame of the script. It
// also sets the battle's speed, and catches up after the app was in the background.
class FrameController final : public Foundation::SceneSingleton<FrameController> {
public:
    int FrameCount = 0;             // 1 during the first step after a reset
    float ServerUtcDiffSeconds = 0; // the device's clock minus the server's
    bool IsBattleOver = false;      // then nothing is missed while the player is away

    Engine::Signal<float, int> OnFixedUpdate; // the step's seconds, and the frame that it has reached
    Engine::Signal<> OnFrameReset;

    void Reset();
    void ManuallyFixedUpdate();
    void ClearFixedUpdate() { OnFixedUpdate.Clear(); }

    void SpeedUp(float speed);
    bool SpeedUpEnable() const;
    // Plays so many missed seconds in a tenth of the time.
    void SpeedUpForSeconds(float time);

protected:
    void FixedStep() override { ManuallyFixedUpdate(); }
    void Paused(bool paused) override;
    void Destroyed() override;

private:
    struct Pause {
        Engine::DateTime Date;
        double PlayedSeconds;
    };

    Engine::Routine EndSpeedUpAfter(float realSeconds);

    std::optional<Pause> _pausedTime;
    float _speedUpRemainTime = 0;
};

}
