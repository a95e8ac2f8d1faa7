/*
 * Runs the script of the selected mission beside the arena and carries word between the two. The
 * constructor looks up the mission, and SetUp listens to the arena and starts a StepController,
 * whose requests return through the callbacks set in StartScript and go out to _handlers.
 * OnResetMission, OnRetryMission and OnEndMission work the other way and steer the script.
 * _endMissionType keeps the latest outcome until OnArenaEnd passes it to the story's result
 * controller. Without a mission record there is no script, which is why many methods check for
 * one.
 */
#include "battle/mission/MissionController.h"

#include "battle/arena/ArenaEntity.h"
#include "battle/arena/IMissionHandler.h"
#include "battle/core/world/FpsController.h"
#include "battle/core/world/SelectedMission.h"
#include "battle/core/world/Tables.h"
#include "battle/mission/StoryMissionResultController.h"
#include "battle/mission/overlay/TutorialMessage.h"
#include "battle/mission/steps/ConditionController.h"
#include "battle/mission/steps/MissionStateMessage.h"
#include "battle/mission/steps/StepController.h"
#include "battle/mission/steps/SwitchRevival.h"
#include "foundation/core/Debug.h"
#include "online/player/MyInfo.h"
#include "services/Replaying.h"
#include "staticdata/records/mission/MissionInfo.h"
#include "staticdata/records/mission/MissionStarInfo.h"

#include <google/protobuf/message.h>

