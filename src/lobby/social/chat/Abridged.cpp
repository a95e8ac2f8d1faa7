/*
 * Copies a limited number of code points and turns control characters into spaces: "abcd" limited
 * to 3 gives "abc...", limited to 4 it stays whole.
 */
#include "lobby/social/chat/Abridged.h"

#include "engine/base/Utf8.h"

namespace Social {

std::string Abridged(std::string_view text, int letters, bool keepsLines) {
    std::string kept;
    size_t place = 0;
    for (; letters > 0 && place < text.size(); --letters) {
        const char32_t letter = Engine::Utf8::Read(text, place);
        Engine::Utf8::Append(kept, letter < ' ' && !(keepsLines && letter == '\n') ? ' ' : letter);
    }
    return place < text.size() ? kept + "..." : kept;
}

}
