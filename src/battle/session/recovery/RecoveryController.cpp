#include "battle/session/recovery/RecoveryController.h"

#include "battle/arena/ArenaEntity.h"
#include "battle/session/ArenaSession.h"
#include "foundation/core/Debug.h"
#include "protocol/battle/Ping.pb.h"
#include "protocol/battle/PlayerSyncInfo.pb.h"

namespace Net {

RecoveryController::RecoveryController(ArenaSession& session) : MessageController(session) {
    _session.Pings.OnPingSend.Add({this, &RecoveryController::OnPingSend});
    _session.Pings.OnInvalidPingState.Add({this, &RecoveryController::OnInvalidPingState});
}

const MessageHandlers& RecoveryController::GetMessageHandlers() const {
    static const MessageHandlers handlers = {
        BindMessage<&RecoveryController::OnPlayerSyncInfo>(),
        BindMessage<&RecoveryController::Ping>(),
    };
    return handlers;
}

void RecoveryController::OnPingSend(int64_t serial) {
    Wire::Ping ping;
    ping.set_serial(serial);
    Link().Send(ping);
}

void RecoveryController::Ping(const Wire::Ping& echo) {
    _session.Pings.OnPingResponse(echo.serial());
}

void RecoveryController::OnInvalidPingState() {
    _session.Pings.Stop();
    Link().Client->Cleanup();
}

void RecoveryController::OnPlayerSyncInfo(const Wire::PlayerSyncInfo& info) {
    Debug::FilterLog("ReNet", "OnPlayerSyncInfo");
    Arena().Sync(info);
}

}
