/*
 * Keeps skills going across turns and settles them as a turn closes. ActiveSkill resets the
 * counters and starts the effects, SetSkillResult stores the server's steps, and the interval
 * routines, TurnEnd or CleanUp then apply them or decide whether the use is over. Depending on the
 * skill, a use ends by a turn count, a SkillEnd step or a death, and ReleaseUse deals with the
 * marks and effects still in place.
 */
#include "battle/skills/status/TurnEndSkills.h"

#include "battle/core/actors/Actor.h"
#include "battle/core/actors/ActorEffects.h"
#include "battle/core/skills/SkillHelper.h"
#include "engine/base/Contains.h"
#include "staticdata/records/battle/skills/SkillKinds.h"

namespace Skill {

using namespace Engine;
using Battle::Actor;
using Battle::ActorBase;
namespace Effects = Battle::ActorEffects;
namespace Records = Common::StaticData::Skill;

// KillStack

constexpr int MostStacks = 1000000; // so that no script makes the sum overflow

void KillStack::ActiveSkill(Ref<Actor> owner) {
    SkillImpl::ActiveSkill(owner);
    DoAttackSkillAction();
    _stackCount = 0;
    _isOver = false;
    Mark(owner, 0);
}

void KillStack::SetSkillResult(const std::vector<Result>& infos) {
    SkillImpl::SetSkillResult(infos);
    IsDoing = false;
}

Routine KillStack::DoIntervalActionAfterSummonerAtk() {
    // One count runs through the steps. From 3 stacks, steps of 2 and 1 give buffs of 5 and then
    // 6, while the marks get the gains 2 and 1. A step with no actor or no whole number is passed
    // over.
    for (const Result& step : _script.All(ResultType::Buff)) {
        const std::optional<int> gained = step.WholeNumber();
        if (!gained || !step.HitActor)
            continue;
        _stackCount = std::clamp(_stackCount + *gained, 0, MostStacks);
        GiveBuff(step.HitActor, InfoAs<Records::KillStack>().BuffId, _stackCount);
        Mark(step.HitActor, *gained);
    }
    // The end is noted here and carried out in TurnEnd. Once set, the flag stays set until the
    // next ActiveSkill.
    _isOver |= _script.Find(ResultType::SkillEnd) != nullptr;
    co_return;
}

void KillStack::TurnEnd(TeamType currentTurnTeam) {
    // The steps are looked up by type and not taken from the script, so if they stayed, the next
    // interval would stack them again.
    _script.Clear();
    if (_isOver)
        SkillEnd();
}

void KillStack::Mark(Ref<ActorBase> actor, int stackCount) {
    PostBuffMarking(actor, InfoAs<Records::KillStack>().BuffId, stackCount);
    if (!Contains(_wearers, actor))
        _wearers.push_back(actor);
}

void KillStack::ReleaseUse() {
    for (const Ref<ActorBase>& wearer : std::exchange(_wearers, {}))
        PostAttack(wearer);
}

// Betray

void Betray::ActiveSkill(Ref<Actor> owner) {
    SkillImpl::ActiveSkill(owner);
    _remainTurn = InfoAs<Records::Betray>().AliveTurn;
    DoAttackSkillAction();
}

void Betray::SetSkillResult(const std::vector<Result>& infos) {
    SkillImpl::SetSkillResult(infos);
    IsDoing = false;
    const Ref<ActorBase> named = _script.ActorOf(ResultType::Attack);
    if (!named) {
        // With nobody named there is nothing to wait for; the zero makes the next CleanUp end the
        // use.
        _remainTurn = 0;
        return;
    }
    _target = named;
    GiveBuff(_target, InfoAs<Records::Betray>().BuffId);
    PostBuffMarking(_target, InfoAs<Records::Betray>().BuffId);
}

void Betray::CleanUp(TeamType currentTurnTeam) {
    SkillImpl::CleanUp(currentTurnTeam);
    if (_remainTurn < 1 || !IsAlive(_target))
        SkillEnd();
}

void Betray::ReleaseUse() {
    PostAttack(std::exchange(_target, nullptr));
}

// HpDrain

void HpDrain::ActiveSkill(Ref<Actor> owner) {
    SkillImpl::ActiveSkill(owner);
    if (Helper::IsInstant(*Info()))
        DoAttackSkillAction();
    _targetEffectSerial.Attach(*owner, InfoAs<Records::HpDrain>().TargetEffectPath);
}

void HpDrain::SetSkillResult(const std::vector<Result>& infos) {
    SkillImpl::SetSkillResult(infos);
    IsDoing = false;
}

Routine HpDrain::DoIntervalAction() {
    RunInUse(Drain());
    // The interval lasts AliveTime however long Drain takes, as that runs alongside.
    co_yield Seconds{Info()->AliveTime};
}

Routine HpDrain::Drain() {
    if (!Helper::IsInstant(*Info()))
        co_yield WindUp();
    // The owner is asked for after the wind-up, because it may have gone meanwhile. The effect
    // below is stopped even if there was nothing to heal.
    if (const Result* drained = _script.Find(ResultType::HpDelta); drained != nullptr && OwnerActor()) {
        Heal(OwnerActor(), *drained);
        Effects::Attach(*OwnerActor(), InfoAs<Records::HpDrain>().HpRecoverEffectPath);
    }
    _targetEffectSerial.Stop();
}

void HpDrain::ReleaseUse() {
    _targetEffectSerial.Stop();
}

// GravityArea

void GravityArea::ActiveSkill(Ref<Actor> owner) {
    SkillImpl::ActiveSkill(owner);
    const auto& record = InfoAs<Records::GravityArea>();
    _remainTurn = record.AliveTurn;
    DoAttackSkillAction();
    if (record.IsAttachTarget)
        _effectSerial.Attach(*owner, record.AreaEffectPath);
    else
        _effectSerial.PlayAt(*owner, owner->Position(), record.AreaEffectPath);
}

void GravityArea::SetSkillResult(const std::vector<Result>& infos) {
    SkillImpl::SetSkillResult(infos);
    _script.Rewind(); // a cast and a shot may both bring results in one turn
}

void GravityArea::UpdateAction(int frameCount) {
    if (IsDoing && ApplyDueHits(frameCount, {.Shakes = false}))
        IsDoing = false;
}

void GravityArea::CleanUp(TeamType currentTurnTeam) {
    SkillImpl::CleanUp(currentTurnTeam);
    // Without IsFinishWhenDead the area outlives its owner until the turns run out.
    if (_remainTurn < 1 || (InfoAs<Records::GravityArea>().IsFinishWhenDead && !IsAlive(OwnerActor())))
        SkillEnd();
}

void GravityArea::ReleaseUse() {
    _effectSerial.Stop();
}

}
