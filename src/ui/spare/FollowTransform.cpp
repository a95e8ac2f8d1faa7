/*
 * Copies the owner's local position, rotation and scale, each if its flag is set, to the followers
 * in the late step. The values are local, so a follower under another parent may end up elsewhere
 * in the world.
 */
#include "ui/spare/FollowTransform.h"

#include "engine/base/EraseFirst.h"
#include "engine/reflect/Describe.h"
#include "engine/scene/SceneObject.h"

DESCRIBE_COMPONENT(UI2::FollowTransform, (),
                   (_followers, _followLocalPosition, _followLocalRotation, _followLocalScale), ())

namespace UI2 {

// AddFollower does not check for duplicates, so one added twice needs two removals.
void FollowTransform::RemoveFollower(Engine::Ref<Engine::SceneObject> follower) {
    Engine::EraseFirst(_followers, follower);
}

void FollowTransform::LateStep() {
    const Engine::Transform& leader = Owner().Transform;
    for (const auto& follower : _followers) {
        // An empty entry is passed over but stays in the list.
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
