#pragma once

#include "battle/session/replay/ReplayFile.h"
#include "online/service/models/ReplayModels.h"

namespace Net {

// What the lobby's lists would say of a replay, for a file that was opened without them.
Lobby::ReplayModel CreateReplayModelByMessages(const ReplayFile& file);

}
