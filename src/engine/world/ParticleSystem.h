#pragma once

#include "engine/draw/ParticleSwarm.h"
#include "engine/world/WorldGraphic.h"

namespace Engine {

// Sparks, smoke, confetti. Its attributes are the ParticleSettings; without a sprite each
// particle is a soft dot. It begins whenever it is shown, unless `playsAtOnce` is off, and hiding clears it.
//
//     <ParticleSystem from="Ball" burst="30" rate="0" loops="false" life="0.3 0.6" speed="8 16"
//                     startColor="#FFB040" material="material:Light"/>
//
// With a ParticlePicture beside it, it is part of a screen and counts in layout units.
class ParticleSystem : public WorldGraphic, public ParticleSwarm {
public:
    ParticleSystem();

    // These four also reach the systems below its object.
    void Play();
    void Stop(); // those in the air live on
    void Pause();
    void Clear();

    float SimulationSpeed = 1; // on top of the time scale

    // What a look along `axes` (right, up, forward) sees, in world coordinates.
    const Geometry& ShapeSeenAlong(const glm::mat3& axes);

    void Draw(Renderer& renderer) override;

protected:
    void Created() override;
    void Shown() override;
    void Hidden() override;
    void LateStep() override;

private:
    DESCRIBED_FIELDS(ParticleSystem)

    void WithAllBelow(void (ParticleSwarm::*operation)());

    bool _playsAtOnce = true;

    Geometry _shape; // keeps its memory from picture to picture
};

}
