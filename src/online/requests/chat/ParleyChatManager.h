#pragma once

#include "engine/base/Action.h"
#include "online/requests/chat/ChatMessages.h"

#include <map>

namespace Common::Protocol::Battle {
class ArenaInfo;
class ArenaResult;
}

namespace Social {

class IChatClient;

// The only way into the clan chat. What is sent without a connection is dropped, and the player's own
// messages come back like everybody's. Receivers and completions are called inside Update.
//
//     ParleyChatManager::AddReceivedAction({this, &ClanChatView::OnMessage});
//     ParleyChatManager::Send("Hello");
class ParleyChatManager {
public:
    using FriendStatus = std::map<int64_t, int>; // by account; see OnlineStatus
    using StatusCallback = Engine::Action<const FriendStatus&>;
    using Receiver = Engine::Action<const MessageBatch&>;
    using FriendlyMatchGameType = Common::Types::FriendlyMatchGameType;

    // In place of the hub's, for the rest of the run.
    static void UseClient(std::shared_ptr<IChatClient> client);

    static bool IsConnected();
    // `nickname` is the user id. While connected it does nothing, and nobody is called.
    static void Connect(const std::string& appId, const std::string& version, const std::string& channelName,
                        const std::string& nickname, Engine::Action<bool> doneCallback);
    static void Update();
    static void Disconnect();

    static void Send(const std::string& message);
    static void SendJoin(const std::string& nickname, int64_t oidAccount);
    static void SendLeave(const std::string& nickname, int64_t oidAccount);
    static void SendKick(const std::string& nickname, int64_t oidAccount);
    static void SendEmoticon(const std::string& emoticonName);
    static void SendFriendlyBattleCreate(const std::string& roomToken, int elo,
                                         FriendlyMatchGameType gameType);
    static void SendFriendlyBattleCancel(const std::string& roomToken);
    static void SendFriendlyBattleResult(const std::string& roomToken, FriendlyMatchGameType gameType,
                                         const Common::Protocol::Battle::ArenaInfo& arenaInfo,
                                         const Common::Protocol::Battle::ArenaResult& arenaResult);
    static void SendUpdateMember(int64_t oidAccount, const std::string& nickname, Lobby::Clan::Grade grade,
                                 bool isPromote);
    static void SendUpdateInfo();
    static void SendShareDeck(const std::vector<int>& deck);

    static void AddReceivedAction(const Receiver& action);
    static void RemoveReceivedAction(const Receiver& action);

    // Account ids in decimal. The callback hears of these friends at once and at every change of anybody's
    // status, until the next call or its owner's end.
    static void AddFriends(const std::vector<std::string>& friendList, StatusCallback callback = {});
    // Of the player's own clan, whoever else was made a friend.
    static int GetOnlineMemberCnt();
};

}
