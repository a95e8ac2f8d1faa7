/*
 * Takes monsters through death and back. A monster that falls gets a missile, which flies at its
 * own summoner once ProcessDeadMonsterRoutine runs the death, and that routine waits for the
 * landing while Update moves the missiles. For revival, PickPellixedMonsters notes the dead, and
 * RevivePellixedMonsters asks TakeReviving who may return under the side's rule, then revives them
 * or hands them to the summoner's animation. Container events keep the missiles and the revival
 * lists in step with the actors present.
 */
#include "battle/core/controllers/MonsterLifeCycleController.h"

#include "battle/core/actors/Actor.h"
#include "battle/core/actors/ActorContainer.h"
#include "battle/core/actors/ActorEffects.h"
#include "battle/core/controllers/HpController.h"
#include "battle/core/controllers/ReviveController.h"
#include "battle/core/looks/AnimationController.h"
#include "battle/core/movers/MoveTargetWithCurvedMissileInfo.h"
#include "battle/core/world/IStatusController.h"
#include "battle/core/world/Tables.h"
#include "engine/base/Contains.h"
#include "foundation/core/CoroutineManager.h"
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

// TakeReviving takes from the front up to a limit, so a monster listed twice would use up two
// places.
void AddOnce(std::vector<Ref<Actor>>& list, Ref<Actor> monster) {
    if (!Contains(list, monster))
        list.push_back(monster);
}

}

MonsterLifeCycleController::MonsterLifeCycleController(ActorContainer& actorContainer,
                                                       IStatusController& statusController)
    : _actorContainer(&actorContainer), _statusController(&statusController),
      _missileParent(SceneObject::Create("MonsterDeadProjectileParent")) {
    for (const TeamType team : {TeamType::Black, TeamType::White}) {
        const int count = static_cast<int>(actorContainer.GetMonsters(team).size());
        // With four monsters both numbers are 4, so a custom rule switched on without new numbers
        // acts like the ordinary one: a single death is enough, and all may return.
        _info[team] = {.AliveMonsterMinCount = count, .RevivingCountOnTheTurn = count};
    }
    for (const auto& monster : actorContainer.AllMonsters())
        OnActorAdded(monster);
    actorContainer.OnActorAdded.Add({this, &MonsterLifeCycleController::OnActorAdded});
    actorContainer.OnActorRemoved.Add({this, &MonsterLifeCycleController::OnActorRemoved});
}

MonsterLifeCycleController::~MonsterLifeCycleController() = default;

void MonsterLifeCycleController::OnActorAdded(Ref<Actor> actor) {
    if (actor->IsSummoner())
        return;
    actor->OnDead.Add({this, &MonsterLifeCycleController::OnDead});
    actor->OnHpChanged.Add({this, &MonsterLifeCycleController::OnHpChanged});
    auto missile = std::make_unique<Missile>(PaybackInfo().Projectile, _missileParent);
    // The index is that of the entry pushed below; it stays right when the vector grows and moves
    // its entries.
    missile->OnArrived = [this, index = _missiles.size()](Missile&, Ref<SceneObject> target, float damage) {
        // Comes before the damage, so the wait for this flight ends even if the summoner is gone
        // by now.
        _missiles[index].FliesAt.reset();
        OnMissileArrived(target, damage);
    };
    _missiles.push_back({.Mover = std::move(missile)});
}

// Otherwise a later TakeReviving could choose a monster that has left the arena.
void MonsterLifeCycleController::OnActorRemoved(Ref<Actor> actor) {
    std::erase(_capturedMonsters, actor);
    std::erase(Info(actor->Team()).RevivalCandidates, actor);
}

void MonsterLifeCycleController::Update(float seconds) {
    // OnActorAdded pushes to this vector, which would break the iterators of a range loop.
    for (size_t i = 0; i < _missiles.size(); ++i) // an arrival may bring new monsters
        _missiles[i].Mover->Update(seconds);
}

// Deaths

