/*
 * Runs the clan chat over an IChatClient and passes on what it reports. Connect stores the
 * completion and the channel, and the client's later OnConnected subscribes, goes online and calls
 * the completion with true, while OnDisconnected calls it with false. Received texts are parsed
 * into a batch for the registered receivers. Friend statuses are gathered by account in one table,
 * which serves both the status callback and the count of online clan members.
 */
#include "online/requests/chat/ParleyChatManagerSingleton.h"

#include "foundation/core/Debug.h"
#include "online/player/MyInfo.h"
#include "online/requests/chat/HubChatClient.h"

#include <fmt/ranges.h>

#include <charconv>

namespace Social {

using Engine::Log::Level;

namespace {

constexpr const char* logTag = "Chat";
constexpr int historyLength = 50;

// 0, which is nobody, when it is no number.
int64_t AccountOf(const std::string& user) {
    int64_t account = 0;
    const char* end = user.data() + user.size();
    // The whole text must be a number: "123" gives 123, but "12a" stops at the letter and gives 0.
    // Empty text and a number too big for int64_t leave `account` at 0 as well.
    return std::from_chars(user.data(), end, account).ptr == end ? account : 0;
}

}

ParleyChatManagerSingleton::ParleyChatManagerSingleton() : _chatClient(std::make_shared<HubChatClient>()) {}

void ParleyChatManagerSingleton::Service() {
    // The copy keeps the client alive until its Service returns, even if a callback inside it
    // calls UseClient and replaces _chatClient.
    const auto held = _chatClient;
    held->Service(*this);
}

void ParleyChatManagerSingleton::Connect(const std::string& appId, const std::string& version,
                                         const std::string& channelName, const std::string& nickname,
                                         Engine::Action<bool> doneCallback) {
    if (_isConnected)
        return;
    // Stored before the client is asked, because OnConnected or OnDisconnected takes it from here.
    // Another Connect before that report replaces it.
    _connectDoneCallback = std::move(doneCallback);
    _channelName = channelName;
    _chatClient->Connect(appId, version, nickname);
}

void ParleyChatManagerSingleton::OnConnected() {
    // A repeated report is ignored, so one connection subscribes and completes once.
    if (std::exchange(_isConnected, true))
        return;
    _chatClient->Subscribe(_channelName, historyLength);
    _chatClient->SetOnlineStatus(OnlineStatus);
    // Called last, when the flag is set and the channel subscribed, so the completion can publish
    // at once. The member is emptied before the call, so a new completion stored meanwhile is not
    // lost.
    std::exchange(_connectDoneCallback, {})(true);
}

void ParleyChatManagerSingleton::OnDisconnected() {
    _isConnected = false;
    // The flag is cleared first, so that a completion which calls Connect again gets past its
    // check.
    std::exchange(_connectDoneCallback, {})(false);
}

void ParleyChatManagerSingleton::OnSubscribed(const std::vector<std::string>& channels) {
    DebugReturn(Level::Info, fmt::format("OnSubscribed: {}", fmt::join(channels, ", ")));
}

void ParleyChatManagerSingleton::PublishMessage(const BaseMessage& message) {
    if (_isConnected)
        _chatClient->Publish(_channelName, WriteMessage(message), true);
}

void ParleyChatManagerSingleton::AddReceivedAction(const ParleyChatManager::Receiver& action) {
    if (!_receivedActions.Has(action))
        _receivedActions.Add(action);
}

void ParleyChatManagerSingleton::OnGetMessages(const std::string& channel,
                                               const std::vector<std::string>& senders,
                                               const std::vector<std::string>& texts) {
    if (channel.empty())
        return;
    if (!_chatClient->HasChannel(channel))
        return DebugReturn(Level::Info, "ShowChannel failed to find channel: " + channel);
    MessageBatch batch;
    // Stops at the shorter list: three senders with two texts give two messages. Texts that
    // ReadMessage cannot turn into a message are skipped, so the batch may reach the receivers
    // empty.
    for (size_t i = 0; i < std::min(senders.size(), texts.size()); ++i)
        if (auto message = ReadMessage(senders[i], texts[i]))
            batch.push_back(std::move(message));
    _receivedActions(batch);
}

void ParleyChatManagerSingleton::AddFreinds(const std::vector<std::string>& friendList,
                                            ParleyChatManager::StatusCallback callback) {
    Debug::FilterLog(logTag, fmt::format("Add friendList{}", friendList.size()));
    if (!_isConnected)
        return;
    _statusCallback = std::move(callback);
    _chatClient->AddFriends(friendList);
    _watchedFriends.clear();
    // try_emplace keeps a status that is already known and starts new accounts as offline. If 7 is
    // known to be online and 9 is new, the callback first hears 7 with 2 and 9 with 0.
    for (const std::string& user : friendList)
        _friendStatus.try_emplace(_watchedFriends.emplace_back(AccountOf(user)), OfflineStatus);
    TellStatus();
}

void ParleyChatManagerSingleton::OnStatusUpdate(const std::string& user, int status) {
    // A status for somebody never added as a friend is not stored, yet the callback is still told
    // the table.
    if (const auto known = _friendStatus.find(AccountOf(user)); known != _friendStatus.end())
        known->second = status;
    TellStatus();
}

void ParleyChatManagerSingleton::TellStatus() const {
    ParleyChatManager::FriendStatus table;
    // at() finds every account, as AddFreinds enters each watched one and nothing is erased.
    for (const int64_t account : _watchedFriends)
        table[account] = _friendStatus.at(account);
    _statusCallback(table);
}

int ParleyChatManagerSingleton::GetOnlineMemberCnt() const {
    const auto& clan = Lobby::MyInfo::Instance()->MyClanInfo;
    if (clan == nullptr)
        return 0;
    // Looks in the table of all friends, not only the watched ones, so a later AddFriends with
    // another list does not lower the count. Members never added count as offline.
    return int(std::ranges::count_if(clan->Members, [this](const auto& member) {
        const auto known = _friendStatus.find(member->OidAccount);
        return known != _friendStatus.end() && known->second == OnlineStatus;
    }));
}

void ParleyChatManagerSingleton::DebugReturn(Level level, const std::string& text) {
    if (level == Level::Error)
        Debug::LogError(fmt::format("# {} # {}", logTag, text));
    else if (level == Level::Warning)
        Debug::FilterLogWarning(logTag, text);
    else
        Debug::FilterLog(logTag, text);
}

}
