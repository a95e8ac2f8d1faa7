/*
 * Ties the clan's request families to the web client and keeps the player in the clan chat.
 * ConnectParleyChat asks the lobby for the chat's data, OnChatInfo starts the Connect routine with
 * it, and OnConnectDone reports each try back. They share _attempt, which goes from AskingTheLobby
 * to NotConnected, Waiting and Connected, and back to NotConnected when a try fails. Friends, a
 * join to announce and missed news wait in members until a connection stands.
 */
#include "online/requests/clan/ClanHandler.h"

#include "engine/reflect/Describe.h"
#include "engine/routine/Routines.h"
#include "engine/scene/Scenes.h"
#include "foundation/core/Debug.h"
#include "online/requests/chat/ParleyChatManager.h"
#include "online/requests/clan/ClanAPI.h"
#include "online/requests/clan/ClanAdAPI.h"
#include "online/requests/clan/ClanRequests.h"
#include "online/requests/clan/ClanWarRequests.h"
#include "online/requests/clan/MemberRequests.h"
#include "online/requests/clan/MyClan.h"
#include "online/service/models/PlayerModels.h"
#include "online/service/web/WebClient.h"
#include "protocol/battle/ArenaInfo.pb.h"

DESCRIBE_COMPONENT(Social::ClanHandler, (), (), ())

