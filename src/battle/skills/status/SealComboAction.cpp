#include "battle/skills/status/SealComboAction.h"

#include "battle/core/actors/Actor.h"
#include "engine/scene/Time.h"
#include "staticdata/records/battle/skills/SkillKinds.h"

namespace Skill {

using namespace Engine;
using Battle::Actor;
using Battle::ActorBase;
namespace Records = Common::StaticData::Skill;

void SealComboAction::ActiveSkill(Ref<Actor> owner) {
    FirstHitSkill::ActiveSkill(owner);
    _remainTurn = InfoAs<Records::SealComboAction>().AliveTurn;
}

void SealComboAction::Hit(Ref<ActorBase> defender) {
    if (defender->AsActor())
        FirstHitSkill::Hit(defender);
}

void SealComboAction::Mark() {
    _markingEffectSerial.Attach(*_target, InfoAs<Records::SealComboAction>().MarkingEffectPath);
    FirstHitSkill::Mark();
}

void SealComboAction::UpdateAttack(int frameCount) {
    ProcessDamage(frameCount);
    const float seconds = Time::FixedStep() * static_cast<float>(frameCount);
    if (_index >= _resultInfos.size() && seconds >= Info()->ProcessTime() + Info()->AliveTime)
        IsDoing = false;
}

void SealComboAction::DoAttackSkillAction() {
    FirstHitSkill::DoAttackSkillAction();
    PostAttack(_target);
    _markingEffectSerial.Stop();
    if (_target && !InfoAs<Records::SealComboAction>().IsSingleTarget)
        RunInUse(DelayedAttachEffect(_target->Position()));
}

Routine SealComboAction::DelayedAttachEffect(glm::vec3 position) {
    co_yield Seconds{Info()->ProcessTime()};
    if (OwnerActor())
        _effectSerial.PlayAt(*OwnerActor(), position, InfoAs<Records::SealComboAction>().AreaEffectPath);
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
    SkillImpl::CleanUp(currentTurnTeam); // NOLINT(bugprone-parent-virtual-call): it outlasts the turn
    _resultInfos.clear();
    if (_remainTurn < 1)
        SkillEnd();
}

void SealComboAction::ReleaseUse() {
    _markingEffectSerial.Stop();
    _effectSerial.Stop();
}

}
