/*
 * Copies the local position, rotation and scale of its object to its followers in the late step,
 * each only if its flag is set. As the values are local, a follower under another parent takes the
 * same offset from that parent, not the same place in the world.
 */
#include "ui/widgets/FollowTransform.h"

#include "engine/reflect/Describe.h"
#include "engine/scene/SceneObject.h"

#include <algorithm>

DESCRIBE_COMPONENT(UI2::FollowTransform, (),
                   (_followers, _followLocalPosition, _followLocalRotation, _followLocalScale), ())

namespace UI2 {

void FollowTransform::RemoveFollower(Engine::Ref<Engine::SceneObject> follower) {
    // Takes out the first match; a follower that is not listed is ignored.
    if (const auto found = std::ranges::find(_followers, follower); found != _followers.end())
        _followers.erase(found);
}

void FollowTransform::LateStep() {
    const Engine::Transform& leader = Owner().Transform;
    for (const auto& follower : _followers) {
        if (!follower)
            continue;
        if (_followLocalPosition)
            follower->Transform.SetLocalPosition(leader.LocalPosition());
        if (_followLocalRotation)
            follower->Transform.SetLocalRotation(leader.LocalRotation());
        if (_followLocalScale)
            follower->Transform.SetLocalScale(leader.LocalScale());
    }
}

}
