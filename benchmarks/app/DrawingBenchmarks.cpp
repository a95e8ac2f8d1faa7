#include "engine/Frame.h"
#include "engine/assets/Assets.h"
#include "engine/assets/BundleFolder.h"
#include "engine/assets/Packaged.h"
#include "engine/assets/Template.h"
#include "engine/draw/PictureChanges.h"
#include "engine/ui/Screen.h"
#include "tests/folders/Folders.h"

#include <GLES3/gl3.h>
#include <benchmark/benchmark.h>

#include <functional>

// Moving frames in the desktop's window, without a graphics card. The time is that of all threads together,
// and so what one drawing thread would need. The lobby's frames, which need a player, are in lobby/shell.
namespace {

using namespace Engine;

void DrawFrames(benchmark::State& state, const std::function<void()>& show) {
    const BundleFolder assets(SourcePath("assets"));
    Packaged::SetFolder(assets.Path());
    Assets::SetBundleSource(assets.Source());
    Assets::Start();
    Screen::Open({.Width = 576, .Height = 1024, .Offscreen = true});
    show();
    const auto frame = [] {
        PictureChanges::Report();
        Step(1.0 / 60);
        glFinish();
    };
    for (int i = 0; i < 30; ++i) // sprites are painted and shaders compiled
        frame();
    for (auto _ : state)
        frame();
    Quit();
    Screen::Close();
}

void OneTextureOverTheScreen(benchmark::State& state) {
    DrawFrames(state, [] {
        Instantiate(Template::FromText(R"(
            <Object fill="parent"><Canvas/><Picture sprite="Glow"/>
              <ClipPlayer><AnimationClip name="Pulse" loops="true"><Object path="" alpha="0 1, 1 0.5"/></AnimationClip></ClipPlayer>
            </Object>)",
                                       "ui2/common"));
    });
}

void LoadingWindow(benchmark::State& state) {
    DrawFrames(state, [] { Instantiate(Assets::Load<Template>("ui2/common:LoadingWnd")); });
}

BENCHMARK(OneTextureOverTheScreen)->MeasureProcessCPUTime()->Unit(benchmark::kMillisecond);
BENCHMARK(LoadingWindow)->MeasureProcessCPUTime()->Unit(benchmark::kMillisecond);

}
