/*
 * Shows a sprite, or a plain area without one, whole or filled in part like a gauge. Setters that
 * change the shape call ShapeChanged, and BuildShape later chooses how to draw from the sprite's
 * rims, the fill and the tiling. A new sprite is also noted with the object, since the preferred
 * size comes from it.
 */
#include "engine/ui/Picture.h"

#include "engine/draw/Sprite.h"
#include "engine/reflect/Describe.h"
#include "engine/scene/SceneObject.h"

#include <algorithm>
#include <cmath>

DESCRIBE_ENUM(Engine::Shapes::Fill, (FromLeft, FromRight, FromBottom, FromTop, Clockwise, CounterClockwise))
DESCRIBE_COMPONENT(Engine::Picture, (Engine::Graphic),
                   (_sprite, _fill, _fillAmount, _tiled, _keepsProportions), (SetFillAmount, SetNativeSize),
                   PlainNames())

namespace Engine {
namespace {

float Clamped(float amount) {
    // Comparisons with NaN are false, so clamp alone would let it through.
    return std::isnan(amount) ? 0 : std::clamp(amount, 0.f, 1.f);
}

// What a straight gauge leaves of its area. The rims of a sprite that has some stay whole: a gauge with round
// ends has them at every amount.
Rectangle Cut(const Rectangle& area, Picture::Fill fill, float amount) {
    Rectangle cut = area;
    if (fill == Picture::Fill::FromLeft || fill == Picture::Fill::FromRight)
        cut.Width *= amount;
    else
        cut.Height *= amount;
    // X and Y are the lower left corner, so filling from the left or bottom needs no shift. At
    // 0.25 of a width of 200, filling from the right keeps 50 and moves X by 150.
    if (fill == Picture::Fill::FromRight)
        cut.X = area.Right() - cut.Width;
    if (fill == Picture::Fill::FromTop)
        cut.Y = area.Top() - cut.Height;
    return cut;
}

Rectangle Fitted(const Rectangle& area, glm::vec2 size) {
    // Also keeps the next line from dividing by zero.
    if (size.x <= 0 || size.y <= 0)
        return area;
    // The smaller factor makes both sides fit: a 50 by 50 sprite in 200 by 100 is doubled to 100
    // by 100 and centred.
    const glm::vec2 fitted = size * std::min(area.Width / size.x, area.Height / size.y);
    return Rectangle::FromCorners(area.Centre() - fitted / 2.f, area.Centre() + fitted / 2.f);
}

}

void Picture::SetSprite(std::shared_ptr<const Sprite> sprite) {
    if (_sprite == sprite)
        return;
    _sprite = std::move(sprite);
    Owner().NoteChange(); // it may like another size now
    ShapeChanged();
}

void Picture::SetNativeSize() {
    if (_sprite != nullptr)
        Owner().Transform.SetSize(_sprite->Size);
}

void Picture::SetFillAmount(float amount) {
    // Clamped before comparing, so 1.2 on a full gauge changes nothing and builds no new shape.
    amount = Clamped(amount);
    if (_fillAmount == amount)
        return;
    _fillAmount = amount;
    ShapeChanged();
}

void Picture::SetFill(Fill fill) {
    _fill = fill;
    ShapeChanged();
}

float Picture::PreferredWidth() const {
    return _sprite != nullptr ? _sprite->Size.x : 0;
}
float Picture::PreferredHeight() const {
    return _sprite != nullptr ? _sprite->Size.y : 0;
}

void Picture::BuildShape(Geometry& shape, const Rectangle& whole) const {
    const Sprite* sprite = _sprite.get();
    const Rectangle area = _keepsProportions && sprite != nullptr ? Fitted(whole, sprite->Size) : whole;
    const bool hasRims = sprite != nullptr && sprite->Border.Any();
    const bool isRound = _fill == Fill::Clockwise || _fill == Fill::CounterClockwise;
    // The field is described and can be given a value without SetFillAmount, so it is clamped
    // again here.
    const float amount = Clamped(_fillAmount);
    if (amount <= 0)
        return;
    // The order decides: a round fill below 1 gives up the rims, a straight one keeps them by
    // slicing into a smaller area. Tiling only comes into play for a full picture without rims.
    if (amount < 1 && (isRound || !hasRims))
        Shapes::AddFilledSprite(shape, sprite, area, Colour::White, _fill, amount);
    else if (hasRims)
        Shapes::AddSlicedSprite(shape, sprite, amount < 1 ? Cut(area, _fill, amount) : area, Colour::White);
    else if (_tiled && sprite != nullptr)
        Shapes::AddTiledSprite(shape, sprite, area, Colour::White);
    else
        Shapes::AddSprite(shape, sprite, area, Colour::White);
}

std::shared_ptr<Texture> Picture::ShapeTexture() const {
    return _sprite != nullptr ? _sprite->Picture : nullptr;
}

}
