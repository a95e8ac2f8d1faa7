/*
 * Checks what a rise in Elo and the end of a season bring in the lobby, by pressing and reading
 * the screen as a player would. Where a test needs a certain state it edits the ledger of the
 * practice service through EnterLobbyWith. Pauses between presses leave popups time to come and
 * go.
 */
#include "engine/base/Clock.h"
#include "foundation/events/EventSystem.h"
#include "foundation/events/lobby/MenuEvents.h"
#include "online/player/LobbyModel.h"
#include "tests/lobby/whole/LobbyTest.h"

namespace {

using NewTierTest = LobbyTest;

TEST_F(NewTierTest, ANewTierBringsItsNoticeOnceAndItsSummonerLeadsToTheDeck) {
    EnterLobbyWith([](Ledger& books) {
        // The three values move together, so that 190 is also the best so far and the 230 set
        // below is a new best.
        books.Me.Elo = books.Me.BestElo = books.Me.BestEloInSeason = 190;
        books.Me.Missions.erase(2002);
        books.Me.Cards.erase(2);
    });
    Service().Edit(Me().Pid, [](Ledger& books) { books.SetElo(230); });
    EnterLobbyWithGreetings();
    EXPECT_TRUE(IsShown("BestEloUpNoticePopup"));
    EXPECT_FALSE(IsShown("GetSummonerPopup") || IsShown("CubeOpenPopup"));
    PressBack();
    Wait(0.4);
    ASSERT_TRUE(IsShown("GetSummonerPopup"));
    Press("GetSummonerPopup/Panel/Buttons/Deck");
    Wait(0.6);
    EXPECT_EQ(CurrentTab(), SceneName::Deck);

    // Nothing is edited before this entry, so news that came a moment ago must stay away.
    EnterLobbyWithGreetings();
    EXPECT_FALSE(IsShown("BestEloUpNoticePopup"));
    EXPECT_FALSE(IsShown("GetSummonerPopup"));
    Wait(1);
    SavePicture("LobbyEloRoadButtons");
    GoTo(SceneName::Expedition);
    SavePicture("LobbyExpedition");
    GoTo(SceneName::Shop);
    SavePicture("LobbyShop");
}

TEST_F(NewTierTest, TheExpeditionLessonOfTheSecondTierIsDoneByFollowingItsHand) {
    EnterLobbyWith([](Ledger& books) {
        books.Me.Elo = books.Me.BestElo = books.Me.BestEloInSeason = 230;
        books.Me.Missions.erase(1106);
        books.Me.Missions.erase(1107);
    });
    GoTo(SceneName::Expedition);
    // The hand is looked up anew for each press, as a press may move it on, and must be there four
    // times over.
    for (int presses = 0; presses < 4; ++presses) {
        PressAt(PlaceOf(Find("LobbyTutorialHand")->Parent()));
        Wait(1.1);
    }
    EXPECT_TRUE(Record().Missions.contains(1106));
    EXPECT_FALSE(IsShown("LobbyTutorialHand"));
}

TEST_F(NewTierTest, TheProfileLeadsToTheRewardOfTheBestLeague) {
    EnterLobby();
    Press("Profile/Card");
    Wait(0.5);
    Press("SeasonBest");
    EXPECT_EQ(TextOf("LeagueInfoPopup/Panel/Header/Title"), "Gold League Rewards");
}

TEST_F(NewTierTest, TheSeasonsCubeWaitsForItsRewardPopup) {
    EnterLobby();
    // End minus now, plus one minute, puts the clock a minute past the end of the season.
    Later(Lobby::LobbyModel::Instance().TierLeagueEndTime - Engine::Clock::UtcNow() +
          Engine::TimeSpan::FromMinutes(1));
    Events::Send(Events::EventAttributeType::OnMoveMenu, Events::OnMoveMenuParam(SceneName::Deck, 0));
    Wait(1);
    EXPECT_EQ(TextOf("LeagueRewardPopup/Panel/Result"), "You finished the season in the Gold League!");
    EXPECT_EQ(TextOf("Reset/Elo"), "2700");
    EXPECT_FALSE(IsShown("CubeOpenPopup"));
    Press("LeagueRewardPopup/Panel/Ok");
    EXPECT_TRUE(IsShown("CubeOpenPopup"));
}

}
