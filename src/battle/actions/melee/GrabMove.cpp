/*
 * Runs one move as a chain of five states: wait for the script, wind up, let the hook fly, hold,
 * and drag the owner along the line. Only the first wait is counted in script frames; the later
 * states go by time or by distance, with _elapsed set back to zero on each Enter. Throw fixes the
 * direction and the bite point once, and both the flight of the hook and the pull of the owner use
 * that direction.
 */
#include "battle/actions/melee/GrabMove.h"

#include "battle/core/actors/ActorEffects.h"
#include "engine/math/Vectors.h"
#include "engine/scene/Time.h"

namespace Actions::SlingAction {

using namespace Engine;

namespace {

// One frame's way. True when the place has passed the goal, or never would; it is then put on the goal.
bool Advance(glm::vec3& place, glm::vec3 direction, float speed, glm::vec3 goal) {
    place += direction * speed * Time::FixedStep();
    // The dot product is positive while the goal still lies ahead. At 9 with the goal at 10, a
    // step of 2 gives 11, the product turns negative, and the place is set back to 10. A speed of
    // zero or less would never get there, so it counts as arrived at once.
    if (speed > 0 && glm::dot(direction, goal - place) > 0)
        return false;
    place = goal;
    return true;
}

}

void GrabMove::MakeParts() {
    _liner.emplace(ObjectOf(_owner));
}

void GrabMove::Activate(Ref<ActorBase> target) {
    BaseSlingAction::Activate(target);
    Enter(State::Wait);
    // Wait reads the first record and Pull the last, so an action without records must not get
    // that far.
    if (ExtendInfos().empty())
        End();
}

void GrabMove::Enter(State state) {
    _currentState = state;
    _elapsed = 0;
}

void GrabMove::UpdateAction(int frameCount) {
    if (!IsDoing())
        return;
    _elapsed += Time::FixedStep();
    switch (_currentState) {
    case State::Wait:
        if (frameCount >= ExtendInfos().front().Frame)
            Call();
        return;
    case State::WindUp:
        if (_elapsed >= _info.StartTime)
            Throw();
        return;
    case State::Throw:
        if (Advance(_hook, _direction, _info.ThrowSpeed, _catch))
            Enter(State::Hold);
        return DrawLineTo(_hook);
    case State::Hold:
        if (_elapsed < _info.DelayTime)
            return;
        Battle::ActorEffects::Attach(*_owner, ClientInfo().HitEffectPath);
        return Enter(State::Pull);
    case State::Pull:
        Pull();
    }
}

void GrabMove::Call() {
    Enter(State::WindUp);
    _target = FirstExtendTarget();
    ShowMainMove();
    TurnTo(_target);
}

void GrabMove::Throw() {
    Enter(State::Throw);
    // With nobody to catch, the hook bites the ground where the monster will land.
    const glm::vec3 aim = _target ? _target->Position() : ExtendInfos().back().Position;
    _hook = _owner->Position();
    _direction = Normalise(aim - _hook);
    // The hook stops at the edge of the target, not at its centre: with the target 10 away and a
    // defence size of 2, it bites at 8.
    _catch = aim - _direction * (_target ? _target->DefenseSize() : 0);
}

void GrabMove::Pull() {
    glm::vec3 place = _owner->Position();
    // The owner ends exactly on the last record's position, since Advance puts it there even
    // though the direction was taken from the target.
    const bool hasArrived = Advance(place, _direction, _info.PullingSpeed, ExtendInfos().back().Position);
    _owner->SetPosition(place);
    if (hasArrived)
        End();
    else
        DrawLineTo(_catch);
}

void GrabMove::DrawLineTo(glm::vec3 end) {
    _liner->Draw(_owner->Position(), end, _info.Offset.Y);
}

}
