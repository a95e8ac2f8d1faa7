/*
 * Compares folded copies of two texts, in which case and Latin accents are gone, and falls back on
 * the raw bytes when those are equal.
 */
#include "engine/base/AlphabeticalOrder.h"

#include "engine/base/Letters.h"
#include "engine/base/Utf8.h"

#include <string>

namespace Engine {
namespace {

// What U+00C0 to U+00FF are filed under.
constexpr std::string_view PlainLetters = "aaaaaaaceeeeiiiidnooooo*ouuuuyts"
                                          "aaaaaaaceeeeiiiidnooooo/ouuuuyty";

std::string FiledUnder(std::string_view text) {
    std::string plain;
    for (size_t place = 0; place < text.size();) {
        const char32_t letter = Utf8::Read(text, place);
        // U+00C9 (É) is at index 9, an "e".
        Utf8::Append(plain,
                     letter >= 0xC0 && letter <= 0xFF ? char32_t(PlainLetters[letter - 0xC0]) : letter);
    }
    return ToLower(plain);
}

}

bool ComesBefore(std::string_view a, std::string_view b) {
    const auto order = FiledUnder(a) <=> FiledUnder(b);
    // Keeps "Ete" and "ete" in a fixed order.
    return order != 0 ? order < 0 : a < b;
}

}
