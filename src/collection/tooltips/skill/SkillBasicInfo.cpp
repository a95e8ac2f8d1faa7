/*
 * Fills a compact panel with a skill's facts and its numbers at one level. OnSetToolTip writes
 * what no level changes, keeps the skill's id and hands over to OnResetData, which rebuilds the
 * rows for a level. OnResetData relies on that stored id, so OnSetToolTip has to come first.
 * OnShowNextData then passes a flag to the rows that exist at that moment.
 */
#include "collection/tooltips/skill/SkillBasicInfo.h"

#include "collection/cards/CardLevels.h"
#include "collection/numbers/SkillTooltipManager.h"
#include "collection/tooltips/skill/SkillTooltipParamInfo.h"
#include "collection/tooltips/skill/SkillTooltipTargetMonster.h"
#include "collection/tooltips/widgets/NextValue.h"
#include "collection/tooltips/widgets/TooltipElement.h"
#include "collection/tooltips/widgets/TooltipTipButton.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Text.h"
#include "foundation/util/FormatText.h"
#include "online/player/MyInfo.h"
#include "staticdata/records/battle/skills/SkillInfo.h"
#include "staticdata/records/battle/skills/SkillTooltipInfo.h"
#include "staticdata/tables/StaticInfoManager.h"
#include "ui/Widgets.h"

#include <algorithm>

DESCRIBE_COMPONENT(UI2::SkillBasicInfo, (),
                   (_tooltipElement, _applyMonster, _coolTimeTurn, _usingMana, _kind, _target, _descField,
                    _skillTooltipCastTypTip),
                   ())

namespace UI2 {

using namespace Engine;
using Common::SkillTooltip::SkillTooltipManager;
using Common::StaticInfo::StaticInfoManager;
using Foundation::FormatNumber;
using ::Lobby::MyInfo;

using namespace SkillTooltipParamInfo;

void SkillBasicInfo::OnSetToolTip(int skillId, int level) {
    const auto skill = StaticInfoManager::Instance().SkillInfos()[skillId];
    // Skips a row that the layout lacks. The last argument is empty because these rows have no
    // sprite name, unlike those made in OnResetData.
    const auto write = [](Ref<TooltipElement> row, const char* titleKey, std::string value) {
        if (row)
            row->OnSetData(Translate(titleKey), std::move(value), "");
    };
    write(_coolTimeTurn, "UI.Tooltip.Skill.CoolTimeTurn.Title", std::to_string(skill->CoolTimeTurn));
    write(_usingMana, "UI.Tooltip.Skill.UsingCost.Title", std::to_string(skill->UsingCost));
    write(_kind, "UI.Tooltip.Skill.CastType.Title", CastTypeText(skillId, "Name"));
    write(_target, "UI.Tooltip.Skill.CastTarget.Title", skill->CastType_Tooltip.GetValue());
    if (_skillTooltipCastTypTip)
        _skillTooltipCastTypTip->OnSetMessage(CastTypeText(skillId, "Desc"));
    SetLabel(_descField, Translate("UI.Tooltip.Skill.Desc.Title") + "\n" + skill->DescText.GetValue());
    // Must be set before OnResetData, which looks everything up by it.
    _skillId = skillId;
    OnResetData(level);
}

void SkillBasicInfo::OnResetData(int level) {
    const SkillTooltipParamInfo::Entries& entries =
        StaticInfoManager::Instance().SkillTooltipInfos()[_skillId]->TooltipParams;
    // At the highest level both numbers are the same, so NextValue::TextFor gives an empty text
    // instead of asking for a level that does not exist.
    const int nextLevel = CardLevels::IsMaxLevel(_skillId, level) ? level : level + 1;
    _elementList.Clear();
    // The rows follow the order of the computed numbers, not that of the record's entries. A
    // number whose type has no entry gets no row, as there would be no title or format for it.
    for (const auto& [type, value] : SkillTooltipManager::Instance().GetTooltipNumbers(
             _skillId, level, MyInfo::Instance()->IsMonoStage())) {
        const auto found = std::ranges::find(entries, type, &Entry::TooltipType);
        if (found == entries.end())
            continue;
        // One star goes from the iterator to the list's element, the second from there to the
        // entry itself.
        const Entry& entry = **found;
        const Ref<TooltipElement> row = _elementList.Add(_tooltipElement);
        row->OnSetData(TitleOf(entry), FormatNumber(value, entry.NumberForamt), entry.SpriteName);
        const float next = GetTooltipValue(_skillId, nextLevel, type);
        // Each refill passes true again, so a caller that wants another state calls OnShowNextData
        // after this.
        row->OnSetNextData(NextValue::TextFor(value, next, entry.NumberForamt), true);
    }
    // Hidden first, since OnSetInfo, which can show it again, runs only for a skill whose entries
    // list monsters.
    Show(_applyMonster, false);
    if (ListsApplyMonsters(entries))
        _applyMonster->OnSetInfo(_skillId, level);
    // Comes last, so that the new rows and heads count in the panel's height.
    Layout::Now(&Owner());
}

void SkillBasicInfo::OnShowNextData(bool isUpgradable) {
    for (const Ref<TooltipElement>& row : _elementList)
        row->OnShowNextData(isUpgradable);
}

}
