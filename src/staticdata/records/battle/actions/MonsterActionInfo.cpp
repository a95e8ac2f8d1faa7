/*
 * Derives an action's hit counts per kind of row from the virtual calculation of its concrete
 * kind, and raises the error for a part that is missing.
 */
#include "staticdata/records/battle/actions/MonsterActionInfo.h"

#include "engine/reflect/Describe.h"

#include <fmt/format.h>

namespace Common::StaticData::Action {

void MonsterActionInfo::PostProcess() {
    TableTypeHitCount.Clear();
    // The later kind wins.
    for (const auto tableType : {Types::ActionTableType::Damage, Types::ActionTableType::SubDamage}) {
        const int count = CalcTableTypeHitCount(tableType);
        TableTypeHitCount.Add(tableType, count);
        // Counts of 3 and 2 leave SubDamage; if both are 0, the value from before the call stays.
        if (count != 0)
            AddDamageApplyType = tableType;
    }
}

void MonsterActionInfo::ThrowMissing(std::string_view name) const {
    throw Engine::FormatError(fmt::format("{} {} has no {}", Engine::TypeNameOf(typeid(*this)), Id, name));
}

}

namespace Parts = Common::StaticData::Action;

DESCRIBE_RECORD(Parts::MonsterActionInfo, (Common::StaticData::IntegerKeyData),
                (DamageType, RotateInfo, ClientInfo, ActionAreaInfo, FreezeInfo, AddDamageApplyType))
