#include "lobby/battletab/match/MatchController.h"

#include "engine/device/Device.h"
#include "engine/reflect/Describe.h"
#include "engine/routine/Routines.h"
#include "foundation/core/Debug.h"
#include "foundation/events/EventAttributeType.h"
#include "foundation/events/EventSystem.h"
#include "lobby/battletab/match/Matching.h"
#include "online/player/MyClanWarInfo.h"
#include "online/player/MyInfo.h"
#include "online/player/StageSelector.h"
#include "online/player/UserConfig.h"
#include "online/requests/AbstractLobbyHandler.h"
#include "online/requests/MatchAPI.h"
#include "online/requests/chat/ParleyChatManager.h"
#include "online/servers/ServerSelector.h"
#include "online/service/web/RestfulAPI.h"
#include "online/service/web/WebClient.h"
#include "services/IGameManager.h"
#include "services/analytics/AnalyticsMgr.h"
#include "staticdata/records/battle/StageInfo.h"
#include "staticdata/tables/StaticInfoManager.h"
#include "ui/CreateFromAsset.h"
#include "ui/Widgets.h"
#include "ui/tips/SystemMessage.h"

#include <algorithm>

DESCRIBE_COMPONENT(UI2::Lobby::Battle::MatchController, (), (), ())

namespace UI2::Lobby::Battle {

using namespace ::Lobby;
namespace Path = RestfulAPI::Lobby;
using Common::Types::ArenaMatchType;

namespace {

constexpr int MaxRetryCount = 999999999;
constexpr int pollsOfAShortWait = 4; // after more, the player may be looking elsewhere
constexpr int mostRefusedCancels = 3;
constexpr Engine::Seconds betweenPolls{1}, globeTurns{3}, opponentIsShown{2};
constexpr Engine::Seconds lostBytesMayArrive{12};

void Post(const char* path) {
    WebClient::Instance()->Request(path, {}, {std::to_string(MyInfo::Instance()->Pid)});
}

// One at a time, behind the loading panel: a second would still be sent again after the player has begun
// another search, and end that one.
bool PostAndWait(const char* path) {
    return AbstractLobbyHandler::Instance()->Send(path, Gate::Wait, {},
                                                  {std::to_string(MyInfo::Instance()->Pid)});
}

void Vibrate() {
    if (Engine::Device().HasHaptics())
        Engine::Device().PlayHaptic(Engine::HapticKind::Success);
    else
        Engine::Device().Vibrate();
}

// Which waits to hear whether a battle still runs for the player.
bool IsAtTheEntry() {
    return MyInfo::Instance()->CheckReconnect == MyInfo::ReconnectStateInfo::Checking;
}

// A match without two players cannot be played, and counts as none.
bool IsMatched(EloMatchStatus status, const MatchDetail* detail) {
    if (status != EloMatchStatus::Matched || detail == nullptr)
        return false;
    if (detail->players.size() != 2)
        Debug::LogErrorFormat("A match of {} players", detail->players.size());
    return detail->players.size() == 2;
}

std::string StageOf(const MatchDetail& detail, const MatchInfo& match) {
    switch (Foundation::MatchTypeConverter::ToEnum(detail.matchType)) {
    case ArenaMatchType::ELO:
    case ArenaMatchType::ELOWithAi:
    case ArenaMatchType::FriendlyMatch:
        return StageSelector::GetStageIdInNormalMatch(match);
    case ArenaMatchType::ClanWarMatch:
        return Common::StaticInfo::StaticInfoManager::Instance().StageInfo()->ClanWarStageId;
    default:
        return StageSelector::GetStageIdInElixirMatch(detail.matchType);
    }
}

}

const Events::EventHandlers& MatchController::GetEventHandlers() const {
    using Events::EventAttributeType;
    static const Events::EventHandlers handlers = {
        Events::Handler<&MatchController::OnClanLeft>(EventAttributeType::OnLeaveClan),
        Events::Handler<&MatchController::OnClanLeft>(EventAttributeType::OnKickedOutFromClan),
    };
    return handlers;
}

const HttpMessageHandlers& MatchController::GetHttpMessageHandlers() const {
    static const HttpMessageHandlers handlers = {
        HttpMessage<&MatchController::OnEnqueuePlayerResult>(Path::EnqueuePlayer),
        HttpMessage<&MatchController::OnMakeMatchOrGetResult>(Path::MakeMatchOrGet),
        HttpMessage<&MatchController::OnDequeuePlayerResult>(Path::DequeuePlayer),
        HttpMessage<&MatchController::OnMakeMatchWithAI>(Path::MakeMatchWithAI),
    };
    return handlers;
}

void MatchController::Started() {
    Listen();
    WebClient::Instance()->HandlersDropped.Add({this, &MatchController::Listen});
    Social::ParleyChatManager::AddReceivedAction({this, &MatchController::OnChat});
}

void MatchController::Listen() {
    WebClient::Instance()->RegisterHandler(*this);
}

MatchController::Search MatchController::Stage() const {
    if (_toArena != nullptr && !_toArena->IsEnded())
        return Search::Found;
    if (_isLeaving)
        return Search::Leaving;
    if (MatchAPI::IsEnqueuing())
        return Search::Asked;
    return _isSearching ? Search::Queued : Search::Out;
}

bool MatchController::MayBeInQueue() const {
    return _isSearching || MatchAPI::IsEnqueuing() || (_lastCancel != nullptr && !_lastCancel->IsEnded());
}

void MatchController::Paused(bool paused) {
    if (!paused || !MayBeInQueue())
        return;
    LeaveQueue();
    CancelFriendlyBattle();
}

// The entry into the next lobby asks, too, but the app may end before.
void MatchController::Destroyed() {
    Events::EventComponent::Destroyed();
    Social::ParleyChatManager::RemoveReceivedAction({this, &MatchController::OnChat});
    if (const auto client = WebClient::IsInit() ? WebClient::Instance() : nullptr) {
        if (MayBeInQueue())
            Post(Path::DequeuePlayer);
        client->HandlersDropped.Remove({this, &MatchController::Listen});
        client->UnregisterHandler(*this);
    }
    MatchAPI::EnqueuePlayerResponse({});
}

void MatchController::Quitting() {
    _isSearching = false;
    MatchAPI::EnqueuePlayerResponse({});
}

void MatchController::OnEnqueuePlayerResult(const EnqueuePlayerResult& reply) {
    MyClanWarInfo::Instance().PrevCombatGainPoint = 0;
    Debug::LogFormat("[OnEnqueuePlayerResult] error {}, match type {}, average wait {} s",
                     int(reply.ErrorCode), int(reply.matchType), reply.averageWaitingSeconds);
    MatchAPI::EnqueuePlayerResponse(reply);
    _matchType = reply.matchType;
    _gameType = reply.friendlyGameType;
    _isSearching = true; // even if it was refused, until the cancel is answered
    _isEnqueueingLost = reply.ErrorCode == LobbyErrors::InternalError;
    if (Stage() == Search::Leaving ||
        Stage() == Search::Found) // a cancel was sent meanwhile, or has even met one
        return;
    if (_isCancelEarly)
        return LeaveQueue();
    if (reply.ErrorCode != LobbyErrors::Success)
        return EndSearch(IsGuest() && reply.ErrorCode == LobbyErrors::InvalidBounds);

    ShowWaitScreen();
    const MyInfo& me = *MyInfo::Instance();
    if (me.MatchType() == ArenaMatchType::FriendlyMatch && me.IsCreateClanFriendlyMatch() &&
        !reply.RoomToken.empty())
        InviteToFriendlyBattle(reply.RoomToken);
    PollAgain();
}

void MatchController::ShowWaitScreen() {
    if (!_matching) {
        _matching = CreateFromAsset<InGame::View::Matching>("ui2/in_game:Matching");
        if (!_matching)
            throw Engine::InvalidOperationError("Matching Page cannot load!");
        MatchAPI::SetWaitScreen(&_matching->Owner());
        _matching->Cancel.Add({this, &MatchController::LeaveQueue});
        _matching->AIMatch.Add([] { PostAndWait(Path::MakeMatchWithAI); });
    }
    Events::Send(Events::EventAttributeType::OnShowMatchWait, nullptr);
    _matching->OnShow();
    _matching->ActiveAIMatchButton(false);
}

// In place of one that a search just cancelled may have left behind.
void MatchController::PollAgain() {
    Engine::Routines::Stop(_poll);
    _poll = StartRoutine(RequestMakeMatchOrGet());
}

Engine::Routine MatchController::RequestMakeMatchOrGet() {
    do
        co_yield betweenPolls;
    while (_isPollOut);
    ++_currentRetryCount;
    _isPollOut = true;
    Post(Path::MakeMatchOrGet);
}

void MatchController::OnMakeMatchOrGetResult(const MakeMatchOrGetResult& reply) {
    Debug::LogFormat("[OnMakeMatchOrGetResult] error {}", int(reply.ErrorCode));
    _isPollOut = false;
    const bool isOvertaken = std::exchange(_isPollOvertaken, false);
    const Search stage = Stage();
    if (stage == Search::Leaving && _refusedCancels > mostRefusedCancels && !isOvertaken)
        return EndLeaving(reply.status, reply.detail.get());
    if (IsAtTheEntry())
        return OnRunningMatch(reply.status, reply.detail.get());

    if (IsMatched(reply.status, reply.detail.get())) {
        Meet(*reply.detail);
    } else if (stage != Search::Queued || isOvertaken) {
        return;
    } else if (reply.ErrorCode == LobbyErrors::Success && reply.status == EloMatchStatus::Pending) {
        if (IsClanWarOver())
            return LeaveQueue();
        if (_currentRetryCount > MaxRetryCount)
            Debug::LogError(fmt::format("Match Retry arrived max({}) count.", MaxRetryCount));
        else
            PollAgain();
    } else {
        if (reply.status == EloMatchStatus::Break)
            Debug::Log("[OnMakeMatchOrGetResult] MatchStatus Break.");
        EndSearch(IsGuest() && reply.status == EloMatchStatus::Break);
    }
}

// The service has refused, broken off or lost the search, or its answer cannot be read and may hide one that
// goes on. The answer to the cancel takes the wait screen away, unless it tells of an opponent after all.
void MatchController::EndSearch(bool isHostGone) {
    if (Stage() != Search::Queued)
        return; // as the player wished
    _news = isHostGone ? "UI.Matching.HostGone" : "UI.Matching.Ended";
    LeaveQueue();
}

void MatchController::LeaveQueue() {
    if (!PostAndWait(Path::DequeuePlayer))
        return;
    _isLeaving = true;
    _isCancelEarly = MatchAPI::IsEnqueuing();
    Engine::Routines::Stop(_poll); // a poll may make the match
    _isPollOvertaken = _isPollOut;
}

bool MatchController::IsGuest() {
    const MyInfo& me = *MyInfo::Instance();
    return me.MatchType() == ArenaMatchType::FriendlyMatch && !me.IsCreateClanFriendlyMatch();
}

// Of several who accept one invitation, the host fights the first.
void MatchController::OnChat(const Social::MessageBatch& batch) {
    const auto closesTheRoom = [](const auto& message) {
        return message->MessageType == Social::MessageType::FriendlyBattleCancel &&
               static_cast<const Social::FriendlyBattleCancelMessage&>(*message).RoomToken ==
                   MyInfo::Instance()->LastRoomToken();
    };
    if (IsGuest() && std::ranges::any_of(batch, closesTheRoom))
        EndSearch(true);
}

// A friendly battle and one of the war are among the clan's members, or for them.
void MatchController::OnClanLeft() {
    const ArenaMatchType wanted = MyInfo::Instance()->MatchType();
    if (wanted != ArenaMatchType::FriendlyMatch && wanted != ArenaMatchType::ClanWarMatch)
        return;
    if (Stage() != Search::Asked)
        return EndSearch(false);
    _news = "UI.Matching.Ended";
    LeaveQueue();
}

// The entry into the lobby waits for this, so it is answered whatever the reply holds. A search that is still
// on has outlived the app that began it.
void MatchController::OnRunningMatch(EloMatchStatus status, const MatchDetail* detail) {
    if (status == EloMatchStatus::Pending)
        return LeaveQueue();
    MyInfo& me = *MyInfo::Instance();
    me.CheckReconnect = MyInfo::ReconnectStateInfo::None;
    if (status == EloMatchStatus::Matched && StartMatch(detail))
        me.CheckReconnect = MyInfo::ReconnectStateInfo::Reconnect;
}

void MatchController::OnDequeuePlayerResult(const DequeuePlayerResult& reply) {
    _currentRetryCount = 0;
    if (Stage() == Search::Found)
        return WebClient::Instance()->Unlock(Path::DequeuePlayer);
    if (reply.ErrorCode == LobbyErrors::Success)
        EndLeaving(reply.status == EloMatchStatus::Matched ? reply.status : EloMatchStatus::Canceled,
                   reply.detail.get());
    else if (++_refusedCancels <= mostRefusedCancels)
        StartRoutine(CancelAgain());
    else
        PollAgain(); // perhaps it is refused because an opponent is found
}

// The service has said where the player is.
void MatchController::EndLeaving(EloMatchStatus status, const MatchDetail* detail) {
    _refusedCancels = 0;
    _isLeaving = false;
    WebClient::Instance()->Unlock(Path::DequeuePlayer);
    const bool isMatched = IsMatched(status, detail);
    if (IsAtTheEntry())
        OnRunningMatch(isMatched ? status : EloMatchStatus::None, detail);
    else if (isMatched)
        Meet(*detail);
    if (Stage() == Search::Found)
        return;
    if (status == EloMatchStatus::Pending)
        StayInQueue();
    else if (!_isCancelEarly)
        OnOutOfQueue();
    else if (!MatchAPI::IsEnqueuing()) // else its answer leads on
        LeaveQueue();
}

void MatchController::StayInQueue() {
    _isSearching = true;
    _news.clear();
    if (!_matching || !_matching->IsShowing())
        ShowWaitScreen();
    PollAgain();
}

// The player waits for it.
Engine::Routine MatchController::CancelAgain() {
    co_yield betweenPolls;
    WebClient::Instance()->Unlock(Path::DequeuePlayer);
    LeaveQueue();
}

// The cancel may have overtaken the enqueueing whose answer was lost.
Engine::Routine MatchController::LeaveOnceMore() {
    co_yield lostBytesMayArrive;
    if (Stage() == Search::Out)
        LeaveQueue();
}

void MatchController::OnOutOfQueue() {
    if (std::exchange(_isSearching, false))
        MyInfo::Instance()->CallBattleOff();
    if (std::exchange(_isEnqueueingLost, false))
        _lastCancel = StartRoutine(LeaveOnceMore());
    Engine::Routines::Stop(_poll);
    if (_matching)
        _matching->OnHide();
    CancelFriendlyBattle();
    if (!_news.empty())
        SystemMessage::Show(Translate(std::exchange(_news, "")));
    if (IsClanWarOver())
        SystemMessage::Show(Translate("UI.System.FriendMatch.ClanwarEnd"));
}

void MatchController::OnMakeMatchWithAI(const MakeMatchWithAIResult& reply) {
    if (IsMatched(reply.status, reply.detail.get()))
        Meet(*reply.detail);
    else
        EndSearch(false);
}

// Also after the search was given up on screen.
void MatchController::Meet(const MatchDetail& detail) {
    if (!_matching || !_matching->IsShowing()) {
        MyInfo& me = *MyInfo::Instance();
        if (me.MatchType() == ArenaMatchType::Undefined) // the screen goes by it
            me.PrepareBattle(Foundation::MatchTypeConverter::ToEnum(detail.matchType));
        ShowWaitScreen();
    }
    StartMatch(&detail);
}

bool MatchController::StartMatch(const MatchDetail* detail) {
    if (detail == nullptr || _matchStartProcessing) {
        Debug::LogError(detail == nullptr ? "Match Detail is null. couldn't start match."
                                          : "Already match start processing!");
        return false;
    }
    if (detail->players.size() != 2)
        throw Engine::ArgumentError(fmt::format("Invalid player counts : {}", detail->players.size()));
    if (Stage() == Search::Found) // told twice, as when the app was away for a moment
        return true;

    if (_currentRetryCount > pollsOfAShortWait && UserConfig::MatchSuccessVibrateOn())
        Vibrate();
    MyInfo& me = *MyInfo::Instance();
    me.PrepareBattle(Foundation::MatchTypeConverter::ToEnum(detail->matchType),
                     std::make_shared<MatchInfo>(
                         detail->token, detail->serverEndPoint, SimplePlayerInfo::Create(detail->players[0]),
                         SimplePlayerInfo::Create(detail->players[1]), detail->firstTurnPid));
    if (me.MatchType() == ArenaMatchType::FriendlyMatch)
        RemoveCreateFriendlyBattleMessageForStartGame();
    App::IGameManager::Instance()->SetArenaContextMainScene(StageOf(*detail, *me.MatchInfo()));
    Analytics::AnalyticsMgr::LogMatch("GameMatch", "type", int(me.MatchType()));
    App::ServerSelector::Instance()->SetGameServerUrl(detail->serverEndPoint);

    StopRoutines();
    _isSearching = _isLeaving = false;
    _news.clear();
    for (const char* late :
         {Path::EnqueuePlayer, Path::DequeuePlayer, Path::MakeMatchWithAI}) // nobody waits for them any more
        WebClient::Instance()->Unlock(late);
    _toArena = StartRoutine(coMatch(*detail));
    return true;
}

Engine::Routine MatchController::coMatch(MatchDetail detail) {
    const MatchPlayer& opponent = detail.players[detail.players[0].pid == MyInfo::Instance()->Pid ? 1 : 0];
    if (_matching)
        _matching->SetEarth(opponent.country);
    co_yield globeTurns;
    if (_matching)
        _matching->OnSetDataMatch(opponent);
    co_yield opponentIsShown;
    _matchStartProcessing = true;
    App::IGameManager::Instance()->LoadGameContext(App::GameContextType::MatchGame);
}

void MatchController::InviteToFriendlyBattle(const std::string& roomToken) {
    _friendlyMatchRoomToken = roomToken;
    MyInfo::Instance()->SetLastRoomToken(roomToken);
    using Game = Common::Types::FriendlyMatchGameType;
    const Game game = _gameType == FriendlyMatchGameType::FriendlyNormal    ? Game::ELO
                      : _gameType == FriendlyMatchGameType::FriendlyClanWar ? Game::ClanWar
                                                                            : Game::None;
    Social::ParleyChatManager::SendFriendlyBattleCreate(roomToken, MyInfo::Instance()->Elo(), game);
}

void MatchController::RemoveCreateFriendlyBattleMessageForStartGame() {
    if (!_friendlyMatchRoomToken.empty())
        Social::ParleyChatManager::SendFriendlyBattleCancel(std::exchange(_friendlyMatchRoomToken, ""));
}

void MatchController::CancelFriendlyBattle() {
    if (_friendlyMatchRoomToken.empty())
        return;
    RemoveCreateFriendlyBattleMessageForStartGame();
    MyInfo::Instance()->StopInviting();
}

bool MatchController::IsClanWarOver() const {
    const MyClanWarInfo& war = MyClanWarInfo::Instance();
    if (_matchType == Foundation::EloMatchType::ClanWar)
        return !war.IsInCombatTime();
    return _matchType == Foundation::EloMatchType::Friendly &&
           _gameType == FriendlyMatchGameType::FriendlyClanWar && !war.IsCanClanWar();
}

}
