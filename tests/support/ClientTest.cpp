/*
 * Drives the client from a test, one frame at a time, on a practice device with its own data
 * folder and bundles. The constructor sets up the global state and TearDown puts it back. Actions
 * by name go through Find, which sees only shown objects, then PlaceOf for the spot on screen, and
 * then the practice finger or an input event. Each action also steps frames, because input takes
 * effect only as frames run.
 */
#include "tests/support/ClientTest.h"

#include "engine/Frame.h"
#include "engine/assets/AssetPath.h"
#include "engine/assets/Assets.h"
#include "engine/assets/Packaged.h"
#include "engine/assets/Template.h"
#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "engine/device/Device.h"
#include "engine/device/Folders.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Input.h"
#include "engine/ui/Pointers.h"
#include "engine/ui/Screen.h"
#include "engine/ui/Text.h"
#include "practice/flinger/Finger.h"
#include "tests/folders/Folders.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>
#include <filesystem>

using namespace Engine;
using Platform::InputEvent;
namespace Finger = Practice::Finger;

namespace {

// Reuses the object at the path Canvas if it really has a canvas, so templates shown one after
// another share it.
Ref<SceneObject> SharedCanvas() {
    if (const Ref<SceneObject> canvas = Scenes::FindByPath("Canvas"); canvas && canvas->Get<Canvas>())
        return canvas;
    return &SceneObject::Create("Canvas")->Add<Canvas>()->Owner();
}

// The object is put under its parent before Release, so it is in its final place when it is let
// go. One with a rectangle but no canvas of its own needs the shared one.
Ref<SceneObject> Show(const std::shared_ptr<const Template>& original, const std::string& name) {
    if (original == nullptr)
        throw KeyNotFoundError("This is no template: " + name);
    const Ref<SceneObject> object = original->BuildHeld().front();
    if (object->Transform.HasRectangle() && !object->Get<Canvas>())
        object->SetParent(SharedCanvas(), SceneObject::Keep::Local);
    object->Release();
    return object;
}

std::string LogFileOfThisTest() {
    const testing::TestInfo* test = testing::UnitTest::GetInstance()->current_test_info();
    // Fuzzers and benchmarks play the client, too, outside of any test.
    std::string name = test != nullptr ? fmt::format("{}.{}.log", test->test_suite_name(), test->name())
                                       : fmt::format("{}.log", program_invocation_short_name);
    // Done before LogPath, as a slash would otherwise read as a folder: Rows/Test.Reads/0.log
    // becomes Rows.Test.Reads.0.log.
    std::ranges::replace(name, '/', '.'); // of a case in a table
    std::string path = LogPath(name);
    std::filesystem::remove(path);
    return path;
}

}

ClientTest::ClientTest()
    : _log(LogFileOfThisTest()), _assets(SourcePath("assets")), _mistakes([](const Mistake& mistake) {
          // Turns a mistake made with the practice device into a failure at the place that the
          // mistake names.
          ADD_FAILURE_AT(mistake.File.c_str(), mistake.Line) << mistake.Text;
      }) {
    Log::SetConsoleLevel(Log::Level::Warning); // the log file has the rest
    UseDevice<PracticeDevice>();
    Folders::SetPersistentData(_persistentData.Path());
    Packaged::SetFolder(_assets.Path());
    Assets::SetBundleSource(_assets.Source());
    // Comes last, once the device, the folders and the bundle source are set.
    Assets::Start();
}

// These settings are global and outlive the fixture, so the next test would inherit them. Quit
// comes first, while the client still has its folders.
void ClientTest::TearDown() {
    Quit();
    Folders::SetPersistentData("");
    Packaged::SetFolder("");
    Assets::SetBundleSource({});
    Clock::UseReal();
    Screen::SetSize({720, 1280});
    Screen::SetSafeArea({});
}

Ref<SceneObject> ClientTest::Load(const std::string& path) {
    return Show(Assets::Load<Template>(path), path);
}

Ref<SceneObject> ClientTest::Build(const std::string& xml) {
    return Show(Template::FromText(xml, "ui2/common"), xml);
}

Ref<Scene> ClientTest::LoadScene(const std::string& path, SceneMode mode) {
    if (Assets::Load(AssetKind::Scene, path) == nullptr)
        throw KeyNotFoundError("This is no scene: " + path);
    const std::shared_ptr<SceneLoad> load = Scenes::LoadAsync(AssetPath::Parse(path).Name, mode);
    // The load moves on only as frames run, so this steps until it has ended, without a limit.
    while (!load->IsEnded())
        Step();
    Ref<Scene> scene;
    // If several loaded scenes share the name, the last one is returned; if none has it, the
    // result is null.
    for (const Ref<Scene> loaded : Scenes::All())
        if (loaded->Name() == load->Name)
            scene = loaded;
    return scene;
}

