#pragma once

#include "online/link/channel/IChannelHandler.h"

#include <string>
#include <vector>

namespace Net {

// Gathers the bytes of a stream until its subclass can cut frames from them, and passes those on. A failure,
// be it of the subclass or of the next handler, leaves through ChannelRead and ends the connection: what lies
// behind it must not be taken for what comes next.
class MessageDecoder : public AbstractChannelHandler {
public:
    void ChannelRead(Channel& channel, std::string_view bytes) override;
    void ChannelInactive(Channel& channel) override;

protected:
    using Frames = std::vector<std::string_view>;

    // Takes at most one frame off the front of the input.
    virtual void Decode(Channel& channel, std::string_view& input, Frames& output) = 0;

private:
    void CallDecode(Channel& channel, std::string_view& input);

    std::string _accumulation;
};

}
