/*
 * Plays the lessons of a new player and checks that they lead on from wherever the game was
 * closed. A test writes a state into the practice service's ledger, restarts and enters the lobby;
 * then a routine follows the tutorial hands, or the test presses single buttons itself. Edits add
 * up in the ledger, so the fixture keeps a copy of the untouched record to go back to before
 * another state is built.
 */
#include "engine/base/Clock.h"
#include "engine/routine/Routines.h"
#include "practice/flinger/Newcomer.h"
#include "practice/lobby/families/Families.h"
#include "services/IGameManager.h"
#include "staticdata/records/lobby/QuestSystemInfo.h"
#include "tests/lobby/whole/LobbyTest.h"

using App::GameContextType;
using Practice::Service::Missions::PayAtOnce;

namespace {

constexpr int craft = 1001, upgrade = 1002, deckChange = 1103, showAllButtons = 1104, openShop = 1105;
constexpr int expedition = 1106;
constexpr int cardToUpgrade = 908, cardForTheDeck = 912, cardThatMakesRoom = 910;

// What the service holds of a new player who has closed the game somewhere on the way through the lessons.
class NewcomersWayTest : public LobbyTest {
protected:
    // Copied before a test edits anything, since ForgetAllProgress writes this record back.
    NewcomersWayTest() {
        LogIn(Profile::New);
        _beginning = Record();
    }

    // Both edits are made before the restart, so the lobby opens on the changed books. Matches and
    // search count belong to the world, not to the player, and ForgetAllProgress does not reset
    // them.
    void StartAnewWith(const std::function<void(Ledger&)>& change) {
        Service().Edit(Me().Pid, change);
        Service().Edit([](Practice::Service::World& world) {
            world.Matches.clear();
            world.SearchCount = 0; // or the fifth one would take long
        });
        RestartBoth();
        EnterLobbyWithGreetings(Profile::New);
    }
    void ForgetAllProgress() {
        Service().Edit(Me().Pid, [&](Ledger& books) { books.Me = _beginning; });
    }

    static GameContextType Context() { return App::IGameManager::Instance()->CurrentContextType(); }

    // Looks once a second whether the routine has ended and gives it 90 seconds. It is stopped
    // before FAIL, or it could run on into the rest of the test. FAIL leaves only this function,
    // so the caller has to ask HasFatalFailure.
    static void FollowTheHands() {
        const auto learning = Engine::Routines::Start(Practice::Newcomer::FollowTheHands([] {}));
        for (int seconds = 0; !learning->IsEnded(); ++seconds) {
            if (seconds == 90) {
                SavePicture("NewcomerStuck");
                Engine::Routines::Stop(learning);
                FAIL() << "The lessons do not go on";
            }
            Wait(1);
        }
    }
    static void FightARatedBattle() {
        Wait(4); // its button is unlocked with a show
        Press("PvPButton");
        Wait(10);
        EXPECT_EQ(Context(), GameContextType::MatchGame);
    }

private:
    Practice::Service::Player _beginning;
};

TEST_F(NewcomersWayTest, LeadsFromEachOfItsPointsToARatedBattle) {
    // Each row is one more change on top of those before it, so their order matters.
    static constexpr struct {
        const char* Done;
        void (*Do)(Ledger& books);
    } way[] = {
        {"the stages are cleared", [](Ledger& books) { PayAtOnce(books, {1, 2, 3, 4}); }},
        {"a cube is crafted",
         [](Ledger& books) {
             books.Me.CubePieces = 0;
             // Grade and level 1 put a cube into the first slot; the next row empties it by
             // setting the grade back to 0.
             books.Me.CubeSlots[0].NumGrade = books.Me.CubeSlots[0].NumLevel = 1;
         }},
        {"it is opened", [](Ledger& books) { books.Me.CubeSlots[0].NumGrade = 0; }},
        {"that is noted", [](Ledger& books) { PayAtOnce(books, {craft}); }},
        {"a card is upgraded", [](Ledger& books) { ++books.Me.Cards.at(cardToUpgrade).Level; }},
        {"that is noted", [](Ledger& books) { PayAtOnce(books, {upgrade}); }},
        {"a card is put into the deck",
         [](Ledger& books) {
             for (auto& [slot, card] : books.Me.Decks.front())
                 if (card == cardThatMakesRoom)
                     card = cardForTheDeck;
         }},
        {"that is noted", [](Ledger& books) { books.Me.Missions[deckChange] = false; }},
        {"that is paid", [](Ledger& books) { PayAtOnce(books, {deckChange}); }},
        {"all buttons are shown", [](Ledger& books) { books.Me.Missions[showAllButtons] = true; }},
    };
    for (const auto& last : way) {
        SCOPED_TRACE(last.Done);
        ForgetAllProgress();
        StartAnewWith([&](Ledger& books) {
            // Counts up to and including this row: for the third one the first three changes are
            // made. The row must be a reference, as the comparison needs an address inside the
            // table.
            for (const auto* step = way; step <= &last; ++step)
                step->Do(books);
        });
        FollowTheHands();
        if (HasFatalFailure())
            return;
        FightARatedBattle();
        // No row sets openShop, so it has to be recorded on the way itself.
        for (const int lesson : {craft, upgrade, deckChange, showAllButtons, openShop})
            EXPECT_TRUE(Record().Missions.contains(lesson)) << lesson;
        for (const char* gone : {"LobbyTutorialHand", "DeckTab/Lock", "ShopTab/Lock", "LockedBattle"})
            EXPECT_FALSE(IsShown(gone)) << gone;
    }
}

TEST_F(NewcomersWayTest, BeginsWithTheNextStageOneTapAway) {
    StartAnewWith([](Ledger& books) { PayAtOnce(books, {1, 2}); });
    Wait(0.5);
    SavePicture("NewcomerNextStage");
    Press("Lessons/Continue");
    EXPECT_EQ(Context(), GameContextType::SingleArenaGame);
    EXPECT_EQ(Me().SelectedMissionId(), 3);
}

TEST_F(NewcomersWayTest, TellsWhyThereAreNoRatedBattlesYet) {
    StartAnewWith([](Ledger& books) { PayAtOnce(books, {1, 2, 3, 4}); });
    Press("LockedBattle");
    Wait(0.4);
    EXPECT_TRUE(IsShown("SystemMessage"));
    SavePicture("NewcomerLockedBattle");
}

TEST_F(NewcomersWayTest, GoesOnWhenAllShipsHaveLeftUnnoticed) {
    StartAnewWith([](Ledger& books) {
        PayAtOnce(books, {1, 2, 3, 4, craft, upgrade, deckChange, showAllButtons, openShop});
        books.SetElo(250);
    });
    ASSERT_FALSE(Record().Missions.contains(expedition));
    EXPECT_TRUE(IsShown("ExpeditionTab/Hand"));
    // This adds to the first edit, which is still in the ledger as nothing is forgotten in
    // between. The ships leave without a press in the lobby.
    StartAnewWith([](Ledger& books) {
        for (int slot = 0; slot < books.Data.GetQuestSystemInfo()->DefaultExpeditionSlotCount; ++slot) {
            books.Me.Expeditions.at(slot).slotIndex = slot;
            books.Me.Expeditions.at(slot).startedTime = books.Now;
        }
    });
    Wait(1);
    EXPECT_TRUE(Record().Missions.contains(expedition));
    EXPECT_FALSE(IsShown("ExpeditionTab/Hand"));
}

}
