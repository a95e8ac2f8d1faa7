/*
 * Keeps owners in order of arrival and calls the new head whenever the old one leaves.
 */
#include "battle/mission/steps/ActionPriority.h"

namespace Battle {

void ActionPriority::AddQueue(const void* owner, std::function<void()> onCanAction) {
    _queue.push_back({owner, std::move(onCanAction)});
}

void ActionPriority::RemoveQueue(const void* owner) {
    // CanAction is also true for an empty queue, so emptiness needs its own test before the pop.
    if (_queue.empty() || !CanAction(owner))
        return;
    _queue.pop_front();
    CallHead();
}

void ActionPriority::Purge(const void* owner) {
    const bool wasHead = CanAction(owner);
    std::erase_if(_queue, [owner](const Place& place) { return place.Owner == owner; });
    if (wasHead)
        CallHead();
}

void ActionPriority::CallHead() const {
    if (_queue.empty())
        return;
    if (const auto call = _queue.front().OnCanAction) // a copy: it may leave the queue
        call();
}

}
