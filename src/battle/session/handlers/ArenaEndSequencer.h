#pragma once

#include <functional>

namespace Net {

// Holds the battle's result back until the shot that decided it has been seen. In a mission, and when someone
// has given up, the shot is cut short.
class ArenaEndSequencer {
public:
    // Each takes the place of one that waits.
    void PutResult(std::function<void()> deliver) { _arenaResultAction = std::move(deliver); }
    void PutSurrender(std::function<void()> announce) { _surrenderAction = std::move(announce); }

    void Update(bool isTurnProcessing, bool isMission);

private:
    std::function<void()> _arenaResultAction;
    std::function<void()> _surrenderAction;
};

}
