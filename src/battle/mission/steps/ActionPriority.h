#pragma once

#include <deque>
#include <functional>

namespace Battle {

// Lets one pointing hand show at a time. Whoever may act shows its hand and queues without a callback;
// whoever may not queues with one that tries again. Each leaves when it hides.
class ActionPriority {
public:
    void AddQueue(const void* owner, std::function<void()> onCanAction = {});
    bool CanAction(const void* owner) const { return _queue.empty() || _queue.front().Owner == owner; }
    // Only the head can leave; the next is then called.
    void RemoveQueue(const void* owner);
    // Of an owner that ends: all its places.
    void Purge(const void* owner);

private:
    struct Place {
        const void* Owner;
        std::function<void()> OnCanAction;
    };

    void CallHead() const;

    std::deque<Place> _queue;
};

}
