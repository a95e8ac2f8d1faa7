/*
 * Counts down an obstacle's hit points, shows effects for each hit, and at the last one starts a
 * routine that hides the pieces and later destroys the object.
 */
#include "battle/core/world/Obstacles.h"

#include "engine/animation/Animator.h"
#include "engine/reflect/Describe.h"
#include "foundation/core/CoroutineManager.h"
#include "presentation/effects/EffectManager.h"

DESCRIBE_COMPONENT(Obstacles::BreakableObstacle, (),
                   (_hp, _firstHitEffectInfo, _hitEffectInfo, _destroyEffectInfo, _destroyDelaySecond), ())

namespace Obstacles {

using namespace Engine;
using Presentation::EffectManager;

void ObstacleBase::Created() {
    _animator = Get<Animator>();
}

void BreakableObstacle::Hit() {
    // Hits after the last one, or on an obstacle without hit points, do nothing, so Destroy is
    // started only once.
    if (_hp < 1)
        return;
    --_hp;
    // With 2 hit points, the first hit attaches both hit effects and the second only the common
    // one.
    if (!std::exchange(_isHit, true))
        EffectManager::Instance()->Attach(_firstHitEffectInfo);
    EffectManager::Instance()->Attach(_hitEffectInfo);
    if (_animator)
        _animator->PlayState("Hit");
    if (_hp == 0)
        Foundation::CoroutineManager::StartCoroutine(this, Destroy(_destroyDelaySecond));
}

Routine BreakableObstacle::Destroy(float seconds) {
    // Only the children vanish now; the object itself stays until the delay is over.
    for (const auto& piece : Owner().Children())
        piece->SetShown(false);
    EffectManager::Instance()->Attach(_destroyEffectInfo);
    co_yield Seconds{seconds};
    SceneObject::Destroy(&Owner());
}

}
