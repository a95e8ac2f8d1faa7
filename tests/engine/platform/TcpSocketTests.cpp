/*
 * Runs a TcpSocket against a plain system socket on the loopback address and checks which code
 * each operation ends with. The fixture binds the server in SetUp but lets it listen only in
 * Connect, so a connection tried before that is refused. _client is the side under test; _peer is
 * the accepted other end, which the tests use to send, read, hang up or reset. Asynchronous calls
 * report to an Outcome, which the test thread waits on with a time limit, so a lost completion
 * becomes an error and not a hang.
 */
#include "engine/platform/TcpSocket.h"

#include <gtest/gtest.h>

#include <netinet/in.h>
#include <sys/socket.h>
#include <unistd.h>

#include <future>
#include <thread>
#include <utility>

namespace Engine::Platform {
namespace {

using namespace std::chrono_literals;

// The end of one operation. Reaching it twice throws, on the watching thread into the log.
class Outcome {
public:
    operator TcpSocket::Completion() const {
        // The callback shares ownership of the promise, so it may still run after the Outcome
        // itself is gone.
        return [promise = _promise](SocketCode code) { promise->set_value(code); };
    }
    bool ComesWithin(std::chrono::milliseconds time) {
        return _end.wait_for(time) == std::future_status::ready;
    }
    // The result can be taken only once, because get() empties the future.
    SocketCode Get() { return ComesWithin(20s) ? _end.get() : throw Error("The operation never ended"); }

private:
    // Must stay declared before _end, which is made from it.
    std::shared_ptr<std::promise<SocketCode>> _promise = std::make_shared<std::promise<SocketCode>>();
    std::future<SocketCode> _end = _promise->get_future();
};

class TcpSocketTest : public testing::Test {
protected:
    void SetUp() override {
        // The port is left at 0, so the system picks a free one, and getsockname then tells which.
        sockaddr_in address{.sin_family = AF_INET, .sin_addr = {htonl(INADDR_LOOPBACK)}};
        socklen_t size = sizeof address;
        ASSERT_EQ(bind(_server, reinterpret_cast<sockaddr*>(&address), size), 0);
        getsockname(_server, reinterpret_cast<sockaddr*>(&address), &size);
        _port = ntohs(address.sin_port);
    }
    void TearDown() override {
        HangUp();
        close(_server);
    }

    SocketCode TryToConnect() {
        Outcome connected;
        _client.ConnectAsync({AddressFamily::IPv4, "127.0.0.1"}, _port, connected);
        return connected.Get();
    }
    void Connect() {
        // The server has to listen before the attempt. The finished connection waits in its queue
        // until accept takes it.
        listen(_server, 1);
        ASSERT_EQ(TryToConnect(), SocketCode::Success);
        _peer = accept(_server, nullptr, nullptr);
    }
    void HangUp() {
        if (_peer >= 0)
            close(std::exchange(_peer, -1));
    }
    void HangUpAbruptly() {
        // Lingering for zero seconds makes close send a reset in place of the orderly end of the
        // stream.
        const linger abrupt{.l_onoff = 1, .l_linger = 0};
        setsockopt(_peer, SOL_SOCKET, SO_LINGER, &abrupt, sizeof abrupt);
        HangUp();
    }
    // What the first send is refused with. The system takes some before it hears that the other side is gone.
    SocketCode SendUntilRefused() {
        // With a pause of 1 ms after each accepted send this gives the news at least two seconds
        // to arrive.
        for (int attempt = 0; attempt < 2000; ++attempt) {
            if (const SocketCode code = _client.Send(_buffer).Code; code != SocketCode::Success)
                return code;
            std::this_thread::sleep_for(1ms);
        }
        throw Error("Nothing was refused");
    }
    SocketCode AwaitReadable() {
        Outcome readable;
        _client.WhenReadable(readable);
        return readable.Get();
    }

