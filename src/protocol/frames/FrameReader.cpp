/*
 * Takes frames off a buffer that may end in the middle of one. ReadFrame gets the length from
 * ReadRawVarint32 and cuts out that many bytes, which ReadPayload can then split into id and body.
 * The results are views into the caller's buffer and last only as long as its bytes.
 */
#include "protocol/frames/FrameReader.h"

#include <fmt/core.h>

namespace Common::Protocol {

std::optional<int32_t> ReadRawVarint32(std::string_view& bytes) {
    constexpr size_t Longest = 5;
    uint32_t value = 0;
    for (size_t at = 0; at < Longest; ++at) {
        if (at == bytes.size())
            return std::nullopt;
        const auto byte = static_cast<uint8_t>(bytes[at]);
        // Seven bits a byte, the lowest first: 0xAC 0x02 gives 44 + (2 << 7) = 300.
        value |= (byte & 0x7Fu) << (7 * at);
        if (byte < 0x80) {
            bytes.remove_prefix(at + 1);
            return static_cast<int32_t>(value);
        }
    }
    bytes.remove_prefix(Longest);
    throw CorruptedFrameException("Malformed varint.");
}

std::optional<std::string_view> ReadFrame(std::string_view& bytes) {
    const std::string_view whole = bytes;
    const std::optional<int32_t> length = ReadRawVarint32(bytes);
    if (!length)
        return std::nullopt;
    // Has to come before the cast to size_t below, which would make a huge number of a negative
    // length.
    if (*length < 0)
        throw CorruptedFrameException(fmt::format("Negative length: {}", *length));
    if (*length > LongestFrame)
        throw CorruptedFrameException(fmt::format("Frame too long: {}", *length));
    if (bytes.size() < static_cast<size_t>(*length)) {
        // Puts the length back too, so that the next call, with more bytes, begins at the start of
        // the frame.
        bytes = whole;
        return std::nullopt;
    }
    const std::string_view frame = bytes.substr(0, *length);
    bytes.remove_prefix(frame.size());
    return frame;
}

std::optional<Payload> ReadPayload(std::string_view frame) {
    constexpr size_t IdSize = 4;
    if (frame.size() < IdSize)
        return std::nullopt;
    uint32_t id = 0;
    for (const char byte : frame.substr(0, IdSize))
        id = id << 8 | static_cast<uint8_t>(byte);
    return Payload{static_cast<int32_t>(id), frame.substr(IdSize)};
}

}
