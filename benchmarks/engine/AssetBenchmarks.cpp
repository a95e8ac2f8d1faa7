/*
 * Times how a screen template becomes objects that are then freed, once with the bundle folder
 * opened afresh in each round and once from a template already parsed, and how long the sprites of
 * one bundle take to paint. The two copying benchmarks start the asset system first and quit the
 * engine at the end; the painting one reads its bundle folder directly.
 */
#include "engine/Frame.h"
#include "engine/assets/Assets.h"
#include "engine/assets/BundleFolder.h"
#include "engine/assets/Template.h"
#include "engine/draw/Sprite.h"
#include "engine/scene/World.h"
#include "tests/folders/Folders.h"

#include <benchmark/benchmark.h>

namespace Engine {
namespace {

// A panel with 30 buttons of the shared look.
constexpr const char* Screen =
    R"(<Use asset="TitledPanel"><Use asset="BlueButton" name="Key#" repeat="30"/></Use>)";

// No frame is stepped in these loops, so the destroyed objects are freed by hand, within the timed
// work.
void MakeAndDestroy(const Template& original) {
    SceneObject::Destroy(Instantiate(original));
    World::FreeDestroyed();
}

void FirstCopyOfAScreenWithOpeningItsBundles(benchmark::State& state) {
    Assets::Start();
    for (auto _ : state) {
        const BundleFolder assets(SourcePath("assets"));
        Assets::SetBundleSource(assets.Source());
        MakeAndDestroy(*Template::FromText(Screen, "ui2/common"));
    }
    Quit();
}
BENCHMARK(FirstCopyOfAScreenWithOpeningItsBundles)->Unit(benchmark::kMicrosecond);

void FurtherCopyOfAScreen(benchmark::State& state) {
    Assets::Start();
    const BundleFolder assets(SourcePath("assets"));
    Assets::SetBundleSource(assets.Source());
    const std::shared_ptr<const Template> screen = Template::FromText(Screen, "ui2/common");
    // Counted on an extra copy, made before the timing starts.
    state.counters["components"] = double(Instantiate(screen)->GetAllFromChildren<Component>().size());
    for (auto _ : state)
        MakeAndDestroy(*screen);
    Quit();
}
BENCHMARK(FurtherCopyOfAScreen)->Unit(benchmark::kMicrosecond);

// No single screen needs them all.
void PaintingAllSpritesOfTheSharedLook(benchmark::State& state) {
    for (auto _ : state) {
        // Loading is kept out of the time, which covers only the calls for each picture's source.
        state.PauseTiming();
        const auto sprites = BundleFolder(SourcePath("assets")).Find("ui2/common")->LoadAllSprites();
        state.ResumeTiming();
        for (const auto& sprite : sprites)
            sprite->Picture->Source();
        state.counters["sprites"] = double(sprites.size());
    }
}
BENCHMARK(PaintingAllSpritesOfTheSharedLook)->Unit(benchmark::kMillisecond);

}
}
