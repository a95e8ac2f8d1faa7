#pragma once

#include "battle/core/looks/ActorMaterialType.h"
#include "engine/math/Colour.h"
#include "engine/scene/SceneObject.h"
#include "foundation/core/WaitObjects.h"
#include "foundation/shared/Types.h"

namespace Engine {
class Material;
class ShadowProjector;
}

namespace Battle {

// The look of one model: its side's colour, its outline, the x-ray and the flash of a hit. It changes only
// the materials that have an actor's shader.
class ModelMaterialController final : public Engine::Object {
public:
    using Materials = std::vector<std::shared_ptr<Engine::Material>>;

    // The shadow may be none.
    ModelMaterialController(Engine::Ref<Engine::SceneObject> model,
                            Engine::Ref<Engine::ShadowProjector> shadow, Common::Types::TeamType team);

    // The model's own copies, of all its graphics.
    static Materials GetMaterials(const Engine::SceneObject& model);
    static void ApplyTeamColor(const Materials& materials, bool isOurTeam);

    ActorMaterialType CurrentType() const { return _currentType; }
    void SetXray(bool isRed);
    // These two together bring the normal look back.
    void ResetMaterial();
    void ResetColor();

    // Not in an x-ray look.
    void SetColor(const Engine::Colour& colour);
    void SetSaturation(float value);
    // Fades to the colour, holds it, and fades back.
    std::shared_ptr<Foundation::WaitForTask> ColorAnimation(const Engine::Colour& colour, float changeTime,
                                                            float maintainTime, float returnTime);

    void SetOutlineColor(const Engine::Colour& colour, float width);
    void SetRenderQueue(int order); // on top of the authored one
    void ShowShadow(bool show);

private:
    // As it was authored.
    struct MaterialInfo {
        std::shared_ptr<Engine::Material> Material;
        Engine::Colour Color;
        Engine::Colour OutlineColor;
        float OutlineWidth;
        int RenderQueue;
    };

    void Tint(const Engine::Colour& colour, float share);
    static Engine::Routine Flash(Engine::Ref<ModelMaterialController> self, Engine::Colour colour,
                                 float changeTime, float maintainTime, float returnTime,
                                 std::shared_ptr<Foundation::WaitForTask> task);

    ActorMaterialType _currentType = ActorMaterialType::Main;
    Engine::Ref<Engine::ShadowProjector> _shadowProjector;
    Materials _originMaterials;
    std::vector<MaterialInfo> _originMaterialInfos;
};

}
