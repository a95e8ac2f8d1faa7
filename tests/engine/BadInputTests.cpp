// What can go wrong around the engine, and what the log then says. Broken assets, damaged settings and web
// replies that are cut short are tested beside their readers.
#include "engine/animation/AnimatedComponent.h"
#include "engine/base/Letters.h"
#include "engine/base/MainThread.h"
#include "engine/device/Files.h"
#include "engine/draw/SpritePainter.h"
#include "engine/platform/FontFiles.h"
#include "engine/routine/Routines.h"
#include "engine/sound/SoundClip.h"
#include "engine/sound/SoundRecipe.h"
#include "engine/sound/SoundSource.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Screen.h"
#include "engine/world/Camera.h"
#include "engine/world/WorldGraphic.h"
#include "tests/engine/ui/CanvasTest.h"
#include "tests/support/CaughtLog.h"
#include "tests/support/TemporaryFolder.h"

#include <gmock/gmock.h>

namespace Engine {
namespace {

using testing::ContainsRegex;

// The step that is to fail in the current test. Empty means that nothing fails, as no step has an
// empty name.
std::string failingStep;

// Throws each time the chosen step comes round, so a step that runs every frame fails in every
// frame.
void Take(const std::string& step) {
    if (step == failingStep)
        throw InvalidOperationError("spoilt");
}

// Each callback reports under its own name, which is the name that the list of faults below uses
// to choose it.
class Faulty : public Component {
protected:
    void Created() override { Take("Created"); }
    void Started() override { Take("Started"); }
    void FixedStep() override { Take("FixedStep"); }
    void FrameStep() override { Take("FrameStep"); }
    void LateStep() override { Take("LateStep"); }
    void Shown() override { Take("Shown"); }
    void Hidden() override { Take("Hidden"); }
    void Destroyed() override { Take("Destroyed"); }
};

class FaultyAnimation : public AnimatedComponent {
    void Animate(float) override { Take("animation"); }
};

class FaultyGraphic : public WorldGraphic {
    void Draw(Renderer&) override { Take("drawing"); }
};

// The yield comes first, so the error is thrown when a later frame resumes the routine and not
// inside StartRoutine.
Routine FaultyRoutine() {
    co_yield NextFrame{};
    Take("routine");
}

// Stands on an object of its own and counts the frames that reach their late step, which shows
// whether an error elsewhere cut a frame short. Count is public so that an Action can be bound to
// it.
class Survivor : public Component {
public:
    int Frames = 0;
    void Count() { ++Frames; }

protected:
    void LateStep() override { Count(); }
};

// Step chooses what fails and also names the test; Logged is a regular expression for the place
// the log has to give.
struct Fault {
    const char* Step;
    const char* Logged;
};

class ErrorInAFrameTest : public CanvasTest, public testing::WithParamInterface<Fault> {
protected:
    void TearDown() override {
        // Cleared first, because clearing up the scene can destroy objects, and their callbacks
        // would throw again.
        failingStep.clear();
        CanvasTest::TearDown();
        Screen::Close();
    }
};

TEST_P(ErrorInAFrameTest, IsLoggedWithItsPlaceAndTheFrameGoesOn) {
    const CaughtLog log;
    // Set before the culprit gets its components, as Created already runs while they are added.
    failingStep = GetParam().Step;
    // A small screen and a camera are needed, or the drawing case would never get to draw.
    Screen::Open({.Width = 72, .Height = 128, .Offscreen = true});
    SceneObject::Create("Camera")->Add<Camera>();
    const Ref<SceneObject> culprit = Make("Culprit", {200, 200});
    culprit->Add<Picture>();
    culprit->Add<Button>()->Clicked.Add([] { Take("click"); });
    // When Created throws, Add still has to return the component, or the routine could not be
    // started on it.
    culprit->Add<Faulty>()->StartRoutine(FaultyRoutine());
    culprit->Add<FaultyAnimation>();
    culprit->Add<FaultyGraphic>();
    // Short enough to end while its object is still there.
    Tween::Scale(culprit, 2, 0.01f).OnEnd([] { Take("tween"); });
    MainThread::Post([] { Take("posted"); });
    const Ref<Survivor> survivor = SceneObject::Create("Survivor")->Add<Survivor>();

    Press("Culprit");
    // Brings on Hidden and Destroyed, the two steps that the frames before do not reach.
    SceneObject::Destroy(culprit);
    Step();
    // The log line must be an error and name first the place and then the message that was thrown.
    EXPECT_THAT(log.Text(), ContainsRegex(std::string("\\[error\\] .*") + GetParam().Logged + ".*spoilt"));
    // The frames inside Press and the Step after it add up to 3. An error that broke off one of
    // them would leave the survivor behind.
    EXPECT_EQ(survivor->Frames, 3);
}

// The last argument makes the step the name of the test, so the steps must differ from each other
// and consist of letters, digits or underscores.
INSTANTIATE_TEST_SUITE_P(Anywhere, ErrorInAFrameTest,
                         testing::Values(Fault{"Created", "Created of .*Faulty on Canvas/Culprit"},
                                         Fault{"Shown", "Shown of .*Faulty on Canvas/Culprit"},
                                         Fault{"Started", "Started of .*Faulty on Canvas/Culprit"},
                                         Fault{"FixedStep", "FixedStep of .*Faulty on Canvas/Culprit"},
                                         Fault{"FrameStep", "FrameStep of .*Faulty on Canvas/Culprit"},
                                         Fault{"LateStep", "LateStep of .*Faulty on Canvas/Culprit"},
                                         Fault{"Hidden", "Hidden of .*Faulty on Canvas/Culprit"},
                                         Fault{"Destroyed", "Destroyed of .*Faulty on Canvas/Culprit"},
                                         Fault{"posted", "Posted work"}, Fault{"click", "Canvas/Culprit"},
                                         Fault{"routine", "FaultyRoutine"}, Fault{"tween", "[Tt]ween"},
                                         Fault{"animation", "Animation of Canvas/Culprit"},
                                         Fault{"drawing", "Drawing Canvas/Culprit"}),
                         [](const auto& fault) { return fault.param.Step; });

using BadInputTest = CanvasTest;

TEST_F(BadInputTest, ACallbackWhoseOwnerIsGoneDoesNothingAndFollowingItSaysWhatIsMissing) {
    const CaughtLog log;
    const Ref<Survivor> gone = SceneObject::Create("Gone")->Add<Survivor>();
    // Bound to the object itself, so the Action can tell that its owner is gone and quietly do
    // nothing.
    const Action<> bound{gone.Get(), &Survivor::Count};
    // This one follows the reference by itself. It is posted while the object lives but runs in
    // the Step below, after the object has gone, and so has to end in an error.
    MainThread::Post([gone] { gone->Count(); });
    SceneObject::Destroy(Ref<SceneObject>(&gone->Owner()));
    bound();
    // Remains still gives access to the object after its end; 0 shows that the bound call did not
    // reach it.
    EXPECT_EQ(gone.Remains()->Frames, 0);
    Step();
    EXPECT_THAT(log.Text(), ContainsRegex("\\[error\\] Posted work.*Survivor is missing"));
}

TEST_F(BadInputTest, AbsurdNumbersInATemplateTakeNeitherAllMemoryNorAllTime) {
    Screen::Open({.Width = 72, .Height = 128, .Offscreen = true});
    // Sizes and counts that would ask for endless cells, tiles, pixels or particles if taken at
    // their word. 2147483647 is the largest int, so adding even 1 to it would overflow.
    for (const char* content : {
             R"(<GridLayout cellSize="1e-30"/><Object size="1"/>)",
             R"(<GridLayout columns="2147483647"/><Object size="1"/><Object size="1"/>)",
             R"(<Object size="1e30"><Picture sprite="Glow" tiled="true"/></Object>)",
             R"(<Camera/><PostEffect resolution="1e9"/>)",
             R"(<ParticleSystem most="2147483647" burst="2147483647"/><ParticlePicture/>)",
             R"(<Picture><Sprite size="2048 64" glyphScale="4" glyph="@Long"/></Picture>)",
         }) {
        std::string xml = fmt::format("<Object>{}</Object>", content);
        // The long text is put in here to keep the list above readable: 20,000 letters for a
        // single glyph.
        ReplaceAll(xml, "@Long", std::string(20'000, 'W'));
        const Ref<SceneObject> object = Build(xml);
        // Nothing is compared: the test passes by getting through these frames in reasonable time
        // and memory.
        Step(2);
        SceneObject::Destroy(object);
    }
    Screen::Close();
}

// Fonts, display and sound are set up once, so each of these runs in a program of its own.
class MissingOnTheDeviceTest : public CanvasTest {
protected:
    // In this style the child process starts the program afresh and runs just this test up to the
    // fatal statement, so it does not inherit fonts, display or sound that were already set up.
    MissingOnTheDeviceTest() { GTEST_FLAG_SET(death_test_style, "threadsafe"); }

    // The inner block ends before _Exit, which runs no destructors; otherwise the temporary folder
    // would stay behind.
    void ShowTextsWithOneBrokenFontAndNoOthers() {
        {
            const TemporaryFolder fonts;
            // The file is there but cannot be read as a font, so the warning has to cover broken
            // fonts as well as missing ones.
            Files::Write(fonts.Path() + "/NotoSansCJK-Bold.ttc", "half a font");
            // Must come before the first text, as fonts are looked up once.
            Platform::SetFontFolder(fonts.Path());
            MakeText("Hello <b>용</b> 🐉", {300, 100});
            SpritePainter().Paint({.Glyph = "🐉", .Shape = SpriteRecipe::Form::Disc, .Badge = "3"});
            Screen::Open({.Width = 72, .Height = 128, .Offscreen = true});
            Step();
        }
        // Getting here is part of the test: the texts, the glyph and the frame must all do without
        // a font.
        std::_Exit(0);
    }

    static void OpenAWindowWithoutADisplay() {
        // All of these could still lead the window library to a display or a driver.
        for (const char* name : {"DISPLAY", "WAYLAND_DISPLAY", "XDG_RUNTIME_DIR", "SDL_VIDEODRIVER"})
            unsetenv(name);
        try {
            Screen::Open();
        } catch (const Error&) {
            // The exit code is 0 with or without an error, so it is the logged message that
            // decides the test.
            Log::CurrentException("Start");
        }
        std::_Exit(0);
    }

    static void PlayASoundWithoutADevice() {
        // Read when the sound library starts, so it has to be set before the first sound.
        setenv("ALSOFT_DRIVERS", "none", 1);
        SoundRecipe recipe;
        recipe.Pitch = "440";
        recipe.Length = 0.1f;
        SoundSource source;
        source.SetClip(SoundClip::FromRecipe(recipe));
        source.Play();
        Wait(1);
        // The sound lasts 0.1 seconds and a whole second has passed. Even without a device it must
        // have ended, or whatever waits for its end would wait forever.
        std::_Exit(source.IsPlaying() ? 1 : 0);
    }

    // They are a file here, for whose folder the sound library has to wait.
    static void PlugTheHeadphonesInLate() {
        // Declared outside the block, because the result is needed after the folder has been
        // removed.
        bool areHeard = false;
        {
            const TemporaryFolder folder;
            const std::string socket = folder / "socket", settings = folder / "settings";
            // Makes the library write its sound to a file. Its folder does not exist yet, so
            // opening the device fails at first.
            Files::Write(settings, fmt::format("drivers = wave\n[wave]\nfile = {}/headphones\n", socket));
            setenv("ALSOFT_CONF", settings.c_str(), 1);
            // This variable would take precedence over the drivers named in the settings.
            unsetenv("ALSOFT_DRIVERS");
            SoundRecipe tune;
            tune.Pitch = "440";
            SoundSource music;
            music.SetClip(SoundClip::FromRecipe(tune));
            // The tune has to be still playing when the device turns up seconds later.
            music.Loop = true;
            music.Play();
            Wait(5);
            // From here on the file can be created, and the sound has to find its device without
            // being started again.
            Files::CreateFolder(socket);
            Wait(5);
            areHeard = Files::Exists(socket + "/headphones");
            // Ends the writing before the folder and the file in it are deleted.
            Sounds::Close();
        }
        std::_Exit(areHeard ? 0 : 1);
    }
};

TEST_F(MissingOnTheDeviceTest, Fonts) {
    // The pattern is matched against what the child writes to its error stream, so the log has to
    // arrive there before _Exit.
    EXPECT_EXIT(ShowTextsWithOneBrokenFontAndNoOthers(), testing::ExitedWithCode(0),
                "The font for .* is missing or broken: .*NotoSansCJK-Bold.ttc");
}

TEST_F(MissingOnTheDeviceTest, Display) {
    EXPECT_EXIT(OpenAWindowWithoutADisplay(), testing::ExitedWithCode(0),
                "No window can be opened.*No display is set up");
}

TEST_F(MissingOnTheDeviceTest, Loudspeaker) {
    EXPECT_EXIT(PlayASoundWithoutADevice(), testing::ExitedWithCode(0), "There is no sound device");
}

TEST_F(MissingOnTheDeviceTest, HeadphonesForAWhile) {
    // The message is the same as without any device, but here code 0 also proves that the file was
    // written in the end.
    EXPECT_EXIT(PlugTheHeadphonesInLate(), testing::ExitedWithCode(0), "There is no sound device");
}

}
}
