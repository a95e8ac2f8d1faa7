/*
 * Runs matches for connected clients, driven by repeated calls to Poll. Each round accepts
 * connections, handles requests, drops closed sessions, advances the matches and then sends what
 * they logged. Handle gives a seated session's requests to its match and those of others to the
 * methods that authenticate, start, join or recover. Starting, joining and recovering all seat the
 * session through TakeSeat, which ties it to a match, a side and a place in the log.
 */
#include "practice/game/server/GameServer.h"

#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "practice/game/match/ClientFault.h"
#include "protocol/TickDate.h"
#include "protocol/battle/AuthResponse.pb.h"
#include "protocol/battle/Ping.pb.h"
#include "protocol/battle/ReconnectInfo.pb.h"
#include "protocol/battle/ReconnectResult.pb.h"
#include "protocol/battle/RecordedArenaInfo.pb.h"
#include "protocol/battle/RequestArenaInfo.pb.h"
#include "protocol/battle/ReservedMatch.pb.h"
#include "protocol/battle/SIngleMatch.pb.h"
#include "protocol/battle/StartSingleArena.pb.h"
#include "protocol/battle/WaitingArena.pb.h"
#include "protocol/battle/WhoAmI.pb.h"

#include <google/protobuf/message.h>

#include <algorithm>

