/*
 * Holds what graphics in the world share: the list of those shown, and their materials, sprite,
 * colour and order. The setters report a changed picture through LookChanged. Subclasses hand
 * their shape to DrawShape, which draws it once per material, with UsualLook standing in for a
 * missing one.
 */
#include "engine/world/WorldGraphic.h"

#include "engine/draw/Material.h"
#include "engine/draw/PictureChanges.h"
#include "engine/draw/Renderer.h"
#include "engine/math/Vectors.h"
#include "engine/reflect/ValueForms.h"
#include "engine/scene/SceneObject.h"

#include <algorithm>

DESCRIBE_ENUM(Engine::Facing, (Object, Ground, Camera))
DESCRIBE_COMPONENT(Engine::WorldGraphic, (), (_materials, _sprite, _colour, _order), (SetAlpha), PlainNames(),
                   Element("_materials", "material"), Element("_colour", "color"))

namespace Engine {
namespace {
// Plain pointers that own nothing: Shown adds one and Hidden removes it, so overrides of either
// have to call the base.
std::vector<WorldGraphic*> shownGraphics;
}

const std::vector<WorldGraphic*>& WorldGraphic::All() {
    return shownGraphics;
}

void WorldGraphic::Shown() {
    shownGraphics.push_back(this);
    LookChanged();
}

void WorldGraphic::Hidden() {
    std::erase(shownGraphics, this);
    LookChanged();
}

void WorldGraphic::LookChanged() {
    PictureChanges::Report();
}

void WorldGraphic::SetMaterials(MaterialList materials) {
    _materials = std::move(materials);
    LookChanged();
}

void WorldGraphic::SetMaterial(std::shared_ptr<Material> material) {
    SetMaterials({std::move(material)});
}

// `_copies` remembers which materials were made here. The first call replaces a shared material
// with a copy; the second finds that copy and leaves it. After SetMaterials brings in a shared
// one, the next call copies again.
const WorldGraphic::MaterialList& WorldGraphic::OwnMaterials() {
    // One null entry becomes a copy of the usual look below, so OwnMaterial has a front to return.
    if (_materials.empty())
        _materials.emplace_back();
    // Has to come first: an expired entry locks to null, which would equal a null material and
    // leave it without a copy.
    std::erase_if(_copies, [](const auto& copy) { return copy.expired(); });
    for (std::shared_ptr<Material>& material : _materials) {
        if (std::ranges::any_of(_copies, [&](const auto& copy) { return copy.lock() == material; }))
            continue;
        material = std::make_shared<Material>(material != nullptr ? *material : UsualLook());
        _copies.emplace_back(material);
    }
    return _materials;
}

void WorldGraphic::SetSprite(std::shared_ptr<const Sprite> sprite) {
    _sprite = std::move(sprite);
    LookChanged();
}

void WorldGraphic::SetColour(const Colour& colour) {
    _colour = colour;
    LookChanged();
}

void WorldGraphic::SetOrder(int order) {
    _order = order;
    LookChanged();
}

// Only the first material counts, even when others follow with different queues.
int WorldGraphic::RenderQueue() const {
    return (_materials.empty() || _materials[0] == nullptr ? UsualLook() : *_materials[0]).RenderQueue();
}

const Material& WorldGraphic::UsualLook() const {
    static const Material plain;
    return plain;
}

template <class Shape>
void WorldGraphic::DrawWithAllMaterials(Renderer& renderer, const Shape& shape, const glm::mat4& placement,
                                        float alpha) const {
    // The two alphas multiply: 0.5 in the colour and 0.5 from the caller give 0.25. At zero
    // nothing is drawn.
    const Colour tint = _colour.WithAlpha(_colour.A * alpha);
    if (!(tint.A > 0))
        return;
    // With an empty list the loop below does nothing, so the shape is still drawn just once.
    if (_materials.empty())
        renderer.Draw(shape, UsualLook(), placement, tint, _sprite.get());
    for (const std::shared_ptr<Material>& material : _materials)
        renderer.Draw(shape, material != nullptr ? *material : UsualLook(), placement, tint, _sprite.get());
}

void WorldGraphic::DrawShape(Renderer& renderer, const Mesh& mesh, const glm::mat4& placement,
                             float alpha) const {
    DrawWithAllMaterials(renderer, mesh, placement, alpha);
}

void WorldGraphic::DrawShape(Renderer& renderer, const Geometry& shape, const glm::mat4& placement) const {
    DrawWithAllMaterials(renderer, shape, placement, 1);
}

glm::vec3 WorldGraphic::Front(Facing facing, const Renderer& renderer) const {
    // Axis 2 is the camera's forward; its negative points back towards the viewer.
    if (facing == Facing::Camera)
        return -renderer.GetView().Axes()[2];
    return facing == Facing::Ground ? Up : -Owner().Transform.Forward();
}

}
