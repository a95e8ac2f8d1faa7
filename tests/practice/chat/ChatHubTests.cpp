/*
 * Tests the chat from the client's side against a running hub: made-up members, invitations,
 * history, admission, and a lost or flooded connection. EnterChat starts the hub, logs in and
 * gathers everything received in heard, which the tests clear before waiting for something new.
 * AwaitChat runs the frames in which hub and client get to work, whereas Later only moves the
 * clock.
 */
#include "online/requests/chat/HubLine.h"
#include "online/requests/chat/ParleyChatManager.h"
#include "online/requests/clan/ClanRequests.h"
#include "online/requests/clan/MemberRequests.h"
#include "online/requests/clan/MyClan.h"
#include "practice/chat/ChatHub.h"
#include "tests/online/support/OnlineTest.h"

#include <gmock/gmock.h>

namespace {

using namespace Social;
using Chat = ParleyChatManager;
using Engine::TimeSpan;
using Practice::Service::World;

// The real chat client and the hub, over TCP.
class ChatHubTest : public OnlineTest {
protected:
    void EnterChat() {
        // The hub must exist before the login, and the listener is added before it too, so that
        // the first lines are not missed.
        Hub();
        Chat::AddReceivedAction(
            [this](const MessageBatch& batch) { heard.insert(heard.end(), batch.begin(), batch.end()); });
        LogIn(Profile::Veteran);
        AwaitChat([] { return Chat::GetOnlineMemberCnt() > 0; });
    }
    // Waits until the last message heard is of this type, which is what makes the callers' casts
    // valid. The reference points into heard, so a later call, which clears it, ends its life.
    const BaseMessage& AwaitA(MessageType type) {
        heard.clear();
        AwaitChat([&] { return !heard.empty() && heard.back()->MessageType == type; });
        return *heard.back();
    }
    // Whether it is let in, and then stays in.
    bool Connects(const std::string& appId, int channel, int64_t user) {
        // The old connection is closed first, so that the outcome is that of the new attempt.
        Chat::Disconnect();
        Step();
        bool isAnswered = false;
        Chat::Connect(appId, "1", std::to_string(channel), std::to_string(user),
                      [&](bool) { isAnswered = true; });
        AwaitChat([&] { return isAnswered; });
        // The first answer is not enough, as the hub may still close the connection. Only a line
        // heard after this point, or the loss of the connection, settles it.
        heard.clear();
        AwaitChat([&] { return !Chat::IsConnected() || !heard.empty(); });
        return Chat::IsConnected();
    }

