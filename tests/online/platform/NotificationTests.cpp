/*
 * Checks which reminders are scheduled, and for when, from the player's state, the static tables
 * and the notification switches. The clock stands at noon on a fixed day, so due times can be
 * worked out as whole minutes. A test fills MyInfo, calls a Manager method and compares the
 * complete schedule with the expected one; a reminder left over from an earlier step thus fails it
 * as surely as a missing one. Schedules go to a practice scheduler that can be read back.
 */
#include "engine/base/Clock.h"
#include "engine/device/Notifications.h"
#include "engine/device/SettingsStore.h"
#include "online/platform/NotificationManager.h"
#include "online/platform/Notifier.h"
#include "online/platform/standins/NotificationBanner.h"
#include "online/player/MyInfo.h"
#include "online/service/models/MissionModels.h"
#include "online/service/models/QuestModels.h"
#include "staticdata/records/GameLogicInfo.h"
#include "staticdata/records/lobby/QuestInfo.h"
#include "staticdata/records/lobby/TotalAttendanceEventInfo.h"
#include "staticdata/records/mission/PeriodicMissionInfo.h"
#include "tests/support/ClientTest.h"
#include "tests/support/GameData.h"

#include <gmock/gmock.h>

using namespace Lobby;
using namespace Notification;
using Engine::DateTime;
using Engine::TimeSpan;

namespace {

using Due = std::multimap<std::string, int>; // name to minutes from now

class NotificationTest : public ClientTest {
protected:
    NotificationTest() {
        LoadGameData();
        Engine::Clock::Set(noon);
        // Entries() casts the current scheduler to this type and would throw on another.
        Engine::ReplaceNotifications(std::make_unique<Engine::PracticeNotifications>());
        // Night reminders are let through by default, so that the hour plays no part except where
        // a test turns them off.
        Notifier::SetUseNightNotification(true);
        me->CountryTimeZone = 0;
    }
    static auto Entries() {
        return dynamic_cast<Engine::PracticeNotifications&>(Engine::Notifications()).Scheduled();
    }
    // Reduces the schedule to names and minutes by cutting the fixed prefix from the data.
    // Fractions of a minute are dropped. A multimap keeps equal names apart, so a reminder
    // scheduled twice does not pass for one.
    static Due Scheduled() {
        Due due;
        for (const auto& entry : Entries())
            due.emplace(entry.Content.Data.substr(std::strlen("notification created at ")),
                        static_cast<int>(entry.Content.Delay.TotalMinutes()));
        return due;
    }
    DateTime In(int minutes) const { return noon + TimeSpan::FromMinutes(minutes); }
    // The slot began ten hours before noon. The Unix epoch as the end stands for no running end
    // time and yields no reminder.
    std::shared_ptr<CubeSlotModel> SlotEnding(DateTime end) const {
        return std::make_shared<CubeSlotModel>(CubeSlotModel{.NumGrade = 1, .Begin = In(-600), .End = end});
    }

