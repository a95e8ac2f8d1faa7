/*
 * Runs a particle swarm as a scene component. Showing can start it, LateStep advances it by scaled
 * frame time, and Draw builds its geometry into one reused shape; hiding stops and empties it.
 * Play, Stop, Pause and Clear go through WithAllBelow to a whole branch of objects. With a
 * ParticlePicture on the same object, Draw leaves the work to that.
 */
#include "engine/world/ParticleSystem.h"

#include "engine/draw/Renderer.h"
#include "engine/draw/Sprite.h"
#include "engine/reflect/ValueForms.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "engine/world/ParticlePicture.h"

#include <algorithm>

DESCRIBE_ENUM(Engine::ParticleSettings::Source, (Point, Cone, Ball, Ring, Circle, Box))
DESCRIBE_COMPONENT(Engine::ParticleSystem, (Engine::WorldGraphic),
                   (Duration, Loops, Rate, Burst, Most, Life, Speed, Size, Rotation, Spin, StartColour,
                    EndColour, FadeIn, EndSize, Gravity, Drag, From, Radius, Angle, Extent, LiesFlat,
                    StaysBehind, Stretch, SimulationSpeed, _playsAtOnce),
                   (Play, Stop, Pause, Clear), PlainNames(), Element("StartColour", "startColor"),
                   Element("EndColour", "endColor"))

namespace Engine {
namespace {

std::shared_ptr<const Sprite> PaintSoftDot() {
    constexpr int side = 64;
    Bitmap dot(side, side);
    for (int y = 0; y < side; ++y)
        for (int x = 0; x < side; ++x) {
            // Maps pixel centres to -1..1: x = 0 gives 0.5 / 32 - 1, about -0.98. The distance is
            // thus 0 in the middle and 1 at the edge, so the corners stay fully transparent.
            const float fromMiddle = glm::length((glm::vec2(x, y) + 0.5f) / (side / 2.f) - 1.f);
            dot.Set(x, y, Colour::White.WithAlpha(1 - glm::smoothstep(0.15f, 1.f, fromMiddle)));
        }
    return Sprite::Whole("SoftDot", std::make_shared<Texture>(std::move(dot)));
}

}

ParticleSystem::ParticleSystem() {
    Seed(uint32_t(InstanceId())); // two hits in a row do not look the same
}

void ParticleSystem::Created() {
    // Painted once, when the first system is created, and shared by those without a sprite.
    static const std::shared_ptr<const Sprite> softDot = PaintSoftDot();
    if (GetSprite() == nullptr)
        SetSprite(softDot);
}

void ParticleSystem::WithAllBelow(void (ParticleSwarm::*operation)()) {
    // The pointer names the swarm's own method. Calling this class's Play here would walk down the
    // branch again from each system.
    for (const Ref<ParticleSystem>& system : Owner().GetAllFromChildren<ParticleSystem>()) {
        (*system.*operation)();
        system->Owner().NoteLookChange();
    }
}

void ParticleSystem::Play() {
    WithAllBelow(&ParticleSwarm::Play);
}

void ParticleSystem::Stop() {
    WithAllBelow(&ParticleSwarm::Stop);
}

void ParticleSystem::Pause() {
    WithAllBelow(&ParticleSwarm::Pause);
}

void ParticleSystem::Clear() {
    WithAllBelow(&ParticleSwarm::Clear);
}

void ParticleSystem::Shown() {
    WorldGraphic::Shown();
    // The swarm's Play, so showing this system does not start those below it.
    if (_playsAtOnce)
        ParticleSwarm::Play();
}

void ParticleSystem::Hidden() {
    WorldGraphic::Hidden();
    ParticleSwarm::Stop();
    ParticleSwarm::Clear();
}

void ParticleSystem::LateStep() {
    const float seconds = Time::FrameSeconds() * SimulationSpeed;
    if (!IsAlive() || seconds <= 0)
        return;
    Step(seconds, Owner().Transform.LocalToWorld());
    Owner().NoteLookChange();
}

const Geometry& ParticleSystem::ShapeSeenAlong(const glm::mat3& axes) {
    // The returned reference is to this shared shape, so the next call overwrites it.
    _shape.Clear();
    Build(_shape, Owner().Transform.LocalToWorld(), axes[0], axes[1]);
    return _shape;
}

void ParticleSystem::Draw(Renderer& renderer) {
    // The shape is already in world coordinates, hence the identity matrix.
    if (Count() > 0 && !Get<ParticlePicture>())
        DrawShape(renderer, ShapeSeenAlong(renderer.GetView().Axes()), glm::mat4(1));
}

}
