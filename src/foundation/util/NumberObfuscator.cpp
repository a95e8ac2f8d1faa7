#include "foundation/util/NumberObfuscator.h"

#include "engine/base/Errors.h"
#include "engine/base/NumberText.h"

#include <fmt/format.h>

#include <array>
#include <charconv>
#include <limits>
#include <optional>
#include <vector>

namespace Foundation {
namespace {

constexpr std::string_view digits = "0123456789ABCDEFGHIJKLMNOPQRSTUVWXYZ";

// The substitution table of the Skip32 cipher.
constexpr uint8_t FTABLE[256] = {
    0xa3, 0xd7, 0x09, 0x83, 0xf8, 0x48, 0xf6, 0xf4, 0xb3, 0x21, 0x15, 0x78, 0x99, 0xb1, 0xaf, 0xf9,
    0xe7, 0x2d, 0x4d, 0x8a, 0xce, 0x4c, 0xca, 0x2e, 0x52, 0x95, 0xd9, 0x1e, 0x4e, 0x38, 0x44, 0x28,
    0x0a, 0xdf, 0x02, 0xa0, 0x17, 0xf1, 0x60, 0x68, 0x12, 0xb7, 0x7a, 0xc3, 0xe9, 0xfa, 0x3d, 0x53,
    0x96, 0x84, 0x6b, 0xba, 0xf2, 0x63, 0x9a, 0x19, 0x7c, 0xae, 0xe5, 0xf5, 0xf7, 0x16, 0x6a, 0xa2,
    0x39, 0xb6, 0x7b, 0x0f, 0xc1, 0x93, 0x81, 0x1b, 0xee, 0xb4, 0x1a, 0xea, 0xd0, 0x91, 0x2f, 0xb8,
    0x55, 0xb9, 0xda, 0x85, 0x3f, 0x41, 0xbf, 0xe0, 0x5a, 0x58, 0x80, 0x5f, 0x66, 0x0b, 0xd8, 0x90,
    0x35, 0xd5, 0xc0, 0xa7, 0x33, 0x06, 0x65, 0x69, 0x45, 0x00, 0x94, 0x56, 0x6d, 0x98, 0x9b, 0x76,
    0x97, 0xfc, 0xb2, 0xc2, 0xb0, 0xfe, 0xdb, 0x20, 0xe1, 0xeb, 0xd6, 0xe4, 0xdd, 0x47, 0x4a, 0x1d,
    0x42, 0xed, 0x9e, 0x6e, 0x49, 0x3c, 0xcd, 0x43, 0x27, 0xd2, 0x07, 0xd4, 0xde, 0xc7, 0x67, 0x18,
    0x89, 0xcb, 0x30, 0x1f, 0x8d, 0xc6, 0x8f, 0xaa, 0xc8, 0x74, 0xdc, 0xc9, 0x5d, 0x5c, 0x31, 0xa4,
    0x70, 0x88, 0x61, 0x2c, 0x9f, 0x0d, 0x2b, 0x87, 0x50, 0x82, 0x54, 0x64, 0x26, 0x7d, 0x03, 0x40,
    0x34, 0x4b, 0x1c, 0x73, 0xd1, 0xc4, 0xfd, 0x3b, 0xcc, 0xfb, 0x7f, 0xab, 0xe6, 0x3e, 0x5b, 0xa5,
    0xad, 0x04, 0x23, 0x9c, 0x14, 0x51, 0x22, 0xf0, 0x29, 0x79, 0x71, 0x7e, 0xff, 0x8c, 0x0e, 0xe2,
    0x0c, 0xef, 0xbc, 0x72, 0x75, 0x6f, 0x37, 0xa1, 0xec, 0xd3, 0x8e, 0x62, 0x8b, 0x86, 0x10, 0xe8,
    0x08, 0x77, 0x11, 0xbe, 0x92, 0x4f, 0x24, 0xc5, 0x32, 0x36, 0x9d, 0xcf, 0xf3, 0xa6, 0xbb, 0xac,
    0x5e, 0x6c, 0xa9, 0x13, 0x57, 0x25, 0xb5, 0xe3, 0xbd, 0xa8, 0x3a, 0x01, 0x05, 0x59, 0x2a, 0x46,
};

enum class Way { Encrypt, Decrypt };

using Key = std::array<uint8_t, 16>; // the cipher takes the first ten
std::optional<Key> sharedKey;

uint32_t G(const Key& key, uint32_t k, uint32_t w) {
    uint32_t older = w >> 8, newer = w & 0xff;
    for (uint32_t i = 0; i < 4; ++i)
        older = std::exchange(newer, FTABLE[newer ^ key[(4 * k + i) % 10]] ^ older);
    return older << 8 | newer;
}

// A permutation of all 32-bit numbers.
uint32_t Skip32(uint32_t value, Way way) {
    if (!sharedKey)
        throw Engine::InvalidOperationError("NumberObfuscator.SetKey has not run yet");
    uint32_t left = value >> 16, right = value & 0xffff;
    for (uint32_t round = 0; round < 24; ++round) {
        const uint32_t k = way == Way::Encrypt ? round : 23 - round;
        right ^= G(*sharedKey, k, left) ^ k;
        std::swap(left, right);
    }
    return right << 16 | left;
}

uint32_t Digit(char c, int base) {
    const size_t value = digits.find(c);
    if (value >= size_t(base)) // none is past all others
        throw Engine::FormatError(fmt::format("\"{}\" is no digit in base {}", c, base));
    return uint32_t(value);
}

}

void NumberObfuscator::SetKey(std::string_view hexadecimal) {
    Key key{};
    if (hexadecimal.size() != 2 * key.size() ||
        hexadecimal.find_first_not_of("0123456789ABCDEFabcdef") != std::string_view::npos)
        throw Engine::FormatError("The key of the display codes takes 32 hexadecimal digits");
    for (size_t i = 0; i < key.size(); ++i)
        std::from_chars(hexadecimal.data() + 2 * i, hexadecimal.data() + 2 * i + 2, key[i], 16);
    sharedKey = key;
}

std::string NumberObfuscator::BaseConvert(std::string_view number, int fromBase, int toBase) {
    std::vector<uint32_t> rest;
    for (const char c : number)
        rest.push_back(Digit(c, fromBase));

    std::string result;
    do {
        // Divides the whole by the new base; what remains is the next digit from the right.
        std::vector<uint32_t> quotient;
        uint32_t remainder = 0;
        for (const uint32_t digit : rest) {
            remainder = remainder * uint32_t(fromBase) + digit;
            const uint32_t next = remainder / uint32_t(toBase);
            remainder %= uint32_t(toBase);
            if (next > 0 || !quotient.empty())
                quotient.push_back(next);
        }
        result.insert(result.begin(), digits[remainder]);
        rest = std::move(quotient);
    } while (!rest.empty());
    return result;
}

std::string NumberObfuscator::ObfuscateInt(uint32_t value) {
    return BaseConvert(std::to_string(Skip32(value, Way::Encrypt)), 10, 36);
}

std::string NumberObfuscator::Obfuscate(uint64_t value) {
    // Widened with its sign: that is how the codes that players have exchanged came to be.
    const auto scrambled = static_cast<int32_t>(Skip32(static_cast<uint32_t>(value), Way::Encrypt));
    return BaseConvert(std::to_string(static_cast<uint64_t>(int64_t{scrambled})), 10, 36);
}

uint32_t NumberObfuscator::DeobfuscateInt(std::string_view obfuscatedValue) {
    const std::string number = BaseConvert(obfuscatedValue, 36, 10);
    const uint64_t scrambled = Engine::ParseUnsigned(number, std::numeric_limits<uint32_t>::max());
    return Skip32(static_cast<uint32_t>(scrambled), Way::Decrypt);
}

uint64_t NumberObfuscator::Deobfuscate(std::string_view obfuscatedValue) {
    const std::string number = BaseConvert(obfuscatedValue, 36, 10);
    const uint64_t scrambled = Engine::ParseUnsigned(number, std::numeric_limits<uint64_t>::max());
    const auto value = static_cast<int32_t>(Skip32(static_cast<uint32_t>(scrambled), Way::Decrypt));
    return static_cast<uint64_t>(int64_t{value});
}

}
