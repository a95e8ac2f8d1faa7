#pragma once

#include "foundation/shared/Types.h"
#include "online/service/models/ClanModels.h"

#include <string_view>

// What the members of a clan publish on its channel. A field's name is its key in the JSON.
namespace Social {

enum class MessageType : uint8_t {
    Default, // what a player wrote
    Join,
    Leave,
    Kick,
    Emoticon,
    FriendlyBattleCreate,
    FriendlyBattleCancel,
    FriendlyBattleResult,
    UpdateMemberInfo,
    UpdateInfo, // the clan's settings have changed
    ShareDeck,
};

// Its type tells the class. Only the sender is vouched for: all the rest is whatever they sent.
struct BaseMessage {
    int64_t Sender = 0; // filled in on receipt
    Social::MessageType MessageType = Social::MessageType::Default;
    std::string Message; // the text, or the name of the emoticon
    int64_t SendAt = 0;  // ticks of the sender's UTC clock
};
using MessageBatch = std::vector<std::shared_ptr<const BaseMessage>>;

// Somebody has come or gone.
struct MembershipMessage : BaseMessage {
    std::string Nickname;
    int64_t OidAccount = 0;
};
using JoinMessage = MembershipMessage;
using LeaveMessage = MembershipMessage;
using KickMessage = MembershipMessage;
using EmoticonMessage = BaseMessage;

struct FriendlyBattleCreateMessage : BaseMessage {
    std::string RoomToken;
    int Elo = 0;
    Common::Types::FriendlyMatchGameType GameType{};
};

struct FriendlyBattleCancelMessage : BaseMessage {
    std::string RoomToken;
};

struct FriendlyBattleResultMessage : BaseMessage {
    struct DeckInfo {
        int Id = 0;
        int Level = 0;
    };
    struct PlayerInfo {
        int ArenaPoint = 0;
        bool IsWin = false;
        std::string PlayerId; // the nickname
        DeckInfo Summoner;
        std::vector<DeckInfo> Monsters;
        std::vector<DeckInfo> Skills;
    };

    std::string RoomToken;
    Common::Types::FriendlyMatchGameType GameType{};
    PlayerInfo Black;
    PlayerInfo White;
};

struct UpdateMemberMessage : BaseMessage {
    int64_t OidAccount = 0;
    std::string Nickname;
    Lobby::Clan::Grade Grade{};
    bool IsPromote = false;
};

struct ShareDeckMessage : BaseMessage {
    std::vector<int> Deck; // card ids in the order of the slots
};

// The first four fields of a message that is sent now.
BaseMessage NewMessage(MessageType type, std::string text = {});
// `message` must be of the class that its type tells.
std::string WriteMessage(const BaseMessage& message);
// A text without braces around it is what a player wrote. None, and a log line, for what cannot be read.
std::shared_ptr<const BaseMessage> ReadMessage(std::string_view sender, std::string_view text);

}
