/*
 * Looks up a buff by its id and reads its duration from the record, or its strength from the
 * parameter tables.
 */
#include "collection/numbers/BuffNumbers.h"

#include "staticdata/records/battle/BuffInfo.h"
#include "staticdata/records/battle/skills/SkillTables.h"
#include "staticdata/tables/Parameters.h"

#include <algorithm>

namespace Common::BuffNumbers {
namespace {

using StaticInfo::StaticInfoManager;

// An empty id means no buff and never reaches the table.
auto Find(const std::string& buffId) {
    return buffId.empty() ? nullptr : StaticInfoManager::Instance().BuffInfos()[buffId];
}

}

int AliveTurn(const std::string& buffId) {
    const auto buff = Find(buffId);
    return buff ? buff->AliveTurn : 0;
}

float Value(const std::string& buffId, int level, Types::StatusType status, bool isMono) {
    const auto buff = Find(buffId);
    // Checked before the row is asked for, so a status that the buff does not list needs no row.
    if (!buff || std::ranges::find(buff->TypeList, status) == buff->TypeList.end())
        return 0;
    return StaticInfo::Parameters(isMono).BuffTable().Get({buffId, level, status})->Value;
}

}
