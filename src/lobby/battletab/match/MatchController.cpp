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
constexpr int mostFailedCancels = 3;
constexpr Engine::Seconds atOnce{0}, betweenTries{1}, globeTurns{3}, opponentIsShown{2};
constexpr Engine::Seconds lostBytesMayArrive{12};
constexpr Engine::Seconds betweenUnseenCancels{12}; // so that they never add up to a bad line
constexpr const char* searchHasEnded = "UI.Matching.Ended";
constexpr const char* hostHasGone = "UI.Matching.HostGone";
constexpr const char* clanHasNoRivals = "UI.Matching.NoRivals";
constexpr const char* clanWarHasEnded = "UI.System.FriendMatch.ClanwarEnd";

Foundation::PathVariables Me() {
    return {std::to_string(MyInfo::Instance()->Pid)};
}

void Post(const char* path) {
    WebClient::Instance()->Request(path, {}, Me());
}

void Vibrate() {
    if (Engine::Device().HasHaptics())
        Engine::Device().PlayHaptic(Engine::HapticKind::Success);
    else
        Engine::Device().Vibrate();
}

// Which waits to hear whether a battle still runs for the player.
bool IsAtTheEntry() {
    return MyInfo::Instance()->IsLookingForBattle();
}

// In a friendly battle that somebody else hosts.
bool IsGuest() {
    const MyInfo& me = *MyInfo::Instance();
    return me.MatchType() == ArenaMatchType::FriendlyMatch && !me.IsCreateClanFriendlyMatch();
}

const char* WhyRefused(LobbyErrors error) {
    if (IsGuest() && error == LobbyErrors::InvalidBounds)
        return hostHasGone;
    if (MyInfo::Instance()->MatchType() == ArenaMatchType::ClanWarMatch &&
        error == LobbyErrors::ReachedMaxCount) // the button is there only while battles are left
        return MyClanWarInfo::Instance().IsInCombatTime() ? clanHasNoRivals : clanWarHasEnded;
    return searchHasEnded;
}

// A match without two players cannot be played, and counts as none.
bool IsMatched(const auto& reply) {
    if (reply.status != EloMatchStatus::Matched)
        return false;
    if (reply.detail == nullptr)
        Debug::LogError("Match Detail is null. couldn't start match.");
    else if (reply.detail->players.size() != 2)
        Debug::LogErrorFormat("Invalid player counts : {}", reply.detail->players.size());
    else
        return true;
    return false;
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
    MatchAPI::Asked().Add({this, &MatchController::OnAsked});
}

void MatchController::Listen() {
    WebClient::Instance()->RegisterHandler(*this);
}

void MatchController::Paused(bool paused) {
    if (!paused || !MayBeInQueue())
        return;
    LeaveQueue();
    CancelFriendlyBattle();
}

void MatchController::Quitting() {
    _stage = Search::Out; // nobody would hear of a cancel
    _isEnqueueingLost = false;
}

// The entry into the next lobby asks, too, but the app may end before.
void MatchController::Destroyed() {
    Events::EventComponent::Destroyed();
    MatchAPI::Asked().Remove({this, &MatchController::OnAsked});
    MatchAPI::SetSearching(false);
    Social::ParleyChatManager::RemoveReceivedAction({this, &MatchController::OnChat});
    if (const auto client = WebClient::IsInit() ? WebClient::Instance() : nullptr) {
        if (MayBeInQueue())
            Post(Path::DequeuePlayer);
        client->HandlersDropped.Remove({this, &MatchController::Listen});
        client->UnregisterHandler(*this);
    }
}

void MatchController::Enter(Search stage, Engine::Routine next) {
    if (_stage == Search::Found)
        return;
    Engine::Routines::Stop(_next);
    _stage = stage;
    if (_poll == Poll::Out)
        _poll = Poll::Overtaken;
    MatchAPI::SetSearching(stage != Search::Out);
    if (stage == Search::Leaving)
        _panel.Show();
    else
        _panel.Hide();
    if (stage == Search::Found) // nobody waits for their answers any more
        for (const char* late : {Path::EnqueuePlayer, Path::MakeMatchWithAI})
            WebClient::Instance()->Unlock(late);
    if (IsAtTheEntry() && stage != Search::Leaving) // which waits for this
        stage == Search::Found ? MyInfo::Instance()->ReturnToBattle() : MyInfo::Instance()->FindNoBattle();
    _next = StartRoutine(std::move(next));
}

