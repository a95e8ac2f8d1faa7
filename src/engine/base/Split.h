#pragma once

#include <string_view>
#include <vector>

namespace Engine {

std::string_view Trimmed(std::string_view text);
// The parts between the separators, without the white space around them. A text of white space has none.
std::vector<std::string_view> Split(std::string_view text, char separator);
// What white space keeps apart.
std::vector<std::string_view> Words(std::string_view text);

}
