/*
 * Pins down how the coroutine manager schedules routines: when they first run, how long a wait
 * lasts, who waits for whom and what ends them. The fixture starts the manager in manual mode,
 * where each call of UpdateCoroutine is one pass. Routines append to a diary and Passes cuts it
 * into one text per pass, so a whole schedule can be compared at once. Tests that switch manual
 * mode off move time with Step or watch how leftover routines run out, and one advances its
 * routine by hand.
 */
#include "engine/Frame.h"
#include "foundation/core/CoroutineManager.h"
#include "foundation/core/WaitObjects.h"
#include "tests/support/CaughtLog.h"

#include <gtest/gtest.h>

namespace Foundation {
namespace {

using namespace Engine;

// The text is taken by value because the routine runs long after the call that made it; a
// reference to the caller's temporary would dangle by the first pass. With steps = 3 it writes a,
// a, a and, when resumed the fourth time, "a.".
Routine Write(std::string* diary, std::string text, int steps) {
    for (int i = 0; i < steps; ++i) {
        *diary += text;
        co_yield Seconds{5};
    }
    *diary += text + ".";
}

class CoroutineManagerTest : public testing::Test {
protected:
    void SetUp() override {
        CoroutineManager::Init();
        CoroutineManager::ManuallyUpdate = true;
    }
    void TearDown() override { Quit(); }

