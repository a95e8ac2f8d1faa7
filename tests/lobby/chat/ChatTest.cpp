/*
 * Puts the clan's chat page on a small stage of its own over a fake chat client, and plays
 * messages into it. OpenChat has to run first, since it sets the client and the page that the
 * other helpers and the tests work with.
 */
#include "tests/lobby/chat/ChatTest.h"

void ChatTest::OpenChat() {
    Hub();
    // Installed before the login, so that the fake is in place when the player comes online.
    chat = FakeChatClient::Install();
    LogIn(Profile::Veteran);
    page = Build<Social::ClanChatView>(R"(
        <Object name="Tab" fill="parent">
          <Picture color="@Sky"/>
          <Object name="Pages" fill="parent" margins="0 130 0 200"><Use asset="ui2/clan:ChatPage"/></Object>
        </Object>)");
    page->Init();
    page->OnClanInfo();
    page->Active();
    Step(2);
}

Lobby::MemberModel& ChatTest::Member(size_t place) {
    return *Me().MyClanInfo->Members.at(place);
}

void ChatTest::Hear(int64_t sender, const Social::BaseMessage& message) {
    chat->Deliver(sender, message);
    Step();
}

void ChatTest::Hear(int64_t sender, const std::string& words) {
    Hear(sender, Social::NewMessage(Social::MessageType::Default, words));
}

void ChatTest::Echo() {
    // The exchange empties Published before the first delivery. A message published in answer is
    // thus kept for the next Echo and does not change the list under the loop.
    for (const std::string& text : std::exchange(chat->Published, {}))
        chat->Deliver({std::to_string(Me().Pid)}, {text});
    Step();
}
