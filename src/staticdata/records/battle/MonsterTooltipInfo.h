#pragma once

#include "staticdata/locale/LocaleType.h"
#include "staticdata/tables/KeyData.h"
#include "staticdata/tables/RecordPart.h"

#include <string>
#include <vector>

namespace Common::StaticData::Tooltip {

enum class MonsterCategory { Attack, Hp, Balance, Special };

// Which of a monster's actions a number is about.
enum class ActionType { Sling, Combo, Auto };

enum class MonsterTooltipType {
    NONE = -1,
    TargetCount,
    Distance,
    HitCount,
    Radius,
    Count,
    LaserRadius,
    LaserDistance,
    DamageForActor,
    DamageForSummoner,
    AreaDamageForActor,
    AreaDamageForSummoner,
    MinionCount,
    MinionHp,
    SealComboActionTurn,
    MaxChainCount,
    ReturnDistance,
    MissileCount,
    MaxShootCount,
    AliveTurn,
    GainMp,
    Shield,
    PercentDamageForActor,
    PercentDamageForSummoner,
    Width,
    Height,
    NormalDamageRate,
    AliveGainMp,
    EachMpCount,
    AddNormalDamageToMonster,
    AddNormalDamageToSummoner,
    IncreaseHitDamping,
    PushDamageRate,
    IncreaseDamageRate,
    TotalDamageForActor,
    TotalDamageForSummoner,
    TargetHeal
};

// What a monster's card tells about it, by the monster's id.
struct MonsterTooltipInfo : IntegerKeyData {
    // One line with a number.
    struct TooltipInfo {
        std::string SpriteName;
        MonsterTooltipType TooltipType = MonsterTooltipType::TargetCount;
        LocaleType Title;
        ActionType ValueType = ActionType::Sling;
    };
    // The chart, from 0 to MaxScore.
    struct AbilityInfo {
        int MaxScore = 0;
        int Hp = 0;
        int SlingActionDamage = 0;
        int ComboActionDamage = 0;
        int Range = 0;
        int Utility = 0;
    };
    // The few numbers that stand first.
    struct MajorInfo {
        std::vector<RecordPart<TooltipInfo>> SlingActionParams;
        std::vector<RecordPart<TooltipInfo>> ComboActionParams;
    };
    struct DescriptionInfo {
        LocaleType Name;
        LocaleType Description;
    };

    MonsterCategory CategoryType = MonsterCategory::Attack;
    RecordPart<AbilityInfo> Ability;
    RecordPart<MajorInfo> MajorInfoParam;
    std::vector<RecordPart<TooltipInfo>> SlingActionParams;
    std::vector<RecordPart<TooltipInfo>> ComboActionParams;
    // None for an action that the monster does not have
    RecordPart<DescriptionInfo> IntroduceDescription;
    RecordPart<DescriptionInfo> ComboActionDescription;
    RecordPart<DescriptionInfo> SlingActionDescription;
    RecordPart<DescriptionInfo> AutoActionDescription;
};

}
