/*
 * Plays random battles to their end against the practice server, comparing client and server at
 * the player's turns, and then watches each recording to see that it ends in the same state. A
 * seed decides decks, side, cuts and restart. PlayAndWatch deals, plays and watches in that order,
 * because the replay is the one that the battle has just left in Lobby. The counters and the
 * caught log belong to one battle and start afresh with the next.
 */
#include "battle/core/queries/GetGuideLinePositions.h"
#include "battle/core/world/FrameController.h"
#include "battle/session/replay/ReplaySceneContextUtility.h"
#include "foundation/util/InfiniteLoopChecker.h"
#include "online/link/dispatch/IDispatcher.h"
#include "online/player/MyInfo.h"
#include "protocol/battle/ArenaPlane.h"
#include "protocol/battle/ArenaResult.pb.h"
#include "staticdata/records/battle/MoveInfo.h"
#include "staticdata/records/battle/skills/SkillInfo.h"
#include "tests/battle/live/LiveBattleTest.h"
#include "tests/support/CaughtLog.h"
#include "tests/support/Setting.h"

#include <fmt/format.h>

#if __has_feature(address_sanitizer)
#include <sanitizer/allocator_interface.h>
#else
#include <malloc.h>
#endif

namespace {

namespace Flinger = Practice::Flinger;
namespace Served = Practice::Game;
namespace Wire = Common::Protocol::Battle;
using Lobby::MyInfo;

constexpr int MostTurns = 200;
constexpr int LatestRestartTurn = 20; // a much longer battle can no longer be caught up with

size_t KilobytesInUse() {
#if __has_feature(address_sanitizer)
    // The sanitizer brings its own allocator, so it has to be asked in place of the C library.
    return __sanitizer_get_current_allocated_bytes() / 1024;
#else
    const struct mallinfo2 heap = mallinfo2();
    // Large blocks are mapped on their own and missing from uordblks, so hblkhd is added.
    return (heap.uordblks + heap.hblkhd) / 1024;
#endif
}

// Whole battles of random decks, one after the other in one run of the client. The server's bot chooses the
// player's moves too, and a finger makes them. Every second battle has cuts and a restart.
class SoakTest : public LiveBattleTest {
protected:
    void PlayAndWatch(int seed) {
        _random = Common::Utility::SerializableRandom(seed);
        _log.emplace();
        _cuts = _restartSteps = _restartTurn = 0;
        const double start = Engine::Time::RealNow();
        Deal(seed);
        // Even seeds get cuts and a restart, odd ones run undisturbed: seed 1 is calm, seed 2 is
        // not.
        Play(seed, seed % 2 == 0);
        // Turns and time are read before Watch, which enters another arena and takes time of its
        // own.
        const int turns = Arena().TurnCount();
        const double seconds = Engine::Time::RealNow() - start;
        Watch();
        EXPECT_FALSE(_log->Has("CheckTurnEnd Delayed")) << "A shot has passed frame 1000";
        ExpectNoErrors();
        // The log is released before the memory is measured, so that its size does not count as
        // the client's.
        _log.reset();
        fmt::print(
            "soak: seed {} turns {} seconds {:.0f} cuts {} restart-turn {} restart-steps {} kilobytes {}\n",
            seed, turns, seconds, _cuts, _restartTurn, _restartSteps, KilobytesInUse());
        // Flushed so that the line is out even if the next battle brings the process down.
        std::fflush(stdout);
    }

private:
    void Deal(int seed) {
        // The old server goes before the Lobby that it worked with is replaced.
        Server.reset();
        Lobby = {};
        Options.Seed = seed;
        for (const int64_t pid : {MyPid, Served::FixedLobby::BotPid})
            Lobby.Players[pid] = Served::RandomPlayer(pid, _random);
        Lobby.Players[Served::FixedLobby::BotPid].IsMadeUp = true;
    }

