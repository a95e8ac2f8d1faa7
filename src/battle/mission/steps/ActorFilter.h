#pragma once

#include "engine/base/Ref.h"

#include <string_view>
#include <vector>

namespace Battle {

class ActorBase;
class ActorContainer;

// The selections of actors that a stage may name in a FilterId.
class ActorFilter {
public:
    using Selection = std::vector<Engine::Ref<ActorBase>>;

    explicit ActorFilter(Engine::Ref<ActorContainer> actorContainer = nullptr)
        : _actorContainer(actorContainer) {}

    Selection Filter(std::string_view filterId) const; // throws for an unknown name
    // The player's monsters that may not be chosen to shoot.
    Selection CantPickShot() const;

private:
    Engine::Ref<ActorContainer> _actorContainer;
};

}
