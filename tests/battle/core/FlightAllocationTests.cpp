#include "engine/math/Random.h"
#include "tests/allocations/AllocationCount.h"
#include "tests/battle/core/CoreTest.h"

// The whole frame counts: clock, controllers, animators, effects and routines.
TEST_F(CoreTest, AFrameInWhichAMonsterOnlyFliesTakesNoMemory) {
    Engine::Random::SetSource([] { return 1.0; }); // the others stand still: nobody fidgets meanwhile
    LoadMap();
    BuildArena(ArenaBuilder::Usual());
    BeginTurn(12);
    Wait(3);

    const size_t beforeShot = AllocationCount();
    Shoot(ShotBuilder(12).Way(0, {-14, 0}, {1, 0}, 45).Stop(80, {14, 0}));
    StepToFrame(35); // the puff of the launch has been put away
    ASSERT_GT(AllocationCount(), beforeShot) << "nothing is counted";
    std::vector<size_t> taken(40);
    for (size_t& inFrame : taken) {
        const size_t before = AllocationCount();
        Step();
        Actors().IsAllEnd();
        inFrame = AllocationCount() - before;
    }
    EXPECT_TRUE(ActorOf(12).IsMoving());
    EXPECT_THAT(taken, testing::Each(0));
    Engine::Random::SetSource({});
}
