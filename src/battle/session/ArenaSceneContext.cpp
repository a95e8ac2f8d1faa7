/*
 * Carries a live battle from its loaded scenes to the way out. AllSceneLoadComplete makes the
 * session, EnterContext connects it or hands that to the reconnecting, and Update steps it.
 * LeaveContext closes the socket, drops the session and returns a task that ends once the closing
 * has settled. Update, Disconnect and RefreshConnection bear a missing session; EnterContext does
 * not, so InitControllers must have run before it.
 */
#include "battle/session/ArenaSceneContext.h"

#include "battle/core/world/FrameController.h"
#include "battle/mission/MissionController.h"
#include "battle/session/ArenaSession.h"
#include "battle/session/LeaveBattle.h"
#include "battle/session/recovery/ReconnectManager.h"
#include "engine/routine/Routines.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Time.h"
#include "foundation/core/CoroutineManager.h"
#include "foundation/core/Debug.h"
#include "online/link/NetClient.h"
#include "online/link/dispatch/MessageDispatcher.h"
#include "online/player/MyInfo.h"
#include "online/servers/ServerSelector.h"
#include "presentation/effects/EffectManager.h"
#include "services/analytics/AnalyticsMgr.h"
#include "ui/loading/LoadingPanel.h"
#include "ui/popups/ReconnectMessageBox.h"

namespace Net {

using namespace Engine;

namespace {

constexpr int ConnectAttempts = 20;
constexpr float PauseAfterRefusalSeconds = 1;

}

ArenaSceneContext::ArenaSceneContext(std::string mainSceneName, const std::vector<std::string>& subSceneNames,
                                     Ref<App::ServerSelector> serverSelector)
    : AbstractSceneContext(std::move(mainSceneName)), _serverSelector(serverSelector) {
    AddSubScene(subSceneNames);
}

bool ArenaSceneContext::IsConnected() const {
    return _session && _session->Link.IsConnected();
}

void ArenaSceneContext::AllSceneLoadComplete() {
    const auto dispatcher = std::make_shared<MessageDispatcher>();
    InitControllers(dispatcher, NetClient::Create(dispatcher), &::Battle::MissionController::Create);
}

void ArenaSceneContext::InitControllers(std::shared_ptr<IDispatcher> dispatcher,
                                        std::shared_ptr<INetSender> client,
                                        ::Battle::MissionMaker makeMission) {
    FinishLeaving(); // of the battle before, which would otherwise stop this one's routines
    SetLoaded();
    Presentation::EffectManager::Instance()->Clear();
    _session = ArenaSession::Create(std::move(dispatcher), std::move(client), std::move(makeMission));
}

void ArenaSceneContext::EnterContext() {
    // Coming back to a battle makes no first connection here: once Reconnects is set, the
    // session's Update sees that the link is down and asks for a new one.
    if (Lobby::MyInfo::Instance()->IsReturningToBattle())
        return StayConnected();
    LeaveBattle::ForgetGap();
    _connecting = _session->StartRoutine(Connect(_session));
}

// From now on somebody reconnects whenever there is no connection.
void ArenaSceneContext::StayConnected() {
    const auto screen = Scenes::Find("InGame");
    // Without that scene or its manager this stays null, and a lost connection is then not
    // retried.
    _session->Reconnects = screen ? screen->Get<ReconnectManager>() : nullptr;
    if (_session->Reconnects)
        _session->Reconnects->Init(_session, _serverSelector);
}

// Makes up to 20 attempts. A Fail is followed by a pause of one real second, the last one too, so
// 20 of them take at least 20 seconds before the battle is left. Another result that is no success
// goes straight to the next attempt.
Routine ArenaSceneContext::Connect(Ref<ArenaSession> session) {
    const auto server = ServerLink::FindGameServer(*_serverSelector);
    if (!server)
        co_return LeaveBattle::Disconnected();
    Debug::LogFormat("Connecting to GameServer, {}:{}", server->IPAddress, server->Port);
    for (int attempt = 0; attempt < ConnectAttempts; ++attempt) {
        ConnectResult result{};
        co_yield session->Link.Connect(*server, result);
        if (result == ConnectResult::Success) {
            // Not before the first success: with Reconnects set, the session's Update would start
            // reconnecting beside this loop.
            StayConnected();
            session->Pings.StartCheck();
            co_return session->Link.SendWhoAmI();
        }
        if (result == ConnectResult::Fail)
            co_yield RealSeconds{PauseAfterRefusalSeconds};
    }
    Debug::LogError("Failed to Connect GameServer");
    LeaveBattle::Disconnected();
}

void ArenaSceneContext::Update() {
    if (_session)
        _session->Update();
}

Task<> ArenaSceneContext::RefreshConnection() {
    return _session && _session->Reconnects ? _session->Reconnects->RefreshConnection() : CompletedTask();
}

Task<> ArenaSceneContext::Disconnect() {
    // The first connection may still be under way, and its loop must not open a link again behind
    // the closing.
    Routines::Stop(_connecting);
    if (!_session)
        return CompletedTask();
    _session->Pings.Stop();
    // Cleared before the socket closes, or the session's next Update would take the closed link
    // for a lost one and try to bring it back.
    if (const auto reconnects = std::exchange(_session->Reconnects, nullptr))
        reconnects->StopRetrying();
    return _session->Link.Client->CloseSocket();
}

Task<> ArenaSceneContext::LeaveContext() {
    // A leave that is still pending ends here, because _left and _leaving have room for one.
    FinishLeaving();
    // At once: in the middle of a recovery nobody would step the routine that loads the next scenes.
    Foundation::CoroutineManager::Release();
    Analytics::AnalyticsMgr::SetOnRecovery(false);
    if (UI2::LoadingPanel::IsInit())
        UI2::LoadingPanel::Instance()->Hide();
    // Has to come before the session is dropped, since it reaches the link and the pings through
    // _session.
    const Task<> disconnected = Disconnect();
    _session = nullptr;
    _left = {};
    _leaving = Routines::Start(Leave(disconnected), this);
    return _left;
}

Routine ArenaSceneContext::Leave(Task<> disconnected) {
    co_yield While{[disconnected] { return !disconnected.IsEnded(); }};
    co_yield NextFrame{}; // what the closing has set off comes first
    co_yield NextFrame{};
    FinishLeaving();
}

// Does its work once for each leave, for whoever comes first: Leave after its waiting, or the next
// InitControllers or LeaveContext. TryComplete fails when _left has already ended, and the rest is
// skipped.
void ArenaSceneContext::FinishLeaving() {
    if (!_left.TryComplete())
        return;
    // Ends a Leave that is still waiting when the call came from elsewhere.
    Routines::Stop(_leaving);
    Debug::FilterLog("ReNet", fmt::format("LeaveContext : {}", Time::Scale()));
    if (Time::Scale() != 1)
        Debug::LogWarningFormat("ArenaSceneContext leave context time scale : {}", Time::Scale());
    if (const auto clock = ::Battle::FrameController::Current())
        clock->Speed.Reset();
    UI2::ReconnectMessageBox::CloseMsgBox();
}

void ArenaSceneContext::OnApplicationQuit() {
    // Nobody waits for the returned task here.
    Disconnect();
}

}
