#pragma once

#include "practice/game/ILobby.h"
#include "practice/game/match/Bot.h"
#include "practice/game/match/Seat.h"
#include "practice/game/match/Stage.h"

#include <deque>
#include <functional>

namespace Practice::Game {

struct MatchOptions {
    GameData Data;
    int Seed = 1;
    double BotThinkSeconds = 2.2;
    // For tests: changes the board before anybody hears of it.
    std::function<void(Board&)> Arrange;
};

// One battle from its set-up to its result: who may say what when, the clocks, and the bot's turns. It knows
// no socket: requests come in with a side and a time, and all answers go into the seats' logs.
class Match {
public:
    static constexpr double PauseSeconds = 30;   // for which an opponent is kept waiting
    static constexpr double AloneSeconds = 120;  // and a battle that keeps nobody waiting
    static constexpr double LongestTurnEnd = 60; // that a client may take to be ready or to play a shot

    // Throws for a mission or a card that the tables lack.
    Match(ILobby& lobby, Pairing pairing, int roomId, const MatchOptions& options, double now);

    // A request that comes at the wrong time or from the wrong side is a repeat, and is passed over. What no
    // sound client says is logged as its fault.
    void Handle(TeamType side, const Common::Protocol::Message& request, double now);
    void Poll(double now);

    void Leave(TeamType side, double now);
    void Arrive(TeamType side, double now);
    // Its client has been sent all that it had missed. What it said before may be lost: it says so again.
    void Recovered(TeamType side, double now);
    void GiveUp(TeamType side, double now);

    const Pairing& Players() const { return _pairing; }
    const Board& State() const { return _board; }
    const Seat& SeatOf(TeamType side) const { return _seats[side == TeamType::White]; }
    // The side of a client.
    std::optional<TeamType> SideOf(int64_t pid) const;
    bool IsAiming() const { return _phase == Phase::Aiming; }
    bool IsOver() const { return _phase == Phase::Over; }
    double EndedAt() const { return _phaseSince; }

private:
    enum class Phase { Readying, Aiming, Playing, Over };

    Seat& At(TeamType side) { return _seats[side == TeamType::White]; }
    const Player& PlayerOf(TeamType side) const { return _pairing.Players[side == TeamType::White]; }
    // In a stage and in a single match Black's client plays both sides.
    TeamType Holder(TeamType team) const;
    bool MayAct(TeamType side) const { return IsAiming() && Holder(_board.Turn) == side; }
    bool MayShoot(TeamType side, int monster) const;
    void Tell(TeamType side, const Common::Protocol::Message& message) { At(side).Tell(message, _now); }
    void TellAll(const Common::Protocol::Message& message);

    // Match.cpp
    void SetUp();
    void Enter(Phase phase);
    void StopAwaiting(TeamType side);
    void GoOn();
    void StartTurn();
    void PunishDelay();
    void TellMana(TeamType side, const std::vector<ManaChange>& changes);
    void TellManaPaid();
    void TellHpPaid();
    void TellHpLoss(const Unit& summoner, int loss, Common::Types::ChangeHpReason reason);
    void TellPause(TeamType away);
    void DropWhoStaysAway();
    void End(Outcome outcome, int answeredSerial = 0);
    // Whoever has lost falls on screen, even by giving up, so the winner has all.
    int StarsOf(TeamType side, TeamType winner) const;

    // MatchRequests.cpp
    void On(TeamType side, const Wire::ArenaReady& request);
    void On(TeamType side, const Wire::ChangeShotActor& request);
    void On(TeamType side, const Wire::SyncArrow& request);
    void On(TeamType side, const Wire::DamagePreview& request);
    void On(TeamType side, const Wire::ActiveInstanceSkill& request);
    void On(TeamType side, const Wire::ShotInfo& request);
    void On(TeamType side, const Wire::FinishTurn& request);
    void On(TeamType side, const Wire::SpeechInfo& request);
    void On(TeamType side, const Wire::Surrender& request);
    void On(TeamType side, const Wire::SurrenderEnemy& request);
    void On(TeamType side, const Wire::ResetSingleArena& request);
    void On(TeamType side, const Wire::SetClientStepIndex& request) {}
    void On(TeamType side, const Wire::EndSingleArena& request);
    template <class... Requests>
    void Route(TeamType side, const Common::Protocol::Message& request);

    // MatchBot.cpp
    void PlanBotTurn();
    void PlayBotTurn();

    ILobby& _lobby;
    const Pairing _pairing;
    const int _roomId;
    std::optional<Stage> _stage;
    Board _board;
    std::array<Seat, 2> _seats;

    double _now;
    Phase _phase = Phase::Readying;
    double _phaseSince;
    int _penalties = 0; // in this turn
    int _lastResetSerial = 0;

    struct BotMove {
        double At;
        std::shared_ptr<Common::Protocol::Message> Request;
    };
    Bot _bot;
    double _botThinkSeconds;
    std::deque<BotMove> _botMoves;
};

}
