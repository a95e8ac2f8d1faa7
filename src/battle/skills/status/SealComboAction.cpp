#include "battle/skills/status/SealComboAction.h"

#include "battle/core/actors/Actor.h"
#include "battle/core/actors/ActorEffects.h"
#include "engine/scene/Time.h"
#include "staticdata/records/battle/skills/SkillKinds.h"

namespace Skill {

using namespace Engine;
using Battle::Actor;
using Battle::ActorBase;
namespace Effects = Battle::ActorEffects;
namespace Records = Common::StaticData::Skill;

void SealComboAction::ActiveSkill(Ref<Actor> owner) {
    SkillImpl::ActiveSkill(owner);
    _currentState = State::Ready;
    _remainTurn = InfoAs<Records::SealComboAction>().AliveTurn;
}

void SealComboAction::Hit(Ref<ActorBase> defender) {
    if (_currentState != State::Ready || !defender->AsActor())
        return;
    _currentState = State::Hit;
    _target = defender->AsActor();
    Effects::Replace(_markingEffectSerial, *_target, InfoAs<Records::SealComboAction>().MarkingEffectPath);
    PostMarking(_target);
}

void SealComboAction::Arrived() {
    if (_currentState != State::Ready)
        return;
    _currentState = State::Hit;
    _target = OwnerActor();
}

void SealComboAction::UpdateAction(int frameCount) {
    if (!IsDoing)
        return;
    if (_currentState == State::Hit && frameCount >= FrameOf(ResultType::Attack))
        DoAttackSkillAction();
    if (_currentState != State::Active)
        return;
    ProcessDamage(frameCount);
    if (Time::FixedStep() * static_cast<float>(frameCount) >= Info()->ProcessTime() + Info()->AliveTime)
        IsDoing = false;
}

void SealComboAction::DoAttackSkillAction() {
    SkillImpl::DoAttackSkillAction();
    _currentState = State::Active;
    PostAttack(_target);
    Effects::Detach(_markingEffectSerial);
    if (_target && !InfoAs<Records::SealComboAction>().IsSingleTarget)
        RunInUse(DelayedAttachEffect(_target->Position()));
}

Routine SealComboAction::DelayedAttachEffect(glm::vec3 position) {
    co_yield Seconds{Info()->ProcessTime()};
    if (OwnerActor())
        _effectSerial =
            Effects::PlayAt(*OwnerActor(), position, InfoAs<Records::SealComboAction>().AreaEffectPath);
}

void SealComboAction::ProcessDamage(int frameCount) {
    while (_index < _resultInfos.size()) {
        const Result step = _resultInfos[_index];
        const bool isHit = step.Type() == ResultType::Damage && step.HitActor;
        if (isHit && step.FrameCount > frameCount)
            return;
        ++_index;
        if (!isHit)
            continue;
        Strike(step, {});
        if (const Ref<Actor> victim = step.Actor())
            victim->SealComboAction(InfoAs<Records::SealComboAction>().SealedTurn);
    }
}

void SealComboAction::CleanUp(TeamType currentTurnTeam) {
    SkillImpl::CleanUp(currentTurnTeam);
    _resultInfos.clear();
    if (_remainTurn < 1)
        SkillEnd();
}

void SealComboAction::ReleaseUse() {
    Effects::Detach(_markingEffectSerial);
    Effects::Detach(_effectSerial);
}

}
