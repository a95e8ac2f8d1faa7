/*
 * Takes a newcomer's account from the third story stage to a rating above 500, mostly by presses
 * on the real screens. Where playing would take too long, the helpers edit the service's books
 * instead: stages are paid without being played and the rating is set just below a threshold. The
 * steps of the test build on each other: the lessons must be over before a match is searched for,
 * and a won match opens the tabs that were found locked. A restart at the end checks that client
 * and service still agree.
 */
#include "battle/arena/ArenaEntity.h"
#include "engine/device/SettingsStore.h"
#include "engine/routine/Routines.h"
#include "engine/ui/Button.h"
#include "online/player/Lessons.h"
#include "practice/flinger/Flinger.h"
#include "practice/lobby/families/Families.h"
#include "tests/app/journeys/NewcomerJourney.h"
#include "ui/popups/OpenPopups.h"

namespace {

class ClimbJourney : public NewcomerJourney {
protected:
    ClimbJourney() { BeginInTheMorning(); }

    // Changes the service's record only to just short of a threshold, so that a won match crosses
    // it in the ordinary way: 180 is expected to end above 200, and 480 above 500.
    void SetElo(int elo) {
        lobby->Edit(Me().Pid, [elo](Practice::Service::Ledger& books) { books.SetElo(elo); });
    }

    // As if the first two had been played.
    void EnterTheThirdStage() {
        // The account has to exist before its books can be edited, so a first start goes as far as
        // the lobby.
        StartBoth();
        WaitForTheLobby();
        lobby->Edit(Me().Pid, [](Practice::Service::Ledger& books) {
            books.Me.Country = "KR"; // where a notice waits
            Practice::Service::Missions::PayAtOnce(books, {1, 2});
        });
        // This flag and the setting below must be in place before the second start, which is then
        // expected to open in an arena and not in the lobby.
        skipsTheStory = false;
        Engine::SettingsStore::Shared().Set(Lobby::Lessons::ReturnToLobbyKey, false);
        StartBoth();
        StepUntil(
            [] { return Engine::Scenes::FindComponent<Battle::ArenaEntity>() && !IsShown("LoadingWnd"); });
        EXPECT_EQ(Me().SelectedMissionId(), 3);
    }
    static void LeaveIt() {
        // The routine plays on its own while the loop lets the seconds pass. Its end is the sign
        // that the stage can be left, and 300 waits are the limit.
        const auto lesson = Engine::Routines::Start(
            Practice::Flinger::FollowLessons(Engine::Scenes::FindComponent<Battle::ArenaEntity>()));
        for (int seconds = 0; !lesson->IsEnded(); ++seconds) {
            ASSERT_LT(seconds, 300) << "It is never the player's turn";
            Wait(1);
        }
        Tap("Skip/Button");
        WaitFor("MessageBox");
        // Confirm() would press the last button of the box; this presses the one that
        // GetFromChildren returns.
        Press(&Find("MessageBox/Panel/Buttons")->GetFromChildren<Engine::Button>(true)->Owner());
        WaitFor("StoryMissionResult/Buttons/Lobby");
        Snapshot("StageLeft");
        Press("StoryMissionResult/Buttons/Lobby");
        WaitForTheLobby();
    }
    static void SkipTheOthers() {
        Tap("Words/Skip");
        Confirm();
        StepUntil([] { return Me().IsAllCompleteStoryModeTutorial; });
    }
    static void SearchAndThinkBetterOfIt() {
        Tap("PvPButton");
        WaitFor("Matching");
        Tap("Buttons/Cancel");
        StepUntil([] { return !IsShown("Matching"); });
    }

    void ClaimTheLowestRewardOfTheRoad() {
        // Read before the reward is taken, so that the difference can be checked exactly: 1200
        // gold would have to become 1250.
        const int gold = Record().Wallet.Gold;
        Tap("NextEloRewardButton");
        Wait(0.6);
        Snapshot("ClimbRoad");
        Tap("Card/Collect");
        Wait(2.5);
        EXPECT_EQ(Record().Wallet.Gold, gold + 50);
        CloseGreetings();
    }
    void ClaimTheQuest() {
        const int gold = Record().Wallet.Gold;
        Tap("QuestButton");
        Tap("Panel/Current/Collect");
        Wait(2.5);
        EXPECT_EQ(Record().Wallet.Gold, gold + 30);
        CloseGreetings();
    }
    // The other greetings come first.
    static void ReadOnToTheQuestionForARating() {
        // The condition also does the work: each failed look closes one popup and lets half a
        // second pass. The question itself is looked for first, because PressBack would otherwise
        // close it like the others.
        StepUntil([] {
            if (IsShown("AppReviewPopup"))
                return true;
            if (IsShown("CubeOpenPopup"))
                TapUntilGone("CubeOpenPopup");
            else if (!UI2::OpenPopups::All().empty())
                PressBack();
            Wait(0.5);
            return false;
        });
        Snapshot("ClimbReview");
    }
    static void OpenMyReplays() {
        Tap("TVButton");
        Tap("MyTab");
    }
};

TEST_F(ClimbJourney, FromAStageLeftHalfwayToFiveHundredTrophies) {
    EnterTheThirdStage();
    // An ASSERT inside a helper leaves only that helper; the macro ends the test as well.
    ASSERT_NO_FATAL_FAILURE(LeaveIt());
    SkipTheOthers();
    ASSERT_NO_FATAL_FAILURE(DoAsTheHandsSay("Climb"));
    CloseGreetings();
    StepUntil([] { return !IsShown("PvPButtonEffect"); }); // it celebrates the new button
    SearchAndThinkBetterOfIt();

    GoTo("Expedition");
    EXPECT_TRUE(IsShown("Expedition/Lock"));
    GoTo("Social");
    EXPECT_TRUE(IsShown("Social/Lock"));
    GoTo("Battle");
    SetElo(180);
    WinAMatch();
    EXPECT_GT(Record().Elo, 200);
    WaitFor("BestEloUpNoticePopup");
    Snapshot("ClimbNewTier");
    CloseGreetings();
    GoTo("Expedition");
    EXPECT_FALSE(IsShown("Expedition/Lock"));
    Snapshot("ClimbExpeditions");
    GoTo("Social");
    EXPECT_FALSE(IsShown("Social/Lock"));
    Snapshot("ClimbClans");
    CloseGreetings();
    GoTo("Battle");

    SetElo(480);
    WinAMatch();
    EXPECT_GT(Record().Elo, 500);
    EXPECT_EQ(Record().Progress["PlayPVP"], 2) << "The search that was cancelled counts for nothing";
    WaitFor("BestEloUpNoticePopup");
    ReadOnToTheQuestionForARating();
    CloseGreetings();
    ClaimTheLowestRewardOfTheRoad();
    ClaimTheQuest();
    OpenMyReplays();
    WatchTheFirstReplay();
    CloseGreetings();

    ExpectAgreementAcrossARestart();
    EXPECT_FALSE(IsShown("AppReviewPopup"));
    CloseGreetings();
    OpenMyReplays();
    EXPECT_TRUE(IsShown("Watched"));
    log.ExpectNoErrorsBut({});
}

}
