#include "engine/Frame.h"
#include "engine/reflect/Describe.h"
#include "practice/lobby/BattleDesk.h"
#include "practice/lobby/LobbyService.h"
#include "practice/lobby/families/Families.h"
#include "protocol/battle/ArenaResult.pb.h"
#include "protocol/battle/MissionReward.pb.h"
#include "staticdata/records/lobby/FixedCubeInfo.h"
#include "staticdata/records/lobby/GroupLeagueInfo.h"
#include "staticdata/records/lobby/OrbInfo.h"
#include "staticdata/records/lobby/ProductInfo.h"
#include "staticdata/records/lobby/TierTable.h"
#include "tests/online/support/ServiceData.h"
#include "tests/support/TemporaryFolder.h"

#include <gtest/gtest.h>

#include <set>

using namespace Lobby;
using namespace Practice;
using Common::Types::ArenaMatchType;
using Common::Types::EndMissionType;
using Common::Types::MonsterGrade;
using Common::Types::TeamType;
using Common::Utility::FromJson;
using Service::Ledger;
namespace Wire = Common::Protocol::Battle;

namespace {

// The service's rules, without sockets.
class LobbyServiceTest : public testing::Test {
protected:
    LobbyServiceTest() {
        Engine::Clock::Set({2030, 6, 12, 12});
        me = LogIn();
    }
    ~LobbyServiceTest() override {
        Engine::Quit();
        Engine::Clock::UseReal();
    }

    LoginResultModel LogIn(const std::string& deviceId = "") {
        return FromJson<LoginResultModel>(
            service.Answer("/login", fmt::format(R"({{"deviceId":"{}"}})", deviceId)).Body);
    }
    template <class Reply = DefaultResponseModel>
    Reply Ask(const LoginResultModel& who, const std::string& path, const std::string& fields = "",
              const std::string& root = "player") {
        return FromJson<Reply>(
            service
                .Answer(fmt::format("/{}/{}/{}", root, who.oidAccount, path),
                        fmt::format(R"({{{}"sessionKey":"{}"}})", fields, who.sessionKey->Key))
                .Body);
    }
    MakeMatchOrGetResult Poll(const LoginResultModel& who) {
        return Ask<MakeMatchOrGetResult>(who, "match/makeMatchOrGet");
    }
    static bool IsAgainst(const MakeMatchOrGetResult& found, const LoginResultModel& rival) {
        return found.detail != nullptr &&
               std::ranges::count(found.detail->players, rival.oidAccount, &MatchPlayer::pid) > 0;
    }
    Service::Player Record() {
        return service.Edit(me.oidAccount, [](Ledger& books) { return books.Me; });
    }

    Wire::ArenaResult Finish(Game::Pairing pairing, const Game::Outcome& outcome) {
        Wire::ArenaResult result;
        pairing.Players[0].Pid = me.oidAccount;
        desk.Settle(pairing, outcome, TeamType::Black, result, mission = {});
        desk.SetRunning(pairing, false);
        return result;
    }
    // Gives how often it was asked, too.
    std::pair<Game::Pairing, int> Search() {
        Ask(me, "match/enqueuePlayer");
        for (int polls = 1;; ++polls)
            if (const MakeMatchOrGetResult answer = Poll(me); answer.status == EloMatchStatus::Matched)
                return {desk.FindPairing(answer.detail->token).value(), polls};
            else if (answer.status != EloMatchStatus::Pending || polls > 100)
                throw std::runtime_error("The search has ended without a match");
    }
    // The player is Black in it, whatever was drawn.
    Game::Pairing FindMatch() {
        Game::Pairing pairing = Search().first;
        if (pairing.Players[0].IsMadeUp)
            std::swap(pairing.Players[0], pairing.Players[1]);
        return pairing;
    }

