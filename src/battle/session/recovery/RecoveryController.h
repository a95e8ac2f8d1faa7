#pragma once

#include "battle/session/handlers/MessageController.h"
#include "engine/routine/Routine.h"

namespace Net {

// Watches the connection with pings, and gives up one that has fallen silent. When the ReconnectManager has
// made a new one, it asks for all that was missed and plays that at high speed, stepping the arena by hand.
class RecoveryController final : public MessageController {
public:
    explicit RecoveryController(ArenaSession& session);

    const MessageHandlers& GetMessageHandlers() const;
    // Every frame, after the messages.
    void Update();

private:
    void LookForGap();
    void OnPingSend(int64_t serial);
    void Ping(const Wire::Ping& echo);
    void OnInvalidPingState();

    void OnReconnected(const Wire::ReconnectResult& answer);
    bool IsFirstVisit() const;
    void RequestArenaInfo();
    void StartRecovery(const Wire::StartRecovery& start);
    Engine::Routine RecoveryRoutine(bool slow);
    void StepArena();
    void OnWaitForRecovery(const Wire::WaitForRecovery&);
    void OnPlayerSyncInfo(const Wire::PlayerSyncInfo& info);

    Engine::RoutineHandle _recoveryRoutine;
    bool _slowRecovery = false; // one step a frame; else all in one frame, behind the loading window
    int _recoverID = 0;
    int _readCount = 0;
    double _lastWithoutGap = 0;
};

}
