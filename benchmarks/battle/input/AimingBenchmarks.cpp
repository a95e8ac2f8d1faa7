#include "Allocations.h"
#include "battle/core/actors/Actor.h"
#include "battle/core/actors/ActorContainer.h"
#include "battle/core/actors/IInputController.h"
#include "battle/core/queries/ArenaHelper.h"
#include "battle/core/skills/SkillActivator.h"
#include "battle/core/world/NeutralEntity.h"
#include "battle/core/world/RuleMaker.h"
#include "battle/input/aiming/ArrowSharer.h"
#include "battle/input/aiming/MakeInputController.h"
#include "battle/input/range/ActionRangeRenderer.h"
#include "engine/Frame.h"
#include "engine/assets/Assets.h"
#include "engine/scene/Scenes.h"
#include "foundation/core/CoroutineManager.h"
#include "tests/battle/support/ArenaBuilder.h"
#include "tests/support/GameData.h"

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

void SweepTheAim(benchmark::State& state, Actor& shooter) {
    float time = 0;
    const auto drag = [&] {
        const float heading = 0.6f * std::sin(time += 0.02f);
        shooter.Drag(shooter.Position() - 8.f * glm::vec3(std::sin(heading), 0, std::cos(heading)));
    };
    shooter.Press(shooter.Position());
    for (int frame = 0; frame < 400; ++frame, Step(1.0 / 60)) // to both sides: all that is pooled is made
        drag();
    if (Scenes::FindComponent<ActionRangeRenderer>()->GetEnabledActionRangeOwner().empty())
        state.SkipWithError("The drag shows no range");

    const Allocations taken;
    for (auto _ : state) {
        drag();
        Step(1.0 / 60);
    }
    taken.Report(state);
}

// Guide line, range preview and all else of the frame but its drawing. Must stay under 0.5 ms.
void FrameWhileDragging(benchmark::State& state) {
    const BundleFolder assets(SourcePath("assets"));
    Assets::SetBundleSource(assets.Source());
    Assets::Start();
    LoadGameData();
    Foundation::CoroutineManager::Init();
    {
        const ArenaBuilder arena = FullArena();
        const auto rules = RuleMaker::CreateStatusController();
        NeutralEntity walls;
        for (const auto& wall : arena.Info.walls())
            walls.CreateWall(wall);
        const auto sharer = SceneObject::Create("Arrows")->Add<ArrowSharer>();
        ActorContainer actors(SceneObject::Create("Actors"), *rules,
                              {.InputController = [&](Actor& actor, ActorContainer& all) {
                                  return MakeInputController(actor, all, sharer);
                              }});
        ArenaHelper::Init(&walls, &actors, nullptr);
        actors.Init(arena.Info.team_black(), arena.Info.team_white());
        actors.SetCurrentTurnActor(Black, Shooter, true);
        actors.BeginNextTurn(Black);

        SweepTheAim(state, *actors.GetMonster(Shooter));
    }
    Quit();
}

BENCHMARK(FrameWhileDragging)->Unit(benchmark::kMicrosecond)->Iterations(2000);

}
