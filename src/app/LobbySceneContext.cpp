#include "app/LobbySceneContext.h"

#include "online/player/MyInfo.h"
#include "online/requests/AbstractLobbyHandler.h"
#include "online/requests/chat/ParleyChatManager.h"
#include "online/requests/clan/ClanHandler.h"
#include "online/servers/ServerSelector.h"
#include "online/service/web/WebClient.h"
#include "presentation/effects/EffectManager.h"
#include "services/IGameManager.h"
#include "staticdata/locale/Localizing.h"
#include "ui/popups/MessageBox.h"

namespace App {

using Common::LocaleType;
using Engine::Ref;
using Lobby::MyInfo;
using Lobby::WebClient;

LobbySceneContext::LobbySceneContext(std::string mainSceneName, Ref<Lobby::AbstractLobbyHandler> lobbyHandler,
                                     Ref<Social::ClanHandler> clanHandler, Ref<ServerSelector> serverSelector)
    : AbstractSceneContext(std::move(mainSceneName)), _lobbyHandler(lobbyHandler), _clanHandler(clanHandler),
      _serverSelector(serverSelector) {}

void LobbySceneContext::AllSceneLoadComplete() {
    Presentation::EffectManager::Instance()->Clear();
    if (_serverSelector) {
        _serverSelector->LobbyUrlDiscovered.Add({this, &LobbySceneContext::EnterLobby});
        _serverSelector->GetLobbyServerUrl();
    }
    SetLoaded();
}

void LobbySceneContext::EnterLobby(std::string url, bool isSsl) {
    MyInfo::Instance()->EnterLobby();
    Debug::LogFormat("Url : {}, isSsl : {}", url, isSsl ? "True" : "False");

    WebClient& client = *WebClient::Instance();
    client.Init(url, Engine::Action<>(this, &LobbySceneContext::OnSessionExpire), &OnCheckingServer,
                &OnLostTrack);
    _lobbyHandler->RegisterReplies();
    if (_clanHandler)
        _clanHandler->RegisterReplies();
    _lobbyHandler->EnterLobby();
}

Engine::Task<> LobbySceneContext::LeaveContext() {
    WebClient& client = *WebClient::Instance();
    _lobbyHandler->UnregisterReplies();
    if (_clanHandler)
        _clanHandler->UnregisterReplies();
    client.EndVisit();
    if (_serverSelector)
        _serverSelector->LobbyUrlDiscovered.Remove({this, &LobbySceneContext::EnterLobby});
    Social::ParleyChatManager::Disconnect();
    return Engine::CompletedTask();
}

// Every request that is out tells of it; the player is told once.
void LobbySceneContext::OnSessionExpire() {
    if (_expiryBox)
        return;
    const auto box = UI2::MessageBox::Instance();
    _expiryBox = box;
    const Engine::Action<> restart = [] { IGameManager::Instance()->Restart(); };
    box->AddButton(Common::Localizing::Instance().MessageBox_OK.GetValue(), restart,
                   UI2::UIButton::ColorType::Blue);
    // There is nothing to go on with, least of all behind the loading window.
    box->OnCloseButtonClick.Add(restart);
    box->Open(LocaleType("UI.LobbyErrors.Connection.Title").GetValue(),
              LocaleType("UI.LobbyErrors.Connection.Out").GetValue());
    box->FloatOnTop();                      // the loading panel may be waiting for the reply that never comes
    IGameManager::Instance()->Disconnect(); // a battle would be taken from the other device again and again
}

// The title shows the maintenance panel from now on. A battle has a server of its own, and is played to its
// end.
void LobbySceneContext::OnCheckingServer() {
    if (IGameManager::Instance()->CurrentContextType() != GameContextType::Lobby)
        return;
    if (std::exchange(MyInfo::Instance()->CheckingServer, true))
        return;
    IGameManager::Instance()->Restart();
}

// The entry asks for everything, and whoever waits for the lost answer goes with their scene.
void LobbySceneContext::OnLostTrack() {
    const auto game = IGameManager::Instance();
    if (game->CurrentContextType() == GameContextType::Lobby)
        game->LoadGameContext(GameContextType::Lobby);
}

}
