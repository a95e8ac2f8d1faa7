#pragma once

#include "foundation/shared/Types.h"
#include "staticdata/records/battle/skills/SkillTooltipInfo.h"

#include <memory>
#include <optional>
#include <string>
#include <vector>

namespace UI2 {

// The look-ups and texts that the blocks of a skill's tooltip share. In a puzzle, all numbers come from the
// missions' tables.
namespace SkillTooltipParamInfo {

using Entry = Common::StaticData::Skill::SkillTooltipInfo::TooltipInfo;
using Entries = std::vector<Common::StaticData::RecordPart<Entry>>;

// Both are 0 for a type that the skill lacks.
float GetTooltipValue(int skillId, int level, Common::Types::SkillTooltipType type);
float GetMajorInfoValue(int skillId, int level, Common::Types::SkillTooltipType type);
// The monsters that it applies to; none when it names none.
std::optional<std::vector<int>> GetApplyMonsterIds(int skillId, int level);
bool ListsApplyMonsters(const Entries& entries);
// Its own, or else that of its type.
std::string TitleOf(const Entry& entry);
// A summoner's skill goes by the player's level, any other by its copies.
bool IsUpgradable(int skillId);
// When it takes effect. `part` is "Name" or "Desc".
std::string CastTypeText(int skillId, std::string_view part);

}

}
