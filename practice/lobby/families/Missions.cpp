/*
 * Records finished missions and pays their rewards. The player's Missions map holds the state: no
 * entry means not done, false means done and owed, true means paid or nothing to pay. Complete
 * enters missions there, and PayAll and PayOne each pay the owed ones of their own receive type.
 * PayAtOnce, which SkipStory uses, pays whether or not a mission was done.
 */
#include "practice/lobby/families/Families.h"
#include "staticdata/records/mission/MissionRewardInfo.h"
#include "staticdata/records/mission/TutorialStepInfo.h"

namespace Practice::Service {

using namespace Lobby;
using enum LobbyErrors;
using Common::Types::ReceiveRewardType;

namespace {

bool IsOwed(const Ledger& books, int id, ReceiveRewardType way) {
    const auto& rewards = books.Data.MissionRewardInfos();
    return books.Me.Missions.contains(id) && !books.Me.Missions.at(id) && rewards.Exist(id) &&
           rewards[id]->ReceiveType == way;
}

// Marks the mission as paid even without a reward record; the id is then reported with nothing
// granted. PayAtOnce can bring such ids here, while IsOwed keeps them away from PayAll and PayOne.
void PayMission(Ledger& books, int id, RewardModel& reply) {
    books.Me.Missions[id] = true;
    reply.Ids.push_back(id);
    if (books.Data.MissionRewardInfos().Exist(id))
        books.Grant(*books.Data.MissionRewardInfos()[id], reply);
}

CompletedMissionsModel Complete(Call& call) {
    CompletedMissionsModel reply;
    for (const int id : call.Body.MissionIds) {
        Require(call.Data.MissionInfos().Exist(id), StaticDataNotFound);
        // A mission without a reward record starts as true, so it is never owed. try_emplace
        // leaves an existing entry alone, so an id sent again, even within one request, cannot
        // make a paid mission owed once more.
        const bool isNew = call.Me.Missions.try_emplace(id, !call.Data.MissionRewardInfos().Exist(id)).second;
        (isNew ? reply.MissionIds : reply.AlreadyCompleteMissionIds).push_back(id);
    }
    if (reply.MissionIds.empty())
        reply.ErrorCode = ProcessedAlready;
    return reply;
}

RewardMissionModel PayAll(Call& call) {
    RewardModel reward;
    // PayMission writes to the map during this walk, but to a key that exists, so nothing is
    // inserted.
    for (const auto& [id, isPaid] : call.Me.Missions)
        if (IsOwed(call, id, ReceiveRewardType::LobbyAuto))
            PayMission(call, id, reward);
    Require(!reward.Ids.empty(), ProcessedAlready);
    return {.Reward = Shared(reward)};
}

RewardMissionModel PayOne(Call& call) {
    const int id = int(call.Id);
    Require(IsOwed(call, id, ReceiveRewardType::LobbyManual),
            call.Me.Missions.contains(id) ? ProcessedAlready : NotDone);
    RewardModel reward;
    PayMission(call, id, reward);
    return {.Reward = Shared(reward)};
}

CheckEloAchievementModel EloAchievements(Call& call) {
    return {.CompletedMissions = Shared(call.Me.Missions)};
}

SkipTutorialRewardModel SkipStory(Call& call) {
    std::vector<int> stages;
    for (const auto& step : call.Data.TutorialStepInfo()->TutorialIds)
        if (step.Type == Common::Types::TutorialType::Story)
            stages.push_back(step.Id);
    const RewardWithOpenCubeModel reward = Missions::PayAtOnce(call, stages);
    Require(!reward.Ids.empty(), ProcessedAlready);
    return {.Reward = Shared(reward)};
}

// No screen shows periodic missions, so none ever advances.
PeriodicMissionModel Periodic(Call& call) {
    return {.id = int(call.Id), .lastReceive = NotSet};
}

RewardMissionModel PayPeriodic(Call& call) {
    throw Refusal{NotDone};
}

ResetPeriodicMissionModel ResetPeriodic(Call& call) {
    return {.PeriodicMission = Shared(Periodic(call)), .NumericPlayerInfo = call.Wallet()};
}

}

RewardWithOpenCubeModel Missions::PayAtOnce(Ledger& books, const std::vector<int>& ids) {
    const auto& rewards = books.Data.MissionRewardInfos();
    RewardWithOpenCubeModel reward;
    // The lookup adds false for a mission never done, so it is paid like an owed one. One already
    // paid is skipped unless its type is Repeat.
    for (const int id : ids)
        if (!books.Me.Missions[id] ||
            (rewards.Exist(id) && rewards[id]->Type == Common::Types::MissionRewardType::Repeat))
            PayMission(books, id, reward);
    if (!reward.Cubes.empty()) {
        // The last granted cube is opened at once, so it leaves both the player's cubes and the
        // reply. It is copied before pop_back destroys it. This relies on Grant adding new cubes
        // at the back.
        const HeldCube cube = books.Me.Cubes.back();
        books.Me.Cubes.pop_back();
        reward.Cubes.pop_back();
        reward.OpenCubeResult = Shared(Cubes::Open(books, cube));
        reward.ProgressChanges = books.Counted;
    }
    return reward;
}

Routes Missions::Paths() {
    return {
        Serve<&Complete>(Path::CompleteMission),
        Serve<&PayAll>(Path::RewardCompletedMission),
        Serve<&PayOne>(Path::SingleRewardCompletedMission),
        Serve<&EloAchievements>(Path::CheckEloAchievementMission),
        Serve<&SkipStory>(Path::AllSkipStoryModeTutorial),
        Serve<&Periodic>(Path::RefreshPeriodicMission),
        Serve<&PayPeriodic>(Path::RewardPeriodicMission),
        Serve<&ResetPeriodic>(Path::ResetPeriodicMission),
    };
}

}
