#pragma once

#include "collection/numbers/SkillTooltipKinds.h"

#include <utility>

namespace Common::SkillTooltip {

using NumberList = std::vector<std::pair<Types::SkillTooltipType, float>>;
using IntegerList = std::vector<std::pair<Types::SkillTooltipType, std::vector<int>>>;

// 0 for a type that the list lacks.
float NumberOf(const NumberList& numbers, Types::SkillTooltipType type);

// The numbers on a skill's card at one level, in the order of its tooltip record. Screens get them from the
// SkillTooltipManager.
class ISkillTooltip {
public:
    ISkillTooltip() = default; // without numbers
    // `isMono` reads the numbers of the single-player missions. Throws for a kind that has no numbers, and
    // for a missing row.
    ISkillTooltip(const StaticData::Skill::SkillInfo& staticInfo, int level, bool isMono);

    const NumberList& GetToolTipNumbers() const { return _numbers; }
    const NumberList& GetMajorInfoNumbers() const { return _majorNumbers; }
    const IntegerList& GetIntegerList() const { return _list; }

private:
    NumberList _numbers;
    NumberList _majorNumbers;
    IntegerList _list;
};

}
