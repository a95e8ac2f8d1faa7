/*
 * Fills the head of a skill's tooltip from its tooltip record. The mana cost is not taken from
 * that record but looked up in SkillInfos by the record's id, so both tables need the skill.
 */
#include "collection/tooltips/skill/SkillTooltipBasicInfo.h"

#include "collection/tooltips/widgets/AbilityPolygon.h"
#include "collection/tooltips/widgets/CardCategory.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "services/LoadAllSprite.h"
#include "staticdata/records/battle/skills/SkillInfo.h"
#include "staticdata/tables/StaticInfoManager.h"
#include "ui/Widgets.h"
#include "ui/tips/Tip.h"

DESCRIBE_COMPONENT(UI2::SkillTooltipBasicInfo, (),
                   (_portrait, _typeIcon, _typevalueText, _usingCostText, _usingCostTip, _abilityPolygon), ())

namespace UI2 {

using namespace Engine;
using Common::StaticData::Skill::SkillTooltipInfo;
using Common::StaticInfo::StaticInfoManager;

void SkillTooltipBasicInfo::OnSetInfo(const SkillTooltipInfo& record) {
    _portrait->SetSprite(LoadAllSprite::Instance().GetMonsterOrSkillAtlas(record.Id));
    // The category goes in as the name of its enum value, because ShowCardCategory builds both a
    // text key and a sprite name from it.
    ShowCardCategory(_typevalueText, _typeIcon, EnumName(record.CategoryType));
    // The chart and the tip on the cost are optional; the portrait is used without a check and
    // must be set in the layout.
    if (_abilityPolygon)
        _abilityPolygon->OnSetInfo(record.Ability());
    SetLabel(_usingCostText, StaticInfoManager::Instance().SkillInfos()[record.Id]->UsingCost);
    if (_usingCostTip)
        _usingCostTip->OnSetMessage(Translate("UI.Tooltip.Skill.UsingCost.Desc"));
}

}
