#pragma once

#include "engine/base/Ref.h"

#include <glm/vec3.hpp>

#include <optional>

namespace Battle {

// How one monster is aimed: its arrow and its guide line. Points are the world's.
class IInputController : public Engine::Object {
public:
    virtual void Init() = 0;
    virtual void Enable() = 0;  // shows the arrow
    virtual void Disable() = 0; // also forgets a pull that is under way
    virtual void Shot() = 0;    // the monster is off
    virtual void SetShotDraggablePosition(glm::vec3 position) = 0;
    // Draws the path of a shot in that direction; the team-mates on it light up, and the ranges of actions
    // show.
    virtual void SetGuideLinePosition(glm::vec3 direction, bool needActorXray, bool actionRange) = 0;

    virtual void Press(glm::vec3 point) = 0;
    // Both answer whether a release at that point makes a shot.
    virtual bool Drag(glm::vec3 point) = 0;
    virtual bool Release(glm::vec3 point, glm::vec3& direction, float& speedRate, glm::vec3& position) = 0;

    // Whether pulls have a grip of their own there. A press on it is meant for the pull, whoever else stands
    // there.
    virtual bool HasGripAt(glm::vec3 point) const = 0;
    // From where the pull under way is measured; none while the press makes no aim.
    virtual std::optional<glm::vec3> PullStart() const = 0;

    // The player of this client aims it.
    virtual bool HasProcessDuty() const = 0;
};

}
