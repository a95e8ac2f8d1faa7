/*
 * Runs the whole app against a practice host, lobby service and battle server, and checks what a
 * restart clears, reloads or survives. The fixture serves the content, starts the app and agrees
 * to the download; a test then usually waits for the lobby, arranges answers or edits accounts on
 * the service, and follows the app to the next lobby, message or maintenance panel. Failures are
 * queued before the request they are meant for. Several tests count the scenes at the end, since a
 * load that was overtaken would show as a second one.
 */
#include "battle/session/recovery/SessionInquiry.h"
#include "collection/numbers/SkillTooltipManager.h"
#include "engine/routine/Routines.h"
#include "online/account/AccountLinkController.h"
#include "online/platform/RateAppManager.h"
#include "online/player/LobbyModel.h"
#include "online/requests/families/DeckRequests.h"
#include "online/requests/families/ShopRequests.h"
#include "online/service/web/WebClient.h"
#include "practice/game/server/GameServer.h"
#include "practice/lobby/BattleDesk.h"
#include "practice/lobby/families/Families.h"
#include "services/LoadAllSprite.h"
#include "staticdata/records/battle/skills/SkillInfo.h"
#include "staticdata/records/lobby/LevelUpInfoList.h"
#include "staticdata/records/mission/MissionRewardInfo.h"
#include "tests/app/title/TitleTest.h"
#include "tests/online/support/OnlineTest.h"
#include "ui/popups/PlainMessage.h"

#include <algorithm>
#include <set>

using App::GameContextType;
using App::IGameManager;

namespace {

// The whole app, from its first scene on.
class RestartTest : public TitleTest {
protected:
    RestartTest() {
        ServeTheGame();
        StartApp();
        AgreeToDownload();
    }

    // Two requests are out, and both get this answer.
    void ServiceAnswers(Lobby::LobbyErrors code) {
        lobby->Fail(RestfulAPI::Lobby::ShopList, {.Code = code}, 2);
        for (int request = 0; request < 2; ++request)
            Lobby::AbstractLobbyHandler::Instance()->Shop().ShopList();
    }

    // Brings the signed-in player into a battle against the given server. The server's address
    // goes into the account's books before the match is requested, so that the match can lead
    // there. The server is moved on by the poll inside the wait's condition, which makes client
    // and server advance in turn until the match exists and the loading window is gone.
    void EnterAMatch(Practice::Game::GameServer& battles) {
        const int64_t pid = Lobby::MyInfo::Instance()->Pid;
        lobby->Edit(pid, [&](Practice::Service::Ledger& books) {
            books.World.GameServer = fmt::format("127.0.0.1:{}", battles.Port());
        });
        Lobby::WebClient::Instance()->Request(RestfulAPI::Lobby::MakeMatchWithAI, {}, {std::to_string(pid)});
        StepUntil([&] {
            battles.Poll(Engine::Clock::SteadySeconds());
            return battles.FindMatch(pid) != nullptr && !IsShown("LoadingWnd");
        });
    }

