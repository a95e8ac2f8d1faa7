/*
 * Lets animation clips act on the object they belong to. Finishing runs the owner's action and
 * then the listeners; hiding raises its signal once the object is already hidden; stopping does
 * nothing when there is no animator beside it.
 */
#include "ui/widgets/AnimationController.h"

#include "engine/animation/Animator.h"
#include "engine/reflect/Describe.h"
#include "engine/scene/SceneObject.h"

DESCRIBE_COMPONENT(UI2::AnimationController, (), (OnAnimationFinish, OnAnimationHide),
                   (OnFinish, OnHideActive, OnDestroyObj, OnStopAnimation))

namespace UI2 {

void AnimationController::OnFinish() {
    const Engine::Action<> finish = Finish; // it may set the next one
    finish();
    OnAnimationFinish();
}

void AnimationController::OnHideActive() {
    Owner().SetShown(false);
    OnAnimationHide();
}

void AnimationController::OnDestroyObj() {
    Engine::SceneObject::Destroy(&Owner());
}

void AnimationController::OnStopAnimation() {
    if (const auto animator = Get<Engine::Animator>())
        animator->Stop();
}

}