    const TemporaryFolder folder;
    LobbyService service{ServiceData(), {folder.Path()}};
    BattleDesk desk{service};
    LoginResultModel me;
    Wire::CompleteMission mission;
};

TEST_F(LobbyServiceTest, AKeyOpensItsOwnAccountOnlyAndOnlyForAYear) {
    LoginResultModel thief = LogIn();
    EXPECT_EQ(Ask(thief, "link/transferred", R"("findOidAccount":1001,)").ErrorCode,
              LobbyErrors::NeedPermission);
    thief.oidAccount = me.oidAccount;
    EXPECT_EQ(Ask(thief, "info").ErrorCode, LobbyErrors::InvalidSession);
    EXPECT_EQ(Ask(me, "info").ErrorCode, LobbyErrors::Success);
    EXPECT_EQ(service.Answer("/player/1001/info", "[").Status, 200);
    EXPECT_EQ(service.Answer("/nowhere", "{}").Status, 404);
    Engine::Clock::Shift(Engine::TimeSpan::FromDays(366));
    EXPECT_EQ(Ask(me, "info").ErrorCode, LobbyErrors::InvalidSession);
}

TEST_F(LobbyServiceTest, ARefusedPurchaseTakesNothing) {
    service.Edit(me.oidAccount, [](Ledger& books) { books.Me.Wallet.Jewel = 1000; });
    EXPECT_EQ(Ask(me, "shop/103/buy", R"("paymentType":2,)").ErrorCode,
              LobbyErrors::NotFound); // of a higher tier
    EXPECT_EQ(Record().Wallet.Jewel, 1000);
}

TEST_F(LobbyServiceTest, EveryFifthSearchIsLongAndTheSideIsDrawn) {
    std::set<bool> sides;
    for (int search = 1; search <= 10; ++search) {
        const auto [pairing, polls] = Search();
        EXPECT_EQ(polls > 20, search % 5 == 0) << search;
        sides.insert(pairing.Players[0].IsMadeUp);
        Finish(pairing, {});
    }
    EXPECT_EQ(sides.size(), 2u);
}

TEST_F(LobbyServiceTest, AMatchRunsUntilItIsSettledAndIsThenAReplay) {
    Game::Pairing pairing = FindMatch();
    pairing.Players[1].Elo = pairing.Players[0].Elo;
    EXPECT_TRUE(!pairing.Players[0].IsMadeUp && pairing.Players[1].IsMadeUp);
    EXPECT_EQ(pairing.Players[0].Skills.at(0).Id, 90100);
    EXPECT_EQ(Poll(me).status, EloMatchStatus::Matched);

    const Wire::ArenaResult won = Finish(pairing, {.Winner = TeamType::Black, .Kills = {3, 1}});
    desk.FileReplay(pairing, {}, "moves");
    EXPECT_EQ(Poll(me).status, EloMatchStatus::None);
    EXPECT_EQ(won.elo_delta(), 40);
    EXPECT_EQ(Record().Wallet.Gold, 100 + won.reward_gold());
    EXPECT_EQ(Record().Progress.at("Event_2_EnemyMonsterKill"), 3);
    EXPECT_EQ(Ask<ReplayMyListModel>(me, "replay/myList").ReplayList.at(0)->diffElo1, 40);
}

TEST_F(LobbyServiceTest, WinsPayUpToTheDaysLimitAndLossesStopAtARatingOfOne) {
    EXPECT_EQ(Finish(FindMatch(), {.Winner = TeamType::White}).elo_delta(), 1);
    for (int win = 0; win < 13; ++win)
        Finish(FindMatch(), {});
    EXPECT_EQ(Record().CubePieces, 30);
    EXPECT_FALSE(Record().Missions.at(2003)); // the third orb level, at 500
    Engine::Clock::Advance(13 * 3600);
    const Wire::ArenaResult next = Finish(FindMatch(), {});
    EXPECT_EQ(next.cube_piece_count(), 5);
    EXPECT_EQ(next.group_league_point(), 14);
}

TEST_F(LobbyServiceTest, ALossPaysACubePieceForEachStar) {
    const Wire::ArenaResult lost = Finish(FindMatch(), {.Winner = TeamType::White, .Stars = {2, 3}});
    EXPECT_EQ(lost.cube_piece_count(), 2);
    EXPECT_EQ(Record().CubePieces, 2);
}

TEST_F(LobbyServiceTest, StarsAgainstAStrongerDeckPayGoldUpToTheDaysLimit) {
    for (const int bonus : {75, 75, 50, 0}) {
        Game::Pairing pairing = FindMatch();
        EXPECT_EQ(pairing.Players[0].IsLimitDeckLevelGapReward, bonus == 0);
        pairing.Players[1] = pairing.Players[0];
        pairing.Players[1].Monsters.at(0).Level += 9;
        const int gold = Record().Wallet.Gold;
        EXPECT_EQ(Finish(pairing, {.Winner = TeamType::White, .Stars = {3, 0}}).deck_level_gap_reward_gold(),
                  bonus);
        EXPECT_EQ(Record().Wallet.Gold, gold + bonus);
    }
}

TEST_F(LobbyServiceTest, TheStrongerTheRivalTheMoreAWinBringsAndTheLessADefeatCosts) {
    const auto delta = [&](int rivalElo, TeamType winner) {
        service.Edit(me.oidAccount, [](Ledger& books) { books.Me.Elo = 1000; });
        Game::Pairing pairing = FindMatch();
        pairing.Players[1].Elo = rivalElo;
        return Finish(pairing, {.Winner = winner}).elo_delta();
    };
    for (const auto [rival, win, defeat] : {std::tuple{600, 7, -18}, {1000, 40, -10}, {1400, 73, -2}}) {
        EXPECT_EQ(delta(rival, TeamType::Black), win) << rival;
        EXPECT_EQ(delta(rival, TeamType::White), defeat) << rival;
    }
}

TEST_F(LobbyServiceTest, TheBestBattlesAreTheMostContestedOfTheBestPlayers) {
    const auto file = [&](const char* token, int elo, std::array<int, 2> stars,
                          ArenaMatchType type = ArenaMatchType::ELO) {
        Game::Pairing pairing = FindMatch();
        pairing.Token = token;
        pairing.MatchType = type;
        for (Game::Player& player : pairing.Players)
            player.Elo = elo;
        desk.FileReplay(pairing, {.Stars = stars}, "moves");
        desk.SetRunning(pairing, false);
    };
    file("weak", 300, {3, 2});
    file("strong", 400, {3, 2});
    file("given up", 450, {0, 0});
    file("among friends", 450, {3, 3}, ArenaMatchType::FriendlyMatch);
    std::vector<std::string> keys;
    for (const auto& replay :
         FromJson<ReplayBestListModel>(
             service
                 .Answer("/replay/bestList",
                         fmt::format(R"({{"tier":2,"sessionKey":"{}"}})", me.sessionKey->Key))
                 .Body)
             .ReplayList)
        keys.push_back(replay->uniqueKey);
    EXPECT_EQ(keys, (std::vector<std::string>{"strong", "weak", "given up"}));
}

TEST_F(LobbyServiceTest, WhoRisesInTheGroupLeagueWaitsForANewGroupToFill) {
    service.Edit(me.oidAccount, [](Ledger& books) { books.Me.Elo = 1000; });
    const auto group = [&] {
        return *Ask<RefreshGroupLeagueModel>(me, "refreshGroupLeague", "", "groupLeague").GroupLeagueModel;
    };
    const auto players = [&] {
        return Ask<GetGroupLeaguePlayersModel>(
                   me, "getPlayers", fmt::format(R"("groupId":{},)", group().GroupId), "groupLeague")
            .Players;
    };
    const auto members = [&] { return players().size(); };
    const size_t all = members();
    const int leastWin = ServiceData().GetGroupLeagueMatchResultInfo()->PointInfos.at(0).Point;
    Engine::Clock::Set(group().EndTime);
    for (const auto& player : players())
        EXPECT_TRUE(player->Point == 0 || player->Point >= leastWin) << player->Point << " points are no win";
    service.Edit(me.oidAccount, [](Ledger& books) { books.Me.Round.Standing.Point = 1000; });
    Engine::Clock::Set(group().RewardTime);
    EXPECT_EQ(group().StartTime, Service::NotSet);
    EXPECT_EQ(members(), 1u);
    Engine::Clock::Advance(5 * 60);
    EXPECT_EQ(members(), (all + 1) / 2);
    Engine::Clock::Advance(5 * 60);
    EXPECT_EQ(group().StartTime, Engine::Clock::UtcNow());
    EXPECT_EQ(members(), all);
}

TEST_F(LobbyServiceTest, AWinAtAFullPurseTellsOfNoGold) {
    const int most = ServiceData().GameLogicInfo()->Limits->MaxGold;
    service.Edit(me.oidAccount, [&](Ledger& books) { books.Me.Wallet.Gold = most - 1; });
    EXPECT_EQ(Finish(FindMatch(), {}).reward_gold(), 1);
    EXPECT_EQ(Finish(FindMatch(), {}).reward_gold(), 0);
    EXPECT_EQ(Record().Wallet.Gold, most);
}

// The client tells of the tier's limit, whatever the league.
TEST_F(LobbyServiceTest, LeaguesEarnNoMoreGoldADayThanTheirTier) {
    service.Edit(me.oidAccount, [](Ledger& books) { books.Me.Elo = books.Me.BestElo = 5000; });
    int gold = 0;
    for (int win = 0; win < 40; ++win)
        gold += Finish(FindMatch(), {}).reward_gold();
    EXPECT_EQ(gold, ServiceData().DailyRewardLimitInfos()[ServiceData().GetTier(5000)]->MatchWinGold);
}

// The card changes at midnight.
TEST_F(LobbyServiceTest, TheCardOfTheDayIsThatOfItsPurchase) {
    service.Edit(me.oidAccount, [](Ledger& books) {
        books.Me.Wallet.Gold = 100'000;
        books.Me.Elo = books.Me.BestElo = 500;
    });
    constexpr int product = 201;
    const auto todays = [&] {
        return Ask<ShopListResponseModel>(me, "shop/list").DailyCycleRewards.at(product).at(0).CardId;
    };
    const int bought = todays();
    ASSERT_EQ(Ask(me, "shop/201/buy", R"("paymentType":1,)").ErrorCode, LobbyErrors::Success);
    Engine::Clock::Advance(24 * 3600);
    ASSERT_NE(todays(), bought);
    const int reward = ServiceData().ShopProductInfos()[product]->RewardId;
    const auto claimed =
        Ask<ProductRewardResponse>(me, "receiveProductReward", fmt::format(R"("RewardId":{},)", reward));
    ASSERT_EQ(claimed.Pellixes.size(), 1u);
    EXPECT_EQ(claimed.Pellixes[0]->Id, bought);
}

TEST_F(LobbyServiceTest, ABattleKnowsAPlayersPlaceInTheTierLeague) {
    const auto rank = [&] { return desk.FindPlayer(me.oidAccount)->Rank; };
    EXPECT_EQ(rank(), 0);
    service.Edit(me.oidAccount, [](Ledger& books) { books.Me.Elo = 5000; });
    EXPECT_EQ(rank(), 1);
}

TEST_F(LobbyServiceTest, AClanHearsWhenAMemberWasLastThere) {
    const LoginResultModel other = LogIn();
    service.Edit([&](Service::World& world) {
        world.Clans.begin()->second.Members = {{.Pid = me.oidAccount}, {.Pid = other.oidAccount}};
    });
    Ask(other, "info");
    const Engine::DateTime seen = Engine::Clock::UtcNow();
    Engine::Clock::Advance(3600);
    EXPECT_EQ(Ask<ClanInfoModel>(me, "myclaninfo", "", "clan").Members.at(1)->LastLogon, seen);
}

TEST_F(LobbyServiceTest, ALossEndsTheWinningStreak) {
    for (const TeamType winner : {TeamType::Black, TeamType::Black, TeamType::White, TeamType::Black})
        Finish(FindMatch(), {.Winner = winner});
    EXPECT_EQ(Record().Progress.at("PVPWinningStreak"), 1);
}

TEST_F(LobbyServiceTest, FriendsMeetInTheirRoomAndStrangersInTheQueue) {
    const LoginResultModel other = LogIn(), stranger = LogIn();
    const std::string room =
        Ask<EnqueuePlayerResult>(me, "match/enqueuePlayer", R"("KindMatch":"Friendly",)").RoomToken;
    Ask(stranger, "match/enqueuePlayer");
    EXPECT_EQ(Poll(me).status, EloMatchStatus::Pending);
    EXPECT_EQ(Ask(other, "match/enqueuePlayer", R"("KindMatch":"Friendly","RoomToken":"gone",)").ErrorCode,
              LobbyErrors::InvalidBounds);
    Ask(other, "match/enqueuePlayer", R"("KindMatch":"Friendly","RoomToken":")" + room + "\",");
    EXPECT_TRUE(IsAgainst(Poll(other), me));

