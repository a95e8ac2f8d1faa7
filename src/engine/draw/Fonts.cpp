/*
 * Turns text into placed letters, and letters into parts of shared textures. Set splits a text
 * into runs by font and has HarfBuzz place each run; Draw then finds or makes the picture of one
 * glyph, and FindRoom gives new pictures their place on a page. Paint goes around these pages and
 * draws a whole short text into one bitmap. A FreeType face holds one current size and glyph, so
 * whatever is read from it belongs to the latest load. The faces and the static work buffers are
 * shared by all calls, which must therefore not run at the same time.
 */
#include "engine/draw/Fonts.h"

#include "engine/base/Log.h"
#include "engine/base/Utf8.h"
#include "engine/draw/PictureMath.h"
#include "engine/draw/Texture.h"
#include "engine/platform/FontFiles.h"

#include <ft2build.h>
#include FT_FREETYPE_H
#include <hb.h>

#include <algorithm>
#include <cmath>

namespace Engine::Detail {
namespace {

constexpr int letterSize = 56;  // pixels an em in the letter textures
constexpr int letterReach = 8;  // pixels around a letter that know its distance
constexpr int emojiHeight = 72; // pixels
constexpr int letterPage = 2048;
constexpr int emojiPage = 1024;
constexpr float mostPaintedPixels = 3072 * 3072; // the largest sprite
// The header states the reach on its own, in ems; this stops the build when only one of the two is
// changed.
static_assert(Fonts::EdgeReach == float(letterReach) / letterSize);

// The zero width joiner, the emoji variation selector, the keycap sign and the tag characters
// belong to the character before them. A run that broke here would hand HarfBuzz the pieces of one
// emoji separately, and they could no longer become one glyph.
bool IsJoiner(char32_t c) {
    return c == 0x200d || c == 0xfe0f || c == 0x20e3 || (c >= 0xe0020 && c <= 0xe007f);
}

}

// One font, open both for setting (HarfBuzz) and for drawing (FreeType). A missing one gives empty boxes'
// widths and draws nothing, so that a device without it still starts.
class FontFace {
public:
    FontFace(FT_Library library, const Platform::FontFile& file, const char* purpose) {
        if (library == nullptr || file.Path.empty() ||
            FT_New_Face(library, file.Path.c_str(), file.Index, &_face) != 0) {
            Log::Error("The font for {} is missing or broken: {}", purpose,
                       file.Path.empty() ? "none of the known folders has it" : file.Path);
            // Null in both members is the mark of a missing font, which SetRun, the drawing
            // functions and the destructor test for.
            _face = nullptr;
            return;
        }
        hb_blob_t* blob = hb_blob_create_from_file(file.Path.c_str());
        hb_face_t* face = hb_face_create(blob, unsigned(file.Index));
        _setter = hb_font_create(face);
        _unitsPerEm = float(hb_face_get_upem(face));
        // The HarfBuzz font holds its own reference to the face, and the face one to the blob, so
        // only this function's references end here.
        hb_face_destroy(face);
        hb_blob_destroy(blob);
    }
    ~FontFace() {
        hb_font_destroy(_setter);
        if (_face != nullptr)
            FT_Done_Face(_face);
    }
    FontFace(const FontFace&) = delete;

