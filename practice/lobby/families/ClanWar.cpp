#include "engine/base/StableSort.h"
#include "practice/lobby/families/Families.h"
#include "staticdata/records/lobby/ClanWarInfo.h"
#include "staticdata/records/lobby/MailTemplateInfo.h"
#include "staticdata/records/lobby/RewardMailListInfo.h"

#include <fmt/format.h>

namespace Practice::Service {

using namespace Lobby;
using enum LobbyErrors;
using Common::Utility::SerializableRandom;
using Engine::DateTime;
using Engine::TimeSpan;

namespace {

constexpr int pointsOfAWin = 20;
constexpr int starsOfAWin = 3;
constexpr int leastMadeUpPoints = 60, mostMadeUpPoints = 260;
constexpr int seasonsToAQuietOne = 4;   // in which a clan finds no rivals
constexpr double madeUpHeadStart = 0.1; // the share that is there as a step begins

// A rival is measured against the clan's own made-up members, so the real ones decide the place.
struct Handicap {
    int Stars;
    double Points;
};
constexpr Handicap handicaps[] = {{7, 1.25}, {3, 0.9}, {-2, 1.05}, {-6, 0.6}};

// A world begins as the rewards of the first season are out.
class Timetable {
public:
    explicit Timetable(const Ledger& books) : _now(books.Now) {
        const auto rules = books.Data.GetClanWar();
        _preparing = TimeSpan::FromHours(rules->NextSeason.CombatTimeIntervalHours);
        _fighting = TimeSpan::FromHours(rules->NextSeason.EndTimeIntervalHours);
        _counting = TimeSpan::FromSeconds(rules->CreateRewardIntervalSeconds);
        _round = TimeSpan::FromHours(rules->NextSeason.PrepareTimeIntervalHours) + _preparing + _fighting;
        _first = books.World.Created - _counting - _fighting - _preparing;
    }

