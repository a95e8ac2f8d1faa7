#pragma once

#include "engine/base/Errors.h"
#include "engine/base/TypeName.h"

#include <memory>
#include <unordered_map>
#include <unordered_set>

// Objects of the simulation keep whatever changes in a state object of their own, so that the whole battle
// can be copied in one go.
namespace Common::Simulation::State {

class IState {
public:
    virtual ~IState() = default;
    virtual std::shared_ptr<IState> Clone() const = 0;
};

// What a state derives from to be cloned as C++ copies it: numbers, structures and lists for itself, while
// objects behind pointers stay shared.
//
//     struct Counter : StateCloner<Counter> { int Count = 0; };
template <class T>
class StateCloner : public IState {
public:
    std::shared_ptr<IState> Clone() const override {
        return std::make_shared<T>(static_cast<const T&>(*this));
    }
};

// Marks who may look at states.
class IStateAccessor {
public:
    virtual ~IStateAccessor() = default;
};

class IStateContainer {
public:
    virtual ~IStateContainer() = default;
    // InvalidCastError when the state belongs to another kind of container.
    virtual void Set(std::shared_ptr<IState> state) = 0;
    virtual std::shared_ptr<IState> Get(const IStateAccessor* accessor) = 0;
};
using StateContainers = std::unordered_set<std::shared_ptr<IStateContainer>>;

class IStateContext {
public:
    virtual ~IStateContext() = default;
    virtual void Add(std::shared_ptr<IStateContainer> container) = 0;
    virtual void Remove(const std::shared_ptr<IStateContainer>& container) = 0;
};

namespace StateHelper {
// InvalidOperationError without an accessor.
void CheckAccessor(const IStateAccessor* accessor);
}

// A container around one state of type T. Self is the class that derives from it.
template <class Self, class T>
class StateContainer : public IStateContainer {
public:
    using State = T;

    static std::shared_ptr<Self> Create(IStateContext& stateContext) {
        auto container = std::make_shared<Self>();
        stateContext.Add(container);
        return container;
    }

    void Set(std::shared_ptr<IState> state) override {
        auto own = std::dynamic_pointer_cast<T>(std::move(state));
        if (own == nullptr)
            throw Engine::InvalidCastError("The state is no " + Engine::TypeName<T>());
        _state = std::move(own);
    }
    std::shared_ptr<IState> Get(const IStateAccessor* accessor) override {
        StateHelper::CheckAccessor(accessor);
        return _state;
    }

protected:
    std::shared_ptr<T> _state = std::make_shared<T>();
};

class StateContext : public IStateContext {
public:
    explicit StateContext(const IStateAccessor* accessor) : _accessor(accessor) {}

    void Add(std::shared_ptr<IStateContainer> container) override;
    void Remove(const std::shared_ptr<IStateContainer>& container) override;
    const StateContainers& GetStateContainers() const { return _stateContainers; }
    void SetContainers(StateContainers containers) { _stateContainers = std::move(containers); }

    const IStateAccessor* Accessor() const { return _accessor; }

private:
    const IStateAccessor* _accessor;
    StateContainers _stateContainers;
};

class SimulationStateManager : public IStateAccessor {
public:
    using Snapshot = std::unordered_map<std::shared_ptr<IStateContainer>, std::shared_ptr<IState>>;

    SimulationStateManager() : _stateContext(this) {}
    SimulationStateManager(const SimulationStateManager&) = delete;
    SimulationStateManager& operator=(const SimulationStateManager&) = delete;

    StateContext& Context() { return _stateContext; }
    void SetContainers(StateContainers containers) { _stateContext.SetContainers(std::move(containers)); }
    // To go back to it, Set each container's state, or a clone of it.
    Snapshot CloneCurrentState() const;

private:
    StateContext _stateContext;
};

}
