#pragma once

#include <string_view>

namespace Net {

class Channel;

// One link in a channel's chain. Bytes go to the first handler, and each passes on what it makes of them; the
// other events reach every handler, in the chain's order. Never two events at once, but on any thread.
class IChannelHandler {
public:
    virtual ~IChannelHandler() = default;

    // The bytes are valid only during the call.
    virtual void ChannelRead(Channel& channel, std::string_view bytes) = 0;
    virtual void ChannelActive(Channel& channel) = 0;
    virtual void ChannelInactive(Channel& channel) = 0;
    virtual void ChannelReadComplete(Channel& channel) = 0;

    bool IsTail() const { return Next == nullptr; }

    // Kept by the channel.
    IChannelHandler* Next = nullptr;
    IChannelHandler* Prev = nullptr;
};

class AbstractChannelHandler : public IChannelHandler {
public:
    void ChannelRead(Channel& channel, std::string_view bytes) override {}
    void ChannelActive(Channel& channel) override {}
    void ChannelInactive(Channel& channel) override {}
    void ChannelReadComplete(Channel& channel) override {}

protected:
    void InvokeNextChannelRead(Channel& channel, std::string_view bytes) {
        if (Next != nullptr)
            Next->ChannelRead(channel, bytes);
    }
};

}
