#include "engine/device/Device.h"
#include "engine/device/DeviceLanguage.h"
#include "engine/device/Files.h"
#include "engine/device/Folders.h"
#include "engine/device/SettingsStore.h"
#include "online/account/AccountLinkController.h"
#include "online/account/AgreeTermsController.h"
#include "online/player/Lessons.h"
#include "online/player/LobbyModel.h"
#include "online/requests/ILobbyTabs.h"
#include "online/requests/families/DeckRequests.h"
#include "online/service/models/ClanModels.h"
#include "online/service/web/WebClient.h"
#include "services/analytics/CheckNetworkAlarm.h"
#include "staticdata/locale/LocaleLoader.h"
#include "staticdata/locale/LocaleType.h"
#include "tests/online/requests/RequestTest.h"
#include "ui/loading/LoadingWnd.h"

#include <filesystem>

using Common::Locale::LocaleLoader;
using Lobby::LobbyCheckStep;

namespace {

using LobbyEntryTest = RequestTest;

TEST_F(LobbyEntryTest, ANewDeviceGetsAnAccountAndAllThatTheLobbyShows) {
    Engine::Clock::SetLocalOffset(TimeSpan::FromHours(-3.5));
    HeardEvents<Event::OnInitTutorial, Event::OnInitPlayerInfo, Event::OnShopInfo> heard;
    LogIn();

    EXPECT_THAT(RequestsTo(Path::Login).at(0).Body,
                testing::AllOf(HasSubstr(R"("deviceId":"")"), HasSubstr(R"("timezone":-3)")));
    EXPECT_THAT(heard.Take(), ElementsAre(Event::OnInitTutorial, Event::OnInitPlayerInfo, Event::OnShopInfo));
    EXPECT_EQ(Me().Playerinfo->Nickname, "Summoner1001");
    EXPECT_EQ(Me().CubeSlots.size(), 4u);
    EXPECT_TRUE(Me().LinearQuest && Me().AdsStatus && Me().RefreshDailyFreeRewardInfo);
    EXPECT_TRUE(Lobby::LobbyModel::Instance().HasNewMessage());
    EXPECT_EQ(CountOf(Path::MakeMatchOrGet) + CountOf(Path::RefreshAttendanceEvent) +
                  CountOf(RestfulAPI::Clan::MyClanInfo),
              0u);
    ExpectAgreement();
    EXPECT_FALSE(log.Has("[error]") || log.Has(Record().DeviceId) || log.Has(Record().Session.Key))
        << log.Text();
}

TEST_F(LobbyEntryTest, ANewAccountInheritsNothingFromOneThatTheServiceNoLongerHas) {
    Engine::SettingsStore& settings = Engine::SettingsStore::Shared();
    Me().SetDeviceId("gone");
    settings.Set(LocaleLoader::LanguageKey, Engine::DeviceLanguage::Korean);
    settings.Set("GooglePlay", "store-player");
    settings.Set(Lobby::Lessons::ReturnToLobbyKey, true);
    LogIn();
    EXPECT_EQ(settings.Get("DeviceId", ""), Record().DeviceId);
    EXPECT_FALSE(settings.Contains("GooglePlay")) << "the store's player could not be linked";
    EXPECT_FALSE(settings.Contains(Lobby::Lessons::ReturnToLobbyKey)) << "the first stage would be left out";
    EXPECT_TRUE(settings.Contains(LocaleLoader::LanguageKey));
}

TEST_F(LobbyEntryTest, ThePlayerIsStillThereAfterBothProgramsRestart) {
    LogIn(Profile::Veteran);
    const int64_t pid = Me().Pid;
    Handler().Decks().UpdateDeck(2, 5, 935, false);
    AwaitAnswers();
    RestartBoth();
    LogIn(Profile::New);
    EXPECT_EQ(Me().Pid, pid);
    EXPECT_EQ(Me().Elo(), 3300);
    EXPECT_EQ(Me().DeckInfoModel->GetDeckInfo(2)->SlotData.at(5), 935);
    ExpectAgreement();
}

TEST_F(LobbyEntryTest, ARunOfNetworkErrorsIsCountedAndOpensNothing) {
    const auto alarm = Analytics::CheckNetworkAlarm::Instance();
    for (int error = 0; error < 9; ++error) {
        alarm->OccurNetError();
        Step(2);
    }
    EXPECT_EQ(Engine::SettingsStore::Shared().Get("NeedNetAlarm", 0), 8);
    LogIn();
    EXPECT_EQ(Engine::SettingsStore::Shared().Get("NeedNetAlarm", 0), 0);
    EXPECT_FALSE(IsShown("NetworkAlarmPopup"));
}

TEST_F(LobbyEntryTest, TheStateIsAskedForOnlyWhenTheTabsAreLoaded) {
    struct Tabs : Lobby::ILobbyTabs {
        bool IsLoadComplete() const override { return IsLoaded; }
        void InitLobbyManager() override { ++Starts; }
        bool IsLoaded = false;
        int Starts = 0;
    };
    const auto tabs = Engine::SceneObject::Create("Tabs")->Add<Tabs>();
    BeginEntry();
    Wait(1);
    EXPECT_EQ(CountOf(Path::PlayerInfo), 0u);
    tabs->IsLoaded = true;
    Wait(0.3);
    EXPECT_EQ(tabs->Starts, 1);
}

TEST_F(LobbyEntryTest, ARunningMatchKeepsTheLobbyShut) {
    HeardEvents<Event::OnReconnectInit, Event::OnInitPlayerInfo> heard;
    BeginEntry(false);
    Wait(0.5);
    EXPECT_EQ(CountOf(Path::MakeMatchOrGet), 1u);
    EXPECT_THAT(heard.Take(), IsEmpty());
    Me().ReturnToBattle();
    Wait(0.5);
    EXPECT_THAT(heard.Take(), ElementsAre(Event::OnReconnectInit));
    EXPECT_EQ(CountOf(Path::ShopList), 0u);
}

TEST_F(LobbyEntryTest, TheFirstStageWaitsForTheTermsAndTheLink) {
    HeardEvents<Event::OnInitTutorial> tutorial;
    tutorial.Look = [](auto*) { Me().CurrentLobbyCheckStep = LobbyCheckStep::ShowAgreeTerms; };
    HeardEvents<Event::OnAgreeTerms, Event::OnEnterStoryGame, Event::OnInitPlayerInfo> heard;
    BeginEntry();
    Wait(0.5);
    Lobby::WebClient::Instance()->Request(Path::AgreePolicy, {}, {std::to_string(Me().Pid)});
    Me().CurrentLobbyCheckStep = LobbyCheckStep::EnterStoryMode;
    App::AgreeTermsController::Agree();
    App::AccountLinkController::SetLinkDone(false);
    Wait(0.2);
    EXPECT_THAT(heard.Take(), ElementsAre(Event::OnAgreeTerms));
    App::AccountLinkController::SetLinkDone(true);
    Wait(0.2);
    EXPECT_THAT(heard.Take(), ElementsAre(Event::OnEnterStoryGame));
}

TEST_F(LobbyEntryTest, WhatWaitsIsCollectedAtTheEntry) {
    LogIn();
    HeardCubes cubes;
    Me().JoinClanLinkInfo = std::make_shared<Lobby::JoinClanLinkInfo>(77, 5);
    Service().Fail(RestfulAPI::Clan::JoinLink, {.Code = LobbyErrors::NotFound});
    EditRecord([](Ledger& books) {
        books.Me.Missions[1001] = false;
        books.Grant({.Cubes = {books.CubeOf(1, Common::Types::ConsumeGrade::Silver, 1)}});
    });
    EXPECT_EQ(cubes.All.size(), 1u);
    EXPECT_TRUE(Me().CompletedMissions.at(1001));
    EXPECT_THAT(RequestsTo(RestfulAPI::Clan::JoinLink).at(0).Body, HasSubstr(R"("hostOidAccount":77)"));
    EXPECT_EQ(Me().JoinClanLinkInfo, nullptr);
}

TEST_F(LobbyEntryTest, EachFailureOfTheEntryEndsInABoxThatQuits) {
    const struct {
        const char* Request;
        const char* Reply;
        const char* Code;
    } failures[] = {
        {Path::Login, R"({"ErrorCode":5,"deviceId":"secret-id"})", "DbError"},
        {Path::Login, "{}", "InternalError"},
        {Path::GetSingleServer, R"({"ErrorCode":39})", "NotFound"},
        {Path::PlayerInfo, R"({"ErrorCode":6})", "NoRecord"},
        {Path::PlayerInfo, R"({"PlayerInfo":{"UsingDeck":1}})", "InternalError"},
    };
    for (const auto& [request, reply, code] : failures) {
        SCOPED_TRACE(reply);
        const auto& phone = Engine::UseDevice<Engine::PracticeDevice>();
        Answer(request, reply);
        BeginEntry();
        Wait(0.5);
        EXPECT_THAT(TextOf("Message"), HasSubstr(std::string("errorCode: ") + code));
        SavePicture("LoginFailure");
        Press("Buttons/Element");
        EXPECT_TRUE(phone.IsQuitRequested());
    }
    EXPECT_FALSE(log.Has("secret-id"));
}

TEST_F(LobbyEntryTest, WhatTheEntryCannotReadIsAskedForAgain) {
    LogIn();
    for (const char* path : {Path::Login, Path::GetSingleServer, Path::PlayerInfo, Path::MakeMatchOrGet}) {
        SCOPED_TRACE(path);
        const size_t before = CountOf(path);
        Answer(path, "<html>Welcome to our hotel");
        BeginEntry(false);
        Wait(2);
        EXPECT_EQ(CountOf(path), before + 2);
        EXPECT_FALSE(IsShown("MessageBox"));
    }
}

// Nobody presses anything for it, so nobody would ask again.
TEST_F(LobbyEntryTest, WhatAFailureOfSecondsKeepsAwayComesSoonAfter) {
    LogIn(Profile::Veteran);
    for (const char* path : {RestfulAPI::Clan::MyClanInfo, RestfulAPI::ClanWar::ClanWarInfo, Path::StatusAds,
                             Path::ShopList, Path::CheckMailTemplate})
        for (const Practice::Fault& fault : {Practice::Fault{.Status = 503}, {.Body = "<html>"}}) {
            Service().Fail(path, fault, Practice::LobbyService::Always);
            LogIn();
            Wait(8);
            Service().StopFailing();
            const size_t failed = CountOf(path);
            PassSeconds(40);
            EXPECT_EQ(CountOf(path), failed + 1) << path << " answered " << fault.Status;
        }
}

TEST_F(LobbyEntryTest, AServiceThatStartsAgainIsNotStormed) {
    constexpr int failures = 20;
    Service().Fail(Path::Login, {.Status = 503}, failures);
    Load<UI2::LoadingWnd>("ui2/common:LoadingWnd")->SetON();
    BeginEntry();
    Wait(55);
    EXPECT_LT(CountOf(Path::Login), failures);
    EXPECT_TRUE(IsShown("MessageBox"));
    Wait(65);
    EXPECT_EQ(CountOf(Path::Login), failures + 1);
    EXPECT_EQ(Me().CurrentLobbyCheckStep, LobbyCheckStep::Done);
    EXPECT_FALSE(IsShown("MessageBox"));
}

TEST_F(LobbyEntryTest, NobodyPlaysOnAnAccountThatTheFullDeviceWouldForget) {
    const auto& phone = Engine::UseDevice<Engine::PracticeDevice>();
    std::filesystem::create_symlink("/dev/full", Engine::Folders::PersistentData() + "/settings.json.new");
    BeginEntry();
    Wait(0.5);
    EXPECT_THAT(TextOf("Message"), HasSubstr(Common::LocaleType("UI.RunErrors.DiskFull").GetValue()));
    EXPECT_EQ(CountOf(Path::PlayerInfo), 0u);
    SavePicture("LoginDiskFull");
    Press("Buttons/Element");
    EXPECT_TRUE(phone.IsQuitRequested());
}

TEST_F(LobbyEntryTest, ANewcomerKeepsTheAccountThoughTheFirstRunsSettingsAreLost) {
    LogIn();
    const std::string path = Engine::Folders::PersistentData() + "/settings.json";
    Engine::Files::Write(path, "");
    EXPECT_EQ(Engine::SettingsStore(path).Get("DeviceId", ""), Record().DeviceId);
}

TEST_F(LobbyEntryTest, ABrokenConnectionIsTriedAgainInSilence) {
    Service().Fail(Path::PlayerInfo, {.Status = 500}, 3);
    LogIn();
    EXPECT_EQ(CountOf(Path::PlayerInfo), 4u);
    EXPECT_FALSE(IsShown("MessageBox"));
}

}
