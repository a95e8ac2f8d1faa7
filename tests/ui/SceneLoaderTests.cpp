/*
 * Checks how the scene loader swaps the old scenes for those of a context. It unloads the old
 * ones, holds the new ones back until they can appear together, and keeps the loading window up
 * and the main camera blank until DisableLoadingScene lets them go. A load may be overtaken by
 * another at different frames, and the direct way does without the window. The fixture makes up
 * scenes on the spot, so no scene assets are needed.
 */
#include "engine/ui/Pointers.h"
#include "engine/world/Camera.h"
#include "foundation/core/CoroutineManager.h"
#include "tests/support/ClientTest.h"
#include "tests/support/GameData.h"
#include "tests/support/StepUntil.h"
#include "ui/loading/LoadingPanel.h"
#include "ui/loading/LoadingWnd.h"
#include "ui/popups/MessageBox.h"
#include "ui/popups/OpenPopups.h"
#include "ui/scenes/AbstractSceneContext.h"
#include "ui/scenes/AsyncSceneLoader.h"

#include <gmock/gmock.h>

using namespace App;
using namespace Engine;
using testing::ElementsAre;
using testing::FloatEq;

namespace {

// Bits 0 and 2. The odd pattern shows that a mask was put back and not just set to nothing or to
// everything.
constexpr uint32_t cameraLayers = 0b101;

// Notes the order in which the loader calls it and is ready at once: SetLoaded is called as soon
// as the scenes are there. The other overrides do nothing or return a finished task.
class Context final : public AbstractSceneContext {
public:
    explicit Context(const char* mainScene) : AbstractSceneContext(mainScene) {}

    void AllSceneLoadComplete() override {
        Steps.push_back("complete");
        SetLoaded();
    }
    void EnterContext() override { Steps.push_back("enter"); }
    Task<> LeaveContext() override { return CompletedTask(); }
    Task<> Disconnect() override { return CompletedTask(); }
    void Update() override {}
    Task<> RefreshConnection() override { return CompletedTask(); }

    std::vector<std::string> Steps;
};

// Scenes are made up on the spot; those whose names begin with "Main" have a camera. A path into the bundle
// "prefab" is held back, a bare name is not.
class SceneLoaderTest : public ClientTest {
protected:
    SceneLoaderTest() {
        LoadGameData();
        Foundation::CoroutineManager::Init();
        Scenes::SetSource([](const std::string& name, bool fill) {
            if (fill && name.starts_with("Main")) {
                const auto camera = SceneObject::CreateHeld("Camera");
                camera->Tag = "MainCamera";
                camera->Add<Camera>()->SetLayerMask(cameraLayers);
            }
            // Any name counts as a scene that exists. Only a call with fill set puts the camera
            // in.
            return true;
        });
        // Two scenes to start from, so that a test can see the loader take away more than one.
        Scenes::Load("Old", SceneMode::Single);
        Scenes::Load("Older", SceneMode::Additive);
        Step();
    }

    static std::vector<std::string> LoadedScenes() {
        std::vector<std::string> names;
        for (const auto& scene : Scenes::All())
            names.push_back(scene->Name());
        return names;
    }
    static float Progress() { return UI2::LoadingWnd::Instance()->Progress(); }
    // Starts the load and lets frames pass until the context is ready. The window may still be up
    // then.
    void Arrive(Context& context) {
        context.DoLoadSceneAsync();
        StepUntil([&] { return !context.IsLoading(); });
    }

