/*
 * Fires missiles from the summoner and deals the scripted hits by frame. SummonerMissileSkill
 * builds the missiles from what MissilesOfRecord returns, moves them and decides when a volley is
 * over. LockOnMissile goes from the monster's hit through the wind-up to the launch within the
 * shot, and its damage area variant also deals hits in DoIntervalAction. PiratesSkill takes two
 * sets of results: the first marks a target during the shot, the second feeds a missile attack
 * between turns, with a frame count of its own.
 */
#include "battle/skills/strikes/LockOnMissiles.h"

#include "battle/core/actors/Actor.h"
#include "battle/core/controllers/LastFrame.h"
#include "engine/scene/Time.h"
#include "staticdata/records/battle/skills/SkillKinds.h"

namespace Skill {

using namespace Engine;
using Battle::Actor;
using Battle::ActorBase;
namespace Records = Common::StaticData::Skill;

// SummonerMissileSkill

void SummonerMissileSkill::SetInfo(int id, int level, int serial) {
    SkillImpl::SetInfo(id, level, serial);
    _renderer.Init(&Owner());
}

void SummonerMissileSkill::ActiveSkill(Ref<Actor> owner) {
    SkillImpl::ActiveSkill(owner);
    // The missiles belong to the summoner's object and are kept while it stays the same; for
    // another summoner they are built anew.
    if (_launcher && _launcher == Summoner())
        return;
    _launcher = Summoner();
    _missiles.clear();
    for (const auto& info : MissilesOfRecord()) {
        if (info == nullptr || !_launcher)
            continue;
        // The index is the number of missiles so far, so an empty record leaves no gap: of three
        // infos with the second null, the missiles get 0 and 1. LockOnMissile::Launch looks up the
        // end steps by this index.
        Missile& missile =
            _missiles.emplace_back(&_launcher->Owner(), info, static_cast<int>(_missiles.size()));
        missile.OnEffectAttach = [this] { _renderer.Stop(); };
        missile.OnFinished = [this](Missile& finished) { OnFinish(finished); };
    }
}

void SummonerMissileSkill::MoveMissiles(int frameCount) {
    for (Missile& missile : _missiles)
        missile.Update(Time::FixedStep(), frameCount);
}

void SummonerMissileSkill::StepMissiles(int frameCount) {
    MoveMissiles(frameCount);
    ApplyDueHits(frameCount, {.By = Striker::Summoner});
}

int SummonerMissileSkill::EndFrame() const {
    const Result* end = _script.Find(ResultType::SkillEnd);
    // The cap keeps a long script from holding on past LastFrameOfAShot, even if its SkillEnd step
    // lies later.
    return std::min(end != nullptr ? end->FrameCount : _script.LastFrame(), Battle::LastFrameOfAShot);
}

bool SummonerMissileSkill::IsOver(int frameCount) const {
    // A missile that is still flying does not delay the end; one for which HasArrived holds does,
    // even when the end frame has passed.
    return frameCount >= EndFrame() && std::ranges::none_of(_missiles, &Missile::HasArrived);
}

void SummonerMissileSkill::ReleaseUse() {
    _renderer.Stop();
    for (Missile& missile : _missiles)
        missile.ForceEnd();
}

// LockOnMissile

LockOnMissile::MissileInfos LockOnMissile::MissilesOfRecord() const {
    return InfoAs<Records::LockOnMissile>().MissileInfos;
}

void LockOnMissile::ActiveSkill(Ref<Actor> owner) {
    SummonerMissileSkill::ActiveSkill(owner);
    _currentState = State::Ready;
}

void LockOnMissile::SetSkillResult(const std::vector<Result>& infos) {
    SummonerMissileSkill::SetSkillResult(infos);
    if (_currentState != State::Ready) // a later turn's, which wait for its end
        IsDoing = false;
    else if (IsDoing)
        _renderer.Active(Summoner(), OwnerActor());
}

void LockOnMissile::Hit(Ref<ActorBase> defender) {
    // Only the first hit counts. It turns the line from the flung monster to the one struck, and
    // later hits leave both line and state alone.
    if (_currentState != State::Ready)
        return;
    _currentState = State::Hit;
    _renderer.SetTarget(defender);
    PostMarking(defender);
}

void LockOnMissile::Arrived() {
    // An arrival without a hit also opens the way for the attack; the line then stays on the
    // owner.
    if (_currentState == State::Ready)
        _currentState = State::Hit;
}

void LockOnMissile::UpdateAction(int frameCount) {
    // The missiles are still moved after the skill is done, but no more hits are dealt from here.
    if (!IsDoing) // nobody waits for a missile that still flies
        return MoveMissiles(frameCount);
    _renderer.Update();
    const bool isAttackDue = frameCount >= _script.FrameOf(ResultType::Attack);
    if (isAttackDue && !OwnerActor()->IsMoving()) // one that never set out does not arrive
        Arrived();
    // The attack needs both its frame and a hit or arrival. With Attack at frame 30 and a hit at
    // 42, it starts at 42.
    if (isAttackDue && _currentState == State::Hit) {
        _currentState = State::LockOn;
        RunInUse(DoAction(_script.ActorOf(ResultType::Attack)));
    }
    // May follow in the same call: if LockOnTarget was due at 40 in that example, the missiles are
    // launched at 42 as well and the hits due by then are dealt at once.
    if (_currentState == State::LockOn && frameCount >= _script.FrameOf(ResultType::LockOnTarget)) {
        _currentState = State::Active;
        Launch();
    }
    if (_currentState != State::Active)
        return;
    StepMissiles(frameCount);
    if (IsOver(frameCount))
        IsDoing = false;
}

Routine LockOnMissile::DoAction(Ref<ActorBase> target) {
    // Launch does not wait for this wind-up; it goes by the LockOnTarget frame.
    co_yield WindUp();
    PostAttack(target);
}

void LockOnMissile::Launch() {
    // A missile without an EndFrame step of its own is not launched.
    for (Missile& missile : _missiles)
        if (const Result* end = _script.Find(ResultType::EndFrame, missile.Index()))
            missile.Go(end->Position, false);
}

void LockOnMissile::CleanUp(TeamType currentTurnTeam) {
    SummonerMissileSkill::CleanUp(currentTurnTeam);
    // An area lasts for turns; its missile does not, nor does the line.
    for (Missile& missile : _missiles)
        missile.Finish();
    _renderer.Stop();
    if (_remainTurn < 1)
        SkillEnd();
}

// LockOnMissileWithDamageArea

LockOnMissile::MissileInfos LockOnMissileWithDamageArea::MissilesOfRecord() const {
    return {InfoAs<Records::LockOnMissileWithDamageArea>().MissileInfo};
}

void LockOnMissileWithDamageArea::ActiveSkill(Ref<Actor> owner) {
    LockOnMissile::ActiveSkill(owner);
    _remainTurn = InfoAs<Records::LockOnMissileWithDamageArea>().AliveTurn;
}

void LockOnMissileWithDamageArea::Launch() {
    // The actor of the Damage step is preferred; LockOnTarget serves for a script without one.
    const Ref<ActorBase> target = _script.ActorOf(
        _script.Find(ResultType::Damage) != nullptr ? ResultType::Damage : ResultType::LockOnTarget);
    const Result* end = _script.Find(ResultType::EndFrame);
    const std::optional<int> endFrame = end != nullptr ? end->WholeNumber() : std::nullopt;
    // Unlike the base, this follows the target's object, and the step's number gives the end
    // frame. If the target, the number or the missile is lacking, nothing flies, but the hits
    // still come by frame.
    if (target && endFrame && !_missiles.empty())
        _missiles.front().Go(&target->Owner(), *endFrame, false);
}

void LockOnMissileWithDamageArea::OnFinish(Missile& missile) {
    const auto& area = InfoAs<Records::LockOnMissileWithDamageArea>().AreaDamage;
    if (area != nullptr && OwnerActor())
        _areaEffectSerial.PlayAt(*OwnerActor(), missile.ArrivePoisition(), area->EffectPath);
}

Routine LockOnMissileWithDamageArea::DoIntervalAction() {
    constexpr float PauseSeconds = 0.5f;
    ApplyIntervalHits({.By = Striker::Summoner, .Shakes = false});
    // Rewound so that TakeAll also returns the steps just dealt. That empties the script and tells
    // whether there was anything to pause for: half a second after hits, otherwise just the one
    // frame below.
    _script.Rewind();
    if (!_script.TakeAll().empty())
        co_yield Seconds{PauseSeconds};
    co_yield NextFrame{};
}

void LockOnMissileWithDamageArea::ReleaseUse() {
    LockOnMissile::ReleaseUse();
    _areaEffectSerial.Stop();
}

// PiratesSkill

PiratesSkill::MissileInfos PiratesSkill::MissilesOfRecord() const {
    return {InfoAs<Records::PiratesSkill>().MissileInfo};
}

void PiratesSkill::ActiveSkill(Ref<Actor> owner) {
    SummonerMissileSkill::ActiveSkill(owner);
    _target = nullptr;
    _currentState = State::Ready;
}

void PiratesSkill::SetSkillResult(const std::vector<Result>& infos) {
    SummonerMissileSkill::SetSkillResult(infos);
    IsDoing = false;
    // The second set of results, after a target was marked, belongs to the interval: the shot does
    // not wait, and DoIntervalAction may start.
    if (_currentState == State::SetTarget) {
        _currentState = State::IntervalAction;
    } else if (_currentState == State::Ready && _script.ActorOf(ResultType::LockOnTarget)) {
        // The shot waits for this first set, until UpdateAction has shown the marking. Without a
        // target the state stays Ready and TurnEnd ends the skill.
        _currentState = State::SetTarget;
        _target = _script.ActorOf(ResultType::LockOnTarget);
        _renderer.Active(Summoner(), _target);
        IsDoing = true;
    }
}

void PiratesSkill::UpdateAction(int frameCount) {
    if (!IsDoing || frameCount < _script.FrameOf(ResultType::LockOnTarget))
        return;
    // Also keeps the marking from being repeated on the next frame.
    IsDoing = false;
    PostMarking(_target);
    RunInUse(DoAction());
    if (_target)
        _targetEffectSerial.Attach(*_target, InfoAs<Records::PiratesSkill>().TargetEffect);
}

Routine PiratesSkill::DoAction() {
    co_yield WindUp();
}

// Its frames count from here, while the shot's clock runs on. A routine counts them, so that they also pass
// while a battle catches up.
Routine PiratesSkill::DoIntervalAction() {
    if (_currentState != State::IntervalAction)
        co_return;
    // The frame limit ends the wait even if a step never becomes due. ReleaseUse stops the loop as
    // well, by setting End.
    for (int frame = 1; _currentState != State::End && frame <= Battle::LastFrameOfAShot; ++frame) {
        co_yield NextFixedStep{};
        IntervalActionUpdate(frame);
    }
    _currentState = State::End;
}

void PiratesSkill::IntervalActionUpdate(int frameCount) {
    // As in LockOnMissile, the stages are checked one after another, so several can pass on one
    // frame.
    if (_currentState == State::IntervalAction && frameCount >= _script.FrameOf(ResultType::Attack)) {
        _currentState = State::Active;
        RunInUse(DoDirectingIntervalAction());
        PostAttack(std::exchange(_target, nullptr));
        _targetEffectSerial.Stop();
    }
    if (_currentState == State::Active && frameCount >= _script.FrameOf(ResultType::MissileActivate)) {
        _currentState = State::ActiveMissile;
        if (const Result* end = _script.Find(ResultType::EndFrame); end != nullptr && !_missiles.empty())
            _missiles.front().Go(end->Position, false);
    }
    if (_currentState != State::ActiveMissile)
        return;
    StepMissiles(frameCount);
    // One frame late on purpose of the count: with an end frame of 60, the skill is over at 61,
    // after the hits of both frames were applied.
    if (IsOver(frameCount - 1))
        _currentState = State::End;
}

// One that has found no target has nothing to wait for.
void PiratesSkill::TurnEnd(TeamType currentTurnTeam) {
    // SetTarget must outlast the turn, since the results for the interval are still to come.
    if (_currentState == State::End || _currentState == State::Ready)
        SkillEnd();
}

void PiratesSkill::ReleaseUse() {
    SummonerMissileSkill::ReleaseUse();
    _targetEffectSerial.Stop();
    // End rather than Ready, so that a running DoIntervalAction stops; ActiveSkill sets Ready for
    // the next use.
    _currentState = State::End;
}

}
