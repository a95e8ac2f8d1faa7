#pragma once

#include "collection/tooltips/monster/MonsterTooltipParamInfo.h"
#include "engine/scene/Component.h"
#include "staticdata/records/battle/MonsterTooltipInfo.h"
#include "ui/widgets/TemplateRows.h"

namespace Engine {
class Text;
}

namespace UI2 {

class MonsterTooltipDetailParams;

// One of a monster's actions in its details: what it does, and a row for each of its numbers.
class MonsterTooltipDetailInfo final : public Engine::Component {
public:
    // Hidden for an action that has neither.
    void OnSetInfo(int cardId, int level, MonsterTooltipParamInfo::ActionType section,
                   const Common::StaticData::Tooltip::MonsterTooltipInfo& record, bool showsNextValue);
    void OnResetInfo(int level);

private:
    DESCRIBED_FIELDS(MonsterTooltipDetailInfo)

    Engine::Ref<Engine::Text> _title;
    MonsterTooltipParamInfo::TitleStyle _titleStyle;
    MonsterTooltipParamInfo::TitleStyle _nameStyle;
    MonsterTooltipParamInfo::TitleStyle _descStyle;
    Engine::Ref<MonsterTooltipDetailParams> _element;

    TemplateRows<MonsterTooltipDetailParams> _elements;
    MonsterTooltipParamInfo::Entries _infos;
    int _id = 0;
    bool _isShowNextValue = false;
};

}
