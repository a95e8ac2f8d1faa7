/*
 * Exercises the ranking popup with its tabs for players, clans and the group, along with the
 * result popup and the button that leads to them. Lists and group states come either from the
 * practice service or from events the tests send themselves, which allows rows and ranks the
 * service would not give. The tests of seasons and rounds move the clock close to an end or past
 * it, then step so the screens can notice. Screens are read by object name, and the order of the
 * children in a list stands for the order of its rows.
 */
#include "engine/Frame.h"
#include "engine/base/Clock.h"
#include "engine/device/SettingsStore.h"
#include "engine/ui/Picture.h"
#include "engine/ui/RecyclingList.h"
#include "engine/ui/Text.h"
#include "foundation/events/EventSystem.h"
#include "foundation/events/lobby/LeagueEvents.h"
#include "foundation/shared/JsonText.h"
#include "lobby/ranking/RankingPopup.h"
#include "lobby/ranking/group/GroupLeagueListElement.h"
#include "lobby/ranking/info/GroupLeagueAllInfoPopup.h"
#include "lobby/ranking/info/GroupLeagueResultPopup.h"
#include "lobby/social/clan/ClanInfoPopup.h"
#include "online/player/Lessons.h"
#include "online/player/LobbyModel.h"
#include "online/service/models/LeagueModels.h"
#include "tests/lobby/tab/TabTest.h"

#include <gmock/gmock.h>

