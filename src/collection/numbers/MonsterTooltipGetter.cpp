/*
 * Finds the number for one line of a monster's card. The action type picks the record table and
 * the parameter table, and GetNumberOnInfo does the rest for all three: it turns a type meant for
 * summoners into its twin for actors, remembers which column to read, answers the simple types
 * itself and leaves the others to NumberOfKind.
 */
#include "collection/numbers/MonsterTooltipGetter.h"

#include "collection/numbers/MonsterTooltipKinds.h"
#include "staticdata/records/battle/actions/AutoActionInfo.h"
#include "staticdata/records/battle/actions/ComboActionInfo.h"
#include "staticdata/records/battle/actions/SlingActionInfo.h"
#include "staticdata/tables/Parameters.h"

#include <algorithm>

namespace Common::StaticData::Tooltip {
namespace {

using StaticInfo::Parameters;
using StaticInfo::StaticInfoManager;
using Types::ActionTableType;
using enum MonsterTooltipType;
using ParameterTable = StaticInfo::StaticTableInfo<ActionKeyType, Action::MonsterActionParam>;

struct Twins {
    MonsterTooltipType ForActor;
    MonsterTooltipType ForSummoner;
};
// A type for summoners must have its pair here, or it is taken for a type of its own and read from
// the monster column.
constexpr Twins twins[] = {{DamageForActor, DamageForSummoner},
                           {AreaDamageForActor, AreaDamageForSummoner},
                           {PercentDamageForActor, PercentDamageForSummoner},
                           {TotalDamageForActor, TotalDamageForSummoner}};

float GetNumberOnInfo(MonsterTooltipType type, const Action::MonsterActionInfo* info, int level,
                      const ParameterTable& table, bool isMono) {
    if (info == nullptr)
        return 1;
    // AreaDamageForSummoner, for example, becomes AreaDamageForActor with isSummoner set, so the
    // kinds need to know only the types for actors.
    const auto* twin = std::ranges::find(twins, type, &Twins::ForSummoner);
    const bool isSummoner = twin != std::end(twins);
    const MonsterTooltipType wanted = isSummoner ? twin->ForActor : type;
    // Row captures the locals by reference, so the card must not be kept beyond this call. The
    // table is read only when Row is called, so a row that the wanted number does not use may be
    // missing.
    const CardLevel card{.Level = level, .IsMono = isMono, .Row = [&](ActionTableType rowType) {
                             const auto row = table.Get({info->Id, level, rowType});
                             return isSummoner ? row->SummonerValue : row->MonsterValue;
                         }};

    // Plain damage and shield are the same for every kind: the row itself, with no hit count.
    if (wanted == DamageForActor)
        return card.Row(ActionTableType::Damage);
    if (wanted == Shield)
        return card.Row(ActionTableType::Shield);
    // Rates are fractions and the card shows percent: 0.25 becomes 25. An action without percent
    // damage goes on to its kind.
    if (const auto* percent = dynamic_cast<const Action::IPercentDamagable*>(info);
        percent && wanted == PercentDamageForActor)
        return 100 *
               (isSummoner ? percent->GetPercentDamageForSummoner() : percent->GetPercentDamageForActor());
    if (wanted == AliveGainMp)
        return 1;
    // A kind without a reader gives 1, while a known kind that lacks this number gives 0.
    return NumberOfKind(*info, wanted, card).value_or(1);
}

}

float MonsterTooltipGetter::GetNumberOfTargetAction(ActionType actionType, MonsterTooltipType toolTipType,
                                                    int id, int level, bool isMono) {
    switch (actionType) {
    case ActionType::Sling:
        return GetNumberOnSlingAction(toolTipType, id, level, isMono);
    case ActionType::Combo:
        return GetNumberOnComboAction(toolTipType, id, level, isMono);
    case ActionType::Auto:
        return GetNumberOnAutoAction(toolTipType, id, level, isMono);
    }
    // Reached for a type that is none of the three.
    return 1;
}

float MonsterTooltipGetter::GetNumberOnSlingAction(MonsterTooltipType type, int id, int level, bool isMono) {
    return GetNumberOnInfo(type, StaticInfoManager::Instance().SlingActionInfos()[id].get(), level,
                           Parameters(isMono).SlingActionParamTable(), isMono);
}

float MonsterTooltipGetter::GetNumberOnComboAction(MonsterTooltipType type, int id, int level, bool isMono) {
    return GetNumberOnInfo(type, StaticInfoManager::Instance().ComboActionInfos()[id].get(), level,
                           Parameters(isMono).ComboActionParamTable(), isMono);
}

float MonsterTooltipGetter::GetNumberOnAutoAction(MonsterTooltipType type, int id, int level, bool isMono) {
    return GetNumberOnInfo(type, StaticInfoManager::Instance().AutoActionInfos()[id].get(), level,
                           Parameters(isMono).AutoActionParamTable(), isMono);
}

bool MonsterTooltipHelper::IsUsableToolTipType(MonsterTooltipType tooltipType, bool isSummoner) {
    // A summoner has no use for the types for actors, nor a monster for those for summoners. A
    // type without a twin, such as Shield, is in neither column and passes for both.
    return std::ranges::count(twins, tooltipType, isSummoner ? &Twins::ForActor : &Twins::ForSummoner) == 0;
}

}
