// Every kind of callback may destroy, hide, move or copy anything, itself included. Here all of them do, at
// random but the same in every run, while a player taps about. The sanitizers watch, and so does each
// component. Widgets that have been robbed of their parts say so in the log, as they should.
#include "engine/Frame.h"
#include "engine/animation/Animator.h"
#include "engine/animation/StateBehaviour.h"
#include "engine/assets/ComponentClasses.h"
#include "engine/assets/Template.h"
#include "engine/reflect/Describe.h"
#include "engine/routine/Routines.h"
#include "engine/scene/Clone.h"
#include "engine/tween/Tween.h"
#include "engine/ui/DropDown.h"
#include "engine/ui/Input.h"
#include "engine/ui/Pointers.h"
#include "engine/ui/RecyclingList.h"
#include "engine/ui/Toggle.h"
#include "tests/support/ClientTest.h"

#include <random>

namespace Engine {
namespace {

std::mt19937 chance;
int misdeedsLeft = 0; // in this frame
size_t calm = 1;      // so many callbacks pass between two bursts
// Entries stay after their object is destroyed, so a pick from here may turn out empty.
std::vector<Ref<SceneObject>> victims;

// The end must be above 0, or the remainder divides by zero. The generator gives the same numbers
// for a seed on every platform, and a plain remainder keeps that so, which the standard
// distributions do not promise.
int Below(size_t end) {
    return static_cast<int>(chance() % end);
}

void Meddle(SceneObject& culprit);

// Answers its callbacks with a misdeed and keeps account of its own life: Created once, Shown and
// Hidden strictly in turn, steps only while shown and before Destroyed. A callback that comes too
// often, too late or out of turn fails the test on the spot.
class Meddler : public StateBehaviour, public IPressHandler, public IHoverHandler, public ISelectHandler {
public:
    ~Meddler() override {
        // This holds as well for a component that was never created: both counts are 0.
        EXPECT_EQ(_ends, _beginnings);
        EXPECT_FALSE(_isShown);
    }
    void Act() { Meddle(Owner()); }

    void PointerDown(const PointerEvent&) override { Act(); }
    void PointerUp(const PointerEvent&) override { Act(); }
    void PointerEntered(const PointerEvent&) override { Act(); }
    void PointerExited(const PointerEvent&) override { Act(); }
    void Selected() override { Act(); }
    void Deselected() override { Act(); }

protected:
    void Created() override {
        EXPECT_EQ(++_beginnings, 1);
        if (const Ref<RecyclingList> list = Get<RecyclingList>()) {
            // On the object with the list, Act also runs whenever the list fills in a cell, in the
            // middle of the list's own work.
            list->SetSource({this, [this](SceneObject&, int) { Act(); }});
            list->SetCount(30);
        }
        StartRoutine(ActNowAndThen());
        const Action<> act{this, &Meddler::Act};
        // The tween can be meddled with from its start, its updates, its end, the call that
        // follows and its stop.
        Tween::Sequence()
            .Append(Tween::Scale(this, 1.1f, 0.05f).OnStart(act).OnUpdate(act).OnEnd(act))
            .Call(act)
            .OnStop(act)
            .BackAndForth();
        Act();
    }
    void Shown() override {
        // The flag changes before the misdeed, so a Hidden that the misdeed sets off within this
        // call already finds the component shown.
        EXPECT_FALSE(std::exchange(_isShown, true));
        TakeStep();
    }
    void Hidden() override {
        EXPECT_TRUE(std::exchange(_isShown, false));
        Act();
    }
    void Destroyed() override {
        // Counted before acting, so that a step set off by this very misdeed fails in TakeStep.
        ++_ends;
        Act();
    }
    void Started() override { TakeStep(); }
    void FixedStep() override { TakeStep(); }
    void FrameStep() override { TakeStep(); }
    void LateStep() override { TakeStep(); }
    void Paused(bool) override { TakeStep(); }
    void Quitting() override { Act(); }
    void Entered(Animator&) override { Act(); }
    void Updated(Animator&, float) override { Act(); }
    void Left(Animator&) override { Act(); }

private:
    void TakeStep() {
        EXPECT_TRUE(_isShown && _ends == 0);
        Act();
    }
    Routine ActNowAndThen() {
        // A shared_ptr runs its deleter even when it holds null. This one lives in the coroutine's
        // frame, so Act also runs while the routine is being taken down, however it ends.
        const std::shared_ptr<void> cleanUp(nullptr, [this](void*) { Act(); });
        while (true) {
            // The count is shared because the lambda may be copied and cannot change what it
            // captures by value. Asked the first and second time it says to wait on, the third
            // time (3 < 3) it lets the routine go on.
            co_yield While{[this, asked = std::make_shared<int>()] { return Act(), ++*asked < 3; }};
            Act();
            co_yield NextFixedStep{};
        }
    }

