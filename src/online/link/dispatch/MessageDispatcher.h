#pragma once

#include "online/link/channel/IChannelHandler.h"
#include "online/link/dispatch/AbstractDispatcher.h"

#include <atomic>

namespace Net {

// The dispatcher of a live battle, and the last handler of each of its channels: parses frames on the
// channel's thread, and makes a SessionClosed when the connection ends. It counts all that arrives but the
// control messages, from 0, so that a client which comes back can ask for the rest; -1 is none yet.
class MessageDispatcher final : public AbstractDispatcher, public AbstractChannelHandler {
public:
    int LastReceivedIndex() const override { return _lastReceivedIndex; }
    void ClearAllHandlers() override;
    // Logs the names of the counted messages.
    void DebugHistories() const;

    void ChannelRead(Channel& channel, std::string_view frame) override;
    void ChannelInactive(Channel& channel) override;

private:
    void OnBlocked(const Common::Protocol::Message& head) override;
    void OnDispatching(const Common::Protocol::Message& message) override;
    void Count(std::string_view name);

    std::atomic<int> _lastReceivedIndex = 0;
    mutable std::mutex _historyLock;
    std::vector<std::string_view> _history;
    int _blockedPolls = 0;
    float _secondsToBlockedLog = 0;
};

}