    // A missing font has no characters, so Set never chooses a picture font that failed to open.
    bool Has(char32_t character) const {
        hb_codepoint_t glyph = 0;
        return _setter != nullptr && hb_font_get_nominal_glyph(_setter, character, &glyph) != 0;
    }
    FT_Face Drawer() const { return _face; }
    hb_font_t* Setter() const { return _setter; }
    float UnitsPerEm() const { return _unitsPerEm; }

private:
    FT_Face _face = nullptr;
    hb_font_t* _setter = nullptr;
    float _unitsPerEm = 1000;
};

// One texture of letters, filled in rows from the top.
struct Fonts::Page {
    std::shared_ptr<Texture> Picture;
    bool IsColourful = false;
    int Side = 0;
    // The upper left corner of the next free place, in pixels, and the height of the tallest
    // picture in this row, which decides where the next row starts.
    int NextX = 0, NextY = 0, RowHeight = 0;
};

Fonts& Fonts::Get() {
    static Fonts fonts;
    return fonts;
}

Fonts::Fonts() {
    // Finished before the Fonts object that is being built, and so destroyed after it: the faces
    // must be closed while their library still exists.
    static const struct Library {
        Library() {
            if (FT_Init_FreeType(&Handle) != 0)
                Handle = nullptr;
        }
        ~Library() { FT_Done_FreeType(Handle); }
        FT_Library Handle = nullptr;
    } library;
    _faces[size_t(Kind::Regular)] =
        std::make_unique<FontFace>(library.Handle, Platform::RegularFont(), "texts (Noto Sans CJK)");
    _faces[size_t(Kind::Bold)] =
        std::make_unique<FontFace>(library.Handle, Platform::BoldFont(), "bold texts (Noto Sans CJK Bold)");
    _faces[size_t(Kind::Pictures)] =
        std::make_unique<FontFace>(library.Handle, Platform::EmojiFont(), "pictures (Noto Color Emoji)");
}

Fonts::~Fonts() = default;

// `place` is where this piece starts in the whole text, in bytes, and is added to the place of
// each letter. With a plain "a", a heart (U+2764) with U+FE0F and a "b", the runs start at bytes
// 0, 1 and 7, provided that the picture font has the heart.
void Fonts::Set(std::string_view text, uint32_t place, bool bold, std::vector<Placed>& letters) {
    const Kind letterFace = bold ? Kind::Bold : Kind::Regular;
    const auto kindAt = [&](size_t at) {
        const char32_t c = Utf8::Read(text, at);
        // Read has moved `at` past the character, so this looks at the one behind it without
        // disturbing the caller's position.
        size_t following = at;
        const bool wantsPicture = at < text.size() && Utf8::Read(text, following) == 0xfe0f;
        // Up to U+00FF a character stays a letter unless U+FE0F follows. Between that and U+1F000
        // it also becomes a picture when the letter font lacks it. If the picture font lacks it
        // too, the letter font sets it after all.
        const bool isPicture = c >= 0x1f000 || wantsPicture || (c > 0xff && !Face(letterFace).Has(c));
        return isPicture && Face(Kind::Pictures).Has(c) ? Kind::Pictures : letterFace;
    };
    size_t begin = 0;
    while (begin < text.size()) {
        const Kind kind = kindAt(begin);
        size_t end = Utf8::Next(text, begin);
        while (end < text.size()) {
            size_t next = end;
            const bool isJoined = IsJoiner(Utf8::Read(text, next));
            if (!isJoined && kindAt(end) != kind)
                break;
            end = next;
        }
        SetRun(text.substr(begin, end - begin), place + uint32_t(begin), kind, letters);
        begin = end;
    }
}

void Fonts::SetRun(std::string_view text, uint32_t place, Kind kind, std::vector<Placed>& letters) {
    const FontFace& face = Face(kind);
    if (face.Setter() == nullptr) {
        // Without a font each character still gets a letter of its own, 0.6 em wide, so that lines
        // keep a width and a caret has places to stand.
        for (size_t at = 0; at < text.size(); at = Utf8::Next(text, at))
            letters.push_back({kind, 0, place + uint32_t(at), 0.6f, {0, 0}});
        return;
    }
    static hb_buffer_t* const buffer = hb_buffer_create();
    hb_buffer_clear_contents(buffer);
    hb_buffer_add_utf8(buffer, text.data(), int(text.size()), 0, int(text.size()));
    hb_buffer_guess_segment_properties(buffer);
    // A guessed right-to-left direction would return the letters in reverse; this way their places
    // rise along the run.
    hb_buffer_set_direction(buffer, HB_DIRECTION_LTR);
    // Joined letters would leave the caret of a text field no place between them.
    static constexpr hb_feature_t features[] = {
        {HB_TAG('l', 'i', 'g', 'a'), 0, HB_FEATURE_GLOBAL_START, HB_FEATURE_GLOBAL_END}};
    // Pictures are set without this list, which leaves their font's ligatures on; a joined emoji
    // may need them to become one glyph.
    hb_shape(face.Setter(), buffer, features, kind == Kind::Pictures ? 0 : 1);

    unsigned count = 0;
    const hb_glyph_info_t* infos = hb_buffer_get_glyph_infos(buffer, &count);
    const hb_glyph_position_t* positions = hb_buffer_get_glyph_positions(buffer, &count);
    // The font has no scale of its own set, so HarfBuzz answers in font units: an advance of 600
    // at 1000 units an em becomes 0.6.
    const float em = face.UnitsPerEm();
    for (unsigned i = 0; i < count; ++i)
        letters.push_back({kind, infos[i].codepoint, place + infos[i].cluster,
                           float(positions[i].x_advance) / em,
                           glm::vec2(positions[i].x_offset, positions[i].y_offset) / em});
}

const Fonts::Drawn& Fonts::Draw(Kind face, uint32_t index) {
    // The font stands in the upper 32 bits and the glyph in the lower. Empty results are kept as
    // well, so a blank is loaded only once. References into the map stay valid while it grows.
    const uint64_t key = uint64_t(face) << 32 | index;
    if (auto found = _drawn.find(key); found != _drawn.end())
        return found->second;
    return _drawn.emplace(key, face == Kind::Pictures ? DrawEmoji(index) : DrawLetter(face, index))
        .first->second;
}

Fonts::Drawn Fonts::DrawLetter(Kind kind, uint32_t index) {
    // Measured on a picture three times as fine, so that edges stay straight when the letter is drawn large.
    constexpr int fine = 3;
    constexpr int fineReach = letterReach * fine;
    FT_Face face = Face(kind).Drawer();
    // Hinting would bend the outline to the pixels of this one size, and a bitmap built into the
    // font would replace the outline altogether.
    if (face == nullptr || FT_Set_Pixel_Sizes(face, 0, letterSize * fine) != 0 ||
        FT_Load_Glyph(face, index, FT_LOAD_NO_HINTING | FT_LOAD_NO_BITMAP | FT_LOAD_RENDER) != 0)
        return {};
    const FT_Bitmap& drawn = face->glyph->bitmap;
    if (drawn.width == 0 || drawn.rows == 0)
        return {};

    // Rounded up to whole stored pixels, with the reach added on both sides: 100 fine pixels
    // become 34, and 50 with the margins.
    const int width = (int(drawn.width) + fine - 1) / fine + 2 * letterReach;
    const int height = (int(drawn.rows) + fine - 1) / fine + 2 * letterReach;
    const auto fineWidth = size_t(width) * fine;
    static std::vector<float> coverage; // kept, as fresh memory is slow to come by
    coverage.assign(fineWidth * size_t(height * fine), 0);
    for (unsigned y = 0; y < drawn.rows; ++y)
        for (unsigned x = 0; x < drawn.width; ++x)
            coverage[(y + fineReach) * fineWidth + x + fineReach] =
                float(drawn.buffer[int(y) * drawn.pitch + int(x)]) / 255;
    std::vector<uint8_t> stored;
    for (const float distance : DistancesToEdge(coverage, width * fine, height * fine, fine)) {
        // With a fine reach of 24, a distance of 12 gives 0.5 + 12 / 48 = 0.75, stored as 191.
        // Anything further than 24 from the edge ends at 0 or 1.
        const float value = std::clamp(0.5f + distance / (2 * fineReach), 0.0f, 1.0f);
        stored.push_back(uint8_t(std::lround(value * 255)));
    }

    int x = 0, y = 0;
    Page& page = FindRoom(width, height, false, x, y);
    page.Picture->ReplaceCoverage(stored, width, height, x, y);
    const float side = float(page.Side);
    const float em = letterSize;
    // From fine pixels back to stored ones, then outwards by the margin, as the box must surround
    // the margin too: a bearing of 12 becomes 4 - 8 = -4 pixels.
    const float left = float(face->glyph->bitmap_left) / fine - letterReach;
    const float top = float(face->glyph->bitmap_top) / fine + letterReach;
    return {page.Picture,
            {float(x) / side, 1 - float(y + height) / side, float(width) / side, float(height) / side},
            {left / em, (top - float(height)) / em, float(width) / em, float(height) / em},
            false};
}

namespace {

// The emoji font holds pictures of one size.
FloatPicture LoadEmoji(FT_Face face, uint32_t index) {
    if (face == nullptr || face->num_fixed_sizes < 1 || FT_Select_Size(face, 0) != 0 ||
        FT_Load_Glyph(face, index, FT_LOAD_COLOR) != 0)
        return {};
    const FT_Bitmap& drawn = face->glyph->bitmap;
    if (drawn.pixel_mode != FT_PIXEL_MODE_BGRA)
        return {};
    FloatPicture picture(int(drawn.width), int(drawn.rows));
    for (int y = 0; y < picture.Height; ++y) {
        // FreeType stores blue, green, red and opacity in this order, so the first and third bytes
        // change places.
        const uint8_t* row = drawn.buffer + y * drawn.pitch;
        for (int x = 0; x < picture.Width; ++x) // already multiplied by their opacity
            picture.At(x, y) = glm::vec4(row[4 * x + 2], row[4 * x + 1], row[4 * x], row[4 * x + 3]) / 255.0f;
    }
    return picture;
}

}

Fonts::Drawn Fonts::DrawEmoji(uint32_t index) {
    FT_Face face = Face(Kind::Pictures).Drawer();
    const FloatPicture picture = LoadEmoji(face, index);
    if (picture.IsEmpty())
        return {};
    // LoadEmoji has left its size and glyph in the face; they must be read before anything else is
    // loaded.
    const float em = float(face->size->metrics.y_ppem);
    const Rectangle box{float(face->glyph->bitmap_left) / em,
                        float(face->glyph->bitmap_top - picture.Height) / em, float(picture.Width) / em,
                        float(picture.Height) / em};
    // Keeps the proportions: a picture of 136 x 128 becomes 77 x 72.
    const int width = int(std::lround(float(emojiHeight * picture.Width) / float(picture.Height)));
    const Bitmap small = picture.Resized(width, emojiHeight).ToBitmap();

    int x = 0, y = 0;
    // The pixel left free on each side keeps a neighbour's colours out when the texture is read
    // between pixels. The part returned below leaves this border out.
    Page& page = FindRoom(width + 2, emojiHeight + 2, true, x, y);
    page.Picture->ReplacePart(small, x + 1, y + 1);
    const float side = float(page.Side);
    return {
        page.Picture,
        {float(x + 1) / side, 1 - float(y + 1 + emojiHeight) / side, float(width) / side, emojiHeight / side},
        box,
        true};
}

// Places are handed out once and never taken back. A row that is too short for the width is
// closed, and the next begins below its tallest picture; when the height no longer fits, a new
// page begins. Earlier pages stay, since drawn letters still point to them.
Fonts::Page& Fonts::FindRoom(int width, int height, bool colourful, int& x, int& y) {
    Page* page = nullptr;
    for (const auto& candidate : _pages)
        if (candidate->IsColourful == colourful)
            page = candidate.get(); // the latest; the others are full
    if (page != nullptr && page->NextX + width > page->Side) {
        page->NextX = 0;
        page->NextY += page->RowHeight;
        page->RowHeight = 0;
    }
    if (page == nullptr || page->NextY + height > page->Side) {
        page = _pages.emplace_back(std::make_unique<Page>()).get();
        page->IsColourful = colourful;
        page->Side = colourful ? emojiPage : letterPage;
        page->Picture = colourful ? std::make_shared<Texture>(Bitmap(page->Side, page->Side))
                                  : Texture::Coverage(page->Side, page->Side);
    }
    x = page->NextX;
    y = page->NextY;
    page->NextX += width;
    page->RowHeight = std::max(page->RowHeight, height);
    return *page;
}

Bitmap Fonts::Paint(std::string_view text, int height) {
    std::vector<Placed> letters;
    Set(text, 0, true, letters);
    float width = 0;
    for (const Placed& letter : letters)
        width += letter.Advance;
    if (letters.empty() || height <= 0)
        return {};

    // Pictures fill the height; letters get the room that capitals take.
    const bool isPicture =
        std::ranges::all_of(letters, [](const Placed& l) { return l.Face == Kind::Pictures; });
    // A height of 90 gives letters an em of 100 with the baseline 82 pixels from the top; a height
    // of 94 gives pictures an em of 80 and a baseline at 76. Mixed text is measured as letters.
    const float em = isPicture ? float(height) / 1.175f : float(height) / 0.9f;
    const float baseline = isPicture ? 0.95f * em : 0.82f * em;
    // Checked in floats before the canvas takes any memory. Text narrower than one em counts as
    // one em wide.
    if (std::max(width, 1.f) * em * float(height) > mostPaintedPixels) {
        Log::Error("\"{:.40}\" is too large to be painted {} pixels high", text, height);
        return {};
    }
    FloatPicture canvas(std::max(1, int(std::ceil(width * em))), height);
    float pen = 0;
    for (const Placed& letter : letters) {
        FT_Face face = Face(letter.Face).Drawer();
        if (letter.Face == Kind::Pictures) {
            if (const FloatPicture picture = LoadEmoji(face, letter.Index); !picture.IsEmpty()) {
                // The emoji come in one fixed size, so both the picture and its offsets are scaled
                // to the em wanted here.
                const float scale = em / float(face->size->metrics.y_ppem);
                canvas.Draw(picture.Resized(int(std::lround(float(picture.Width) * scale)),
                                            int(std::lround(float(picture.Height) * scale))),
                            int(std::lround(pen + float(face->glyph->bitmap_left) * scale)),
                            int(std::lround(baseline - float(face->glyph->bitmap_top) * scale)));
            }
        } else if (face != nullptr && FT_Set_Pixel_Sizes(face, 0, unsigned(std::lround(em))) == 0 &&
                   FT_Load_Glyph(face, letter.Index, FT_LOAD_NO_HINTING | FT_LOAD_RENDER) == 0) {
            const FT_Bitmap& drawn = face->glyph->bitmap;
            // The coverage goes into all four channels, which is white already multiplied by its
            // opacity, as the emoji pictures are.
            FloatPicture picture(int(drawn.width), int(drawn.rows));
            for (int y = 0; y < picture.Height; ++y)
                for (int x = 0; x < picture.Width; ++x)
                    picture.At(x, y) = glm::vec4(float(drawn.buffer[y * drawn.pitch + x]) / 255);
            canvas.Draw(picture, int(std::lround(pen)) + face->glyph->bitmap_left,
                        int(std::lround(baseline)) - face->glyph->bitmap_top);
        }
        // Moves on even if nothing was drawn, so blanks and missing glyphs keep their room.
        pen += letter.Advance * em;
    }
    return canvas.ToBitmap();
}

}
