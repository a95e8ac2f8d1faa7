#pragma once

#include <string>
#include <string_view>

namespace Social {

// The first letters of a text from outside, with "..." for the rest. It is on one line, unless it keeps its
// own.
std::string Abridged(std::string_view text, int letters, bool keepsLines = false);

}
