#include "online/link/NetClient.h"

#include "engine/base/MainThread.h"
#include "online/link/channel/ActiveLoop.h"
#include "online/link/channel/Channel.h"
#include "online/link/dispatch/LocalMessageDispatcher.h"
#include "online/link/dispatch/MessageDispatcher.h"
#include "practice/sockets/Listener.h"
#include "protocol/battle/FinishTurn.pb.h"
#include "protocol/battle/Ping.pb.h"
#include "protocol/battle/ReservedMatch.pb.h"
#include "protocol/frames/MessageEncoder.h"
#include "protocol/frames/MessageId.h"
#include "tests/protocol/MakeFromText.h"
#include "tests/support/CaughtLog.h"

#include <gtest/gtest.h>

#include <chrono>
#include <semaphore>

namespace Net {
namespace {

using namespace Common::Protocol;
using namespace Common::Protocol::Battle;
using Engine::Platform::AddressFamily;
using Engine::Platform::HostAddress;

class Listening : public Engine::Object {
public:
    const MessageHandlers& GetMessageHandlers() const {
        static const MessageHandlers handlers = {
            BindMessage<&Listening::OnPing>(),
            BindMessage<&Listening::OnTurn>(),
            CheckDispatchMethod<&Listening::CanTakeTurn>(),
        };
        return handlers;
    }

    std::string Heard;
    bool TakesTurns = true;

private:
    void OnPing(const Ping& ping) { Heard += "ping "; }
    bool CanTakeTurn(const FinishTurn& turn) const { return TakesTurns; }

    void OnTurn(const std::shared_ptr<const FinishTurn>& turn) {
        if (turn->turn_count() < 0)
            throw Engine::FormatError("no such turn");
        Heard += std::to_string(turn->turn_count()) + " ";
    }
};

FinishTurn Turn(int count) {
    FinishTurn turn;
    turn.set_turn_count(count);
    return turn;
}

std::string FrameOf(const Message& message) {
    return MessageEncoder::Encode(MessageEncoder::MakePayload(message));
}

class NetClientTest : public testing::Test {
protected:
    NetClientTest() { _dispatcher->RegisterHandler(*_handler); }

    std::shared_ptr<NetClient> NewClient() {
        return NetClient::Create(_dispatcher, [this](const std::string&) {
            _lookUp = {};
            if (!_isNetworkSlow)
                _lookUp.Complete(_addresses);
            return _lookUp;
        });
    }

    template <class Condition>
    void PollUntil(Condition hasHappened) {
        const auto giveUp = std::chrono::steady_clock::now() + std::chrono::seconds(20);
        while (!hasHappened()) {
            if (std::chrono::steady_clock::now() > giveUp)
                throw std::runtime_error("it did not happen; heard: " + _handler->Heard);
            if (_peer != nullptr)
                _peer->Poll();
            Engine::MainThread::RunPosted();
            _dispatcher->PollMessage();
            std::this_thread::sleep_for(std::chrono::microseconds(200));
        }
    }

    void ExpectToHear(const std::string& expected) {
        PollUntil([&] { return _handler->Heard.size() >= expected.size(); });
        EXPECT_EQ(std::exchange(_handler->Heard, {}), expected);
    }

    void ExpectTheEnd() {
        PollUntil([&] { return !_client->IsConnected(); });
    }

    ConnectResult TryToConnect() {
        const auto attempt = _client->Connect("game.example", _listener.Port());
        PollUntil([&] { return attempt.IsEnded(); });
        return attempt.Get();
    }

    void Connect() {
        ASSERT_EQ(TryToConnect(), ConnectResult::Success);
        PollUntil([&] { return (_peer = _listener.Accept()) != nullptr; });
    }

    void Say(std::string_view bytes) {
        _peer->Send(bytes);
        _peer->Poll();
    }