    const DateTime noon{2030, 1, 1, 12};
    const Engine::Ref<MyInfo> me = MyInfo::Instance();
    const Common::StaticInfo::StaticInfoManager& tables = Common::StaticInfo::StaticInfoManager::Instance();
};

TEST_F(NotificationTest, NothingComesAtNightOrBeforeTheTimeZoneIsKnown) {
    Notifier::SetUseNightNotification(false);
    // Noon itself would be allowed; without a time zone the local hour is unknown and the answer
    // is no.
    EXPECT_FALSE(Notifier::CanNotify(noon));
    Notifier::SetLocalTimezone(9);
    // At nine hours ahead, 11 UTC is 20:00 and still allowed, 12 is 21:00 and not. 22 is 7:00 the
    // next morning, too early, and 23 is 8:00, allowed again.
    for (const auto& [utcHour, allowed] : {std::pair(11, true), {12, false}, {22, false}, {23, true}})
        EXPECT_EQ(Notifier::CanNotify({2030, 1, 1, utcHour}), allowed) << utcHour;
}

TEST_F(NotificationTest, TheLobbySchedulesEachReminderOnceAndTheSwitchTakesThemBack) {
    const auto event = tables.GetTotalAttendanceEventInfo();
    // The event runs from noon to midnight at the end of the next day. Its reminder at 10:00
    // tomorrow is 22 hours away; one a day later would fall after the end.
    event->EventTime = {In(0), In(36 * 60)};
    event->ClientInfo.AddNotificationHours = 10;
    tables.GameLogicInfo()->Numerics->TimeElixirChargeIntervalSecond = 600;
    // Three elixirs are missing at ten minutes apiece, and five minutes have passed: 30 - 5 = 25.
    // The reminder comes one minute later, at 26.
    me->TimeElixir =
        std::make_shared<TimeElixirModel>(tables.GameLogicInfo()->Limits->MaxChargeTimeElixir - 3, 0, In(-5));
    me->LastClearedLobbyTutorial = 1103;
    // Of a slot without an end, one that ended a minute ago and one with 90 minutes to go, just
    // the last gets a reminder.
    me->CubeSlots = {SlotEnding(DateTime::UnixEpoch), SlotEnding(In(-1)), SlotEnding(In(90))};
    Manager::RefreshAll();
    // The repeated call must replace the first schedule, not add to it.
    Manager::RefreshAll();
    Due due = {{"EnticeUser", 72 * 60},
               {"EnticeUser24", 24 * 60},
               {"TimeElixirIsFull", 26},
               {"CanOpenCubeSlot", 90},
               {"Attendance_1", 22 * 60}};
    EXPECT_EQ(Scheduled(), due);
    EXPECT_THAT(Entries().back().Content.Text,
                testing::MatchesRegex("Your gift for day 1 is waiting! [A-Za-z]+ .+"));

    me->LastClearedLobbyTutorial = 1002;
    me->CompletedMissions = {{1, true}, {2, true}, {3, true}, {4, true}, {5, true}, {6, true}};
    Manager::RefreshAll();
    due.erase("TimeElixirIsFull");
    due.erase("Attendance_1");
    EXPECT_EQ(Scheduled(), due);

    Manager::SetUseNotification(false);
    EXPECT_FALSE(Notifier::IsUseNightNotification());
    // Turning reminders off also turned the night ones off. With those back on, just the main
    // switch can hold back what the next three calls would schedule.
    Notifier::SetUseNightNotification(true);
    Manager::RefreshAll();
    Manager::RefreshCanOpenCubeSlot();
    Manager::OnApplicationPause(true);
    EXPECT_EQ(Scheduled(), Due());
}

TEST_F(NotificationTest, EachSwitchDecidesAtOnceWhatComesAtWhichHour) {
    const auto none = [] {};
    const auto nightOn = [] { Manager::SetUseNightNotification(true); };
    const auto off = [] { Manager::SetUseNotification(false); };
    // Night reminders are turned on first to show that off and on again does not bring them back:
    // the 90-minute slot is missing from this row's result.
    const auto offAndOn = [=] {
        nightOn();
        off();
        Manager::SetUseNotification(true);
    };
    const struct {
        int Hour; // when the player enters and presses
        std::function<void()> Press;
        // At 20:00 the slot's 90 minutes end at 21:30, which is night, so it appears only with
        // night reminders on. At 23:00 the 24 and 72 hour reminders fall at 23:00 too and drop
        // out, while 780 minutes lead to noon the next day and stay.
        Due Expected;
    } cases[] = {
        {12,
         none,
         {{"EnticeUser24", 1440},
          {"EnticeUser", 4320},
          {"CanOpenCubeSlot", 90},
          {"Attendance_1", 1440},
          {"Attendance_2", 2880}}},
        {20,
         none,
         {{"EnticeUser24", 1440}, {"EnticeUser", 4320}, {"Attendance_1", 960}, {"Attendance_2", 2400}}},
        {20,
         nightOn,
         {{"EnticeUser24", 1440},
          {"EnticeUser", 4320},
          {"CanOpenCubeSlot", 90},
          {"Attendance_1", 960},
          {"Attendance_2", 2400}}},
        {20, off, {}},
        {20,
         offAndOn,
         {{"EnticeUser24", 1440}, {"EnticeUser", 4320}, {"Attendance_1", 960}, {"Attendance_2", 2400}}},
        {23, none, {{"Attendance_1", 780}, {"Attendance_2", 2220}}},
    };
    Notifier::SetLocalTimezone(0);
    me->CompletedMissions = {{1, true}, {2, true}, {3, true}, {4, true}, {5, true}, {6, true}};
    me->AttendanceModel = std::make_shared<AttendanceModel>();
    me->AttendanceModel->ReceiveRewardDays = 2;
    for (const auto& [hour, press, expected] : cases) {
        // Removes the switches stored by the previous row and by the fixture. The rows without a
        // press show what empty settings mean: reminders on, night ones off.
        Engine::SettingsStore::Shared().Clear(); // a new device
        const DateTime now = noon.Date() + TimeSpan::FromHours(hour);
        Engine::Clock::Set(now);
        me->CubeSlots = {SlotEnding(now + TimeSpan::FromMinutes(90))};
        Manager::RefreshAll();
        // No refresh follows the press, so the switch itself has to bring the schedule up to date.
        press();
        EXPECT_EQ(Scheduled(), expected) << "at " << hour;
    }
}

TEST_F(NotificationTest, TheCollectorRemindsOfItsFirstRefillAndOfBeingFull) {
    LoadGameData(
        {{"Mission/PeriodicMissionInfo.json",
          R"({"items":[{"Id":1,"Type":"NewElixirCollect","RepeatCount":2,"Interval":3600,"AccumulateCount":6}]})"}});
    const struct {
        int Held;
        int MinutesSinceLast;
        // A refill takes 60 minutes, and reminders come a minute after it. With one held, the
        // first is due at 60 - 10 + 1 = 51 and full is three refills away: 180 - 10 + 1 = 171.
        // With three held, a single refill is enough; after 61 minutes it is already past.
        Due Expected;
    } cases[] = {
        {1, 10, {{"NewElixirCollectRefilled", 51}, {"NewElixirCollectIsFull", 171}}},
        {3, 10, {{"NewElixirCollectIsFull", 51}}},
        {3, 61, {}},
        {6, 0, {}},
    };
    for (const auto& [held, minutes, expected] : cases) {
        Manager::RefreshPeriodicMissions({std::make_shared<PeriodicMissionModel>(
            PeriodicMissionModel{.id = 1, .remainCount = held, .lastReceive = In(-minutes)})});
        EXPECT_EQ(Scheduled(), expected) << held;
    }
}

TEST_F(NotificationTest, WhoLeavesIsRemindedOfExpeditionsAndIdleSlotsUntilTheyReturn) {
    const auto info = *tables.QuestInfos().GetList().begin();
    info->FinishTakeSecond = 3600;
    // An expedition takes 3600 seconds, so starting it 60 minutes before the wanted end makes it
    // finish at the given minute.
    const auto ending = [&](int slot, int minutes) {
        return std::make_shared<Quest>(
            Quest{.infoId = info->Id, .slotIndex = slot, .startedTime = In(minutes - 60)});
    };
    const struct {
        std::vector<std::shared_ptr<Quest>> Expeditions;
        // Of two running expeditions the earlier one is announced. One that has already ended
        // brings a reminder after 10 minutes besides that for the other. Slot -1 matches neither
        // slot, so both count as idle and the player is reminded after 10 minutes, 12 hours and 24
        // hours.
        Due Expected;
    } cases[] = {
        {{ending(0, 50), ending(1, 20)}, {{"ExpeditionFinishSlot1", 20}}},
        {{ending(0, 50), ending(1, -1)}, {{"ExpeditionFinish", 10}, {"ExpeditionFinishSlot1", 50}}},
        {{ending(-1, 5)},
         {{"ExpeditionReady", 10}, {"ExpeditionReadySlot1", 720}, {"ExpeditionReadySlot2", 1440}}},
    };
    me->IsAllCompleteTutorial = true;
    for (const auto& [expeditions, expected] : cases) {
        me->ExpeditionContext = std::make_shared<ExpeditionContext>(
            expeditions, std::vector<QuestSlot>{{.slotIndex = 0}, {.slotIndex = 1}});
        Manager::OnApplicationPause(true);
        EXPECT_EQ(Scheduled(), expected);
    }

    // Both expedition slots are still idle from the last case; with the tutorial unfinished they
    // bring no reminder and the cubes can be looked at alone.
    me->IsAllCompleteTutorial = false;
    const auto waiting = SlotEnding(DateTime::UnixEpoch);
    waiting->Begin = DateTime::UnixEpoch;
    // The reminder to start another cube comes when the running one ends, but 2 minutes are raised
    // to 5 and 9000 are cut to 6040.
    for (const auto& [minutes, reminder] : {std::pair(2, 5), {30, 30}, {9000, 100 * 60 + 40}}) {
        me->CubeSlots = {SlotEnding(In(minutes))};
        Manager::OnApplicationPause(true);
        EXPECT_EQ(Scheduled(), Due()) << "There is no other to start";
        me->CubeSlots.push_back(waiting);
        Manager::OnApplicationPause(true);
        EXPECT_EQ(Scheduled(), Due({{"WhyNotActiveCubeSlot", reminder}}));
    }
    // Coming back to the app takes the waiting reminders away.
    Manager::OnApplicationPause(false);
    EXPECT_EQ(Scheduled(), Due());
}

TEST_F(NotificationTest, AReminderOfAnEarlierRunShowsAsABannerThatOpensTheApp) {
    NotificationBanner::Install();
    me->CubeSlots = {SlotEnding(In(90))};
    Manager::RefreshCanOpenCubeSlot();
    Wait(1);
    EXPECT_FALSE(IsShown("Card"));
    // Removing the banner and installing another after the jump in time plays the next run. Two
    // hours are 120 minutes, past the 90 at which the cube was due.
    Engine::SceneObject::Destroy(Find("NotificationBanner"));

    Engine::Clock::Advance(2 * 3600);
    NotificationBanner::Install();
    Manager::Init();
    Wait(1);
    EXPECT_EQ(TextOf("Card/Text"), "A cube is ready to be opened!");
    SavePicture("NotificationBanner");
    Press("Card");
    EXPECT_EQ(Engine::Notifications().TakeOpening(), "notification created at CanOpenCubeSlot");
    Wait(1);
    EXPECT_FALSE(IsShown("Card"));
}

}
