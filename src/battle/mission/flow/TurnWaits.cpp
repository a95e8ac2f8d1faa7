/*
 * Waits for a turn event and then lets the step go on. The kinds built on WaitForMoment pick their
 * event in OnInit and answer it with RaiseFlag, whereas the last kind looks at the current state
 * first and answers with Clear.
 */
#include "battle/mission/steps/StepController.h"
#include "foundation/core/Debug.h"

// They let their step end only at a certain moment of a turn.
namespace Battle::ConditionClass {

// A subclass calls RaiseFlagAt from its OnInit. The handler is registered as the base's OnMoment,
// but because that is virtual, an override in the subclass is what runs.
class WaitForMoment : public AbstractCondition, public IFlagableCondition {
protected:
    WaitForMoment() : AbstractCondition(ConditionType::OnlyFail) {}
    void RaiseFlagAt(Event moment) { Hear(moment, &WaitForMoment::OnMoment); }
    virtual void OnMoment() { RaiseFlag(); }
};

class WaitForChangeTurn final : public WaitForMoment {
    ConditionDescInfo GetDesc() const override { return {"[Flag]다음 턴이 시작 될 때까지 기다린다."}; }
    void OnInit() override { RaiseFlagAt(Event::OnChangeTurn); }

    void OnMoment() override {
        Debug::Log("WaitForChangeTurn, OnChangeTurn");
        RaiseFlag();
    }
};
CONDITION_KIND(WaitForChangeTurn)

class WaitForTurnEnd final : public WaitForMoment {
    ConditionDescInfo GetDesc() const override { return {"[Flag]턴이 끝날 때까지 기다린다."}; }
    void OnInit() override { RaiseFlagAt(Event::OnFinishTurn); }
};
CONDITION_KIND(WaitForTurnEnd)

class WaitForTurnEndAvailable final : public WaitForMoment {
    ConditionDescInfo GetDesc() const override { return {"[Flag]TurnEnd 가능 시점까지 기다린다."}; }
    void OnInit() override { RaiseFlagAt(Event::OnTurnEndAvailable); }
};
CONDITION_KIND(WaitForTurnEndAvailable)

class WaitForChangeTurnIfTurnEndStopped final : public AbstractCondition {
    ConditionDescInfo GetDesc() const override {
        return {"TurnEnd가 멈추어져 있을 경우, 다음 턴이 될 때까지 기다린다."};
    }

    void OnInit() override {
        // Without a hold there is no turn change to wait for, so the step is not kept back.
        if (stepController->TurnEndAvailable())
            Clear();
        else
            Hear(Event::OnChangeTurn, &WaitForChangeTurnIfTurnEndStopped::Clear);
    }
};
CONDITION_KIND(WaitForChangeTurnIfTurnEndStopped)

}