namespace Battle {

using Common::Types::ArenaMissionType;
using Lobby::MyInfo;

namespace {

// An empty key gives empty text without a lookup, and NeedShowAppearDirecting relies on that to
// tell that a title is missing.
std::string TextOf(const Common::LocaleType& key) {
    return key.Key.empty() ? "" : key.GetValue();
}

}

std::unique_ptr<IMission> MissionController::Create(ArenaEntity& arena) {
    return std::make_unique<MissionController>(arena);
}

MissionController::MissionController(ArenaEntity& arena)
    : _arenaEntity(arena), _missionInfo(SelectedMission()) {
    // No record and an id of 0 means that no mission was chosen, which is no error. Only an id
    // without a record is logged.
    if (_missionInfo != nullptr)
        SetUp();
    else if (const int id = MyInfo::Instance()->SelectedMissionId(); id != 0)
        Debug::LogErrorFormat("MissionInfo not found, Selected mission : {}", id);
    // A replay has no condition controller, so StageEnd has to check for it.
    if (!App::IsReplaying())
        _conditionController = std::make_unique<ConditionController>(arena);
}

MissionController::~MissionController() = default;

void MissionController::SetUp() {
    Debug::LogFormat("Mission Start, MissionId : {}", _missionInfo->Id);
    for (const TeamType team : {TeamType::Black, TeamType::White})
        SwitchRevival(_arenaEntity, team, _missionInfo->ReviveMonsterEnable);
    if (IsStory()) {
        FpsController::SetForceLow(false);
        MyInfo::Instance()->CheckNewUserStep(Lobby::NewUserStep::BeginTutorial);
        // Stars are counted only for a story stage that has a star record; elsewhere the result
        // controller stays null.
        if (Tables().MissionStarInfos().Exist(_missionInfo->Id))
            _storyMissionResultController = std::make_unique<StoryMissionResultController>(_missionInfo->Id);
    }
    // The arena's signals are joined only here, where a mission record exists, so the handlers
    // below use _missionInfo without a check.
    _arenaEntity.OnCountDownFinish.Add({this, &MissionController::OnCountDownFinish});
    _arenaEntity.OnGameStartReady.Add({this, &MissionController::OnGameStartReady});
    _arenaEntity.OnArenaEnd.Add({this, &MissionController::OnArenaEnd});
    StartScript();
}

void MissionController::StartScript() {
    // A mission without an AIId runs its script with a null AI.
    const auto ai = _missionInfo->AIId.empty() ? nullptr : _arenaEntity.AddAI(_missionInfo->AIId);
    _stepController = _arenaEntity.Owner().Add<StepController>();
    _stepController->Init(_arenaEntity, ai, _missionInfo);
    _stepController->OnRequestResetMission = {this, &MissionController::OnRequestResetMission};
    _stepController->OnSetClientStepIndex = {this, &MissionController::OnSetClientStepIndex};
    _stepController->OnRetry = {this, &MissionController::OnRetry};
    _stepController->OnRequestEndMission = {this, &MissionController::OnRequestEndMission};
    _stepController->OnRequestSend = {this, &MissionController::OnRequestSend};
    _stepController->OnStopTurnEnd = {this, &MissionController::OnStopTurnEnd};
}

bool MissionController::IsStory() const {
    return _missionInfo != nullptr && _missionInfo->MissionType == ArenaMissionType::Story;
}

bool MissionController::StepResetDone() const {
    // Without a script there is no reset to wait for, so the answer is true.
    return !_stepController || _stepController->ResetDone();
}

bool MissionController::NeedShowAppearDirecting() const {
    // Only a story stage without a title goes without the directing.
    return !IsStory() || !TextOf(_missionInfo->Title).empty();
}

// What the arena tells

void MissionController::OnCountDownFinish() {
    // Mission types other than these two show no message here.
    if (_missionInfo->MissionType == ArenaMissionType::Mission)
        MissionStateMessage::Instance()->OnSetMessage(TextOf(_missionInfo->Header),
                                                      TextOf(_missionInfo->Title));
    else if (IsStory())
        TutorialMessage::Instance()->OnShowTitleMessage(TextOf(_missionInfo->Title));
}

void MissionController::OnGameStartReady() {
    // With no steps, no script step will open the end of the turn, so it is opened at once.
    // Otherwise the first step is entered the same way as a later reset.
    if (_missionInfo->StepInfos.empty())
        _turnEndAvailable = true;
    else
        OnResetMission(0);
}

// The server has the last word: behind a dead line a stage may be cleared that it has given up for lost.
void MissionController::OnArenaEnd(TeamType winner) {
    // If the script has recorded Clear but the winner is the other team, the story result is a
    // Fail. Other outcomes pass unchanged.
    const bool isTooLate = _endMissionType == EndMissionType::Clear && !MyInfo::Instance()->IsOurTeam(winner);
    if (_storyMissionResultController)
        _storyMissionResultController->End(isTooLate ? EndMissionType::Fail : _endMissionType);
}

// A turn that begins before the server has heard of the end costs no star.
void MissionController::ChangeTurn(TeamType team) {
    // The step controller is used unchecked because SetUp, which makes the result controller, also
    // starts the script.
    if (_storyMissionResultController && !_stepController->IsStopped())
        _storyMissionResultController->ChangeTurn(team);
}

void MissionController::OnShot(TeamType team) {
    if (_storyMissionResultController)
        _storyMissionResultController->OnShot(team);
}

void MissionController::StageEnd() {
    if (_stepController)
        _stepController->Stop();
    if (_conditionController)
        _conditionController->Release();
}

// The stars first: a step that clears at once has moved on by the time it is entered.
void MissionController::OnResetMission(int stepIndex) {
    if (_storyMissionResultController)
        _storyMissionResultController->ChangeStep(stepIndex);
    if (_stepController)
        _stepController->ChangeStep(stepIndex);
}

void MissionController::OnRetryMission() {
    if (_stepController)
        _stepController->Retry();
}

// The result is still on its way, and the script must not end the stage otherwise meanwhile.
void MissionController::OnEndMission(EndMissionType type) {
    if (_stepController)
        _stepController->Stop();
    _endMissionType = type;
}

// What the script asks

void MissionController::OnRequestResetMission(int stepIndex, const std::vector<std::string>& clientParam) {
    // This only passes the request on. The step itself changes when OnResetMission is called.
    for (IMissionHandler* handler : _handlers)
        handler->OnRequestReset(stepIndex, clientParam);
}

void MissionController::OnSetClientStepIndex(int stepIndex) {
    for (IMissionHandler* handler : _handlers)
        handler->OnSetClientStepIndex(stepIndex);
}

void MissionController::OnRetry() {
    // The script has started over by itself, so the result controller is put back to step 0 to
    // match.
    if (_storyMissionResultController)
        _storyMissionResultController->ChangeStep(0);
}

void MissionController::OnRequestEndMission(EndMissionType type) {
    // Recorded before the handlers hear of it, so that OnArenaEnd finds the outcome even if one of
    // them ends the arena at once.
    _endMissionType = type;
    for (IMissionHandler* handler : _handlers)
        handler->OnRequestEndMission(type, _stepController->CurrentStepIndex());
}

void MissionController::OnRequestSend(const Common::Protocol::Message& message) {
    for (IMissionHandler* handler : _handlers)
        handler->OnRequestSend(message);
}

}
