#include "engine/base/Clock.h"
#include "engine/device/SettingsStore.h"
#include "engine/scene/World.h"
#include "engine/ui/Screen.h"
#include "foundation/events/EventSystem.h"
#include "foundation/events/lobby/PlayerEvents.h"
#include "foundation/util/InfiniteLoopChecker.h"
#include "foundation/util/WordChecker.h"
#include "lobby/shell/LobbySound.h"
#include "online/platform/Linker.h"
#include "online/platform/standins/PracticeGamesService.h"
#include "online/player/DeckModel.h"
#include "online/player/LobbyModel.h"
#include "online/requests/AbstractLobbyHandler.h"
#include "online/requests/Openers.h"
#include "online/service/models/DeckModels.h"
#include "online/service/models/NoticeInfo.h"
#include "online/service/models/PlayerModels.h"
#include "online/service/models/ReplayModels.h"
#include "presentation/sound/BgmManager.h"
#include "staticdata/locale/LocaleType.h"
#include "tests/app/GameTest.h"
#include "tests/online/service/ReplyProbe.h"
#include "tests/online/support/FakeChatClient.h"
#include "tests/support/CaughtLog.h"
#include "ui/loading/BusyPanel.h"
#include "ui/loading/LoadingPanel.h"
#include "ui/scenes/AsyncSceneLoader.h"

using App::GameContextType;
using Common::Types::ArenaMatchType;
using testing::HasSubstr;

