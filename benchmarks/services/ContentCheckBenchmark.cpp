#include "services/bundle/UpdatePlan.h"

#include <benchmark/benchmark.h>
#include <fmt/format.h>

namespace {

using Bundle::Manifest;

// Every tenth bundle differs from build to build, and the builds overlap but for a few.
std::string ManifestOfBuild(int build, int bundles) {
    Manifest manifest{{{"_localizable/english", 1000, "voice"}}};
    for (int i = build * 20; i < build * 20 + bundles; ++i)
        manifest.Add({fmt::format("models/monsters/monster_{}", i), 100'000 + i,
                      fmt::format("{:032x}", i % 10 == 0 ? i + build : i)});
    return manifest.ToJsonString();
}

// All that a check computes, from the two texts to the local manifest's new text. Must stay under 50 ms.
void ContentCheck(benchmark::State& state) {
    const std::string local = ManifestOfBuild(1, int(state.range())),
                      remote = ManifestOfBuild(2, int(state.range()));
    for (auto _ : state) {
        const auto plan = Bundle::UpdatePlan::Make(Manifest::FromJson(remote), Manifest::FromJson(local),
                                                   Engine::DeviceLanguage::Korean);
        benchmark::DoNotOptimize(plan.Kept.ToJsonString());
    }
}
BENCHMARK(ContentCheck)->Arg(2000)->Unit(benchmark::kMillisecond);

}
