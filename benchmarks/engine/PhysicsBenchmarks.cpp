/*
 * Times a hundred sweeps through a scene of randomly placed sphere and box colliders. Scene and
 * legs are made once from a fixed seed, and each round then repeats the same sweeps without
 * stepping the engine.
 */
#include "Allocations.h"

#include "engine/Frame.h"
#include "engine/math/Random.h"
#include "engine/math/Vectors.h"
#include "engine/physics/Physics.h"
#include "engine/scene/SceneObject.h"

namespace Engine {
namespace {

// With a reach of 1 it also supplies the legs' directions, which are normalised afterwards.
glm::vec3 OnTheGround(float reach) {
    return {Random::Float(-reach, reach), 0, Random::Float(-reach, reach)};
}

// One frame of aiming: a hundred legs through an arena of 40 monsters and 12 walls.
void SweepsOfAnAim(benchmark::State& state) {
    Random::Seed(1);
    for (int i = 0; i < 52; ++i) {
        const Ref<SceneObject> object = SceneObject::Create("body");
        object->Transform.SetLocalPosition(OnTheGround(20));
        object->Transform.SetLocalEuler({0, Random::Float(0, 360), 0});
        if (i < 40)
            object->Add<SphereCollider>()->SetRadius(1);
        else
            object->Add<BoxCollider>()->SetSize({8, 2, 1});
    }
    struct {
        glm::vec3 From, Direction;
    } legs[100];
    for (auto& leg : legs)
        leg = {OnTheGround(20), Normalise(OnTheGround(1))};

    int found = 0;
    const Allocations taken;
    for (auto _ : state) {
        // Each leg overwrites the buffer; only the returned numbers are summed.
        Physics::Hit hits[20];
        for (const auto& leg : legs)
            found += Physics::Sweep(leg.From, 0.8f, leg.Direction, 30, Layers::All, hits);
    }
    taken.Report(state);
    // The sum covers all rounds: 3,000 hits in 10 rounds give 30 here, and the division by rounds
    // makes that 3.
    state.counters["hits a sweep"] = benchmark::Counter(found / 100.0, benchmark::Counter::kAvgIterations);
    Quit();
}
BENCHMARK(SweepsOfAnAim)->Unit(benchmark::kMicrosecond);

}
}
