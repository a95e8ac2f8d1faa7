#pragma once

#include "foundation/shared/SomeRecord.h"
#include "staticdata/tables/VAHeader.h"

#include <string>
#include <vector>

namespace Common::StaticInfo {

// Names every effect key in a record and in the records below it after the way to it:
// "1001.MissileInfo.0.EffectPath". Serves the data tools.
void AddEffectKey(const std::string& key, const Utility::SomeRecord& record);

// Appends every effect key in a record and in the records below it, in the order of their fields.
void AddEffectListRecursive(const Utility::SomeRecord& record, std::vector<StaticData::VAHeader>& effects);

}
