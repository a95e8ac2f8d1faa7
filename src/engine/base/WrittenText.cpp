#include "engine/base/WrittenText.h"

#include "engine/base/Utf8.h"

#include <utf8proc.h>

namespace Engine::WrittenText {
namespace {

// Spaces of any width, controls, and the fillers and joiners that have no shape of their own.
bool IsInvisible(char32_t character) {
    const utf8proc_property_t& property = *utf8proc_get_property(utf8proc_int32_t(character));
    const bool isSpace =
        property.category >= UTF8PROC_CATEGORY_ZS && property.category <= UTF8PROC_CATEGORY_ZP;
    return isSpace || property.category == UTF8PROC_CATEGORY_CC || property.ignorable;
}

}

size_t Next(std::string_view text, size_t place) {
    if (place >= text.size())
        return text.size();
    utf8proc_int32_t state = 0;
    char32_t last = Utf8::Read(text, place);
    while (place < text.size()) {
        size_t behind = place;
        const char32_t character = Utf8::Read(text, behind);
        if (utf8proc_grapheme_break_stateful(utf8proc_int32_t(last), utf8proc_int32_t(character), &state))
            break;
        last = character;
        place = behind;
    }
    return place;
}

// Where a letter begins is known only from the start: flags are made of pairs.
size_t Previous(std::string_view text, size_t place) {
    size_t letter = 0;
    for (size_t next = 0; next < place; next = Next(text, next))
        letter = next;
    return letter;
}

bool IsBlank(std::string_view text) {
    for (size_t place = 0; place < text.size();)
        if (!IsInvisible(Utf8::Read(text, place)))
            return false;
    return true;
}

std::string_view WithoutBlankEnds(std::string_view text) {
    size_t begin = 0, end = 0;
    for (size_t letter = 0; letter < text.size();) {
        const size_t next = Next(text, letter);
        if (!IsBlank(text.substr(letter, next - letter)))
            end = next;
        else if (end == 0)
            begin = next;
        letter = next;
    }
    return text.substr(begin, std::max(begin, end) - begin);
}

}
