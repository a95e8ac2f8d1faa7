#pragma once

#include "engine/base/Ref.h"
#include "engine/routine/Routine.h"
#include "foundation/shared/Types.h"

#include <vector>

namespace Engine {
class SceneObject;
}

namespace Battle {

class ActorContainer;
namespace Movers {
class MoveTargetWithCurvedMissileInfo;
}

// Shows the mana that a side's living monsters bring their summoner at the start of its turn.
class MonsterAliveGainMpController final : public Engine::Object {
public:
    explicit MonsterAliveGainMpController(ActorContainer& actorContainer);
    ~MonsterAliveGainMpController() override;

    void Update(float seconds);
    // Posts the gain when all missiles have landed.
    Engine::Routine ProcessAliveGainMp(Common::Types::TeamType turnTeam, int gainMp);

private:
    using Missile = Movers::MoveTargetWithCurvedMissileInfo;

    Missile& IdleMissile();

    Engine::Ref<ActorContainer> _actorContainer;
    Engine::Ref<Engine::SceneObject> _missileParent;
    std::vector<std::unique_ptr<Missile>> _missiles;
};

}
