/*
 * Runs small trees of objects through frames and compares the order of their steps, written into
 * the fixture's diary, with the expected text. Diary() returns the text and empties it, so a call
 * whose result is dropped discards what the set-up wrote; reading the member diary leaves it as it
 * is. Hooks on the recording component let a test destroy, move or show objects in the middle of a
 * step, where order matters most. The later tests load scenes from a source that the test supplies
 * itself.
 */
#include "engine/assets/ComponentClasses.h"
#include "engine/reflect/Describe.h"
#include "engine/scene/Clone.h"
#include "engine/scene/Layers.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Time.h"
#include "engine/scene/World.h"
#include "tests/engine/DiaryTest.h"
#include "tests/support/CaughtLog.h"

namespace Engine {
namespace {

// Writes its tag and the name of the step for most of its life. The hooks run after the text is
// written, so whatever they cause stands behind it in the diary. Rings is not described, and Ring
// is the operation that authored listeners call.
class Recorder : public Component {
public:
    std::string Tag = "a";
    Ref<Recorder> Friend;
    Ref<SceneObject> Place;
    Signal<> Rung;
    int Rings = 0;
    void Ring() { ++Rings; }
    std::function<void()> OnFrame, OnHidden, OnPaused, OnDestroyed;

protected:
    void Created() override { diary += Tag + ":created "; }
    void Started() override { diary += Tag + ":started "; }
    void FixedStep() override { diary += Tag + ":fixed "; }
    void FrameStep() override {
        diary += Tag + ":frame ";
        if (OnFrame)
            OnFrame();
    }
    void Shown() override { diary += Tag + ":shown "; }
    void Hidden() override {
        diary += Tag + ":hidden ";
        if (OnHidden)
            OnHidden();
    }
    // Writes nothing of its own; only the hook shows that the step came.
    void Paused(bool) override {
        if (OnPaused)
            OnPaused();
    }
    void Quitting() override { diary += Tag + ":quitting "; }
    void Destroyed() override {
        diary += Tag + ":destroyed ";
        if (OnDestroyed)
            OnDestroyed();
    }
};

class NamedByNoFile : public Component {};

class SceneTest : public DiaryTest {
protected:
    // The object is held while it is set up, so that Created already writes the right tag. It is
    // released only if it has no parent or its parent is shown.
    static Ref<Recorder> Make(const std::string& tag, Ref<SceneObject> parent = nullptr) {
        const Ref<SceneObject> object = SceneObject::CreateHeld(tag, parent);
        const Ref<Recorder> recorder = object->Add<Recorder>();
        recorder->Tag = tag;
        if (!parent || parent->IsShownInScene())
            object->Release();
        return recorder;
    }
};

}
}

DESCRIBE_COMPONENT(Engine::Recorder, (), (Tag, Friend, Place, Rung), (Ring))
DESCRIBE_COMPONENT(Engine::NamedByNoFile, (), (), ())

