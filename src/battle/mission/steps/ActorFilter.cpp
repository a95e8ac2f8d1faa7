/*
 * Turns a filter name from a stage into a list of actors, read afresh from the container at each
 * call. The list may be empty; an unknown name throws instead.
 */
#include "battle/mission/steps/ActorFilter.h"

#include "battle/core/actors/Actor.h"
#include "battle/core/actors/ActorContainer.h"
#include "online/player/MyInfo.h"

namespace Battle {

ActorFilter::Selection ActorFilter::Filter(std::string_view filterId) const {
    if (filterId == "CantPickShot")
        return CantPickShot();
    throw Engine::ArgumentError("No actor filter is named " + std::string(filterId));
}

ActorFilter::Selection ActorFilter::CantPickShot() const {
    Selection resting;
    for (const auto& monster : _actorContainer->GetMonsters(Lobby::MyInfo::Instance()->Team()))
        if (!monster->IsShotable())
            resting.emplace_back(monster);
    return resting;
}

}
