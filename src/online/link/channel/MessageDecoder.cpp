/*
 * Turns the reads of a stream into frames for the next handler, carrying an unfinished frame over
 * to the following read.
 */
#include "online/link/channel/MessageDecoder.h"

#include "engine/base/Errors.h"
#include "engine/base/TypeName.h"

#include <fmt/format.h>

namespace Net {

void MessageDecoder::ChannelRead(Channel& channel, std::string_view bytes) {
    // Bytes are copied only where a frame spans two reads.
    const bool isFresh = _accumulation.empty();
    if (!isFresh)
        bytes = _accumulation.append(bytes);
    CallDecode(channel, bytes);
    // The input is now just the undecoded tail, which must be copied because the caller's bytes
    // end with the call. In the other branch the tail already lies in _accumulation: with 16 bytes
    // held and 4 left over, the first 12 are erased.
    if (isFresh)
        _accumulation = bytes;
    else
        _accumulation.erase(0, _accumulation.size() - bytes.size());
}

// What is left is half a frame, or lies behind a failure.
void MessageDecoder::ChannelInactive(Channel& channel) {
    _accumulation.clear();
}

void MessageDecoder::CallDecode(Channel& channel, std::string_view& input) {
    while (!input.empty()) {
        const size_t bytesBefore = input.size();
        Frames frames;
        Decode(channel, input, frames);
        if (input.size() == bytesBefore && frames.empty())
            return;
        // A frame cut without progress would be cut from the same bytes again, forever.
        if (input.size() == bytesBefore)
            throw Engine::InvalidOperationError(fmt::format(
                "{}.Decode() did not read anything but decoded a message.", Engine::TypeNameOf(*this)));
        for (const std::string_view frame : frames)
            InvokeNextChannelRead(channel, frame);
    }
}

}
