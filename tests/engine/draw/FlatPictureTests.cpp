#include "tests/engine/draw/DrawingTest.h"

#include <functional>

namespace Engine {
namespace {

TEST_F(DrawingTest, AFlatPictureIsTheSameWhateverWasShownBeforeIt) {
    const auto texture = std::make_shared<Texture>(Bitmap(4, 4));
    const auto look = std::make_shared<Material>("Sprite");
    Rectangle moving{100, 100, 90, 90}, clip{0, 0, 720, 1280};
    Colour background = Colour::Black;
    glm::mat4 placement(1);
    bool isRedOnTop = false;
    const auto fill = [&] {
        List.Clear();
        List.PushClip(clip);
        for (const bool isRed : {!isRedOnTop, isRedOnTop})
            isRed ? Box(moving, {1, 0, 0, 0.8f}) : Box({150, 150, 300, 300}, {0, 1, 0, 0.5f}, nullptr, look);
        Box({500, 900, 100, 100}, Colour::White, texture);
        List.PopClip();
    };
    Bitmap white(4, 4);
    std::ranges::fill(white.Pixels, 255);
    const std::pair<const char*, std::function<void()>> changes[] = {
        {"first", [] {}},
        {"nothing", [] {}},
        {"place", [&] { moving.X += 100.5f; }},
        {"order", [&] { isRedOnTop = true; }},
        {"material", [&] { look->SetMainColour({1, 0.2f, 1, 1}); }},
        {"texture", [&] { texture->ReplacePart(white, 0, 0); }},
        {"clip", [&] { clip.Width = 250; }},
        {"placement", [&] { placement[3].y = 40; }},
        {"leaving the screen", [&] { moving.X = -500; }},
        {"background", [&] { background = {0, 0, 1, 1}; }}};
    for (const auto& [what, change] : changes) {
        change();
        fill();
        const Renderer::Layer layer{&List, View::Pixels(Screen.Size()), placement};
        Brush.DrawFlatPicture(background, {&layer, 1});
        const Bitmap patched = Brush.Read();
        Brush.Begin(background);
        Brush.Draw(List, placement);
        Brush.End();
        EXPECT_TRUE(patched.Pixels == Brush.Read().Pixels) << what;
    }
}

}
}
