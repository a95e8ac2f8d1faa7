/*
 * Finds a state by the hash of its name; the first match in the list's order wins, null means
 * none.
 */
#include "engine/animation/AnimationController.h"

#include <algorithm>

namespace Engine {

const AnimationController::State* AnimationController::Find(AnimationName name) const {
    const auto found = std::ranges::find_if(
        States, [&](const State& state) { return AnimationName::HashOf(state.Name) == name.Hash; });
    return found != States.end() ? &*found : nullptr;
}

}