    const LoginResultModel fourth = LogIn();
    Ask(fourth, "match/enqueuePlayer");
    EXPECT_TRUE(IsAgainst(Poll(fourth), stranger));
    EXPECT_EQ(Ask<DequeuePlayerResult>(stranger, "match/dequeuePlayer").status, EloMatchStatus::Matched);
}

TEST_F(LobbyServiceTest, TheSecondGuestOfARoomIsSentAway) {
    const LoginResultModel first = LogIn(), second = LogIn();
    const std::string room =
        Ask<EnqueuePlayerResult>(me, "match/enqueuePlayer", R"("KindMatch":"Friendly",)").RoomToken;
    for (const LoginResultModel& guest : {first, second})
        Ask(guest, "match/enqueuePlayer", R"("KindMatch":"Friendly","RoomToken":")" + room + "\",");
    EXPECT_EQ(Poll(first).status, EloMatchStatus::Matched);
    EXPECT_EQ(Poll(second).status, EloMatchStatus::Break);
}

TEST_F(LobbyServiceTest, NobodyMeetsAPlayerWhoseAppHasEnded) {
    const LoginResultModel stranger = LogIn(), guest = LogIn(), fourth = LogIn();
    const std::string room =
        Ask<EnqueuePlayerResult>(me, "match/enqueuePlayer", R"("KindMatch":"Friendly",)").RoomToken;
    Ask(stranger, "match/enqueuePlayer");
    Engine::Clock::Advance(31);
    EXPECT_EQ(
        Ask(guest, "match/enqueuePlayer", R"("KindMatch":"Friendly","RoomToken":")" + room + "\",").ErrorCode,
        LobbyErrors::InvalidBounds);
    Ask(fourth, "match/enqueuePlayer");
    EXPECT_FALSE(IsAgainst(Poll(fourth), stranger));
}

