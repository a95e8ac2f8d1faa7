#pragma once

#include "battle/core/movers/MoveParamApplier.h"
#include "engine/scene/SceneObject.h"
#include "foundation/shared/Types.h"
#include "presentation/effects/StoppableEffect.h"
#include "staticdata/tables/VAHeader.h"

#include <functional>

namespace Common::StaticData::Action {
struct CurvedMissileInfo;
}

namespace Battle::Movers {

// Of length 1, as the record says for that side, or drawn at random.
glm::vec3 LaunchDirection(const Common::StaticData::Action::CurvedMissileInfo& info,
                          Common::Types::TeamType team);

// Flies one homing missile: straight on at first, then bending toward its target. It arrives when it is near,
// at no set frame, and hands the damage back then. One whose target is gone arrives 2 s later without it. One
// that comes to a stop, or never moves, arrives then.
class MoveTargetWithCurvedMissileInfo {
public:
    enum class State { Wait, Ready, Shoot };

    // The missile does not move with its owner, so `parent` is something that stands still, or none. When the
    // parent is destroyed, the missile goes on without one.
    MoveTargetWithCurvedMissileInfo(std::shared_ptr<const Common::StaticData::Action::CurvedMissileInfo> info,
                                    Engine::Ref<Engine::SceneObject> parent);

    // `randomRate`: how far from the target's middle it may aim, in radii of the target.
    void Go(Engine::Ref<Engine::SceneObject> owner, Engine::Ref<Engine::SceneObject> target, float damage,
            bool isStrong, float randomRate, Common::Types::TeamType team);
    // Without a target; all else is as in the last Go.
    void GoToOutline(bool isStrong);
    // Shows the missile riding on its owner until it is launched. An empty effect means the record's.
    void AttachEffectFirst(Engine::Ref<Engine::SceneObject> owner, bool isStrong,
                           const Common::StaticData::VAPathInfo& overrideEffect = {},
                           const Common::StaticData::VAPathInfo& overrideStrongEffect = {});
    void Update(float seconds);
    void Arrive();
    void ForceEnd(); // without OnArrived

    Engine::Ref<Engine::SceneObject> Owner() const { return _owner; }
    bool Active() const { return _currentState != State::Wait; }

    int ActivateIndex = 0; // for its owner to use
    std::function<void(MoveTargetWithCurvedMissileInfo&, Engine::Ref<Engine::SceneObject> target,
                       float damage)>
        OnArrived;

private:
    Engine::SceneObject& Node();
    void PlaceAtOwner();
    void Launch();
    void Accelerate();
    void FlyStraight(float distance);
    void Home(float distance, float seconds);

    Engine::Ref<Engine::SceneObject> _owner;
    Engine::Ref<Engine::SceneObject> _target;
    Engine::Ref<Engine::SceneObject> _parent;
    Engine::Ref<Engine::SceneObject> _moveObj;
    glm::vec3 _offset{0};
    bool _isStrong = false;
    std::shared_ptr<const Common::StaticData::Action::CurvedMissileInfo> _info;
    float _damage = 0;
    SpeedSchedule _schedule;
    float _timeCheck = 0;
    float _noTargetTime = 0;
    Presentation::StoppableEffect _effectSerial;
    Presentation::StoppableEffect _moveStartEffectSerial;
    glm::vec3 _shotDirFromInfo{0};
    State _currentState = State::Wait;
};

}
