#pragma once

#include "staticdata/locale/LocaleType.h"
#include "staticdata/tables/KeyData.h"
#include "staticdata/tables/RecordPart.h"

#include <string>
#include <vector>

namespace Common::StaticData::Skill {

// What a skill's card tells about it, by the skill's id.
struct SkillTooltipInfo : IntegerKeyData {
    // One line with a number.
    struct TooltipInfo {
        std::string SpriteName;
        Types::SkillTooltipType TooltipType = Types::SkillTooltipType::ApplyMonsterIds;
        LocaleType Title;
        std::string NumberForamt = "0";
    };
    // The chart, from 0 to MaxScore.
    struct AbilityInfo {
        int MaxScore = 0;
        int Mp = 0;
        int SkillDamage = 0;
        int Range = 0;
        int Utility = 0;
        int CoolTime = 0;
    };

    std::vector<RecordPart<TooltipInfo>> MajorInfoParams; // the few that stand first
    std::vector<RecordPart<TooltipInfo>> TooltipParams;
    Types::SkillCategory CategoryType = Types::SkillCategory::Attack;
    RecordPart<AbilityInfo> Ability;
};

}
