#pragma once

#include "protocol/Messages.h"

#include <cstdint>
#include <string>
#include <string_view>

namespace Common::Protocol {

// Makes frames: a varint with the length of the payload, which is the message's id (4 bytes, the highest
// first) and then its body.
class MessageEncoder {
public:
    static std::string MakePayload(const Message& message);
    static std::string Encode(std::string_view payload);

    static int ComputeRawVarint32Size(uint32_t value);
    static void WriteRawVarint32(std::string& output, uint32_t value);
};

}
