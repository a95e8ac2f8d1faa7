#include "app/dev/LobbyHandlerDummy.h"

#include "engine/base/Clock.h"
#include "engine/device/SettingsStore.h"
#include "engine/reflect/Describe.h"
#include "foundation/events/EventSystem.h"
#include "foundation/events/LobbyEvents.h"
#include "lobby/screens/LobbySceneLoader.h"
#include "online/contexts/AsyncSceneLoader.h"
#include "online/platform/Notifier.h"
#include "online/player/DeckModel.h"
#include "online/player/LobbyModel.h"
#include "online/player/MyInfo.h"
#include "online/service/models/PlayerModels.h"
#include "services/FPSRateTuner.h"

DESCRIBE_COMPONENT(Dev::LobbyHandlerDummy, (), (), ())

namespace Dev {

using namespace Lobby;
using Engine::DateTime;
using Engine::Routine;
using Events::EventAttributeType;
using Events::EventSystem;

namespace {

constexpr int64_t dummyPid = 2001;

std::shared_ptr<DeckInfo> DummyDeck() {
    const auto deck = std::make_shared<DeckInfo>();
    deck->DeckNo = 1;
    deck->MonsterIds = {4, 935, 939, 923, 910, 90003, 90012, 90002, 90017};
    int slot = Deck::StartSlot;
    for (const int card : deck->MonsterIds)
        deck->SlotData[slot++] = card;
    return deck;
}

void TakeOver(const LoginInfoModel& login, MyInfo& me) {
    me.SetAchievement(login.Achievement);
    me.Playerinfo = login.PlayerInfo;
    me.SetNumericPlayerInfo(login.PlayerInfo->NumericPlayerInfo);
    me.DeckInfoModel->DeckList = login.DeckList;
    me.DeckInfoModel->CurrentUsingDeck = login.PlayerInfo->UsingDeck;
    me.Licenses = login.Licenses;
    me.SetElo(login.Elo);
    me.SetBestEloInSeason(login.BestEloInSeason);
    me.DynamicInfo = login.DynamicInfo;
    me.MonsterList = login.MonsterList;
    me.SetCompletedMissions(login.CompletedMissions);
    me.SetCubePiece(login.CubePiece.Count);
    me.TimeElixir = login.TimeElixir;
    me.PeriodicMissions = login.PeriodicMissions;
    me.DailyRewardInfo = login.DailyRewardInfo;
    me.CountryTimeZone = login.PlayerInfo->Timezone;
    me.RemainCubes = int(login.Cubes.size());
    me.RemainUnreward = login.UnRewards;
}

}

Engine::Ref<LobbyHandlerDummy> LobbyHandlerDummy::Instance() {
    static Engine::Ref<LobbyHandlerDummy> instance;
    if (!instance)
        instance = Engine::Scenes::FindComponent<LobbyHandlerDummy>();
    return instance;
}

const HttpMessageHandlers& LobbyHandlerDummy::GetHttpMessageHandlers() const {
    static const HttpMessageHandlers none;
    return none;
}

std::shared_ptr<LoginInfoModel> LobbyHandlerDummy::GenerateDummyLoginInfo() {
    const auto login = std::make_shared<LoginInfoModel>();
    login->PlayerInfo = std::make_shared<PlayerInfoModel>(PlayerInfoModel{
        .Nickname = "UI_Tool",
        .UsingDeck = 1,
        .Country = "KR",
        .NumericPlayerInfo = std::make_shared<NumericPlayerInfoModel>(
            NumericPlayerInfoModel{.Level = 1, .Exp = 100, .Gold = 20000, .Jewel = 20000}),
    });
    login->DeckList.assign(3, DummyDeck());
    login->Achievement = std::make_shared<AchievementModel>();
    login->TimeElixir = std::make_shared<TimeElixirModel>();
    login->Elo = 100;
    return login;
}

void LobbyHandlerDummy::EnterLobby() {
    Notification::Notifier::SetLocalTimezone(int(Engine::Clock::LocalOffset().TotalHours()));
    FPSRateTuner::ToLow();
    MyInfo::Instance()->Pid = dummyPid;
    StartRoutine(RequestPlayerInfoWhenLobbySceneLoadComplete());
}

Routine LobbyHandlerDummy::RequestPlayerInfoWhenLobbySceneLoadComplete() {
    co_yield Engine::Seconds{1};
    MyInfo& me = *MyInfo::Instance();
    TakeOver(*GenerateDummyLoginInfo(), me);
    me.RefreshLastClearedTutorial();
    me.CurrentLobbyCheckStep = LobbyCheckStep::ShowLobby;
    UI2::Lobby::Deck::DeckModel::Instance().OnSetData(me.DeckInfoModel, me.MonsterList);
    StartRoutine(ShowLobbyOrStageReconnect());
}

Routine LobbyHandlerDummy::ShowLobbyOrStageReconnect() {
    using Reconnect = MyInfo::ReconnectStateInfo;
    const Engine::Ref<MyInfo> me = MyInfo::Instance();
    while (me->CurrentLobbyCheckStep != LobbyCheckStep::Done) {
        co_yield Engine::NextFrame();
        switch (me->CurrentLobbyCheckStep) {
        case LobbyCheckStep::CheckReconnect:
            me->CheckReconnect = Reconnect::None;
            me->CurrentLobbyCheckStep = LobbyCheckStep::WaitForCheckMatch;
            break;
        case LobbyCheckStep::WaitForCheckMatch:
            while (me->CheckReconnect == Reconnect::Checking)
                co_yield Engine::NextFrame();
            if (me->CheckReconnect != Reconnect::None) {
                EventSystem::Instance()->SendMessage(EventAttributeType::OnReconnectInit,
                                                     Events::OnReconnectInitParam(GenerateDummyLoginInfo()));
                co_return;
            }
            me->CurrentLobbyCheckStep = LobbyCheckStep::CheckTutorial;
            break;
        case LobbyCheckStep::ShowLobby:
            App::AsyncSceneLoader::Instance()->DisableLoadingScene = true;
            ShowLobbyPostProcess();
            RequestContents();
            me->CurrentLobbyCheckStep = LobbyCheckStep::Done;
            break;
        default:
            break;
        }
    }
}

void LobbyHandlerDummy::ShowLobbyPostProcess() {
    if (const auto loader = Engine::Scenes::FindComponent<UI2::Lobby::LobbySceneLoader>())
        loader->InitLobbyManager();
    for (int time = 0; time < 2; ++time)
        EventSystem::Instance()->SendMessage(EventAttributeType::OnInitPlayerInfo,
                                             Events::OnInitPlayerInfoParam());

    const Engine::SettingsStore& settings = Engine::SettingsStore::Shared();
    LobbyModel& model = LobbyModel::Instance();
    model.SetLastViewMail(settings.Get(LobbyModel::LastViewMailKey, DateTime::UnixEpoch));
    model.SetLastViewNews(settings.Get(LobbyModel::LastViewNewsKey, DateTime::UnixEpoch));
    model.SetLastMailReceive(model.LastViewMail());
    model.SetLastNewsReceive(model.LastViewNews());
}

void LobbyHandlerDummy::RequestContents() {
    GetProgressList();
    RefreshDailyFreeReward();
    RefreshQuest();
    StatusAds();
    ShopList();
    CheckMailTemplate();
}

}
