#pragma once

#include "engine/base/Action.h"

#include <algorithm>
#include <vector>

namespace Engine {

// Calls its actions in the order in which they were added. While it does so, listeners may come and go and
// the signal itself may be destroyed: the call in progress still reaches everyone who was there when it
// began.
template <class... Args>
class Signal {
public:
    using Listener = Action<Args...>;

    Signal() = default;
    Signal(const Signal&) = delete;
    Signal& operator=(const Signal&) = delete;
    ~Signal() { Release(_list); }

    void Add(Listener listener) { Own().Actions.push_back(std::move(listener)); }
    // One that belongs to the screen as it was authored: Clear leaves it.
    void AddLasting(Listener listener) {
        List& list = Own();
        list.Actions.insert(list.Actions.begin() + list.Lasting++, std::move(listener));
    }
    // Takes away the latest one that is equal; none is fine.
    void Remove(const Listener& listener) {
        if (!Has(listener))
            return;
        List& list = Own();
        const auto found = std::next(std::find(list.Actions.rbegin(), list.Actions.rend(), listener)).base();
        list.Lasting -= found - list.Actions.begin() < list.Lasting;
        list.Actions.erase(found);
    }
    void Clear() {
        if (IsEmpty())
            return;
        List& list = Own();
        list.Actions.resize(list.Lasting);
    }

    bool Has(const Listener& listener) const {
        return _list != nullptr && std::ranges::find(_list->Actions, listener) != _list->Actions.end();
    }
    bool IsEmpty() const { return _list == nullptr || _list->Actions.empty(); }

    void operator()(Args... args) const { // by value: a listener may destroy the originals
        if (IsEmpty())
            return;
        Walk walk(_list); // NOLINT(clang-analyzer-cplusplus.NewDelete): it cannot count the holders
        for (const Listener& listener : walk.Held->Actions)
            listener(args...);
    }

private:
    // Shared by the signal and by the calls in progress; whoever changes a list that is being walked takes a
    // copy of it first.
    struct List {
        std::vector<Listener> Actions;
        std::ptrdiff_t Lasting = 0; // how many of them, from the front, came with the screen
        int Holders = 1;
    };
    struct Walk {
        explicit Walk(List* list) : Held(list) { ++Held->Holders; }
        Walk(const Walk&) = delete;
        ~Walk() { Release(Held); }
        List* Held;
    };

    static void Release(List* list) {
        // The last holder frees it.
        if (list != nullptr && --list->Holders == 0)
            delete list;
    }

    List& Own() {
        if (_list == nullptr) {
            _list = new List;
        } else if (_list->Holders > 1) {
            List* copy = new List(*_list);
            copy->Holders = 1;
            Release(_list);
            _list = copy;
        }
        return *_list;
    }

    List* _list = nullptr;
};

}