    // Hidden ones too.
    static std::multiset<std::string> AllObjects() {
        // A multiset keeps duplicates, so a second object with the same path counts as an
        // addition. The number of components is part of the text, so a component added to an old
        // object shows too.
        std::multiset<std::string> paths;
        const std::function<void(Engine::SceneObject&)> note = [&](Engine::SceneObject& object) {
            paths.insert(fmt::format("{} ({})", object.Path(), object.Components().size()));
            for (const auto& child : object.ChildList())
                note(*child);
        };
        Engine::Scenes::VisitRoots(note);
        return paths;
    }
};

TEST_F(RestartTest, RestartsFromLobbyAndBattleLeaveNothingBehind) {
    WaitForTheLobby();
    auto before = AllObjects();
    // Restarts and returns what is there now but was not at the previous snapshot, then keeps the
    // new snapshot for the next call. The difference needs sorted input, which a multiset gives.
    // It also respects counts: a path found once before and twice now is reported once.
    const auto addedByARestart = [&] {
        IGameManager::Instance()->Restart();
        WaitForTheNextGame();
        std::vector<std::string> added;
        std::ranges::set_difference(AllObjects(), std::exchange(before, AllObjects()),
                                    std::back_inserter(added));
        return added;
    };
    EXPECT_THAT(addedByARestart(), testing::IsEmpty());

    Practice::BattleDesk desk(*lobby);
    for (const bool isFirst : {true, false}) { // the first battle makes singletons that last for the run
        Practice::Game::GameServer battles(desk);
        EnterAMatch(battles);
        // The service's matches are emptied before the restart, so the next start meets none left
        // from this battle.
        lobby->Edit([](Practice::Service::World& world) { world.Matches.clear(); });
        const auto added = addedByARestart();
        // The first round's additions are not judged, but the call has already put them into the
        // snapshot. The second round is therefore measured against a game that has its singletons.
        if (!isFirst)
            EXPECT_THAT(added, testing::IsEmpty());
    }
    EXPECT_EQ(Lobby::MyInfo::Instance()->Pid, 1001);
    EXPECT_THAT(log.Text(), testing::Not(testing::HasSubstr("[error]")));
}

TEST_F(RestartTest, AfterAPatchTheScreensTellWhatAFreshStartTells) {
    using Common::SkillTooltip::NumberOf, Common::SkillTooltip::SkillTooltipManager;
    // A reference to the shared tables, not a copy, so the same lambda reads the old values before
    // the restart and the reloaded ones after it.
    const auto& tables = Common::StaticInfo::StaticInfoManager::Instance();
    // The picture of a new monster, a skill's damage and kind, and the last of the free gifts.
    const auto seen = [&] {
        const auto gift = tables.GetNextDailyFreeRewardInfo(6, 1);
        const auto& numbers = SkillTooltipManager::Instance().GetTooltipNumbers(90002, 1, false);
        return std::tuple(LoadAllSprite::Instance().GetMonsterOrSkillAtlas(941) != nullptr,
                          NumberOf(numbers, Common::Types::SkillTooltipType::MonsterDamage),
                          Common::Utility::SomeRecord::Of(tables.SkillInfos()[90000]).Kind->Name, gift->Gold);
    };
    WaitForTheLobby();
    const auto before = seen();
    EXPECT_FALSE(std::get<0>(before));

    ContentHost::Bundles content = BuiltContent();
    Patch(content, "ui/atlas/monster_atlas", "Monsters.xml", "MonsterAtlas_939", "MonsterAtlas_941");
    Patch(content, "static_data/common", "SkillTableInfo.json", R"("MonsterValue": 130)",
          R"("MonsterValue": 530)");
    Patch(content, "static_data/common", "SkillInfo.xml", R"(xsi:type="Empty")", R"(xsi:type="StatusDelta")");
    // The new gift is put in front of the old one, whose own fields stay as they were. The list
    // then holds an Id 7 with 77 gold, where asking for what follows 6 had no such entry before.
    Patch(content, "static_data/common", "System/DailyFreeRewardInfo.json", R"({"Id": 6,)",
          R"({"Id": 7, "Gold": 77}, {"Id": 6,)");
    // The content must be published before the restart, because the restart is what fetches it.
    host.Publish(std::move(content));
    IGameManager::Instance()->Restart();
    WaitForTheNextGame();
    const auto after = seen();
    EXPECT_TRUE(std::get<0>(after));
    // The table's value rises by 400, from 130 to 530. The tooltip's number is derived from it, so
    // a rise of more than 300 is asked for and not an exact figure.
    EXPECT_GT(std::get<1>(after), std::get<1>(before) + 300);
    EXPECT_NE(std::get<2>(after), std::get<2>(before));

    // A new process has tables that were never loaded before.
    Common::StaticInfo::StaticInfoManager fresh;
    fresh.Init("static_data/common:", false, true, false);
    // The expected gold comes from tables loaded once, so anything that the reload left over from
    // the old tables would show as a difference.
    EXPECT_EQ(std::get<3>(after), fresh.GetNextDailyFreeRewardInfo(6, 1)->Gold);
    StartApp();
    WaitForTheLobby();
    EXPECT_EQ(after, seen());
}

TEST_F(RestartTest, AnotherAccountFindsNothingOfTheLast) {
    Lobby::RateAppManager::OnMoveToStore();
    lobby->Edit(
        [](Practice::Service::World& books) { books.Newcomers = Practice::Service::Profile::Veteran; });
    WaitForTheLobby();
    const int64_t first = Lobby::MyInfo::Instance()->Pid;
    // Changed on the service while the client is in the lobby, so the client first meets the new
    // rating at the next start. It must take it as a given state and not as a level-up.
    lobby->Edit(first, [](Practice::Service::Ledger& books) { books.SetElo(9000); });
    IGameManager::Instance()->Restart();
    WaitForTheNextGame();
    EXPECT_FALSE(Lobby::MyInfo::Instance()->IsMysticOrbLevelUp) << "it was reached before this start";
    EXPECT_NE(Lobby::MyInfo::Instance()->MyClanInfo, nullptr);
    // An hour ahead of the clock, so a time that belongs to the next account will be earlier, and
    // a value left over from the first is told apart from it.
    const Engine::DateTime mailOfTheFirst = Engine::Clock::UtcNow() + Engine::TimeSpan::FromHours(1);
    Lobby::LobbyModel::Instance().SetLastMailReceive(mailOfTheFirst);

    lobby->Edit([](Practice::Service::World& books) { books.Newcomers = Practice::Service::Profile::New; });
    Lobby::MyInfo::Instance()->SetDeviceId(""); // the service makes a new account
    IGameManager::Instance()->Restart();
    WaitForTheNextGame();
    EXPECT_NE(Lobby::MyInfo::Instance()->Pid, first);
    EXPECT_LT(Lobby::LobbyModel::Instance().LastMailReceive(), mailOfTheFirst);
    EXPECT_EQ(Lobby::MyInfo::Instance()->MyClanInfo, nullptr);
}

TEST_F(RestartTest, ARestartInTheMiddleOfALoadStillArrives) {
    WaitForTheLobby();
    IGameManager::Instance()->LoadGameContext(GameContextType::Replay);
    // A few steps only, so the replay is still loading when the restart comes.
    Step(3);
    IGameManager::Instance()->Restart();
    WaitForTheNextGame();
    EXPECT_EQ(Engine::Scenes::All().size(), 1u);
}

TEST_F(RestartTest, AnExpiredSessionIsToldOnceAndEitherAnswerRestarts) {
    WaitForTheLobby();
    for (const char* answer : {"Element", "Close"}) {
        App::AccountLinkController::Init(); // whose answer will reach nobody
        ServiceAnswers(Lobby::LobbyErrors::InvalidSession);
        WaitFor("MessageBox");
        EXPECT_THAT(TextsOf("MessageBox"), Says("UI.LobbyErrors.Connection.Title"));
        SavePicture("Lobby-SessionExpired");
        Press(answer);
        // Two requests failed, so a message for each would leave a second one open after this
        // press.
        EXPECT_FALSE(IsShown("MessageBox"));
        WaitForTheNextGame();
        EXPECT_TRUE(App::AccountLinkController::IsLinkDone());
    }
}

TEST_F(RestartTest, ALevelUpWhoseAnswerIsLostIsPaidOnceAndTheLobbyComesAnew) {
    WaitForTheLobby();
    const int64_t pid = Lobby::MyInfo::Instance()->Pid;
    int gold = 0, card = 0;
    lobby->Edit(pid, [&](Practice::Service::Ledger& books) {
        books.Grant({.Gold = 5000});
        // Read after the grant, so the 5000 is part of the sum from which the price is taken
        // below.
        gold = books.Me.Wallet.Gold;
        card = books.Me.Deck().at(2);
        books.Me.Cards.at(card).Count = 500;
    });
    UI2::OpenPlainMessage("Something is open");
    lobby->Fail(RestfulAPI::Lobby::MonsterLevelUp, {.IsUnanswered = true});
    Lobby::AbstractLobbyHandler::Instance()->Decks().LevelUpMonster(card, false);
    // The old lobby is still standing, so the loading window is awaited first. Otherwise the wait
    // for the lobby could be met before anything was reloaded.
    StepUntil([] { return IsShown("LoadingWnd"); });
    WaitForTheLobby();

    EXPECT_FALSE(IsShown("MessageBox"));
    lobby->Edit(pid, [&](Practice::Service::Ledger& books) {
        // The level-up was carried out though its answer was lost. Level 2 and a single price for
        // the step from level 1 show that it was not carried out again.
        EXPECT_EQ(books.Me.Cards.at(card).Level, 2);
        const auto price = books.Data.LevelUpInfo(books.Data.GetCardGrade(card), 1);
        EXPECT_EQ(books.Me.Wallet.Gold, gold - price.Gold);
    });
    Wait(2.5); // what flies has landed
    OnlineTest::ExpectAgreementWith(*lobby);
    SavePicture("Lobby-EnteredAnew");
}

TEST_F(RestartTest, ALostAnswerLeadsNobodyBackIntoTheLobbyThatTheyHaveLeft) {
    const auto loseAnAnswer = [&] {
        WaitForTheLobby();
        // The delay keeps the loss pending for 0.7 seconds, so the caller can leave the lobby
        // before the client learns of it.
        lobby->Fail(RestfulAPI::Lobby::MonsterLevelUp, {.IsUnanswered = true, .Delay = 0.7});
        Lobby::AbstractLobbyHandler::Instance()->Decks().LevelUpMonster(908, false);
        Step(5);
    };
    loseAnAnswer();
    IGameManager::Instance()->Restart();
    WaitForTheNextGame();
    EXPECT_EQ(Engine::Scenes::All().size(), 1u);

    loseAnAnswer();
    ServiceAnswers(Lobby::LobbyErrors::CheckingServer);
    WaitFor("Maintenance");
    // Longer than the delay of the lost answer, so its consequences would have appeared by now.
    Wait(3);
    EXPECT_TRUE(IsShown("Maintenance"));
    EXPECT_FALSE(IsShown("LoadingWnd"));
    EXPECT_EQ(Engine::Scenes::All().size(), 1u);
}

TEST_F(RestartTest, MaintenanceAtTheLoginShowsThePanelThoughTheHostSaysPass) {
    // Queued while the app is still on its way through the title, so the first login already meets
    // it.
    lobby->Fail(RestfulAPI::Lobby::Login, {.Code = Lobby::LobbyErrors::CheckingServer});
    WaitFor("Maintenance");
    EXPECT_FALSE(IsShown("LoadingWnd"));
    Wait(3);
    EXPECT_TRUE(IsShown("Maintenance"));
    EXPECT_EQ(Engine::Scenes::All().size(), 1u);
    SavePicture("Lobby-Maintenance");
}

TEST_F(RestartTest, InABattleMaintenanceOfTheLobbyWaitsAndALostSessionEndsIt) {
    WaitForTheLobby();
    Practice::BattleDesk desk(*lobby);
    Practice::Game::GameServer battles(desk);
    EnterAMatch(battles);
    // Runs one session inquiry with the given answer. The steps after the start let the request go
    // out; without them the wait for no open requests could end at once. The routine is stopped at
    // the end so that it cannot use up the answer queued for the next inquiry.
    const auto ask = [&](Lobby::LobbyErrors answer) {
        lobby->Fail(RestfulAPI::Lobby::CheckNewMail, {.Code = answer});
        const auto asking = Engine::Routines::Start(Net::SessionInquiry::Ask());
        Step(2);
        StepUntil([] { return !Engine::HasOpenWebRequests(); });
        Wait(1);
        Engine::Routines::Stop(asking);
    };
    // Maintenance is asked first because it must leave the connection standing, while the lost
    // session ends it.
    ask(Lobby::LobbyErrors::CheckingServer);
    EXPECT_FALSE(IsShown("Maintenance"));
    EXPECT_TRUE(IGameManager::Instance()->IsConnected());
    ask(Lobby::LobbyErrors::InvalidSession);
    EXPECT_THAT(TextsOf("MessageBox"), Says("UI.LobbyErrors.Connection.Title"));
    EXPECT_FALSE(IGameManager::Instance()->IsConnected());
}

TEST_F(RestartTest, MaintenanceIsOverWhenThePlayerComesBackToTheAppAfterItsEnd) {
    WaitForTheLobby();
    ServiceAnswers(Lobby::LobbyErrors::CheckingServer);
    host.CloseForMaintenance();
    WaitFor("Maintenance");
    const size_t requests = host.Server().Requests().size();
    Wait(90);
    EXPECT_EQ(host.Server().Requests().size(), requests) << "The client goes on asking a closed service";

    // Leaves the app and returns to it, then waits for up to two requests that follow one another.
    // The half second gives each time to go out before the wait for its end. If there is no second
    // request, that round simply passes.
    const auto lookIn = [] {
        Engine::SetPaused(true);
        Engine::SetPaused(false);
        for (int answer = 0; answer < 2; ++answer) { // the version file's, and the state's
            Wait(0.5);
            StepUntil([] { return !Engine::HasOpenWebRequests(); });
        }
        Wait(0.5);
    };
    lookIn();
    EXPECT_TRUE(IsShown("Maintenance"));
    host.GoDown(); // as for a phone that wakes and has no line yet
    lookIn();
    EXPECT_TRUE(IsShown("Maintenance") && !IsShown("MessageBox"));
    host.Publish(BuiltContent());
    lookIn();
    WaitForTheLobby();
    EXPECT_FALSE(IsShown("Maintenance"));
}

}
