#pragma once

#include "online/link/channel/IChannelHandler.h"
#include "online/link/dispatch/AbstractDispatcher.h"

#include <atomic>

namespace Common::Protocol {
struct Payload;
}

namespace Net {

// The dispatcher of a live battle, and the last handler of each of its channels: parses frames on the
// channel's thread. It counts all that arrives but the control messages, from 0, so that a client which comes
// back can ask for the rest; -1 is none yet.
//
// A damaged message ends the connection, so that it is sent again. What comes damaged twice, or is of a kind
// that this client does not know, is counted and passed over.
class MessageDispatcher final : public AbstractDispatcher, public AbstractChannelHandler {
public:
    int LastReceivedIndex() const override { return _lastReceivedIndex; }
    void GoBackTo(int index) override { _lastReceivedIndex = index; }
    void ClearAllHandlers() override;
    int ReadCount() const override { return _readCount; }
    // What waits came from a connection that is given up. The next one is asked for it again.
    void ForgetWaiting();
    // Logs the names of the counted messages.
    void DebugHistories() const;

    void ChannelRead(Channel& channel, std::string_view frame) override;
    void ChannelReadComplete(Channel& channel) override { ++_readCount; }

private:
    void OnBlocked(const Common::Protocol::Message& head) override;
    void OnDispatching(const Common::Protocol::Message& message) override;
    SharedMessage Read(const Common::Protocol::Payload& payload); // none to pass it over
    void Count(std::string_view name);

    std::atomic<int> _lastReceivedIndex = 0;
    std::atomic<int> _readCount = 0;
    int32_t _damagedKind = 0; // asked for again
    mutable std::mutex _historyLock;
    std::vector<std::string_view> _history;
    int _blockedPolls = 0;
    float _secondsToBlockedLog = 0;
};

}
