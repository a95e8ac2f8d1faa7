#pragma once

#include "engine/scene/SceneObject.h"
#include "presentation/effects/StoppableEffect.h"
#include "staticdata/tables/VAHeader.h"

#include <functional>

namespace Battle::Movers {

// Shows an effect on one spot of the arena while the monster that caused it moves on: a missile's splash.
class HoldWorldPosition {
public:
    explicit HoldWorldPosition(Engine::Ref<Engine::SceneObject> owner);

    // Both times count from this call.
    void Hold(glm::vec3 position, float startTime, float totalProcessTime,
              const Common::StaticData::VAPathInfo& effectPath);
    void Update(float seconds);
    void Stop(); // without OnFinish
    bool IsActive() const { return _isActive; }

    std::function<void()> OnFinish;

private:
    Engine::Ref<Engine::SceneObject> _owner;
    Engine::Ref<Engine::SceneObject> _holdObj;
    glm::vec3 _holdPosition{0};
    float _startTime = 0;
    float _totalProcessTime = 0;
    Common::StaticData::VAPathInfo _effectPath;
    float _passedTime = 0;
    Presentation::StoppableEffect _effectSerial;
    bool _isActive = false;
};

}
