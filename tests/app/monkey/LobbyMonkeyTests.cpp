#include "engine/base/Clock.h"
#include "engine/device/Device.h"
#include "engine/math/Random.h"
#include "online/requests/clan/ClanRequests.h"
#include "online/service/web/RequestKind.h"
#include "online/service/web/WebClient.h"
#include "practice/lobby/BattleDesk.h"
#include "protocol/battle/ArenaResult.pb.h"
#include "protocol/battle/MissionReward.pb.h"
#include "tests/app/monkey/BrokenPath.h"
#include "tests/app/monkey/ErrorWatch.h"
#include "tests/app/monkey/Monkey.h"
#include "tests/app/monkey/SlowLine.h"
#include "tests/lobby/whole/LobbyTest.h"
#include "tests/online/support/LobbyWire.h"
#include "tests/support/Setting.h"
#include "tests/support/StandInGameManager.h"
#include "ui/loading/Cover.h"
#include "ui/popups/MessageBox.h"
#include "ui/popups/OpenPopups.h"

namespace {

using App::GameContextType;
using Common::Types::TeamType;
using Lobby::LobbyCheckStep;
namespace Path = RestfulAPI::Lobby;

// The lobby in the hands of a monkey, while the service answers late and not always. Battles are over as soon
// as they begin. Whenever all is quiet, the client holds what the service does.
class LobbyMonkeyTest : public LobbyTest {
protected:
    LobbyMonkeyTest() {
        Engine::Random::Seed(uint32_t(_seed));
        Service().Edit([&](Practice::Service::World& world) {
            world.Newcomers = Profile::Veteran;
            world.Random = Common::Utility::SerializableRandom(_seed);
        });
        OpenLine();
    }

    void TearDown() override {
        if (HasFailure()) {
            fmt::print("monkey: seed {} failed\n", _seed);
            SavePicture(fmt::format("LobbyMonkey-{}", _seed));
        }
        _line.reset();
        LobbyTest::TearDown();
    }

    // One that has been used, and whose failure would be told, from the start of the app on. The line is good
    // from now on.
    void BreakAPath() {
        std::vector<std::string> used;
        for (const auto& [path, wire] : LobbyWire::Table().Paths)
            if (!RequestsTo(path).empty() && !Lobby::KindOf(path).IsInBackground)
                used.push_back(path);
        _broken.emplace(std::move(used), uint32_t(_monkey.Number(0, INT_MAX - 1)));
        _errors.BrokenPath = _broken->Path;
        fmt::print("{} {}\n", _broken->Path, _broken->How);
        _isFailing = true;
        StartAgain();
    }

    void Play(int steps) {
        Enter(false);
        for (int step = 1; step <= steps; ++step) {
            SCOPED_TRACE(fmt::format("seed {}, step {}", _seed, step));
            if (IsShown("LoadingPanel/Cover"))
                Frames(_monkey.Number(1, 60)); // most presses there lead to nothing
            _monkey.Act();
            GoOn();
            if (_monkey.Number(1, 50) == 1)
                ChangeTheWorld();
            if (_monkey.Number(1, 15) == 1 || step == steps)
                Compare();
        }
    }

    // Even if it is pressed only once the client has given up what it asks for at each entry.
    void ExpectBattleToLeave() {
        Enter(true);
        for (double waited = 0; waited < longestInVain; waited += longFrameSeconds)
            Frame(longFrameSeconds);
        GoHome(false);
        const size_t before = RequestsTo(Path::EnqueuePlayer).size();
        Press("BottomMenu/Buttons/BattleTab");
        Frames(30);
        Press("PvPButton");
        for (double waited = 0; RequestsTo(Path::EnqueuePlayer).size() == before; waited += 1) {
            ASSERT_LT(waited, longestForBattle);
            Frames(30);
        }
    }

private:
    static constexpr int mostTries = 300;
    static constexpr double quietSeconds = 3; // what failed comes again after one, and what flies has landed
    static constexpr double longestForNothing = 25;
    static constexpr double longestInVain = 25, longestForBattle = 35;
    static constexpr double longFrameSeconds = 0.1;
    static constexpr double longestHeldUp = 60, shortestPeace = 3;

