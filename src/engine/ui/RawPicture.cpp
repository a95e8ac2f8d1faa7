/*
 * Draws one rectangle with a texture or a part of it; the part is written into the shape, so a new
 * part has the shape rebuilt, while a new texture changes only the look.
 */
#include "engine/ui/RawPicture.h"

#include "engine/draw/Shapes.h"
#include "engine/draw/Texture.h"
#include "engine/reflect/ValueForms.h"
#include "engine/scene/SceneObject.h"

DESCRIBE_COMPONENT(Engine::RawPicture, (Engine::Graphic), (_texture, _texturePart), (SetNativeSize),
                   PlainNames())

namespace Engine {

void RawPicture::SetTexture(std::shared_ptr<Texture> texture) {
    if (_texture == texture)
        return;
    _texture = std::move(texture);
    LookChanged();
}

void RawPicture::SetTexturePart(const Rectangle& part) {
    if (_texturePart == part)
        return;
    _texturePart = part;
    ShapeChanged();
}

void RawPicture::SetNativeSize() {
    // Half the width of a texture of 200 by 100 gives 100 by 100.
    if (_texture != nullptr)
        Owner().Transform.SetSize(_texture->Size() * _texturePart.Size());
}

void RawPicture::BuildShape(Geometry& shape, const Rectangle& area) const {
    Shapes::AddPicture(shape, area, _texturePart, Colour::White);
}

}
