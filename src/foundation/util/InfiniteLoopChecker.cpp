#include "foundation/util/InfiniteLoopChecker.h"

#include "foundation/core/Debug.h"

namespace Foundation {

bool InfiniteLoopChecker::Inc() {
    if (++_loopCounter < MostRounds)
        return false;
    if (GiveUp)
        GiveUp();
    else
        Debug::LogError("A battle's recovery found no end, and nobody takes the player back to the lobby");
    return true;
}

}
