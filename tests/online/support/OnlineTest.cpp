/*
 * Runs the client and a practice service in one process, and keeps their clocks and requests in
 * step. The constructor starts both, LogIn takes the client through its entry, and Step moves the
 * clock by whole frames with the answers awaited before and after. TearDown compares both sides,
 * then checks every lobby request the server has received against LobbyWire. The service's world
 * lives in a folder of the fixture, which is how it outlasts RestartBoth.
 */
#include "tests/online/support/OnlineTest.h"

#include "engine/Frame.h"
#include "engine/device/WebRequest.h"
#include "engine/routine/Routines.h"
#include "foundation/util/WordChecker.h"
#include "online/platform/Linker.h"
#include "online/platform/standins/PracticeGamesService.h"
#include "online/requests/LobbyHandler.h"
#include "online/requests/chat/ParleyChatManager.h"
#include "online/servers/ServerSelector.h"
#include "online/service/web/WebClient.h"
#include "practice/chat/ChatHub.h"
#include "tests/online/support/LobbyWire.h"
#include "tests/online/support/ServiceData.h"
#include "tests/support/GameData.h"
#include "tests/support/StandInGameManager.h"

#include <ranges>
#include <regex>
#include <thread>

using App::GameContextType;
using Engine::Clock::Advance;

namespace {

// Bounds LogIn and AwaitChat alike, so that a wait in vain ends in an exception instead of a hang.
constexpr int mostFramesOfAnEntry = 600;

// Polls once a frame without end. It keeps a reference, so the hub must outlive it.
Engine::Routine KeepPolling(Practice::ChatHub& hub) {
    for (;;) {
        hub.Poll();
        co_yield Engine::NextFrame();
    }
}

// Goes where it is sent, as far as anybody can tell.
class LobbyGameManager final : public StandInGameManager {
public:
    // Only notes which context was asked for, without loading anything. Its frame step drives the
    // chat manager, which would otherwise report nothing.
    LobbyGameManager() { Context = GameContextType::Lobby; }
    void LoadGameContext(GameContextType type) override { Previous = std::exchange(Context, type); }

protected:
    void FrameStep() override { Social::ParleyChatManager::Update(); }
};

}

OnlineTest::OnlineTest(const MemoryBundles::Files& tables)
    : _tables(tables), _ownData(tables.empty() ? nullptr : ServiceDataWith(tables)) {
    // Set first, so that both sides start at the same hour.
    Engine::Clock::Set({2030, 6, 12, 12});
    StartBoth();
}

OnlineTest::~OnlineTest() = default;

void OnlineTest::TearDown() {
    // The sides can be expected to agree only after a complete entry, with no answer lost since
    // and no change made on one side alone. Open answers come in first, as one of them may carry
    // the difference.
    if (_isEntered && !_isApart && !_mustEnterAnew) {
        AwaitAnswers();
        ExpectAgreement();
    }
    StopServer();
    ClientTest::TearDown();
}

void OnlineTest::StopServer() {
    constexpr std::string_view root = "/lobby";
    // "/lobby/x" is looked up as "/x". Requests outside the lobby are not checked.
    for (const Practice::HttpRequest& request : _server->Requests())
        if (request.Path.starts_with(root))
            LobbyWire::Table().ExpectToKnow(std::string_view(request.Path).substr(root.size()), request.Body);
    // AreOnlyHeldAnswersOut reads the server through this pointer, so it is cleared before the
    // server goes.
    _runningServer = nullptr;
    _server.reset();
}

void OnlineTest::StartBoth() {
    _service.emplace(_ownData != nullptr ? *_ownData : ServiceData(),
                     Practice::LobbyService::Options{_world.Path()});
    _service->ServeOn(_server.emplace());
    _runningServer = &*_server;

    Engine::SceneObject::Create("ServerSelector")->Add<App::ServerSelector>();
    LoadGameData(_tables);
    Engine::SceneObject& game = StandInGameManager::Create<LobbyGameManager>()->Owner();
    // A copy, which the lambda below copies again: the name lengths do not hang on tables that may
    // be loaded anew.
    const auto limits = *Tables().GameLogicInfo()->Limits;
    game.Add<Lobby::LobbyHandler>()->wordChecker = std::make_shared<Foundation::WordChecker>(
        std::vector<std::string>{"static_data/locale:character_ko.txt"},
        [=] { return Foundation::WordChecker::NameLengths{limits.MinNameLength, limits.MaxNameLength}; });
    game.Add<Social::ClanHandler>()->wordChecker = Handler().wordChecker;
    RefuseTheSignIn();
}

void OnlineTest::RefuseTheSignIn() {
    // Throws if the linker holds another kind of service.
    dynamic_cast<Social::PracticeGamesService&>(*Social::Linker::Instance()->Service).Answer =
        PracticeQuestion::Answer::No;
}

void OnlineTest::RestartBoth() {
    // The order matters: the engine quits while the server and the hub still exist, and the hub
    // goes before StartBoth replaces the service it was built on.
    Engine::Quit();
    StopServer();
    const bool hadHub = std::exchange(_hub, nullptr) != nullptr;
    StartBoth();
    if (hadHub)
        Hub();
}

