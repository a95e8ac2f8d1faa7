/*
 * Plays the summoner's strike as a coroutine: wind-up, a wait of StartTime, the hit with its
 * camera shake, a wait of WaitTime, then the turn back. The range effect spans both waits, from
 * WindUp until the routine stops it.
 */
#include "battle/actions/auto/NearAttack.h"

#include "battle/core/actors/Actor.h"
#include "battle/core/actors/ActorContainer.h"
#include "battle/core/actors/ActorEffects.h"
#include "battle/core/world/Tables.h"
#include "foundation/events/EventSystem.h"
#include "foundation/events/battle/SummonerEvents.h"
#include "protocol/battle/ShotResult.pb.h"
#include "staticdata/records/battle/SummonerDirectingInfo.h"

namespace Actions::SummonerAction {

using namespace Battle;
using namespace Engine;

namespace {

constexpr float TurnBackSeconds = 0.5f;

}

Routine NearAttack::DoSummonerAction(Results results) {
    // Without a result, or with a target that the container does not find, the routine ends before
    // WindUp, so no event is sent and no effect is left to stop.
    if (results.empty())
        co_return;
    const Ref<ActorBase> target = _owner->GetActorContainer().GetActor(results.front().target_serial());
    if (!target)
        co_return;

    WindUp(*target);
    co_yield Seconds{_info.StartTime};

    const auto& looks = _info.ClientInfo();
    _owner->Hit(target, static_cast<float>(results.front().damage()),
                Common::Types::AttackType::SummonerAction, looks.HitEffectPath.GetValue());
    ActorEffects::ShakeCamera(looks.HitCameraShakeId);
    co_yield Seconds{_info.WaitTime};

    _rangeEffectSerial.Stop();
    _owner->RotateForward(TurnBackSeconds);
}

void NearAttack::WindUp(ActorBase& target) {
    const auto& looks = _info.ClientInfo();
    Events::Send(Events::EventAttributeType::OnSummonerActionActivate,
                 Events::OnSummonerActionActivateParam(_owner->Serial()));
    _owner->RotateByInfo(looks.RotateInfo(), &target.Owner());
    _owner->PlaySummonerActionAnimation();
    // The directing record is optional; without it the strike only lacks this one effect.
    if (const auto& directing = _owner->Info()->SummonerDirectingInfo)
        ActorEffects::Attach(*_owner, directing->Situation().SummonerActionActivate);
    _rangeEffectSerial.Attach(*_owner, looks.RangeEffectPath);
}

}