// On a dead line the game server does not hear that they give up.
TEST_F(LobbyServiceTest, WhoSearchesInALaterVisitHasGivenUpTheBattleBefore) {
    const LoginResultModel other = LogIn();
    Ask(other, "match/enqueuePlayer");
    const std::string first = Search().first.Token;
    EXPECT_EQ(Search().first.Token, first) << "the search was only repeated";
    const LoginResultModel third = LogIn();
    Ask(third, "match/enqueuePlayer");
    EXPECT_EQ(Poll(third).status, EloMatchStatus::Pending) << "they would wait for somebody who plays";

    me = LogIn(me.deviceId);
    EXPECT_EQ(Poll(me).detail->token, first) << "who restarts the app is led back";
    const std::string second = Search().first.Token;
    EXPECT_NE(second, first);
    EXPECT_EQ(Poll(me).detail->token, second);
    EXPECT_EQ(Poll(other).detail->token, first) << "their opponent still plays it";
    EXPECT_TRUE(desk.HasPairing(other.oidAccount, second));
    EXPECT_FALSE(desk.HasPairing(me.oidAccount, second)) << "a broken line would end the new one";
    EXPECT_FALSE(desk.FindPairing(first)) << "whoever came to it now would end the new one, too";
    EXPECT_EQ(Poll(other).status, EloMatchStatus::None);
}

