#pragma once

#include "engine/scene/Component.h"
#include "foundation/shared/Types.h"

#include <glm/vec3.hpp>

#include <deque>
#include <string>
#include <utility>
#include <vector>

namespace Battle {

class AIController;
class ActorContainer;
class IStatusController;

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
    // On an object of its own, named as the id. None when no kind has that id.
    static Engine::Ref<AbstractAI> Create(const std::string& aiId, Engine::Ref<AIController> aiHandler,
                                          Common::Types::TeamType team, ActorContainer& actorContainer,
                                          IStatusController& statusController);

    Common::Types::TeamType Team() const { return _team; }

    void SetShotInfo(AIShotInfo info) { _reservedShotInfos.push_back(std::move(info)); }
    std::deque<AIShotInfo>& GetShotInfos() { return _reservedShotInfos; }
    // Whether the monster of the oldest reserved shot may shoot.
    bool CanShotByShotInfo() const;

    // At every change of turn, and then, on its own turns, DoShot.
    virtual void OnChangeTurn(Common::Types::TeamType currentTeam, bool turnSkipped) {}
    virtual void DoShot() {}

protected:
    // Once its fields are set.
    virtual void Init() {}

    Engine::Ref<AIController> _aiHandler;
    ActorContainer* _actorContainer = nullptr;
    IStatusController* _statusController = nullptr;

private:
    Common::Types::TeamType _team{};
    std::deque<AIShotInfo> _reservedShotInfos;
};

// Never shoots.
class DummyAI final : public AbstractAI {};

}
