#include "battle/session/recovery/ReconnectManager.h"

#include "battle/session/ArenaSession.h"
#include "battle/session/LeaveBattle.h"
#include "battle/session/recovery/SessionInquiry.h"
#include "engine/reflect/Describe.h"
#include "engine/routine/Routines.h"
#include "engine/scene/Time.h"
#include "foundation/core/Debug.h"
#include "online/link/dispatch/IDispatcher.h"
#include "online/player/MyInfo.h"
#include "online/servers/ServerSelector.h"
#include "protocol/battle/ReconnectInfo.pb.h"
#include "services/analytics/CheckNetworkAlarm.h"
#include "ui/popups/ReconnectMessageBox.h"

DESCRIBE_COMPONENT(Net::ReconnectManager, (), (), ())

namespace Net {

using namespace Engine;

namespace {

constexpr int UnnoticedAttempts = 3;
constexpr float PauseAfterFailureSeconds = 1;
constexpr float PauseBetweenAttemptsSeconds = 1;
constexpr double LongestSilenceSeconds = 8; // a server may have to look for the battle first

// Whoever plays with the same account on another device takes this one's place as soon as it is back.
constexpr double ShortVisitSeconds = 3;
constexpr int MostShortVisits = 3;
constexpr double LongestInquirySeconds = 2;

void Log(std::string_view message) {
    Debug::FilterLog("ReNet", message);
}

}

void ReconnectManager::Init(Ref<ArenaSession> session, Ref<App::ServerSelector> serverSelector) {
    _session = session;
    _serverSelector = serverSelector;
}

void ReconnectManager::KeepTrying() {
    if (_retrying != nullptr && !_retrying->IsEnded())
        return;
    Log("OnLostConnection");
    Analytics::CheckNetworkAlarm::Instance()->LostConnect();
    _retrying = _session->StartRoutine(Retry());
}

void ReconnectManager::StopRetrying() {
    Routines::Stop(std::exchange(_retrying, nullptr));
    std::exchange(_attempt, {}).Complete();
    _backSince = Time::RealNow();
}

Routine ReconnectManager::Retry() {
    _session->Pings.Stop();
    _session->Link.IsReconnecting = true;
    _shortVisits = Time::RealNow() - _backSince < ShortVisitSeconds ? _shortVisits + 1 : 0;
    if (_shortVisits >= MostShortVisits) {
        _shortVisits = 0;
        co_yield AskForSession();
    }
    for (int count = 0; count < RECONNECT_RETRY_COUNT; ++count) {
        // What has come through it and still waits would pass for the word of the new one.
        co_yield _session->Link.Client->CloseSocket();
        Log(fmt::format("=== Reconnect retry : {} ", count));
        if (count >= UnnoticedAttempts)
            UI2::ReconnectMessageBox::OnTriggerLongDisconnect();
        co_yield Attempt();
        if (_session->Link.IsConnected()) {
            Log("is connected");
            co_yield WhileServerAnswers();
        }
        if (!_session->Link.IsConnected()) // else its time is up, and an answer must not come in between
            co_yield RealSeconds{PauseBetweenAttemptsSeconds};
        if (_session->HasResult())
            co_return Log("Arena is end");
        if (_session->IsGivenUp)
            co_return LeaveBattle::AtOnce();
    }
    LeaveBattle::ForNow();
}

// A bad line has short visits too, and the opponent does not wait long: an answer may come later.
Routine ReconnectManager::AskForSession() {
    if (_inquiry == nullptr || _inquiry->IsEnded())
        _inquiry = _session->StartRoutine(SessionInquiry::Ask());
    const double since = Time::RealNow();
    while (!_inquiry->IsEnded() && Time::RealNow() - since < LongestInquirySeconds)
        co_yield NextFrame{};
}

Task<> ReconnectManager::RefreshConnection() {
    if (_session->HasResult())
        return CompletedTask();
    KeepTrying(); // two attempts would close each other's socket
    return _attempt;
}

// With its pause after a failure.
Routine ReconnectManager::Attempt() {
    ConnectResult result{};
    if (const auto server = ServerLink::FindGameServer(*_serverSelector))
        co_yield _session->Link.Connect(*server, result);
    if (result == ConnectResult::Success) {
        Common::Protocol::Battle::ReconnectInfo back;
        back.set_pid(Lobby::MyInfo::Instance()->Pid);
        _session->Link.Send(back);
    } else {
        co_yield RealSeconds{PauseAfterFailureSeconds};
    }
    std::exchange(_attempt, {}).Complete();
}

// No ping watches the connection until the battle has caught up: their echoes would wait behind all that was
// missed. So a server that takes the connection and then hangs up or falls silent is noticed here. While a
// long message arrives in pieces, it is neither.
Routine ReconnectManager::WhileServerAnswers() {
    const IDispatcher& dispatcher = *_session->Dispatcher;
    int lastCount = dispatcher.ReadCount();
    double heardAt = Time::RealNow();
    while (_session->Link.IsConnected() && Time::RealNow() - heardAt < LongestSilenceSeconds) {
        co_yield NextFrame{};
        const int count = dispatcher.ReadCount();
        if (std::exchange(lastCount, count) != count || dispatcher.HasWaitingMessage())
            heardAt = Time::RealNow();
    }
}

}
