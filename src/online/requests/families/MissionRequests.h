#pragma once

#include "online/requests/RepeatedQuestion.h"
#include "online/requests/RequestFamily.h"
#include "online/service/models/MissionModels.h"
#include "protocol/battle/Forward.h"

#include <set>

namespace Lobby {

// Reports missions as completed and collects their rewards. Applies the rewards of other families too.
class MissionRequests final : public RequestFamily {
public:
    using RequestFamily::RequestFamily;

    // Those without a reward count as completed at once.
    void CompleteMission(const std::vector<int>& missionIds);
    // At the entry: what was completed here in an earlier run, and never confirmed.
    void ResendPreCompleted();
    // Called every second. A lesson whose end the service has refused would go no further.
    void ReportAgainIfDue();

    // Whether its reward comes by RewardCompletedMission, without the player's asking.
    static bool IsPaidUnasked(int missionId);
    void RewardCompletedMission();
    // The same at the entry. Whatever the answer is, it goes on with all else that is owed.
    void RewardBeforeTheRest();
    // One that the player has to ask for.
    void SingleRewardCompletedMission(int id);

    void AllSkipStoryModeTutorial();

    // The game server's word at the end of a stage, maybe with a cube, which opens over the result.
    static void OnStageCompleted(const Common::Protocol::Battle::CompleteMission& completed);

    // Marks the reward's missions as paid, and counts its progress.
    static void OnRewardCompletedMission(const RewardModel& reward);
    // All that it pays, but for cubes and clan-war points.
    void UpdateRewardModel(const RewardModel& reward, int overflowGold = 0);

    void Release() override;
    const HttpMessageHandlers& GetHttpMessageHandlers() const override;

private:
    void Report(const std::vector<int>& missionIds);
    void OnCompleteMission(const CompletedMissionsModel& reply);
    void GoOnUnconfirmed();
    void OnRewardUnasked(const RewardMissionModel& reply);
    void OnReward(const RewardMissionModel& reply);
    void OnSingleReward(const RewardMissionModel& reply);
    void OnAllSkipStoryModeTutorial(const SkipTutorialRewardModel& reply);
    void TakeElo(int elo);
    void OnCheckEloAchievementMission(const CheckEloAchievementModel& reply);

    bool _isTheRestWaiting = false;
    std::set<int> _reported; // and not confirmed yet
    bool _isReportRefused = false;
    RepeatedQuestion _forTheRefused{5};
};

}
