/*
 * Draws the particles of the ParticleSystem on the same object into a screen's draw list. The
 * system builds their shape in world coordinates, and Draw fits its texture coordinates to the
 * sprite and carries it into the list's space.
 */
#include "engine/world/ParticlePicture.h"

#include "engine/draw/DrawList.h"
#include "engine/draw/Sprite.h"
#include "engine/reflect/Describe.h"
#include "engine/scene/SceneObject.h"
#include "engine/world/ParticleSystem.h"

DESCRIBE_COMPONENT(Engine::ParticlePicture, (Engine::Graphic), (), ())

namespace Engine {

void ParticlePicture::Draw(DrawList& list, const glm::mat4& placement, const Colour& tint) {
    const Ref<ParticleSystem> system = Get<ParticleSystem>();
    if (!system || system->Count() == 0)
        return;
    const Transform& place = Owner().Transform;
    // Upright on the screen, however the object is turned to aim them.
    const SceneObject* parent = Owner().ParentPointer();
    // A copy, because the texture coordinates change below and the system keeps its own shape.
    Geometry shape = system->ShapeSeenAlong(
        glm::mat3_cast((parent != nullptr ? parent->Transform : place).WorldRotation()));

    const Sprite* sprite = system->GetSprite().get();
    if (sprite != nullptr)
        for (Vertex& vertex : shape.Vertices)
            vertex.Texture = sprite->Part.Low() + vertex.Texture * sprite->Part.Size();
    // The inverse undoes the object's placement in the world before `placement` applies. A zero z
    // in each column puts every point at depth 0.
    glm::mat4 toList = placement * glm::inverse(place.LocalToWorld());
    for (int column = 0; column < 4; ++column)
        toList[column].z = 0; // screens are flat

    const auto& materials = system->SharedMaterials();
    list.Add(shape, sprite != nullptr ? sprite->Picture : nullptr,
             materials.empty() ? GetMaterial() : materials.front(), toList,
             system->GetColour() * GetColour() * tint);
}

}
