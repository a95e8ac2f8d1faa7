/*
 * Plays animation controllers and clips on a small tree, hero with its child Body, and checks
 * poses, state changes and calls. Most tests read their states from XML, give them to an Animator
 * on hero and step time by hand in frames of 0.1 s, so that the expected values can be worked out
 * exactly. Receiver and Follower write what they are told into the diary shared with DiaryTest.
 * Asking Diary() also empties it, so each check sees just what came since the last one.
 */
#include "engine/animation/AnimationReader.h"
#include "engine/animation/Animator.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/animation/StateBehaviour.h"
#include "engine/reflect/Describe.h"
#include "engine/scene/Clone.h"
#include "engine/scene/Time.h"
#include "engine/ui/Text.h"
#include "tests/engine/DiaryTest.h"
#include "tests/support/CaughtLog.h"

#include <gmock/gmock.h>

namespace Engine {
namespace {

using testing::ElementsAre;
using testing::FloatNear;
using testing::HasSubstr;

// Sits on hero as the target of animation calls and of the animated field Zoom. The two functions
// let a test act from inside a call or while an object is being hidden, when the animator is in
// the middle of its work.
class Receiver : public Component {
public:
    float Zoom = 0;
    std::function<void()> OnFinish, OnHidden;

    void Finish() {
        diary += "finish ";
        if (OnFinish)
            OnFinish();
    }
    void Say(const std::string& text) { diary += text + " "; }

protected:
    void Hidden() override {
        if (OnHidden)
            OnHidden();
    }
};

class Follower : public StateBehaviour {
protected:
    void Entered(Animator& animator) override { diary += "enter:" + animator.State() + " "; }
    void Left(Animator&) override { diary += "leave "; }
};

}
}

// The names listed here are those a controller can move or call: Zoom as a field, Finish and Say
// as operations.
DESCRIBE_COMPONENT(Engine::Receiver, (), (Zoom), (Finish, Say))
DESCRIBE_COMPONENT(Engine::Follower, (Engine::StateBehaviour), (), ())

namespace Engine {
namespace {

class AnimatorTest : public DiaryTest {
protected:
    void SetUp() override {
        TypeOf<Receiver>();
        TypeOf<Follower>();
        hero = SceneObject::Create("hero");
        body = SceneObject::Create("Body", hero);
        receiver = hero->Add<Receiver>();
    }

    // Without a place for complaints, any complaint fails the test; with one, they are collected
    // as lines such as "State: sped: ...". The XML document dies on return, so the controller must
    // hold nothing that points into it.
    static std::shared_ptr<AnimationController> Read(const char* xml, std::string* complaints = nullptr) {
        pugi::xml_document document;
        EXPECT_TRUE(document.load_string(xml)) << xml;
        const auto complain = [&](pugi::xml_node node, const std::string& text) {
            if (complaints != nullptr)
                *complaints += std::string(node.name()) + ": " + text + "\n";
            else
                ADD_FAILURE() << text;
        };
        return ReadAnimationController(document.document_element(), complain);
    }
    void Animate(const char* states) {
        animator = hero->Add<Animator>();
        animator->SetController(
            Read((std::string("<AnimationController>") + states + "</AnimationController>").c_str()));
    }
    // Gives Body's x after each of so many frames of 0.1 s. Some tests call it merely to let time
    // pass.
    std::vector<float> Xs(int frames) {
        std::vector<float> xs;
        for (int i = 0; i < frames; ++i) {
            Step(0.1);
            xs.push_back(body->Transform.LocalPosition().x);
        }
        return xs;
    }

