/*
 * Counts the player's shots step by step and turns them into stars, goal rows and a rate for the
 * result event. The constructor copies the shot limits from the star table and enters step 0.
 * After that, shots raise the counter of the current step, and its limit is checked when the turn
 * comes back to the player's team. End comes last: it first zeroes the stars of a stage that was
 * not cleared, then stores and sends them.
 */
#include "battle/mission/StoryMissionResultController.h"

#include "battle/core/world/Tables.h"
#include "battle/hud/panels/MissionStarsContainer.h"
#include "engine/device/SettingsStore.h"
#include "engine/scene/Scenes.h"
#include "foundation/events/EventAttributeType.h"
#include "foundation/events/EventSystem.h"
#include "online/player/Missions.h"
#include "online/player/MyInfo.h"
#include "staticdata/records/mission/MissionStarInfo.h"
#include "ui/Widgets.h"

namespace Battle {

using namespace Engine;

namespace {

constexpr int AllStars = 3;
constexpr float NoRate = -1;

}

StoryMissionResultController::StoryMissionResultController(int missionId) : _missionId(missionId) {
    for (const auto& step : Tables().MissionStarInfos()[missionId]->Infos) {
        _missionConditionType = Events::MissionConditionType::TurnCountCheck;
        // The first row of a step wins. A later row with the same StepIndex is skipped, so a
        // search by step has one entry to find.
        if (std::ranges::count(_infos, step.StepIndex, &StepLimits::StepIndex) > 0)
            continue;
        StepLimits& limits = _infos.emplace_back(step.StepIndex);
        for (const int shots : step.Counts)
            limits.Limits.push_back({shots});
    }
    if (const Ref<SceneObject> bar = Scenes::FindByPath("Main Canvas/Layout/MissionStarsContainer")) {
        _missionStarsContainer = bar->Get<Hud::MissionStarsContainer>();
        bar->SetShown(true);
    }
    ChangeStep(0);
}

void StoryMissionResultController::Reset() {
    _starCount = AllStars;
    _infoIndex = 0;
    for (StepLimits& step : _infos)
        for (Limit& limit : step.Limits)
            limit.IsKept = true;
}

void StoryMissionResultController::DecreaseStar() {
    // A stage with more than three limits would otherwise bring the count below zero.
    _starCount = std::max(_starCount - 1, 0);
}

int& StoryMissionResultController::TurnCount() {
    // A new counter starts at 1, the shot about to be made, so the shots already made are the
    // count minus 1. Even a read from UpdateUI creates the entry, which TopRate then adds up as 0
    // shots.
    return _turnCounts.try_emplace(_stepIndex, 1).first->second;
}

StoryMissionResultController::Limit* StoryMissionResultController::CurrentLimit() {
    const auto step = std::ranges::find(_infos, _stepIndex, &StepLimits::StepIndex);
    return step != _infos.end() && _infoIndex < step->Limits.size() ? &step->Limits[_infoIndex] : nullptr;
}

void StoryMissionResultController::ChangeStep(int stepIndex) {
    _stepIndex = stepIndex;
    // Lost stars and broken limits come back only here. Entering a later step that has limits
    // restarts just its counter and its place in the list of limits.
    if (stepIndex == 0)
        Reset();
    if (std::ranges::count(_infos, stepIndex, &StepLimits::StepIndex) > 0) {
        TurnCount() = 1;
        _infoIndex = 0;
    }
    UpdateUI();
}

void StoryMissionResultController::OnShot(TeamType team) {
    if (Lobby::MyInfo::Instance()->IsOurTeam(team))
        ++TurnCount();
}

void StoryMissionResultController::ChangeTurn(TeamType team) {
    if (!Lobby::MyInfo::Instance()->IsOurTeam(team))
        return;
    // With a limit of 3, the third shot raises the count to 4, and 3 < 4 costs the star once the
    // player's turn comes again. After two shots the count is 3 and the star stays. One call drops
    // one limit at most.
    if (Limit* limit = CurrentLimit(); limit != nullptr && limit->Shots < TurnCount()) {
        limit->IsKept = false;
        ++_infoIndex;
        DecreaseStar();
    }
    UpdateUI();
}

void StoryMissionResultController::UpdateUI() {
    if (!_missionStarsContainer)
        return;
    _missionStarsContainer->SetStarCount(_starCount);
    _missionStarsContainer->SetTurnCount(TurnCount());
    _missionStarsContainer->SetConditionText(GetConditionText());
}

std::string StoryMissionResultController::GetConditionText() {
    if (const Limit* limit = CurrentLimit())
        return UI2::Translate("UI.Stage.Condition.Title", limit->Shots);
    return UI2::Translate("UI.Stage.Result.ClearStageCondition.Title");
}

void StoryMissionResultController::End(EndMissionType endMissionType) {
    const bool isCleared = endMissionType == EndMissionType::Clear;
    if (!isCleared)
        _starCount = 0;
    StoreBestStars();
    // TopRate reads the mission's row of this table, so without one no result is sent.
    if (Tables().MissionTopRateInfos().Exist(_missionId))
        Events::Send(Events::EventAttributeType::OnSetStoryMissionResult,
                     Events::OnSetStoryMissionResultParam(_missionConditionType, _starCount,
                                                          GoalRows(isCleared), isCleared ? TopRate() : NoRate,
                                                          endMissionType));
}

void StoryMissionResultController::StoreBestStars() const {
    SettingsStore& settings = SettingsStore::Shared();
    const std::string key = Lobby::Missions::StarsKey(_missionId);
    // A failed stage comes with 0 stars and a missing entry reads as 0, so failing neither writes
    // an entry nor lowers an earlier best.
    if (settings.Get(key, 0) >= _starCount)
        return;
    settings.Set(key, _starCount);
    settings.Save();
}

std::vector<std::shared_ptr<Events::StarConditionData>>
StoryMissionResultController::GoalRows(bool isCleared) const {
    std::vector<std::shared_ptr<Events::StarConditionData>> rows;
    int stepNumber = 0;
    for (const StepLimits& step : _infos) {
        // Rows are numbered 1, 2, 3 by their place in the list, not by StepIndex.
        ++stepNumber;
        for (const Limit& limit : step.Limits)
            rows.push_back(std::make_shared<Events::StarConditionData>(stepNumber, limit.Shots,
                                                                       isCleared && limit.IsKept));
    }
    return rows;
}

float StoryMissionResultController::TopRate() const {
    const auto& rates = Tables().MissionTopRateInfos()[_missionId]->Infos;
    int shots = 0;
    // Counters of 3 and 2 give 2 + 1 = 3 shots. With rates for 2 and 5 shots, the first Count >= 3
    // is 5, so the search relies on rows in rising order of Count.
    for (const auto& [step, turnCount] : _turnCounts)
        shots += turnCount - 1;
    const auto reached =
        std::ranges::find_if(rates, [shots](const auto& rate) { return rate.Count >= shots; });
    // More shots than the rows cover, or a matching row that holds NoRate, falls back to the rate
    // of the last row.
    if (reached != rates.end() && reached->Rate != NoRate)
        return reached->Rate;
    return rates.empty() ? NoRate : rates.back().Rate;
}

}
