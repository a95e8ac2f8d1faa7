#pragma once

#include "engine/base/Signal.h"
#include "engine/routine/Routine.h"

#include <map>

namespace Battle {
class ArenaEntity;
}
namespace Hud {
class InGameController;
}

namespace Net {

// Finds out that the game server no longer answers, which a socket may take minutes to notice. It sends
// nothing itself, and stops when the battle is over. All its times are real seconds.
class PingController final : public Engine::Object {
public:
    static constexpr float PingRequestIntervalSeconds = 3;
    static constexpr float PingResponseThresholdSeconds = 5;

    PingController(Engine::Ref<Battle::ArenaEntity> arenaEntity, Engine::Ref<Hud::InGameController> screen)
        : _arenaEntity(arenaEntity), _inGameController(screen) {}

    Engine::Signal<int64_t> OnPingSend;
    Engine::Signal<> OnInvalidPingState;

    void StartCheck();
    void Stop();
    bool IsWaitingForEcho() const { return !_pingRequests.empty(); }
    // Any echo answers all that are outstanding.
    void OnPingResponse(int64_t serial);
    // Something else arrives: on a slow line an echo may have to wait for the rest of a long message.
    void OnSignOfLife();

private:
    Engine::Routine PingRoutine();
    Engine::Routine PingCheckRoutine();
    bool IsBattleOver() const;

    Engine::Ref<Battle::ArenaEntity> _arenaEntity;
    Engine::Ref<Hud::InGameController> _inGameController;
    std::map<int64_t, double> _pingRequests; // when each was sent
    int64_t _pingSerial = 0;
    Engine::RoutineHandle _pingCoroutine, _pingCheckRoutine;
};

}