    Ref<SceneObject> hero, body;
    Ref<Receiver> receiver;
    Ref<Animator> animator;
};

// Walk covers 10 in a second and Pace doubles that, which makes 2 in a frame of 0.1 s. The last
// transition stands outside the states and so may be taken from any of them.
constexpr const char* WalkAndHit = R"(
    <Parameter name="Walks" kind="Bool"/>
    <Parameter name="Hit" kind="Trigger"/>
    <Parameter name="Pace" kind="Float" value="2"/>
    <State name="Idle"><To state="Walk" when="Walks"/></State>
    <State name="Walk" loops="true" speedBy="Pace">
        <Object path="Body" x="0 0 straight, 1 10 straight"/>
        <To state="Idle" when="not Walks"/>
    </State>
    <State name="Hit" next="Idle"><Object path="Body" scaleY="0 0.5, 0.2 1"/></State>
    <To state="Hit" when="Hit"/>)";

TEST_F(AnimatorTest, BeginsWhenShownAndFollowsItsParameters) {
    body->Transform.SetLocalPosition({3, 0, 0});
    Animate(WalkAndHit);
    EXPECT_THAT(Xs(2), ElementsAre(3, 3));
    EXPECT_EQ(animator->State(), "Idle");
    animator->SetBool("Walks", true);
    // The frame that notices the parameter still shows the old pose, 3. Walk shows from the next
    // one on: 0.1 s * 10 * 2 = 2, then 4 and 6.
    EXPECT_THAT(Xs(4), ElementsAre(3, FloatNear(2, 1e-3f), FloatNear(4, 1e-3f), FloatNear(6, 1e-3f)));
    animator->SetBool("Walks", false);
    EXPECT_THAT(Xs(2), ElementsAre(FloatNear(8, 1e-3f), 3)); // what only the old state moved goes back
}

TEST_F(AnimatorTest, ATriggerCountsOnceAndTheStateAfterFollowsByItself) {
    Animate(WalkAndHit);
    Step(0.1);
    animator->SetTrigger("Hit");
    Step(0.1);
    EXPECT_EQ(animator->State(), "Hit");
    // Taking the transition uses the trigger up; otherwise Hit would begin again and again.
    EXPECT_FALSE(animator->GetBool("Hit"));
    // Hit's last key lies at 0.2 s, so after one step the scale is still on its way from 0.5 to 1.
    // Two more steps carry it past the end and into Idle.
    Step(0.1);
    EXPECT_LT(body->Transform.LocalScale().y, 1);
    Step(0.1);
    Step(0.1);
    EXPECT_EQ(animator->State(), "Idle");
    EXPECT_EQ(body->Transform.LocalScale().y, 1);
}

TEST_F(AnimatorTest, PlaysFromTheStartEachTimeAndFadesOverWhenAsked) {
    Animate(R"(<State name="Run"><Object path="Body" x="0 0 straight, 1 10 straight"/></State>
               <State name="Stand"><Object path="Body" x="0 100"/></State>)");
    // Moves Run away from its start, so that the 1 and 2 below show that Play went back to the
    // beginning.
    Xs(4);
    animator->Play("Run");
    EXPECT_THAT(Xs(2), ElementsAre(FloatNear(1, 1e-3f), FloatNear(2, 1e-3f)));
    animator->CrossFade("Stand", 0.2f);
    // Half of the 0.2 s has passed in the first frame: 2 + (100 - 2) / 2 = 51. The old pose stands
    // still at 2 meanwhile; had Run moved on to 3, the middle would be 51.5.
    EXPECT_THAT(Xs(3), ElementsAre(FloatNear(51, 1e-3f), 100, 100));
    animator->Play(AnimationName(AnimationName::HashOf("Run")));
    // Sets the pose at once, without a frame, so x is that of Run's first key.
    animator->Evaluate();
    EXPECT_EQ(body->Transform.LocalPosition().x, 0);
}

TEST_F(AnimatorTest, CallsOperationsInTheirOrderOnceInEveryPass) {
    // The later call is written first, so the order in the diary must come from the times and not
    // from the file.
    Animate(R"(<State name="Loop" loops="true" length="0.4">
                   <Call time="0.3" operation="Finish"/>
                   <Call time="0" operation="Say" text="begin"/>
               </State>)");
    EXPECT_THAT(Frames(6), ElementsAre("begin ", "", "", "finish ", "begin ", ""));
    Step(0.6); // a long frame misses none
    // The six frames have brought the state to 0.5 s, and this one takes it to 1.1 s. On the way
    // lie finish at 0.7, begin at 0.8 and finish at 1.1.
    EXPECT_EQ(Diary(), "finish begin finish ");
}

TEST_F(AnimatorTest, ACallMayPlayAnotherStateOrDestroyTheObject) {
    Animate(
        R"(<State name="One" length="0.1"><Call time="0.1" operation="Finish"/><Call time="0.1" operation="Say" text="never"/></State>
               <State name="Two" length="0.1"><Call time="0.1" operation="Finish"/><Call time="0.1" operation="Say" text="never"/></State>)");
    // Both states have a second call at the same moment as Finish. The first Finish changes the
    // state and the second destroys the hero, so neither "never" may be reached.
    receiver->OnFinish = [&] {
        if (animator->State() == "One")
            animator->Play("Two");
        else
            SceneObject::Destroy(hero);
    };
    for (int i = 0; i < 5; ++i)
        Step(0.1);
    EXPECT_FALSE(hero);
    EXPECT_EQ(diary, "finish finish ");
}

TEST_F(AnimatorTest, AStateThatItsOwnPoseEndsCallsNothingMore) {
    // Hiding Body is part of the pose of Hide, so this Play comes in while that pose is still
    // being applied. The call of Hide that is due in the same frame must then be dropped.
    body->Add<Receiver>()->OnHidden = [this] { animator->Play("Next"); };
    Animate(R"(<State name="Hide"><Object path="Body" shown="0 0"/><Call operation="Say" text="old"/></State>
               <State name="Next"><Call operation="Say" text="new"/></State>)");
    Xs(2);
    EXPECT_EQ(Diary(), "new ");
    // Emptied so that hiding Body during the clean-up does not reach for the animator.
    body->Get<Receiver>()->OnHidden = {};
}

TEST_F(AnimatorTest, ALengthThatIsASlipDoesNotStopTheGame) {
    // A frame of 0.1 s holds 1e29 passes of this length, so going through them one by one would
    // never end.
    Animate(R"(<State name="Flicker" loops="true" length="1e-30"><Object path="Body" x="0 1"/></State>)");
    EXPECT_THAT(Xs(2), ElementsAre(1, 1));
}

TEST_F(AnimatorTest, UnknownNamesAreToldOnceAndChangeNothing) {
    const CaughtLog log;
    Animate(R"(<State name="Only" loops="true" length="0.1">
                   <Object path="Nowhere" x="0 0"/>
                   <Call operation="Missing"/>
               </State>)");
    for (int i = 0; i < 3; ++i) {
        Step(0.1);
        animator->Play("Jump");
        animator->SetFloat("Height", 1);
    }
    EXPECT_EQ(animator->State(), "Only");
    const std::string text = log.Text();
    // Four names are unknown: the path, the operation, the state and the parameter. Each is met in
    // three rounds and yet may fill just one line.
    EXPECT_EQ(std::ranges::count(text, '\n'), 4) << text;
    EXPECT_THAT(text, HasSubstr("has no state \"Jump\""));
    EXPECT_THAT(text, HasSubstr("has no parameter \"Height\""));
}

TEST_F(AnimatorTest, StopsResumesAndGoesBackToTheFirstPose) {
    body->Transform.SetLocalPosition({-1, 0, 0});
    Animate(R"(<State name="Run"><Object path="Body" x="0 0 straight, 1 10 straight"/></State>)");
    // Leaves x at 2, as the first frame of a state that begins by itself shows its start: 0, 1, 2.
    // Stop then holds the 2, and at double speed the next frame adds 2 and gives 4.
    Xs(3);
    animator->Stop();
    EXPECT_THAT(Xs(1), ElementsAre(FloatNear(2, 1e-3f)));
    animator->Resume();
    animator->SetSpeed(2);
    EXPECT_THAT(Xs(1), ElementsAre(FloatNear(4, 1e-3f)));
    animator->SetEnabled(false);
    EXPECT_THAT(Xs(1), ElementsAre(FloatNear(4, 1e-3f)));
    animator->ShowFirstPose();
    // This is the place Body had before the animation touched it, not the 0 of Run's first key.
    EXPECT_THAT(Xs(1), ElementsAre(-1));
    animator->SetEnabled(true);
    // Enabling begins the state anew at 0, but the speed of 2 is kept.
    EXPECT_THAT(Xs(2), ElementsAre(0, FloatNear(2, 1e-3f)));
    Time::SetScale(0);
    EXPECT_THAT(Xs(1), ElementsAre(FloatNear(2, 1e-3f)));
}

TEST_F(AnimatorTest, MovesDescribedFieldsAndKeepsTheStateAskedForWhileHidden) {
    hero->SetShown(false);
    Animate(R"(<State name="In"/><State name="Find"><Object Receiver.Zoom="0 7"/></State>)");
    // Asked for while hidden, Find must wait and then be the state that begins. The wish counts
    // once: after the next hiding and showing the controller starts with its first state, In.
    animator->Play("Find");
    Step(0.1);
    EXPECT_EQ(receiver->Zoom, 0);
    hero->SetShown(true);
    Step(0.1);
    EXPECT_EQ(receiver->Zoom, 7);
    hero->SetShown(false);
    hero->SetShown(true);
    Step(0.1);
    EXPECT_EQ(animator->State(), "In");
}

TEST_F(AnimatorTest, WidgetsFollowTheirAnimatedFields) {
    const Ref<Text> text = body->Add<Text>();
    text->SetText("Hi");
    // Measured before the animation, so that the doubled values below can come only from the size
    // that the track has set.
    const float width = text->PreferredWidth(), height = text->Lines().Size().y;
    Animate(R"(<State name="Grow"><Object path="Body" Text.size="0 56"/></State>)");
    TypeOf<Text>();
    Step(0.1);
    EXPECT_FLOAT_EQ(text->PreferredWidth(), 2 * width);
    EXPECT_FLOAT_EQ(text->Lines().Size().y, 2 * height);
}

TEST_F(AnimatorTest, BehavioursAccompanyTheirStatesAndAreCopiedWithThem) {
    Animate(R"(<State name="Idle"/><State name="Hit"/>)");
    hero->Add<Follower>()->SetStates({"Hit"});
    Step(0.1);
    // No frame passes between these calls, so behaviours are told within Play itself. Playing Hit
    // while in Hit leaves it and enters it again.
    animator->Play("Hit");
    animator->Play("Hit");
    animator->Play("Idle");
    EXPECT_EQ(Diary(), "enter:Hit leave enter:Hit leave ");
    TypeOf<Animator>();
    const Ref<Animator> twin = Clone(hero)->Get<Animator>();
    twin->Play("Hit");
    // One entry alone: the copy has a behaviour and an animator of its own, and the first hero's
    // Follower hears nothing of it.
    EXPECT_EQ(Diary(), "enter:Hit ");
}

TEST_F(AnimatorTest, MistakesInTheFileAreNamed) {
    std::string complaints;
    // All the mistakes stand in one file, so the reader must go on after each of them to name the
    // rest.
    Read(R"(<AnimationController like="Other">
                <State name="Idle" sped="2" speedBy="Pace"><Object x="0 0, 1" colour="0 0"/><To state="Gone" when="Fast above x"/></State>
                <Stat/>
                <To state="Idle" when="Missing"/>
            </AnimationController>)",
         &complaints);
    for (const char* part : {"State: sped: There is no attribute", "Object: x: \"1\" is no key",
                             "Object: colour: nothing", "no state \"Gone\"", "To: when:", "has no Stat",
                             "no parameter \"Missing\"", "no parameter \"Pace\"", "no attribute like"})
        EXPECT_THAT(complaints, HasSubstr(part));
}

