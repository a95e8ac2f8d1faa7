/*
 * Feeds recorded messages into the inherited queue, numbering them as they are added, and logs
 * dispatches and lasting blocks.
 */
#include "online/link/dispatch/LocalMessageDispatcher.h"

#include "engine/scene/Time.h"
#include "foundation/core/Debug.h"

namespace Net {

void LocalMessageDispatcher::ClearAllHandlers() {
    AbstractDispatcher::ClearAllHandlers();
    _lastReceivedIndex = 0;
}

void LocalMessageDispatcher::AddMessage(SharedMessage message, int32_t id) {
    // Enqueue comes first so that a throw for an unbound kind leaves the index alone. The third
    // message is queued with 2, then the index becomes 3.
    Enqueue(std::move(message), id, _lastReceivedIndex);
    ++_lastReceivedIndex;
}

void LocalMessageDispatcher::OnBlocked(const Common::Protocol::Message& head) {
    // Runs down only in blocked polls and is not reset by a dispatch, so short blocks add up to
    // the interval.
    _secondsToBlockedLog -= Engine::Time::RealFrameSeconds();
    if (_secondsToBlockedLog > 0)
        return;
    Debug::LogFormat("Can not dispatch {}", Common::Protocol::NameOf(head));
    _secondsToBlockedLog = BlockedLogInterval;
}

void LocalMessageDispatcher::OnDispatching(const Common::Protocol::Message& message) {
    Debug::LogFormat("Dispatch [{}]", Common::Protocol::NameOf(message));
}

}
