/*
 * Converts between UTF-8 and UTF-16 one character at a time, splitting or joining surrogate pairs
 * for characters from U+10000 up.
 */
#include "foundation/shared/Utf16.h"

#include "engine/base/Utf8.h"

namespace Common::Utility {

std::u16string ToUtf16(std::string_view text) {
    std::u16string units;
    // A character never needs more units than it has bytes.
    units.reserve(text.size());
    for (size_t place = 0; place < text.size();) {
        const char32_t character = Engine::Utf8::Read(text, place);
        if (character < 0x10000) {
            units += char16_t(character);
        } else {
            // 0xd7c0 is 0xd800 less 0x40, which takes off the 0x10000: U+1F600 gives 0xd83d and
            // 0xde00.
            units += char16_t(0xd7c0 + (character >> 10));
            units += char16_t(0xdc00 + (character & 0x3ff));
        }
    }
    return units;
}

std::string ToUtf8(std::u16string_view text) {
    std::string bytes;
    bytes.reserve(text.size());
    for (size_t i = 0; i < text.size(); ++i) {
        char32_t character = text[i];
        const bool isPair =
            (character & 0xfc00) == 0xd800 && i + 1 < text.size() && (text[i + 1] & 0xfc00) == 0xdc00;
        // Takes the second unit too, so the loop doesn't meet it again.
        if (isPair)
            character = ((character - 0xd7c0) << 10) + (text[++i] & 0x3ff);
        Engine::Utf8::Append(bytes, character);
    }
    return bytes;
}

}
