/*
 * Passes one freeze record to the sides of a hit: DEFENDER leaves the attacker out, ATTACKER
 * leaves the defender out, and any other type stops both.
 */
#include "battle/core/actors/HitFreeze.h"

#include "battle/core/actors/Actor.h"
#include "staticdata/records/battle/HitFreezeInfo.h"

namespace Battle {

void FreezeSidesOf(const ActorBase::FreezeInfo& freeze, Actor& attacker, Engine::Ref<ActorBase> defender) {
    using enum Common::StaticData::HitFreezeInfo::FreezeType;
    if (freeze == nullptr)
        return;
    if (freeze->FreezingType != DEFENDER)
        attacker.Freeze(freeze, &attacker);
    if (freeze->FreezingType != ATTACKER && defender)
        defender->Freeze(freeze, &attacker);
}

}
