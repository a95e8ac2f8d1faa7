/*
 * Describes the tip list to reflection and picks one of its locale keys at random.
 */
#include "staticdata/records/lobby/OneLineTipInfo.h"

#include "engine/math/Random.h"
#include "engine/reflect/Describe.h"

using namespace Common::StaticData;

DESCRIBE_RECORD(OneLineTipInfo, (), (TipInfoLocaleKeys), Element("TipInfoLocaleKeys", "TipInfoLocaleKey"))

namespace Common::StaticData {

const std::string& OneLineTipInfo::GetRandomKey() const {
    // Checked before the pick, as an empty list has no key to refer to.
    if (TipInfoLocaleKeys.empty())
        throw Engine::IndexError("OneLineTipInfo has no tips");
    return Engine::Random::Pick(TipInfoLocaleKeys);
}

}
