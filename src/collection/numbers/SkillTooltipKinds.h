#pragma once

#include "foundation/shared/Types.h"

#include <map>
#include <optional>
#include <span>
#include <string>
#include <vector>

namespace Common::StaticData::Skill {
struct SkillInfo;
}

namespace Common::SkillTooltip {

// A number of the card that is one status of the skill's buff.
struct BuffRate {
    Types::SkillTooltipType Number;
    Types::StatusType Status;
};

// What each kind of skill reads from its own record for its card. It is the same at every level.
struct SkillTooltipKind {
    // Throws for a kind whose card has no numbers.
    static SkillTooltipKind Of(const StaticData::Skill::SkillInfo& skill);

    struct Hits {
        float Direct = 0;
        float Splash = 0;
    };

    float MaxHitCount = 0;
    float Count = 0;
    float HitInterval = 0;
    float PushSpeed = 0;
    float Radius = 0;
    int AliveTurn = 0;
    int ShieldAliveTurn = 0;
    float DampingSpeed = 0;
    std::optional<Hits> TotalHits; // that count toward the total damage; else MaxHitCount direct ones
    std::string BuffId;
    std::span<const BuffRate> BuffRates;
    std::vector<int> ApplyMonsterIds;
    std::map<Types::SkillTooltipType, float> OwnNumbers; // of types that no other kind has
};

}
