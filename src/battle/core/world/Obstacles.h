#pragma once

#include "engine/routine/Routine.h"
#include "presentation/effects/EffectAttachInfo.h"

namespace Engine {
class Animator;
}

namespace Obstacles {

// A piece of a stage's scenery that monsters pass through and that answers to it. Its colliders, on it or
// below, lie on the layer "BreakableObject".
class ObstacleBase : public Engine::Component {
public:
    virtual void Hit() {}

protected:
    void Created() override;

    Engine::Ref<Engine::Animator> _animator; // may be none
};

// Plays its state "Hit" at each hit, and breaks at the last: its children are the pieces that vanish.
//
//     <BreakableObstacle _hp="2" _destroyDelaySecond="1">
//       <_hitEffectInfo Parent="."><EffectPath Visual="effect/common:WallHit"/></_hitEffectInfo>
//     </BreakableObstacle>
class BreakableObstacle final : public ObstacleBase {
public:
    void Hit() override;

private:
    DESCRIBED_FIELDS(BreakableObstacle)

    Engine::Routine Destroy(float seconds);

    int _hp = 0;
    Presentation::EffectAttachInfo _firstHitEffectInfo;
    Presentation::EffectAttachInfo _hitEffectInfo;
    Presentation::EffectAttachInfo _destroyEffectInfo;
    float _destroyDelaySecond = 0;
    bool _isHit = false;
};

}