namespace Social {

using namespace Lobby;

namespace {

// Passes count the waiting as well as the tries, so ten passes of two seconds give up after about
// 20 seconds, however many tries fitted in.
constexpr int mostPasses = 10;
constexpr Engine::Seconds betweenPasses{2};

// The chat is left for a battle, so its host tells of it on the way back.
void AnnounceHostedBattle(MyInfo& me) {
    using enum Common::Types::ArenaMatchType;
    if (me.MatchType() == FriendlyMatch) // they still wait for their guest
        return;
    // Checked from left to right: the arena info is tested before it is read, and StopInviting is
    // called only after a friendly match.
    if (me.LastArenaInfo() == nullptr ||
        me.LastArenaInfo()->match_type() != static_cast<int>(FriendlyMatch) || !me.StopInviting() ||
        me.LastArenaResult() == nullptr)
        return;
    ParleyChatManager::SendFriendlyBattleResult(me.LastRoomToken(), me.LastGameType(), *me.LastArenaInfo(),
                                                *me.LastArenaResult());
}

}

ClanHandler::ClanHandler() = default;
ClanHandler::~ClanHandler() = default;

Engine::Ref<ClanHandler> ClanHandler::Instance() {
    static Engine::Ref<ClanHandler> instance;
    if (!instance)
        instance = Engine::Scenes::FindComponent<ClanHandler>();
    return instance;
}

void ClanHandler::Created() {
    AbstractLobbyHandler& lobby = *Get<AbstractLobbyHandler>();
    _clans = std::make_unique<ClanRequests>(lobby);
    _members = std::make_unique<MemberRequests>(lobby);
    _war = std::make_unique<ClanWarRequests>(lobby);
    _notices = std::make_unique<ClanAPI>(lobby);
    _ads = std::make_unique<ClanAdAPI>(lobby);
}

// The pointers are borrowed from the unique_ptrs that Created fills, so Created must have run.
std::vector<RequestFamily*> ClanHandler::Families() const {
    return {_clans.get(), _members.get(), _war.get(), _notices.get(), _ads.get()};
}

void ClanHandler::RegisterReplies() {
    for (RequestFamily* family : Families())
        WebClient::Instance()->RegisterHandler(*family);
}

void ClanHandler::UnregisterReplies() {
    for (RequestFamily* family : Families()) {
        // Unregistered first, then its waiting callbacks are dropped without being called.
        WebClient::Instance()->UnregisterHandler(*family);
        family->Release();
    }
    // An attempt left at AskingTheLobby would make later calls of ConnectParleyChat return early,
    // waiting for an answer whose callback is gone.
    EndAttempt();
}

void ClanHandler::ConnectParleyChat(bool joinClan, std::optional<std::vector<std::string>> friends) {
    if (ParleyChatManager::IsConnected()) {
        if (friends) // the members have changed
            ParleyChatManager::AddFriends(*friends);
        return;
    }
    // Adds to what is still pending: a reconnect that passes false does not cancel a join not yet
    // announced.
    _isJoinUnannounced |= joinClan;
    if (friends)
        _friends = std::move(friends);
    // An attempt under way will use what was just stored. Connected does not count as under way:
    // the chat was lost again before the routine woke up, and EndAttempt stops that routine.
    if (_attempt != Attempt::None && _attempt != Attempt::Connected)
        return;
    EndAttempt();
    // Set before asking, because OnChatInfo drops an answer that comes in another state.
    _attempt = Attempt::AskingTheLobby;
    _clans->GetParleyChatInfo({this, &ClanHandler::OnChatInfo});
}

void ClanHandler::ReconnectParleyChat() {
    _mayHaveMissedNews = true;
    ConnectParleyChat(false);
}

void ClanHandler::CatchUp() {
    // Clears the flag as it reads it, so one reconnect asks for the clan's data once.
    if (std::exchange(_mayHaveMissedNews, false))
        _clans->RequestMyClanInfo();
}

void ClanHandler::DisconnectParleyChat() {
    // The attempt ends first, so a failed result that follows finds neither Waiting nor a running
    // routine and starts no new try.
    EndAttempt();
    _isJoinUnannounced = _mayHaveMissedNews = false;
    ParleyChatManager::Disconnect();
}

void ClanHandler::EndAttempt() {
    Engine::Routines::Stop(_connecting);
    _attempt = Attempt::None;
}

void ClanHandler::OnChatInfo(const GetParleyChatInfoModel& reply) {
    // The attempt was ended while the lobby was answering.
    if (_attempt != Attempt::AskingTheLobby)
        return;
    // No connection will follow to catch up, so the news that the player has no clan is fetched
    // here.
    if (reply.ErrorCode == LobbyErrors::NeedJoinClan)
        CatchUp();
    if (reply.ErrorCode != LobbyErrors::Success)
        return EndAttempt();
    _attempt = Attempt::NotConnected;
    _connecting = StartRoutine(Connect(reply.AppId, reply.Version));
}

Engine::Routine ClanHandler::Connect(std::string appId, std::string version) {
    for (int pass = 0; pass < mostPasses; ++pass) {
        // Only the first pass, or one after a failed try, connects. In Waiting the pass just
        // sleeps, so two tries never overlap within this routine.
        if (_attempt == Attempt::NotConnected) {
            // Read again for each try, as the player may have left the clan meanwhile. The id also
            // names the channel.
            if (MyClan::Id() == 0)
                break;
            Debug::Log("Try Connect");
            // Set before the call, as OnConnectDone changes the state only from Waiting.
            _attempt = Attempt::Waiting;
            ParleyChatManager::Connect(appId, version, std::to_string(MyClan::Id()),
                                       std::to_string(MyInfo::Instance()->Pid),
                                       {this, &ClanHandler::OnConnectDone});
        }
        if (_attempt == Attempt::Connected)
            break;
        Debug::Log("wait connect");
        co_yield betweenPasses;
    }
    Debug::Log(_attempt == Attempt::Connected ? "Connected" : "Connect Retry Cnt Over ");
    // Lets the next ConnectParleyChat begin anew, after success as after giving up.
    _attempt = Attempt::None;
}

// It may come after the routine has given up.
void ClanHandler::OnConnectDone(bool isConnected) {
    // A late result leaves the state alone, but a late success still does all that follows.
    if (_attempt == Attempt::Waiting)
        _attempt = isConnected ? Attempt::Connected : Attempt::NotConnected;
    // What is pending stays stored for the next try.
    if (!isConnected)
        return Debug::Log("Connect failed");
    MyInfo& me = *MyInfo::Instance();
    // Taken out of the member, so a later connection does not send the same list again.
    if (const auto friends = std::exchange(_friends, std::nullopt))
        ParleyChatManager::AddFriends(*friends);
    AnnounceHostedBattle(me);
    if (std::exchange(_isJoinUnannounced, false) && me.Playerinfo != nullptr)
        ParleyChatManager::SendJoin(me.Playerinfo->Nickname, me.Pid);
    CatchUp();
}

}
