#include "app/Application.h"
#include "engine/assets/Packaged.h"
#include "engine/scene/Scenes.h"
#include "tests/folders/Folders.h"
#include "tests/support/TemporaryFolder.h"

#include <benchmark/benchmark.h>

#include <chrono>

namespace {

// From nothing to the title drawn. Must stay under a second. Only a process's first start is a cold one.
void StartToTitle(benchmark::State& state) {
    using namespace Engine;
    Packaged::SetFolder(SourcePath("assets"));
    const TemporaryFolder device;
    for (auto _ : state) {
        const auto start = std::chrono::steady_clock::now();
        App::Application client({.ContentHost = "http://127.0.0.1:9", .DataFolder = device.Path()});
        client.Run([] { return !Scenes::Find("TitleLogo"); });
        state.SetIterationTime(
            std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count());
    }
}
BENCHMARK(StartToTitle)->Iterations(1)->UseManualTime()->Unit(benchmark::kMillisecond);

}
