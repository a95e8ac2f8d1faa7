#pragma once

#include "protocol/battle/ResetSingleArenaResult.pb.h"

#include <map>
#include <set>

namespace Battle {

// A stage may be reset while a shot is still being played. What the reset says of an actor is then newer than
// what the shot's result says, and the end of the turn must not undo it.
class NewerStates {
public:
    using State = Common::Protocol::Battle::ResetSingleArenaResult_SyncInfo;

    void Note(const Common::Protocol::Battle::ResetSingleArenaResult& reset);

    bool IsOutdated(int serial) const { return _removed.contains(serial) || _states.contains(serial); }
    const State* Find(int serial) const; // none for an actor that was removed, or not named

private:
    std::set<int> _removed;
    std::map<int, State> _states;
};

}
