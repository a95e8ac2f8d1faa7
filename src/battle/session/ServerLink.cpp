/*
 * Opens the connection to the game server and sends over it, turning failures into results, return
 * values or log lines. The sending methods build on one another: SendReserved may tell the player,
 * SendIfLive checks the state, and Send hands the message to the client. WhoAmI goes straight
 * through Send, so IsReconnecting does not hold it back.
 */
#include "battle/session/ServerLink.h"

#include "foundation/core/Debug.h"
#include "online/player/MyInfo.h"
#include "online/servers/ServerSelector.h"
#include "protocol/battle/WhoAmI.pb.h"
#include "ui/popups/ReconnectMessageBox.h"

namespace Net {

using namespace Engine;
using Common::Protocol::Message;

namespace {

constexpr double ConnectTimeOutSeconds = 2;

}

std::optional<Foundation::HostEntity> ServerLink::FindGameServer(const App::ServerSelector& selector) {
    try {
        return selector.GetGameServer(static_cast<int>(Lobby::MyInfo::Instance()->MatchType()));
    } catch (const Error& error) {
        Debug::LogException(error);
        return std::nullopt;
    }
}

Routine ServerLink::Connect(Foundation::HostEntity server, ConnectResult& result) {
    const Task<ConnectResult> connecting = Client->Connect(server.IPAddress, server.Port);
    // Whichever ends first wakes the routine. If the delay wins, the attempt has not ended yet and
    // counts as timed out.
    co_yield FirstOf(connecting.Shared(), Delay(ConnectTimeOutSeconds).Shared());
    if (!connecting.IsEnded()) {
        result = ConnectResult::Undefined;
        Debug::LogError("Can't connect to GameServer, TimeOut");
    } else {
        // Failure and cancellation are sorted out first, so Get is called only on an attempt that
        // ended normally.
        result = connecting.HasFailed() || connecting.IsCancelled() ? ConnectResult::Fail : connecting.Get();
        if (result == ConnectResult::Success)
            co_return;
        Debug::LogErrorFormat("Can't connect to GameServer, result : {}", NameOf(result));
    }
    // Time-out and failure both come here; only success leaves before the socket is closed.
    co_yield Client->CloseSocket();
}

void ServerLink::SendWhoAmI() {
    Common::Protocol::Battle::WhoAmI who;
    who.set_pid(Lobby::MyInfo::Instance()->Pid);
    Send(who);
}

void ServerLink::Send(const Message& message) {
    try {
        Client->Send(message);
    } catch (const Error& error) { // the server has just hung up, which reaches the handlers by itself
        Debug::LogWarning(error.what());
    }
}

bool ServerLink::SendIfLive(const Message& message) {
    if (!IsConnected() || IsReconnecting)
        return false;
    Send(message);
    return true;
}

bool ServerLink::SendReserved(const Message& message) {
    // While IsReconnecting is set on an open connection the player is told nothing, yet the result
    // is still false.
    TellIfDown(&UI2::ReconnectMessageBox::OnTriggerShot);
    return SendIfLive(message);
}

bool ServerLink::TellIfDown(void (*trigger)()) const {
    if (IsConnected())
        return false;
    trigger();
    return true;
}

}
