#pragma once

#include "battle/core/movers/MoveParamApplier.h"
#include "engine/scene/SceneObject.h"
#include "presentation/effects/StoppableEffect.h"

#include <functional>
#include <optional>

namespace Common::StaticData::Action {
struct BaseHitInfo;
}
namespace Battle {
class Actor;
}

namespace Battle::Movers {

// Shows the effect of one hit beside the monster that deals it: a blast around it, a slash in front of it, a
// wave that travels outward. Its action makes it once, starts it with Follow and steps it on the frame clock.
class OwnerFollowerWithBaseHitInfo {
public:
    // `owner` may be none. `rotateTime`: how long before the hit's start OnRotateModel comes.
    OwnerFollowerWithBaseHitInfo(Engine::Ref<Actor> owner, Engine::Ref<Engine::SceneObject> parent,
                                 std::shared_ptr<const Common::StaticData::Action::BaseHitInfo> info,
                                 float rotateTime, std::optional<MoveParamApplier> moveParamApplier = {});

    // Ends a run that still goes on first.
    void Follow(glm::vec3 worldDirection, bool isStrong, bool showEffect = true);
    void Update(float seconds);
    void ForceEnd() { EndProcess(); }
    bool IsActive() const { return _isActive; }

    // What it faces; without one, the direction.
    Engine::Ref<Engine::SceneObject> Target() const { return _target; }
    void SetTarget(Engine::Ref<Engine::SceneObject> target) { _target = target; }

    // In the order in which they come; each may be empty.
    std::function<void()> OnRotateModel, OnStart, OnEffectAttach, OnFinish;

private:
    void Place(float seconds);
    void AttachEffect();
    void Face();
    void EndProcess();

    Engine::Ref<Actor> _ownerActor;
    Engine::Ref<Engine::SceneObject> _target;
    glm::vec3 _worldDirection{0};
    Engine::Ref<Engine::SceneObject> _followObj;
    std::optional<MoveParamApplier> _moveParamApplier;
    std::shared_ptr<const Common::StaticData::Action::BaseHitInfo> _info;
    float _rotateTime;
    float _startTime;
    float _passedTime = 0;
    bool _isActive = false;
    Presentation::StoppableEffect _effectSerial;
    bool _isStrong = false;
    bool _isEffectDue = false;
    bool _isStarted = false;
};

}
