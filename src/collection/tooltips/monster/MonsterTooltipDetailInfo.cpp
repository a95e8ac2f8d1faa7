/*
 * Builds the details of one action: a styled heading and a row for each of its numbers. OnSetInfo
 * stores the card, the entries and the look-ahead choice, then calls OnResetInfo, which fills the
 * rows from them. A later reset needs only a level, and leaves the heading as it is.
 */
#include "collection/tooltips/monster/MonsterTooltipDetailInfo.h"

#include "collection/cards/CardLevels.h"
#include "collection/tooltips/widgets/MonsterTooltipDetailParams.h"
#include "collection/tooltips/widgets/NextValue.h"
#include "engine/reflect/Describe.h"
#include "engine/reflect/ValueForms.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Text.h"
#include "foundation/util/FormatText.h"

DESCRIBE_RECORD(UI2::MonsterTooltipParamInfo::TitleStyle, (), (Size, Color))
DESCRIBE_COMPONENT(UI2::MonsterTooltipDetailInfo, (), (_title, _titleStyle, _nameStyle, _descStyle, _element),
                   ())

namespace UI2 {

using Common::StaticData::Tooltip::MonsterTooltipInfo;
using Foundation::FormatNumber;

using namespace MonsterTooltipParamInfo;

void MonsterTooltipDetailInfo::OnSetInfo(int cardId, int level, ActionType section,
                                         const MonsterTooltipInfo& record, bool showsNextValue) {
    _id = cardId;
    _isShowNextValue = showsNextValue;
    // Held by the component, as OnResetInfo gets no record to read the entries from.
    _infos = GetActionInfos(section, record);
    _title->SetText(GetActionDesc(section, record, {_titleStyle, _nameStyle, _descStyle}));
    Owner().SetShown(!_infos.empty() || !_title->GetText().empty());
    OnResetInfo(level);
}

void MonsterTooltipDetailInfo::OnResetInfo(int level) {
    const bool isUpgradable = _isShowNextValue && CardLevels::IsUpgradable(_id);
    _elements.Fill(_element, _infos, [&](MonsterTooltipDetailParams& row, const auto& entry) {
        // Uses the current count as the row's index, which relies on Fill adding rows one at a
        // time: with three rows present the stripe is 2.
        row.Stripe(_elements.size() - 1);
        row.Title->SetText(entry->Title.GetValue());
        row.ValueText->SetText(FormatNumber(GetActionValue(*entry, _id, level), ""));
        // The text is also empty at the top level, where GetNextValueString finds nothing to look
        // ahead to.
        row.NextValueText->Set(_isShowNextValue ? GetNextValueString(*entry, _id, level) : "", isUpgradable);
    });
}

}
