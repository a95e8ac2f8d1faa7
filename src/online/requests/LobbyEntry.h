#pragma once

#include "online/requests/RequestFamily.h"
#include "online/service/models/PlayerModels.h"

namespace Lobby {

// The road into the lobby, walked again after every battle: login, game server, the player's state, and then
// the steps of LobbyCheckStep, which decide what the player sees first.
class LobbyEntry final : public RequestFamily {
public:
    using RequestFamily::RequestFamily;

    void EnterLobby();
    void LoginWithNickName(const std::string& nickName);
    // Before each change: if its answer is lost, the next entry compares.
    void NoteInventory();

    // Steps that a lobby without the service takes too.
    static void PrepareDevice();
    static void TakeOver(const LoginInfoModel& login);
    static void InitLobbyTabs();
    static void RestoreMailTimes();

    void Release() override;
    const HttpMessageHandlers& GetHttpMessageHandlers() const override;

private:
    void OnLogin(const LoginResultModel& reply);
    void OnGetSingleServer(const SingleServerModel& reply);
    Engine::Routine RequestPlayerInfoWhenLobbySceneLoadComplete();
    void OnGetPlayerInfo(const std::shared_ptr<LoginInfoModel>& reply);
    void AgreePolicy(const DefaultResponseModel& reply);

    Engine::Routine ShowLobbyOrStageReconnect(std::shared_ptr<LoginInfoModel> login);
    // Answers whether the entry goes on.
    bool TakeStep(const std::shared_ptr<LoginInfoModel>& login);
    void AskForRunningMatch();
    void ShowLobbyPostProcess();
    void CollectWhatWaits();

    Engine::RoutineHandle _routine;
    std::string _inventoryBefore;
};

}
