/*
 * Checks how a Skeleton changes skins and plays animations on numbered tracks. One guide with two
 * bones, Face and Arm, is built for each test. Its controller gives three animations and its skins
 * replace the sprites of the slots they name. The tests let time pass, then compare where the
 * bones are and which rounds the Ended event has told.
 */
#include "engine/animation/Skeleton.h"

#include "engine/Frame.h"
#include "engine/draw/Sprite.h"
#include "engine/scene/Clone.h"
#include "engine/scene/Time.h"
#include "engine/ui/Picture.h"
#include "tests/support/ClientTest.h"

#include <gmock/gmock.h>

namespace Engine {
namespace {

using testing::ElementsAre;

class SkeletonTest : public ClientTest {
protected:
    void SetUp() override {
        guide = Build<Skeleton>(R"(
            <Object name="Guide" size="300">
              <Skeleton plays="animation" skin="face_joy">
                <Skin name="face_joy">
                  <Wear slot="Face"><Sprite name="Joy" size="8"/></Wear>
                  <Wear slot="Arm"><Sprite name="Thumb" size="8"/></Wear>
                </Skin>
                <Skin name="face_sad"><Wear slot="Face"><Sprite name="Sad" size="8"/></Wear></Skin>
                <AnimationController>
                  <State name="animation"><Object path="Face" y="0 0 straight, 1 100 straight"/></State>
                  <State name="wave"><Object path="Arm" x="0 10 straight, 0.5 60 straight"/></State>
                  <State name="duck"><Object path="Face" y="0 -20"/></State>
                </AnimationController>
              </Skeleton>
              <Object name="Face"><Picture><Sprite name="Calm" size="8"/></Picture></Object>
              <Object name="Arm" position="5 0"><Picture><Sprite name="Hand" size="8"/></Picture></Object>
            </Object>)");
        guide->Ended.Add([this](const std::string& name) { ended.push_back(name); });
    }

    static std::string Looks(const Skeleton& skeleton) {
        std::string looks;
        for (const Ref<Picture>& picture : skeleton.Owner().GetAllFromChildren<Picture>())
            looks += picture->GetSprite()->Name + " ";
        return looks;
    }
    static glm::vec3 Place(const std::string& bone) { return Find(bone)->Transform.LocalPosition(); }

    Ref<Skeleton> guide;
    std::vector<std::string> ended;
};

TEST_F(SkeletonTest, ASkinCoversItsSlotsAndLeavesTheOthersAsAuthored) {
    // The markup has no skin called default; it stands for the sprites the pictures were authored
    // with.
    EXPECT_THAT(guide->SkinNames(), ElementsAre("default", "face_joy", "face_sad"));
    EXPECT_EQ(Looks(*guide), "Joy Thumb ");
    const Ref<Skeleton> copy = Clone(&guide->Owner())->Get<Skeleton>();
    guide->SetSkin("face_sad");
    // The sad skin says nothing of the arm, so Hand comes back and the Thumb of the former skin
    // must not stay.
    EXPECT_EQ(Looks(*guide), "Sad Hand ");
    copy->SetSkin("default");
    EXPECT_EQ(Looks(*copy), "Calm Hand ");
    EXPECT_THROW(guide->SetSkin("face_rage"), KeyNotFoundError);
    EXPECT_EQ(guide->SkinName(), "face_sad");
}

TEST_F(SkeletonTest, ALoopTellsTheEndOfEveryRoundAndItsTimeCountsOn) {
    Wait(2.5);
    EXPECT_THAT(ended, ElementsAre("animation", "animation"));
    // The time is not set back at the end of a round, while the pose repeats: 2.5 s is half way
    // through the third, so y is 50.
    EXPECT_NEAR(guide->TrackTime(0), 2.5f, 0.02f);
    EXPECT_EQ(guide->TrackLength(0), 1);
    EXPECT_NEAR(Place("Face").y, 50, 2);
}

TEST_F(SkeletonTest, StillTellsTheEndOfARoundAfterAWeek) {
    // A float near 604800 moves in steps of 1/16 s, so adding a frame of 1/60 s to it would change
    // nothing. Time kept that way would stand still, and no round would end.
    constexpr float week = 7 * 24 * 3600;
    Time::SetFixedStep(week); // or it would take the steps of a week
    Engine::Step(week);
    ended.clear();
    Wait(2.5);
    EXPECT_THAT(ended, ElementsAre("animation", "animation"));
}

TEST_F(SkeletonTest, PlaysOneOnceAndThenWhatIsQueued) {
    guide->ClearTracks();
    guide->Play(0, "wave", false);
    guide->Queue(0, "animation", true);
    Wait(0.4);
    // Wave takes x from 10 to 60 in 0.5 s, so 0.4 s gives 50. Once the queued animation, which
    // leaves the arm alone, has taken over, x is back at the authored 5.
    EXPECT_NEAR(Place("Arm").x, 50, 2);
    Wait(0.3);
    EXPECT_THAT(ended, ElementsAre("wave"));
    EXPECT_EQ(guide->Playing(0), "animation");
    EXPECT_EQ(Place("Arm").x, 5);
}

TEST_F(SkeletonTest, TracksPlaySideBySideAndTheSetUpPoseUndoesThem) {
    guide->Play(1, "wave", false);
    Wait(0.8);
    EXPECT_THAT(ended, ElementsAre("wave"));
    // Clearing stops the tracks but leaves the bones where they are: the face at 80 after 0.8 s,
    // the arm at the end of its wave. The second spent waiting must not move them.
    guide->ClearTracks();
    Wait(1);
    EXPECT_NEAR(Place("Face").y, 80, 2);
    EXPECT_EQ(Place("Arm").x, 60);
    guide->SetToSetUpPose();
    EXPECT_EQ(Place("Face").y, 0);
    EXPECT_EQ(Place("Arm").x, 5);
}

TEST_F(SkeletonTest, AHigherTrackHoldsABoneStillThatALowerOneMoves) {
    guide->Play(1, "duck", false);
    Wait(0.5);
    // The duck has a single key and is over at once, yet its pose still wins over the lower track.
    EXPECT_EQ(Place("Face").y, -20);
    guide->Play(1, "wave", false); // which leaves the face to the lower track
    Wait(0.3);
    EXPECT_NEAR(Place("Face").y, 80, 2);
}

TEST_F(SkeletonTest, AListenerMayDestroyIt) {
    // Both tracks end their round in the same moment. The first telling destroys the skeleton, so
    // the second must not be told.
    guide->Play(1, "animation", true);
    guide->Ended.Add([this](const std::string&) { SceneObject::Destroy(Ref<SceneObject>(&guide->Owner())); });
    Wait(2);
    EXPECT_THAT(ended, ElementsAre("animation"));
}

}
}
