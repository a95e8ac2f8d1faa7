#pragma once

#include <string_view>

namespace Engine {

// For sorting what players read, as a dictionary does: letter case and the accents of Latin letters count
// only between texts that are otherwise the same. Korean needs nothing more: its syllables are numbered in
// order.
bool ComesBefore(std::string_view a, std::string_view b);

}
