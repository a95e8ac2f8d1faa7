#pragma once

#include "foundation/shared/SomeRecord.h"

#include <string>

namespace Common::StaticInfo {

// Names every effect key in a record and in the records below it after the way to it:
// "1001.MissileInfo.0.EffectPath". Serves the data tools.
void AddEffectKey(const std::string& key, const Utility::SomeRecord& record);

}
