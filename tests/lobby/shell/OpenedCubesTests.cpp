/*
 * Checks how the contents of a cube are dealt into piles, and how cubes open in the lobby without
 * their gold being lost or counted twice. The first test calls SplitMaximumModels directly; the
 * others put cubes into the ledger and watch their popup, and where gold is paid they compare the
 * shown sum with the record. The order of requests and waits is part of what is tested.
 */
#include "lobby/shell/OpenedCubes.h"

#include "online/requests/families/CubeRequests.h"
#include "online/requests/families/MissionRequests.h"
#include "tests/lobby/whole/LobbyTest.h"
#include "tests/support/StepUntil.h"

using Engine::TimeSpan;
using Lobby::MonsterPellixModel;
using UI2::Lobby::OpenedCubes;

namespace {

class OpenedCubesTest : public LobbyTest {
protected:
    // The limit of 60 taps ends the wait for a popup that does not close. ASSERT_LT leaves only
    // this helper, and the test goes on after it.
    static void TapThroughTheCube() {
        for (int taps = 0; IsShown("CubeOpenPopup"); ++taps) {
            ASSERT_LT(taps, 60);
            PressAt({360, 200});
            Wait(0.7); // a quicker finger would not reach the next cube
        }
    }
};

TEST_F(OpenedCubesTest, APoorCubeIsSpreadOverMorePiles) {
    const auto split = [](std::vector<MonsterPellixModel> piles, int least) {
        OpenedCubes::CardList cards;
        for (const auto& pile : piles)
            cards.push_back(std::make_shared<MonsterPellixModel>(pile));
        std::map<int, std::pair<int, int>> result; // piles and copies of each card
        for (const auto& pile : OpenedCubes::SplitMaximumModels(cards, least)) {
            EXPECT_GT(pile->Count, 0);
            ++result[pile->Id].first;
            result[pile->Id].second += pile->Count;
        }
        return result;
    };
    using Result = std::map<int, std::pair<int, int>>;
    // Three cards would make three piles, so the ten copies of the first are dealt into three: 3 +
    // 1 + 1 gives the five asked for, and the totals stay 10, 1 and 4.
    EXPECT_EQ(split({{1, 1, 10}, {2, 1, 1}, {3, 1, 4}}, 5), (Result{{1, {3, 10}}, {2, {1, 1}}, {3, {1, 4}}}));
    // Five is a wish, not a promise: the 50 stay in one pile and two copies give two at the most,
    // which makes three.
    EXPECT_EQ(split({{1, 1, 50, 3}, {2, 1, 2}}, 5), (Result{{1, {1, 50}}, {2, {2, 2}}}));
    EXPECT_EQ(split({}, 5), Result());
}

TEST_F(OpenedCubesTest, TheCubesThatThePlayerHoldsOpenOneAfterAnotherAndPayTheirGold) {
    LogIn(Profile::Veteran);
    Service().Edit(Me().Pid, [](Ledger& books) {
        const auto cube = books.CubeOf(0, Common::Types::ConsumeGrade::Bronze, 1);
        books.Grant({.Cubes = {cube, cube}});
        books.Me.Elo = books.Me.BestElo = 400; // no league greets
    });
    const int goldBefore = Record().Wallet.Gold;
    EnterLobbyWithGreetings();
    ASSERT_TRUE(IsShown("CubeOpenPopup"));
    TapThroughTheCube();
    Wait(2);
    EXPECT_EQ(RequestsTo(RestfulAPI::Lobby::OpenCube).size(), 2u);
    EXPECT_GT(Record().Wallet.Gold, goldBefore);
    EXPECT_EQ(TextOf("Row/Gold"), std::to_string(Record().Wallet.Gold));
    ExpectAgreement();
}

TEST_F(OpenedCubesTest, ACubesGoldCountsOnceThoughAWalletOvertakesItsTile) {
    EnterLobby();
    Service().Edit(Me().Pid, [](Ledger& books) {
        books.Grant({.Cubes = {books.CubeOf(0, Common::Types::ConsumeGrade::Bronze, 1)}});
        books.Me.Missions.at(1001) = false; // its reward is owed again
    });
    // The cube is answered before the reward is asked for, so the wallet in the second answer may
    // already hold its gold while the tile is still to come.
    Handler().Cubes().OpenCube();
    AwaitAnswers();
    Handler().Missions().RewardCompletedMission();
    Wait(0.5);
    TapThroughTheCube();
    Wait(2);
    EXPECT_EQ(TextOf("Row/Gold"), std::to_string(Record().Wallet.Gold));
    ExpectAgreement();
}

TEST_F(OpenedCubesTest, ACubeThatIsOpenedWhileAnotherIsCraftedWaitsForItsRoulette) {
    StayApart(); // the better cube is made up
    EnterLobbyWith([](Ledger& books) {
        PrepareToCraft(books);
        // Begun nine hours ago and ended one hour ago, so this slot can be opened while the other
        // is crafted.
        books.Me.CubeSlots.at(1) = {.SlotIndex = 1,
                                    .NumGrade = 2,
                                    .NumLevel = 3,
                                    .Begin = books.Now - TimeSpan::FromHours(9),
                                    .End = books.Now - TimeSpan::FromHours(1)};
    });
    Service().Fail(RestfulAPI::Lobby::MakeCubeSlot, {.Body = BetterCubeIsMade});
    Tap("Slot1");
    Tap("Slot2");
    // The motion has to be on the screen first, or the missing popup would prove nothing.
    StepUntil([] { return IsShown("MakeCubeMotion"); });
    EXPECT_FALSE(IsShown("CubeOpenPopup"));
    Press("MakeCubeMotion/Shade");
    StepUntil([] { return !IsShown("MakeCubeMotion"); });
    Wait(0.2);
    EXPECT_TRUE(IsShown("CubeOpenPopup"));
}

}
