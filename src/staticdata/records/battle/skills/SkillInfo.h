#pragma once

#include "staticdata/locale/LocaleType.h"
#include "staticdata/records/battle/HitFreezeInfo.h"
#include "staticdata/tables/IdCollections.h"
#include "staticdata/tables/KeyData.h"
#include "staticdata/tables/RecordPart.h"

#include <memory>
#include <string>
#include <vector>

namespace Common::StaticData::Skill {

// The staging of a cast. Times are in seconds.
struct ShotActionInfo {
    float Skill_StartTime = 0;
    // By the speaker's id.
    RecordPart<IdAudioCollection<int>> SpeechSoundCollection = std::make_shared<IdAudioCollection<int>>();
    float SkillAtk_Animation_DelayTime = 0;
    VAHeader SkillAtk_Monster_Effect_Path;
    VAHeader SkillAtk_Summoner_Effect_Path;
    float SkillAtk_StartTime = 0; // after the animation's delay
    Types::SkillSpeechType SpeechType = Types::SkillSpeechType::None;
    float PauseTime = 0;
    bool IsDeadlySkillCost = true; // its cost counts toward the grand shot
};

// The staging of what a skill does between two turns.
struct IntervalActionInfo {
    LocaleType SpeechText;
    RecordPart<IdAudioCollection<int>> SpeechSoundCollection = std::make_shared<IdAudioCollection<int>>();
    float SummonerAnimation_DelayTime = 0;
    int SummonerAnimationIndex = 0;
    float AttackStartTime = 0;
    VAHeader Summoner_Effect;
};

// A card that is cast during a battle. Every record is one of the kinds of SkillKinds.h.
struct SkillInfo : IntegerKeyData {
    // All targets that an instant cast may pick, as bits; None for a skill that goes with a shot.
    Types::InstantSkillType InstantSkillType() const;
    // From the start of the cast until the skill takes effect. NullReferenceError without a `ShotAction`.
    virtual float ProcessTime() const;
    // The name of the calculator of the card's numbers, which is that of the kind. Throws for a kind without
    // one.
    virtual std::string GetTooltipType() const;
    virtual std::vector<std::string> GetBuffIds() const { return {}; }

    int OwnerActorId = 0; // whose own skill it is; 0 for a card that any deck may take
    std::vector<Types::InstantSkillType> InstantSkillTypes;
    Types::DamageType DamageType = Types::DamageType::Normal;
    int UsingCost = 0;     // mana
    float UsingHpRate = 0; // the share of its hit points that the summoner pays
    int RewardMp = 0;
    float RewardMpDelayTime = 0;
    LocaleType Name;
    LocaleType SpeechText;
    LocaleType CastType_Tooltip;
    std::string PrefabPath; // of the object that plays it
    std::string ExplanationVideoPath;
    int SummonerSkillAttackAnimationIndex = 0;
    VAHeader HitEffectPath;
    bool SummonerRotateToTarget = false;
    float RotateTime = 0;
    std::string HitActorShakeId;
    std::string HitCameraShakeId;
    std::string NoHitCameraShakeId;
    std::vector<std::string> DescTextList;
    LocaleType DescText;
    Types::MonsterGrade SkillGrade = Types::MonsterGrade::Common;
    int MinimumArena = 0;
    bool IsHide = false;
    bool IsUsable = true;
    int AvailableStackCount = 0; // on one actor; 0 sets no limit
    int CoolTimeTurn = 0;
    RecordPart<HitFreezeInfo> FreezeInfo;
    RecordPart<ShotActionInfo> ShotAction;
    RecordPart<IntervalActionInfo> IntervalAction;
    float NextSkillActiveTime = 3;
    std::vector<Types::SkillParamType> TableTypes; // the rows that each level has
    float PostDelay = 0;                           // before the turn goes on
    bool IsHitTheFirstTargetFreeze = true;
    float AliveTime = 0;
    std::string ActionMessage;

protected:
    SkillInfo() = default;
};

}
