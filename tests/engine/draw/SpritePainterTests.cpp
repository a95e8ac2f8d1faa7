#include "tests/engine/draw/DrawingTest.h"

#include "engine/draw/SpritePainter.h"

#include <set>

namespace Engine {
namespace {

using Form = SpriteRecipe::Form;

TEST(SpritePainterTest, NoTwoShapesLookAlike) {
    std::set<std::vector<uint8_t>> seen;
    for (int shape = int(Form::None); shape <= int(Form::Shadow); ++shape)
        EXPECT_TRUE(
            seen.insert(SpritePainter().Paint({.Shape = Form(shape), .Size = {64, 48}}).Pixels).second)
            << "shape " << shape;
}

TEST(SpritePainterTest, ATokenHasItsRimAroundItsFillAndItsBadgeAtTheLowerRight) {
    constexpr Colour red{1, 0, 0, 1}, blue{0, 0, 1, 1};
    const auto sprite = SpritePainter(2).MakeSprite({.Shape = Form::Disc,
                                                     .Fill = red,
                                                     .Rim = blue,
                                                     .RimWidth = 10,
                                                     .Flat = true,
                                                     .Size = {100, 100},
                                                     .Badge = "3"});
    EXPECT_EQ(sprite->Size, glm::vec2(100));
    const Bitmap& picture = sprite->Picture->Source();
    EXPECT_EQ(picture.At(100, 100), red);
    EXPECT_EQ(picture.At(100, 20), blue);
    EXPECT_EQ(picture.At(180, 20).A, 0);
    EXPECT_EQ(picture.At(180, 180).A, 1);
}

class SpritePictureTest : public DrawingTest {};

TEST_F(SpritePictureTest, EveryRecipeOfTheContactSheetLooksDifferent) {
    const SpritePainter painter;
    std::vector<std::shared_ptr<const Sprite>> sprites;
    const std::vector<SpriteRecipe> icons{
        {.Glyph = "🐉", .Shape = Form::Disc, .Fill = *Colour::Parse("#2F7D4F")},
        {.Glyph = "🦊", .Shape = Form::Disc, .Fill = *Colour::Parse("#E0702A"), .Badge = "3"},
        {.Glyph = "🦄", .Shape = Form::Disc, .Fill = *Colour::Parse("#B45FD0")},
        {.Glyph = "🐙", .Shape = Form::Disc, .Fill = *Colour::Parse("#3A6FD8"), .Mirrored = true},
        {.Glyph = "🐲", .Shape = Form::Disc, .Fill = *Colour::Parse("#C9A227"), .Grey = true},
        {.Glyph = "⚔️", .Shape = Form::Shield, .Fill = *Colour::Parse("#4A77C9")},
        {.Glyph = "🔥", .Shape = Form::Hexagon, .Fill = *Colour::Parse("#7A2E2E")},
        {.Glyph = "💎", .Shape = Form::Rounded, .Fill = *Colour::Parse("#3BB7C4")},
        {.Glyph = "🪙", .Shape = Form::Square, .Fill = *Colour::Parse("#8858C8")},
        {.Glyph = "🎁", .Shape = Form::Card, .Fill = *Colour::Parse("#D84A6A"), .Size = {100, 128}},
        {.Glyph = "1", .Shape = Form::Star, .Fill = *Colour::Parse("#F5B82E")},
        {.Shape = Form::Heart, .Fill = *Colour::Parse("#E8445A")},
        {.Shape = Form::Diamond, .Fill = *Colour::Parse("#45C0F0")},
        {.Glyph = "NEW", .Shape = Form::Burst, .Fill = *Colour::Parse("#F0603A")},
        {.Shape = Form::Ring, .Fill = *Colour::Parse("#F5D56B")},
        {.Shape = Form::Arrow, .Fill = *Colour::Parse("#5BC25B")},
        {.Shape = Form::Tick, .Fill = *Colour::Parse("#5BC25B")},
        {.Shape = Form::Cross, .Fill = *Colour::Parse("#E85050")},
        {.Glyph = "🏆"},
        {.Glyph = "🇰🇷"},
        {.Shape = Form::Glow, .Fill = *Colour::Parse("#FFF0A0")},
        {.Glyph = "🗡️",
         .Shape = Form::Disc,
         .Fill = *Colour::Parse("#556070"),
         .GlyphTurn = 45,
         .GlyphTint = *Colour::Parse("#FFD860")},
        {.Glyph = "VIP", .Shape = Form::Pill, .Fill = *Colour::Parse("#C89A30"), .Size = {128, 64}},
        {.Glyph = "🧙", .Shape = Form::Banner, .Fill = *Colour::Parse("#A03A50"), .Size = {128, 96}},
    };
    for (const SpriteRecipe& icon : icons)
        sprites.push_back(painter.MakeSprite(icon));
    const auto stretchable = [&](Form shape, const char* colour, glm::vec2 size = {64, 64}) {
        sprites.push_back(
            painter.MakeSprite(SpriteRecipe{.Shape = shape, .Fill = *Colour::Parse(colour), .Size = size}));
    };
    stretchable(Form::Shadow, "#1A1030A0");
    stretchable(Form::Panel, "#F7F1E3");
    stretchable(Form::Button, "#5CC34A", {64, 72});
    stretchable(Form::Button, "#F2A51E", {64, 72});
    stretchable(Form::Button, "#E24B4B", {64, 72});
    stretchable(Form::Button, "#4A90E2", {64, 72});
    stretchable(Form::Button, "#9AA3AE", {64, 72});
    stretchable(Form::Field, "#E4DAC4");
    stretchable(Form::Field, "#4A3F5A", {40, 28});
    stretchable(Form::Bar, "#6FD13C", {40, 20});
    stretchable(Form::Frame, "#F5B82E");
    stretchable(Form::Panel, "#5A4A86");
    const size_t first = icons.size();
    std::set<std::vector<uint8_t>> seen; // two glyphs that no font has would look alike
    for (size_t i = 0; i < sprites.size(); ++i)
        EXPECT_TRUE(seen.insert(sprites[i]->Picture->Source().Pixels).second) << i;

    const auto place = [&](size_t i, const Rectangle& area) {
        Geometry shape;
        Shapes::AddSlicedSprite(shape, sprites[i].get(), area, Colour::White);
        List.Add(shape, sprites[i]->Picture, nullptr);
    };
    Geometry ground;
    Shapes::AddPicture(ground, {0, 0, 720, 1280}, {}, Colour::FromBytes(96, 134, 190));
    List.Add(ground, nullptr, nullptr);
    for (size_t i = 0; i < icons.size(); ++i)
        place(i, {12.f + float(i % 5) * 140, 1130.f - float(i / 5) * 140, icons[i].Size.x, icons[i].Size.y});

    place(first, {14, 10, 692, 540});
    place(first + 1, {30, 30, 660, 500});
    place(first + 11, {30, 450, 660, 80});
    TextStyle title{.Size = 36,
                    .Bold = true,
                    .Horizontal = TextStyle::Across::Centre,
                    .Vertical = TextStyle::Down::Middle,
                    .OutlineWidth = 3,
                    .OutlineColour = *Colour::Parse("#2A2048"),
                    .ShadowOffset = {0, -2}};
    Write("Monster upgrade", title, {30, 450, 660, 80});
    title.Size = 26;
    const char* names[] = {"OK", "구매", "Cancel", "확인", "Later"};
    for (size_t i = 0; i < 5; ++i) {
        place(first + 2 + i, {50.f + float(i) * 126, 60, 118, 72});
        Write(names[i], title, {50.f + float(i) * 126, 66, 118, 66});
    }
    place(first + 7, {60, 340, 400, 64});
    Write("Name your monster…",
          {.Size = 24, .Tint = *Colour::Parse("#8A7F6A"), .Vertical = TextStyle::Down::Middle},
          {80, 340, 360, 64});
    place(first + 8, {60, 280, 400, 30});
    place(first + 9, {63, 284, 260, 22});
    Write("1,250 / 1,800",
          {.Size = 20,
           .Bold = true,
           .Horizontal = TextStyle::Across::Centre,
           .Vertical = TextStyle::Down::Middle,
           .OutlineWidth = 2,
           .OutlineColour = *Colour::Parse("#2A2048")},
          {60, 280, 400, 30});
    place(first + 10, {500, 270, 140, 140});
    place(0, {506, 276, 128, 128});
    Write("기본 공격력이 <color=#D84A3A>25%</color> 증가합니다.",
          {.Size = 24, .Tint = *Colour::Parse("#5A4A3A")}, {60, 180, 560, 60});
    Save(Show(), "Sprites");
}

}
}
