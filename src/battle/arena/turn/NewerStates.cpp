#include "battle/arena/turn/NewerStates.h"

namespace Battle {

void NewerStates::Note(const Common::Protocol::Battle::ResetSingleArenaResult& reset) {
    for (const int serial : reset.removed_serials()) {
        _removed.insert(serial);
        _states.erase(serial);
    }
    for (const State& state : reset.sync_infos())
        _states[state.base_sync_info().serial()] = state;
}

const NewerStates::State* NewerStates::Find(int serial) const {
    const auto found = _states.find(serial);
    return found != _states.end() ? &found->second : nullptr;
}

}
