#pragma once

#include "online/link/dispatch/AbstractDispatcher.h"

namespace Net {

// The dispatcher of a replay, whose player adds the recorded messages one by one. Its index is the number of
// all that were added. Main thread only.
class LocalMessageDispatcher final : public AbstractDispatcher {
public:
    int LastReceivedIndex() const override { return _lastReceivedIndex; }
    void GoBackTo(int index) override { _lastReceivedIndex = index; }
    void ClearAllHandlers() override;

    // Throws NoBoundedMessageException.
    void AddMessage(SharedMessage message, int32_t id);

private:
    static constexpr float BlockedLogInterval = 5;

    void OnBlocked(const Common::Protocol::Message& head) override;
    void OnDispatching(const Common::Protocol::Message& message) override;

    int _lastReceivedIndex = 0;
    float _secondsToBlockedLog = BlockedLogInterval;
};

}