    const int _server = socket(AF_INET, SOCK_STREAM, 0);
    int _port = 0;
    int _peer = -1;
    TcpSocket _client{AddressFamily::IPv4};
    // Starts as zeros, which lets the four bytes of "shot" be compared as a terminated string.
    std::byte _buffer[16]{};
};

TEST_F(TcpSocketTest, TellsWhenThereIsSomethingAndWhenTheStreamEnds) {
    Connect();
    EXPECT_TRUE(_client.IsConnected());
    EXPECT_EQ(_client.Receive(_buffer).Code, SocketCode::WouldBlock);
    Outcome readable;
    _client.WhenReadable(readable);
    EXPECT_FALSE(readable.ComesWithin(30ms));

    ASSERT_EQ(send(_peer, "shot", 4, 0), 4);
    EXPECT_EQ(readable.Get(), SocketCode::Success);
    EXPECT_EQ(_client.Receive(_buffer).Bytes, 4u);
    EXPECT_STREQ(reinterpret_cast<const char*>(_buffer), "shot");

    HangUp();
    // The end of the stream counts as readable too; only the Receive that follows, successful with
    // 0 bytes, tells it from data.
    EXPECT_EQ(AwaitReadable(), SocketCode::Success);
    const TcpSocket::Transfer end = _client.Receive(_buffer);
    EXPECT_EQ(end.Code, SocketCode::Success);
    EXPECT_EQ(end.Bytes, 0u);
}

TEST_F(TcpSocketTest, SendsMoreThanTheSystemHoldsWholeAndInOrder) {
    Connect();
    // Far more than the buffers of both sides take, so the sending has to wait for the reader.
    // Every thousandth byte carries a running number, which shows lost or swapped pieces.
    std::vector<std::byte> bytes(12'000'000);
    for (size_t i = 0; i < bytes.size(); i += 1000)
        bytes[i] = std::byte(i / 1000);
    Outcome sent;
    _client.SendAsync(bytes, sent);
    // Nobody has read yet, so a completion now would mean that it was reported before everything
    // was handed over.
    EXPECT_FALSE(sent.ComesWithin(30ms));

    std::vector<std::byte> received(bytes.size());
    EXPECT_EQ(recv(_peer, received.data(), received.size(), MSG_WAITALL), std::ssize(bytes));
    EXPECT_EQ(sent.Get(), SocketCode::Success);
    EXPECT_TRUE(received == bytes);
}

TEST_F(TcpSocketTest, ARefusalHasItsNumber) {
    EXPECT_EQ(TryToConnect(), SocketCode::ConnectionRefused);
    EXPECT_FALSE(_client.IsConnected());
}

TEST_F(TcpSocketTest, AResetEndsTheConnectionAndWritingToItIsNoSignal) {
    Connect();
    HangUpAbruptly();
    EXPECT_EQ(AwaitReadable(), SocketCode::ConnectionReset);
    EXPECT_FALSE(_client.IsConnected());
    // Writing to a broken connection can raise SIGPIPE and end the process; here it must come back
    // as an ordinary code.
    EXPECT_EQ(_client.Send(_buffer).Code, SocketCode::ShutDown);
    EXPECT_EQ(AwaitReadable(), SocketCode::ConnectionReset) << "The first failure is the one that tells";
}

TEST_F(TcpSocketTest, ARefusedSendTakesNothingFromWhatHasArrivedNorFromTheEndOfTheStream) {
    Connect();
    ASSERT_EQ(send(_peer, "shot", 4, 0), 4);
    HangUp();
    EXPECT_EQ(SendUntilRefused(), SocketCode::ShutDown);
    // The four bytes that arrived are still there after the refusal, and then the orderly end with
    // 0 bytes.
    for (const size_t left : {4, 0}) {
        EXPECT_EQ(AwaitReadable(), SocketCode::Success);
        EXPECT_EQ(_client.Receive(_buffer).Bytes, left);
    }
}

TEST_F(TcpSocketTest, AResetIsToldOnceAllThatCameBeforeItIsRead) {
    Connect();
    ASSERT_EQ(send(_peer, "shot", 4, 0), 4);
    HangUpAbruptly();
    EXPECT_EQ(SendUntilRefused(), SocketCode::ConnectionReset);
    // Though the reset is known by now, the waiting bytes are announced first, and the reset only
    // after they are read.
    EXPECT_EQ(AwaitReadable(), SocketCode::Success);
    EXPECT_EQ(_client.Receive(_buffer).Bytes, 4u);
    EXPECT_EQ(AwaitReadable(), SocketCode::ConnectionReset);
}

TEST_F(TcpSocketTest, ClosingEndsAllThatWaits) {
    Connect();
    Outcome readable, sent;
    _client.WhenReadable(readable);
    _client.SendAsync(std::vector<std::byte>(12'000'000), sent);
    EXPECT_FALSE(sent.ComesWithin(30ms));
    _client.Close();
    EXPECT_EQ(readable.Get(), SocketCode::Aborted);
    EXPECT_EQ(sent.Get(), SocketCode::Aborted);
    // Waiting that begins after Close ends in the same way, without hanging.
    EXPECT_EQ(AwaitReadable(), SocketCode::Aborted);
}

TEST_F(TcpSocketTest, DroppingItEndsAConnectThatNobodyAnswers) {
    listen(_server, 0);
    ASSERT_EQ(TryToConnect(), SocketCode::Success); // takes the only place in the queue
    Outcome connected;
    {
        TcpSocket second(AddressFamily::IPv4);
        second.ConnectAsync({AddressFamily::IPv4, "127.0.0.1"}, _port, connected);
        if (connected.ComesWithin(50ms))
            GTEST_SKIP() << "this system queues more than it is asked to";
    }
    // The socket was destroyed at the end of the block above, while its connect was still open.
    // The Outcome outlives it and receives the code.
    EXPECT_EQ(connected.Get(), SocketCode::Aborted);
}

TEST(HostLookUpTest, GivesEachAddressOnceWithItsFamily) {
    // Compared as a whole list, so an address given twice, as for several socket types, would
    // fail.
    EXPECT_EQ(LookUpHost("127.0.0.1"), (std::vector<HostAddress>{{AddressFamily::IPv4, "127.0.0.1"}}));
    EXPECT_EQ(LookUpHost("::1"), (std::vector<HostAddress>{{AddressFamily::IPv6, "::1"}}));
    EXPECT_THROW(LookUpHost(""), SocketError);
}

}
}
