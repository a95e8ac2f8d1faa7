#pragma once

#include <string>

namespace Practice {

class ChatHub;
class ContentHost;
class LobbyService;
namespace Game {
class GameServer;
}

// Lets the services misbehave in the way of that name. `device` is the client's data folder; only a full disk
// touches it. Throws, with all names, for one that is not known.
void OrderFailure(const std::string& name, ContentHost& host, LobbyService& lobby, Game::GameServer& battles,
                  ChatHub& chat, const std::string& device);

}
