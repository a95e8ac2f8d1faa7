#pragma once

#include "engine/draw/Shapes.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/Layout.h"

namespace Engine {

struct Sprite;

// Shows a sprite, stretched over its rectangle; rims that the sprite names keep their size. Without one it is
// a plain coloured rectangle.
class Picture : public Graphic, public ILayoutContent {
public:
    using Fill = Shapes::Fill;

    const std::shared_ptr<const Sprite>& GetSprite() const { return _sprite; }
    void SetSprite(std::shared_ptr<const Sprite> sprite);
    // The sprite's own size, in layout units. Does nothing without a sprite.
    void SetNativeSize();

    // How much of it shows: 0 to 1, and it reads back as clamped.
    float FillAmount() const { return _fillAmount; }
    void SetFillAmount(float amount);
    Fill GetFill() const { return _fill; }
    void SetFill(Fill fill);

    float PreferredWidth() const override;
    float PreferredHeight() const override;

protected:
    void BuildShape(Geometry& shape, const Rectangle& area) const override;
    std::shared_ptr<Texture> ShapeTexture() const override;

private:
    DESCRIBED_FIELDS(Picture)

    std::shared_ptr<const Sprite> _sprite;
    Fill _fill = Fill::FromLeft;
    float _fillAmount = 1;
    bool _tiled = false;            // repeats the sprite at its own size in place of stretching it
    bool _keepsProportions = false; // leaves the rest of the rectangle free
};

}
