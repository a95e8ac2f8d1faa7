#include "engine/Frame.h"
#include "engine/base/Clock.h"
#include "online/service/web/MessageBoxExtension.h"
#include "online/service/web/RestfulAPI.h"
#include "online/service/web/WebClient.h"
#include "practice/sockets/Listener.h"
#include "tests/support/ClientTest.h"
#include "tests/support/GameData.h"

#include <gmock/gmock.h>

#include <thread>

namespace {

// A lobby service that agrees to all, at the end of a line that can go dead: then nobody can connect any
// more, and what is connected hears nothing.
class FrailLine {
public:
    std::string Address() const { return "http://127.0.0.1:" + std::to_string(_listener.Port()); }
    void SetDead(bool isDead) {
        _isDead = isDead;
        if (!isDead)
            _connections.clear(); // the phone has long given up what it had sent there
        _listener.SetRefusing(isDead);
    }
    void Poll() {
        if (_isDead)
            return;
        while (auto connection = _listener.Accept())
            _connections.push_back(std::move(connection));
        for (const auto& connection : _connections) {
            connection->Poll();
            Answer(*connection);
        }
    }

    std::vector<std::string> Paths; // of all that has arrived
    std::string Status = "200 OK";

private:
    void Answer(Practice::Connection& connection) {
        std::string& request = connection.Received;
        const size_t headersEnd = request.find("\r\n\r\n"), length = request.find("Content-Length: ");
        if (headersEnd == std::string::npos ||
            request.size() < headersEnd + 4 + std::stoul(request.substr(length + 16)))
            return;
        const size_t path = request.find('/');
        Paths.push_back(request.substr(path, request.find(' ', path) - path));
        request.clear();
        connection.Send("HTTP/1.1 " + Status + "\r\nContent-Length: 2\r\n\r\n{}");
    }

    Practice::Listener _listener;
    std::vector<std::unique_ptr<Practice::Connection>> _connections;
    bool _isDead = false;
};

class DeadLineTest : public ClientTest {
protected:
    // The player reads each box, if any.
    void Pass(double seconds) {
        constexpr double step = 0.1;
        for (double passed = 0; passed < seconds; passed += step) {
            Engine::Clock::Advance(step);
            Engine::Step(step);
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
            line.Poll();
            const bool isBoxThere = IsShown("MessageBox");
            _boxes += isBoxThere && !std::exchange(_wasBoxThere, isBoxThere);
            if (isBoxThere && isReading && ++_framesOfABox % 10 == 0)
                Press("Element");
        }
    }

    FrailLine line;
    bool isReading = true;
    int _boxes = 0, _framesOfABox = 0;
    bool _wasBoxThere = false;
};

TEST_F(DeadLineTest, WhatWasDoneWithoutALineArrivesInItsOrder) {
    LoadGameData();
    Engine::Clock::Set({2030, 6, 12, 12});
    const auto client = Lobby::WebClient::Instance();
    bool hasLostTrack = false;
    client->Init(line.Address(), nullptr, nullptr, [&] { hasLostTrack = true; });
    client->DefaultError = &UI2::MessageBoxExtension::OpenNetworkErrorRetry;
    using namespace RestfulAPI::Lobby;
    for (const char* other : {"8", "9"}) // their connections are kept
        client->Request(PlayerProfile, {}, {"7", other});
    Pass(1);
    ASSERT_EQ(std::exchange(line.Paths, {}).size(), 2u);

    line.SetDead(true);
    client->Request(UpdateDeck, {}, {"7", "1"});
    client->Request(ReceiveVipGift, {}, {"7"});
    client->Request(MailList, {}, {"7"});
    client->Request(UpdateCurrentDeck, {}, {"7", "2"});
    Pass(90);
    EXPECT_GT(_framesOfABox, 0);
    line.SetDead(false);
    Pass(12);
    EXPECT_THAT(line.Paths, testing::ElementsAre("/player/7/deck/1/update", "/player/7/vip/gift",
                                                 "/player/7/updateCurrentDeck/2", "/player/7/maillist"));
    EXPECT_FALSE(hasLostTrack || IsShown("MessageBox"));
}

TEST_F(DeadLineTest, WhatWasGivenUpComesSoonHoweverLongTheLineWasDead) {
    LoadGameData();
    const auto client = Lobby::WebClient::Instance();
    client->Init(line.Address(), nullptr, nullptr);
    client->DefaultError = &UI2::MessageBoxExtension::OpenNetworkErrorRetry;
    line.Status = "503 Busy";
    client->Request(RestfulAPI::Lobby::StatusAds, {}, {"7"});
    Pass(8);
    ASSERT_EQ(std::exchange(line.Paths, {}).size(), 6u);
    line.SetDead(true);
    Pass(220);
    line.Status = "200 OK";
    line.SetDead(false);
    Pass(32);
    EXPECT_EQ(line.Paths.size(), 1u);
    EXPECT_EQ(_boxes, 0);
}

TEST_F(DeadLineTest, OneBoxTellsOfItAndGoesByItself) {
    LoadGameData();
    const auto client = Lobby::WebClient::Instance();
    client->Init(line.Address(), nullptr, nullptr);
    client->DefaultError = &UI2::MessageBoxExtension::OpenNetworkErrorRetry;
    isReading = false;
    line.SetDead(true);
    client->Request(RestfulAPI::Lobby::MailList, {}, {"7"});
    client->Request(RestfulAPI::Lobby::ReceiveVipGift, {}, {"7"});
    client->Request(RestfulAPI::Lobby::PlayerProfile, {}, {"7", "8"});
    Pass(60);
    EXPECT_TRUE(IsShown("MessageBox"));
    line.SetDead(false);
    Pass(12);
    EXPECT_FALSE(IsShown("MessageBox"));
    EXPECT_EQ(_boxes, 1);
    EXPECT_EQ(line.Paths.size(), 3u);
}

}
