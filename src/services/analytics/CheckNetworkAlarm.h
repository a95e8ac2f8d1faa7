#pragma once

#include "engine/base/DateTime.h"
#include "foundation/core/SingletonComponent.h"

#include <atomic>

namespace Analytics {

// Tells analytics how well the network serves the player: how densely errors come, how long a reconnection
// takes, and whether a tutorial stage had to be begun again. Asking for the instance starts it.
class CheckNetworkAlarm final : public Foundation::SingletonComponent<CheckNetworkAlarm> {
public:
    // From any thread; each frame books one.
    static void OccurNetError() { ++_needOccurNetError; }
    // At each entry into the lobby: reports a dense run of errors that has just ended, and begins to count
    // anew. Tells whether there was one.
    bool CheckNetAlarm();
    // A request was sent again. If the app still runs half a minute later, that is reported.
    void CheckRecoverNetError();

    // The connection to the game server.
    void LostConnect();
    void OnReconnect();
    bool IngameOnline = false;

    // A battle begins and ends; the id is that of its mission.
    void ArenaInit(int arenaID);
    void ArenaResult(int arenaID);

protected:
    void Init() override { _needOccurNetError = 0; }
    void FrameStep() override;

private:
    static Engine::Routine CoCheckRecoverNet();

    static inline std::atomic<int> _needOccurNetError = 0;
    Engine::DateTime _lostTime;
    int _prevArenaID = 0;
};

}
