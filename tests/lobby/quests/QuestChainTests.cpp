/*
 * Drives the chain of quests behind QuestButton, from collecting the current quest to finishing
 * the last, and the button's own readiness and badge. Most tests go through the popup and the
 * practice service, which can be told to refuse a request. The last two work on single elements,
 * feeding them quests and times directly to reach faulty tables and exact seconds. The fixture's
 * login has already asked for everything once, so tests that log in again first wait until the
 * same requests may be repeated.
 */
#include "engine/ui/Button.h"
#include "engine/ui/Picture.h"
#include "lobby/quests/chain/QuestElement.h"
#include "lobby/quests/chain/QuestWinRewardComplete.h"
#include "online/requests/GroupLeagueHelper.h"
#include "online/requests/families/DailyRequests.h"
#include "staticdata/records/GameLogicInfo.h"
#include "staticdata/records/lobby/QuestInfo.h"
#include "tests/lobby/quests/QuestsTest.h"

using namespace UI2::Lobby::Quests;

namespace {

using QuestChainTest = QuestsTest;

TEST_F(QuestChainTest, AReachedQuestPaysOnceAndTheNextTakesItsPlace) {
    // One play finishes the first quest. The two wins count already towards the next, which
    // therefore starts at 2/3.
    EditRecord([](Ledger& books) {
        books.Count("PlayPVP");
        books.Count("WinPVP", 2);
    });
    const int gold = Record().Wallet.Gold;
    OpenAndSave("QuestButton", "QuestReady");
    EXPECT_EQ(TextOf("Head/Count"), "0/9");

    // Three presses may bring only one payment of 30. The first meets the refusal and must leave
    // the button usable; the two clicks follow each other without a step, so the second comes
    // before the first can be answered.
    Service().Fail(Path::CheckLinearQuestResult, {.Code = Lobby::LobbyErrors::DbError});
    Tap("Panel/Current/Collect");
    const auto collect = Get<Engine::Button>("Panel/Current/Collect");
    collect->Click();
    collect->Click();
    Step();
    EXPECT_EQ(Record().Wallet.Gold, gold + 30);
    EXPECT_EQ(TextOf("Panel/Current/Description"), "Battles to win: 3");
    EXPECT_EQ(TextOf("Panel/Current/Gauge"), "2/3");
    EXPECT_EQ(TextOf("Head/Count"), "1/9");
    EXPECT_FALSE(IsShown("Step201") || IsShown("Panel/Current/Collect"));
    ExpectAgreement();

    StayApart(); // no battle stands behind these two
    // Two more wins on top of two give 4/3: the gauge text isn't cut off at the goal. It is read
    // without a step, so the open popup follows the progress at once.
    Me().Progresses.Increase("WinPVP", 2);
    EXPECT_EQ(TextOf("Panel/Current/Gauge"), "4/3");
    EXPECT_TRUE(IsShown("Panel/Current/Collect"));
}

TEST_F(QuestChainTest, ALaterStepShowsItsQuestButCannotBeClaimed) {
    Tap("QuestButton");
    // Step201 is the current quest and has its place in the panel already, so a tap on it opens no
    // preview. Step204 lies ahead and does.
    Tap("Step201");
    EXPECT_FALSE(IsShown("Chain/Ahead"));
    Tap("Step204");
    EXPECT_EQ(TextOf("Ahead/Title"), "Growing Pains");
    SavePicture("QuestAhead");
    ScrollTo("Step209");
    Tap("Step209");
    // The goal is a league and not a count, so the gauge shows the league's name where other
    // quests show numbers.
    const std::string league = Lobby::GroupLeagueHelper::GetLeagueName(2);
    EXPECT_EQ(TextOf("Ahead/Description"), "Rise to the " + league);
    EXPECT_EQ(TextOf("Ahead/Gauge"), league);
}

TEST_F(QuestChainTest, TheLastQuestEndsTheChain) {
    EditRecord([](Ledger& books) {
        // Eight of the nine quests are behind the player and the goal of the ninth is reached, so
        // a single Collect ends the chain.
        books.Me.ChainLink = 8;
        books.CountBest("PromoteGroupLeague", 2);
    });
    Tap("QuestButton");
    Tap("Panel/Current/Collect");
    EXPECT_EQ(TextOf("SystemMessage"), "You have completed every quest!");
    EXPECT_TRUE(IsShown("Panel/Current/Done") && IsShown("QuestButton/Done"));
    EXPECT_FALSE(IsShown("Panel/Chain"));
    SavePicture("QuestsDone");
}

TEST_F(QuestChainTest, TheButtonWaitsForAllThreeSourcesAndSpeaksForThem) {
    // The refusal has to be in place before the login that sends the request. Without the answer
    // the button takes no press, until the reward is asked for again below.
    Service().Fail(Path::RefreshDailyFreeReward, {.Code = Lobby::LobbyErrors::DbError});
    Wait(1.1);
    LogIn();
    Tap("QuestButton");
    EXPECT_FALSE(IsShown("QuestPopup"));
    Handler().Daily().RefreshDailyFreeReward();
    Step();
    EXPECT_TRUE(Get<Engine::Button>("QuestButton")->IsInteractable());

    Handler().Daily().ReceiveDailyFreeReward();
    Step();
    // The free reward is taken but the attendance reward isn't, and one open source is enough to
    // keep the badge lit.
    EXPECT_TRUE(HasBadge("QuestButton"));
    Handler().Daily().ReceiveAttendanceEvent();
    Step();
    EXPECT_FALSE(HasBadge("QuestButton"));
    Later(TimeSpan::FromMinutes(30));
    Step();
    EXPECT_TRUE(HasBadge("QuestButton"));
}

TEST_F(QuestChainTest, TheButtonIsLateButNotLostWithAnAnswer) {
    const std::vector<std::string> sources{Path::RefreshAttendanceEvent, Path::RefreshDailyFreeReward,
                                           Path::RefreshQuest};
    // Each source is lost alone and then all three together. Right after the login the button is
    // blocked; eleven seconds later it must work although the lost answers never came.
    for (const auto& lost : {std::vector{sources[0]}, {sources[1]}, {sources[2]}, sources}) {
        SCOPED_TRACE(testing::PrintToString(lost));
        for (const std::string& path : lost)
            Service().Fail(path, {.Code = Lobby::LobbyErrors::DbError});
        Wait(1.1);
        LogIn();
        EXPECT_FALSE(Get<Engine::Button>("QuestButton")->IsInteractable());
        Wait(11);
        EXPECT_TRUE(Get<Engine::Button>("QuestButton")->IsInteractable());
    }
}

TEST_F(QuestChainTest, ARowSurvivesFaultyTables) {
    Tap("QuestButton");
    const auto row = Get<QuestElement>("Panel/Current");
    // Puts another quest into the row that is already on screen, so each call also has to clear
    // what the one before it left.
    const auto show = [&](int id) { row->OnInit(std::make_shared<Quest>(Quest{.infoId = id}), false); };
    show(9999);
    EXPECT_TRUE(log.Has("QuestInfo not found, Id : 9999"));
    show(101);
    EXPECT_TRUE(log.Has("Invalid Quest Composition, Id : 101"));
    EXPECT_FALSE(IsShown("Panel/Current/Collect"));

    // A goal of zero would make the gauge divide by zero. It counts as reached instead: the button
    // shows and the filling is exactly 1.
    GoalOf(*InfoOf(201))->ProgressValue = 0;
    show(201);
    EXPECT_TRUE(IsShown("Panel/Current/Collect"));
    EXPECT_EQ(Get<Engine::Picture>("Panel/Current/Gauge/Filling")->FillAmount(), 1);
    EXPECT_THROW(row->MakeDescText("UI.Event.Quest.LeftDay"), Engine::FormatError);
}

TEST_F(QuestChainTest, AWaitCostsAJewelForEachUnitBegun) {
    // With 60 seconds to a unit, 61 seconds cost two jewels, because a unit that has begun is paid
    // in full. One second later exactly 60 are left, and the cost is one.
    Tables().GameLogicInfo()->Numerics->PeriodicMissionJewelCostForUnit = 60;
    const auto cell = Load<QuestWinRewardComplete>("ui2/battle:QuestWinRewardComplete");
    int completions = 0;
    cell->OnCompletWait.Add([&] { ++completions; });
    cell->OnSetData(Engine::Clock::UtcNow(), 61);
    EXPECT_EQ(TextsOf("QuestWinRewardComplete"), "00:01:01|2|");
    Later(TimeSpan::FromSeconds(1));
    Step();
    EXPECT_EQ(TextOf("Cost"), "1");
    Later(TimeSpan::FromSeconds(60));
    // Several steps run after the wait is over, to show that the completion is told once and not
    // at each step.
    Step(3);
    EXPECT_EQ(completions, 1);
    EXPECT_FALSE(IsShown("QuestWinRewardComplete"));
}

}
