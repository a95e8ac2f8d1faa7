/*
 * Picks the deadly skill whose staging fits a summoner's mana, and describes the summoner's shot
 * and situation records for reflection.
 */
#include "staticdata/records/battle/SummonerDirectingInfo.h"

#include "engine/reflect/Describe.h"

namespace Common::StaticData {

// Takes the skill with the highest MinMana that the mana still reaches, so the list needs no
// order. With thresholds 3, 8 and 5, mana 6 gives the skill at 5, and mana 2 gives null. The
// returned pointer is not owned by the caller; the record in DeadlySkills keeps it alive.
auto SummonerDirectingInfo::ShotInfo::FindDeadlySkill(int mana) const -> const DeadlySkillInfo* {
    const DeadlySkillInfo* best = nullptr;
    // The strict comparison keeps the earlier of two skills with equal MinMana.
    for (const auto& skill : DeadlySkills)
        if (skill->MinMana <= mana && (best == nullptr || skill->MinMana > best->MinMana))
            best = skill.get();
    return best;
}

}

using namespace Common::StaticData;

// DeadlySkillInfo names SkillInfo as its base and so lists only the two members it adds.
DESCRIBE_RECORD(SummonerDirectingInfo::ShotInfo::NormalInfo, (),
                (ShotBeginAnimationTime, ShotDelayTime, ShotReadyEffectPath, ShotEndEffectPath))
DESCRIBE_RECORD(SummonerDirectingInfo::ShotInfo::SkillInfo, (),
                (ShotAnimation_DelayTime, ShotBeginAnimationTime, Shot_DelayTime, ShotReadyEffectPath,
                 ShotEndEffectPath))
DESCRIBE_RECORD(SummonerDirectingInfo::ShotInfo::DeadlySkillInfo,
                (SummonerDirectingInfo::ShotInfo::SkillInfo), (MinMana, DeadlySkillShot_AnimationIndex))
DESCRIBE_RECORD(SummonerDirectingInfo::ShotInfo, (), (Normal, Skill, DeadlySkills),
                Element("DeadlySkills", "DeadlySkill"))
DESCRIBE_RECORD(SummonerDirectingInfo::SituationInfo::HpRatio, (), (Ratio, EffectPath))
DESCRIBE_RECORD(SummonerDirectingInfo::SituationInfo::KillMonsterCount, (), (Count, EffectPath))
DESCRIBE_RECORD(SummonerDirectingInfo::SituationInfo, (),
                (LetsGoQuillfen, FirstTurn, Appear, ReviveMonster, SummonerActionActivate, ShieldRemoved,
                 TurnPenalty, ForceTurnEndOtherTeam, Win, DefaultDead, NonRageModeDead, MonsterDeadDamageDead,
                 StartRageMode, WinAvailable, TotalHitSummonerDamages, KillMonsterCounts),
                Element("TotalHitSummonerDamages", "TotalHitSummonerDamage"),
                Element("KillMonsterCounts", "KillMonsterCount"))
DESCRIBE_RECORD(SummonerDirectingInfo, (IntegerKeyData), (Shot, Situation))
