/*
 * Shows the dragging hand after a delay and takes it away on a press, a shot or the release of the
 * condition. The shared base holds the event handling and the delay routine; one kind runs that
 * routine turn by turn, the other once through Start. Both rely on the _shot flag, which keeps the
 * hand from coming back after the monster has been fired.
 */
#include "battle/mission/guidance/DragHand.h"
#include "battle/mission/steps/AbstractCondition.h"
#include "foundation/events/EventSystem.h"
#include "foundation/events/battle/AimEvents.h"
#include "foundation/events/battle/TurnEvents.h"

// The dragging hand at a time that the stage sets, for one step.
namespace Battle::ConditionClass {

using namespace Engine;

namespace {

// A pull hides the hand, and letting go without a shot brings it back.
class ShotAlarm : public AbstractCondition {
protected:
    ShotAlarm() : AbstractCondition(ConditionType::OnlyFail) {}

    void OnInit() override {
        Hear(Event::OnShot, &ShotAlarm::OnShot);
        Hear(Event::OnInputPress, &ShotAlarm::Hide);
        Hear(Event::OnInputRelease, &ShotAlarm::OnInputRelease);
    }

    Routine DelayShow() {
        co_yield Seconds{DelayTime};
        // Tested after the wait and not before it, because the player may have shot in the
        // meantime.
        if (!_shot)
            DragHand::ShowWhereDragsBegin();
    }

    // Derived kinds set this before the delay routine runs.
    float DelayTime = 0;
    bool _shot = false;

private:
    void OnRelease() override { Hide(); }
    void Hide() { DragHand::Hide(); }

    void OnShot() {
        _shot = true;
        Hide();
    }

    void OnInputRelease(const Events::OnInputReleaseParam& release) {
        // Tests both the flag and the event, so it does not matter whether OnShot or the release
        // arrives first.
        if (!_shot && !release.IsShot)
            DragHand::ShowWhereDragsBegin();
    }
};

}

// In each of the player's turns, once DelayTurn of them have passed.
class ShotMonsterAlarm final : public ShotAlarm {
    ConditionDescInfo GetDesc() const override {
        return {"몬스터를 발사하라는 UI 나오게 한다.",
                ParamList{{"몇 턴 후부터 출력할 것인지", ParamType::DelayTurn, ValueType::Int, true},
                          {"몇 초 후에 출력되게 할 것인지(파라미터 없으면 기본 1.2초", ParamType::DelayTime,
                           ValueType::Float, true},
                          {"Additional이 있을 경우 튜토리얼 취급, 튜토용 UI가 나옴", ParamType::Additional,
                           ValueType::String, true}}};
    }

    void OnInit() override {
        DelayTurn = IntOr(ParamType::DelayTurn, 0);
        DelayTime = FloatOr(ParamType::DelayTime, 0);
        if (HasParam(ParamType::Additional))
            Events::Send(Event::OnTutorialJoystick);
        // Without a turn delay the present turn already counts, and no turn change will come to
        // start it.
        if (DelayTurn < 1)
            Run(DelayShow());
        ShotAlarm::OnInit();
        Hear(Event::OnChangeTurn, &ShotMonsterAlarm::OnChangeTurn);
    }

    void OnChangeTurn(const Events::OnChangeTurnParam& turn) {
        if (turn.Team != MyTeam())
            return;
        if (DelayTurn > 0) {
            // With DelayTurn 2 the player's next two turns bring it to 1 and then 0 without a
            // hand; the third is the first to show it. The other team's turns do not count.
            --DelayTurn;
        } else {
            // Has to be reset before the routine runs, which would otherwise take the last turn's
            // shot for one in this turn.
            _shot = false;
            Run(DelayShow());
        }
    }

    int DelayTurn = 0;
};
CONDITION_KIND(ShotMonsterAlarm)

// Once.
class ShotMonsterAlarmDelay final : public ShotAlarm, public IStartableCondition {
    ConditionDescInfo GetDesc() const override {
        return {"ShotMonsterAlarm하고 같은데 즉시 DelayTime 이후에 출력",
                ParamList{{"딜레이 시간", ParamType::DelayTime, ValueType::Float}}};
    }

    void OnInit() override {
        DelayTime = ParamParser::GetFloat(param, ParamType::DelayTime);
        ShotAlarm::OnInit();
    }

    // This kind does not reset _shot, so after the first shot neither the delay nor a release
    // brings the hand back.
    Routine Start() override { return DelayShow(); }
};
CONDITION_KIND(ShotMonsterAlarmDelay)

}
