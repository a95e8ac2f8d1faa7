/*
 * Sends OnStopTurnEnd(true) at one of two moments: when the condition is initialised, or when its
 * step is cleared. Neither kind sends the matching false, so a step that uses them depends on some
 * other condition for the release.
 */
#include "battle/mission/steps/AbstractCondition.h"

// They hold the end of the turn until another condition lets it go.
namespace Battle::ConditionClass {

class StopTurnEnd final : public AbstractCondition {
public:
    StopTurnEnd() : AbstractCondition(ConditionType::OnlyFail) {}

private:
    ConditionDescInfo GetDesc() const override { return {"TurnEnd를 멈춘다."}; }
    void OnInit() override { OnStopTurnEnd(true); }
};
CONDITION_KIND(StopTurnEnd)

class StopTurnEndWhenClear final : public AbstractCondition {
public:
    StopTurnEndWhenClear() : AbstractCondition(ConditionType::OnlyFail) {}

private:
    ConditionDescInfo GetDesc() const override { return {"현재 Step이 Clear 됐을 때, TurnEnd를 멈춘다."}; }

    void OnClearStep() override {
        // The override replaces the base handler, so the base part has to be called by hand.
        AbstractCondition::OnClearStep();
        OnStopTurnEnd(true);
    }
};
CONDITION_KIND(StopTurnEndWhenClear)

}