    void OpenLine() {
        _line.emplace(Server(), Service(), uint32_t(_monkey.Number(0, INT_MAX - 1)));
        MakeLine(true);
        LetItFail(_isFailing);
    }
    void LetItFail(bool isFailing) {
        _isFailing = isFailing;
        Service().StopFailing();
        if (isFailing)
            Service().Fail(_broken->Path, _broken->Fault, Practice::LobbyService::Always);
    }
    void MakeLine(bool isMoody) {
        isMoody = isMoody && !_broken;
        _line->LongestSeconds = isMoody ? Setting("MONKEY_LATENESS", 9) : 0;
        _line->Losses = isMoody ? Setting("MONKEY_LOSSES", 5) : 0;
    }

    void Frame(double seconds) {
        Engine::Clock::Advance(seconds);
        Engine::Step(seconds);
        _line->Step(seconds);
        const Engine::DateTime today = Engine::Clock::UtcNow().Date();
        _secondsSinceMidnight = std::exchange(_today, today) == today ? _secondsSinceMidnight + seconds : 0;
        ExpectAWayOn(seconds);
        if (_broken)
            ExpectToGetOn(seconds);
    }
    // Whoever can only wait waits for something.
    void ExpectAWayOn(double seconds) {
        if (!UI2::IsScreenCovered())
            _secondsForNothing = 0;
        else if (_line->IdleSeconds() > 0)
            _secondsForNothing += seconds;
        if (_secondsForNothing > longestForNothing) {
            _secondsForNothing = 0;
            ADD_FAILURE() << "The player can only wait, and nothing is out";
        }
    }
    // Nobody sits behind a panel, or reads one box after the other, for so long.
    void ExpectToGetOn(double seconds) {
        if (UI2::IsScreenCovered() || !UI2::OpenPopups::Of<UI2::MessageBox>().empty()) {
            _secondsHeldUp += seconds;
            _secondsFree = 0;
        } else if ((_secondsFree += seconds) > shortestPeace) {
            _secondsHeldUp = 0;
        }
        if (_secondsHeldUp > longestHeldUp) {
            _secondsHeldUp = 0;
            ADD_FAILURE() << "The player does not get on";
        }
    }
    void Frames(int count) {
        for (int i = 0; i < count; ++i)
            Frame(FrameSeconds * 2);
    }

    void Enter(bool isBackFromBattle) {
        fmt::print("The lobby is entered{}\n", isBackFromBattle ? " after a battle" : "");
        LoadScene("scene/lobby:Lobby");
        BeginEntry(isBackFromBattle);
        for (int tries = 0; Me().CurrentLobbyCheckStep != LobbyCheckStep::Done; ++tries) {
            if (tries == mostTries)
                throw std::runtime_error("The entry does not end");
            Frames(30);
            if (IsShown("MessageBox")) // the line is bad
                _monkey.LookForTheWayOut();
            if (!IsStillHere())
                return GoOn();
        }
    }

    void StartAgain() {
        fmt::print("The app starts again\n");
        _line.reset();
        RestartBoth();
        Engine::UseDevice<Engine::PracticeDevice>();
        OpenLine();
        Enter(false);
    }

    static StandInGameManager& Game() {
        return dynamic_cast<StandInGameManager&>(*App::IGameManager::Instance());
    }
    static bool IsOver() { return Engine::Device().IsQuitRequested() || Game().Restarts > 0; }
    bool IsStillHere() const {
        return !IsOver() && Game().Context == GameContextType::Lobby && !MustEnterAnew();
    }

    // Wherever the last press has led.
    void GoOn() {
        if (IsStillHere())
            return;
        if (IsOver())
            return StartAgain();
        if (Game().Context != GameContextType::Lobby) {
            Fight();
            Game().LoadGameContext(GameContextType::Lobby);
        }
        Enter(true);
    }

    void Fight() {
        Practice::BattleDesk desk(Service());
        Practice::Game::Pairing pairing{.MatchType = Me().MatchType(), .MissionId = Me().SelectedMissionId()};
        if (const auto& match = Me().MatchInfo())
            pairing = desk.FindPairing(match->ArenaToken).value_or(pairing);
        const int side = pairing.Players[1].Pid == Me().Pid ? 1 : 0;
        pairing.Players[side] = *desk.FindPlayer(Me().Pid);
        const bool isWon = _monkey.Number(0, 1) == 1;
        fmt::print("A battle is {}\n", isWon ? "won" : "lost");

        using Common::Types::EndMissionType;
        Common::Protocol::Battle::ArenaResult result;
        Common::Protocol::Battle::CompleteMission mission;
        desk.Settle(pairing,
                    {.Winner = TeamType(isWon ? side : 1 - side),
                     .EndType = isWon ? EndMissionType::Clear : EndMissionType::Fail,
                     .Stars = {isWon ? 3 : 1, isWon ? 3 : 1}},
                    TeamType(side), result, mission);
        desk.SetRunning(pairing, false);
    }

