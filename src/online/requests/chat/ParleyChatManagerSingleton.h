/*
 * Keeps what the clan chat needs between calls: the client, the channel, the connection flag and
 * the callbacks. Calls from outside go down to the client, and its reports come back through the
 * private IChatListener overrides while Service runs. The inheritance is private, so only this
 * class can hand itself to the client as a listener.
 */
#pragma once

#include "engine/base/Signal.h"
#include "online/requests/chat/IChatClient.h"
#include "online/requests/chat/ParleyChatManager.h"

namespace Social {

// What stands behind ParleyChatManager: it owns the chat service's client and hears its reports.
class ParleyChatManagerSingleton final : private IChatListener {
public:
    ParleyChatManagerSingleton();
    void UseClient(std::shared_ptr<IChatClient> client) { _chatClient = std::move(client); }

    void Service();
    bool IsConnected() const { return _isConnected; }
    void Connect(const std::string& appId, const std::string& version, const std::string& channelName,
                 const std::string& nickname, Engine::Action<bool> doneCallback);
    void Disconnect() { _chatClient->Disconnect(); }
    void PublishMessage(const BaseMessage& message);

    void AddReceivedAction(const ParleyChatManager::Receiver& action);
    void RemoveRecievedAction(const ParleyChatManager::Receiver& action) { _receivedActions.Remove(action); }
    void AddFreinds(const std::vector<std::string>& friendList, ParleyChatManager::StatusCallback callback);
    int GetOnlineMemberCnt() const;

private:
    void OnConnected() override;
    void OnDisconnected() override;
    void OnSubscribed(const std::vector<std::string>& channels) override;
    void OnGetMessages(const std::string& channel, const std::vector<std::string>& senders,
                       const std::vector<std::string>& texts) override;
    void OnStatusUpdate(const std::string& user, int status) override;
    void DebugReturn(Engine::Log::Level level, const std::string& text) override;
    void TellStatus() const;

    std::shared_ptr<IChatClient> _chatClient;
    std::string _channelName;
    // Follows the client's reports, not the requests: it stays true after Disconnect until
    // OnDisconnected comes.
    bool _isConnected = false;
    Engine::Signal<const MessageBatch&> _receivedActions;
    // Waits for one result and is emptied when that is told.
    Engine::Action<bool> _connectDoneCallback;
    ParleyChatManager::StatusCallback _statusCallback;
    std::vector<int64_t> _watchedFriends;          // those that the callback asked for
    // Entries are never erased, which TellStatus relies on.
    ParleyChatManager::FriendStatus _friendStatus; // of all friends of this run
};

}
