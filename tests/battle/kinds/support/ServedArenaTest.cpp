/*
 * Runs the client's arena beside the practice server's board and compares the two turn by turn.
 * The server always goes first: NextTurn, Cast and the shots passed to PlayTurn carry its results,
 * which the client then plays frame by frame. The comparison hangs on the mission's TurnEnd, which
 * comes before the sync can level out any difference. Open has to come before all of this, and
 * NextTurn also notes which shields the comparison must leave out.
 */
#include "tests/battle/kinds/support/ServedArenaTest.h"

#include "battle/arena/turn/TurnOpening.h"
#include "battle/core/world/FrameController.h"
#include "engine/base/Clock.h"
#include "foundation/shared/WholeNumber.h"
#include "tests/practice/support/CardlessKinds.h"
#include "tests/support/GameData.h"

#include <cstdlib>

using namespace Battle;

namespace {

// Bounds the loops that wait for the arena, so that a turn or routine that hangs does not hang the
// tests.
constexpr int LongestTurn = 1500; // frames

bool IsFilming() {
    return std::getenv("FILM") != nullptr;
}

Server::Board LoadDataAndMakeBoard() {
    // The data has to be loaded before the board is made, and Board is made in the constructor's
    // initializer list, so both steps sit in one function.
    LoadGameData(Server::Cardless::Files());
    return Server::EmptyBoard();
}

// A mission is the last to hear of a turn's end before the sync.
struct TurnEndListener final : IMission {
    // Keeps a reference and no copy: PlayTurn sets and clears the function long after the arena
    // was built with this mission. The function must therefore outlive the mission.
    explicit TurnEndListener(const std::function<void()>& hear) : Hear(hear) {}
    bool TurnLimitOn() const override { return false; }
    void TurnEnd(Common::Types::TeamType) override {
        if (Hear)
            Hear();
    }

    const std::function<void()>& Hear;
};

}

ServedArenaTest::ServedArenaTest() : Board(LoadDataAndMakeBoard()) {}

void ServedArenaTest::TearDown() {
    if (!_expectsErrors)
        Logged.ExpectNoErrorsBut({});
    // There is no arena if the test never called Open.
    if (_arena)
        Engine::SceneObject::Destroy(&_arena->Owner());
    BattleTest::TearDown();
}

void ServedArenaTest::Open() {
    if (IsFilming())
        LoadMap();
    _arena = ArenaEntity::CreateArena();
    _arena->Init(Server::ArenaOf(Board),
                 [this](ArenaEntity&) { return std::make_unique<TurnEndListener>(_beforeSync); });
    Skills().ChangeMp(Board.SideOf(Black).Mana, Common::Types::ChangeMpReason::Init);
    if (IsFilming())
        Wait(1.5); // the camera settles
}

Wire::BeginNextTurn ServedArenaTest::NextTurn() {
    const Server::TurnStart start = Server::BeginTurn(Board);
    const Wire::BeginNextTurn& turn = start.Begin;
    const auto team = static_cast<TeamType>(turn.current_turn_team());
    // Shields of the side that is not on turn and that have one turn left. Read after the server
    // has begun the turn, so the counts are those of the new turn.
    _shieldsRunningOut.clear();
    for (const Server::Unit& unit : Board.Units)
        if (unit.Team != team && unit.ShieldTurns == 1)
            _shieldsRunningOut.insert(unit.Serial);
    for (const auto* changes : {&turn.black_team_mp_delta(), &turn.white_team_mp_delta()})
        for (const auto& change : *changes)
            _arena->ChangeMp(change);
    _arena->ApplyChangeTurn(team, Engine::Clock::UtcNow());
    Await(_arena->PlayTurnChange(TurnOpening::From(std::make_shared<Wire::BeginNextTurn>(turn))));
    Await(_arena->AddBuffs(std::make_shared<Wire::AddBuffInfo>(start.Buffs), {}));
    _arena->Snapping(start.Snapping);
    for (int frames = 0; !Actors().IsSyncPositionEnd() && frames < LongestTurn; ++frames)
        Step();
    return turn;
}