    // Moving the text out leaves the diary empty for the next pass, so an idle pass shows as an
    // empty text and not as a repeat.
    std::vector<std::string> Passes(int count) {
        std::vector<std::string> passes;
        for (int i = 0; i < count; ++i) {
            CoroutineManager::UpdateCoroutine();
            passes.push_back(std::exchange(diary, {}));
        }
        return passes;
    }
    // Routines keep a pointer to this, so it has to outlive them; as a member it is still there
    // while TearDown quits.
    std::string diary;
};
using Texts = std::vector<std::string>;

TEST_F(CoroutineManagerTest, EveryWaitForTimeLastsOnePass) {
    CoroutineManager::StartCoroutine(Write(&diary, "a", 3));
    EXPECT_EQ(diary, ""); // nothing runs before the first pass
    // Manual mode does not count the five seconds: three waits take three passes and the fourth
    // writes the end.
    EXPECT_EQ(Passes(4), (Texts{"a", "a", "a", "a."}));
    EXPECT_EQ(CoroutineManager::RemainCount(), 0);
}

Routine WriteInside(std::string* diary) {
    co_yield Write(diary, "a", 3);
    *diary += "end";
}

TEST_F(CoroutineManagerTest, ARoutineAndThoseInsideItEndWithTheirHost) {
    struct Host : Object {};
    auto host = std::make_unique<Host>();
    // The first argument ties the routine to the host. No stop is called below; destroying the
    // host is enough.
    const RoutineHandle handle = CoroutineManager::StartCoroutine(host.get(), WriteInside(&diary));
    EXPECT_EQ(Passes(2), (Texts{"a", "a"}));
    host.reset();
    // Neither the nested routine's third a nor the outer end may appear, so the nested one must
    // not live on alone.
    EXPECT_EQ(Passes(2), (Texts{"", ""}));
    EXPECT_TRUE(handle->IsEnded());
}

Routine Parent(std::string* diary, int kind) {
    *diary += "P";
    switch (kind) {
    case 0: // yields the handle
        co_yield CoroutineManager::StartCoroutine(Write(diary, "c", 1));
        break;
    case 1: // starts it and yields nothing of it
        // A child started while its parent runs holds the parent back even though only NextFrame
        // is yielded. Without that, p would come in pass 2 and not in pass 3.
        CoroutineManager::StartCoroutine(Write(diary, "c", 1));
        co_yield NextFrame{};
        break;
    case 2: // yields the routine itself
        co_yield Write(diary, "c", 1);
        break;
    default: // a condition
        // The wait goes on while the condition returns true. It gives true, true, false, so three
        // passes write ? and the fourth writes p; mutable lets the lambda keep its count between
        // calls.
        co_yield WaitUntil{[count = 0, diary]() mutable { return *diary += "?", ++count < 3; }};
    }
    *diary += "p";
}

TEST_F(CoroutineManagerTest, AParentWaitsForItsChildHoweverItWasStarted) {
    const Texts expected[] = {{"Pc", "c.", "p"}, {"Pc", "c.", "p"}, {"Pc", "c.", "p"}, {"P?", "?", "?", "p"}};
    for (int kind = 0; kind < 4; ++kind) {
        CoroutineManager::StartCoroutine(Parent(&diary, kind));
        EXPECT_EQ(Passes(static_cast<int>(expected[kind].size())), expected[kind]) << kind;
        EXPECT_EQ(CoroutineManager::RemainCount(), 0) << kind;
    }
}

TEST_F(CoroutineManagerTest, StoppingAChildLetsItsParentGoOn) {
    const RoutineHandle child = CoroutineManager::StartCoroutine(Write(&diary, "c", 100));
    struct Waits {
        static Routine For(std::string* diary, RoutineHandle other) {
            co_yield other;
            *diary += "on";
        }
    };
    CoroutineManager::StartCoroutine(Waits::For(&diary, child));
    EXPECT_EQ(Passes(2), (Texts{"c", "c"}));
    CoroutineManager::StopCoroutine(child);
    // The parent resumes in the pass after the stop, and the child's closing "c." is never
    // written.
    EXPECT_EQ(Passes(1), Texts{"on"});

    // One that runs at frame speed is none of the manual mode's business.
    const RoutineHandle atFrameSpeed = CoroutineManager::StartCoroutine(Write(&diary, "f", 1), false);
    CoroutineManager::StopCoroutine(atFrameSpeed);
    EXPECT_FALSE(atFrameSpeed->IsEnded());
    CoroutineManager::ManuallyUpdate = false;
    // The same call takes effect once manual mode is off, so a stop depends on the mode at the
    // time of the call.
    CoroutineManager::StopCoroutine(atFrameSpeed);
    EXPECT_TRUE(atFrameSpeed->IsEnded());
}

TEST_F(CoroutineManagerTest, WhatIsLeftAfterARecoveryRunsOutWithoutFrames) {
    struct Leftover {
        static Routine Run(std::string* diary) {
            co_yield WaitUntil{[] { return true; }};
            co_yield std::make_shared<WaitForTask>();
            co_yield Write(diary, "c", 100); // would poll for longer than the recovery waits
            *diary += "p";
        }
    };
    CoroutineManager::StartCoroutine(Leftover::Run(&diary));
    CoroutineManager::ManuallyUpdate = false;
    // Every wait is cut to one pass here: the condition that stays true, the task that nobody
    // completes and the nested routine, which has written one c of its hundred when p follows.
    EXPECT_EQ(Passes(4), (Texts{"", "", "c", "p"}));
    EXPECT_EQ(CoroutineManager::RemainCount(), 0);
    diary.clear();
    // The nested routine was left in a five-second wait, so seven frames of one second reach its
    // next write but not the one after.
    for (int second = 0; second < 7; ++second)
        Engine::Step(1);
    EXPECT_EQ(diary, "c") << "the nested one goes on with the frames";
}

TEST_F(CoroutineManagerTest, AnEndedRoutineLetsGoOfTheOwnerOfItsHandle) {
    enum class End { ByItself, Stopped, StopsItself, Released };
    struct Owner {
        RoutineHandle Running;
        // The routine holds its owner and the owner holds the handle. This cycle stays closed
        // unless an ended routine gives up its copy of the owner.
        static Routine Run(std::shared_ptr<Owner> owner, End end) {
            if (end == End::StopsItself)
                CoroutineManager::StopCoroutine(owner->Running);
            while (end != End::ByItself && owner->Running != nullptr)
                co_yield NextFrame{};
        }
    };
    for (const End end : {End::ByItself, End::Stopped, End::StopsItself, End::Released}) {
        auto owner = std::make_shared<Owner>();
        // Starting runs nothing yet, so Running is set before the routine reads it in the first
        // pass.
        owner->Running = CoroutineManager::StartCoroutine(Owner::Run(owner, end));
        CoroutineManager::UpdateCoroutine();
        if (end == End::Stopped)
            CoroutineManager::StopCoroutine(owner->Running);
        if (end == End::Released)
            CoroutineManager::Release();
        // The one use left is the local variable; a count of 2 would mean that the ended routine
        // still keeps its argument.
        EXPECT_EQ(owner.use_count(), 1) << int(end);
    }
}

Routine Throws() {
    co_yield NextFrame{};
    throw ArgumentError("broken");
}

TEST_F(CoroutineManagerTest, AnErrorEndsOnlyItsRoutine) {
    CoroutineManager::StartCoroutine(Throws());
    CoroutineManager::StartCoroutine(Write(&diary, "a", 2));
    // The error comes in the second pass, yet the other routine writes in that pass and in the
    // third.
    EXPECT_EQ(Passes(3), (Texts{"a", "a", "a."}));
    EXPECT_EQ(CoroutineManager::RemainCount(), 0);
}

TEST_F(CoroutineManagerTest, ASequenceAddsAnEmptyStepAfterEach) {
    std::vector<Routine> two;
    two.push_back(Write(&diary, "a", 2));
    two.push_back(Write(&diary, "b", 1));
    CoroutineManager::StartCoroutine(CoroutineSequence::Sequence(std::move(two)));
    // The end of the first routine and the start of the second share the fifth pass, hence "a.b".
    EXPECT_EQ(Passes(7), (Texts{"a", "", "a", "", "a.b", "", "b."}));
}

TEST_F(CoroutineManagerTest, AnActionRunsAfterItsDelayAndNeverAtOnce) {
    CoroutineManager::ManuallyUpdate = false;
    CoroutineManager::StartCoroutine(WaitAndAction::Do(0, [&] { diary += "!"; }));
    EXPECT_EQ(diary, "");
    // Even a delay of 0 needs a frame, so the code after StartCoroutine runs before the action.
    Step(0.01);
    EXPECT_EQ(diary, "!");
}

TEST_F(CoroutineManagerTest, WaitingForATaskLogsItsFailure) {
    const CaughtLog log;
    const Task<> task;
    Routine waiting = TaskExtension::WaitCoroutine(task.Shared());
    // Advance returns true while the routine still waits and false once it has ended. The task's
    // failure ends the wait and goes to the log; it is not thrown at whoever advances.
    EXPECT_TRUE(waiting.Advance());
    task.TryFail(std::make_exception_ptr(ArgumentError("no route")));
    EXPECT_FALSE(waiting.Advance());
    EXPECT_TRUE(log.Has("[info] # ReNet #[]Error task.IsFaulted no route\n[error] ")) << log.Text();

    EXPECT_FALSE(TaskExtension::WaitCoroutine(CompletedTask().Shared()).Advance());
}

}
}
