#include "battle/actions/melee/GrabMove.h"

#include "battle/core/actors/ActorEffects.h"
#include "battle/core/movers/MoverTools.h"
#include "engine/math/Vectors.h"
#include "foundation/core/CoroutineManager.h"

namespace Actions::SlingAction {

using namespace Engine;
using Foundation::CoroutineManager;

namespace {

// One frame's way. True when the place has passed the goal, or never would; it is then put on the goal.
bool Advance(glm::vec3& place, glm::vec3 direction, float speed, glm::vec3 goal) {
    place += direction * speed * Battle::Movers::RoutineSeconds();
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
    _currentState = State::Wait;
    if (ExtendInfos().empty())
        End();
}

void GrabMove::UpdateAction(int frameCount) {
    if (!IsDoing())
        return;
    if (_currentState == State::Wait && frameCount >= ExtendInfos().front().Frame)
        Call();
    else if (_currentState == State::Call && (!_shoot || _shoot->IsEnded())) // or stopped from outside
        End();
}

void GrabMove::Call() {
    _currentState = State::Call;
    _target = FirstExtendTarget();
    ShowMainMove();
    TurnTo(_target);
    _shoot = CoroutineManager::StartCoroutine(this, Shoot(ExtendInfos().back().Position));
}

Routine GrabMove::Shoot(glm::vec3 arrivedPos) {
    co_yield Seconds{_info.StartTime};
    // With nobody to catch, the hook bites the ground where the monster will land.
    const glm::vec3 aim = _target ? _target->Position() : arrivedPos;
    const glm::vec3 direction = Normalise(aim - _owner->Position());
    const glm::vec3 outline = aim - direction * (_target ? _target->DefenseSize() : 0);

    glm::vec3 missilePos = _owner->Position();
    while (!Advance(missilePos, direction, _info.ThrowSpeed, outline)) {
        DrawLineTo(missilePos);
        co_yield NextFrame{};
    }
    DrawLineTo(outline);
    co_yield Seconds{_info.DelayTime};

    Battle::ActorEffects::Attach(*_owner, ClientInfo().HitEffectPath);
    glm::vec3 place = _owner->Position();
    while (!Advance(place, direction, _info.PullingSpeed, arrivedPos)) {
        _owner->SetPosition(place);
        DrawLineTo(outline);
        co_yield NextFrame{};
    }
    _owner->SetPosition(arrivedPos);
    _liner->Stop();
}

void GrabMove::DrawLineTo(glm::vec3 end) {
    _liner->Draw(_owner->Position(), end, _info.Offset.Y);
}

void GrabMove::End() {
    BaseSlingAction::End();
    CoroutineManager::StopCoroutine(std::exchange(_shoot, nullptr));
    _liner->Stop();
}

}
