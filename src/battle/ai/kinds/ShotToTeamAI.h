#pragma once

#include "battle/ai/kinds/TurnMonsterAI.h"

namespace Battle {

// Thinks for a moment, and then goes for the combos of its team-mates.
class ShotToTeamAI : public TurnMonsterAI {
protected:
    glm::vec3 GetShotDirection(Engine::Ref<Actor> shotMonster) override;

private:
    Engine::Routine Prepare() final;
};

// The same, but its first own shot always goes the same way, since a lesson builds on it.
class Tutorial2AI final : public ShotToTeamAI {
    glm::vec3 GetShotDirection(Engine::Ref<Actor> shotMonster) override;

    bool _first = true;
};

}
