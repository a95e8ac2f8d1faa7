/*
 * Explosions around the monster, in two kinds. The combo bomb only prepares its target and frame
 * here, and starts all its areas together in DoAction. The sling bomb sets off one group of areas
 * for each extend record that comes due, and ends when the records are used up and no group is
 * active.
 */
#include "battle/actions/missiles/Bombs.h"

#include <algorithm>

namespace Actions {

namespace ComboAction {

void Bomb::Activate(Ref<Actor> activator) {
    AreaAction::Activate(activator);
    _target = FirstExtendTarget();
    InitDoActionFrame();
}

void Bomb::DoAction() {
    TurnTo(_target);
    ShowMainMove();
    _areas.FollowAll(ForwardOf(_owner->Team()), IsStrongAction());
}

}

namespace SlingAction {

void Bomb::MakeParts() {
    for (HitAreas& group : _followers)
        group.Add(_owner, _info.SplashInfos, RotateTime(), [this] { DoNoHitShakeIfAvailable(); });
}

void Bomb::StopMovers() {
    for (HitAreas& group : _followers)
        group.ForceEnd();
}

void Bomb::Activate(Ref<ActorBase> target) {
    BaseSlingAction::Activate(target);
    TurnTo(FirstExtendTarget());
    ShowMainMove();
}

void Bomb::UpdateAction(int frameCount) {
    if (!IsDoing())
        return;
    _extends.Take(Due::ByFrame, frameCount, [this](const ActionExtendInfo&) {
        // The count already includes the record in hand, hence the minus one. The first record
        // takes group 0, the fifth group 4, and the sixth group 0 again.
        HitAreas& group = _followers[(_extends.TakenCount() - 1) % _followers.size()];
        group.FollowAll(ForwardOf(_owner->Team()), IsStrongAction());
    });
    for (HitAreas& group : _followers)
        group.Update();
    // Without extend records this holds from the first update, so all the hits land then and the
    // action ends.
    if (!_extends.IsAtEnd() || std::ranges::any_of(_followers, &HitAreas::IsActive))
        return ApplyHits(Due::ByFrame, frameCount, EveryHit);
    ApplyRestOfHits(HarmfulHitsQuietly);
    End();
}

}

}
