/*
 * Resolves an effect key to its picture and sound paths through the two effect tables.
 */
#include "staticdata/tables/VAHeader.h"

#include "staticdata/tables/StaticInfoManager.h"
#include "staticdata/tables/VAEffectInfo.h"

namespace Common::StaticData {

const VAPathInfo& VAHeader::GetValue() const {
    // `Exist` is asked first because `operator[]` logs a missing key and gives null, which must
    // not be dereferenced.
    const auto pathIn = [this](const auto& effects) {
        return effects.Exist(Key) ? effects[Key]->Path : std::string();
    };
    if (_value == nullptr)
        _value = std::make_unique<VAPathInfo>();
    const StaticInfo::StaticInfoManager& tables = StaticInfo::StaticInfoManager::Instance();
    _value->Visual = pathIn(tables.VisualEffectInfos());
    _value->Audio = pathIn(tables.AudioEffectInfos());
    return *_value;
}

}
