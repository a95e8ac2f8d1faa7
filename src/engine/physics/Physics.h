#pragma once

#include "engine/physics/Collider.h"
#include "engine/scene/Layers.h"

#include <span>
#include <vector>

// Questions about the bodies in the loaded scenes. Nothing falls or bounces here. Layers come as a mask:
//
//     Physics::Overlap(position, radius, Layers::Mask({"Stage", "Actor"}))
namespace Engine::Physics {

inline constexpr float Unlimited = std::numeric_limits<float>::infinity();

struct Hit {
    Ref<Collider> Body;
    float Distance = 0;
    glm::vec3 Point{0}, Normal{0};
};

// The first body on a ray, if any, and all of them, nearest first.
std::optional<Hit> Ray(glm::vec3 origin, glm::vec3 direction, uint32_t layers = Layers::All,
                       float length = Unlimited);
std::vector<Hit> RayAll(glm::vec3 origin, glm::vec3 direction, uint32_t layers = Layers::All,
                        float length = Unlimited);

// Everything that a ball touches on its way, each body once and in no order. One that it touches already at
// the start comes with distance 0 and the point exactly (0, 0, 0). The first form takes no memory: it fills
// the caller's buffer, gives the number of hits, and what finds no room is lost.
int Sweep(glm::vec3 origin, float radius, glm::vec3 direction, float length, uint32_t layers,
          std::span<Hit> hits);
std::vector<Hit> Sweep(glm::vec3 from, glm::vec3 to, float radius, uint32_t layers = Layers::All);

// All that a ball touches.
std::vector<Ref<Collider>> Overlap(glm::vec3 centre, float radius, uint32_t layers = Layers::All);

}
