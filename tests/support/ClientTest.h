#pragma once

#include "engine/assets/BundleFolder.h"
#include "engine/assets/Mistakes.h"
#include "engine/device/LogFile.h"
#include "engine/platform/InputEvent.h"
#include "engine/scene/Scenes.h"
#include "tests/support/MissingData.h"
#include "tests/support/TemporaryFolder.h"

#include <gtest/gtest.h>

#include <string>

// The client in a test, as a player has it: look for things by name, press them, drag them, type, and read
// what is shown. No window and no display are needed.
//
//     TEST_F(ClientTest, ThePlayerCanSayNo) {
//         Load("ui2/common:MessageBox");
//         Press("Panel/No");
//         EXPECT_EQ(TextOf("Answer"), "No");
//         SavePicture("MessageBox");
//     }
//
// Objects are named by their own name or by the end of their path ("Panel/Close"); the first that is shown
// counts. Whoever asks for one that is missing, or presses one that lies under another, gets an error with
// the names of what is there. An object in hand serves as well: the rows of a list all have the same name.
class ClientTest : public testing::Test {
protected:
    static constexpr double FrameSeconds = 1.0 / 60;

    ClientTest(); // on a new phone, with nothing stored yet
    void TearDown() override;

    // Making things, from the folder assets/ as it is and with the components of all rooms that the test
    // links. A mistake in an asset fails the test, whoever loads it. What belongs on a canvas and brings none
    // is put on one named "Canvas". Created steps have run on return, started steps come with the next frame.
    static Engine::Ref<Engine::SceneObject> Load(const std::string& path); // "ui2/common:MessageBox"
    // From a template's text; bare asset names lead to ui2/common.
    static Engine::Ref<Engine::SceneObject> Build(const std::string& xml);
    // Both can give the first component of a class that they made instead.
    template <class T>
    static Engine::Ref<T> Load(const std::string& path) {
        return ComponentIn<T>(Load(path));
    }
    template <class T>
    static Engine::Ref<T> Build(const std::string& xml) {
        return ComponentIn<T>(Build(xml));
    }
    // "packaged:Title". It has arrived when this returns.
    static Engine::Ref<Engine::Scene> LoadScene(const std::string& path,
                                                Engine::SceneMode mode = Engine::SceneMode::Single);

    // A text or a record that the client misses fails the test, unless its key or id was named here before.
    void ExpectMissing(std::string key) { _missingData.Expect(std::move(key)); }

    // Time goes on.
    static void Step(int frames = 1);
    static void Wait(double seconds);

    // Looking.
    static Engine::Ref<Engine::SceneObject> Find(const std::string& name);
    static bool IsShown(const std::string& name);
    template <class T>
    static Engine::Ref<T> Get(const std::string& name) {
        if (const Engine::Ref<T> found = Find(name)->template Get<T>())
            return found;
        throw Engine::KeyNotFoundError(name + " has no " + Engine::TypeName<T>());
    }
    static std::string TextOf(const std::string& name);  // of its Text, or of the first below it
    static std::string TextsOf(const std::string& name); // all that are shown below it, with a bar after each

    // Touching. Each is over, and its frames have passed, when the call returns. The finger waits until a new
    // screen takes its press; quicker than that is only PressAt.
    static void Press(const std::string& name); // down and up again
    static void Press(Engine::Ref<Engine::SceneObject> object);
    static void PressAt(glm::vec2 pixels);
    static void Hold(const std::string& name); // down
    static void Hold(Engine::Ref<Engine::SceneObject> object);
    static void MoveTo(const std::string& name);
    static void Release();
    static void Drag(const std::string& name, glm::vec2 layoutUnits, double seconds = 0.2);
    static glm::vec2 PlaceOf(const std::string& name); // its middle, in pixels
    static glm::vec2 PlaceOf(Engine::Ref<Engine::SceneObject> object);

    // Keys.
    static void Type(const std::string& text); // into the selected field
    static void PressKey(Engine::Platform::Key key, bool shift = false, bool control = false);
    static void PressBack();

    // What a player would see now, into the folder "pictures" of the build. Look at it.
    static void SavePicture(const std::string& name);

private:
    template <class T>
    static Engine::Ref<T> ComponentIn(Engine::Ref<Engine::SceneObject> object) {
        if (const Engine::Ref<T> found = object->template GetFromChildren<T>())
            return found;
        throw Engine::KeyNotFoundError(object->Name() + " has no " + Engine::TypeName<T>());
    }

    const Engine::LogFile _log; // logs/<suite>.<test>.log in the build; the console shows warnings and errors
    const TemporaryFolder _persistentData;
    const Engine::BundleFolder _assets;
    const Engine::MistakeCatcher _mistakes;
    MissingDataWatch _missingData;
};
