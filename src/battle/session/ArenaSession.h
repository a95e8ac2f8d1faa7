#pragma once

#include "battle/arena/IMission.h"
#include "battle/session/ServerLink.h"
#include "battle/session/recovery/AutoRecoveryController.h"
#include "battle/session/recovery/NextTurn.h"
#include "battle/session/recovery/PingController.h"
#include "engine/scene/Component.h"

namespace Net {

class IDispatcher;
class ReconnectManager;

// One battle with its server, live or recorded: makes the arena, and the controllers that stand between it,
// the battle's screen and the messages. It lies on the arena's object and ends with it, so that the two may
// point at each other.
class ArenaSession final : public Engine::Component {
public:
    // In the loaded battle scenes. The dispatcher loses the handlers that it had.
    static Engine::Ref<ArenaSession> Create(std::shared_ptr<IDispatcher> dispatcher,
                                            std::shared_ptr<INetSender> client,
                                            ::Battle::MissionMaker makeMission = {});
    ArenaSession(Engine::Ref<::Battle::ArenaEntity> arena, std::shared_ptr<IDispatcher> dispatcher,
                 std::shared_ptr<INetSender> client, ::Battle::MissionMaker makeMission);
    ~ArenaSession() override;

    // Every frame: handles the messages that may be handled, and then a result that is due.
    void Update();

    bool HasServer() const; // not in a replay
    // The server has had its last word, be it still in the queue: it may hang up now.
    bool HasResult() const;
    // Plays at high speed what was missed, with the arena stepped by hand.
    void BeginCatchUp();
    void EndCatchUp();
    // It has caught up, and pings watch the connection. False when that has gone meanwhile: somebody is
    // bringing it back.
    bool GoLive();
    bool IsLive() const;
    bool IsGivenUp = false; // by the player: the next try to reconnect that fails is the last

    void BeginPlay();  // of a shot or a turn
    int PlayCount = 0; // of those that were begun
    // The message whose handler runs would count twice if it came again.
    void NotePlayed();
    int PlayedIndex() const { return _playedIndex; } // of the last of these
    ServersMove BeginServersMove() const;

    const Engine::Ref<::Battle::ArenaEntity> Arena;
    const std::shared_ptr<IDispatcher> Dispatcher;
    ServerLink Link;
    AutoRecoveryController Resend;
    Net::NextTurn NextTurn{*this};
    PingController Pings;
    // From the first connection until the battle is left. None in a replay.
    Engine::Ref<ReconnectManager> Reconnects;

protected:
    void Destroyed() override;

private:
    struct Controllers;

    bool IsBehind() const;

    std::unique_ptr<Controllers> _controllers;
    int _playedIndex = -1;
};

}
