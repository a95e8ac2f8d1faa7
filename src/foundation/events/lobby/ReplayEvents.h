/*
 * Carries lists of replays with the error code of their request; the best list adds the tier to
 * the same data.
 */
#pragma once

#include "foundation/events/EventAttributeType.h"

#include <memory>
#include <vector>

namespace Lobby {
struct ReplayModel;
enum class LobbyErrors : int;
}

// Replays to choose from.
namespace Events {

struct OnGetReplayListParam : EventParamType {
    std::vector<std::shared_ptr<Lobby::ReplayModel>> List;
    Lobby::LobbyErrors ErrorCode{};
};

struct OnGetReplayBestListParam : OnGetReplayListParam {
    int Tier = 0;
};

}
