/*
 * Plays one template of an effect, from its place in the scene to its end. Init readies a pooled
 * object and hides it; Attach puts a holder object between it and the target; UpdateEffect shows
 * and starts it once StartTime is reached; Detach silences it and frees it for another use. The
 * holder carries the offset and the rotation, while the entity itself carries the scale and the
 * half turn for White. These calls have to come in that order, since the later ones rely on the
 * parts and flags set by the earlier.
 */
#include "presentation/effects/EffectEntity.h"

#include "engine/animation/AnimationClip.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/math/Rotation.h"
#include "engine/reflect/ValueForms.h"
#include "engine/sound/SoundPlayer.h"
#include "engine/world/ParticleSystem.h"
#include "engine/world/SpriteGraphic.h"
#include "engine/world/TrailGraphic.h"
#include "foundation/core/CoroutineManager.h"
#include "foundation/util/TransformExtention.h"
#include "presentation/Viewer.h"
#include "presentation/effects/EffectManager.h"
#include "presentation/effects/RenderControllers.h"
#include "presentation/effects/TeamColorApplier.h"

DESCRIBE_RECORD(Presentation::EffectMutation, (),
                (EffectTemplate, StartTime, PlayTime, IsLoop, BoneName, Offset, Rotation, Scale, FreezeScale,
                 FreezeRotation, FreezePosition, FixedOffset))

