/*
 * Runs tweens in frames of mostly 0.1 s and checks the values they write and the order of their
 * callbacks. Callbacks add words to a shared diary, which is read whole or frame by frame, so an
 * expected string shows both what was called and in which frame. The tests go from single tweens
 * to sequences, repeats and control by handle, then to lifetime, errors, routines and special
 * kinds such as text and shakes. Easing curves are checked by themselves at the end.
 */
#include "engine/Frame.h"
#include "engine/math/Random.h"
#include "engine/routine/Routines.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "engine/tween/Tween.h"
#include "tests/engine/DiaryTest.h"
#include "tests/support/CaughtLog.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

namespace Engine {
namespace {

using testing::ElementsAre;
using testing::FloatNear;

// What a tween sees of a picture or a text.
class Widget : public Component {
public:
    const Colour& GetColour() const { return _colour; }
    void SetColour(const Colour& colour) { _colour = colour; }
    float Alpha() const { return _colour.A; }
    void SetAlpha(float alpha) { _colour.A = alpha; }
    void SetText(const std::string& text) { Text = text; }
    std::string Text;

private:
    Colour _colour = Colour::White;
};

// Each test gets a new object with a widget, so tweens can be aimed at the object or at one of its
// components.
class TweenTest : public DiaryTest {
protected:
    void SetUp() override {
        object = SceneObject::Create("object");
        widget = object->Add<Widget>();
    }

    float X() const { return object->Transform.LocalPosition().x; }
    // x after each of the next frames of 0.1 s.
    std::vector<float> Xs(int frames) {
        std::vector<float> xs;
        for (int i = 0; i < frames; ++i) {
            Step(0.1);
            xs.push_back(X());
        }
        return xs;
    }
    // The word is copied into the callback, which may run long after the argument is gone. The
    // space after it keeps several calls in one frame apart.
    static Action<> Write(std::string word) {
        return [word] { diary += word + " "; };
    }
    // Linear, so that expected values can be worked out in the head: halfway through the time is
    // halfway along.
    Tween MoveX(float end, float seconds) {
        return Tween::LocalX(object, end, seconds).SetEase(Ease::Linear);
    }

