#pragma once

#include "collection/numbers/ISkillTooltip.h"

#include <tuple>

namespace Common::SkillTooltip {

// The numbers on skill cards, worked out once for each level. A skill that the tables lack has none.
//
//     const NumberList& numbers = SkillTooltipManager::Instance().GetTooltipNumbers(id, level, isMono);
//     const float damage = NumberOf(numbers, SkillTooltipType::MonsterDamage);
class SkillTooltipManager {
public:
    static SkillTooltipManager& Instance();

    const NumberList& GetTooltipNumbers(int skillId, int level, bool isMono);
    const NumberList& GetMajorInfoNumbers(int skillId, int level, bool isMono); // the few that stand first
    const IntegerList& GetIntegerList(int skillId, int level, bool isMono);

private:
    const ISkillTooltip& Get(int skillId, int level, bool isMono);

    std::map<std::tuple<int, int, bool>, ISkillTooltip> _tooltips;
};

// Whether a number applies to a summoner or, else, to a monster.
namespace SkillTooltipHelper {
bool IsUsableToolTipType(Types::SkillTooltipType tooltipType, bool isSummoner);
}

}
