#include "engine/base/Utf8.h"

namespace Engine::Utf8 {
namespace {

constexpr char32_t broken = 0xfffd;

bool IsTail(char c) {
    return (static_cast<unsigned char>(c) & 0xc0) == 0x80;
}

}

char32_t Read(std::string_view text, size_t& place) {
    const auto first = static_cast<unsigned char>(text[place++]);
    if (first < 0x80)
        return first;
    const int tails = first >= 0xf0 ? 3 : first >= 0xe0 ? 2 : 1;
    if (first < 0xc2 || first > 0xf4 || text.size() - place < size_t(tails))
        return broken;
    char32_t character = first & (0x3fu >> tails);
    for (int i = 0; i < tails; ++i) {
        const char c = text[place + size_t(i)];
        if (!IsTail(c))
            return broken;
        character = character << 6 | (static_cast<unsigned char>(c) & 0x3fu);
    }
    constexpr char32_t smallest[] = {0, 0x80, 0x800, 0x10000};
    const bool isSurrogate = character >= 0xd800 && character <= 0xdfff;
    if (character < smallest[tails] || character > 0x10ffff || isSurrogate)
        return broken;
    place += size_t(tails);
    return character;
}

void Append(std::string& text, char32_t character) {
    if (character > 0x10ffff || (character >= 0xd800 && character <= 0xdfff))
        character = broken;
    const auto tail = [&](int shift) { text += char(0x80 | (character >> shift & 0x3f)); };
    if (character < 0x80) {
        text += char(character);
    } else if (character < 0x800) {
        text += char(0xc0 | character >> 6);
        tail(0);
    } else if (character < 0x10000) {
        text += char(0xe0 | character >> 12);
        tail(6);
        tail(0);
    } else {
        text += char(0xf0 | character >> 18);
        tail(12);
        tail(6);
        tail(0);
    }
}

size_t Next(std::string_view text, size_t place) {
    if (place < text.size())
        Read(text, place);
    return place;
}

size_t Previous(std::string_view text, size_t place) {
    if (place == 0)
        return 0;
    size_t before = place - 1;
    while (before > 0 && place - before < 4 && IsTail(text[before]))
        --before;
    return Next(text, before) == place ? before : place - 1;
}

}
