#pragma once

#include "engine/routine/Routine.h"
#include "foundation/events/EventComponent.h"
#include "online/requests/chat/ChatMessages.h"
#include "online/service/models/MatchModels.h"
#include "online/service/web/HttpMessageDispatcher.h"

#include <string>

namespace UI2::InGame::View {
class Matching;
}

namespace UI2::Lobby::Battle {

// The way into every battle that the lobby service pairs. Whoever wants one asks MatchAPI, and this takes
// over at the reply: it shows the wait screen, polls once a second, and leads into the arena. It also hears
// whether a battle still runs for the player who enters the lobby. It lies on the battle tab.
//
// An opponent who is paired with somebody who does not come fights nobody. So from the request until the
// service has said that the player is out of its queue, they see the loading panel or the wait screen.
//
//     answer:   a match   still in the queue   not in it, refused or unreadable
//     Asked     Found     Queued               Leaving
//     Queued    Found     polls again          Leaving
//     Leaving   Found     -                    -
//     Found     -         -                    -
//     Out       Found     -                    -
//
// Only the answer to the cancel ends Leaving. Refused, the cancel is sent again; after the last time a poll
// tells whether the player is Out or Queued. Whatever times out is sent again, but the enqueueing: it counts
// as refused, since the service may have the player in its queue. It may even arrive after the cancel, so
// that one is sent once more some seconds later.
class MatchController final : public Events::EventComponent, public ::Lobby::IHttpMessageReceiver {
public:
    const Events::EventHandlers& GetEventHandlers() const override;
    const ::Lobby::HttpMessageHandlers& GetHttpMessageHandlers() const override;

protected:
    void Started() override;
    void Paused(bool paused) override;
    void Quitting() override;
    void Destroyed() override;

private:
    void Listen();
    void OnEnqueuePlayerResult(const ::Lobby::EnqueuePlayerResult& reply);
    void OnMakeMatchOrGetResult(const ::Lobby::MakeMatchOrGetResult& reply);
    void OnDequeuePlayerResult(const ::Lobby::DequeuePlayerResult& reply);
    void OnMakeMatchWithAI(const ::Lobby::MakeMatchWithAIResult& reply);
    void OnRunningMatch(::Lobby::EloMatchStatus status, const ::Lobby::MatchDetail* detail);

    enum class Search {
        Out,
        Asked,  // for a place in the queue
        Queued, // the wait screen polls
        Leaving,
        Found, // and on the way into the arena
    };
    Search Stage() const;

    void ShowWaitScreen();
    void PollAgain();
    Engine::Routine RequestMakeMatchOrGet();
    void EndSearch(bool isHostGone);

    bool MayBeInQueue() const;
    void LeaveQueue();
    Engine::Routine CancelAgain();
    Engine::Routine LeaveOnceMore();
    void EndLeaving(::Lobby::EloMatchStatus status, const ::Lobby::MatchDetail* detail);
    void StayInQueue();
    void OnOutOfQueue();

    void Meet(const ::Lobby::MatchDetail& detail);
    // False when it is refused. Throws ArgumentError unless the match has two players.
    bool StartMatch(const ::Lobby::MatchDetail* detail);
    Engine::Routine coMatch(::Lobby::MatchDetail detail);

    // In a friendly battle that somebody else hosts.
    static bool IsGuest();
    void OnChat(const Social::MessageBatch& batch);
    void OnClanLeft();
    // The invitation in the clan's chat, of a player who hosts a friendly battle.
    void InviteToFriendlyBattle(const std::string& roomToken);
    void RemoveCreateFriendlyBattleMessageForStartGame();
    void CancelFriendlyBattle();
    bool IsClanWarOver() const; // in which the player looks for a battle

    Engine::Ref<InGame::View::Matching> _matching;
    bool _isSearching = false; // until somebody is found, or the service says that the player is out
    bool _isLeaving = false;   // until the cancel is answered
    Engine::RoutineHandle _poll;
    bool _isPollOut = false;
    bool _isPollOvertaken = false;     // by a cancel: its answer tells nothing of the next search
    Engine::RoutineHandle _toArena;    // with the opponent who was found
    bool _isCancelEarly = false;       // it left before the enqueueing's answer, and may have come first
    bool _isEnqueueingLost = false;    // it may still reach the service
    Engine::RoutineHandle _lastCancel; // for that case
    int _refusedCancels = 0;
    std::string _news;          // for the player, when the search has ended
    int _currentRetryCount = 0; // polls since the last dequeue
    bool _matchStartProcessing = false;
    std::string _friendlyMatchRoomToken;
    Foundation::EloMatchType _matchType = Foundation::EloMatchType::UNRECOGNIZED;
    ::Lobby::FriendlyMatchGameType _gameType{};
};

}
