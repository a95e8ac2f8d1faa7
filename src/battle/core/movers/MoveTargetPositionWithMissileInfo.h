#pragma once

#include "battle/core/movers/HoldWorldPosition.h"
#include "battle/core/movers/MoveParamApplier.h"
#include "presentation/effects/StoppableEffect.h"

namespace Common::StaticData::Action {
struct MissileInfo;
}
namespace Battle {
class Actor;
}

namespace Battle::Movers {

// Flies one straight missile from its owner to a place or an object, and leaves its splashes where it
// arrives. It deals no damage. Its action makes it once and steps it on the frame clock.
class MoveTargetPositionWithMissileInfo {
public:
    enum class State {
        Wait,
        Ready,    // not seen yet
        Activate, // shown, standing still
        Shoot,
        Hold, // the splashes play
    };

    MoveTargetPositionWithMissileInfo(Engine::Ref<Engine::SceneObject> owner,
                                      std::shared_ptr<const Common::StaticData::Action::MissileInfo> info,
                                      int index);

    // Arrives when it has passed the place.
    void Go(glm::vec3 targetPosition, bool isStrong);
    // Follows the object and arrives at that frame, wherever it is then.
    void Go(Engine::Ref<Engine::SceneObject> target, int endFrame, bool isStrong);
    void Update(float seconds, int frame);
    void ForceEnd(); // without OnArrived and OnFinished
    void Finish();   // its time is up, and it has reached its place

    int Index() const { return _index; }
    bool Active() const { return _currentState != State::Wait; }
    bool HasArrived() const { return _currentState == State::Hold; } // and its splashes play
    glm::vec3 ArrivePoisition() const { return _arrivePosition; }

    // In the order in which they come; each may be empty.
    std::function<void()> OnEffectAttach;
    std::function<void(int index)> OnMissileActivate;
    std::function<void(MoveTargetPositionWithMissileInfo&)> OnArrived, OnFinished;

private:
    void Restart(bool isStrong);
    void Appear();
    void Launch();
    void Fly(float seconds, int frame);
    void Arrive(glm::vec3 position);
    void UpdateSplashes(float seconds);
    glm::vec3 WithFixedAxes(glm::vec3 position) const;

    Engine::Ref<Engine::SceneObject> _owner;
    Engine::Ref<Actor> _ownerActor;
    Engine::Ref<Engine::SceneObject> _moveObj;
    glm::vec3 _dir{0};
    glm::vec3 _targetPosition{0}; // of an object: where it was seen last
    Engine::Ref<Engine::SceneObject> _targetTransform;
    std::optional<int> _endFrame; // only when it follows an object
    glm::vec3 _arrivePosition{0};
    glm::vec3 _prevPosition{0};
    std::shared_ptr<const Common::StaticData::Action::MissileInfo> _info;
    bool _isStrong = false;
    SpeedSchedule _schedule;
    float _timeCheck = 0;
    int _index;
    Presentation::StoppableEffect _effectSerial;
    std::vector<HoldWorldPosition> _holders; // one for each splash
    State _currentState = State::Wait;
};

}
