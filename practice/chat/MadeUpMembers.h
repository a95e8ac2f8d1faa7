#pragma once

#include "engine/base/DateTime.h"

#include <functional>
#include <map>
#include <string>

namespace Social {
struct BaseMessage;
}

namespace Practice {

class ChatHub;
class LobbyService;

namespace Service {
struct Clan;
struct Player;
struct World;
}

// What made-up players do in the chat of their clan. The first of them answers each line after a moment: in
// turn with words, with a deck, with a friendly battle and with an emoticon, or with what the line asks for.
// They take up a friendly battle that nobody else has.
class MadeUpMembers {
public:
    MadeUpMembers(LobbyService& lobby, ChatHub& hub) : _lobby(lobby), _hub(hub) {}

    // A few lines for a chat that has none.
    void MakeUpHistory(Service::World& world, Service::Clan& clan) const;
    void Hear(int clanId, int64_t sender, const std::string& text);
    void Poll();

    bool AreSilent = false;

private:
    // Under the service's lock. Gives what the member publishes; empty for nothing.
    using Deed = std::function<std::string(Service::World& world, const Service::Player& member)>;
    struct Plan {
        int ClanId;
        Deed Do;
    };

    void Later(double seconds, int clanId, Deed deed);
    void CarryOut(const Plan& plan);
    void Answer(int clanId, const std::string& words);
    void OfferBattle(int clanId);
    void TakeUpBattle(int clanId, int64_t host, const std::string& roomToken);
    void AnnounceNewMembers();

    LobbyService& _lobby;
    ChatHub& _hub;
    std::multimap<Engine::DateTime, Plan> _plans;
    int _answers = 0;
};

}
