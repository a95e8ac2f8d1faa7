#pragma once

#include "engine/base/DateTime.h"
#include "online/requests/AbstractLobbyHandler.h"

namespace Lobby {

class LobbyEntry;

// The handler that talks to the lobby service: it logs in, sends what the gates let through, and keeps the
// clocks by which shop, quests and daily gifts are fetched anew.
class LobbyHandler final : public AbstractLobbyHandler {
public:
    LobbyHandler();

    void EnterLobby() override;
    // A first login that also names the account.
    void LoginWithNickName(const std::string& nickName);
    int Send(const char* path, Gate gate, MessageData body, Foundation::PathVariables variables) override;

protected:
    void Created() override;
    void FrameStep() override;
    void Paused(bool paused) override;
    void Quitting() override;

private:
    LobbyEntry& _entry;
    Engine::DateTime _second; // in which the clocks were last looked at
};

}
