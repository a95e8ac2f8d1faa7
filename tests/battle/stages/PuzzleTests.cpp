/*
 * Wins the puzzle missions by following their own hints, also by joystick and through broken
 * connections, and checks misses, retries and leaving midway. WinByHints goes board by board: it
 * waits for the board, asks for the hint, then shoots what is shown until the server reports a
 * reset or the battle is over. Resets, counted from the server's log, is how the tests notice that
 * a board has ended.
 */
#include "battle/core/world/Tables.h"
#include "online/player/MyInfo.h"
#include "online/player/UserConfig.h"
#include "staticdata/records/battle/ArrowInfo.h"
#include "staticdata/records/mission/MissionInfo.h"
#include "tests/battle/live/MissionTest.h"

#include <fmt/format.h>

namespace {

namespace Flinger = Practice::Flinger;

class PuzzleTest : public MissionTest {
protected:
    void AskForHint() {
        ASSERT_TRUE(AwaitMyShot());
        Press("Safe/Hint");
        WaitUntil([] { return IsShown("PickMark"); }, 10);
    }

    // By nothing but what the screen shows.
    void FollowHint(const std::string& picture = "") {
        ASSERT_TRUE(AwaitMyShot());
        WaitUntil([&] { return Flinger::ShownShot(Arena()).has_value(); }, 5);
        if (!picture.empty())
            Film(picture);
        // A new fault is planned only when the earlier ones are used up, so the connection can
        // break again at a later shot. With an empty LostMessage it is left alone.
        if (!LostMessage.empty() && Server->AreFaultsSpent())
            Server->Fail({.Message = LostMessage});
        FlingWell();
    }
    void WinByHints(int puzzle, const std::string& film) {
        PlayMission(puzzle);
        // Step 0 is no board, so a mission with three step infos has boards 1 and 2.
        for (int board = 1; board < std::ssize(Steps().Info().StepInfos); ++board) {
            AwaitBoard();
            ASSERT_EQ(Steps().CurrentStepIndex(), board);
            Film(fmt::format("Puzzle{}-{}", film, board));
            AskForHint();
            // Taken before the first shot. A higher count later means the board has ended; until
            // then the loop keeps following the hint, as a board of two turns needs.
            const int resets = Resets();
            for (int shot = 1; !IsOver() && Resets() == resets; ++shot) {
                FollowHint(fmt::format("Puzzle{}-{}-{}", film, board, shot));
                // A new pick mark also ends the wait, since the hint then goes on with another
                // monster on the same board.
                WaitUntil([&] { return IsOver() || Resets() > resets || IsShown("PickMark"); }, 30);
            }
        }
        EXPECT_TRUE(AwaitResult());
    }

    // In the first board of the first puzzle.
    void Miss() {
        const int resets = Resets();
        FlingToward({0, 0, 1});
        WaitUntil([&] { return Resets() > resets; }, 20);
        Step(2);
    }
    // Counts the reset answers sent to Black's seat since the match began, so callers compare it
    // with an earlier count.
    int Resets() const {
        const auto& told = Match().SeatOf(TeamType::Black).Log;
        return static_cast<int>(
            std::ranges::count(told, "ResetSingleArenaResult", &Practice::Game::SentMessage::Name));
    }
    void AwaitBoard() {
        WaitUntil([&] { return IsOver() || (Flinger::MayShoot(Arena()) && IsShown("Safe/Hint")); }, 20);
    }

