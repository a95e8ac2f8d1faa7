#pragma once

#include "engine/base/Signal.h"

#include <glm/vec3.hpp>

#include <vector>

namespace Battle {

// Keeps the directions of one press, against two troubles of aiming with a finger. An aim that is held still,
// or pressed hard, locks until it clearly moves away. And since a finger slips as it lifts, a shot whose
// direction turned at the last moment takes the one of just before.
class ShotCorrectionController {
public:
    Engine::Signal<bool> OnLockStateChanged;

    void Clear(); // at every press
    // In every frame of the drag, and at a release that does not follow a lock. The time is that of the
    // game clock. A pull that is too short for a shot keeps a lock in its direction, but starts none, and no
    // shot goes there.
    void Set(double time, glm::vec3 direction, bool isLong = true);
    // Right before the release is set: the direction just before the finger could slip, for frames that are
    // too long to have seen it.
    void SetFirstRecent(glm::vec3 direction);
    // The direction to shoot in; zero, and an error line, when there is none.
    glm::vec3 Get() const;

    bool IsLocked() const { return _isLocked; }
    // Not while the pull is too short for a shot: what follows is a new one.
    bool IsLockShown() const { return _isLocked && _directionsByTime.back().IsLong; }
    glm::vec3 LockDirection() const { return _lockDirection; }
    // Whether the aim has been steady enough to lock.
    bool IsLockVaild() const;

private:
    struct Aim {
        double Time;
        glm::vec3 Direction;
        bool IsLong;
    };

    std::vector<Aim>::const_iterator FirstRecent() const;
    void RefreshLocked();
    void SetLocked(bool locked);

    glm::vec3 _lockDirection{0};
    double _lockValidTime = 0; // when the locked aim was last found steady
    double _clearTime = 0;     // of the press, or of the last unlock
    bool _isLocked = false;
    std::vector<Aim> _directionsByTime;
};

}
