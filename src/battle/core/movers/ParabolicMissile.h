#pragma once

#include "battle/core/movers/HoldWorldPosition.h"
#include "engine/math/Curve.h"
#include "presentation/effects/StoppableEffect.h"

#include <map>

namespace Common::StaticData::Action {
struct ParabolicMissileInfo;
}

namespace Battle::Movers {

// Throws one projectile in an arc from its owner to a point of the ground, and leaves a splash there. It
// lands when its time of flight is over.
class ParabolicMissile {
public:
    enum class State { Wait, Ready, Shoot, Hold };

    ParabolicMissile(Engine::Ref<Engine::SceneObject> owner,
                     std::shared_ptr<const Common::StaticData::Action::ParabolicMissileInfo> info, int index);

    void Go(glm::vec3 arrivePosition, bool isStrong);
    void Update(float seconds);
    void ForceEnd(); // without OnArrived and OnFinished
    bool Active() const { return _currentState != State::Wait; }

    int Index; // for its owner to use
    // In the order in which they come; each may be empty. A missile without a splash never finishes.
    std::function<void()> OnEffectAttach;
    std::function<void(ParabolicMissile&)> OnArrived, OnFinished;

private:
    void ChooseArc();
    void Launch(float seconds);
    void Fly(float seconds);
    void Land();
    void UpdateSplash(float seconds);

    Engine::Ref<Engine::SceneObject> _owner;
    Engine::Ref<Engine::SceneObject> _moveObj;
    glm::vec3 _arrivePosition{0};
    Presentation::StoppableEffect _effectSerial;
    float _flightDuration = 0;
    std::map<std::string, Engine::Curve> _animationCurves; // by their paths
    Engine::Curve _currentCurves;
    glm::vec3 _prevPosition{0};
    std::shared_ptr<const Common::StaticData::Action::ParabolicMissileInfo> _info;
    bool _isStrong = false;
    float _timeCheck = 0;
    float _speed = 0;
    HoldWorldPosition _splashHolder;
    State _currentState = State::Wait;
};

}