    MessageBatch heard;
};

TEST_F(ChatHubTest, AMadeUpMemberAnswersSharesADeckAndOffersABattle) {
    EnterChat();
    // Waits for all four to be online before speaking.
    AwaitChat([] { return Chat::GetOnlineMemberCnt() == 4; });
    heard.clear();
    Chat::Send("안녕하세요");
    // The player's own line comes back first, then one member's reply.
    AwaitChat([&] { return heard.size() == 2; });
    EXPECT_EQ(heard[0]->Sender, Me().Pid);
    EXPECT_EQ(heard[1]->Message, "안녕하세요! 반가워요.");

    Chat::Send("Your deck, please");
    EXPECT_EQ(static_cast<const ShareDeckMessage&>(AwaitA(MessageType::ShareDeck)).Deck.size(), 9u);

    Chat::Send("A battle?");
    // A copy, since the next AwaitA clears the message it came from.
    const auto offer =
        static_cast<const FriendlyBattleCreateMessage&>(AwaitA(MessageType::FriendlyBattleCreate));
    // The offer also stands as a search in the service's world, and must vanish from there when it
    // is cancelled.
    const auto isWaiting = [&] {
        return Service().Look([&](const World& world) { return world.Searches.contains(offer.Sender); });
    };
    EXPECT_TRUE(isWaiting());
    Later(TimeSpan::FromMinutes(2));
    AwaitA(MessageType::FriendlyBattleCancel);
    EXPECT_FALSE(isWaiting());
}

TEST_F(ChatHubTest, AnInvitedPlayerComesAfterAMinuteAndTheChatHearsOfIt) {
    EnterChat();
    // The world must have somebody without a clan, as the search result is used unchecked.
    const int64_t guest = Service().Look([](const World& world) {
        return std::ranges::find_if(world.Population,
                                    [&](const auto& player) { return !world.ClanOf(player.Pid); })
            ->Pid;
    });
    StayApart(); // the clan's page, which hears of it too, is not there
    Clans().Members().InviteClan(guest, MyClan::Id());
    Later(TimeSpan::FromSeconds(60));
    // Called only for its Edit of the service after the jump in time; the record is dropped.
    Record();
    EXPECT_EQ(static_cast<const JoinMessage&>(AwaitA(MessageType::Join)).OidAccount, guest);
}

TEST_F(ChatHubTest, TheLastFiftyLinesOutliveARestart) {
    // Otherwise the members' replies would be counted among the 53 lines.
    Hub().Members.AreSilent = true;
    EnterChat();
    for (int line = 1; line <= 53; ++line)
        Chat::Send(std::to_string(line));
    AwaitChat([&] { return heard.size() == 53; });
    RestartBoth();
    heard.clear();
    EnterChat();
    AwaitChat([&] { return heard.size() == 50; });
    // Of 53 lines the first three are gone, so the oldest one kept is 4.
    EXPECT_EQ(heard.front()->Message, "4");
}

TEST_F(ChatHubTest, NobodySpeaksUnderAnotherNameOrInAnotherClan) {
    EnterChat();
    const std::string hub = "127.0.0.1:" + std::to_string(Hub().Port()) + '/';
    const std::string ticket =
        Service().Look([](const World& world) { return world.ChatTickets.at(Me().Pid); });
    // Each of these three attempts changes one part of the connection accepted further down: the
    // user, the ticket, or the clan.
    EXPECT_FALSE(Connects(hub + ticket, MyClan::Id(), Me().MyClanInfo->Members.at(1)->OidAccount));
    EXPECT_FALSE(Connects(hub + "guessed", MyClan::Id(), Me().Pid));
    EXPECT_FALSE(Connects(hub + ticket, 101, Me().Pid));
    // No address at all, no host or ticket, and a port above 65535, the highest there is.
    for (const char* nonsense : {"", "/", "127.0.0.1:99999/x"})
        EXPECT_FALSE(Connects(nonsense, MyClan::Id(), Me().Pid));
    EXPECT_TRUE(Connects(hub + ticket, MyClan::Id(), Me().Pid));

    StayApart(); // only the hub learns of this
    Service().Edit(
        [](World& world) { world.ClanOf(Me().Pid)->Members.erase(world.ClanOf(Me().Pid)->Members.begin()); });
    // Later runs no frame, and the hub is polled once a frame, so each jump needs a Step for the
    // hub to notice it.
    for (int look = 0; look < 2; ++look) {
        Later(TimeSpan::FromSeconds(10));
        Step();
    }
    AwaitChat([] { return !Chat::IsConnected(); });
}

TEST_F(ChatHubTest, AHubThatGoesAwayOrFloodsIsSurvived) {
    EnterChat();
    Hub().SetDown(true);
    AwaitChat([] { return !Chat::IsConnected(); });
    Chat::Send("Anybody?");
    Clans().Clans().RequestMyClanInfo();
    // Makes sure that an attempt has failed while the hub was down, before it comes back.
    AwaitChat([&] { return log.Has("Connect failed"); });
    Hub().SetDown(false);
    heard.clear();
    // Any line heard now proves that the client has connected again by itself.
    AwaitChat([&] { return !heard.empty(); });

    Chat::Send(std::string(HubLine::MostBytes, 'a'));
    heard.clear();
    // Together 200,000 bytes. One frame may bring fewer than five of the lines, but the others
    // must follow without loss.
    for (int line = 0; line < 20; ++line)
        Hub().Publish(MyClan::Id(), 7, std::string(10'000, 'a'));
    Step();
    EXPECT_LT(heard.size(), 5u);
    AwaitChat([&] { return heard.size() == 20; });

    // Unlike the twenty shorter lines, a text of this length is expected to end the connection.
    Hub().Publish(MyClan::Id(), 7, std::string(HubLine::MostBytes, 'a'));
    AwaitChat([] { return !Chat::IsConnected(); });
}

}
