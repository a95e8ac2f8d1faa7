/*
 * Checks that simulation objects can be captured and put back, and that the profiler reports
 * elapsed time. Each object keeps its data in a separate state; the manager clones the states of a
 * context into a map keyed by object, and Set puts one back. Reading a state takes an accessor,
 * the part the manager plays here. The profiler test runs on a clock set by hand, so its times are
 * exact.
 */
#include "engine/base/Clock.h"
#include "foundation/spare/Profiler.h"
#include "foundation/spare/SerialIssuer.h"
#include "foundation/spare/StatusValue.h"

#include <gtest/gtest.h>

#include <vector>

namespace Common::Simulation {
namespace {

using namespace State;

// Cloning copies the list but only the pointers in it, so a snapshot shares the pieces with the
// live board.
struct BoardState : StateCloner<BoardState> {
    std::vector<std::shared_ptr<int>> Pieces;
};
struct Board : StateContainer<Board, BoardState> {
    std::vector<std::shared_ptr<int>>& Pieces() { return _state->Pieces; }
};

TEST(SimulationStateTest, ASnapshotHasListsOfItsOwnWithTheSameObjects) {
    SimulationStateManager manager;
    EXPECT_TRUE(manager.CloneCurrentState().empty());
    const auto board = Board::Create(manager.Context());
    manager.Context().Add(board);
    board->Pieces().push_back(std::make_shared<int>(1));

    auto snapshot = manager.CloneCurrentState();
    ASSERT_EQ(snapshot.size(), 1u);
    // Kept before the list is cleared, to show that the restored list holds this very object and
    // no copy.
    const auto piece = board->Pieces()[0];
    board->Pieces().clear();
    board->Set(snapshot[board]);
    EXPECT_EQ(board->Pieces(), std::vector{piece});

    manager.Context().Remove(board);
    EXPECT_TRUE(manager.CloneCurrentState().empty());
}

TEST(SimulationStateTest, OnlyAnAccessorSeesStatesAndOnlyTheOwnKindFits) {
    SimulationStateManager manager;
    const auto board = Board::Create(manager.Context());
    const auto issuer = SerialIssuer::Create(manager.Context());
    // The state of an issuer does not fit a board, which shows only at run time as a failed cast.
    EXPECT_THROW(board->Set(issuer->Get(&manager)), Engine::InvalidCastError);
    try {
        board->Get(nullptr);
        FAIL();
    } catch (const Engine::InvalidOperationError& error) {
        EXPECT_STREQ(error.what(), "State Acessor is null!");
    }
}

TEST(StatusValueTest, KeepsRaisingAndLoweringApart) {
    SimulationStateManager manager;
    const auto value = StatusValue::Create(manager.Context());
    value->AddValue(0);
    EXPECT_TRUE(value->IsZero());
    value->AddValue(5);
    // 5 goes to the raising side and -3 to the lowering side, so the sum is 2.
    value->AddValue(-3);
    EXPECT_EQ(value->Sum(), 2);
    EXPECT_FALSE(value->IsZero());
    // Removal takes the amount with its original sign, which selects the side it is taken from.
    value->RemoveValue(5);
    value->RemoveValue(-3);
    EXPECT_EQ(value->IncreaseValue(), 0);
    EXPECT_EQ(value->DecreaseValue(), 0);
    // Both sides now have the wrong sign; that counts as zero although -1 + 2 is 1, so IsZero
    // cannot simply test the sum.
    value->IncreaseValue() = -1;
    value->DecreaseValue() = 2;
    EXPECT_TRUE(value->IsZero());
}

TEST(SerialIssuerTest, GoesOnFromACopiedState) {
    SimulationStateManager manager;
    const auto issuer = SerialIssuer::Create(manager.Context());
    EXPECT_EQ(issuer->Issue(), 1);
    EXPECT_EQ(issuer->Issue(), 2);
    const auto saved = manager.CloneCurrentState()[issuer];
    issuer->Issue();
    issuer->Set(saved);
    // The state was saved after 2, so the 3 issued in between is issued again.
    EXPECT_EQ(issuer->Issue(), 3);
}

TEST(ProfilerTest, ReportsEveryScopeAndTheWholeOnce) {
    Engine::Clock::Set(Engine::DateTime::UnixEpoch);
    Profiler profiler("A");
    profiler.OnStartSimulation();
    {
        // Both scopes need a name to last until the closing brace; a temporary would end at once.
        // Only the one created with true appears in the report.
        const auto scope = profiler.CreateScope("Move", true);
        const auto silent = profiler.CreateScope("Other", false);
        Engine::Clock::Advance(0.003);
    }
    Engine::Clock::Advance(0.007);
    EXPECT_EQ(profiler.OnEndSimulation(), "A[Move] elapsed : 3ms | Simulation elapsed : 10ms | ");
    // The first report used up the scope entries, while the total is still measured from the
    // start.
    EXPECT_EQ(profiler.OnEndSimulation(), "ASimulation elapsed : 10ms | ");
    // The clock is shared, so later tests would otherwise stay at the time set here.
    Engine::Clock::UseReal();
}

}
}
