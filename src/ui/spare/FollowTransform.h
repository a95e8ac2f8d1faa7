#pragma once

#include "engine/scene/Component.h"

#include <vector>

namespace UI2 {

// Makes other objects move, turn or grow as its own does.
class FollowTransform final : public Engine::Component {
public:
    void Clear() { _followers.clear(); }
    void AddFollower(Engine::Ref<Engine::SceneObject> follower) { _followers.push_back(follower); }
    void RemoveFollower(Engine::Ref<Engine::SceneObject> follower);

protected:
    // Late, so that followers do not trail tweens and animations by a frame.
    void LateStep() override;

private:
    DESCRIBED_FIELDS(FollowTransform)

    std::vector<Engine::Ref<Engine::SceneObject>> _followers;
    bool _followLocalPosition = false;
    bool _followLocalRotation = false;
    bool _followLocalScale = false;
};

}
