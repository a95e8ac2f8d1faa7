/*
 * Plays an attack from the server's script, paced by frames. Mark puts an effect on the target,
 * DoAttackSkillAction takes it off and may start the delayed area effect, and UpdateAttack deals
 * the due hits until both the script and the playing time are used up. The turn count set in
 * ActiveSkill is read in CleanUp, which ends the use once it is below one.
 */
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
    // Both must be over: with a ProcessTime of 0.5 and an AliveTime of 1, the attack lasts at
    // least 1.5 seconds even if the last hit fell on the first frame.
    if (_script.IsAtEnd() && seconds >= Info()->ProcessTime() + Info()->AliveTime)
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
    const auto isHit = [](const Result& step) { return step.Type() == ResultType::Damage && step.HitActor; };
    while (const Result* next = _script.Pending()) {
        // Only hits wait for their frames.
        const auto step = _script.TakeDue(isHit(*next) ? frameCount : SkillScript::BetweenTurns);
        // The next hit is not due yet. It stays pending, and the call for a later frame takes it
        // up.
        if (!step)
            return;
        if (!isHit(*step))
            continue;
        Strike(*step, {});
        // The thing hit need not be an Actor; it is struck all the same, but has no combo to seal.
        if (const Ref<Actor> victim = step->Actor())
            victim->SealComboAction(InfoAs<Records::SealComboAction>().SealedTurn);
    }
}

void SealComboAction::CleanUp(TeamType currentTurnTeam) {
    FirstHitSkill::CleanUp(currentTurnTeam);
    _script.Clear();
    if (_remainTurn < 1)
        SkillEnd();
}

void SealComboAction::ReleaseUse() {
    _markingEffectSerial.Stop();
    _effectSerial.Stop();
}

}
