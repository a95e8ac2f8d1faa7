#include "battle/actions/auto/IntervalActionChainSlash.h"

namespace Actions::AutoAction {

void IntervalActionChainSlash::Activate() {
    RestingChainSlash::Activate();
    if (HasHits())
        ReadScript();
    else // a miss starts nothing, and is over in the next frame
        _push.Read({});
}

void IntervalActionChainSlash::Strike(int frameCount, bool shakes) {
    if (const Ref<ActorBase> next = AimAtNextVictim())
        TurnTo(next);
    ShowDueHit(frameCount, shakes);
}

}
