/*
 * Runs the waiting result, then any surrender that hurried it, each taken out before its call so
 * it runs once.
 */
#include "battle/session/handlers/ArenaEndSequencer.h"

#include <utility>

namespace Net {

void ArenaEndSequencer::Update(bool isTurnProcessing, bool isMission) {
    const bool wouldWait = isTurnProcessing && !isMission;
    if (!_arenaResultAction || (wouldWait && !_surrenderAction))
        return;
    std::exchange(_arenaResultAction, nullptr)();
    if (wouldWait)
        std::exchange(_surrenderAction, nullptr)();
}

}