    int _beginnings = 0, _ends = 0;
    bool _isShown = false;
};

void Meddle(SceneObject& culprit) {
    // At a multiple of 3 the next misdeed has a chance of one in calm, otherwise one in two. With
    // 6 left it may take long until the first, then two more follow quickly, and at 3 the quiet
    // returns.
    if (misdeedsLeft <= 0 || Below(misdeedsLeft % 3 == 0 ? calm : 2) != 0) // they come in bursts
        return;
    // Taken off before the deed, because the deed's callbacks come back into this function. They
    // spend from the same store, which is what ends the recursion.
    --misdeedsLeft;
    SceneObject* const near[] = {&culprit, culprit.ParentPointer(), victims[Below(victims.size())].Remains()};
    SceneObject* const chosen = near[Below(3)];
    // A root has no parent and a victim may be gone; the culprit then suffers itself.
    SceneObject& victim = chosen != nullptr ? *chosen : culprit;
    const Ref<SceneObject> other = victims[Below(victims.size())];
    Component* part =
        victim.Components().empty() ? nullptr : victim.Components()[Below(victim.Components().size())].get();
    // Cases 3 and 4 both show, so that showing is twice as likely as hiding and the tree does not
    // fall dark for good. Only 15 reaches the default.
    switch (Below(16)) {
    case 0:
        return SceneObject::Destroy(&victim);
    case 1:
        return SceneObject::Destroy(part);
    case 2:
        return victim.SetShown(false);
    case 3:
    case 4:
        return victim.SetShown(true);
    case 5:
        return part != nullptr ? part->SetEnabled(!part->IsEnabled()) : void();
    // Here and in the next case the check keeps an object from going under one of its own
    // descendants, which would close a loop in the tree.
    case 6:
        return other && other->IsBelow(victim) ? void() : victim.SetParent(other);
    case 7:
        return other && !victim.IsBelow(*other) ? other->SetParent(&victim) : void();
    case 8:
        return victim.SetSiblingIndex(Below(4));
    case 9:
        return victim.SurviveSceneLoads();
    case 10:
        // The limit on children slows the growth that copies of copies would bring. The copy joins
        // the victims and may be hit later.
        return other && other->ChildCount() < 4 ? victims.push_back(Clone(other, &victim)) : void();
    case 11:
        return void(victim.Add<Meddler>());
    case 12:
        return part != nullptr ? part->StopRoutines() : void();
    case 13:
        return Tween::StopAll(&victim);
    case 14:
        // Switched straight back on, as the taps of the later frames need the pointers.
        Pointers::SetEnabled(false);
        return Pointers::SetEnabled(true);
    default:
        if (const Ref<Animator> animator = victim.Get<Animator>())
            animator->Play(Below(2) == 0 ? "Blink" : "Rest");
    }
}

// Blink and Rest each name the other as next, so the animator keeps changing state, hiding and
// showing Lamp and calling Act. The widgets call Act from their own events as well, and the list's
// cell carries a Meddler into its copies.
constexpr const char* Screen = R"(
<Object name="Screen">
  <Canvas/><Meddler states="Blink"/><ToggleGroup/>
  <Animator><AnimationController>
    <State name="Blink" next="Rest">
      <Object path="Lamp" shown="0 0 step, 0.04 1"/><Call time="0.04" operation="Act"/>
    </State>
    <State name="Rest" length="0.03" next="Blink"><Call operation="Act"/></State>
  </AnimationController></Animator>
  <Object name="Lamp"><Meddler/><Object repeat="3"><Meddler/><Meddler/></Object></Object>
  <Object fill="parent"><ColumnLayout stretch="true" spread="true"/><Meddler/>
    <Use asset="BlueButton" click="Act"><Meddler/></Use>
    <Use asset="Tab" change="Act" repeat="2"><Meddler/></Use>
    <Use asset="Slider" change="Act"><Meddler/></Use>
    <Use asset="Field" change="Act" submit="Act"><Meddler/></Use>
    <Use asset="DropDown" options="A, B, C" change="Act"><Meddler/></Use>
    <Use asset="LongList">
      <RecyclingList click="Act" move="Act"/><Meddler/>
      <Change path="Viewport/Content/Cell"><Meddler/></Change>
    </Use>
  </Object>
</Object>)";

void TouchSomewhere() {
    using enum Platform::InputEvent::Kind;
    // Kept between calls, so that a release lands where the pointer last went. A move picks a new
    // place, a press does so half the time. Presses and releases stand twice in the table and make
    // up four of seven events.
    static glm::vec2 point;
    const Platform::InputEvent::Kind kinds[] = {PointerDown, PointerUp, PointerDown, PointerUp,
                                                PointerMove, Text,      KeyDown};
    const auto kind = kinds[Below(std::size(kinds))];
    if (kind == PointerMove || (kind == PointerDown && Below(2) == 0))
        point = {Below(720), Below(1280)};
    Input::Post({.What = kind, .Point = point, .KeyCode = Input::Key::Enter, .Written = "용"});
}

}
}

