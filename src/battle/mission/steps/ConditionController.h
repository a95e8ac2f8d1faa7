#pragma once

#include "battle/mission/steps/AbstractCondition.h"

namespace Battle {

class ArenaEntity;

// The help that players of the lowest tiers get in ordinary battles. It is made of conditions that no script
// owns: they only hear the battle, and their reports go nowhere.
class ConditionController {
public:
    explicit ConditionController(ArenaEntity& arena);
    ~ConditionController() { Release(); }
    void Release();

    // The names of the kinds, in the order in which they are made.
    static std::vector<std::string_view> KindsFor(int tier, Common::Types::ArenaMatchType matchType);

private:
    void InitConditions(const ConditionContext& context);

    std::vector<std::unique_ptr<AbstractCondition>> _conditions;
};

}
