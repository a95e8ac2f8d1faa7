/*
 * Sends waves from the owner toward one target. MakeParts builds one area for each wave record,
 * all under a common parent. Activate settles only the target and the frame, and DoAction places
 * the parent at the owner and sets all waves going in one direction.
 */
#include "battle/actions/support/PushAreas.h"

#include "engine/math/Vectors.h"

namespace Actions {

template <class Base, class KindRecord>
PushAreaAction<Base, KindRecord>::~PushAreaAction() {
    // The parent is a scene object of this action's own making, so it has to go with the action.
    SceneObject::Destroy(_followerParent);
}

template <class Base, class KindRecord>
void PushAreaAction<Base, KindRecord>::MakeParts() {
    _followerParent = SceneObject::Create("PushArea Follower Parent");
    for (const auto& wave : _info.PushAreaInfos)
        this->_areas.Add({this->_owner, _followerParent, wave, this->RotateTime(),
                          Battle::Movers::MoveParamApplier(wave->MoveParams)},
                         [this] { this->DoNoHitShakeIfAvailable(); });
}

template <class Base, class KindRecord>
void PushAreaAction<Base, KindRecord>::DoAction() {
    // The target may be missing from the records, and the direction below needs one.
    if (!_aim)
        return this->End();
    this->PlayActionAnimation();
    this->TurnTo(_aim);
    const glm::vec3 start = this->_owner->Position();
    _followerParent->Transform.SetWorldPosition(start);
    // The direction is worked out once, so the waves do not turn after a target that moves.
    this->_areas.FollowAll(Engine::Normalise(_aim->Position() - start), this->IsStrongAction());
    if (!this->DamageInfos().empty())
        this->ShowBodyEffect();
}

template class PushAreaAction<BaseComboAction, Data::ComboAction::PushArea>;
template class PushAreaAction<BaseSlingAction, Data::SlingAction::PushArea>;

void ComboAction::PushArea::Activate(Ref<Actor> activator) {
    PushAreaAction::Activate(activator);
    InitDoActionFrame();
    _aim = FindExtend(Markers::LockOnIndex).value_or(ActionExtendInfo{}).Target;
}

void SlingAction::PushArea::Activate(Ref<ActorBase> target) {
    PushAreaAction::Activate(target);
    // `front()` needs at least one record.
    if (ExtendInfos().empty())
        return End();
    _doActionFrame = ExtendInfos().front().Frame;
    _aim = FirstExtendTarget();
}

}
