#pragma once

#include "staticdata/records/lobby/OrbInfo.h"
#include "staticdata/tables/StaticInfo.h"

namespace Common::StaticInfo {

// The table of orbs. It works out for each how many cards of a grade are sure to come and how likely one more
// is, for which the registry must have the extra orbs, the actors and the skills.
class OrbStaticInfo : public StaticInfo<int, StaticData::OrbInfo> {
public:
    using StaticInfo::StaticInfo;

protected:
    void PreAddInfo(const Utility::SomeRecord& info) override;
};

}
