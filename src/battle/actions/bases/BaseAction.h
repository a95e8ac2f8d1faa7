#pragma once

#include "battle/actions/bases/RecordCursor.h"
#include "battle/core/actors/Actor.h"
#include "battle/core/controllers/Actions.h"
#include "presentation/effects/StoppableEffect.h"
#include "staticdata/records/battle/BattleConstants.h"
#include "staticdata/records/battle/actions/MonsterActionInfo.h"

#include <optional>

namespace Actions {

namespace Data = Common::StaticData;
namespace Markers = Common::Constants::Action;
using Battle::ActionDamageInfo;
using Battle::ActionExtendInfo;
using Battle::Actor;
using Battle::ActorBase;
using Engine::Ref;
using Engine::SceneObject;

// None for none.
Ref<SceneObject> ObjectOf(Ref<ActorBase> actor);

// How a kind shows a scripted hit. One without a target is always passed over.
struct HitRule {
    bool Shakes = true;       // the camera
    bool NeedsDamage = false; // one of 0 or less is passed over too
};
inline constexpr HitRule EveryHit;
inline constexpr HitRule HarmfulHits{.NeedsDamage = true};
inline constexpr HitRule HarmfulHitsQuietly{.Shakes = false, .NeedsDamage = true};

// What combo, sling and auto actions share: the owner, the script with its cursors, effects and camera
// shakes. A kind derives from the base of its family, and one that several families have takes that base as a
// template parameter: what differs between them is behind the virtual operations here.
template <class Interface>
class BaseAction : public Interface {
public:
    // A kind that overrides one of these calls it first.
    void Init(Ref<Actor> owner, std::vector<ActionDamageInfo>& damageInfos,
              std::vector<ActionExtendInfo>& extendInfos) override;
    void TurnStart(bool isActiveTeam, bool isActiveTurn) override;
    bool IsDoing() const final { return _isDoing; }
    void CutOff() final { End(); }

protected:
    using ActionInfo = Data::Action::MonsterActionInfo;

    BaseAction(const ActionInfo& info, Common::Types::AttackType attackType)
        : _action(info), _attackType(attackType) {}

    // Once, when it has its owner: for the movers that all activations use.
    virtual void MakeParts() {}
    // The family's Activate calls it, and then shows the ActivateEffect: the cursors go back to the start.
    virtual void Begin();
    // True once in an activation: in its first update at or after `_doActionFrame`.
    bool BeginsMainMove(int frameCount);
    bool HasMainMoveBegun() const { return _hasMainMoveBegun; }
    // The only way to end an action, whether it is played out or cut off.
    void End();
    // Takes off the field what the kind has there: missiles, blasts, lines, marks.
    virtual void StopMovers() {}

    virtual bool IsStrongAction() const = 0;
    virtual bool LooksStrong() const { return IsStrongAction(); } // in the activate and body effects
    virtual void PlayActionAnimation() = 0;
    virtual void StopActionAnimation(bool hasExitTime) = 0; // without one, at once

    // The script
    std::vector<ActionDamageInfo>& DamageInfos() const { return *_damageInfos; }
    std::vector<ActionExtendInfo>& ExtendInfos() const { return *_extendInfos; }
    // The first record with that index or marker; Take removes it from the list.
    std::optional<ActionExtendInfo> FindExtend(int index) const;
    std::optional<ActionExtendInfo> TakeExtend(int index);
    Ref<ActorBase> FirstExtendTarget() const;
    void InitDoActionFrame(); // takes the marker
    int GetEndFrame() const;  // the last of all records
    // Puts the target of each extend record that is due at the record's place.
    void ApplyExtendInfo(int frameCount);

    // Hits
    void ApplyHits(Due due, int frameCount, HitRule rule);
    void ApplyRestOfHits(HitRule rule) { ApplyHits(Due::Rest, 0, rule); }
    // For a kind that does more around a hit, and takes it from `_hits` itself. False for one passed over.
    bool ApplyHit(const ActionDamageInfo& hit, HitRule rule);
    // Of a missile that carries its damage to an object, which may be none or no actor.
    void HitOnArrival(Ref<SceneObject> target, float damage);

    // Camera shakes
    virtual void DoHitCameraShake(Ref<ActorBase> target); // none: that of a miss
    void DoHitCameraShakeFrom(const std::vector<ActionDamageInfo>& hits);
    void DoNoHitShakeIfAvailable();
    void DoActiveCameraShake();

    // Looks
    const Data::Action::ActionClientInfo& ClientInfo() const;
    float RotateTime() const;
    void TurnTo(Ref<ActorBase> target); // as the record's RotateInfo says; the target may be none
    const Data::VAHeader& ActivateEffect() const;
    void ShowBodyEffect();
    void ShowMainMove(); // the animation and the body effect

    Ref<Actor> _owner;
    RecordCursor<ActionDamageInfo> _hits;
    RecordCursor<ActionExtendInfo> _extends;
    int _doActionFrame = 0; // of the main move

private:
    void ShakeForHitOn(Ref<ActorBase> target);
    Engine::Routine OnActiveCameraShake();

    const ActionInfo& _action; // the owner keeps it
    Common::Types::AttackType _attackType;
    std::vector<ActionDamageInfo>* _damageInfos = nullptr;
    std::vector<ActionExtendInfo>* _extendInfos = nullptr;
    Presentation::StoppableEffect _readyEffectSerial;
    bool _isDoing = false;
    bool _hasMainMoveBegun = false;
};

extern template class BaseAction<Battle::IComboAction>;
extern template class BaseAction<Battle::ISlingAction>;
extern template class BaseAction<Battle::IAutoAction>;

}
