#include "online/link/dispatch/MessageDispatcher.h"

#include "engine/scene/Time.h"
#include "foundation/core/Debug.h"
#include "protocol/MessageCatalogue.h"
#include "protocol/battle/SessionClosed.pb.h"
#include "protocol/frames/FrameReader.h"
#include "protocol/frames/MessageId.h"

namespace Net {

using namespace Common::Protocol;

void MessageDispatcher::ClearAllHandlers() {
    AbstractDispatcher::ClearAllHandlers();
    _lastReceivedIndex = -1;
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
    const SharedMessage message = Parse(payload->Id, payload->Body);
    // Counted first: whoever handles the message finds it in the index.
    const std::string_view name = Common::Protocol::NameOf(*message);
    if (const MessageInfo* info = FindBattleMessage(name); info == nullptr || !info->IsControl)
        Count(name);
    Enqueue(message, payload->Id);
}

void MessageDispatcher::Count(std::string_view name) {
    {
        const std::lock_guard guard(_historyLock);
        _history.push_back(name);
    }
    Debug::FilterLog("NM", fmt::format("[{}] {}", ++_lastReceivedIndex, name));
}

void MessageDispatcher::ChannelInactive(Channel& channel) {
    const auto closed = std::make_shared<Common::Protocol::Battle::SessionClosed>();
    Enqueue(closed, MessageId(*closed));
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
    _secondsToBlockedLog = 0;
    Debug::FilterLog(
        "NM", fmt::format("---------- Dispatch [{}] {}", Common::Protocol::NameOf(message), ToText(message)));
}

}
