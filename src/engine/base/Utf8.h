#pragma once

#include <cstddef>
#include <string>
#include <string_view>

namespace Engine::Utf8 {

// The character at `place`, which moves on behind it. Broken bytes read as U+FFFD, one at a time, so that a
// reader always gets to the end.
char32_t Read(std::string_view text, size_t& place);
void Append(std::string& text, char32_t character);

// Where the next and the previous character begin.
size_t Next(std::string_view text, size_t place);
size_t Previous(std::string_view text, size_t place);

}
