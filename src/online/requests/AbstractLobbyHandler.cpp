/*
 * Owns the request families and ties them to the web client, while the sending itself is left to
 * the derived class through Send. RegisterReplies has to run before a family can hear an answer,
 * and UnregisterReplies ends that and releases what still waits. RequestContents starts the
 * lobby's requests one after another without waiting for results. Apart from this, a locked queue
 * carries work from other threads into the frame.
 */
#include "online/requests/AbstractLobbyHandler.h"

#include "engine/scene/Scenes.h"
#include "online/requests/GroupLeagueHelper.h"
#include "online/requests/clan/MyClan.h"
#include "online/requests/families/AccountRequests.h"
#include "online/requests/families/CubeRequests.h"
#include "online/requests/families/DailyRequests.h"
#include "online/requests/families/DeckRequests.h"
#include "online/requests/families/LeagueRequests.h"
#include "online/requests/families/MailRequests.h"
#include "online/requests/families/MissionRequests.h"
#include "online/requests/families/NicknameRequests.h"
#include "online/requests/families/QuestRequests.h"
#include "online/requests/families/ReplayRequests.h"
#include "online/requests/families/RewardAdRequests.h"
#include "online/requests/families/ShopRequests.h"
#include "online/service/web/WebClient.h"

namespace Lobby {

// Each family gets this object while it is still being built, so its constructor may keep the
// reference but must not call Send, which is pure virtual here. _families is declared before the
// references because AddFamily fills it. The references outlast the vector's growth, since it
// moves only the pointers.
AbstractLobbyHandler::AbstractLobbyHandler()
    : _account(AddFamily<AccountRequests>()), _cubes(AddFamily<CubeRequests>()),
      _daily(AddFamily<DailyRequests>()), _decks(AddFamily<DeckRequests>()),
      _leagues(AddFamily<LeagueRequests>()), _mail(AddFamily<MailRequests>()),
      _missions(AddFamily<MissionRequests>()), _nickname(AddFamily<NicknameRequests>()),
      _quests(AddFamily<QuestRequests>()), _replays(AddFamily<ReplayRequests>()),
      _rewardAds(AddFamily<RewardAdRequests>()), _shop(AddFamily<ShopRequests>()) {}

// Stands here because destroying the families needs their complete types, which the header only
// declares.
AbstractLobbyHandler::~AbstractLobbyHandler() = default;

Engine::Ref<AbstractLobbyHandler> AbstractLobbyHandler::Instance() {
    static Engine::Ref<AbstractLobbyHandler> instance;
    // An early call that finds nothing doesn't settle the matter: the search is repeated until
    // there is a component to keep.
    if (!instance)
        instance = Engine::Scenes::FindComponent<AbstractLobbyHandler>();
    return instance;
}

void AbstractLobbyHandler::RegisterReplies() {
    for (const auto& family : _families)
        WebClient::Instance()->RegisterHandler(*family);
}

void AbstractLobbyHandler::UnregisterReplies() {
    for (const auto& family : _families)
        WebClient::Instance()->UnregisterHandler(*family);
    Release(); // no reply will end what is in flight
}

void AbstractLobbyHandler::Release() {
    for (const auto& family : _families)
        family->Release();
}

void AbstractLobbyHandler::RequestContents() {
    MyInfo& me = *MyInfo::Instance();
    // A player without trophies is not asked about attendance, even while the event is on.
    if (DailyRequests::IsAttendanceEventOn() && me.Elo() > 0)
        _daily.RefreshAttendanceEvent();
    _quests.GetProgressList();
    _daily.RefreshDailyFreeReward();
    _daily.RestartWatcher();
    _quests.RefreshQuest();
    _rewardAds.StatusAds();
    _shop.ShopList();
    _mail.CheckMailTemplate();
    GroupLeagueHelper::Start();
    if (Social::MyClan::IdOnRecord() != 0)
        Social::MyClan::FetchAnew();
}

void AbstractLobbyHandler::ClanJoinLink() {
    MyInfo& me = *MyInfo::Instance();
    // The exchange empties the link before anything is sent, so a second call sends nothing.
    // Gate::None would not hold a repeat back.
    if (const auto link = std::exchange(me.JoinClanLinkInfo, nullptr))
        Send(RestfulAPI::Clan::JoinLink, Gate::None,
             MessageData::Data("oidClan", link->OidClan, "hostOidAccount", link->OidAccount),
             {std::to_string(me.Pid)});
}

void AbstractLobbyHandler::AddQueue(std::function<void()> action) {
    const std::lock_guard guard(_queueLock);
    _actionQueue.push_back(std::move(action));
}

void AbstractLobbyHandler::FrameStep() {
    std::unique_lock guard(_queueLock);
    if (_actionQueue.empty())
        return;
    // Taken out before it runs, so an action is never run twice. Three waiting actions take three
    // frames, the oldest first.
    const std::function<void()> action = std::move(_actionQueue.front());
    _actionQueue.pop_front();
    // The action may call AddQueue itself. With the lock still held that would block for good, as
    // std::mutex can't be locked twice by one thread.
    guard.unlock();
    action();
}

}
