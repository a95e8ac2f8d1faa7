/*
 * Two routines share one map of unanswered pings: one adds an entry every three seconds and
 * signals its serial, the other looks once a second whether the oldest has waited more than five.
 * An echo empties the map, and other traffic restarts its clocks. A late ping ends the check until
 * StartCheck runs again.
 */
#include "battle/session/recovery/PingController.h"

#include "battle/arena/ArenaEntity.h"
#include "battle/hud/screen/InGameController.h"
#include "engine/routine/Routines.h"
#include "engine/scene/Time.h"
#include "foundation/core/Debug.h"
#include "ui/popups/ReconnectMessageBox.h"

namespace Net {

using namespace Engine;

void PingController::StartCheck() {
    Stop();
    _pingCoroutine = Routines::Start(PingRoutine(), this);
    _pingCheckRoutine = Routines::Start(PingCheckRoutine(), this);
}

void PingController::Stop() {
    _pingRequests.clear();
    Routines::Stop(_pingCoroutine);
    Routines::Stop(_pingCheckRoutine);
}

bool PingController::IsBattleOver() const {
    return !_arenaEntity || !_inGameController || _inGameController->IsEnd();
}

Routine PingController::PingRoutine() {
    Debug::FilterLog("Ping", "PingRoutine started!");
    while (true) {
        co_yield RealSeconds{PingRequestIntervalSeconds};
        // This loop only skips its turn once the battle is over; the Stop at the end of
        // PingCheckRoutine ends it.
        if (IsBattleOver())
            continue;
        _pingRequests[++_pingSerial] = Time::RealNow();
        OnPingSend(_pingSerial);
        Debug::FilterLog("Ping", fmt::format("Send Ping : {}", _pingSerial));
    }
}

Routine PingController::PingCheckRoutine() {
    while (!IsBattleOver()) {
        // Serials only rise and the map is sorted by them, so the first entry is the oldest: sent
        // at 10.0, it is late at the first look after 15.0.
        if (!_pingRequests.empty() &&
            Time::RealNow() - _pingRequests.begin()->second > PingResponseThresholdSeconds) {
            const int64_t late = _pingRequests.begin()->first;
            _pingRequests.clear();
            OnInvalidPingState();
            Debug::FilterLog("Ping", fmt::format("!!!!!!!!!!!!!! Late Ping : {}", late));
            UI2::ReconnectMessageBox::OnTriggerLatePing(_arenaEntity->IsShooted);
            co_return;
        }
        co_yield RealSeconds{1};
    }
    Stop();
}

void PingController::OnSignOfLife() {
    for (auto& [serial, waitsSince] : _pingRequests)
        waitsSince = Time::RealNow();
}

void PingController::OnPingResponse(int64_t serial) {
    if (!_pingRequests.contains(serial))
        Debug::FilterLog("Ping", fmt::format("Ping requests not found! Serial : {}", serial));
    UI2::ReconnectMessageBox::OffTriggerPing();
    _pingRequests.clear();
}

}
