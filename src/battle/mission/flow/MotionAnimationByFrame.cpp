#include "battle/core/world/FrameController.h"
#include "battle/core/world/MotionAnimationController.h"
#include "battle/mission/steps/AbstractCondition.h"

namespace Battle::ConditionClass {

using namespace Engine;

// A slow motion over the frames of a shot: from now on, or from StartFrame of the next shot.
class MotionAnimationByFrame final : public AbstractCondition, public IStartableCondition {
    ConditionDescInfo GetDesc() const override {
        return {
            "MotionAnimation을 특정 타이밍에 실행한다.",
            ParamList{{"MotionAnimationId(AnimationCurves 파일에 있음)", ParamType::Id, ValueType::String},
                      {"시작 Frame, 이거 없으면 즉시 시작함", ParamType::StartFrame, ValueType::Int, true}}};
    }

    void OnInit() override {
        const Ref<FrameController> clock = FrameController::Instance();
        _animationId = ParamParser::GetString(param, ParamType::Id);
        _startFrame = IntOr(ParamType::StartFrame, clock->FrameCount);
        if (HasParam(ParamType::StartFrame))
            clock->OnFrameReset.Add({this, &MotionAnimationByFrame::Animate});
        else
            Animate();
    }

    Routine Start() override {
        co_yield While{[this] { return _animateTask == nullptr; }};
        co_yield _animateTask;
        Clear();
    }

    // A motion that is cut short skips to its end, so that the battle does not stay slow.
    void OnRelease() override {
        StopWaitingForShot();
        if (_animateTask != nullptr)
            _animateTask->SetEnd();
    }

    void Animate() {
        StopWaitingForShot();
        _animateTask = MotionAnimationController::Instance()->AnimateInFrame(_animationId, _startFrame);
    }

    void StopWaitingForShot() {
        if (const Ref<FrameController> clock = FrameController::Current())
            clock->OnFrameReset.Remove({this, &MotionAnimationByFrame::Animate});
    }

    std::string _animationId;
    int _startFrame = 0;
    std::shared_ptr<Foundation::WaitForTask> _animateTask;
};
CONDITION_KIND(MotionAnimationByFrame)

}
