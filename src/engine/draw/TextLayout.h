#pragma once

#include "engine/draw/Geometry.h"
#include "engine/math/Rectangle.h"

#include <cstdint>
#include <limits>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

class Texture;

struct TextStyle {
    enum class Across { Left, Centre, Right };
    enum class Down { Top, Middle, Bottom };

    float Size = 28; // height of the letters' square, in layout units
    Colour Tint = Colour::White;
    bool Bold = false;
    Across Horizontal = Across::Left;
    Down Vertical = Down::Top;
    bool Wrap = true;       // break lines that are too long for the area
    bool Marks = true;      // read <b>, <size=n> and <color=#RRGGBB>; text fields switch this off
    float LineSpacing = 1;  // distance of lines, as a factor
    float SmallestSize = 0; // above 0: shrink the text down to this until it fits the area

    float OutlineWidth = 0; // in layout units, outward
    Colour OutlineColour = Colour::Black;
    glm::vec2 ShadowOffset{0, 0}; // none when (0, 0)
    Colour ShadowColour{0, 0, 0, 0.5f};
};

// A text set into lines. Sizes come from the fonts' own measures, so they are the same on every machine and
// need neither a window nor a graphics card.
class TextLayout {
public:
    static constexpr float Unlimited = std::numeric_limits<float>::infinity();

    TextLayout() = default;
    // The text stands in `area`, whose coordinates its geometry uses. It may stick out when it does not fit.
    TextLayout(std::string_view text, const TextStyle& style, const Rectangle& area);

    // The width and height that the text would like to have, at most `width` wide when it wraps.
    static glm::vec2 Measure(std::string_view text, const TextStyle& style, float width = Unlimited);

    // What the lines take.
    glm::vec2 Size() const { return _size; }
    int LineCount() const { return int(_lines.size()); }
    // Smaller than the style's when it was shrunk to fit, as a factor.
    float Scale() const { return _scale; }

    // For text fields. Places count bytes of the text; (x, y) is the caret's lower end.
    glm::vec2 CaretAt(size_t place) const;
    size_t PlaceAt(glm::vec2 point) const;
    float LineHeight() const;

    // What to draw: one piece for each texture that holds letters, in this order. Letters are drawn when they
    // are first asked for.
    struct Piece {
        std::shared_ptr<Texture> Letters;
        Geometry Shape;
        bool IsColourful = false; // pictures such as emoji; else drawn with the shader "Text"
    };
    const std::vector<Piece>& Pieces() const;

private:
    struct Glyph {
        uint8_t Face = 0;
        bool BreaksBefore = false; // a line may begin here
        bool Clings = false;       // a stop or closing bracket: not first in a line even when a word is cut
        bool IsBlank = false;
        uint32_t Index = 0;
        uint32_t Place = 0;
        float Size = 0; // of the letter's square
        float Advance = 0;
        glm::vec2 Shift{0, 0};
        float X = 0;
        Colour Tint;
    };
    struct Line {
        size_t FirstGlyph = 0, EndOfGlyphs = 0;
        size_t FirstPlace = 0, EndOfPlaces = 0;
        float X = 0, Baseline = 0, Width = 0, Ascent = 0, Descent = 0;
    };
    // A stretch of text between two line breaks of the writer.
    struct Paragraph {
        size_t FirstGlyph = 0, EndOfGlyphs = 0;
        size_t FirstPlace = 0, EndOfPlaces = 0;
        float Size = 0; // of letters typed into it while it is empty
    };

    void Read(std::string_view text);
    void BreakLines(float width);
    void AddLine(const Paragraph& paragraph, size_t begin, size_t end);
    void Align(const Rectangle& area);
    void AddLetters(glm::vec2 shift, float growth, const Colour* colour) const;

    std::vector<Glyph> _glyphs;
    std::vector<Paragraph> _paragraphs;
    std::vector<Line> _lines;
    TextStyle _style;
    glm::vec2 _size{0, 0};
    float _scale = 1;
    mutable std::vector<Piece> _pieces;
    mutable bool _isDrawn = false;
};

}
