#pragma once

#include "battle/input/touch/ITouchHandler.h"
#include "engine/base/Ref.h"

#include <functional>
#include <vector>

namespace Battle {

// Those who hear what the player does in the arena, in the order in which they were added.
class TouchHandlers {
public:
    // One that is an Engine::Object leaves by itself at its end; any other has to be removed.
    void Add(ITouchHandler* handler);
    void Remove(ITouchHandler* handler);
    // True when all answered so. Whoever stands behind the first that did not is not asked.
    bool Ask(const std::function<bool(ITouchHandler&)>& ask);

private:
    struct Entry {
        ITouchHandler* Handler;
        bool IsObject;
        Engine::Ref<Engine::Object> Object;

        bool IsGone() const { return IsObject && !Object; }
    };

    std::vector<Entry> _entries;
};

}
