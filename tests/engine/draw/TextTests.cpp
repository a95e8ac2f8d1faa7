/*
 * Checks text first as plain layout, asking TextLayout for sizes, line counts, scales and caret
 * places without drawing, and then as pixels, by writing letters, showing them and examining the
 * bitmap. The picture test for alignment takes its expected places from TextLayout::Measure, so
 * measuring and drawing must agree. Tests that draw repeatedly clear List before each round, so
 * that a picture holds only its own letters. The last test saves a sheet of mixed scripts and
 * sizes for the eye and checks only how many draw calls it took.
 */
#include "engine/base/Utf8.h"
#include "tests/engine/draw/DrawingTest.h"

#include <cmath>

namespace Engine {
namespace {

using Across = TextStyle::Across;
using Down = TextStyle::Down;

// The smallest upright rectangle around everything that is not black, y up.
Rectangle Seen(const Bitmap& picture) {
    // The corners start inside out, so that the first bright pixel sets both. A picture without
    // one leaves them so, which means that callers must have drawn something visible.
    glm::vec2 low(1e9f), high(-1e9f);
    for (int y = 0; y < picture.Height; ++y) {
        for (int x = 0; x < picture.Width; ++x) {
            const Colour pixel = picture.At(x, y);
            // Faint pixels on smoothed edges do not count: 0.1 in each channel makes 0.3 and is
            // passed over.
            if (pixel.R + pixel.G + pixel.B < 0.5f)
                continue;
            // Bitmap rows run downward while y runs up. In a picture 1280 high, row 0 becomes y
            // 1279, and the added 1 below takes in the whole pixel up to 1280.
            const glm::vec2 place{x, picture.Height - 1 - y};
            low = glm::min(low, place);
            high = glm::max(high, place + 1.0f);
        }
    }
    return Rectangle::FromCorners(low, high);
}

TEST(TextLayoutTest, MeasuresWithoutAnyGraphicsCard) {
    const glm::vec2 plain = TextLayout::Measure("Hello", {.Size = 40});
    EXPECT_GT(plain.x, 60);
    // A line is 1.2 times as high as the letter size, here 40 * 1.2 = 48, whatever letters stand
    // in it.
    EXPECT_NEAR(plain.y, 48, 0.01f);
    EXPECT_NEAR(TextLayout::Measure("Hello", {.Size = 80}).x, 2 * plain.x, 0.01f);
    EXPECT_GT(TextLayout::Measure("<b>Hello</b>", {.Size = 40}).x, plain.x);
    // Compared exactly: a mark around the whole text must lead to the same letters and advances as
    // the style's own flag.
    EXPECT_EQ(TextLayout::Measure("<b>Hello</b>", {.Size = 40}),
              TextLayout::Measure("Hello", {.Size = 40, .Bold = true}));
    // The width is that of the widest line and not the sum, while the heights add up.
    EXPECT_EQ(TextLayout::Measure("Hello\nHello", {.Size = 40}), glm::vec2(plain.x, 2 * plain.y));
    EXPECT_NEAR(TextLayout::Measure("", {.Size = 40}).y, 48, 0.01f)
        << "an empty text field is as high as a line";
    // A blank at the end takes no room, one in the middle does.
    EXPECT_EQ(TextLayout::Measure("Hello ", {.Size = 40}), plain);
}

TEST(TextLayoutTest, ReadsMarksAndShowsWhatIsNone) {
    const auto width = [](std::string_view text, bool marks = true) {
        return TextLayout::Measure(text, {.Size = 20, .Marks = marks}).x;
    };
    const float plain = width("ab");
    // Marks that are understood take no room. Colours do not alter a width, size 20 is what the
    // style has already, and a pair around nothing leaves no trace.
    for (const char* text : {"<color=#FF0000>ab</color>", "<color=\"#FF000080\">ab</color>", "a<color=red>b",
                             "<size=20>ab</size>", "<b></b>ab", "<size=40></size>ab"})
        EXPECT_EQ(width(text), plain) << text;
    // The mark's size replaces the style's 20, so 40 doubles the width.
    EXPECT_NEAR(width("<size=40>ab</size>"), 2 * plain, 0.01f);
    // Unknown names, unreadable values, an end without a beginning and an unclosed bracket are
    // shown as ordinary letters. That makes the text wider than the bare "ab", so a writer can see
    // the mistake.
    for (const char* text :
         {"<colour=red>ab", "<color=blurple>ab", "<size=big>ab", "ab</b>", "a<b", "<size=-4>ab", "<>ab"})
        EXPECT_GT(width(text), plain) << text;
    EXPECT_GT(width("<b>ab</b>", false), plain);
}

TEST(TextLayoutTest, BreaksLinesWhereEachScriptAllows) {
    // Widths are given in multiples of the letter size: 3 becomes 30 units at size 10. The height
    // of 1000 is ample, so only the width decides the breaks.
    const auto lines = [](std::string_view text, float ems) {
        return TextLayout(text, {.Size = 10}, {0, 0, ems * 10, 1000}).LineCount();
    };
    // Without a blank to break at, a Korean word too long for the line is cut between letters.
    EXPECT_EQ(lines("가나다라마바", 3), 2);
    EXPECT_EQ(lines("가 나다라 마", 2.9f), 3) << "Korean words stay whole";
    // Chinese may break between letters even where blanks are near. The middle word is split here,
    // while whole words, as in Korean, would need three lines.
    EXPECT_EQ(lines("天 地玄黃 宇", 3.4f), 2);
    EXPECT_EQ(lines("aa bb", 2.5f), 2);
    EXPECT_EQ(lines("aaaaaaaaaa", 2.5f), 3) << "a word longer than the line is cut";
    EXPECT_EQ(lines("a\n\nb", 10), 3);
    // A carriage return with its line feed is one break; counted singly they would make three
    // lines.
    EXPECT_EQ(lines("a\r\nb", 10), 2);
    EXPECT_EQ(lines("", 10), 1);
    // Even a line too narrow for its first letter must take it, or the layout would never get on.
    EXPECT_EQ(lines("가", 0), 1) << "an area without width still ends";
    EXPECT_EQ(lines("\xff\xfe broken \xe2\x82", 100), 1) << "broken letters are shown as such";
    // Places count bytes and each of these letters has three, so 3 stands before the second letter
    // and 6 before the third. Three letters fill the 30 units, the stop would be alone below, and
    // so the third letter moves down with it. With y up, the lower line has the smaller y.
    const TextLayout stop("天地人。", {.Size = 10}, {0, 0, 30, 100});
    EXPECT_LT(stop.CaretAt(6).y, stop.CaretAt(3).y)
        << "a full stop never begins a line: it takes a letter along";
}

TEST(TextLayoutTest, ShrinksToFit) {
    const TextStyle style{.Size = 40, .Wrap = false, .SmallestSize = 10};
    // One line at size 40 is 48 high and fits into 60, so nothing may shrink.
    const TextLayout fits("ab", style, {0, 0, 300, 60});
    EXPECT_EQ(fits.Scale(), 1);
    const TextLayout shrunk("A rather long line of text", style, {0, 0, 300, 60});
    EXPECT_LT(shrunk.Scale(), 1);
    EXPECT_LE(shrunk.Size().x, 300);
    // The lower bound keeps the shrinking honest: the text must become small enough for 300 but
    // not much smaller than it has to be.
    EXPECT_GT(shrunk.Size().x, 280);
}

TEST(TextLayoutTest, CaretsStandBetweenLetters) {
    // Byte places: "a" 0, "é" 1 and 2, the blank 3, "가" 4 to 6, "나" 7 to 9, the line break 10, "x"
    // 11 and the end 12. Marks are off, so places in the text and in the layout are the same.
    const std::string text = "aé 가나\nx";
    const TextLayout layout(text, {.Size = 20, .Wrap = true, .Marks = false}, {100, 0, 60, 200});
    ASSERT_EQ(layout.LineCount(), 3); // "aé ", "가나", "x"
    for (size_t place = 0; place <= text.size(); ++place) {
        // Bytes of the form 10xxxxxx continue a UTF-8 character, such as the second byte of "é" at
        // 2. No caret can stand there.
        if (place < text.size() && (text[place] & 0xc0) == 0x80)
            continue; // inside a character
        const glm::vec2 caret = layout.CaretAt(place);
        // The small shift moves the point off the border between two letters and from the foot of
        // the caret into its line, which is 24 high.
        EXPECT_EQ(layout.PlaceAt(caret + glm::vec2(0.1f, 5)), place);
    }
    EXPECT_EQ(layout.CaretAt(0).x, 100);
    // Points outside are drawn to the nearest end: far up on the left gives the start, far down on
    // the right the end of the text.
    EXPECT_EQ(layout.PlaceAt({-1000, 1000}), 0u);
    EXPECT_EQ(layout.PlaceAt({1000, -1000}), text.size());
}

class TextPictureTest : public DrawingTest {};

TEST_F(TextPictureTest, IsDrawnWhereItWasMeasured) {
    const Rectangle area{100, 500, 400, 200};
    struct Case {
        Across Horizontal;
        Down Vertical;
        glm::vec2 Middle; // of the letters
    };
    const glm::vec2 size = TextLayout::Measure("HHHH", {.Size = 50});
    // The area reaches from 100 to 500 across and from 500 to 700 upward. Each expected middle
    // lies half the measured size inward from the edge the text is aligned to, or at the area's
    // own middle, 300 and 600.
    for (const Case& c : {Case{Across::Left, Down::Top, {100 + size.x / 2, 700 - size.y / 2}},
                          Case{Across::Centre, Down::Middle, {300, 600}},
                          Case{Across::Right, Down::Bottom, {500 - size.x / 2, 500 + size.y / 2}}}) {
        List.Clear();
        Write("HHHH", {.Size = 50, .Horizontal = c.Horizontal, .Vertical = c.Vertical}, area);
        const Rectangle seen = Seen(Show());
        // The measured width includes the narrow gaps beside the letters, which stay black, so it
        // may differ by 10. The gaps are alike on both sides, so the middle is held to 1.5.
        EXPECT_NEAR(seen.Width, size.x, 50 * 0.2f);
        EXPECT_NEAR(seen.Centre().x, c.Middle.x, 1.5f);
        EXPECT_NEAR(seen.Centre().y, c.Middle.y, 1.5f);
    }
}

// They share it in rows, each as high as its highest letter.
TEST_F(TextPictureTest, LettersLookTheSameAfterOthersHighAndLowHaveJoinedThemInTheTexture) {
    const auto draw = [&](const std::string& text, float size) {
        List.Clear();
        Write(text, {.Size = size}, {0, 0, 720, 1280});
        return Show();
    };
    const std::string high = "뷁쀍쫇쒧퉯";
    const Bitmap before = draw(high, 100);
    // Many low letters and a hundred Korean ones at a fifth of the size crowd in after the high
    // ones. If they spilled over into the room of the first, the second drawing would differ.
    std::string others = "авгежзиклмнопстхчшьэюяъыacemnorsuvwxzαεικνοπστυω";
    for (char32_t letter = U'가'; letter < U'가' + 100; ++letter)
        Utf8::Append(others, letter);
    draw(others, 20);
    // Compared inside EXPECT_TRUE because EXPECT_EQ would print both pixel lists when they differ.
    EXPECT_TRUE(draw(high, 100).Pixels == before.Pixels);
}

TEST_F(TextPictureTest, AnOutlineThatIsThickForItsLetterDoesNotFillTheLettersBox) {
    Write("I", {.Size = 22, .OutlineWidth = 3, .OutlineColour = Colour::White}, {300, 600, 60, 40});
    const Bitmap picture = Show();
    const Rectangle seen = Seen(picture);
    // Looks at the lower left corner of what is lit and turns y back into a row: y 610 in a
    // picture 1280 high is row 669. An outline that filled the box would be white here.
    const Colour corner = picture.At(int(seen.X), picture.Height - 1 - int(seen.Y));
    EXPECT_LT(corner.R, 0.15f) << "it is round";
}

TEST_F(TextPictureTest, ContactSheet) {
    Geometry panel;
    Shapes::AddPanel(panel, {20, 20, 680, 1240}, 30, Colour::FromBytes(40, 60, 110),
                     Colour::FromBytes(70, 110, 180));
    List.Add(panel, nullptr, nullptr);
    float y = 1240;
    for (const float size : {14.f, 18.f, 22.f, 28.f, 36.f, 48.f}) {
        // Lines step down by 1.3 sizes while their areas are 1.2 high, so neighbours do not
        // overlap.
        y -= size * 1.3f;
        Write("Battle 전투 시작! <b>Bold</b> 123 🐉🇰🇷", {.Size = size, .Wrap = false},
              {40, y, 640, size * 1.2f});
    }
    TextStyle title{.Size = 60,
                    .Bold = true,
                    .Horizontal = Across::Centre,
                    .OutlineWidth = 4,
                    .OutlineColour = Colour::FromBytes(30, 30, 70),
                    .ShadowOffset = {0, -4}};
    Write("VICTORY 승리!", title, {40, 800, 640, 100});
    title.Size = 30;
    title.OutlineWidth = 2.5f;
    title.ShadowOffset = {0, -2};
    Write("Level <color=#FFD040>12</color>  <size=40>×3</size> <color=#FF5050>-1,250</color>", title,
          {40, 730, 640, 60});
    // Korean, English, Japanese and Chinese run through one wrapped area, so that each script's
    // line breaks can be seen together.
    Write("몬스터를 튕겨 상대 소환사를 물리치세요. 다섯 마리의 몬스터와 네 장의 카드로 덱을 꾸리고 전 세계의 "
          "플레이어와 "
          "겨루세요. The quick brown fox jumps over the lazy "
          "dog.\n怪物を弾いて、相手の召喚士を倒そう。把怪物弹出去，击败对方的召唤师。",
          {.Size = 24}, {40, 420, 640, 300});
    Write("small print 작은 글씨 12: 회원 가입 약관에 동의합니다.", {.Size = 12}, {40, 380, 640, 30});
    Write("huge", {.Size = 200, .Bold = true}, {40, 100, 640, 240});
    Save(Show(), "Text");
    // Eleven texts of many sizes and a panel have to join into these few calls; one call for each
    // text would exceed the limit.
    EXPECT_LE(List.DrawCalls(), 4) << "plain shapes, letters and emoji";
}

}
}
