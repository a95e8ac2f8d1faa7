/*
 * Plays the lists of story stages, puzzles and computer opponents as a player would, and checks
 * what the rows show and which game a press starts. A test first writes the player's progress into
 * the record with GivenProgress, then opens a list by its button or through Open, and reads or
 * presses rows by their place. Results are taken from Me() for the chosen mission and from
 * Context(), which stays Lobby as long as a press has started nothing. A lambda given to
 * InBothLanguages closes its list at the end, because the next language starts again from the
 * battle tab.
 */
#include "engine/device/SettingsStore.h"
#include "foundation/events/lobby/MenuEvents.h"
#include "lobby/battletab/single/SingleModePopup.h"
#include "staticdata/records/mission/MissionInfo.h"
#include "tests/lobby/battletab/BattleTabTest.h"

using namespace UI2::Lobby::Battle;
using App::GameContextType;
using Common::Types::ArenaMatchType;
using Engine::SettingsStore;
using testing::HasSubstr;

namespace {

// Stands in the progress of each test that expects the puzzle tab; the tutorial test leaves it out
// and finds no such tab.
constexpr int puzzleLesson = 1101;

class StageListTest : public BattleTabTest {
protected:
    // Gives the current, best and season's best rating one value, so no player here stands below
    // an earlier best.
    void GivenProgress(int bestElo, const std::vector<int>& cleared) {
        Given([&](Ledger& books) {
            books.Me.Elo = books.Me.BestElo = books.Me.BestEloInSeason = bestElo;
            // Cleared first, so that just the listed ids count. A stage that is not listed has no
            // entry at all, instead of one that says false.
            books.Me.Missions.clear();
            for (const int id : cleared)
                books.Me.Missions[id] = true;
        });
    }
    // Calls OnShow directly, which also lets a test try the automatic opening through isAuto.
    static void Open(SingleModeTab tab, bool isAuto = false) {
        // A popup left over from an earlier call would still count as open, and a later check that
        // the popup stayed away would fail.
        if (SingleModePopup::IsOpen())
            SingleModePopup::Instance()->Close();
        SingleModePopup::Instance()->OnShow(tab, isAuto);
        Wait(0.6);
    }
    // "c" for each row that is cleared, "L" for a locked one, else "o".
    static std::string Rows() {
        std::string rows;
        // Hidden children add no letter, so the string covers just the rows in use. A row may lack
        // a Lock, hence the check before it is asked; the lock goes before the tick.
        for (const auto& row : Find("List/Viewport/Content")->Children())
            if (row->IsShown())
                rows += row->Child("Lock") && row->Child("Lock")->IsShown() ? 'L'
                        : row->Child("Tick")->IsShown()                     ? 'c'
                                                                            : 'o';
        return rows;
    }
    // Counts hidden children as well, unlike Rows(). The first shown row is number 1: where Rows()
    // gives "coLL", the open stage is pressed as number 2.
    static auto Row(int number) { return Find("List/Viewport/Content")->Child(number); }
    static void PressRow(int number) { Press(Row(number)->Child("Enter")); }
    // Goes by the row's place on the screen, so it does not depend on an Enter button that can be
    // pressed in a locked row.
    static void PressLockedRow(int number) { PressAt(PlaceOf(Row(number))); }
};

// With stages 1 to 5 cleared the first page reads "coLL": row 1 is the fifth stage, row 2 the
// sixth, which is open, and the two rows after it are still locked.
TEST_F(StageListTest, TheStoryOpensAtItsNextStageAndOneStageUnlocksTheNext) {
    GivenProgress(100, {1, 2, 3, 4, 5, puzzleLesson});
    SettingsStore::Shared().Set("MissionStar5", 2);
    InBothLanguages([](const std::string& language) {
        Press("SingleButton");
        Wait(0.6);
        EXPECT_EQ(Rows(), "coLL");
        EXPECT_FALSE(IsShown("Words/Skip"));
        EXPECT_THAT(TextsOf("List/Viewport/Content"), HasSubstr("×2")) << "the sixth stage pays cards";
        SavePicture("Story-" + language);
        Press("Paging/Next");
        EXPECT_EQ(Rows(), "LLLL"); // of the second arena
        Press("Paging/Next");
        EXPECT_EQ(Rows(), "cccc");
        EXPECT_FALSE(IsShown("Stars")) << "no lesson gives any";
        SavePicture("StoryLessons-" + language);
        PressBack();
    });

    Open(SingleModeTab::Story);
    // The focus lies on the open stage, the same row that PressRow(2) starts below.
    EXPECT_EQ(SingleModePopup::Instance()->FocusElement()->SiblingIndex(), 2);
    // The locked row comes first: it must start nothing and leave the popup usable for the press
    // that follows.
    PressLockedRow(3);
    EXPECT_EQ(Context(), GameContextType::Lobby);
    PressRow(2);
    EXPECT_EQ(Me().SelectedMissionId(), 6);
    EXPECT_EQ(Me().MatchType(), ArenaMatchType::Mission);
    EXPECT_EQ(Context(), GameContextType::SingleArenaGame);
}

// At a rating of 250 the fifth stage does not start at once, as the sixth does at 100 in the test
// above. A message box comes first, and the mission is chosen after its button has been pressed.
TEST_F(StageListTest, APlayerWhoHasOutgrownAStageIsToldThatItHasNoShields) {
    GivenProgress(250, {1, 2, 3, 4});
    Open(SingleModeTab::Story);
    PressRow(1);
    EXPECT_EQ(Context(), GameContextType::Lobby);
    Wait(0.4);
    Press("MessageBox/Panel/Buttons/Element");
    EXPECT_EQ(Me().SelectedMissionId(), 5);
}

TEST_F(StageListTest, TheTutorialCanBeSkipped) {
    GivenProgress(0, {1, 2});
    // The puzzles are asked for, yet this player gets the story's first page, where two cleared
    // lessons leave the third open: "ccoL".
    Open(SingleModeTab::Puzzle);
    EXPECT_FALSE(IsShown("PuzzleTab"));
    EXPECT_EQ(Rows(), "ccoL");
    SavePicture("Story-tutorial");
    Press("Words/Skip");
    Wait(0.4);
    Press(Find("MessageBox/Panel/Buttons")->Children().back());
    Step();
    EXPECT_FALSE(SingleModePopup::IsOpen());
    // Stage 4 was not cleared before, so its entry shows that the skip reached the record and did
    // more than close the popup.
    EXPECT_TRUE(Record().Missions.contains(4));
}

// With stages 1 to 8 cleared at a rating of 100, a request for the story ends at the puzzles. The
// same request made automatically opens nothing, while an automatic one for the puzzles does open.
TEST_F(StageListTest, ThePopupFallsBackToATabWithSomethingToPlayOrStaysAway) {
    GivenProgress(100, {1, 2, 3, 4, 5, 6, 7, 8, puzzleLesson});
    Open(SingleModeTab::Story);
    EXPECT_TRUE(IsShown("Pages/Puzzles"));
    Open(SingleModeTab::Story, true);
    EXPECT_FALSE(SingleModePopup::IsOpen());
    Open(SingleModeTab::Puzzle, true);
    EXPECT_TRUE(SingleModePopup::IsOpen());
}

TEST_F(StageListTest, PuzzlesOpenAtTheLastPageSeenButOnceADayAtTheEasiest) {
    // Puzzle 101 is cleared, so the first page starts with "co": 102 is the one to play next.
    GivenProgress(100, {1, 2, 3, 4, 101, puzzleLesson});
    InBothLanguages([](const std::string& language) {
        Open(SingleModeTab::Puzzle);
        EXPECT_THAT(Rows(), testing::StartsWith("co"));
        SavePicture("Puzzles-" + language);
        Press("Paging/Next");
        SavePicture("Puzzles-locked-" + language);
        PressLockedRow(1);
        EXPECT_EQ(Context(), GameContextType::Lobby);
        Press("Paging/Previous");
        PressBack();
    });

    // At 100 the second page was locked; the higher rating makes it a page that the popup can
    // return to.
    GivenProgress(400, {1, 2, 3, 4, 101, puzzleLesson});
    // The stored level counts from 0 and the title from 1, so a stored 1 comes back as a title
    // with "2". The first visit through the tab still shows "1" and puts out the badge; the
    // opening after it follows the stored level.
    SettingsStore::Shared().Set("PuzzleModeLastOpenLevel", 1);
    Open(SingleModeTab::Story);
    EXPECT_TRUE(IsShown("PuzzleTab/Badge"));
    EXPECT_FALSE(IsShown("StoryTab/Badge"));
    Press("PuzzleTab");
    EXPECT_FALSE(IsShown("PuzzleTab/Badge"));
    EXPECT_THAT(TextOf("Paging/Title"), HasSubstr("1"));
    Open(SingleModeTab::Puzzle);
    EXPECT_THAT(TextOf("Paging/Title"), HasSubstr("2"));

    // Back to the first page, where row 2 is puzzle 102, right after the cleared 101.
    Press("Paging/Previous");
    PressRow(2);
    EXPECT_EQ(Me().SelectedMissionId(), 102);
}

TEST_F(StageListTest, TheHintOfThePuzzlesLeadsFromTheButtonToTheirTabOnce) {
    // Set before the progress changes, so the hint is already due when the tab takes up the new
    // state.
    SettingsStore::Shared().Set("OnShowPuzzleModeTip", true);
    GivenProgress(100, {1, 2, 3, 4, puzzleLesson});
    EXPECT_TRUE(IsShown("SingleButton/PuzzleModeTip"));
    SavePicture("PuzzleTip-button");
    Press("SingleButton");
    Wait(0.4);
    EXPECT_TRUE(IsShown("PuzzleTab/PuzzleModeTip"));
    SavePicture("PuzzleTip-tab");
    Press("PuzzleTab");
    EXPECT_FALSE(IsShown("PuzzleModeTip"));
    PressBack();
    // Opening the battle tab anew shows that the hint is used up, and not merely hidden along with
    // the popup.
    OpenTab(SceneName::Battle);
    EXPECT_FALSE(IsShown("PuzzleModeTip"));
}

TEST_F(StageListTest, TheComputersOpponentsShowTheirProgressAndLocks) {
    // The reward ids are read from the table of missions, so the test still holds if the table
    // gives this opponent others.
    const auto first = std::dynamic_pointer_cast<Common::StaticData::Mission::AIMatchMissionInfo>(
        Tables().MissionInfos()[201]);
    // The first two reward ids of the opponent are entered as done, which ticks two of the three
    // marks: "xx-".
    GivenProgress(100, {1, 2, 3, 4, first->StartRewardId, first->StartRewardId + 1});
    InBothLanguages([](const std::string& language) {
        Press("AIButton");
        Wait(0.4);
        EXPECT_EQ(Rows(), "oL");
        std::string ticks;
        for (const auto& mark : Find("Marks")->Children())
            if (mark->IsShown())
                ticks += mark->Child("Check")->IsShown() ? 'x' : '-';
        EXPECT_EQ(ticks, "xx-");
        SavePicture("AIMatch-" + language);
        PressBack();
    });

    Press("AIButton");
    Wait(0.4);
    PressLockedRow(2);
    EXPECT_EQ(Context(), GameContextType::Lobby);
    PressRow(1);
    EXPECT_EQ(Me().SelectedMissionId(), 201);
    EXPECT_EQ(Me().MatchType(), ArenaMatchType::AIMatch);
    EXPECT_EQ(Context(), GameContextType::MatchGame);
}

}
