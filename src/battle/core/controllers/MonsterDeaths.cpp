/*
 * Makes a monster's death cost its own summoner hit points. The change that fells a monster puts
 * the next missile of a ring on it; later ProcessDeadMonsterRoutine runs the deaths that are due,
 * the actor's OnDead event sends the missile off, and its arrival deals the damage. Update has to
 * keep running meanwhile, because the routine waits until no missile of its side is marked as
 * flying.
 */
#include "battle/core/controllers/MonsterDeaths.h"

#include "battle/core/actors/Actor.h"
#include "battle/core/actors/ActorContainer.h"
#include "battle/core/actors/ActorEffects.h"
#include "battle/core/controllers/HpController.h"
#include "battle/core/looks/AnimationController.h"
#include "battle/core/movers/MoveTargetWithCurvedMissileInfo.h"
#include "battle/core/world/IStatusController.h"
#include "battle/core/world/Tables.h"
#include "foundation/events/EventSystem.h"
#include "foundation/events/battle/MonsterEvents.h"
#include "foundation/shared/WholeNumber.h"
#include "online/player/MyInfo.h"
#include "staticdata/records/battle/DirectingInfo.h"

namespace Battle {

using namespace Engine;
using Common::Types::ChangeHpReason;

namespace {

const auto& PaybackInfo() {
    return Tables().DirectingInfo()->SummonerAttackWhenMonsterDead();
}

bool IsDueToDie(const Ref<Actor>& monster) {
    return monster && monster->HpController()->NeedProcessDead();
}

}

MonsterDeaths::MonsterDeaths(ActorContainer& actorContainer, IStatusController& statusController)
    : _actorContainer(&actorContainer), _statusController(&statusController),
      _missileParent(SceneObject::Create("MonsterDeadProjectileParent")) {
    // Monsters already present are taken in here, and later ones through the event.
    for (const auto& monster : actorContainer.AllMonsters())
        OnActorAdded(monster);
    actorContainer.OnActorAdded.Add({this, &MonsterDeaths::OnActorAdded});
}

MonsterDeaths::~MonsterDeaths() = default;

void MonsterDeaths::OnActorAdded(Ref<Actor> actor) {
    if (actor->IsSummoner())
        return;
    actor->OnDead.Add({this, &MonsterDeaths::OnDead});
    actor->OnHpChanged.Add({this, &MonsterDeaths::OnHpChanged});
    auto missile = std::make_unique<Missile>(PaybackInfo().Projectile, _missileParent);
    // The index is that of the entry pushed below. A reference to the entry would dangle once the
    // vector grows.
    missile->OnArrived = [this, index = _missiles.size()](Missile&, Ref<SceneObject> target, float damage) {
        // Cleared first, so the flight counts as over even when the target is gone and
        // OnMissileArrived returns early.
        _missiles[index].FliesAt.reset();
        OnMissileArrived(target, damage);
    };
    _missiles.push_back({.Mover = std::move(missile)});
}

void MonsterDeaths::Update(float seconds) {
    for (size_t i = 0; i < _missiles.size(); ++i) // an arrival may bring new monsters
        _missiles[i].Mover->Update(seconds);
}

void MonsterDeaths::OnHpChanged(Ref<ActorBase> monster, int previousHp, int delta, ChangeHpReason reason) {
    // Lets through only the change that takes a monster from 1 or more to dead, so further blows
    // on a fallen one take no second missile.
    if (!monster || previousHp < 1 || !monster->IsDead())
        return;
    const auto& effect = Lobby::MyInfo::Instance()->IsOurTeam(monster->Team())
                             ? PaybackInfo().OverrideMyTeamProjectileEffect
                             : PaybackInfo().OverrideEnemyTeamProjectileEffect;
    _activeMissileIndex.push_back(_missileIndex);
    Payback& missile = _missiles[_missileIndex];
    // A missile taken again while still marked as flying must not keep the routine waiting for its
    // former flight.
    missile.FliesAt.reset();
    missile.Mover->AttachEffectFirst(&monster->Owner(), false, effect.GetValue());
    // With three missiles the index runs 0, 1, 2, 0. The list cannot be empty here, as each
    // monster listened to has added one.
    _missileIndex = (_missileIndex + 1) % _missiles.size();
}

void MonsterDeaths::OnDead(Ref<ActorBase> monster) {
    const auto summoner = monster ? _actorContainer->GetSummoner(monster->Team()) : nullptr;
    if (!summoner)
        return;
    for (const size_t index : _activeMissileIndex) {
        Payback& missile = _missiles[index];
        // The list of indices does not tell which monster a missile rides on, so its owner is
        // compared.
        if (missile.Mover->Owner() != Ref<SceneObject>(&monster->Owner()))
            continue;
        const int damage = _statusController->GetReduceSummonerHpWhenDead(*monster->AsActor(),
                                                                          Lobby::MyInfo::Instance()->Elo());
        // Marked before Go, so that an arrival, however soon, finds the mark to clear.
        missile.FliesAt = monster->Team();
        missile.Mover->Go(&monster->Owner(), &summoner->Owner(), static_cast<float>(damage), false, 0,
                          monster->Team());
        return;
    }
}

void MonsterDeaths::OnMissileArrived(Ref<SceneObject> target, float damage) {
    const auto summoner = target ? target->Get<Actor>() : nullptr;
    if (!summoner)
        return;
    const int loss = Common::WholeNumber(damage);
    summoner->Animation()->Hit();
    summoner->ProcessDamage(loss, ChangeHpReason::MonsterDied);
    Events::Send(Events::EventAttributeType::OnGotMonsterDeadDamage,
                 Events::OnGotMonsterDeadDamageParam(summoner->MaxHp(), summoner->Hp(), loss));
    ActorEffects::ShakeCamera(PaybackInfo().CameraShakeId);
    summoner->Freeze(PaybackInfo().Freeze, summoner);
    ActorEffects::Attach(*summoner, PaybackInfo().HitEffectPath);
}

bool MonsterDeaths::HasMissileInFlight(TeamType team) const {
    return std::ranges::any_of(_missiles, [&](const Payback& missile) { return missile.FliesAt == team; });
}

Routine MonsterDeaths::ProcessDeadMonsterRoutine(TeamType team) {
    // A copy, because the container's list may change while the routine is suspended.
    auto fallen = _actorContainer->GetMonsters(team);
    std::erase_if(fallen, std::not_fn(IsDueToDie));
    const std::vector<float> intervals = Tables().DirectingInfo()->MonsterDeadIntervalTimes;
    for (size_t i = 0; i < fallen.size(); ++i) {
        // Asked again because time passes between deaths, and a monster may have been revived
        // meanwhile.
        if (IsDueToDie(fallen[i]))
            fallen[i]->HpController()->ProcessDead();
        // With three fallen and intervals of 0.5 and 0.3, the waits are 0.5 after the first, 0.3
        // after the second and none after the last. Deaths beyond the table's end follow without a
        // pause.
        if (i + 1 < fallen.size() && i < intervals.size())
            co_yield Seconds{intervals[i]};
    }
    while (HasMissileInFlight(team))
        co_yield Seconds{0.1f};
    // The list serves both sides. A pass for the side that is not on turn leaves it alone, as
    // OnDead may still need the other side's entries.
    if (const auto shooter = _actorContainer->CurrentTurnActor(); shooter && shooter->Team() == team)
        _activeMissileIndex.clear();
}

void MonsterDeaths::AfterSyncAlive() {
    _activeMissileIndex.clear();
    for (Payback& missile : _missiles) {
        // Cleared here, so a waiting routine is released whether or not ForceEnd reports an
        // arrival.
        missile.FliesAt.reset();
        missile.Mover->ForceEnd();
    }
    _missileIndex = 0;
}

}
