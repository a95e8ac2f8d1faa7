#pragma once

#include "foundation/core/SceneSingleton.h"
#include "foundation/shared/Types.h"

namespace Battle {

// Whether the battle is over. All ask it that would go on otherwise: turns, scripts, displays, the
// connection. The end comes in two steps, since the shot that has decided it is seen to its end first. A
// result that only tells of a lost connection is neither.
//
//     if (BattleEnd::Instance()->IsDelivered())
//         co_return;
class BattleEnd final : public Foundation::SceneSingleton<BattleEnd> {
public:
    // The server has had its last word, and may hang up: nobody pings, reconnects or gives up any more.
    bool HasArrived() const { return _hasArrived; }
    // The end is being shown, and nothing else begins.
    bool IsDelivered() const { return _isDelivered; }

    void Arrive() { _hasArrived = true; }
    // Tells everybody, by OnArenaResult.
    void Deliver(Common::Types::TeamType winner);

private:
    bool _hasArrived = false;
    bool _isDelivered = false;
};

}