    ClanWarSeasonModel Season(int id) const {
        const DateTime begin = _first + TimeSpan((id - 1) * _round.Ticks());
        const DateTime end = begin + _preparing + _fighting;
        const bool isOver = _now >= end + _counting;
        return {.SeasonId = id,
                .PrepareTime = begin,
                .CombatTime = begin + _preparing,
                .EndTime = end,
                .CreateGroupTime = begin,
                .CreateRewardTime = isOver ? end + _counting : NotSet,
                .NextSeasonPrepareTime = isOver ? begin + _round : NotSet};
    }
    // The one that runs or, while clans apply for the next, the one that has ended.
    ClanWarSeasonModel Current() const { return Season(int((_now - _first).Ticks() / _round.Ticks() + 1)); }

private:
    DateTime _now, _first;
    TimeSpan _preparing, _fighting, _counting, _round;
};

bool IsBetween(DateTime time, DateTime begin, DateTime end) {
    return begin <= time && time < end;
}

// How much of their work in a step made-up players have done.
double MadeUpShare(DateTime now, DateTime begin, DateTime end) {
    return now < begin
               ? 0
               : std::min(1.0, madeUpHeadStart + (now - begin).TotalHours() / (end - begin).TotalHours());
}

bool TakesPart(const Clan& clan, const ClanMember& member) {
    return clan.War.SeasonId != 0 && member.Joined <= clan.War.Applied;
}

bool IsEnlisted(const Player& player, const Clan& clan) {
    return player.War.Record.OidClan == clan.Id() && player.War.Record.SeasonId == clan.War.SeasonId;
}

void PlayMadeUp(const Ledger& books, const ClanWarSeasonModel& season, ClanWarMemberRankModel& member) {
    SerializableRandom random(
        fmt::format("war {} {} {}", books.World.Seed, season.SeasonId, member.OidAccount));
    member.PublicCDP = int(random.NextRange(leastMadeUpPoints, mostMadeUpPoints) *
                           MadeUpShare(books.Now, season.PrepareTime, season.CombatTime));
    for (int battle = 0; battle < member.MaxCombatCount; ++battle) {
        const double when = random.NextDouble(0, 1.2); // some never come to all of theirs
        const int stars = std::min(random.NextRange(0, starsOfAWin + 2), starsOfAWin);
        if (when < MadeUpShare(books.Now, season.CombatTime, season.EndTime)) {
            ++(stars == starsOfAWin ? member.CombatWin : member.CombatLose);
            member.CombatPoint += stars;
        }
    }
}

std::vector<ClanWarMemberRankModel> MembersOf(const Ledger& books, const Clan& clan) {
    const ClanWarSeasonModel season = Timetable(books).Season(clan.War.SeasonId);
    std::vector<ClanWarMemberRankModel> rows;
    for (const ClanMember& member : clan.Members) {
        if (!TakesPart(clan, member))
            continue;
        const Player& player = *books.World.Find(member.Pid);
        const ClanWarMemberModel own = IsEnlisted(player, clan) ? player.War.Record : ClanWarMemberModel();
        rows.push_back({member.Pid, player.Nickname, own.PublicCDP, own.CombatPoint,
                        books.Data.GetClanWar()->DefaultCombatCount, own.CombatWin, own.CombatLose});
        if (!books.World.Players.contains(member.Pid))
            PlayMadeUp(books, season, rows.back());
    }
    Engine::StableSort(rows, std::greater(),
                       [](const auto& row) { return std::pair(row.CombatPoint, row.PublicCDP); });
    return rows;
}

ClanWarClanRankModel RowOf(const Clan& clan, const Clan& host, int points, int stars) {
    return {.OidClan = clan.Id(),
            .ClanName = clan.Settings.ClanName,
            .BadgeIndex = clan.Settings.BadgeIndex,
            .GroupId = fmt::format("{}-{}", host.War.SeasonId, host.Id()),
            .SeasonId = host.War.SeasonId,
            .PublicCDP = points,
            .CombatPoint = stars,
            .TrophyPoint = clan.Settings.TrophyPoint,
            .LastTrophyPoint = clan.Settings.TrophyPoint,
            .Tier = host.War.Tier};
}

ClanWarClanRankModel StandingOf(const Ledger& books, const Clan& clan, bool isOfMadeUpOnly = false) {
    int points = 0, stars = 0;
    std::vector<ClanWarMemberRankModel> members = MembersOf(books, clan);
    members.insert(members.end(), clan.War.Gone.begin(), clan.War.Gone.end());
    for (const ClanWarMemberRankModel& member : members)
        if (!isOfMadeUpOnly || !books.World.Players.contains(member.OidAccount)) {
            points += member.PublicCDP;
            stars += member.CombatPoint;
        }
    return RowOf(clan, clan, std::min(points, books.Data.GetClanWar()->MaxPrepareCubePoint), stars);
}

std::vector<ClanWarClanRankModel> GroupOf(const Ledger& books, const Clan& clan) {
    const ClanWarSeasonModel season = Timetable(books).Season(clan.War.SeasonId);
    const double fought = MadeUpShare(books.Now, season.CombatTime, season.EndTime);
    const ClanWarClanRankModel par = StandingOf(books, clan, true);
    std::vector rows{StandingOf(books, clan)};
    for (const Handicap* handicap = handicaps; const int id : clan.War.Rivals) {
        if (books.World.Clans.contains(id))
            rows.push_back(RowOf(books.World.Clans.at(id), clan, int(par.PublicCDP * handicap->Points),
                                 std::max(0, par.CombatPoint + int(handicap->Stars * fought))));
        ++handicap;
    }
    Engine::StableSort(rows, std::greater(), &ClanWarClanRankModel::CombatPoint);
    return rows;
}

// The made-up clans whose trophies are nearest.
std::vector<int> RivalsOf(const World& world, const Clan& clan) {
    std::vector<int> ids;
    for (const auto& [id, other] : world.Clans)
        if (id != clan.Id() && !world.Players.contains(other.Master()))
            ids.push_back(id);
    Engine::StableSort(ids, std::less(), [&](int id) {
        return std::abs(world.Clans.at(id).Settings.TrophyPoint - clan.Settings.TrophyPoint);
    });
    ids.resize(std::min(ids.size(), std::size(handicaps)));
    return ids;
}

void AwardTrophies(const Ledger& books, std::vector<ClanWarClanRankModel>& group) {
    const auto rules = books.Data.GetClanWarTrophyPointInfo();
    const auto prizes = std::ranges::find(rules->RankRewards, int(group.size()),
                                          &Common::StaticData::Clan::ClanWarRankRewardTrophyInfo::ClanCount);
    for (size_t place = 0; ClanWarClanRankModel & row : group) {
        const int gain = (prizes != rules->RankRewards.end() ? prizes->RankGainPoints.at(place++) : 0) +
                         int(rules->CombatPointRate * float(row.CombatPoint));
        row.TrophyPoint = std::clamp(row.TrophyPoint + gain, 0, rules->MaxTrophyPoint);
        books.World.Clans.at(row.OidClan).Settings.TrophyPoint = row.TrophyPoint;
    }
}

void SendWarPrize(Ledger books, const Clan& clan, int rank) {
    books.Me.LastRewardedWar = clan.War.SeasonId;
    const int id =
        books.Data.GetClanWarRewardMailInfo()->GetMailTemplateId(clan.War.Tier, rank, books.Tier());
    if (id == 0)
        return;
    const auto mail = books.Data.MailTemplateInfo()[id];
    ClanWarRewardModel body;
    body.MailType = mail->MailType;
    body.Body = Mail::BodyOf(*mail);
    body.Reward = Mail::RewardOf(*mail);
    body.CurrentSeasonTier = clan.War.Tier;
    body.NextSeasonTier = clan.WarTier;
    body.Rank = rank;
    Mail::Send(books, Common::Utility::ToJson(body));
}

// The upper half of the group rises, the lower half falls. Without rivals there was no war.
void EndWar(Ledger& books, Clan& clan) {
    WarEntry& war = clan.War;
    if (war.Rivals.empty()) {
        war = {};
        return;
    }
    war.FinalMembers = MembersOf(books, clan);
    war.FinalClans = GroupOf(books, clan);
    AwardTrophies(books, war.FinalClans);

    const auto& group = war.FinalClans;
    const int place =
        int(std::ranges::find(group, clan.Id(), &ClanWarClanRankModel::OidClan) - group.begin());
    const int size = int(group.size()), step = place < size / 2 ? 1 : place >= size - size / 2 ? -1 : 0;
    const auto rules = books.Data.GetClanWar();
    clan.WarTier = std::clamp(war.Tier + step, rules->GetMinTier(), rules->GetMaxTier());
    for (const ClanWarMemberRankModel& member : war.FinalMembers)
        if (books.World.Players.contains(member.OidAccount))
            SendWarPrize({books.World, books.Data, books.World.Players.at(member.OidAccount)}, clan,
                         place + 1);
    clan.LastWar = std::exchange(war, {});
}

std::shared_ptr<ClanWarClanModel> ApplicationOf(const Clan& clan) {
    const WarEntry& war = clan.War.SeasonId != 0 ? clan.War : clan.LastWar;
    if (war.SeasonId == 0)
        return nullptr;
    return Shared<ClanWarClanModel>(
        {clan.Id(), war.SeasonId, war.Applied, clan.WarTier, ClanWar::UnlockPreset});
}

bool IsPreparing(const Ledger& books) {
    return ClanWar::IsAtWar(books) && books.Now < Timetable(books).Current().CombatTime;
}

// Who has no rivals learns it as the battles begin.
bool IsInGroup(const Ledger& books, const Clan& clan) {
    return !clan.War.Rivals.empty() || IsPreparing(books);
}

MyClanWarInfoModel WarInfo(Call& call) {
    MyClanWarInfoModel reply{.SeasonInfo = Shared(Timetable(call).Current())};
    const Clan* const clan = call.World.ClanOf(call.Me.Pid);
    if (clan == nullptr)
        return reply;
    reply.ClanWarClan = ApplicationOf(*clan);
    if (call.Me.LastRewardedWar == clan->LastWar.SeasonId)
        reply.LastRewardSeasonId = call.Me.LastRewardedWar;
    if (!ClanWar::IsAtWar(call))
        return reply;
    const ClanWarClanRankModel own = StandingOf(call, *clan);
    if (IsInGroup(call, *clan))
        reply.PointInfo = Shared<ClanWarPointModel>(
            {own.OidClan, own.SeasonId, own.GroupId, own.Tier, own.PublicCDP, own.CombatPoint, call.Now});
    reply.MyInfo = Shared(call.Me.War.Record);
    ClanWarDecks::Tell(call.Me.War, reply.Deck, reply.Monsters);
    return reply;
}

ClanWarJoinResponse EnterWar(Call& call) {
    Clan& clan = Clans::Led(call);
    const auto rules = call.Data.GetClanWar();
    Require(Timetable(call).Current().CreateRewardTime != NotSet, InvalidRequest);
    if (clan.War.SeasonId != 0)
        return {{ProcessedAlready}, ApplicationOf(clan)};
    const auto qualifies = [&](const ClanMember& member) {
        return call.World.Find(member.Pid)->Elo >= rules->RequireMemberEloPoint;
    };
    Require(std::ranges::count_if(clan.Members, qualifies) >= rules->RequireMemberCount, NotEnoughELOPoint);
    ClanWar::Apply(call, clan);
    return {.ClanWarClan = ApplicationOf(clan)};
}

// A clan without a group has no rows.
ClanWarGroupRankResponse PointRank(Call& call) {
    const Clan& clan = Clans::Own(call);
    const bool isPrev = call.Body.IsPrevSeasonRank;
    ClanWarGroupRankResponse reply{.IsPrevSeason = isPrev, .Tier = (isPrev ? clan.LastWar : clan.War).Tier};
    if (isPrev || IsInGroup(call, clan))
        for (const auto& row : isPrev ? clan.LastWar.FinalClans : GroupOf(call, clan))
            reply.Rank.push_back(Shared(row));
    return reply;
}

ClanWarGroupRankResponse PublicPointRank(Call& call) {
    ClanWarGroupRankResponse reply = PointRank(call);
    Engine::StableSort(reply.Rank, std::greater(), &ClanWarClanRankModel::PublicCDP);
    return reply;
}

ClanWarMemberRankResponse MemberRank(Call& call) {
    const Clan& clan = Clans::Own(call);
    ClanWarMemberRankResponse reply{.IsPrevSeason = call.Body.IsPrevSeasonRank};
    for (const auto& row : reply.IsPrevSeason ? clan.LastWar.FinalMembers : MembersOf(call, clan))
        reply.Rank.push_back(Shared(row));
    if (!reply.IsPrevSeason)
        reply.PublicCDP = ClanWar::PublicPoints(call);
    return reply;
}

ClanWarPointResponse Points(Call& call) {
    Require(ClanWar::IsAtWar(call), NoSeason);
    return {.PublicCDP = ClanWar::PublicPoints(call), .PrivateCDP = call.Me.War.Record.PrivateCDP};
}

}

void ClanWar::Apply(Ledger& books, Clan& clan) {
    clan.WarTier = std::max(clan.WarTier, books.Data.GetClanWar()->GetMinTier());
    clan.War = {Timetable(books).Current().SeasonId + 1, books.Now, clan.WarTier};
    if (clan.War.SeasonId % seasonsToAQuietOne != 0)
        clan.War.Rivals = RivalsOf(books.World, clan);
    Settle(books);
}

void ClanWar::Settle(Ledger& books) {
    Clan* const clan = books.World.ClanOf(books.Me.Pid);
    if (clan == nullptr || clan->War.SeasonId == 0)
        return;
    if (Timetable(books).Season(clan->War.SeasonId).CreateRewardTime != NotSet)
        return EndWar(books, *clan);
    if (!TakesPart(*clan, *clan->FindMember(books.Me.Pid)) || IsEnlisted(books.Me, *clan))
        return;
    books.Me.War.Record = {.OidClan = clan->Id(),
                           .SeasonId = clan->War.SeasonId,
                           .OidAccount = books.Me.Pid,
                           .MaxCombatCount = books.Data.GetClanWar()->DefaultCombatCount,
                           .DeckResetTime = NotSet};
    ClanWarDecks::Deal(books.Data, books.Me.War);
}

bool ClanWar::IsAtWar(const Ledger& books) {
    const Clan* const clan = books.World.ClanOf(books.Me.Pid);
    return clan != nullptr && TakesPart(*clan, *clan->FindMember(books.Me.Pid)) &&
           clan->War.SeasonId == Timetable(books).Current().SeasonId;
}

bool ClanWar::MayFight(const Ledger& books) {
    const ClanWarSeasonModel season = Timetable(books).Current();
    const ClanWarMemberModel& record = books.Me.War.Record;
    return IsAtWar(books) && IsInGroup(books, *books.World.ClanOf(books.Me.Pid)) &&
           IsBetween(books.Now, season.CombatTime, season.EndTime) &&
           record.TotalCombatCount() < record.MaxCombatCount;
}

void ClanWar::KeepPartOf(const Ledger& books, Clan& clan, int64_t pid) {
    std::ranges::copy_if(MembersOf(books, clan), std::back_inserter(clan.War.Gone),
                         [&](const ClanWarMemberRankModel& member) { return member.OidAccount == pid; });
}

int ClanWar::PublicPoints(const Ledger& books) {
    return IsAtWar(books) ? StandingOf(books, *books.World.ClanOf(books.Me.Pid)).PublicCDP : 0;
}

int ClanWar::CountWin(Ledger& books) {
    const int points = IsPreparing(books) ? pointsOfAWin : 0;
    books.Me.War.Record.PublicCDP += points;
    return points;
}

int ClanWar::EarnOwnPoints(Ledger& books, int points) {
    const bool canSpend = IsAtWar(books) && books.Now < Timetable(books).Current().EndTime;
    return canSpend ? books.Me.War.Record.PrivateCDP += points : 0;
}

int ClanWar::CountBattle(Ledger& books, bool hasWon, int stars) {
    ClanWarMemberModel& record = books.Me.War.Record;
    if (!IsAtWar(books) || record.TotalCombatCount() >= record.MaxCombatCount)
        return 0;
    stars = hasWon ? starsOfAWin : stars;
    ++(hasWon ? record.CombatWin : record.CombatLose);
    record.CombatPoint += stars;
    return stars;
}

const Player* ClanWar::DrawOpponent(World& world, const Player& player) {
    const Clan* const clan = world.ClanOf(player.Pid);
    std::vector<const Player*> madeUp;
    for (const int id : clan != nullptr ? clan->War.Rivals : std::vector<int>())
        if (world.Clans.contains(id))
            for (const ClanMember& member : world.Clans.at(id).Members)
                if (!world.Players.contains(member.Pid))
                    madeUp.push_back(world.Find(member.Pid));
    return madeUp.empty() ? nullptr : world.Random.Choose(madeUp);
}

Routes ClanWar::Paths() {
    namespace WarPath = RestfulAPI::ClanWar;
    return {
        Serve<&WarInfo>(WarPath::ClanWarInfo), Serve<&EnterWar>(WarPath::JoinClanWars),
        Serve<&Points>(WarPath::PointInfo),    Serve<&MemberRank>(WarPath::MemberRank),
        Serve<&PointRank>(WarPath::PointRank), Serve<&PublicPointRank>(WarPath::PublicCDPRank),
    };
}

}
