/*
 * Drives the replay window through taps and checks what its rows, pages and tabs show. Tests that
 * need replays write them into the service's ledger first and then tap TVButton, so the entries
 * are in place when the window asks for them. Closing with PressBack and tapping TVButton again is
 * how the tests check what outlives the window: the chosen tab and page, a revealed winner, a
 * watched mark.
 */
#include "engine/ui/RecyclingList.h"
#include "online/requests/Openers.h"
#include "services/Constants.h"
#include "tests/lobby/battletab/BattleTabTest.h"

using testing::HasSubstr;

namespace {

class ReplayListTest : public BattleTabTest {
protected:
    // Of the player against a made-up one, in a league.
    void Recorded(const std::string& key, const std::function<void(Lobby::ReplayModel&)>& change = {}) {
        // The opponent is the last of the population, which therefore must not be empty.
        Service().Edit(Me().Pid, [&](Ledger& books) {
            Lobby::ReplayModel replay{.uniqueKey = key,
                                      .arena = 9,
                                      .version = App::Constants::Version,
                                      .oidAccount1 = books.Me.Pid,
                                      .datetime = books.Now.ToIsoText(),
                                      .user1 = UserOf(books.Me),
                                      .user2 = UserOf(books.World.Population.back())};
            replay.user1.Clan = "Golden Slings";
            // Runs after the defaults are set and before the replay is stored, so a test can
            // override any field.
            if (change)
                change(replay);
            books.World.Replays.push_back(replay);
        });
    }
    static Lobby::UserModel UserOf(const Practice::Service::Player& player) {
        Lobby::UserModel user{.Id = player.Nickname, .Country = player.Country};
        // The slot number is dropped: cards keep the order in which Deck() yields them, each with
        // the player's own level.
        for (const auto& [slot, card] : player.Deck())
            user.Deck.push_back({card, player.LevelOf(card)});
        return user;
    }
    // Hidden children don't count, so the result is the rows on show, not the cells that exist.
    static int RowCount() {
        return int(std::ranges::count_if(Find("List/Viewport/Content")->Children(),
                                         [](const auto& row) { return row->IsShown(); }));
    }
};

TEST_F(ReplayListTest, PagesWrapAndTheLastOneIsRemembered) {
    Tap("TVButton");
    EXPECT_EQ(TextOf("Paging/Title"), "Leagues");
    Tap("Paging/Next");
    EXPECT_EQ(TextOf("Paging/Title"), "Arena 2");
    Tap("Paging/Previous");
    // From Arena 2 the first step back lands on Leagues, the second wraps round to Arena 6.
    Tap("Paging/Previous");
    EXPECT_EQ(TextOf("Paging/Title"), "Arena 6");

    Tap("MyTab");
    EXPECT_TRUE(IsShown("List/Empty"));
    SavePicture("Replays-empty");
    PressBack();
    Tap("TVButton");
    EXPECT_TRUE(IsShown("Pages/Mine"));
    Tap("BestTab");
    EXPECT_EQ(TextOf("Paging/Title"), "Arena 6");

    // With the request failing, the title must stay on Arena 6 and the loading sign must go away.
    Service().Fail(RestfulAPI::Lobby::ReplayBestList, {.Code = Lobby::LobbyErrors::DbError});
    Tap("Paging/Next");
    EXPECT_EQ(TextOf("Paging/Title"), "Arena 6");
    EXPECT_FALSE(IsShown("List/Loading"));
}

TEST_F(ReplayListTest, TheWinnerIsASecretUntilAskedFor) {
    Recorded("new");
    Recorded("old", [](Lobby::ReplayModel& replay) {
        replay.version = "0.1.0";
        replay.user1.Id = std::string(15, 'W'); // the widest name there is
    });
    Tap("TVButton");
    EXPECT_TRUE(IsShown("Buttons/TooOld"));
    EXPECT_FALSE(Find("Cell/Red")->Child("Winner")->IsShown());
    SavePicture("Replays-en");
    Tap("Buttons/ShowResult");
    EXPECT_TRUE(Find("Cell/Red")->Child("Winner")->IsShown());
    PressBack();

    SpeakKorean();
    Tap("TVButton");
    EXPECT_TRUE(Find("Cell/Red")->Child("Winner")->IsShown());
    // Revealing marks one side only, so Blue stays unmarked once Red is shown as the winner.
    EXPECT_FALSE(Find("Cell/Blue")->Child("Winner")->IsShown());
    SavePicture("Replays-ko");
    Tap("Blue/Monsters/Monster1");
    EXPECT_TRUE(IsShown("MonsterTooltip"));
}

TEST_F(ReplayListTest, AFullPageMakesOnlyTheRowsInView) {
    for (int i = 0; i < 20; ++i)
        Recorded(std::to_string(i));
    Tap("TVButton");
    EXPECT_LE(RowCount(), 4);
    Tap("Buttons/ShowResult");
    const auto list = Find("Pages/Best/List")->Get<Engine::RecyclingList>();
    // Jumps to the last of the 20 entries, so that cells get reused. The result button must be
    // back there, and after the return only row 0 may show its winner: the reveal belongs to the
    // entry, not to the cell.
    list->FillFrom(19);
    Step(2);
    EXPECT_TRUE(IsShown("Buttons/ShowResult"));
    list->FillFrom(0);
    Step(2);
    EXPECT_TRUE(list->CellOf(0)->Child("Red")->Child("Winner")->IsShown());
    EXPECT_FALSE(list->CellOf(1)->Child("Red")->Child("Winner")->IsShown());
}

TEST_F(ReplayListTest, AWatchedReplayStaysMarked) {
    std::string address;
    // Stands in for the real opener, so Play only hands over the address to check.
    Lobby::Openers::Instance().Replay.Open = [&](const auto&, const std::string& url) { address = url; };
    Recorded("mine");
    Tap("TVButton");
    Tap("MyTab");
    EXPECT_FALSE(IsShown("Watched"));
    Tap("Buttons/Play");
    EXPECT_THAT(address, HasSubstr("2030/06/12/mine.bin"));
    PressBack();
    Tap("TVButton");
    EXPECT_TRUE(IsShown("Watched"));
}

TEST_F(ReplayListTest, DamagedEntriesAndCardsAreLeftOut) {
    Recorded("no deck", [](Lobby::ReplayModel& replay) { replay.user2.Deck.clear(); });
    Recorded("no date", [](Lobby::ReplayModel& replay) { replay.datetime = "soon"; });
    Recorded("odd cards", [](Lobby::ReplayModel& replay) {
        auto& deck = replay.user1.Deck;
        // Nine more copies of the second card overfill the deck; the three pairs then go in behind
        // the first card, which keeps its place.
        deck.insert(deck.end(), 9, Lobby::UserModel::IdLevelPair(deck[1]));
        deck.insert(deck.begin() + 1, {{777777, 1}, {-4, 1}, {2, 1}});
    });
    Tap("TVButton");
    Tap("MyTab");
    // An empty deck or an unreadable date drops the whole entry, while odd cards don't: of three
    // recorded, one row is left.
    EXPECT_EQ(RowCount(), 1);
    EXPECT_TRUE(IsShown("Blue/Monsters/Monster4"));
}

}
