#pragma once

#include "engine/base/Errors.h"

#include <cstdint>
#include <optional>
#include <string_view>

// Reads what MessageEncoder writes. What is read is taken off the front of `bytes`; what is not complete yet
// stays there.
namespace Common::Protocol {

class CorruptedFrameException : public Engine::FormatError {
public:
    using FormatError::FormatError;
};

// A thousand times the longest shot. A longer frame is a damaged length, and is not waited for.
inline constexpr int32_t LongestFrame = 16 << 20;

// Both throw CorruptedFrameException, and have then taken the bytes of the length.
std::optional<int32_t> ReadRawVarint32(std::string_view& bytes);
std::optional<std::string_view> ReadFrame(std::string_view& bytes);

struct Payload {
    int32_t Id;
    std::string_view Body;
};
// None for a frame that is too short for an id.
std::optional<Payload> ReadPayload(std::string_view frame);

}
