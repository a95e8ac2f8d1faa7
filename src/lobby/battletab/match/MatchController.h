#pragma once

#include "engine/routine/Routine.h"
#include "foundation/events/EventComponent.h"
#include "online/requests/chat/ChatMessages.h"
#include "online/service/models/MatchModels.h"
#include "online/service/web/HttpMessageDispatcher.h"
#include "ui/loading/BusyPanel.h"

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
//     Out       Found     Leaving              - (asks once more after a failure)
//     Asked     Found     Queued               Leaving
//     Queued    Found     polls again          Leaving
//     Leaving   Found     Queued               Out
//     Found     -         -                    -
//
// Leaving ends with the last answer that is due: the enqueueing may have come after the first cancel. A
// cancel that fails at the service is sent again; refused otherwise, or too often, a poll tells where the
// player is. Where no cancel is ever taken, only a match keeps them, and others follow unseen until one is:
// whoever pairs the players may come back with this one in the queue. Whatever times out is sent again, but
// the enqueueing: it counts as refused, since the service may have the player in its queue. It may even
// arrive after all cancels, so one more follows some seconds later.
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
    enum class Search {
        Out,     // the lobby's entry may ask whether a battle still runs
        Asked,   // for a place in the queue
        Queued,  // the wait screen polls
        Leaving, // behind the loading panel
        Found,   // and on the way into the arena: the last, until the next lobby
    };
    // The only way into a stage, or into the same one anew. What the one before did by itself ends, and
    // `next` begins.
    void Enter(Search stage, Engine::Routine next = {});

    void Listen();
    void OnAsked() { Enter(Search::Asked); }
    void OnEnqueuePlayerResult(const ::Lobby::EnqueuePlayerResult& reply);
    void OnMakeMatchOrGetResult(const ::Lobby::MakeMatchOrGetResult& reply);
    void OnDequeuePlayerResult(const ::Lobby::DequeuePlayerResult& reply);
    void OnMakeMatchWithAI(const ::Lobby::MakeMatchWithAIResult& reply);

    void WaitInQueue();
    void ShowWaitScreen();
    Engine::Routine RequestMakeMatchOrGet(Engine::Seconds delay);

    bool MayBeInQueue() const;
    void EndSearch(const char* news);
    void LeaveQueue();
    Engine::Routine CancelAgain();
    Engine::Routine CancelUnseen();
    Engine::Routine LeaveOnceMore();
    void OnOutOfQueue();

    void StartMatch(const ::Lobby::MatchDetail& detail);
    Engine::Routine coMatch(::Lobby::MatchDetail detail);

    void OnChat(const Social::MessageBatch& batch);
    void OnClanLeft();
    // The invitation in the clan's chat, of a player who hosts a friendly battle.
    void InviteToFriendlyBattle(const std::string& roomToken);
    void RemoveCreateFriendlyBattleMessageForStartGame();
    void CancelFriendlyBattle();
    bool IsClanWarOver() const; // in which the player looks for a battle

    Search _stage = Search::Out;
    Engine::RoutineHandle _next; // what the stage does by itself
    BusyPanel _panel;
    Engine::Ref<InGame::View::Matching> _matching;
    std::string _news; // why the search ends, or will unless the next poll finds somebody

    // One at a time. A new stage overtakes it: the answer can only tell of a match then.
    enum class Poll { None, Out, Overtaken } _poll = Poll::None;
    int _currentRetryCount = 0;     // polls since the last dequeue
    bool _isCancelEarly = false;    // it has left before the enqueueing's answer, and another follows that
    int _failedCancels = 0;         // in a row: the player may still be in the queue
    bool _isCancelHopeless = false; // nobody takes it
    bool _isEnqueueingLost = false; // it may still reach the service

    std::string _friendlyMatchRoomToken;
    Foundation::EloMatchType _matchType = Foundation::EloMatchType::UNRECOGNIZED;
    ::Lobby::FriendlyMatchGameType _gameType{};
};

}
