#pragma once

#include "engine/routine/Routine.h"
#include "engine/scene/SceneObject.h"
#include "engine/tween/ShakeInstance.h"

namespace Common::StaticData {
struct ShakeInfo;
}

namespace Presentation {

// Lets whoever started a shake change it, or end it early.
class ShakeHolder {
public:
    std::shared_ptr<Engine::ShakeInstance> ShakeInstance; // none once released
    float FadeOutTime = 0;

    // One that still waits for its start never begins.
    void Release(bool doFadeOut);
};

// Shakes one object about its resting pose; shakes that overlap add up.
class ShakeController final : public Engine::Component {
public:
    bool ShakePosition = false;
    bool ShakeRotation = false;

    // The pose is the local one, its rotation in degrees.
    void SetTarget(Engine::Ref<Engine::SceneObject> target, glm::vec3 position, glm::vec3 rotation);
    void OriginPositionChanged(glm::vec3 position) { _originPosition = position; }
    void OriginRotationChanged(glm::vec3 rotation) { _originRotation = rotation; }

    // None without a target, and for an id that has no record.
    std::shared_ptr<ShakeHolder> StartShake(const std::string& id);
    std::shared_ptr<ShakeHolder> StartShake(const Common::StaticData::ShakeInfo& info);
    // Those that wait for their start still come.
    void StopAll();
    void SetFreezeSpeed(float speed);

protected:
    void FrameStep() override;

private:
    static Engine::Routine Shake(Engine::Ref<ShakeController> self, std::shared_ptr<ShakeHolder> holder,
                                 float delay, float fadeInTime, float duration);

    std::vector<std::shared_ptr<Engine::ShakeInstance>> _shakeInstances;
    Engine::Ref<Engine::SceneObject> _target;
    glm::vec3 _originPosition{0};
    glm::vec3 _originRotation{0};
    float _freezeSpeed = 1;
};

}
