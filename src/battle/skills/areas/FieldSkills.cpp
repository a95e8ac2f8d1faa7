/*
 * Runs two skills whose use outlasts the turn in which they are cast. For both, IsDoing covers
 * only the current play, while the use goes on until CleanUp finds the turns used up or an actor
 * dead. PoisonArea lays its effect once after a delay and deals its hits in DoIntervalAction.
 * LightningRod takes a target from its first results and strikes with the Damage steps of later
 * ones.
 */
#include "battle/skills/areas/FieldSkills.h"

#include "battle/core/actors/Actor.h"
#include "battle/core/actors/ActorEffects.h"
#include "battle/core/skills/SkillHelper.h"
#include "staticdata/records/battle/skills/SkillKinds.h"

namespace Skill {

using namespace Engine;
using Battle::Actor;
namespace Effects = Battle::ActorEffects;
namespace Records = Common::StaticData::Skill;

// PoisonArea

void PoisonArea::ActiveSkill(Ref<Actor> owner) {
    FirstHitSkill::ActiveSkill(owner);
    _remainTurn = InfoAs<Records::PoisonArea>().AliveTurn;
    _isPlaced = false;
    if (!Helper::IsInstant(*Info()))
        return;
    // Going straight to Active makes UpdateAction skip Attack, which would lay the area a second
    // time, and makes Hit ignore the owner's strikes.
    _currentState = State::Active;
    _targetPosition = owner->Position();
    RunInUse(DelayedActive(Info()->ProcessTime()));
}

void PoisonArea::SetSkillResult(const std::vector<Result>& infos) {
    FirstHitSkill::SetSkillResult(infos);
    const Result* attack = _script.Find(ResultType::Attack);
    // Results without an Attack step, or that come once the area lies there, have no cast to play.
    // Their steps stay in the script for DoIntervalAction.
    if (attack == nullptr || _isPlaced)
        IsDoing = false;
    else if (!Helper::IsInstant(*Info())) // an instant skill's results carry no place
        _targetPosition = attack->Position;
}

void PoisonArea::Arrived() {
    // Going through Hit rather than SetTarget also posts the marking, so coming to rest counts
    // like a strike on the owner itself. Hit still ignores it once a target is taken.
    Hit(OwnerActor());
}

void PoisonArea::Attack() {
    DoAttackSkillAction();
    RunInUse(DelayedActive(Info()->ProcessTime()));
}

Routine PoisonArea::DelayedActive(float delay) {
    co_yield Seconds{delay};
    PostAttack(_target);
    if (const Ref<Actor> owner = OwnerActor())
        _effectSerial.PlayAt(*owner, _targetPosition, InfoAs<Records::PoisonArea>().AreaEffectPath);
    // The area counts as placed even if the owner is gone and no effect was shown. Only the play
    // ends here, not the use.
    _isPlaced = true;
    IsDoing = false;
}

Routine PoisonArea::DoIntervalAction() {
    constexpr float SecondsToSeeIt = 1;
    ApplyIntervalHits({.Shakes = false});
    // The pause follows the hits, and an empty script passes without one. Clearing afterwards
    // keeps the same steps from being applied again.
    if (!_script.IsEmpty())
        co_yield Seconds{SecondsToSeeIt};
    _script.Clear();
}

void PoisonArea::CleanUp(TeamType currentTurnTeam) {
    FirstHitSkill::CleanUp(currentTurnTeam);
    _script.Clear();
    if (_remainTurn < 1 || (InfoAs<Records::PoisonArea>().IsFinishWhenDead && !IsAlive(OwnerActor())))
        SkillEnd();
}

void PoisonArea::ReleaseUse() {
    _effectSerial.Stop();
}

// LightningRod

void LightningRod::ActiveSkill(Ref<Actor> owner) {
    SkillImpl::ActiveSkill(owner);
    _remainTurn = InfoAs<Records::LightningRod>().AliveTurn;
    DoAttackSkillAction();
}

void LightningRod::SetSkillResult(const std::vector<Result>& infos) {
    SkillImpl::SetSkillResult(infos);
    _script.Rewind();
    // Ready holds only for the first results of a use, since Plant leaves it and ReleaseUse
    // restores it.
    if (_currentState == State::Ready)
        Plant();
    else
        _currentState = State::Active;
}

void LightningRod::Plant() {
    _currentState = State::SetTarget;
    IsDoing = false;
    _target = _script.ActorOf(ResultType::Attack);
    if (!_target)
        return;
    _targetEffectSerial.Attach(*_target, InfoAs<Records::LightningRod>().TargetEffectPath);
    PostMarking(_target);
}

void LightningRod::UpdateAction(int frameCount) {
    if (!IsDoing || _currentState != State::Active)
        return;
    // With a last frame of 90, frame 89 takes the steps due by 89, while frame 90 and later ask
    // with BetweenTurns instead of their own number.
    const int dueFrame = frameCount < _script.LastFrame() ? frameCount : SkillScript::BetweenTurns;
    while (const auto step = _script.TakeDue(dueFrame)) {
        // Steps of other types are taken and dropped, so that they do not keep the script from
        // reaching its end.
        if (step->Type() != ResultType::Damage || !step->HitActor)
            continue;
        Effects::Attach(*step->HitActor, InfoAs<Records::LightningRod>().AttackEffectPath);
        Strike(*step, {});
    }
    IsDoing = !_script.IsAtEnd();
}

void LightningRod::CleanUp(TeamType currentTurnTeam) {
    SkillImpl::CleanUp(currentTurnTeam);
    _script.Clear();
    if (_remainTurn < 1 || !IsAlive(_target))
        SkillEnd();
}

void LightningRod::ReleaseUse() {
    _target = nullptr;
    _targetEffectSerial.Stop();
    _currentState = State::Ready;
}

}