    void Play(int seed, bool hasFaults) {
        EnterRatedMatch(_random.NextInteger(0, 2) == 0 ? TeamType::Black : TeamType::White);
        WatchSyncs();
        Served::Bot adviser(-seed);
        const int restartTurn = _random.NextInteger(4, LatestRestartTurn);
        while (WaitForLiveTurn() && !HasFailure()) {
            ASSERT_LT(Arena().TurnCount(), MostTurns);
            ExpectSameTurnStart();
            // A new cut or the restart waits until the earlier fault has struck. With a restart
            // due in turn 6 and a cut still pending then, it moves to the next turn found calm.
            const bool isCalm = hasFaults && Server->AreFaultsSpent();
            const bool restarts = isCalm && _restartTurn == 0 && Arena().TurnCount() >= restartTurn;
            if (restarts && _random.NextInteger(0, 2) == 0) {
                Restart();
                // After rejoining, the client has to catch up before it can move, so the loop
                // waits for a live turn again.
                continue;
            }
            if (isCalm && !restarts && _random.NextInteger(0, 2) == 0)
                CutSoon();
            Move(adviser.Choose(Match().State()));
            if (restarts && LetTheOpponentBegin())
                Restart();
        }
        // A failed ASSERT leaves only the function it stands in, so callers ask HasFailure
        // themselves.
        if (HasFailure())
            return;
        WaitUntil([] { return IsShown("Buttons/OK"); }, 30);
        ExpectSameAsServer();
        EXPECT_EQ(int(MyInfo::Instance()->LastArenaResult()->won()),
                  int(Lobby.Settlements.at(0).Result.Winner));
    }

    void Watch() {
        if (HasFailure())
            return;
        const std::string played = State();
        MyInfo::Instance()->PrepareReplay(Lobby.Replays.at(0));
        Net::ReplaySceneContextUtility::Instance().TermSkip = true;
        EnterReplay();
        WatchSyncs();
        Step();
        Battle::FrameController::Instance()->SpeedUp(2);
        WaitUntil([] { return IsShown("ReplayResult"); }, MostTurns * 10);
        EXPECT_EQ(State(), played);
    }

    // False when the battle ends first.
    bool WaitForLiveTurn() {
        // Client and server can be compared only when nothing is under way. The index counts from
        // 0: with 42 messages in the seat's log, the last one received must be 41.
        WaitUntil([&] {
            return IsOver() || (Flinger::MayShoot(Arena()) && Arena().Actors().IsSyncPositionEnd() &&
                                Session().Link.IsConnected() && !Session().Link.IsReconnecting &&
                                Match().IsAiming() && !Session().Dispatcher->HasWaitingMessage() &&
                                Session().Dispatcher->LastReceivedIndex() + 1 ==
                                    std::ssize(Match().SeatOf(MyInfo::Instance()->Team()).Log));
        });
        return !IsOver();
    }

    void CutSoon() {
        Server->Fail({.What = static_cast<Served::Fault::Kind>(_random.NextInteger(0, 3)),
                      .Occurrence = _random.NextInteger(1, 40)});
        ++_cuts;
    }

    // Leaves them thinking, aiming or shooting. False when the battle ends first.
    bool LetTheOpponentBegin() {
        const TeamType mine = MyInfo::Instance()->Team();
        WaitUntil([&] { return IsOver() || Match().State().Turn != mine; });
        Wait(_random.NextFloat(0, 6));
        // The server may have finished while the client still shows the last shot, so both are
        // asked.
        return !IsOver() && !Match().IsOver();
    }

    void Restart() {
        // Noted before Rejoin replaces the arena. A value other than 0 also keeps Play from
        // restarting a second time.
        _restartTurn = Arena().TurnCount();
        Rejoin();
        WatchSyncs();
        WaitUntil([&] { return !Session().Link.IsReconnecting; }, 20);
        // Read before the wait below, so that the frames of those 3 s are not included.
        _restartSteps = Foundation::InfiniteLoopChecker::Count();
        Wait(3); // the screen slides in
    }

    void Move(const Served::Bot::Plan& plan) {
        const int turn = Arena().TurnCount();
        // Comes before any skill is cast or pressed, as the line is compared with a shot without
        // skills.
        ExpectGuideLineToHold(plan.Shot);
        if (plan.Instant)
            Cast(*plan.Instant);
        const Flinger::Shot shot{Arena().Actors().GetMonster(plan.Shot.monster_serial()),
                                 Wire::ToScene(plan.Shot.direction())};
        for (const int skillId : plan.Shot.skill_ids())
            PressSkill(skillId);
        Aim(shot);
        Flinger::LetGo();
        // A shot that a cut has swallowed is given back, and then made anew.
        WaitUntil([&, frames = 0]() mutable {
            // Ends when the server counts a further turn, or after 300 polls without one. In that
            // case Play finds the same turn live again and asks for a new move.
            return Match().IsOver() || Match().State().TurnCount > turn || ++frames > 300;
        });
    }

