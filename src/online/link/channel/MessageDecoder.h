#pragma once

#include "online/link/channel/IChannelHandler.h"

#include <string>
#include <vector>

namespace Net {

// Gathers the bytes of a stream until its subclass can cut frames from them, and passes those on. A failure
// of the subclass is logged, and the bytes behind it wait for the next read. A frame on which the next
// handler fails is logged and lost, alone.
class MessageDecoder : public AbstractChannelHandler {
public:
    void ChannelRead(Channel& channel, std::string_view bytes) override;
    void ChannelInactive(Channel& channel) override;

    bool SingleDecode = false; // one frame a read

protected:
    using Frames = std::vector<std::string_view>;

    // Takes at most one frame off the front of the input.
    virtual void Decode(Channel& channel, std::string_view& input, Frames& output) = 0;

private:
    Frames CallDecode(Channel& channel, std::string_view& input);
    void PassOn(Channel& channel, const Frames& frames);

    std::string _accumulation;
};

}
