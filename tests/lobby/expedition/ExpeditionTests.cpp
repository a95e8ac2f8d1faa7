/*
 * Plays the expedition tab as a player would, by presses, drags and passing time, and compares
 * what the screen shows with what the service has recorded. The fixture logs in a veteran with
 * five known offers; Open changes the player's books in the service and then opens the tab, so a
 * test can call it again to see the same player in a new state. Points are counted from 1 on the
 * screen and from 0 in the record: Point5 is Expeditions.at(4). Service().Fail prepares a bad
 * answer and has to come before the press that sends the request.
 */
#include "engine/device/SettingsStore.h"
#include "engine/ui/Screen.h"
#include "engine/ui/ScrollArea.h"
#include "foundation/events/EventSystem.h"
#include "foundation/events/lobby/MenuEvents.h"
#include "lobby/expedition/ChosenMonsters.h"
#include "lobby/expedition/ExpeditionManager.h"
#include "lobby/expedition/popups/ExpeditionCardSelectPopup.h"
#include "online/player/Lessons.h"
#include "staticdata/records/mission/MissionInfo.h"
#include "tests/lobby/tab/TabTest.h"
#include "tests/support/GameData.h"
#include "ui/loading/LoadingPanel.h"

#include <gmock/gmock.h>

#include <set>

namespace {

namespace Path = RestfulAPI::Lobby;
using namespace UI2::Lobby::Expedition;
using Common::Types::MonsterGrade;
using Engine::TimeSpan;
using testing::HasSubstr;

// On offer: gold, Common cards, Epic cards; out of sight, elixir on the left and a Legendary on the right.
class ExpeditionTest : public TabTest {
protected:
    // Offers go in by index, so Point1 gets 101 and Point5 gets 108. The record must already hold
    // five expeditions, since at() throws on a missing one.
    ExpeditionTest() {
        Open([](Ledger& books) {
            const std::vector offers{101, 102, 106, 105, 108};
            for (size_t index = 0; index < offers.size(); ++index)
                books.Me.Expeditions.at(index).infoId = offers[index];
        });
    }

    // The login happens only while there is no player. Later calls therefore keep the player, its
    // gold and its voyages, and add just the given change; without an argument the tab is simply
    // opened again.
    void Open(const std::function<void(Ledger&)>& change = [](Ledger&) {}) {
        if (Me().Pid == 0)
            LogIn(Profile::Veteran);
        Service().Edit(Me().Pid, change);
        Later(TimeSpan::FromSeconds(2));
        OpenTab(SceneName::Expedition);
    }
    // All three ratings are lowered together, or a veteran's old best would still stand above 250.
    static void BeInArenaTwo(Ledger& books) {
        books.Me.Elo = books.Me.BestElo = books.Me.BestEloInSeason = 250;
    }

