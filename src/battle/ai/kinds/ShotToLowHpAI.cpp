/*
 * Sends the skills its kind names, and aims by the query for weakened targets with the shooter's
 * own attack size.
 */
#include "battle/ai/kinds/ShotToLowHpAI.h"

#include "battle/ai/AIController.h"
#include "battle/ai/shots/ShotPoints.h"
#include "battle/core/actors/Actor.h"

namespace Battle {

using namespace Engine;

Routine ShotToLowHpAI::Prepare() {
    for (const auto& [skillId, targetSerial] : GetUseSkillIds())
        _aiHandler->OnUseSkill(skillId, targetSerial);
    // With no `co_yield` above, this line is what makes the function a coroutine.
    co_return;
}

glm::vec3 ShotToLowHpAI::GetShotDirection(Ref<Actor> shotMonster) {
    return ShotPoints::FindDirection(shotMonster, ShotPoints::GetPointFinishOffLowHp,
                                     shotMonster->AttackSize());
}

}
