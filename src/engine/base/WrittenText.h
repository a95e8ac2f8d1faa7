#pragma once

#include <cstddef>
#include <string_view>

// What players write, in the letters that they see: a flag or a family is one, though it takes many
// characters.
namespace Engine::WrittenText {

// Where the next and the previous letter begin.
size_t Next(std::string_view text, size_t place);
size_t Previous(std::string_view text, size_t place);

// Nothing of it is seen.
bool IsBlank(std::string_view text);
std::string_view WithoutBlankEnds(std::string_view text);

}
