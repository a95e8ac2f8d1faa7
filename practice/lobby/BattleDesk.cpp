/*
 * Stands between the lobby's world and the game server's matches. Before a battle it turns lobby
 * players into seats with cards, levels and rating, swapping in war decks where a clan war asks
 * for them. After a battle it pays each side through the families' rules and then files the
 * replay. The world is reached through the service's Edit and Look, which hold its lock, so the
 * helpers taking a World or a Ledger expect that lock to be held already. Settling leaves each
 * player's rating change in a map that filing reads, so a battle must be settled before its replay
 * is filed.
 */
#include "practice/lobby/BattleDesk.h"

#include "practice/game/match/Match.h"
#include "practice/lobby/LobbyService.h"
#include "practice/lobby/families/Families.h"
#include "protocol/battle/ArenaResult.pb.h"
#include "protocol/battle/MissionReward.pb.h"
#include "services/Constants.h"
#include "staticdata/records/battle/ActorInfo.h"
#include "staticdata/records/lobby/ClanWarInfo.h"
#include "staticdata/records/lobby/ClanWarUnlockPresetListInfo.h"
#include "staticdata/records/lobby/TierTable.h"
#include "staticdata/records/mission/MissionInfo.h"
#include "staticdata/records/mission/MissionRewardInfo.h"

