/*
 * Groups the timings and effect paths that accompany a summoner's shots and battle events in one
 * record, found by integer id. Shot covers the normal, skill and deadly forms of a shot, and
 * Situation gives single events a path each. Events that depend on an amount hold a ratio or a
 * count beside the path.
 */
#pragma once

#include "staticdata/tables/KeyData.h"
#include "staticdata/tables/RecordPart.h"
#include "staticdata/tables/VAHeader.h"

#include <memory>
#include <vector>

namespace Common::StaticData {

// How one summoner acts, by its id.
struct SummonerDirectingInfo : IntegerKeyData {
    // The wind-up before a monster flies.
    struct ShotInfo {
        struct NormalInfo {
            float ShotBeginAnimationTime = 0;
            float ShotDelayTime = 0;
            VAHeader ShotReadyEffectPath;
            VAHeader ShotEndEffectPath;
        };
        struct SkillInfo {
            float ShotAnimation_DelayTime = 0;
            float ShotBeginAnimationTime = 0;
            float Shot_DelayTime = 0;
            VAHeader ShotReadyEffectPath;
            VAHeader ShotEndEffectPath;
        };
        // Inherits the skill timings and effects, so code that takes a SkillInfo can show a deadly
        // shot too.
        struct DeadlySkillInfo : SkillInfo {
            int MinMana = 0;
            int DeadlySkillShot_AnimationIndex = 0;
        };

        // The grandest that so much mana pays for; null when it pays for none.
        const DeadlySkillInfo* FindDeadlySkill(int mana) const;

        RecordPart<NormalInfo> Normal;
        RecordPart<SkillInfo> Skill;
        // Several tiers can stand side by side, told apart by MinMana.
        std::vector<RecordPart<DeadlySkillInfo>> DeadlySkills;
    };

    // Its effect or voice when something happens.
    struct SituationInfo {
        struct HpRatio {
            float Ratio = 0;
            VAHeader EffectPath;
        };
        struct KillMonsterCount {
            int Count = 0; // in one turn
            VAHeader EffectPath;
        };

        VAHeader LetsGoQuillfen; // the opening cheer
        VAHeader FirstTurn;
        VAHeader Appear;
        VAHeader ReviveMonster;
        VAHeader SummonerActionActivate;
        VAHeader ShieldRemoved;
        VAHeader TurnPenalty;
        VAHeader ForceTurnEndOtherTeam;
        VAHeader Win;
        VAHeader DefaultDead;
        VAHeader NonRageModeDead;
        VAHeader MonsterDeadDamageDead;
        VAHeader StartRageMode;
        // Starts as a default object, so it can be read with ratio 0 until data replaces it.
        RecordPart<HpRatio> WinAvailable = std::make_shared<HpRatio>();
        std::vector<RecordPart<HpRatio>> TotalHitSummonerDamages;
        std::vector<RecordPart<KillMonsterCount>> KillMonsterCounts;
    };

    // Unlike Situation, gets no default object here.
    RecordPart<ShotInfo> Shot;
    RecordPart<SituationInfo> Situation = std::make_shared<SituationInfo>();
};

}
