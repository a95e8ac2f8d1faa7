/*
 * Draws small scenes without a window and checks the colour of single points in the picture, so
 * that a change counts only once it is on the screen. A test builds objects from XML or code, then
 * calls At, which runs one more frame and reads the pixel at a place in the world. The fixture
 * opens a small screen before each test, closes it afterwards and fails a test that has logged an
 * error. The showcase tests at the end use the plain client fixture instead and compare or save
 * whole pictures.
 */
#include "engine/device/Files.h"
#include "engine/draw/Material.h"
#include "engine/draw/Renderer.h"
#include "engine/draw/Shapes.h"
#include "engine/draw/Sprite.h"
#include "engine/physics/Physics.h"
#include "engine/scene/Clone.h"
#include "engine/scene/Time.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Screen.h"
#include "engine/world/LineGraphic.h"
#include "engine/world/MeshGraphic.h"
#include "engine/world/ParticleSystem.h"
#include "engine/world/PostEffect.h"
#include "engine/world/Primitives.h"
#include "engine/world/ShadowProjector.h"
#include "engine/world/SpriteGraphic.h"
#include "engine/world/TrailGraphic.h"
#include "tests/folders/Folders.h"
#include "tests/support/CaughtLog.h"
#include "tests/support/ClientTest.h"

#include <gmock/gmock.h>

namespace Engine {
namespace {

constexpr Colour Red{1, 0, 0, 1}, Green{0, 1, 0, 1}, Blue{0, 0, 1, 1};

// Adds up the differences in red, green and blue and allows less than 0.2 in all; alpha does not
// count. A red of 0.9 with 0.05 of green is off by 0.15 and still passes as Red.
MATCHER_P(Is, wanted, "is about " + wanted.ToText()) {
    *result_listener << arg.ToText();
    return std::abs(arg.R - wanted.R) + std::abs(arg.G - wanted.G) + std::abs(arg.B - wanted.B) < 0.2f;
}

// A camera that looks straight down on 20 x 20 units of black. What the tests read is the picture that the
// frame left on the screen, so a change that is not drawn fails them.
class WorldTest : public ClientTest {
protected:
    static constexpr int Pixels = 100;

    void SetUp() override {
        // The screen has to be open before anything is built on it. The camera's layers matter as
        // well: what is on "UI" stays out of its picture.
        Screen::Open({.Width = Pixels, .Height = Pixels, .Offscreen = true});
        camera = Build<Camera>(R"(
            <Object name="Camera" position="0 100 0" rotation="90 0 0">
              <Camera orthographic="true" orthographicSize="10" background="#000000" layers="Default Stage"/>
            </Object>)");
    }
    void TearDown() override {
        // The scene ends first, then the screen, and the log is looked at last, so that errors
        // during the clean-up fail the test too.
        ClientTest::TearDown();
        Screen::Close();
        EXPECT_FALSE(_log.Has("[error]")) << _log.Text();
    }

    // After one more frame.
    static Colour At(float x, float z) {
        Step();
        return Screen::GetRenderer()->Read().At(int((10 + x) * Pixels / 20), int((10 - z) * Pixels / 20));
    }

