#include "battle/ai/kinds/TurnMonsterAI.h"

#include "battle/ai/shots/SimulatedDrag.h"
#include "battle/core/actors/Actor.h"
#include "engine/math/Random.h"
#include "foundation/core/Debug.h"

namespace Battle {

using namespace Engine;

void TurnMonsterAI::DoShot() {
    // Such a shot would stay at the head for good, and a stage has no timer to end the turn.
    auto& reserved = GetShotInfos();
    for (; !reserved.empty() && !CanShotByShotInfo(); reserved.pop_front())
        Debug::LogWarningFormat("The AI drops the reserved shot of monster {}, which cannot shoot",
                                reserved.front().ShotMonsterSerial);
    StartShot(reserved.empty() ? StupidControlProcess() : ShotByShotInfo());
}

Routine TurnMonsterAI::StupidControlProcess() {
    const float time = Random::Float(0.7f, 1);
    co_yield Prepare();
    const Ref<Actor> shooter = TurnMonster();
    if (!shooter)
        co_return;
    SimulatedDrag drag(_aiHandler, _actorContainer, shooter->Serial());
    drag.Pick();
    drag.Press();
    co_yield SimulatedDrag::Interval();
    if (!shooter) // the stage was reset
        co_return;
    const glm::vec3 direction = SimulatedDrag::DirectionOrFallback(GetShotDirection(shooter));
    co_yield drag.PullFor(time, direction);
    drag.Shoot(direction);
}

}
