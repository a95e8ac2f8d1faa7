#include "practice/lobby/families/Families.h"
#include "staticdata/records/lobby/GroupLeagueInfo.h"
#include "staticdata/records/lobby/MailTemplateInfo.h"
#include "staticdata/records/lobby/ProgressKey.h"
#include "staticdata/records/lobby/RewardMailListInfo.h"
#include "staticdata/records/lobby/TierLeagueInfo.h"

namespace Practice::Service {

using namespace Lobby;
using Common::StaticData::GroupLeague::GroupLeagueTierInfo;
using Engine::TimeSpan;

namespace {

constexpr int mostWinsOfARival = 4; // at a round's end; a few wins are enough to rise
constexpr size_t rankingLength = 100;
const TimeSpan gathering = TimeSpan::FromMinutes(10);

// The tier league

void EndTierSeason(Ledger& books) {
    Player& me = books.Me;
    for (const auto& reward : books.Data.GetTierLeagueInfo()->Rewards)
        if (reward.StartElo <= me.Elo && me.Elo <= reward.EndElo) {
            me.Missions[reward.RewardId] = false;
            me.Elo = reward.MigrateElo;
            break;
        }
    me.BestEloInSeason = me.Elo;
}

std::vector<const Player*> Ranked(const World& world, const GameData& data) {
    std::vector<const Player*> ranked;
    for (const Player& player : world.Population)
        ranked.push_back(&player);
    for (const auto& [pid, player] : world.Players)
        ranked.push_back(&player);
    const int least = data.GetTierLeagueInfo()->Grades.at(0).Elo;
    std::erase_if(ranked, [&](const Player* player) { return player->Elo < least; });
    std::ranges::sort(ranked, std::greater(), &Player::Elo);
    ranked.resize(std::min(ranked.size(), rankingLength));
    return ranked;
}

TierLeagueRankingModel Ranking(Call& call) {
    TierLeagueRankingModel reply;
    for (const Player* player : Ranked(call.World, call.Data))
        reply.list.push_back(
            {player->Nickname, player->Country, std::to_string(player->Elo), std::to_string(player->Pid)});
    return reply;
}

RewardTierLeagueRankingModel RefreshSeason(Call& call) {
    RewardTierLeagueRankingModel reply{.Elo = call.Me.Elo};
    for (const auto& reward : call.Data.GetTierLeagueInfo()->Rewards)
        if (call.Me.Missions.contains(reward.RewardId) && !call.Me.Missions[reward.RewardId])
            reply.CompletedMission = Shared<CompletedMissionModel>({reward.RewardId, false});
    return reply;
}

// The group league

const GroupLeagueTierInfo& RulesOf(const Ledger& books, int tier) {
    const auto* rules = books.Data.GetGroupLeagueInfo()->GetGroupLeagueTierInfoByTier(tier);
    Require(rules != nullptr, LobbyErrors::StaticDataNotFound);
    return *rules;
}

int PointsOfAWin(const GameData& data, int elo) {
    const auto* win = data.GetGroupLeagueMatchResultInfo()->GetPointInfoByTier(data.GetTierWithLeague(elo));
    return win != nullptr ? win->Point : 0;
}

// The others of a group are made up: they come one by one while it gathers, and win their battles evenly over
// the round.
std::vector<GroupLeaguePlayerRankModel> RivalsIn(const Ledger& books, const LeagueRound& round) {
    const GroupLeagueModel& group = round.Group;
    Common::Utility::SerializableRandom random(books.World.Seed + int(group.GroupId));
    const std::vector<Player>& everybody = books.World.Population;
    const Engine::DateTime begin = round.IsGathering() ? round.IsFullAt - gathering : group.StartTime;
    const Engine::DateTime end = round.IsGathering() ? round.IsFullAt : group.EndTime;
    const double share = (std::min(books.Now, end) - begin).TotalSeconds() / (end - begin).TotalSeconds();
    std::vector<GroupLeaguePlayerRankModel> rivals;
    for (size_t place = random.NextIndex(everybody);
         std::ssize(rivals) + 1 < RulesOf(books, group.Tier).MaxMemberCount; ++place) {
        const Player& rival = everybody[place % everybody.size()];
        rivals.push_back(
            {rival.Pid, rival.Country, begin, begin, rival.Nickname,
             int64_t(random.NextRange(1, mostWinsOfARival) * share) * PointsOfAWin(books.Data, rival.Elo)});
    }
    if (round.IsGathering()) {
        rivals.resize(size_t(double(rivals.size()) * share));
        for (auto& rival : rivals)
            rival.Point = 0;
    }
    return rivals;
}

void JoinGroup(Ledger& books, int tier) {
    const int64_t id = books.World.NewId();
    books.Me.Round = {{id, NotSet, NotSet, NotSet, false, tier},
                      {books.Me.Pid, id, 0, books.Now, books.Now, tier},
                      books.Now + gathering};
    books.CountBest(Common::Constants::ProgressKey::PromoteGroupLeague, tier);
}

void BeginRound(Ledger& books) {
    GroupLeagueModel& group = books.Me.Round.Group;
    group.StartTime = books.Now;
    group.EndTime = books.Now + TimeSpan::FromSeconds(double(RulesOf(books, group.Tier).PeriodSeconds));
    group.RewardTime =
        group.EndTime +
        TimeSpan::FromSeconds(double(books.Data.GetGroupLeagueInfo()->LeagueInfo.CalculateRewardSeconds));
}

// Rank 0 stands for what every member gets.
void SendRoundPrize(Ledger& books, int rank) {
    const int tier = books.Me.Round.Group.Tier;
    const int id = books.Data.GetGroupLeagueRewardMailListInfo()->GetMailTemplateId(tier, rank, books.Tier());
    if (id == 0)
        return;
    const auto mail = books.Data.MailTemplateInfo()[id];
    GroupLeagueRewardModel body;
    body.MailType = mail->MailType;
    body.Body = Mail::BodyOf(*mail);
    body.Reward = Mail::RewardOf(*mail);
    body.Tier = tier;
    body.Rank = rank;
    Mail::Send(books, Common::Utility::ToJson(body));
}

// Whoever rises or falls waits for a new group to fill; those who stay go on at once.
void EndRound(Ledger& books) {
    LeagueRound& round = books.Me.Round;
    const GroupLeagueTierInfo& rules = RulesOf(books, round.Group.Tier);
    const int rank = 1 + int(std::ranges::count_if(RivalsIn(books, round), [&](const auto& rival) {
                         return rival.Point > round.Standing.Point;
                     }));
    SendRoundPrize(books, 0);
    SendRoundPrize(books, rank);
    round.Group.BitRewarded = true;
    round.Standing.DeltaTier = rank <= rules.PromotionCount                        ? 1
                               : rank > rules.MaxMemberCount - rules.DemotionCount ? -1
                                                                                   : 0;
    const LeagueRound& last = books.Me.LastRound = round;
    JoinGroup(books, last.Group.Tier + last.Standing.DeltaTier);
    if (last.Standing.DeltaTier == 0)
        BeginRound(books);
}

void JoinIfRatedHighEnough(Ledger& books) {
    const auto league = books.Data.GetGroupLeagueInfo();
    if (books.Tier() < league->LeagueInfo.MinTierLeagueTier || books.Now < league->LeagueInfo.StartTime)
        return;
    int tier = 0;
    for (const auto& start : league->StartInfos)
        if (start.Elo <= books.Me.Elo)
            tier = start.Tier;
    JoinGroup(books, tier);
    BeginRound(books);
}

RefreshGroupLeagueModel RefreshGroup(Call& call) {
    const Player& me = call.Me;
    using Bonuses = std::vector<BonusModel>;
    if (me.Round.Group.GroupId == 0)
        return {.Bonuses = Shared(Bonuses())};
    return {.GroupLeagueModel = Shared(me.Round.Group),
            .GroupLeaguePlayerModel = Shared(me.Round.Standing),
            .LastGroupLeaguePlayer =
                me.LastRound.Group.GroupId != 0 ? Shared(me.LastRound.Standing) : nullptr,
            .Bonuses = Shared(Bonuses{{RulesOf(call, me.Round.Group.Tier).BonusId}})};
}

GetGroupLeaguePlayersModel Members(Call& call) {
    const Player& me = call.Me;
    const LeagueRound& round = call.Body.GroupId == me.Round.Group.GroupId ? me.Round : me.LastRound;
    Require(call.Body.GroupId != 0 && call.Body.GroupId == round.Group.GroupId, LobbyErrors::NotFound);
    GetGroupLeaguePlayersModel reply;
    for (const auto& rival : RivalsIn(call, round))
        reply.Players.push_back(Shared(rival));
    reply.Players.push_back(
        Shared<GroupLeaguePlayerRankModel>({me.Pid, me.Country, round.Standing.CreateTime,
                                            round.Standing.LastUpdate, me.Nickname, round.Standing.Point}));
    return reply;
}

}

int Leagues::SeasonAt(const GameData& data, Engine::DateTime time) {
    return data.GetTierLeagueInfo()->LeagueInfo.GetSeason(time);
}

int Leagues::RankOf(const World& world, const GameData& data, int64_t pid) {
    const std::vector<const Player*> ranked = Ranked(world, data);
    const auto place = std::ranges::find(ranked, pid, &Player::Pid);
    return place != ranked.end() ? int(place - ranked.begin()) + 1 : 0;
}

void Leagues::Settle(Ledger& books) {
    const int season = SeasonAt(books.Data, books.Now);
    if (std::exchange(books.Me.Season, season) < season)
        EndTierSeason(books);
    const LeagueRound& round = books.Me.Round;
    if (round.Group.GroupId == 0)
        JoinIfRatedHighEnough(books);
    else if (round.IsGathering() && round.IsFullAt <= books.Now)
        BeginRound(books);
    else if (!round.IsGathering() && round.Group.RewardTime <= books.Now)
        EndRound(books);
}

int64_t Leagues::CountWin(Ledger& books) {
    LeagueRound& round = books.Me.Round;
    const int points = PointsOfAWin(books.Data, books.Me.Elo);
    if (points == 0 || round.Group.EndTime <= books.Now)
        return 0;
    round.Standing.Point += points;
    round.Standing.LastUpdate = books.Now;
    return points;
}

Routes Leagues::Paths() {
    return {
        Serve<&Ranking>(Path::ListTierLeague),
        Serve<&RefreshSeason>(Path::RefreshTierLeague),
        Serve<&RefreshGroup>(RestfulAPI::GroupLeague::RefreshGroupLeague),
        Serve<&Members>(RestfulAPI::GroupLeague::GetPlayers),
    };
}

}
