#pragma once

#include "staticdata/tables/KeyData.h"

namespace Common::StaticData::Skill {

// A skill's value at one level.
struct SkillTable : SkillParamKeyTable {
    float MonsterValue = 0;
    float SummonerValue = 0;
};

// By how much a buff of one level changes one status.
struct BuffTable : BuffKeyTable {
    float Value = 0;
};

}