void MatchController::OnEnqueuePlayerResult(const EnqueuePlayerResult& reply) {
    MyClanWarInfo::Instance().PrevCombatGainPoint = 0;
    Debug::LogFormat("[OnEnqueuePlayerResult] error {}, match type {}, average wait {} s",
                     int(reply.ErrorCode), int(reply.matchType), reply.averageWaitingSeconds);
    MatchAPI::EnqueuePlayerResponse(reply);
    _matchType = reply.matchType;
    _gameType = reply.friendlyGameType;
    _isEnqueueingLost |= reply.ErrorCode == LobbyErrors::InternalError;
    if (_stage == Search::Found)
        return;
    if (_stage == Search::Leaving)
        return Post(Path::DequeuePlayer); // the first cancel may have come before the enqueueing
    Enter(Search::Queued);                // even if it is refused, until the service has let the player out
    if (reply.ErrorCode != LobbyErrors::Success)
        return EndSearch(WhyRefused(reply.ErrorCode));
    WaitInQueue();
    const MyInfo& me = *MyInfo::Instance();
    if (me.MatchType() == ArenaMatchType::FriendlyMatch && me.IsCreateClanFriendlyMatch() &&
        !reply.RoomToken.empty())
        InviteToFriendlyBattle(reply.RoomToken);
}

void MatchController::WaitInQueue() {
    _news.clear();
    ShowWaitScreen();
    Enter(Search::Queued, RequestMakeMatchOrGet(betweenTries));
}

void MatchController::ShowWaitScreen() {
    if (!_matching) {
        _matching = CreateFromAsset<InGame::View::Matching>("ui2/in_game:Matching");
        if (!_matching)
            throw Engine::InvalidOperationError("Matching Page cannot load!");
        _matching->Cancel.Add({this, &MatchController::LeaveQueue});
        _matching->AIMatch.Add(
            [] { AbstractLobbyHandler::Instance()->Send(Path::MakeMatchWithAI, Gate::Wait, {}, Me()); });
    }
    if (_matching->IsShowing())
        return;
    Events::Send(Events::EventAttributeType::OnShowMatchWait, nullptr);
    _matching->OnShow();
}

Engine::Routine MatchController::RequestMakeMatchOrGet(Engine::Seconds delay) {
    do
        co_yield delay;
    while (_poll != Poll::None);
    if (++_currentRetryCount > MaxRetryCount)
        co_return Debug::LogError(fmt::format("Match Retry arrived max({}) count.", MaxRetryCount));
    _poll = Poll::Out;
    Post(Path::MakeMatchOrGet);
    if (_isCancelHopeless) // whoever pairs the players may be away altogether
        WebClient::Instance()->StopAsking(Path::MakeMatchOrGet);
}

void MatchController::OnMakeMatchOrGetResult(const MakeMatchOrGetResult& reply) {
    Debug::LogFormat("[OnMakeMatchOrGetResult] error {}", int(reply.ErrorCode));
    const Poll poll = std::exchange(_poll, Poll::None); // None: the entry has asked
    if (IsMatched(reply))
        return StartMatch(*reply.detail);
    if (poll == Poll::Overtaken)
        return;
    const bool isBroken = reply.status == EloMatchStatus::Break;
    if (isBroken)
        Debug::Log("[OnMakeMatchOrGetResult] MatchStatus Break.");
    const bool isInQueue = reply.ErrorCode == LobbyErrors::Success && reply.status == EloMatchStatus::Pending;
    if (reply.ErrorCode == LobbyErrors::Success && !isInQueue)
        _failedCancels = 0; // one has counted all the same
    if (_stage == Search::Queued && (!isInQueue || !_news.empty() || IsClanWarOver()))
        EndSearch(isBroken && IsGuest() ? hostHasGone : searchHasEnded);
    else if (_stage == Search::Out && poll == Poll::None && reply.ErrorCode != LobbyErrors::Success)
        _next = StartRoutine(RequestMakeMatchOrGet(betweenTries)); // a battle may still run
    else if (!isInQueue || _isCancelHopeless)
        OnOutOfQueue();
    else if (_stage == Search::Out) // at the entry: the search has outlived the app that began it
        LeaveQueue();
    else
        WaitInQueue();
}

void MatchController::OnMakeMatchWithAI(const MakeMatchWithAIResult& reply) {
    if (IsMatched(reply))
        StartMatch(*reply.detail);
    else if (_stage == Search::Queued)
        EndSearch(searchHasEnded);
}

// The service has refused, broken off or lost the search, or its answer cannot be read and may hide one that
// goes on. So it is cancelled all the same.
void MatchController::EndSearch(const char* news) {
    if (_news.empty())
        _news = news;
    LeaveQueue();
}

bool MatchController::MayBeInQueue() const {
    return _stage == Search::Out ? _isEnqueueingLost : _stage != Search::Found;
}

void MatchController::LeaveQueue() {
    if (_stage == Search::Leaving || _stage == Search::Found)
        return;
    _isCancelEarly = _stage == Search::Asked;
    _isCancelHopeless = false;
    _failedCancels = 0;
    WebClient::Instance()->StopAsking(Path::MakeMatchOrGet);
    Enter(Search::Leaving);
    Post(Path::DequeuePlayer);
}