namespace {

using Engine::TimeSpan;
using Events::EventAttributeType;
using Lobby::GroupLeagueHelper;
using Ranking::RankingPopup;
using testing::HasSubstr;
using State = Lobby::GroupLeagueState;

class RankingTest : public TabTest {
protected:
    // The popup is shown directly, without its button. The wait lets it come to rest before
    // anything in it is pressed or read.
    static void Open(int tab) {
        RankingPopup::Instance()->Show(tab);
        Wait(0.4);
    }
    static void Tap(const std::string& name) {
        Press(name);
        Wait(0.6);
    }
    // The rows of the group as dots, with its two lines among them.
    static std::string Zones() {
        std::string zones;
        // A child with a GroupLeagueListElement is a player and becomes a dot; any other gives the
        // first letter of its name, P or D. Two players above the first line and one below it
        // would read "..P.".
        for (const auto& child : Find("InProgress/List/Viewport/Content")->Children())
            if (child->IsShown())
                zones += child->Get<Ranking::GroupLeagueListElement>() ? '.' : child->Name().front();
        return zones;
    }
    // Plays the arrival of a group answer without a request. Tests first change Me() or the
    // league's state and then call this, since the popup draws the group again only when it is
    // told; the step gives it the time to do so.
    static void TellOfTheGroup() {
        Events::OnGetMyGroupLeaguePlayersParam group;
        group.MyOidAccount = Me().Pid;
        group.RankChanges = Me().GroupLeagueRankChanges;
        Events::Send(EventAttributeType::OnGetMyGroupLeaguePlayers, &group);
        Step();
    }
    // Walks through the screens in one fixed order, as each tap needs the screen that the last one
    // left. The language must be set before the call. At the end the list of leagues is still
    // open, and the English test reads it.
    void SaveAll(const std::string& language) {
        const auto save = [&](const std::string& name) { SavePicture("Ranking" + name + language); };
        LogIn(Profile::Veteran);
        EditRecord([](Ledger& books) { books.Me.Round.Standing.Point = 60; });
        Open(RankingPopup::PersonalTab);
        save("Players");
        Tap("ClansTab");
        save("Clans");
        Tap("GroupTab");
        save("Group");
        Tap("Group/Info");
        save("Info");
        Tap("Pager/Next");
        save("Info2");
        PressBack();
        for (const auto& [state, name] :
             {std::pair(State::Lock, "Lock"), std::pair(State::Maintenance, "Break"),
              std::pair(State::Counting, "Counting"), std::pair(State::Preparing, "Waiting")}) {
            // The state is forced and then announced, so all four screens can be saved without
            // waiting for a round to run through them.
            GroupLeagueHelper::SetState(state);
            TellOfTheGroup();
            save(name);
        }
        PressBack();
        // Shows the result of moving from league 2 to 3, which is why the next page is saved as
        // the promotion.
        Ranking::GroupLeagueResultPopup::Instance()->OnShow(2, Me().GroupLeaguePlayers, Me().Pid, 3);
        Wait(0.4);
        save("Result");
        Tap("Ranks/Next");
        save("Promoted");
        Tap("Done");
        save("Leagues");
    }
};

TEST_F(RankingTest, ShowsAllItsScreens) {
    SaveAll("English");
    EXPECT_THAT(TextsOf("Grades"),
                testing::ContainsRegex("Magma.*\\+15%.*Aqua.*\\+10%.*\\+5%.*No bonus\\|\\+0%"));
    // Starts from the mark of the player's own league and looks for the name beside it, so it also
    // proves that the mark sits in the right row.
    EXPECT_EQ(Find("Grade/Mine")->Parent()->Find("Name")->Get<Engine::Text>()->GetText(), "Aqua League");
}

TEST_F(RankingTest, ShowsAllItsScreensInKorean) {
    SpeakKorean();
    SaveAll("Korean");
}

TEST_F(RankingTest, BadRowsAreSkippedAndTheOthersKeepTheirRanks) {
    LogIn(Profile::Veteran);
    Open(RankingPopup::PersonalTab);
    const auto reply = std::make_shared<Lobby::TierLeagueRankingModel>();
    // The fields are name, country, points and account id, and further ones are ignored. The
    // second row is too short, "7x" is not a number throughout, and twenty nines don't fit into 64
    // bits, so rows 2, 4 and 5 drop out. The first keeps its place although its name holds markup
    // and a placeholder.
    reply->list = {{"<b>{0}", "??", "9000", "7", "more"},
                   {"short", "US", "1"},
                   {"Me", "KR", "3300", std::to_string(Me().Pid)},
                   {"nobody", "US", "1", "7x"},
                   {"huge", "US", "1", "99999999999999999999"}};
    Events::Send(EventAttributeType::OnListTierLeague, Events::OnListTierLeagueParam(reply));
    Step();
    const auto list = Get<Engine::RecyclingList>("Players/List");
    ASSERT_EQ(list->Count(), 2);
    // The rank is the place in the answer and not in the list: two rows are left, but the second
    // was third and stays so.
    EXPECT_EQ(list->CellOf(1)->Find("Rank")->Get<Engine::Text>()->GetText(), "3");
    EXPECT_TRUE(list->CellOf(0)->Find("Medal")->IsShown());
    EXPECT_FALSE(list->CellOf(1)->Find("Medal")->IsShown());
    EXPECT_NE(list->CellOf(0)->Get<Engine::Picture>()->GetColour(),
              list->CellOf(1)->Get<Engine::Picture>()->GetColour());
}

TEST_F(RankingTest, AThousandRowsNeedNoMoreObjectsThanFifty) {
    LogIn(Profile::Veteran);
    Open(RankingPopup::PersonalTab);
    const auto list = Get<Engine::RecyclingList>("Players/List");
    // Fills the list, scrolls it to the end and returns how many objects its content holds by
    // then. Rows must reuse cells, so the number may depend on the height of the view but not on
    // the number of rows.
    const auto cellsAfterScrolling = [&](size_t rows) {
        const auto reply = std::make_shared<Lobby::TierLeagueRankingModel>();
        reply->list.assign(rows, {"Somebody", "US", "2500", "7"});
        Events::Send(EventAttributeType::OnListTierLeague, Events::OnListTierLeagueParam(reply));
        // Twenty stops with a step at each let the list hand cells on along the way. With 1000
        // rows a stop moves it by about fifty.
        for (int stop = 1; stop <= 20; ++stop) {
            list->SetOffset(list->LargestOffset() * (static_cast<float>(stop) / 20));
            Step();
        }
        // The last row has a cell, so the list has truly reached its end and the count isn't taken
        // halfway.
        EXPECT_TRUE(list->CellOf(list->Count() - 1));
        return list->Content()->ChildCount();
    };
    // The short list goes first, so objects left over from the long one can't raise the number it
    // is measured against.
    const int forFifty = cellsAfterScrolling(50);
    EXPECT_EQ(cellsAfterScrolling(1000), forFifty);
}

TEST_F(RankingTest, RowsOpenTheirPlayerOrClan) {
    LogIn(Profile::Veteran);
    Open(RankingPopup::PersonalTab);
    const std::string name = TextOf("Players/List/Viewport/Content/Cell/Name");
    Tap("Players/List/Viewport/Content/Cell");
    EXPECT_EQ(TextOf("Who/Nickname"), name);
    PressBack();
    Tap("ClansTab");
    const std::string clan = TextOf("Clans/List/Viewport/Content/Cell/Name");
    Tap("Clans/List/Viewport/Content/Cell");
    EXPECT_EQ(TextOf("ClanName"), clan);
}

TEST_F(RankingTest, TheClansComeAlsoWhenThePopupIsOpenedAgainAtOnce) {
    LogIn(Profile::Veteran);
    Open(RankingPopup::PersonalTab);
    // Closed and opened again with no wait of its own in between, while the first opening's
    // requests may be barely over. The clans must be there whichever opening asked for them.
    PressBack();
    Open(RankingPopup::PersonalTab);
    Wait(1);
    Tap("ClansTab");
    EXPECT_GT(Get<Engine::RecyclingList>("Clans/List")->Count(), 0);
}

TEST_F(RankingTest, ARefusedListLocksItsTab) {
    LogIn(Profile::Veteran);
    // One refusal is enough to close the tab, and it must be set before Open, which asks for the
    // list.
    Service().Fail(RestfulAPI::Lobby::ListTierLeague, {.Code = Lobby::LobbyErrors::DbError}, 1);
    Open(RankingPopup::PersonalTab);
    EXPECT_TRUE(IsShown("Players/Closed"));
}

TEST_F(RankingTest, TheLastDayOfASeasonCountsDownAndClosesThePopup) {
    LogIn(Profile::Veteran);
    const auto end = Lobby::LobbyModel::EndOfTierLeagueSeason();
    // Half an hour more than 25 keeps the title at "1d 1h" while the popup opens.
    Later(end - Engine::Clock::UtcNow() - TimeSpan::FromHours(25.5));
    Open(RankingPopup::PersonalTab);
    EXPECT_EQ(TextOf("Players/Head/Title"), "Season ends in 1d 1h");
    PressBack();
    // Less than a day is left, so the title turns to a clock, which starts at 00:5x. The hour
    // added below then passes the end with the popup open.
    Later(end - Engine::Clock::UtcNow() - TimeSpan::FromMinutes(59));
    Open(RankingPopup::PersonalTab);
    EXPECT_THAT(TextOf("Players/Head/Title"), HasSubstr("00:5"));
    StayApart(); // the frame of the lobby, which asks what the season has brought, is not there
    Later(TimeSpan::FromHours(1));
    Step(2);
    EXPECT_FALSE(RankingPopup::IsOpen());
}

TEST_F(RankingTest, TheLinesOfTheZonesComeFromTheTable) {
    LogIn(Profile::Veteran);
    Open(RankingPopup::GroupLeagueTab);
    // Twenty players: five above the first line, twelve between the lines and three below the
    // second.
    EXPECT_EQ(Zones(), ".....P............D...");
    EXPECT_GT(Get<Engine::ScrollArea>("InProgress/List")->Offset().y, 1000) << "the player is last";

    // With seven players the first line stays under the fifth row. The second has nobody below it
    // and is still drawn, at the end.
    Me().GroupLeaguePlayers.resize(7);
    Me().GroupLeagueRankChanges = {{Me().GroupLeaguePlayers[0]->OidAccount, 2}};
    TellOfTheGroup();
    EXPECT_EQ(Zones(), ".....P..D");
    EXPECT_EQ(TextOf("Row/Change"), "+2");
    // In tier 4 the first line is missing altogether, and only the second remains under the seven
    // rows.
    GroupLeagueHelper::SetMyTier(4);
    TellOfTheGroup();
    EXPECT_EQ(Zones(), ".......D");
}

TEST_F(RankingTest, ARoundEndsInCountingAndThatInANewGroup) {
    LogIn(Profile::Veteran);
    Open(RankingPopup::GroupLeagueTab);
    // Thirty seconds into the counting, nine full minutes are left and the seconds aren't shown.
    // The ten minutes added below go past its end.
    Later(Me().GroupLeagueModel->EndTime - Engine::Clock::UtcNow() + TimeSpan::FromSeconds(30));
    Step(2);
    EXPECT_EQ(TextOf("Counting/Detail"), "Time left: 00:09");
    Later(TimeSpan::FromMinutes(10));
    Step(2);
    // The player is alone in a group of twenty, so nineteen are missing.
    EXPECT_EQ(TextOf("Preparing/Head/Detail"), "Players still needed: 19")
        << "the new group is there at once";
    EXPECT_FALSE(IsShown("Row/Points"));

    Later(TimeSpan::FromMinutes(10)); // it has filled, and the lobby looks each minute
    // Goes second by second and lets answers arrive in between, because the popup changes only
    // after the lobby has asked and been answered. The 61st second makes sure that one whole
    // minute has passed.
    for (int second = 0; second < 61; ++second) {
        Engine::Step(1);
        AwaitAnswers();
    }
    EXPECT_TRUE(IsShown("InProgress"));
}

// Each answer that names the old group again shows its end anew, and that asks for the next.
TEST_F(RankingTest, AServiceThatIsLateWithTheNextRoundIsNotBesieged) {
    StayApart(); // the client is kept in the last round
    LogIn(Profile::Veteran);
    constexpr const char* path = RestfulAPI::GroupLeague::RefreshGroupLeague;
    // Built from the client's own models before the clock moves, so every answer names the round
    // that is about to be over.
    const Lobby::RefreshGroupLeagueModel last{
        .GroupLeagueModel = Me().GroupLeagueModel,
        .GroupLeaguePlayerModel = Me().GroupLeaguePlayerModel,
        .LastGroupLeaguePlayer = std::make_shared<Lobby::GroupLeaguePlayerModel>(
            Lobby::GroupLeaguePlayerModel{.GroupId = 5})}; // whose result waits to be read
    Service().Fail(path, {.Body = Common::Utility::ToJson(last)}, Practice::LobbyService::Always);
    Open(RankingPopup::GroupLeagueTab);
    // Counted after opening, so the requests of the popup's start don't weigh against the limit.
    const size_t before = RequestsTo(path).size();
    Later(TimeSpan::FromDays(4));
    // Three minutes in steps of a second. If each answer led straight to the next request there
    // could be one for nearly every second, instead of at most five.
    for (int second = 0; second < 180; ++second) {
        Later(TimeSpan::FromSeconds(1));
        Engine::Step(1);
        AwaitAnswers();
    }
    EXPECT_LE(RequestsTo(path).size() - before, 5u);
}

TEST_F(RankingTest, TheResultTellsWhetherThePlayerRisesStaysOrFalls) {
    LogIn(Profile::Veteran);
    // The player was in league 2, so 3 means a rise, 2 a stay and 1 a fall. The celebration
    // belongs to the rise alone. An empty list of players must not trouble the popup.
    for (const auto& [next, words] : {std::pair(3, "promoted"), std::pair(2, "stay"), std::pair(1, "drop")}) {
        Ranking::GroupLeagueResultPopup::Instance()->OnShow(2, {}, Me().Pid, next);
        Wait(0.4);
        Tap("Ranks/Next");
        EXPECT_THAT(TextOf("Outcome"), HasSubstr(words));
        EXPECT_EQ(IsShown("Party"), next == 3);
        PressBack();
    }
}

TEST_F(RankingTest, TheButtonShowsWhatChangedInTheGroup) {
    Load("ui2/battle:RankingButton");
    LogIn(Profile::Veteran);
    // Only the sign decides which arrow shows. Zero comes last, so it also has to clear the arrow
    // left by the fall.
    for (const int change : {2, -1, 0}) {
        Me().GroupLeagueRankChanges = {{Me().Pid, change}};
        TellOfTheGroup();
        EXPECT_EQ(IsShown("Rose"), change > 0);
        EXPECT_EQ(IsShown("Dropped"), change < 0);
    }
    StayApart(); // no battle stands behind these numbers
    Me().DeltaGroupLeaguePoint = 1234;
    // The change of Elo is what brings out the points set before it, with 1234 shortened to 1.23K.
    // The second change comes without new points and must show nothing.
    Me().SetElo(Me().Elo() + 10);
    EXPECT_EQ(TextOf("Gain"), "+1.23K");
    Wait(3);
    Me().SetElo(Me().Elo() + 10);
    EXPECT_FALSE(IsShown("Gain"));
    Tap("RankingButton");
    EXPECT_TRUE(IsShown("InProgress"));
}

TEST_F(RankingTest, ANewcomerIsLedIntoTheLeague) {
    Load("ui2/battle:RankingButton");
    LogIn();
    EditRecord([](Ledger& books) { books.SetElo(500); });
    // The lesson is announced by hand, in place of the course of lessons that would lead up to it.
    // While it runs, the button opens on the players, so that the player finds the group tab
    // alone.
    Lobby::Lessons::TellActive(Lobby::Lessons::Find(1107));
    EXPECT_TRUE(IsShown("RankingButton/Hand"));
    Tap("RankingButton");
    EXPECT_FALSE(IsShown("InProgress")) << "it opens on the players";
    Tap("GroupTab");
    SavePicture("RankingLesson");
    Tap("ClubTutorial/Ok");
    EXPECT_FALSE(IsShown("ClubTutorial"));
    EXPECT_TRUE(Me().CompletedMissions.contains(1107));
    PressBack();
    // Once its mission is recorded as completed the lesson must not return, even when the popup
    // opens directly on the group.
    Open(RankingPopup::GroupLeagueTab);
    EXPECT_FALSE(IsShown("ClubTutorial"));
}

}
