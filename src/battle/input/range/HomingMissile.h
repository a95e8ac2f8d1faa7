#pragma once

#include "battle/core/movers/MoveParamApplier.h"
#include "engine/base/Ref.h"

#include <glm/vec3.hpp>

namespace Common::StaticData::Action {
struct CurvedMissileInfo;
}
namespace Battle {
class Actor;
class ActorBase;
}

namespace Battle::PositionCalculator {

// The flight of a homing missile in numbers alone, for its preview.
class HomingMissile {
public:
    // A new owner or target ends the flight; the next one begins with Reset. Without a target it is not
    // active.
    void Init(std::shared_ptr<const Common::StaticData::Action::CurvedMissileInfo> info,
              Engine::Ref<Actor> owner, Engine::Ref<ActorBase> target);
    void Reset();
    void UpdatePosition(float seconds);

    bool IsFlying() const { return _isFlying; }
    glm::vec3 Position() const { return _position; }
    glm::vec3 Direction() const { return _direction; }

private:
    void Home(float step, float seconds);

    std::shared_ptr<const Common::StaticData::Action::CurvedMissileInfo> _info;
    Engine::Ref<Actor> _owner;
    Engine::Ref<ActorBase> _target;
    bool _isFlying = false;
    Movers::SpeedSchedule _schedule;
    float _timeCheck = 0;
    float _noTargetTime = 0;
    glm::vec3 _direction{0};
    glm::vec3 _offset{0}; // of the point that it aims at, from the target's middle
    glm::vec3 _position{0};
};

}
