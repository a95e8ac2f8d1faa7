/*
 * Checks when routines go on, how they are stopped, and where their errors end up. The routines
 * write marks into the fixture's diary, and Frames runs some frames and returns what was written
 * in each. Start runs a routine at once up to its first real wait, so marks made there come before
 * the first frame unless the diary is emptied. Clean-up is observed through local objects whose
 * destructors write into the diary.
 */
#include "engine/Frame.h"
#include "engine/routine/Routines.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "engine/tween/Tween.h"
#include "tests/engine/DiaryTest.h"
#include "tests/support/CaughtLog.h"

#include <gtest/gtest.h>

#include <thread>

namespace Engine {
namespace {

using RoutineTest = DiaryTest;
using Texts = std::vector<std::string>;

Routine WriteAfter(std::string* diary, Routine::Wait wait) {
    *diary += "<";
    // Moved, since a wait may own a whole inner routine.
    co_yield std::move(wait);
    *diary += ">";
}

Routine Fails() {
    co_yield NextFrame{};
    throw ArgumentError("broken");
}

TEST_F(RoutineTest, WaitsAsLongAsItSays) {
    // The condition holds for the first three questions. It is asked once in Start and once in
    // each frame, so the fourth question, which ends the wait, falls in the third frame.
    int asked = 0;
    Task<> task;
    struct {
        const char* Name;
        Routine::Wait Wait;
        Texts Expected;
    } cases[] = {
        {"next frame", NextFrame{}, {">", "", ""}},
        {"no seconds", Seconds{0}, {">", "", ""}},
        {"two frames' time", Seconds{0.15f}, {"", ">", ""}},
        {"condition", While{[&] { return ++asked < 4; }}, {"", "", ">"}},
        {"condition that never held", While{[] { return false; }}, {"", "", ""}},
        {"empty handle", RoutineHandle(), {">", "", ""}},
        {"ended handle", Routines::Start({}), {"", "", ""}},
        {"inner routine", WriteAfter(&diary, Seconds{0.15f}), {"", ">>", ""}},
    };
    for (auto& [name, wait, expected] : cases) {
        // Three empty texts stand for a wait that is over within Start: the closing mark is then
        // already in the diary, and the frames add nothing.
        const bool atOnce = expected == Texts{"", "", ""};
        Routines::Start(WriteAfter(&diary, std::move(wait)));
        EXPECT_EQ(Diary().ends_with(">"), atOnce) << name;
        EXPECT_EQ(Frames(3), expected) << name;
    }
}

TEST_F(RoutineTest, ScaledWaitsStandStillAtScaleZeroAndRealOnesGoOn) {
    Time::SetScale(0);
    Routines::Start(WriteAfter(&diary, Seconds{0.1f}));
    Routines::Start(WriteAfter(&diary, RealSeconds{0.1f}));
    diary.clear();
    // Both routines write the same mark, so a single one shows that only the real wait has ended.
    EXPECT_EQ(Frames(3), (Texts{">", "", ""}));
}

Routine Catches(std::string* diary) {
    try {
        co_yield Fails();
    } catch (const ArgumentError& error) {
        *diary += error.what();
    }
}

TEST_F(RoutineTest, AnInnerErrorComesOutOfTheYieldAndAnOuterOneIsLogged) {
    Routines::Start(Catches(&diary));
    EXPECT_EQ(Frames(1), Texts{"broken"});

    const CaughtLog log;
    const RoutineHandle failed = Routines::Start(Fails());
    Routines::Start(WriteAfter(&diary, failed));
    // The opening mark is from Start, and the closing one comes in the very frame in which the
    // other routine fails.
    EXPECT_EQ(Frames(2), (Texts{"<>", ""})); // those who wait for it go on
    EXPECT_TRUE(log.Has("broken"));
}

struct Flag {
    std::string* Diary;
    ~Flag() { *Diary += "cleaned "; }
};

// Takes the address of the handle, because the handle is assigned only after Start has returned.
// Hence the first yield has to come before it is read.
Routine StopsItself(std::string* diary, const RoutineHandle* own) {
    const Flag flag{diary};
    co_yield NextFrame{};
    // Stopping from inside does not cut the body short. It runs on to its next yield, where its
    // locals are destroyed and nothing after it is reached.
    Routines::Stop(*own);
    *diary += "goes on ";
    co_yield NextFrame{};
    *diary += "never";
}

TEST_F(RoutineTest, StoppingRunsTheCleanUpOfAllRoutinesInside) {
    RoutineHandle own;
    own = Routines::Start(StopsItself(&diary, &own));
    EXPECT_EQ(Frames(2), (Texts{"goes on cleaned ", ""}));

    // May stay empty: the inner routine is stopped at its first yield, before it would read the
    // handle.
    RoutineHandle none;
    const RoutineHandle outer = Routines::Start(WriteAfter(&diary, StopsItself(&diary, &none)));
    Routines::Stop(outer);
    EXPECT_EQ(Frames(2), (Texts{"<cleaned ", ""}));
}

Routine Borrows(std::string* diary, const std::string& lent) {
    // The deleter of a shared_ptr runs even for a null pointer, which makes this a guard that acts
    // when the routine's locals are destroyed.
    const std::shared_ptr<void> atEnd(nullptr, [&](void*) { *diary += lent; });
    co_yield Seconds{10};
}

Routine Lends(std::string* diary) {
    const Flag flag{diary};
    // The inner routine holds a reference to this string, so it must be destroyed while the outer
    // one's locals still exist. The flag is declared earlier and therefore goes last.
    const std::string lent = "what the outer one has lent, ";
    co_yield Borrows(diary, lent);
}

TEST_F(RoutineTest, TheInnerRoutineCleansUpFirst) {
    Routines::Stop(Routines::Start(Lends(&diary)));
    EXPECT_EQ(diary, "what the outer one has lent, cleaned ");
}

Routine StopsItselfAndFails(const RoutineHandle* own) {
    co_yield NextFrame{};
    Routines::Stop(*own);
    // No yield follows the stop, so the error leaves a routine that is already stopped.
    throw ArgumentError("broken");
}

TEST_F(RoutineTest, AnErrorAfterStoppingItselfIsStillLogged) {
    const CaughtLog log;
    RoutineHandle own;
    own = Routines::Start(StopsItselfAndFails(&own));
    Frames(1);
    EXPECT_TRUE(log.Has("broken"));
}

TEST_F(RoutineTest, ItsOwnConditionMayStopIt) {
    RoutineHandle own;
    // Within Start the handle is still null, so the condition returns true and the wait begins. In
    // the first frame it stops its own routine and returns false, yet the closing mark must not be
    // written.
    own = Routines::Start(WriteAfter(&diary, While{[&own] {
        Routines::Stop(own);
        return own == nullptr;
    }}));
    EXPECT_EQ(Frames(2), (Texts{"<", ""}));
    EXPECT_TRUE(own->IsEnded());
}

class Host : public Object {};

TEST_F(RoutineTest, EndsWithItsHost) {
    auto host = std::make_unique<Host>();
    Routines::Start(WriteAfter(&diary, Seconds{0.25f}), host.get());
    diary.clear();
    Frames(1);
    // The host goes before the 0.25 seconds are over, so the routine never writes its closing
    // mark.
    host.reset();
    EXPECT_EQ(Frames(3), (Texts{"", "", ""}));
}

Routine CountsFixedSteps(int* steps) {
    for (;; ++*steps)
        co_yield NextFixedStep{};
}

// Its clean-up reads the host, as guards of a component's own flags do.
Routine Guards(SceneObject* host, std::string* diary) {
    // The guard keeps a plain pointer to the host, so the routine has to be cleaned up before the
    // host's memory is freed.
    const std::shared_ptr<void> atEnd(nullptr, [=](void*) { *diary += host->Name(); });
    co_yield Seconds{10};
}

TEST_F(RoutineTest, CleansUpWhileItsHostStillHasItsMemory) {
    const Ref<SceneObject> host = SceneObject::Create("host");
    Routines::Start(Guards(host.Get(), &diary), host);
    Tween::Later(0, [host] { SceneObject::Destroy(host); }); // after the routines of its frame
    EXPECT_EQ(Frames(2), (Texts{"host", ""}));
}

TEST_F(RoutineTest, FixedStepsAreNeverMerged) {
    int steps = 0;
    Time::SetFixedStep(0.03125f);
    Routines::Start(CountsFixedSteps(&steps));
    // 0.125 / 0.03125 = 4 steps in one frame, and the routine must wake for each. Both numbers are
    // exact in binary, so no rounding can lose a step.
    Step(0.125);
    EXPECT_EQ(steps, 4);
}

TEST_F(RoutineTest, ATaskEndedOnAnotherThreadContinuesHere) {
    Task<int> task;
    Routines::Start(WriteAfter(&diary, task.Shared()));
    diary.clear();
    std::thread::id continuedOn;
    task.Then([&] { continuedOn = std::this_thread::get_id(); });
    // Joined at once, so the task has ended before the frame begins. Its followers still run only
    // in that frame, on the thread that steps it.
    std::thread([&] { task.Complete(7); }).join();
    EXPECT_EQ(Frames(1), Texts{">"});
    EXPECT_EQ(continuedOn, std::this_thread::get_id());
    EXPECT_EQ(task.Get(), 7);
    // A task ends once: TryComplete reports a second end, whereas Complete throws.
    EXPECT_FALSE(task.TryComplete(8));
    EXPECT_THROW(task.Complete(8), InvalidOperationError);
}

}
}
