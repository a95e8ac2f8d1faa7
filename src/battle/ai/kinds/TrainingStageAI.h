#pragma once

#include "battle/ai/AbstractAI.h"
#include "battle/ai/shots/ShotBehaviour.h"

#include <span>

namespace Battle {

class ActorBase;

// The most thorough opponent: it tries every direction of every monster that may shoot, and plays the best.
// It uses no skills, and heeds no script.
class TrainingStageAI final : public AbstractAI {
public:
    using TouchedActors = std::span<const Engine::Ref<ActorBase>>;

    void OnChangeTurn(TeamType currentTeam, bool turnSkipped) override;

    // Best first; chance orders the equal ones.
    std::vector<ScoredShot> CalculateShotInfo() const;
    // Of a path that touches these, in this order.
    int GetDirectionPoint(const Actor& shooter, TouchedActors touched) const;
    int GetComboActivatePoint(const Actor& monster) const;

private:
    Engine::Routine TurnStartProcess();
    std::vector<ScoredShot> CalculateShotPoints(Engine::Ref<Actor> shooter) const;
    TouchedActors RemoveTouchActorsAfterStop(const Actor& shooter, TouchedActors touched) const;
    int GetTouchActorPoint(TouchedActors touched, bool goesForSummoner) const;
};

}
