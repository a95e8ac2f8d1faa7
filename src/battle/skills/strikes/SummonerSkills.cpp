/*
 * Two skills with which the summoner supports its side. AlchemistSkill throws a potion after a
 * delay, applies the scripted buffs and heals when it lands, and gives the heals of later results
 * at the start of a turn. LightningManSkill gives a buff after its process time, to the owner or
 * to the living monsters, and ends with the turn. In both, the state decides whether new results
 * still have to hold up the shot.
 */
#include "battle/skills/strikes/SummonerSkills.h"

#include "battle/core/actors/Actor.h"
#include "battle/core/skills/SkillHelper.h"
#include "engine/scene/Time.h"
#include "staticdata/records/battle/skills/SkillKinds.h"

namespace Skill::SummonerSkill {

using namespace Engine;
using Battle::Actor;
namespace Records = Common::StaticData::Skill;

// AlchemistSkill

void AlchemistSkill::ActiveSkill(Ref<Actor> owner) {
    SkillImpl::ActiveSkill(owner);
    _remainTurn = InfoAs<Records::AlchemistSkill>().AliveTurn;
    // The potion hangs on the summoner's object, so it is made again only when there was no
    // thrower or the summoner has changed.
    if (!_thrower || _thrower != Summoner())
        MakePotion();
    DoAttackSkillAction();
    _currentState = State::Ready;
}

void AlchemistSkill::MakePotion() {
    _thrower = Summoner();
    // Stays empty without a summoner or a flight record; UpdateAction then lets the potion land at
    // once.
    _missile.reset();
    const auto& flight = InfoAs<Records::AlchemistSkill>().ParabolicMissile;
    if (_thrower && flight != nullptr)
        _missile.emplace(&_thrower->Owner(), flight, 0).OnArrived = [this](auto&) { OnMissileArrive(); };
}

void AlchemistSkill::SetSkillResult(const std::vector<Result>& infos) {
    SkillImpl::SetSkillResult(infos);
    // Kept apart from the script, which TurnEnd clears. The heals of the first results are given
    // on landing, those of later ones in TurnStart.
    std::ranges::copy(_script.All(ResultType::HpDelta), std::back_inserter(_hpRecoverList));
    _targetPosition = OwnerActor()->Position();
    // The potion has landed, so there is no flight left to wait for.
    if (_currentState == State::Active)
        IsDoing = false;
}

void AlchemistSkill::UpdateAction(int frameCount) {
    if (!IsDoing)
        return;
    _time += Time::FixedStep();
    if (_currentState == State::Ready && _time >= Info()->ProcessTime()) {
        _currentState = State::Missile_Go;
        if (_missile)
            _missile->Go(OwnerActor()->Position(), false);
        else
            OnMissileArrive();
    }
    // Runs in the same call as the throw. With no potion, OnMissileArrive has already moved the
    // state on to Active, so an empty _missile is never used here.
    if (_currentState == State::Missile_Go)
        _missile->Update(Time::FixedStep());
}

void AlchemistSkill::OnMissileArrive() {
    const auto& record = InfoAs<Records::AlchemistSkill>();
    for (const Result& step : _script.Steps()) {
        if (step.Type() == ResultType::Buff)
            GiveBuff(step.HitActor, record.BuffId);
        else if (step.Type() == ResultType::HpDelta)
            Heal(step.HitActor, step);
    }
    // These heals were just given from the script; left in the list, TurnStart would give them
    // again.
    _hpRecoverList.clear();
    _areaEffectSerial.PlayAt(*OwnerActor(), _targetPosition, record.AreaEffectPath);
    IsDoing = false;
    _currentState = State::Active;
}

void AlchemistSkill::TurnStart(TeamType currentTurnTeam) {
    // Taking the whole list empties it first, so each heal is given at most once, and those for
    // the dead are dropped.
    for (const Result& step : std::exchange(_hpRecoverList, {}))
        if (IsAlive(step.HitActor))
            Heal(step.HitActor, step);
}

void AlchemistSkill::TurnEnd(TeamType currentTurnTeam) {
    _script.Clear();
    if (_remainTurn < 1)
        SkillEnd();
}

void AlchemistSkill::ReleaseUse() {
    _hpRecoverList.clear();
    _areaEffectSerial.Stop();
    if (_missile)
        _missile->ForceEnd();
}

// LightningManSkill

void LightningManSkill::ActiveSkill(Ref<Actor> owner) {
    SkillImpl::ActiveSkill(owner);
    _currentState = State::Ready;
    // An instant skill acts here without waiting for results; otherwise UpdateAction starts it at
    // the Attack frame.
    if (Helper::IsInstant(*Info()))
        DoAttackSkillAction();
}

void LightningManSkill::SetSkillResult(const std::vector<Result>& infos) {
    SkillImpl::SetSkillResult(infos);
    if (_currentState == State::End)
        IsDoing = false;
}

void LightningManSkill::UpdateAction(int frameCount) {
    // DoAttackSkillAction leaves Ready, so this starts it once per use.
    if (IsDoing && _currentState == State::Ready && frameCount >= _script.FrameOf(ResultType::Attack))
        DoAttackSkillAction();
}

void LightningManSkill::DoAttackSkillAction() {
    SkillImpl::DoAttackSkillAction();
    _currentState = State::Active;
    RunInUse(AddBuffCoroutine());
}

Routine LightningManSkill::AddBuffCoroutine() {
    const auto& record = InfoAs<Records::LightningManSkill>();
    co_yield Seconds{record.ProcessTime()};
    // End makes SetSkillResult release the shot when further results come in.
    _currentState = State::End;
    IsDoing = false;
    const bool isForAll = record.InstantSkillType() == Common::Types::InstantSkillType::MyTeam_Summoner;
    // For the whole team the receivers are looked up after the wait, so monsters that died during
    // it are left out. Otherwise a list of one, the owner, goes through the same loop.
    for (const Ref<Actor> receiver : isForAll ? LivingMonsters() : std::vector{OwnerActor()})
        GiveBuff(receiver, record.DamagePenaltyBuffId);
}

void LightningManSkill::TurnEnd(TeamType currentTurnTeam) {
    SkillEnd();
}

}
