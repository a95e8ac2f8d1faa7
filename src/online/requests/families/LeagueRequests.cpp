/*
 * Keeps the group league and the tier league up to date: seasons, the player's group, its members
 * and the popups about them. A routine looks at the state of the round at intervals and decides
 * whether to fetch the group or just its members. An answer with a new group first leads to the
 * result of the old one, then to the new members. These are sorted, stored and compared with the
 * order saved on the device, which gives the rises and falls and may bring up the ranking. The
 * callbacks for group and members are held one at a time, and what is due again is limited by
 * questions that several callers share.
 */
#include "online/requests/families/LeagueRequests.h"

#include "engine/routine/Routines.h"
#include "foundation/core/Debug.h"
#include "foundation/events/EventSystem.h"
#include "foundation/events/lobby/LeagueEvents.h"
#include "foundation/util/StoredJson.h"
#include "online/player/BadgeRules.h"
#include "online/player/LobbyModel.h"
#include "online/requests/Gains.h"
#include "online/requests/GroupLeagueHelper.h"
#include "online/requests/Openers.h"
#include "staticdata/records/GameLogicInfo.h"
#include "staticdata/records/lobby/GroupLeagueInfo.h"
#include "staticdata/tables/StaticInfoManager.h"

namespace Lobby {

namespace Path = RestfulAPI::Lobby;
using Common::StaticInfo::StaticInfoManager;
using Engine::SettingsStore;
using Events::EventAttributeType;
namespace StoredJson = Foundation::StoredJson;

namespace {

// Holds the id of the last group whose result was shown.
constexpr const char* lastGroupKey = "LastGroupId";
// The members of the player's own group in their last known order, from which rises and falls are
// worked out.
constexpr const char* lastOrderKey = "PrevGroupLeaguePlayers";
constexpr const char* lastPopupKey = "LastShowGroupLeaguePopupTime";
constexpr int groupLeagueTab = 0;
// Stands in a tier's rules where it has no promotion or no demotion.
constexpr int noZone = -1;

bool IsResultSeen(int64_t groupId) {
    // Relies on ids that grow from group to group: with 40 stored, the results of 38 and 40 count
    // as seen and that of 41 does not.
    return SettingsStore::Shared().Get<int64_t>(lastGroupKey) >= groupId;
}

// From 1; 0 for somebody who is not there.
int RankIn(const std::vector<int64_t>& order, int64_t player) {
    const auto found = std::ranges::find(order, player);
    return found != order.end() ? int(found - order.begin()) + 1 : 0;
}

// Tells whether a move passes the line of promotion or of demotion, in either direction. With 10
// promoted, going from 11 to 9 crosses and from 9 to 8 does not. With 50 members and 10 demoted
// the second line lies after rank 40, so 40 to 41 crosses it.
bool CrossesALine(int rankBefore, int rankNow) {
    const auto& group = MyInfo::Instance()->GroupLeagueModel;
    const auto* rules =
        group != nullptr
            ? StaticInfoManager::Instance().GetGroupLeagueInfo()->GetGroupLeagueTierInfoByTier(group->Tier)
            : nullptr;
    // Without a group, or without rules for its tier, there are no lines to cross.
    if (rules == nullptr)
        return false;
    const auto crossesBelow = [&](int rank) { return (rankBefore > rank) != (rankNow > rank); };
    return (rules->PromotionCount != noZone && crossesBelow(rules->PromotionCount)) ||
           (rules->DemotionCount != noZone && crossesBelow(rules->MaxMemberCount - rules->DemotionCount));
}

// The player's own standing is newer than the service's list.
void PutOwnRankInto(GroupLeagueHelper::Ranks& ranks) {
    const MyInfo& me = *MyInfo::Instance();
    const auto listed = std::ranges::find(ranks, me.Pid, &GroupLeaguePlayerRankModel::OidAccount);
    // `own` shares its object with the list, so the writes below change the entry there. An entry
    // added here stands at the end, which is why the list has to be sorted afterwards.
    const auto own = listed != ranks.end() ? *listed : ranks.emplace_back(GroupLeagueHelper::NewOwnRank());
    if (me.GroupLeaguePlayerModel == nullptr)
        return;
    own->Point = me.GroupLeaguePlayerModel->Point;
    own->LastUpdate = me.GroupLeaguePlayerModel->LastUpdate;
}

}

const HttpMessageHandlers& LeagueRequests::GetHttpMessageHandlers() const {
    static const HttpMessageHandlers handlers = {
        HttpMessage<&LeagueRequests::OnListTierLeague>(Path::ListTierLeague),
        HttpMessage<&LeagueRequests::OnRefreshTierLeague>(Path::RefreshTierLeague),
        HttpMessage<&LeagueRequests::OnRefreshGroupLeague>(RestfulAPI::GroupLeague::RefreshGroupLeague),
        HttpMessage<&LeagueRequests::OnGetGroupLeaguePlayers>(RestfulAPI::GroupLeague::GetPlayers),
    };
    return handlers;
}

void LeagueRequests::Release() {
    Engine::Routines::Stop(_updates);
    Engine::Routines::Stop(_ranking);
    // The callbacks may hold `this` and wait for answers; once dropped, an answer that still comes
    // calls nobody.
    _refreshGroupLeagueCallback = nullptr;
    _getGroupLeaguePlayersCallback = nullptr;
    _forTheGroup = _forTheSeason = RepeatedQuestion{30};
}

void LeagueRequests::ListTierLeague() {
    Send(Path::ListTierLeague, Gate::None);
}

void LeagueRequests::OnListTierLeague(const std::shared_ptr<TierLeagueRankingModel>& reply) {
    if (!Succeeded(*reply))
        Debug::Log("_OnListTierLeague Failed");
    // Sent after a failure as well, so listeners have to look at the result in it.
    Events::Send(EventAttributeType::OnListTierLeague, Events::OnListTierLeagueParam(reply));
}

void LeagueRequests::RefreshTierLeague() {
    // May be called as often as a caller likes; the question decides whether another request goes
    // out.
    if (_forTheSeason.IsDue(true))
        Send(Path::RefreshTierLeague, Gate::Lock);
}

void LeagueRequests::OnRefreshTierLeague(const std::shared_ptr<RewardTierLeagueRankingModel>& reply) {
    if (!Succeeded(*reply))
        return;
    // The new end time is in place before listeners hear of the new season.
    LobbyModel::Instance().RefreshTierLeagueEndTime();
    _forTheSeason.IsDue(false); // the next one's end is a question of its own
    Me().SetElo(reply->Elo);
    Events::Send(EventAttributeType::OnRefreshTierLeague, Events::OnRefreshTierLeagueParam(reply));
}

void LeagueRequests::LookForSeasonEnd() {
    // A player whose Elo belongs to no known grade has no season end to look for.
    if (StaticInfoManager::Instance().GetTierLeagueGrade(Me().Elo()) != Common::Types::ConsumeGrade::Unknown)
        LobbyModel::Instance().OnCheckTierLeagueEndTime();
}

void LeagueRequests::RefreshGroupLeague(std::function<void(bool)> doneCallback) {
    // The callback is stored only if the request went out. Otherwise it is told false at once, and
    // one that still waits for an earlier answer is not overwritten.
    if (Send(RestfulAPI::GroupLeague::RefreshGroupLeague, Gate::Lock))
        _refreshGroupLeagueCallback = std::move(doneCallback);
    else if (doneCallback)
        doneCallback(false);
}

void LeagueRequests::RefreshPaidGroup() {
    // Shares its question with Update, so that the two do not each ask for the same group.
    if (_forTheGroup.IsDue(true))
        RefreshGroupLeague();
}

void LeagueRequests::OnRefreshGroupLeague(const RefreshGroupLeagueModel& reply) {
    // Emptied before it is called, so that a callback which starts the next refresh can store its
    // own without losing it here.
    const auto done = std::exchange(_refreshGroupLeagueCallback, nullptr);
    // Read by Update, which then treats the group as outdated.
    _isGroupMissed = !Succeeded(reply);
    if (Succeeded(reply)) {
        MyInfo& me = Me();
        me.GroupLeagueModel = reply.GroupLeagueModel;
        me.GroupLeaguePlayerModel = reply.GroupLeaguePlayerModel;
        me.LastGroupLeaguePlayerModel = reply.LastGroupLeaguePlayer;
        if (reply.Bonuses != nullptr)
            me.Bonuses = *reply.Bonuses;
        // An answer without the player's own entry sets the tier to 0. The tier and the models
        // come before RefreshState, so that the state is not worked out beside old ones.
        GroupLeagueHelper::SetMyTier(
            reply.GroupLeaguePlayerModel != nullptr ? reply.GroupLeaguePlayerModel->Tier : 0);
        GroupLeagueHelper::RefreshState();
        // Comes before `done`, so that the request for the old group's members goes out ahead of
        // those that `done` may send.
        ShowResultOfLastRound();
    }
    if (done)
        done(Succeeded(reply));
    // Tells that the refresh has ended, well or not; it carries no result.
    Events::Send(EventAttributeType::OnRefreshGroupLeague, Events::OnRefreshGroupLeagueParam());
}

// Once for each group; what gets lost on the way, or is never seen, is tried again at the next refresh. The
// members of the new group have to wait for this answer.
void LeagueRequests::ShowResultOfLastRound() {
    const auto now = Me().GroupLeaguePlayerModel, last = Me().LastGroupLeaguePlayerModel;
    // There is a result to show only if the player has moved on from one group to another and has
    // not read it yet.
    if (now == nullptr || last == nullptr || now->GroupId == last->GroupId || IsResultSeen(last->GroupId))
        return;
    SettingsStore::Shared().Remove(lastOrderKey); // a place among others is no rise or fall
    GetGroupLeaguePlayers(last->GroupId, [this, now, last](const Members& group) {
        // Asked for even if the old group's members could not be had, as the new ones were waiting
        // for this.
        GetMyGroupLeaguePlayers();
        if (group == nullptr)
            return;
        GroupLeagueHelper::SortRanks(group->Players);
        Gains::Greet([now, last, group] {
            // Looked at again because the greeting may come later, and an earlier one may have
            // shown this result in the meantime.
            if (IsResultSeen(last->GroupId))
                return;
            SettingsStore::Shared().Set(lastGroupKey, last->GroupId);
            SettingsStore::Shared().Save(); // it is told once, even if the app ends while it is read
            Openers::Instance().LeagueResult(last->Tier, group->Players, Me().Pid, now->Tier);
        });
    });
}

void LeagueRequests::GetGroupLeaguePlayers(int64_t groupId,
                                           std::function<void(const Members&)> doneCallback) {
    // Group 0 means that there is none: the callback gets null at once and no request is sent.
    if (groupId != 0 &&
        Send(RestfulAPI::GroupLeague::GetPlayers, Gate::Lock, MessageData::Data("groupId", groupId)))
        _getGroupLeaguePlayersCallback = std::move(doneCallback);
    else if (doneCallback)
        doneCallback(nullptr);
}

void LeagueRequests::GetMyGroupLeaguePlayers(std::function<void(const Members&)> doneCallback) {
    const auto& mine = Me().GroupLeagueModel;
    // Without a group the id is 0, so `done` still hears of it, with null.
    GetGroupLeaguePlayers(mine != nullptr ? mine->GroupId : 0,
                          [this, done = std::move(doneCallback)](const Members& group) {
                              // Done before the caller's callback, which thus finds the sorted
                              // members already in MyInfo.
                              if (group != nullptr)
                                  TakeMyGroup(*group);
                              if (done)
                                  done(group);
                          });
}

void LeagueRequests::OnGetGroupLeaguePlayers(const Members& reply) {
    // The callback runs before the event. For the player's own group it has by then added the own
    // entry and sorted this same list, so the event carries the finished one.
    if (const auto done = std::exchange(_getGroupLeaguePlayersCallback, nullptr))
        done(Succeeded(*reply) ? reply : nullptr);
    if (!Succeeded(*reply))
        return;
    Events::OnGetGroupLeaguePlayersParam group;
    group.Players = reply->Players;
    // `group` lives only until this method returns, so its address must not be kept by a listener.
    Events::Send(EventAttributeType::OnGetGroupLeaguePlayers, &group);
}

void LeagueRequests::TakeMyGroup(GetGroupLeaguePlayersModel& group) {
    MyInfo& me = Me();
    // The order of steps matters: the own points go in first, then the list is sorted, and only
    // then does a place in it say anything about rank.
    PutOwnRankInto(group.Players);
    GroupLeagueHelper::SortRanks(group.Players);
    me.GroupLeaguePlayers = group.Players;

    // Read before the new order is written over it. It is empty if none was saved, as after a
    // change of group.
    const Order prev = StoredJson::Get<std::vector<int64_t>>(lastOrderKey);
    std::vector<int64_t> cur;
    for (const auto& player : group.Players)
        cur.push_back(player->OidAccount);
    StoredJson::Set(lastOrderKey, cur);
    // Positive is a rise: from 5 to 3 gives 2, from 3 to 5 gives -2, and an unchanged place gives
    // 0. Members who were not in the former order get no entry, and without a former order there
    // are no changes.
    me.GroupLeagueRankChanges = CheckRankChanged(prev, cur);
    CheckShowRankingPopupGroupLeagueView(cur, prev);

    Events::OnGetMyGroupLeaguePlayersParam mine;
    mine.MyOidAccount = me.Pid;
    mine.Players = group.Players;
    mine.RankChanges = me.GroupLeagueRankChanges;
    Events::Send(EventAttributeType::OnGetMyGroupLeaguePlayers, &mine);
}

std::map<int64_t, int> LeagueRequests::CheckRankChanged(const Order& prev, const Order& cur) {
    std::map<int64_t, int> changes;
    if (prev && cur)
        for (const int64_t player : *cur)
            if (const int before = RankIn(*prev, player); before > 0)
                changes[player] = before - RankIn(*cur, player);
    return changes;
}

void LeagueRequests::CheckShowRankingPopupGroupLeagueView(const Order& cur, const Order& prev) {
    if (GroupLeagueHelper::CurrentState() != GroupLeagueState::InProgress ||
        GroupLeagueHelper::NotEnoughTierToJoin())
        return;
    // Comes up for the first time on a day, or again when the player has crossed a line since the
    // last look.
    if (BadgeRules::IsUnseenToday(lastPopupKey) ||
        (cur && prev && CrossesALine(RankIn(*prev, Me().Pid), RankIn(*cur, Me().Pid))))
        Restart(_ranking, ShowRankingLast());
}

// What else greets the player comes first: a new tier, its summoner and its cube.
Engine::Routine LeagueRequests::ShowRankingLast() {
    if (Gains::IsMoreToRead())
        co_yield Engine::While{&Gains::IsMoreToRead};
    // Noted after the wait, so a popup that did not get its turn does not count as seen today.
    BadgeRules::NoteSeen(lastPopupKey);
    Gains::Greet([] { Openers::Instance().Ranking(groupLeagueTab); });
}

void LeagueRequests::UpdateGroupLeague() {
    // The first update comes after a full interval, so whoever needs the members at once has to
    // ask for them.
    Restart(_updates, KeepUpdating());
}

Engine::Routine LeagueRequests::KeepUpdating() {
    const Engine::Seconds interval{
        StaticInfoManager::Instance().GameLogicInfo()->Numerics->UpdateGroupLeagueIntervalSeconds};
    while (IsInLobby()) {
        co_yield interval;
        // The lobby may have been left while the routine slept.
        if (IsInLobby())
            Update();
    }
}

void LeagueRequests::Update() {
    GroupLeagueHelper::RefreshState(); // a round also ends while nobody looks at it
    const GroupLeagueState state = GroupLeagueHelper::CurrentState();
    // Either the last refresh failed or the round has been paid out; in both cases the stored
    // group is no longer the one to show.
    const bool isOutdated = _isGroupMissed || GroupLeagueHelper::IsRoundPaid();
    if (_forTheGroup.IsDue(isOutdated)) {
        GroupLeagueHelper::Start();
    } else if (isOutdated) {
        // The question is open but not due yet. Fetching members now would bring those of the old
        // group.
        return; // all that changes now is the group
    } else if (state == GroupLeagueState::InProgress || state == GroupLeagueState::Counting) {
        GetMyGroupLeaguePlayers();
    } else if (state == GroupLeagueState::Preparing && Me().GroupLeagueModel != nullptr) {
        // The group itself may still change while the round is prepared, so it is fetched first
        // and its members only after a success.
        RefreshGroupLeague([this](bool success) {
            if (success)
                GetMyGroupLeaguePlayers();
        });
    } else if (state == GroupLeagueState::Preparing) {
        // Until there is a group, the player stands alone in the list, which is filled before the
        // answer comes.
        Me().GroupLeaguePlayers = {GroupLeagueHelper::NewOwnRank()};
        RefreshGroupLeague();
    }
}

}
