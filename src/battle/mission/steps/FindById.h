#pragma once

#include "battle/core/actors/Actor.h"

#include <algorithm>

// Stages name actors by the ids of their cards, of which a side may have several.
namespace Battle {

// The first in the list, or none.
template <class Kind>
Engine::Ref<Kind> FindById(const std::vector<Engine::Ref<Kind>>& actors, int id) {
    const auto found = std::ranges::find(actors, id, &Kind::Id);
    return found != actors.end() ? *found : nullptr;
}

template <class Kind>
std::vector<Engine::Ref<Kind>> FindAllById(std::vector<Engine::Ref<Kind>> actors, int id) {
    std::erase_if(actors, [id](Engine::Ref<Kind> actor) { return actor->Id() != id; });
    return actors;
}

}
