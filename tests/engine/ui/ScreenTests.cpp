/*
 * Checks how an overlay canvas scales to screens of other shapes and how clicks find their button.
 * The fixture makes a canvas and places plain objects or labelled buttons on it. A click adds the
 * button's name and a space to Clicks, which is not emptied between steps, so later expectations
 * repeat the earlier names.
 */
#include "engine/draw/Sprite.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/CanvasRaycaster.h"
#include "engine/ui/FadeGroup.h"
#include "engine/ui/GridLayout.h"
#include "engine/ui/Input.h"
#include "engine/ui/LineLayout.h"
#include "engine/ui/Mask.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Pointers.h"
#include "engine/ui/Screen.h"
#include "engine/ui/Text.h"
#include "tests/support/CaughtLog.h"
#include "tests/support/ClientTest.h"

namespace Engine {
namespace {

class ScreenTest : public ClientTest {
protected:
    void SetUp() override { _canvas = SceneObject::Create("Canvas")->Add<Canvas>(); }

    // Without a parent the object goes right under the canvas.
    Ref<SceneObject> Make(const std::string& name, glm::vec2 size, Ref<SceneObject> parent = nullptr) {
        const Ref<SceneObject> object =
            SceneObject::Create(name, parent ? parent : Ref<SceneObject>(&_canvas->Owner()));
        object->Transform.SetSize(size);
        return object;
    }
    // The place is measured from the parent. The label is as large as the button, and the click
    // handler keeps its own copy of the name, so it can still write it while the button is ending.
    Ref<Button> MakeButton(const std::string& name, glm::vec2 place, Ref<SceneObject> parent = nullptr) {
        const Ref<SceneObject> object = Make(name, {200, 80}, parent);
        object->Transform.SetLocalPosition({place, 0});
        object->Add<Picture>()->SetColour({0.2f, 0.5f, 0.8f, 1});
        Make("Label", {200, 80}, object)->Add<Text>()->SetText(name);
        const Ref<Button> button = object->Add<Button>();
        button->Clicked.Add([this, name] { Clicks += name + " "; });
        return button;
    }

    Ref<Canvas> _canvas;
    std::string Clicks;
};

// The smaller of the two ratios to 720 x 1280 is the scale, so the reference size fits whole and
// the longer side gains room. For 1440 x 2960 the ratios are 2 and 2.31: the scale is 2 and the
// canvas 720 x 1480. For 1280 x 1280 it is 1, and the canvas grows in width.
TEST_F(ScreenTest, AnOverlayCanvasFitsTheReferenceSizeIntoAnyScreen) {
    const Ref<SceneObject> corner = Make("Corner", {10, 10});
    corner->Transform.SetAnchors({1, 1}, {1, 1});
    corner->Transform.SetAnchoredPosition({0, 0});
    const struct {
        glm::vec2 Screen, Canvas;
        float Scale;
    } cases[] = {
        {{720, 1280}, {720, 1280}, 1}, {{1440, 2960}, {720, 1480}, 2}, {{1280, 1280}, {1280, 1280}, 1}};
    for (const auto& expected : cases) {
        Screen::SetSize(expected.Screen);
        Step();
        EXPECT_EQ(_canvas->Owner().Transform.Size(), expected.Canvas);
        EXPECT_EQ(_canvas->ScaleFactor(), expected.Scale);
        EXPECT_EQ(glm::vec2(corner->Transform.WorldPosition()), expected.Screen); // world places are pixels
    }
}

TEST_F(ScreenTest, ClicksReachTheTopmostButtonAndSurviveItsEnd) {
    const Ref<Button> back = MakeButton("Back", {0, 0});
    // Spans -50 to 150 across and so covers the middle of Back at 0.
    const Ref<Button> front = MakeButton("Front", {50, 0});
    Press("Front");
    EXPECT_THROW(Press("Back"), InvalidOperationError); // its middle lies under the other
    front->Clicked.Add([&] { SceneObject::Destroy(&front->Owner()); });
    Press("Front");
    // The handler has destroyed the button during its own click, which turns the reference false
    // and lets the next press through to Back.
    EXPECT_FALSE(front);
    Press("Back");
    EXPECT_EQ(Clicks, "Front Front Back ");

    const CaughtLog log;
    back->Clicked.Add([] { throw Error("no money"); });
    MakeButton("Other", {0, 200});
    Press("Back");
    Press("Other");
    EXPECT_EQ(Clicks, "Front Front Back Back Other ");
    EXPECT_TRUE(log.Has("no money"));
}

}
}
