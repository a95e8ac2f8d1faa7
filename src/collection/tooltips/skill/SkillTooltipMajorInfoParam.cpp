/*
 * Builds a row for each of a skill's major numbers that is not 0. OnSetInfo stores the entries,
 * the id and the next-level choice before it calls OnResetInfo, which clears the rows and makes
 * them anew for a level.
 */
#include "collection/tooltips/skill/SkillTooltipMajorInfoParam.h"

#include "collection/cards/CardLevels.h"
#include "collection/tooltips/widgets/NextValue.h"
#include "collection/tooltips/widgets/TooltipElement.h"
#include "engine/reflect/Describe.h"
#include "foundation/util/FormatText.h"

DESCRIBE_COMPONENT(UI2::SkillTooltipMajorInfoParam, (), (_element), ())

namespace UI2 {

using namespace Engine;
using Common::StaticData::Skill::SkillTooltipInfo;
using Foundation::FormatNumber;

using namespace SkillTooltipParamInfo;

void SkillTooltipMajorInfoParam::OnSetInfo(const SkillTooltipInfo& record, int level, bool showsNextLevel) {
    _infos = record.MajorInfoParams;
    _id = record.Id;
    _isShowNextLevel = showsNextLevel;
    OnResetInfo(level);
}

void SkillTooltipMajorInfoParam::OnResetInfo(int level) {
    const bool hasNext = _isShowNextLevel && !CardLevels::IsMaxLevel(_id, level);
    _elements.Clear();
    for (const auto& entry : _infos) {
        const float value = GetMajorInfoValue(_id, level, entry->TooltipType);
        // A type that the skill lacks at this level also reads as 0 and is left out here.
        if (value == 0)
            continue;
        const float next = hasNext ? GetMajorInfoValue(_id, level + 1, entry->TooltipType) : 0;
        const Ref<TooltipElement> row = _elements.Add(_element);
        row->OnSetData(TitleOf(*entry), FormatNumber(value, entry->NumberForamt), entry->SpriteName);
        // A next value of 0 means no next level or no such number there. Without this check, a row
        // with 120 and no next level would point to 0.
        row->OnSetNextData(next != 0 ? NextValue::TextFor(value, next, entry->NumberForamt) : "",
                           hasNext && IsUpgradable(_id));
    }
}

}