TEST_F(AnimatorTest, AClipMayStopItsOwnPlayer) {
    auto clip = std::make_shared<AnimationClip>();
    clip->Length = 1;
    clip->Calls = {{.Time = 0.1f, .Operation = "Finish"}};
    const Ref<ClipPlayer> player = hero->Add<ClipPlayer>();
    // Stops the player from within a call that the player itself is making.
    receiver->OnFinish = [&] { player->Stop(); };
    player->SetClip(clip);
    player->Play();
    Xs(2);
    EXPECT_FALSE(player->IsPlaying());
}

TEST_F(AnimatorTest, AClipPlayerPlaysItsClipToTheEnd) {
    auto clip = std::make_shared<AnimationClip>();
    clip->Length = 0.2f;
    clip->Tracks = {{"Body", "x", Curve::Straight(0, 0, 0.2f, 4)}};
    const Ref<ClipPlayer> player = hero->Add<ClipPlayer>();
    player->SetClip(clip);
    EXPECT_FALSE(player->IsPlaying());
    player->SetSpeed(0.5f);
    player->Play();
    // The curve goes from 0 to 4 in 0.2 s, and half speed stretches that to 0.4 s, so each frame
    // adds 1. After the end the last value stays.
    EXPECT_THAT(Xs(5), ElementsAre(1, 2, 3, FloatNear(4, 1e-5f), 4));
    EXPECT_FALSE(player->IsPlaying());
}

}
}
