#include "online/requests/AbstractLobbyHandler.h"

namespace Lobby {

void AbstractLobbyHandler::AddQueue(std::function<void()> action) {
    const std::lock_guard guard(_queueLock);
    _actionQueue.push_back(std::move(action));
}

void AbstractLobbyHandler::FrameStep() {
    std::unique_lock guard(_queueLock);
    if (_actionQueue.empty())
        return;
    const std::function<void()> action = std::move(_actionQueue.front());
    _actionQueue.pop_front();
    guard.unlock();
    action();
}

}
