#pragma once

#include "engine/draw/Geometry.h"

#include <glm/vec2.hpp>

#include <random>
#include <vector>

namespace Engine {

// How a swarm of particles is born, flies and fades. Pairs are the least and the most; each particle draws
// its own value between them.
struct ParticleSettings {
    enum class Source {
        Point,  // straight ahead (the object's forward)
        Cone,   // ahead, spread by Angle, from a disc of Radius
        Ball,   // outward in all directions
        Ring,   // outward on the object's ground
        Circle, // outward in the object's x-y plane, for screens
        Box     // ahead, from anywhere in Extent
    };

    float Duration = 1; // seconds in which particles are born
    bool Loops = true;
    float Rate = 10; // particles a second
    int Burst = 0;   // and so many at once at the start, and at each start over
    int Most = 300;

    glm::vec2 Life{1, 1};     // seconds
    glm::vec2 Speed{1, 1};    // units a second
    glm::vec2 Size{1, 1};     // units
    glm::vec2 Rotation{0, 0}; // degrees
    glm::vec2 Spin{0, 0};     // degrees a second
    Colour StartColour = Colour::White;

    Colour EndColour = Colour::White.WithAlpha(0); // times the start colour, reached at the end of a life
    float FadeIn = 0.1f;                           // share of a life until it is fully seen
    float EndSize = 1;                             // times the start size
    float Gravity = 0;                             // units a second per second, downward
    float Drag = 0;                                // share of the speed that is lost in a second

    Source From = Source::Cone;
    float Radius = 0;
    float Angle = 25; // degrees
    glm::vec3 Extent{1, 1, 1};
    bool LiesFlat = false;    // on the ground, as magic circles and ripples do; else it faces the camera
    bool StaysBehind = false; // particles keep their place in the world when the object moves on
    float Stretch = 0;        // above 0: drawn along their flight, this many seconds long
};

// The particles of one system. Its settings may change at any time; what they say of a birth reaches only
// particles born later.
class ParticleSwarm : public ParticleSettings {
public:
    explicit ParticleSwarm(const ParticleSettings& settings = {}) : ParticleSettings(settings) {}
    void Seed(uint32_t seed) { _chance.seed(seed * 2654435761u); }

    void Play();
    void Stop(); // no new ones; those in the air live on
    void Pause();
    void Clear();
    bool IsPlaying() const { return _isPlaying; }
    bool IsPaused() const { return _isPaused; }
    int Count() const { return int(_particles.size()); }
    // Something moves, so the next picture differs from this one.
    bool IsAlive() const { return !_isPaused && (_isPlaying || !_particles.empty()); }

    // A constant turn for all particles born from here on, in radians, about all three axes or about the line
    // of sight (z) alone.
    float StartRotation() const;
    void SetStartRotation(float radians);
    glm::vec3 StartRotation3D() const;
    void SetStartRotation3D(glm::vec3 radians);

    // `placement` is the object's place in the world.
    void Step(float seconds, const glm::mat4& placement);
    // Adds what a camera with these two axes sees, in world coordinates.
    void Build(Geometry& shape, const glm::mat4& placement, glm::vec3 right, glm::vec3 up) const;

private:
    struct Particle {
        glm::vec3 Position, Velocity;
        float Age, Life, Size, Rotation, Spin;
        Colour Tint;
    };
    float Between(glm::vec2 range);
    void Add(const glm::mat4& placement);

    std::vector<Particle> _particles;
    // Of its own, so that sparks never change what the game's dice say.
    std::minstd_rand _chance{1};
    glm::vec2 _tilt{0}; // about x and y, in radians
    float _time = 0;
    float _due = 0; // particles that should have been born by now, in parts
    bool _isPlaying = false;
    bool _isPaused = false;
    bool _burstIsDue = false;
};

}
