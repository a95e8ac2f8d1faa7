#include "online/link/channel/MessageDecoder.h"

#include "engine/base/Errors.h"
#include "engine/base/TypeName.h"
#include "foundation/core/Debug.h"

#include <utility>

namespace Net {

void MessageDecoder::ChannelRead(Channel& channel, std::string_view bytes) {
    // Bytes are copied only where a frame spans two reads.
    const bool isFresh = _accumulation.empty();
    if (!isFresh)
        bytes = _accumulation.append(bytes);
    PassOn(channel, CallDecode(channel, bytes));
    if (isFresh)
        _accumulation = bytes;
    else
        _accumulation.erase(0, _accumulation.size() - bytes.size());
}

void MessageDecoder::ChannelInactive(Channel& channel) {
    const std::string last = std::exchange(_accumulation, {});
    std::string_view bytes = last;
    PassOn(channel, CallDecode(channel, bytes));
}

MessageDecoder::Frames MessageDecoder::CallDecode(Channel& channel, std::string_view& input) {
    Frames frames;
    try {
        while (!input.empty() && (frames.empty() || !SingleDecode)) {
            const size_t framesBefore = frames.size();
            const size_t bytesBefore = input.size();
            Decode(channel, input, frames);
            if (input.size() < bytesBefore)
                continue;
            if (frames.size() == framesBefore)
                break;
            throw Engine::InvalidOperationError(fmt::format(
                "{}.Decode() did not read anything but decoded a message.", Engine::TypeNameOf(*this)));
        }
    } catch (const std::exception& failure) {
        Debug::LogException(failure);
    }
    return frames;
}

void MessageDecoder::PassOn(Channel& channel, const Frames& frames) {
    for (const std::string_view frame : frames) {
        try {
            InvokeNextChannelRead(channel, frame);
        } catch (const std::exception& failure) {
            Debug::LogException(failure);
        }
    }
}

}
