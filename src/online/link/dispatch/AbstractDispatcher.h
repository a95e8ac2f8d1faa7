#pragma once

#include "online/link/dispatch/IDispatcher.h"

#include <cstdint>
#include <deque>
#include <map>
#include <mutex>
#include <optional>

namespace Net {

class AlreadyMessageBindingException : public Engine::Error {
public:
    explicit AlreadyMessageBindingException(int32_t id);
};

class NoBoundedMessageException : public Engine::Error {
public:
    explicit NoBoundedMessageException(int32_t id);
};

// The bindings, the gates and the queue. A subclass brings the messages, from any thread, and writes the log.
class AbstractDispatcher : public IDispatcher {
public:
    void ClearAllHandlers() override;
    void PollMessage(bool updateOnce = false) override;
    int HandledIndex() const override { return _handledIndex; }
    bool HasWaitingMessage() const override { return Peek().has_value(); }
    bool IsWaiting(const Common::Protocol::Message& kind) const override;

    // An empty message of the kind with this id. Throws NoBoundedMessageException.
    const Common::Protocol::Message& GetParserByHashCode(int32_t id) const;
    // Also throws FormatError.
    SharedMessage Parse(int32_t id, std::string_view body) const;
    // Whether no gate holds the message back.
    bool CanDispatch(const SharedMessage& message, int32_t id) const;

protected:
    void Bind(Engine::Object& target, const MessageHandlers& handlers) override;
    // Throws NoBoundedMessageException. `indexBefore` is the last received index without this message.
    void Enqueue(SharedMessage message, int32_t id, int indexBefore);
    // Gives the first one's `indexBefore`; none when nothing has waited.
    std::optional<int> DropWaiting();

    virtual void OnBlocked(const Common::Protocol::Message& head) = 0;
    virtual void OnDispatching(const Common::Protocol::Message& message) = 0;

private:
    struct BoundMethod {
        Engine::Ref<Engine::Object> Target;
        MessageMethod Method;
    };
    using Bindings = std::map<int32_t, BoundMethod>;
    struct MessageHolder {
        SharedMessage Message;
        int32_t Id;
        int IndexBefore;
    };

    void BindMethod(Engine::Object& target, const MessageMethod& method);
    // True where there is nobody to call.
    bool Call(const Bindings& bindings, const SharedMessage& message, int32_t id) const;
    std::optional<MessageHolder> Peek() const;
    bool Dequeue(const MessageHolder& head);

    mutable std::mutex _lock; // never held while a handler or a gate runs
    Bindings _handlers;
    Bindings _gates;
    std::deque<MessageHolder> _queue;
    int _handledIndex = -1;
};

}
