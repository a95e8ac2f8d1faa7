#include "practice/lobby/families/Families.h"
#include "staticdata/records/lobby/DeckLevelGapCareInfo.h"
#include "staticdata/records/lobby/ProgressKey.h"
#include "staticdata/records/lobby/TierTable.h"

#include <cmath>

namespace Practice::Service {

using namespace Lobby;
using Common::Types::ArenaMatchType;
using Foundation::EloMatchType;
namespace ProgressKey = Common::Constants::ProgressKey;

namespace {

// Every fifth search of a world is a long one, in which the client offers the computer.
constexpr int searchesToALongOne = 5, pollsOfALongSearch = 40;
constexpr int madeUpCandidates = 5; // of those nearest in rating
constexpr double minutesOfTheLongestMatch = 30;
constexpr double secondsOfTheLongestSilence = 30;
constexpr int eloOfALoss = 10; // against an equal, as is the gain in the tables
constexpr int piecesOfAWin = 5;

MatchPlayer EntrantOf(const World& world, const Player& player) {
    const ClanModel clan = world.ClanSettingsOf(player.Pid);
    return {.pid = player.Pid,
            .nickname = player.Nickname,
            .elo = player.Elo,
            .summonerId = player.SummonerId(),
            .country = player.Country,
            .clanName = clan.ClanName,
            .clanBadgeIndex = clan.BadgeIndex};
}

// Who is Black, and begins, is drawn.
const RunningMatch& Pair(World& world, const Player& one, const Player& other, EloMatchType kind) {
    const bool isWithWarDecks =
        world.Searches[one.Pid].IsWithWarDeck || world.Searches[other.Pid].IsWithWarDeck;
    world.Searches.erase(one.Pid);
    world.Searches.erase(other.Pid);
    const bool isOneBlack = world.Random.NextInteger(2) == 0;
    const Player &black = isOneBlack ? one : other, &white = isOneBlack ? other : one;
    const MatchDetail detail{.token = world.NewToken(),
                             .matchType = kind,
                             .players = {EntrantOf(world, black), EntrantOf(world, white)},
                             .serverEndPoint = world.GameServer,
                             .firstTurnPid = black.Pid};
    world.Matches.push_back({.Detail = detail,
                             .Made = Engine::Clock::DeviceNow(),
                             .IsWithWarDecks = isWithWarDecks,
                             .Visits = {{one.Pid, one.Session.Key}, {other.Pid, other.Session.Key}}});
    return world.Matches.back();
}

// Null when the player is in none. One that nobody came to is forgotten in the end.
const RunningMatch* MatchOf(Call& call) {
    std::erase_if(call.World.Matches, [&](const RunningMatch& match) {
        return (call.Now - match.Made).TotalMinutes() > minutesOfTheLongestMatch;
    });
    for (const RunningMatch& match : call.World.Matches)
        if (match.IsFor(call.Me.Pid))
            return &match;
    return nullptr;
}

// Who has left a battle and wants another has given it up, though a dead line may have kept that from the
// game server. One of this visit is what they look for: the same search may come twice.
void GiveUpBattleBefore(Call& call) {
    const auto isBefore = [&](const auto& visit) {
        return visit.first == call.Me.Pid && visit.second != call.Me.Session.Key;
    };
    for (RunningMatch& match : call.World.Matches)
        std::erase_if(match.Visits, isBefore);
}

template <class Reply>
Reply Tell(const RunningMatch* match, EloMatchStatus otherwise) {
    if (match == nullptr)
        return {.status = otherwise};
    return {.status = EloMatchStatus::Matched, .detail = Shared(match->Detail)};
}

// Who waits asks each second. Else the app has ended without a word, and nobody shall meet its player.
void ForgetWhoHasGone(Call& call) {
    std::erase_if(call.World.Searches, [&](const auto& search) {
        const auto player = call.World.Players.find(search.first);
        return player != call.World.Players.end() &&
               (call.Now - player->second.LastSeen).TotalSeconds() > secondsOfTheLongestSilence;
    });
}

EnqueuePlayerResult Enqueue(Call& call) {
    ForgetWhoHasGone(call);
    const RequestBody& body = call.Body;
    Search search{.Kind = body.KindMatch == "ClanWar" ? EloMatchType::ClanWar : EloMatchType::Normal};
    FriendlyMatchGameType game = FriendlyMatchGameType::FriendlyNone;
    if (body.KindMatch == "Friendly") {
        const auto isHost = [&](const auto& other) { return other.second.RoomToken == body.RoomToken; };
        Require(body.RoomToken.empty() || std::ranges::any_of(call.World.Searches, isHost),
                LobbyErrors::InvalidBounds);
        search = {EloMatchType::Friendly, body.RoomToken.empty() ? call.World.NewToken() : body.RoomToken,
                  !body.RoomToken.empty()};
        game = body.FriendlyMatchGameType == "ClanWar" ? FriendlyMatchGameType::FriendlyClanWar
                                                       : FriendlyMatchGameType::FriendlyNormal;
    }
    Require(search.Kind != EloMatchType::ClanWar || ClanWar::MayFight(call), LobbyErrors::ReachedMaxCount);
    search.IsWithWarDeck =
        search.Kind == EloMatchType::ClanWar || game == FriendlyMatchGameType::FriendlyClanWar;
    GiveUpBattleBefore(call);
    if (++call.World.SearchCount % searchesToALongOne == 0)
        search.PollsLeft = pollsOfALongSearch;
    if (MatchOf(call) == nullptr) // else a third player would be paired with somebody who never comes
        call.World.Searches[call.Me.Pid] = search;
    return {.averageWaitingSeconds = Search::UsualPolls,
            .matchType = search.Kind,
            .friendlyGameType = game,
            .RoomToken = search.RoomToken};
}

// A room is its host's, and a clan makes no war on itself.
bool MayMeet(const World& world, const Player& player, const Search& search, int64_t pid,
             const Search& other) {
    return pid != player.Pid && other.Kind == search.Kind && other.RoomToken == search.RoomToken &&
           !(other.IsGuest && search.IsGuest) &&
           (search.Kind != EloMatchType::ClanWar || world.ClanOf(pid) != world.ClanOf(player.Pid));
}

const RunningMatch* LookForOpponent(Call& call) {
    Search& search = call.World.Searches.at(call.Me.Pid);
    for (const auto& [pid, other] : call.World.Searches)
        if (MayMeet(call.World, call.Me, search, pid, other))
            return &Pair(call.World, *call.World.Find(pid), call.Me, search.Kind);
    if (--search.PollsLeft > 0 || search.Kind == EloMatchType::Friendly)
        return nullptr;
    return &Matches::PairWithMadeUp(call.World, call.Me, search.Kind);
}

MakeMatchOrGetResult Poll(Call& call) {
    ForgetWhoHasGone(call);
    const RunningMatch* const running = MatchOf(call);
    if (running != nullptr || !call.World.Searches.contains(call.Me.Pid))
        return Tell<MakeMatchOrGetResult>(running, EloMatchStatus::None);
    const bool isGuest = call.World.Searches.at(call.Me.Pid).IsGuest; // who finds no host comes too late
    return Tell<MakeMatchOrGetResult>(LookForOpponent(call),
                                      isGuest ? EloMatchStatus::Break : EloMatchStatus::Pending);
}

DequeuePlayerResult Dequeue(Call& call) {
    call.World.Searches.erase(call.Me.Pid);
    return Tell<DequeuePlayerResult>(MatchOf(call), EloMatchStatus::Canceled);
}

MakeMatchWithAIResult PlayTheComputer(Call& call) {
    const RunningMatch* const running = MatchOf(call);
    return Tell<MakeMatchWithAIResult>(
        running != nullptr ? running
                           : &Matches::PairWithMadeUp(call.World, call.Me, EloMatchType::NormalWithAi),
        EloMatchStatus::None);
}

// As much of it as the day's limit leaves.
int WithinLimit(int amount, int& today, int limit) {
    amount = std::clamp(limit - today, 0, amount);
    today += amount;
    return amount;
}

// These two tell what was added: less when no more can be held.
int PayGold(Ledger& books, int gold) {
    const int before = books.Me.Wallet.Gold;
    books.Grant({.Gold = gold});
    return books.Me.Wallet.Gold - before;
}

// A defeat pays one for each star.
int PayPieces(Ledger& books, int pieces) {
    const auto limits = books.Data.DailyRewardLimitInfos()[books.Tier()];
    const int before = books.Me.CubePieces;
    books.Grant({.CubePieces = WithinLimit(pieces, books.Me.Today.numMatchElixir, limits->MatchElixir)});
    return books.Me.CubePieces - before;
}

Matches::Winnings PayWin(Ledger& books, bool isOfTheWar) {
    const int tier = books.Tier(); // leagues pay as the highest does: so the client tells it
    const auto prize =
        (isOfTheWar ? books.Data.ClanWarMatchRewardInfos() : books.Data.MatchRewardInfos())[tier];
    const int limit = books.Data.DailyRewardLimitInfos()[tier]->MatchWinGold;
    const int gold = books.World.Random.NextRange(prize->MinRewardWinGold, prize->MaxRewardWinGold);
    return {.Gold = PayGold(books, WithinLimit(gold, books.Me.Today.numWinGold, limit)),
            .CubePieces = PayPieces(books, piecesOfAWin),
            .LeaguePoints = Leagues::CountWin(books),
            .ClanPoints = ClanWar::CountWin(books)};
}

// The more a rival is above the player, the more a win brings and the less a defeat costs.
int EloDelta(const Ledger& books, bool hasWon, int rivalElo) {
    const double expected = 1 / (1 + std::pow(10, (rivalElo - books.Me.Elo) / 400.0));
    const int ofAWin = books.Logic().Match->EloWithAIEloDelta;
    return int(std::lround(hasWon ? 2 * (1 - expected) * ofAWin : -2 * expected * eloOfALoss));
}

int PayBonus(Ledger& books, int levelGap, int stars) {
    const auto rules = books.Data.DeckLevelGapCareInfo();
    int goldOfAStar = 0;
    for (const auto& row : rules->GapInfos)
        if (row.LevelGap <= levelGap)
            goldOfAStar = row.Gold;
    return PayGold(books, WithinLimit(goldOfAStar * stars, books.Me.BonusGoldToday, rules->LimitGold));
}

}

const Player& Matches::MadeUpNear(World& world, int elo) {
    const std::vector<Player>& all = world.Population;
    const auto nearest = std::ranges::lower_bound(all, elo, {}, &Player::Elo) - all.begin();
    const auto first =
        std::clamp<int64_t>(nearest - madeUpCandidates / 2, 0, std::ssize(all) - madeUpCandidates);
    return all[first + world.Random.NextInteger(madeUpCandidates)];
}

const RunningMatch& Matches::PairWithMadeUp(World& world, const Player& player, EloMatchType kind) {
    const Player* const rival =
        kind == EloMatchType::ClanWar ? ClanWar::DrawOpponent(world, player) : nullptr;
    return Pair(world, player, rival != nullptr ? *rival : MadeUpNear(world, player.Elo), kind);
}

bool Matches::HasAllBonusOfToday(const GameData& data, const Player& player) {
    return player.BonusGoldToday >= data.DeckLevelGapCareInfo()->LimitGold;
}

Matches::Winnings Matches::Settle(Ledger& books, ArenaMatchType kind, bool hasWon, int stars,
                                  const Rival& rival) {
    Player& me = books.Me;
    books.Count(ProgressKey::PlayGame);
    if (kind == ArenaMatchType::FriendlyMatch)
        return {};
    books.Count(ProgressKey::PlayPVP);
    books.Count(hasWon ? ProgressKey::WinPVP : ProgressKey::LosePVP);
    me.WinningStreak = hasWon ? me.WinningStreak + 1 : 0;
    books.CountBest(ProgressKey::PVPWinningStreak, me.WinningStreak);
    me.Progress[ProgressKey::PVPWinningStreak] = me.WinningStreak; // the lobby shows it as the present one

    Winnings winnings = hasWon ? PayWin(books, kind == ArenaMatchType::ClanWarMatch)
                               : Winnings{.CubePieces = PayPieces(books, stars)};
    if (kind != ArenaMatchType::ClanWarMatch) {
        const int before = me.Elo;
        books.SetElo(before + EloDelta(books, hasWon, rival.Elo));
        winnings.EloDelta = me.Elo - before;
        winnings.BonusGold = PayBonus(books, rival.LevelGap, stars);
    }
    return winnings;
}

Routes Matches::Paths() {
    return {
        Serve<&Enqueue>(Path::EnqueuePlayer),
        Serve<&Poll>(Path::MakeMatchOrGet),
        Serve<&Dequeue>(Path::DequeuePlayer),
        Serve<&PlayTheComputer>(Path::MakeMatchWithAI),
    };
}

}
