/*
 * Turns the hits of a shot's script into damage, effects and events. GoHit loads the list,
 * FixedUpdate lands what is due on the given frame, and Land tells walls from actors. The list is
 * emptied after its last hit, which is how IsEnd learns that the script is done.
 */
#include "battle/core/controllers/NormalHitController.h"

#include "battle/core/actors/Actor.h"
#include "battle/core/actors/ActorContainer.h"
#include "battle/core/actors/ActorEffects.h"
#include "battle/core/controllers/MoveController.h"
#include "battle/core/world/Tables.h"
#include "protocol/battle/ArenaPlane.h"
#include "protocol/battle/ShotResult.pb.h"
#include "staticdata/records/battle/ActorInfo.h"
#include "staticdata/records/battle/DirectingInfo.h"
#include "staticdata/records/battle/EffectInfo.h"

namespace Battle {

void NormalHitController::GoHit(const Common::Protocol::Battle::ShotResult& shotResult) {
    // What an earlier script has left would land a second time, or block this one's hits.
    _hitInfos.clear();
    _index = 0;
    for (const auto& hit : shotResult.hit_infos())
        _hitInfos.push_back({hit.frame_count(), _actor->GetActorContainer().GetActor(hit.target_serial()),
                             hit.damage(), Common::Protocol::Battle::ToScene(hit.hit_point())});
}

// Frames are compared for equality, so this has to be called for every frame: a hit whose frame
// was skipped would hold up all after it. The index moves on and the hit is copied before Land, so
// that a listener which loads a new script does not pull the hit away.
void NormalHitController::FixedUpdate(int frame) {
    // A hit may lead to the removal of who dealt it.
    while (_actor && _index < _hitInfos.size() && _hitInfos[_index].FrameCount == frame)
        Land(NormalHitInfo(_hitInfos[_index++]));
    if (_index == _hitInfos.size())
        _hitInfos.clear();
}

void NormalHitController::Land(const NormalHitInfo& hit) {
    if (!hit.Target) {
        ActorEffects::ShowBump(*_actor, hit.HitPoint, Tables().EffectInfo()->HitWallEffectPath);
        return;
    }
    // A strong hit shakes the camera at any speed, a normal one only above IgnoreHitShakeSpeed.
    // The damage is dealt before the listeners hear of it.
    if (_actor->IsStrongNormalHit())
        ActorEffects::ShakeCamera(_actor->ActorInfo().StrongHitCameraShakeId);
    else if (Tables().DirectingInfo()->IgnoreHitShakeSpeed < _actor->MoveController()->Speed())
        ActorEffects::ShakeCamera(_actor->ActorInfo().HitCameraShakeId);
    _actor->Hit(hit.Target, static_cast<float>(hit.Damage), Common::Types::AttackType::Normal);
    OnNormalHitEvent(hit.Target);
}

}
