#pragma once

#include <map>
#include <string>
#include <utility>

namespace Lobby {

// What a reply adds to the player's counters.
using ProgressChanges = std::map<std::string, int>;

// The counters of what the player has done, which quests and events read. See ProgressKey for their names.
class Progresses {
public:
    Progresses() = default;
    explicit Progresses(std::map<std::string, int> counters) : _counters(std::move(counters)) {}

    // 0 for what was never counted.
    int Get(const std::string& key) const;
    // Sends OnProgressChanged.
    void Increase(const std::string& key, int value);
    void Apply(const ProgressChanges& changes);
    void Remove(const std::string& key) { _counters.erase(key); }

private:
    std::map<std::string, int> _counters;
};

}
