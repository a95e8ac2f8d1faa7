#pragma once

#include "engine/base/Ref.h"
#include "staticdata/records/battle/SummonerDirectingInfo.h"

// How a summoner comments on the battle.
namespace Battle {

class Actor;
using SituationEffects = Common::StaticData::SummonerDirectingInfo::SituationInfo;

// None without a summoner, or when it has no record.
const SituationEffects* SituationsOf(Engine::Ref<Actor> summoner);

// Both do nothing without a summoner.
void PlayOn(Engine::Ref<Actor> summoner, const Common::StaticData::VAHeader& effect);
void PlaySituation(Engine::Ref<Actor> summoner, Common::StaticData::VAHeader SituationEffects::* effect);

}
