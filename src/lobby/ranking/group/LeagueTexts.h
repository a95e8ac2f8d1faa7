#pragma once

#include "foundation/util/NumberFormatUtility.h"

// How the group league writes its numbers and headlines.
namespace Ranking::LeagueTexts {

inline std::string Points(int64_t points) {
    return Foundation::NumberFormatUtility::ToStringWithDigit(points, "0.##");
}

// In the league's colour, for dark grounds.
inline std::string Tinted(const std::string& text) {
    return "<color=#71E6BD>" + text + "</color>";
}

inline std::string Title(const std::string& stressed, const std::string& rest, char between = ' ') {
    return "<b>" + Tinted(stressed) + "</b>" + between + rest;
}

}
