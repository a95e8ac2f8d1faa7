#pragma once

#include "online/link/dispatch/MessageHandlers.h"

namespace Net {

// Hands the game server's messages to their handlers, on the main thread and in the order of their arrival.
class IDispatcher {
public:
    virtual ~IDispatcher() = default;

    // Of the last message that was counted since ClearAllHandlers.
    virtual int LastReceivedIndex() const = 0;
    // Of the one whose handler runs, if it was counted.
    virtual int HandledIndex() const = 0;
    // Whatever has come after that one does not count, and will come again.
    virtual void GoBackTo(int index) {}

    // Binds the target's handlers, then its gates; see MessageHandlers.h. A kind has one handler and one gate
    // at most. Messages for a target that is gone are dropped.
    template <class Target>
    void RegisterHandler(Target& target) {
        Bind(target, target.GetMessageHandlers());
    }
    // Also drops the messages that wait.
    virtual void ClearAllHandlers() = 0;

    // Until a gate says no or nothing waits. A handler's failure leaves through here; its message is gone.
    virtual void PollMessage(bool updateOnce = false) = 0;
    virtual bool HasWaitingMessage() const = 0;
    // One of that kind, perhaps behind a gate.
    virtual bool IsWaiting(const Common::Protocol::Message& kind) const = 0;
    // Rises with whatever arrives, be it a piece of a long message.
    virtual int ReadCount() const { return 0; }

protected:
    virtual void Bind(Engine::Object& target, const MessageHandlers& handlers) = 0;
};

}
