#pragma once

#include "engine/scene/Component.h"
#include "foundation/shared/SimulationFrames.h"

namespace Battle {

class Actor;
class ActorContainer;

// Lets the summoners comment on the battle, one comment at a time. It changes nothing of the battle itself.
class SituationController final : public Engine::Component {
public:
    using TeamType = Common::Types::TeamType;

    SituationController();
    ~SituationController() override;
    void Init(ActorContainer& actorContainer);

    // Those that the server foresees for the shot that begins.
    void SetSimulatedSitautions(std::vector<Common::Simulation::SituationInfo> situations);

    void OnChangeTurn(TeamType team, bool skipped);
    void OnSkillCasting(Engine::Ref<Actor> summoner, int deadlySkillCost);
    void CleanUp(TeamType team);
    void TurnEnd();
    void OnStageEnd(TeamType wonTeam);

protected:
    void FixedStep() override;

private:
    struct Situations;

    std::unique_ptr<Situations> _situations;
    std::vector<Common::Simulation::SituationInfo> _situationInfos;
};

}
