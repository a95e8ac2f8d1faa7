#pragma once

#include "engine/base/Ref.h"
#include "engine/routine/Routine.h"
#include "foundation/shared/Types.h"

#include <memory>
#include <optional>
#include <vector>

namespace Engine {
class SceneObject;
}

namespace Battle {

class Actor;
class ActorBase;
class ActorContainer;
class IStatusController;
namespace Movers {
class MoveTargetWithCurvedMissileInfo;
}

// A monster that has fallen dies at the turn's end, and sends a missile at its own summoner.
class MonsterDeaths final : public Engine::Object {
public:
    using TeamType = Common::Types::TeamType;

    MonsterDeaths(ActorContainer& actorContainer, IStatusController& statusController);
    ~MonsterDeaths() override;

    void Update(float seconds);
    // Lasts until the side's missiles have landed.
    Engine::Routine ProcessDeadMonsterRoutine(TeamType team);
    void AfterSyncAlive();

private:
    using Missile = Movers::MoveTargetWithCurvedMissileInfo;

    struct Payback {
        std::unique_ptr<Missile> Mover;
        std::optional<TeamType> FliesAt; // the summoner of that side
    };

    void OnActorAdded(Engine::Ref<Actor> actor);
    void OnHpChanged(Engine::Ref<ActorBase> monster, int previousHp, int delta,
                     Common::Types::ChangeHpReason reason);
    void OnDead(Engine::Ref<ActorBase> monster);
    void OnMissileArrived(Engine::Ref<Engine::SceneObject> target, float damage);
    bool HasMissileInFlight(TeamType team) const;

    Engine::Ref<ActorContainer> _actorContainer;
    Engine::Ref<IStatusController> _statusController;
    Engine::Ref<Engine::SceneObject> _missileParent;
    std::vector<Payback> _missiles;
    std::vector<size_t> _activeMissileIndex; // those that ride on a fallen monster
    size_t _missileIndex = 0;
};

}
