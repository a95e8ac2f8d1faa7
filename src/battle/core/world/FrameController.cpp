/*
 * Counts the battle's fixed steps, reports each to its listeners, and makes up for time lost while
 * the app was away. Paused reads two clocks when the app goes and again when it returns, and hands
 * the difference to SpeedUpForSeconds. That sets an end time and starts CatchUp unless a catch-up
 * is running already. CatchUp raises its own part of Speed until the time is up, nothing has
 * waited to be played for a while, or a recovery takes over.
 */
#include "battle/core/world/FrameController.h"

#include "battle/core/world/PlayedAlone.h"
#include "engine/base/Clock.h"
#include "engine/scene/Time.h"
#include "foundation/core/CoroutineManager.h"
#include "online/player/MyInfo.h"
#include "services/Replaying.h"

namespace Battle {

using namespace Engine;
using Foundation::CoroutineManager;

namespace {

constexpr float CatchUpSpeed = 10;
// What was missed may still be on its way, and comes in pieces.
constexpr float CatchUpPatienceSeconds = 0.5f;

}

void FrameController::Reset() {
    Debug::LogFormat("Prev FrameCount : {}", FrameCount);
    FrameCount = 0;
    OnFrameReset();
}

void FrameController::ManuallyFixedUpdate() {
    // The count rises before the signal goes out, so the first step after Reset is heard as frame
    // 1.
    OnFixedUpdate(Time::FixedStep(), ++FrameCount);
}

bool FrameController::SpeedUpEnable() const {
    return !Lobby::MyInfo::Instance()->IsSingleMission();
}

void FrameController::SpeedUpForSeconds(float time) {
    if (time <= 0 || CoroutineManager::ManuallyUpdate) // a recovery is catching up already, and faster
        return;
    // 20 missed seconds need 2 real ones at ten times the speed. A second call does not add its
    // time: the later end counts, and a routine that is running reads it on its next pass.
    _catchUpEnd = std::max(_catchUpEnd, Time::RealNow() + time / CatchUpSpeed);
    if (!IsCatchingUp())
        _catchingUp = CoroutineManager::StartCoroutine(this, CatchUp());
}

bool FrameController::IsCatchingUp() const {
    return CoroutineManager::ManuallyUpdate || (_catchingUp != nullptr && !_catchingUp->IsEnded());
}

Routine FrameController::CatchUp() {
    float idleSeconds = 0;
    while (Time::RealNow() < _catchUpEnd && idleSeconds < CatchUpPatienceSeconds &&
           !CoroutineManager::ManuallyUpdate) {
        // Without the callback idleSeconds stays 0, and only the end time or a recovery stops the
        // loop.
        const bool isBehind = !IsBehind || IsBehind();
        // While nothing waits, the usual speed holds but the routine stays, so a piece that
        // arrives within the patience is still played fast.
        Speed.SetCatchUp(isBehind ? CatchUpSpeed : 1);
        co_yield NextFrame{};
        idleSeconds = isBehind ? 0 : idleSeconds + Time::RealFrameSeconds();
    }
    Speed.SetCatchUp(1);
    Debug::Log("The battle has caught up");
}

void FrameController::Paused(bool paused) {
    if (IsPlayedAlone() || App::IsReplaying() || !SpeedUpEnable())
        return;
    if (paused) {
        _pausedTime = Pause{Clock::SteadySeconds(), Time::Now()};
        Debug::LogFormat("Battle paused at frame {}", FrameCount);
    } else if (const auto pause = std::exchange(_pausedTime, std::nullopt)) {
        // Some devices let the frames go on in the background: what was played there has not been missed.
        const double missed = (Clock::SteadySeconds() - pause->Since) - (Time::Now() - pause->PlayedSeconds);
        // After 30 seconds away in which 4 were played, 26 are missed, which takes up to 2.6 real
        // seconds to catch up.
        Debug::LogFormat("Battle resumed, {:.2f} seconds missed", missed);
        if (missed >= Time::FixedStep())
            SpeedUpForSeconds(static_cast<float>(missed));
    }
}

void FrameController::Destroyed() {
    Speed.Reset();
}

}
