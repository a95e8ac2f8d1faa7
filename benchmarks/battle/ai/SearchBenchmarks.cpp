#include "InFixture.h"
#include "battle/ai/AIController.h"
#include "tests/battle/support/BattleTest.h"

#include <benchmark/benchmark.h>

#include <algorithm>
#include <chrono>

// The strongest AI, which tries every direction of every monster in the frame in which its turn begins. The
// arena is fuller than any stage: six monsters a side, all ready, and rocks between them.
namespace {

using enum Common::Types::TeamType;

ArenaBuilder CrowdedArena() {
    ArenaBuilder arena;
    int column = 0;
    for (const int id : {908, 910, 911, 916, 920, 932}) {
        const glm::vec2 place(column * 5 - 12.5f, column % 2 == 0 ? 12 : 7);
        arena.Monster(11 + column, Black, id, -place).Monster(21 + column, White, id, place);
        ++column;
    }
    return arena.Wall(201, {-7, 0}, {2, 1}).Wall(202, {7, 0}, {2, 1});
}

struct StrongestAI : InFixture<BattleTest> {
    void BeginTurns(benchmark::State& state) {
        BuildArena(CrowdedArena());
        for (const auto& monster : Actors().GetMonsters(White))
            monster->SetShotable(true);
        Battle::AIController seat(Actors(), Rules());
        state.counters["shooters"] =
            static_cast<double>(seat.Create("TrainingStageAI")->ShotableMonsters().size());

        double worst = 0;
        for (auto _ : state) {
            const auto start = std::chrono::steady_clock::now();
            seat.OnChangeTurn(White, false);
            const std::chrono::duration<double> taken = std::chrono::steady_clock::now() - start;
            state.SetIterationTime(taken.count());
            worst = std::max(worst, taken.count());
            seat.OnChangeTurn(Black, false); // which ends the drag
        }
        state.counters["worst_ms"] = 1000 * worst;
    }
};

// All that the AI adds to that frame. `worst_ms` must stay under 8.
void TrainingStageAISearch(benchmark::State& state) {
    StrongestAI().BeginTurns(state);
}

BENCHMARK(TrainingStageAISearch)->UseManualTime()->Unit(benchmark::kMillisecond)->Iterations(200);

}
