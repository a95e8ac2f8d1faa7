/*
 * Picks the push's three records out of the script by their marker index and plays the effects as
 * their frames come. Start and collision are matched on the exact frame, so Update has to be
 * called for every frame, while the end also takes effect on a later one.
 */
#include "battle/actions/melee/ScriptedPush.h"

#include "battle/core/actors/ActorEffects.h"

#include <algorithm>

namespace Actions {

namespace ActorEffects = Battle::ActorEffects;

void ScriptedPush::Read(const std::vector<ActionExtendInfo>& records) {
    const auto find = [&](int marker) {
        const auto found = std::ranges::find(records, marker, &ActionExtendInfo::Index);
        return found != records.end() ? std::optional(*found) : std::nullopt;
    };
    DetachTrail();
    _start = find(Markers::PushTargetIndex);
    // For the look without a flash the collision is never looked up, so Update finds nothing to
    // show.
    _collision = _look != Look::ShakeAtEndWithoutFlash ? find(Markers::PushCollidedIndex) : std::nullopt;
    _end = find(Markers::PushEndedIndex);
}

bool ScriptedPush::Update(const Actor& owner, int frameCount) {
    if (_start && frameCount == _start->Frame && _start->Target)
        _pushTrailEffectSerial.Attach(*_start->Target, _info.TrailEffectPath);
    if (_collision && frameCount == _collision->Frame) {
        ActorEffects::PlayAt(owner, _collision->Position, _info.CollisionEffectPath);
        if (_look == Look::ShakeAtCollision)
            ActorEffects::ShakeCamera(_info.CollisionCameraShakeId);
    }
    if (!_end || frameCount < _end->Frame)
        return false;
    // Without its end record the push reports its end only once, and IsPending turns false from
    // here on.
    _end.reset();
    DetachTrail();
    if (_look != Look::ShakeAtCollision)
        ActorEffects::ShakeCamera(_info.CollisionCameraShakeId);
    return true;
}

void ScriptedPush::DetachTrail() {
    _pushTrailEffectSerial.Stop();
}

}
