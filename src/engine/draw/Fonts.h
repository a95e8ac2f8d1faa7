#pragma once

#include "engine/draw/Bitmap.h"
#include "engine/math/Rectangle.h"

#include <array>
#include <cstdint>
#include <memory>
#include <string_view>
#include <unordered_map>
#include <vector>

namespace Engine {
class Texture;
}

namespace Engine::Detail {

class FontFace;

// The fonts of the game and the textures that hold the letters drawn so far. All lengths are in ems: a letter
// of a text of size 30 is 30 times as large.
class Fonts {
public:
    enum class Kind : uint8_t { Regular, Bold, Pictures };

    // A letter as the font sets it: where it came from in the text, how far it moves on.
    struct Placed {
        Kind Face = Kind::Regular;
        uint32_t Index = 0;
        uint32_t Place = 0;
        float Advance = 0;
        glm::vec2 Shift{0, 0};
    };
    // The place of a letter's picture in its texture. Letters are stored as distances to their edge: 0.5 on
    // it, and 1 or 0 at `EdgeReach` ems inside or outside.
    struct Drawn {
        std::shared_ptr<Texture> Page; // none for blanks
        Rectangle Part;
        Rectangle Box; // around the pen, y up
        bool IsColourful = false;
    };
    static constexpr float EdgeReach = 8.0f / 56;

    // Lines of text are this high and deep; capital letters stand in the middle.
    static constexpr float Ascent = 0.97f;
    static constexpr float Descent = 0.23f;

    static Fonts& Get();

    // Adds the letters of a piece of text that has no line breaks.
    void Set(std::string_view text, uint32_t place, bool bold, std::vector<Placed>& letters);
    const Drawn& Draw(Kind face, uint32_t index);

    // A short text as a picture, `height` pixels high: emoji in their own colours, letters white.
    Bitmap Paint(std::string_view text, int height);

private:
    struct Page;

    Fonts();
    ~Fonts();
    FontFace& Face(Kind kind) { return *_faces[size_t(kind)]; }
    void SetRun(std::string_view text, uint32_t place, Kind kind, std::vector<Placed>& letters);
    Drawn DrawLetter(Kind face, uint32_t index);
    Drawn DrawEmoji(uint32_t index);
    // Room for a picture of this size, in pixels from the upper left.
    Page& FindRoom(int width, int height, bool colourful, int& x, int& y);

    std::array<std::unique_ptr<FontFace>, 3> _faces;
    std::unordered_map<uint64_t, Drawn> _drawn;
    std::vector<std::unique_ptr<Page>> _pages;
};

}
