/*
 * Moves a swarm on by time and turns it into quads. Step ages and moves the living particles,
 * drops the dead, then adds to a debt of births in `_due` and calls Add for each whole particle in
 * it. Build only reads the result. With StaysBehind, places and velocities are in world
 * coordinates from birth; without it they are the object's own and Build carries them into the
 * world.
 */
#include "engine/draw/ParticleSwarm.h"

#include "engine/math/Vectors.h"

#include <glm/geometric.hpp>
#include <glm/trigonometric.hpp>

#include <algorithm>
#include <cmath>
#include <numbers>
#include <utility>

namespace Engine {
namespace {

constexpr float pi = std::numbers::pi_v<float>;
constexpr int mostOfAnySwarm = 10'000; // whatever its file says

glm::vec3 Turn(const glm::mat4& placement, glm::vec3 direction) {
    // The 0 leaves out where the object stands, but its scale stays in the result.
    return glm::vec3(placement * glm::vec4(direction, 0));
}

}

void ParticleSwarm::Play() {
    _isPaused = false;
    // Play on a running or paused swarm only lets it go on; time and burst start over only after a
    // stop or an end.
    if (_isPlaying)
        return;
    _isPlaying = true;
    _time = 0;
    _due = 0;
    _burstIsDue = true;
}

void ParticleSwarm::Stop() {
    _isPlaying = false;
    _isPaused = false;
}

void ParticleSwarm::Pause() {
    // With nothing running and nothing in the air there is nothing to hold, and the flag stays
    // off.
    _isPaused = _isPlaying || !_particles.empty();
}

void ParticleSwarm::Clear() {
    _particles.clear();
}

float ParticleSwarm::StartRotation() const {
    return glm::radians(Rotation.y);
}
void ParticleSwarm::SetStartRotation(float radians) {
    // Least and most become equal, so Between gives this very angle at each draw.
    Rotation = glm::vec2(glm::degrees(radians));
}
glm::vec3 ParticleSwarm::StartRotation3D() const {
    return {_tilt, StartRotation()};
}

void ParticleSwarm::SetStartRotation3D(glm::vec3 radians) {
    _tilt = radians;
    SetStartRotation(radians.z);
}

float ParticleSwarm::Between(glm::vec2 range) {
    // The share runs from 0 to 1 with both ends included.
    return std::lerp(range.x, range.y,
                     float(_chance() - std::minstd_rand::min()) /
                         float(std::minstd_rand::max() - std::minstd_rand::min()));
}

void ParticleSwarm::Add(const glm::mat4& placement) {
    if (int(_particles.size()) >= std::min(Most, mostOfAnySwarm))
        return;
    _particles.reserve(32); // most swarms then never grow again
    glm::vec3 place(0);
    glm::vec3 direction(0, 0, 1);
    const float around = Between({0, 2 * pi});
    switch (From) {
    case Source::Point:
        break;
    case Source::Cone: {
        // The root spreads particles evenly over the disc: a quarter of the draws fall below 0.25
        // and so within half the radius. The same number tilts the flight, so that the rim leaves
        // at the full Angle and the middle goes straight ahead.
        const float out = std::sqrt(Between({0, 1}));
        const float angle = glm::radians(Angle) * out;
        const glm::vec3 side(std::cos(around), std::sin(around), 0);
        place = side * Radius * out;
        direction = side * std::sin(angle) + glm::vec3(0, 0, std::cos(angle));
        break;
    }
    case Source::Ball: {
        // An even draw of the height is even over the whole surface of a ball. The max below keeps
        // rounding from giving the root a negative number.
        const float height = Between({-1, 1});
        const float out = std::sqrt(std::max(0.0f, 1 - height * height));
        direction = {std::cos(around) * out, height, std::sin(around) * out};
        place = direction * Radius;
        break;
    }
    case Source::Ring:
        direction = {std::cos(around), 0, std::sin(around)};
        place = direction * Radius;
        break;
    case Source::Circle:
        direction = {std::cos(around), std::sin(around), 0};
        place = direction * Radius;
        break;
    case Source::Box:
        place = glm::vec3(Between({-0.5f, 0.5f}), Between({-0.5f, 0.5f}), Between({-0.5f, 0.5f})) * Extent;
        break;
    }
    glm::vec3 velocity = direction * Between(Speed);
    if (StaysBehind) {
        place = glm::vec3(placement * glm::vec4(place, 1));
        velocity = Turn(placement, velocity);
    }
    // A life is never 0, because Build divides the age by it.
    _particles.push_back({place, velocity, 0, std::max(Between(Life), 0.001f), Between(Size),
                          glm::radians(Between(Rotation)), glm::radians(Between(Spin)), StartColour});
}

void ParticleSwarm::Step(float seconds, const glm::mat4& placement) {
    if (_isPaused || !(seconds > 0))
        return;
    // Without the limit a long step would turn the flight around: Drag 2 over 0.6 seconds gives
    // -0.2.
    const float kept = std::max(0.0f, 1 - Drag * seconds);
    // A vector on the left of a matrix is multiplied by its transpose, which for a turn is the way
    // back: the world's down as the object sees it. Normalise takes out the scale.
    const glm::vec3 down = StaysBehind ? -Up : Normalise(-Up * glm::mat3(placement)); // the world's
    for (Particle& particle : _particles) {
        particle.Age += seconds;
        particle.Velocity = particle.Velocity * kept + down * Gravity * seconds;
        particle.Position += particle.Velocity * seconds;
        particle.Rotation += particle.Spin * seconds;
    }
    std::erase_if(_particles, [](const Particle& particle) { return particle.Age >= particle.Life; });
    if (!_isPlaying)
        return;

    // In its last step a swarm that does not loop bears only for the time left: at 0.9 of 1
    // second, a step of 0.3 counts as 0.1.
    const float inTime = Loops ? seconds : std::min(seconds, Duration - _time);
    _due += Rate * std::max(inTime, 0.0f);
    _time += seconds;
    if (std::exchange(_burstIsDue, false))
        _due += float(Burst);
    // A looping swarm carries the excess over: 1.25 of 1 second goes on at 0.25, and its next
    // burst comes with the next step. A Duration of 0 must not reach fmod, which would give no
    // number.
    if (_time >= Duration) {
        _isPlaying = Loops;
        _burstIsDue = Loops;
        _time = Duration > 0 ? std::fmod(_time, Duration) : 0;
    }
    // Each round pays off one birth even when Add refuses because the swarm is full. The bound and
    // the cut to 1 below keep a long step from leaving a backlog that pours out later.
    for (int born = 0; _due >= 1 && born < std::min(Most, mostOfAnySwarm); ++born, _due -= 1)
        Add(placement);
    _due = std::min(_due, 1.0f);
}

void ParticleSwarm::Build(Geometry& shape, const glm::mat4& placement, glm::vec3 right, glm::vec3 up) const {
    if (LiesFlat) {
        right = {1, 0, 0};
        up = {0, 0, 1};
    }
    // The length of the object's x axis stands for its whole scale.
    const float scale = glm::length(glm::vec3(placement[0]));
    for (const Particle& particle : _particles) {
        const float t = particle.Age / particle.Life;
        const glm::vec3 place =
            StaysBehind ? particle.Position : glm::vec3(placement * glm::vec4(particle.Position, 1));
        const glm::vec2 half = glm::vec2(particle.Size * std::lerp(1.0f, EndSize, t) * scale / 2);
        glm::vec3 x = right;
        glm::vec3 y = up;
        const glm::vec3 velocity = StaysBehind ? particle.Velocity : Turn(placement, particle.Velocity);
        // The flight as the camera sees it. One straight towards the camera is 0 here and is drawn
        // as without Stretch.
        const glm::vec2 flight{glm::dot(velocity, right), glm::dot(velocity, up)};
        float length = half.y;
        if (Stretch > 0 && glm::length(flight) > 0) {
            y = glm::normalize(right * flight.x + up * flight.y);
            // At right angles to the flight within the picture; for a flight along `up` it gives
            // `right`.
            x = glm::cross(y, glm::cross(right, up));
            // Half the length, as the quad reaches both ways: speed 4 with Stretch 0.5 makes it 2
            // long. It is never shorter than the particle itself.
            length = std::max(half.y, glm::length(flight) * Stretch / 2);
        } else {
            const float c = std::cos(particle.Rotation);
            const float n = std::sin(particle.Rotation);
            // A tilt about y narrows the quad and one about x flattens it; the corners stay in the
            // picture's plane.
            x = (right * c + up * n) * std::cos(_tilt.y);
            y = (up * c - right * n) * std::cos(_tilt.x);
        }
        Colour tint = particle.Tint * Mix(Colour::White, EndColour, t);
        if (FadeIn > 0)
            tint.A *= std::min(1.0f, t / FadeIn);
        x *= half.x;
        y *= length;
        shape.AddQuad({place - x - y, {0, 0}, tint}, {place - x + y, {0, 1}, tint},
                      {place + x + y, {1, 1}, tint}, {place + x - y, {1, 0}, tint});
    }
}

}
