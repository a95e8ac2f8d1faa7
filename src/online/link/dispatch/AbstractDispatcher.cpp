/*
 * Queues parsed messages in order of arrival and hands them to the handlers bound to their ids.
 * Parse and Enqueue may run on another thread than PollMessage, so the lock guards both the
 * bindings and the queue. A kind must be bound before its messages come, or both calls throw.
 * PollMessage peeks at the head, asks its gate, takes it off the queue and calls its handler, so
 * one refused message holds up the rest.
 */
#include "online/link/dispatch/AbstractDispatcher.h"

#include "foundation/core/Debug.h"
#include "protocol/frames/MessageId.h"

#include <google/protobuf/message.h>

#include <algorithm>
#include <utility>

namespace Net {

using Common::Protocol::Message;

AlreadyMessageBindingException::AlreadyMessageBindingException(int32_t id)
    : Error(fmt::format("The message {} is bound already", id)) {}

NoBoundedMessageException::NoBoundedMessageException(int32_t id)
    : Error(fmt::format("No BoundedMessage : {}", id)) {}

// Gates go in on the second pass because BindMethod refuses a gate whose kind has no handler; a
// table may thus list them in any order.
void AbstractDispatcher::Bind(Engine::Object& target, const MessageHandlers& handlers) {
    for (const bool gates : {false, true})
        for (const MessageMethod& method : handlers)
            if (method.IsGate == gates)
                BindMethod(target, method);
}

void AbstractDispatcher::BindMethod(Engine::Object& target, const MessageMethod& method) {
    const std::string_view name = Common::Protocol::NameOf(*method.Prototype);
    const int32_t id = Common::Protocol::MessageId(*method.Prototype);
    Debug::LogFormat("{}Packet Name : {} , Hash : {}", method.IsGate ? "DispatchChecker " : "", name, id);

    const std::lock_guard guard(_lock);
    if (method.IsGate && !_handlers.contains(id))
        throw Engine::InvalidOperationError(fmt::format("Message not binded, {}", name));
    // try_emplace leaves an existing binding as it is. What was bound earlier from the same table
    // stays bound after the throw.
    if (!(method.IsGate ? _gates : _handlers).try_emplace(id, &target, method).second)
        throw AlreadyMessageBindingException(id);
}

void AbstractDispatcher::ClearAllHandlers() {
    const std::lock_guard guard(_lock);
    _handlers.clear();
    _gates.clear();
    _queue.clear();
}

const Message& AbstractDispatcher::GetParserByHashCode(int32_t id) const {
    const std::lock_guard guard(_lock);
    const auto bound = _handlers.find(id);
    if (bound == _handlers.end())
        throw NoBoundedMessageException(id);
    return *bound->second.Method.Prototype;
}

SharedMessage AbstractDispatcher::Parse(int32_t id, std::string_view body) const {
    // New makes a separate empty message of the prototype's kind, so decoding never writes to the
    // shared prototype.
    std::shared_ptr<Message> message(GetParserByHashCode(id).New());
    Common::Protocol::Decode(*message, body);
    return message;
}

void AbstractDispatcher::Enqueue(SharedMessage message, int32_t id, int indexBefore) {
    const std::lock_guard guard(_lock);
    if (!_handlers.contains(id))
        throw NoBoundedMessageException(id);
    _queue.push_back({std::move(message), id, indexBefore});
}

std::optional<int> AbstractDispatcher::DropWaiting() {
    const std::lock_guard guard(_lock);
    const std::deque<MessageHolder> dropped = std::exchange(_queue, {});
    // If messages 5 to 7 wait, the first holds IndexBefore 4, the index to go back to so that 5
    // comes next.
    return dropped.empty() ? std::nullopt : std::optional(dropped.front().IndexBefore);
}

bool AbstractDispatcher::IsWaiting(const Message& kind) const {
    const std::lock_guard guard(_lock);
    return std::ranges::find(_queue, Common::Protocol::MessageId(kind), &MessageHolder::Id) != _queue.end();
}

bool AbstractDispatcher::CanDispatch(const SharedMessage& message, int32_t id) const {
    return Call(_gates, message, id);
}

void AbstractDispatcher::PollMessage(bool updateOnce) {
    while (const std::optional<MessageHolder> head = Peek()) {
        if (!CanDispatch(head->Message, head->Id))
            return OnBlocked(*head->Message);
        // The gate ran without the lock and may have changed the queue, so the loop starts over
        // with whatever is at the front now.
        if (!Dequeue(*head))
            continue;
        // Set before the call so that the handler can read it: an IndexBefore of 4 gives 5.
        _handledIndex = head->IndexBefore + 1;
        OnDispatching(*head->Message);
        Call(_handlers, head->Message, head->Id);
        if (updateOnce)
            return;
    }
}

// Only the main thread changes the bindings, so it reads them without the lock.
bool AbstractDispatcher::Call(const Bindings& bindings, const SharedMessage& message, int32_t id) const {
    const auto bound = bindings.find(id);
    // For a gate, true lets the message through. For a handler it means the message is dropped, as
    // it has already left the queue.
    if (bound == bindings.end() || !bound->second.Target)
        return true;
    return bound->second.Method.Call(*bound->second.Target, message);
}

std::optional<AbstractDispatcher::MessageHolder> AbstractDispatcher::Peek() const {
    const std::lock_guard guard(_lock);
    return _queue.empty() ? std::nullopt : std::optional(_queue.front());
}

// False when its gate has meanwhile polled or cleared.
bool AbstractDispatcher::Dequeue(const MessageHolder& head) {
    const std::lock_guard guard(_lock);
    // Comparing addresses is enough: head shares ownership of its message, so no newer one can
    // have taken its place in memory.
    if (_queue.empty() || _queue.front().Message != head.Message)
        return false;
    _queue.pop_front();
    return true;
}

}
