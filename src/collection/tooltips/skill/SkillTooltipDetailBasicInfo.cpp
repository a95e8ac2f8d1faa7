/*
 * Writes a skill's cost, cooldown, cast type and target into four fixed rows and explains the
 * first three with tips. It needs the skill's id alone and keeps no state, so a change of level
 * does not call for a new run.
 */
#include "collection/tooltips/skill/SkillTooltipDetailBasicInfo.h"

#include "collection/tooltips/skill/SkillTooltipParamInfo.h"
#include "collection/tooltips/widgets/MonsterTooltipDetailParams.h"
#include "engine/reflect/Describe.h"
#include "staticdata/records/battle/skills/SkillInfo.h"
#include "staticdata/tables/StaticInfoManager.h"
#include "ui/Widgets.h"
#include "ui/tips/Tip.h"

// OnSetInfo uses all of these without a check, so a layout has to supply every one.
DESCRIBE_COMPONENT(UI2::SkillTooltipDetailBasicInfo, (),
                   (_usingCost, _cooltime, _castType, _castTarget, _usingCostTip, _cooltimeTip, _castTypeTip),
                   ())

namespace UI2 {

using Common::StaticInfo::StaticInfoManager;

void SkillTooltipDetailBasicInfo::OnSetInfo(int skillId) {
    using SkillTooltipParamInfo::CastTypeText;
    const auto skill = StaticInfoManager::Instance().SkillInfos()[skillId];
    // Only the value label of each row is written here; the row's title and its next value are
    // left as they are.
    SetLabel(_usingCost->ValueText, skill->UsingCost);
    SetLabel(_cooltime->ValueText, skill->CoolTimeTurn);
    SetLabel(_castType->ValueText, CastTypeText(skillId, "Name"));
    // Despite its name, CastType_Tooltip holds the text for the target row. The cast type itself
    // comes from CastTypeText.
    SetLabel(_castTarget->ValueText, skill->CastType_Tooltip.GetValue());
    _usingCostTip->OnSetMessage(Translate("UI.Tooltip.Skill.UsingCost.Desc"));
    _cooltimeTip->OnSetMessage(Translate("UI.Tooltip.Skill.CoolTimeTurn.Desc"));
    _castTypeTip->OnSetMessage(CastTypeText(skillId, "Desc"));
}

}
