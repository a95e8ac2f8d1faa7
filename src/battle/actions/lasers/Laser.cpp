/*
 * Fires a set of beams and, if the record has a way back, moves the monster through it. Prepare
 * has to run at each activation before the first UpdateAction, as it clears the finished flag and
 * works out when the move ends. Fire sends the followers off; when all are out, the remaining hits
 * are applied and the action waits for the end of the move. The combo fires from UpdateAction, the
 * sling straight from Activate.
 */
#include "battle/actions/lasers/Laser.h"

#include "battle/core/movers/MoveDirectors.h"
#include "engine/base/TypeName.h"
#include "foundation/core/Debug.h"
#include "staticdata/records/battle/ActorInfo.h"

namespace Actions {

template <class Base>
void FixedLaser<Base>::MakeParts() {
    // Done before the followers are made, so that follower i and _laserInfos[i] are the same beam,
    // as Fire expects.
    std::erase(_laserInfos, nullptr);
    _followers.Add(this->_owner, _laserInfos, this->RotateTime(),
                   [this] { this->DoNoHitShakeIfAvailable(); });
}

template <class Base>
void FixedLaser<Base>::Prepare() {
    _isFollowFinish = false;
    DirectingMoveProcess();
}

template <class Base>
void FixedLaser<Base>::DirectingMoveProcess() {
    // Stays 0 on each early return below, so that without a way back there is nothing to wait for.
    _moveEndFrame = 0;
    if (_laserInfos.empty()) {
        Debug::LogErrorFormat("{} laserInfo is null", Engine::TypeNameOf(*this));
        return;
    }
    const auto& returnInfo = _laserInfos.front()->ReturnInfo;
    if (returnInfo == nullptr)
        return;
    const auto states = Battle::Movers::LaserDirector::CreateMoveStates(this->ExtendInfos(), *returnInfo);
    if (states.empty())
        return;
    _moveEndFrame = states.back().EndFrame;
    if (const auto mover = this->_owner->DirectingMoveController())
        mover->MoveSequence(states);
}

template <class Base>
void FixedLaser<Base>::Fire(Ref<ActorBase> target) {
    this->ShowMainMove();
    for (size_t beam = 0; beam < _followers.Count(); ++beam) {
        _followers[beam].SetTarget(ObjectOf(target));
        _followers[beam].Follow(BeamDirection(*_laserInfos[beam], this->_owner->Team()),
                                this->IsStrongAction());
    }
    HideBeamAtBarrier();
}

// There is one hider, so the last record counts.
template <class Base>
void FixedLaser<Base>::HideBeamAtBarrier() {
    for (const ActionExtendInfo& record : this->ExtendInfos()) {
        const Ref<Actor> met = record.Target ? record.Target->AsActor() : nullptr;
        if (!met || !met->ActorInfo().HasBarrier)
            continue;
        // A negative index would turn into a huge size_t and fail the same check: with two beams,
        // both -1 and 2 end up in the log.
        if (const auto beam = static_cast<size_t>(record.Index); beam < _laserInfos.size())
            _hider.Active(this->_owner, met, BeamDirection(*_laserInfos[beam], this->_owner->Team()));
        else
            Debug::LogWarningFormat("{} has no beam {}", this->_owner->ToString(), record.Index);
    }
}

template <class Base>
void FixedLaser<Base>::UpdateAction(int frameCount) {
    if (!this->IsDoing())
        return;
    if (_isFollowFinish) {
        // With the beams out at frame 40, a move that ends at 60 ends the action at 61, and no
        // move ends it at 41.
        if (frameCount > _moveEndFrame)
            this->End();
        return;
    }
    if (this->BeginsMainMove(frameCount))
        DoAction();
    if (!this->HasMainMoveBegun())
        return;
    _hider.Update();
    _followers.Update();
    // A hit due in the very frame in which the last beam goes out is left to OnFinish.
    if (_followers.IsActive())
        this->ApplyHits(Due::OnFrame, frameCount, EveryHit);
    else
        OnFinish();
}

template <class Base>
void FixedLaser<Base>::OnFinish() {
    this->ApplyRestOfHits(HarmfulHitsQuietly);
    _isFollowFinish = true;
    _hider.Stop();
}

template <class Base>
void FixedLaser<Base>::StopMovers() {
    _followers.ForceEnd();
    _hider.Stop();
}

template class FixedLaser<ForceLockOnComboAction>;
template class FixedLaser<BaseSlingAction>;

// Combo

void ComboAction::Laser::Activate(Ref<Actor> activator) {
    FixedLaser::Activate(activator);
    InitDoActionFrame();
    Prepare();
}

void ComboAction::Laser::DoAction() {
    TurnToForcedTargetOrActivator();
    Fire(_forceLockOnTarget);
}

void ComboAction::Laser::OnFinish() {
    FixedLaser::OnFinish();
    // Dropped only now, after the beams and hits are through, so that a later activation does not
    // aim at it unless it is set again.
    _forceLockOnTarget = nullptr;
}

// Sling

void SlingAction::Laser::Activate(Ref<ActorBase> target) {
    FixedLaser::Activate(target);
    Prepare();
    TurnTo(target);
    // No target is passed, so the beams keep their recorded directions although the monster has
    // turned to its target.
    Fire(nullptr);
}

}