    // What others do, or time.
    void ChangeTheWorld() {
        const int change = _monkey.Number(1, 5);
        if (change == 1)
            return StartAgain();
        Service().Edit(Me().Pid, [&](Ledger& books) {
            if (change == 2) {
                books.Grant({.Gold = 20'000, .Jewels = 2'000, .CubePieces = 10, .Elixir = 10});
            } else if (change == 3) {
                books.Grant({.Cubes = {books.CubeOf(0, Common::Types::ConsumeGrade::Bronze, 1)}});
            } else if (change == 4) {
                for (Lobby::Quest& expedition : books.Me.Expeditions)
                    expedition.startedTime = books.Now - Engine::TimeSpan::FromDays(2);
            }
        });
        Enter(true);
    }

    static bool IsHome() {
        return UI2::OpenPopups::IsLobbyInSight() && !IsShown("Matching") &&
               Me().CurrentLobbyCheckStep == LobbyCheckStep::Done;
    }

    // The client looks for what a midnight changes every ten seconds. A pause may have skipped that.
    bool IsNewDay() const { return _secondsSinceMidnight < 20; }

    // There is no chat that could tell who has joined it. True if there was news.
    bool HearOfTheClan() {
        const bool hasNews = Service().Edit(Me().Pid, [](Ledger& books) {
            auto* clan = books.World.ClanOf(books.Me.Pid);
            return clan != nullptr && !std::exchange(clan->Unannounced, {}).empty();
        });
        if (hasNews)
            Clans().Clans().RequestMyClanInfo();
        return hasNews;
    }

    bool IsQuiet() { return _line->IdleSeconds() >= quietSeconds && !IsNewDay() && !HearOfTheClan(); }
    void GoHome(bool andAwaitQuiet) {
        for (int tries = 0; !IsHome() || (andAwaitQuiet && !IsQuiet()); ++tries) {
            if (tries == mostTries)
                throw std::runtime_error("There is no way home");
            if (IsHome())
                Frames(10);
            else
                _monkey.LookForTheWayOut();
            GoOn();
        }
    }

    // The line is good for a while, and whoever holds the phone reads what is on it.
    void Compare() {
        MakeLine(false);
        if (_broken)
            MakeUpForTheBrokenPath();
        GoHome(true);
        fmt::print("All is quiet\n");
        const int before = Failures();
        ExpectAgreement();
        LetItFail(_broken.has_value());
        MakeLine(true);
        if (Failures() > before)
            Enter(true); // which puts it right, and there may be others
    }
    // What the client could not learn or report there explains a difference. So it does that now, once it has
    // found the way home without.
    void MakeUpForTheBrokenPath() {
        GoHome(false);
        LetItFail(false);
        if (_broken->Path == Path::CompleteMission) // each entry reports what is left
            Enter(true);
        else if (Lobby::KindOf(_broken->Path).Turn == Lobby::Turn::Question && !_broken->Path.contains("{1}"))
            Lobby::WebClient::Instance()->Request(_broken->Path, {}, {std::to_string(Me().Pid)});
        Frames(30);
    }
    static int Failures() {
        return testing::UnitTest::GetInstance()->current_test_info()->result()->total_part_count();
    }

    const int _seed = Setting("MONKEY_SEED", 2);
    Monkey _monkey{uint32_t(_seed), [this](double seconds) { Frame(seconds); }};
    std::optional<SlowLine> _line;
    std::optional<BrokenPath> _broken;
    bool _isFailing = false;
    Engine::DateTime _today;
    double _secondsSinceMidnight = 0; // that have been played
    double _secondsForNothing = 0;    // that the player has waited
    double _secondsHeldUp = 0, _secondsFree = 0;
    ErrorWatch _errors;
};

// tools/soak --monkey plays more of it.
TEST_F(LobbyMonkeyTest, AsSoonAsAllIsQuietTheClientHoldsWhatTheServiceDoes) {
    Play(Setting("MONKEY_PRESSES", 200));
}

TEST_F(LobbyMonkeyTest, APathThatFailsForGoodCostsItsOwnButtonsAndNothingElse) {
    const int pressesEach = Setting("MONKEY_PRESSES", 200) / 4;
    Play(pressesEach);
    for (int path = 1; path <= 3; ++path) {
        BreakAPath();
        Play(pressesEach);
        ExpectBattleToLeave();
    }
}

}
