/*
 * Runs a scripted mission step by step. ChangeStep makes the conditions of a step and binds their
 * callbacks; as they clear, CheckAllCleared either ends the mission or asks for the next step.
 * Going forward, a reset and a retry all meet in RequestReset, which turns to the server if the
 * step needs it and otherwise enters the step itself. Init has to come first, as it sets the arena
 * and the mission info that the rest reads. Conditions leave through ReleaseCondition, which cuts
 * their callbacks.
 */
#include "battle/mission/steps/StepController.h"

#include "battle/arena/ArenaEntity.h"
#include "battle/core/actors/ActorContainer.h"
#include "battle/input/touch/UIRaycaster.h"
#include "battle/mission/steps/ConditionFactory.h"
#include "battle/mission/steps/MissionEventHandler.h"
#include "battle/mission/steps/MissionStateMessage.h"
#include "foundation/core/CoroutineManager.h"
#include "foundation/core/Debug.h"
#include "foundation/events/battle/StageEvents.h"
#include "staticdata/records/mission/MissionInfo.h"
#include "staticdata/tables/CompositeKeys.h"

#include <google/protobuf/message.h>

namespace Battle {

using namespace Engine;
using Common::Types::ArenaMissionType;
using Common::Types::ConditionParamType;
using Events::EventAttributeType;
using Foundation::CoroutineManager;
using Banner = MissionStateMessage::StateType;

namespace {

constexpr float BannerSeconds = 2;
// Up to this mission a cleared step gets plain praise, however many tries it took.
constexpr int LastMissionOfPlainPraise = 102;
// Any number above 1 would do, as it makes MissionStateMessage choose the praise without variants.
constexpr int ManyRetries = 999;

bool HasStepIndex(const ConditionParams& params) {
    return std::ranges::count(params, ConditionParamType::StepIndex, &ConditionParams::value_type::Type) > 0;
}

// A condition with a flag holds the step until the flag is up, even if BlocksStep is false.
bool HoldsStep(const AbstractCondition* condition) {
    const auto* flagged = dynamic_cast<const IFlagableCondition*>(condition);
    return condition->BlocksStep() || (flagged != nullptr && !flagged->Flag());
}

std::string NamesOf(const StepController::ConditionList& conditions) {
    std::string names;
    for (const AbstractCondition* condition : conditions)
        names += (names.empty() ? "" : ",") + condition->Info()->Id;
    return names;
}

}

void StepController::Init(Battle::ArenaEntity& arena, Ref<AbstractAI> ai,
                          std::shared_ptr<const ArenaMissionInfo> info) {
    _arenaEntity = &arena;
    arena.AddTouchHandler(&InputInterceptor);
    ActorFilter = Battle::ActorFilter(&arena.Actors());
    _ai = ai;
    _info = std::move(info);
    _eventHandler = Owner().Add<MissionEventHandler>();
    for (const auto& stepless : _info->SteplessConditions) {
        if (AbstractCondition* condition = CreateCondition(stepless->Id)) {
            // These stay out of _conditions, so the clearing of one does not move the mission to
            // its next step.
            _steplessConditions.push_back(condition);
            InitCondition(*condition, nullptr, stepless);
        }
    }
}

Battle::ArenaEntity& StepController::ArenaEntity() const {
    return *_arenaEntity;
}

bool StepController::HasStep(int index) const {
    return index >= 0 && index < std::ssize(_info->StepInfos);
}

const StepController::StepInfo& StepController::CurrentStep() const {
    return *_info->StepInfos.at(_currentStepIndex);
}

void StepController::LogError(std::string_view message) const {
    Debug::LogError(fmt::format("{} (mission {}, step {})", message, _info->Id, _currentStepIndex));
}

// Entering a step

void StepController::ChangeStep(int index) {
    if (_isStopped)
        return;
    // Lifts the block that DelayRequestReset or RequestReset has set. It comes before the check of
    // the index, so a refused step does not leave the player without input.
    BlockInput(false);
    if (!HasStep(index))
        return RefuseReset(
            fmt::format("Invalid StepInfo count, {}, Index : {}", _info->StepInfos.size(), index));
    ReleaseStepConditions(false); // the server may answer twice, and the step has its goals already
    const int previous = std::exchange(_currentStepIndex, index);
    // While this is set, ClearCondition only counts. Otherwise a condition that clears within its
    // own Init could start the next step before the rest of this one is made.
    _conditionInitializing = true;

    const StepInfo& step = CurrentStep();
    if (step.SkillCoolTimeReset)
        _arenaEntity->ClearSkillCoolTimes();
    if (step.ResetMpIncreasement)
        _arenaEntity->ClearMpIncreasement();
    if (!_arenaEntity->IsTurnProcessing() && !NeedServerReset(step))
        _arenaEntity->ForceEndAllSkills();
    CreateConditions(_info->StepInfos[index]);
    if (step.Description.Key.empty())
        MissionStateMessage::Instance()->ClearStepMessage();
    else
        MissionStateMessage::Instance()->OnSetStepMessage(step.Description, _conditions, previous >= index);

    // From here on RetryWhenShotAllowable lets a retry through again.
    _resetDone = true;
    Events::OnResetMissionDoneParam done;
    done.RetryRequested = _retryRequested;
    Events::Send(EventAttributeType::OnResetMissionDone, &done);
    _retryRequested = false;
    // Makes up for the checks held back during the build: two conditions that cleared meanwhile
    // need only one check. A step without conditions is checked too, since nothing in it would
    // ever clear.
    if (std::exchange(_waitingClearedConditionCount, 0) > 0 || _conditions.empty())
        CheckAllCleared();
    _conditionInitializing = false;
}

void StepController::CreateConditions(const std::shared_ptr<const StepInfo>& step) {
    for (const auto& info : step->Conditions) {
        // A condition that outlived the last step is kept instead of making a second with its id,
        // and the same test passes over a repeated id within one step. Those of type None are
        // exempt and are made each time.
        const bool isAlive = std::ranges::any_of(_conditions, [&](const AbstractCondition* live) {
            return live->Info()->Id == info->Id && live->Type != ConditionType::None;
        });
        // Looked at for each entry, because the Init of an earlier one may have ended the mission.
        if (isAlive || _isStopped)
            continue;
        if (AbstractCondition* condition = CreateCondition(info->Id)) {
            // Listed before its Init, so that ClearCondition finds it there if it clears during
            // Init.
            _conditions.push_back(condition);
            InitCondition(*condition, step, info);
        }
    }
}

AbstractCondition* StepController::CreateCondition(const std::string& id) {
    // _made owns the condition, and the lists hold plain pointers. Taking it off a list does not
    // destroy it, which matters because ClearCondition is called by the condition itself.
    if (auto condition = ConditionFactory::Create(id))
        return _made.emplace_back(std::move(condition)).get();
    LogError("Create condition failed, Id : " + id);
    return nullptr;
}

void StepController::InitCondition(AbstractCondition& condition, std::shared_ptr<const StepInfo> step,
                                   const std::shared_ptr<const ConditionInfo>& info) {
    // Bound before Init, which may already clear the condition or ask for a reset.
    condition.OnClearCondition = {this, &StepController::ClearCondition};
    condition.OnResetMission = {this, &StepController::ResetMission};
    condition.OnResetMissionWithParam = {this, &StepController::ResetMissionWithParam};
    condition.OnEndMission = {this, &StepController::EndMission};
    condition.OnSend = {this, &StepController::Send};
    condition.OnStopTurnEnd = {this, &StepController::StopTurnEnd};
    try {
        condition.Init(info->Params, {.TypeSerial = ConditionFactory::GetSerial(info->Id),
                                      .CreatedStepIndex = _currentStepIndex,
                                      .StepInfo = std::move(step),
                                      .Info = info,
                                      .Params = info->Params,
                                      .eventHandler = _eventHandler,
                                      .actorContainer = &_arenaEntity->Actors(),
                                      .stepController = this});
        condition.StartIfStartable();
    } catch (const std::exception& error) {
        LogError(fmt::format("{}: {}", info->Id, error.what()));
        condition.Clear(); // it would hold its step for ever
    }
    // A condition that was released during its Init must not be bound again, as ReleaseCondition
    // has just cut it off.
    if (auto* flagged = dynamic_cast<IFlagableCondition*>(&condition); flagged && !condition.IsReleased())
        flagged->OnFlag = {this, &StepController::CheckAllCleared};
}

bool StepController::NeedServerReset(const StepInfo& step) {
    // One reason is enough. A StartMp of -1 is the only value that gives none.
    return !step.SummonInfos.empty() || !step.WallInfos.empty() || step.SkillCoolTimeReset ||
           step.ResetMpIncreasement || step.StartMp != -1 ||
           std::ranges::any_of(step.Conditions, [](const auto& condition) {
               return ConditionFactory::IsServerSideCondition(condition->Id);
           });
}

AbstractCondition* StepController::FindCondition(std::string_view id) const {
    const auto found = std::ranges::find_if(
        _conditions, [id](const AbstractCondition* condition) { return condition->Info()->Id == id; });
    return found != _conditions.end() ? *found : nullptr;
}

// Leaving it

void StepController::ClearCondition(AbstractCondition& condition) {
    // Its callbacks are cut before the others hear of it, so their reactions cannot bring it back
    // here through them.
    ReleaseCondition(condition);
    const bool wasOfStep = std::erase(_conditions, &condition) > 0;
    std::erase(_steplessConditions, &condition);
    // The state is tested at each turn of the loop, because a condition that hears the news may
    // clear another in response.
    for (AbstractCondition* other : Conditions())
        if (!other->IsReleased())
            Try(*other, [&] { other->OnOtherConditionCleared(condition); });
    Debug::LogFormat("ClearCondition, {}, RemainConditions : {}",
                     ConditionFactory::GetId(condition.TypeSerial()), NamesOf(_conditions));
    if (!wasOfStep)
        return;
    if (_conditionInitializing)
        ++_waitingClearedConditionCount;
    else
        CheckAllCleared();
}

void StepController::CheckAllCleared() {
    using Common::StaticData::Mission::AIMatchMissionInfo;
    // An AI match does not advance by its conditions, whatever their state.
    if (!TakesRequests() || dynamic_cast<const AIMatchMissionInfo*>(_info.get()) != nullptr ||
        std::ranges::any_of(_conditions, HoldsStep))
        return;
    // In a mission of three steps, clearing step 2 gives 3, which does not exist, so the mission
    // ends as cleared.
    const int next = _currentStepIndex + 1;
    if (!HasStep(next))
        return EndMission(EndMissionType::Clear);
    float delay = 0;
    // The first step, a step without a description and missions of other types go on without
    // praise or delay.
    if (_currentStepIndex >= 1 && _info->MissionType == ArenaMissionType::Mission &&
        !CurrentStep().Description.Key.empty()) {
        // Mission 102 passes 999 and gets plain praise; mission 103 passes its real count, so one
        // retry gives the text for a second try. The count then starts again for the next step.
        const int retries = _info->Id <= LastMissionOfPlainPraise ? ManyRetries : _retryCount;
        MissionStateMessage::Instance()->OnShowStateMessage(Banner::Next, retries);
        _retryCount = 0;
        delay = BannerSeconds;
    }
    Debug::LogFormat("DelayRequestReset, {}", next);
    CoroutineManager::StartCoroutine(this, DelayRequestReset(next, delay));
}

Routine StepController::DelayRequestReset(int index, float delayTime) {
    // Blocked before the wait, so the player cannot act while the banner is up. ChangeStep or
    // RefuseReset lifts it.
    BlockInput(true);
    _resetDone = false;
    if (delayTime > 0)
        co_yield Seconds{delayTime};
    RequestReset(index);
}

void StepController::RequestReset(int index) {
    // The mission may have ended while the banner was up.
    if (_isStopped)
        return;
    // Before anything is released: the step goes on as it was.
    if (!HasStep(index))
        return RefuseReset(fmt::format("Invalid reset index, {}", index));
    // Only a move forward counts as clearing the step: from 1 to 2 the remaining conditions hear
    // OnClearStep, from 2 to 1 or from 2 to 2 they do not.
    ReleaseStepConditions(_currentStepIndex < index);
    Debug::LogFormat("RequestReset, Index : {}", index);
    // Taken out of the member, so the parameters of this reset do not go along with the next.
    const std::vector<std::string> clientParam = std::exchange(_clientParam, {});
    // On this way the step is not entered here, but by a later call of ChangeStep.
    if (NeedServerReset(*_info->StepInfos[index])) {
        BlockInput(true); // its monsters may be others from now on
        return OnRequestResetMission(index, clientParam);
    }
    OnSetClientStepIndex(index); // first: one that clears at once has moved on by the time it is entered
    ChangeStep(index);
}

void StepController::RefuseReset(std::string_view why) {
    LogError(why);
    // Input is opened only if a reset was under way; a refusal at another time leaves it as it is.
    if (!std::exchange(_resetDone, true))
        BlockInput(false);
    _retryRequested = false;
}

void StepController::ReleaseStepConditions(bool isStepCleared) {
    for (AbstractCondition* condition : Conditions()) {
        if (isStepCleared && !condition->IsReleased())
            Try(*condition, [&] { condition->OnClearStep(); });
        // One that outlives the step keeps its callbacks and its place in the list, where
        // CreateConditions finds it.
        if (!condition->OutlivesStep())
            ReleaseCondition(*condition);
    }
    std::erase_if(_conditions, [](const AbstractCondition* condition) { return condition->IsReleased(); });
}

void StepController::ReleaseCondition(AbstractCondition& condition) {
    // The callbacks go before Release, so nothing done there can clear, reset or send through
    // them.
    condition.OnClearCondition = nullptr;
    condition.OnResetMission = nullptr;
    condition.OnResetMissionWithParam = nullptr;
    condition.OnEndMission = nullptr;
    condition.OnSend = nullptr;
    condition.OnStopTurnEnd = nullptr;
    if (auto* flagged = dynamic_cast<IFlagableCondition*>(&condition))
        flagged->OnFlag = nullptr;
    // Input functions are kept under the address of their condition, and this takes them out of
    // all the lists at once.
    InputInterceptor.Remove(&condition);
    Try(condition, [&] { condition.Release(); });
}

// An error in one condition must not keep the script from its next step: the input would stay blocked.
void StepController::Try(const AbstractCondition& condition, const std::function<void()>& report) const {
    try {
        report();
    } catch (const std::exception& error) {
        LogError(fmt::format("{}: {}", condition.Info()->Id, error.what()));
    }
}

// Going back

int StepController::StepNamedBy(const ConditionParams& params) const {
    // Without a StepIndex the current step is meant. A negative one counts back from it: at step
    // 3, -1 gives step 2. At step 3, -4 gives -1, so callers have to check the result with
    // HasStep.
    if (!HasStepIndex(params))
        return _currentStepIndex;
    const int index = ParamParser::GetInt(params, ConditionParamType::StepIndex);
    return index < 0 ? _currentStepIndex + index : index;
}

void StepController::ResetMission(int stepIndex) {
    if (!TakesRequests())
        return;
    if (!HasStep(stepIndex))
        return RefuseReset(fmt::format("Invalid reset index, {}", stepIndex));
    float delay = 0;
    // A story shows its banner only when it stays or goes back. A mission shows one for any reset
    // and counts it, which later decides the praise. Other types are reset without delay.
    if (_info->MissionType == ArenaMissionType::Story && _currentStepIndex >= stepIndex) {
        MissionStateMessage::Instance()->OnShowStateMessage(Banner::Retry, 0);
        delay = BannerSeconds;
    } else if (_info->MissionType == ArenaMissionType::Mission) {
        MissionStateMessage::Instance()->OnShowStateMessage(Banner::Reset, ++_retryCount);
        delay = BannerSeconds;
    }
    Events::Send(EventAttributeType::OnRequestResetMission);
    CoroutineManager::StartCoroutine(this, DelayRequestReset(stepIndex, delay));
}

void StepController::ResetMissionWithParam(int stepIndex, const std::vector<std::string>& clientParam) {
    // Stored first, because it is RequestReset that takes the parameters, after any delay.
    _clientParam = clientParam;
    ResetMission(stepIndex);
}

void StepController::Retry() {
    if (_retryRequested)
        return LogError("Already Retry step requested!");
    CoroutineManager::StartCoroutine(this, RetryWhenShotAllowable());
}

Routine StepController::RetryWhenShotAllowable() {
    while (!_arenaEntity->ShotAllowable())
        co_yield NextFrame{};
    // Looked at after the wait, during which a reset may have begun or the mission ended. Retry
    // sets no flag itself, so several of these routines may be waiting together.
    if (_retryRequested)
        Debug::Log("Already Retry step requested!");
    else if (!_resetDone)
        Debug::Log("Reset not done.");
    else if (!_isStopped)
        RetryProcess();
}

void StepController::RetryProcess() {
    // CurrentStep would throw on an index outside the mission, so such an index is passed on as it
    // is and refused below.
    const int target = HasStep(_currentStepIndex) ? RetryTarget() : _currentStepIndex;
    if (!HasStep(target))
        return RefuseReset(fmt::format("Invalid reset index, {}", target));
    ReleaseStepConditions(false);
    if (_info->MissionType == ArenaMissionType::Mission)
        MissionStateMessage::Instance()->OnShowStateMessage(Banner::Retry, ++_retryCount);
    // Set before RequestReset, since ChangeStep reports it in OnResetMissionDone and then takes it
    // back.
    _retryRequested = true;
    OnRetry();
    RequestReset(target);
}

int StepController::RetryTarget() const {
    const StepInfo& step = CurrentStep();
    // The StepIndex of such a condition goes before the step's own ResetStepIndex. At step 4 a
    // StepIndex of -2 leads to step 2; with neither set, the same step is tried again.
    for (const auto& condition : step.Conditions)
        if (condition->Id == "ClearInNTurnOrReset" && HasStepIndex(condition->Params))
            return StepNamedBy(condition->Params);
    return step.ResetStepIndex == -1 ? _currentStepIndex : step.ResetStepIndex;
}

// The end

void StepController::EndMission(EndMissionType type) {
    if (!TakesRequests())
        return;
    Debug::LogFormat("RequestEndMission, Type : {}", Common::StaticData::ToText(type));
    // Stops before it asks for the end, so a reset that is still waiting out its banner finds
    // _isStopped and does nothing.
    Stop();
    OnRequestEndMission(type);
}

void StepController::Stop() {
    _isStopped = true;
    // The flag is set and each list emptied before its conditions are released, so whatever a
    // Release sets off finds neither a running mission nor its own list filled.
    for (ConditionList* conditions : {&_steplessConditions, &_conditions})
        for (AbstractCondition* condition : std::exchange(*conditions, {}))
            ReleaseCondition(*condition);
}

void StepController::Send(const Common::Protocol::Message& message) {
    OnRequestSend(message);
}

void StepController::BlockInput(bool blocked) {
    UIRaycaster::Instance()->Block(this, blocked);
}

void StepController::StopTurnEnd(bool stop) {
    OnStopTurnEnd(stop);
    _turnEndAvailable = !stop;
}

}
