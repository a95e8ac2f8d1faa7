/*
 * Builds a frame in two steps: MakePayload sets the id before the message's bytes, and Encode sets
 * the length before the payload.
 */
#include "protocol/frames/MessageEncoder.h"

#include "protocol/frames/MessageId.h"

#include <google/protobuf/message.h>

namespace Common::Protocol {

std::string MessageEncoder::MakePayload(const Message& message) {
    const auto id = static_cast<uint32_t>(MessageId(message));
    std::string payload;
    // An id of 0x01020304 is written as 01 02 03 04.
    for (int shift = 24; shift >= 0; shift -= 8)
        payload.push_back(static_cast<char>(id >> shift));
    message.AppendToString(&payload);
    return payload;
}

std::string MessageEncoder::Encode(std::string_view payload) {
    const auto length = static_cast<uint32_t>(payload.size());
    std::string frame;
    frame.reserve(ComputeRawVarint32Size(length) + payload.size());
    WriteRawVarint32(frame, length);
    return frame.append(payload);
}

int MessageEncoder::ComputeRawVarint32Size(uint32_t value) {
    int size = 1;
    // 300 >> 7 is 2 and then 0, so 300 takes two bytes; 0 still takes one.
    while ((value >>= 7) != 0)
        ++size;
    return size;
}

void MessageEncoder::WriteRawVarint32(std::string& output, uint32_t value) {
    // The cast keeps the low eight bits, the top one set because more follows: 300 becomes 0xAC
    // 0x02.
    for (; value >= 0x80; value >>= 7)
        output.push_back(static_cast<char>(value | 0x80));
    output.push_back(static_cast<char>(value));
}

}