namespace Practice {

namespace Wire = Common::Protocol::Battle;
using Common::StaticData::Mission::AIMatchMissionInfo;
using Common::Types::EndMissionType;
using Common::Types::TeamType;
using Service::GameData;
using Service::Ledger;
using Service::World;

namespace {

// Takes a snapshot of a lobby player for one battle. Whoever is not among world.Players counts as
// made up, which HandOutWarDecks relies on later. Skills starts with the summoner's own skill,
// ahead of those from the deck, and UserOf depends on that first place.
Game::Player SeatOf(const World& world, const GameData& data, const Service::Player& player) {
    const auto cardOf = [&](int id) { return Game::Card{id, player.LevelOf(id)}; };
    const Lobby::ClanModel clan = world.ClanSettingsOf(player.Pid);
    Game::Player seat{.Pid = player.Pid,
                      .IsMadeUp = !world.Players.contains(player.Pid),
                      .Nickname = player.Nickname,
                      .Level = player.Wallet.Level,
                      .Elo = player.Elo,
                      .Country = player.Country,
                      .ClanName = clan.ClanName,
                      .ClanBadgeIndex = clan.BadgeIndex,
                      .Rank = Service::Leagues::RankOf(world, data, player.Pid),
                      .WinningStreak = player.WinningStreak,
                      .IsLimitDeckLevelGapReward = Service::Matches::HasAllBonusOfToday(data, player),
                      .Summoner = {player.SummonerId(), player.Wallet.Level},
                      .Skills = {cardOf(data.ActorInfos()[player.SummonerId()]->SummonerSkillId)}};
    // The collection holds every card owned, while Monsters and Skills get those in the deck.
    for (const auto& [id, card] : player.Cards)
        seat.Collection.push_back({id, card.Level});
    // Slots below MonsterStartSlot are passed over, because the summoner has been set from
    // SummonerId(). From there up to SkillStartSlot the cards are monsters, and from
    // SkillStartSlot on they are skills.
    for (const auto& [slot, card] : player.Deck())
        if (slot >= Lobby::Deck::MonsterStartSlot)
            (slot < Lobby::Deck::SkillStartSlot ? seat.Monsters : seat.Skills).push_back(cardOf(card));
    return seat;
}

// The two best of each page of the replay list, but for those whose battle is there already.
std::vector<Game::Pairing> ShowPairings(const World& world, const GameData& data) {
    // Any tier number above the count of rating steps is cut down to that count, so whatever lies
    // beyond shares the last page.
    const int leagues = int(data.EloInfos()->items.size());
    const auto pageOf = [&](const Service::Player& player) {
        return std::min(data.GetTierWithLeague(player.Elo), leagues);
    };
    std::vector<Game::Pairing> pairings;
    const auto& all = world.Population; // by rating
    // Looks for the last player of each page, which needs the list to rise by rating, and pairs
    // them with the one just before, hence the start at 1. With pages 1, 1, 2, 2, 3 the players at
    // 2 and 3 become "show2", and those at 3 and 4 become "show3". Page 1 gets no battle.
    for (size_t i = 1; i < all.size(); ++i)
        if (const int page = pageOf(all[i]); page >= 2 && (i + 1 == all.size() || pageOf(all[i + 1]) > page))
            pairings.push_back({.MatchType = Common::Types::ArenaMatchType::ELO,
                                .Token = fmt::format("show{}", page),
                                .Players = {SeatOf(world, data, all[i - 1]), SeatOf(world, data, all[i])}});
    // The token is the same for a page on every run, and FileReplay stores it as uniqueKey, so a
    // page already fought is recognised here.
    std::erase_if(pairings, [&](const Game::Pairing& pairing) {
        return std::ranges::count(world.Replays, pairing.Token, &Lobby::ReplayModel::uniqueKey) > 0;
    });
    return pairings;
}

// A made-up player keeps their cards, and is as far in the war as the one whom they face.
Game::Player WarSeatOf(const Ledger& books, Service::Player player) {
    using Service::ClanWar::UnlockPreset;
    // These steps turn the war's public points of the books' owner into levels and hit points, for
    // the owner and for a made-up rival alike.
    const auto steps = books.Data.GetClanWarUnlockPresetListInfo();
    const int points = Service::ClanWar::PublicPoints(books);
    // The player came in by value, so these changes never reach the lobby's own cards and decks.
    // The owner of the books plays with the war's cards and deck. Anyone else keeps their cards
    // with the level capped: where the points give level 5, a card of level 9 drops to 5 and one
    // of level 3 stays.
    if (player.Pid == books.Me.Pid) {
        player.Cards = player.War.Cards;
        // UsingDeck counts from one, so deck 1 is at index 0.
        player.Decks.at(player.UsingDeck - 1) = player.War.Deck;
    } else
        for (auto& [id, card] : player.Cards)
            card.Level = std::min(card.Level, steps->GetLevel(UnlockPreset, points));
    // Must follow the changes above, since the seat is filled from the player's cards and deck as
    // they are now.
    Game::Player seat = SeatOf(books.World, books.Data, player);
    seat.Summoner.Level = steps->GetSummonerActionLevel(UnlockPreset, points);
    // The base comes from the actor's row at the clan war's fixed SummonerLevel, not at the level
    // just given to the seat. What the points have unlocked is added on top.
    seat.SummonerHp =
        books.Data.ActorTable()[{seat.Summoner.Id, books.Data.GetClanWar()->SummonerLevel}]->Hp +
        steps->TotalSummonerHp(UnlockPreset, points);
    return seat;
}

// Replaces the seats of those at war and leaves the others as they are. It needs exactly two
// seats, because a made-up one is judged by the player opposite, and both pids must be found in
// the world.
void HandOutWarDecks(World& world, const GameData& data, Game::Pairing& pairing) {
    auto& seats = pairing.Players;
    for (size_t side = 0; side < seats.size(); ++side) {
        // A made-up player has no war of their own, so the books opened are those of the other
        // side: for a made-up seat 1 they belong to seat 0.
        const Ledger books(world, data, *world.Find(seats[seats[side].IsMadeUp ? 1 - side : side].Pid));
        if (Service::ClanWar::IsAtWar(books)) {
            // WarSeatOf builds the seat anew with the lobby nickname, which would lose a name that
            // MakeOpponent took from the mission.
            const std::string name = seats[side].Nickname;
            seats[side] = WarSeatOf(books, *world.Find(seats[side].Pid));
            seats[side].Nickname = name;
        }
    }
}

// Null when the mission is of another kind, which callers use to tell a computer match from the
// rest.
std::shared_ptr<AIMatchMissionInfo> ComputerMatch(const GameData& data, int missionId) {
    return std::dynamic_pointer_cast<AIMatchMissionInfo>(data.MissionInfos()[missionId]);
}

// The mission or reward that this end of it earns; 0 for none.
int Earned(const Ledger& books, int missionId, const Game::Outcome& outcome) {
    // A computer match pays a chain of rewards, one for each win. The first id not yet completed
    // is taken, and the last one repeats once all are done. From 11 to 13 with 11 completed it is
    // 12, and with all three completed it is 13 again. A win means that Black has won, whichever
    // side is being settled.
    if (const auto match = ComputerMatch(books.Data, missionId)) {
        int next = match->StartRewardId;
        while (next < match->EndRewardId && books.Me.Missions.contains(next))
            ++next;
        return outcome.Winner == TeamType::Black ? next : 0;
    }
    // Other missions earn their own id. A clear is enough, while a skip counts just for a reward
    // of the ClearSkippable type. Exist is asked first, so a mission without a reward record is
    // not looked up.
    const auto& rewards = books.Data.MissionRewardInfos();
    const bool paysASkip = rewards.Exist(missionId) &&
                           rewards[missionId]->Type == Common::Types::MissionRewardType::ClearSkippable;
    return outcome.EndType == EndMissionType::Clear || (outcome.EndType == EndMissionType::Skip && paysASkip)
               ? missionId
               : 0;
}

// Cards are appended to the wire's list, so the message must come in with an empty one.
void Write(const Lobby::OpenCubeResultModel& cube, Wire::OpenCubeResult& wire) {
    wire.set_type(int(cube.Type));
    wire.set_cube_id(cube.CubeId);
    wire.set_mission_reward_id(cube.MissionRewardId);
    wire.set_grade(int(cube.Grade));
    wire.set_level(cube.Level);
    wire.set_cube_gold(cube.CubeGold);
    for (const auto& card : cube.RewardList) {
        Wire::CardPellix& entry = *wire.add_reward_list();
        entry.set_id(card->Id);
        entry.set_count(card->Count +
                        card->GainOverflowCount); // the client fetches its cards after the battle
    }
}

// When nothing is earned both messages stay untouched, and the client is told of no mission.
// Otherwise the id is reported even if the payment brought no rewards, in which case is_rewardable
// is false.
void SettleMission(Ledger& books, int earned, Wire::ArenaResult& result, Wire::CompleteMission& mission) {
    if (earned == 0)
        return;
    const Lobby::RewardWithOpenCubeModel reward = Service::Missions::PayAtOnce(books, {earned});
    mission.set_mission_id(earned);
    result.set_mission_id(earned);
    result.set_is_rewardable(!reward.Ids.empty());
    // A reward need not open a cube, and the cube's message is created just when there is one.
    if (reward.OpenCubeResult != nullptr)
        Write(*reward.OpenCubeResult, *mission.mutable_reward()->mutable_cube());
}

// The clients compare the same to promise the bonus.
int DeckLevel(const Game::Player& player) {
    // The summoner's own skill stands in Skills and so counts too. Monsters of levels 3 and 4 with
    // skills of levels 2 and 1 make 10.
    int level = 0;
    for (const auto* cards : {&player.Monsters, &player.Skills})
        for (const Game::Card& card : *cards)
            level += card.Level;
    return level;
}

// Describes a player for the replay list. The deck begins with the summoner, then come the
// monsters and the skills, in the order of the seat.
Lobby::UserModel UserOf(const GameData& data, const Game::Player& player) {
    Lobby::UserModel user{.Deck = {{player.Summoner.Id, player.Summoner.Level}},
                          .Id = player.Nickname,
                          .Clan = player.ClanName,
                          .ClanMarkIndex = player.ClanBadgeIndex,
                          .Country = player.Country,
                          .ArenaPoint = player.Elo,
                          .Arena = data.GetTierWithLeague(player.Elo)};
    for (const Game::Card& card : player.Monsters)
        user.Deck.push_back({card.Id, card.Level});
    // Leaves out the summoner's own skill, which SeatOf puts first. An empty Skills would break
    // subspan(1), so a seat must have come from SeatOf.
    for (const Game::Card& card : std::span(player.Skills).subspan(1))
        user.Deck.push_back({card.Id, card.Level});
    return user;
}

}

// The pairings are made under the lock, but the battles are fought outside it. The match is handed
// this desk, whose methods take the lock themselves, and the lock cannot be taken twice by one
// thread.
void BattleDesk::RecordShowMatches() {
    constexpr double pollSeconds = 0.1, longestSeconds = 3600;
    int roomId = 0;
    for (const Game::Pairing& pairing :
         _service.Edit([&](World& world) { return ShowPairings(world, _service.Data()); })) {
        // This is the battle's own time and not the clock's: each poll moves it on by 0.1 seconds
        // without waiting. The limit of 3600 seconds ends a battle that would not finish after
        // about 36000 polls.
        double now = 0;
        Game::Match match(*this, pairing, ++roomId, {.Data = {.Tables = &_service.Data()}}, now);
        while (!match.IsOver() && now < longestSeconds) {
            match.Poll(now += pollSeconds);
            _service.Save(); // players come meanwhile, and the host may be killed
        }
    }
}

std::optional<Game::Player> BattleDesk::FindPlayer(int64_t pid) {
    return _service.Edit([&](World& world) -> std::optional<Game::Player> {
        // Made-up players are not in this map, so asking for one gives nothing.
        if (!world.Players.contains(pid))
            return std::nullopt;
        return SeatOf(world, _service.Data(), world.Players.at(pid));
    });
}

std::optional<Game::Pairing> BattleDesk::FindPairing(const std::string& token) {
    return _service.Edit([&](World& world) -> std::optional<Game::Pairing> {
        // Who has given it up before it began may be in their next one, which its beginning would end.
        std::erase_if(world.Matches, [&](const auto& match) {
            // With two players, a match that has fewer than two visits is dropped here. The search
            // below then misses it and the caller gets nothing.
            return match.Detail.token == token && match.Visits.size() < match.Detail.players.size();
        });
        // The names are bound by position, so they must follow the order of the entry's members.
        // Here match is what the function above calls match.Detail.
        for (const auto& [match, made, isWithWarDecks, visits] : world.Matches)
            if (match.token == token) {
                // The seats are built now, so changes to cards and levels since the pairing count.
                // Their order must stay that of the match's players, because Settle uses the side
                // as an index into them.
                Game::Pairing pairing{
                    .MatchType = Foundation::MatchTypeConverter::ToEnum(match.matchType),
                    .Token = token,
                    .Players = {SeatOf(world, _service.Data(), *world.Find(match.players[0].pid)),
                                SeatOf(world, _service.Data(), *world.Find(match.players[1].pid))}};
                if (isWithWarDecks)
                    HandOutWarDecks(world, _service.Data(), pairing);
                return pairing;
            }
        return std::nullopt;
    });
}

// Lets a player return to the match of the given token while any other match that is theirs still
// counts.
bool BattleDesk::HasPairing(int64_t pid, const std::string& besidesToken) {
    return _service.Look([&](const World& world) {
        return std::ranges::any_of(world.Matches, [&](const auto& match) {
            return match.Detail.token != besidesToken && match.IsFor(pid);
        });
    });
}

// MissionId must name a computer match here. Other types than the clan war keep the seats they
// came with.
void BattleDesk::Equip(Game::Pairing& pairing) {
    if (ComputerMatch(_service.Data(), pairing.MissionId)->MissionType ==
        Common::Types::ArenaMissionType::AIClanWarMatch)
        _service.Edit([&](World& world) { HandOutWarDecks(world, _service.Data(), pairing); });
}

// Finds a made-up rival near the player's rating, with or without a computer match. A positive
// MaxAIDeckElo caps the search: a player at 3000 with a cap of 2000 meets someone near 2000, and
// with a cap of 0 someone near 3000.
Game::Player BattleDesk::MakeOpponent(int64_t pid, int missionId) {
    return _service.Edit(pid, [&](Ledger& books) {
        const auto match = ComputerMatch(books.Data, missionId);
        const int elo = match != nullptr && match->MaxAIDeckElo > 0
                            ? std::min(books.Me.Elo, match->MaxAIDeckElo)
                            : books.Me.Elo;
        Game::Player opponent =
            SeatOf(books.World, books.Data, Service::Matches::MadeUpNear(books.World, elo));
        // The mission's name for the rival, when it has one, replaces the made-up player's own.
        if (match != nullptr && !match->AINickname.Key.empty())
            opponent.Nickname = match->AINickname.Key;
        return opponent;
    });
}

// An arranged match counts as running from its pairing on.
void BattleDesk::SetRunning(const Game::Pairing& pairing, bool isRunning) {
    // The start needs no entry, as the world has held the match since it was arranged. The end
    // removes it, after which HasPairing no longer reports it.
    if (!isRunning)
        _service.Edit([&](World& world) {
            std::erase_if(world.Matches,
                          [&](const auto& match) { return match.Detail.token == pairing.Token; });
        });
}

// Pays one side, so it is called once for each player to be paid. Edit opens that player's books
// and throws for a pid that is not in world.Players.
void BattleDesk::Settle(const Game::Pairing& pairing, const Game::Outcome& outcome, TeamType side,
                        Wire::ArenaResult& result, Wire::CompleteMission& mission) {
    // The side's number is the index into Players, Stars and Kills alike.
    const int seat = int(side);
    _service.Edit(pairing.Players.at(seat).Pid, [&](Ledger& books) {
        // A mission pays by its own rules and leaves rating and gold alone. A battle with neither
        // mission nor token pays nothing.
        if (pairing.MissionId != 0)
            return SettleMission(books, Earned(books, pairing.MissionId, outcome), result, mission);
        if (pairing.Token.empty())
            return;
        const Game::Player &rival = pairing.Players.at(1 - seat), &me = pairing.Players.at(seat);
        // The level gap is the rival's less the player's own, so it is positive against a stronger
        // deck: 40 against 35 gives 5.
        const auto winnings =
            Service::Matches::Settle(books, pairing.MatchType, outcome.Winner == side, outcome.Stars[seat],
                                     {rival.Elo, DeckLevel(rival) - DeckLevel(me)});
        books.Count("EnemyMonsterKill", outcome.Kills[seat]);
        // Kept for FileReplay, which is not told the winnings. The map is touched inside Edit in
        // both places, so the service's lock guards it as well.
        _lastEloDeltas[books.Me.Pid] = winnings.EloDelta;
        result.set_elo_delta(winnings.EloDelta);
        result.set_reward_gold(winnings.Gold);
        result.set_deck_level_gap_reward_gold(winnings.BonusGold);
        result.set_cube_piece_count(winnings.CubePieces);
        result.set_group_league_point(winnings.LeaguePoints);
        result.set_public_cdp(winnings.ClanPoints);
        if (pairing.MatchType != Common::Types::ArenaMatchType::FriendlyMatch) // it pays nothing for them
            result.set_summoner_hit_mission_complete_count(outcome.Stars[seat]);
        // CountBattle changes the war's books besides giving the points, so it must run once per
        // side and for war battles alone.
        if (pairing.MatchType == Common::Types::ArenaMatchType::ClanWarMatch)
            result.set_clan_war_combat_point(
                Service::ClanWar::CountBattle(books, outcome.Winner == side, outcome.Stars[seat]));
    });
}

// Call it after Settle has run for the sides that are paid. Before that, the entry would show the
// change from a player's earlier battle, or 0 for one never settled.
void BattleDesk::FileReplay(const Game::Pairing& pairing, const Game::Outcome& outcome, std::string replay) {
    const auto& [black, white] = pairing.Players;
    // Read once, so that the entry's time and its hour cannot disagree.
    const Engine::DateTime now = Engine::Clock::DeviceNow();
    // The file is written before the entry, so nobody finds a replay in the list whose file is not
    // there yet. StoreReplay takes no lock and may stand outside Edit.
    _service.StoreReplay(pairing.Token, replay);
    _service.Edit([&](World& world) {
        // Newest first. The tier is that of the better rated player, and the score adds both
        // sides' stars, so 3 and 1 make 4.
        world.Replays.insert(world.Replays.begin(),
                             {.uniqueKey = pairing.Token,
                              .arena = _service.Data().GetTierWithLeague(std::max(black.Elo, white.Elo)),
                              .version = App::Constants::Version,
                              .matchType = int(pairing.MatchType),
                              .is1Win = outcome.Winner == TeamType::Black,
                              .score = outcome.Stars[0] + outcome.Stars[1],
                              .oidAccount1 = black.Pid,
                              .oidAccount2 = white.Pid,
                              .datetime = now.ToIsoText(),
                              .datehour = now.Format("HH"),
                              .diffElo1 = _lastEloDeltas[black.Pid],
                              .diffElo2 = _lastEloDeltas[white.Pid],
                              .user1 = UserOf(_service.Data(), black),
                              .user2 = UserOf(_service.Data(), white)});
    });
}

}
