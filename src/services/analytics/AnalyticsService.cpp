/*
 * Keeps events in memory under a lock, at most 1000 of them: the next one pushes out the oldest.
 */
#include "services/analytics/AnalyticsService.h"

namespace Analytics {

void PracticeAnalytics::Send(const AnalyticsEvent& event) {
    const std::lock_guard guard(_lock);
    if (_events.size() == MostEvents)
        _events.erase(_events.begin());
    _events.push_back(event);
}

std::vector<AnalyticsEvent> PracticeAnalytics::Events() const {
    const std::lock_guard guard(_lock);
    return _events;
}

std::vector<std::string> PracticeAnalytics::EventNames() const {
    std::vector<std::string> names;
    // Events() returns a copy, so the lock is free again during the loop.
    for (const AnalyticsEvent& event : Events())
        names.push_back(event.Name);
    return names;
}

}
