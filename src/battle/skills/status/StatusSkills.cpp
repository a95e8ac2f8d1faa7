/*
 * Applies buffs, healing, longer guide lines and back markers. The usual pattern is that
 * ActiveSkill starts the show, and SetSkillResult stores the server's steps, clears IsDoing and
 * hands out what the steps name. StatusDelta differs: it takes its buff from its own record and,
 * when not instant, waits in UpdateAction for the script's frames. Guide lines and markers are
 * changes outside the skill itself, and ReleaseUse takes them back.
 */
#include "battle/skills/status/StatusSkills.h"

#include "battle/core/actors/Actor.h"
#include "battle/core/actors/ActorContainer.h"
#include "battle/core/actors/ActorEffects.h"
#include "battle/core/skills/SkillHelper.h"
#include "battle/core/world/Tables.h"
#include "engine/base/Contains.h"
#include "staticdata/records/battle/DirectingInfo.h"
#include "staticdata/records/battle/GuideLineInfo.h"
#include "staticdata/records/battle/skills/SkillKinds.h"
#include "staticdata/records/battle/skills/SkillTables.h"

namespace Skill {

using namespace Engine;
using Battle::Actor;
namespace Effects = Battle::ActorEffects;
namespace Records = Common::StaticData::Skill;
using Common::Types::ToggleSkillResult;

// StatusDelta

void StatusDelta::ActiveSkill(Ref<Actor> owner) {
    SkillImpl::ActiveSkill(owner);
    // The state guards against a second activation, since both the routine and UpdateAction can
    // bring one about. An instant skill activates from here, after a delay if UsingHpRate is not
    // zero; the others are left to UpdateAction.
    _currentState = State::Ready;
    if (!Helper::IsInstant(*Info()))
        return;
    if (Info()->UsingHpRate == 0)
        ActivateAtOnce();
    else
        RunInUse(ActivateAfterPaying());
}

Routine StatusDelta::ActivateAfterPaying() {
    co_yield Seconds{Battle::Tables().DirectingInfo()->UI().UsingHpRateSkillActiveTime};
    // UpdateAction may have activated the skill during the wait, and a second activation would
    // give the buff twice.
    if (_currentState == State::Ready)
        ActivateAtOnce();
}

void StatusDelta::ActivateAtOnce() {
    DoHitCameraShake();
    DoAttackSkillAction();
    IsDoing = false;
}

void StatusDelta::UpdateAction(int frameCount) {
    if (!IsDoing)
        return;
    if (_script.Find(ResultType::Attack) == nullptr) {
        IsDoing = false;
        return;
    }
    if (_currentState == State::Ready && frameCount >= _script.FrameOf(ResultType::Attack))
        DoAttackSkillAction();
    // This is tested after the activation above, so both can happen in one call. With Attack at
    // frame 10 and SkillEnd at 30, the buff routine starts at 10 and IsDoing is cleared at 30.
    if (_currentState == State::Active && frameCount >= _script.FrameOf(ResultType::SkillEnd))
        IsDoing = false;
}

void StatusDelta::DoAttackSkillAction() {
    SkillImpl::DoAttackSkillAction();
    _currentState = State::Active;
    Run(AddBuffLater()); // the turn does not wait for it, so it may come after the use has ended
}

Routine StatusDelta::AddBuffLater() {
    const auto& record = InfoAs<Records::StatusDelta>();
    co_yield Seconds{record.ProcessTime()};
    // IsTeam wins over IsSummoner if both are set. The receivers are looked up after the wait, so
    // a monster that died meanwhile is not among them.
    for (const Ref<Actor> receiver :
         record.IsTeam ? LivingMonsters() : std::vector{record.IsSummoner ? Summoner() : OwnerActor()})
        GiveBuff(receiver, record.BuffId);
}

// TrollPotion

void TrollPotion::ActiveSkill(Ref<Actor> owner) {
    SkillImpl::ActiveSkill(owner);
    // The amount is the table row's and not a script step's. The cast drops the fraction, so 12.7
    // heals 12, and without a row nothing is healed.
    if (const auto row = GetTable(Common::Types::SkillParamType::Hp))
        owner->RecoverHp(static_cast<int>(row->MonsterValue));
}

void TrollPotion::SetSkillResult(const std::vector<Result>& infos) {
    SkillImpl::SetSkillResult(infos);
    IsDoing = false;
}

void TrollPotion::CleanUp(TeamType currentTurnTeam) {
    if (!IsAlive(OwnerActor()))
        SkillEnd();
}

// NextTurn

void NextTurn::SetSkillResult(const std::vector<Result>& infos) {
    SkillImpl::SetSkillResult(infos);
    IsDoing = false;
}

// PickMonsterHeal

void PickMonsterHeal::ActiveSkill(Ref<Actor> owner) {
    SkillImpl::ActiveSkill(owner);
    DoAttackSkillAction();
    Effects::PlayAt(*owner, owner->Position(), InfoAs<Records::PickMonsterHeal>().HealEffectPath);
}

void PickMonsterHeal::SetSkillResult(const std::vector<Result>& infos) {
    SkillImpl::SetSkillResult(infos);
    IsDoing = false;
    for (const Result& step : infos) {
        // The number on a Buff step is its count of stacks; a step without a whole number gives no
        // buff.
        if (step.Type() == ResultType::HpDelta)
            Heal(step.HitActor, step);
        else if (const auto stacks = step.Type() == ResultType::Buff ? step.WholeNumber() : std::nullopt)
            GiveBuff(step.HitActor, InfoAs<Records::PickMonsterHeal>().BuffId, *stacks);
    }
}

// MiracleVision

namespace {

auto GuideLineOf(const Actor& actor) {
    return Battle::Tables().GuideLineInfo()[actor.ActorInfo().GuideLineInfoId];
}

}

void MiracleVision::ActiveSkill(Ref<Actor> owner) {
    SkillImpl::ActiveSkill(owner);
    DoAttackSkillAction();
    _actors = Info()->InstantSkillType() == Common::Types::InstantSkillType::MyTeam_Summoner
                  ? owner->GetActorContainer().GetMonsters(owner->Team())
                  : std::vector{owner};
    // Actors that may not use it are dropped before anything is changed, so the list holds just
    // those that RestoreGuideLines has to put back.
    std::erase_if(_actors, [](Ref<Actor> actor) { return !GuideLineOf(*actor)->CanUseMiracleVision; });
    for (const Ref<Actor> actor : _actors)
        actor->MaxGuideLineBoundCount = InfoAs<Records::MiracleVision>().MaxBoundCount;
}

void MiracleVision::SetSkillResult(const std::vector<Result>& infos) {
    SkillImpl::SetSkillResult(infos);
    IsDoing = false;
    for (const Result& step : _script.All(ResultType::Buff))
        GiveBuff(step.HitActor, InfoAs<Records::MiracleVision>().BuffId);
}

void MiracleVision::CleanUp(TeamType currentTurnTeam) {
    SkillImpl::CleanUp(currentTurnTeam);
    RestoreGuideLines();
}

void MiracleVision::RestoreGuideLines() {
    // Both CleanUp and ReleaseUse come here. The list is emptied first, so a second call finds
    // nothing to do. The count goes back to the one in the actor's own guide line row, say from 5
    // to 2, and not to a value saved beforehand.
    for (const Ref<Actor> actor : std::exchange(_actors, {}))
        if (actor)
            actor->MaxGuideLineBoundCount = GuideLineOf(*actor)->MaxBoundCount;
}

// DelayedComboAction

bool DelayedComboAction::IsExcepted(Ref<Actor> actor) const {
    return actor && Contains(InfoAs<Records::DelayedComboAction>().ExcepedMonsterIds, actor->Id());
}

ToggleSkillResult DelayedComboAction::CanActive(Ref<Actor> owner, Ref<Actor> enemyTarget) {
    return IsExcepted(owner) ? ToggleSkillResult::Error : ToggleSkillResult::Select;
}

std::vector<Ref<Actor>> DelayedComboAction::GetPickableActors(Battle::ActorContainer& actorContainer,
                                                              TeamType ownerTeam) {
    std::vector<Ref<Actor>> actors = SkillImpl::GetPickableActors(actorContainer, ownerTeam);
    std::erase_if(actors, [this](Ref<Actor> actor) { return IsExcepted(actor); });
    return actors;
}

void DelayedComboAction::ActiveSkill(Ref<Actor> owner) {
    SkillImpl::ActiveSkill(owner);
    DoAttackSkillAction();
}

void DelayedComboAction::SetSkillResult(const std::vector<Result>& infos) {
    SkillImpl::SetSkillResult(infos);
    IsDoing = false;
    for (const Result& step : _script.All(ResultType::Buff))
        GiveBuff(step.HitActor, InfoAs<Records::DelayedComboAction>().BuffId);
}

// ExposeWeakpoint

void ExposeWeakpoint::ReadyToActive(Ref<Actor> target) {
    // Markers that are already up are kept, so choosing the skill again does not double them.
    if (!target || !_backAttackSerials.empty())
        return;
    const auto& marker = InfoAs<Records::ExposeWeakPoint>().WeakpointEffectPath;
    for (const Ref<Actor> enemy : target->GetActorContainer().GetMonsters(target->OtherTeam()))
        if (!enemy->IsDead() && enemy->CurrentModel())
            _backAttackSerials.emplace_back().Attach(BackOf(*enemy), marker.GetValue());
}

Ref<SceneObject> ExposeWeakpoint::BackOf(const Actor& monster) {
    // The reference is into the map, so the assignment below also stores the new anchor.
    // CancelToActive clears the effects but not the anchors, which are used again when markers are
    // next put up.
    Ref<SceneObject>& anchor = _backAttackParents[monster.Serial()];
    if (!anchor) {
        const Ref<SceneObject> model = monster.CurrentModel();
        const float scale = model->Transform.LocalScale().z;
        anchor = SceneObject::Create("backAttack", model);
        // The model's scale multiplies the local offset, so it is divided out first: a DefenseSize
        // of 2 at scale 4 gives -0.5, which comes out 2 behind the model's origin. A scale of zero
        // gives no offset instead of a division by zero.
        anchor->Transform.SetLocalPosition({0, 1, scale != 0 ? -monster.DefenseSize() / scale : 0});
    }
    return anchor;
}

void ExposeWeakpoint::CancelToActive() {
    _backAttackSerials.clear();
}

void ExposeWeakpoint::SetSkillResult(const std::vector<Result>& infos) {
    SkillImpl::SetSkillResult(infos);
    IsDoing = false;
}

}
