/*
 * Holds the look-ups and texts that the skill tooltip's blocks have in common. The numbers come
 * from SkillTooltipManager for a skill, a level and the player's IsMonoStage state, which is read
 * anew on each call. The texts are translated from keys that are put together here. Nothing is
 * stored between calls.
 */
#include "collection/tooltips/skill/SkillTooltipParamInfo.h"

#include "collection/cards/CardLevels.h"
#include "collection/numbers/SkillTooltipManager.h"
#include "engine/reflect/Describe.h"
#include "foundation/util/FormatText.h"
#include "online/player/MyInfo.h"
#include "staticdata/records/battle/skills/SkillInfo.h"
#include "staticdata/tables/StaticInfoManager.h"
#include "ui/UIStaticInfo.h"
#include "ui/Widgets.h"

#include <algorithm>

namespace UI2 {

using namespace Engine;
using Common::SkillTooltip::SkillTooltipManager;
using Common::StaticInfo::StaticInfoManager;
using Common::Types::SkillTooltipType;
using Foundation::FormatText;
using ::Lobby::MyInfo;

namespace SkillTooltipParamInfo {

// Fetches all the tooltip numbers of the level and picks one, so a caller with many types repeats
// that fetch for each.
float GetTooltipValue(int skillId, int level, SkillTooltipType type) {
    return Common::SkillTooltip::NumberOf(
        SkillTooltipManager::Instance().GetTooltipNumbers(skillId, level, MyInfo::Instance()->IsMonoStage()),
        type);
}

float GetMajorInfoValue(int skillId, int level, SkillTooltipType type) {
    return Common::SkillTooltip::NumberOf(SkillTooltipManager::Instance().GetMajorInfoNumbers(
                                              skillId, level, MyInfo::Instance()->IsMonoStage()),
                                          type);
}

// Returns the first list of this type. An empty list still counts as a list; only its absence
// gives nullopt.
std::optional<std::vector<int>> GetApplyMonsterIds(int skillId, int level) {
    for (const auto& [type, ids] :
         SkillTooltipManager::Instance().GetIntegerList(skillId, level, MyInfo::Instance()->IsMonoStage()))
        if (type == SkillTooltipType::ApplyMonsterIds)
            return ids;
    return std::nullopt;
}

// Looks at the record's entries, not at the computed lists that GetApplyMonsterIds reads. The two
// can differ, so a true here does not promise any ids.
bool ListsApplyMonsters(const Entries& entries) {
    return std::ranges::count(entries, SkillTooltipType::ApplyMonsterIds, &Entry::TooltipType) > 0;
}

std::string TitleOf(const Entry& entry) {
    // The key decides, not the translated text. Without one, the enum value's name goes into a
    // shared key, such as "UI.Tooltip.Skill.ApplyMonsterIds.Title".
    if (!entry.Title.Key.empty())
        return entry.Title.GetValue();
    return Translate(FormatText("UI.Tooltip.Skill.{0}.Title", EnumName(entry.TooltipType)));
}

bool IsUpgradable(int skillId) {
    // IsSkill stands first so that SkillInfos is not asked for an id that is no skill. An owner
    // other than 0 marks a summoner's skill.
    const bool isSummoners = UIStaticInfo::IsSkill(skillId) &&
                             StaticInfoManager::Instance().SkillInfos()[skillId]->OwnerActorId != 0;
    return isSummoners ? CardLevels::IsSummonerUpgradable(skillId) : CardLevels::IsUpgradable(skillId);
}

std::string CastTypeText(int skillId, std::string_view part) {
    // A skill with the instant type None counts as reserve: for "Name" its key is
    // "UI.Tooltip.Skill.CastType.Reserve.Name". Any other instant type takes the second word.
    const bool isReserve = StaticInfoManager::Instance().SkillInfos()[skillId]->InstantSkillType() ==
                           Common::Types::InstantSkillType::None;
    return Translate(FormatText("UI.Tooltip.Skill.CastType.{0}.{1}", isReserve ? "Reserve" : "Insant", part));
}

}

}
