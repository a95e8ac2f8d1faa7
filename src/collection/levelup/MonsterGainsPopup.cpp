/*
 * Fills a level-up popup with the numbers that differ between a monster's new level and the one
 * before it. ShowGains stores the id and the level, which the two helpers read, then adds the
 * actor's lines and those of the sling and combo actions. Lines are laid out in the order in which
 * they are added here, and the later motion reveals them.
 */
#include "collection/levelup/MonsterGainsPopup.h"

#include "collection/levelup/LevelUpElementContainer.h"
#include "collection/levelup/LevelUpStateElement.h"
#include "engine/reflect/Describe.h"
#include "staticdata/records/battle/ActorInfo.h"
#include "staticdata/tables/StaticInfoManager.h"
#include "ui/UIStaticInfo.h"
#include "ui/Widgets.h"
#include "ui/widgets/Icon.h"

#include <cmath>

DESCRIBE_COMPONENT(UI2::MonsterGainsPopup, (UI2::LevelUpPopup), (_icon, _slingAction, _comboAction), ())

namespace UI2 {

using namespace Engine;
using Common::StaticData::Tooltip::MonsterTooltipInfo;
using Common::StaticInfo::StaticInfoManager;

using namespace MonsterTooltipParamInfo;

constexpr auto wholeNumber = "#,#";

void MonsterGainsPopup::ShowGains(int monsterId, int level) {
    // Both must be set before the helpers run, as they look up their tables by these fields.
    _monsterId = monsterId;
    _level = level;
    _icon->OnSet(monsterId, false);
    SetLabel(_nameField, UIStaticInfo::GetCardName(monsterId).GetValue());
    AddActorLines();
    // A monster without a tooltip record still gets its actor lines and its grade.
    if (const auto record = StaticInfoManager::Instance().MonsterTooltipInfos()[monsterId]) {
        AddActionLines(_slingAction, record->SlingActionParams, record->SlingActionDescription());
        AddActionLines(_comboAction, record->ComboActionParams, record->ComboActionDescription());
    }
    ShowGrade(monsterId);
}

void MonsterGainsPopup::AddActorLines() {
    // The level below the new one must have a table too, so `level` is the level just reached and
    // not the one left behind.
    const auto& before = GetActorTable(_monsterId, _level - 1);
    const auto& now = GetActorTable(_monsterId, _level);
    const auto add = [&](const char* titleKey, const char* icon, int from, int to) {
        AddLine().OnSetData(Translate(titleKey), float(from), float(to - from), icon, wholeNumber, true);
    };
    if (now.Hp != before.Hp) {
        add("UI.Tooltip.Monster.HP.Title", "CardAtlas_Tooltip_HP", before.Hp, now.Hp);
        add("UI.Tooltip.Monster.HitDamage.Title", "CardAtlas_Tooltip_MonsterDamage", before.HitDamage,
            now.HitDamage);
    }
    if (now.SummonerHitDamage != before.SummonerHitDamage)
        add("UI.Tooltip.Monster.SummonerHitDamage.Title", "CardAtlas_Tooltip_SummonerDamage",
            before.SummonerHitDamage, now.SummonerHitDamage);
}

void MonsterGainsPopup::AddActionLines(Ref<LevelUpElementContainer> block,
                                       const MonsterTooltipParamInfo::Entries& entries,
                                       const MonsterTooltipInfo::DescriptionInfo& action) {
    // An empty key means an action without a name, and is not looked up.
    SetLabel(block->NameField, action.Name.Key.empty() ? "" : action.Name.GetValue());
    for (const auto& entry : entries) {
        const float before = GetActionValue(*entry, _monsterId, _level - 1);
        // The gain is cut to a whole number after the subtraction. From 10.5 to 12.7 the line
        // starts at 10 and gains 2; from 10.2 to 10.9 the gain is 0 and no line is added.
        const float gain = std::trunc(GetActionValue(*entry, _monsterId, _level) - before);
        if (gain != 0)
            AddLine(block).OnSetData(entry->Title.GetValue(), std::trunc(before), gain, entry->SpriteName,
                                     wholeNumber, false);
    }
}

}
