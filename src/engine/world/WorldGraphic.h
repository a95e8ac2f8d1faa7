#pragma once

#include "engine/math/Colour.h"
#include "engine/scene/Component.h"

#include <glm/mat4x4.hpp>

#include <memory>
#include <vector>

namespace Engine {

class Material;
class Mesh;
class Renderer;
struct Geometry;
struct Sprite;

// How something flat lies in the world.
enum class Facing {
    Object, // in its object's x-y plane
    Ground, // seen from above
    Camera,
};

// The base of everything that is seen in the world: meshes, sprites, lines, particles. Cameras draw those on
// the layers that they see; a disabled one is not drawn. All of them take these attributes:
//
//     <MeshGraphic material="material:Unit" sprite="atlas:Dragon" color="#FFFFFF80" order="1"/>
class WorldGraphic : public Component {
public:
    using MaterialList = std::vector<std::shared_ptr<Material>>;

    // It is drawn once with each, or with the usual look of its kind when it has none. Those from a bundle
    // are shared by all who use them.
    const MaterialList& SharedMaterials() const { return _materials; }
    void SetMaterials(MaterialList materials);
    void SetMaterial(std::shared_ptr<Material> material);
    // To change without changing others: copied at the first asking, the same objects from then on.
    const MaterialList& OwnMaterials();
    const std::shared_ptr<Material>& OwnMaterial() { return OwnMaterials().front(); }

    // In place of the materials' main texture.
    const std::shared_ptr<const Sprite>& GetSprite() const { return _sprite; }
    void SetSprite(std::shared_ptr<const Sprite> sprite);

    const Colour& GetColour() const { return _colour; }
    void SetColour(const Colour& colour);
    float Alpha() const { return _colour.A; }
    void SetAlpha(float alpha) { SetColour(_colour.WithAlpha(alpha)); }

    // What is drawn later lies on top: by the first material's queue, then by order, then from far to near.
    int RenderQueue() const;
    int Order() const { return _order; }
    void SetOrder(int order);

    // For cameras.
    static const std::vector<WorldGraphic*>& All(); // those that are shown
    virtual void Draw(Renderer& renderer) = 0;

protected:
    void Shown() override;
    void Hidden() override;

    virtual const Material& UsualLook() const; // plain and see-through
    void DrawShape(Renderer& renderer, const Mesh& mesh, const glm::mat4& placement, float alpha = 1) const;
    void DrawShape(Renderer& renderer, const Geometry& shape, const glm::mat4& placement) const;
    // The direction from which something that faces so is looked at.
    glm::vec3 Front(Facing facing, const Renderer& renderer) const;
    // To be told whenever the picture would differ.
    static void LookChanged();

private:
    DESCRIBED_FIELDS(WorldGraphic)

    template <class Shape>
    void DrawWithAllMaterials(Renderer& renderer, const Shape& shape, const glm::mat4& placement,
                              float alpha) const;

    MaterialList _materials;
    std::shared_ptr<const Sprite> _sprite;
    Colour _colour = Colour::White;
    int _order = 0;

    std::vector<std::weak_ptr<Material>> _copies; // made for this one alone
};

}
