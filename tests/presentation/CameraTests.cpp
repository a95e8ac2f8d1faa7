/*
 * Checks the arena's camera and its shakes by loading the real scene, asking for moves, letting
 * time pass and reading where the camera ended up. Screen size, graphics facts and stored settings
 * are set before the scene is entered, because they are read while it loads; one test changes the
 * size afterwards on purpose. The shake tests need no arena and shake a bare object instead.
 */
#include "engine/device/Device.h"
#include "engine/draw/GraphicsFacts.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Screen.h"
#include "engine/world/Camera.h"
#include "online/player/UserConfig.h"
#include "presentation/camera/CameraDirector.h"
#include "presentation/camera/CameraManager.h"
#include "presentation/camera/CameraShaker.h"
#include "presentation/camera/ImageEffectBehaviour.h"
#include "staticdata/records/battle/ShakeInfo.h"
#include "tests/presentation/PresentationTest.h"

using namespace Engine;
using namespace Presentation;

namespace {

class CameraTest : public PresentationTest {
protected:
    // The manager's object is destroyed as well, so the next Enter gets a new one that carries
    // over no team, position or running move.
    static void Leave() {
        for (const char* name : {"Arena", "CameraDirector"})
            SceneObject::Destroy(Scenes::Find(name));
        SceneObject::Destroy(Ref<Component>(CameraManager::Current()));
    }
    // Can be called several times in one test. The references held from the previous arena are
    // replaced here, so a local copy of the old ones must not be used afterwards.
    void Enter(TeamType team) {
        Leave();
        Load("packaged:Arena");
        CameraManager::Instance()->SetTeamCamera(team);
        Director = CameraManager::Instance()->Director();
        Main = CameraManager::Instance()->MainCamera();
    }

    Ref<CameraDirector> Director;
    Ref<Camera> Main;
};

// Shakes a model that rests at (1, 0, 0). Info is left without a duration, which gives an endless
// shake, so a test that wants an end sets one.
class ShakeTest : public PresentationTest {
protected:
    ShakeTest() {
        Shaker->ShakePosition = true;
        Shaker->SetTarget(Model, {1, 0, 0}, {});
        Info.Scale = 1;
        Info.Speed = 20;
        Info.PositionInfluence = {1, 0, 1};
    }
    // Advances time by two frames, so each call also moves the clock. The comparison is exact: a
    // shake that is over must have put the model back precisely at its rest position.
    bool Shakes() const {
        Step(2);
        return Model->Transform.LocalPosition() != glm::vec3(1, 0, 0);
    }

    // The shaker is added to the model, so the model has to be declared first.
    Ref<SceneObject> Model = SceneObject::Create("Model");
    Ref<ShakeController> Shaker = Model->Add<ShakeController>();
    Common::StaticData::ShakeInfo Info;
};

}

TEST_F(CameraTest, TallerScreensSeeMore) {
    // Up to a height of 1280 the interface camera keeps its size; above that it grows with the
    // height, 1560 / 1280 = 1.219.
    const struct {
        float Height, FieldOfView, Size;
    } screens[] = {{960, 26, 1}, {1280, 27.34f, 1}, {1560, 32, 1.219f}};
    for (const auto& screen : screens) {
        Screen::SetSize({720, screen.Height});
        Enter(TeamType::Black);
        const float atFirst = Main->OrthographicSize();
        Director->SetPosition(Director->Position());
        EXPECT_FLOAT_EQ(Main->OrthographicSize(), atFirst); // the first move makes no jump
        Director->SetPosition({0, 100, 0});
        EXPECT_NEAR(Main->FieldOfView(), screen.FieldOfView, 0.01);
        // The size follows the camera's height of 100: about 24.4 on the first two screens and
        // 24.4 * 1.219 = 29.8 on the tallest.
        EXPECT_NEAR(CameraManager::Instance()->UiCamera()->OrthographicSize(), 100 / 4.0911765 * screen.Size,
                    0.02);
    }
}

