#pragma once

#include "online/requests/chat/ChatMessages.h"

#include <optional>

namespace Social {

// One row of the chat. Its texts are fit to be shown.
struct ChatInfo {
    enum class ChatMessageType {
        NomalMy,
        NomalYou,
        System,
        NewLine,
        Battle,
        BattleResult,
        ClanWar,
        EmoticonMy,
        EmoticonYou,
        ShareDeck,
    };
    // A friendly battle that waits for a guest.
    struct Invitation {
        std::string RoomToken;
        int ArenaPoint = 0;
        Common::Types::FriendlyMatchGameType GameType{};

        friend bool operator==(const Invitation&, const Invitation&) = default;
    };

    // None for a message that makes no row.
    static std::optional<ChatInfo> Of(const BaseMessage& message);

    bool IsMine() const;
    // "5 min ago"
    std::string TimeText() const;
    // Both come from one message.
    bool Repeats(const ChatInfo& other) const;

    ChatMessageType Type{};
    int64_t SenderId = 0;
    std::string Sender; // the nickname
    Lobby::Clan::Grade Grade{};
    std::string Message;
    int64_t UnixTimeStamp = 0; // in ticks, for all its name

    // Each for its type.
    Lobby::Clan::SystemMessage SystemType{};
    std::string TargetNickname;
    int64_t TargetId = 0; // of who has joined or left
    Invitation Battle;
    std::shared_ptr<const FriendlyBattleResultMessage> MatchResult;
    std::vector<int> Deck;
};

}
