/*
 * Describes EffectInfo to the reflection layer, member by member, so that generic code can reach
 * the shared battle effects by name.
 */
#include "staticdata/records/battle/EffectInfo.h"

#include "engine/reflect/Describe.h"

using namespace Common::StaticData;

// The empty parentheses are the place for base records, and EffectInfo has none, not even a key. A
// path added to the struct must be added to this list as well, or it stays undescribed.
DESCRIBE_RECORD(EffectInfo, (),
                (SlingShotCancelEffectPath, EnemyCollideRangeEffectPath, OurTeamCollideRangeEffectPath,
                 HitWallEffectPath, OurMonsterHitEffectPath, OurSummonerHitEffectPath, ActiveTurnEffectPath,
                 EnemyNextTurnEffectPath, PushedTrailEffectPath, CurvedArrowTargetEffectPath,
                 ShieldEffectPath, SummonerProtectionEffectPath, SummonerProtectionHitEffectPath,
                 SummonerPreotectionEmergeEffectPath, SummonerFaintHitEffectPath, ProtectionDestroyEffectPath,
                 SummonerFaintEffectPath, OurTeamShotableMonsterEffectPath,
                 OurTeamNotShotableMonsterEffectPath, EnemyShotableMonsterEffectPath,
                 EnemyNotShotableMonsterEffectPath, InstantSkillPickableMonsterEffectPath,
                 SealComboActionEffectPath, ArrowSpinEffectPath, TutorialEnemyMarkPath,
                 TutorialOurTeamMarkPath, TutorialActiveTurnMarkPath, SummonerDeadEffectPath,
                 ShotReleaseEffectPath, SlingShotGuideLineHeaderEffectPath))
