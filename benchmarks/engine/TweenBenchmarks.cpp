/*
 * Measures time and allocations of an engine frame in which endless tweens move and scale 500
 * objects.
 */
#include "Allocations.h"

#include "engine/Frame.h"
#include "engine/scene/SceneObject.h"
#include "engine/tween/Tween.h"

namespace Engine {
namespace {

// A thousand things that sway for ever: a frame costs no memory.
void StepOfAThousandTweens(benchmark::State& state) {
    // Two for each object, a sway and a sequence, make the thousand.
    for (int i = 0; i < 500; ++i) {
        const Ref<SceneObject> object = SceneObject::Create("object");
        Tween::LocalX(object, 10, 0.7f).BackAndForth();
        Tween::Sequence()
            .Append(Tween::Scale(object, 2, 0.3f))
            .Append(Tween::Scale(object, 1, 0.3f))
            .Repeat();
    }
    // What a first step sets up is not counted.
    Step(1.0 / 60);
    const Allocations taken;
    for (auto _ : state)
        Step(1.0 / 60);
    taken.Report(state);
    Quit();
}
BENCHMARK(StepOfAThousandTweens)->Unit(benchmark::kMicrosecond);

}
}
