#include "battle/actions/auto/IntervalActionChainSlash.h"

namespace Actions::AutoAction {

void IntervalActionChainSlash::Activate() {
    RestingChainSlash::Activate();
    ReadScript();
    if (HasHits())
        return;
    // A miss starts nothing, and so is over in the next frame.
    _push.Read({});
    _doActionFrame = std::numeric_limits<int>::max();
}

void IntervalActionChainSlash::Strike(int frameCount, bool shakes) {
    if (const Ref<ActorBase> next = AimAtNextVictim())
        TurnTo(next);
    ShowDueHit(frameCount, shakes);
}

}
