#pragma once

#include <cstdint>
#include <string>
#include <string_view>

namespace Foundation {

// Turns the ids of clans and players into the short codes that players read, type and exchange, so that
// neighbours get unrelated codes. It hides ids; it protects nothing.
class NumberObfuscator {
public:
    // Once at start-up, from the app's settings: 16 bytes as 32 hexadecimal digits, else a FormatError. All
    // clients share the key, or they could not read each other's codes.
    static void SetKey(std::string_view hexadecimal);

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
