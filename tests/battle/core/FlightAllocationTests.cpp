#include "engine/math/Random.h"
#include "tests/battle/core/CoreTest.h"

#include <cstdlib>

namespace {
thread_local size_t allocations = 0;
}

void* operator new(size_t size) {
    ++allocations;
    if (void* memory = std::malloc(size > 0 ? size : 1))
        return memory;
    throw std::bad_alloc();
}
void* operator new(size_t size, const std::nothrow_t&) noexcept {
    ++allocations;
    return std::malloc(size > 0 ? size : 1);
}
void operator delete(void* memory) noexcept {
    std::free(memory);
}
void operator delete(void* memory, size_t) noexcept {
    std::free(memory);
}

// The whole frame counts: clock, controllers, animators, effects and routines.
TEST_F(CoreTest, AFrameInWhichAMonsterOnlyFliesTakesNoMemory) {
    Engine::Random::SetSource([] { return 1.0; }); // the others stand still: nobody fidgets meanwhile
    LoadMap();
    BuildArena(ArenaBuilder::Usual());
    BeginTurn(12);
    Wait(3);

    const size_t beforeShot = allocations;
    Shoot(ShotBuilder(12).Way(0, {-14, 0}, {1, 0}, 45).Stop(80, {14, 0}));
    StepToFrame(35); // the puff of the launch has been put away
    ASSERT_GT(allocations, beforeShot) << "nothing is counted";
    std::vector<size_t> taken(40);
    for (size_t& inFrame : taken) {
        const size_t before = allocations;
        Step();
        Actors().IsAllEnd();
        inFrame = allocations - before;
    }
    EXPECT_TRUE(ActorOf(12).IsMoving());
    EXPECT_THAT(taken, testing::Each(0));
    Engine::Random::SetSource({});
}
