/*
 * Keeps the touch handlers in a list and asks them one after another until one refuses, passing
 * over those whose object has ended.
 */
#include "battle/input/touch/TouchHandlers.h"

#include "foundation/core/Debug.h"

#include <algorithm>

namespace Battle {

void TouchHandlers::Add(ITouchHandler* handler) {
    if (handler == nullptr) {
        Debug::LogError("touchHandler is null");
        return;
    }
    // Dead entries go first, or a new handler at the address of an ended one would be taken for a
    // duplicate.
    std::erase_if(_entries, std::mem_fn(&Entry::IsGone));
    if (std::ranges::find(_entries, handler, &Entry::Handler) != _entries.end()) {
        Debug::LogError("touchHandlers already contain touchHandler");
        return;
    }
    auto* object = dynamic_cast<Engine::Object*>(handler);
    _entries.push_back({handler, object != nullptr, object});
}

void TouchHandlers::Remove(ITouchHandler* handler) {
    if (handler == nullptr)
        Debug::LogError("touchHandler is null");
    // Nothing matches null, as Add does not let it in.
    std::erase_if(_entries, [&](const Entry& entry) { return entry.Handler == handler; });
}

// By index: a handler may add or remove others.
bool TouchHandlers::Ask(const std::function<bool(ITouchHandler&)>& ask) {
    for (size_t i = 0; i < _entries.size(); ++i)
        if (!_entries[i].IsGone() && !ask(*_entries[i].Handler))
            return false;
    return true;
}

}
