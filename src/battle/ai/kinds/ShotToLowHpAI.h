#pragma once

#include "battle/ai/kinds/TurnMonsterAI.h"

namespace Battle {

// Goes for the player's monsters, above all the weakened ones.
class ShotToLowHpAI : public TurnMonsterAI {
protected:
    // Skill and target. They go with each of its own shots, and cost it nothing.
    virtual std::vector<std::pair<int, int>> GetUseSkillIds() const { return {}; }

private:
    Engine::Routine Prepare() final;
    glm::vec3 GetShotDirection(Engine::Ref<Actor> shotMonster) final;
};

// The same, with fireballs.
class Tutorial6BossAI final : public ShotToLowHpAI {
    std::vector<std::pair<int, int>> GetUseSkillIds() const override { return {{90012, 0}}; }
};

}