namespace Engine {
namespace {

TEST_F(SceneTest, StepsComeInOrderAndOnlyWhileShown) {
    const Ref<Recorder> recorder = Make("a");
    EXPECT_EQ(Diary(), "a:created a:shown ");
    Step(1.0 / 60);
    // Started waits for the first frame and comes before the first fixed step. Created and Shown
    // came at once, before any frame.
    EXPECT_EQ(Diary(), "a:started a:fixed a:frame ");
    recorder->Owner().SetShown(false);
    Step(1.0 / 60);
    EXPECT_EQ(Diary(), "a:hidden ");
    recorder->Owner().SetShown(true);
    Time::SetScale(0);
    // At scale zero no time passes for fixed steps, but the frame step still comes. Started is not
    // repeated after hiding.
    Step(1.0 / 60);
    EXPECT_EQ(Diary(), "a:shown a:frame ");
}

TEST_F(SceneTest, WhatAppearsDuringAFrameIsStartedBeforeItIsDrawn) {
    Make("a")->OnFrame = [&] { Make("b"); };
    Diary();
    Step(1.0 / 60);
    // The newcomer is started within the same frame but gets no fixed or frame step of its own
    // yet.
    EXPECT_EQ(Diary(), "a:started a:fixed a:frame b:created b:shown b:started ");
}

TEST_F(SceneTest, AHiddenObjectIsCreatedWhenFirstShown) {
    const Ref<SceneObject> parent = SceneObject::Create("parent");
    parent->SetShown(false);
    const Ref<Recorder> recorder = parent->Add<Recorder>();
    Step(0.1);
    // A component on an object that has never been shown is not even created. Showing the parent
    // makes up for it at once, without a frame.
    EXPECT_EQ(Diary(), "");
    parent->SetShown(true);
    EXPECT_EQ(Diary(), "a:created a:shown ");
    EXPECT_TRUE(recorder->IsRunning());
}

TEST_F(SceneTest, DestroyTakesTheTreeAtOnceAndKeepsItsRemainsForTheFrame) {
    const Ref<Recorder> top = Make("top");
    const Ref<Recorder> below = Make("below", &top->Owner());
    const Ref<SceneObject> object = &top->Owner();
    Step(0.001);
    Diary();

    below->OnFrame = [&] {
        SceneObject::Destroy(object);
        // The second call finds the object already destroyed and must not end anything again.
        SceneObject::Destroy(object);
        // The steps of the end have run by the time Destroy returns, so "gone" is written last.
        // The reference already counts as empty, though Remains still reaches the memory, as this
        // hook belongs to a component that has just been destroyed.
        diary += top ? "alive " : "gone ";
        EXPECT_EQ(below.Remains()->Tag, "below");
    };
    Step(0.001);
    EXPECT_EQ(Diary(), "top:frame below:frame top:hidden top:destroyed below:hidden below:destroyed gone ");
    // The remains last only until the frame is over.
    EXPECT_EQ(below.Remains(), nullptr);
    EXPECT_FALSE(Scenes::Find("below"));
}

TEST_F(SceneTest, AnErrorEndsOnlyItsOwnStep) {
    const CaughtLog log;
    const Ref<Recorder> first = Make("first");
    Make("second");
    // Calling through an empty reference throws an error that names the missing type. It ends this
    // component's step, and the second one still gets its own.
    first->OnFrame = [] { Ref<SceneObject>()->SetShown(false); };
    Step(0.001);
    EXPECT_TRUE(diary.ends_with("first:frame second:frame ")) << diary;
    EXPECT_TRUE(log.Has("Recorder on first: Engine.SceneObject is missing")) << log.Text();
}

TEST_F(SceneTest, ACopyPointsIntoItselfAndKeepsAuthoredListeners) {
    const Ref<Recorder> top = Make("top");
    const Ref<Recorder> below = Make("below", &top->Owner());
    const Ref<Recorder> elsewhere = Make("elsewhere");
    // Three kinds of reference: down into the tree, out of it, and up to its top. In the copy the
    // inner ones must lead to copied objects, while the outer one keeps its target.
    top->Friend = below;
    below->Friend = elsewhere;
    below->Place = &top->Owner();
    const TypeDescription& type = TypeOf<Recorder>();
    // An authored listener is copied and led to the copied component.
    below->ListenAsAuthored(*type.FindField("Rung"), *top, *type.FindOperation("Ring"));
    below->Rung.Add({top.Get(), &Recorder::Ring}); // added at run time: stays with the original
    top->Owner().Transform.SetLocalPosition({1, 2, 3});
    Diary();

    const Ref<SceneObject> copy = Clone(&top->Owner());
    // The copy runs through its steps from the top down, with tags that were copied before
    // Created.
    EXPECT_EQ(Diary(), "top:created top:shown below:created below:shown ");
    const Ref<Recorder> copiedTop = copy->Get<Recorder>();
    const Ref<Recorder> copiedBelow = copy->Child("below")->Get<Recorder>();
    EXPECT_EQ(copiedTop->Friend, copiedBelow);
    EXPECT_EQ(copiedBelow->Friend, elsewhere);
    EXPECT_EQ(copiedBelow->Place, copy);
    EXPECT_EQ(copy->Transform.WorldPosition(), glm::vec3(1, 2, 3));
    copiedBelow->Rung();
    // Exactly one ring on the copy, and none on the original, shows that the listener added at run
    // time was not taken along.
    EXPECT_EQ(copiedTop->Rings, 1);
    EXPECT_EQ(top->Rings, 0);
}

TEST_F(SceneTest, RectanglesFollowTheirParents) {
    const Ref<SceneObject> screen = SceneObject::Create("screen");
    screen->Transform.AddRectangle();
    screen->Transform.SetSize({720, 1280});
    screen->Transform.SetLocalPosition({360, 640, 0});
    const Ref<SceneObject> bar = SceneObject::Create("bar", screen);
    bar->Transform.SetAnchors({0, 1}, {1, 1});
    bar->Transform.SetPivot({0.5f, 1});
    bar->Transform.SetSizeDelta({-20, 100});
    bar->Transform.SetAnchoredPosition({0, -10});
    // Anchored across the whole width of the screen, the bar is 720 - 20 = 700 wide. Both anchors
    // share one height, so the 100 is its full height.
    EXPECT_EQ(bar->Transform.Size(), glm::vec2(700, 100));
    // The pivot is the middle of the bar's top edge. The screen's top lies at 640 + 640 = 1280,
    // and 10 less gives 1270.
    EXPECT_EQ(bar->Transform.WorldPosition(), glm::vec3(360, 1270, 0));

    screen->Transform.SetSize({1000, 1280});
    EXPECT_EQ(bar->Transform.Size().x, 980);
    // The local position counts from the middle of the screen, the anchored one from its top edge,
    // 640 higher. So zero in the first is -640 in the second.
    bar->Transform.SetLocalPosition({0, 0, 0});
    EXPECT_EQ(bar->Transform.AnchoredPosition(), glm::vec2(0, -640));
}

TEST_F(SceneTest, AMoveKeepsThePlaceInTheWorldOrThePlaceInTheParent) {
    const Ref<SceneObject> parent = SceneObject::Create("parent");
    parent->Transform.SetLocalPosition({10, 0, 0});
    parent->Transform.SetLocalEuler({0, 90, 0});
    parent->Transform.SetLocalScale(2);
    const Ref<SceneObject> child = SceneObject::Create("child");
    child->Transform.SetLocalPosition({1, 0, 0});
    // By default a move keeps the place, and the scale, in the world, so the local values are
    // worked out anew from the parent's turn and scale.
    child->SetParent(parent);
    EXPECT_LT(glm::distance(child->Transform.WorldPosition(), glm::vec3(1, 0, 0)), 1e-5f);
    EXPECT_LT(glm::distance(child->Transform.WorldScale(), glm::vec3(1)), 1e-5f);
    child->Transform.SetLocalPosition({0, 0, 1});
    // The parent doubles the step of 1 along z and its quarter turn about y leads it along x: 10 +
    // 2 = 12.
    EXPECT_LT(glm::distance(child->Transform.WorldPosition(), glm::vec3(12, 0, 0)), 1e-5f);
    // With Keep::Local the local numbers stay as they are, so without a parent they become the
    // place in the world.
    child->SetParent(nullptr, SceneObject::Keep::Local);
    EXPECT_EQ(child->Transform.WorldPosition(), glm::vec3(0, 0, 1));
}

TEST_F(SceneTest, AMoveKeepsAMirrorAndSurvivesAParentWithoutSize) {
    const Ref<SceneObject> object = SceneObject::Create("object"), popup = SceneObject::Create("popup");
    // A negative scale must come through the move with its sign, and not turn up as a rotation.
    object->Transform.SetLocalScale({-2, 1, 1});
    object->SetParent(popup);
    EXPECT_EQ(object->Transform.LocalScale(), glm::vec3(-2, 1, 1));

    popup->Transform.SetLocalScale({2, 0, 0});
    object->Transform.SetWorldPosition({8, 5, 0});
    // Along x, 8 / 2 = 4. The other axes have a scale of zero and cannot be divided by, so they
    // give 0.
    EXPECT_EQ(object->Transform.LocalPosition(), glm::vec3(4, 0, 0));
}

TEST_F(SceneTest, APartThatTakesTheWholeAlongEndsOnlyOnce) {
    const Ref<SceneObject> popup = &Make("popup")->Owner();
    const Ref<Recorder> part = Make("part", popup);
    // Destroys the parent from within the end of its own part. The part is already ending and must
    // not be ended a second time along with the popup.
    part->OnDestroyed = [popup] { SceneObject::Destroy(popup); };
    Diary();
    SceneObject::Destroy(Ref<SceneObject>(&part->Owner()));
    EXPECT_EQ(Diary(), "part:hidden part:destroyed popup:hidden popup:destroyed ");
    EXPECT_FALSE(popup);
    Step(0.01);
}

TEST_F(SceneTest, DestroyedStepsThatMoveObjectsAboutLeaveNoneOut) {
    const Ref<SceneObject> top = SceneObject::Create("top");
    const Ref<Recorder> first = Make("first", top), second = Make("second", top);
    const Ref<Recorder> saved = Make("saved", top), stranger = Make("stranger");
    // By now the first object has had its end and gains nothing by leaving the tree. The saved one
    // leaves before its turn and goes on running.
    first->OnDestroyed = [&] {
        first->Owner().SetParent(nullptr);
        saved->Owner().SetParent(nullptr);
    };
    // Hangs a running object below one that is already destroyed, so it has to end as well,
    // although it never belonged to the top.
    second->OnDestroyed = [&] { stranger->Owner().SetParent(&first->Owner()); };
    Diary();
    SceneObject::Destroy(top);
    EXPECT_EQ(Diary(), "first:hidden first:destroyed second:hidden second:destroyed "
                       "stranger:hidden stranger:destroyed ");
    EXPECT_FALSE(first || stranger);
    EXPECT_TRUE(saved->IsRunning());
}

TEST_F(SceneTest, TheRestOfAHandlerMayStillMoveWhatItHasDestroyed) {
    // A plain reference, since a Ref would be empty after Destroy. The memory stays until the
    // frame is over, so the calls below still reach an object.
    SceneObject& object = Make("a")->Owner();
    const Ref<SceneObject> other = SceneObject::Create("other");
    SceneObject::Destroy(&object);
    object.MoveToFront();
    object.SetParent(other);
    object.SurviveSceneLoads();
    // The destroyed object must not become a child of a living one.
    EXPECT_EQ(other->ChildCount(), 0);
}

TEST_F(SceneTest, WhatIsShownAgainWhileItIsBeingHiddenKeepsRunning) {
    const Ref<Recorder> top = Make("top");
    const Ref<Recorder> below = Make("below", &top->Owner());
    // Shows the object again while it is still being hidden. Both components have to be running
    // afterwards, the one below included.
    top->OnHidden = [&] { top->Owner().SetShown(true); };
    top->Owner().SetShown(false);
    EXPECT_TRUE(top->IsRunning() && below->IsRunning());
    // The hook refers to a local of this test, while the object lives on after the body returns.
    top->OnHidden = {};
}

TEST_F(SceneTest, AComponentCannotEnableItselfOutOfItsEnd) {
    const Ref<Recorder> recorder = Make("a");
    // Enabling during the end must not bring the component back: neither of the two frames may
    // give it another step.
    recorder->OnDestroyed = [&] { recorder->SetEnabled(true); };
    Diary();
    SceneObject::Destroy(recorder);
    Step(0.1);
    Step(0.1);
    EXPECT_EQ(Diary(), "a:hidden a:destroyed ");
}

TEST_F(SceneTest, APausedStepMayHideItsObjectAndFail) {
    const Ref<Recorder> recorder = Make("a");
    recorder->OnPaused = [&] {
        // Hides the object and then throws, both inside the step. The error is logged with the
        // step and the object's name, and Pause returns normally.
        recorder->Owner().SetShown(false);
        throw ArgumentError("spoilt");
    };
    const CaughtLog log;
    World::Pause(true);
    EXPECT_TRUE(log.Has("Paused of a: spoilt"));
}

TEST_F(SceneTest, ADelayedDestroyWaitsInScaledTime) {
    const Ref<SceneObject> object = SceneObject::Create("number");
    SceneObject::DestroyAfter(object, 1);
    Time::SetScale(0.5f);
    // At half speed 1.9 seconds count as 0.95, just short of the delay of 1. The next 0.2 add 0.1
    // and pass it.
    Step(1.9);
    EXPECT_TRUE(object);
    Step(0.2);
    EXPECT_FALSE(object);
}

TEST_F(SceneTest, QuittingReachesHiddenOnesAndLeavesNothingBehind) {
    const Ref<Recorder> hidden = Make("a");
    hidden->Owner().SetShown(false);
    hidden->Owner().SurviveSceneLoads();
    Ref<SceneObject> late;
    // Creates an object while everything is being ended. Quit must remove this one too.
    hidden->OnDestroyed = [&] { late = SceneObject::Create("next popup"); };
    Diary();
    Quit();
    // No hidden step is written, because the object was hidden before.
    EXPECT_EQ(Diary(), "a:quitting a:destroyed ");
    EXPECT_FALSE(late);
}

TEST_F(SceneTest, ACopyHasWhatOnlyCodeHasEverAdded) {
    // The class is registered by hand, as no file names it; the copy must have the component all
    // the same.
    ComponentClasses::Add<NamedByNoFile>();
    const Ref<SceneObject> original = SceneObject::Create("original");
    original->Add<NamedByNoFile>();
    EXPECT_TRUE(Clone(original)->Get<NamedByNoFile>());
}

TEST_F(SceneTest, ACopyMayLieBelowItsOriginal) {
    const Ref<SceneObject> row = SceneObject::Create("row");
    SceneObject::Create("cell", row);
    // The children are those the original had before, so the copy does not contain itself. The row
    // then has its cell and the copy.
    EXPECT_EQ(Clone(row, row)->ChildCount(), 1);
    EXPECT_EQ(row->ChildCount(), 2);
}

TEST_F(SceneTest, ReplacingALayerLeavesTheOthers) {
    const int actor = Layers::Index("Actor"), pick = Layers::Index("ActorSkillPick"),
              ui = Layers::Index("UI");
    const Ref<SceneObject> monster = SceneObject::Create("monster");
    const Ref<SceneObject> header = SceneObject::Create("header", monster);
    const Ref<SceneObject> body = SceneObject::Create("body", header);
    header->SetLayer(ui);
    body->SetLayer(actor);
    // Only objects on the first layer change. The header keeps its own layer, yet the search goes
    // on below it and reaches the body.
    Layers::Replace(*monster, actor, pick);
    EXPECT_EQ(std::vector({monster->Layer(), header->Layer(), body->Layer()}), std::vector({0, ui, pick}));
}

TEST_F(SceneTest, APlainLoadHasArrivedByTheNextFrameWhateverItsListenersThrow) {
    const CaughtLog log;
    Scenes::SetSource([](const std::string&, bool) { return true; });
    // This listener throws, but the Loaded listener must still be called and the scene must still
    // arrive.
    Scenes::ActiveChanged.Add([](Ref<Scene>, Ref<Scene>) { throw ArgumentError("spoilt"); });
    Scenes::Loaded.Add([](Ref<Scene> scene) { diary += scene->Name(); });
    Scenes::Load("lobby", SceneMode::Single);
    EXPECT_EQ(Diary(), "");
    Step(0.001);
    EXPECT_EQ(Diary(), "lobby");
    EXPECT_TRUE(log.Has("spoilt"));
}

TEST_F(SceneTest, HeldLoadsAllWaitAndArriveInOrder) {
    // Builds the scene's root only when asked to fill it. The result tells whether the name is
    // known, and for an unknown one LoadAsync returns null.
    Scenes::SetSource([](const std::string& name, bool fill) {
        // The root is created held and not released here, so its component takes no step before
        // the scene arrives.
        if (fill)
            SceneObject::CreateHeld(name + " root")->Add<Recorder>()->Tag = name;
        return name != "unknown";
    });
    EXPECT_EQ(Scenes::LoadAsync("unknown", SceneMode::Additive), nullptr);
    const auto first = Scenes::LoadAsync("first", SceneMode::Single);
    const auto second = Scenes::LoadAsync("second", SceneMode::Additive);
    // Both loads are kept back. Until they are let go they stop at 0.9, add no scene, and leave
    // the old objects alone.
    first->AllowActivation = second->AllowActivation = false;
    const Ref<SceneObject> old = SceneObject::Create("old");
    const Ref<SceneObject> survivor = SceneObject::Create("survivor");
    survivor->SurviveSceneLoads();
    for (int i = 0; i < 4; ++i)
        Step(0.001);
    EXPECT_FLOAT_EQ(first->Progress(), 0.9f);
    EXPECT_FLOAT_EQ(second->Progress(), 0.9f);
    EXPECT_TRUE(old);
    EXPECT_TRUE(Scenes::All().empty());
    // What a waiting load may have built already cannot be found by its path.
    EXPECT_FALSE(Scenes::FindByPath("first root"));
    EXPECT_EQ(Diary(), "");

    Scenes::Loaded.Add([](Ref<Scene> scene) { diary += "loaded " + scene->Name() + " "; });
    first->AllowActivation = second->AllowActivation = true;
    Step(0.001);
    // Each scene's objects are created and shown before its Loaded signal, and the second scene
    // begins only after the first is complete.
    EXPECT_TRUE(diary.starts_with(
        "first:created first:shown loaded first second:created second:shown loaded second "))
        << diary;
    // The single load clears away what was there, except what survives scene loads. The additive
    // one that follows removes nothing and leaves the first scene active.
    EXPECT_FALSE(old);
    EXPECT_TRUE(survivor);
    EXPECT_EQ(Scenes::Active().Name(), "first");
    ASSERT_EQ(Scenes::All().size(), 2u);

    Scenes::Unload(Scenes::All()[0]);
    // Index 1 is still valid here, since the list of scenes does not shrink until the next frame.
    Scenes::Unload(Scenes::All()[1]);
    Step(0.001);
    EXPECT_TRUE(Scenes::All().empty());
    EXPECT_FALSE(Scenes::Find("first root"));
    Scenes::SetSource({});
}

}
}
