/*
 * Throws a hook, catches the target and drags it, one state after another. The extend records set
 * the pace: the first three are taken as their frames come, each moving the state on, and a fourth
 * stays pending to tell when and where the pull ends. _missilePos is the hook's place in all of
 * this, and the line is drawn from the owner to it.
 */
#include "battle/actions/melee/Grab.h"

#include "battle/core/queries/UtilityTool.h"
#include "engine/math/Vectors.h"
#include "engine/scene/Time.h"

namespace Actions::ComboAction {

void Grab::MakeParts() {
    _liner.emplace(ObjectOf(_owner));
}

void Grab::Activate(Ref<Actor> activator) {
    BaseComboAction::Activate(activator);
    _currentState = State::ReadyForLockTarget;
    _endFrame = GetEndFrame();
}

void Grab::UpdateAction(int frameCount) {
    // With an end at 60, frame 60 still runs its step and 61 finishes, whatever the state.
    if (frameCount > _endFrame) {
        Finish();
        return;
    }
    // Checked before the steps, so the line drawn in the last frame of the pull stays until the
    // next one.
    if (_currentState == State::End)
        _liner->Stop();
    // Each step may hand over to the next within the frame.
    if (_currentState == State::ReadyForLockTarget)
        ProcessReadyForLockTarget(frameCount);
    if (_currentState == State::ReadyForShoot)
        ProcessReadyForShoot(frameCount);
    if (_currentState == State::Shoot)
        ProcessShoot(frameCount);
    if (_currentState == State::WaitPull)
        ProcessWaitPull(frameCount);
    if (_currentState == State::Pull)
        ProcessPull(frameCount);
}

void Grab::ProcessReadyForLockTarget(int frameCount) {
    if (!TakeDueRecord(frameCount))
        return;
    _currentState = State::ReadyForShoot;
    ShowMainMove();
    TurnTo(_target);
}

void Grab::ProcessReadyForShoot(int frameCount) {
    if (const auto thrown = TakeDueRecord(frameCount)) {
        _missilePos = thrown->Position;
        _currentState = State::Shoot;
    }
}

void Grab::ProcessShoot(int frameCount) {
    if (_target)
        MoveHookToward(_target->Position(), _info.ThrowSpeed);
    DrawLineTo(_missilePos);
    if (!TakeDueRecord(frameCount))
        return;
    if (DamageInfos().empty()) {
        _liner->Stop();
        _currentState = State::End;
    } else {
        // The hit may be applied within this same frame, so the shield is given before the state
        // moves on.
        ShieldTheCatch();
        _currentState = State::WaitPull;
    }
}

void Grab::ProcessWaitPull(int frameCount) {
    if (_target)
        _missilePos = _target->Position();
    DrawLineTo(_missilePos);
    if (frameCount < DamageInfos().front().Frame)
        return;
    ApplyHit(DamageInfos().front(), EveryHit);
    // ApplyHit went round the cursor, so the hit is counted by hand. Finish would otherwise apply
    // it a second time.
    _hits.Skip(1);
    // Pull needs a pending record, which ProcessPull dereferences unchecked.
    _currentState = _extends.IsAtEnd() ? State::End : State::Pull;
}

void Grab::ProcessPull(int frameCount) {
    MoveHookToward(_owner->Position(), _info.PullingSpeed);
    DrawLineTo(_missilePos);
    const ActionExtendInfo& end = *_extends.Pending();
    const bool isOver = frameCount == end.Frame;
    // The hook stops short of the owner, so on the last frame the recorded position takes over
    // from it.
    if (_target)
        _target->SetPosition(isOver ? end.Position : _missilePos);
    if (isOver)
        _currentState = State::End;
}

void Grab::Finish() {
    if (_hits.TakenCount() == 0 && !DamageInfos().empty()) // the script never came to the catch
        ApplyHit(DamageInfos().front(), HarmfulHitsQuietly);
    End();
}

std::optional<ActionExtendInfo> Grab::TakeDueRecord(int frameCount) {
    std::optional<ActionExtendInfo> due;
    _extends.Take(Due::OneByFrame, frameCount, [&](const ActionExtendInfo& record) {
        // Each record replaces the target, even with none, so the later steps go by the latest
        // record.
        _target = record.Target;
        due = record;
    });
    return due;
}

// Within one unit it has arrived.
void Grab::MoveHookToward(glm::vec3 goal, float speed) {
    const glm::vec3 way = Battle::UtilityTool::YZeroVector(goal - _missilePos);
    // A way of (0.6, 0, 0.8) still moves, while (0.6, 0, 0.6), with a square of 0.72, does not.
    // This also keeps a zero vector away from Normalise.
    if (glm::dot(way, way) >= 1)
        _missilePos += Engine::Normalise(way) * speed * Engine::Time::FixedStep();
}

void Grab::DrawLineTo(glm::vec3 end) {
    _liner->Draw(_owner->Position(), end, _info.Offset.Y);
}

void Grab::ShieldTheCatch() {
    const Ref<Actor> caught = _target ? _target->AsActor() : nullptr;
    if (!caught)
        return;
    const auto shield = static_cast<int>(
        _owner->Info()->GetComboActionTableValue(*caught, Common::Types::ActionTableType::Shield));
    // Adds to what is there: 20 from the table on top of a shield of 30 makes 50.
    if (shield > 0)
        caught->SetShieldAmount(shield + caught->Shield());
}

}
