#pragma once

#include "practice/game/match/Match.h"
#include "practice/game/server/Session.h"
#include "practice/sockets/Listener.h"

#include <list>

namespace Practice::Game {

// The stand-in for the game servers: takes clients over TCP, seats them at matches and lets them come back.
// It has no thread and no clock of its own; all happens inside Poll.
//
//     GameServer server(lobby);
//     for (;;) server.Poll(Clock::SteadySeconds());
class GameServer {
public:
    explicit GameServer(ILobby& lobby, MatchOptions options = {});

    int Port() const { return _listener.Port(); }
    // Seconds since any moment; they must not go back.
    void Poll(double now);

    // The player's last match, which is kept for a while after its end.
    const Match* FindMatch(int64_t pid) const { return MatchOf(pid).get(); }
    // Whoever plays against this player gives up.
    void MakeOpponentGiveUp(int64_t pid);

    void Fail(Fault fault) { _faults.Add(std::move(fault)); }
    bool AreFaultsSpent() const { return _faults.AreSpent(); }
    // From now on all that it says takes so long.
    void AnswerLate(double seconds) { _faults.Lateness = seconds; }
    void Cut(int64_t pid);
    void RefuseConnections(bool refuses) { _listener.SetRefusing(refuses); }
    // The next one who wants to come back is told to say who they are.
    void AnswerNeedAuth() { _answersNeedAuth = true; }
    // As a server that was restarted: the battle is gone without a result.
    void Forget(int64_t pid);

private:
    std::shared_ptr<Match> MatchOf(int64_t pid) const;
    void Handle(Session& session, const Common::Protocol::Message& request);
    void Authenticate(Session& session, int64_t pid);
    void StartAlone(Session& session, int missionId);
    void JoinReserved(Session& session, const Wire::ReservedMatch& request);
    void Start(Session& session, Pairing pairing);
    void Refuse(Session& session);
    void Reconnect(Session& session, int64_t pid);
    void Recover(Session& session, int lastReceivedIndex);
    void TakeSeat(Session& session, std::shared_ptr<Match> match, size_t nextInLog);

    ILobby& _lobby;
    MatchOptions _options;
    Listener _listener;
    Faults _faults;
    bool _answersNeedAuth = false;
    std::list<Session> _sessions;
    std::vector<std::shared_ptr<Match>> _matches; // the oldest first
    int _lastRoomId = 0;
    double _now = 0;
};

}