    Ref<Camera> camera;

private:
    const CaughtLog _log;
};

// The cube covers x from 3 to 7 and z from 4 to 6, and its top is at 0.5, so a ray from 10 travels
// 9.5 to it and 10 to the plane. Switching off the graphic hides the cube but leaves its collider
// to be hit.
TEST_F(WorldTest, APrimitiveIsSeenAndHitWhereItStands) {
    const Ref<SceneObject> wall = Primitives::Cube();
    wall->Transform.SetLocalPosition({5, 0, 5});
    wall->Transform.SetLocalScale({4, 1, 2});
    wall->Get<MeshGraphic>()->SetColour(Red);
    Primitives::Plane()->Get<MeshGraphic>()->SetColour(Green);
    EXPECT_THAT(At(4, 4.5f), Is(Red));
    EXPECT_THAT(At(4, 3.5f), Is(Green));
    EXPECT_THAT(At(7.5f, 5), Is(Colour::Black));
    EXPECT_FLOAT_EQ(Physics::Ray({4, 10, 4.5f}, {0, -1, 0})->Distance, 9.5f);
    EXPECT_FLOAT_EQ(Physics::Ray({4, 10, 3.5f}, {0, -1, 0})->Distance, 10);

    wall->Get<MeshGraphic>()->SetEnabled(false);
    EXPECT_THAT(At(4, 4.5f), Is(Green));
    EXPECT_EQ(Physics::Ray({4, 10, 4.5f}, {0, -1, 0})->Body, wall->Get<Collider>());
}

TEST_F(WorldTest, ACameraSeesOnlyItsLayers) {
    const Ref<SceneObject> mark =
        Build(R"(<Object name="Mark" layer="Stage"><SpriteGraphic size="4" faces="Ground"/></Object>)");
    EXPECT_THAT(At(0, 0), Is(Colour::White));
    mark->SetLayer(Layers::Index("UI"));
    EXPECT_THAT(At(0, 0), Is(Colour::Black));
}

TEST_F(WorldTest, SpritesStandUprightAboutTheirPivot) {
    // Pixel rows count from the top, so (0, 0) is the upper left quarter. Without smoothing the
    // four pixels keep hard edges and can be told apart.
    Bitmap flag(2, 2, Blue);
    flag.Set(0, 0, Red);
    const auto texture = std::make_shared<Texture>(flag, Texture::Options{.Smooth = false});
    const auto graphic =
        Build<SpriteGraphic>(R"(<Object name="Flag"><SpriteGraphic size="8" pivot="0 0"/></Object>)");
    graphic->SetSprite(Sprite::Whole("Flag", texture));
    // With its pivot in the corner the sprite covers 0 to 8 both ways. It stands upright at first,
    // and a camera above it sees no surface.
    EXPECT_THAT(At(2, 6), Is(Colour::Black)); // seen from its edge
    for (const Facing facing : {Facing::Ground, Facing::Camera}) {
        graphic->SetFacing(facing);
        EXPECT_THAT(At(2, 6), Is(Red));
        EXPECT_THAT(At(6, 2), Is(Blue));
        EXPECT_THAT(At(-2, 2), Is(Colour::Black));
    }

    // Of an atlas, its own part alone.
    graphic->SetSprite(std::make_shared<Sprite>("Corner", texture, Rectangle{0, 0.5f, 0.5f, 0.5f}));
    EXPECT_THAT(At(6, 2), Is(Red));
}

// High is nearer to the camera and wins at first. An order of 1 lifts Low above it in spite of the
// distance, and a later render queue lifts High again in spite of the order.
TEST_F(WorldTest, WhatLiesOnTopGoesByQueueThenOrderThenDistance) {
    Build(R"(<Object name="Marks">
               <Object name="High" position="0 2 0"><SpriteGraphic size="4" faces="Ground" color="#FF0000"/></Object>
               <Object name="Low" position="0 1 0"><SpriteGraphic size="4" faces="Ground" color="#0000FF"/></Object>
             </Object>)");
    EXPECT_THAT(At(0, 0), Is(Red));
    Get<SpriteGraphic>("Low")->SetOrder(1);
    EXPECT_THAT(At(0, 0), Is(Blue));
    Get<SpriteGraphic>("High")->OwnMaterial()->SetRenderQueue(3001);
    EXPECT_THAT(At(0, 0), Is(Red));
}

TEST_F(WorldTest, OwnMaterialsAreCopiedOnceAndChangeNobodyElse) {
    const auto first = Build<MeshGraphic>(R"(
        <Object name="First" scale="4">
          <MeshGraphic shape="Disc"><Material shader="Solid"><Colour name="_Color" value="#00FF00"/></Material></MeshGraphic>
        </Object>)");
    // The clone shares the material until one of them asks for its own, so it has to be made
    // before that. It then stays green while the first turns red.
    Clone(&first->Owner())->Transform.SetLocalPosition({6, 0, 0});
    const WorldGraphic::MaterialList own = first->OwnMaterials();
    own.at(0)->SetMainColour(Red);
    EXPECT_THAT(At(0, 0), Is(Red));
    EXPECT_THAT(At(6, 0), Is(Green));

    first->SetMaterial(std::make_shared<Material>("Solid"));
    EXPECT_THAT(At(0, 0), Is(Colour::White));
    first->SetMaterials(own);
    // Setting back materials that are already its own must not copy them again: the list holds the
    // same pointers.
    EXPECT_EQ(first->OwnMaterials(), own);
}

TEST_F(WorldTest, AMeshOfCodeIsDrawnAnewWhenItIsEdited) {
    const auto ribbon = std::make_shared<Mesh>();
    Build<MeshGraphic>(
        R"(<Object name="Arc"><MeshGraphic><Material shader="Sprite"/></MeshGraphic></Object>)")
        ->SetMesh(ribbon);
    // Draws the empty mesh once, so that the edit below has to reach a mesh that has already been
    // used in a frame.
    EXPECT_THAT(At(0, 5), Is(Colour::Black));
    const glm::vec3 points[] = {{0, 0, 0}, {0, 6, 4}, {0, 0, 8}};
    Shapes::AddLine(ribbon->Edit(), points, 2, 2, Blue, Blue, {0, 1, 0});
    EXPECT_THAT(At(0, 5), Is(Blue));
}

TEST_F(WorldTest, ALineFollowsItsPointsAndALocalOneItsObject) {
    const auto line = Build<LineGraphic>(R"(
        <Object name="Line"><LineGraphic local="true" points="-8 0 0, 8 0 0" width="2" startColor="#FF0000" endColor="#0000FF"/></Object>)");
    // The line is 2 wide and so reaches 1 to either side: 0.7 is on it, 1.4 is beside it. The
    // colour runs from red at the first point to blue at the last.
    EXPECT_THAT(At(-7.7f, 0.7f), Is(Red));
    EXPECT_THAT(At(7.5f, -0.7f), Is(Blue));
    EXPECT_THAT(At(0, 1.4f), Is(Colour::Black));
    line->SetPoint(1, {-8, 0, 8});
    EXPECT_THAT(At(-8, 7.8f), Is(Blue));
    // The points are local, so moving the object by 8 takes the line from x = -8 to 0. It has two
    // points, which makes index 2 an error.
    line->Owner().Transform.SetLocalPosition({8, 0, 0});
    EXPECT_THAT(At(0, 7.8f), Is(Blue));
    EXPECT_THROW(line->SetPoint(2, {}), IndexError);
}

TEST_F(WorldTest, ATrailFadesBehindItsObjectAndAJumpCanLeaveNone) {
    const auto trail = Build<TrailGraphic>(R"(
        <Object name="Comet" position="-8 0 0"><TrailGraphic life="1" startWidth="2" endWidth="2" endColor="#FFFFFF"/></Object>)");
    // Passes the middle after about 0.15 s. With a life of 1 s that part is still there at 0.35 s
    // and gone one second later, along with the part next to the object.
    Tween::LocalX(trail, 8, 0.3f).SetEase(Ease::Linear);
    Wait(0.35);
    EXPECT_THAT(At(0, 0), Is(Colour::White));
    Wait(1);
    EXPECT_THAT(At(0, 0), Is(Colour::Black));
    EXPECT_THAT(At(7.3f, 0), Is(Colour::Black));

    trail->Owner().Transform.SetLocalPosition({-8, 0, 0});
    // Must come after the jump and before the next frame, or the trail would stretch across the
    // middle from 8 to -8.
    trail->Clear();
    EXPECT_THAT(At(0, 0), Is(Colour::Black));
}

TEST_F(WorldTest, AShadowLiesOnTheGroundAndPalesWithHeight) {
    camera->SetBackground(Colour::White);
    const auto shadow = Build<ShadowProjector>(
        R"(<Object name="Shadow" position="3 0 0"><ShadowProjector reach="20"/></Object>)");
    // Reaches 4 to each side of x = 3, so 4.5 is in the shadow and 7.3 just outside.
    shadow->SetOrthographicSize(4);
    EXPECT_NEAR(At(4.5f, 0).G, 0.5f, 0.03f);
    EXPECT_NEAR(At(7.3f, 0).G, 1, 0.01f);
    // The ground takes on 0.5 when the object stands on it. At a height of 10 with a reach of 20
    // half of that darkness is left, giving 0.75, and an alpha of 0.5 halves it again to 0.875.
    shadow->Owner().Transform.SetLocalPosition({3, 10, 0});
    EXPECT_NEAR(At(3, 0).G, 0.75f, 0.03f);
    shadow->OwnMaterial()->SetFloat("_Alpha", 0.5f);
    EXPECT_NEAR(At(3, 0).G, 0.875f, 0.03f);
}

// Three particles at once from one point, with no more to follow, and below it a second system
// that waits to be told to play.
constexpr const char* Puff = R"(
    <Object name="Puff">
      <ParticleSystem from="Point" burst="3" rate="0" loops="false" duration="0.1" life="1" speed="8" size="4"
                      fadeIn="0" startColor="#FF0000" endColor="#FFFFFF"/>
      <Object name="Smoke" position="-8 0 -8"><ParticleSystem playsAtOnce="false" rate="60" speed="0"/></Object>
    </Object>)";

TEST_F(WorldTest, ParticlesFlyByTheirOwnSpeedAndTheTimeScale) {
    const auto puff = Build<ParticleSystem>(Puff);
    EXPECT_THAT(At(0, 0), Is(Red));
    Time::SetScale(0);
    Wait(2);
    EXPECT_THAT(At(0, 0), Is(Red));
    Time::SetScale(1);
    // At double speed 0.3 s carry the particles about 8 x 2 x 0.3 = 4.8 along z. After 0.55 s they
    // have lived for 1.1 s, longer than their life of 1, and are gone.
    puff->SimulationSpeed = 2;
    Wait(0.3);
    EXPECT_THAT(At(0, 5), Is(Red));
    Wait(0.25);
    EXPECT_THAT(At(0, 8), Is(Colour::Black));
    EXPECT_FALSE(puff->IsAlive());
}

TEST_F(WorldTest, ANewColourReachesParticlesByStopClearAndPlayWhichCountForAllBelow) {
    const auto puff = Build<ParticleSystem>(Puff);
    const auto smoke = Get<ParticleSystem>("Smoke");
    Step();
    puff->StartColour = Blue;
    // Particles that are already flying keep their colour. The new one shows only after Stop and
    // Clear have removed them and Play has sent out others.
    EXPECT_THAT(At(0, 0), Is(Red));
    EXPECT_EQ(smoke->Count(), 0);
    puff->Stop();
    puff->Clear();
    EXPECT_THAT(At(0, 0), Is(Colour::Black));
    puff->Play();
    EXPECT_THAT(At(0, 0), Is(Blue));
    // Play on the parent has started the smoke too, which gets a few frames to send something out.
    // Hiding the parent empties both.
    Step(3);
    EXPECT_GT(smoke->Count(), 0);
    puff->Owner().SetShown(false);
    EXPECT_EQ(puff->Count() + smoke->Count(), 0);
}

// On this square screen the canvas is 1280 wide, so one unit of At is 64 on it. Sparkle has its
// middle at z = 5 and reaches 450, about 7 units, each way. Label begins at 50, about 0.8 units,
// and covers the particles from there on, because it comes later among its siblings.
TEST_F(WorldTest, ParticlesOfAScreenLieBetweenItsWidgets) {
    Build(R"(<Object name="Popup" fill="parent">
               <Picture color="#0000FF"/>
               <Object name="Sparkle" position="0 320">
                 <ParticleSystem burst="3" rate="0" speed="0" size="900" fadeIn="0" startColor="#FF0000" endColor="#FFFFFF"/>
                 <ParticlePicture/>
               </Object>
               <Object name="Label" position="300 320" size="500"><Picture color="#00FF00"/></Object>
             </Object>)");
    EXPECT_THAT(At(-0.5f, 5), Is(Red));
    EXPECT_THAT(At(1.5f, 5), Is(Green));
    EXPECT_THAT(At(0, -5), Is(Blue));
    Wait(1.1);
    Get<ParticleSystem>("Sparkle")->Clear();
    EXPECT_THAT(At(-0.5f, 5), Is(Blue));
}

TEST_F(WorldTest, ClipsFadeWhatIsInTheWorld) {
    Build(R"(<Object name="Flash">
               <SpriteGraphic size="4" faces="Ground"/>
               <ClipPlayer><AnimationClip><Object green="0 1, 0.1 0" blue="0 1, 0.1 0"/></AnimationClip></ClipPlayer>
             </Object>)");
    // The clip takes green and blue to 0 within 0.1 s, which turns the white sprite red.
    Wait(0.2);
    EXPECT_THAT(At(0, 0), Is(Red));
}

TEST_F(WorldTest, ACameraDrawsIntoATextureThatAnotherShows) {
    const auto portrait = Build<Camera>(R"(
        <Object name="Portrait" position="0 100 0" rotation="90 0 0">
          <Camera order="-1" orthographic="true" layers="UI" background="#0000FF"/>
          <PostEffect/>
          <Object name="Model" layer="UI" position="0 2.5 10"><SpriteGraphic size="10 5" color="#FF0000"/></Object>
        </Object>)");
    portrait->SetTarget(Texture::Target(32, 32));
    Build<SpriteGraphic>(R"(<Object name="Frame"><SpriteGraphic size="8" faces="Ground"/></Object>)")
        ->OwnMaterial()
        ->SetMainTexture(portrait->Target());
    EXPECT_THAT(At(0, 2), Is(Red));
    EXPECT_THAT(At(0, -2), Is(Blue));
    EXPECT_THAT(At(6, 0), Is(Colour::Black));
}

TEST_F(WorldTest, PostEffectsWorkInTheirOrderAndOnlyWhatGlowsLightsUp) {
    Build(R"(<Object name="Lamps">
               <Object name="Dull" position="-6 0 0"><SpriteGraphic size="4" faces="Ground" color="#00FF00"/></Object>
               <Object name="Bright" position="6 0 0">
                 <SpriteGraphic size="4" faces="Ground" color="#FF0000"><Material shader="Sprite"><Float name="_Glow" value="1"/></Material></SpriteGraphic>
               </Object>
             </Object>)");
    const auto bloom = camera->Owner().Add<PostEffect>();
    bloom->SetMaterial(std::make_shared<Material>("Torvane/ImageEffect"));
    // Each lamp ends 2 from its middle, so what is lit at 2.4 is halo and not lamp. It appears
    // once the effect glows, and only around the lamp whose material has a glow.
    EXPECT_THAT(At(6, 2.4f), Is(Colour::Black));
    bloom->SetGlows(true);
    EXPECT_GT(At(6, 2.4f).R, 0.2f);
    EXPECT_THAT(At(-6, 2.4f), Is(Colour::Black));

    const auto grey = camera->Owner().Add<PostEffect>();
    grey->SetMaterial(std::make_shared<Material>("UI_Grayscale"));
    const Colour halo = At(6, 2.4f);
    EXPECT_GT(halo.R, 0.05f);
    // The grey effect was added second and works on the finished picture, halo included. The other
    // way round the halo would still be red.
    EXPECT_EQ(halo.R, halo.G);
    grey->SetEnabled(false);
    EXPECT_THAT(At(-6, 0), Is(Green));
}

TEST_F(WorldTest, EdgesAreSmoothBehindAPostEffectTooUnlessTheQualityIsLowest) {
    Build(R"(<Object name="Half" position="0.1 0 0"><SpriteGraphic size="8" faces="Ground"/></Object>)");
    // The right edge is at 0.1 + 4 = 4.1, the middle of a pixel that spans 4.0 to 4.2. Half
    // covered, it reads 0.5 when edges are smoothed and plain 0 or 1 when they are not.
    EXPECT_NEAR(At(4.1f, 0).R, 0.5f, 0.05f);
    camera->Owner().Add<PostEffect>();
    EXPECT_NEAR(At(4.1f, 0).R, 0.5f, 0.05f);
    Screen::SetQualityLevel(0);
    EXPECT_THAT(At(4.1f, 0).R, testing::AnyOf(0, 1));
    // The level belongs to the screen and not to this fixture, so it is set back for the tests
    // that follow.
    Screen::SetQualityLevel(2);
}

using ShowcaseTest = ClientTest;

TEST_F(ShowcaseTest, Arena) {
    const CaughtLog log;
    Build(Files::ReadText(SourcePath("tests/engine/world/Showcase.xml")));
    Find("Unicorn")->Transform.SetLocalPosition({4, 0, -28});
    Tween::LocalPosition(Find("Unicorn"), {-6, 0, 0}, 0.7f).SetEase(Ease::Linear);
    // As long as the tween takes, so the picture shows the end of the run.
    Wait(0.7);
    SavePicture("Arena");
    Get<PostEffect>("Camera")->SetEnabled(false);
    SavePicture("ArenaWithoutEffect");
    EXPECT_FALSE(log.Has("[error]")) << log.Text();
    Screen::Close();
}

TEST_F(ShowcaseTest, ALowerResolutionShowsTheSameWorldAndSparesSmallScreens) {
    Build(Files::ReadText(SourcePath("tests/engine/world/Showcase.xml")));
    Screen::SetResolutionRatio(0.5f);
    // Half of 720 x 1280 would be less than the smallest size allowed, so nothing is taken away.
    // On 1080 x 1920 half would be 540 x 960, and the world is again drawn at 720 x 1280, now
    // below the size of the screen.
    EXPECT_EQ(Screen::WorldResolution(), glm::ivec2(720, 1280));
    Screen::SetSize({1080, 1920});
    EXPECT_EQ(Screen::WorldResolution(), glm::ivec2(720, 1280));
    SavePicture("ArenaStretched");
    const Bitmap stretched = Screen::GetRenderer()->Read();
    Screen::SetResolutionRatio(1);
    SavePicture("ArenaSharp");
    // Read at the same screen size as the stretched picture, on which the loop below relies when
    // it uses one index for both.
    const Bitmap sharp = Screen::GetRenderer()->Read();
    Screen::Close();
    Screen::SetSize({720, 1280});

    double difference = 0;
    for (size_t i = 0; i < sharp.Pixels.size(); ++i)
        difference += std::abs(sharp.Pixels[i] - stretched.Pixels[i]);
    // Some difference proves that the ratio had an effect; an average below 4 per stored value
    // shows that it is still the same view.
    EXPECT_GT(difference, 0);
    EXPECT_LT(difference / double(sharp.Pixels.size()), 4);
}

}
}
