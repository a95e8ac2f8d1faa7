#pragma once

#include "engine/scene/Component.h"
#include "staticdata/records/battle/MonsterTooltipInfo.h"

namespace Engine {
class Picture;
class RawPicture;
class Text;
}

namespace UI2 {

class AbilityPolygon;
class Tip;

// The head of a monster's tooltip: portrait, category, size and the chart of its abilities.
class MonsterTooltipBasicInfo final : public Engine::Component {
public:
    void OnSetInfo(const Common::StaticData::Tooltip::MonsterTooltipInfo& record);

private:
    DESCRIBED_FIELDS(MonsterTooltipBasicInfo)

    Engine::Ref<Engine::RawPicture> _portrait;
    Engine::Ref<Engine::Picture> _typeIcon;
    Engine::Ref<Engine::Text> _typevalueText;
    Engine::Ref<Engine::Picture> _sizeIcon;
    Engine::Ref<Engine::Text> _sizeValueText;
    Engine::Ref<Tip> _sizeTip; // may be absent
    Engine::Ref<AbilityPolygon> _abilityPolygon;
};

}
