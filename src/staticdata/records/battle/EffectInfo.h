#pragma once

#include "staticdata/tables/VAHeader.h"

namespace Common::StaticData {

// The effects that all battles share. Those of one actor stand in its own record.
struct EffectInfo {
    VAHeader SlingShotCancelEffectPath; // while the pull is inside the zone that cancels it
    VAHeader EnemyCollideRangeEffectPath;
    VAHeader OurTeamCollideRangeEffectPath;
    VAHeader HitWallEffectPath;
    VAHeader OurMonsterHitEffectPath; // where a monster hits one of its own side
    VAHeader OurSummonerHitEffectPath;
    VAHeader ActiveTurnEffectPath;
    VAHeader EnemyNextTurnEffectPath;
    VAHeader PushedTrailEffectPath;
    VAHeader CurvedArrowTargetEffectPath; // where a lobbed monster will land
    VAHeader ShieldEffectPath;
    VAHeader SummonerProtectionEffectPath;
    VAHeader SummonerProtectionHitEffectPath;
    VAHeader SummonerPreotectionEmergeEffectPath;
    VAHeader SummonerFaintHitEffectPath;
    VAHeader ProtectionDestroyEffectPath;
    VAHeader SummonerFaintEffectPath;
    VAHeader OurTeamShotableMonsterEffectPath;
    VAHeader OurTeamNotShotableMonsterEffectPath;
    VAHeader EnemyShotableMonsterEffectPath;
    VAHeader EnemyNotShotableMonsterEffectPath;
    VAHeader InstantSkillPickableMonsterEffectPath;
    VAHeader SealComboActionEffectPath;
    VAHeader ArrowSpinEffectPath;
    VAHeader TutorialEnemyMarkPath;
    VAHeader TutorialOurTeamMarkPath;
    VAHeader TutorialActiveTurnMarkPath;
    VAHeader SummonerDeadEffectPath;
    VAHeader ShotReleaseEffectPath;
    VAHeader SlingShotGuideLineHeaderEffectPath;
};

}
