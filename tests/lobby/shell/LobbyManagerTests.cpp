/*
 * Checks what the lobby notices by itself as time goes on: the notice of the day, and the end of a
 * league's season while the player is at home, entering, or changing tabs. The tests move the
 * clock with Later and then enter, wait or change the tab, so the client has to find out on its
 * own. A noticed season shows in fewer trophies, in the LeagueRewardPopup and in the number of
 * RefreshTierLeague requests.
 */
#include "engine/device/Device.h"
#include "engine/device/WebRequest.h"
#include "online/player/LobbyModel.h"
#include "online/service/models/NoticeInfo.h"
#include "practice/content/Notice.h"
#include "practice/http/HttpServer.h"
#include "staticdata/locale/LocaleManager.h"
#include "tests/lobby/whole/LobbyTest.h"
#include "tests/support/StepUntil.h"

using Engine::TimeSpan;
using Lobby::LobbyErrors;

namespace {

using LobbyManagerTest = LobbyTest;

TEST_F(LobbyManagerTest, TheNoticeComesOnceADayInKorea) {
    Me().NoticeInfo = std::make_shared<Lobby::NoticeInfo>(Lobby::NoticeInfo{.Id = "spring"});
    // Moves the clock on from where it stands, so the hours of several calls add up.
    const auto isShownAfter = [&](int hours) {
        Later(TimeSpan::FromHours(hours));
        EnterLobbyWithGreetings();
        return IsShown("NoticePopup");
    };
    EXPECT_FALSE(isShownAfter(0));
    // Before this edit the entry shows no notice; the country and the trophies are set together
    // and both stay for the rest of the test.
    Service().Edit(Me().Pid, [](Ledger& books) {
        books.Me.Country = "KR";
        books.Me.Elo = books.Me.BestElo = 400;
    });
    EnterLobbyBehindTheCurtain(); // and on to the next puzzle
    EnterLobbyBehindTheCurtain();
    Wait(1.2);
    ASSERT_TRUE(IsShown("NoticePopup"));
    SavePicture("Notice");
    Press("NoticePopup/Panel/Close");
    Wait(0.4);
    EXPECT_FALSE(IsShown("NoticePopup"));
    // 23 hours after the notice it is still too early. The next call adds 2, which makes 25 and so
    // more than a day.
    EXPECT_FALSE(isShownAfter(23));
    EXPECT_TRUE(isShownAfter(2));
}

TEST_F(LobbyManagerTest, TheNoticeShowsAndOpensWhatTheTextsOfTheDayName) {
    StayApart(); // a new day begins at its end, and the client looks for one only every ten seconds
    Practice::HttpServer host;
    Practice::ServeNotice(host);
    auto& phone = Engine::UseDevice<Engine::PracticeDevice>();
    LogIn(Profile::Veteran);
    Service().Edit(Me().Pid, [](Ledger& books) {
        books.Me.Country = "KR";
        books.Me.Elo = books.Me.BestElo = 400;
    });
    // The picture and the page are given as names of texts, not as addresses. The texts loaded
    // below say what they stand for in each language.
    Me().NoticeInfo = std::make_shared<Lobby::NoticeInfo>(Lobby::NoticeInfo{
        .Id = "welcome", .ImgUrl = "Notice.Welcome.Picture", .LinkUrl = "Notice.Welcome.Page"});
    for (const std::string language : {"English", "Korean"}) {
        if (language == "Korean")
            SpeakKorean();
        // The texts have to be loaded and added before the entry, because the notice looks its
        // picture and page up in them.
        const auto texts = Engine::WebRequest::Get(host.Address() + "/locale/" + language + ".csv");
        StepUntil([&] { return texts.IsDone(); });
        Common::Locale::LocaleManager::Instance().AddDynamicLocale(texts.Text());
        EnterLobbyWithGreetings();
        StepUntil([] { return IsShown("Poster/Picture"); });
        Wait(0.4);
        SavePicture("Notice-" + language);
        Press("NoticePopup/Panel/Poster");
        EXPECT_EQ(phone.ShownPages.back(), host.Address() + "/Ingame/Welcome/" + language);
        PressBack();
        // More than a day on, so that the notice comes again for the second language.
        Later(TimeSpan::FromHours(25));
    }
}

TEST_F(LobbyManagerTest, ASeasonThatEndsOverNightIsNoticedAtHome) {
    EnterLobby();
    const int before = Me().Elo();
    // The time left until the end plus one minute: the clock lands a minute after the season's
    // end, whatever the time was before.
    Later(Lobby::LobbyModel::Instance().TierLeagueEndTime - Engine::Clock::UtcNow() +
          TimeSpan::FromMinutes(1));
    // The client looks every ten seconds, so 12 hold at least one look.
    Wait(12);
    EXPECT_LT(Me().Elo(), before);
    EXPECT_TRUE(IsShown("LeagueRewardPopup"));
    // Time for about three more looks, none of which may ask again: the request must still have
    // been made just once.
    Wait(30);
    EXPECT_EQ(RequestsTo(RestfulAPI::Lobby::RefreshTierLeague).size(), 1u);
}

// All phones ask in the same seconds.
TEST_F(LobbyManagerTest, ASeasonsEndThatTheServiceIsTooBusyToTellOfIsNoticedSoonAfterIt) {
    EnterLobby();
    const int before = Me().Elo();
    Later(Lobby::LobbyModel::Instance().TierLeagueEndTime - Engine::Clock::UtcNow() +
          TimeSpan::FromMinutes(1));
    // Refuses eight times and answers after that. The client has to keep asking and get through
    // within the minute.
    Service().Fail(RestfulAPI::Lobby::RefreshTierLeague, {.Status = 503}, 8);
    Wait(60);
    EXPECT_LT(Me().Elo(), before);
    EXPECT_TRUE(IsShown("LeagueRewardPopup"));
}

// The trophies on screen are still those of the login.
TEST_F(LobbyManagerTest, ASeasonThatEndsDuringAnEntryIsNoticedAfterIt) {
    EnterLobby();
    const int before = Me().Elo();
    const Engine::DateTime end = Lobby::LobbyModel::EndOfTierLeagueSeason();
    // Stops half a frame before the end, so that the season ends while the entry is under way.
    Later(end - Engine::Clock::UtcNow() - TimeSpan::FromSeconds(0.5 * FrameSeconds));
    EnterLobby();
    // Both asserts guard the setup: the end must have passed during the entry, and the trophies
    // must still be the old ones, or there would be nothing left to notice.
    ASSERT_GT(Engine::Clock::UtcNow(), end);
    ASSERT_EQ(Me().Elo(), before);
    Wait(12);
    EXPECT_LT(Me().Elo(), before);
}

TEST_F(LobbyManagerTest, TheEndOfTheLeaguesSeasonIsNoticedAtATabChange) {
    // Sends the bare event without any wait, so that two changes can follow each other before an
    // answer comes.
    const auto moveTo = [](SceneName tab) {
        Events::Send(Events::EventAttributeType::OnMoveMenu, Events::OnMoveMenuParam(tab, 0));
    };
    EnterLobby();
    GoTo(SceneName::Deck);
    for (const LobbyErrors answer : {LobbyErrors::Success, LobbyErrors::DbError}) {
        // The count is taken when the lambda is made, so it tells how many requests have come
        // since then in this round of the loop.
        const auto questions = [this, before = RequestsTo(RestfulAPI::Lobby::RefreshTierLeague).size()] {
            return RequestsTo(RestfulAPI::Lobby::RefreshTierLeague).size() - before;
        };
        Later(Lobby::LobbyModel::Instance().TierLeagueEndTime - Engine::Clock::UtcNow() +
              TimeSpan::FromMinutes(1));
        if (answer != LobbyErrors::Success) {
            StayApart(); // until the next entry
            Service().Fail(RestfulAPI::Lobby::RefreshTierLeague, {.Code = answer});
        }
        // The change to the battle tab must not ask. The change to the deck asks once; the one to
        // the shop before the answer and the one back after it add nothing, even when the answer
        // was an error.
        moveTo(SceneName::Battle);
        AwaitAnswers();
        EXPECT_EQ(questions(), 0u);
        moveTo(SceneName::Deck);
        moveTo(SceneName::Shop); // before the answer
        AwaitAnswers();
        moveTo(SceneName::Deck);
        AwaitAnswers();
        EXPECT_EQ(questions(), 1u);
    }
}

}
