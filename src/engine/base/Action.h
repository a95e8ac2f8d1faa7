#pragma once

#include "engine/base/Ref.h"

#include <array>
#include <cstring>
#include <functional>
#include <memory>

namespace Engine {

// One operation of one object, ready to be called. Two actions are equal when object and operation are, so
// whoever added one can take it away again with an equal one made anew. Once the owner is gone, calling does
// nothing.
//
//     button->Clicked.Add({this, &MessageBox::Close});
//     button->Clicked.Remove({this, &MessageBox::Close});
template <class... Args>
class Action {
public:
    Action() = default;
    Action(std::nullptr_t) {}

    template <class Owner, class Class>
        requires std::derived_from<Owner, Class>
    Action(Owner* owner, void (Class::*operation)(Args...)) {
        BindMember<Bound<Owner, Class>>(owner, operation);
    }
    // An operation that needs nothing of what the caller passes.
    template <class Owner, class Class>
        requires(std::derived_from<Owner, Class> && sizeof...(Args) > 0)
    Action(Owner* owner, void (Class::*operation)()) {
        BindMember<Bound<Owner, Class>>(owner, operation);
    }

    // A function without owner lives for ever.
    Action(void (*function)(Args...)) { BindFunction(function); }

    // A lambda ends with its owner and is equal only to its own copies.
    template <class Owner, class Lambda>
        requires(std::derived_from<Owner, Object> && std::invocable<Lambda&, Args...>)
    Action(Owner* owner, Lambda lambda) : _owner(owner), _owned(true) {
        BindLambda(std::move(lambda));
    }
    template <class Lambda>
        requires(std::invocable<Lambda&, Args...> && !std::same_as<Lambda, Action> &&
                 !std::is_pointer_v<Lambda>)
    Action(Lambda lambda) {
        if constexpr (std::convertible_to<Lambda, void (*)(Args...)>)
            BindFunction(lambda);
        else
            BindLambda(std::move(lambda));
    }

    void operator()(Args... args) const {
        if (_call != nullptr && (!_owned || _owner.Get() != nullptr))
            _call(*this, args...);
    }

    // Whether a call would do anything.
    explicit operator bool() const { return _call != nullptr && (!_owned || _owner.Get() != nullptr); }
    const Ref<Object>& Owner() const { return _owner; }

    friend bool operator==(const Action& a, const Action& b) {
        return a._call == b._call && a._owner.Identity() == b._owner.Identity() &&
               a._operation == b._operation && a._lambda == b._lambda;
    }

private:
    // As the class that has the operation, so that a class and its base make equal actions of it.
    template <class Owner, class Class>
    using Bound = std::conditional_t<std::derived_from<Class, Object>, Class, Owner>;

    void BindFunction(void (*function)(Args...)) {
        if (function == nullptr)
            return;
        Store(function);
        _call = [](const Action& self, Args... args) { self.Load<void (*)(Args...)>()(args...); };
    }
    template <class Owner, class Operation>
    void BindMember(Owner* owner, Operation operation) {
        _owner = owner;
        _owned = true;
        Store(operation);
        _call = [](const Action& self, Args... args) {
            Owner* target = static_cast<Owner*>(self._owner.Get());
            if constexpr (std::invocable<Operation, Owner*, Args...>)
                (target->*self.Load<Operation>())(args...);
            else
                (target->*self.Load<Operation>())();
        };
    }
    template <class Lambda>
    void BindLambda(Lambda lambda) {
        _lambda = std::make_shared<Lambda>(std::move(lambda));
        _call = [](const Action& self, Args... args) {
            const std::shared_ptr<void> held = self._lambda; // it may put another action in its own place
            (*static_cast<Lambda*>(held.get()))(args...);
        };
    }

    template <class Operation>
    void Store(Operation operation) {
        static_assert(sizeof(operation) <= sizeof(_operation));
        std::memcpy(_operation.data(), &operation, sizeof(operation));
    }
    template <class Operation>
    Operation Load() const {
        Operation operation;
        std::memcpy(&operation, _operation.data(), sizeof(operation));
        return operation;
    }

    void (*_call)(const Action&, Args...) = nullptr;
    Ref<Object> _owner;
    std::array<std::byte, 2 * sizeof(void*)> _operation{};
    std::shared_ptr<void> _lambda;
    bool _owned = false;
};

}
