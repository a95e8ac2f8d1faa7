#pragma once

#include "battle/arena/ArenaEntity.h"
#include "tests/battle/support/BattleTest.h"
#include "tests/practice/support/Boards.h"
#include "tests/support/CaughtLog.h"

#include <set>

namespace Server = Practice::Game;

// The whole arena of the client beside the board of the practice server, with no socket between them. The two
// share no code, so each checks the other. The cards of the cardless kinds are loaded too.
//
//     TEST_F(ServedArenaTest, ABombGoesOff) {
//         const Server::Unit& shooter = Board.Add(Black, 908, 1, {0, -9});
//         Board.Add(White, 910, 1, {0, 5});
//         Open();
//         NextTurn();
//         PlayTurn(Server::Fling(Board, shooter, {0, 1}));
//     }
//
// An error in the log fails the test, unless it was expected.
class ServedArenaTest : public BattleTest {
protected:
    using ShotResult = Common::Protocol::Battle::ShotResult;

    ServedArenaTest();
    void TearDown() override;

    // Builds the arena from the board as it is now. Once in a test.
    void Open();
    // On both sides; a turn that is skipped is over with this.
    Common::Protocol::Battle::BeginNextTurn NextTurn();
    // An instant skill, on both sides.
    void Cast(int skillId, const Server::Unit& picked);
    // Plays it to the end of its turn, which must come. Just before the sync, hit points, shields and places
    // must be what the sync says.
    void PlayTurn(const ShotResult& shot);
    // The same for a script that was tampered with: the turn must only end.
    void PlayTurnUnchecked(const ShotResult& shot);
    void Await(Engine::Routine routine); // of the arena
    void Await(const Engine::RoutineHandle& running);

    // With FILM set in the environment, the next turn leaves the pictures `name`-0, `name`-1, ... of these
    // frames of its shot. The arena then stands in a map.
    void Film(std::string name, int firstFrame, int everyFrames, int count = 6);
    void ExpectErrors() { _expectsErrors = true; }

    Battle::ArenaEntity& Arena() const { return *_arena; }
    Battle::ActorContainer& Actors() const override { return _arena->Actors(); }
    Battle::SkillActivator& Skills() const override { return _arena->Skills(); }

    Server::Board Board; // begins as Server::EmptyBoard()
    const CaughtLog Logged;
    std::function<void()> EachFrame; // of a turn that is played; may be empty

private:
    void PlayToTheEnd(const ShotResult& shot);
    void ExpectAgreement(const ShotResult& shot) const;
    void TakeDuePicture();

    struct Filming {
        std::string Name;
        int NextFrame = 0;
        int EveryFrames = 0;
        int Count = 0;
        int Taken = 0;
        bool HasShotBegun = false;
    };

    Engine::Ref<Battle::ArenaEntity> _arena;
    std::function<void()> _beforeSync;
    std::set<int> _shieldsRunningOut; // in this turn: only the sync tells the client of that
    Filming _film;
    bool _expectsErrors = false;
};
