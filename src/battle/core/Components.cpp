#include "battle/core/actors/Actor.h"
#include "battle/core/actors/Minion.h"
#include "battle/core/looks/AnimationBehaviours.h"
#include "battle/core/world/Obstacles.h"
#include "engine/assets/ComponentClasses.h"

COMPONENTS_OF_ROOM(battle_core) {
    Add<Battle::Actor>();

    Add<Battle::AnimationParameterController>();
    Add<Battle::CheckAnimationFinish>();
    Add<Battle::IgnoreHitAnimation>();
    Add<Battle::RandomIdleAnimation>();
    Add<Battle::Minion>();
    Add<Obstacles::BreakableObstacle>();
}
