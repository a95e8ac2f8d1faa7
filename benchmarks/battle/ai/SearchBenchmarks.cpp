#include "battle/ai/AIController.h"
#include "battle/core/actors/Actor.h"
#include "battle/core/actors/ActorContainer.h"
#include "battle/core/queries/ArenaHelper.h"
#include "battle/core/world/NeutralEntity.h"
#include "battle/core/world/RuleMaker.h"
#include "engine/Frame.h"
#include "engine/assets/Assets.h"
#include "foundation/core/CoroutineManager.h"
#include "tests/battle/support/ArenaBuilder.h"
#include "tests/support/GameData.h"

#include <benchmark/benchmark.h>

#include <chrono>

// The strongest AI, which tries every direction of every monster in the frame in which its turn begins. The
// arena is fuller than any stage: six monsters a side, all ready, and rocks between them.
namespace {

using namespace Battle;
using namespace Engine;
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

void BeginTurns(benchmark::State& state, AIController& seat) {
    std::chrono::duration<double, std::milli> worst{0};
    for (auto _ : state) {
        const auto start = std::chrono::steady_clock::now();
        seat.OnChangeTurn(White, false);
        worst = std::max<decltype(worst)>(worst, std::chrono::steady_clock::now() - start);
        seat.OnChangeTurn(Black, false); // which ends the drag
    }
    state.counters["worst_ms"] = worst.count();
}

// All that the AI adds to that frame. `worst_ms` must stay under 8.
void TrainingStageAISearch(benchmark::State& state) {
    const BundleFolder assets(SourcePath("assets"));
    Assets::SetBundleSource(assets.Source());
    Assets::Start();
    LoadGameData();
    Foundation::CoroutineManager::Init();
    {
        const ArenaBuilder arena = CrowdedArena();
        const auto rules = RuleMaker::CreateStatusController();
        NeutralEntity walls;
        for (const auto& wall : arena.Info.walls())
            walls.CreateWall(wall);
        ActorContainer actors(SceneObject::Create("Actors"), *rules, {});
        ArenaHelper::Init(&walls, &actors, nullptr);
        actors.Init(arena.Info.team_black(), arena.Info.team_white());
        for (const auto& monster : actors.GetMonsters(White))
            monster->SetShotable(true);

        AIController seat(actors, *rules);
        state.counters["shooters"] =
            static_cast<double>(seat.Create("TrainingStageAI")->ShotableMonsters().size());
        BeginTurns(state, seat);
    }
    Quit();
}

BENCHMARK(TrainingStageAISearch)->Unit(benchmark::kMillisecond)->Iterations(200);

}
