/*
 * Makes an actor larger by a step from the skill's record, keeps it so for a number of turns, and
 * then undoes it. ActiveSkill sets the move and the turn count, and the first server result
 * triggers the growth with its buff, heal and effects. CleanUp counts the turns down, and
 * ReleaseUse takes back what was changed. _sizeProcedureSerial links the two halves: it names the
 * size procedure that Grow added and Shrink must remove, and is 0 when there is none.
 */
#include "battle/skills/status/ChangeSize.h"

#include "battle/core/actors/Actor.h"
#include "battle/core/actors/ActorEffects.h"
#include "battle/core/controllers/MonsterSizeController.h"
#include "battle/core/controllers/MoveController.h"
#include "battle/core/world/Tables.h"
#include "foundation/core/Debug.h"
#include "staticdata/records/battle/skills/SkillKinds.h"
#include "staticdata/tables/AnimationCurves.h"
#include "staticdata/tables/DataAssetSharer.h"

namespace Skill {

using namespace Engine;
using Battle::Actor;
using Battle::ActorBase;
namespace Effects = Battle::ActorEffects;
namespace Records = Common::StaticData::Skill;
using Battle::ScaleType;

namespace {

// Empty when there is none: then the size changes at once.
Curve GetAnimationCurve(const std::string& id) {
    const auto& curves = Pool::DataAssetSharer::Instance()->AnimationCurves();
    const Curve* curve = curves.Find(curves.ChangeCurves, id);
    return curve != nullptr ? *curve : Curve();
}

}

void ChangeSize::ActiveSkill(Ref<Actor> owner) {
    SkillImpl::ActiveSkill(owner);
    const auto& record = InfoAs<Records::ChangeSize>();
    ChangeMove(*owner);
    // Stays on the owner until ReleaseUse clears it.
    owner->OverrideDefenderHitEffect = record.OverrideDefenderHitEffectPath.GetValue();
    _processTurn = record.AliveTurn;
    _hasGrown = false;
    PostBuffMarking(owner, record.BuffId);
}

void ChangeSize::ChangeMove(Actor& owner) const {
    const auto mover = owner.MoveController();
    if (!mover)
        return;
    const auto& record = InfoAs<Records::ChangeSize>();
    // An id of 0 means that the record has no other move for this kind, and the actor keeps its
    // own.
    if (const int moveId = mover->IsParabolic() ? record.ParabolicMoveId : record.SlingMoveId; moveId != 0)
        mover->SetMoveId(moveId);
}

// The results of later shots only bring extra hits.
void ChangeSize::SetSkillResult(const std::vector<Result>& infos) {
    SkillImpl::SetSkillResult(infos);
    IsDoing = false;
    if (!std::exchange(_hasGrown, true))
        DoAttackSkillAction();
}

void ChangeSize::DoAttackSkillAction() {
    SkillImpl::DoAttackSkillAction();
    const auto& record = InfoAs<Records::ChangeSize>();
    const Ref<Actor> owner = OwnerActor();
    const Result* stackStep = _script.Find(ResultType::StackCount);
    // Without a StackCount result the step looked for is 0.
    const int stackCount = stackStep != nullptr ? stackStep->WholeNumber().value_or(0) : 0;

    Grow(*owner, stackCount);
    if (_script.Find(ResultType::Buff) != nullptr)
        GiveBuff(owner, record.BuffId, stackCount);
    if (const Result* heal = _script.Find(ResultType::HpDelta))
        Heal(owner, *heal);
    if (record.IsSelfSealCombo)
        owner->SealComboAction(record.AliveTurn);
    Effects::Attach(*owner, record.SizeUpEffect);
}

// Picks the record's step for the actor's size type and this stack count, then scales the model by
// it.
void ChangeSize::Grow(Actor& owner, int stackCount) {
    using Size = Records::ChangeSize::Size;
    const Size* step = nullptr;
    const Size* largest = nullptr;
    for (const auto& size : InfoAs<Records::ChangeSize>().Sizes) {
        if (size->SizeType != owner.ActorInfo().PusingInfo().SizeType)
            continue;
        // This ends up as the last entry of the size type, so the record must list its steps by
        // rising StackCount. With steps 1, 2, 3 and a stackCount of 2, step is the second and
        // largest the third.
        largest = size.get();
        if (step == nullptr && size->StackCount == stackCount)
            step = size.get();
    }
    const auto sizes = owner.MonsterSizeController();
    // Leaves before anything is stored or scaled, so Shrink finds no procedure of this use to
    // remove. A Multiplier of 0 must not get through, as it is a divisor below.
    if (!sizes || step == nullptr || step->Multiplier <= 0) {
        Debug::LogWarningFormat("ChangeSize has no step {} for actor {}", stackCount, owner.Id());
        return;
    }

    // With a largest StackCount of 3, a procedure is added while there are fewer than 3. At 3 and
    // a Multiplier of 1.5, the model is first scaled by 1/1.5 and then grows by 1.5, and the
    // serial stays 0.
    if (sizes->ProceduresCount() < largest->StackCount)
        _sizeProcedureSerial = sizes->AddProcedure(step->Multiplier);
    else // it only seems to grow: the model pops back by this very step, so that it ends as large as it was
        owner.ChangeModelSize({}, 1 / step->Multiplier, false, ScaleType::Skill);
    _animationCurve = GetAnimationCurve(step->AnimationCurveId);
    owner.ChangeModelSize(_animationCurve, step->Multiplier, false, ScaleType::Skill);
}

void ChangeSize::Hit(Ref<ActorBase> defender) {
    if (const auto extra = _script.TakeOut(defender))
        Strike(*extra, {.Shakes = false});
}

// With an AliveTurn of 2, the first call leaves 1 and returns, and the second reaches 0 and ends
// the skill. If the owner is no longer alive, the skill ends at once, without freeze or effect.
void ChangeSize::CleanUp(TeamType currentTurnTeam) {
    SkillImpl::CleanUp(currentTurnTeam);
    if (const Ref<Actor> owner = OwnerActor(); IsAlive(owner)) {
        if (--_processTurn > 0)
            return;
        const auto& record = InfoAs<Records::ChangeSize>();
        if (record.ChangeSizeFreezeInfo != nullptr)
            owner->Freeze(record.ChangeSizeFreezeInfo, owner);
        Effects::Attach(*owner, record.SizeDownEffect);
    }
    SkillEnd();
}

// The owner may be gone by now; then only the serial is reset.
void ChangeSize::ReleaseUse() {
    if (const Ref<Actor> owner = OwnerActor()) {
        owner->OverrideDefenderHitEffect = {};
        if (owner->MonsterSizeController())
            Shrink(*owner);
    }
    _sizeProcedureSerial = 0;
}

void ChangeSize::Shrink(Actor& owner) {
    const auto sizes = owner.MonsterSizeController();
    if (_sizeProcedureSerial != 0 && sizes->ProceduresCount() > 0) {
        // Read before the removal, because the model is scaled by the ratio of new to old: if
        // Multiplier() falls from 3 to 2, the model shrinks to 2/3 of its present size.
        const float grown = sizes->Multiplier();
        sizes->RemoveProcedure(_sizeProcedureSerial);
        owner.ChangeModelSize(_animationCurve, sizes->Multiplier() / grown, true, ScaleType::Skill);
    }
    // While other procedures remain, the actor is still enlarged and keeps its changed move and
    // the icon; the last one to go restores them.
    if (sizes->ProceduresCount() > 0)
        return;
    owner.MoveController()->SetMoveId(owner.ActorInfo().GetMoveInfoId());
    PostAttack(&owner); // takes the skill's icon off
}

}
