#pragma once

#include "foundation/shared/Types.h"

#include <functional>
#include <memory>

namespace Battle {

class ArenaEntity;
class IMissionHandler;

// The mission of a battle, as the arena sees it. It ends with the arena. What stands here is a battle without
// one: nothing holds the turns up, and the turn timer runs.
class IMission {
public:
    virtual ~IMission() = default;

    virtual bool Active() const { return false; }
    virtual bool TurnLimitOn() const { return true; }
    virtual bool TurnEndAvailable() const { return true; }
    virtual bool StepResetDone() const { return true; }
    virtual bool NeedShowAppearDirecting() const { return true; }

    virtual void AddHandler(IMissionHandler* handler) {} // it stays as long as the arena plays

    virtual void ChangeTurn(Common::Types::TeamType team) {}
    virtual void OnShot(Common::Types::TeamType team) {}
    virtual void TurnEnd(Common::Types::TeamType team) {}
    // The battle has its result, and no script goes on. The arena's OnArenaEnd comes with the end of the
    // show.
    virtual void StageEnd() {}

    virtual void OnResetMission(int stepIndex) {}
    virtual void OnRetryMission() {}
    virtual void OnEndMission(Common::Types::EndMissionType type) {}
};

// Called in the middle of ArenaEntity::Init: actors, input, life cycle and the AI's seat are there, and a
// touch handler that is added now comes before the arena's own.
using MissionMaker = std::function<std::unique_ptr<IMission>(ArenaEntity&)>;

}