TEST_F(CameraTest, AWindowThatChangesItsShapeInABattleStillShowsTheWholeArena) {
    Screen::SetSize({720, 1280});
    Enter(TeamType::Black);
    Director->SetPosition({0, 100, 0});
    Screen::SetSize({720, 1560});
    // A single frame has to be enough, without another SetPosition. The expected numbers are those
    // of the tallest screen in the test above.
    Step();
    EXPECT_NEAR(Main->FieldOfView(), 32, 0.01);
    EXPECT_NEAR(CameraManager::Instance()->UiCamera()->OrthographicSize(), 100 / 4.0911765 * 1.219, 0.02);
}

TEST_F(CameraTest, WhiteMovesAreMirroredAndAShakeLeavesTheViewAsItWas) {
    Enter(TeamType::White);
    // For White, x and z change sign: (1, 10, -20) becomes (-1, 10, 20). The shake overlaps the
    // move, so the exact end position also shows that no offset of the shake stays behind.
    const auto move = Director->MoveTo(0.5f, {1, 10, -20});
    CameraShaker::Instance()->StartShake("Heavy");
    Wait(0.3);
    EXPECT_FALSE(move->IsEnd());
    Wait(1);
    EXPECT_TRUE(move->IsEnd());
    EXPECT_THAT(Main->Owner().Transform.WorldPosition(), IsAt(-1, 10, 20));
    EXPECT_THAT(Main->Owner().Transform.Up(), IsAt(0, 0, -1));
    Director->Return(0);
    EXPECT_LT(glm::distance(Director->Position(), Director->GetMirrorPosition(Director->OriginPosition())),
              0.01f);
}

TEST_F(CameraTest, AMoveThatIsRefusedHasEndedAndStillCallsBack) {
    Enter(TeamType::Black);
    // The two callbacks add different amounts so that the sum tells which of them ran: 10 after
    // the refused move alone, 11 once the accepted one has finished too.
    int calls = 0;
    Director->ZoomIn([&] { calls += 1; });
    EXPECT_TRUE(Director->ZoomIn([&] { calls += 10; })->IsEnd());
    EXPECT_EQ(calls, 10);
    Wait(2);
    EXPECT_EQ(calls, 11);
    EXPECT_LT(glm::distance(Director->Position(), Director->OriginPosition()), 0.01f);

    const auto target = SceneObject::Create("Target");
    EXPECT_TRUE(Director->Zoom(target, "NoSuchZoom")->IsEnd());
    EXPECT_FALSE(Director->Zoom(target, "Glance")->IsEnd());
    // The glance accepted just before is still running, so this one comes back already ended.
    EXPECT_TRUE(Director->Zoom(target, "CloseUp")->IsEnd());
}

TEST_F(CameraTest, MovesEndWhenTheirTargetOrTheirSceneGoes) {
    Enter(TeamType::Black);
    Director->ReturnImmediately();
    const auto target = SceneObject::Create("Target");
    Director->Zoom(target, "Glance");
    Wait(0.5);
    EXPECT_LT(Director->Position().y, Director->OriginPosition().y - 10);
    // Without its target the zoom must not leave the camera hanging: within a second it is back at
    // its origin.
    SceneObject::Destroy(target);
    Wait(1);
    EXPECT_LT(glm::distance(Director->Position(), Director->OriginPosition()), 0.01f);
    Director->Zoom(SceneObject::Create("Another"), "Glance");
    Wait(0.5);
    EXPECT_LT(Director->Position().y, Director->OriginPosition().y - 10) << "the next one is not refused";

    // When the scene goes, the move counts as ended, yet its callback must not run, since it would
    // act on a battle that no longer exists.
    const auto zoom = Director->ZoomIn([] { ADD_FAILURE() << "The battle is over"; });
    Leave();
    Wait(0.5);
    EXPECT_TRUE(zoom->IsEnd());
}

