/*
 * The combo action only sets its frame here and leaves the rest to SalvoAction. The sling action
 * launches a salvo for each extend record as it comes due and moves all its groups on every
 * update. Damage comes back through HitOnArrival, and the action ends once the records are used up
 * and no group is active.
 */
#include "battle/actions/missiles/HomingMissiles.h"

#include <algorithm>

namespace Actions {

void ComboAction::HomingMissile::Activate(Ref<Actor> activator) {
    SalvoAction::Activate(activator);
    InitDoActionFrame();
}

namespace SlingAction {

void HomingMissile::MakeParts() {
    for (CurvedMissiles& group : _missiles)
        group.Add(_info.CurvedMissileInfos,
                  [this](Ref<SceneObject> target, float damage) { HitOnArrival(target, damage); });
}

void HomingMissile::Activate(Ref<ActorBase> target) {
    BaseSlingAction::Activate(target);
    TurnTo(target);
    ShowMainMove();
    if (ExtendInfos().empty()) // no salvo will carry them
        ApplyRestOfHits(EveryHit);
}

void HomingMissile::UpdateAction(int frameCount) {
    if (!IsDoing())
        return;
    // The record in hand is already counted, so the first salvo has number 0.
    _extends.Take(Due::ByFrame, frameCount,
                  [this](const ActionExtendInfo& salvo) { Launch(_extends.TakenCount() - 1, salvo.Target); });
    for (CurvedMissiles& group : _missiles)
        group.Update();
    // Tested after the launches, so missiles that set out in this frame are taken into account.
    if (_extends.IsAtEnd() && std::ranges::none_of(_missiles, &CurvedMissiles::IsActive))
        End();
}

void HomingMissile::Launch(int salvo, Ref<ActorBase> aim) {
    // While the mark is held, later salvos leave it where it is, even if they aim at someone else.
    if (aim && !_homingTargetEffectSerial.IsHeld())
        _homingTargetEffectSerial.Attach(*aim, _info.HomingTargetEffectPath);
    std::vector<ActionDamageInfo> hits = DamageInfos();
    // Works on a copy, so the full list stays whole for the next salvo. From hits with the indices
    // 0, 1 and 1, salvo 1 keeps the last two.
    std::erase_if(hits, [salvo](const ActionDamageInfo& hit) { return hit.Index != salvo; });
    _missiles[salvo % _missiles.size()].Launch(*_owner, hits, IsStrongAction(), _info.OffsetRandomtRate);
}

void HomingMissile::StopMovers() {
    _homingTargetEffectSerial.Stop();
    for (CurvedMissiles& group : _missiles)
        group.ForceEnd();
}

}

}
