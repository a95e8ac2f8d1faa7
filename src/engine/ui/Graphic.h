#pragma once

#include "engine/draw/Geometry.h"
#include "engine/math/Rectangle.h"
#include "engine/scene/Component.h"

#include <optional>

namespace Engine {

class DrawList;
class Material;
class Texture;

// What a screen shows in the rectangle of its object: the base of pictures and texts, and of components that
// draw a shape of their own:
//
//     void BuildShape(Geometry& shape, const Rectangle& area) const override { Shapes::AddPanel(...); }
//
// The shape is kept and only built again after ShapeChanged, when the rectangle has a new size, or when the
// object is shown again.
class Graphic : public Component {
public:
    const Colour& GetColour() const { return _colour; }
    void SetColour(const Colour& colour);
    float Alpha() const { return _colour.A; }
    void SetAlpha(float alpha) { SetColour(_colour.WithAlpha(alpha)); }

    // None is the plain look.
    const std::shared_ptr<Material>& GetMaterial() const { return _material; }
    void SetMaterial(std::shared_ptr<Material> material);

    // Touches that hit it go to its object and to those above; others pass through to what lies behind.
    bool TakesTouches() const { return _takesTouches; }
    void SetTakesTouches(bool takes) { _takesTouches = takes; }

    // For canvases: adds what it shows. `placement` leads from the object's coordinates to the list's, `tint`
    // is what groups and controls above do to its colours.
    virtual void Draw(DrawList& list, const glm::mat4& placement, const Colour& tint);
    // Of its rectangle; the corner lies relative to the pivot.
    Rectangle Area() const;

protected:
    // `area` is the object's rectangle in its own coordinates. The colour is added later: build it in white.
    virtual void BuildShape(Geometry& shape, const Rectangle& area) const {}
    // None is plain white.
    virtual std::shared_ptr<Texture> ShapeTexture() const { return nullptr; }

    void ShapeChanged();
    void LookChanged(); // colour, material or texture; the shape stays

    void Created() override; // gives its object a rectangle
    void Shown() override { ShapeChanged(); }
    void FieldAnimated() override { ShapeChanged(); }

    bool _takesTouches = true;

private:
    DESCRIBED_FIELDS(Graphic)

    Colour _colour = Colour::White;
    std::shared_ptr<Material> _material;

    Geometry _shape;
    std::optional<Rectangle> _shapeArea; // for which it was built
};

}
