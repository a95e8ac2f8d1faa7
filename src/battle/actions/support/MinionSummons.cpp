/*
 * Puts minions on the field for two kinds of action and takes them away again. Activation calls
 * ReadSummons, which clears the last activation's minions and turns the records into a list of
 * summons, then ShowSummoning for the owner's turn and effects. UpdateAction works through that
 * list by frame number and calls End when the last frame is reached. The sling kind creates each
 * minion on its frame, while the combo kind creates it early and flies it there. Both kinds share
 * `_summonData` and `_endFrame`, which ReadSummons must fill before the first update.
 */
#include "battle/actions/support/MinionSummons.h"

#include "battle/actions/bases/HitAreas.h"
#include "battle/core/actors/ActorContainer.h"
#include "battle/core/actors/Minion.h"
#include "engine/math/Vectors.h"
#include "engine/scene/Time.h"
#include "foundation/core/Debug.h"
#include "staticdata/tables/AnimationCurves.h"
#include "staticdata/tables/DataAssetSharer.h"

namespace Actions {

using Engine::Time::FixedStep;

// Counts only the starts of its own side's turns, but checks for zero on either side's. With an
// AliveTurn of 2 the first own start leaves 1 and the second 0, which clears the minions. Later
// counts run below zero and match nothing until ReadSummons sets a new one.
template <class Base, class KindRecord>
void SummonAction<Base, KindRecord>::TurnStart(bool isActiveTeam, bool isActiveTurn) {
    Base::TurnStart(isActiveTeam, isActiveTurn);
    if (isActiveTeam)
        --_remainTurn;
    if (_remainTurn == 0)
        ClearMinions();
}

template <class Base, class KindRecord>
void SummonAction<Base, KindRecord>::ClearMinions() {
    // The list is emptied before the loop begins, so a second call finds nothing to remove.
    for (const SummonElement& element : std::exchange(_summonData, {})) {
        // A summon whose frame never came has no minion yet.
        if (!element.MinionInst)
            continue;
        element.MinionInst->ShowDeadEffect();
        this->_owner->GetActorContainer().RemoveAlive(this->_owner->Team(), element.Serial);
    }
}

// Pairs extend record `firstExtend + i` with damage record `i`: with a `firstExtend` of 2, extend
// 2 goes with damage 0 and extend 3 with damage 1. A skipped entry still uses up its `i`, so the
// pairs after it stay matched.
template <class Base, class KindRecord>
void SummonAction<Base, KindRecord>::ReadSummons(size_t firstExtend) {
    ClearMinions();
    _remainTurn = _info.AliveTurn;
    _endFrame = 0;
    for (size_t i = 0; firstExtend + i < this->ExtendInfos().size(); ++i) {
        const ActionExtendInfo& place = this->ExtendInfos()[firstExtend + i];
        if (i >= this->DamageInfos().size() || place.Index < 0 ||
            place.Index >= std::ssize(_info.SummonInfos)) {
            Debug::LogErrorFormat("{} cannot summon its minion {}", this->_owner->ToString(), place.Index);
            continue;
        }
        const ActionDamageInfo& body = this->DamageInfos()[i];
        _summonData.push_back({.Serial = body.Index,
                               .Id = _info.SummonInfos[place.Index]->Id,
                               .Hp = body.Damage,
                               .Target = body.Target,
                               .Position = place.Position,
                               .Frame = place.Frame});
        // Keeps the latest frame of all, whatever their order. With no valid summon it stays 0,
        // and the action has no frame to wait for.
        _endFrame = std::max(_endFrame, place.Frame);
    }
}

template <class Base, class KindRecord>
void SummonAction<Base, KindRecord>::ShowSummoning() {
    // Only one target can be faced, and the last summon's is taken.
    if (!_summonData.empty() && _summonData.back().Target)
        this->TurnTo(_summonData.back().Target);
    this->DoHitCameraShake(nullptr);
    this->_owner->PlaySlingActionAnimation(); // the combo's too
    this->ShowBodyEffect();
}

template <class Base, class KindRecord>
void SummonAction<Base, KindRecord>::Create(SummonElement& element) {
    const Actor& owner = *this->_owner;
    // The direction runs from the owner to the target, not from the minion's own place, so minions
    // with the same target stand parallel.
    const glm::vec3 facing = element.Target ? Engine::Normalise(element.Target->Position() - owner.Position())
                                            : ForwardOf(owner.Team());
    element.MinionInst = owner.GetActorContainer().AddMinion(
        element.Serial, element.Id, owner.Level(), owner.Team(), element.Hp, element.Position, facing);
}

template class SummonAction<BaseSlingAction, Data::SlingAction::SummonMinion>;
template class SummonAction<ForceLockOnComboAction, Data::ComboAction::LockOnSummonMinion>;

namespace SlingAction {

void SummonMinion::Activate(Ref<ActorBase> target) {
    SummonAction::Activate(target);
    ReadSummons(0);
    ShowSummoning();
}

void SummonMinion::UpdateAction(int frameCount) {
    if (!IsDoing())
        return;
    // The match is exact, so each minion is created once without a flag to remember it. This runs
    // before the check for the end, or those of the last frame would be lost.
    for (SummonElement& element : _summonData)
        if (element.Frame == frameCount)
            Create(element);
    if (frameCount >= _endFrame)
        End();
}

}

namespace ComboAction {

void LockOnSummonMinion::Activate(Ref<Actor> activator) {
    constexpr size_t LeadingMarkers = 2; // lock-on and do-action
    SummonAction::Activate(activator);
    if (!_forceLockOnTarget)
        _renderer.Active(_owner, activator);
    // Without the marker the target is empty and the frame is the record's default, so the action
    // still runs.
    const ActionExtendInfo lockOn = FindExtend(Markers::LockOnIndex).value_or(ActionExtendInfo{});
    _lockOnTarget = lockOn.Target;
    _doActionFrame = lockOn.Frame; // the throws wait for nothing else
    _summonIndex = 0;
    // Throws of an earlier activation point to minions that ReadSummons is about to clear.
    _throws.clear();
    ReadSummons(LeadingMarkers);
    ShowSummoning();
}

void LockOnSummonMinion::UpdateAction(int frameCount) {
    if (!IsDoing())
        return;
    _renderer.Update();
    if (BeginsMainMove(frameCount)) {
        Debug::Log("TargetLine SetTarget");
        _renderer.SetTarget(_lockOnTarget);
    }
    if (!HasMainMoveBegun())
        return;
    SummonDueMinions(frameCount);
    bool haveAllLanded = true;
    // Fly also moves the minion, so it must run for each throw. `&=` does that, where `&&` would
    // stop at the first one still in the air.
    for (Throw& flight : _throws)
        haveAllLanded &= Fly(flight);
    if (frameCount >= _endFrame && haveAllLanded)
        End();
}

// Throws a minion one flight time ahead of its frame. If ThrowTime were 0.5 and the step 0.02, the
// flight would take 25 frames, and a minion due on frame 60 would leave on frame 35. One due
// sooner than a whole flight is thrown at once and lands late. The loop stops at the first that is
// not due, so the list has to be in frame order.
void LockOnSummonMinion::SummonDueMinions(int frameCount) {
    const int landingFrame = frameCount + static_cast<int>(_info.ThrowTime / FixedStep());
    while (_summonIndex < _summonData.size() && _summonData[_summonIndex].Frame <= landingFrame) {
        SummonElement& element = _summonData[_summonIndex++];
        Create(element);
        LaunchMinion(element);
    }
}

void LockOnSummonMinion::LaunchMinion(const SummonElement& element) {
    Debug::Log("TargetLine Stop");
    _renderer.Stop();
    const auto& curves = Pool::DataAssetSharer::Instance()->AnimationCurves();
    // Without a curve there is no throw, and the minion stays at the final position Create gave
    // it.
    if (const Engine::Curve* height = curves.Find(curves.ParabolicHeights, _info.ThrowMinionCurveId))
        _throws.push_back({element.MinionInst, _owner->Position(), element.Position, height});
    else
        Debug::LogError("AnimationCurve not found!");
}

// Moves x and z evenly from start to end, while the curve alone gives the height: y is its value
// at the share flown, not an offset from the start. A minion that is gone counts as landed, or the
// action would never end.
bool LockOnSummonMinion::Fly(Throw& flight) const {
    if (!flight.Minion)
        return true;
    // This also catches a ThrowTime of zero, so the division below never meets it. Setting the end
    // point itself leaves no rounding error from the steps.
    if (flight.Elapsed >= _info.ThrowTime) {
        flight.Minion->SetPosition(flight.End);
        return true;
    }
    const float share = flight.Elapsed / _info.ThrowTime;
    const glm::vec3 below = glm::mix(flight.Start, flight.End, share);
    flight.Minion->SetPosition({below.x, (*flight.Height)(share), below.z});
    flight.Elapsed += FixedStep();
    return false;
}

void LockOnSummonMinion::StopMovers() {
    _renderer.Stop();
    for (const Throw& flight : std::exchange(_throws, {})) // none stays in the air
        if (flight.Minion)
            flight.Minion->SetPosition(flight.End);
}

}

}
