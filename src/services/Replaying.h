#pragma once

#include "services/IGameManager.h"

namespace App {

// A recorded battle is being watched: the player takes no part in it.
inline bool IsReplaying() {
    const auto game = IGameManager::Instance();
    return game && game->CurrentContextType() == GameContextType::Replay;
}

}
