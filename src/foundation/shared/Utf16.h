#pragma once

#include <string>
#include <string_view>

// Texts are UTF-8. Lengths, hashes and rules that the services share with us count UTF-16 units.
namespace Common::Utility {

std::u16string ToUtf16(std::string_view text);
// Half of a pair becomes U+FFFD.
std::string ToUtf8(std::u16string_view text);

}
