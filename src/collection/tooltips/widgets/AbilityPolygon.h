#pragma once

#include "engine/scene/Component.h"
#include "staticdata/records/battle/MonsterTooltipInfo.h"
#include "staticdata/records/battle/skills/SkillTooltipInfo.h"

#include <array>
#include <vector>

namespace Engine {
class Text;
}

namespace UI2 {

class UIPolygon;

// The five scores of a card as a chart. They go round from the top, counter-clockwise.
class AbilityPolygon final : public Engine::Component {
public:
    void OnSetInfo(const Common::StaticData::Tooltip::MonsterTooltipInfo::AbilityInfo& ability);
    void OnSetInfo(const Common::StaticData::Skill::SkillTooltipInfo::AbilityInfo& ability);

private:
    DESCRIBED_FIELDS(AbilityPolygon)

    void Draw(const std::array<int, 5>& scores, int maxScore);

    Engine::Ref<UIPolygon> _polygon;
    Engine::Ref<UIPolygon> _outline;                    // may be absent
    std::vector<Engine::Ref<Engine::Text>> _valueTexts; // emptied: the shape says it all
};

}
