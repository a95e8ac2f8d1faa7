#pragma once

#include "battle/session/handlers/MessageController.h"
#include "battle/session/recovery/ServersMove.h"
#include "engine/routine/Routine.h"

#include <optional>

namespace Net {

// Watches the connection with pings, and gives up one that has fallen silent or has lost an answer. When the
// ReconnectManager has made a new one, it asks for all that was missed and plays that at high speed, stepping
// the arena by hand.
class RecoveryController final : public MessageController {
public:
    explicit RecoveryController(ArenaSession& session);

    const MessageHandlers& GetMessageHandlers() const;
    // Every frame, after the messages.
    void Update();

private:
    void LookForGap();
    std::optional<ServersMove> Awaited() const;
    void OnAnswerLost();
    void OnPingSend(int64_t serial);
    void Ping(const Wire::Ping& echo);
    void OnInvalidPingState();

    void OnReconnected(const Wire::ReconnectResult& answer);
    bool MustJoin(const Wire::ReconnectResult& answer) const;
    void RequestArenaInfo();
    void StartRecovery(const Wire::StartRecovery& start);
    Engine::Routine RecoveryRoutine(bool slow);
    void StepArena();
    void OnWaitForRecovery(const Wire::WaitForRecovery&);
    void OnPlayerSyncInfo(const Wire::PlayerSyncInfo& info);

    Engine::RoutineHandle _recoveryRoutine;
    bool _slowRecovery = false; // one step a frame; else all in one frame, behind the loading window
    int _recoverID = 0;
    int _steppedIndex = -1; // each message is a step toward the end
    int _readCount = 0;
    float _gapSeconds = 0;
    std::optional<ServersMove> _overdue;
    int64_t _overduePing = 0; // the first that was sent when it was
    std::optional<ServersMove> _lost;
    int _playOfLostAnswer = -1; // the count then
};

}
