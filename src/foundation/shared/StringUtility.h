#pragma once

#include <string_view>

namespace Common::Utility {

namespace StringUtility {
// How many values a text such as "{0} of {1:N0}" wants: its highest number plus 1. Doubled braces don't
// count.
int GetFormatParameterCount(std::string_view format);
}

namespace StringHash {
// The same on every device and in every run, reckoned over UTF-16 units.
int GetHashCode(std::string_view text);
}

}
