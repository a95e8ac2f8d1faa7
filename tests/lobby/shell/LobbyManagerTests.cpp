#include "engine/device/Device.h"
#include "engine/device/WebRequest.h"
#include "lobby/shell/LobbyManager.h"
#include "online/player/LobbyModel.h"
#include "online/requests/families/CubeRequests.h"
#include "online/requests/families/MissionRequests.h"
#include "online/service/models/NoticeInfo.h"
#include "practice/content/Notice.h"
#include "practice/http/HttpServer.h"
#include "staticdata/locale/LocaleManager.h"
#include "tests/lobby/whole/LobbyTest.h"
#include "tests/support/StepUntil.h"

using Engine::TimeSpan;
using Lobby::LobbyErrors;
using Lobby::MonsterPellixModel;
using UI2::Lobby::LobbyManager;

namespace {

class LobbyManagerTest : public LobbyTest {
protected:
    static void TapThroughTheCube() {
        for (int taps = 0; IsShown("CubeOpenPopup"); ++taps) {
            ASSERT_LT(taps, 60);
            PressAt({360, 200});
            Wait(0.7); // a quicker finger would not reach the next cube
        }
    }
};

TEST_F(LobbyManagerTest, APoorCubeIsSpreadOverMorePiles) {
    const auto split = [](std::vector<MonsterPellixModel> piles, int least) {
        LobbyManager::CardList cards;
        for (const auto& pile : piles)
            cards.push_back(std::make_shared<MonsterPellixModel>(pile));
        std::map<int, std::pair<int, int>> result; // piles and copies of each card
        for (const auto& pile : LobbyManager::SplitMaximumModels(cards, least)) {
            EXPECT_GT(pile->Count, 0);
            ++result[pile->Id].first;
            result[pile->Id].second += pile->Count;
        }
        return result;
    };
    using Result = std::map<int, std::pair<int, int>>;
    EXPECT_EQ(split({{1, 1, 10}, {2, 1, 1}, {3, 1, 4}}, 5), (Result{{1, {3, 10}}, {2, {1, 1}}, {3, {1, 4}}}));
    EXPECT_EQ(split({{1, 1, 50, 3}, {2, 1, 2}}, 5), (Result{{1, {1, 50}}, {2, {2, 2}}}));
    EXPECT_EQ(split({}, 5), Result());
}

TEST_F(LobbyManagerTest, TheCubesThatThePlayerHoldsOpenOneAfterAnotherAndPayTheirGold) {
    LogIn(Profile::Veteran);
    Service().Edit(Me().Pid, [](Ledger& books) {
        const auto cube = books.CubeOf(0, Common::Types::ConsumeGrade::Bronze, 1);
        books.Grant({.Cubes = {cube, cube}});
        books.Me.Elo = books.Me.BestElo = 400; // no league greets
    });
    const int goldBefore = Record().Wallet.Gold;
    EnterLobbyWithGreetings();
    ASSERT_TRUE(IsShown("CubeOpenPopup"));
    TapThroughTheCube();
    Wait(2);
    EXPECT_EQ(RequestsTo(RestfulAPI::Lobby::OpenCube).size(), 2u);
    EXPECT_GT(Record().Wallet.Gold, goldBefore);
    EXPECT_EQ(TextOf("Row/Gold"), std::to_string(Record().Wallet.Gold));
    ExpectAgreement();
}

TEST_F(LobbyManagerTest, ACubesGoldCountsOnceThoughAWalletOvertakesItsTile) {
    EnterLobby();
    Service().Edit(Me().Pid, [](Ledger& books) {
        books.Grant({.Cubes = {books.CubeOf(0, Common::Types::ConsumeGrade::Bronze, 1)}});
        books.Me.Missions.at(1001) = false; // its reward is owed again
    });
    Handler().Cubes().OpenCube();
    AwaitAnswers();
    Handler().Missions().RewardCompletedMission();
    Wait(0.5);
    TapThroughTheCube();
    ExpectAgreement();
}

TEST_F(LobbyManagerTest, TheNoticeComesOnceADayInKorea) {
    Me().NoticeInfo = std::make_shared<Lobby::NoticeInfo>(Lobby::NoticeInfo{.Id = "spring"});
    const auto isShownAfter = [&](int hours) {
        Later(TimeSpan::FromHours(hours));
        EnterLobbyWithGreetings();
        return IsShown("NoticePopup");
    };
    EXPECT_FALSE(isShownAfter(0));
    Service().Edit(Me().Pid, [](Ledger& books) {
        books.Me.Country = "KR";
        books.Me.Elo = books.Me.BestElo = 400;
    });
    ASSERT_TRUE(isShownAfter(0));
    Wait(0.4);
    SavePicture("Notice");
    Press("NoticePopup/Panel/Close");
    EXPECT_FALSE(isShownAfter(23));
    EXPECT_TRUE(isShownAfter(2));
}

TEST_F(LobbyManagerTest, TheNoticeShowsAndOpensWhatTheTextsOfTheDayName) {
    Practice::HttpServer host;
    Practice::ServeNotice(host);
    auto& phone = Engine::UseDevice<Engine::PracticeDevice>();
    LogIn(Profile::Veteran);
    Service().Edit(Me().Pid, [](Ledger& books) {
        books.Me.Country = "KR";
        books.Me.Elo = books.Me.BestElo = 400;
    });
    Me().NoticeInfo = std::make_shared<Lobby::NoticeInfo>(Lobby::NoticeInfo{
        .Id = "welcome", .ImgUrl = "Notice.Welcome.Picture", .LinkUrl = "Notice.Welcome.Page"});
    for (const std::string language : {"English", "Korean"}) {
        if (language == "Korean")
            SpeakKorean();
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
        Later(TimeSpan::FromHours(25));
    }
}

TEST_F(LobbyManagerTest, ACubeThatIsOpenedWhileAnotherIsCraftedWaitsForItsRoulette) {
    EnterLobbyWith([](Ledger& books) {
        books.Me.CubePieces = 10;
        for (auto& slot : books.Me.CubeSlots)
            slot = {.SlotIndex = slot.SlotIndex};
        books.Me.CubeSlots.at(1) = {.SlotIndex = 1,
                                    .NumGrade = 2,
                                    .NumLevel = 3,
                                    .Begin = books.Now - TimeSpan::FromHours(9),
                                    .End = books.Now - TimeSpan::FromHours(1)};
    });
    Service().Fail(RestfulAPI::Lobby::MakeCubeSlot, {.Body = R"({"CubeSlot":{"NumGrade":3,"NumLevel":3}})"});
    Tap("Slot1");
    Tap("Slot2");
    StepUntil([] { return IsShown("MakeCubeMotion"); });
    EXPECT_FALSE(IsShown("CubeOpenPopup"));
    Press("MakeCubeMotion/Shade");
    StepUntil([] { return !IsShown("MakeCubeMotion"); });
    Wait(0.2);
    EXPECT_TRUE(IsShown("CubeOpenPopup"));
}

TEST_F(LobbyManagerTest, TheEndOfTheLeaguesSeasonIsNoticedAtATabChange) {
    const auto moveTo = [](SceneName tab) {
        Events::Send(Events::EventAttributeType::OnMoveMenu, Events::OnMoveMenuParam(tab, 0));
    };
    EnterLobby();
    GoTo(SceneName::Deck);
    for (const LobbyErrors answer : {LobbyErrors::Success, LobbyErrors::DbError}) {
        const auto questions = [this, before = RequestsTo(RestfulAPI::Lobby::RefreshTierLeague).size()] {
            return RequestsTo(RestfulAPI::Lobby::RefreshTierLeague).size() - before;
        };
        Later(Lobby::LobbyModel::Instance().TierLeagueEndTime - Engine::Clock::UtcNow() +
              TimeSpan::FromMinutes(1));
        if (answer != LobbyErrors::Success)
            Service().Fail(RestfulAPI::Lobby::RefreshTierLeague, {.Code = answer});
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
