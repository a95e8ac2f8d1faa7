#pragma once

#include <cstdint>
#include <string>
#include <string_view>

namespace Engine {

// Text to number and back, the same everywhere: point as the decimal sign, white space around is accepted,
// anything else is a FormatError, out of range an OverflowError.
int64_t ParseInteger(std::string_view text, int64_t least, int64_t most);
uint64_t ParseUnsigned(std::string_view text, uint64_t most);
double ParseDouble(std::string_view text);
float ParseFloat(std::string_view text);
bool ParseBoolean(std::string_view text);
// The shortest text that reads back as the same number.
std::string FormatFloat(float value);
std::string FormatDouble(double value);

}
