/*
 * Keeps the player's named counters and announces every increase. Replies bring their changes as a
 * map, which Apply passes key by key through Increase, so both ways of counting share the same
 * clamping, logging and event.
 */
#include "online/service/models/Progresses.h"

#include "foundation/events/EventSystem.h"
#include "foundation/events/lobby/QuestEvents.h"

#include <algorithm>
#include <climits>

namespace Lobby {

int Progresses::Get(const std::string& key) const {
    const auto found = _counters.find(key);
    return found == _counters.end() ? 0 : found->second;
}

void Progresses::Increase(const std::string& key, int value) {
    const int before = Get(key);
    // The sum is made in 64 bits and then held to the range of int: 2147483000 + 1000 gives
    // 2147483647 instead of overflowing.
    const auto now = static_cast<int>(std::clamp<int64_t>(int64_t{before} + value, INT_MIN, INT_MAX));
    _counters[key] = now;
    Debug::LogFormat("[Progress:{}]{} + {} = {}", key, before, value, now);
    // Sent after the counter is stored, so a listener that calls Get finds the new total. `value`
    // is the requested change, even where clamping made the real one smaller.
    Events::Send(Events::EventAttributeType::OnProgressChanged,
                 Events::OnProgressChangedParam(key, now, value));
}

void Progresses::Apply(const ProgressChanges& changes) {
    for (const auto& [key, value] : changes)
        Increase(key, value);
}

}
