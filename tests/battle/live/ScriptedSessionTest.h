#pragma once

#include "battle/arena/ArenaEntity.h"
#include "battle/session/ArenaSession.h"
#include "engine/scene/Time.h"
#include "protocol/battle/BeginNextTurn.pb.h"
#include "tests/battle/support/BattleTest.h"

namespace Net {
class LocalMessageDispatcher;
}

// A real session and arena, with the test in the server's place and no socket. The player is Black, has the
// id MyPid and plays a rated match.
//
//     Begin(ArenaBuilder::Usual());
//     Receive(Turn(TeamType::Black, 11));
//     Wait(2);
//     EXPECT_EQ(Sent<Wire::FinishTurn>().size(), 0);
class ScriptedSessionTest : public BattleTest {
protected:
    static constexpr int64_t MyPid = 7;

    // Keeps what it is given.
    struct Sender final : Net::INetSender {
        bool Connected = true;
        std::vector<std::unique_ptr<Common::Protocol::Message>> Messages;

        void Send(const Common::Protocol::Message& message, bool flush) override;
        Engine::Task<Net::ConnectResult> Connect(const std::string& host, int port) override;
        Engine::Task<> Cleanup() override { return CloseSocket(); }
        Engine::Task<> CloseSocket() override;
        bool IsConnected() const override { return Connected; }
    };

    ScriptedSessionTest();

    bool HasScreen = false; // before Open: the battle's screen lies over the map
    // A map and a session that has heard nothing yet.
    void Open(Battle::MissionMaker makeMission = {});
    // Opens if need be, builds the arena and waits until the client says that it is ready.
    void Begin(const Battle::Wire::ArenaInfo& info = ArenaBuilder::Usual());
    // It is handled in the next frame, if its gate is open.
    void Enqueue(const Common::Protocol::Message& message);
    void Receive(const Common::Protocol::Message& message); // and steps that frame
    // To a server that does not answer. The test may set `Client->Connected`, and answer in its place.
    void ReconnectOnLoss();
    // Once pings are sent. The next echo, which the test is to send, tells that what was asked is lost.
    void EchoPingsUntilAnAnswerIsMissed(double askedAt = Engine::Time::RealNow());
    // One in which all monsters may shoot.
    Battle::Wire::BeginNextTurn Turn(TeamType team, int shooterSerial) const;

    template <class Kind>
    std::vector<Kind> Sent() const {
        std::vector<Kind> sent;
        for (const auto& message : Client->Messages)
            if (const auto* ofKind = dynamic_cast<const Kind*>(message.get()))
                sent.push_back(*ofKind);
        return sent;
    }
    Battle::ArenaEntity& Arena() const { return *Session->Arena; }
    Battle::ActorContainer& Actors() const override { return Arena().Actors(); }
    Battle::SkillActivator& Skills() const override { return Arena().Skills(); }

    const std::shared_ptr<Sender> Client = std::make_shared<Sender>();
    Engine::Ref<Net::ArenaSession> Session;

private:
    std::shared_ptr<Net::LocalMessageDispatcher> _dispatcher;
};
