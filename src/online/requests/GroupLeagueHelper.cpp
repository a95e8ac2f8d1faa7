/*
 * Works out which phase of the group league the player is in, and gathers the ranks, rewards and
 * numbers that its views show. The phase, the player's grade and the cached rewards share one
 * League record, while the group and its ranks lie in MyInfo. Start drops the cache and fetches
 * the group anew. The phase is stored, not worked out at each question: RefreshState derives it
 * from the clock and the group, and SetState or End write it directly, so readers get whatever was
 * written last.
 */
#include "online/requests/GroupLeagueHelper.h"

#include "engine/OfThisRun.h"
#include "engine/base/Clock.h"
#include "foundation/util/TimeUtility.h"
#include "online/requests/families/LeagueRequests.h"
#include "online/service/models/AccountModels.h"
#include "staticdata/locale/LocaleType.h"
#include "staticdata/records/lobby/BonusInfo.h"
#include "staticdata/records/lobby/GroupLeagueInfo.h"
#include "staticdata/records/lobby/MailTemplateInfo.h"
#include "staticdata/records/lobby/RewardMailListInfo.h"
#include "staticdata/tables/StaticInfoManager.h"

#include <fmt/format.h>

namespace Lobby {

using Common::StaticData::GroupLeague::GroupLeagueTierInfo;
using Common::StaticInfo::StaticInfoManager;
using Engine::DateTime;

namespace {

// Grades without a value means not built yet, which differs from a built map that is empty.
struct League {
    GroupLeagueState State = GroupLeagueState::Lock;
    int MyTier = 0;
    std::optional<std::map<int, GroupLeagueGradeData>> Grades;
};

League& Current() {
    return Engine::OfThisStart<League>();
}

// A group can exist before its round has a start, and then counts as still waiting.
bool HasStartTime(const std::shared_ptr<GroupLeagueModel>& group) {
    return group != nullptr && Foundation::DateTimeHelper::IsSet(group->StartTime);
}

// Callers check for null, since the tables may lack the grade.
const GroupLeagueTierInfo* RulesOf(int grade) {
    return StaticInfoManager::Instance().GetGroupLeagueInfo()->GetGroupLeagueTierInfoByTier(grade);
}

GroupLeagueGradeData GradeDataOf(const GroupLeagueTierInfo& grade, int myTier) {
    const StaticInfoManager& tables = StaticInfoManager::Instance();
    // The fraction of a day is cut off: 129600 seconds are 1.5 days and give 1.
    GroupLeagueGradeData data{.Tier = grade.Tier,
                              .DuriationDay = int(float(grade.PeriodSeconds) / 60 / 60 / 24)};
    // Without a bonus row the rate stays 0.
    if (tables.BonusInfo().Exist(grade.BonusId))
        data.RewardRate = tables.BonusInfo()[grade.BonusId]->Value;
    // Remembers that a row of rank 0 was met, even if its reward is null, so a later such row does
    // not replace it.
    bool hasDefault = false;
    for (const auto& row : tables.GetGroupLeagueRewardMailListInfo()->items) {
        if (row.Tier != grade.Tier || row.ArenaLevel != myTier)
            continue;
        const auto& mails = tables.MailTemplateInfo();
        const auto reward = mails.Exist(row.MailTemplateId) ? mails[row.MailTemplateId]->Reward : nullptr;
        // A missing mail still adds a null, or the later ranks would move up a place: with no mail
        // for rank 2 the list is first, null, third. Rows are taken in table order and not sorted
        // by rank.
        if (row.Rank > 0)
            data.RankingRewards.push_back(reward);
        else if (row.Rank == 0 && !std::exchange(hasDefault, true))
            data.DefaultReward = reward;
    }
    return data;
}

// The order of the checks matters, as each relies on the ones before it having failed. Without a
// group, the tier alone decides.
GroupLeagueState StateNow() {
    using enum GroupLeagueState;
    const auto& group = MyInfo::Instance()->GroupLeagueModel;
    const DateTime now = Engine::Clock::UtcNow();
    if (group == nullptr)
        return GroupLeagueHelper::NotEnoughTierToJoin() ? Lock : Preparing;
    // The start belongs to the round and the end does not: a round from 10:00 to 12:00 is already
    // over at 12:00 sharp.
    if (group->StartTime <= now && now < group->EndTime)
        return InProgress;
    // A start time alone makes IsPeriod true, so a finished group stays in Counting even after the
    // league's own window has closed. A group without one waits in Preparing while the window is
    // open.
    if (GroupLeagueHelper::IsPeriod())
        return HasStartTime(group) ? Counting : Preparing;
    return Maintenance;
}

}

// Each of the three ways through the reply ends in UpdateGroupLeague: at once after a failure,
// after the members have been fetched when there is a group, or after the list has been cut to the
// player's own row when there is none.
void GroupLeagueHelper::Start() {
    Current().Grades.reset();
    LeagueRequests& leagues = AbstractLobbyHandler::Instance()->Leagues();
    leagues.RefreshGroupLeague([&leagues](bool success) {
        if (!success)
            return leagues.UpdateGroupLeague(); // asks again
        if (MyInfo::Instance()->GroupLeagueModel != nullptr)
            return leagues.GetMyGroupLeaguePlayers([&leagues](const auto&) { leagues.UpdateGroupLeague(); });
        MyInfo::Instance()->GroupLeaguePlayers = {NewOwnRank()};
        leagues.UpdateGroupLeague();
    });
}

// Going into maintenance leaves the old ranks in place and asks for nothing. Otherwise the list
// shrinks to the player's own row before the paid group is refreshed.
void GroupLeagueHelper::End() {
    Current().State = IsPeriod() ? GroupLeagueState::Preparing : GroupLeagueState::Maintenance;
    if (Current().State == GroupLeagueState::Maintenance)
        return;
    MyInfo::Instance()->GroupLeaguePlayers = {NewOwnRank()};
    AbstractLobbyHandler::Instance()->Leagues().RefreshPaidGroup();
}

void GroupLeagueHelper::RefreshState() {
    Current().State = StateNow();
}

GroupLeagueState GroupLeagueHelper::CurrentState() {
    return Current().State;
}

void GroupLeagueHelper::SetState(GroupLeagueState state) {
    Current().State = state;
}

int GroupLeagueHelper::CurrentMyTier() {
    return Current().MyTier;
}

void GroupLeagueHelper::SetMyTier(int tier) {
    Current().MyTier = tier;
}

// The loop does not stop at the first match, so the last start row within the player's Elo wins,
// which expects rows in rising order. With rows at 0, 1000 and 2000 for grades 1, 2 and 3, an Elo
// of 1500 gives 2. If no row fits, the unlisted grade is returned.
int GroupLeagueHelper::GradeOnScreen() {
    int grade = Current().MyTier;
    if (RulesOf(grade) == nullptr)
        for (const auto& start : StaticInfoManager::Instance().GetGroupLeagueInfo()->StartInfos)
            if (start.Elo <= MyInfo::Instance()->Elo())
                grade = start.Tier;
    return grade;
}

// A group with a start time counts even outside the league's window.
bool GroupLeagueHelper::IsPeriod() {
    const auto window = StaticInfoManager::Instance().GetGroupLeagueInfo()->LeagueInfo;
    const DateTime now = Engine::Clock::UtcNow();
    return HasStartTime(MyInfo::Instance()->GroupLeagueModel) ||
           (window.StartTime <= now && now < window.EndTime);
}

bool GroupLeagueHelper::IsRoundPaid() {
    const auto& group = MyInfo::Instance()->GroupLeagueModel;
    // The later of the two times decides: with an end at 12:00 and rewards at 12:10 this turns
    // true at 12:10.
    return HasStartTime(group) && std::max(group->EndTime, group->RewardTime) <= Engine::Clock::UtcNow();
}

bool GroupLeagueHelper::NotEnoughTierToJoin() {
    return MyInfo::Instance()->MysticOrbLevel() <
           StaticInfoManager::Instance().GetGroupLeagueInfo()->LeagueInfo.MinTierLeagueTier;
}

// Built at the first call after Start and kept until the next one, which ends the life of this
// reference and of the pointers that GetGroupLeagueGradeData hands out.
const std::map<int, GroupLeagueGradeData>& GroupLeagueHelper::GetGroupLeagueGradeDatas() {
    auto& grades = Current().Grades;
    if (!grades) {
        grades.emplace();
        for (const GroupLeagueTierInfo& grade : StaticInfoManager::Instance().GetGroupLeagueInfo()->TierInfos)
            grades->emplace(grade.Tier, GradeDataOf(grade, MyInfo::Instance()->MysticOrbLevel()));
    }
    return *grades;
}

const GroupLeagueGradeData* GroupLeagueHelper::GetGroupLeagueGradeData(int grade) {
    const auto& grades = GetGroupLeagueGradeDatas();
    return grades.contains(grade) ? &grades.at(grade) : nullptr;
}

std::string GroupLeagueHelper::GetLeagueName(int grade) {
    return Common::LocaleType(fmt::format("UI.Ranking.Club.Title.Grade{}", grade)).GetValue();
}

std::string GroupLeagueHelper::GetLeagueMarkPath(int grade) {
    return fmt::format("LobbyAtlas_Club_Mark{}", grade);
}

// The sides are crossed for the first two keys: more points come first, then the later update,
// then the earlier creation, then the lower account id. The id settles full ties, so different
// accounts have one fixed order. No entry may be null.
void GroupLeagueHelper::SortRanks(Ranks& ranks) {
    std::ranges::sort(ranks, [](const auto& a, const auto& b) {
        return std::tie(b->Point, b->LastUpdate, a->CreateTime, a->OidAccount) <
               std::tie(a->Point, a->LastUpdate, b->CreateTime, b->OidAccount);
    });
}

std::shared_ptr<GroupLeaguePlayerRankModel> GroupLeagueHelper::NewOwnRank() {
    const MyInfo& me = *MyInfo::Instance();
    const PlayerInfoModel player = me.Playerinfo != nullptr ? *me.Playerinfo : PlayerInfoModel();
    // With the epoch as its creation time, this row goes ahead of later-created ones that are
    // equal in points and last update. Before the player's data have arrived, country and nickname
    // are those of an empty model.
    return std::make_shared<GroupLeaguePlayerRankModel>(
        GroupLeaguePlayerRankModel{.OidAccount = me.Pid,
                                   .Country = player.Country,
                                   .CreateTime = DateTime::UnixEpoch,
                                   .NickName = player.Nickname});
}

GroupLeagueHelper::PreparingData GroupLeagueHelper::GetNewPreparingData() {
    const int grade = GradeOnScreen();
    const GroupLeagueTierInfo* rules = RulesOf(grade);
    return {grade, rules != nullptr ? rules->MaxMemberCount : 0, MyInfo::Instance()->GroupLeaguePlayers};
}

GroupLeagueHelper::InProgressData GroupLeagueHelper::GetNewInProgressData() {
    const MyInfo& me = *MyInfo::Instance();
    // For a grade without rules, the two zone counts stay at -1 and the number of places at 0.
    InProgressData data{.Grade = CurrentMyTier(),
                        .PlayerDatas = me.GroupLeaguePlayers,
                        .RankChanges = me.GroupLeagueRankChanges,
                        .MyOidAccount = me.Pid};
    if (const GroupLeagueTierInfo* rules = RulesOf(CurrentMyTier())) {
        data.UpCount = rules->PromotionCount;
        data.DownCount = rules->DemotionCount;
        data.MaxCount = rules->MaxMemberCount;
    }
    if (me.GroupLeagueModel != nullptr)
        data.EndTime = me.GroupLeagueModel->EndTime;
    return data;
}

GroupLeagueHelper::CountingData GroupLeagueHelper::GetNewCountingData() {
    const auto& group = MyInfo::Instance()->GroupLeagueModel;
    // What the countdown runs to here is the time of the rewards, not the end of the round.
    return {group != nullptr ? group->RewardTime : DateTime(), CurrentMyTier()};
}

}
