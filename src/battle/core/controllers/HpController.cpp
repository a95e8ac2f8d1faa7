/*
 * Holds an actor's hit points and shield and tells the event bus when they change. ChangeHp splits
 * a signed change between the two, while Sync overwrites both; each then refreshes the shield
 * effect and posts the result, with events of their own for summoners. ProcessDead marks the death
 * as done, and the mark stays until Init clears it, directly or through Revive.
 */
#include "battle/core/controllers/HpController.h"

#include "battle/core/actors/Actor.h"
#include "battle/core/world/Tables.h"
#include "foundation/events/EventSystem.h"
#include "foundation/events/battle/MonsterEvents.h"
#include "foundation/events/battle/SummonerEvents.h"
#include "foundation/shared/WholeNumber.h"
#include "online/player/MyInfo.h"
#include "protocol/battle/HitPoints.h"
#include "services/TestGame.h"
#include "staticdata/records/battle/EffectInfo.h"
#include "staticdata/records/battle/MpInfo.h"

namespace Battle {

using Common::WholeNumber;
using Common::Types::ChangeHpReason;
using Events::EventAttributeType;

namespace {

template <class Param>
Param HpChangeOf(const Actor& actor, int deltaHp, int deltaShield) {
    Param change;
    change.Serial = actor.Serial();
    change.Team = actor.Team();
    change.Max = actor.MaxHp();
    change.Current = actor.Hp();
    change.Shield = actor.Shield();
    change.DeltaHp = deltaHp;
    change.DeltaShield = deltaShield;
    return change;
}

}

float HpRatio(int hp, int maxHp) {
    return maxHp > 0 ? static_cast<float>(hp) / static_cast<float>(maxHp) : 0;
}

HpController::HpController(Engine::Ref<Actor> actor) : _actor(actor) {
    actor->OnRevive.Add({this, &HpController::OnRevive});
}

// Sends no event and leaves the turn's damage total alone. Clearing the death mark lets a revived
// actor die again.
void HpController::Init(int hp, int shield) {
    _hp = hp;
    _shield = shield;
    _processDead = false;
}

void HpController::ChangeHp(int delta, ChangeHpReason reason) {
    const int before = _hp;
    // AfterLoss takes a loss as a positive number, so the sign is turned, in 64 bits because the
    // lowest int has no positive counterpart.
    const auto after =
        Common::Protocol::Battle::AfterLoss({_hp, _shield}, WholeNumber(-int64_t{delta}), _actor->MaxHp());
    const int deltaShield = after.Shield - _shield;
    // What the shield did not take falls to the hit points: if a delta of -50 brings a shield of
    // 30 down to 0, deltaShield is -30 and deltaHp is -20.
    const int deltaHp = delta - deltaShield;
    _shield = after.Shield;
    _hp = App::IsTestGame() ? WholeNumber(int64_t{before} + deltaHp) : after.Hp;
    // Counts what the hit points really lost, not deltaHp: a blow of 25 that takes them from 10 to
    // 0 adds 10.
    if (deltaHp < 0)
        _totalDamageInThisTurn = WholeNumber(int64_t{_totalDamageInThisTurn} + before - _hp);
    ShowShield();
    Post(deltaHp, deltaShield, reason);
}

void HpController::Sync(int hp, int shield) {
    _hp = hp;
    _shield = shield;
    ShowShield();
    Post(0, 0, ChangeHpReason::Sync);
}

// The shield is kept as it is. A maximum of 200 and a rate of 0.5 give 100 hit points.
void HpController::Revive(float rate, bool send) {
    Init(WholeNumber(static_cast<float>(_actor->MaxHp()) * rate), _shield);
    if (send)
        PostActorHp(0, 0);
}

void HpController::ProcessDead() {
    if (!NeedProcessDead()) {
        Debug::LogErrorFormat("Can't process dead, {}", _actor->ToString());
        return;
    }
    // Set before the actor is told, so that code called during the death no longer finds it due.
    _processDead = true;
    _actor->ProcessDead();
}

void HpController::ShowShield() {
    if (_shield > 0)
        _shieldEffectSerial.AttachUnlessShown(*_actor, Tables().EffectInfo()->ShieldEffectPath);
    else
        _shieldEffectSerial.Stop();
}

void HpController::Post(int deltaHp, int deltaShield, ChangeHpReason reason) const {
    if (!_actor->IsSummoner()) {
        PostActorHp(deltaHp, deltaShield);
        return;
    }
    auto change = HpChangeOf<Events::OnChangeSummonerHpParam>(*_actor, deltaHp, deltaShield);
    change.Reason = reason;
    Events::Send(Lobby::MyInfo::Instance()->IsOurTeam(change.Team)
                     ? EventAttributeType::OnChangeSummonerHp
                     : EventAttributeType::OnChangeEnemySummonerHp,
                 &change);
    // A blow that kills, or giving up, enrages nobody.
    const bool isInRage = _hp > 0 && HpRatio(_hp, change.Max) < Tables().MpInfo()->RageModeHpThreshold;
    Events::Send(EventAttributeType::OnRageMode, Events::OnRageModeParam(change.Team, isInRage));
}

void HpController::PostActorHp(int deltaHp, int deltaShield) const {
    auto change = HpChangeOf<Events::OnChangeActorHpParam>(*_actor, deltaHp, deltaShield);
    change.Id = _actor->Id();
    Events::Send(EventAttributeType::OnChangeActorHp, &change);
}

}
