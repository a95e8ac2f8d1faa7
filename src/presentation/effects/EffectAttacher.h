#pragma once

#include "engine/animation/StateBehaviour.h"
#include "staticdata/tables/VAHeader.h"

namespace Presentation {

// Plays an effect on an actor whenever its model enters a state. The effect must end by itself.
//
//     <EffectAttacher states="Summon" StartTime="0.2"><EffectPath Visual="effect/common:SummonerCast"/></...>
class EffectAttacher final : public Engine::StateBehaviour {
public:
    Common::StaticData::VAPathInfo EffectPath;
    float StartTime = 0;

protected:
    void Entered(Engine::Animator& animator) override;
};

}
