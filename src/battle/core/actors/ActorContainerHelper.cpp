/*
 * Filters lists of actors by a flag or by the highest value of a getter. The maximum is found in
 * one pass and everybody below it is then erased from a copy, so ties stay together and the
 * caller's list is untouched.
 */
#include "battle/core/actors/ActorContainerHelper.h"

#include "battle/core/actors/Actor.h"

namespace Battle::ActorContainerHelper {
namespace {

using Measure = int (Actor::*)() const;

int Highest(const Actors& actors, Measure measure) {
    // Also the result when all values are negative; WithHighest then keeps nobody.
    int highest = 0;
    for (const auto& actor : actors)
        highest = std::max(highest, (*actor.*measure)());
    return highest;
}

Actors WithHighest(Actors actors, Measure measure) {
    const int highest = Highest(actors, measure);
    // Levels 3, 5, 5 leave both fives.
    std::erase_if(actors, [&](const auto& actor) { return (*actor.*measure)() < highest; });
    return actors;
}

}

Actors GetShotableActors(const Actors& actors) {
    Actors shotable = actors;
    std::erase_if(shotable, [](const auto& actor) { return !actor->IsShotable(); });
    return shotable;
}

int GetHighestHp(const Actors& actors) {
    return Highest(actors, &Actor::Hp);
}
Actors GetHighestHpActors(const Actors& actors) {
    return WithHighest(actors, &Actor::Hp);
}

int GetHighestLevel(const Actors& actors) {
    return Highest(actors, &Actor::Level);
}
Actors GetHighestLevelActors(const Actors& actors) {
    return WithHighest(actors, &Actor::Level);
}

}