// Describing Act is what lets the markup call it by name, from clicks, changes and animation
// calls.
DESCRIBE_COMPONENT(Engine::Meddler, (Engine::StateBehaviour), (), (Act))

namespace Engine {
namespace {

class MeddlingTest : public ClientTest {
protected:
    MeddlingTest() { ComponentClasses::Add<Meddler>(); }

    static void ExpectAllThatIsShownRuns() {
        Scenes::VisitRoots([](SceneObject& root) {
            for (const Ref<Component>& component : root.GetAllFromChildren<Component>()) {
                // The assertion returns from the lambda alone: it ends the look at this root, and
                // the visit goes on.
                ASSERT_TRUE(component);
                // The invariant of the whole test: a component runs exactly when it is enabled and
                // its object is shown in the scene.
                EXPECT_EQ(component->IsRunning(),
                          component->IsEnabled() && component->Owner().IsShownInScene());
            }
        });
    }
};

TEST_F(MeddlingTest, EveryComponentKeepsItsLifeCycleWhateverCallbacksDo) {
    const auto screen = Template::FromText(Screen, "ui2/common");
    // Stops at the first seed that fails, and the trace names that seed.
    for (uint32_t seed = 0; seed < 300 && !HasFailure(); ++seed) {
        SCOPED_TRACE(seed);
        chance.seed(seed);
        // With nothing left to do, Meddle returns at once while the screen is built. It must,
        // since it picks from victims, and that list is empty before the first seed has filled it.
        misdeedsLeft = 0;
        // Ranges from 30 to 3840 and starts over every eight seeds; seed 3 gives 30 << 3 = 240.
        // Low values crowd the misdeeds into the first callbacks of a frame, high ones spread them
        // out.
        calm = size_t{30} << seed % 8;
        const Ref<SceneObject> root = Instantiate(screen);
        victims.clear();
        Scenes::VisitShown([](SceneObject& object) { return victims.emplace_back(&object), true; });
        for (int frame = 0; frame < 40; ++frame) {
            misdeedsLeft = 6;
            TouchSomewhere();
            // Pauses in frames 19 and 39 and resumes in frame 20.
            SetPaused(frame % 20 == 19);
            Step();
            ExpectAllThatIsShownRuns();
        }
        // Neither 2 nor the 5 below is a multiple of 3, so misdeeds begin at even odds, without
        // waiting for calm to pass, while the tree is destroyed and the client quits.
        misdeedsLeft = 2;
        SceneObject::Destroy(root);
        misdeedsLeft = 5;
        Quit();
    }
}

}
}
