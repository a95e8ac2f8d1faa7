/*
 * Draws a plane at a fixed ground height under its object, with a strength that falls as the
 * object rises.
 */
#include "engine/world/ShadowProjector.h"

#include "engine/draw/Geometry.h"
#include "engine/draw/Material.h"
#include "engine/math/Numbers.h"
#include "engine/reflect/Describe.h"
#include "engine/scene/SceneObject.h"

#include <glm/ext/matrix_transform.hpp>

DESCRIBE_COMPONENT(Engine::ShadowProjector, (Engine::WorldGraphic), (_orthographicSize, _ground, _reach), (),
                   PlainNames())

namespace Engine {

void ShadowProjector::SetOrthographicSize(float size) {
    _orthographicSize = size;
    LookChanged();
}

const Material& ShadowProjector::UsualLook() const {
    static const Material blob("BlobShadow");
    return blob;
}

void ShadowProjector::Draw(Renderer& renderer) {
    constexpr float planeRadius = 5;
    const glm::vec3 above = Owner().Transform.WorldPosition();
    // With ground 0.05 and reach 60, a height of 30.05 gives 0.5. Below the ground it stays at 1.
    const float strength = 1 - Clamp01((above.y - _ground) / _reach);
    const glm::mat4 onGround = glm::translate(glm::mat4(1), {above.x, _ground, above.z});
    // The plane reaches 5 units from its middle, so a size of 2 scales it by 0.4 and gives a
    // radius of 2.
    DrawShape(renderer, *Mesh::Plane(), glm::scale(onGround, glm::vec3(_orthographicSize / planeRadius)),
              strength);
}

}