TEST_F(LobbyServiceTest, AStagePaysOnceAndTheComputerPaysItsRewardsInTurn) {
    EXPECT_FALSE(Finish({.MissionId = 4}, {.EndType = EndMissionType::Fail}).is_rewardable());
    EXPECT_TRUE(Finish({.MissionId = 4}, {.EndType = EndMissionType::Clear}).is_rewardable());
    EXPECT_EQ(mission.reward().cube().reward_list_size(), 2);
    EXPECT_FALSE(Finish({.MissionId = 4}, {.EndType = EndMissionType::Clear}).is_rewardable());
    for (const auto& [id, pays] : {std::pair(211, true), {212, true}, {213, true}, {213, false}}) {
        EXPECT_EQ(Finish({.MissionId = 201}, {}).is_rewardable(), pays);
        EXPECT_EQ(mission.mission_id(), id);
    }
    EXPECT_TRUE(desk.MakeOpponent(me.oidAccount, 201).IsMadeUp);
}

TEST_F(LobbyServiceTest, CraftingPaysGoldAndAHigherGroupLeagueAddsCards) {
    const auto cardsOfACraftedCube = [&](int leagueTier) {
        service.Edit(me.oidAccount, [&](Ledger& books) {
            books.Me.CubePieces = 10;
            books.Me.CraftedCubes = 0; // Bronze
            books.Me.Round.Group.Tier = leagueTier;
        });
        const int gold = Record().Wallet.Gold;
        EXPECT_EQ(Ask<MakeCubeSlotResultModel>(me, "orbs/makeCubeSlot").NumericPlayerInfo->Gold, gold + 5);
        Ask(me, "orbs/openCubeSlot", R"("useElixir":true,)");
        int cards = 0;
        for (const auto& card : Ask<OpenCubeResultModel>(me, "orbs/openCube").RewardList)
            cards += card->Count;
        return cards;
    };
    const int plain = cardsOfACraftedCube(1);
    EXPECT_EQ(cardsOfACraftedCube(4), plain + 1);
}

