#pragma once

#include "battle/core/controllers/Actions.h"
#include "presentation/effects/StoppableEffect.h"
#include "staticdata/records/battle/actions/SummonerActionInfo.h"

namespace Actions::SummonerAction {

// The summoner's own strike at the end of the enemy's turn, at one who has come too close.
class NearAttack final : public Battle::ISummonerAction {
public:
    using Record = Common::StaticData::SummonerAction::NearAttack;
    explicit NearAttack(const Record& info) : _info(info) {}

    void Init(Engine::Ref<Battle::Actor> owner) override { _owner = owner; }
    Engine::Routine DoSummonerAction(Results results) override; // only the first counts

private:
    void WindUp(Battle::ActorBase& target);

    const Record& _info;
    Engine::Ref<Battle::Actor> _owner;
    Presentation::StoppableEffect _rangeEffectSerial;
};

}
