#pragma once

#include "battle/mission/steps/AbstractCondition.h"
#include "battle/mission/steps/ActionPriority.h"
#include "battle/mission/steps/ActorFilter.h"
#include "battle/mission/steps/InputInterceptor.h"
#include "engine/scene/Component.h"

namespace Common::StaticData::Mission {
struct ArenaMissionInfo;
}

namespace Battle {

class AbstractAI;
class ArenaEntity;

// Runs the script of a mission: makes the conditions of a step, moves on when none of them blocks it any
// more, and resets or ends the mission when one asks for that. It lies on the arena's object and knows no
// socket.
class StepController final : public Engine::Component {
public:
    using ArenaMissionInfo = Common::StaticData::Mission::ArenaMissionInfo;
    using StepInfo = Common::StaticData::Mission::StepInfo;
    using EndMissionType = Common::Types::EndMissionType;
    using ConditionList = std::vector<AbstractCondition*>;

    // The server is to set the arena up for that step; its answer leads to ChangeStep.
    Engine::Action<int, const std::vector<std::string>&> OnRequestResetMission;
    Engine::Action<int> OnSetClientStepIndex; // a step that needed no server has been entered
    Engine::Action<> OnRetry;                 // it can no longer come to nothing
    Engine::Action<EndMissionType> OnRequestEndMission;
    Engine::Action<const Common::Protocol::Message&> OnRequestSend;
    Engine::Action<bool> OnStopTurnEnd;

    ActionPriority HandPriority;
    Battle::ActorFilter ActorFilter;
    Battle::InputInterceptor InputInterceptor; // a released condition's functions are removed for it

    // Makes the stepless conditions.
    void Init(Battle::ArenaEntity& arena, Engine::Ref<AbstractAI> ai,
              std::shared_ptr<const ArenaMissionInfo> info);
    void ChangeStep(int index);
    // Leaves the current step for that one, at once or through the server.
    void RequestReset(int index);
    // Begins the step anew, as soon as the arena takes shots.
    void Retry();
    // Keeps the player's touches from the arena until the next step begins.
    void BlockInput(bool blocked);
    // The battle is over: every condition is released, and no step follows.
    void Stop();

    int CurrentStepIndex() const { return _currentStepIndex; }
    bool TurnEndAvailable() const { return _turnEndAvailable; }
    bool ResetDone() const { return _resetDone; } // no change of step is pending
    bool IsStopped() const { return _isStopped; }
    Battle::ArenaEntity& ArenaEntity() const;
    Engine::Ref<AbstractAI> AI() const { return _ai; } // none in a mission without one
    const ArenaMissionInfo& Info() const { return *_info; }

    // Those of the current step, and the survivors of earlier ones.
    ConditionList Conditions() const { return _conditions; }
    template <class Kind = AbstractCondition>
    Kind* GetCondition(std::string_view id) const {
        return dynamic_cast<Kind*>(FindCondition(id));
    }
    // The step that a StepIndex among the parameters names: a negative one counts back, none is this step.
    int StepNamedBy(const ConditionParams& params) const;
    static bool NeedServerReset(const StepInfo& step);
    // With the mission and the step.
    void LogError(std::string_view message) const;

protected:
    void Destroyed() override { Stop(); }

private:
    using ConditionInfo = Common::StaticData::Mission::ConditionInfo;

    void CreateConditions(const std::shared_ptr<const StepInfo>& step);
    AbstractCondition* CreateCondition(const std::string& id);
    void InitCondition(AbstractCondition& condition, std::shared_ptr<const StepInfo> step,
                       const std::shared_ptr<const ConditionInfo>& info);
    void ReleaseCondition(AbstractCondition& condition);
    void ReleaseStepConditions(bool isStepCleared);
    void Try(const AbstractCondition& condition, const std::function<void()>& report) const;
    AbstractCondition* FindCondition(std::string_view id) const;

    void ClearCondition(AbstractCondition& condition);
    void ResetMission(int stepIndex);
    void ResetMissionWithParam(int stepIndex, const std::vector<std::string>& clientParam);
    void EndMission(EndMissionType type);
    void Send(const Common::Protocol::Message& message);
    void StopTurnEnd(bool stop);

    void CheckAllCleared();
    Engine::Routine DelayRequestReset(int index, float delayTime);
    Engine::Routine RetryWhenShotAllowable();
    void RetryProcess();
    int RetryTarget() const;
    void RefuseReset(std::string_view why);
    bool TakesRequests() const { return _resetDone && !_retryRequested && !_isStopped; }
    bool HasStep(int index) const;
    const StepInfo& CurrentStep() const;

    Engine::Ref<Battle::ArenaEntity> _arenaEntity;
    Engine::Ref<MissionEventHandler> _eventHandler;
    Engine::Ref<AbstractAI> _ai;
    std::shared_ptr<const ArenaMissionInfo> _info;

    // Also the released: one may be in the middle of the report that released it.
    std::vector<std::unique_ptr<AbstractCondition>> _made;
    ConditionList _steplessConditions;
    ConditionList _conditions;

    int _currentStepIndex = 0;
    bool _turnEndAvailable = false;
    bool _resetDone = true;
    bool _conditionInitializing = false;
    int _waitingClearedConditionCount = 0;
    bool _retryRequested = false;
    bool _isStopped = false;
    int _retryCount = 0;
    std::vector<std::string> _clientParam; // of the pending reset
};

}
