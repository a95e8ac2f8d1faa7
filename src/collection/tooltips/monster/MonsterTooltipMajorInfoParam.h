#pragma once

#include "collection/tooltips/monster/MonsterTooltipParamInfo.h"
#include "engine/scene/Component.h"
#include "staticdata/records/battle/MonsterTooltipInfo.h"
#include "ui/widgets/TemplateRows.h"

#include <memory>

namespace UI2 {

class TooltipElement;

// The numbers that stand first on a monster's tooltip: health, hit damage, and a few of each action.
class MonsterTooltipMajorInfoParam final : public Engine::Component {
public:
    // Stays empty for a record that names no such numbers.
    void OnSetInfo(const Common::StaticData::Tooltip::MonsterTooltipInfo& record, int level,
                   bool showsNextLevel);
    void OnResetInfo(int level);

private:
    DESCRIBED_FIELDS(MonsterTooltipMajorInfoParam)

    void AddActorRows(int level);
    void AddActionRows(const char* actionKey, const MonsterTooltipParamInfo::Entries& entries, int level);

    Engine::Ref<TooltipElement> _element;

    TemplateRows<TooltipElement> _rows;
    std::shared_ptr<const Common::StaticData::Tooltip::MonsterTooltipInfo::MajorInfo> _major;
    int _id = 0;
    bool _isShowNextLevel = false;
};

}
