#pragma once

#include "online/player/MyInfo.h"
#include "online/requests/AbstractLobbyHandler.h"
#include "online/requests/clan/ClanHandler.h"
#include "online/service/web/RestfulAPI.h"
#include "practice/lobby/LobbyService.h"
#include "staticdata/tables/StaticInfoManager.h"
#include "tests/support/CaughtLog.h"
#include "tests/support/ClientTest.h"
#include "tests/support/MemoryBundles.h"

namespace Practice {
class ChatHub;
}

// The real lobby handler and a practice lobby service with a world of its own, over real HTTP. It is noon,
// UTC, on a Wednesday. The clocks move only with the frames, and no time passes while an answer is due. One
// that the service holds (see Practice::Fault) comes that many seconds later, and the others pass it.
//
//     TEST_F(OnlineTest, ACubeIsCrafted) {
//         LogIn(Profile::Veteran);
//         Handler().Cubes().MakeCubeSlot(0);
//         AwaitAnswers();
//         EXPECT_EQ(Me().CubePiece(), Record().CubePieces);
//     }
//
// What the client asks must also be what the real service takes: see LobbyWire.txt.
//
// Screens that must hear of the entry are loaded before LogIn. A game manager stands in, back key included,
// and the store's sign-in is refused.
class OnlineTest : public ClientTest {
public:
    // For the rest of the run, without its box.
    static void RefuseTheSignIn();
    // The client holds what that service knows of its player and their clan, and the numbers on the screen
    // say the same. Whatever still flies into a counter must have landed. See Agreement.cpp.
    static void ExpectAgreementWith(Practice::LobbyService& service);

protected:
    using Profile = Practice::Service::Profile;
    using Ledger = Practice::Service::Ledger;

    // Client and service have the game's tables, with these changes: see LoadGameData.
    explicit OnlineTest(const MemoryBundles::Files& tables = {});
    ~OnlineTest() override;
    void TearDown() override;

    // To the entry's end, with all follow-up requests answered. A device without an account becomes
    // `profile`.
    void LogIn(Profile profile = Profile::New);
    // Its first steps only: the login is on its way. Unless back from a battle, the entry asks for a running
    // match, and waits for ever if nobody hears the answer.
    void BeginEntry(bool isBackFromBattle = true);
    // Since the last entry: an answer was lost that only another entry makes good.
    bool MustEnterAnew() const { return _mustEnterAnew; }
    // Both programs end and start again on the same folders. Nobody is logged in then.
    void RestartBoth();

    // Until no request is out, those included that answers lead to, but for those whose answers are held.
    static void AwaitAnswers();
    // As ClientTest's, but with the clocks, and with every request answered in its frame.
    static void Step(int frames = 1);
    static void Wait(double seconds);
    // The clocks jump, as when the app was away.
    static void Later(Engine::TimeSpan span);

    static Lobby::AbstractLobbyHandler& Handler() { return *Lobby::AbstractLobbyHandler::Instance(); }
    static Social::ClanHandler& Clans() { return *Social::ClanHandler::Instance(); }
    static Lobby::MyInfo& Me() { return *Lobby::MyInfo::Instance(); }
    // The client's own: a change lasts until the next test.
    static Common::StaticInfo::StaticInfoManager& Tables() {
        return Common::StaticInfo::StaticInfoManager::Instance();
    }
    static void SpeakKorean();
    Practice::LobbyService& Service() { return *_service; }
    Practice::HttpServer& Server() { return *_server; } // through which it is reached
    // The chat hub. There is none until it is first asked for: do that before LogIn.
    Practice::ChatHub& Hub();
    // Steps until it holds, and gives the chat's sockets their time.
    void AwaitChat(const std::function<bool()>& condition);
    // The player as the service has them now.
    Practice::Service::Player Record();
    // Changes that record, and logs in again so that the client knows.
    void EditRecord(const std::function<void(Ledger&)>& change);
    // Those that have come for this path of RestfulAPI since the service started.
    std::vector<Practice::HttpRequest> RequestsTo(std::string_view restfulApi) const;
    void ExpectAgreement() { ExpectAgreementWith(*_service); }
    // Every test ends with that, but for those that change one side alone and say so.
    void StayApart() { _isApart = true; }

    CaughtLog log;

private:
    void StartBoth();
    void StopServer(); // and see that the real one would have understood the client
    static bool AreOnlyHeldAnswersOut();

    const MemoryBundles::Files _tables;
    const std::unique_ptr<const Practice::Service::GameData> _ownData; // none with the game's tables
    const TemporaryFolder _world;
    std::optional<Practice::LobbyService> _service;
    std::optional<Practice::HttpServer> _server;
    static inline const Practice::HttpServer* _runningServer = nullptr;
    std::unique_ptr<Practice::ChatHub> _hub;
    bool _mustEnterAnew = false;
    bool _isEntered = false;
    bool _isApart = false;
};
