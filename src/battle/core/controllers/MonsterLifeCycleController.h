#pragma once

#include "engine/base/Ref.h"
#include "engine/routine/Routine.h"
#include "foundation/shared/Types.h"

#include <map>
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

// The deaths and revivals of all monsters of a battle. One that has fallen dies at the turn's end and sends a
// missile at its own summoner; its side's next turn captures it, and a later one brings it back.
class MonsterLifeCycleController final : public Engine::Object {
public:
    using TeamType = Common::Types::TeamType;

    struct RevivalInfo {
        bool Enable = true;
        bool CustomRevivalEnable = false; // else both counts are the number of the side's monsters
        TeamType Team = TeamType::Black;
        int AliveMonsterMinCount = 0;   // nobody revives while so many live
        int RevivingCountOnTheTurn = 0; // at most
        std::vector<Engine::Ref<Actor>> RevivalCandidates;
    };

    MonsterLifeCycleController(ActorContainer& actorContainer, IStatusController& statusController);
    ~MonsterLifeCycleController() override;

    void Update(float seconds);

    // At the turn's end: the first lasts until the side's missiles have landed.
    Engine::Routine ProcessDeadMonsterRoutine(TeamType team);
    void AfterSyncAlive();

    // At a turn's start, in this order.
    Engine::Routine RevivePellixedMonsters(TeamType turnTeam, std::vector<int> serialsNotToRevive);
    void PickPellixedMonsters(TeamType turnTeam);

    RevivalInfo& Info(TeamType team) { return _info[team]; }
    void ReviveSystemEnable(TeamType team, bool enable) { Info(team).Enable = enable; }

private:
    using Missile = Movers::MoveTargetWithCurvedMissileInfo;

    void OnActorAdded(Engine::Ref<Actor> actor);
    void OnActorRemoved(Engine::Ref<Actor> actor);
    void OnHpChanged(Engine::Ref<ActorBase> monster, int previousHp, int delta,
                     Common::Types::ChangeHpReason reason);
    void OnDead(Engine::Ref<ActorBase> monster);
    void OnMissileArrived(Engine::Ref<Engine::SceneObject> target, float damage);
    bool HasMissileInFlight(TeamType team) const;
    std::vector<Engine::Ref<Actor>> TakeReviving(TeamType team, const std::vector<int>& serialsNotToRevive);

    struct Payback {
        std::unique_ptr<Missile> Mover;
        std::optional<TeamType> FliesAt; // the summoner of that side
    };

    Engine::Ref<ActorContainer> _actorContainer;
    Engine::Ref<IStatusController> _statusController;
    Engine::Ref<Engine::SceneObject> _missileParent;
    std::vector<Payback> _missiles;
    std::vector<size_t> _activeMissileIndex; // those that ride on a fallen monster
    size_t _missileIndex = 0;
    std::vector<Engine::Ref<Actor>> _capturedMonsters;
    std::map<TeamType, RevivalInfo> _info;
};

}
