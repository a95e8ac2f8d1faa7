/*
 * Gives the journeys their player's hands and the services they play against. StartBoth sets up
 * lobby service, chat hub, battle desk and game server and then the app, whose own routines poll
 * the chat and the battles; so these answer only while frames are being stepped. The helpers for
 * tapping wait for a control, press it and let open web requests finish, and the longer moves are
 * built from them. Record and the agreement checks compare the screens with what the service has
 * stored.
 */
#include "tests/app/journeys/JourneyTest.h"

#include "engine/base/Clock.h"
#include "engine/device/WebRequest.h"
#include "engine/routine/Routines.h"
#include "engine/scene/Time.h"
#include "engine/ui/Button.h"
#include "engine/ui/Screen.h"
#include "services/IGameManager.h"
#include "tests/support/ScrollIntoView.h"
#include "ui/popups/OpenPopups.h"

using App::GameContextType;
using App::IGameManager;

JourneyTest::JourneyTest() {
    host.Publish(BuiltContent());
}

void JourneyTest::StartBoth() {
    // The app goes first, while its servers still stand. The game server follows before its desk
    // is replaced below, because it was built on that desk.
    Engine::Quit();
    _battles.reset();
    ServeTheGame();
    _chat.emplace(*lobby);
    _battles.emplace(_desk.emplace(*lobby));
    // The port is known only once the game server exists, and the app must find the address in the
    // world when it starts.
    lobby->Edit([&](Practice::Service::World& world) {
        world.GameServer = fmt::format("127.0.0.1:{}", _battles->Port());
    });
    StartOnlyTheApp();
}

void JourneyTest::StartOnlyTheApp() {
    StartApp();
    Engine::Routines::Start(ServeBattlesAndChat());
    StepUntil([] { return IsShown("Question") || IGameManager::Instance(); });
    if (IsShown("Question"))
        AgreeToDownload();
}

void JourneyTest::EnterAsVeteran() {
    // The lobby service has to be there for the profile to be set. StartBoth serves the game
    // again, on what was stored, and the player then created is a veteran.
    ServeTheGame();
    lobby->Edit(
        [](Practice::Service::World& world) { world.Newcomers = Practice::Service::Profile::Veteran; });
    StartBoth();
    WaitForTheLobby();
    CloseGreetings();
}

void JourneyTest::BeginInTheMorning() {
    const Engine::DateTime aWednesday(2030, 6, 5, 9, 15); // seasons end on Mondays
    // Shift moves the clock by a span, so the distance from now to the wanted time is passed, not
    // the time itself.
    Engine::Clock::Shift(aWednesday - Engine::Clock::UtcNow());
}

void JourneyTest::CloseGreetings() {
    StepUntil([] { return !Engine::HasOpenWebRequests(); }); // frames pass faster than a busy service answers
    Wait(1.5);                                               // some come late
    // Closing one popup can bring up the next, so the list is read anew each time. After 20
    // presses the last one's name is reported.
    for (int presses = 0; !UI2::OpenPopups::All().empty(); ++presses) {
        ASSERT_LT(presses, 20) << UI2::OpenPopups::All().back()->Name();
        if (UI2::OpenPopups::All().back()->Name() == "CubeOpenPopup") // that of a season's reward
            TapUntilGone("CubeOpenPopup");
        else
            PressBack();
        Wait(0.5);
    }
}

Engine::Routine JourneyTest::ServeBattlesAndChat() {
    for (;; co_yield Engine::NextFrame()) {
        _battles->Poll(Engine::Time::RealNow());
        _chat->Poll();
    }
}

// Returns only when no web request is open, so that a following look at the record sees what the
// press caused. Where an answer is held back on purpose, Press has to be used.
void JourneyTest::Tap(const std::string& name) {
    SCOPED_TRACE("Tapping " + name);
    WaitFor(name);
    Press(name);
    StepUntil([] { return !Engine::HasOpenWebRequests(); });
}

void JourneyTest::Tap(Engine::Ref<Engine::SceneObject> object) {
    Wait(0.5);
    Press(object);
    StepUntil([] { return !Engine::HasOpenWebRequests(); });
}

