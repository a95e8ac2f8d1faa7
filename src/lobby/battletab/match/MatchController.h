#pragma once

#include "engine/routine/Routine.h"
#include "engine/scene/Component.h"
#include "online/service/models/MatchModels.h"
#include "online/service/web/HttpMessageDispatcher.h"

#include <string>

namespace UI2::InGame::View {
class Matching;
}

namespace UI2::Lobby::Battle {

// The way into every battle that the lobby service pairs. Whoever wants one sends the enqueue request, and
// this takes over at its reply: it shows the wait screen, polls once a second, and leads into the arena. It
// also hears whether a battle still runs for the player who enters the lobby. It lies on the battle tab.
class MatchController final : public Engine::Component, public ::Lobby::IHttpMessageReceiver {
public:
    // For a rated or a clan-war match. Nothing happens while the last such request is unanswered.
    static void Enqueue(Common::Types::ArenaMatchType type);

    const ::Lobby::HttpMessageHandlers& GetHttpMessageHandlers() const override;

protected:
    void Started() override;
    void Paused(bool paused) override;
    void Destroyed() override;

private:
    void Listen();
    void OnEnqueuePlayerResult(const ::Lobby::EnqueuePlayerResult& reply);
    void OnMakeMatchOrGetResult(const ::Lobby::MakeMatchOrGetResult& reply);
    void OnDequeuePlayerResult(const ::Lobby::DequeuePlayerResult& reply);
    void OnMakeMatchWithAI(const ::Lobby::MakeMatchWithAIResult& reply);
    void OnRunningMatch(const ::Lobby::MakeMatchOrGetResult& reply);

    void ShowWaitScreen();
    void HideWaitScreen();
    void PollAgain();
    Engine::Routine RequestMakeMatchOrGet();

    // False when it is refused. Throws ArgumentError unless the match has two players.
    bool StartMatch(const ::Lobby::MatchDetail* detail);
    Engine::Routine coMatch(::Lobby::MatchDetail detail);

    // The invitation in the clan's chat, of a player who hosts a friendly battle.
    void InviteToFriendlyBattle(const std::string& roomToken);
    void RemoveCreateFriendlyBattleMessageForStartGame();
    void CancelFriendlyBattle();
    bool IsFriendlyClanWarOver() const;

    Engine::Ref<InGame::View::Matching> _matching;
    Engine::RoutineHandle _poll;
    int _currentRetryCount = 0; // polls since the last dequeue
    bool _matchStartProcessing = false;
    std::string _friendlyMatchRoomToken;
    Foundation::EloMatchType _matchType = Foundation::EloMatchType::UNRECOGNIZED;
    ::Lobby::FriendlyMatchGameType _gameType{};
};

}
