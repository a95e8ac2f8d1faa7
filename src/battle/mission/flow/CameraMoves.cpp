/*
 * Runs scripted camera moves as routines beside the mission's steps. Each kind hands its move to
 * RunToEnd and then either waits for it or, with the switch DirectClearCondition, clears at once
 * while the camera is still under way. The moves themselves are done by the camera manager's
 * director; the code here adds the pauses around them.
 */
#include "battle/mission/steps/AbstractCondition.h"
#include "presentation/camera/CameraDirector.h"
#include "presentation/camera/CameraManager.h"

namespace Battle::ConditionClass {

using namespace Engine;
using Presentation::CameraManager;

// Moves the camera to a place, holds it there, and perhaps brings it back.
class ZoomCamera final : public AbstractCondition, public IStartableCondition {
    static constexpr float ReturnSeconds = 0.3f;

    ConditionDescInfo GetDesc() const override {
        return {"카메라를 줌 시킨다.",
                ParamList{{"카메라 위치", ParamType::Position, ValueType::Vector3},
                          {"줌 시간", ParamType::Time, ValueType::Float},
                          {"줌 완료 후 대기 시간", ParamType::WaitTime, ValueType::Float},
                          {"[Additional] 줌했다가 다시 원 위치로 돌아올지?[NeedReturn]",
                           ParamType::Additional, ValueType::String, true},
                          {"줌하기 전에 기다릴 시간", ParamType::DelayTime, ValueType::Float, true}}};
    }

    void OnInit() override {
        const auto place = ParamParser::GetVector3(param, ParamType::Position);
        _endPosition = {place.X, place.Y, place.Z};
        _zoomTime = ParamParser::GetFloat(param, ParamType::Time);
        _waitTime = ParamParser::GetFloat(param, ParamType::WaitTime);
        _delayTime = FloatOr(ParamType::DelayTime, 0);
        _processInRealTime = HasSwitch("ProcessInRealTime");
    }

    // The move goes on after a reset too: the camera would stay away.
    Routine Start() override {
        const RoutineHandle move = RunToEnd(Move());
        // Without the switch the condition clears only after the whole move, pauses and return
        // included, so whatever depends on it waits that long.
        if (!HasSwitch("DirectClearCondition"))
            co_yield move;
        Clear();
    }

    Routine Move() {
        // A delay of 1, a zoom of 0.5, a wait of 2 and NeedReturn take 1 + 0.5 + 2 + 0.3 = 3.8
        // seconds in all. Without NeedReturn the camera stays at the end position.
        if (_delayTime > 0)
            co_yield Pause(_delayTime);
        co_yield CameraManager::Instance()->Director()->MoveTo(_zoomTime, _endPosition, _processInRealTime);
        co_yield Pause(_waitTime);
        if (HasSwitch("NeedReturn"))
            co_yield CameraManager::Instance()->Director()->Return(ReturnSeconds, _processInRealTime);
    }

    Routine::Wait Pause(float seconds) const {
        // The pauses must run on the same clock as the director's moves, which get the same flag.
        // Otherwise a slowed battle would stretch the pauses but not the zoom.
        return _processInRealTime ? Routine::Wait(RealSeconds{seconds}) : Routine::Wait(Seconds{seconds});
    }

    glm::vec3 _endPosition{0};
    float _delayTime = 0, _zoomTime = 0, _waitTime = 0;
    bool _processInRealTime = false;
};
CONDITION_KIND(ZoomCamera)

class ReturnCamera final : public AbstractCondition, public IStartableCondition {
    ConditionDescInfo GetDesc() const override {
        return {"카메라를 원위치로 움직인다.",
                ParamList{{"기다릴 시간", ParamType::DelayTime, ValueType::Float},
                          {"돌아오는데 걸리는 시간", ParamType::Time, ValueType::Float}}};
    }

    // The camera comes home after a reset too.
    Routine Start() override {
        // Both times are read before the move starts and passed by value. Return is static and
        // uses no member, so it can run on after the condition has cleared.
        const RoutineHandle move = RunToEnd(Return(ParamParser::GetFloat(param, ParamType::DelayTime),
                                                   ParamParser::GetFloat(param, ParamType::Time)));
        if (!HasSwitch("DirectClearCondition"))
            co_yield move;
        Clear();
    }

    static Routine Return(float delay, float time) {
        co_yield Seconds{delay};
        co_yield CameraManager::Instance()->Director()->Return(time);
    }
};
CONDITION_KIND(ReturnCamera)

}
