#include "tests/engine/draw/DrawingTest.h"

#include "engine/draw/Material.h"
#include "engine/draw/PictureChanges.h"

#include <glm/ext/matrix_transform.hpp>

namespace Engine {

static void PrintTo(const Colour& colour, std::ostream* out) {
    *out << colour.ToText();
}

namespace {

const Colour red{1, 0, 0, 1};
const Colour green{0, 1, 0, 1};
const Colour blue{0, 0, 1, 1};

class DrawListTest : public DrawingTest {
protected:
    static Colour Pixel(const Bitmap& picture, int x, int y) { return picture.At(x, picture.Height - 1 - y); }
};

TEST_F(DrawListTest, ClipsCutTogetherAndTurnWithTheirPlace) {
    List.PushClip({100, 100, 200, 200});
    List.PushClip({200, 0, 300, 600});
    Box({0, 0, 700, 700}, red); // stays where both overlap: 200 to 300, 100 to 300
    Box({400, 400, 50, 50}, blue);
    List.PopClip();
    Box({90, 90, 30, 30}, green);
    List.PopClip();
    const glm::mat4 turned = glm::rotate(glm::translate(glm::mat4(1), {500, 900, 0}), 0.785398f, {0, 0, 1});
    List.PushClip({-100, -100, 200, 200}, turned); // a square on its corner
    Box({300, 700, 400, 400}, blue);
    List.PopClip();
    Box({0, 1200, 50, 50}, red);

    const Bitmap picture = Show();
    EXPECT_EQ(Pixel(picture, 250, 200), red);
    EXPECT_EQ(Pixel(picture, 190, 200), Colour::Black);
    EXPECT_EQ(Pixel(picture, 310, 200), Colour::Black);
    EXPECT_EQ(Pixel(picture, 250, 310), Colour::Black);
    EXPECT_EQ(Pixel(picture, 425, 425), Colour::Black);
    EXPECT_EQ(Pixel(picture, 95, 95), Colour::Black);
    EXPECT_EQ(Pixel(picture, 110, 110), green);
    EXPECT_EQ(Pixel(picture, 500, 1035), blue);
    EXPECT_EQ(Pixel(picture, 590, 990), Colour::Black);
    EXPECT_EQ(Pixel(picture, 25, 1225), red);
}

TEST_F(DrawListTest, AScreenOfManyRowsCostsFewCallsAndKeepsItsOrder) {
    const auto paper = std::make_shared<Texture>(Bitmap(4, 4, Colour::White));
    const auto icon = std::make_shared<Texture>(Bitmap(4, 4, green));
    for (int row = 0; row < 300; ++row) {
        const float y = float(row) * 4;
        Box({0, y, 700, 3.5f}, red, paper);
        Box({10, y + 1, 20, 2}, Colour::White, icon);
        List.Add(TextLayout("Row", {.Size = 2}, {40, y, 100, 3}));
    }
    EXPECT_EQ(List.DrawCalls(), 3);
    Box({0, 0, 700, 1280}, Colour{0, 0, 1, 0.5f}, paper); // covers all: must not slip below the icons
    EXPECT_EQ(List.DrawCalls(), 4);
    const Bitmap picture = Show();
    EXPECT_NEAR(Pixel(picture, 20, 401).B, 0.5f, 0.01f);
    EXPECT_NEAR(Pixel(picture, 20, 401).G, 0.5f, 0.01f);
}

TEST_F(DrawListTest, MaterialsChangeWithoutANewList) {
    const auto look = std::make_shared<Material>("UI_Grayscale");
    Box({0, 0, 100, 100}, {0.8f, 0.2f, 0.4f, 1}, nullptr, look);
    const Colour grey = Pixel(Show(), 50, 50);
    EXPECT_EQ(grey.R, grey.G);
    EXPECT_EQ(grey.R, grey.B);
    EXPECT_NEAR(grey.R, 0.8f * 0.299f + 0.2f * 0.587f + 0.4f * 0.114f, 0.01f);

    const uint64_t before = PictureChanges::Count();
    Show();
    EXPECT_EQ(PictureChanges::Count(), before) << "drawing the same again changes nothing";
    look->SetFloat("_Strength", 0);
    EXPECT_NE(PictureChanges::Count(), before);
    EXPECT_NEAR(Pixel(Show(), 50, 50).R, 0.8f, 0.01f);
}

TEST_F(DrawListTest, MasksShowOnlyWhatTheirPictureCovers) {
    Bitmap half(8, 8);
    half.Copy(Bitmap(4, 8, Colour::White), 0, 0); // only its left half is there
    const auto mask = std::make_shared<Texture>(half);
    List.PushMask(mask, {0, 0, 1, 1}, {100, 100, 200, 200});
    Box({0, 0, 700, 700}, red);
    List.PopMask();
    // The same by materials: the picture is the mask of the figure drawn after it.
    Box({400, 100, 200, 200}, blue, mask, std::make_shared<Material>("SkeletalSpriteMask"));
    Box({350, 50, 300, 300}, green, nullptr, std::make_shared<Material>("SkeletalGraphicMask"));
    const Bitmap picture = Show();
    EXPECT_EQ(Pixel(picture, 150, 200), red);
    EXPECT_EQ(Pixel(picture, 250, 200), Colour::Black);
    EXPECT_EQ(Pixel(picture, 90, 200), Colour::Black);
    EXPECT_EQ(Pixel(picture, 450, 200), green);
    EXPECT_EQ(Pixel(picture, 550, 200), Colour::Black);
    EXPECT_EQ(Pixel(picture, 390, 200), Colour::Black);
}

TEST_F(DrawListTest, AListThatIsFilledAnewShowsNothingOfWhatItHeld) {
    const auto icon = std::make_shared<Texture>(Bitmap(4, 4, green));
    for (const Colour& colour : {red, blue}) {
        List.Clear();
        Box({0, 0, 100, 100}, colour);
        if (colour == red) {
            Box({50, 50, 100, 100}, Colour::White, icon);
            Box({300, 300, 100, 100}, red);
        }
        Show();
    }
    EXPECT_EQ(List.DrawCalls(), 1);
    const Bitmap picture = Show();
    EXPECT_EQ(Pixel(picture, 60, 60), blue);
    EXPECT_EQ(Pixel(picture, 120, 120), Colour::Black);
    EXPECT_EQ(Pixel(picture, 350, 350), Colour::Black);
    List.Clear();
    EXPECT_EQ(Pixel(Show(), 50, 50), Colour::Black);
}

TEST_F(DrawListTest, FadesAsAWhole) {
    Box({0, 0, 100, 100}, red);
    Brush.Begin(Colour::Black);
    Brush.SetView(View::Pixels(Screen.Size()));
    Brush.Draw(List, glm::translate(glm::mat4(1), {200, 0, 0}), 0.25f);
    Brush.End();
    const Bitmap picture = Brush.Read();
    EXPECT_EQ(Pixel(picture, 50, 50), Colour::Black);
    EXPECT_NEAR(Pixel(picture, 250, 50).R, 0.25f, 0.01f);
}

}
}