Practice::ChatHub& OnlineTest::Hub() {
    if (_hub == nullptr) {
        _hub = std::make_unique<Practice::ChatHub>(*_service);
        Engine::Routines::Start(KeepPolling(*_hub));
    }
    return *_hub;
}

void OnlineTest::AwaitChat(const std::function<bool()>& condition) {
    // The condition is tried before each step, so one that already holds costs no frame.
    for (int frame = 0; !condition(); ++frame) {
        if (frame == mostFramesOfAnEntry)
            throw std::runtime_error("The chat does not get there");
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
        Step();
    }
}

void OnlineTest::BeginEntry(bool isBackFromBattle) {
    Lobby::WebClient& client = *Lobby::WebClient::Instance();
    // A test may enter several times. The old registrations go before the web client is set up
    // again, and the new ones follow it.
    Handler().UnregisterReplies();
    Clans().UnregisterReplies();
    Social::ParleyChatManager::Disconnect();
    // Cleared before Init, so that a lost answer noted from here on belongs to this entry.
    _mustEnterAnew = _isEntered = false;
    client.Init(_server->Address() + "/lobby", [] {}, [] {}, [this] { _mustEnterAnew = true; });
    Handler().RegisterReplies();
    Clans().RegisterReplies();
    Me().EnterLobby();
    if (isBackFromBattle)
        Me().LeaveBattleForGood();
    Handler().EnterLobby();
}

void OnlineTest::LogIn(Profile profile) {
    // Must be set before the entry begins, because an account may be created during it.
    _service->Edit([&](Practice::Service::World& world) { world.Newcomers = profile; });
    BeginEntry();
    for (int frame = 0; Me().CurrentLobbyCheckStep != Lobby::LobbyCheckStep::Done; ++frame) {
        if (frame == mostFramesOfAnEntry)
            throw std::runtime_error("The entry does not end");
        Step();
    }
    _isEntered = true;
}

void OnlineTest::AwaitAnswers() {
    // Real time, as the game's clock stands still in here.
    const auto end = std::chrono::steady_clock::now() + std::chrono::seconds(60);
    while (Engine::HasOpenWebRequests() && !AreOnlyHeldAnswersOut()) {
        if (std::chrono::steady_clock::now() > end)
            throw std::runtime_error("An answer does not come");
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
        // Handles what has arrived without letting time pass.
        Engine::Step(0);
        if (!Engine::HasOpenWebRequests())
            Engine::Step(0); // what has waited for it leaves
    }
}

// What has just left takes a moment to arrive. One that is missed here is answered some frames later.
bool OnlineTest::AreOnlyHeldAnswersOut() {
    // All four looks must find the server holding. A single one that does not sends AwaitAnswers
    // on waiting.
    constexpr int looks = 4;
    for (int look = 0; look < looks; ++look) {
        if (!_runningServer->IsHolding())
            return false;
        std::this_thread::sleep_for(std::chrono::microseconds(100));
        Engine::Step(0);
    }
    return true;
}

void OnlineTest::Step(int frames) {
    for (int frame = 0; frame < frames; ++frame) {
        // Answers still due arrive before the clock moves, and those to requests made in the frame
        // before the next one.
        AwaitAnswers();
        Advance(FrameSeconds);
        ClientTest::Step();
        AwaitAnswers();
    }
}

void OnlineTest::Wait(double seconds) {
    // Rounds up to whole frames: if one took 0.1 seconds, 0.25 would become three.
    Step(int(std::ceil(seconds / FrameSeconds)));
}

void OnlineTest::Later(Engine::TimeSpan span) {
    // No frame runs here, so the game notices the jump at the next Step.
    AwaitAnswers();
    Advance(span.TotalSeconds());
}

void OnlineTest::SpeakKorean() {
    Common::Locale::LocaleManager::Instance().SetLocale(Engine::DeviceLanguage::Korean, false);
}

Practice::Service::Player OnlineTest::Record() {
    // A copy: changing it does not reach the service.
    return _service->Edit(Me().Pid, [](Ledger& books) { return books.Me; });
}

void OnlineTest::EditRecord(const std::function<void(Ledger&)>& change) {
    _service->Edit(Me().Pid, change);
    LogIn();
}

std::vector<Practice::HttpRequest> OnlineTest::RequestsTo(std::string_view restfulApi) const {
    // A placeholder of one character in braces becomes a number, and the whole path must match:
    // "/clan/{0}" finds "/lobby/clan/12" but not "/lobby/clan/12/info".
    const std::regex pattern("/lobby" +
                             std::regex_replace(std::string(restfulApi), std::regex(R"(\{.\})"), "[0-9]+"));
    std::vector<Practice::HttpRequest> requests = _server->Requests();
    std::erase_if(requests, [&](const auto& request) { return !std::regex_match(request.Path, pattern); });
    return requests;
}
