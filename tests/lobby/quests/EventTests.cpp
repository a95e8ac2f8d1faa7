/*
 * Plays the event popup behind EventButton from the first collected step to the end of an event,
 * reading rows, gauges, timers and badges back by object name. The fixture has already logged a
 * player in, so each test first arranges progress and then opens the popup. Progress made through
 * EditRecord goes into the service's books and can be compared with the client afterwards, while
 * edits of Tables() and Me() reach the client alone. Quests and tables are changed before the
 * popup is opened, or are followed by an event or a step that makes the open popup draw again.
 */
#include "foundation/events/EventSystem.h"
#include "foundation/events/lobby/QuestEvents.h"
#include "staticdata/records/lobby/QuestEventInfo.h"
#include "staticdata/records/lobby/QuestInfo.h"
#include "tests/lobby/quests/QuestsTest.h"

namespace {

class EventTest : public QuestsTest {
protected:
    // Gives the names of the shown rows in the order of the list, each followed by a space, which
    // is why the expected strings end in one. Hidden rows are passed over, so one string checks
    // both order and visibility.
    static std::string Rows() {
        std::string names;
        for (const auto& row : Find("Viewport/Content")->Children())
            if (row->IsShown())
                names += row->Name() + " ";
        return names;
    }
};

TEST_F(EventTest, ADailyEventPaysStepByStepAndBeginsAnewAtMidnight) {
    EXPECT_FALSE(HasBadge("EventButton"));
    // Five plays are enough for all three steps of Event1, so each Collect below moves the count
    // on at once, from 1/3 to 3/3, without another battle.
    EditRecord([](Ledger& books) { books.Count("PlayPVP", 5); });
    EXPECT_TRUE(HasBadge("EventButton"));
    OpenAndSave("EventButton", "Events");
    for (const char* step : {"1/3", "2/3", "3/3"}) {
        EXPECT_EQ(TextOf("Event1/Count"), step);
        Tap("Event1/Collect");
    }
    EXPECT_EQ(Rows(), "Event2 Event3 ");
    EXPECT_FALSE(HasBadge("EventButton"));

    // The timer then reads 23:5x, so this jump lands less than ten minutes past the reset. The
    // gauge at 0/1 shows that the five plays of the day before no longer count.
    Later(TimeSpan::FromHours(12.1));
    Wait(2);
    EXPECT_EQ(Rows(), "Event1 Event2 Event3 ");
    EXPECT_EQ(TextOf("Event1/Gauge"), "0/1");
    EXPECT_THAT(TextOf("Event1/Timer"), HasSubstr("Resets in 23:5"));
    EXPECT_FALSE(HasBadge("EventButton"));
    LogIn();
    ExpectAgreement();
}

TEST_F(EventTest, EqualOrdersGoByIdAndAQuestWithoutEventIsLeftOut) {
    StayApart(); // the service has other events
    // Events 1 and 3 now tie. The quests are also reversed below, so 1 can come before 3 only by
    // its id and not by its place in the input.
    Tables().QuestEventInfo()[1]->Order = Tables().QuestEventInfo()[3]->Order;
    auto& quests = Me().EventContext->EventQuests;
    quests.push_back(std::make_shared<Lobby::Quest>(Lobby::Quest{.infoId = 9999}));
    std::ranges::reverse(quests);
    Me().Progresses.Increase("PlayPVP", 1);
    Tap("EventButton");
    EXPECT_EQ(Rows(), "Event2 Event1 Event3 ");
    EXPECT_TRUE(log.Has("failed to get order9999"));

    // The popup is still open here; the event makes it draw again from the emptied list.
    quests.clear();
    Events::Send(Events::EventAttributeType::OnRefreshEventQuest, Events::OnRefreshEventQuestParam());
    EXPECT_TRUE(IsShown("List/Empty"));
    SavePicture("EventsEmpty");
}

TEST_F(EventTest, WhatWasEarnedCanBeClaimedForAWhileAfterTheEnd) {
    EditRecord([](Ledger& books) { books.Count("WinPVP", 10); });
    Tap("EventButton");
    EXPECT_EQ(TextOf("Event3/Timer"), "");
    EXPECT_FALSE(IsShown("Event3/Timer/Clock"));
    PressBack();

    const auto event = Tables().QuestEventInfo()[3];
    // The half hour above 25 keeps the text at "1d 1h" while the popup opens and a little time
    // goes by.
    event->WorkingEndTime = Engine::Clock::UtcNow() + TimeSpan::FromHours(25.5);
    event->DisplayEndTime = event->WorkingEndTime + TimeSpan::FromHours(3);
    Tables().QuestInfos()[311]->MinTier = 50;
    StayApart(); // the client learns of no new day
    Service().Fail(Path::RefreshQuest, {.Code = Lobby::LobbyErrors::DbError}, Practice::LobbyService::Always);
    Tap("EventButton");
    EXPECT_EQ(TextOf("Event3/Timer"), "Ends in 1d 1h");
    EXPECT_EQ(TextOf("Event2/Lock"), "To take part\nReach Arena 50");
    for (const auto& [secondsLeft, text] : {std::pair(86399.5, "Ends in 23:59:59"), {-1, "Ended"}}) {
        // Jumps to a moment measured from the end: 86399.5 seconds before it, where the text has
        // changed from days to a clock and drops the half second, then one second after it.
        Later(event->WorkingEndTime - Engine::Clock::UtcNow() - TimeSpan::FromSeconds(secondsLeft));
        Step();
        EXPECT_EQ(TextOf("Event3/Timer"), text);
    }
    // The two end times lie three hours apart and one second of that has gone, which leaves
    // 02:59:5x to collect.
    EXPECT_THAT(TextOf("Event3/ClaimTime"), HasSubstr("Collect within 02:59:5"));
    ScrollTo("Event3");
    SavePicture("EventsEnded");
    Tap("Event3/Collect");
    EXPECT_FALSE(IsShown("Event3/ClaimTime"));
    EXPECT_EQ(Me().NumericPlayerInfo()->Gold, Record().Wallet.Gold);
}

TEST_F(EventTest, TheDetailsShowEachStep) {
    EditRecord([](Ledger& books) { books.Count("EnemyMonsterKill", 15); });
    Tap("EventButton");
    // This pays the step with the goal of 15, so the details open on the second step, with the
    // goal of 40.
    Tap("Event2/Collect");
    Tap("Event2/Tip/Button");
    SavePicture("EventTip");
    Tap("Event1/Face");
    OpenAndSave("Event2/Head/Detail", "EventDetails");
    EXPECT_EQ(TextOf("Step/Goal"), "Monsters to defeat: 40");
    for (const auto& [step, goal, hasPaid] :
         {std::tuple("Step1", "Monsters to defeat: 15", true), {"Step3", "Monsters to defeat: 80", false}}) {
        Tap(std::string("Panel/Steps/") + step);
        EXPECT_EQ(TextOf("Step/Goal"), goal);
        EXPECT_EQ(IsShown("Panel/Step/Paid"), hasPaid);
    }
    Tap("Panel/Step/Reward/Card");
    EXPECT_TRUE(IsShown("MonsterTooltip"));
}

TEST_F(EventTest, AnEventOfOneStepHasNoStrip) {
    // Taking quests 302 and 303 out of their group leaves Event1 with a single step, so neither
    // the row nor the details have anything to count.
    Tables().QuestInfos()[302]->Group = Tables().QuestInfos()[303]->Group = 0;
    Tap("EventButton");
    EXPECT_FALSE(IsShown("Event1/Steps") || IsShown("Event1/Count"));
    Tap("Event1/Head/Detail");
    EXPECT_FALSE(IsShown("Panel/Steps"));
    EXPECT_EQ(TextOf("Step/Goal"), "Battles to play: 1");
}

}
