#include "engine/draw/Material.h"
#include "tests/engine/draw/DrawingTest.h"

namespace Engine {
namespace {

using RendererTest = DrawingTest;

TEST_F(RendererTest, DrawsIntoTexturesAndShowsThemUpright) {
    const auto target = Brush.TemporaryTarget(64, 32);
    Brush.Begin(Colour::Black);
    Brush.SetTarget(target);
    Brush.ClearTarget(Colour::Clear);
    Brush.SetView(View::Pixels({64, 32}));
    Box({0, 16, 32, 16}, {1, 0, 0, 1}); // the upper left quarter
    Brush.Draw(List);
    const Bitmap inTarget = Brush.Read(target);
    EXPECT_EQ(inTarget.At(10, 5).R, 1);
    EXPECT_EQ(inTarget.At(10, 20).A, 0);

    Brush.SetTarget(nullptr);
    List.Clear();
    Box({0, 0, 640, 320}, Colour::White, target);
    Brush.SetView(View::Pixels(Screen.Size()));
    Brush.Draw(List);
    Brush.End();
    const Bitmap shown = Brush.Read();
    EXPECT_EQ(shown.At(100, 1280 - 300).R, 1);
    EXPECT_EQ(shown.At(100, 1280 - 20).R, 0);
    EXPECT_EQ(shown.At(500, 1280 - 300).R, 0);
    EXPECT_NE(Brush.TemporaryTarget(64, 32), target) << "still held here";
}

TEST_F(RendererTest, ReadingATargetDoesNotDisturbWhatIsDrawn) {
    const auto picture = Brush.TemporaryTarget(8, 8), glow = Brush.TemporaryTarget(8, 8);
    const auto other = Brush.TemporaryTarget(4, 4);
    const auto lamp = std::make_shared<Material>();
    lamp->SetFloat("_Glow", 1);
    Box({0, 0, 8, 8}, Colour::White, nullptr, lamp);

    Brush.Begin(Colour::Black);
    Brush.SetTarget(picture, glow);
    Brush.ClearTarget(Colour::Black);
    Brush.SetView(View::Pixels({8, 8}));
    Brush.Read(other);
    Brush.Draw(List);
    EXPECT_EQ(Brush.Read(picture).At(4, 4), Colour::White);
    EXPECT_EQ(Brush.Read(glow).At(4, 4), Colour::White);
    Brush.End();
}

TEST_F(RendererTest, GoesOnWhenTheDrawingContextWasLost) {
    const auto blue = std::make_shared<Texture>(Bitmap(2, 2, {0, 0, 1, 1}));
    Box({0, 0, 100, 100}, Colour::White, blue);
    Write("O", {.Size = 100}, {200, 0, 100, 100});
    const Bitmap before = Show();
    EXPECT_EQ(before.At(50, 1230).B, 1);
    Screen.RenewContext();
    EXPECT_EQ(Show().Pixels, before.Pixels);
}

}
}
