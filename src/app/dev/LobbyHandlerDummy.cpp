#include "app/dev/LobbyHandlerDummy.h"

#include "engine/reflect/Describe.h"
#include "foundation/events/EventSystem.h"
#include "foundation/events/lobby/PlayerEvents.h"
#include "online/player/MyInfo.h"
#include "online/requests/LobbyEntry.h"
#include "online/service/models/PlayerModels.h"
#include "ui/scenes/AsyncSceneLoader.h"

DESCRIBE_COMPONENT(Dev::LobbyHandlerDummy, (), (), ())

namespace Dev {

using namespace Lobby;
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

}

int LobbyHandlerDummy::Send(const char*, Gate, MessageData, Foundation::PathVariables) {
    return 0;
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
    LobbyEntry::PrepareDevice();
    MyInfo::Instance()->Pid = dummyPid;
    StartRoutine(RequestPlayerInfoWhenLobbySceneLoadComplete());
}

Routine LobbyHandlerDummy::RequestPlayerInfoWhenLobbySceneLoadComplete() {
    co_yield Engine::Seconds{1};
    MyInfo& me = *MyInfo::Instance();
    LobbyEntry::TakeOver(*GenerateDummyLoginInfo());
    me.RefreshLastClearedTutorial();
    me.CurrentLobbyCheckStep = LobbyCheckStep::ShowLobby;
    StartRoutine(ShowLobbyOrStageReconnect());
}

Routine LobbyHandlerDummy::ShowLobbyOrStageReconnect() {
    const Engine::Ref<MyInfo> me = MyInfo::Instance();
    while (me->CurrentLobbyCheckStep != LobbyCheckStep::Done) {
        co_yield Engine::NextFrame();
        switch (me->CurrentLobbyCheckStep) {
        case LobbyCheckStep::CheckReconnect:
            me->FindNoBattle();
            me->CurrentLobbyCheckStep = LobbyCheckStep::WaitForCheckMatch;
            break;
        case LobbyCheckStep::WaitForCheckMatch:
            while (me->IsLookingForBattle())
                co_yield Engine::NextFrame();
            if (me->IsReturningToBattle()) {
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
    LobbyEntry::InitLobbyTabs();
    for (int time = 0; time < 2; ++time)
        EventSystem::Instance()->SendMessage(EventAttributeType::OnInitPlayerInfo,
                                             Events::OnInitPlayerInfoParam());
    LobbyEntry::RestoreMailTimes();
}

}
