/*
 * Draws a graphic from a shape that is kept between calls and built again only when its area
 * changes or ShapeChanged drops it. Colour and material are handed over at each Draw, so changing
 * them only notes a new look.
 */
#include "engine/ui/Graphic.h"

#include "engine/draw/DrawList.h"
#include "engine/reflect/ValueForms.h"
#include "engine/scene/SceneObject.h"

DESCRIBE_COMPONENT(Engine::Graphic, (), (_colour, _material, _takesTouches), (SetAlpha), PlainNames(),
                   Element("_colour", "color"))

namespace Engine {

void Graphic::Created() {
    Owner().Transform.AddRectangle();
}

void Graphic::SetColour(const Colour& colour) {
    if (_colour == colour)
        return;
    _colour = colour;
    LookChanged();
}

void Graphic::SetMaterial(std::shared_ptr<Material> material) {
    if (_material == material)
        return;
    _material = std::move(material);
    LookChanged();
}

void Graphic::ShapeChanged() {
    // Makes the next Draw build again even if the area is the same.
    _shapeArea.reset();
    LookChanged();
}

void Graphic::LookChanged() {
    Owner().NoteLookChange();
}

Rectangle Graphic::Area() const {
    return Owner().Transform.Area();
}

void Graphic::Draw(DrawList& list, const glm::mat4& placement, const Colour& tint) {
    const Rectangle area = Area();
    // An unset area equals none, so the first Draw builds too. An empty area leaves the shape
    // cleared, and nothing is added.
    if (_shapeArea != area) {
        _shapeArea = area;
        _shape.Clear();
        if (!area.IsEmpty())
            BuildShape(_shape, area);
    }
    if (!_shape.IsEmpty())
        list.Add(_shape, ShapeTexture(), _material, placement, _colour * tint);
}

}
