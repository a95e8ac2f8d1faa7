#include "engine/Frame.h"
#include "engine/base/Clock.h"
#include "engine/device/SettingsStore.h"
#include "foundation/events/lobby/MenuEvents.h"
#include "lobby/ranking/RankingPopup.h"
#include "lobby/ranking/info/GroupLeagueResultPopup.h"
#include "lobby/social/AbstractClanView.h"
#include "lobby/social/ClanApplyGuidPopup.h"
#include "lobby/social/war/ranks/ClanWarSeasonEndResult.h"
#include "online/requests/clan/ClanWarRequests.h"
#include "online/service/models/LeagueModels.h"
#include "practice/lobby/families/Families.h"
#include "tests/lobby/whole/LobbyTest.h"

namespace {

class SocialMenuTest : public LobbyTest {
protected:
    void EnterWithoutClanAt(int elo) {
        EnterLobbyWith([elo](Ledger& books) { books.SetElo(elo); }, Profile::New);
        Wait(0.3);
    }
};

TEST_F(SocialMenuTest, APlayerWithoutAClanIsInvitedOnceADay) {
    EnterWithoutClanAt(249);
    EXPECT_FALSE(IsShown("JoinBubble"));
    EnterWithoutClanAt(250);
    EXPECT_TRUE(IsShown("JoinBubble"));
    EXPECT_FALSE(IsShown("ToChat"));
    SavePicture("SocialMenuInvitation");
    EnterWithoutClanAt(250);
    EXPECT_FALSE(IsShown("JoinBubble"));
}

TEST_F(SocialMenuTest, TheChatsButtonShowsWhatIsUnreadAndLeadsThere) {
    // Seen by a phone that was a day ahead.
    const Engine::DateTime tomorrow = Engine::Clock::UtcNow() + Engine::TimeSpan::FromDays(1);
    Engine::SettingsStore::Shared().Set("ChattingShowTime", std::to_string(tomorrow.Ticks()));
    Hub();
    EnterLobby();
    AwaitChat([] { return IsShown("ToChat/Unread"); });
    Wait(1);
    SavePicture("SocialMenuUnread");
    Press("ToChat");
    Wait(1);
    EXPECT_EQ(CurrentTab(), SceneName::Social);
    EXPECT_TRUE(Get<Social::AbstractClanView>("Pages/Chat")->Actived());
    EXPECT_FALSE(Social::ClanApplyGuidPopup::IsOpen());
    GoTo(SceneName::Battle);
    EXPECT_TRUE(IsShown("ToChat/Read"));
}

TEST_F(SocialMenuTest, TheDayOfBattleCallsTheClanToItsWar) {
    EnterLobbyWith(
        [](Ledger& books) { Practice::Service::ClanWar::Apply(books, *books.World.ClanOf(books.Me.Pid)); });
    Later(Engine::TimeSpan::FromHours(160));
    EnterLobby();
    Wait(0.3);
    EXPECT_TRUE(IsShown("WarBubble") && IsShown("WarMark"));
    SavePicture("SocialMenuWarDay");
    GoTo(SceneName::Social);
    EXPECT_TRUE(Get<Social::AbstractClanView>("Pages/War")->Actived());
}

TEST_F(SocialMenuTest, AfterABattleOfTheWarItsPageOpensButTakesNobodyAwayFromAnother) {
    EnterLobbyWith(
        [](Ledger& books) { Practice::Service::ClanWar::Apply(books, *books.World.ClanOf(books.Me.Pid)); });
    Later(Engine::TimeSpan::FromHours(160));
    for (const bool isLate : {false, true}) {
        if (isLate)
            Service().Fail(RestfulAPI::ClanWar::ClanWarInfo, {.Status = 503}, Practice::LobbyService::Always);
        Me().PrepareBattle(Common::Types::ArenaMatchType::ClanWarMatch);
        EnterLobby();
        Wait(8);
        EXPECT_EQ(CurrentTab(), isLate ? SceneName::Battle : SceneName::Social);
        Service().StopFailing();
        const SceneName place = isLate ? SceneName::Battle : SceneName::Shop; // perhaps with a popup open
        GoTo(place);
        const size_t before = RequestsTo(RestfulAPI::ClanWar::ClanWarInfo).size();
        if (!isLate)
            Clans().War().RequestClanWarInfo();
        for (int second = 0; second < 35; ++second) {
            Later(Engine::TimeSpan::FromSeconds(1));
            Engine::Step(1);
            AwaitAnswers();
        }
        EXPECT_EQ(RequestsTo(RestfulAPI::ClanWar::ClanWarInfo).size(), before + 1);
        Wait(1);
        EXPECT_EQ(CurrentTab(), place);
    }
}

TEST_F(SocialMenuTest, AWarsResultThatWaitsUnseenForItsRankingKeepsNothingFromThePlayer) {
    EnterLobbyWith(
        [](Ledger& books) { Practice::Service::ClanWar::Apply(books, *books.World.ClanOf(books.Me.Pid)); });
    Later(Engine::TimeSpan::FromHours(169));
    EnterLobby();
    Service().Fail(RestfulAPI::ClanWar::PointRank, {.Held = 8});
    GoTo(SceneName::Social);
    AwaitAnswers();
    ASSERT_TRUE(Social::ClanWarSeasonEndResult::IsOpen());
    Drag("BattleTab", {200, 0});
    Wait(0.4);
    EXPECT_EQ(CurrentTab(), SceneName::Deck);
    PressBack();
    EXPECT_TRUE(IsShown("MessageBox")); // whether to quit
    EXPECT_TRUE(Social::ClanWarSeasonEndResult::IsOpen());
}

TEST_F(SocialMenuTest, TheLeagueGreetsWithItsRankingAndItsResult) {
    EnterLobbyWithGreetings();
    EXPECT_TRUE(Ranking::RankingPopup::IsOpen());
    Later(Me().GroupLeagueModel->RewardTime - Engine::Clock::UtcNow() + Engine::TimeSpan::FromMinutes(1));
    EnterLobbyWithGreetings();
    EXPECT_TRUE(Ranking::GroupLeagueResultPopup::IsOpen());
}

}
