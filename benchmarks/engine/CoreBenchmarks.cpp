// Each beside the plain C++ that it stands in for: compare the CPU times of a pair.
#include "Allocations.h"

#include "engine/Frame.h"
#include "engine/base/Signal.h"
#include "engine/routine/Routines.h"
#include "engine/scene/Time.h"

#include <array>

namespace Engine {
namespace {

// Serves as target of the pointers, as listener and as host of the routines.
class Monster : public Object {
public:
    virtual void Hit(int damage) { Health -= damage; }
    int Health = 100;
};

// Both pointer types run the same loop, so the difference in time is that of following the
// pointer.
template <class Pointer>
void ReadAThousand(benchmark::State& state) {
    std::vector<std::unique_ptr<Monster>> monsters;
    std::vector<Pointer> pointers;
    // The first vector owns the monsters and has to outlive the pointers. Its growth moves only
    // the owners, so the addresses taken here stay valid.
    for (int i = 0; i < 1000; ++i)
        pointers.emplace_back(monsters.emplace_back(std::make_unique<Monster>()).get());
    for (auto _ : state)
        for (const Pointer& pointer : pointers) {
            int health = pointer->Health;
            benchmark::DoNotOptimize(health);
        }
}
BENCHMARK(ReadAThousand<Monster*>)->Name("ReadAThousand/RawPointers");
BENCHMARK(ReadAThousand<Ref<Monster>>)->Name("ReadAThousand/Refs");

void TellFourByVirtualCalls(benchmark::State& state) {
    std::array<Monster, 4> monsters;
    std::vector<Monster*> listeners;
    for (Monster& monster : monsters)
        listeners.push_back(&monster);
    for (auto _ : state) {
        benchmark::DoNotOptimize(listeners); // so that the calls stay virtual
        for (Monster* listener : listeners)
            listener->Hit(0);
    }
}
BENCHMARK(TellFourByVirtualCalls)->Name("TellFour/VirtualCalls");

void TellFourBySignal(benchmark::State& state) {
    std::array<Monster, 4> monsters;
    Signal<int> signal;
    for (Monster& monster : monsters)
        signal.Add({&monster, &Monster::Hit});
    // Made after the handlers are added, so that adding them is not counted.
    const Allocations taken;
    for (auto _ : state) {
        benchmark::DoNotOptimize(signal);
        // A hit of 0 leaves Health at 100 however many rounds run.
        signal(0);
    }
    taken.Report(state);
}
BENCHMARK(TellFourBySignal)->Name("TellFour/Signal");

// Never ends by itself: each resume adds one and waits for the next frame. The counter must
// therefore outlive the routine.
Routine CountFrames(int64_t* frames) {
    while (true) {
        ++*frames;
        co_yield NextFrame{};
    }
}

void ResumeTenThousandRoutines(benchmark::State& state) {
    int64_t resumed = 0;
    Monster host;
    for (int i = 0; i < 10'000; ++i)
        Routines::Start(CountFrames(&resumed), &host);
    // Drops whatever was counted while starting, so that only resumes in the loop remain.
    resumed = 0;
    const Allocations taken;
    for (auto _ : state) {
        Time::BeginFrame(1.0 / 60);
        Routines::StepFrame();
    }
    taken.Report(state);
    // Inverting the rate gives time per resume: a round of 1 ms with 10,000 resumes shows as 100
    // ns.
    state.counters["each"] =
        benchmark::Counter(double(resumed), benchmark::Counter::kIsRate | benchmark::Counter::kInvert);
    // Has to come while the host and the counter still exist.
    Quit();
}
BENCHMARK(ResumeTenThousandRoutines)->Unit(benchmark::kMicrosecond);

}
}
