/*
 * Turns a skill's tooltip record into lists of numbers. The constructor asks SkillTooltipKind for
 * what the skill's kind contributes, then a short-lived Calculator walks the lines of the record
 * and works out a number for each line it knows, from the skill, the kind, the parameter tables or
 * the buff. The full list and the major list go through the same code, so a type has the same
 * value in both.
 */
#include "collection/numbers/ISkillTooltip.h"

#include "collection/numbers/BuffNumbers.h"
#include "staticdata/records/battle/actions/ActionParts.h"
#include "staticdata/records/battle/skills/SkillInfo.h"
#include "staticdata/records/battle/skills/SkillTables.h"
#include "staticdata/records/battle/skills/SkillTooltipInfo.h"
#include "staticdata/tables/Parameters.h"

#include <algorithm>

namespace Common::SkillTooltip {
namespace {

using StaticData::Skill::SkillInfo;
using StaticData::Skill::SkillTooltipInfo;
using StaticInfo::StaticInfoManager;
using Types::SkillParamType;
using Types::SkillTooltipType;
using enum SkillTooltipType;
using Lines = std::vector<StaticData::RecordPart<SkillTooltipInfo::TooltipInfo>>;

// The ranges rest on the order of the enumerators: a type moved or inserted between these bounds
// becomes a common number, and one left outside shows up only through the kind's own numbers.
bool IsCommonNumber(SkillTooltipType type) {
    return (type >= UsingHpRate && type <= ShieldAliveTurn) ||
           (type >= DampingSpeed && type <= SummonerTotalDamage);
}

// Holds references to the record, the tooltip and the kind, so it must not outlive them; the
// constructor below uses it up while all three are alive.
struct Calculator {
    const SkillInfo& Skill;
    const SkillTooltipInfo& Tooltip;
    const SkillTooltipKind& Kind;
    int Level;
    bool IsMono;

    // Only what the full list shows is sure to have rows.
    bool IsListed(SkillTooltipType type) const {
        return std::ranges::any_of(Tooltip.TooltipParams,
                                   [&](const auto& line) { return line->TooltipType == type; });
    }

    // One row holds the values against monsters and summoners side by side. A type missing from
    // the full list gives 0 without a look at the table, even when the major list names it.
    float GetSkillTableValue(SkillTooltipType type, SkillParamType param, bool isMonsterValue) const {
        if (!IsListed(type))
            return 0;
        const auto row = StaticInfo::Parameters(IsMono).SkillTable().Get({Skill.Id, Level, param});
        return isMonsterValue ? row->MonsterValue : row->SummonerValue;
    }

    // Without hit counts of its own, a kind deals the direct damage MaxHitCount times and the
    // splash is ignored. With them, 3 direct hits of 100 and 2 splash hits of 40 make 380. Both
    // damages come through Number, so one that the full list lacks adds 0 to the total.
    float Total(SkillTooltipType direct, SkillTooltipType splash) const {
        if (!Kind.TotalHits)
            return Number(direct) * Kind.MaxHitCount;
        return Number(direct) * Kind.TotalHits->Direct + Number(splash) * Kind.TotalHits->Splash;
    }

    float Number(SkillTooltipType type) const {
        // Null for a skill without percent damage, which then shows 0 for both percent types.
        const auto* percent = dynamic_cast<const StaticData::Action::IPercentDamagable*>(&Skill);
        switch (type) {
            // clang-format off
        case UsingHpRate:           return IsListed(type) ? Skill.UsingHpRate : 0;
        case RewardMp:              return IsListed(type) ? float(Skill.RewardMp) : 0;
        case SummonerDamage:        return GetSkillTableValue(type, SkillParamType::Damage, false);
        case MonsterDamage:         return GetSkillTableValue(type, SkillParamType::Damage, true);
        case SplashSummonerDamage:  return GetSkillTableValue(type, SkillParamType::SubDamage, false);
        case SplashMonsterDamage:   return GetSkillTableValue(type, SkillParamType::SubDamage, true);
        case Hp:                    return GetSkillTableValue(type, SkillParamType::Hp, true);
        case Shield:                return GetSkillTableValue(type, SkillParamType::Shield, true);
        case HpRate:                return GetSkillTableValue(type, SkillParamType::HpRate, true);
        case PercentSummonerDamage: return percent != nullptr ? percent->GetPercentDamageForSummoner() : 0;
        case PercentMonsterDamage:  return percent != nullptr ? percent->GetPercentDamageForActor() : 0;
        case MaxHitCount:           return Kind.MaxHitCount;
        case Count:                 return Kind.Count;
        case HitInterval:           return Kind.HitInterval;
        case PushSpeed:             return Kind.PushSpeed;
        case Radius:                return Kind.Radius;
        case AliveTurn:             return float(Kind.AliveTurn);
        case ShieldAliveTurn:       return float(Kind.ShieldAliveTurn);
        case DampingSpeed:          return Kind.DampingSpeed;
        case MonsterTotalDamage:    return Total(MonsterDamage, SplashMonsterDamage);
        case SummonerTotalDamage:   return Total(SummonerDamage, SplashSummonerDamage);
        // clang-format on
        default:
            // What is left may be a rate of the buff. The kind's list translates the tooltip type
            // into the buff's status; a type that is not in it gives 0.
            const auto rate = std::ranges::find(Kind.BuffRates, type, &BuffRate::Number);
            return rate != Kind.BuffRates.end() ? BuffNumbers::Value(Kind.BuffId, Level, rate->Status, IsMono)
                                                : 0;
        }
    }

    // What only this kind has comes after all that the kinds share.
    NumberList GetNumberFromParams(const Lines& lines) const {
        // Two passes over the same lines keep the common numbers ahead of the kind's own, each
        // group in the order of the record. A type that was both common and the kind's own would
        // be listed twice.
        NumberList numbers;
        for (const auto& line : lines)
            if (IsCommonNumber(line->TooltipType))
                numbers.emplace_back(line->TooltipType, Number(line->TooltipType));
        for (const auto& line : lines)
            if (const auto own = Kind.OwnNumbers.find(line->TooltipType); own != Kind.OwnNumbers.end())
                numbers.emplace_back(*own);
        return numbers;
    }

    IntegerList GetListFromParams(const Lines& lines) const {
        IntegerList lists;
        for (const auto& line : lines)
            if (line->TooltipType == ApplyMonsterIds)
                lists.emplace_back(ApplyMonsterIds, Kind.ApplyMonsterIds);
        return lists;
    }
};

}

float NumberOf(const NumberList& numbers, SkillTooltipType type) {
    // Should a type occur twice, the first one counts.
    const auto found = std::ranges::find(numbers, type, &NumberList::value_type::first);
    return found != numbers.end() ? found->second : 0;
}

ISkillTooltip::ISkillTooltip(const SkillInfo& staticInfo, int level, bool isMono) {
    // Comes before the check for a tooltip record, so a kind that nobody reads throws even for a
    // skill without a record.
    const SkillTooltipKind kind = SkillTooltipKind::Of(staticInfo);
    const auto tooltip = StaticInfoManager::Instance().SkillTooltipInfos()[staticInfo.Id];
    // A skill without a tooltip record keeps its three lists empty.
    if (!tooltip)
        return;
    const Calculator calculator{staticInfo, *tooltip, kind, level, isMono};
    _numbers = calculator.GetNumberFromParams(tooltip->TooltipParams);
    _majorNumbers = calculator.GetNumberFromParams(tooltip->MajorInfoParams);
    _list = calculator.GetListFromParams(tooltip->TooltipParams);
}

}
