#pragma once

#include <map>
#include <vector>

namespace Controllers {

// How many turns each skill of one side must still wait. A skill without an entry waits for nothing.
class CoolTimeController {
public:
    bool CanUse(int id) const { return GetCoolTime(id) < 1; }
    int GetCoolTime(int id) const;
    void Set(int id, int coolTime); // never below 0
    void DecreaseAll(int amount);

    void Remove(int id) { _coolTimes.erase(id); }
    void RemoveAll() { _coolTimes.clear(); }
    // The ids that have an entry; a copy, so entries may be set while it is walked.
    std::vector<int> GetAll() const;

private:
    std::map<int, int> _coolTimes;
};

}