    static void Tap(const std::string& point) {
        Press(point + "/Body");
        Wait(0.3);
    }
    // The start button shows only on a selected point, hence the tap first. On a point that is
    // already selected the same tap would end the selection, so such tests press the button
    // themselves.
    static void Start(const std::string& point) {
        Tap(point);
        Press(point + "/Start/Button");
        Wait(1.1);
    }
    static bool IsParked(const std::string& point) { return IsShown(point + "/Body/Arrow"); }
    // The point's own position on the map. PlaceOf serves where the place on the screen matters,
    // which changes as the map scrolls.
    static glm::vec2 PlaceOnMap(const std::string& point) {
        return Get<ExpeditionPointView>(point)->Position();
    }
    static void OpenSlots() {
        Press("Grades/Choice1");
        Wait(0.5);
    }
    // Reads the service's record and not the screen. The index counts from 0, and an expedition
    // sent without a monster makes at(0) throw.
    int MonsterSentOn(int index) {
        return Lobby::QuestComposition::ParseFrom(Record().Expeditions.at(index).jsonData).Monsters.at(0);
    }
};

TEST_F(ExpeditionTest, AnExpeditionStartsCountsDownAndPaysOnce) {
    // The texts come joined, each followed by a bar. The range of 20 to 40 is what the payment is
    // held against below.
    EXPECT_EQ(TextsOf("Point1/Notes"), "×20 ~ ×40|1h|");
    const int64_t gold = Record().Wallet.Gold;
    const glm::vec2 place = PlaceOnMap("Point1");
    Start("Point1");
    // Start has let 1.1 seconds of the hour pass, so the clock stands a little under 00:59:59. The
    // last digit is left open because frames take time too.
    EXPECT_THAT(TextOf("Point1/Notes/Away"), HasSubstr("00:59:5"));
    EXPECT_TRUE(IsShown("Berth1/Ship"));
    // A tap on a ship still at sea must neither offer a start nor ask the service for a result.
    Tap("Point1");
    EXPECT_FALSE(IsShown("Point1/Start"));
    EXPECT_TRUE(RequestsTo(Path::CheckExpeditionResult).empty());

    RestartBoth();
    OpenTab(SceneName::Expedition);
    // The place has to outlive a restart of both sides while the voyage runs. After the collecting
    // it must differ, because a new offer has taken the point.
    EXPECT_EQ(PlaceOnMap("Point1"), place);
    Later(TimeSpan::FromHours(1));
    Wait(1.1);
    EXPECT_EQ(TextOf("Point1/Notes/Back"), "Collect!");
    Tap("Point1");
    EXPECT_TRUE(IsShown("ExpeditionRewardPopup"));
    // The difference is taken from the service's wallet, so a reward that is merely shown does not
    // count.
    EXPECT_THAT(Record().Wallet.Gold - gold, testing::AllOf(testing::Ge(20), testing::Le(40)));
    EXPECT_NE(PlaceOnMap("Point1"), place);
    EXPECT_FALSE(IsShown("Berth1/Ship"));
    ExpectAgreement();
}

TEST_F(ExpeditionTest, AThirdShipIsRefusedAndAFailedStartTakesNoPlace) {
    Start("Point1");
    // The failure hits one request only: the next start of Point2 goes through.
    Service().Fail(Path::StartExpedition, {.Code = Lobby::LobbyErrors::DbError});
    Start("Point2");
    EXPECT_EQ(TextOf("SystemMessage"), "DbError");
    Start("Point2");
    Start("Point3");
    EXPECT_EQ(TextOf("SystemMessage"), "All your ships are at sea.");
    // Three requests are Point1, the failed Point2 and the repeated Point2. The refusal of Point3
    // comes from the game itself, without asking the service.
    EXPECT_EQ(RequestsTo(Path::StartExpedition).size(), 3u);
}

// The game's data loses quest 108 while the service keeps it, so a ship is at sea on a voyage the
// game cannot describe. It must still fill its berth, and only its own.
TEST_F(ExpeditionTest, AShipOnAVoyageThatTheGameNoLongerKnowsLeavesTheOtherFree) {
    ExpectMissing("StaticInfo Common.StaticData.Quest.QuestInfo not found. Name : 108");
    std::string voyages = GameDataFiles().at("static_data/common:quest/questinfo_expedition.json");
    // Renames the first 108 found. Should the file no longer contain it, find gives npos and
    // replace throws, so the test cannot pass on unchanged data.
    voyages.replace(voyages.find("108"), 3, "109");
    LoadGameData({{"Quest/QuestInfo_Expedition.json", voyages}}); // the service has the old ones
    Open([](Ledger& books) {
        // Index 4 carries 108 from the constructor. Slot 0 puts it to sea, where -1 would mean an
        // offer that has not sailed.
        Lobby::Quest& lost = books.Me.Expeditions.at(4);
        lost.slotIndex = 0;
        lost.startedTime = books.Now;
    });
    EXPECT_TRUE(IsShown("Berth1/Ship"));
    // One of the two ships is taken by the lost voyage, so Point1 gets the last one and Point2 is
    // refused.
    Start("Point1");
    EXPECT_TRUE(IsShown("Point1/Notes/Away"));
    Start("Point2");
    EXPECT_EQ(TextOf("SystemMessage"), "All your ships are at sea.");
}

// The counterpart of the test before: here the slot is filled in the books, but the voyage must
// not hold a berth, and its point must stay on the map.
TEST_F(ExpeditionTest, AShipComesHomeWhenTheServiceHasDroppedItsVoyage) {
    Open([](Ledger& books) {
        Lobby::Quest& lost = books.Me.Expeditions.at(4);
        lost.infoId = 4711;
        lost.slotIndex = 0;
        lost.startedTime = books.Now;
        books.Me.EventQuests[4711] = lost; // an event of the old content
    });
    EXPECT_FALSE(IsShown("Berth1/Ship"));
    EXPECT_TRUE(IsShown("Point5"));
}

TEST_F(ExpeditionTest, AStartWhoseAnswerIsLostShowsAsRunning) {
    // An unreadable body differs from an error code: the service has done its work and only the
    // answer is spoilt. That is why the voyage is found running after the new entry.
    Service().Fail(Path::StartExpedition, {.Body = "oops"});
    Wait(1.1);
    Start("Point1");
    EXPECT_TRUE(MustEnterAnew());
    Open();
    EXPECT_TRUE(IsShown("Point1/Notes/Away"));
}

TEST_F(ExpeditionTest, ACollectWhoseAnswerIsLostPaysOnceAndOffersTheNext) {
    Start("Point1");
    Later(TimeSpan::FromHours(1));
    Wait(1.1);
    // Set after the start, so that it is the collecting whose answer gets lost.
    Service().Fail(Path::CheckExpeditionResult, {.Body = "oops"});
    Tap("Point1");
    EXPECT_TRUE(MustEnterAnew());
    Open();
    // The service has already paid and dealt a new offer. A point still marked as back would let
    // the player collect a second time.
    EXPECT_FALSE(IsShown("Point1/Notes/Back"));
    EXPECT_FALSE(IsShown("Berth1/Ship"));
    Tap("Point1");
    EXPECT_TRUE(IsShown("Point1/Start"));
    ExpectAgreement();
}

TEST_F(ExpeditionTest, MoreOffersThanTheMapWasDrawnForHaveEachTheirPlace) {
    // An earlier version kept the map's middle for the later ones.
    for (int index = 5; index < 8; ++index)
        Engine::SettingsStore::Shared().Set("ExpeditionPosition_" + std::to_string(index),
                                            Engine::JsonText{R"({"X":0,"Y":0})"});
    // Three more offers, Point6 to Point8, all with the same infoId. Only questIndex tells them
    // apart, so nothing may be looked up by infoId alone.
    Open([](Ledger& books) {
        for (int index = 5; index < 8; ++index)
            books.Me.Expeditions.push_back({.questIndex = index, .infoId = 101, .slotIndex = -1});
    });
    std::set<std::pair<int, int>> places; // by their tenths of a pin
    for (int point = 1; point <= 8; ++point) {
        const glm::vec2 place = PlaceOnMap("Point" + std::to_string(point));
        // Rounds places to cells 13 units wide: 40 and 51 both give 3, while 52 gives 4. Points
        // lying on one another share a cell, and the set then holds fewer than eight.
        places.emplace(int(place.x) / 13, int(place.y) / 13);
    }
    EXPECT_EQ(places.size(), 8u);
    SavePicture("ExpeditionEight");
    Start("Point7");
    // The seventh point has to reach the service as index 6; leaving -1 shows that a ship was
    // given to that very offer.
    EXPECT_NE(Record().Expeditions.at(6).slotIndex, -1);
    EXPECT_TRUE(IsShown("Point7/Notes/Away"));
    SavePicture("ExpeditionSeventhAway");
}

// An offer may carry any startedTime, whether a date left at its default or one of 2030. Being
// ready to collect must depend on a ship having sailed.
TEST_F(ExpeditionTest, AnOfferIsNotReadyHoweverItIsDated) {
    for (const Engine::DateTime date : {Engine::DateTime(), Engine::DateTime(2030, 6, 1)}) {
        Open([=](Ledger& books) { books.Me.Expeditions.at(0).startedTime = date; });
        EXPECT_FALSE(IsShown("Point1/Notes/Back"));
        // The first round leaves Point1 selected. Open has to begin without a selection, or this
        // tap would take it away in the second round.
        Tap("Point1");
        EXPECT_TRUE(IsShown("Point1/Start"));
    }
}

TEST_F(ExpeditionTest, PointsOutOfSightAreParkedAndATapBringsThemIn) {
    EXPECT_TRUE(IsParked("Point4"));
    EXPECT_TRUE(IsParked("Point5"));
    // Point4 belongs to the left of the map, and its parked pin must wait on that side.
    EXPECT_LT(PlaceOf("Point4").x, PlaceOf("Point1").x);
    Tap("Point5");
    EXPECT_FALSE(IsParked("Point5"));
    EXPECT_TRUE(IsParked("Point1"));
    EXPECT_EQ(TextsOf("Point5/Notes"), "×1|24h|");
    const auto map = Get<Engine::ScrollArea>("Expedition/Map");
    // Point5 lies so far to the right that the map stops at its limit when it is brought in.
    EXPECT_FLOAT_EQ(map->Offset().x, map->LargestOffset().x);
    SavePicture("ExpeditionEast");

    // Tap has already selected Point5; calling Start here would deselect it again.
    Press("Point5/Start/Button");
    Step(2);
    EXPECT_NE(MonsterSentOn(4), 0); // of a grade that has no slot
}

TEST_F(ExpeditionTest, AWiderScreenShowsPointsWhereTheyAre) {
    Engine::Screen::SetSize({1280, 1280});
    Step(2);
    for (const char* point : {"Point1", "Point4", "Point5"})
        EXPECT_FALSE(IsParked(point)) << point;
    // Going back to the narrow screen shows that parking follows each change of size and is not
    // settled once at opening.
    Engine::Screen::SetSize({720, 1280});
    Step(2);
    EXPECT_TRUE(IsParked("Point4"));
    EXPECT_TRUE(IsParked("Point5"));
}

TEST_F(ExpeditionTest, ASelectionEndsByATapAnotherPointOrADrag) {
    Tap("Point1");
    Tap("Point1");
    EXPECT_FALSE(IsShown("Point1/Start"));
    // Press is used without the wait that Tap adds, so the call to FocusAt arrives right behind
    // the selection and must still end it.
    Press("Point2/Body");
    Get<ExpeditionView>("Expedition")->FocusAt(0, {});
    Wait(0.3);
    EXPECT_FALSE(IsShown("Point2/Start"));
    Tap("Point1");
    Tap("Point3");
    EXPECT_FALSE(IsShown("Point1/Start"));
    EXPECT_TRUE(IsShown("Point3/Start"));
    // A selection also has to go when the map moves under the finger, not just when another point
    // is tapped.
    Drag("Expedition/Map", {120, 0});
    EXPECT_FALSE(IsShown("Point3/Start"));
}

TEST_F(ExpeditionTest, TheChosenMonsterIsSentAndARunningOneStays) {
    // Nothing is chosen yet for Common cards, so the pin shows no particular monster.
    EXPECT_TRUE(IsShown("Point2/Body/Pin/Portrait/Any"));
    OpenSlots();
    Press("Grade1/Grid/1");
    EXPECT_TRUE(IsShown("Chosen/Slot1/Element/Gauge"));
    PressBack();
    // The choice made in the popup now leads the candidates, which is the order a start picks
    // from: the service must receive this very id.
    const int chosen = ChosenMonsters::Candidates(MonsterGrade::Common).front();
    EXPECT_FALSE(IsShown("Point2/Body/Pin/Portrait/Any"));
    Start("Point2");
    EXPECT_EQ(MonsterSentOn(1), chosen);

    // With Point2 at sea, pressing place 0 empties the slot. The choice for later starts becomes
    // open again, yet the pin of the running voyage keeps the portrait of the monster that went.
    OpenSlots();
    Press("Grade1/Grid/0");
    EXPECT_FALSE(IsShown("Chosen/Slot1/Element/Gauge"));
    EXPECT_TRUE(IsShown("Grades/Choice1/Any"));
    EXPECT_FALSE(IsShown("Point2/Body/Pin/Portrait/Any"));
}

TEST_F(ExpeditionTest, ThePopupFillsTenAFrameAndTakesItsLoadingPanelAlong) {
    const auto popup = ExpeditionMonsterSlotsPopup::Show();
    // The callback fails the test if it runs, since closing without a choice must not report one.
    popup->SetData(ExpeditionDataFactory::CreateMonsterSlotsPopupData(), [] { ADD_FAILURE(); });
    // No frame has passed, so these ten are the first batch; the loading panel stays up while the
    // rest are due.
    EXPECT_EQ(popup->Elements().size(), 10u);
    EXPECT_TRUE(UI2::LoadingPanel::Instance()->IsShowing());
    // Closes in the middle of the filling. The loading panel is shared, so it would remain over
    // the lobby if the popup did not take it down.
    popup->Close();
    Step(5);
    EXPECT_FALSE(UI2::LoadingPanel::Instance()->IsShowing());
}

TEST_F(ExpeditionTest, ABeginnerSeesLocksAndAHintAtTheBestOffer) {
    EXPECT_FALSE(IsShown("Fog"));
    EXPECT_FALSE(IsShown("Point5/Body/Badge"));
    // Same player, lowered to 250. The veteran above saw neither fog nor badge, so both come from
    // the rating.
    Open(BeInArenaTwo);
    EXPECT_EQ(TextOf("SlotLock"), "3 TIER");
    EXPECT_EQ(TextOf("Fog"), "4 TIER");
    EXPECT_FALSE(IsShown("MonsterSlots"));
    EXPECT_TRUE(IsShown("Point5/Body/Badge"));
    Start("Point5");
    // The badge follows the best offer still to be had: once the Legendary one has sailed it moves
    // on to the Epic one at Point3.
    EXPECT_FALSE(IsShown("Point5/Body/Badge"));
    EXPECT_TRUE(IsShown("Point3/Body/Badge"));
    SavePicture("ExpeditionBeginner");
}

TEST_F(ExpeditionTest, TheLessonLiftsTheLockAndEndsWithTheSecondStart) {
    static constexpr int lessonId = 1106;
    Open([](Ledger& books) {
        // Without its entry among the missions the lesson counts as not done; 50 points are too
        // few for the expeditions, so the tab is locked.
        books.Me.Missions.erase(lessonId);
        books.Me.Elo = books.Me.BestElo = 50;
    });
    SavePicture("ExpeditionLock");
    EXPECT_TRUE(IsShown("Expedition/Lock"));
    // The rating rises while the tab is open, and the lock must lift without opening it again.
    EditRecord([](Ledger& books) { books.SetElo(250); });
    EXPECT_FALSE(IsShown("Expedition/Lock"));
    Lobby::Lessons::TellActive(Lobby::Lessons::Find(lessonId));
    EXPECT_TRUE(IsShown("Point1/HandBase/LobbyTutorialHand"));
    // Tap and press are kept apart, unlike in Start, so that a picture can be taken of the
    // selected point.
    Tap("Point1");
    SavePicture("ExpeditionLesson");
    Press("Point1/Start/Button");
    Wait(1.1);
    EXPECT_TRUE(IsShown("Point2/HandBase/LobbyTutorialHand"));
    // The lesson moves the map until its second point stands in the middle, to within one unit.
    EXPECT_NEAR(PlaceOf("Point2").x, Engine::Screen::Size().x / 2, 1);
    // One start is not enough: the mission is written down only after the second.
    EXPECT_FALSE(Record().Missions.contains(lessonId));
    Start("Point2");
    EXPECT_FALSE(IsShown("LobbyTutorialHand"));
    EXPECT_TRUE(Record().Missions.contains(lessonId));
}

TEST_F(ExpeditionTest, TheSlotLessonLeadsThroughThePopup) {
    Open([](Ledger& books) { books.Me.Missions.erase(1106); });
    // Works on a copy of the lesson, because its condition is changed below and the found record
    // is shared with everything else that reads it.
    const auto lesson =
        std::make_shared<Common::StaticData::Mission::LobbyMissionInfo>(*Lobby::Lessons::Find(1106));
    lesson->CompleteConditionInfo.Type = Common::Types::LobbyCompleteConditionType::ExpeditionMonsterSlot;
    Lobby::Lessons::TellActive(lesson);
    EXPECT_TRUE(IsShown("Grades/Choice1/LobbyTutorialHand"));
    OpenSlots();
    EXPECT_TRUE(IsShown("Grid/1/LobbyTutorialHand"));
    // The hand goes from the grade to a monster and then to the close button, so each press must
    // be made before the next place is checked.
    Press("Grade1/Grid/1");
    EXPECT_TRUE(IsShown("Close/LobbyTutorialHand"));
    Press("Panel/Close");
    Step(2);
    EXPECT_TRUE(Record().Missions.contains(1106));
}

TEST_F(ExpeditionTest, TheCardPickerTellsOfACardThatIsNotAway) {
    const auto popup = ExpeditionCardSelectPopup::Instance();
    // Both numbers start at 0, so a 0 left in the second one means that no selection was reported.
    std::pair<int, int> picked;
    popup->OnSelect.Add([&](int index, int id) { picked = {index, id}; });
    popup->OnShow(3, {MonsterGrade::Common, MonsterGrade::Rare}, {908});
    Wait(0.4);
    const auto cards = popup->MonsterElements();
    EXPECT_EQ(cards.at(5)->Transform.LocalPosition(), glm::vec3(250, -210, 0));
    Press(cards[5]);
    // Presses the card that is away, 908, after a free one has been picked. The report must then
    // carry neither 908 nor 0, and the first number must be the 3 given to OnShow.
    Press(Find("Running")->Parent());
    SavePicture("ExpeditionCardSelect");
    Press("Panel/Select");
    EXPECT_EQ(picked.first, 3);
    EXPECT_THAT(picked.second, testing::Not(testing::AnyOf(0, 908)));
}

TEST_F(ExpeditionTest, Pictures) {
    Start("Point1");
    // Two hours bring Point1 home from its one-hour voyage before Point3 leaves, so one picture
    // shows a ship back, one at sea and a selected offer.
    Later(TimeSpan::FromHours(2));
    Start("Point3");
    for (const std::string language : {"en", "ko"}) {
        Tap("Point2");
        SavePicture("Expedition_" + language);
        OpenSlots();
        Press("Grade1/Grid/2");
        SavePicture("ExpeditionSlots_" + language);
        PressBack();
        Press("Layout/Help");
        Wait(0.4);
        SavePicture("ExpeditionInfo_" + language);
        PressBack();
        // The language changes at the end of a round, and Open builds the tab anew in it. The
        // first round is thus in English and the second in Korean.
        SpeakKorean();
        Open();
    }
}

}
