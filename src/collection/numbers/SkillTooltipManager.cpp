/*
 * Answers three queries about a skill card's numbers through one lookup, Get. The first request
 * for a skill, level and mono flag builds a tooltip from the skill's record, and later ones find
 * it in the map. The helper at the end is separate from that cache and keeps no state.
 */
#include "collection/numbers/SkillTooltipManager.h"

#include "engine/OfThisRun.h"
#include "staticdata/records/battle/skills/SkillInfo.h"
#include "staticdata/tables/StaticInfoManager.h"

namespace Common::SkillTooltip {

SkillTooltipManager& SkillTooltipManager::Instance() {
    return Engine::OfThisStart<SkillTooltipManager>();
}

const NumberList& SkillTooltipManager::GetTooltipNumbers(int skillId, int level, bool isMono) {
    return Get(skillId, level, isMono).GetToolTipNumbers();
}

const NumberList& SkillTooltipManager::GetMajorInfoNumbers(int skillId, int level, bool isMono) {
    return Get(skillId, level, isMono).GetMajorInfoNumbers();
}

const IntegerList& SkillTooltipManager::GetIntegerList(int skillId, int level, bool isMono) {
    return Get(skillId, level, isMono).GetIntegerList();
}

const ISkillTooltip& SkillTooltipManager::Get(int skillId, int level, bool isMono) {
    const std::tuple key(skillId, level, isMono);
    if (const auto known = _tooltips.find(key); known != _tooltips.end())
        return known->second;
    // One shared empty tooltip answers for ids without a record. It is not put in the map, so such
    // an id is looked up in the tables at each call.
    static const ISkillTooltip none;
    const auto skill = StaticInfo::StaticInfoManager::Instance().SkillInfos()[skillId];
    // Entries of a std::map stay in place when others are added, so the returned reference
    // outlives later calls.
    return skill ? _tooltips.try_emplace(key, *skill, level, isMono).first->second : none;
}

// MonsterDamage applies only when isSummoner is false, SummonerDamage only when it is true. A type
// that is not listed applies to both, so a new type for one target needs a case here.
bool SkillTooltipHelper::IsUsableToolTipType(Types::SkillTooltipType tooltipType, bool isSummoner) {
    switch (tooltipType) {
        using enum Types::SkillTooltipType;
    case MonsterDamage:
    case PercentMonsterDamage:
    case SplashMonsterDamage:
    case AdditionalComboActionDamageToMonster:
    case AdditionalSlingActionDamageToMonster:
    case AdditionalNormalAttackDamageToMonster:
    case MonsterTotalDamage:
        return !isSummoner;
    case SummonerDamage:
    case PercentSummonerDamage:
    case SplashSummonerDamage:
    case AdditionalComboActionDamageToSummoner:
    case AdditionalSlingActionDamageToSummoner:
    case AdditionalNormalAttackDamageToSummoner:
    case SummonerTotalDamage:
        return isSummoner;
    default:
        return true;
    }
}

}