    bool _isNetworkSlow = false; // the test ends the look-up
    Engine::Task<NetClient::Addresses> _lookUp;
    std::vector<HostAddress> _addresses = {{AddressFamily::IPv4, "127.0.0.1"}};
    Practice::Listener _listener;
    std::unique_ptr<Practice::Connection> _peer;
    std::shared_ptr<Listening> _handler = std::make_shared<Listening>();
    std::shared_ptr<MessageDispatcher> _dispatcher = std::make_shared<MessageDispatcher>();
    std::shared_ptr<NetClient> _client = NewClient();
};

TEST_F(NetClientTest, MessagesArriveInOrderHoweverTheBytesAreCutAndPingsAreNotCounted) {
    Connect();
    _dispatcher->ClearAllHandlers();
    _dispatcher->RegisterHandler(*_handler);
    EXPECT_EQ(_dispatcher->LastReceivedIndex(), -1);

    for (const char byte : FrameOf(Turn(300)) + FrameOf(MakeFromText<Ping>("serial: 1"))) {
        Say({&byte, 1});
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
    Say(FrameOf(Turn(2)) + FrameOf(Turn(3)));
    ExpectToHear("300 ping 2 3 ");
    EXPECT_EQ(_dispatcher->LastReceivedIndex(), 2);
}

TEST_F(NetClientTest, ADamagedMessageIsAskedForAgainAndWhatIsMeantSoIsPassedOverAndCounted) {
    const int before = _dispatcher->LastReceivedIndex();
    Connect();
    const std::string damaged = MessageEncoder::Encode(MessageEncoder::MakePayload(Turn(1)) + "\x08");
    Say(MessageEncoder::Encode("of an unknown kind") + MessageEncoder::Encode("ab") + FrameOf(Turn(5)) +
        damaged + FrameOf(Turn(7)));
    ExpectToHear("5 ");
    ExpectTheEnd();
    EXPECT_EQ(_dispatcher->LastReceivedIndex(), before + 2);

    Connect();
    Say(damaged + FrameOf(Turn(7)));
    ExpectToHear("7 ");
    EXPECT_EQ(_dispatcher->LastReceivedIndex(), before + 4);
    Say("\xFF\xFF\xFF\xFF\x0F" + FrameOf(Turn(8)));
    ExpectTheEnd();
    EXPECT_EQ(_handler->Heard, "");
}

TEST_F(NetClientTest, WhatAConnectionLeftBehindAGateIsForgottenWithTheNext) {
    const int before = _dispatcher->LastReceivedIndex();
    Connect();
    _handler->TakesTurns = false;
    Say(FrameOf(Turn(1)) + FrameOf(MakeFromText<Ping>("serial: 1")) + FrameOf(Turn(2)));
    _peer->Close();
    ExpectTheEnd();
    EXPECT_EQ(_dispatcher->LastReceivedIndex(), before + 2);
    EXPECT_TRUE(_dispatcher->IsWaiting(Turn(0)));

    Connect();
    EXPECT_EQ(_dispatcher->LastReceivedIndex(), before) << "They are asked for once more";
    _handler->TakesTurns = true;
    Say(FrameOf(Turn(1)));
    ExpectToHear("1 ");
}

TEST_F(NetClientTest, AGateHoldsBackAllBehindItsMessageAndAFailingHandlerLosesOne) {
    Connect();
    _handler->TakesTurns = false;
    const int before = _dispatcher->LastReceivedIndex();
    Say(FrameOf(Turn(-1)) + FrameOf(MakeFromText<Ping>("serial: 1")) + FrameOf(Turn(2)));
    PollUntil([&] { return _dispatcher->LastReceivedIndex() == before + 2; });
    _dispatcher->PollMessage();
    EXPECT_EQ(_handler->Heard, "");

    _handler->TakesTurns = true;
    EXPECT_THROW(_dispatcher->PollMessage(), Engine::FormatError);
    ExpectToHear("ping 2 ");
}

TEST_F(NetClientTest, MoreThanTheSystemTakesAtOnceLeavesWholeAndInOrder) {
    Connect();
    std::string expected;
    for (int count = 1; count <= 60; ++count) {
        ReservedMatch large;
        large.set_arena_token(std::string(200'000, static_cast<char>('A' + count)));
        _client->Send(large, count % 3 == 0);
        _client->Send(Turn(0)); // has nothing to say
        expected += FrameOf(large);
    }
    PollUntil([&] { return _peer->Received.size() >= expected.size(); });
    EXPECT_TRUE(_peer->Received == expected);
}

TEST_F(NetClientTest, WhatCameBeforeAnEndIsHeardAndTheCountGoesOn) {
    const int before = _dispatcher->LastReceivedIndex();
    Connect();
    Say(FrameOf(Turn(1)) + FrameOf(Turn(9)).substr(0, 3));
    _peer->Close();
    ExpectTheEnd();
    ExpectToHear("1 ");
    _client->Send(Turn(5)); // is dropped

    Connect();
    _client->CloseSocket();
    PollUntil([&] { return !_peer->IsOpen(); });
    EXPECT_EQ(_peer->Received, "");

    Connect();
    Say(FrameOf(Turn(2)));
    ExpectToHear("2 ");
    _client->Cleanup();
    EXPECT_FALSE(_client->IsConnected());
    EXPECT_EQ(_dispatcher->LastReceivedIndex(), before + 2);
}

TEST_F(NetClientTest, ConnectingFailsWithoutAListenerOrWithoutOneAddress) {
    _listener.SetRefusing(true);
    EXPECT_EQ(TryToConnect(), ConnectResult::Fail);
    _listener.SetRefusing(false);
    _addresses.push_back({AddressFamily::IPv4, "127.0.0.2"});
    EXPECT_EQ(TryToConnect(), ConnectResult::Fail);
    _addresses.clear();
    EXPECT_EQ(TryToConnect(), ConnectResult::Fail);
    EXPECT_FALSE(_client->IsConnected());
}

TEST_F(NetClientTest, TheFamilyThatTheNetworkReachesIsTaken) {
    _addresses.push_back({AddressFamily::IPv6, "2001:db8::7"}); // the system names what is out of reach last
    Connect();
}

TEST_F(NetClientTest, ASlowLookUpHoldsNobodyUpAndCanBeGivenUp) {
    _isNetworkSlow = true;
    const auto attempt = _client->Connect("game.example", _listener.Port());
    EXPECT_FALSE(attempt.IsEnded());
    _client->CloseSocket();
    EXPECT_EQ(attempt.Get(), ConnectResult::Fail);
    _lookUp.Complete(_addresses);
    Engine::MainThread::RunPosted();
    EXPECT_FALSE(_client->IsConnected());

    _isNetworkSlow = false;
    Connect();
}

TEST_F(NetClientTest, AClientCanBeDroppedAtAnyMoment) {
    for (int round = 0; round < 40; ++round) {
        const auto client = NewClient();
        const auto attempt = client->Connect("game.example", _listener.Port());
        Engine::MainThread::RunPosted();
        std::this_thread::sleep_for(std::chrono::microseconds(round * 30));
        if ((_peer = _listener.Accept()) != nullptr)
            Say(FrameOf(Turn(1)));
        if (round % 2 == 0)
            client->Cleanup();
    }
    while (_listener.Accept() != nullptr) {
    }
    _dispatcher->ClearAllHandlers();
    _dispatcher->RegisterHandler(*_handler);
    Connect();
    Say(FrameOf(Turn(4)));
    ExpectToHear("4 ");
}

// Reads on only when it is let, as on a phone that has much else to do.
class BusyHandler final : public AbstractChannelHandler {
public:
    void ChannelRead(Channel&, std::string_view bytes) override {
        Heard += bytes;
        HasBegun.release();
        MayGoOn.try_acquire_for(std::chrono::seconds(30)); // a test that fails sooner gives no leave
    }

    std::string Heard;
    std::counting_semaphore<> HasBegun{0}, MayGoOn{0};
};

// A server hangs up right after the result of a battle, while the client still sends.
TEST_F(NetClientTest, WhatCameBeforeTheServerHungUpIsReadThoughASendHasFailedMeanwhile) {
    const CaughtLog log;
    const auto handler = std::make_shared<BusyHandler>();
    Channel channel({});
    channel.RegisterChannelHandler(handler);
    channel.InitChannel(AddressFamily::IPv4);
    channel.ConnectAsync(_addresses.front(), _listener.Port());
    PollUntil([&] { return channel.IsConnected() && (_peer = _listener.Accept()) != nullptr; });

    Say("shot, ");
    ASSERT_TRUE(handler->HasBegun.try_acquire_for(std::chrono::seconds(30)));
    Say("result");
    _peer->Close();
    const auto isRefused = [&] {
        try {
            channel.WriteAsync("ping");
            channel.Flush();
            return false;
        } catch (const Engine::Platform::SocketError&) {
            return true;
        }
    };
    PollUntil(isRefused);
    handler->MayGoOn.release(2);
    PollUntil([&] { return !channel.IsConnected(); });
    EXPECT_EQ(handler->Heard, "shot, result");
    log.ExpectNoErrorsBut({});
}

TEST(LocalMessageDispatcherTest, TakesOnlyWhatIsBoundAndBindsAKindOnce) {
    const auto handler = std::make_shared<Listening>();
    LocalMessageDispatcher dispatcher;
    dispatcher.RegisterHandler(*handler);
    EXPECT_THROW(dispatcher.RegisterHandler(*handler), AlreadyMessageBindingException);
    EXPECT_THROW(dispatcher.Parse(MessageId("ShotResult"), ""), NoBoundedMessageException);

    const int32_t id = MessageId("FinishTurn");
    for (const int count : {1, 2})
        dispatcher.AddMessage(dispatcher.Parse(id, Turn(count).SerializeAsString()), id);
    dispatcher.PollMessage(true);
    EXPECT_EQ(handler->Heard, "1 ");
    EXPECT_EQ(dispatcher.LastReceivedIndex(), 2);

    dispatcher.ClearAllHandlers();
    dispatcher.RegisterHandler(*handler);
    dispatcher.PollMessage();
    EXPECT_EQ(handler->Heard, "1 ");
}

TEST(ActiveLoopTest, RunsWhatIsQueuedInOrderPastAFailureAndNothingAfterItsEnd) {
    const CaughtLog log;
    std::string done;
    ActiveLoop loop;
    loop.Execute([&] { done += loop.InActiveContext() ? "a" : "?"; });
    loop.Execute([] { throw Engine::FormatError("on purpose"); });
    loop.Execute([&] { done += "b"; });
    loop.ShutdownAndWait();
    loop.Execute([&] { done += "c"; });

    EXPECT_EQ(done, "ab");
    EXPECT_TRUE(loop.TerminationCompletion().IsEnded());
    EXPECT_TRUE(log.Has("on purpose"));
}

}
}
