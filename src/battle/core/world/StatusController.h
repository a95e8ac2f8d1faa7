#pragma once

#include "battle/core/world/IStatusController.h"
#include "foundation/shared/Types.h"

#include <vector>

namespace Battle {

// Passes the tables' numbers through the rules of this battle, in the order in which those were added.
// RuleMaker fills it.
class StatusController final : public IStatusController {
public:
    using Status = Common::Types::ControllableStatusType;
    using TeamType = Common::Types::TeamType;

    // One change to one status of one side.
    template <class Number>
    struct Procedure {
        Status Type;
        TeamType Team;
        Common::Types::StatusModifyType ModifyType;
        Number Value;
    };

    float GetMaxHp(const Actor& actor) const override;
    float GetMaxHp(const Minion& minion) const override;
    int GetReviveTurn(const Actor& actor) const override;
    int GetCoolTime(const ::Skill::SkillImpl& skill) const override;
    int GetCoolTime(const SkillLevelInfo& skill) const override;
    int GetReduceSummonerHpWhenDead(const Actor& actor, int elo) const override;
    int GetPickShotTurn(const Actor& actor) const;

    // NotImplementedError for a change of no known kind.
    void AddProcedure(const Procedure<float>& procedure);
    void AddProcedure(const Procedure<int>& procedure);
    float CalculateFloatStatus(Status type, TeamType team, float baseValue) const;
    int CalculateIntStatus(Status type, TeamType team, int baseValue) const;

private:
    std::vector<Procedure<float>> _floatProcedures;
    std::vector<Procedure<int>> _intProcedures;
};

}
