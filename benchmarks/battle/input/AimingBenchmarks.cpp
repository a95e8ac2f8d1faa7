#include "Allocations.h"
#include "InFixture.h"
#include "battle/core/actors/IInputController.h"
#include "battle/input/aiming/ArrowSharer.h"
#include "battle/input/aiming/MakeInputController.h"
#include "battle/input/range/ActionRangeRenderer.h"
#include "engine/Frame.h"
#include "engine/scene/Scenes.h"
#include "tests/battle/support/BattleTest.h"

#include <benchmark/benchmark.h>

// The player sweeps the aim across a full arena. The team is of the cards that show the most: a fan of darts,
// a homing salvo, marks on all enemies, lasers.
namespace {

using namespace Battle;
using namespace Engine;
using enum Common::Types::TeamType;

constexpr int Shooter = 11;

ArenaBuilder FullArena() {
    ArenaBuilder arena;
    arena.Monster(Shooter, Black, 935, {0, -12}).Monster(12, Black, 908, {-4, -5});
    arena.Monster(13, Black, 912, {3, -4}).Monster(14, Black, 919, {0, 2});
    for (int i = 0; i < 4; ++i)
        arena.Monster(21 + i, White, 910, {i * 7 - 10.5f, 10});
    return arena;
}

struct Aiming : InFixture<BattleTest> {
    void Sweep(benchmark::State& state) {
        const auto sharer = SceneObject::Create("Arrows")->Add<ArrowSharer>();
        BuildArena(FullArena(), {.InputController = [&](Actor& actor, ActorContainer& all) {
                       return MakeInputController(actor, all, sharer);
                   }});
        BeginTurn(Shooter);
        Actor& shooter = ActorOf(Shooter);

        float time = 0;
        const auto drag = [&] {
            const float heading = 0.6f * std::sin(time += 0.02f);
            shooter.Drag(shooter.Position() - 8.f * glm::vec3(std::sin(heading), 0, std::cos(heading)));
            Engine::Step(FrameSeconds);
        };
        shooter.Press(shooter.Position());
        for (int frame = 0; frame < 400; ++frame) // to both sides: all that is pooled is made
            drag();
        if (Scenes::FindComponent<ActionRangeRenderer>()->GetEnabledActionRangeOwner().empty())
            state.SkipWithError("The drag shows no range");

        const Allocations taken;
        for (auto _ : state)
            drag();
        taken.Report(state);
    }
};

// Guide line, range preview and all else of the frame but its drawing. Must stay under 0.5 ms.
void FrameWhileDragging(benchmark::State& state) {
    Aiming().Sweep(state);
}

BENCHMARK(FrameWhileDragging)->Unit(benchmark::kMicrosecond)->Iterations(2000);

}
