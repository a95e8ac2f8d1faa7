#pragma once

#include "battle/ai/AbstractAI.h"

namespace Battle {

// The base of the kinds that choose no monster: they play a reserved shot, or else look for a direction for
// the one that has the turn. Each call of DoShot starts a shot.
class TurnMonsterAI : public AbstractAI {
public:
    void DoShot() final;

protected:
    // What it does before it presses.
    virtual Engine::Routine Prepare() = 0;
    // Zero when it finds none.
    virtual glm::vec3 GetShotDirection(Engine::Ref<Actor> shotMonster) = 0;

private:
    Engine::Routine StupidControlProcess();
};

}
