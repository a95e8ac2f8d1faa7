#pragma once

#include "battle/ai/AbstractAI.h"

namespace Battle {

// Does only what the mission's script says: a reserved shot, or else its shot command. At most once a turn.
class TutorialAI final : public AbstractAI {
public:
    void OnChangeTurn(TeamType currentTeam, bool turnSkipped) override;
    void DoShot() override;

private:
    bool _started = false;
};

}
