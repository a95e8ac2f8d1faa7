#pragma once

#include "online/link/channel/MessageDecoder.h"
#include "protocol/frames/FrameReader.h"

namespace Net {

// The first handler of a channel: cuts the stream into frames by their length prefixes.
class FrameDecoder final : public MessageDecoder {
protected:
    void Decode(Channel& channel, std::string_view& input, Frames& output) override {
        if (const std::optional<std::string_view> frame = Common::Protocol::ReadFrame(input))
            output.push_back(*frame);
    }
};

}
