/*
 * Starts the main moves of the auto actions: the animation and body effect first, then each blast
 * or beam.
 */
#include "battle/actions/auto/IntervalActions.h"

namespace Actions::AutoAction {

void IntervalActionBomb::DoAction() {
    ShowMainMove();
    _areas.FollowAll(ForwardOf(_owner->Team()), IsStrongAction());
}

void IntervalActionLaser::DoAction() {
    TurnTo(nullptr);
    ShowMainMove();
    for (size_t i = 0; i < _areas.Count(); ++i)
        _areas[i].Follow(BeamDirection(*_info.LaserInfos[i], _owner->Team()), IsStrongAction());
}

void IntervalActionAutoTargetHeal::Activate() {
    CarrierAction::Activate();
    // Without damage records the action is over at once, and UpdateAction then shows no main move.
    if (DamageInfos().empty())
        End();
}

void IntervalActionAutoTargetHeal::UpdateAction(int frameCount) {
    if (IsDoing() && BeginsMainMove(frameCount))
        ShowMainMove();
    CarrierAction::UpdateAction(frameCount);
}

}
