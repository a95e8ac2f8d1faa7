#pragma once

#include "engine/ui/Graphic.h"

namespace Engine {

// Shows a texture, or a part of one: pictures from the net, render targets, long scrolling surfaces.
class RawPicture : public Graphic {
public:
    const std::shared_ptr<Texture>& GetTexture() const { return _texture; }
    void SetTexture(std::shared_ptr<Texture> texture);
    // In texture coordinates: (0, 0, 1, 1) is all of it.
    const Rectangle& TexturePart() const { return _texturePart; }
    void SetTexturePart(const Rectangle& part);
    void SetNativeSize(); // one pixel is one layout unit

protected:
    void BuildShape(Geometry& shape, const Rectangle& area) const override;
    std::shared_ptr<Texture> ShapeTexture() const override { return _texture; }

private:
    DESCRIBED_FIELDS(RawPicture)

    std::shared_ptr<Texture> _texture;
    Rectangle _texturePart{0, 0, 1, 1};
};

}