void ServedArenaTest::Cast(int skillId, const Server::Unit& picked) {
    const auto result = Server::CastOn(Board, skillId, picked);
    // A refusal leaves the method here, so the client never plays a skill that the server did not
    // grant.
    ASSERT_EQ(result.skill_id(), skillId) << "The server refuses the skill";
    _arena->ActiveSkill(result);
}

void ServedArenaTest::PlayTurn(const ShotResult& shot) {
    // The comparison runs only if the mission is told of the turn's end. Without this flag a turn
    // that never got there would pass unchecked.
    bool wasChecked = false;
    _beforeSync = [&] {
        ExpectAgreement(shot);
        wasChecked = true;
    };
    PlayToTheEnd(shot);
    // The function refers to locals of this method and must not be called after it returns.
    _beforeSync = nullptr;
    EXPECT_TRUE(wasChecked) << "The turn never came to its sync";
}

void ServedArenaTest::PlayTurnUnchecked(const ShotResult& shot) {
    PlayToTheEnd(shot);
}

void ServedArenaTest::PlayToTheEnd(const ShotResult& shot) {
    // Skipped if the shooter already has the turn, so that it is not begun a second time.
    if (!_arena->CurrentTurnActor() || _arena->CurrentTurnActor()->Serial() != shot.monster_serial())
        _arena->SetBeginTurnActor(shot.monster_serial());
    _arena->PlayShot(std::make_shared<ShotResult>(shot));
    for (int frames = 0; _arena->IsTurnProcessing(); ++frames) {
        ASSERT_LT(frames, LongestTurn) << "The turn does not end\n" << Logged.Text();
        Step();
        TakeDuePicture();
        if (EachFrame)
            EachFrame();
    }
    while (_film.HasShotBegun && _film.Taken < _film.Count) { // effects outlast a short turn
        Step();
        TakeDuePicture();
    }
    _film = {};
}

void ServedArenaTest::Await(Engine::Routine routine) {
    Await(_arena->Run(std::move(routine)));
}

void ServedArenaTest::Await(const Engine::RoutineHandle& running) {
    for (int frames = 0; !running->IsEnded(); ++frames) {
        ASSERT_LT(frames, LongestTurn) << "The routine does not end";
        Step();
    }
}

void ServedArenaTest::ExpectAgreement(const ShotResult& shot) const {
    ExpectNothingToSync(shot);
    for (const auto& sync : shot.monster_sync_infos()) {
        const Engine::Ref<ActorBase> actor = Actors().GetActor(sync.serial());
        // The server already has 0 for such a shield while the client still shows, say, 50 until
        // the sync arrives; that is no disagreement.
        const bool isRunningOut = _shieldsRunningOut.contains(sync.serial()) && sync.shield() == 0;
        if (actor && actor->AsActor() && !actor->IsDead() && !isRunningOut)
            EXPECT_EQ(actor->AsActor()->Shield(), Common::WholeNumber(sync.shield()))
                << "shield of " << actor->Owner().Name();
    }
}

void ServedArenaTest::Film(std::string name, int firstFrame, int everyFrames, int count) {
    if (IsFilming())
        _film = {std::move(name), firstFrame, everyFrames, count};
}

void ServedArenaTest::TakeDuePicture() {
    // The frame count starts afresh with the shot. Until it has been seen at 0 or 1, the number
    // still belongs to what went before and no picture is due. With a first frame of 10, steps of
    // 5 and a count of 3, the pictures come at 10, 15 and 20.
    _film.HasShotBegun |= Frame() <= 1;
    if (!_film.HasShotBegun || _film.Taken >= _film.Count || Frame() < _film.NextFrame)
        return;
    SavePicture(fmt::format("{}-{}", _film.Name, _film.Taken++));
    _film.NextFrame += _film.EveryFrames;
}
