/*
 * Turns frames from a channel into queued messages and keeps the index from which a new connection
 * resumes. ChannelRead parses a frame, counts it unless it is a control message, and queues it for
 * PollMessage on the main thread. Parsing comes before counting, so a message whose failure ends
 * the connection is not in the index. The history has its own lock, since it is written while
 * frames arrive and may be read from elsewhere.
 */
#include "online/link/dispatch/MessageDispatcher.h"

#include "engine/scene/Time.h"
#include "foundation/core/Debug.h"
#include "protocol/MessageCatalogue.h"
#include "protocol/frames/FrameReader.h"

#include <utility>

namespace Net {

using namespace Common::Protocol;

void MessageDispatcher::ClearAllHandlers() {
    AbstractDispatcher::ClearAllHandlers();
    _lastReceivedIndex = -1;
}

void MessageDispatcher::ForgetWaiting() {
    // If 7 was the last index and 5 to 7 still wait, it falls back to 4; with nothing waiting it
    // stays.
    _lastReceivedIndex = DropWaiting().value_or(_lastReceivedIndex);
}

void MessageDispatcher::DebugHistories() const {
    std::string names;
    const std::lock_guard guard(_historyLock);
    for (const std::string_view name : _history)
        names.append(name).push_back('\n');
    Debug::Log(names);
}

void MessageDispatcher::ChannelRead(Channel& channel, std::string_view frame) {
    const std::optional<Payload> payload = ReadPayload(frame);
    if (!payload)
        return;
    const SharedMessage message = Read(*payload);
    // Counted first: whoever handles the message finds it in the index.
    const int indexBefore = _lastReceivedIndex;
    const std::string_view name = message != nullptr ? Common::Protocol::NameOf(*message) : "passed over";
    // Anything not listed as a control message counts, including what is passed over; otherwise
    // the index would fall behind the sender's.
    if (const MessageInfo* info = FindBattleMessage(name); info == nullptr || !info->IsControl)
        Count(name);
    if (message != nullptr)
        Enqueue(message, payload->Id, indexBefore);
}

SharedMessage MessageDispatcher::Read(const Payload& payload) {
    try {
        SharedMessage message = Parse(payload.Id, payload.Body);
        if (_damagedKind == payload.Id)
            _damagedKind = 0;
        return message;
    } catch (const NoBoundedMessageException& error) {
        Debug::LogException(error);
    } catch (const Engine::FormatError& error) {
        // The first damage of kind 9 stores 9 and rethrows, which ends the connection. If 9 comes
        // damaged again, the stored kind matches, so it is logged and null is returned.
        if (std::exchange(_damagedKind, payload.Id) != payload.Id)
            throw;
        Debug::LogException(error);
    }
    return nullptr;
}

void MessageDispatcher::Count(std::string_view name) {
    {
        const std::lock_guard guard(_historyLock);
        _history.push_back(name);
    }
    Debug::FilterLog("NM", fmt::format("[{}] {}", ++_lastReceivedIndex, name));
}

void MessageDispatcher::OnBlocked(const Message& head) {
    ++_blockedPolls;
    _secondsToBlockedLog -= Engine::Time::RealFrameSeconds();
    if (_secondsToBlockedLog > 0)
        return;
    Debug::FilterLog(
        "NM", fmt::format("Can not dispatch {} Cnt {}", Common::Protocol::NameOf(head), _blockedPolls));
    _secondsToBlockedLog = 1;
}

void MessageDispatcher::OnDispatching(const Message& message) {
    _blockedPolls = 0;
    // With no time left to run down, the next block is logged at its first poll, and after that
    // about once a second.
    _secondsToBlockedLog = 0;
    Debug::FilterLog(
        "NM", fmt::format("---------- Dispatch [{}] {}", Common::Protocol::NameOf(message), ToText(message)));
}

}
