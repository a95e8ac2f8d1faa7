/*
 * Finds the effects that a summoner's record holds for situations of the battle and attaches them
 * to the summoner. PlaySituation takes a pointer to member, so the caller picks the effect, and a
 * missing record simply plays nothing.
 */
#include "battle/core/actors/SummonerEffects.h"

#include "battle/core/actors/Actor.h"
#include "presentation/effects/EffectManager.h"

namespace Battle {

using Common::StaticData::VAHeader;
using Engine::Ref;

const SituationEffects* SituationsOf(Ref<Actor> summoner) {
    const auto directing = summoner ? summoner->Info()->SummonerDirectingInfo : nullptr;
    return directing != nullptr ? directing->Situation.get() : nullptr;
}

void PlayOn(Ref<Actor> summoner, const VAHeader& effect) {
    if (summoner)
        Presentation::EffectManager::Instance()->Attach(&summoner->Owner(), effect);
}

void PlaySituation(Ref<Actor> summoner, VAHeader SituationEffects::* effect) {
    if (const SituationEffects* situations = SituationsOf(summoner))
        PlayOn(summoner, situations->*effect);
}

}
