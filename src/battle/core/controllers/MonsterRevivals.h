#pragma once

#include "engine/base/Ref.h"
#include "engine/routine/Routine.h"
#include "foundation/shared/Types.h"

#include <map>
#include <vector>

namespace Battle {

class Actor;
class ActorContainer;

// The next turn of a dead monster's side captures it, and a later one brings it back.
class MonsterRevivals final : public Engine::Object {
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

    explicit MonsterRevivals(ActorContainer& actorContainer);

    Engine::Routine RevivePellixedMonsters(TeamType turnTeam, std::vector<int> serialsNotToRevive);
    void PickPellixedMonsters(TeamType turnTeam);
    RevivalInfo& Info(TeamType team) { return _info[team]; }

private:
    void OnActorRemoved(Engine::Ref<Actor> actor);
    std::vector<Engine::Ref<Actor>> TakeReviving(TeamType team, const std::vector<int>& serialsNotToRevive);

    Engine::Ref<ActorContainer> _actorContainer;
    std::vector<Engine::Ref<Actor>> _capturedMonsters;
    std::map<TeamType, RevivalInfo> _info;
};

}