namespace Presentation {

using namespace Engine;
using Foundation::TransformExtention::FindRecursive;

namespace {

void Recolour(ParticleSwarm& swarm, const Colour& colour, bool directly) {
    if (directly)
        swarm.Stop();
    swarm.StartColour = colour;
    if (directly)
        swarm.Play();
}

}

void EffectEntity::Init(const EffectMutation& mutation) {
    _mutationInfo = mutation;
    // Stays hidden until StartEffect, even while it already hangs on its target.
    Owner().SetShown(false);
    Owner().Transform.SetLocalPosition(glm::vec3(0));
    _particleSystems = Owner().GetAllFromChildren<ParticleSystem>();
    _anim = Owner().GetFromChildren<ClipPlayer>();
    _audio = Owner().GetFromChildren<SoundPlayer>();
    _trail = Owner().GetFromChildren<TrailGraphic>();
    // A pooled object may still carry particles, sound or a trail from its last use. Silence works
    // on the members found just above, so it cannot come earlier.
    Silence();
    if (_anim)
        _anim->Stop();
    if (const auto particle = Get<Render::Controller::Particle>())
        particle->Init(0, glm::vec3(0), true);
}

float EffectEntity::OwnLength() const {
    float length = 0;
    if (_anim && _anim->Clip()) {
        if (_anim->Clip()->Loops)
            return 0;
        length = _anim->Clip()->Length;
    }
    for (const auto& system : _particleSystems) {
        if (system->Loops)
            return 0;
        length = std::max(length, (system->Rate > 0 ? system->Duration : 0) + system->Life.y);
    }
    return length;
}

void EffectEntity::Attach(const std::string& controllerName, Ref<SceneObject> target) {
    // A second call changes nothing until Detach has run.
    if (_attached)
        return;
    const EffectMutation& info = _mutationInfo;
    // A bone that is not found falls back to the target itself.
    const auto bone = info.BoneName.empty() ? nullptr : FindRecursive(*target, info.BoneName);
    _attachTarget = bone ? bone : target;
    // Freezing either the position or the rotation takes the holder out of the target's hierarchy,
    // so the entity is placed once and does not move along.
    const bool follows = !info.FreezePosition && !info.FreezeRotation;
    _parentObject = SceneObject::Create(fmt::format("{} {}(parent)", controllerName, Owner().Name()),
                                        follows ? _attachTarget : nullptr);
    Owner().SetParent(_parentObject, SceneObject::Keep::Local);

    Engine::Transform& own = Owner().Transform;
    const bool isMirrored = !info.FixedOffset && Viewer::IsWhite();
    // Without a parent the holder still stands at the origin, so the target's world place can
    // serve as a local one.
    own.SetLocalPosition(follows ? glm::vec3(0) : _attachTarget->Transform.WorldPosition());
    own.SetLocalScale(info.Scale);
    own.SetLocalEuler({0, isMirrored ? 180 : 0, 0});

    _localOffset = isMirrored ? Viewer::Mirrored(info.Offset) : info.Offset;
    // Read before the holder is moved and turned. With the target at (5, 0, 2) and an offset of
    // (0, 1, 0), an entity that does not follow ends at (5, 1, 2), whatever its Rotation.
    const glm::vec3 place = own.WorldPosition();
    _parentObject->Transform.SetLocalPosition(_localOffset);
    _parentObject->Transform.SetLocalEuler(info.Rotation);
    if (!follows) // its holder stands at the world's origin: the turn must not carry it around that
        own.SetWorldPosition(place + _localOffset);

    _reservedDestroy = nullptr;
    // The first flag waits for UpdateEffect to use it up; the second stays until Detach.
    _reserved = _attached = true;
}

void EffectEntity::UpdateEffect(float elapsed) {
    if (!_reserved || _mutationInfo.StartTime > elapsed)
        return;
    // Cleared so that the start happens once: with a StartTime of 0.2, the first call at 0.2 or
    // later starts it and the following ones return early.
    _reserved = false;
    StartEffect();
}

void EffectEntity::StartEffect() {
    Owner().SetShown(true);
    // The qualified name picks the ParticleSwarm version even where ParticleSystem has one of its
    // own; the loop itself already visits the systems of the children.
    for (const auto& system : _particleSystems)
        system->ParticleSwarm::Play();
    if (_anim && _anim->Clip())
        _anim->Play();
    if (_audio)
        _audio->Play();
    // The object has been moved since Init, and points from its former place must not be joined to
    // the new one.
    if (_trail)
        _trail->Clear();
    // One that loops gets no end of its own and stays until Detach. The handle of the others is
    // kept so that Detach can call off the wait.
    if (!_mutationInfo.IsLoop)
        _reservedDestroy = EffectManager::Instance()->StartWaitDestroy(this, _mutationInfo.PlayTime);
}

void EffectEntity::Silence() {
    for (const auto& system : _particleSystems)
        system->ParticleSwarm::Stop();
    if (_audio)
        _audio->Stop();
    if (_trail)
        _trail->Clear();
}

void EffectEntity::Detach() {
    // Makes a repeated call harmless, as the holder is already gone by then.
    if (!_attached)
        return;
    _attached = _reserved = false;
    // A wait left running could end the object's next use after it has come back from the pool.
    Foundation::CoroutineManager::StopCoroutine(std::exchange(_reservedDestroy, nullptr));
    Silence();
    Owner().SetShown(false);
    // Must come before the holder is destroyed, or the entity would be destroyed with it as its
    // child.
    Owner().SetParent(nullptr, SceneObject::Keep::Local);
    SceneObject::Destroy(_parentObject);
}

void EffectEntity::UpdateTransform() {
    // An entity hung on itself is left alone.
    if (!_attached || _attachTarget == &Owner())
        return;
    Engine::Transform& holder = _parentObject->Transform;
    // Puts the holder back to its offset if something moved it. With the position frozen, neither
    // this nor the rotation below is touched.
    if (!_mutationInfo.FreezePosition && _attachTarget && holder.LocalPosition() != _localOffset)
        holder.SetLocalPosition(_localOffset);
    if (!_mutationInfo.FreezePosition && _mutationInfo.FreezeRotation)
        holder.SetWorldRotation(FromEuler(_mutationInfo.Rotation));
    // Comes last, as the scale is worked out against the holder as it now stands.
    if (_mutationInfo.FreezeScale)
        KeepWorldScale();
}

void EffectEntity::KeepWorldScale() {
    Engine::Transform& own = Owner().Transform;
    const glm::vec3 above = _parentObject->Transform.WorldScale();
    const glm::vec3 now = own.WorldScale();
    glm::vec3 scale = own.LocalScale();
    // Divides out the scale from above: for a wanted 1 under a holder of 2, the local scale
    // becomes 0.5. An axis of 0 is skipped, as it cannot be divided by, and a difference of up to
    // 0.01 is let pass.
    for (int axis = 0; axis < 3; ++axis)
        if (above[axis] != 0 && std::abs(now[axis] - _mutationInfo.Scale[axis]) > 0.01f)
            scale[axis] = _mutationInfo.Scale[axis] / above[axis];
    if (scale != own.LocalScale())
        own.SetLocalScale(scale);
}

void EffectEntity::SetSpeed(float rate) {
    for (const auto& system : _particleSystems)
        system->SimulationSpeed = rate;
    // The sound keeps its pace.
    if (_anim)
        _anim->SetSpeed(rate);
}

void EffectEntity::ApplyTeamColor(Ref<SceneObject> member, bool warn) {
    for (const auto& system : _particleSystems)
        if (const auto applier = system->Get<TeamColorApplier>())
            applier->Apply(*member, *system, warn);
}

void EffectEntity::ApplyColor(const Colour& colour, bool directly) {
    for (const auto& system : _particleSystems)
        Recolour(*system, colour, directly);
    // Sprites are not kept by Init, so they are searched for on each call.
    for (const auto& sprite : Owner().GetAllFromChildren<SpriteGraphic>())
        sprite->SetColour(colour);
}

void EffectEntity::ApplyAlpha(int alpha, bool directly) {
    // Keeps each system's own colour and replaces only its alpha: 128 becomes about 0.5. The cast
    // avoids a whole-number division, which would give 0 for all below 255. Sprites are not
    // changed here.
    for (const auto& system : _particleSystems)
        Recolour(*system, system->StartColour.WithAlpha(static_cast<float>(alpha) / 255), directly);
}

void EffectEntity::Scaling(glm::vec3 scale) {
    // A frozen scale is held to the mutation's by KeepWorldScale, so a change here is refused.
    if (!_mutationInfo.FreezeScale)
        Owner().Transform.SetLocalScale(scale);
}

// Serves a single angle and a vector of three alike. The particle controller gets radians and the
// mesh controller degrees: 90 arrives as about 1.57 at the one and as 90 at the other.
template <class Angle>
void EffectEntity::Rotate(Angle degrees) {
    if (_mutationInfo.FreezeRotation)
        return;
    if (const auto particle = Get<Render::Controller::Particle>())
        particle->Rotate(glm::radians(degrees));
    if (const auto mesh = Get<Render::Controller::Mesh>())
        mesh->Rotate(degrees);
}

void EffectEntity::Rotating(float degrees) {
    Rotate(degrees);
}

void EffectEntity::Rotating(glm::vec3 degrees) {
    Rotate(degrees);
}

// Goes through the render controllers, whereas ApplyColor sets the particles' start colour and the
// sprites.
void EffectEntity::SetColor(const Colour& colour) {
    if (const auto particle = Get<Render::Controller::Particle>())
        particle->SetColor(colour);
    if (const auto mesh = Get<Render::Controller::Mesh>())
        mesh->SetColor(colour);
}

}
