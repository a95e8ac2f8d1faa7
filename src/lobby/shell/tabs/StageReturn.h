#pragma once

#include "foundation/events/lobby/MenuEvents.h"
#include "foundation/shared/Types.h"

namespace UI2::Lobby {

// Where a player comes back to after a stage: the tab, and the list, on which it was started.
class StageReturn {
public:
    // Answers for the last stage once, and then for none.
    static StageReturn Take();

    SceneName Tab() const;
    void ReopenList() const;

private:
    explicit StageReturn(Common::Types::ArenaMissionType stage) : _stage(stage) {}

    Common::Types::ArenaMissionType _stage;
};

}