void MatchController::OnDequeuePlayerResult(const DequeuePlayerResult& reply) {
    using enum LobbyErrors;
    _currentRetryCount = 0;
    if (IsMatched(reply))
        return StartMatch(*reply.detail);
    const LobbyErrors error = reply.ErrorCode;
    const bool hasServiceFailed = error == InternalError || error == DbError || error == RequestTimeOut;
    if (_stage == Search::Out && hasServiceFailed)
        return Enter(Search::Out, CancelUnseen());
    if (_stage != Search::Leaving || std::exchange(_isCancelEarly, false))
        return;
    _isCancelHopeless = WebClient::Instance()->Answered().IsInVain();
    _failedCancels = hasServiceFailed ? _failedCancels + 1 : 0;
    if (error == Success)
        OnOutOfQueue();
    else if (hasServiceFailed && !_isCancelHopeless && _failedCancels <= mostFailedCancels)
        Enter(Search::Leaving, CancelAgain());
    else // perhaps it is refused because an opponent is found
        Enter(Search::Leaving, RequestMakeMatchOrGet(atOnce));
}

Engine::Routine MatchController::CancelAgain() {
    co_yield betweenTries;
    Post(Path::DequeuePlayer);
}

// The player has gone on, and reads of no failure.
Engine::Routine MatchController::CancelUnseen() {
    co_yield betweenUnseenCancels;
    _isEnqueueingLost = false; // it would have arrived by now
    Post(Path::DequeuePlayer);
    WebClient::Instance()->StopAsking(Path::DequeuePlayer);
}

void MatchController::OnOutOfQueue() {
    _isCancelHopeless = false;
    WebClient::Instance()->StopAsking(Path::MakeMatchOrGet);
    if (!App::IGameManager::Instance()->IsLoading()) // else the player is on the way into another battle
        MyInfo::Instance()->CallBattleOff();
    if (_matching)
        _matching->OnHide();
    CancelFriendlyBattle();
    if (IsClanWarOver())
        _news = clanWarHasEnded;
    if (!_news.empty())
        SystemMessage::Show(Translate(std::exchange(_news, "")));
    if (_failedCancels > 0)
        return Enter(Search::Out, CancelUnseen());
    Enter(Search::Out, _isEnqueueingLost ? LeaveOnceMore() : Engine::Routine());
}

Engine::Routine MatchController::LeaveOnceMore() {
    co_yield lostBytesMayArrive;
    _isEnqueueingLost = false;
    LeaveQueue();
}

// Also after the search was given up on screen.
void MatchController::StartMatch(const MatchDetail& detail) {
    if (_stage == Search::Found) // told twice, as when the app was away for a moment
        return;
    if (_currentRetryCount > pollsOfAShortWait && UserConfig::MatchSuccessVibrateOn())
        Vibrate();
    MyInfo& me = *MyInfo::Instance();
    me.PrepareBattle(Foundation::MatchTypeConverter::ToEnum(detail.matchType),
                     std::make_shared<MatchInfo>(
                         detail.token, detail.serverEndPoint, SimplePlayerInfo::Create(detail.players[0]),
                         SimplePlayerInfo::Create(detail.players[1]), detail.firstTurnPid));
    if (me.MatchType() == ArenaMatchType::FriendlyMatch)
        RemoveCreateFriendlyBattleMessageForStartGame();
    App::IGameManager::Instance()->SetArenaContextMainScene(StageOf(detail, *me.MatchInfo()));
    Analytics::AnalyticsMgr::LogMatch("GameMatch", "type", int(me.MatchType()));
    App::ServerSelector::Instance()->SetGameServerUrl(detail.serverEndPoint);
    if (!IsAtTheEntry())
        ShowWaitScreen();
    Enter(Search::Found, coMatch(detail));
}

Engine::Routine MatchController::coMatch(MatchDetail detail) {
    const MatchPlayer& opponent = detail.players[detail.players[0].pid == MyInfo::Instance()->Pid ? 1 : 0];
    if (_matching)
        _matching->SetEarth(opponent.country);
    co_yield globeTurns;
    if (_matching)
        _matching->OnSetDataMatch(opponent);
    co_yield opponentIsShown;
    App::IGameManager::Instance()->LoadGameContext(App::GameContextType::MatchGame);
}

// Of several who accept one invitation, the host fights the first. The next poll tells whom.
void MatchController::OnChat(const Social::MessageBatch& batch) {
    const auto closesTheRoom = [](const auto& message) {
        return message->MessageType == Social::MessageType::FriendlyBattleCancel &&
               static_cast<const Social::FriendlyBattleCancelMessage&>(*message).RoomToken ==
                   MyInfo::Instance()->LastRoomToken();
    };
    if (_stage != Search::Queued || !IsGuest() || std::ranges::none_of(batch, closesTheRoom))
        return;
    WaitInQueue(); // an answer that is on its way may be older than the match
    _news = hostHasGone;
}

// A friendly battle and one of the war are among the clan's members, or for them.
void MatchController::OnClanLeft() {
    const ArenaMatchType wanted = MyInfo::Instance()->MatchType();
    const bool isForTheClan =
        wanted == ArenaMatchType::FriendlyMatch || wanted == ArenaMatchType::ClanWarMatch;
    if (isForTheClan && (_stage == Search::Asked || _stage == Search::Queued))
        EndSearch(searchHasEnded);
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
