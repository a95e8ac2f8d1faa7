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
    // Takes away the latest one that is equal; none is fine.
    void Remove(const Listener& listener) {
        if (!Has(listener))
            return;
        auto& actions = Own().Actions;
        auto found = std::find(actions.rbegin(), actions.rend(), listener);
        actions.erase(std::next(found).base());
    }
    void Clear() {
        if (!IsEmpty())
            Own().Actions.clear();
    }

    bool Has(const Listener& listener) const {
        return _list != nullptr && std::ranges::find(_list->Actions, listener) != _list->Actions.end();
    }
    bool IsEmpty() const { return _list == nullptr || _list->Actions.empty(); }

    void operator()(Args... args) const {
        if (IsEmpty())
            return;
        Walk walk(_list);
        for (const Listener& listener : walk.Held->Actions)
            listener(args...);
    }

private:
    // Shared by the signal and by the calls in progress; whoever changes a list that is being walked takes a
    // copy of it first.
    struct List {
        std::vector<Listener> Actions;
        int Holders = 1;
    };
    struct Walk {
        explicit Walk(List* list) : Held(list) { ++Held->Holders; }
        Walk(const Walk&) = delete;
        ~Walk() { Release(Held); }
        List* Held;
    };

    static void Release(List* list) {
        if (list != nullptr && --list->Holders == 0)
            delete list;
    }

    List& Own() {
        if (_list == nullptr) {
            _list = new List;
        } else if (_list->Holders > 1) {
            List* copy = new List{_list->Actions, 1};
            Release(_list);
            _list = copy;
        }
        return *_list;
    }

    List* _list = nullptr;
};

}
