#pragma once

#include "battle/ai/shots/ShotAction.h"
#include "engine/scene/Component.h"
#include "foundation/shared/Types.h"

#include <glm/vec3.hpp>

#include <deque>
#include <memory>
#include <string>
#include <utility>
#include <vector>

namespace Battle {

class Actor;
class IStatusController;
class ShotBehaviour;
class SkillBehaviour;
class SkillManager;

// A shot that a mission's script has the AI play.
struct AIShotInfo {
    int ShotMonsterSerial = 0;
    glm::vec3 Direction{0};                           // used as it is
    std::vector<std::pair<int, int>> InstantSkillIds; // skill and target
    std::vector<int> ReserveSkillIds;
    float DragTime = 0;
};

// The base of every computer opponent. It touches neither the battle nor the network: like a player it picks
// a monster, drags and lets go, all through its seat.
class AbstractAI : public Engine::Component {
public:
    using TeamType = Common::Types::TeamType;

    // On an object of its own, named as the id. None when no kind has that id.
    static Engine::Ref<AbstractAI> Create(const std::string& aiId, Engine::Ref<AIController> aiHandler,
                                          TeamType team, ActorContainer& actorContainer,
                                          IStatusController& statusController);
    AbstractAI();
    ~AbstractAI() override;
    // The battle is over: it lets go of its drag, and begins no other.
    void Release() { _shotHost.reset(); }

    TeamType Team() const { return _team; }
    Battle::SkillManager& SkillManager() const { return *_skillManager; }
    Battle::SkillBehaviour& SkillBehaviour() const { return *_skillBehaviour; }

    // Its own that are alive and may be chosen, in the container's order.
    std::vector<Engine::Ref<Actor>> ShotableMonsters() const;
    // Its monster that has the turn, or else the first that may shoot, or else none and a line in the log.
    Engine::Ref<Actor> TurnMonster() const;

    // What a mission's script asks of it. Call DoShot after reserving a shot for a turn that has begun.
    void SetShotAction(ShotCommand::ShotAction action) { _shotAction = std::move(action); }
    void SetShotInfo(AIShotInfo info) { _reservedShotInfos.push_back(std::move(info)); }
    std::deque<AIShotInfo>& GetShotInfos() { return _reservedShotInfos; }
    // Whether the monster of the oldest reserved shot may shoot.
    bool CanShotByShotInfo() const;
    // Plays that shot, and throws when it may not.
    Engine::Routine ShotByShotInfo();

    // At every change of turn, and then, on its own turns, DoShot.
    virtual void OnChangeTurn(TeamType currentTeam, bool turnSkipped);
    virtual void DoShot() {}

protected:
    // Once its fields are set.
    virtual void Init();
    // The routine ends early when the turn goes to the player, whose monster it would otherwise fling.
    void StartShot(Engine::Routine shot);

    Engine::Ref<AIController> _aiHandler;
    Engine::Ref<ActorContainer> _actorContainer;
    Engine::Ref<IStatusController> _statusController;
    ShotCommand::ShotAction _shotAction;
    std::unique_ptr<ShotBehaviour> _shotBehaviour;

private:
    TeamType _team{};
    std::deque<AIShotInfo> _reservedShotInfos;
    std::unique_ptr<Battle::SkillManager> _skillManager;
    std::unique_ptr<Battle::SkillBehaviour> _skillBehaviour;
    std::unique_ptr<Engine::Object> _shotHost; // the running shots end with it
};

}
