/*
 * Runs two skills that hide monsters, move them and show them again, each in a routine timed by
 * its record. SwitchPosition starts its routine on activation and needs the server to name the
 * partner before the start time is over. RestorePosition notes the owner's place on activation and
 * starts at the frame of the server's Attack result. Both keep a flag while models are hidden, so
 * that ReleaseUse can show them again if the routine is cut short.
 */
#include "battle/skills/status/PositionSkills.h"

#include "battle/core/actors/Actor.h"
#include "battle/core/actors/ActorContainer.h"
#include "battle/core/actors/ActorEffects.h"
#include "staticdata/records/battle/skills/SkillKinds.h"

namespace Skill {

using namespace Engine;
using Battle::Actor;
namespace Effects = Battle::ActorEffects;
namespace Records = Common::StaticData::Skill;
using Common::Types::ToggleSkillResult;

// SwitchPosition

ToggleSkillResult SwitchPosition::CanActive(Ref<Actor> owner, Ref<Actor> enemyTarget) {
    // Refused for no actor, for a summoner, and for the monster whose turn it is.
    const bool isRefused =
        !owner || owner->IsSummoner() || owner == owner->GetActorContainer().CurrentTurnActor();
    return isRefused ? ToggleSkillResult::Error : ToggleSkillResult::Select;
}

std::vector<Ref<Actor>> SwitchPosition::GetPickableActors(Battle::ActorContainer& actorContainer,
                                                          TeamType ownerTeam) {
    std::vector<Ref<Actor>> actors = SkillImpl::GetPickableActors(actorContainer, ownerTeam);
    // Asks CanActive, so that the offered monsters and the check on a pick follow one rule.
    std::erase_if(
        actors, [this](Ref<Actor> actor) { return CanActive(actor, nullptr) != ToggleSkillResult::Select; });
    return actors;
}

void SwitchPosition::ActiveSkill(Ref<Actor> owner) {
    SkillImpl::ActiveSkill(owner);
    // Starts without waiting for the result, which can still arrive during the start time.
    DoAttackSkillAction();
}

void SwitchPosition::SetSkillResult(const std::vector<Result>& infos) {
    SkillImpl::SetSkillResult(infos);
    // Once the models are hidden the partner is fixed: another one taken now would leave the first
    // hidden, since ReleaseUse and Switch show only the current pair.
    if (const Result* step = _script.Find(ResultType::SwitchPosition);
        step != nullptr && step->Actor() && !_areHidden) {
        _targetActor = step->Actor();
        _targetPosition = _targetActor->Position();
    }
    IsDoing = _isSwitching && _targetActor;
}

void SwitchPosition::DoAttackSkillAction() {
    SkillImpl::DoAttackSkillAction();
    _isSwitching = true;
    RunInUse(Switch());
}

// Asked anew after each wait in Switch, because either monster may have gone in the meantime.
std::vector<Ref<Actor>> SwitchPosition::Both() const {
    std::vector<Ref<Actor>> both{OwnerActor(), _targetActor};
    std::erase_if(both, [](Ref<Actor> actor) { return !actor; });
    return both;
}

Routine SwitchPosition::Switch() {
    const auto& record = InfoAs<Records::SwitchPosition>();
    co_yield Seconds{record.ShotAction().SkillAtk_StartTime};
    // No partner was named in time, so nothing is hidden or moved.
    if (!_targetActor) {
        IsDoing = _isSwitching = false;
        co_return;
    }
    for (const Ref<Actor> actor : Both())
        Effects::Attach(*actor, record.SwitchPositionStartEffectPath);
    co_yield Seconds{record.ModelHideDelayTime};

    _areHidden = true;
    for (const Ref<Actor> actor : Both())
        actor->HideModel();
    DoHitCameraShake();
    co_yield Seconds{record.SwitchDelayTime};

    if (_targetActor && OwnerActor()) {
        // The partner moves first, so the owner needs the place noted earlier. With the owner at x
        // = 1 and the partner at x = 5, the partner goes to 1 and the owner to the stored 5; the
        // partner's own position would now say 1. If either is gone, neither moves.
        _targetActor->SetPosition(OwnerActor()->Position());
        OwnerActor()->SetPosition(_targetPosition);
    }
    for (const Ref<Actor> actor : Both())
        Effects::Attach(*actor, record.SwitchPositionEndEffectPath);
    co_yield Seconds{record.ModelShowDelayTime};

    for (const Ref<Actor> actor : Both()) {
        actor->ShowModel();
        actor->Appear(0);
    }
    GiveBuff(_targetActor, record.BuffId);
    DoHitCameraShake();
    // Cleared only once the models are shown, so a cut before this line still lets ReleaseUse show
    // them.
    IsDoing = _isSwitching = _areHidden = false;
}

void SwitchPosition::ReleaseUse() {
    // The models must be shown before _targetActor is cleared, or Both would no longer include the
    // partner.
    if (std::exchange(_areHidden, false))
        for (const Ref<Actor> actor : Both())
            actor->ShowModel();
    _targetActor = nullptr;
}

// RestorePosition

void RestorePosition::ActiveSkill(Ref<Actor> owner) {
    SkillImpl::ActiveSkill(owner);
    // Noted now, as this is the place to which Restore brings the owner back.
    _targetPosition = owner->Position();
    _hasStarted = false;
}

void RestorePosition::SetSkillResult(const std::vector<Result>& infos) {
    SkillImpl::SetSkillResult(infos);
    // Without an Attack result there is no frame at which to start, so the skill does not hold
    // anything up.
    if (_script.Find(ResultType::Attack) == nullptr)
        IsDoing = false;
}

void RestorePosition::UpdateAction(int frameCount) {
    if (!IsDoing)
        return;
    if (!_hasStarted && frameCount >= _script.FrameOf(ResultType::Attack))
        DoAttackSkillAction();
    // With Attack at frame 30 and SkillEnd at 90, Restore starts at the first update from 30 on
    // and IsDoing falls at the first from 90 on. Without a SkillEnd, it falls in the same update
    // that starts Restore. Either way it follows the frames and does not wait for the routine.
    if (_script.Find(ResultType::SkillEnd) != nullptr ? frameCount >= _script.FrameOf(ResultType::SkillEnd)
                                                      : _hasStarted)
        IsDoing = false;
}

void RestorePosition::DoAttackSkillAction() {
    SkillImpl::DoAttackSkillAction();
    _hasStarted = true;
    RunInUse(Restore()); // after the use, the server's sync has placed and healed the owner already
}

// An owner that is removed takes its uses with it, and so this routine.
Routine RestorePosition::Restore() {
    const auto& record = InfoAs<Records::RestorePosition>();
    const Ref<Actor> owner = OwnerActor();
    co_yield Seconds{record.ShotAction().SkillAtk_StartTime};
    Effects::Attach(*owner, record.RestorePositionStartEffectPath);
    co_yield Seconds{record.ModelHideDelayTime};

    // Set before the model is hidden, so that ShowOwner knows there is something to undo whenever
    // the routine is cut.
    _isHidden = true;
    owner->HideModel();
    DoHitCameraShake();
    co_yield Seconds{record.RestoreDelayTime};

    owner->SetPosition(_targetPosition);
    Effects::Attach(*owner, record.RestorePositionEndEffectPath);
    co_yield Seconds{record.ModelShowDelayTime};

    ShowOwner();
    const std::vector<Result> heals = _script.All(ResultType::HpDelta);
    // The results may hold heals for several actors; only the first one for the owner is applied
    // here.
    if (const auto heal = std::ranges::find(heals, owner, &Result::Actor); heal != heals.end())
        Heal(owner, *heal);
    DoHitCameraShake();
}

// Called by both Restore and ReleaseUse; the exchange lets only the first call after a hide show
// the model.
void RestorePosition::ShowOwner() {
    if (std::exchange(_isHidden, false) && OwnerActor())
        OwnerActor()->ShowModel();
}

}