TEST_F(LobbyServiceTest, ShowMatchesAreRecordedOnceForEachPageOfTheList) {
    const auto record = [&] {
        desk.RecordShowMatches();
        return service.Look([](const Service::World& world) { return world.Replays.size(); });
    };
    EXPECT_EQ(record(), 6u);
    EXPECT_EQ(record(), 6u);
    service.Edit([](Service::World& world) { world.Replays.resize(2); });
    EXPECT_EQ(record(), 6u) << "the host was killed meanwhile";
    EXPECT_TRUE(Service::World::Load(folder.Path() + "/world.json").Players.contains(me.oidAccount))
        << "and would have forgotten who came meanwhile";
}

// The shop and the cubes' pages promise both by number. Of a grade that has a chance besides, one more may
// come.
TEST_F(LobbyServiceTest, EveryOrbHoldsTheCardsThatItPromises) {
    service.Edit(me.oidAccount, [](Ledger& books) {
        const auto cubeOf = [&](const Common::StaticData::OrbInfo& orb) {
            for (const auto& fixed : books.Data.FixedCubeInfo().GetList())
                if (fixed->OrbInfoId == orb.OrbId)
                    return books.CubeOf(fixed->Id, orb.ConsumeGrade, orb.Arena);
            return books.CubeOf(0, orb.ConsumeGrade, orb.Arena);
        };
        for (const auto& orb : books.Data.OrbInfos().GetList())
            for (int draw = 0; draw < 30; ++draw) {
                std::map<MonsterGrade, int> held;
                int total = 0;
                for (const auto& card : Service::Cubes::Open(books, cubeOf(*orb)).RewardList) {
                    held[books.Data.GetCardGrade(card->Id)] += card->Count + card->GainOverflowCount;
                    total += card->Count + card->GainOverflowCount;
                }
                const bool hasExtraCards = orb->ExtraOrbInfoId > 0;
                EXPECT_TRUE(hasExtraCards ? total >= orb->TotalNumCard : total == orb->TotalNumCard)
                    << orb->OrbId << ": " << total;
                for (const auto grade : {MonsterGrade::Rare, MonsterGrade::Epic, MonsterGrade::Legendary}) {
                    const int sure = orb->CertainCounts.at(grade),
                              most = sure + (orb->BasicRates.at(grade) > 0);
                    EXPECT_TRUE(held[grade] >= sure && (hasExtraCards || held[grade] <= most))
                        << orb->OrbId << ", " << Engine::EnumName(grade) << ": " << held[grade];
                }
            }
    });
}

TEST_F(LobbyServiceTest, EveryMadeUpDeckIsWhole) {
    service.Edit(me.oidAccount, [](Ledger& books) {
        for (const Service::Player& player : books.World.Population) {
            std::set<int> cards;
            for (const auto& [slot, card] : player.Deck())
                cards.insert(card);
            EXPECT_EQ(cards.size(), 9u) << player.Nickname;
        }
    });
}

}
