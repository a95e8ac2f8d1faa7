/*
 * Waits a random 0.2 to 0.7 seconds and aims by the arena's search for the best direction, within
 * the guide line's limits on bounces. The tutorial kind replaces only its first direction.
 */
#include "battle/ai/kinds/ShotToTeamAI.h"

#include "battle/core/actors/Actor.h"
#include "battle/core/queries/ArenaHelper.h"
#include "battle/core/world/Tables.h"
#include "battle/input/AimingContext.h"
#include "engine/math/Random.h"
#include "engine/math/Vectors.h"
#include "staticdata/records/battle/ArrowInfo.h"

namespace Battle {

using namespace Engine;

Routine ShotToTeamAI::Prepare() {
    co_yield Seconds{Random::Float(0.2f, 0.7f)};
}

glm::vec3 ShotToTeamAI::GetShotDirection(Ref<Actor> shotMonster) {
    return ArenaHelper::GetShotDirection(
        shotMonster, ArenaHelper::GetBestShotDirection, shotMonster->GuideLineMonsterBoundCount(),
        Aiming::Settings().GuideLine().WallBoundCount, 2, shotMonster->AttackSize());
}

glm::vec3 Tutorial2AI::GetShotDirection(Ref<Actor> shotMonster) {
    // Reads and clears the flag in one step, so the fixed direction is given once.
    if (std::exchange(_first, false))
        return Normalise(glm::vec3(-0.9f, 0, 0.23f));
    return ShotToTeamAI::GetShotDirection(shotMonster);
}

}
