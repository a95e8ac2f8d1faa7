#pragma once

#include <string>
#include <string_view>

namespace Engine {

// For names and paths: only A to Z change, whatever the device's language.
std::string ToLower(std::string_view text);
bool EqualIgnoringCase(std::string_view a, std::string_view b);
void ReplaceAll(std::string& text, std::string_view part, std::string_view by);

}