void MonsterLifeCycleController::OnHpChanged(Ref<ActorBase> monster, int previousHp, int delta,
                                             ChangeHpReason reason) {
    // A monster that was already at 0 is passed over, so one fall takes one missile however many
    // blows follow.
    if (!monster || previousHp < 1 || !monster->IsDead())
        return;
    const auto& effect = Lobby::MyInfo::Instance()->IsOurTeam(monster->Team())
                             ? PaybackInfo().OverrideMyTeamProjectileEffect
                             : PaybackInfo().OverrideEnemyTeamProjectileEffect;
    _activeMissileIndex.push_back(_missileIndex);
    Payback& missile = _missiles[_missileIndex];
    // The ring may hand out a missile that is still marked from an earlier flight; the old mark
    // would hold up ProcessDeadMonsterRoutine.
    missile.FliesAt.reset();
    missile.Mover->AttachEffectFirst(&monster->Owner(), false, effect.GetValue());
    // Wraps round, so with four missiles 3 is followed by 0. Each monster listened to has added a
    // missile, so the size is not zero.
    _missileIndex = (_missileIndex + 1) % _missiles.size();
}

void MonsterLifeCycleController::OnDead(Ref<ActorBase> monster) {
    const auto summoner = monster ? _actorContainer->GetSummoner(monster->Team()) : nullptr;
    if (!summoner)
        return;
    // Finds the missile put on this monster by OnHpChanged. If none rides on it, the death costs
    // the summoner nothing.
    for (const size_t index : _activeMissileIndex) {
        Payback& missile = _missiles[index];
        if (missile.Mover->Owner() != Ref<SceneObject>(&monster->Owner()))
            continue;
        const int damage = _statusController->GetReduceSummonerHpWhenDead(*monster->AsActor(),
                                                                          Lobby::MyInfo::Instance()->Elo());
        // Go comes after the mark, or an arrival during the call would leave a mark that nothing
        // clears.
        missile.FliesAt = monster->Team();
        missile.Mover->Go(&monster->Owner(), &summoner->Owner(), static_cast<float>(damage), false, 0,
                          monster->Team());
        return;
    }
}

