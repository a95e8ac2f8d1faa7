#pragma once

#include "lobby/social/chat/ClanChatView.h"
#include "tests/lobby/tab/TabTest.h"
#include "tests/online/support/FakeChatClient.h"

// The chat page alone, open, of a veteran who is the master of a clan. Its messages come from the test.
class ChatTest : public TabTest {
protected:
    void OpenChat();

    // By the order of joining: 0 is the player, 1 a manager, the others are members.
    static Lobby::MemberModel& Member(size_t place);
    // It has arrived on return.
    void Hear(int64_t sender, const Social::BaseMessage& message);
    void Hear(int64_t sender, const std::string& words);
    // What the player has published comes back, as it does from a channel.
    void Echo();

    std::shared_ptr<FakeChatClient> chat;
    Engine::Ref<Social::ClanChatView> page;
};
