/*
 * Sets the object's world rotation, place and scale anew from its parent's place at each late
 * step, so whatever else writes them is overruled.
 */
#include "presentation/camera/Upright.h"

#include "engine/math/Rotation.h"
#include "engine/reflect/Describe.h"
#include "engine/scene/SceneObject.h"
#include "presentation/Viewer.h"

DESCRIBE_COMPONENT(Presentation::Upright, (), (), ())

namespace Presentation {

namespace {

// For each unit of height.
constexpr float lift = 0.3f;
constexpr float growth = 0.045f;

}

void Upright::LateStep() {
    const auto parent = Owner().Parent();
    if (!parent)
        return;
    const glm::vec3 place = parent->Transform.WorldPosition();
    // Below the ground counts as height 0.
    const float height = std::max(place.y, 0.f);
    const glm::quat facing = Engine::About({0, 1, 0}, Viewer::IsWhite() ? 180 : 0);
    Engine::Transform& own = Owner().Transform;
    own.SetWorldRotation(facing);
    // At height 2 the figure moves 0.6 along its own z, which for White is -0.6 in the world, and
    // its scale becomes 1.09.
    own.SetWorldPosition(place + facing * glm::vec3(0, 0, height * lift));
    own.SetLocalScale(1 + height * growth);
}

}
