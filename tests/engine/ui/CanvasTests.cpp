/*
 * Checks where a canvas puts things, what is drawn on top and what a touch hits. The first tests
 * need no picture: they compare positions and press buttons on overlay, camera and world canvases.
 * The others draw the screen, read back one pixel and ask for the object under the same point, so
 * that drawing and touching are held to the same order. Many change something after a first
 * drawing and look again, which shows whether what was kept from before is renewed.
 */
#include "engine/draw/Renderer.h"
#include "engine/draw/SpritePainter.h"
#include "engine/ui/FadeGroup.h"
#include "engine/ui/Mask.h"
#include "engine/ui/Pointers.h"
#include "engine/ui/RawPicture.h"
#include "engine/ui/Screen.h"
#include "engine/world/Camera.h"
#include "tests/engine/ui/CanvasTest.h"
#include "tests/support/CaughtLog.h"

namespace Engine {
namespace {

constexpr Colour redPaint{1, 0, 0, 1}, greenPaint{0, 1, 0, 1}, bluePaint{0, 0, 1, 1};
// Half of a screen of 720 by 1280.
constexpr glm::vec2 middle{360, 640};

TEST_F(CanvasTest, AnOverlayFitsTheReferenceSizeIntoAnyScreen) {
    const Ref<SceneObject> corner = Make("Corner", {10, 10});
    corner->Transform.SetAnchors({1, 1}, {1, 1});
    corner->Transform.SetAnchoredPosition({0, 0});
    const struct {
        glm::vec2 Screen, Canvas;
        float Scale;
    } cases[] = {
        {{720, 1280}, {720, 1280}, 1}, {{1440, 2960}, {720, 1480}, 2}, {{1280, 1280}, {1280, 1280}, 1}};
    // The scale is the smaller of the two ratios to 720 by 1280, and the canvas grows along the
    // other side. For 1440 by 2960 they are 2 and 2.31, so the scale is 2 and the canvas 720 by
    // 1480.
    for (const auto& expected : cases) {
        Screen::SetSize(expected.Screen);
        Step();
        EXPECT_EQ(_root->Transform.Size(), expected.Canvas);
        EXPECT_EQ(_canvas->ScaleFactor(), expected.Scale);
        EXPECT_EQ(glm::vec2(corner->Transform.WorldPosition()), expected.Screen); // world places are pixels
    }
}

TEST_F(CanvasTest, ACameraCanvasFillsTheViewTakesTouchesAndThenRests) {
    MakeButton("Corner", {260, 600});
    for (const bool orthographic : {true, false}) {
        const Ref<Camera> camera = SceneObject::Create("Camera")->Add<Camera>();
        camera->SetOrthographic(orthographic);
        camera->Owner().Transform.SetWorldPosition({3000, 70, -900});
        camera->Owner().Transform.SetLocalEuler({50, 20, 0});
        _root->SetParent(&camera->Owner());
        _canvas->SetMode(Canvas::Mode::Camera);
        _canvas->SetCamera(camera);
        _canvas->SetUnitSize(0.1f);
        Screen::SetSize({1080, 1920});
        // The screen is 1.5 times the reference size, so the button lies at (360 + 260) * 1.5 =
        // 930 and (640 + 600) * 1.5 = 1860, wherever the camera stands and looks.
        EXPECT_LT(glm::distance(PlaceOf("Corner"), glm::vec2(930, 1860)), 1);
        EXPECT_NEAR(_root->Transform.WorldScale().x, 0.1, 1e-5);
        Press("Corner");
        EXPECT_EQ(Notes(), "Corner");

        // Once the canvas is placed it must not write its transform again, since a changed object
        // would keep a resting screen from resting.
        const uint32_t changes = _root->Changes();
        Step(3);
        EXPECT_EQ(_root->Changes(), changes);
    }
}

TEST_F(CanvasTest, ACanvasThatLiesOnTheGroundIsTouchedThroughTheCamera) {
    const Ref<Camera> camera = SceneObject::Create("Camera")->Add<Camera>();
    camera->Owner().Transform.SetWorldPosition({0, 60, -20});
    camera->Owner().Transform.LookAlong({0, -60, 20});
    _canvas->SetMode(Canvas::Mode::World);
    _root->Transform.SetWorldPosition({0, 0, 0});
    _root->Transform.SetLocalEuler({90, 0, 0});
    _root->Transform.SetLocalScale(0.04f);
    MakeButton("Far", {100, 250});
    // Lying flat at a scale of 0.04, the canvas puts the button's middle at x = 100 * 0.04 = 4 and
    // z = 250 * 0.04 = 10.
    PressAt(camera->ToScreen({4, 0, 10}));
    PressAt(camera->ToScreen({4, 0, 12})); // 50 units above its middle: beside it
    EXPECT_EQ(Notes(), "Far");
}

class CanvasPictureTest : public CanvasTest {
protected:
    void TearDown() override {
        Screen::Close();
        CanvasTest::TearDown();
    }
    // The square sits in the middle of its parent, so without a move it covers the point that Seen
    // and Touched look at by default.
    Ref<SceneObject> MakeSquare(const std::string& name, Colour colour, Ref<SceneObject> parent = nullptr) {
        const Ref<SceneObject> square = Make(name, {200, 200}, parent);
        square->Add<Picture>()->SetColour(colour);
        return square;
    }
    // From the middle of the screen.
    static std::string Seen(glm::vec2 place = {0, 0}) {
        // Draws the frame first, as the renderer can only read back what has been drawn.
        SavePicture("ui/Canvas");
        const Bitmap picture = Screen::GetRenderer()->Read();
        // Rows of the picture count downwards while places count upwards, hence the minus. The
        // first seven characters are the # and the three colours, without alpha.
        return picture.At(int(middle.x + place.x), int(middle.y - place.y)).ToText().substr(0, 7);
    }
    static std::string Touched(glm::vec2 place = {0, 0}) {
        // Touches count upwards like places, so nothing is turned over here.
        const Ref<SceneObject> hit = Pointers::At(middle + place);
        return hit ? hit->Name() : "nothing";
    }
    static std::string OnTop() { return Seen() + " " + Touched(); }
};

TEST_F(CanvasPictureTest, EyesAndFingersAgreeOnWhatIsOnTop) {
    const Ref<SceneObject> first = MakeSquare("Red", redPaint), second = MakeSquare("Green", greenPaint);
    // Of two siblings the later one lies on top, until the first is moved to the front.
    EXPECT_EQ(OnTop(), "#00FF00 Green");
    first->MoveToFront();
    EXPECT_EQ(OnTop(), "#FF0000 Red");

    const Ref<Canvas> popup = SceneObject::Create("Popup")->Add<Canvas>();
    MakeSquare("Blue", bluePaint, &popup->Owner());
    EXPECT_EQ(OnTop(), "#0000FF Blue"); // of equal orders the later
    popup->SetOrder(-1);
    EXPECT_EQ(OnTop(), "#FF0000 Red");
    popup->SetOrder(10);

    // A layer of its own lifts the square out of its canvas's order: 11 beats the popup's 10.
    Canvas::AddLayer(*second, 11);
    EXPECT_EQ(OnTop(), "#00FF00 Green");
    Canvas::AddLayer(*second, 11, false);
    // The touch goes on to what comes next in order, the popup, and not to the square's neighbour
    // Red.
    EXPECT_EQ(OnTop(), "#00FF00 Blue"); // touches pass through it
    Canvas::RemoveLayer(*second);
    EXPECT_EQ(OnTop(), "#0000FF Blue");
    popup->Owner().SetShown(false);
    first->Get<Picture>()->SetEnabled(false);
    EXPECT_EQ(OnTop(), "#00FF00 Green");
}

TEST_F(CanvasPictureTest, OnlyAWholeScreenOfOpaqueColourHidesWhatLiesBehind) {
    MakeSquare("Red", redPaint);
    const Ref<Canvas> curtain = SceneObject::Create("Curtain")->Add<Canvas>();
    const Ref<SceneObject> cloth = MakeSquare("Blue", bluePaint, &curtain->Owner());
    cloth->Transform.SetSize({720, 1280});
    EXPECT_EQ(Seen(), "#0000FF");
    cloth->Get<Picture>()->SetColour(bluePaint.WithAlpha(0.2f));
    // A fifth of blue over red: 0.8 * 255 = 204 is CC, and 0.2 * 255 = 51 is 33.
    EXPECT_EQ(Seen(), "#CC0033");
    cloth->Get<Picture>()->SetColour(bluePaint);
    // The cloth is opaque and still as large as the screen, but its lower edge now lies at 700 -
    // 640 = 60 above the middle. Its place counts, not just its size and colour.
    cloth->Transform.SetLocalPosition({0, 700, 0});
    EXPECT_EQ(Seen(), "#FF0000");
}

TEST_F(CanvasPictureTest, AFadeGroupsSwitchesAreApartAndReachLayersAndCanvasesBelow) {
    MakeSquare("Blue", bluePaint);
    const Ref<SceneObject> holder = SceneObject::Create("Holder");
    const Ref<FadeGroup> group = holder->Add<FadeGroup>();
    const Ref<Canvas> popup = SceneObject::Create("Popup", holder)->Add<Canvas>();
    const Ref<SceneObject> square = MakeSquare("Red", redPaint, &popup->Owner());
    // With a canvas and a layer between them, the square is reached by the group only if both pass
    // its settings on.
    Canvas::AddLayer(*square, 5);
    square->Add<Button>()->Clicked.Add([&] { Note("click"); });
    EXPECT_EQ(OnTop(), "#FF0000 Red");

    group->SetAlpha(0);
    // At alpha 0 the square cannot be seen, but it still takes the touch and the click.
    EXPECT_EQ(OnTop(), "#0000FF Red");
    Press("Red");
    EXPECT_EQ(Notes(), "click");
    group->SetAlpha(1);
    group->SetInteractive(false);
    Press("Red");
    EXPECT_EQ(Notes(), "");
    // A button that cannot be used is drawn darker, yet it still keeps touches from what lies
    // behind it.
    EXPECT_EQ(OnTop(), "#9E0000 Red");
    group->SetInteractive(true);
    group->SetBlocksTouches(false);
    // Now it looks as it did at first, and touches pass through to the square on the other canvas.
    EXPECT_EQ(OnTop(), "#FF0000 Blue");
}

TEST_F(CanvasPictureTest, ACameraCanvasIsAnOverlayWhileThereIsNoCamera) {
    MakeSquare("Red", {1, 0, 0, 1});
    const std::string asOverlay = Seen();
    const Ref<SceneObject> eye = SceneObject::Create("Camera");
    eye->Add<Camera>()->SetOrthographic(true);
    _canvas->SetMode(Canvas::Mode::Camera);
    _canvas->SetUnitSize(0.1f);
    // With the camera the canvas is placed in the world, and the picture must be the same.
    EXPECT_EQ(Seen(), asOverlay);
    const uint32_t changes = eye->Changes();
    Step();
    EXPECT_EQ(eye->Changes(), changes) << "a resting screen would be drawn in every frame";
    SceneObject::Destroy(eye);
    // The mode is still Camera, but with the camera gone the canvas has to fall back to an
    // overlay.
    EXPECT_EQ(Seen(), asOverlay);
}

TEST_F(CanvasPictureTest, MasksCutTogetherAndAlongTheirShape) {
    const Ref<SceneObject> wide = Make("Wide", {400, 100});
    wide->Add<Mask>();
    const Ref<SceneObject> tall = Make("Tall", {100, 400}, wide);
    tall->Add<Mask>();
    MakeSquare("Red", redPaint, tall);
    // Comes after the masks and lies outside both, so it would vanish if their cutting went on
    // beyond their children.
    MakeSquare("Later", greenPaint)->Transform.SetLocalPosition({0, 300, 0});
    EXPECT_EQ(OnTop(), "#FF0000 Red");
    // The masks overlap in the middle 100 by 100. The first point lies in the wide one but beside
    // the tall one, the second the other way round.
    for (const glm::vec2 outside : {glm::vec2(70, 0), glm::vec2(0, 70)})
        EXPECT_EQ(Seen(outside) + Touched(outside), "#000000nothing");
    EXPECT_EQ(Seen({0, 300}), "#00FF00");

    const auto disc =
        SpritePainter().MakeSprite({.Shape = SpriteRecipe::Form::Disc, .Fill = Colour::Black, .Flat = true});
    tall->Transform.SetSize({100, 100});
    tall->Add<Picture>()->SetSprite(disc);
    tall->Get<Mask>()->SetShaped(true);
    EXPECT_EQ(Seen({30, 0}), "#FF0000");
    // This point is inside the 100 by 100 rectangle but 62 from its middle, outside the disc's
    // radius of 50.
    EXPECT_EQ(Seen({44, 44}), "#000000");
}

TEST_F(CanvasPictureTest, WhatIsKeptFollowsFillPivotAndTexture) {
    const Ref<Picture> gauge = MakeSquare("Gauge", redPaint)->Get<Picture>();
    gauge->SetFillAmount(1.1f);
    // Amounts above 1 are cut down to 1.
    EXPECT_EQ(gauge->FillAmount(), 1);
    EXPECT_EQ(Seen({50, 0}), "#FF0000");
    gauge->SetFillAmount(0.5f);
    // Half filled, the gauge shows its left half, from -100 to 0.
    EXPECT_EQ(Seen({-50, 0}) + Seen({50, 0}), "#FF0000#000000");
    // The place now means the left edge, so the filled half reaches from 0 to 100 and the two
    // colours change sides.
    gauge->Owner().Transform.SetPivot({0, 0.5f});
    EXPECT_EQ(Seen({-50, 0}) + Seen({50, 0}), "#000000#FF0000");

    const Ref<RawPicture> photo = Make("Photo", {1, 1})->Add<RawPicture>();
    photo->SetTexture(std::make_shared<Texture>(Bitmap(60, 40, greenPaint)));
    photo->SetNativeSize();
    // The native size is that of the bitmap, 60 by 40, so the photo ends at -30: one point is
    // inside and the other beside it.
    EXPECT_EQ(Seen({-25, 15}) + Seen({-35, 15}), "#00FF00#000000");
}

TEST_F(CanvasPictureTest, ABrokenGraphicOrPlaceCostsOnlyItself) {
    struct Broken : Graphic {
        void BuildShape(Geometry&, const Rectangle&) const override { throw Error("no shape"); }
    };
    const CaughtLog log;
    Make("Broken", {10, 10})->Add<Broken>();
    // An infinite place gives no usable corners, and this must not spoil the drawing or the search
    // for what was touched.
    MakeSquare("Nowhere", redPaint)->Transform.SetLocalPosition(glm::vec3(INFINITY));
    const Ref<SceneObject> holder = SceneObject::Create("Without a rectangle");
    // The parent in between has no rectangle, yet its child must still be laid out, drawn and
    // touched.
    holder->SetParent(_root, SceneObject::Keep::Local);
    SceneObject::Create("Green", holder)->Add<Picture>()->SetColour(greenPaint);
    EXPECT_EQ(OnTop(), "#00FF00 Green");
    EXPECT_TRUE(log.Has("no shape"));
}

}
}
