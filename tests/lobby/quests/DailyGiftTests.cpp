/*
 * Tests the two daily gifts of the quests tab, the free rewards and the attendance calendar,
 * across resets, failures and lost answers. The fixture sets the player's time zone so that
 * midnight is three hours away; the tests then move the clock towards it and count the requests
 * sent and the gifts shown as collected.
 */
#include "engine/ui/Button.h"
#include "lobby/quests/daily/Attendance.h"
#include "tests/lobby/quests/QuestsTest.h"

namespace {

class DailyGiftTest : public QuestsTest {
protected:
    // The player's midnight is then at 15:00 in UTC, three hours from now.
    DailyGiftTest() {
        EditRecord([](Ledger& books) { books.Me.Timezone = 9; });
    }
};

TEST_F(DailyGiftTest, FreeGiftsComeOneAfterAnotherAndAnewAtThePlayersMidnight) {
    Tap("Column/FreeRewardButton");
    const auto collect = Get<Engine::Button>("Gift1/Collect");
    // Two clicks within one frame must send one request only.
    collect->Click();
    collect->Click();
    Wait(1.1);
    EXPECT_EQ(RequestsTo(Path::ReceiveDailyFreeReward).size(), 1u);
    EXPECT_TRUE(IsShown("Gift1/Collected"));
    // The next gift is 30 minutes off, of which a good second has passed; the dot stands for any
    // last digit.
    EXPECT_THAT(TextOf("Gift2/Timer"), testing::MatchesRegex("00:29:5. left"));
    EXPECT_FALSE(IsShown("Gift2/Collect") || IsShown("Gift3/Timer") || IsShown("Panel/Tomorrow"));
    SavePicture("FreeGiftsWaiting");

    Later(TimeSpan::FromMinutes(30));
    PressBack();
    OpenAndSave("Column/FreeRewardButton", "FreeGifts");
    Tap("Gift2/Collect");
    Later(TimeSpan::FromMinutes(30));
    Step();
    Tap("Gift3/Collect");
    // Two waits of 30 minutes have used one of the three hours, so a little under two remain until
    // midnight.
    EXPECT_THAT(TextOf("Tomorrow/Time"), testing::StartsWith("01:59:"));
    SavePicture("FreeGiftsUsedUp");

    Later(TimeSpan::FromHours(2));
    Wait(12);
    // Nothing is pressed after midnight, yet a fourth request is expected: the first gift of the
    // new day is fetched without a press, and the second counts down again.
    EXPECT_EQ(RequestsTo(Path::ReceiveDailyFreeReward).size(), 4u);
    EXPECT_EQ(TextOf("Gift1/Body/Amount"), "60");
    EXPECT_TRUE(IsShown("Gift1/Collected") && IsShown("Gift2/Timer"));
    EXPECT_FALSE(IsShown("Gift2/Collected") || IsShown("Gift3/Collected"));
    ExpectAgreement();
}

TEST_F(DailyGiftTest, AttendanceOffersOneDayAfterEachReset) {
    EditRecord([](Ledger& books) { books.Me.AttendedDays = 1; });
    Wait(1.1);
    LogIn();
    OpenAndSave("Column/AttendanceButton", "Attendance");
    EXPECT_THAT(TextsOf("Day3"), HasSubstr("Day 3|×3|"));
    Service().Fail(Path::ReceiveAttendanceEvent, {.Code = Lobby::LobbyErrors::DbError});
    // The first press meets the error, so the button must stay for the second. The total of 2 is
    // the day already attended plus this one.
    Tap("Day2/Collect");
    Tap("Day2/Collect");
    EXPECT_EQ(TextOf("Panel/Total"), "Days collected: 2");
    EXPECT_FALSE(IsShown("Collect"));

    // Passes midnight with the calendar open, where day 3 has to appear by itself.
    Later(TimeSpan::FromHours(3));
    Wait(10.5);
    EXPECT_TRUE(IsShown("Day2/Collected") && IsShown("Day3/Collect"));
    ExpectAgreement();
}

TEST_F(DailyGiftTest, AGiftWhoseAnswerIsLostIsNotOfferedAgain) {
    Service().Fail(Path::ReceiveDailyFreeReward, {.Body = "oops"});
    Tap("Column/FreeRewardButton");
    Tap("Gift1/Collect");
    EXPECT_TRUE(MustEnterAnew());
    LogIn();
    // The service had booked the gift before its answer was lost, so the new login must show it as
    // collected.
    EXPECT_TRUE(IsShown("Gift1/Collected") && IsShown("Gift2/Timer"));
    PressBack();
    Service().Fail(Path::ReceiveAttendanceEvent, {.Body = "oops"});
    Tap("Column/AttendanceButton");
    Tap("Day1/Collect");
    EXPECT_TRUE(MustEnterAnew());
    LogIn();
    EXPECT_TRUE(IsShown("Day1/Collected"));
    EXPECT_FALSE(IsShown("Collect"));
}

TEST_F(DailyGiftTest, TheLastDayEndsTheAttendance) {
    Wait(1.1);
    // Six days are attended, which leaves the seventh as the last one.
    EditRecord([](Ledger& books) { books.Me.AttendedDays = 6; });
    Tap("Column/AttendanceButton");
    Tap("Day7/Collect");
    EXPECT_EQ(TextOf("SystemMessage"), "You have completed the Welcome Calendar!");
    // Both the calendar and the button leading to it must go, and no instance may be left behind.
    EXPECT_FALSE(IsShown("Attendance") || IsShown("AttendanceButton"));
    EXPECT_FALSE(UI2::Lobby::Quests::Attendance::Instance());
}

}
