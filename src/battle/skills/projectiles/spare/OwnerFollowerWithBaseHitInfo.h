#pragma once

#include "engine/base/Signal.h"
#include "engine/scene/SceneObject.h"
#include "presentation/effects/StoppableEffect.h"
#include "staticdata/tables/VAHeader.h"

namespace Common::StaticData::Action {
struct OffsetInfo;
}

namespace Projectile {

// Spare: no card has it now. Shows an effect beside an object from a start time to an end time, turned toward
// a target or into a direction. Its user steps it. Actions have a follower of their own, among the movers.
class OwnerFollowerWithBaseHitInfo {
public:
    using ObjectRef = Engine::Ref<Engine::SceneObject>;

    OwnerFollowerWithBaseHitInfo(ObjectRef owner, float hitInterval, int maxHitCount, float startTime,
                                 const Common::StaticData::Action::OffsetInfo& offset, float totalProcessTime,
                                 Common::StaticData::VAPathInfo effectPath);

    Engine::Signal<> OnStart, OnEffectAttach, OnFinish;
    const float HitInterval; // for its user
    const int MaxHitCount;

    ObjectRef Target() const { return _target; }
    void SetTarget(ObjectRef target) { _target = target; }
    void Follow(glm::vec3 worldDirection, bool isStrong);
    void Update(float seconds);

private:
    void Start();
    void Face();

    ObjectRef _owner;
    ObjectRef _target;
    ObjectRef _followObj;
    glm::vec3 _worldDirection{0};
    glm::vec3 _offset;
    float _startTime;
    float _totalProcessTime;
    Common::StaticData::VAPathInfo _effectPath;
    float _passedTime = 0;
    bool _isActive = false;
    bool _isStarted = false;
    Presentation::StoppableEffect _effectSerial;
};

}
