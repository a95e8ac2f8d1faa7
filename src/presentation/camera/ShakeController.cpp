/*
 * Moves one target by the sum of its running shakes. StartShake makes an instance and a holder,
 * and a coroutine waits out the delay, adds the instance to the list and later begins its
 * fade-out. FrameStep drops the instances that have become inactive and adds the others to the
 * resting pose. The caller and the coroutine share the holder, which is how an early Release
 * reaches a shake that has not begun.
 */
#include "presentation/camera/ShakeController.h"

#include "engine/math/Rotation.h"
#include "engine/scene/Time.h"
#include "foundation/core/CoroutineManager.h"
#include "staticdata/records/battle/ShakeInfo.h"
#include "staticdata/tables/StaticInfoManager.h"

namespace Presentation {

using namespace Engine;
using State = ShakeInstance::State;

void ShakeHolder::Release(bool doFadeOut) {
    // Emptying the holder first makes a second call do nothing, and the null is what Shake looks
    // for after its delay.
    const auto shake = std::exchange(ShakeInstance, nullptr);
    if (shake && shake->CurrentState() != State::Inactive)
        shake->StartFadeOut(doFadeOut ? FadeOutTime : 0);
}

void ShakeController::SetTarget(Ref<SceneObject> target, glm::vec3 position, glm::vec3 rotation) {
    _target = target;
    _originPosition = position;
    _originRotation = rotation;
}

std::shared_ptr<ShakeHolder> ShakeController::StartShake(const std::string& id) {
    const auto& shakes = Common::StaticInfo::StaticInfoManager::Instance().ShakeInfos();
    return shakes.Exist(id) ? StartShake(*shakes[id]) : nullptr;
}

std::shared_ptr<ShakeHolder> ShakeController::StartShake(const Common::StaticData::ShakeInfo& info) {
    if (!_target)
        return nullptr;
    const auto shake = std::make_shared<ShakeInstance>(info.FadeInTime, info.FadeOutTime);
    shake->Magnitude = info.Scale;
    shake->Roughness = info.Speed;
    shake->PositionInfluence = info.PositionInfluence.Convert();
    shake->RotationInfluence = info.RotationInfluence.Convert();
    // Later changes come through SetFreezeSpeed, which reaches only the shakes already in the
    // list.
    shake->RoughnessMultiplier = _freezeSpeed;
    const auto holder = std::make_shared<ShakeHolder>(shake, info.FadeOutTime);
    Foundation::CoroutineManager::StartCoroutine(
        Shake(this, holder, info.Delay, info.FadeInTime, info.Duration));
    return holder;
}

Routine ShakeController::Shake(Ref<ShakeController> self, std::shared_ptr<ShakeHolder> holder, float delay,
                               float fadeInTime, float duration) {
    if (delay > 0)
        co_yield Seconds{delay};
    // Its own copy, because Release empties the holder while the loop below still needs the
    // instance.
    const auto shake = holder->ShakeInstance;
    if (!self || !shake)
        co_return;
    shake->StartFadeIn(fadeInTime);
    self->_shakeInstances.push_back(shake);
    // Without a duration the shake has no end of its own and goes on until Release or StopAll.
    if (duration <= 0)
        co_return;
    // The time of the fade-in is added to the duration: 0.5 after a fade-in of 0.2 ends past 0.7
    // seconds. A freeze speed of 0.5 stretches that to 1.4, and 0 holds it.
    for (float elapsed = 0; self && elapsed <= duration + fadeInTime;) {
        elapsed += Time::FrameSeconds() * self->_freezeSpeed;
        co_yield NextFrame{};
    }
    // A fade-out already begun by Release keeps its own time.
    if (shake->CurrentState() != State::FadingOut)
        shake->StartFadeOut(holder->FadeOutTime);
}

void ShakeController::FrameStep() {
    if (!_target)
        return;
    std::erase_if(_shakeInstances,
                  [](const auto& shake) { return shake->CurrentState() == State::Inactive; });
    // Starts from the resting pose in each frame, so offsets do not pile up, and the target comes
    // back to rest once the list is empty.
    glm::vec3 position = _originPosition;
    glm::vec3 rotation = _originRotation;
    for (const auto& shake : _shakeInstances) {
        position += shake->Update(Time::FrameSeconds()) * shake->PositionInfluence;
        rotation += shake->Update(Time::FrameSeconds()) * shake->RotationInfluence;
    }
    // What is at rest is not touched: a picture in which nothing changes is not drawn again.
    Engine::Transform& transform = _target->Transform;
    if (ShakePosition && transform.LocalPosition() != position)
        transform.SetLocalPosition(position);
    if (ShakeRotation && transform.LocalRotation() != FromEuler(rotation))
        transform.SetLocalRotation(FromEuler(rotation));
}

// Ends at once, without a fade. The target is put back here, so it need not wait for the next
// FrameStep.
void ShakeController::StopAll() {
    _shakeInstances.clear();
    if (!_target)
        return;
    _target->Transform.SetLocalPosition(_originPosition);
    _target->Transform.SetLocalEuler(_originRotation);
}

void ShakeController::SetFreezeSpeed(float speed) {
    _freezeSpeed = speed;
    for (const auto& shake : _shakeInstances)
        shake->RoughnessMultiplier = speed;
}

}
