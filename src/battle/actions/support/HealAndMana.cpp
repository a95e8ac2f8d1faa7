#include "battle/actions/support/HealAndMana.h"

#include "battle/core/actors/ActorContainer.h"
#include "battle/core/actors/ActorEffects.h"
#include "battle/core/world/Tables.h"
#include "foundation/events/EventSystem.h"
#include "foundation/events/battle/SummonerEvents.h"
#include "online/player/MyInfo.h"

namespace Actions {

using Common::Types::TeamType;

namespace {

using MpEffect = Data::DirectingInfo::MonsterAliveGainMpInfo;

void SendOrb(CurvedMissiles::Missile& orb, const MpEffect& looks, const Actor& owner, Ref<ActorBase> from,
             TeamType toTeam) {
    const auto& effect =
        Lobby::MyInfo::Instance()->IsOurTeam(toTeam) ? looks.MyTeamEffect : looks.EnemyTeamEffect;
    orb.AttachEffectFirst(ObjectOf(from), false, effect.GetValue());
    orb.Go(ObjectOf(from), ObjectOf(owner.GetActorContainer().GetSummoner(toTeam)), 0, false, 0,
           owner.Team());
}

void ShowGain(Ref<ActorBase> summoner, const MpEffect& looks, int amount) {
    if (!summoner)
        return;
    Events::Send(Events::EventAttributeType::OnGainMp, Events::OnGainMpParam(summoner->Team(), amount));
    Battle::ActorEffects::Attach(*summoner, looks.HitEffect);
}

}

namespace ComboAction {

void TargetHeal::Activate(Ref<Actor> activator) {
    CarrierAction::Activate(activator);
    ShowBodyEffect();
}

MpGain::MpGain(const Record& info) : CarrierAction(info, info.MpEffect().Projectile), _info(info) {}

void MpGain::Activate(Ref<Actor> activator) {
    CarrierAction::Activate(activator);
    ShowBodyEffect();
}

void MpGain::Launch(Missile& missile, const ActionDamageInfo& record) {
    SendOrb(missile, _info.MpEffect(), *_owner, _owner, record.Target->Team());
}

void MpGain::OnMissileArrived(Ref<ActorBase> summoner, float) {
    ShowGain(summoner, _info.MpEffect(), _info.MpAmount);
}

}

namespace SlingAction {

void TargetHeal::Activate(Ref<ActorBase> target) {
    CarrierAction::Activate(target);
    TurnTo(target);
    ShowMainMove();
}

MpGain::MpGain(const Record& info)
    : CarrierAction(info, info.MpEffect().Projectile, MissileCount), _info(info) {}

void MpGain::Activate(Ref<ActorBase> target) {
    CarrierAction::Activate(target);
    TurnTo(target);
    ShowMainMove();
}

void MpGain::Launch(Missile& missile, const ActionDamageInfo& record) {
    SendOrb(missile, _info.MpEffect(), *_owner, record.Target, _owner->Team());
}

void MpGain::OnMissileArrived(Ref<ActorBase> summoner, float) {
    ShowGain(summoner, _info.MpEffect(), _info.MpAmount);
}

}

}
