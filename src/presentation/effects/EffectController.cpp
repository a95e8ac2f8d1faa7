/*
 * Runs the entities of one effect on a common clock. InitEffect takes an object from the pool for
 * each template, Attach hangs them on a target, and UpdateByTime starts each one when its time has
 * come. FinishEffect detaches them and gives them back to the pool. Most other calls are simply
 * passed on to the entities that still exist.
 */
#include "presentation/effects/EffectController.h"

#include "engine/reflect/Describe.h"
#include "presentation/effects/EffectPool.h"

DESCRIBE_COMPONENT(Presentation::EffectController, (), (EffectMutationList, PlayTime), ())

namespace Presentation {

using namespace Engine;

void EffectController::Wrap(std::shared_ptr<const Template> bare) {
    // Marked as a loop so that the entity sets no end for itself; the controller's PlayTime,
    // measured in InitEffect, ends it instead.
    EffectMutationList = {{.EffectTemplate = std::move(bare), .IsLoop = true, .FixedOffset = true}};
    _wrapsBareTemplate = true;
}

void EffectController::InitEffect(EffectPool* pool, int serial) {
    _pool = pool;
    _serial = serial;
    _elapsedTime = 0;
    _effectList.clear();
    _isPlaying = true;
    for (EffectMutation& mutation : EffectMutationList) {
        const Ref<SceneObject> object = pool->Take(mutation.EffectTemplate);
        // A template for which the pool gives nothing is left out, and the rest still play.
        if (!object)
            continue;
        const auto entity = object->GetOrAdd<EffectEntity>();
        // Must come before Init, which copies the mutation: Attach later writes that scale to the
        // object, and the authored one would be lost.
        if (_wrapsBareTemplate)
            mutation.Scale = object->Transform.LocalScale();
        entity->Init(mutation);
        // Asked after Init, which finds the clip and the particles to be measured. An endless one
        // gives 0, so it runs until it is ended.
        if (_wrapsBareTemplate)
            PlayTime = entity->OwnLength();
        _effectList.push_back(entity);
    }
    OnStartEffect(*this);
}

const std::vector<Ref<EffectEntity>>& EffectController::LivingEntities() {
    // Entities whose object has been destroyed in the meantime leave the list here, so callers can
    // use the rest without a check.
    std::erase(_effectList, nullptr);
    return _effectList;
}

void EffectController::Attach(Ref<SceneObject> target) {
    _parent = target;
    for (const auto& entity : LivingEntities())
        entity->Attach(Owner().Name(), target);
}

void EffectController::UpdateByTime(float seconds) {
    _elapsedTime += seconds;
    // The step that reaches PlayTime finishes without an update: with 1.2, an entity whose
    // StartTime is 1.2 or more does not appear.
    if (PlayTime > 0 && _elapsedTime >= PlayTime) {
        _elapsedTime = 0;
        FinishEffect();
    } else {
        UpdateEffects();
    }
}

void EffectController::UpdateEffects() {
    for (const auto& entity : LivingEntities())
        entity->UpdateEffect(_elapsedTime);
}

void EffectController::FinishEffect() {
    for (const auto& entity : LivingEntities()) {
        // Detached first, so that the object goes back to the pool free of its holder and its
        // target.
        entity->Detach();
        if (_pool != nullptr && entity)
            _pool->Return(&entity->Owner());
    }
    _isPlaying = false;
    OnFinishEffect(*this);
}

void EffectController::Detach() {
    for (const auto& entity : LivingEntities())
        if (!entity->Owner().IsShown() || !entity->IsWorld())
            entity->Detach();
}

void EffectController::SetActive(bool active) {
    if (_parent)
        _parent->SetShown(active);
}

void EffectController::SetPosition(glm::vec3 position) {
    if (_parent)
        _parent->Transform.SetWorldPosition(position);
}

void EffectController::SetSpeed(float rate) {
    for (const auto& entity : LivingEntities())
        entity->SetSpeed(rate);
}

void EffectController::ApplyTeamColor(Ref<SceneObject> member, bool warn) {
    for (const auto& entity : LivingEntities())
        entity->ApplyTeamColor(member, warn);
}

void EffectController::ApplyColor(const Colour& colour, bool directly) {
    for (const auto& entity : LivingEntities())
        entity->ApplyColor(colour, directly);
}

void EffectController::ApplyAlpha(int alpha, bool directly) {
    for (const auto& entity : LivingEntities())
        entity->ApplyAlpha(alpha, directly);
}

}
