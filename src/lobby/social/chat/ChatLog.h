#pragma once

#include "lobby/social/chat/ChatInfo.h"

#include <deque>

namespace Social {

// The rows of the clan chat, made from its messages, and what these mean for the player. Anybody in the
// channel can send anything: only who sent it is known.
class ChatLog {
public:
    static constexpr size_t MostRows = 1000; // the oldest go

    struct Consequences {
        bool HaveRowsGone = false;
        // Only of what has just been sent: each connection brings the last messages again.
        bool HasClanChanged = false; // its settings or members, or so somebody says
        bool HasPlayerLeft = false;
        bool IsPlayerKickedOut = false;
    };
    Consequences Add(const MessageBatch& batch);
    // For a member list that has come after a newcomer's first line. Whether any row has changed.
    bool NameSenders();
    void Clear() { _infos.clear(); }

    // The oldest first.
    const std::deque<ChatInfo>& Rows() const { return _infos; }

private:
    // False when it is there already.
    bool AddRow(ChatInfo row);
    bool IsJoinTold(const ChatInfo& join) const;
    // Whether there was one.
    bool RemoveFriendlyBattleCreateMessage(const std::string& targetRoomToken);

    std::deque<ChatInfo> _infos;
};

}
