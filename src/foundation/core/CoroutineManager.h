#pragma once

#include "engine/routine/Routine.h"
#include "engine/scene/Component.h"

#include <vector>

namespace Foundation {

// A routine that is stepped by hand.
class CoroutineInstance final : public Engine::RunningRoutine {
public:
    CoroutineInstance(int serial, Engine::Routine enumerator)
        : Serial(serial), Enumerator(std::move(enumerator)) {}

    const int Serial;
    Engine::Routine Enumerator;
    std::vector<int> ChildSerials; // it waits for these
    bool IsStepping = false;

    bool IsFinished() const { return IsEnded(); }
    // Also lets go of what the routine holds, which is often the very object that keeps its handle.
    void Finish();
};

// Starts frame-stepped routines for code that is no scene component. Normally the engine advances them. While
// a battle is recovered after a lost connection, everything that happened must play again as fast as it can:
// then `ManuallyUpdate` is on, routines wait in a list of their own, each UpdateCoroutine advances them by
// one step, and a wait for time lasts one step.
class CoroutineManager final : public Engine::Component {
public:
    // Ends what still runs and starts anew; serials go on counting.
    static void Init();

    // `manageUpdate` false: always at frame speed.
    static Engine::RoutineHandle StartCoroutine(Engine::Routine routine, bool manageUpdate = true);
    // The same, and it is not resumed once its host is gone: an operation of the host needs no test after its
    // waits.
    static Engine::RoutineHandle StartCoroutine(Engine::Ref<Engine::Object> host, Engine::Routine routine);
    // Only one that was started in the mode that is on now.
    static void StopCoroutine(const Engine::RoutineHandle& handle);
    static void UpdateCoroutine();
    // Drops all manual routines and leaves manual mode.
    static void Release();

    static bool ManuallyUpdate;
    static int RemainCount();
    static void PrintRoutines();
    static std::string_view GetName(const CoroutineInstance& routine);

private:
    static std::shared_ptr<CoroutineInstance> StartManually(Engine::Routine routine);
    static void Step(const std::shared_ptr<CoroutineInstance>& routine);
    static void WaitFor(CoroutineInstance& waiting, Engine::Routine::Wait& yielded);
    static void ReleaseParentsOf(int serial);
};

namespace CoroutineSequence {
// Runs them one after another as one routine; each step is followed by an empty one.
Engine::Routine Sequence(std::vector<Engine::Routine> routines);
}

}