    std::string LostMessage; // the connection breaks at it, again and again
};

class EveryPuzzle : public PuzzleTest, public testing::WithParamInterface<int> {};

TEST_P(EveryPuzzle, IsWonByFollowingItsHints) {
    WinByHints(GetParam(), std::to_string(GetParam()));
}

// Kept in the order of the mission table, because NoPuzzleIsLeftOut compares the two lists item by
// item.
constexpr int Puzzles[] = {101, 102, 103, 104, 105, 106};
INSTANTIATE_TEST_SUITE_P(, EveryPuzzle, testing::ValuesIn(Puzzles), testing::PrintToStringParamName());

TEST_F(PuzzleTest, TheHintsLeadOneWhoAimsByJoystickToo) {
    ::Lobby::UserConfig::SetInputType(::Lobby::InputType::TypeA);
    WinByHints(104, "Joystick"); // a pick, a skill, a shot
}

class BrokenPuzzle : public PuzzleTest, public testing::WithParamInterface<std::string> {};

TEST_P(BrokenPuzzle, IsWonThoughTheConnectionBreaksAtEveryMessageOfAKind) {
    MayLoseConnection = true;
    LostMessage = GetParam();
    WinByHints(106, "Broken"); // with a board of two turns
    EXPECT_TRUE(Log.Has("StartRecovery"));
}

INSTANTIATE_TEST_SUITE_P(, BrokenPuzzle,
                         testing::Values("ShotResult", "FinishTurn", "ResetSingleArena",
                                         "ResetSingleArenaResult"),
                         [](const auto& test) { return test.param; });

TEST_F(PuzzleTest, AHintGoesOnWhereTheConnectionBroke) {
    MayLoseConnection = true;
    PlayMission(101);
    AskForHint();
    const auto loseConnection = [&] {
        Server->Cut(MyPid);
        // Waiting for the loss to be noticed comes first. Otherwise the second wait could pass at
        // once, before any reconnecting had begun.
        WaitUntil([&] { return Session().Link.IsReconnecting; }, 20);
        WaitUntil([&] { return !Session().Link.IsReconnecting; }, 60);
    };
    // Broken once while the hint asks for a pick, and once more below, when it asks for the shot.
    loseConnection();
    EXPECT_TRUE(IsShown("PickMark"));
    ASSERT_TRUE(AwaitMyShot());
    loseConnection();
    FollowHint();
    AwaitBoard();
    EXPECT_EQ(Steps().CurrentStepIndex(), 2);
}

TEST_F(PuzzleTest, NoPuzzleIsLeftOut) {
    std::vector<int> shipped;
    for (const auto& record : Battle::Tables().MissionInfos().GetList())
        if (const auto stage = std::dynamic_pointer_cast<Battle::StepController::ArenaMissionInfo>(record);
            stage != nullptr && stage->MissionType == Common::Types::ArenaMissionType::Mission)
            shipped.push_back(stage->Id);
    EXPECT_TRUE(std::ranges::equal(shipped, Puzzles));
}

TEST_F(PuzzleTest, AMissPutsTheBoardBackAndTheFourthBringsTheHint) {
    SpeakKorean();
    PlayMission(101);
    AwaitBoard();
    Film("PuzzleBoardKorean");
    // The mark must be missing before each of the four misses, 0 to 3, and come after the last. A
    // miss leaves the step index at 1.
    for (int misses = 0; misses < 4; ++misses) {
        AwaitBoard();
        EXPECT_FALSE(IsShown("PickMark")) << misses;
        Miss();
        EXPECT_EQ(Steps().CurrentStepIndex(), 1);
    }
    WaitUntil([] { return IsShown("PickMark"); }, 5);
    EXPECT_FALSE(IsShown("Safe/Hint"));
    FollowHint();

    AwaitBoard();
    EXPECT_EQ(Steps().CurrentStepIndex(), 2);
    EXPECT_FALSE(IsShown("PickMark")) << "The next board counts its own tries";
    // Solves the second board without its hint.
    FlingToward({-2, 0, 3}, 913);
    EXPECT_TRUE(AwaitResult());
}

TEST_F(PuzzleTest, ARetryInTheMiddleOfTheHintBeginsItAnewAndAnExitLeavesNothingBehind) {
    // Read before any hint has run, to compare with the shared table after the puzzle is left in
    // the middle of one.
    const float usual = Battle::Tables().ArrowInfo()->MinDragDistance;
    PlayMission(101);
    AskForHint();
    const auto retry = [&] {
        Arena().OnRetryMission();
        Wait(3);
        ASSERT_TRUE(IsShown("PickMark"));
    };
    retry(); // before the pick
    ASSERT_TRUE(AwaitMyShot());
    retry(); // before the shot
    FollowHint();

    AwaitBoard();
    ASSERT_EQ(Steps().CurrentStepIndex(), 2);
    AskForHint();
    EnterSingleMatch();
    EXPECT_EQ(Battle::Tables().ArrowInfo()->MinDragDistance, usual);
}

}
