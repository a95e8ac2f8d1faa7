/*
 * Defines a Make function that returns null for each listed kind. StepController logs such a
 * condition and passes over it, so a step that lists one goes on without it, and a step left with
 * no conditions at all is checked for completion as soon as it is entered.
 */
#include "battle/mission/steps/AbstractCondition.h"

// Kinds that are still to be written: the factory answers them as unknown.
#define PLANNED(Kind)                                                                                        \
    std::unique_ptr<AbstractCondition> Make##Kind() {                                                        \
        return nullptr;                                                                                      \
    }

namespace Battle::ConditionClass {
// The name is pasted behind Make, so this line defines MakeUseSkillHand. A kind that gets a real
// Make function must leave this list, or the function would be defined twice.
PLANNED(UseSkillHand)
PLANNED(UseSkillAlarm)
PLANNED(UseSkillAlarmInNoviceTier)
PLANNED(UseSummonerSkillAlarm)
PLANNED(SummonerFaintAlarm)
PLANNED(WeakEnemyMonsterAlarm)
PLANNED(ZoomCamera)
PLANNED(WaitForTurnEnd)
PLANNED(WaitForChangeTurn)
PLANNED(WaitForChangeTurnIfTurnEndStopped)
PLANNED(WaitForTurnEndAvailable)
PLANNED(StopTurnEndWhenClear)
PLANNED(StopTurnEnd)
PLANNED(SlingHitEnemy)
PLANNED(WhenSummonerDead)
PLANNED(ActivateNComboAction)
PLANNED(ActivateNSlingAction)
PLANNED(StopOnlyPlayerTurn)
PLANNED(TurnSequence)
PLANNED(SummonerActionEnable)
PLANNED(SummonDeckMonsters)
PLANNED(SummonDeckSummoner)
PLANNED(UseDeckSkills)
PLANNED(ApplyRuleInfo)
PLANNED(SummonMonsterByClientParam)
PLANNED(Tutorial1FirstComboActivate)
PLANNED(Tutorial2FirstKillMonster)
PLANNED(Tutorial2ComboActionAlarm)
PLANNED(Tutorial3ShowSummonerSkill)
PLANNED(Tutorial4ShowShield)
PLANNED(Tutorial4ShowShieldDestroy)
PLANNED(Tutorial4ShowShieldEmerge)
PLANNED(TutorialSystemMessage)
PLANNED(TutorialNpcMessage)
PLANNED(SummonerSpeechBubble)
}
