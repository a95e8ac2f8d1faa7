#pragma once

#include <span>
#include <string_view>

namespace Common::Protocol {

enum class Route {
    ToServer,
    ToClient,
    BothWays,
    BetweenServers, // the client neither sends nor reads it
    Inside,         // only travels in other messages
};

// One kind of message that travels in a battle.
struct MessageInfo {
    std::string_view Name;
    Route Way;
    // Part of keeping the session up rather than of the battle. All others that the server sends are counted,
    // so that a client which comes back can say which was its last.
    bool IsControl = false;
};

std::span<const MessageInfo> BattleMessages();
// None when the battle has no such message.
const MessageInfo* FindBattleMessage(std::string_view name);

}
