#include "app/dev/QuickBattle.h"

#include "engine/device/SettingsStore.h"
#include "online/player/Lessons.h"
#include "online/player/MyInfo.h"
#include "online/service/web/RestfulAPI.h"
#include "online/service/web/WebClient.h"

namespace Dev::QuickBattle {

using Lobby::MyInfo;

Engine::Routine Enter() {
    Engine::SettingsStore::Shared().Set(Lobby::Lessons::ReturnToLobbyKey, true);
    while (!MyInfo::IsInit() || MyInfo::Instance()->CurrentLobbyCheckStep != Lobby::LobbyCheckStep::Done)
        co_yield Engine::NextFrame{};
    Lobby::WebClient::Instance()->Request(RestfulAPI::Lobby::MakeMatchWithAI, {},
                                          {std::to_string(MyInfo::Instance()->Pid)});
}

}
