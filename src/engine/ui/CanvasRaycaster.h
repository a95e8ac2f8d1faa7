#pragma once

#include "engine/scene/Component.h"

#include <glm/vec2.hpp>

#include <vector>

namespace Engine {

// Lets the canvas on its object take touches. Every canvas that stands for itself gets one; a layer that was
// added further down has none unless it is given one, and then touches pass through it.
class CanvasRaycaster : public Component {
public:
    // What lies under a point of the screen, the topmost first. Needs no pointer and changes nothing.
    std::vector<Ref<SceneObject>> Hits(glm::vec2 screenPoint) const;
};

}
