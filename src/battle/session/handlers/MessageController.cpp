/*
 * Gives the session's controllers their common access to the arena, the link and the player's id,
 * and turns the server's plain numbers into checked types. A bad team throws, while a bad date is
 * replaced.
 */
#include "battle/session/handlers/MessageController.h"

#include "battle/arena/ArenaEntity.h"
#include "battle/session/ArenaSession.h"
#include "engine/base/Clock.h"
#include "foundation/core/Debug.h"
#include "online/player/MyInfo.h"
#include "protocol/TickDate.h"

namespace Net {

using Common::Types::TeamType;

::Battle::ArenaEntity& MessageController::Arena() const {
    if (!_session.Arena->IsBuilt())
        throw Engine::InvalidOperationError("The arena has not been built yet");
    return *_session.Arena;
}

ServerLink& MessageController::Link() const {
    return _session.Link;
}

bool MessageController::IsBetweenPlays() const {
    return _session.Arena->IsBetweenPlays();
}

int64_t MessageController::MyPid() {
    return Lobby::MyInfo::Instance()->Pid;
}

TeamType MessageController::ToSide(int team) {
    const auto side = static_cast<TeamType>(team);
    // The cast accepts whatever number came, so the check has to follow it.
    if (side != TeamType::Black && side != TeamType::White)
        throw Engine::FormatError("There is no team " + std::to_string(team));
    return side;
}

Engine::DateTime MessageController::ToDate(int64_t tickDate) {
    try {
        return Common::Protocol::FromTickDate(tickDate);
    } catch (const Engine::ArgumentError& error) {
        // The present time stands in for the bad date, so a clock difference computed from it
        // comes out near zero.
        Debug::LogException(error);
        return Engine::Clock::UtcNow();
    }
}

}
