/*
 * Keeps the remaining turns by skill id and holds them at 0 or above.
 */
#include "battle/core/skills/CoolTimeController.h"

#include <algorithm>

namespace Controllers {

int CoolTimeController::GetCoolTime(int id) const {
    const auto found = _coolTimes.find(id);
    return found != _coolTimes.end() ? found->second : 0;
}

// Setting 0 keeps the entry, so GetAll still lists the id; only Remove and RemoveAll drop it.
void CoolTimeController::Set(int id, int coolTime) {
    _coolTimes[id] = std::max(0, coolTime);
}

void CoolTimeController::DecreaseAll(int amount) {
    for (auto& [id, turns] : _coolTimes)
        turns = std::max(0, turns - amount);
}

std::vector<int> CoolTimeController::GetAll() const {
    std::vector<int> ids;
    for (const auto& [id, turns] : _coolTimes)
        ids.push_back(id);
    return ids;
}

}
