/*
 * Fans each call out to a list of followers, so that an action can drive several hit areas as one.
 * Followers are added first, then sent off together and stepped once a frame, and the whole counts
 * as active while at least one of them does.
 */
#include "battle/actions/bases/HitAreas.h"

#include "battle/core/actors/Actor.h"
#include "engine/math/Vectors.h"
#include "engine/scene/Time.h"
#include "staticdata/records/battle/actions/ActionParts.h"

#include <algorithm>

namespace Actions {

using namespace Engine;
using Common::Types::TeamType;

glm::vec3 BeamDirection(const Common::StaticData::Action::LaserInfo& beam, TeamType team) {
    // Normalised after the projection, so that the length is 1 whatever the projection took away.
    const glm::vec3 direction = Normalise(Battle::UtilityTool::OnGround(beam.WorldDirection));
    return team == TeamType::White ? -direction : direction;
}

void HitAreas::Add(Follower follower, const std::function<void()>& onEffectAttach) {
    // Set on the copy before it moves into the list, so it replaces the callback that the follower
    // came with.
    follower.OnEffectAttach = onEffectAttach;
    _followers.push_back(std::move(follower));
}

void HitAreas::AddBeside(Ref<Battle::Actor> owner,
                         std::shared_ptr<const Common::StaticData::Action::BaseHitInfo> info,
                         float rotateTime, const std::function<void()>& onEffectAttach) {
    Add(Follower(owner, &owner->Owner(), std::move(info), rotateTime), onEffectAttach);
}

void HitAreas::FollowAll(glm::vec3 direction, bool isStrong) {
    for (Follower& follower : _followers)
        follower.Follow(direction, isStrong);
}

void HitAreas::Update() {
    for (Follower& follower : _followers)
        follower.Update(Time::FixedStep());
}

void HitAreas::ForceEnd() {
    for (Follower& follower : _followers)
        follower.ForceEnd();
}

bool HitAreas::IsActive() const {
    return std::ranges::any_of(_followers, &Follower::IsActive);
}

}