    void ExpectSameTurnStart() const {
        const Served::Board& board = Match().State();
        SCOPED_TRACE(fmt::format("at the start of turn {}", board.TurnCount));
        EXPECT_EQ(Arena().TurnCount(), board.TurnCount);
        ExpectSameAsServer();
        for (const Served::SkillCard& card : board.SideOf(board.Turn).Skills)
            EXPECT_EQ(Arena().Skills().GetCoolTime(card.Info->Id), card.CoolTime) << card.Info->Id;
        for (const Served::Unit& unit : board.Units)
            if (unit.IsMonster() && unit.Team == board.Turn && unit.IsStanding())
                EXPECT_EQ(Arena().Actors().GetMonster(unit.Serial)->IsShotable(), unit.ShotIn == 0)
                    << unit.Serial;
    }

    // Only its first rebound: after that an action may take the flight over. The shot is tried on a copy of
    // the board.
    void ExpectGuideLineToHold(Wire::ShotInfo shot) const {
        // PlayShot works on this copy, so the match itself does not move on.
        Served::Board board = Match().State();
        if (dynamic_cast<const Common::StaticData::SlingInfo*>(board.Find(shot.monster_serial())->Move) ==
            nullptr)
            return;
        shot.clear_skill_ids();
        const Wire::ShotResult result = Served::PlayShot(board, shot);
        std::vector<glm::vec3> waypoints;
        float flown = 0;
        for (const auto& waypoint : result.positions())
            if (waypoint.owner_serial() == shot.monster_serial()) {
                waypoints.push_back(Wire::ToScene(waypoint.position()));
                // Adds up the legs of the shooter's path: points at 0, 3 and 7 along a line give 0
                // + 3 + 4 = 7. The first point has no leg before it.
                flown += waypoints.size() > 1 ? glm::distance(waypoints.end()[-2], waypoints.back()) : 0;
                if (waypoint.speed() == 0)
                    break;
            }

        const Battle::Actor& shooter = *Arena().Actors().GetMonster(shot.monster_serial());
        const std::vector<glm::vec3> line = Battle::GetGuideLinePositions::Invoke(
            shooter, Wire::ToScene(shot.direction()), 1, 2, 2, shooter.AttackSize());
        // Fewer than three points mean no rebound. If the first one lies 5 away and the shot comes
        // to rest after 4, it is never reached and there is nothing to compare.
        if (line.size() < 3 || glm::distance(line[0], line[1]) > flown)
            return;
        float miss = INFINITY;
        // The rebound is flattened to height 0 before its distance to the nearest waypoint is
        // taken.
        for (const glm::vec3 waypoint : waypoints)
            miss = std::min(miss, glm::distance(waypoint, line[1] * glm::vec3(1, 0, 1)));
        EXPECT_LT(miss, 0.01f) << "the first rebound of " << shooter.ToString() << " in turn "
                               << board.TurnCount;
    }

    void ExpectNoErrors() const {
        std::vector<std::string> owedToCuts;
        // Only battles with cuts are excused these messages; in a calm one they count as errors.
        if (_cuts > 0) // a send fails, and whoever watches sees a monster aim and shoot whose pick was lost
            owedToCuts = {"SocketError", "SyncArrow invalid monster serial",
                          "Invalid Monster Serial on shot"};
        _log->ExpectNoErrorsBut(owedToCuts);
    }

    Common::Utility::SerializableRandom _random{0};
    std::optional<CaughtLog> _log;
    int _cuts = 0;
    int _restartTurn = 0;
    int _restartSteps = 0;
};

// tools/soak plays more of them.
TEST_F(SoakTest, BattlesOfRandomDecksEndAsTheServerSaysAndSoDoTheirReplays) {
    const int first = Setting("SOAK_FIRST_SEED", 1);
    // By default seeds 1 and 2 run, one calm battle and one with faults. The first failure ends
    // the series, so the seed in the trace is the one to repeat.
    for (int seed = first; seed < first + Setting("SOAK_BATTLES", 2) && !HasFailure(); ++seed) {
        SCOPED_TRACE(fmt::format("seed {}", seed));
        PlayAndWatch(seed);
    }
}

}
