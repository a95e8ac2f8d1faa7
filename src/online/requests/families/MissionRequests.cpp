/*
 * Reports completed missions to the service, keeps them until they are confirmed, and books the
 * rewards into the player's state. A report runs from CompleteMission through Report to
 * OnCompleteMission, which asks for the reward if one is paid unasked; that reply ends in
 * OnReward. In CompletedMissions an id with false is completed, and with true it is paid as well.
 * _reported and _isReportRefused link the replies to ReportAgainIfDue, which sends the unconfirmed
 * ids again.
 */
#include "online/requests/families/MissionRequests.h"

#include "engine/base/Contains.h"
#include "foundation/core/Debug.h"
#include "foundation/events/EventSystem.h"
#include "foundation/events/lobby/CubeEvents.h"
#include "foundation/events/lobby/QuestEvents.h"
#include "online/player/DeckModel.h"
#include "online/player/Missions.h"
#include "online/requests/Belongings.h"
#include "online/requests/GroupLeagueHelper.h"
#include "online/requests/families/CubeRequests.h"
#include "online/requests/families/PreCompleteMissionManager.h"
#include "online/service/models/DeckModels.h"
#include "protocol/battle/MissionReward.pb.h"
#include "services/analytics/AnalyticsMgr.h"
#include "staticdata/records/mission/EloAchievementMissionInfo.h"
#include "staticdata/records/mission/MissionRewardInfo.h"
#include "staticdata/tables/StaticInfoManager.h"

#include <fmt/ranges.h>

