/*
 * Stands in for the server of a client session. What the test sends is copied into a local
 * dispatcher, which the session works off as it is updated frame by frame, and what the session
 * sends is kept in the Sender, where the test looks it up by type. Open makes the dispatcher and
 * the session, so it must come before Enqueue, Receive and ReconnectOnLoss; Begin calls it if
 * there is no session yet.
 */
#include "tests/battle/live/ScriptedSessionTest.h"

#include "battle/session/recovery/ReconnectManager.h"
#include "engine/base/Clock.h"
#include "online/link/dispatch/LocalMessageDispatcher.h"
#include "online/player/MyInfo.h"
#include "online/servers/ServerSelector.h"
#include "protocol/TickDate.h"
#include "protocol/battle/ArenaReady.pb.h"
#include "protocol/battle/Ping.pb.h"
#include "protocol/battle/TeamInfo.pb.h"
#include "protocol/frames/MessageId.h"
#include "tests/battle/live/EveryFrame.h"

using namespace Engine;
using Common::Protocol::Message;
namespace Wire = Battle::Wire;

namespace {

std::unique_ptr<Message> CopyOf(const Message& message) {
    // New makes an empty message of the same concrete class, so the copy can still be found by its
    // type in Sent.
    std::unique_ptr<Message> copy(message.New());
    copy->CopyFrom(message);
    return copy;
}

}

void ScriptedSessionTest::Sender::Send(const Message& message, bool flush) {
    // What is sent while disconnected is dropped and not kept for later.
    if (Connected)
        Messages.push_back(CopyOf(message));
}

Task<Net::ConnectResult> ScriptedSessionTest::Sender::Connect(const std::string& host, int port) {
    Connected = true;
    const Task<Net::ConnectResult> connecting;
    // Completed before it is returned, so a connection succeeds at once, whatever the host and
    // port.
    connecting.Complete(Net::ConnectResult::Success);
    return connecting;
}

Task<> ScriptedSessionTest::Sender::CloseSocket() {
    Connected = false;
    return CompletedTask();
}

ScriptedSessionTest::ScriptedSessionTest() {
    Lobby::MyInfo::Instance()->Pid = MyPid;
    Lobby::MyInfo::Instance()->PrepareBattle(Common::Types::ArenaMatchType::ELO);
}

void ScriptedSessionTest::Open(Battle::MissionMaker makeMission) {
    LoadScene("packaged:InGame_summoner_1");
    if (HasScreen)
        LoadScene("packaged:InGameUI", SceneMode::Additive);
    _dispatcher = std::make_shared<Net::LocalMessageDispatcher>();
    Session = Net::ArenaSession::Create(_dispatcher, Client, std::move(makeMission));
    // The session does not run by itself here: this update once a frame is what lets it handle
    // messages. The lambda holds its own Ref, apart from the Session member.
    Session->Owner().Add<EveryFrame>([session = Session] { session->Update(); });
}

void ScriptedSessionTest::Begin(const Wire::ArenaInfo& info) {
    if (!Session)
        Open();
    // The teams go before the arena. Receive steps a frame after each, so the two arrive in
    // separate frames.
    Receive(Wire::TeamInfo());
    Receive(info);
    if (!HasScreen) // which tells when its versus display is over
        Arena().CountDownFinish();
    WaitUntil([&] { return !Sent<Wire::ArenaReady>().empty(); });
}

void ScriptedSessionTest::Enqueue(const Message& message) {
    _dispatcher->AddMessage(CopyOf(message), Common::Protocol::MessageId(message));
}

void ScriptedSessionTest::Receive(const Message& message) {
    Enqueue(message);
    Step();
}

void ScriptedSessionTest::ReconnectOnLoss() {
    const auto servers = SceneObject::Create("ServerSelector")->Add<App::ServerSelector>();
    servers->SetGameServerUrl("127.0.0.1:1");
    Session->Reconnects = SceneObject::Create("InGame")->Add<Net::ReconnectManager>();
    Session->Reconnects->Init(Session, servers);
}

void ScriptedSessionTest::EchoPingsUntilAnAnswerIsMissed(double askedAt) {
    constexpr double longestAnswerSeconds = 8;
    while (true) {
        // Counted before the wait, so that only a new ping ends it. If the question was asked at
        // 100, a ping at 107 is echoed, while one at 108 or later ends the loop without an echo,
        // which is left to the test.
        const size_t pings = Sent<Wire::Ping>().size();
        WaitUntil([&] { return Sent<Wire::Ping>().size() > pings; });
        if (Time::RealNow() - askedAt >= longestAnswerSeconds)
            return;
        Receive(Sent<Wire::Ping>().back());
    }
}

Wire::BeginNextTurn ScriptedSessionTest::Turn(TeamType team, int shooterSerial) const {
    Wire::BeginNextTurn turn;
    // A cast by number: both TeamType enums must give the same values to the same teams.
    turn.set_current_turn_team(static_cast<Wire::TeamType>(team));
    turn.set_current_turn_serial(shooterSerial);
    turn.set_utc_start_time(Common::Protocol::ToTickDate(Clock::UtcNow()));
    auto& waits = *turn.mutable_shot_remain_turn();
    // Whoever is not Black is listed as White. The shooter's serial is not checked against these
    // lists.
    for (const Ref<Battle::Actor>& monster : Arena().Actors().AllMonsters())
        (monster->Team() == TeamType::Black ? waits.add_black_team() : waits.add_white_team())
            ->set_serial(monster->Serial());
    return turn;
}
