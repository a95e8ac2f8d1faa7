#pragma once

#include "battle/input/range/PreviewActionModel.h"
#include "engine/math/Colour.h"
#include "engine/scene/Component.h"

#include <array>

namespace Common::StaticData::Action {
struct MonsterActionInfo;
}
namespace Common::StaticData::PreviewActionAreaInfo {
enum class HitType;
}

namespace Battle {

class AbstractRender;

// Shows, while a monster is aimed, where the actions that the shot would set off will strike: its own, the
// combo actions of the team-mates on its path, and the auto actions of its team. There is one in a battle.
class ActionRangeRenderer final : public Engine::Component {
public:
    static Engine::Ref<ActionRangeRenderer> Create();

    // In place of what it showed before. `comboActors` are the team-mates that the path touches.
    void Draw(const PreviewAim& aim, std::span<const Engine::Ref<Actor>> comboActors);
    void Disable();

    // The monsters whose range shows now; two of one card count as one.
    std::vector<Engine::Ref<Actor>> GetEnabledActionRangeOwner() const;

protected:
    void Created() override;
    void LateStep() override;

private:
    using HitType = Common::StaticData::PreviewActionAreaInfo::HitType;

    // The renderers of one kind. They are reused in order, so each may draw another action every time.
    struct Pool {
        std::vector<Engine::Ref<AbstractRender>> Renders;
        size_t InUse = 0;
    };
    struct Palette {
        Engine::Colour Sling, Combo, Auto;
    };

    void DrawAction(const Common::StaticData::Action::MonsterActionInfo* action, bool isAuto,
                    const PreviewActionModel& model);
    AbstractRender& TakeRender(HitType type);
    Engine::Ref<AbstractRender> InstantiateRenderer(HitType type);

    std::array<Pool, 4> _renders;      // by HitType
    std::vector<glm::vec3> _pathToHit; // keeps its memory from drawing to drawing
    Palette _myColors, _enemyColors;
};

}
