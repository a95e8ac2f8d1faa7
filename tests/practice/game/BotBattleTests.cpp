/*
 * Plays whole battles of bot against bot straight on a board, with no server or clients between
 * them. Each turn begins on the board, the bot of the side on turn plans from it, and its instant
 * skill goes before its shot. The script of the shot is then checked against the board as it stood
 * before. The tests differ in decks and bots, and judge the winner, the turns and the reckoned
 * seconds that come out.
 */
#include "practice/game/match/Bot.h"
#include "practice/game/match/Decks.h"
#include "tests/practice/game/ScriptChecks.h"
#include "tests/practice/support/FixedLobby.h"
#include "tests/support/GameData.h"

#include <gtest/gtest.h>

namespace Practice::Game {
namespace {

using Common::Types::BotDifficultyType;

// Bounds the loop in Play, so that a battle without an end fails the test instead of hanging it.
constexpr int MostTurns = 200;

struct Battle {
    TeamType Winner = TeamType::Black;
    int Turns = 0;
    double Seconds = 0;
};

class BotBattleTest : public testing::Test {
protected:
    BotBattleTest() { LoadGameData(); }

    // BOT_BATTLES=1000 makes a soak of it.
    static int Count(int usually) {
        const char* wanted = std::getenv("BOT_BATTLES");
        return wanted != nullptr ? std::atoi(wanted) : usually;
    }

    static Battle Play(const Pairing& pairing, std::array<Bot, 2> bots) {
        // The banner, aiming, the summoner's swing and the end of the turn.
        constexpr double SecondsAroundAShot = 6;
        Board board = MakeMatchBoard({}, pairing);
        Battle battle;
        while (!board.Winner() && board.TurnCount < MostTurns && !HasFailure()) {
            battle.Seconds += SecondsAroundAShot;
            if (BeginTurn(board).Begin.turn_skipped())
                continue;
            // The comparison serves as the index: Black's bot is bots[0], White's is bots[1].
            const Bot::Plan plan = bots[board.Turn == TeamType::White].Choose(board);
            if (plan.Instant)
                EXPECT_NE(UseInstantSkill(board, *plan.Instant).skill_id(), 0);
            // PlayShot changes the board, so the copy has to be taken after the instant skill and
            // before the shot.
            const Board before = board;
            const Wire::ShotResult script = PlayShot(board, plan.Shot);
            ExpectPlayable(before, script);
            // A script counts in frames, 60 to the second: one whose last frame is 180 adds 3 s to
            // the 6 around it.
            battle.Seconds += LastFrameOf(script) / 60.0;
        }
        EXPECT_TRUE(board.Winner()) << "no end after " << board.TurnCount << " turns";
        // Gray stands for a battle without a winner, and so equals neither side in the tests.
        battle.Winner = board.Winner().value_or(TeamType::Gray);
        battle.Turns = board.TurnCount;
        return battle;
    }
};

TEST_F(BotBattleTest, EveryBattleOfRandomDecksEndsAndEveryShotCanBePlayed) {
    for (int seed = 1; seed <= Count(12) && !HasFailure(); ++seed) {
        SCOPED_TRACE(seed);
        Common::Utility::SerializableRandom random(seed);
        // The two seeds differ in every battle: 1 goes with -2, 2 with -3.
        Play({.Players = {RandomPlayer(1, random), RandomPlayer(2, random)}}, {Bot(seed), Bot(-seed - 1)});
    }
}

TEST_F(BotBattleTest, WithTheStartingDecksABattleTakesThreeToFiveMinutes) {
    const int battles = Count(8);
    double turns = 0;
    double seconds = 0;
    int firstWins = 0;
    for (int seed = 1; seed <= battles; ++seed) {
        const Battle battle =
            Play({.Players = {StartingPlayer(1), StartingPlayer(2)}}, {Bot(seed), Bot(-seed - 1)});
        turns += battle.Turns;
        seconds += battle.Seconds;
        firstWins += battle.Winner == TeamType::Black;
    }
    std::printf("%.1f turns, %.0f s; who shoots first wins %d of %d\n", turns / battles, seconds / battles,
                firstWins, battles);
    EXPECT_GT(seconds / battles, 180);
    EXPECT_LT(seconds / battles, 300);
}

TEST_F(BotBattleTest, AHardBotBeatsAnEasyOneFromEitherSide) {
    const Pairing pairing{.Players = {StartingPlayer(1), StartingPlayer(2)}};
    const Bot hard(1, BotDifficultyType::Hard2);
    const Bot easy(2, BotDifficultyType::Easy);
    // Bots are passed by value, so the second battle starts with both as they were made here, not
    // as the first one left them.
    EXPECT_EQ(Play(pairing, {hard, easy}).Winner, TeamType::Black);
    EXPECT_EQ(Play(pairing, {easy, hard}).Winner, TeamType::White);
}

}
}
