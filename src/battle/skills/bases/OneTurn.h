#pragma once

#include "battle/core/skills/SkillImpl.h"

namespace Skill {

// Ends a use when its turn is cleaned up, whatever else the kind derives from:
//
//     class LockOnLaser final : public OneTurn<FirstHitSkill> { ... };
template <class Base>
class OneTurn : public Base {
public:
    void CleanUp(Common::Types::TeamType currentTurnTeam) override {
        Base::CleanUp(currentTurnTeam);
        this->SkillEnd();
    }
};

}
