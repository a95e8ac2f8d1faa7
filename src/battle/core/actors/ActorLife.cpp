/*
 * Takes an actor through its appearance, turns, death, revival and the end of the stage. Most
 * calls go on to a part such as _hpCont or _skillCont, which may be null; the call then does
 * nothing or returns a neutral value. Changes that others must know of are told twice over: to
 * listeners of the actor through calls such as OnDead, and to the rest of the game through
 * Events::Send.
 */
#include "battle/core/actors/ActorParts.h"
#include "battle/core/actors/SummonerEffects.h"
#include "engine/base/NumberText.h"
#include "engine/reflect/TypeDescription.h"
#include "foundation/events/battle/MonsterEvents.h"
#include "foundation/shared/WholeNumber.h"
#include "online/player/MyInfo.h"
#include "services/analytics/ArenaLogger.h"
#include "staticdata/records/battle/DirectingInfo.h"
#include "staticdata/records/battle/EffectInfo.h"

namespace Battle {

using namespace Engine;
using Events::EventAttributeType;

namespace {

bool IsSingleMission() {
    return Lobby::MyInfo::Instance()->IsSingleMission();
}

int HpAndShield(const Actor& actor) {
    // Added in 64 bits, since two large ints could overflow before WholeNumber sees the sum.
    return Common::WholeNumber(int64_t{actor.Hp()} + actor.Shield());
}

}

void Actor::Appear(float delay) {
    Foundation::CoroutineManager::StartCoroutine(this, AppearAfter(delay));
}

Routine Actor::AppearAfter(float delay) {
    co_yield Seconds{delay};
    if (_modelCont)
        Animation()->Appear();
    if (IsSummoner() && !IsSingleMission())
        PlaySituation(this, &SituationEffects::Appear);
    // The flags are read after the wait, so a turn that changed meanwhile is respected.
    ChangeMode(_isActiveTeam, _isActiveTurn, false);
}

void Actor::BeginNextTurn(TeamType currentTeam) {
    if (_skillCont)
        _skillCont->TurnStart(currentTeam);
    // A turn without a shooter leaves the marks of the turn before, so they cannot tell whose turn it is.
    const bool isActiveTeam = Team() == currentTeam;
    // The second flag needs both conditions: an actor still marked active from its own turn gets
    // false, false when the other team plays.
    for (ActionController* controller : ActionControllers())
        if (controller != nullptr)
            controller->TurnStart(isActiveTeam, isActiveTeam && _isActiveTurn);
    if (_summonerFaintCont)
        _summonerFaintCont->TurnStart(currentTeam);
}

std::array<ActionController*, 3> Actor::ActionControllers() const {
    // The actor keeps ownership, and an entry is null where it lacks that action, so callers test
    // each one.
    return {_comboActionCont.get(), _slingActionCont.get(), _autoActionCont.get()};
}

void Actor::CleanUp(TeamType currentTurn) {
    if (_hpCont)
        _hpCont->CleanUp();
    if (_moveCont)
        _moveCont->CleanUp();
    if (_skillCont)
        _skillCont->CleanUp(currentTurn);
    if (_buffCont)
        _buffCont->CleanUp(currentTurn);
    if (_summonerFaintCont)
        _summonerFaintCont->CleanUp();
    // Both seals lose one turn per CleanUp, whichever team's turn it was.
    _comboSeal.CountDown();
    _skillSeal.CountDown();
    _attackTurnIdleEffectSerial.Stop();
    _enemyNextTurnEffectSerial.Stop();
}

void Actor::TurnEnd(TeamType currentTurn) {
    ShowShotableEffect(false);
    if (_skillCont)
        _skillCont->TurnEnd(currentTurn);
}

void Actor::StageEnd(bool isWon) {
    // Sync leaves an actor with HasLost alone, so a result that comes in late cannot give the
    // loser hit points again.
    if (_hpCont)
        _hpCont->HasLost = !isWon;
    if (isWon) {
        PlaySituation(this, &SituationEffects::Win);
    } else {
        // Damage as large as hit points and shield together: 70 and 30 give 100.
        if (!IsDead() && !IsSingleMission())
            ProcessDamage(HpAndShield(*this), ChangeHpReason::Unknown);
        ActorEffects::ShakeCamera(ActorInfo().DeadCameraShakeId);
        ActorEffects::ZoomCamera(*this, Tables().DirectingInfo()->CameraZoom().SummonerLose);
        ActorEffects::PlayAt(*this, Position(), Tables().EffectInfo()->SummonerDeadEffectPath);
    }
    if (_modelCont)
        Animation()->StageEnd(isWon);
}

void Actor::PlayWinCeremony() {
    // A summoner hands the ceremony on to its team's monsters; the recursion stops there as long
    // as GetMonsters returns no summoner.
    if (IsSummoner())
        for (const auto& monster : GetActorContainer().GetMonsters(Team()))
            monster->PlayWinCeremony();
    if (_modelCont)
        Animation()->WinCeremony();
}

void Actor::ProcessDamage(int damage, ChangeHpReason reason) {
    if (!_hpCont)
        return;
    // Read before the change, because listeners get the old value together with the delta.
    const int before = Hp();
    // Damage 30 becomes delta -30. Negating in 64 bits avoids the overflow that the lowest int
    // would cause.
    const int delta = Common::WholeNumber(-int64_t{damage});
    _hpCont->ChangeHp(delta, reason);
    OnHpChanged(this, before, delta, reason);
}

void Actor::RecoverHp(int delta) {
    // Unlike ProcessDamage, this makes no OnHpChanged call of its own.
    if (_hpCont)
        _hpCont->ChangeHp(delta, ChangeHpReason::ActiveSkill);
}

void Actor::SetShieldAmount(int shield) {
    if (_hpCont)
        _hpCont->Sync(Hp(), shield);
}

void Actor::Suicide() {
    // The floor of 0 keeps a negative sum from turning into a gain.
    if (_hpCont)
        _hpCont->ChangeHp(-std::max(HpAndShield(*this), 0), ChangeHpReason::Unknown);
}

void Actor::ProcessDead() {
    if (!IsSummoner())
        Analytics::ArenaLogger::OnMonsterDead(Team(), ActorInfo().PusingInfo().SizeType);
    // Listeners run before the effects of a monster are detached. A summoner keeps its effects
    // here, and its camera shake comes from StageEnd.
    OnDead(this);
    _idleEffectSerial.Stop();
    if (!IsSummoner()) {
        ActorEffects::ShakeCamera(ActorInfo().DeadCameraShakeId);
        Presentation::EffectManager::Instance()->DetachAll(&Owner());
    }
    Events::Send(EventAttributeType::OnDead, Events::OnDeadParam(Serial(), Team()));
}

void Actor::Revive(float hpRate) {
    Rotate(DefaultRotation());
    // hpRate goes only to the listeners; this method sets no hit points itself.
    OnRevive(this, hpRate);
    // Must come before Appear, which ends in ChangeMode, where effects are attached only to a
    // model that is shown.
    if (_modelCont)
        _modelCont->ActiveCurrentModel();
    _idleEffectSerial.Attach(*this, Effects().IdleEffectPath);
    Events::Send(EventAttributeType::OnRevive, Events::OnReviveParam(Serial()));
    ActorEffects::Attach(*this, Effects().AppearEffectPath);
    Appear(0);
}

void Actor::SetFullHpFromTest() {
    if (_hpCont)
        _hpCont->Revive(1, false);
}

void Actor::AddBuff(const std::string& buffId, int level, int stackCount, bool isReset) {
    if (_buffCont)
        _buffCont->AddBuff(buffId, level, stackCount, isReset);
}

void Actor::SetStrongMode(bool active) {
    if (_buffCont)
        _buffCont->SetStrongMode(active);
}

void Actor::ActiveSkill(Ref<::Skill::SkillImpl> skill) {
    if (_skillCont)
        _skillCont->ActiveSkill(skill);
}

int Actor::GetSkillStackCount(int skillId) const {
    return _skillCont ? _skillCont->GetStackCount(skillId) : 0;
}

void Actor::SealComboAction(int turnCount) {
    _comboSeal.Set(*this, turnCount, Tables().EffectInfo()->SealComboActionEffectPath.GetValue());
}

void Actor::SealSkill(int turnCount, const VAPathInfo& effectPath) {
    _skillSeal.Set(*this, turnCount, effectPath);
}

void Actor::Seal::Set(Actor& owner, int turnCount, const VAPathInfo& effect) {
    // A new seal replaces the count instead of adding to it: 3 followed by 1 leaves 1. The effect
    // already on show is kept, so repeated seals do not stack pictures.
    TurnCount = turnCount;
    if (turnCount > 0 && !EffectSerial.IsShown())
        EffectSerial.Attach(&owner.Owner(), effect);
}

void Actor::Seal::CountDown() {
    // Counts 2, 1, 0 and then stays at 0, since the lower bound of 1 is applied before the
    // subtraction.
    TurnCount = std::max(TurnCount, 1) - 1;
    if (TurnCount == 0)
        EffectSerial.Stop();
}

void Actor::ChangeMove(const std::string& moveId) {
    if (_moveCont)
        _moveCont->SetMoveId(static_cast<int>(ParseInteger(moveId, 0, std::numeric_limits<int>::max())));
}

void Actor::SetComboActionLockOnTarget(Ref<ActorBase> target) {
    if (_comboActionCont)
        _comboActionCont->LockOnTarget(target);
}

bool Actor::CanLockOnComboAction() const {
    return _comboActionCont && _comboActionCont->CanLockOn();
}

std::string Actor::GetComboActionType() const {
    return _comboActionCont ? _comboActionCont->GetComboActionType() : "";
}

}
