/*
 * Handles case for A to Z alone, byte by byte, so the other letters of a UTF-8 text stay intact.
 */
#include "engine/base/Letters.h"

#include <algorithm>

namespace Engine {
namespace {

char Lower(char c) {
    return c >= 'A' && c <= 'Z' ? static_cast<char>(c + 'a' - 'A') : c;
}

}

std::string ToLower(std::string_view text) {
    std::string lower(text);
    std::ranges::transform(lower, lower.begin(), Lower);
    return lower;
}

bool EqualIgnoringCase(std::string_view a, std::string_view b) {
    return std::ranges::equal(a, b, {}, Lower, Lower);
}

void ReplaceAll(std::string& text, std::string_view part, std::string_view by) {
    // Searching on behind the inserted text lets `by` contain `part`.
    for (size_t at = text.find(part); at != std::string::npos; at = text.find(part, at + by.size()))
        text.replace(at, part.size(), by);
}

}
