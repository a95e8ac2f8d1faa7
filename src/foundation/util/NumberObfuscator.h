#pragma once

#include <array>
#include <cstdint>
#include <string>
#include <string_view>

namespace Foundation {

// Turns the ids of clans and players into the short codes that players read, type and exchange, so that
// neighbours get unrelated codes. It hides ids; it protects nothing.
class NumberObfuscator {
public:
    // All clients share it, or they could not read each other's codes. The cipher takes the first ten bytes.
    static inline std::array<uint8_t, 16> Key{0x00, 0x99, 0x88, 0x77, 0x66, 0x55, 0x44, 0x33, 0x22, 0x11};

    // A clan's tag, up to 7 characters.
    static std::string ObfuscateInt(uint32_t value);
    // A player's code, up to 7 characters or 13. Only the lower half of the id counts.
    static std::string Obfuscate(uint64_t value);

    // FormatError for anything but digits and capital letters, OverflowError for a code beyond all ids.
    static uint32_t DeobfuscateInt(std::string_view obfuscatedValue);
    static uint64_t Deobfuscate(std::string_view obfuscatedValue);

    // Digits of any length between bases 2 and 36.
    static std::string BaseConvert(std::string_view number, int fromBase, int toBase);
};

}
