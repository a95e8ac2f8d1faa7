/*
 * Lets a Monkey play the app against a lobby service that fails now and then, and expects that it
 * always finds back to the lobby and that client and service agree in the end. The monkey's frames
 * run through Frame, which moves the clock, steps the engine and decides when requests are
 * answered. Server threads wait on the shared flag _answers, which Frame opens and closes by
 * counting frames, so real time has little say in a run.
 */
#include "engine/base/Clock.h"
#include "engine/device/WebRequest.h"
#include "engine/math/Random.h"
#include "engine/ui/Pointers.h"
#include "engine/ui/Screen.h"
#include "online/requests/clan/ClanHandler.h"
#include "online/requests/clan/ClanRequests.h"
#include "services/IGameManager.h"
#include "tests/app/journeys/JourneyTest.h"
#include "tests/app/monkey/ErrorWatch.h"
#include "tests/app/monkey/Monkey.h"
#include "tests/support/Setting.h"
#include "ui/popups/OpenPopups.h"

namespace {

using App::GameContextType;
using App::IGameManager;

constexpr int mostStepsOut = 300;

// A veteran whose phone is in the hands of a monkey, while one request in twenty fails.
class MonkeyTest : public JourneyTest {
protected:
    // A server thread may still be waiting for the flag, and would wait for ever if the base class
    // took things down first.
    void TearDown() override {
        Answer(true);
        JourneyTest::TearDown();
    }

    // Seed and clock are set before the app draws or reads either. Faults begin after the entry,
    // so the entry itself is spared.
    void Enter() {
        Engine::Random::Seed(uint32_t(_seed));
        Engine::Clock::Set({2030, 6, 5, 9, 15});
        EnterAsVeteran();
        LetTheServiceFail();
    }

    void Play(int presses) {
        // A failed ASSERT in GoHome leaves only GoHome, so the loops have to look for failures
        // themselves.
        for (int press = 1; press <= presses && !HasFailure(); ++press) {
            _monkey.Act();
            StartAgainIfItWasEnded();
            if (_monkey.Number(1, 250) == 1)
                GoHome();
        }
        GoHome();
    }

    void GoHome() {
        for (int step = 0; !IsHome() && !HasFailure(); ++step) {
            ASSERT_LT(step, mostStepsOut) << "There is no way out of here";
            _monkey.LookForTheWayOut();
            StartAgainIfItWasEnded();
        }
    }

    void ExpectTheServicesWallet() {
        // Nobody tells who is in no clan that a leader has let them in.
        Social::ClanHandler::Instance()->Clans().RequestMyClanInfo();
        for (int second = 0; second < 3; ++second)
            for (int frame = 0; frame < 60; ++frame)
                Frame(FrameSeconds);
        OnlineTest::ExpectAgreementWith(*lobby);
    }

    // Has to be declared before _monkey, which is built from it.
    const int _seed = Setting("MONKEY_SEED", 2);

private:
    static bool IsHome() {
        const auto game = IGameManager::Instance();
        if (!game || game->IsLoading() || game->CurrentContextType() != GameContextType::Lobby ||
            IsShown("LoadingWnd") || !UI2::OpenPopups::All().empty() || !IsShown("BottomMenu/Buttons") ||
            Me().CurrentLobbyCheckStep != Lobby::LobbyCheckStep::Done)
            return false;
        // Catches whatever covers the menu without being listed as an open popup.
        const auto hit = Engine::Pointers::At(PlaceOf("BottomMenu/Buttons"));
        return hit && hit->IsBelow(*Find("BottomMenu"));
    }

    // 1/37 and 1/43 add up to about 0.05, the one in twenty.
    void LetTheServiceFail() {
        // Some are not carried out, and of others the answer is lost.
        for (const auto& fault : {Practice::Fault{.Status = 500, .Every = 37},
                                  Practice::Fault{.IsUnanswered = true, .Every = 43}})
            lobby->Fail(Practice::LobbyService::AnyPath, fault, Practice::LobbyService::Always);
        // The handler holds its own share of the flag, and blocks its server thread for as long as
        // the flag is false.
        host.Server().Route("/lobby/*", [this, answers = _answers](const Practice::HttpRequest& request) {
            answers->wait(false);
            // Cuts "/lobby" and keeps the slash: "/lobby/shop" becomes "/shop".
            return lobby->Answer(std::string_view(request.Path).substr(6), request.Body);
        });
    }

    void StartAgainIfItWasEnded() {
        if (!device->IsQuitRequested())
            return;
        fmt::print("The app was ended and starts again\n");
        Answer(true);
        StartOnlyTheApp();
    }

    // All requests take some frames, the same in every run.
    void Frame(double seconds) {
        const auto game = IGameManager::Instance();
        if (game && game->CurrentContextType() != GameContextType::Lobby && !game->IsConnected())
            std::this_thread::sleep_for(std::chrono::milliseconds(5)); // sockets mind no frames
        Engine::Clock::Advance(seconds);
        Engine::Step(seconds);
        if (!Engine::HasOpenWebRequests()) {
            // Gives 7, 14, 1, 8 and so on. As 7 and 20 share no factor, each delay from 0 to 19
            // has its turn, whatever the machine's speed.
            _latency = ++_idleFrames * 7 % 20;
        } else if (_latency-- <= 0) {
            Answer(true);
            // Goes on until none is open, in real time that the game's clock does not see.
            // Requests opened meanwhile are finished here too.
            while (Engine::HasOpenWebRequests()) {
                std::this_thread::sleep_for(std::chrono::microseconds(200));
                Engine::StepWebRequests();
            }
            Answer(false);
        }
    }

    void Answer(bool answers) {
        *_answers = answers;
        _answers->notify_all();
    }

    Monkey _monkey{uint32_t(_seed), [this](double seconds) { Frame(seconds); }};
    const std::shared_ptr<std::atomic<bool>> _answers = std::make_shared<std::atomic<bool>>(true);
    int _latency = 0; // frames until the answers come
    int _idleFrames = 0;
    const ErrorWatch _errors;
};

// tools/soak --monkey plays more of it.
TEST_F(MonkeyTest, NothingThatIsPressedBreaksTheGame) {
    Enter();
    Play(Setting("MONKEY_PRESSES", 300));
    if (!HasFailure())
        ExpectTheServicesWallet();
    // Asked again, because the comparison of the wallets may have failed just now.
    if (HasFailure()) {
        fmt::print("monkey: seed {} failed\n", _seed);
        SavePicture(fmt::format("Monkey-{}", _seed));
    }
}

}