TEST_F(CameraTest, TheInterfaceCameraDrawsTheInterfaceUntilItsLayerIsMasked) {
    Enter(TeamType::Black);
    const auto ui = CameraManager::Instance()->UiCamera();
    const auto header = Build<Canvas>(R"(<Object layer="UI"><Canvas mode="World"/></Object>)");
    EXPECT_EQ(header->GetCamera(), ui);
    EXPECT_EQ(ui->Canvases().size(), 1u);
    // Even a canvas that was given this camera explicitly disappears from it once the mask
    // excludes its layer, and it doesn't fall back to the main camera.
    header->SetCamera(ui);
    ui->SetLayerMask(0);
    EXPECT_TRUE(ui->Canvases().empty());
    EXPECT_TRUE(Main->Canvases().empty());
}

TEST_F(CameraTest, TheImageEffectIsOffWhereItCostsTooMuch) {
    // The third case has the same shader level as the first, so the version text must count too.
    EXPECT_TRUE(ImageEffectBehaviour::CheckOpenGLES2({.Version = "OpenGL ES 2.0", .ShaderLevel = 30}));
    EXPECT_FALSE(ImageEffectBehaviour::CheckOpenGLES2({.Version = "OpenGL ES 3.0", .ShaderLevel = 35}));
    EXPECT_FALSE(ImageEffectBehaviour::CheckOpenGLES2({.Version = "Other 1.0", .ShaderLevel = 30}));

    Device().Facts().Graphics = {.Device = "Adreno", .ShaderLevel = 45};
    Enter(TeamType::Black);
    EXPECT_TRUE(Main->Get<ImageEffectBehaviour>()->IsEnabled());
    SavePicture("Arena-ImageEffect");

    // Only the device name changes and the shader level stays at 45, so it is the name of this
    // software renderer that switches the effect off.
    Device().Facts().Graphics.Device = "llvmpipe (LLVM 15.0.6, 256 bits)";
    Enter(TeamType::Black);
    EXPECT_FALSE(Main->Get<ImageEffectBehaviour>()->IsEnabled());
}

TEST_F(ShakeTest, AFreezeStretchesItsDuration) {
    // At a quarter of the speed, 0.2 seconds last 0.2 / 0.25 = 0.8: still shaking after 0.6, at
    // rest after 0.9.
    Info.Duration = 0.2f;
    Shaker->SetFreezeSpeed(0.25f);
    Shaker->StartShake(Info);
    Wait(0.6);
    EXPECT_TRUE(Shakes());
    Wait(0.3);
    EXPECT_FALSE(Shakes());
    EXPECT_FALSE(Shaker->StartShake("NoSuchShake"));
}

TEST_F(ShakeTest, AnEndlessOneLastsUntilItIsReleasedEvenBeforeItsStart) {
    const auto running = Shaker->StartShake(Info);
    Info.Delay = 2;
    // Released during its delay, this shake must never begin. The waits add up to 3 seconds, past
    // its delay of 2, so a late start would show in the last check.
    Shaker->StartShake(Info)->Release(true);
    Wait(1);
    EXPECT_TRUE(Shakes());
    running->Release(false);
    Wait(2);
    EXPECT_FALSE(Shakes());
}

TEST_F(PresentationTest, TheStoredGraphicsLevelIsAppliedBeforeItsCameraIsSwitchedOn) {
    Lobby::UserConfig::SetGraphic(2);
    Screen::SetQualityLevel(0);
    // The camera starts switched off and the setter refers to it, so finding it enabled shows that
    // the setter did its work while the object was built.
    const auto camera =
        Build<Camera>(R"(<Object><Camera enabled="false"/><ResolutionSetter _camera="."/></Object>)");
    EXPECT_TRUE(camera->IsEnabled());
    EXPECT_EQ(Screen::QualityLevel(), 2);
}

TEST_F(CameraTest, AnArenaIsSeenAtTheStoredGraphicsLevel) {
    Lobby::UserConfig::SetGraphic(0);
    // Differs from the stored level, so that the check can't pass without the arena applying it.
    Screen::SetQualityLevel(2); // as after a new start
    Enter(TeamType::Black);
    EXPECT_EQ(Screen::QualityLevel(), 0);
}
