/*
 * Draws a quad with one matrix: the object's placement, turned as the facing asks, then scaled by
 * size and shifted by the pivot.
 */
#include "engine/world/SpriteGraphic.h"

#include "engine/draw/Geometry.h"
#include "engine/draw/Renderer.h"
#include "engine/reflect/ValueForms.h"
#include "engine/scene/SceneObject.h"

#include <glm/ext/matrix_transform.hpp>

DESCRIBE_COMPONENT(Engine::SpriteGraphic, (Engine::WorldGraphic), (_size, _pivot, _faces), (), PlainNames())

namespace Engine {

void SpriteGraphic::SetSize(glm::vec2 size) {
    _size = size;
    LookChanged();
}

void SpriteGraphic::SetFacing(Facing facing) {
    _faces = facing;
    LookChanged();
}

void SpriteGraphic::Draw(Renderer& renderer) {
    glm::mat4 placement = Owner().Transform.LocalToWorld();
    if (_faces == Facing::Ground) {
        // A quarter turn about the object's x axis: the quad's height now runs along the object's
        // z axis.
        placement = glm::mat4(placement[0], placement[2], -placement[1], placement[3]);
    } else if (_faces == Facing::Camera) {
        const glm::mat3 camera = renderer.GetView().Axes();
        // Takes the camera's directions but keeps each axis's length, and so the object's scale.
        for (int axis = 0; axis < 3; ++axis)
            placement[axis] = glm::vec4(camera[axis] * glm::length(placement[axis]), 0);
    }
    placement = glm::scale(placement, glm::vec3(_size, 1));
    // Acts before the scaling, so the pivot counts in shares of the size.
    DrawShape(renderer, *Mesh::Quad(), glm::translate(placement, glm::vec3(0.5f - _pivot, 0)));
}

}
