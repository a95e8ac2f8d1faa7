/*
 * Builds the rows that stand first on a monster's tooltip. OnSetInfo keeps the record's list of
 * numbers, the id and the look-ahead choice, then calls OnResetInfo. That clears the rows and adds
 * them anew for the level: health and hit damage, then the sling entries, then the combo entries.
 */
#include "collection/tooltips/monster/MonsterTooltipMajorInfoParam.h"

#include "collection/cards/CardLevels.h"
#include "collection/tooltips/widgets/NextValue.h"
#include "collection/tooltips/widgets/TooltipElement.h"
#include "engine/reflect/Describe.h"
#include "foundation/util/FormatText.h"
#include "staticdata/records/battle/ActorInfo.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(UI2::MonsterTooltipMajorInfoParam, (), (_element), ())

namespace UI2 {

using namespace Engine;
using Common::StaticData::Tooltip::MonsterTooltipInfo;
using Foundation::FormatNumber;

using namespace MonsterTooltipParamInfo;

void MonsterTooltipMajorInfoParam::OnSetInfo(const MonsterTooltipInfo& record, int level,
                                             bool showsNextLevel) {
    // Shares ownership of the list, so later resets can read it without the record.
    _major = record.MajorInfoParam;
    _id = record.Id;
    _isShowNextLevel = showsNextLevel;
    OnResetInfo(level);
}

void MonsterTooltipMajorInfoParam::OnResetInfo(int level) {
    // Cleared before the test below, so a monster without such numbers doesn't keep the rows of
    // the last one.
    _rows.Clear();
    if (!_major)
        return;
    AddActorRows(level);
    AddActionRows("UI.Tooltip.SlingAction.Title", _major->SlingActionParams, level);
    AddActionRows("UI.Tooltip.ComboAction.Title", _major->ComboActionParams, level);
}

void MonsterTooltipMajorInfoParam::AddActorRows(int level) {
    // Looks ahead right up to the top: with a top level of 10, level 9 is compared with 10, and
    // level 10 with itself. The row for `level + 1` is read only when this is true, because
    // GetActorTable throws for a missing one.
    const bool hasNext = _isShowNextLevel && !CardLevels::IsMaxLevel(_id, level);
    const auto& now = GetActorTable(_id, level);
    const auto& next = hasNext ? GetActorTable(_id, level + 1) : now;
    const auto add = [&](const char* titleKey, const char* icon, int value, int nextValue) {
        const Ref<TooltipElement> row = _rows.Add(_element);
        row->OnSetData(Translate(titleKey), std::to_string(value), icon);
        row->OnSetNextData(NextValue::TextFor(float(value), float(nextValue)),
                           hasNext && CardLevels::IsUpgradable(_id));
    };
    add("UI.Tooltip.Pentagon.Hp.Title", "CardAtlas_Tooltip_HP", now.Hp, next.Hp);
    add("UI.Tooltip.HitDamage.Title", "CardAtlas_Tooltip_NormalDamage", now.HitDamage, next.HitDamage);
}

// Adds a row for each entry and labels it with the translated name of its action, so that sling
// and combo numbers can be told apart in the one list.
void MonsterTooltipMajorInfoParam::AddActionRows(const char* actionKey,
                                                 const MonsterTooltipParamInfo::Entries& entries, int level) {
    for (const auto& entry : entries) {
        const Ref<TooltipElement> row = _rows.Add(_element);
        row->OnSetData(entry->Title.GetValue(), FormatNumber(GetActionValue(*entry, _id, level), ""),
                       entry->SpriteName);
        row->OnSetAction(Translate(actionKey));
        // The top level needs no test here, since GetNextValueString makes it and returns an empty
        // text.
        row->OnSetNextData(_isShowNextLevel ? GetNextValueString(*entry, _id, level) : "",
                           _isShowNextLevel && CardLevels::IsUpgradable(_id));
    }
}

}
