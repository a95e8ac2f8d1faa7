/*
 * Shows a skill's description, a row for each entry of its TooltipParams and, where the entries
 * list them, the monsters that it applies to. OnSetInfo stores the id, the entries and the
 * next-value choice, then calls OnResetInfo, which fills the rows from that state and a level.
 */
#include "collection/tooltips/skill/SkillTooltipDetailInfo.h"

#include "collection/cards/CardLevels.h"
#include "collection/tooltips/skill/SkillTooltipTargetMonster.h"
#include "collection/tooltips/widgets/MonsterTooltipDetailParams.h"
#include "collection/tooltips/widgets/NextValue.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Text.h"
#include "foundation/util/FormatText.h"
#include "staticdata/records/battle/skills/SkillInfo.h"
#include "staticdata/tables/StaticInfoManager.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(UI2::SkillTooltipDetailInfo, (), (_title, _element, _skillTooltipTargetMonster), ())

namespace UI2 {

using Common::StaticData::Skill::SkillTooltipInfo;
using Common::StaticInfo::StaticInfoManager;
using Foundation::FormatNumber;

using namespace SkillTooltipParamInfo;

void SkillTooltipDetailInfo::OnSetInfo(int skillId, int level, const SkillTooltipInfo& record,
                                       bool showsNextValue) {
    _id = skillId;
    _isShowNextValue = showsNextValue;
    // Copies the list, so that OnResetInfo can refill the rows without being given the record
    // again.
    _infos = record.TooltipParams;
    _title->SetText(Translate("UI.Tooltip.Skill.Desc.Title") + "<size=20>\n" +
                    StaticInfoManager::Instance().SkillInfos()[skillId]->DescText.GetValue() + "</size>");
    const bool listsMonsters = ListsApplyMonsters(_infos);
    Show(_skillTooltipTargetMonster, listsMonsters);
    if (listsMonsters)
        _skillTooltipTargetMonster->OnSetInfo(skillId, level);
    OnResetInfo(level);
}

void SkillTooltipDetailInfo::OnResetInfo(int level) {
    // Without a next level to show, both look-ups use the same level, the texts match and
    // NextValue hides itself. At level 3 below the maximum, a row compares levels 3 and 4.
    const int nextLevel = _isShowNextValue && !CardLevels::IsMaxLevel(_id, level) ? level + 1 : level;
    const bool isUpgradable = _isShowNextValue && IsUpgradable(_id);
    _elements.Fill(_element, _infos, [&](MonsterTooltipDetailParams& row, const auto& entry) {
        const float value = GetTooltipValue(_id, level, entry->TooltipType);
        const float next = GetTooltipValue(_id, nextLevel, entry->TooltipType);
        // The row being filled is already counted in size(), so the first one gets index 0.
        row.Stripe(_elements.size() - 1);
        row.Title->SetText(TitleOf(*entry));
        row.ValueText->SetText(FormatNumber(value, entry->NumberForamt));
        row.NextValueText->Set(NextValue::TextFor(value, next, entry->NumberForamt), isUpgradable);
    });
}

}
