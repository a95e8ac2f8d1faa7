#pragma once

#include "engine/scene/SceneObject.h"
#include "engine/tween/Tween.h"

#include <vector>

namespace Hud {

struct ScaleMotionInfo {
    float toScale = 1.5f;
    float startDuration = 0.2f;
    float endDuration = 0.05f;
};

// What a hit adds to the bounce once the actor has lost a share of its hit points within `Rate`.
struct IncreaseScaleByHpRate {
    glm::vec2 Rate{0, 0};
    float addToScale = 0;
    float addStartDuration = 0;
    float addEndDuration = 0;
};

// Makes a damage number bounce: the more, the worse its actor is off.
class DamageHitMotion final : public Engine::Component {
public:
    void Init(int maxHp);
    void HitMotion(int hpChange);
    void OnReset() { _toScale = _scaleMotionInfo.toScale; }

private:
    DESCRIBED_FIELDS(DamageHitMotion)

    Engine::Ref<Engine::SceneObject> _damageNumContainer;
    ScaleMotionInfo _scaleMotionInfo;
    std::vector<IncreaseScaleByHpRate> _increaseScaleByHpRates;

    float _maxHp = 0;
    float _toScale = 1;
    float _deltaHp = 0;
    Engine::Tween _bounce;
};

}