    Ref<AsyncSceneLoader> loader = AsyncSceneLoader::Instance();
};

TEST_F(SceneLoaderTest, ScenesArriveTogetherAndStayUnseenUntilTheContextIsReady) {
    Context context("prefab:Main");
    context.AddSubScene({"prefab:First", "prefab:Second"});
    loader->MaxAutoProgress = 0.8f;
    context.DoLoadSceneAsync();
    EXPECT_EQ(Progress(), 0);
    StepUntil([] { return Progress() > 0; });
    // Progress has begun and the old scenes are gone, but none of the new ones is to be seen yet.
    EXPECT_TRUE(LoadedScenes().empty());
    std::vector<float> progress{Progress()};
    Scenes::Loaded.Add([&](Ref<Scene>) { progress.push_back(Progress()); });

    StepUntil([] { return !LoadedScenes().empty(); });
    EXPECT_THAT(LoadedScenes(), ElementsAre("First", "Second", "Main"));
    // One value from before and one from the arrival of each of the three scenes. The last stops
    // at MaxAutoProgress, 0.8, and not at 1.
    EXPECT_THAT(progress, ElementsAre(FloatEq(0.1f), FloatEq(0.3f), FloatEq(0.5f), FloatEq(0.8f)));
    EXPECT_EQ(Scenes::Active().Name(), "Main");
    EXPECT_THAT(context.Steps, ElementsAre("complete", "enter"));

    // However long it takes, the window does not go by itself, and a mask of 0 lets the camera
    // draw nothing behind it.
    Wait(5);
    EXPECT_TRUE(IsShown("LoadingWnd"));
    EXPECT_EQ(Camera::Main()->LayerMask(), 0u);
    loader->DisableLoadingScene = true;
    // One frame after the release the camera has its layers back, before the fade begins to
    // uncover the scene.
    Step();
    EXPECT_EQ(Camera::Main()->LayerMask(), cameraLayers);
    Wait(0.8);
    EXPECT_FALSE(IsShown("LoadingWnd"));
    EXPECT_TRUE(UI2::OpenPopups::All().empty());
}

TEST_F(SceneLoaderTest, NothingOfTheOldScenesCanBePressedWhileTheyGo) {
    const auto box = UI2::MessageBox::Instance();
    box->Open("", "A popup lies above the window.");
    Step();
    Context context("prefab:Main");
    context.DoLoadSceneAsync();
    int frames = 0;
    // The box goes with the old scenes and ends the loop. Until then a touch on its panel must
    // meet something else in each frame.
    for (; box; ++frames, Step())
        EXPECT_FALSE(Pointers::At(PlaceOf("MessageBox/Panel"))->IsBelow(box->Owner()));
    // Without a single frame the loop would have checked nothing and still passed.
    EXPECT_GT(frames, 0);
    StepUntil([&] { return !context.IsLoading(); });
    EXPECT_FALSE(UI2::LoadingPanel::Instance()->IsShowing());
}

TEST_F(SceneLoaderTest, BuiltInScenesCountThoughTheyCannotBeHeldBack) {
    Context context("prefab:Main");
    context.AddSubScene({"BuiltIn"});
    Arrive(context);
    // A bare name is not held back, yet it is counted and comes ahead of the main scene as a sub
    // scene should.
    EXPECT_THAT(LoadedScenes(), ElementsAre("BuiltIn", "Main"));
}

TEST_F(SceneLoaderTest, ACameraThatCameLaterKeepsItsLayers) {
    Context context("prefab:NoCamera");
    Arrive(context);
    // This camera appears after the loader has blanked what was there. The release must not write
    // a mask over its own.
    Scenes::Load("MainLate", SceneMode::Additive);
    Step();
    loader->DisableLoadingScene = true;
    Wait(1);
    EXPECT_EQ(Camera::Main()->LayerMask(), cameraLayers);
}

// Whatever the first has come to: unloading, holding back, waiting, fading.
TEST_F(SceneLoaderTest, ALoadMayBeOvertakenAtAnyFrame) {
    // The number of frames decides how far the first load gets before the second comes. On even
    // numbers the window is released at once, so that a fade can be overtaken too.
    for (int frames = 0; frames < 14; ++frames) {
        SCOPED_TRACE(frames);
        Context first("prefab:MainFirst"), second("prefab:MainSecond");
        first.AddSubScene({"BuiltIn"});

        loader->DisableLoadingScene = frames % 2 == 0;
        first.DoLoadSceneAsync();
        Step(frames);
        // Set back before the second load, whose window must stay even if the first was already
        // fading.
        loader->DisableLoadingScene = false;
        Arrive(second);
        Wait(1);
        EXPECT_THAT(LoadedScenes(), ElementsAre("MainSecond"));
        EXPECT_TRUE(IsShown("LoadingWnd"));

        // The same again with the start scene as the one that overtakes. That one lets the window
        // go by itself.
        first.DoLoadSceneAsync();
        Step(frames);
        loader->LoadStartScene();
        Wait(1);
        EXPECT_THAT(LoadedScenes(), ElementsAre("NewTitleScene"));
        EXPECT_FALSE(IsShown("LoadingWnd"));
    }
}

TEST_F(SceneLoaderTest, TheDirectWayNeedsNoWindow) {
    Context context("prefab:Main");
    context.AddSubScene({"First", "prefab:Second"});
    context.DoLoadScene();
    EXPECT_TRUE(context.IsLoading());
    // Two frames suffice, though a sub scene and the main scene come from the bundle: this way
    // holds nothing back.
    Step(2);
    EXPECT_THAT(LoadedScenes(), ElementsAre("First", "Second", "Main"));
    EXPECT_EQ(Scenes::Active().Name(), "Main");
    EXPECT_THAT(context.Steps, ElementsAre("complete", "enter"));
    EXPECT_FALSE(IsShown("LoadingWnd"));

    context.SetMainScene("");
    EXPECT_THROW(context.DoLoadScene(), NoMainSceneException);
    EXPECT_THROW(context.DoLoadSceneAsync(), NoMainSceneException);
    // Both ways throw before they mark the context as loading, so a caller can go on using it.
    EXPECT_FALSE(context.IsLoading());
}

}
