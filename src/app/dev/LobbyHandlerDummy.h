#pragma once

#include "online/requests/AbstractLobbyHandler.h"

namespace Lobby {
struct LoginInfoModel;
}

namespace Dev {

// On the game manager's object in place of the real handler, it opens the lobby for a made-up player. No
// request leaves the device, and none is ever answered.
class LobbyHandlerDummy : public Lobby::AbstractLobbyHandler {
public:
    static Engine::Ref<LobbyHandlerDummy> Instance();
    static std::shared_ptr<Lobby::LoginInfoModel> GenerateDummyLoginInfo();

    void EnterLobby() override;
    Engine::Routine RequestPlayerInfoWhenLobbySceneLoadComplete() override;
    Engine::Routine ShowLobbyOrStageReconnect();
    void RequestContents() override;
    bool OnCheckChangeNickName(const std::string& nickName) override { return true; }

    const Lobby::HttpMessageHandlers& GetHttpMessageHandlers() const override;
    void Release() override {}
    void GetProgressList() override {}
    void RefreshDailyFreeReward() override {}
    void StatusAds() override {}
    void ShopList() override {}
    void CheckMailTemplate() override {}
    void RefreshQuest() override {}
    void StartExpedition(const Lobby::Quest&, const Lobby::QuestSlot&,
                         const Lobby::QuestComposition&) override {}
    void CheckExpeditionResult(const Lobby::Quest&) override {}

private:
    static void ShowLobbyPostProcess();
};

}
