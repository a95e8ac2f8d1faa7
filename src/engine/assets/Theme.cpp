/*
 * Reads named values and puts them in place of the @Names in other texts. Each value is filled in
 * before it is stored, so it can use only those above it, and FillIn needs no recursion.
 */
#include "engine/assets/Theme.h"

#include "engine/assets/AuthoredFile.h"
#include "engine/base/Errors.h"

#include <fmt/format.h>

namespace Engine {
namespace {

// Values may be made of values, which doubles their length with every line of a hostile file.
constexpr size_t LongestText = 1 << 16;

bool IsCapital(char c) {
    return c >= 'A' && c <= 'Z';
}
bool IsPartOfName(char c) {
    return IsCapital(c) || (c >= 'a' && c <= 'z') || (c >= '0' && c <= '9') || c == '_';
}

}

Theme Theme::Read(std::string fileName, std::string text) {
    Theme theme;
    const auto file = AuthoredFile::Parse(std::move(fileName), std::move(text), {});
    if (file == nullptr)
        return theme;
    for (const XmlElement& group : file->Root().Children())
        group.ReadAttributes([&](std::string_view name, std::string_view value) {
            // FillIn takes an @ for a name only before a capital, so other values could never be
            // reached.
            if (!IsCapital(name.front()))
                throw FormatError("the name of a value starts with a capital letter");
            if (!theme._values.emplace(name, theme.FillIn(value)).second)
                throw DuplicateKeyError("the theme has a value of this name already");
        });
    return theme;
}

std::string Theme::FillIn(std::string_view text) const {
    std::string filled;
    for (size_t i = 0; i < text.size();) {
        // The space stands for the end of the text, where an @ is plain text.
        const char next = i + 1 < text.size() ? text[i + 1] : ' ';
        const bool isInWord = i > 0 && IsPartOfName(text[i - 1]); // as in a mail address
        if (text[i] != '@' || !IsCapital(next) || isInWord) {
            filled += text[i];
            // A doubled @ gives a single one and keeps the name after it as text: "@@Red" becomes
            // "@Red".
            i += text[i] == '@' && next == '@' ? 2 : 1;
            continue;
        }
        const size_t begin = ++i;
        // The name runs as far as it can, so "@Red2" asks for Red2 and not for Red.
        while (i < text.size() && IsPartOfName(text[i]))
            ++i;
        const std::string_view name = text.substr(begin, i - begin);
        const auto found = _values.find(name);
        if (found == _values.end())
            throw KeyNotFoundError(fmt::format("the theme has no value {}", name));
        filled += found->second;
        if (filled.size() > LongestText)
            throw OverflowError("the theme's values make it too long");
    }
    return filled;
}

}
