/*
 * Holds the steps that the rushes share. ReadScript must come before StartDash, which looks at the
 * end frame to tell whether there is a script at all. While the dash runs, ShowDueHit sifts the
 * hits and hands each to the derived class's ShowHit, which can call on Seal and ShowImpact.
 */
#include "battle/actions/melee/Rushing.h"

#include "battle/core/actors/ActorEffects.h"

namespace Actions {

namespace ActorEffects = Battle::ActorEffects;

template <class Base>
void Rushing<Base>::ReadScript(size_t leadingRecords) {
    // Only the last record of each list is looked at, so both must be in frame order. Hits up to
    // frame 40 and places up to frame 55 give 55.
    _endFrame = this->DamageInfos().empty() ? 0 : this->DamageInfos().back().Frame;
    if (!this->ExtendInfos().empty())
        _endFrame = std::max(_endFrame, this->ExtendInfos().back().Frame);
    this->_extends.Skip(leadingRecords);
}

template <class Base>
void Rushing<Base>::StartDash() {
    this->ShowMainMove();
    if (_endFrame == 0)
        this->End();
    else
        _trailEffectSerial.Attach(*this->_owner, this->IsStrongAction() ? _rushInfo.StrongRushTrailEffectPath
                                                                        : _rushInfo.RushTrailEffectPath);
}

template <class Base>
void Rushing<Base>::ShowDueHit(int frameCount) {
    this->_hits.Take(Due::OneByFrame, frameCount, [&](const ActionDamageInfo& hit) {
        if (hit.Target && hit.Damage > 0)
            ShowHit(hit, frameCount);
    });
}

template <class Base>
void Rushing<Base>::Seal(ActorBase& victim) const {
    // Summoners, and victims that are no actors, are passed over.
    if (const Ref<Actor> actor = victim.AsActor(); actor && !actor->IsSummoner())
        actor->SealComboAction(_rushInfo.SealComboActionTurn);
}

template <class Base>
void Rushing<Base>::ShowImpact(const ActorBase& victim) const {
    // Halfway between the two positions, where the bodies meet.
    ActorEffects::PlayAt(*this->_owner, (victim.Position() + this->_owner->Position()) / 2.0f,
                         ImpactEffect());
}

template <class Base>
const Data::VAHeader& Rushing<Base>::ImpactEffect() const {
    return this->IsStrongAction() ? _rushInfo.StrongRushHitWallEffectPath : _rushInfo.RushHitWallEffectPath;
}

// The template's bodies are in this source file, so a further base needs its own line here and in
// the header.
template class Rushing<BaseComboAction>;
template class Rushing<ForceLockOnComboAction>;
template class Rushing<BaseSlingAction>;

}
