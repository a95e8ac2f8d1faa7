#pragma once

#include "services/IGameManager.h"

namespace App {

// A battle for trying things out, in which the usual bounds do not hold.
inline bool IsTestGame() {
    const auto game = IGameManager::Instance();
    return game && game->CurrentContextType() == GameContextType::TestGame;
}

}