void MonsterLifeCycleController::OnMissileArrived(Ref<SceneObject> target, float damage) {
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

bool MonsterLifeCycleController::HasMissileInFlight(TeamType team) const {
    // An empty FliesAt equals no team, so idle missiles and those still riding on a monster do not
    // count.
    return std::ranges::any_of(_missiles, [&](const Payback& missile) { return missile.FliesAt == team; });
}

Routine MonsterLifeCycleController::ProcessDeadMonsterRoutine(TeamType team) {
    // Copied and then filtered, so deaths that alter the container do not disturb the loop across
    // its waits.
    auto fallen = _actorContainer->GetMonsters(team);
    std::erase_if(fallen, std::not_fn(IsDueToDie));
    const std::vector<float> intervals = Tables().DirectingInfo()->MonsterDeadIntervalTimes;
    for (size_t i = 0; i < fallen.size(); ++i) {
        // The filter above ran before the waits. A monster revived since then is skipped, where
        // ProcessDead would log an error.
        if (IsDueToDie(fallen[i]))
            fallen[i]->HpController()->ProcessDead();
        // Intervals lie between deaths: two fallen and a table of 0.5 and 0.3 give one wait of
        // 0.5. When the table is shorter than the list, the remaining deaths come at once.
        if (i + 1 < fallen.size() && i < intervals.size())
            co_yield Seconds{intervals[i]};
    }
    while (HasMissileInFlight(team))
        co_yield Seconds{0.1f};
    // Both sides share the list, so it is emptied only in the pass for the side on turn; entries
    // of that side may still be needed after a pass for the other.
    if (const auto shooter = _actorContainer->CurrentTurnActor(); shooter && shooter->Team() == team)
        _activeMissileIndex.clear();
}

// Drops all paybacks, riding or flying, and starts the ring afresh. The marks are reset directly,
// so a routine waiting on them can finish without an arrival.
void MonsterLifeCycleController::AfterSyncAlive() {
    _activeMissileIndex.clear();
    for (Payback& missile : _missiles) {
        missile.FliesAt.reset();
        missile.Mover->ForceEnd();
    }
    _missileIndex = 0;
}

// Revivals

std::vector<Ref<Actor>> MonsterLifeCycleController::TakeReviving(TeamType team,
                                                                 const std::vector<int>& serialsNotToRevive) {
    // Gathers candidates, checks whether the side is short enough of monsters, then takes from the
    // front up to the limit. Candidates not taken stay queued for a later call.
    RevivalInfo& rule = Info(team);
    auto& candidates = rule.RevivalCandidates;
    const auto& monsters = _actorContainer->GetMonsters(team);
    // The server's sync may have brought one back meanwhile, which must not be healed by a second revival.
    const auto isBack = [](const Ref<Actor>& monster) { return !monster || !monster->IsDead(); };
    // Empty references go too, so the loop over the captured monsters can use them without a
    // check.
    std::erase_if(_capturedMonsters, isBack);
    std::erase_if(candidates, isBack);
    // When this is off no new candidates join, but those queued earlier may still be taken.
    if (rule.Enable) {
        // Captured monsters queue ahead of those whose ReviveTurn is 0 or less, which matters when
        // the limit is small.
        for (const auto& monster : _capturedMonsters)
            if (monster->Team() == team && !Contains(serialsNotToRevive, monster->Serial()))
                AddOnce(candidates, monster);
        for (const auto& monster : monsters)
            if (monster->IsDead() && monster->Info()->ReviveTurn() <= 0)
                AddOnce(candidates, monster);
    }

    const int count = static_cast<int>(monsters.size());
    const int limit = rule.CustomRevivalEnable ? rule.RevivingCountOnTheTurn : count;
    const int minimum = rule.CustomRevivalEnable ? rule.AliveMonsterMinCount : count;
    // With a custom minimum of 2 and a limit of 1, a side of four with two alive gets nobody back,
    // and with one alive it gets one. Without a custom rule, one death among four gives 3 against
    // 4, so revival goes ahead.
    if (limit < 1 || count - _actorContainer->DeadActorCount(team) >= minimum)
        return {};
    // The smaller number keeps the end inside the list: a limit of 4 with two candidates takes
    // two.
    const auto end = candidates.begin() + std::min<std::ptrdiff_t>(limit, std::ssize(candidates));
    const std::vector<Ref<Actor>> reviving(candidates.begin(), end);
    candidates.erase(candidates.begin(), end);
    // The chosen are still dead until their revival plays, so if left here they would become
    // candidates again in the next call.
    for (const auto& monster : reviving)
        std::erase(_capturedMonsters, monster);
    return reviving;
}

// The serials are taken by value, because a coroutine can outlive the arguments of its caller.
Routine MonsterLifeCycleController::RevivePellixedMonsters(TeamType turnTeam,
                                                           std::vector<int> serialsNotToRevive) {
    const auto reviving = TakeReviving(turnTeam, serialsNotToRevive);
    if (reviving.empty())
        co_return;
    // The summoner's own routine gets the list and is waited for, and nothing is revived here. The
    // plain wait below serves a side without a summoner.
    if (const auto summoner = _actorContainer->GetSummoner(turnTeam)) {
        co_yield Foundation::CoroutineManager::StartCoroutine(
            summoner, summoner->ReviveController()->ReviveSummonerAnimation(reviving));
        co_return;
    }
    co_yield Seconds{Tables().DirectingInfo()->Revive().PellixAnimationTime};
    // A monster may vanish during the wait, so each reference is checked again before it is
    // revived at the full rate.
    for (const auto& monster : reviving)
        if (monster)
            monster->Revive(1);
}

// Adds to one list for both sides, which TakeReviving later filters by team. Calling it again
// before then adds nobody twice.
void MonsterLifeCycleController::PickPellixedMonsters(TeamType turnTeam) {
    for (const auto& monster : _actorContainer->GetMonsters(turnTeam))
        if (monster->IsDead())
            AddOnce(_capturedMonsters, monster);
}

}