namespace {

class GameManagerTest : public GameTest {
protected:
    static std::string LoadedScenes() {
        std::string names;
        for (const auto& scene : Engine::Scenes::All())
            names += scene->Name() + ' ';
        return names;
    }
};

TEST_F(GameManagerTest, TheLobbyShowsThePlayerAndNoRequestLeavesTheDevice) {
    StartGame();
    EXPECT_EQ(TextOf("Row/Level/Shield"), "LV.1");
    EXPECT_EQ(TextOf("Row/Gold"), "20000");
    EXPECT_TRUE(service.Requests().empty());
    EXPECT_EQ(FPSRateTuner::FPS(), FPSRateTuner::Low);
    EXPECT_THAT(log.Text(), testing::Not(HasSubstr("[error]")));
    SavePicture("Lobby");

    using Result = Foundation::WordChecker::CheckResult;
    const auto words = Game().Get<Lobby::AbstractLobbyHandler>()->wordChecker;
    EXPECT_EQ(words->CheckWord("Marigold"), Result::Success);
    EXPECT_EQ(words->CheckWord("MarigoldAndGoldenrod"), Result::InvalidChar);
}

TEST_F(GameManagerTest, TheLobbyFollowsThePlayersStateInTheirLanguageOnAnyScreen) {
    phone.Facts().Language = Engine::DeviceLanguage::Korean;
    Engine::Screen::SetSize({720, 1560});
    StartGame();
    Me().SetNumericPlayerInfo(std::make_shared<Lobby::NumericPlayerInfoModel>(1, 0, 999'999, 0));
    Me().SetElo(4321);
    Wait(2.5);
    EXPECT_EQ(TextOf("Row/Gold"), "999999");
    EXPECT_EQ(TextOf("Row/Jewel"), "0");
    EXPECT_EQ(TextOf("DeckTab"), "덱");
    SavePicture("Lobby-Korean-Tall");
    Engine::Screen::SetSize({960, 1280});
    Step();
    SavePicture("Lobby-Korean-Tablet");
}

TEST_F(GameManagerTest, TheBackKeyInTheLobbyAsksBeforeItQuits) {
    StartGame();
    PressBack();
    Wait(0.5);
    SavePicture("Lobby-Quit");
    EXPECT_TRUE(IsShown("MessageBox"));
    PressBack();
    EXPECT_FALSE(IsShown("MessageBox"));
    EXPECT_FALSE(phone.IsQuitRequested());

    PressBack();
    Wait(0.5);
    Press("Buttons/Element");
    EXPECT_TRUE(phone.IsQuitRequested());
}

TEST_F(GameManagerTest, TheLobbysMusicPlaysOnUntilARestart) {
    StartGame();
    UI2::Lobby::PlayLobbySound();
    for (int second = 0; second < 25; ++second) // longer than the piece
        Engine::Step(1);
    EXPECT_TRUE(Presentation::BgmManager::Instance()->IsPlaying());
    Game().Restart();
    EXPECT_FALSE(Presentation::BgmManager::Instance()->IsPlaying());
}

TEST_F(GameManagerTest, NothingOfTheLastPlayerOutlivesANewStart) {
    using UI2::Lobby::Deck::DeckModel;
    StartGame();
    const auto decks = Me().DeckInfoModel;
    DeckModel::Instance().OnSetData(decks, {std::make_shared<Lobby::MonsterPellixModel>(908, 5, 20)});
    Lobby::LobbyModel::Instance().SetLastMailReceive(Engine::Clock::UtcNow());
    Me().Pid = 7;
    CreateGameManager();
    EXPECT_FALSE(Lobby::LobbyModel::Instance().HasNewMessage());
    EXPECT_NE(Me().Pid, 7);
    DeckModel::Instance().OnSetData(decks, {});
    EXPECT_EQ(DeckModel::Instance().GetMonster(908)->Level, 0);
}

TEST_F(GameManagerTest, AnAchievementIsReportedOnceAfterASecondStartToo) {
    const auto store = std::make_shared<Social::PracticeGamesService>();
    store->Answer = PracticeQuestion::Answer::Yes;
    Social::Linker::Instance()->Service = store;
    StartGame();
    Game().Restart();
    StartGame();
    Engine::SettingsStore::Shared().Set("GooglePlay", "practice-player");
    const CaughtLog reports;
    Social::Linker::Instance()->Authenticate(false, true);
    EXPECT_EQ(store->PercentOf("achievement_hello"), 100);
    EXPECT_EQ(reports.Text().find("Achieve achievement_hello"),
              reports.Text().rfind("Achieve achievement_hello"));
}

TEST_F(GameManagerTest, EachKindLoadsItsOwnScenes) {
    StartGame();
    Game().SetArenaContextMainScene("InGame_elixir");
    const struct {
        GameContextType Type;
        const char* Scenes;
        float Limit;
        int PreviousElo;
    } switches[] = {
        {GameContextType::MatchGame, "InGameUI InGame_elixir ", 0.8f, 1},
        {GameContextType::SingleArenaGame, "InGameUI InGame_elixir ", 0.8f, 2},
        {GameContextType::Replay, "ReplayUI InGame_elixir ", 0.8f, 2},
        // What changes during a replay is taken back when it ends.
        {GameContextType::SingleMatchGame, "InGameUI InGame_elixir ", 0.8f, 3},
        {GameContextType::ReplayOnEditor, "ReplayUI InGame_elixir ", 0.8f, 3},
        {GameContextType::Lobby, "Lobby ", 1, 3},
    };
    Me().PrepareBattle(ArenaMatchType::ELO);
    int elo = 0;
    for (const auto& [type, scenes, limit, previousElo] : switches) {
        SCOPED_TRACE(int(type));
        const GameContextType before = Game().CurrentContextType();
        Me().SetElo(++elo);
        Game().LoadGameContext(type);
        EXPECT_TRUE(Game().IsLoading());
        WaitForTheCurtain();
        EXPECT_EQ(Game().PrevContextType(), before);
        EXPECT_EQ(LoadedScenes(), scenes);
        EXPECT_EQ(App::AsyncSceneLoader::Instance()->MaxAutoProgress, limit);
        EXPECT_EQ(Lobby::LobbyModel::Instance().PreviousElo, previousElo);
    }
    EXPECT_EQ(Me().PrevMatchType(), ArenaMatchType::ELO); // so the lobby was entered once, not twice
    EXPECT_EQ(Me().MatchType(), ArenaMatchType::Undefined);
    EXPECT_EQ(TextOf("Row/Gold"), "20000");
    // There is no game server here.
    log.ExpectNoErrorsBut({"Host not found", "replay is damaged", "Failed to load messages"});
}

TEST_F(GameManagerTest, AReplayOfTheLobbysListsIsFetchedAndADamagedOneLeadsBack) {
    StartGame();
    service.Route("/film.bin", {.Body = "no replay"});
    const auto replay = std::make_shared<Lobby::ReplayModel>();
    replay->user1.Deck = replay->user2.Deck = {{1, 1}};
    Lobby::Openers::Instance().Replay(replay, service.Address() + "/film.bin");
    StepUntil(IsInBattle);
    EXPECT_EQ(Game().CurrentContextType(), GameContextType::Replay);
    Wait(0.5);
    Press("MessageBox/Panel/Close");
    WaitForTheCurtain();
    EXPECT_EQ(Game().CurrentContextType(), GameContextType::Lobby);
    EXPECT_EQ(Me().ReplayData(), nullptr);
}

TEST_F(GameManagerTest, ASessionThatEndsDuringAWaitLeavesNobodyBehindTheLoadingPanel) {
    StartGame();
    ReplyProbe probe;
    Lobby::WebClient::Instance()->RegisterHandler(probe);
    service.Route(ReplyProbe::AskedPath, {.Body = R"({"ErrorCode":15})"});
    UI2::BusyPanel busy;
    busy.Show();
    ReplyProbe::Ask();
    StepUntil([] { return IsShown("MessageBox"); });
    Wait(0.35);
    Press("Buttons/Element");
    EXPECT_FALSE(UI2::LoadingPanel::Instance()->IsShowing());
}

TEST_F(GameManagerTest, ASwitchWhileLoadingChangesNothing) {
    CreateGameManager();
    Game().LoadGameContext(GameContextType::MatchGame);
    EXPECT_TRUE(log.Has("DuplicateLoadGameContext! CurrentType : Lobby, RequestType : MatchGame"));
    EXPECT_EQ(Game().CurrentContextType(), GameContextType::Lobby);
    WaitForTheCurtain();
    EXPECT_EQ(LoadedScenes(), "Lobby ");
}

TEST_F(GameManagerTest, AKindWithoutAContextEndsTheLobbyAndThenFails) {
    StartGame();
    const auto chat = FakeChatClient::Install();
    Step(3);
    EXPECT_EQ(chat->Services, 3);

    EXPECT_THAT([] { Game().LoadGameContext(GameContextType::TestGame); },
                testing::ThrowsMessage<Engine::Error>("MainContext doesn't exist"));
    EXPECT_EQ(chat->Disconnects, 1);
    EXPECT_TRUE(App::ServerSelector::Instance()->LobbyUrlDiscovered.IsEmpty());
    EXPECT_EQ(Game().CurrentContextType(), GameContextType::TestGame);
    EXPECT_FALSE(Game().IsLoading() || Game().IsConnected());
    EXPECT_TRUE(Game().Disconnect().IsEnded());
}

TEST_F(GameManagerTest, TheFirstCurrentNoticeIsKept) {
    Engine::Clock::Set({2030, 6, 15});
    const auto notice = [](const char* id, const char* start, const char* end) {
        return fmt::format(R"({{"Id":"{}","Start":"{}","End":"{}"}})", id, start, end);
    };
    const std::string past = notice("past", "2030-01-01", "2030-06-14T23:59:59Z");
    const std::string future = notice("future", "2030-06-15T00:00:01Z", "2031-01-01");
    const std::string justNow = notice("just now", "2030-06-15T09:00:00+09:00", "2030-06-15");
    const std::string year = notice("year", "2030-01-01", "2031-01-01");
    const std::pair<Practice::HttpReply, const char*> cases[] = {
        {{.Body = "[" + past + "," + future + "," + justNow + "," + year + "]"}, "just now"},
        {{.Body = "[" + past + "]"}, "none"},
        {{.Body = "[" + year + ", oops"}, "none"},
        {{.Status = 503}, "none"},
    };
    Me().NoticeUrl = service.Address() + "/notices.json";
    for (const auto& [reply, kept] : cases) {
        SCOPED_TRACE(reply.Body);
        Me().NoticeInfo = std::make_shared<Lobby::NoticeInfo>(Lobby::NoticeInfo{.Id = "of the last start"});
        service.Route("/notices.json", reply);
        const CaughtLog outcome;
        StartGame();
        StepUntil([&] { return outcome.Has("[WWW][/notices.json]"); });
        Step(2);
        EXPECT_EQ(Me().NoticeInfo != nullptr ? Me().NoticeInfo->Id : "none", kept);
    }

    // The phone is a day ahead, and hears of it at the login.
    Engine::Clock::Set({2030, 6, 16});
    service.Route("/notices.json", {.Body = "[" + justNow + "]"});
    const CaughtLog outcome;
    CreateGameManager();
    StepUntil([&] {
        Me().Pid = 0; // the login is the quicker one at times
        return outcome.Has("[WWW][/notices.json] Response");
    });
    Engine::Clock::Correct({2030, 6, 15});
    Me().Pid = 7;
    Step(2);
    ASSERT_TRUE(Me().NoticeInfo);
}

TEST_F(GameManagerTest, ABattleToGoBackToFillsThePlayersState) {
    CreateGameManager();
    for (const auto& [sent, shown] :
         {std::pair("Marigold", "Marigold"), std::pair("UI.MessageBox.Cancel", "Cancel")}) {
        const auto login = std::make_shared<
            Lobby::LoginInfoModel>(Common::Utility::FromJson<Lobby::LoginInfoModel>(
            R"({"PlayerInfo":{"NumericPlayerInfo":{"Gold":5}},"Elo":900,"PeriodicMissions":[{"id":3}],"DailyRewardInfo":{"numWinGold":40}})"));
        login->PlayerInfo->Nickname = sent;
        Events::EventSystem::Instance()->SendMessage(Events::EventAttributeType::OnReconnectInit,
                                                     Events::OnReconnectInitParam(login));
        EXPECT_EQ(Me().Playerinfo->Nickname, shown);
    }
    EXPECT_EQ(Me().NumericPlayerInfo()->Gold, 5);
    EXPECT_EQ(Me().Elo(), 900);
    EXPECT_EQ(Me().PeriodicMissions.at(0)->id, 3);
    EXPECT_EQ(Me().DailyRewardInfo->numWinGold, 40);
}

TEST_F(GameManagerTest, ARecoveryWithoutEndLeadsBackToTheLobby) {
    StartGame();
    Game().LoadGameContext(GameContextType::MatchGame);
    WaitForTheCurtain();
    Foundation::InfiniteLoopChecker::ResetCnt();
    while (!Foundation::InfiniteLoopChecker::Inc()) {
    }
    EXPECT_EQ(Game().CurrentContextType(), GameContextType::Lobby);
    EXPECT_EQ(Me().CheckReconnect(), Lobby::MyInfo::ReconnectStateInfo::NoNeedReconnect);
}

}
