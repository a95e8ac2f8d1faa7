#pragma once

#include "engine/base/Ref.h"

#include <functional>

namespace Foundation {

// Ends the loop that replays what a lost connection missed when it finds no end by itself.
class InfiniteLoopChecker {
public:
    static void ResetCnt() { _loopCounter = 0; }
    // Counts one round. True: stop, the player is on the way back to the lobby.
    static bool Inc();
    static int Count() { return _loopCounter; }

    // Reports the case, marks the battle as one not to come back to and opens the lobby: set at start-up by
    // the shell, which knows all three.
    static inline std::function<void()> GiveUp;

    // Only looked at by whoever searches for a fault.
    static inline Engine::Ref<Engine::Object> ArenaEntity;
    static inline int CntWaitRcv = 0;
    static inline int CntStartRcv = 0;

private:
    static constexpr int MostRounds = 10'000;
    static inline int _loopCounter = 0;
};

}
