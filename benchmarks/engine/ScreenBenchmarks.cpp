/*
 * Times frames and layout of a long list: standing still, after one text has changed, and while
 * scrolling. One class builds the rows under nested layouts, settles them with a step and a
 * refresh, and quits the engine when destroyed; each benchmark holds its own through its loop.
 * Only the still screen opens a window, while the other two frame benchmarks refresh the canvas by
 * hand to include the making of its draw list.
 */
#include "Allocations.h"

#include "engine/Frame.h"
#include "engine/draw/DrawList.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/LineLayout.h"
#include "engine/ui/Mask.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Screen.h"
#include "engine/ui/ScrollArea.h"
#include "engine/ui/Text.h"

#include <fmt/format.h>

namespace Engine {
namespace {

constexpr double frameSeconds = 1.0 / 60;

// A ranking of a hundred rows: 1,000 objects with 300 texts, in a scroll area.
class Ranking {
public:
    Ranking() {
        const Ref<SceneObject> root = SceneObject::Create("Ranking");
        TheCanvas = root->Add<Canvas>();
        Area = root->Add<ScrollArea>();
        const Ref<SceneObject> content = Make(root, {720, 0});
        content->Add<ColumnLayout>()->SetStretch(true);
        content->Add<ContentFit>();
        Area->SetContent(content);
        for (int i = 0; i < 100; ++i)
            AddRow(content, i);
        // The first layout and the first draw list are made here, before any benchmark starts its
        // clock.
        Step(frameSeconds);
        TheCanvas->Refresh();
    }
    ~Ranking() { Quit(); }

    // The counter makes each text differ from the last, so that there is a real change in every
    // round.
    void ChangeOneText() { _score->SetText(fmt::format("{} points", ++_points)); }

    Ref<Canvas> TheCanvas;
    Ref<ScrollArea> Area;

private:
    static Ref<SceneObject> Make(Ref<SceneObject> parent, glm::vec2 size) {
        const Ref<SceneObject> object = SceneObject::Create("Part", parent);
        object->Transform.SetSize(size);
        return object;
    }

    // A row is ten objects: itself, and for each of the three texts a holder, the icon in it and
    // the text. A hundred rows make the thousand.
    void AddRow(Ref<SceneObject> content, int rank) {
        const Ref<SceneObject> row = Make(content, {720, 0});
        row->Add<Picture>();
        row->Add<Button>();
        row->Add<RowLayout>()->SetSpacing(8);
        row->Add<ContentFit>();
        for (const std::string& words : {fmt::format("{}.", rank), fmt::format("Player 용사 {}", rank),
                                         fmt::format("{} points", 9000 - rank)}) {
            Make(Make(row, {64, 64}), {48, 48})->Add<Picture>();
            _score = Make(row, {0, 0})->Add<Text>();
            _score->SetText(words);
            _score->Owner().Add<ContentFit>()->SetFits(true, true);
        }
    }

    // Overwritten by each text made, and so in the end the points of the last row, rank 99.
    Ref<Text> _score;
    int _points = 0;
};

// Goal: under 5 % of a frame, 833 us. The window is open; nothing is drawn into it, since nothing changes.
void FrameOfAStillScreen(benchmark::State& state) {
    Screen::Open({.Offscreen = true});
    {
        const Ranking screen;
        Step(frameSeconds);
        const Allocations taken;
        for (auto _ : state)
            Step(frameSeconds);
        taken.Report(state);
    }
    // The inner braces have ended the ranking, and with it the engine, before the window closes.
    Screen::Close();
}
BENCHMARK(FrameOfAStillScreen)->Unit(benchmark::kMicrosecond);

// Goal: under 4,000 us.
void FullLayoutAfterOneTextChanged(benchmark::State& state) {
    Ranking screen;
    for (auto _ : state) {
        screen.ChangeOneText();
        // Lays out the canvas at once, without a frame, so that nothing else of a step is timed.
        Layout::Now(&screen.TheCanvas->Owner());
    }
}
BENCHMARK(FullLayoutAfterOneTextChanged)->Unit(benchmark::kMicrosecond);

// What the frame loop makes of it, up to the list for the graphics card, with no row cut off.
void FrameAfterOneTextChanged(benchmark::State& state) {
    Ranking screen;
    for (auto _ : state) {
        screen.ChangeOneText();
        Step(frameSeconds);
        benchmark::DoNotOptimize(screen.TheCanvas->Refresh().DrawCalls());
    }
}
BENCHMARK(FrameAfterOneTextChanged)->Unit(benchmark::kMicrosecond);

void FrameWhileScrolling(benchmark::State& state) {
    const Ranking screen;
    // Added only here, so that rows outside the area are cut off, unlike in the benchmark above.
    screen.Area->Owner().Add<Mask>();
    int frame = 0;
    for (auto _ : state) {
        // Moves 7 a frame and wraps near the top: frame 714 gives 4998, frame 715 gives 5.
        screen.Area->SetOffset({0, ++frame * 7 % 5000});
        Step(frameSeconds);
        benchmark::DoNotOptimize(screen.TheCanvas->Refresh().DrawCalls());
    }
}
BENCHMARK(FrameWhileScrolling)->Unit(benchmark::kMicrosecond);

}
}