void JourneyTest::Reach(const std::string& name) {
    Wait(2.5); // nothing flies any more
    ScrollIntoView(Find(name));
    Tap(name);
}

void JourneyTest::TapUntilGone(const std::string& name) {
    for (int taps = 0; IsShown(name); ++taps) {
        // At 0.7 seconds a tap, 80 taps give a window a little under a minute.
        ASSERT_LT(taps, 80) << name;
        PressAt({360, 60});
        Wait(0.7); // a quicker finger would not reach the next cube
    }
}

void JourneyTest::Confirm() {
    WaitFor("MessageBox");
    const auto answers = Find("MessageBox/Panel/Buttons")->GetAllFromChildren<Engine::Button>(true);
    Press(&answers.back()->Owner());
}

void JourneyTest::WaitUntil(const std::function<bool()>& hasHappened) {
    // 18,000 frames. Running out throws, which ends the whole test, where an ASSERT would leave
    // only this method.
    constexpr int mostFrames = 300 * 60;
    for (int frames = 0; !hasHappened(); ++frames) {
        if (frames == mostFrames)
            throw std::runtime_error("What the player waits for does not happen");
        // Taken before the step, so that its work counts towards the frame. A step that takes
        // longer is not made up for by the next ones.
        const auto next = std::chrono::steady_clock::now() + std::chrono::duration<double>(FrameSeconds);
        Step();
        std::this_thread::sleep_until(next);
    }
}

void JourneyTest::GoTo(const std::string& tab) {
    Tap("BottomMenu/Buttons/" + tab + "Tab");
    Wait(1);
}

void JourneyTest::GoToTheClans() {
    WaitForTheLobby();
    CloseGreetings();
    GoTo("Social");
}

void JourneyTest::LetTheOpponentGiveUp() {
    StepUntil([&] {
        // Null until the game server has the player's match, so this is checked before the aim.
        const auto* match = Battles().FindMatch(Me().Pid);
        return match != nullptr && match->IsAiming();
    });
    Battles().MakeOpponentGiveUp(Me().Pid);
}

void JourneyTest::WinAMatch() {
    Tap("PvPButton");
    WaitFor("Matching");
    LetTheOpponentGiveUp();
    WaitFor("Panel/Buttons/OK");
    Wait(4);
    Press("Panel/Buttons/OK");
    WaitForTheLobby();
}

void JourneyTest::WatchTheFirstReplay() {
    Tap("Buttons/Play");
    StepUntil([] { return IGameManager::Instance()->CurrentContextType() == GameContextType::Replay; });
    // After 900 waits the loop just ends; the tap that follows then waits for the button itself.
    for (int second = 0; second < 900 && !IsShown("ReplayResult/Return"); ++second)
        Wait(1);
    Tap("ReplayResult/Return");
    WaitForTheLobby();
}

// While a window is open every frame is drawn.
void JourneyTest::Snapshot(const std::string& name) {
    SavePicture("Journey-" + name);
    Engine::Screen::Close();
}

Practice::Service::Player JourneyTest::Record() {
    // Edit serves for reading here. The player is returned by value, so a record taken earlier can
    // be compared with a later one.
    return lobby->Edit(Me().Pid, [](Practice::Service::Ledger& books) { return books.Me; });
}

void JourneyTest::ExpectAgreement() {
    Wait(2.5); // what flies has landed
    const Practice::Service::Player record = Record();
    EXPECT_EQ(TextOf("Row/Gold"), std::to_string(record.Wallet.Gold));
    EXPECT_EQ(TextOf("Row/Jewel"), std::to_string(record.Wallet.Jewel));
    OnlineTest::ExpectAgreementWith(*lobby);
}

void JourneyTest::ExpectAgreementAcrossARestart() {
    ExpectAgreement();
    // Kept before the restart, since Me() speaks of the newly started client afterwards.
    const int64_t pid = Me().Pid;
    StartBoth();
    WaitForTheLobby();
    EXPECT_EQ(Me().Pid, pid);
    ExpectAgreement();
}