namespace Practice::Game {
namespace {

using Common::Types::ArenaMatchType;

constexpr double KeptSeconds = 60; // after its end, for a client that has missed the result
constexpr int UnknownPlayer = 1;
constexpr int MatchNotFound = 1;

int64_t UtcTicks() {
    return Common::Protocol::ToTickDate(Engine::Clock::DeviceNow());
}

// Once somebody has said who they are, all that they say is in their name.
void CheckSender(int64_t pid, const Common::Protocol::Message& request) {
    // The field is looked up by name, so this works for any message type, but a field called pid
    // must be an int64 for GetInt64. A mismatch is only logged, and the request is still handled.
    const auto* field = request.GetDescriptor()->FindFieldByName("pid");
    if (pid == 0 || field == nullptr)
        return;
    if (const int64_t named = request.GetReflection()->GetInt64(request, field); named != pid)
        LogClientFault("a {} of {} bears the player {}", Common::Protocol::NameOf(request), pid, named);
}

// One battle that goes wrong must not take the others with it.
template <class Work>
bool Succeeds(Work work) {
    // What the work changed before it threw stays changed; the caller decides by the result what
    // to do next.
    try {
        work();
        return true;
    } catch (...) {
        Engine::Log::CurrentException("Game server");
        return false;
    }
}

}

GameServer::GameServer(ILobby& lobby, MatchOptions options) : _lobby(lobby), _options(std::move(options)) {}

void GameServer::Poll(double now) {
    // Kept for the methods that are called between polls, such as MakeOpponentGiveUp, which have
    // no time of their own.
    _now = now;
    while (std::unique_ptr<Connection> connection = _listener.Accept())
        _sessions.emplace_back(std::move(connection), _faults, now);
    // The guard is around a single request, so one that throws does not end the round for the
    // other sessions.
    for (Session& session : _sessions)
        session.Poll(now, [&](const auto& request) { Succeeds([&] { Handle(session, request); }); });

    // The match is told of the departure before the session is destroyed, because the side is
    // known only there. This also comes before the matches are polled, so they see it in the same
    // round.
    _sessions.remove_if([&](const Session& session) {
        if (!session.IsOpen() && session.Playing != nullptr)
            session.Playing->Leave(session.Side, now);
        return !session.IsOpen();
    });
    // If a match throws, the side whose turn it is gives up. That is guarded too, as the same
    // match may throw again.
    for (const std::shared_ptr<Match>& match : _matches)
        if (!Succeeds([&] { match->Poll(now); }))
            Succeeds([&] { match->GiveUp(match->State().Turn, now); });
    for (Session& session : _sessions) {
        // Sending comes before hanging up, so that the last entries of a finished match still go
        // out.
        session.SendLog();
        if (session.Playing != nullptr && session.Playing->IsOver())
            session.HangUp();
    }
    // A match that ended at 100 stays until now is past 160.
    std::erase_if(_matches,
                  [&](const auto& match) { return match->IsOver() && now - match->EndedAt() > KeptSeconds; });
}

std::shared_ptr<Match> GameServer::MatchOf(int64_t pid) const {
    // New matches are appended, so the search from the back finds the player's latest one.
    const auto last = std::find_if(_matches.rbegin(), _matches.rend(),
                                   [&](const auto& match) { return match->SideOf(pid).has_value(); });
    return last != _matches.rend() ? *last : nullptr;
}

void GameServer::Handle(Session& session, const Common::Protocol::Message& request) {
    CheckSender(session.Pid, request);
    const bool isSeated = session.Playing != nullptr;
    // Pings come before the test for a seat, so they are echoed with or without a match. A seated
    // session's other requests all go to the match, so it cannot sign in as somebody else or start
    // another battle here.
    if (dynamic_cast<const Wire::Ping*>(&request) != nullptr)
        session.Send(request);
    else if (isSeated)
        session.Playing->Handle(session.Side, request, _now);
    else if (const auto* who = dynamic_cast<const Wire::WhoAmI*>(&request))
        Authenticate(session, who->pid());
    else if (const auto* back = dynamic_cast<const Wire::ReconnectInfo*>(&request))
        Reconnect(session, back->pid());
    else if (const auto* missed = dynamic_cast<const Wire::RequestArenaInfo*>(&request))
        Recover(session, missed->last_received_index());
    else if (const auto* reserved = dynamic_cast<const Wire::ReservedMatch*>(&request))
        JoinReserved(session, *reserved);
    else if (const auto* stage = dynamic_cast<const Wire::StartSingleArena*>(&request))
        StartAlone(session, stage->mission_id());
    else if (dynamic_cast<const Wire::SingleMatch*>(&request) != nullptr)
        StartAlone(session, 0);
}

void GameServer::Authenticate(Session& session, int64_t pid) {
    // An unknown player leaves 0, which CheckSender takes as nobody having signed in.
    session.Pid = _lobby.FindPlayer(pid) ? pid : 0;
    Wire::AuthResponse response;
    response.set_error_code(session.Pid != 0 ? 0 : UnknownPlayer);
    response.set_pid(session.Pid);
    response.set_utc_server_time(UtcTicks());
    session.Send(response);
}

void GameServer::StartAlone(Session& session, int missionId) {
    const auto& missions = _options.Data.Tables->MissionInfos();
    // An id that does not exist and a mission of another type both give null. Only id 0, which a
    // SingleMatch request uses, may go on without a mission.
    const auto* mission =
        missions.Exist(missionId)
            ? dynamic_cast<const Data::Mission::ArenaMissionInfo*>(missions[missionId].get())
            : nullptr;
    const std::optional<Player> player = _lobby.FindPlayer(session.Pid);
    if (!player || (missionId != 0 && mission == nullptr))
        return Refuse(session);

    // Both seats start as the same player, which is how a plain single match stays. An AI match
    // replaces the second with a made opponent, and another arena mission empties it.
    Pairing pairing{
        .MatchType = ArenaMatchType::Single, .MissionId = missionId, .Players = {*player, *player}};
    if (dynamic_cast<const Data::Mission::AIMatchMissionInfo*>(mission) != nullptr) {
        pairing.MatchType = ArenaMatchType::AIMatch;
        pairing.Players[1] = _lobby.MakeOpponent(session.Pid, missionId);
        _lobby.Equip(pairing);
    } else if (mission != nullptr) {
        pairing.MatchType = ArenaMatchType::Mission;
        pairing.Players[1] = {};
    }
    // The second seat may bear the player's own pid, so the mark tells Start and JoinReserved that
    // nobody real sits there.
    pairing.Players[1].IsMadeUp = true;
    Start(session, std::move(pairing));
}

void GameServer::JoinReserved(Session& session, const Wire::ReservedMatch& request) {
    const std::string& token = request.arena_token();
    const auto begun =
        std::ranges::find(_matches, token, [](const auto& match) { return match->Players().Token; });
    // StartAlone sets no token, so an empty one must not be used to find a match.
    if (!token.empty() && begun != _matches.end()) {
        if (!(*begun)->SideOf(session.Pid) || (*begun)->IsOver())
            return Refuse(session);
        if ((*begun)->State().TurnCount > 0) // else they would watch it from the start while the clock runs
            return Recover(session, -1);
        TakeSeat(session, *begun, 0);
        return session.Playing->Arrive(session.Side, _now);
    }
    std::optional<Pairing> pairing = _lobby.FindPairing(token);
    // A made-up player with the same pid does not entitle the session to a seat.
    const auto isTheirs = [&](const Player& player) { return !player.IsMadeUp && player.Pid == session.Pid; };
    if (!pairing || std::ranges::none_of(pairing->Players, isTheirs))
        return Refuse(session);
    // A disagreement over the accounts is only logged; the lobby's pairing is what counts.
    if (request.oid_account1() != pairing->Players[0].Pid ||
        request.oid_account2() != pairing->Players[1].Pid)
        LogClientFault("{} joins a match of {} and {} as one of {} and {}", session.Pid,
                       pairing->Players[0].Pid, pairing->Players[1].Pid, request.oid_account1(),
                       request.oid_account2());
    pairing->Token = token;
    Start(session, std::move(*pairing));
}

// Who starts a battle has left the one before.
void GameServer::Start(Session& session, Pairing pairing) {
    // This must come before the new match is added, or MatchOf would find that one instead of the
    // former.
    for (const Player& player : pairing.Players)
        if (const std::shared_ptr<Match> former = player.IsMadeUp ? nullptr : MatchOf(player.Pid))
            former->GiveUp(*former->SideOf(player.Pid), _now);
    // If the match cannot be made, nothing is added and the session is refused, but the room
    // number is used up and former matches stay given up.
    if (!Succeeds([&] {
            _matches.push_back(
                std::make_shared<Match>(_lobby, std::move(pairing), ++_lastRoomId, _options, _now));
        }))
        return Refuse(session);
    // Arrive needs the side and the match that TakeSeat puts into the session.
    TakeSeat(session, _matches.back(), 0);
    session.Playing->Arrive(session.Side, _now);
}

// The session stays open and without a seat, so the client can send another request on it.
void GameServer::Refuse(Session& session) {
    Wire::WaitingArena refusal;
    refusal.set_error_code(MatchNotFound);
    refusal.set_pid(session.Pid);
    session.Send(refusal);
}

// Who is awaited in their next match has left this one: they could not tell the two apart.
void GameServer::Reconnect(Session& session, int64_t pid) {
    const std::shared_ptr<Match> last = MatchOf(pid);
    const bool isThere = last != nullptr && !_lobby.HasPairing(pid, last->Players().Token);
    Wire::ReconnectResult answer;
    answer.set_pid(pid);
    // The exchange clears the flag as it reads it, so a single answer demands authentication, even
    // if the match is there.
    answer.set_result(std::exchange(_answersNeedAuth, false) ? Wire::NeedAuth
                      : isThere                              ? Wire::Success
                                                             : Wire::NotFound);
    // Recover finds the match by this pid, so it is set only when there is something to come back
    // to.
    if (answer.result() == Wire::Success)
        session.Pid = pid;
    session.Send(answer);
}

void GameServer::Recover(Session& session, int lastReceivedIndex) {
    const std::shared_ptr<Match> match = MatchOf(session.Pid);
    if (match == nullptr)
        return session.Close(); // it will ask again, and hear that the battle is gone
    Wire::StartRecovery start;
    start.set_utc_server_time(UtcTicks());
    session.Send(start);
    // With 10 entries logged, a last index of 6 resumes at 7, -1 sends everything from 0, and 50
    // is held to 10, where nothing is left. Adding in 64 bits keeps the largest int from
    // overflowing.
    const auto logged = std::ssize(match->SeatOf(*match->SideOf(session.Pid)).Log);
    TakeSeat(session, match,
             static_cast<size_t>(std::clamp<int64_t>(int64_t{lastReceivedIndex} + 1, 0, logged)));
    // The missed entries must go out between StartRecovery and WaitForRecovery, so the log is sent
    // here and not left to Poll.
    session.SendLog();
    session.Send(Wire::WaitForRecovery());
    match->Recovered(session.Side, _now);
}

// The seat's former connection may not know yet that it is dead.
void GameServer::TakeSeat(Session& session, std::shared_ptr<Match> match, size_t nextInLog) {
    // Playing is cleared before the close, or the next Poll would report that the player left the
    // seat that is being taken again.
    for (Session& other : _sessions) {
        if (other.Playing == match && other.Pid == session.Pid) {
            other.Playing = nullptr;
            other.Close();
        }
    }
    // The side is dereferenced unchecked, so the session's player must belong to the match.
    session.Side = *match->SideOf(session.Pid);
    session.Playing = std::move(match);
    session.NextInLog = nextInLog;
}

void GameServer::MakeOpponentGiveUp(int64_t pid) {
    if (const std::shared_ptr<Match> match = MatchOf(pid))
        match->GiveUp(Other(*match->SideOf(pid)), _now);
}

void GameServer::Cut(int64_t pid) {
    // Playing is kept here, unlike in Forget, so the next Poll tells the match that the player
    // left.
    for (Session& session : _sessions)
        if (session.Pid == pid)
            session.Close();
}

void GameServer::Forget(int64_t pid) {
    // Finished matches that are still kept go too, so it repeats until none is found. Each round
    // must erase its match, or the loop would not end.
    while (const std::shared_ptr<Match> match = MatchOf(pid)) {
        if (!match->IsOver())
            _lobby.SetRunning(match->Players(), false);
        // The local pointer keeps the match alive, so the sessions can still be compared with it
        // after this.
        std::erase(_matches, match);
        for (Session& session : _sessions) {
            if (session.Playing == match) {
                session.Playing = nullptr;
                session.Close();
            }
        }
    }
}

}