    Ref<SceneObject> object;
    Ref<Widget> widget;
};

TEST_F(TweenTest, RunsFromThePresentValueToExactlyTheEnd) {
    object->Transform.SetLocalPosition({10, 7, 0});
    MoveX(13, 0.3f).OnEnd(Write("end"));
    // Values on the way may be off by rounding, but the last one must be exactly 13, and it stays
    // there in the frame after.
    EXPECT_THAT(Xs(2), ElementsAre(FloatNear(11, 1e-4f), FloatNear(12, 1e-4f)));
    EXPECT_EQ(diary, "");
    EXPECT_THAT(Xs(2), ElementsAre(13, 13));
    EXPECT_EQ(diary, "end ");
    EXPECT_EQ(object->Transform.LocalPosition().y, 7);
}

TEST_F(TweenTest, TellsItsStartItsUpdatesAndItsEndInOrder) {
    MoveX(1, 0.2f)
        .SetDelay(0.1f)
        .OnStart(Write("start"))
        .OnUpdate(Write("update"))
        .OnEnd(Write("end"))
        .OnStop(Write("stop"));
    // The first frame uses up the delay, so the tween starts there with none of its own time
    // spent; its 0.2 s end in the third. A tween that runs out by itself reports no stop.
    EXPECT_THAT(Frames(4), ElementsAre("start update ", "update ", "update end ", ""));
}

TEST_F(TweenTest, NoTimeStillCompletes) {
    MoveX(5, 0).OnEnd(Write("end"));
    EXPECT_THAT(Frames(2), ElementsAre("end ", ""));
    EXPECT_EQ(X(), 5);
}

TEST_F(TweenTest, TwoOnOnePropertyBothEndAndTheLaterOneWins) {
    MoveX(100, 0.2f).OnEnd(Write("first"));
    MoveX(-5, 0.2f).OnEnd(Write("second"));
    // Both write in the last frame, in the order they were made, so the second overwrites 100 with
    // -5.
    EXPECT_THAT(Frames(2), ElementsAre("", "first second "));
    EXPECT_EQ(X(), -5);
}

TEST_F(TweenTest, EndsSilentlyWithItsTarget) {
    MoveX(1, 0.2f).OnEnd(Write("end")).OnStop(Write("stop"));
    Tween::Alpha(widget, 0, 0.2f).OnEnd(Write("end"));
    Tween::Sequence().Append(MoveX(1, 0.2f)).Call(Write("called")).OnEnd(Write("end"));
    // This sequence moves nothing, so the widget given with the callback is its sole tie to the
    // object. It repeats without end and would go on if that tie were not watched.
    const Tween waits =
        Tween::Sequence().Wait(0.2f).Call({widget.Get(), [] { diary += "called "; }}).Repeat();
    Step(0.1);
    const CaughtLog log;
    SceneObject::Destroy(object);
    // Neither the end nor the stop is reported, as a callback could reach for what was just
    // destroyed.
    EXPECT_THAT(Frames(3), ElementsAre("", "", ""));
    EXPECT_FALSE(waits.IsRunning());
    EXPECT_EQ(log.Text(), "");
}

TEST_F(TweenTest, EndsSilentlyWhenItsStartDestroysItsTarget) {
    // The target was there when the frame began, so the tween must look again after the callback,
    // before it writes the value.
    MoveX(1, 0.2f).OnStart([this] { SceneObject::Destroy(object); }).OnEnd(Write("end"));
    const CaughtLog log;
    EXPECT_THAT(Frames(3), ElementsAre("", "", ""));
    EXPECT_EQ(log.Text(), "");
}

TEST_F(TweenTest, GoesOnWhileItsTargetIsHidden) {
    object->SetShown(false);
    MoveX(1, 0.2f).OnEnd(Write("end"));
    EXPECT_THAT(Frames(2), ElementsAre("", "end "));
}

TEST_F(TweenTest, StandsStillWithTheGameButNotInRealTime) {
    Time::SetScale(0);
    MoveX(1, 0.1f).OnUpdate(Write("scaled"));
    Tween::LocalY(widget, 1, 0.1f).InRealTime().OnEnd(Write("real"));
    // At scale 0 the first tween is not even updated, while the one in real time ends after its
    // 0.1 s.
    EXPECT_THAT(Frames(2), ElementsAre("real ", ""));
    Time::SetScale(2);
    EXPECT_THAT(Frames(1), ElementsAre("scaled "));
}

TEST_F(TweenTest, RunsPartsInOrderTogetherAndWithPauses) {
    // The joined part begins together with the first and lasts until 0.2 s, so the call comes
    // then. The pause ends at 0.4 s and the way back at 0.6 s.
    Tween::Sequence()
        .Append(MoveX(1, 0.1f))
        .Join(Tween::LocalY(object, 4, 0.2f).SetEase(Ease::Linear))
        .Call(Write("both"))
        .Wait(0.2f)
        .Append(MoveX(3, 0.2f).OnStart(Write("back")))
        .OnEnd(Write("end"));
    EXPECT_THAT(Xs(2), ElementsAre(1, 1));
    EXPECT_EQ(object->Transform.LocalPosition().y, 4);
    EXPECT_EQ(Diary(), "both ");
    // These are the frames at 0.3, 0.4, 0.5 and 0.6 s. The last part starts from 1, where the
    // first left x, not from the value at the time of building.
    EXPECT_THAT(Xs(4), ElementsAre(1, FloatNear(1, 1e-4f), FloatNear(2, 1e-4f), 3));
    EXPECT_EQ(diary, "back end ");
}

TEST_F(TweenTest, AnEaseOverTheWholeSequenceBendsItsTime) {
    Tween::Sequence().Append(MoveX(1, 0.1f)).Append(MoveX(2, 0.1f)).SetEase(Ease::InQuad);
    // Half the time squared is 0.25, so the sequence stands at 0.05 of its 0.2 s, halfway through
    // the first move.
    EXPECT_THAT(Xs(2), ElementsAre(FloatNear(0.5f, 1e-4f), 2)); // half its time: a quarter of its way
}

TEST_F(TweenTest, ASwingingEaseCallsNothingTwice) {
    Tween::Sequence()
        .Append(MoveX(1, 0.5f).OnEnd(Write("moved")))
        .Call(Write("called"))
        .SetEase(Ease::OutBack)
        .OnEnd(Write("end"));
    Xs(5);
    EXPECT_EQ(diary, "moved called end ");
    EXPECT_EQ(X(), 1);
}

TEST_F(TweenTest, Repeats) {
    MoveX(2, 0.2f).Repeat(2).OnEnd(Write("end"));
    // At exactly 0.2 s the first round is over and the second already shows its beginning, hence 0
    // and not 2. The end is reported once, after the last round.
    EXPECT_THAT(Xs(5), ElementsAre(FloatNear(1, 1e-4f), FloatNear(0, 1e-4f), FloatNear(1, 1e-4f), 2, 2));
    EXPECT_EQ(diary, "end ");
}

TEST_F(TweenTest, SwaysForEverUntilPausedOrStopped) {
    const Tween sway = MoveX(2, 0.2f).BackAndForth();
    EXPECT_THAT(Xs(5), ElementsAre(FloatNear(1, 1e-4f), 2, FloatNear(1, 1e-4f), FloatNear(0, 1e-4f),
                                   FloatNear(1, 1e-4f)));
    // The handle is const, so a copy is used; copies steer the same tween.
    Tween(sway).Pause();
    EXPECT_THAT(Xs(2), ElementsAre(FloatNear(1, 1e-4f), FloatNear(1, 1e-4f)));
    Tween(sway).Play();
    EXPECT_THAT(Xs(1), ElementsAre(2));
    Tween(sway).OnStop(Write("stop")).OnEnd(Write("end")).Stop();
    // A stop leaves the value where it is, and it is reported as a stop but not as an end.
    EXPECT_THAT(Xs(1), ElementsAre(2));
    EXPECT_EQ(diary, "stop ");
}

TEST_F(TweenTest, ARepeatedSequenceStartsAfreshAndCallsAgain) {
    Tween::Sequence().Append(MoveX(1, 0.1f)).Append(MoveX(4, 0.05f)).Call(Write("tick")).Repeat(2);
    // A round lasts 0.15 s, so the second frame is 0.05 s into the second one: half of the way
    // from 0 to 1, not from the 4 where the first ended.
    EXPECT_THAT(Xs(3), ElementsAre(FloatNear(1, 1e-4f), FloatNear(0.5f, 1e-4f), 4));
    EXPECT_EQ(diary, "tick tick ");
}

TEST_F(TweenTest, FinishRunsAllThatIsLeftAtOnce) {
    Tween sequence = Tween::Sequence()
                         .Call(Write("one"))
                         .Append(MoveX(1, 1).OnEnd(Write("moved")))
                         .Wait(5)
                         .Call(Write("two"))
                         .OnEnd(Write("end"));
    Step(0.1);
    // The remaining parts run in their order within this call, including the callback of the inner
    // move. A second call finds nothing left to do.
    sequence.Finish();
    EXPECT_EQ(Diary(), "one moved two end ");
    EXPECT_EQ(X(), 1);
    sequence.Finish();
    EXPECT_THAT(Frames(1), ElementsAre(""));
}

TEST_F(TweenTest, RestartsFromItsOwnStartValue) {
    Tween move = MoveX(2, 0.2f).OnEnd(Write("end"));
    Xs(3);
    object->Transform.SetLocalPosition({50, 0, 0});
    // The tween has ended, yet its handle can start it again. It writes its first start value at
    // once, so the 50 is not taken as a new start.
    move.Restart();
    EXPECT_EQ(X(), 0);
    EXPECT_THAT(Xs(2), ElementsAre(FloatNear(1, 1e-4f), 2));
    EXPECT_EQ(diary, "end end ");
}

TEST_F(TweenTest, CallbacksMayStopRestartAndFinishTheirOwnTween) {
    Tween stopped = MoveX(1, 0.1f), finished = MoveX(1, 0.3f), endless = MoveX(1, 0.1f);
    // The callbacks refer to these local handles, so none of them may run after the test body has
    // returned.
    stopped.OnUpdate([&] { stopped.Stop(); }).OnEnd(Write("never"));
    finished.OnUpdate([&] { finished.Finish(); }).OnEnd(Write("once"));
    endless.OnEnd([&] { endless.Restart(); });
    // Finishing from within an update reports the end in the same frame, and just once although
    // the tween was still being updated.
    EXPECT_THAT(Frames(3), ElementsAre("once ", "", ""));
    EXPECT_TRUE(endless.IsRunning());
    endless = {};
    Quit();
}

TEST_F(TweenTest, StopsAllOfAnObject) {
    const Tween fade = Tween::Alpha(widget, 0, 1);
    const Tween both = Tween::Sequence().Wait(1).Append(MoveX(1, 1));
    const Ref<SceneObject> other = SceneObject::Create("other");
    const Tween elsewhere = Tween::LocalX(other, 1, 1);
    EXPECT_TRUE(Tween::AnyRuns(object));
    // Asking by the widget also stops what was aimed at its object, here even a sequence whose
    // move has not begun.
    Tween::StopAll(widget);
    EXPECT_FALSE(fade.IsRunning() || both.IsRunning() || Tween::AnyRuns(object));
    EXPECT_TRUE(elsewhere.IsRunning());
}

TEST_F(TweenTest, AnErrorEndsOnlyTheTweenThatMadeIt) {
    const CaughtLog log;
    Tween::AnchoredX(object, 1, 0.2f).OnEnd(Write("never")); // it has no rectangle
    // Callbacks for the end add up. The first one throws, so the second is not called.
    MoveX(1, 0.1f).OnEnd([] { throw ArgumentError("broken"); }).OnEnd(Write("end"));
    Tween::Later(0.1f, Write("later"));
    // The tween made after the two broken ones still runs in the same frame.
    EXPECT_THAT(Frames(3), ElementsAre("later ", "", ""));
    EXPECT_TRUE(log.Has("object has no rectangle")) << log.Text();
    EXPECT_TRUE(log.Has("broken")) << log.Text();
}

// The tween is taken by value because a coroutine keeps its own copy of it while it waits; the
// diary is a pointer and must outlive the routine.
Routine WaitFor(Tween tween, std::string* diary) {
    co_yield tween;
    *diary += "waited ";
}

TEST_F(TweenTest, ARoutineWaitsForItsEndOrItsStop) {
    Tween stopped = MoveX(1, 9);
    Routines::Start(WaitFor(MoveX(1, 0.2f), &diary));
    Routines::Start(WaitFor(stopped, &diary));
    // The tween ends in the second frame and the routine goes on in the third.
    EXPECT_THAT(Frames(3), ElementsAre("", "", "waited "));
    stopped.Stop();
    EXPECT_THAT(Frames(1), ElementsAre("waited "));
}

TEST_F(TweenTest, TurnsTheShortWay) {
    object->Transform.SetLocalEuler({0, 0, -5});
    Tween::RotationZ(object, 5, 0.2f).SetEase(Ease::Linear);
    Step(0.1);
    const float angle = object->Transform.LocalEuler().z;
    // Halfway from -5 to 5 is 0, whereas the long way round would pass 180. An angle just below 0
    // may read as nearly 360, so both sides count.
    EXPECT_LT(std::min(angle, 360 - angle), 0.01f) << angle;
    Step(0.1);
    EXPECT_NEAR(object->Transform.LocalEuler().z, 5, 1e-3f);
}

TEST_F(TweenTest, TypesWholeLettersAndKeepsMarksTogether) {
    Tween::Text(widget, "a<b>é</b>!", 0.3f);
    std::vector<std::string> texts;
    for (int i = 0; i < 3; ++i) {
        Step(0.1);
        texts.push_back(widget->Text);
    }
    // Three letters in 0.3 s make one per frame. The marks between them take no time, and the two
    // bytes of é appear together.
    EXPECT_THAT(texts, ElementsAre("a", "a<b>é", "a<b>é</b>!"));
}

TEST_F(TweenTest, AShakeStaysInItsBoundsAndComesBack) {
    // A fixed seed makes the shake the same in every run, so the bounds below cannot fail by
    // chance.
    Random::Seed(1);
    object->Transform.AddRectangle();
    object->Transform.SetLocalPosition({100, 50, 0});
    Tween::ShakePosition(object, 1, {.Strength = 20, .Vibrato = 17, .Snapping = true, .FadeOut = false});
    float farthest = 0;
    // 59 frames of 1/60 s stop just short of the shake's one second; the longer step afterwards
    // takes it past the end.
    for (int i = 0; i < 59; ++i) {
        Step(1.0 / 60);
        const glm::vec3 offset = object->Transform.LocalPosition() - glm::vec3(100, 50, 0);
        EXPECT_EQ(offset, glm::round(offset));
        farthest = std::max(farthest, glm::length(offset));
    }
    EXPECT_GT(farthest, 15);
    // Snapping rounds each axis by up to a half, which can carry a throw of 20 a little further,
    // by at most 0.71.
    EXPECT_LT(farthest, 21);
    Step(0.1);
    EXPECT_EQ(object->Transform.LocalPosition(), glm::vec3(100, 50, 0));
}

TEST(EaseTest, RunsFromZeroToOne) {
    // Relies on InOutBounce being the last ease; one added after it would not be visited.
    for (int i = 0; i <= static_cast<int>(Ease::InOutBounce); ++i) {
        const auto ease = static_cast<Ease>(i);
        // Measured just inside the ends, where a curve with a jump would show. The steepest start
        // allowed for is that of InExpo, still at 2^-10, or 0.00098, there.
        EXPECT_NEAR(Eased(ease, 1e-5f), 0, 1e-3f) << i;
        EXPECT_NEAR(Eased(ease, 1 - 1e-5f), 1, 1e-3f) << i;
    }
    struct {
        Ease Ease;
        float Time, Expected;
    } cases[] = {
        {Ease::OutQuad, 0.5f, 0.75f},          {Ease::InCubic, 0.5f, 0.125f},
        {Ease::InExpo, 0.5f, 0.03125f},        {Ease::OutBack, 0.5f, 1.0876975f},
        {Ease::InOutBack, 0.25f, -0.0996818f}, {Ease::OutSine, 0.5f, 0.70710677f},
        {Ease::OutBounce, 0.5f, 0.765625f},    {Ease::InOutBounce, 0.25f, 0.1171875f},
    };
    // OutQuad at a half, for example, is 1 - 0.5 * 0.5 = 0.75. The back curves leave the range
    // from 0 to 1 on purpose.
    for (const auto& [ease, time, expected] : cases)
        EXPECT_NEAR(Eased(ease, time), expected, 1e-6f) << static_cast<int>(ease);
}

}
}
