#include "FirstTap.h"
#include "InFixture.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Screen.h"
#include "lobby/shell/options/OptionPopup.h"
#include "lobby/shell/tabs/BottomMenu.h"
#include "tests/lobby/whole/LobbyTest.h"

#include <GLES3/gl3.h>
#include <benchmark/benchmark.h>

#include <chrono>

// The whole lobby of a player who has all cards. Unless the name says so nothing is drawn, but everything is
// laid out and listed for drawing.
namespace {

using UI2::Lobby::BottomMenu;

template <class Work>
double SecondsOf(Work work) {
    const auto start = std::chrono::steady_clock::now();
    work();
    for (Engine::Canvas* canvas : Engine::Canvas::InDrawingOrder())
        canvas->Refresh();
    return std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count();
}

class WholeLobby : public InFixture<LobbyTest> {
public:
    void ChangeTab(benchmark::State& state) {
        EnterLobby();
        const auto tab = SceneName(state.range());
        const auto menu = Get<BottomMenu>("BottomMenu");
        FirstTap();
        for (auto _ : state) {
            menu->OnSelectMenu(tab == SceneName::Battle ? SceneName::Deck : SceneName::Battle);
            Wait(0.5);
            const double taken = SecondsOf([&] {
                menu->OnSelectMenu(tab);
                ClientTest::Step();
            });
            state.SetIterationTime(taken);
            state.counters.try_emplace("first_ms", 1000 * taken);
        }
    }

    void OpenOptions(benchmark::State& state) {
        EnterLobby();
        for (auto _ : state) {
            state.SetIterationTime(SecondsOf([] {
                UI2::Lobby::OptionPopup::Instance();
                ClientTest::Step();
            }));
            PressBack();
        }
    }

    void Enter(benchmark::State& state) {
        for (auto _ : state) {
            Engine::Scenes::Unload(&Engine::Scenes::Active());
            Step();
            state.SetIterationTime(SecondsOf([&] { EnterLobbyWithGreetings(); }));
        }
    }

    void Draw(benchmark::State& state) {
        Engine::Screen::Open({.Width = 576, .Height = 1024, .Offscreen = true});
        EnterLobby();
        Wait(1); // sprites are painted and shaders compiled
        for (auto _ : state) {
            ClientTest::Step();
            glFinish();
        }
    }
};

// From the tap to the first frame of the slide, for each tab from the left. Must stay under 16 ms, the first
// visit of a run too.
void TabChange(benchmark::State& state) {
    WholeLobby().ChangeTab(state);
}

// The largest popup of the frame. Must stay under 16 ms.
void OptionsOpen(benchmark::State& state) {
    WholeLobby().OpenOptions(state);
}

// All six scenes, the login and every request that follows it. Must stay under a second.
void LoginToLobby(benchmark::State& state) {
    WholeLobby().Enter(state);
}

// On the battle tab, in the time of all threads together. Must stay under 20 ms.
void LobbyFrameDrawn(benchmark::State& state) {
    WholeLobby().Draw(state);
    Engine::Screen::Close();
}

BENCHMARK(TabChange)->DenseRange(0, 4)->Iterations(5)->UseManualTime()->Unit(benchmark::kMillisecond);
BENCHMARK(OptionsOpen)->Iterations(10)->UseManualTime()->Unit(benchmark::kMillisecond);
BENCHMARK(LoginToLobby)->Iterations(3)->UseManualTime()->Unit(benchmark::kMillisecond);
BENCHMARK(LobbyFrameDrawn)->Iterations(120)->MeasureProcessCPUTime()->Unit(benchmark::kMillisecond);

}