namespace Lobby {

namespace Path = RestfulAPI::Lobby;
namespace Wire = Common::Protocol::Battle;
using Common::StaticInfo::StaticInfoManager;
using Common::Types::ReceiveRewardType;
using Events::EventAttributeType;

namespace {

bool IsPaid(int missionId, ReceiveRewardType way) {
    const auto& rewards = StaticInfoManager::Instance().MissionRewardInfos();
    // Exist comes first because the record is read right after it. An id without a record is paid
    // in neither way.
    return rewards.Exist(missionId) && rewards[missionId]->ReceiveType == way;
}

// False when it was before.
bool MarkCompleted(int missionId) {
    // emplace leaves an existing entry alone, so a mission that is already paid keeps its true.
    const bool isNew = MyInfo::Instance()->CompletedMissions.emplace(missionId, false).second;
    if (isNew)
        Analytics::AnalyticsMgr::LogCompleteMission(missionId);
    return isNew;
}

void CompleteOnce(int missionId) {
    // One mission can be told of several times, by the local answer, the service's answer and the
    // reward. Only the first sends the event.
    if (!MarkCompleted(missionId))
        return;
    Events::CompletedMissionParam mission;
    mission.MissionId = missionId;
    Events::Send(EventAttributeType::CompletedMission, &mission);
}

void OpenCube(const Wire::OpenCubeResult& cube) {
    Events::OnOpenCubeParam opened;
    opened.CubeType = static_cast<Common::Types::CubeType>(cube.type());
    opened.Grade = static_cast<Common::Types::ConsumeGrade>(cube.grade());
    opened.MissionRewardId = cube.mission_reward_id();
    opened.CubeGold = cube.cube_gold();
    for (const auto& card : cube.reward_list())
        opened.RewardList.push_back(
            std::make_shared<MonsterPellixModel>(MonsterPellixModel{.Id = card.id(), .Count = card.count()}));
    // Cards and gold are booked and the deck is filled anew before the event, so that its
    // receivers find them there.
    Belongings::AddRewardMonsterPellix(opened.RewardList);
    Belongings::AddGold(opened.CubeGold);
    UI2::Lobby::Deck::DeckModel::Instance().SetElements(MyInfo::Instance()->MonsterList);
    Events::Send(EventAttributeType::OnOpenCube, &opened);
}

// The rating of the last reward that this one has reached; 0 for none.
int LastStopOfTheRoad(int elo) {
    int reached = 0;
    // The last match wins, so the list has to be in rising order. With stops at 100, 200 and 300,
    // a rating of 250 gives 200 and one of 50 gives 0.
    for (const auto& stop : StaticInfoManager::Instance().GetEloAchievementMissionInfo()->MissionInfos)
        if (stop.MinEloPoint <= elo)
            reached = stop.MinEloPoint;
    return reached;
}

}

void MissionRequests::Release() {
    _isTheRestWaiting = _isReportRefused = false;
    _reported.clear();
}

const HttpMessageHandlers& MissionRequests::GetHttpMessageHandlers() const {
    static const HttpMessageHandlers handlers = {
        HttpMessage<&MissionRequests::OnCompleteMission>(Path::CompleteMission),
        HttpMessage<&MissionRequests::OnRewardUnasked>(Path::RewardCompletedMission),
        HttpMessage<&MissionRequests::OnSingleReward>(Path::SingleRewardCompletedMission),
        HttpMessage<&MissionRequests::OnAllSkipStoryModeTutorial>(Path::AllSkipStoryModeTutorial),
        HttpMessage<&MissionRequests::OnCheckEloAchievementMission>(Path::CheckEloAchievementMission),
    };
    return handlers;
}

bool MissionRequests::IsPaidUnasked(int missionId) {
    return IsPaid(missionId, ReceiveRewardType::LobbyAuto);
}

void MissionRequests::CompleteMission(const std::vector<int>& missionIds) {
    Debug::LogFormat("Request CompleteMission : {}", fmt::join(missionIds, ","));
    // The test for empty has to come first, as min of an empty range is undefined. A single id
    // below 1 stops the whole list.
    if (missionIds.empty() || std::ranges::min(missionIds) < 1)
        return;
    CompletedMissionsModel ahead{.MissionIds = missionIds, .IsDummyResponse = true};
    // Leaves those without a reward record. Of 3 and 8, where only 3 has one, 8 stays and is
    // completed without waiting for the service.
    std::erase_if(ahead.MissionIds,
                  [](int id) { return StaticInfoManager::Instance().MissionRewardInfos().Exist(id); });
    if (!ahead.MissionIds.empty()) {
        PreCompleteMissionManager::AddRange(missionIds);
        // Goes through the handler of the real reply. IsDummyResponse keeps it from counting as a
        // confirmation, so the ids stay stored and are still reported below.
        OnCompleteMission(ahead);
    }
    Report(missionIds);
}

void MissionRequests::ResendPreCompleted() {
    if (const std::vector<int> ids = PreCompleteMissionManager::Init(); !ids.empty())
        Report(ids);
}

void MissionRequests::Report(const std::vector<int>& missionIds) {
    // It is a set, so an id reported twice is kept and repeated once.
    _reported.insert(missionIds.begin(), missionIds.end());
    _forTheRefused = RepeatedQuestion{5}; // one that is refused for good may have slowed it down
    Send(Path::CompleteMission, Gate::None, MessageData::Data("missionIds", missionIds));
}

// Each alone, since one that is refused for good must not take the others with it.
void MissionRequests::ReportAgainIfDue() {
    if (!_forTheRefused.IsDue(_isReportRefused))
        return;
    for (const int id : _reported)
        Send(Path::CompleteMission, Gate::None, MessageData::Data("missionIds", std::vector{id}));
}

// What was completed before counts too: the answer that told of it was lost.
void MissionRequests::OnCompleteMission(const CompletedMissionsModel& reply) {
    // ProcessedAlready goes on like a success. With other errors the ids stay in _reported, and
    // the flag lets ReportAgainIfDue send them again.
    if (!LogResult(reply) && reply.ErrorCode != LobbyErrors::ProcessedAlready) {
        _isReportRefused = true;
        if (reply.ErrorCode == LobbyErrors::InternalError) // or no answer that can be read
            GoOnUnconfirmed();
        return;
    }
    // Both lists count alike: 5 in the first and 6 in the second make 5 and 6 completed.
    std::vector<int> completed = reply.MissionIds;
    completed.insert(completed.end(), reply.AlreadyCompleteMissionIds.begin(),
                     reply.AlreadyCompleteMissionIds.end());
    if (!reply.IsDummyResponse) {
        PreCompleteMissionManager::Remove(completed);
        std::erase_if(_reported, [&](int id) { return Engine::Contains(completed, id); });
        // The flag holds until nothing is left. With 4 and 9 reported, a reply for 4 alone keeps
        // it set, and the one for 9 clears it.
        _isReportRefused = _isReportRefused && !_reported.empty();
    }
    std::ranges::for_each(completed, &CompleteOnce);
    Me().RefreshLastClearedTutorial();
    // One request serves them all, as it carries no ids. The local answer never gets here with
    // true, since its missions have no reward record.
    if (std::ranges::any_of(completed, &IsPaidUnasked))
        RewardCompletedMission();
}

// Nobody takes it, and the next lesson must not wait for that. The reward comes when somebody has.
void MissionRequests::GoOnUnconfirmed() {
    _forTheRefused = RepeatedQuestion{15};
    // The result is dropped; the call is made for its effect on the new question, which replaces
    // the one that Report has set.
    _forTheRefused.IsDue(true);
    // The ids are taken from the request, because a reply that cannot be read names none.
    for (const int id : AskedList("missionIds")) {
        if (Missions::IsCleared(id))
            continue; // kept already, unless the phone has gone over to another account since
        // Stored before it is shown as completed, so that ResendPreCompleted can report it in a
        // later run.
        PreCompleteMissionManager::AddRange({id});
        CompleteOnce(id);
    }
    Me().RefreshLastClearedTutorial();
}

void MissionRequests::RewardCompletedMission() {
    Send(Path::RewardCompletedMission, Gate::None);
}

void MissionRequests::RewardBeforeTheRest() {
    // Set before sending, since OnRewardUnasked uses it up.
    _isTheRestWaiting = true;
    RewardCompletedMission();
}

void MissionRequests::OnRewardUnasked(const RewardMissionModel& reply) {
    // Read and cleared at once, even for a failed reply, so that a later reward does not start the
    // entry's openings again.
    const bool isTheRestWaiting = std::exchange(_isTheRestWaiting, false);
    OnReward(reply);
    // A failed or empty reply counts as having no cubes, so the entry goes on to OpenAtTheEntry.
    const bool hasCubes = Succeeded(reply) && reply.Reward != nullptr && !reply.Reward->Cubes.empty();
    if (isTheRestWaiting && !hasCubes) // the screens that open its cubes go on themselves
        Handler.Cubes().OpenAtTheEntry();
}

void MissionRequests::SingleRewardCompletedMission(int id) {
    // An id that is unknown or paid in another way is only logged; no request and no event follow.
    if (IsPaid(id, ReceiveRewardType::LobbyManual))
        Send(Path::SingleRewardCompletedMission, Gate::Lock, {}, id);
    else
        Debug::LogFormat("Invalid MissionId : {}", id);
}

void MissionRequests::OnSingleReward(const RewardMissionModel& reply) {
    OnReward(reply);
}

// Its cubes are for the lobby's screens to open.
void MissionRequests::OnReward(const RewardMissionModel& reply) {
    if (!LogResult(reply) || reply.Reward == nullptr)
        return;
    std::ranges::for_each(reply.Reward->Ids, &CompleteOnce); // it may come before the answer that tells so
    // Has to come after CompleteOnce. It marks the ids as well, and CompleteOnce would then find
    // them known and send no CompletedMission event.
    OnRewardCompletedMission(*reply.Reward);
    UpdateRewardModel(*reply.Reward);
    Events::Send(EventAttributeType::OnRewardCompletedMission,
                 Events::OnRewardCompletedMissionParam(reply.Reward, reply.PeriodicMission));
}

void MissionRequests::AllSkipStoryModeTutorial() {
    Send(Path::AllSkipStoryModeTutorial, Gate::Lock);
}

void MissionRequests::OnAllSkipStoryModeTutorial(const SkipTutorialRewardModel& reply) {
    if (!Succeeded(reply) || reply.Reward == nullptr)
        return;
    const RewardWithOpenCubeModel& reward = *reply.Reward;
    // Marks the missions as paid without a CompletedMission event for each. The tutorial is
    // refreshed after it because it depends on these marks.
    OnRewardCompletedMission(reward);
    Me().RefreshLastClearedTutorial();
    Events::Send(EventAttributeType::OnRewardCompletedMission,
                 Events::OnRewardCompletedMissionParam(reply.Reward, nullptr));
    UpdateRewardModel(reward);
    // This cube comes already opened within the reply, so it is shown without another request.
    if (reward.OpenCubeResult != nullptr)
        CubeRequests::ShowOpenedCube(*reward.OpenCubeResult);
    Events::Send(EventAttributeType::OnCompletedStageTutorial);
    Belongings::TakePrivateCDP(reward.PrivateCDP);
    GroupLeagueHelper::Start();
}

void MissionRequests::OnStageCompleted(const Wire::CompleteMission& completed) {
    const int id = completed.mission_id();
    // An id of 0 marks nothing, though a cube is still opened below. A new mission goes straight
    // to paid, while one known before keeps its flag.
    if (id != 0 && MarkCompleted(id)) {
        Me().CompletedMissions[id] = true;
        Me().RefreshLastClearedTutorial();
    }
    // Without a reward record the earlier DeltaGroupLeaguePoint stays.
    if (const auto* reward = Missions::RewardOf(id))
        Me().DeltaGroupLeaguePoint = reward->GroupLeaguePoint;
    if (completed.reward().has_cube())
        OpenCube(completed.reward().cube());
}

void MissionRequests::OnRewardCompletedMission(const RewardModel& reward) {
    Me().Progresses.Apply(reward.ProgressChanges);
    for (const int id : reward.Ids) {
        // Needed before the assignment, which would create the entry itself; the mission would
        // then never count as new and its completion would not be logged.
        MarkCompleted(id);
        Me().CompletedMissions[id] = true;
    }
}

void MissionRequests::UpdateRewardModel(const RewardModel& reward, int overflowGold) {
    MyInfo& me = Me();
    Belongings::TakeNumbers(reward.NumericPlayerInfo, overflowGold);
    // Empty, null and 0 mean that the reward has no such part. An empty list leaves the player's
    // tickets as they are.
    if (!reward.Tickets.empty())
        me.SetTickets(reward.Tickets);
    if (reward.License != nullptr)
        me.Licenses.push_back(*reward.License);
    if (reward.Elo > 0)
        TakeElo(reward.Elo);
    for (const int summoner : reward.Summoners)
        me.MonsterList.push_back(std::make_shared<MonsterPellixModel>(summoner, 1, 1));
    if (reward.TimeElixir > 0) {
        Belongings::AddTimeElixir(reward.TimeElixir);
        Events::Send(EventAttributeType::OnRefreshTimeElixir);
    }
    if (reward.CubePieceCount > 0)
        Belongings::AddCubePieces(reward.CubePieceCount);
}

void MissionRequests::TakeElo(int elo) {
    MyInfo& me = Me();
    me.SetElo(elo);
    // The season's best only rises: with a best of 250, a rating of 240 leaves it at 250.
    me.SetBestEloInSeason(std::max(me.BestEloInSeason(), elo));
    const auto best = me.Achievement();
    // Without an achievement, or with one at least as high, only the two values above change.
    if (best == nullptr || best->numElo >= elo)
        return;
    // Compared before numElo is overwritten, or both sides would be equal. With stops at 200 and
    // 300, going from 250 to 310 sends the request, while going from 250 to 290 only raises the
    // best.
    if (LastStopOfTheRoad(best->numElo) < LastStopOfTheRoad(elo))
        Send(Path::CheckEloAchievementMission, Gate::None);
    best->numElo = elo;
    me.SetAchievement(best);
}

void MissionRequests::OnCheckEloAchievementMission(const CheckEloAchievementModel& reply) {
    if (!Succeeded(reply) || reply.CompletedMissions == nullptr)
        return;
    Me().SetCompletedMissions(*reply.CompletedMissions);
    // The service's list may lack missions that were stored here and never confirmed, so these are
    // reported once more.
    ResendPreCompleted();
    Events::Send(EventAttributeType::OnEloAchivementCompletedMission);
}

}
