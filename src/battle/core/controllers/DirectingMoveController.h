#pragma once

#include "engine/base/Action.h"
#include "engine/base/Ref.h"

#include <glm/vec3.hpp>

#include <deque>
#include <vector>

namespace Common::StaticData::Action {
struct OffsetInfo;
}
namespace Engine {
class SceneObject;
}

namespace Battle {

class Actor;

// One step of a scripted move: between these frames, go to the target, or without one to the position.
struct DirectingMoveState {
    int StartFrame = 0;
    int EndFrame = 0;
    Engine::Ref<Engine::SceneObject> Target;
    glm::vec3 Position{0};
    std::shared_ptr<Common::StaticData::Action::OffsetInfo> Offset; // from the target
    bool IsRotateTarget = true;
};

// Moves an actor as an action has planned it, in place of waypoints: a dash from target to target, and back.
class DirectingMoveController final : public Engine::Object {
public:
    explicit DirectingMoveController(Engine::Ref<Actor> owner) : _owner(owner) {}

    // The steps come after those that still wait; the callbacks take the place of the earlier ones.
    void MoveSequence(const std::vector<DirectingMoveState>& states, Engine::Action<> onBegin = {},
                      Engine::Action<> onEnd = {});
    void FixedUpdate(int frame);
    void ForceStop();

    // For each step that has a target.
    Engine::Action<> OnMoveProcessBegin;
    Engine::Action<> OnMoveProcessEnd;

private:
    void Begin(const DirectingMoveState& state);
    void MoveProcess(DirectingMoveState& state, int frame);
    void End(DirectingMoveState& state);
    void FollowTarget(DirectingMoveState& state) const;

    Engine::Ref<Actor> _owner;
    std::deque<DirectingMoveState> _states; // the first is under way while _isMoving
    bool _isMoving = false;
    bool _hasTarget = false;
    glm::vec3 _start{0};
};

}
