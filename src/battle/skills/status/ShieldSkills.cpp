/*
 * Gives shields at the amounts the server sends and runs the skills built around them.
 * SubProcessor::Shield is shared: its static SetSkillResult writes the amounts, and ShowEffect
 * plays the effect named by a skill's shield record. Shield and LockPosition start their show in
 * ActiveSkill, and clear IsDoing as soon as the results are in, so that they do not hold the turn.
 * MonsterCounterAction instead keeps its steps as strikes, which the owner's own losses of hit
 * points release.
 */
#include "battle/skills/status/ShieldSkills.h"

#include "battle/core/actors/Actor.h"
#include "battle/core/actors/ActorEffects.h"
#include "foundation/core/Debug.h"
#include "staticdata/records/battle/skills/SkillKinds.h"

namespace Skill {

using namespace Engine;
using Battle::Actor;
using Battle::ActorBase;
namespace Effects = Battle::ActorEffects;
namespace Records = Common::StaticData::Skill;

namespace SubProcessor {

void Shield::SetSkillResult(const std::vector<Controllers::SkillResultInfo>& infos) {
    for (const Controllers::SkillResultInfo& step : infos) {
        if (step.Type() != SkillImpl::ResultType::Shield || !SkillImpl::IsAlive(step.Actor()))
            continue;
        // A step without a whole number leaves the shield as it was. The amount is set and not
        // added, so 50 followed by 30 leaves 30.
        if (const std::optional<int> amount = step.WholeNumber())
            step.Actor()->SetShieldAmount(*amount);
    }
}

void Shield::ShowEffect(const Actor& owner) const {
    if (_shieldInfo != nullptr)
        Effects::PlayAt(owner, owner.Position(), _shieldInfo->AreaEffectPath);
}

}

// Shield

void Shield::SetInfo(int id, int level, int serial) {
    SkillImpl::SetInfo(id, level, serial);
    _subShieldProcessor = SubProcessor::Shield(InfoAs<Records::Shield>().ShieldInfo);
}

void Shield::ActiveSkill(Ref<Actor> owner) {
    SkillImpl::ActiveSkill(owner);
    const auto& shield = InfoAs<Records::Shield>().ShieldInfo;
    if (shield != nullptr && shield->IsTeam && owner->IsSummoner()) {
        PlaySummonerAttack(Info()->SummonerSkillAttackAnimationIndex);
        RunInUse(AttachTeamEffects());
    } else {
        DoAttackSkillAction();
    }
    _subShieldProcessor.ShowEffect(*owner);
}

Routine Shield::AttachTeamEffects() {
    const auto staging = Info()->ShotAction();
    co_yield Seconds{staging.SkillAtk_StartTime};
    // The monsters are listed after the wait, so one that died meanwhile gets no effect.
    for (const Ref<Actor> monster : LivingMonsters())
        _activeMonsterEffectSerials[monster->Serial()].Attach(*monster, staging.SkillAtk_Monster_Effect_Path);
}

void Shield::SetSkillResult(const std::vector<Result>& infos) {
    SkillImpl::SetSkillResult(infos);
    IsDoing = false;
    SubProcessor::Shield::SetSkillResult(infos);
}

void Shield::ReleaseUse() {
    _activeMonsterEffectSerials.clear();
}

// LockPosition

void LockPosition::SetInfo(int id, int level, int serial) {
    SkillImpl::SetInfo(id, level, serial);
    _subShieldProcessor = SubProcessor::Shield(InfoAs<Records::LockPosition>().ShieldInfo);
}

void LockPosition::ActiveSkill(Ref<Actor> owner) {
    SkillImpl::ActiveSkill(owner);
    DoAttackSkillAction();
    _subShieldProcessor.ShowEffect(*owner);
}

void LockPosition::SetSkillResult(const std::vector<Result>& infos) {
    SkillImpl::SetSkillResult(infos);
    IsDoing = false;
    const auto& record = InfoAs<Records::LockPosition>();
    const Result* lock = _script.Find(ResultType::Active);
    _target = lock != nullptr ? lock->Actor() : nullptr;
    // Without an Active step there is no target to hold, yet the shields below are still given.
    if (_target) {
        _targetEffectSerial.Attach(*_target, record.TargetEffectPath);
        GiveBuff(_target, record.BuffId);
    }
    _processTurn = record.AliveTurn + 1; // this turn's end counts too
    SubProcessor::Shield::SetSkillResult(infos);
}

void LockPosition::TurnEnd(TeamType currentTurnTeam) {
    // The count goes down whichever side's turn ends. An AliveTurn of 1 starts it at 2: the end of
    // this turn leaves 1, and the end of the next reaches 0 and ends the use.
    if (--_processTurn < 1 || !IsAlive(_target))
        SkillEnd();
}

void LockPosition::ReleaseUse() {
    _targetEffectSerial.Stop();
    _target = nullptr;
}

// MonsterCounterAction

void MonsterCounterAction::ActiveSkill(Ref<Actor> owner) {
    SkillImpl::ActiveSkill(owner);
    const auto& record = InfoAs<Records::MonsterCounterAction>();
    _remainTurn = record.AliveTurn;
    owner->OnHpChanged.Add({this, &MonsterCounterAction::OnHpChanged});
    GiveBuff(owner, record.BuffId);
}

void MonsterCounterAction::SetSkillResult(const std::vector<Result>& infos) {
    // The owner's shield is taken out before the rest become the script. OnHpChanged takes the
    // next step without looking at its type, so a shield left among them would use up a loss of
    // hit points.
    std::vector<Result> strikes = infos;
    const auto shield = std::ranges::find_if(strikes, [this](const Result& step) {
        return step.Type() == ResultType::Shield && step.Actor() == OwnerActor();
    });
    if (shield != strikes.end()) {
        SubProcessor::Shield::SetSkillResult({*shield});
        strikes.erase(shield);
    }
    SkillImpl::SetSkillResult(strikes);
}

void MonsterCounterAction::OnHpChanged(Ref<ActorBase> changed, int previousHp, int delta,
                                       Common::Types::ChangeHpReason reason) {
    // Healing releases nothing, and neither does a loss once the strikes are used up: with two
    // strikes and three losses, the third goes unanswered.
    if (delta >= 0 || _script.IsAtEnd())
        return;
    // The victim may strike back within this call, and must find this one used up.
    const auto strike = _script.TakeDue(SkillScript::BetweenTurns);
    if (_script.IsAtEnd())
        IsDoing = false;
    Strike(*strike, {.Shakes = false});
}

// In the enemy's turn the owner stands still and never arrives, so a strike that no hit releases would hold
// the turn.
void MonsterCounterAction::UpdateAction(int frameCount) {
    if (IsDoing && frameCount > _script.LastFrame())
        IsDoing = false;
}

void MonsterCounterAction::Arrived() {
    Debug::LogFormat("CounterAction Arrived : Owner Serial : {}", OwnerSerial());
    IsDoing = false;
}

void MonsterCounterAction::CleanUp(TeamType currentTurnTeam) {
    // Strikes that no loss released are dropped here and do not carry over into a later turn.
    _script.Clear();
    Debug::LogFormat("CounterAction CleanUp : Owner Serial : {}", OwnerSerial());
    SkillImpl::CleanUp(currentTurnTeam);
    IsDoing = false;
    if (_remainTurn >= 1)
        return;
    SkillEnd();
    Debug::Log("CounterAction SkillEnd");
}

void MonsterCounterAction::ReleaseUse() {
    // This must be the same pair that ActiveSkill added, or the actor would go on calling a use
    // that has ended.
    if (OwnerActor())
        OwnerActor()->OnHpChanged.Remove({this, &MonsterCounterAction::OnHpChanged});
}

}
