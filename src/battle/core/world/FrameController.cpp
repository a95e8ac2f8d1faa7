#include "battle/core/world/FrameController.h"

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

// Only then does the battle go on while the player is away.
bool HasWaitingOpponent() {
    using enum Common::Types::ArenaMatchType;
    const auto type = Lobby::MyInfo::Instance()->MatchType;
    return type != Undefined && type != Single && type != Mission && type != AIMatch && !App::IsReplaying();
}

}

void FrameController::Reset() {
    Debug::LogFormat("Prev FrameCount : {}", FrameCount);
    FrameCount = 0;
    OnFrameReset();
}

void FrameController::ManuallyFixedUpdate() {
    OnFixedUpdate(Time::FixedStep(), ++FrameCount);
}

void FrameController::SpeedUp(float speed) {
    Time::SetScale(speed);
}

bool FrameController::SpeedUpEnable() const {
    return !Lobby::MyInfo::Instance()->IsSingleMission();
}

void FrameController::SpeedUpForSeconds(float time) {
    if (time <= 0 || CoroutineManager::ManuallyUpdate) // a recovery is catching up already, and faster
        return;
    _speedUpRemainTime += time / CatchUpSpeed;
    SpeedUp(CatchUpSpeed);
    CoroutineManager::StartCoroutine(this, EndSpeedUpAfter(time / CatchUpSpeed));
}

Routine FrameController::EndSpeedUpAfter(float realSeconds) {
    co_yield RealSeconds{realSeconds};
    _speedUpRemainTime -= realSeconds;
    // A later catch-up, or a recovery that has begun meanwhile, will end it.
    if (_speedUpRemainTime > 0.5f || CoroutineManager::ManuallyUpdate)
        co_return;
    SpeedUp(1);
    Debug::LogFormat("GameSpeedUp ended, time : {}", realSeconds);
}

void FrameController::Paused(bool paused) {
    if (IsBattleOver || !HasWaitingOpponent() || !SpeedUpEnable())
        return;
    if (paused) {
        _pausedTime = Pause{Clock::UtcNow(), Time::Now()};
        Debug::LogFormat("Battle paused at frame {}", FrameCount);
    } else if (const auto pause = std::exchange(_pausedTime, std::nullopt)) {
        // Some devices let the frames go on in the background: what was played there has not been missed.
        const double missed =
            (Clock::UtcNow() - pause->Date).TotalSeconds() - (Time::Now() - pause->PlayedSeconds);
        Debug::LogFormat("Battle resumed, {:.2f} seconds missed", missed);
        if (missed >= Time::FixedStep())
            SpeedUpForSeconds(static_cast<float>(missed));
    }
}

void FrameController::Destroyed() {
    SpeedUp(1);
}

}
