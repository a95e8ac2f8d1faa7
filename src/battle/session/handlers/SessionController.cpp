/*
 * Takes the session from the server's answer about the player to the request for a battle.
 * OnSessionOpen stores the player's id and the clock difference, then RequestBattle picks the
 * message by match type; without a usable match the player leaves the battle instead.
 * OnSessionClosed cleans up the client.
 */
#include "battle/session/handlers/SessionController.h"

#include "battle/core/world/FrameController.h"
#include "battle/session/LeaveBattle.h"
#include "battle/session/ServerLink.h"
#include "engine/base/Clock.h"
#include "foundation/core/Debug.h"
#include "online/player/MyInfo.h"
#include "online/service/models/MatchModels.h"
#include "protocol/battle/AuthResponse.pb.h"
#include "protocol/battle/ReservedMatch.pb.h"
#include "protocol/battle/SIngleMatch.pb.h"
#include "protocol/battle/SessionClosed.pb.h"
#include "protocol/battle/StartSingleArena.pb.h"

namespace Net {

using Common::Types::ArenaMatchType;
using Lobby::MyInfo;

const MessageHandlers& SessionController::GetMessageHandlers() const {
    // Built on the first call and shared by all instances, so the entries must not depend on one
    // of them.
    static const MessageHandlers handlers = {
        BindMessage<&SessionController::OnSessionOpen>(),
        BindMessage<&SessionController::OnSessionClosed>(),
    };
    return handlers;
}

float SessionController::UtcDiffSeconds(int64_t utcServerTime) {
    // Positive when the device is ahead: 12:00:05 here against 12:00:00 on the server gives 5.
    return static_cast<float>((Engine::Clock::UtcNow() - ToDate(utcServerTime)).TotalSeconds());
}

void SessionController::OnSessionOpen(const Wire::AuthResponse& response) {
    Debug::LogFormat("Authroize Response : {}", response.error_code());
    if (response.pid() != 0) // the server names none when it does not know the player
        MyInfo::Instance()->Pid = response.pid();
    const auto clock = ::Battle::FrameController::Instance();
    // Zero doubles as "not measured yet", so a difference once found is kept when a later session
    // opens.
    if (clock->ServerUtcDiffSeconds == 0) {
        clock->ServerUtcDiffSeconds = UtcDiffSeconds(response.utc_server_time());
        Debug::LogFormat("Utc Diff Seconds : {}", clock->ServerUtcDiffSeconds);
    }
    // Has to follow the storing of the id, because MakeMessage puts that id into the request.
    RequestBattle();
}

void SessionController::RequestBattle() {
    switch (MyInfo::Instance()->MatchType()) {
    case ArenaMatchType::Undefined:
        Debug::LogError("Invalid ArenaMatchType. Undefined");
        return LeaveBattle::Disconnected();
    case ArenaMatchType::Single:
        return Link().Send(MakeMessage<Wire::SingleMatch>());
    case ArenaMatchType::Mission:
    case ArenaMatchType::AIMatch: {
        auto start = MakeMessage<Wire::StartSingleArena>();
        start.set_mission_id(MyInfo::Instance()->SelectedMissionId());
        return Link().Send(start);
    }
    // The remaining types were matched beforehand, and join with the match that the lobby left in
    // MyInfo.
    default:
        return JoinReservedMatch();
    }
}

void SessionController::JoinReservedMatch() {
    const auto match = MyInfo::Instance()->MatchInfo();
    if (match == nullptr) {
        Debug::LogError("MatchResult is null.");
        return LeaveBattle::ToEnterAnew();
    }
    // Made without MakeMessage, so no pid is set here; the token and the two accounts are what it
    // carries.
    Wire::ReservedMatch join;
    join.set_arena_token(match->ArenaToken);
    join.set_oid_account1(match->Player1.oidAccount);
    join.set_oid_account2(match->Player2.oidAccount);
    Link().Send(join);
}

void SessionController::OnSessionClosed(const Wire::SessionClosed& closed) {
    Debug::FilterLog("ReNet", "OnSessionClosed");
    Link().Client->Cleanup();
}

}
