#include "InFixture.h"
#include "engine/ui/Screen.h"
#include "tests/battle/live/LiveBattleTest.h"

#include <GLES3/gl3.h>
#include <benchmark/benchmark.h>

#include <chrono>
#include <numeric>

// The frames of the player's shots in a real battle with map and battle screen. The deck is one whose combos
// and sling actions fill the arena with missiles.
namespace {

class BusyShots : public InFixture<LiveBattleTest> {
public:
    void Measure(benchmark::State& state, bool draws) {
        if (draws)
            Engine::Screen::Open({.Width = 576, .Height = 1024, .Offscreen = true});
        Lobby.Players[MyPid].Monsters = {{914}, {919}, {939}, {921}};
        EnterRatedMatch();
        for (auto _ : state) {
            const size_t before = _frames.size();
            if (!WaitForMyTurn())
                return state.SkipWithError("The battle is over");
            Fling();
            while (Arena().IsTurnProcessing())
                TimeFrame(draws);
            state.SetIterationTime(std::accumulate(_frames.begin() + before, _frames.end(), 0.0));
        }
        std::ranges::sort(_frames);
        state.counters["frames"] = _frames.size();
        state.counters["median_ms"] = 1000 * _frames[_frames.size() / 2];
        state.counters["worst_in_100_ms"] = 1000 * _frames[_frames.size() * 99 / 100];
    }

private:
    void TimeFrame(bool draws) {
        const auto start = std::chrono::steady_clock::now();
        Step();
        if (draws)
            glFinish();
        _frames.push_back(std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count());
    }

    std::vector<double> _frames; // seconds
};

// The median must stay under 0.5 ms, and the worst in a hundred under 2.
void BusyShotFrames(benchmark::State& state) {
    BusyShots().Measure(state, false);
}

// With LP_NUM_THREADS=4 the median must stay under 33 ms.
void BusyShotFramesDrawn(benchmark::State& state) {
    BusyShots().Measure(state, true);
    Engine::Screen::Close();
}

BENCHMARK(BusyShotFrames)->Iterations(6)->UseManualTime()->Unit(benchmark::kMillisecond);
BENCHMARK(BusyShotFramesDrawn)->Iterations(4)->UseManualTime()->Unit(benchmark::kMillisecond);

}
