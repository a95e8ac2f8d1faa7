/*
 * Locks the combos of the side's monsters onto one enemy. ActiveSkill subscribes to changes of the
 * current actor, and the first results name the enemy, whereupon LockOn gives the affected
 * monsters their buff, lock and line. From then on OnCurrentTurnActorChange and FrameStep keep the
 * lines up to date, and CleanUp renews the locks or ends the skill. ReleaseUse takes back the
 * locks, the lines, the effect and the subscription.
 */
#include "battle/skills/strikes/LockOnComboAction.h"

#include "battle/core/actors/Actor.h"
#include "battle/core/actors/ActorContainer.h"
#include "battle/core/actors/ActorEffects.h"
#include "battle/core/world/Tables.h"
#include "engine/base/Contains.h"
#include "staticdata/records/battle/SummonerDirectingInfo.h"
#include "staticdata/records/battle/skills/SkillKinds.h"

namespace Skill {

using namespace Engine;
using Battle::Actor;
namespace Effects = Battle::ActorEffects;
namespace Records = Common::StaticData::Skill;

namespace {

// Without a summoner the delay is zero, and the marking comes without a wait.
float SkillShotDelay(Ref<Actor> summoner) {
    return summoner ? summoner->Info()->SummonerDirectingInfo->Shot().Skill().Shot_DelayTime : 0;
}

}

void LockOnComboAction::ActiveSkill(Ref<Actor> owner) {
    SkillImpl::ActiveSkill(owner);
    _container = &owner->GetActorContainer();
    // ReleaseUse removes this same pair; left in place, it would be called twice per change after
    // the next use.
    _container->OnCurrentTurnActorChange.Add({this, &LockOnComboAction::OnCurrentTurnActorChange});
    _remainTurn = InfoAs<Records::LockOnComboAction>().AliveTurn;
    DoAttackSkillAction();
}

void LockOnComboAction::SetSkillResult(const std::vector<Result>& infos) {
    SkillImpl::SetSkillResult(infos);
    IsDoing = false;
    // Results of later turns must not lock on again: that would add the monsters to _actors twice
    // and repeat their buffs.
    if (_currentState != State::Ready)
        return;
    _target = _script.ActorOf(ResultType::Attack);
    // Without an Attack actor nothing is locked, and CleanUp ends the skill.
    _currentState = _target ? State::LockOn : State::End;
    if (_target)
        LockOn();
}

void LockOnComboAction::LockOn() {
    const auto& record = InfoAs<Records::LockOnComboAction>();
    RunInUse(ShowSkillMarking(SkillShotDelay(Summoner())));
    _targetEffectSerial.Attach(*_target, record.TargetEffectPath);
    for (const Ref<Actor> monster : LivingMonsters()) {
        if (!IsAffected(*monster))
            continue;
        _actors.push_back(monster);
        GiveBuff(monster, record.BuffId);
        monster->SetComboActionLockOnTarget(_target);
        // The current actor gets its line here only if IsMonsterSelected is set. Otherwise
        // OnCurrentTurnActorChange draws it once the turn has passed to another monster of the
        // side.
        if (_container->IsMonsterSelected || monster != _container->CurrentTurnActor())
            LineOf(*monster).Active(monster, _target);
    }
}

bool LockOnComboAction::IsAffected(const Actor& monster) const {
    const auto& kinds = InfoAs<Records::LockOnComboAction>().ApplyComboActionTypes;
    return monster.CanLockOnComboAction() && Contains(kinds, monster.GetComboActionType());
}

Routine LockOnComboAction::ShowSkillMarking(float delay) {
    co_yield Seconds{delay};
    // Read after the wait, since ReleaseUse may have cleared the target meanwhile.
    if (_target)
        Effects::Attach(*_target, InfoAs<Records::LockOnComboAction>().MarkingEffectPath);
    PostMarking(_target);
}

Battle::Movers::TargetLineRenderer& LockOnComboAction::LineOf(const Actor& monster) {
    // A line is made and initialised when first asked for, then kept for reuse. Map entries stay
    // where they are, so the returned reference outlives later insertions.
    const auto [line, isNew] = _targetLineRenderers.try_emplace(monster.Serial());
    if (isNew)
        line->second.Init(&Owner());
    return line->second;
}

void LockOnComboAction::HideLines() {
    for (auto& [serial, line] : _targetLineRenderers)
        line.Stop();
}

void LockOnComboAction::OnCurrentTurnActorChange(Ref<Actor> previous, Ref<Actor> current) {
    // A change to the other team leaves the lines as they are. From one affected monster to
    // another, the first gets its line back and the second loses its own.
    if (!current || current->Team() != GetTeam())
        return;
    if (previous && Contains(_actors, previous))
        LineOf(*previous).Active(previous, _target);
    if (Contains(_actors, current))
        LineOf(*current).Stop();
}

void LockOnComboAction::FrameStep() {
    if (_currentState != State::LockOn || !_container)
        return;
    for (auto& [serial, line] : _targetLineRenderers) {
        // Stopped but not erased, as erasing would upset the loop over the map.
        if (!IsAlive(_container->GetMonster(serial)))
            line.Stop();
        line.Update();
    }
}

void LockOnComboAction::CleanUp(TeamType currentTurnTeam) {
    SkillImpl::CleanUp(currentTurnTeam);
    HideLines();
    // Ends when no enemy was named, the turns are used up or the enemy is dead.
    if (_currentState == State::End || _remainTurn < 1 || (_target && _target->IsDead()))
        SkillEnd();
    for (const Ref<Actor> monster : _actors) // a beam forgets it once it is out
        if (monster)
            monster->SetComboActionLockOnTarget(_target);
}

void LockOnComboAction::ReleaseUse() {
    // The exchange empties _target before PostAttack runs, so code called from there no longer
    // finds a target in this skill.
    PostAttack(std::exchange(_target, nullptr));
    _currentState = State::Ready;
    HideLines();
    _targetEffectSerial.Stop();
    for (const Ref<Actor> monster : std::exchange(_actors, {}))
        if (monster)
            monster->SetComboActionLockOnTarget(nullptr);
    if (_container)
        _container->OnCurrentTurnActorChange.Remove({this, &LockOnComboAction::OnCurrentTurnActorChange});
}

}
