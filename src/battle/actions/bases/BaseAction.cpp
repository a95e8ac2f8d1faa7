/*
 * Carries out what combo, sling and auto actions have in common. Init stores the owner and the
 * script lists, Begin resets the state for an activation, and the updates of a kind then ask
 * BeginsMainMove and feed the frame count to the hit and extend cursors. Hits go through the
 * owner, with a camera shake chosen by target and strength. End closes the activation, whether it
 * is played out or cut off.
 */
#include "battle/actions/bases/BaseAction.h"

#include "battle/core/actors/ActorContainer.h"
#include "battle/core/actors/ActorEffects.h"
#include "battle/core/world/Tables.h"
#include "foundation/core/CoroutineManager.h"

#include <algorithm>

namespace Actions {

namespace ActorEffects = Battle::ActorEffects;

Ref<SceneObject> ObjectOf(Ref<ActorBase> actor) {
    return actor ? &actor->Owner() : nullptr;
}

template <class I>
void BaseAction<I>::Init(Ref<Actor> owner, std::vector<ActionDamageInfo>& damageInfos,
                         std::vector<ActionExtendInfo>& extendInfos) {
    _owner = owner;
    // Only the addresses are kept, so both lists must outlive the action. Their contents may
    // change between activations, as Begin starts the cursors anew.
    _damageInfos = &damageInfos;
    _extendInfos = &extendInfos;
    // Last, because the parts that a kind makes may need the owner.
    MakeParts();
}

template <class I>
void BaseAction<I>::TurnStart(bool isActiveTeam, bool isActiveTurn) {
    if (isActiveTeam && !isActiveTurn && !_owner->IsDead())
        _readyEffectSerial.Attach(*_owner, ClientInfo().ReadyEffectPath);
}

template <class I>
void BaseAction<I>::Begin() {
    _hits.Start(DamageInfos());
    _extends.Start(ExtendInfos());
    _isDoing = true;
    _hasMainMoveBegun = false;
    _readyEffectSerial.Stop();
}

template <class I>
bool BaseAction<I>::BeginsMainMove(int frameCount) {
    // The exchange runs only once the frame is reached. With `_doActionFrame` 12, frames 10 and 11
    // give false and leave the flag alone, 12 gives true and 13 false. If updates jump from 11 to
    // 14, then 14 gives true.
    return frameCount >= _doActionFrame && !std::exchange(_hasMainMoveBegun, true);
}

template <class I>
void BaseAction<I>::End() {
    // Nothing here asks whether the action was running, so CutOff on an idle one also reaches
    // StopActionAnimation and StopMovers. Their overrides must bear that.
    _isDoing = false;
    StopActionAnimation(true);
    StopMovers();
}

// The script

template <class I>
std::optional<ActionExtendInfo> BaseAction<I>::FindExtend(int index) const {
    const auto found = std::ranges::find(ExtendInfos(), index, &ActionExtendInfo::Index);
    return found != ExtendInfos().end() ? std::optional(*found) : std::nullopt;
}

template <class I>
std::optional<ActionExtendInfo> BaseAction<I>::TakeExtend(int index) {
    const auto record = FindExtend(index);
    // Removes the record from the caller's list for good: a second call finds the next record with
    // that index, or none. References to later records in the list become invalid.
    if (record)
        ExtendInfos().erase(std::ranges::find(ExtendInfos(), index, &ActionExtendInfo::Index));
    return record;
}

template <class I>
Ref<ActorBase> BaseAction<I>::FirstExtendTarget() const {
    return ExtendInfos().empty() ? nullptr : ExtendInfos().front().Target;
}

template <class I>
void BaseAction<I>::InitDoActionFrame() {
    // Without a marker, the frame of a default record is used.
    _doActionFrame = TakeExtend(Markers::DoActionIndex).value_or(ActionExtendInfo{}).Frame;
}

template <class I>
int BaseAction<I>::GetEndFrame() const {
    // Stays 0 for an empty script. Hits at 5 and 20 with an extend record at 30 give 30.
    int last = 0;
    for (const ActionDamageInfo& hit : DamageInfos())
        last = std::max(last, hit.Frame);
    for (const ActionExtendInfo& record : ExtendInfos())
        last = std::max(last, record.Frame);
    return last;
}

template <class I>
void BaseAction<I>::ApplyExtendInfo(int frameCount) {
    _extends.Take(Due::ByFrame, frameCount, [](const ActionExtendInfo& record) {
        if (record.Target)
            record.Target->SetPosition(record.Position);
    });
}

// Hits

template <class I>
void BaseAction<I>::ApplyHits(Due due, int frameCount, HitRule rule) {
    _hits.Take(due, frameCount, [&](const ActionDamageInfo& hit) { ApplyHit(hit, rule); });
}

template <class I>
bool BaseAction<I>::ApplyHit(const ActionDamageInfo& hit, HitRule rule) {
    // A hit of 0 damage lands under EveryHit but is passed over under HarmfulHits.
    if (!hit.Target || (rule.NeedsDamage && hit.Damage <= 0))
        return false;
    // The shake comes before the hit, so it is chosen by the state the target had until then.
    if (rule.Shakes)
        DoHitCameraShake(hit.Target);
    _owner->Hit(hit.Target, static_cast<float>(hit.Damage), _attackType);
    return true;
}

template <class I>
void BaseAction<I>::HitOnArrival(Ref<SceneObject> target, float damage) {
    // An object that is no actor gets neither hit nor shake.
    if (const Ref<ActorBase> actor = target ? target->Get<ActorBase>() : nullptr) {
        DoHitCameraShake(actor);
        _owner->Hit(actor, damage, _attackType);
    }
}

// Camera shakes

template <class I>
void BaseAction<I>::DoHitCameraShake(Ref<ActorBase> target) {
    ShakeForHitOn(target);
}

template <class I>
void BaseAction<I>::DoHitCameraShakeFrom(const std::vector<ActionDamageInfo>& hits) {
    // One shake stands for the whole group. The first target found is kept unless the other team's
    // summoner is among them: A, B, summoner gives the summoner, and A, B gives A. With no target
    // at all it is the shake of a miss.
    const Ref<ActorBase> summoner = _owner->GetActorContainer().GetSummoner(_owner->OtherTeam());
    Ref<ActorBase> weightiest;
    for (const ActionDamageInfo& hit : hits)
        if (!weightiest || (summoner && hit.Target == summoner))
            weightiest = hit.Target;
    ShakeForHitOn(weightiest);
}

template <class I>
void BaseAction<I>::ShakeForHitOn(Ref<ActorBase> target) {
    // No target means NoHit. The stun pair is only for the other team's summoner while its
    // SummonerFaintTurn is above 0; any other target gets Strong or Normal.
    const auto& shakes = ClientInfo().HitCameraShake();
    if (!target)
        ActorEffects::ShakeCamera(shakes.NoHit);
    else if (const Ref<Actor> summoner = _owner->GetActorContainer().GetSummoner(_owner->OtherTeam());
             summoner && target->AsActor() == summoner && summoner->SummonerFaintTurn() > 0)
        ActorEffects::ShakeCamera(IsStrongAction() ? shakes.StunSummonerStrong : shakes.StunSummonor);
    else
        ActorEffects::ShakeCamera(IsStrongAction() ? shakes.Strong : shakes.Normal);
}

template <class I>
void BaseAction<I>::DoNoHitShakeIfAvailable() {
    // Looks at the whole script, not at what is still due: one damage record is enough to keep
    // this shake away.
    if (DamageInfos().empty())
        ShakeForHitOn(nullptr);
}

template <class I>
void BaseAction<I>::DoActiveCameraShake() {
    if (ClientInfo().ActiveCameraShake != nullptr)
        Foundation::CoroutineManager::StartCoroutine(this, OnActiveCameraShake());
}

template <class I>
Engine::Routine BaseAction<I>::OnActiveCameraShake() {
    const auto shake = ClientInfo().ActiveCameraShake;
    // The wait is why `_owner` is tested again below.
    co_yield Engine::Seconds{shake->StartTime};
    if (_owner) // The pair is the other way round than its names say, and the data is written for that.
        ActorEffects::ShakeCamera(IsStrongAction() ? shake->Normal : shake->Strong);
}

// Looks

template <class I>
const Data::Action::ActionClientInfo& BaseAction<I>::ClientInfo() const {
    return _action.ClientInfo();
}

template <class I>
float BaseAction<I>::RotateTime() const {
    return _action.RotateInfo().Time;
}

template <class I>
void BaseAction<I>::TurnTo(Ref<ActorBase> target) {
    _owner->RotateByInfo(_action.RotateInfo(), ObjectOf(target));
}

template <class I>
const Data::VAHeader& BaseAction<I>::ActivateEffect() const {
    // Goes by LooksStrong, which an auto action answers from its combo strength and not from
    // IsStrongAction.
    return LooksStrong() ? ClientInfo().StrongActivateEffectPath : ClientInfo().ActivateEffectPath;
}

template <class I>
void BaseAction<I>::ShowBodyEffect() {
    ActorEffects::Attach(*_owner,
                         LooksStrong() ? ClientInfo().StrongBodyEffectPath : ClientInfo().BodyEffectPath);
}

template <class I>
void BaseAction<I>::ShowMainMove() {
    PlayActionAnimation();
    ShowBodyEffect();
}

// The members are defined in this source file, so another interface needs a line here and an
// extern one in the header, or it will not link.
template class BaseAction<Battle::IComboAction>;
template class BaseAction<Battle::ISlingAction>;
template class BaseAction<Battle::IAutoAction>;

}
