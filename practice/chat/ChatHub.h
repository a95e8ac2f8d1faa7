#pragma once

#include "practice/chat/MadeUpMembers.h"
#include "practice/sockets/Listener.h"

#include <list>
#include <set>

namespace Social {
struct HubLine;
}

namespace Practice {

class LobbyService;

// Plays the chat service: a channel for each clan, open to its members, whose last lines the world keeps. It
// vouches for the sender of a text and reads none of it; the made-up members do.
//
//     ChatHub hub(lobby); // from now on the lobby service hands out its address
//     hub.Poll();         // again and again
class ChatHub {
public:
    explicit ChatHub(LobbyService& lobby);

    int Port() const { return _listener.Port(); }
    void Poll();

    // As if this player had published it, whatever it is.
    void Publish(int clanId, int64_t sender, const std::string& text);
    // Hangs up on everybody, and lets nobody in until it is up again.
    void SetDown(bool isDown);

    MadeUpMembers Members;

private:
    struct Session {
        std::unique_ptr<Connection> Link;
        int64_t Pid = 0; // 0 before the hello
        int ClanId = 0;  // 0 before the subscription
        int Status = 0;
        bool WasMissed = false; // among the members, at the last look
        std::set<std::string> Friends;
    };

    void Read(Session& session);
    // False when the session has to end.
    bool Handle(Session& session, const Social::HubLine& line);
    bool Greet(Session& session, const Social::HubLine& hello);
    bool Subscribe(Session& session, const Social::HubLine& request);
    void AddFriends(Session& session, const std::vector<std::string>& users);
    void SetStatus(Session& session, int status);
    void DropWhoHasLeft();

    LobbyService& _lobby;
    Listener _listener;
    std::list<Session> _sessions;
    Engine::DateTime _nextLook;
};

}
