/*
 * Sets marked text into lines and builds the geometry that draws it. Read turns the text into
 * glyphs and paragraphs once; BreakLines then spreads the glyphs over lines through AddLine, as
 * often as the search for a fitting scale asks. Align moves the finished lines into the area, so
 * it must come last and run once. Glyph sizes and advances are stored unscaled, and whoever uses
 * them multiplies by `_scale`. Pieces builds the geometry on the first request and keeps it.
 */
#include "engine/draw/TextLayout.h"

#include "engine/base/Utf8.h"
#include "engine/draw/Fonts.h"
#include "engine/draw/Texture.h"

#include <algorithm>
#include <charconv>
#include <optional>

namespace Engine {

using Detail::Fonts;

namespace {

// Marks may stand inside each other; the innermost holds.
struct Look {
    bool Bold = false;
    float Size = 0;
    Colour Tint;
};

// An opened mark with the look from before it, to which its closing mark returns.
struct Mark {
    enum class Kind { Bold, Size, Tint };
    Kind What;
    Look Before;
};

// What stands between < and > as a mark, applied to `look`. False: it is no mark, so the player sees it as
// written.
bool Apply(std::string_view mark, Look& look, std::vector<Mark>& open) {
    // A closing mark runs through the same branches as an opening one, only to find its kind; its
    // missing value is no error.
    const bool closes = mark.starts_with('/');
    if (closes)
        mark.remove_prefix(1);
    const size_t equals = mark.find('=');
    const std::string_view name = mark.substr(0, equals);
    std::string_view value = equals == std::string_view::npos ? "" : mark.substr(equals + 1);
    if (value.size() >= 2 && value.front() == value.back() && (value.front() == '"' || value.front() == '\''))
        value = value.substr(1, value.size() - 2);

    // Work on a copy, so that a refused mark leaves `look` as it was.
    Look changed = look;
    Mark::Kind kind = Mark::Kind::Bold;
    if (name == "b") {
        changed.Bold = true;
    } else if (name == "size") {
        kind = Mark::Kind::Size;
        const auto [end, error] = std::from_chars(value.data(), value.data() + value.size(), changed.Size);
        // Written as !(Size > 0) rather than Size <= 0 so that it also refuses "nan", which
        // from_chars accepts.
        if (!closes && (error != std::errc() || !(changed.Size > 0) || changed.Size > 1000))
            return false;
    } else if (name == "color") {
        kind = Mark::Kind::Tint;
        const std::optional<Colour> colour = Colour::Parse(value);
        if (!closes && !colour)
            return false;
        changed.Tint = colour.value_or(look.Tint);
    } else {
        return false;
    }
    if (!closes) {
        open.push_back({kind, look});
        look = changed;
        return true;
    }
    // The search runs from the innermost mark outward, and only the closed property goes back.
    // Marks may thus cross: in <b><size=40>x</b>y</size> the y is no longer bold but still has
    // size 40.
    const auto opened =
        std::find_if(open.rbegin(), open.rend(), [&](const Mark& m) { return m.What == kind; });
    if (opened == open.rend())
        return false;
    if (kind == Mark::Kind::Bold)
        look.Bold = opened->Before.Bold;
    else if (kind == Mark::Kind::Size)
        look.Size = opened->Before.Size;
    else
        look.Tint = opened->Before.Tint;
    // A reverse iterator's base() points one element further on, hence the step before it.
    open.erase(std::next(opened).base());
    return true;
}

// Scripts that are written without blanks between words. Korean has them, and its words stay whole.
bool IsBlock(char32_t c) {
    // Hangul syllables begin at U+AC00 and lie outside all these ranges. The last range takes in
    // emoji and the rarer ideographs.
    return (c >= 0x2e80 && c <= 0x9fff) || (c >= 0xf900 && c <= 0xfaff) || (c >= 0xfe30 && c <= 0xfe4f) ||
           (c >= 0xff00 && c <= 0xffef) || (c >= 0x1f000 && c <= 0x3ffff);
}

// Serves twice: MayBreakBetween allows no break before these, and Read sets Clings from it for
// words that must be cut.
constexpr std::u32string_view neverFirst = U"!%),.:;?]}"
                                           U"°’”…‰′″℃、。々〉》」』】〕〗〞ぁぃぅぇぉっゃゅょゎ゛゜ゝゞァィゥ"
                                           U"ェォッャュョヮヵヶ・ーヽヾ！％），．：；？］｝～";
constexpr std::u32string_view neverLast = U"$([{£¥‘“〈《「『【〔〖〝＄（［｛￡￥";

// The order of the tests counts. A blank never begins a line, so a row of blanks stays together at
// the end of one; after a blank anything may begin a line, even a stop. 0x200b is the blank of no
// width, which marks a permitted break.
bool MayBreakBetween(char32_t before, char32_t after) {
    if (after == ' ')
        return false; // blanks hang over the end of the line
    if (before == ' ' || before == 0x200b)
        return true;
    if (neverFirst.contains(after) || neverLast.contains(before))
        return false;
    return IsBlock(before) || IsBlock(after) || before == '-';
}

}

TextLayout::TextLayout(std::string_view text, const TextStyle& style, const Rectangle& area) : _style(style) {
    Read(text);
    // Without wrapping no line is broken for its width, yet `fits` still compares with the area,
    // so a single long line can shrink too.
    const float width = style.Wrap ? area.Width : Unlimited;
    BreakLines(width);
    const auto fits = [&] { return _size.x <= area.Width + 0.01f && _size.y <= area.Height + 0.01f; };
    // Halves the range between a scale that is too large and one taken as small enough. From 28
    // down to 14 it starts with 0.5 to 1 and after seven steps is exact to 0.5 / 128. The lower
    // end is never tested: text that does not fit even there keeps that scale and sticks out.
    if (style.SmallestSize > 0 && style.SmallestSize < style.Size && !fits()) {
        float tooLarge = 1;
        float smallEnough = style.SmallestSize / style.Size;
        for (int i = 0; i < 7; ++i) {
            _scale = (tooLarge + smallEnough) / 2;
            BreakLines(width);
            (fits() ? smallEnough : tooLarge) = _scale;
        }
        // The last scale tried may have been too large, so the lines are broken once more with the
        // one that is kept.
        _scale = smallEnough;
        BreakLines(width);
    }
    Align(area);
}

// Neither shrinks nor aligns: the scale stays 1 and SmallestSize has no effect.
glm::vec2 TextLayout::Measure(std::string_view text, const TextStyle& style, float width) {
    TextLayout layout;
    layout._style = style;
    layout.Read(text);
    layout.BreakLines(style.Wrap ? width : Unlimited);
    return layout._size;
}

void TextLayout::Read(std::string_view text) {
    Look look{_style.Bold, _style.Size, _style.Tint};
    std::vector<Mark> open;
    std::vector<Fonts::Placed> letters;
    Paragraph paragraph;
    paragraph.Size = look.Size;
    // The last character set in this paragraph, 0 at its start. It outlasts a change of look, so
    // breaks are judged across marks as well.
    char32_t before = 0;

    const auto addLetters = [&](size_t begin, size_t end) {
        letters.clear();
        // Only a slice is handed over, together with its offset, as places must count from the
        // start of the whole text.
        Fonts::Get().Set(text.substr(begin, end - begin), uint32_t(begin), look.Bold, letters);
        for (const Fonts::Placed& letter : letters) {
            size_t place = letter.Place;
            const char32_t character = Utf8::Read(text, place);
            // One character may yield several glyphs with the same place, and no line may break
            // between them. The size is compared first, so that back() is not asked while the
            // paragraph has no glyph.
            const bool isNewPlace =
                _glyphs.size() == paragraph.FirstGlyph || _glyphs.back().Place != letter.Place;
            _glyphs.push_back(
                {.Face = uint8_t(letter.Face),
                 .BreaksBefore = isNewPlace && before != 0 && MayBreakBetween(before, character),
                 .Clings = neverFirst.contains(character),
                 .IsBlank = character == ' ',
                 .Index = letter.Index,
                 .Place = letter.Place,
                 .Size = look.Size,
                 .Advance = letter.Advance,
                 .Shift = letter.Shift,
                 .Tint = look.Tint});
            before = character;
        }
    };
    const auto endParagraph = [&](size_t place, size_t next) {
        paragraph.EndOfGlyphs = _glyphs.size();
        paragraph.EndOfPlaces = place;
        _paragraphs.push_back(paragraph);
        // The next paragraph starts with the current look, since marks stay open across line
        // breaks.
        paragraph = {_glyphs.size(), 0, next, 0, look.Size};
        before = 0;
    };

    size_t begin = 0;
    size_t at = 0;
    while (at < text.size()) {
        const char c = text[at];
        if (c == '\n' || c == '\r') {
            addLetters(begin, at);
            // "\r\n" is one break of two bytes; taken singly it would give an extra empty line.
            const size_t next = at + (text.substr(at, 2) == "\r\n" ? 2 : 1);
            endParagraph(at, next);
            begin = at = next;
            continue;
        }
        const size_t close = c == '<' && _style.Marks ? text.find('>', at) : std::string_view::npos;
        if (close != std::string_view::npos) {
            // The letters before the mark still need the old look, so the new one waits until
            // addLetters has set them.
            Look changed = look;
            if (Apply(text.substr(at + 1, close - at - 1), changed, open)) {
                addLetters(begin, at);
                look = changed;
                begin = at = close + 1;
                // While the paragraph has no glyph, its size follows the marks; an empty line
                // after <size=40> is thus as high as size 40 asks.
                if (_glyphs.size() == paragraph.FirstGlyph)
                    paragraph.Size = look.Size;
                continue;
            }
        }
        ++at;
    }
    addLetters(begin, text.size());
    // Runs even without any text, so an empty text has one line for the caret, and a final line
    // break opens an empty line.
    endParagraph(text.size(), text.size());
}

// Fills each line as far as it goes and starts over from empty lines, so it can be repeated with
// another `_scale`.
void TextLayout::BreakLines(float width) {
    _lines.clear();
    _size = {0, 0};
    for (const Paragraph& paragraph : _paragraphs) {
        size_t begin = paragraph.FirstGlyph;
        size_t breakable = begin; // the latest glyph that a line may begin with
        float x = 0;
        for (size_t i = begin; i < paragraph.EndOfGlyphs; ++i) {
            const Glyph& glyph = _glyphs[i];
            if (glyph.BreaksBefore)
                breakable = i;
            const float advance = glyph.Advance * glyph.Size * _scale;
            // Blanks may hang over the edge. The test i > begin leaves at least one glyph in each
            // line, so a very narrow area cannot stop the loop from moving on.
            if (x + advance > width + 0.01f && !glyph.IsBlank && i > begin) {
                // A word longer than the line is cut where it must be.
                const size_t cut = glyph.Clings && i - 1 > begin ? i - 1 : i;
                // Prefers the last permitted break. Otherwise the word is cut here, or one glyph
                // earlier when a stop would begin the line, so that the stop takes its neighbour
                // along.
                const size_t end = breakable > begin ? breakable : cut;
                AddLine(paragraph, begin, end);
                begin = breakable = end;
                x = 0;
                // Glyphs after the break move to the new line and count there. With advances of 20
                // and width 100, "ab cdef" overflows at e: the line ends after the blank, and c
                // and d begin the next one with 40.
                for (size_t j = end; j < i; ++j)
                    x += _glyphs[j].Advance * _glyphs[j].Size * _scale;
            }
            x += advance;
        }
        AddLine(paragraph, begin, paragraph.EndOfGlyphs);
    }
}

// Adds to `_size` and places the line below those before it, so lines must come from top to
// bottom.
void TextLayout::AddLine(const Paragraph& paragraph, size_t begin, size_t end) {
    Line line{begin, end};
    // The paragraph's own bounds hold at its ends: marks may stand there, and an empty paragraph
    // has no glyph to ask.
    line.FirstPlace = begin == paragraph.FirstGlyph ? paragraph.FirstPlace : _glyphs[begin].Place;
    line.EndOfPlaces = end == paragraph.EndOfGlyphs ? paragraph.EndOfPlaces : _glyphs[end].Place;
    // Stays 0 when there are glyphs, so that the largest of them decides the height.
    float size = begin == end ? paragraph.Size : 0;
    float x = 0;
    for (size_t i = begin; i < end; ++i) {
        Glyph& glyph = _glyphs[i];
        glyph.X = x;
        x += glyph.Advance * glyph.Size * _scale;
        // Blanks count once a letter follows them. Those at the end do not, which keeps centred
        // and right-aligned lines in place; a blank alone in its line does count.
        if (!glyph.IsBlank || begin + 1 == end)
            line.Width = x;
        size = std::max(size, glyph.Size);
    }
    line.Ascent = Fonts::Ascent * size * _scale;
    line.Descent = Fonts::Descent * size * _scale;
    const float height = line.Ascent + line.Descent;
    _size.x = std::max(_size.x, line.Width);
    _size.y += _lines.empty() ? height : height * _style.LineSpacing;
    // y points up, so lines go below 0. With ascent 24, descent 8 and spacing 1 the baselines are
    // -24 and -56.
    line.Baseline = line.Descent - _size.y; // from the upper edge of the first line
    _lines.push_back(line);
}

void TextLayout::Align(const Rectangle& area) {
    // Below 0 when the text is too high; in the middle it then sticks out equally above and below.
    const float spare = area.Height - _size.y;
    float top = area.Top();
    if (_style.Vertical == TextStyle::Down::Middle)
        top -= spare / 2;
    else if (_style.Vertical == TextStyle::Down::Bottom)
        top -= spare;
    for (Line& line : _lines) {
        // Adds to what AddLine left, so a second call would move the lines twice.
        line.Baseline += top;
        line.X = area.X;
        if (_style.Horizontal == TextStyle::Across::Centre)
            line.X += (area.Width - line.Width) / 2;
        else if (_style.Horizontal == TextStyle::Across::Right)
            line.X += area.Width - line.Width;
    }
}

// From the style alone; sizes set by marks do not count.
float TextLayout::LineHeight() const {
    return (Fonts::Ascent + Fonts::Descent) * _style.Size * _scale;
}

glm::vec2 TextLayout::CaretAt(size_t place) const {
    if (_lines.empty())
        return {0, 0};
    // The caret's line is the last one that starts at or before the place. A place where a line
    // was broken therefore belongs to the start of the lower line.
    const auto after =
        std::ranges::find_if(_lines, [&](const Line& line) { return line.FirstPlace > place; });
    const Line& line = after == _lines.begin() ? _lines.front() : *std::prev(after);
    float x = 0;
    // Ends at the right edge of the last glyph before the place.
    for (size_t i = line.FirstGlyph; i < line.EndOfGlyphs && _glyphs[i].Place < place; ++i)
        x = _glyphs[i].X + _glyphs[i].Advance * _glyphs[i].Size * _scale;
    return {line.X + x, line.Baseline - line.Descent};
}

size_t TextLayout::PlaceAt(glm::vec2 point) const {
    if (_lines.empty())
        return 0;
    // Lines run downward, so the first whose lower edge is not above the point is the one. Points
    // above the text get the first line, points below it the last.
    const auto found = std::ranges::find_if(
        _lines, [&](const Line& line) { return point.y >= line.Baseline - line.Descent; });
    const Line& line = found == _lines.end() ? _lines.back() : *found;
    // The middle of a glyph decides: at x 10 with an advance of 20, a point at 18 gives the place
    // before it, one at 22 goes on to the next.
    for (size_t i = line.FirstGlyph; i < line.EndOfGlyphs; ++i)
        if (point.x < line.X + _glyphs[i].X + _glyphs[i].Advance * _glyphs[i].Size * _scale / 2)
            return _glyphs[i].Place;
    // A line that was broken ends before the character that begins the next one.
    const bool isLastOfParagraph = &line == &_lines.back() || (&line + 1)->FirstGlyph != line.EndOfGlyphs ||
                                   (&line + 1)->FirstPlace != line.EndOfPlaces;
    // In a broken line EndOfPlaces is already the start of the next one, and CaretAt would put the
    // caret there. Hence the place before its last glyph, often the hanging blank.
    return isLastOfParagraph || line.EndOfGlyphs == line.FirstGlyph ? line.EndOfPlaces
                                                                    : _glyphs[line.EndOfGlyphs - 1].Place;
}

const std::vector<TextLayout::Piece>& TextLayout::Pieces() const {
    if (_isDrawn)
        return _pieces;
    _isDrawn = true;
    // Layers are added from back to front. The shadow gets the outline's width too, so that it
    // matches the outlined letters.
    if (_style.ShadowOffset != glm::vec2(0) && _style.ShadowColour.A > 0)
        AddLetters(_style.ShadowOffset, _style.OutlineWidth, &_style.ShadowColour);
    if (_style.OutlineWidth > 0 && _style.OutlineColour.A > 0)
        AddLetters({0, 0}, _style.OutlineWidth, &_style.OutlineColour);
    AddLetters({0, 0}, 0, nullptr);
    return _pieces;
}

// One layer of the text: with a colour it is the shadow or the outline, `growth` thicker than the letters.
void TextLayout::AddLetters(glm::vec2 shift, float growth, const Colour* colour) const {
    // A layer may join only the last piece there is. Had the shadow left pieces A and B, a letter
    // from A's texture must open a third piece, or it would be drawn beneath B.
    const size_t firstPiece = _pieces.empty() ? 0 : _pieces.size() - 1;
    for (const Line& line : _lines) {
        for (size_t i = line.FirstGlyph; i < line.EndOfGlyphs; ++i) {
            const Glyph& glyph = _glyphs[i];
            if (glyph.IsBlank)
                continue;
            const Fonts::Drawn& drawn = Fonts::Get().Draw(Fonts::Kind(glyph.Face), glyph.Index);
            // Emoji have neither outline nor shadow; glyphs without a page have nothing to draw.
            if (!drawn.Page || (drawn.IsColourful && colour != nullptr))
                continue;
            auto piece = std::find_if(_pieces.begin() + long(firstPiece), _pieces.end(),
                                      [&](const Piece& p) { return p.Letters == drawn.Page; });
            if (piece == _pieces.end())
                piece = _pieces.insert(piece, {drawn.Page, {}, drawn.IsColourful});

            // The outline's growth is divided by this size, so it keeps its width in layout units
            // when the text shrinks. The shadow's shift is not scaled either.
            const float size = glyph.Size * _scale;
            const glm::vec2 pen = glm::vec2(line.X + glyph.X, line.Baseline) + glyph.Shift * size + shift;
            Colour tint = colour != nullptr ? *colour : glyph.Tint;
            // Faded letters fade their shadow and outline with them.
            if (colour != nullptr)
                tint.A *= glyph.Tint.A;
            // White leaves the picture its own colours; only the transparency is taken over.
            if (drawn.IsColourful)
                tint = Colour::White.WithAlpha(tint.A);
            // How the shader "Text" takes the weight of the strokes: the value at which they begin, and how
            // far they fade.
            const glm::vec3 weight{0.5f - std::min(growth / size / Fonts::EdgeReach, 0.94f) / 2, 0, 0};
            const auto corner = [&](float x, float y) {
                // The glyph's box is measured in letter squares, so the size turns it into layout
                // units.
                const glm::vec2 place = pen + (drawn.Box.Low() + drawn.Box.Size() * glm::vec2(x, y)) * size;
                return Vertex{glm::vec3(place, 0), drawn.Part.Low() + drawn.Part.Size() * glm::vec2(x, y),
                              tint, weight};
            };
            piece->Shape.AddQuad(corner(0, 0), corner(0, 1), corner(1, 1), corner(1, 0));
        }
    }
}

}
