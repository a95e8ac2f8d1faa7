/*
 * Keeps the set of state containers and copies all their states into one snapshot, keyed by
 * container.
 */
#include "foundation/spare/SimulationState.h"

namespace Common::Simulation::State {

void StateHelper::CheckAccessor(const IStateAccessor* accessor) {
    if (accessor == nullptr)
        throw Engine::InvalidOperationError("State Acessor is null!");
}

void StateContext::Add(std::shared_ptr<IStateContainer> container) {
    // A set, so adding a container twice keeps it once.
    _stateContainers.insert(std::move(container));
}

void StateContext::Remove(const std::shared_ptr<IStateContainer>& container) {
    _stateContainers.erase(container);
}

SimulationStateManager::Snapshot SimulationStateManager::CloneCurrentState() const {
    Snapshot snapshot;
    // The manager passes itself as the accessor that Get demands. The snapshot shares ownership of
    // the containers, so they outlive a later Remove.
    for (const auto& container : _stateContext.GetStateContainers())
        snapshot.emplace(container, container->Get(this)->Clone());
    return snapshot;
}

}
