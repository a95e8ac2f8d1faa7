/*
 * Turns and recolours a playing effect. Particle changes its system's start values, which means
 * restarting it, and passes each call to its listed children. Mesh sets its transform and material
 * directly and passes on only colours.
 */
#include "presentation/effects/RenderControllers.h"

#include "engine/draw/Material.h"
#include "engine/reflect/Describe.h"
#include "engine/scene/SceneObject.h"
#include "engine/world/ParticleSystem.h"

DESCRIBE_COMPONENT(Presentation::Render::Controller::Particle, (), (_children), ())
DESCRIBE_COMPONENT(Presentation::Render::Controller::Mesh, (), (_children), ())

namespace Presentation::Render::Controller {

using Engine::Colour;
using Engine::ParticleSwarm;
using Engine::ParticleSystem;

void Particle::Created() {
    if (const auto system = Get<ParticleSystem>()) {
        _originRotate = system->StartRotation();
        _originRotate3D = system->StartRotation3D();
    }
}

// Works out how far a child is turned against its parent; the root keeps 0. With a root authored
// at 0.5 and a child at 0.8, the child keeps 0.3, so Rotate(1) sets them to 1 and 1.3.
void Particle::Init(float parentRotation, glm::vec3 parentRotation3D, bool isRoot) {
    if (!isRoot) {
        _intervalRot = _originRotate - parentRotation;
        _intervalRot3D = _originRotate3D - parentRotation3D;
    }
    std::erase(_children, nullptr);
    for (const auto& child : _children)
        child->Init(_originRotate, _originRotate3D, false);
}

template <class Value, class Apply>
void Particle::Change(Value& current, const Value& wanted, Apply apply) {
    // Done even when nothing changes below, because the callers then walk _children without
    // testing for null.
    std::erase(_children, nullptr);
    const auto system = Get<ParticleSystem>();
    if (!system || current == wanted)
        return;
    current = wanted;
    ParticleSwarm& swarm = *system;
    swarm.Stop();
    // Living particles still carry the old start values, so they are removed before the system
    // plays anew.
    swarm.Clear();
    apply(swarm);
    swarm.Play();
}

void Particle::Rotate(float angle) {
    Change(_curRot, angle, [&](ParticleSwarm& swarm) { swarm.SetStartRotation(angle + _intervalRot); });
    for (const auto& child : _children)
        child->Rotate(angle);
}

void Particle::Rotate(glm::vec3 angles) {
    Change(_curRot3D, angles,
           [&](ParticleSwarm& swarm) { swarm.SetStartRotation3D(angles + _intervalRot3D); });
    for (const auto& child : _children)
        child->Rotate(angles);
}

void Particle::SetColor(const Colour& colour) {
    Change(_curColor, colour, [&](ParticleSwarm& swarm) { swarm.StartColour = colour; });
    for (const auto& child : _children)
        child->SetColor(colour);
}

void Mesh::Rotate(glm::vec3 angles) {
    Owner().Transform.SetLocalEuler(angles);
}

void Mesh::SetColor(const Colour& colour) {
    if (const auto graphic = Get<Engine::WorldGraphic>())
        graphic->OwnMaterial()->SetMainColour(colour);
    // Nothing removes empty entries here as Change does for Particle, so each is tested.
    for (const auto& child : _children)
        if (child)
            child->SetColor(colour);
}

}