void ClientTest::Step(int frames) {
    for (int i = 0; i < frames; ++i)
        Engine::Step(FrameSeconds);
}

void ClientTest::Wait(double seconds) {
    // Rounds up to whole frames. The small amount taken off keeps a rounding error from adding
    // one: a quotient of 3.0000000001 gives 3 frames and not 4.
    Step(static_cast<int>(std::ceil(seconds / FrameSeconds - 1e-6)));
}

Ref<SceneObject> ClientTest::Find(const std::string& name) {
    if (const Ref<SceneObject> found = Finger::Seen(name))
        return found;
    std::string others;
    Scenes::VisitShown([&](SceneObject& object) {
        others += "\n  " + object.Path();
        return true;
    });
    throw KeyNotFoundError(fmt::format("Nothing named {} is shown. There is:{}", name, others));
}

bool ClientTest::IsShown(const std::string& name) {
    return bool(Finger::Seen(name));
}

std::string ClientTest::TextOf(const std::string& name) {
    if (const Ref<Text> text = Find(name)->GetFromChildren<Text>(true))
        return text->GetText();
    throw KeyNotFoundError(name + " shows no text");
}

std::string ClientTest::TextsOf(const std::string& name) {
    std::string all;
    for (const Ref<Text> text : Find(name)->GetAllFromChildren<Text>(true))
        all += text->GetText() + "|";
    return all;
}

glm::vec2 ClientTest::PlaceOf(const std::string& name) {
    return PlaceOf(Find(name));
}

glm::vec2 ClientTest::PlaceOf(Ref<SceneObject> object) {
    // Brings the layout up to date first, since changes since the last frame may have moved the
    // object.
    Screen::LayOut();
    if (!Canvas::Of(*object))
        throw InvalidOperationError(object->Path() + " lies on no canvas");
    return Finger::MiddleOf(*object);
}

void ClientTest::Hold(const std::string& name) {
    Hold(Find(name));
}

void ClientTest::Hold(Ref<SceneObject> object) {
    while (Pointers::IsEcho(PlaceOf(object))) // it may move meanwhile
        Step();
    const glm::vec2 place = PlaceOf(object);
    const Ref<SceneObject> hit = Pointers::At(place);
    // The topmost thing at that spot may be a child or a parent of the object, such as a label on
    // a button. Anything else covers it, and a press would go astray.
    if (!hit || (!hit->IsBelow(*object) && !object->IsBelow(*hit)))
        throw InvalidOperationError(fmt::format("{} cannot be pressed: {} there", object->Path(),
                                                hit ? hit->Path() + " lies" : "nothing takes touches"));
    Finger::PutDown(place);
    Step();
}

void ClientTest::MoveTo(const std::string& name) {
    Finger::MoveTo(PlaceOf(name));
    Step();
}

void ClientTest::Release() {
    Finger::Lift();
    Step();
}

void ClientTest::Press(const std::string& name) {
    Press(Find(name));
}

// Hold and Release each step a frame, so the finger goes down and up in different frames.
void ClientTest::Press(Ref<SceneObject> object) {
    Hold(object);
    Release();
}

// Unlike Press, this does not check what lies at the spot.
void ClientTest::PressAt(glm::vec2 pixels) {
    Finger::PutDown(pixels);
    Step();
    Release();
}

void ClientTest::Drag(const std::string& name, glm::vec2 layoutUnits, double seconds) {
    const float scale = Canvas::Of(*Find(name))->ScaleFactor();
    const glm::vec2 start = PlaceOf(name);
    Hold(name);
    const int frames = std::max(2, static_cast<int>(std::lround(seconds / FrameSeconds)));
    // Moves in equal parts and ends on the full distance: 100 units at scale 2 over 4 frames make
    // 50 pixels a frame. There are at least two frames, even for a duration of 0.
    for (int i = 1; i <= frames; ++i) {
        Finger::MoveTo(start + layoutUnits * scale * (float(i) / float(frames)));
        Step();
    }
    Release();
}

void ClientTest::Type(const std::string& text) {
    InputEvent event;
    event.What = InputEvent::Kind::Text;
    event.Written = text;
    Input::Post(event);
    Step();
}

void ClientTest::PressKey(Platform::Key key, bool shift, bool control) {
    InputEvent event;
    event.What = InputEvent::Kind::KeyDown;
    event.KeyCode = key;
    event.Shift = shift;
    event.Control = control;
    Input::Post(event);
    Step();
    // The same event is used again, so the key and its modifiers are still set when it goes up, a
    // frame later.
    event.What = InputEvent::Kind::KeyUp;
    Input::Post(event);
    Step();
}

void ClientTest::PressBack() {
    PressKey(Platform::Key::Escape);
}

void ClientTest::SavePicture(const std::string& name) {
    Screen::SavePicture(PicturePath(name + ".png"));
}
