/*
 * Holds the conditions and effects of the battle's comments. Handlers for turns, deaths, HP
 * changes and casts gather state, and most situations then set _canActivate; Play runs later and
 * reads what was gathered. The turn handlers matter for the order: they reset counts and take the
 * HP that later calls compare with. Summoners are looked up afresh by side in most places, as one
 * may be missing or replaced.
 */
#include "battle/arena/staging/Situations.h"

#include "battle/core/actors/Actor.h"
#include "battle/core/actors/ActorContainer.h"
#include "battle/core/controllers/ActionControllers.h"
#include "battle/core/controllers/HpController.h"
#include "battle/core/controllers/SummonerFaintcontroller.h"
#include "battle/core/world/Tables.h"
#include "foundation/core/Debug.h"
#include "foundation/util/TypesHelper.h"
#include "online/player/MyInfo.h"
#include "presentation/camera/CameraDirector.h"
#include "presentation/camera/CameraManager.h"
#include "presentation/camera/CameraShaker.h"
#include "staticdata/records/battle/DirectingInfo.h"
#include "staticdata/records/battle/MpInfo.h"

namespace Battle {

using namespace Engine;
using Common::Types::TeamType;
using Common::Types::Helper::GetEnemyTeam;

namespace {

constexpr std::array Sides = {TeamType::Black, TeamType::White};

// Gives the place in arrays kept by side and matches the order of Sides; a team other than Black
// lands on 1.
size_t IndexOf(TeamType team) {
    return team == TeamType::Black ? 0 : 1;
}

// One comment at a time: the attacker's takes the place of the defender's.
void SilenceShieldLoss(Ref<Actor> summoner) {
    if (summoner && summoner->SummonerFaintController())
        summoner->SummonerFaintController()->SkipShieldRemovedEffect();
}

}

Ref<Actor> AbstractSituation::SummonerOf(TeamType team) const {
    return _actorContainer.GetSummoner(team);
}

Ref<Actor> AbstractSituation::OpponentOf(TeamType team) const {
    return SummonerOf(GetEnemyTeam(team));
}

void AbstractSituation::ForEveryMonster(const Action<Ref<Actor>>& watch) {
    for (const TeamType team : Sides)
        for (const Ref<Actor>& monster : _actorContainer.GetMonsters(team))
            watch(monster);
    // The event also reports summoners, so they are filtered out here. The lambda keeps its own
    // copy of watch, since it runs long after this call has returned.
    _actorContainer.OnActorAdded.Add({this, [watch](Ref<Actor> actor) {
                                          if (!actor->IsSummoner())
                                              watch(actor);
                                      }});
}

MonsterKillSituation::MonsterKillSituation(ActorContainer& actorContainer)
    : AbstractSituation(actorContainer) {
    ForEveryMonster({this, &MonsterKillSituation::Watch});
}

void MonsterKillSituation::Watch(Ref<Actor> monster) {
    monster->OnDead.Add({this, &MonsterKillSituation::OnDead});
}

void MonsterKillSituation::OnDead(Ref<ActorBase> monster) {
    // Losses of the side on turn do not count, whatever killed them.
    if (monster->Team() != _currentTurnTeam)
        ++_killCount;
}

void MonsterKillSituation::OnChangeTurn(TeamType team) {
    // The count has to last until Play has read it, so it is cleared at the next turn and not at
    // the end of this one.
    _killCount = 0;
    _currentTurnTeam = team;
}

void MonsterKillSituation::OnTurnEnd() {
    if (_killCount < 1)
        return;
    // The defender is silenced when the comment is armed, before it is known whether the table has
    // an effect for this count.
    SilenceShieldLoss(OpponentOf(_currentTurnTeam));
    _canActivate = true;
}

void MonsterKillSituation::Play() {
    Debug::LogFormat("KillMonsterSituation, Count : {}", _killCount);
    const Ref<Actor> summoner = SummonerOf(_currentTurnTeam);
    const SituationEffects* effects = SituationsOf(summoner);
    if (effects == nullptr)
        return;
    // The count must match exactly: with entries for 2 and 3, a turn with 4 kills plays nothing.
    const auto entry =
        std::ranges::find(effects->KillMonsterCounts, _killCount, &SituationEffects::KillMonsterCount::Count);
    if (entry != effects->KillMonsterCounts.end())
        PlayOn(summoner, (*entry)->EffectPath);
}

void SummonerDamageSituation::OnChangeTurn(TeamType team) {
    _currentTurnTeam = team;
    // Both sides are recorded, since CleanUp may ask for either. A side without a summoner keeps
    // its former value.
    for (const TeamType side : Sides)
        if (const Ref<Actor> summoner = SummonerOf(side))
            _originHp[IndexOf(side)] = summoner->Hp();
}

void SummonerDamageSituation::CleanUp(TeamType team) {
    const SituationEffects* effects = SituationsOf(SummonerOf(team));
    const Ref<Actor> defender = OpponentOf(team);
    if (effects == nullptr || !defender)
        return;
    // The loss is measured against full HP, not against what was left: from 600 to 250 of 1000 is
    // 0.35. A summoner healed in the meantime gives a negative loss and matches no entry with a
    // ratio of 0 or more.
    const float lost = HpRatio(_originHp[IndexOf(defender->Team())] - defender->Hp(), defender->MaxHp());
    _selectedInfo = nullptr;
    // The last entry that fits wins, so the table has to rise: with 0.1, 0.3 and 0.5, a loss of
    // 0.35 picks 0.3. A loss equal to a ratio does not reach it.
    for (const auto& entry : effects->TotalHitSummonerDamages)
        if (lost > entry->Ratio)
            _selectedInfo = entry;
    _canActivate = _selectedInfo != nullptr;
    if (_canActivate)
        SilenceShieldLoss(defender);
}

void SummonerDamageSituation::Play() {
    Debug::Log("SummonerDamageSituation");
    // The selected entry is not null here, because CleanUp arms the situation only when it has
    // found one.
    PlayOn(SummonerOf(_currentTurnTeam), _selectedInfo->EffectPath);
}

void TurnSkipSituation::OnChangeTurn(TeamType team, bool skipped) {
    // The comment waits for the first turn that is not skipped. After several skips in a row it
    // plays once, for the team skipped last.
    if (skipped)
        _skippedTeam = team;
    else if (_turnSkipped)
        _canActivate = true;
    _turnSkipped = skipped;
}

void TurnSkipSituation::Play() {
    Debug::Log("TurnSkipSituation");
    // The speaker is the opponent of the side that had to pass.
    PlaySituation(OpponentOf(_skippedTeam), &SituationEffects::ForceTurnEndOtherTeam);
}

StageEndSituation::StageEndSituation(ActorContainer& actorContainer) : AbstractSituation(actorContainer) {
    for (const TeamType side : Sides)
        if (const Ref<Actor> summoner = SummonerOf(side))
            Watch(summoner);
    _actorContainer.OnActorAdded.Add({this, &StageEndSituation::Watch}); // a retry brings new ones
}

void StageEndSituation::Watch(Ref<Actor> actor) {
    if (!actor->IsSummoner())
        return;
    // A new summoner starts without the mark that the former one on its side may have left.
    _deadByMonsterDeadDamage[IndexOf(actor->Team())] = false;
    actor->OnHpChanged.Add({this, &StageEndSituation::OnHpChanged});
}

void StageEndSituation::OnHpChanged(Ref<ActorBase> summoner, int previousHp, int delta,
                                    Common::Types::ChangeHpReason reason) {
    // Only the change that takes the last HP counts; further damage to a summoner already dead
    // must not alter the cause.
    if (previousHp > 0 && reason == Common::Types::ChangeHpReason::MonsterDied && summoner->IsDead())
        _deadByMonsterDeadDamage[IndexOf(summoner->Team())] = true;
}

void StageEndSituation::OnChangeTurn() {
    // Rage is noted when the turn changes, not at death. A summoner above the threshold then, and
    // felled within the turn, counts as not having been in rage.
    for (const TeamType side : Sides)
        if (const Ref<Actor> summoner = SummonerOf(side))
            _wasRageMode[IndexOf(side)] =
                HpRatio(summoner->Hp(), summoner->MaxHp()) < Tables().MpInfo()->RageModeHpThreshold;
}

void StageEndSituation::OnStageEnd(TeamType wonTeam) {
    _wonTeam = wonTeam;
    _canActivate = true;
}

void StageEndSituation::Play() {
    const Ref<Actor> loser = OpponentOf(_wonTeam);
    if (!loser)
        return;
    // Rage is asked first, so a death from full strength gets its own words even when a dying
    // monster dealt the damage.
    if (!_wasRageMode[IndexOf(loser->Team())]) {
        Debug::Log("SummonerDamageSituation : NonRageModeDead");
        PlaySituation(loser, &SituationEffects::NonRageModeDead);
    } else if (!_deadByMonsterDeadDamage[IndexOf(loser->Team())]) {
        Debug::Log("SummonerDamageSituation : DefaultDead");
        PlaySituation(loser, &SituationEffects::DefaultDead);
    } else {
        Debug::Log("SummonerDamageSituation : MonsterDeadDamageDead");
        PlaySituation(loser, &SituationEffects::MonsterDeadDamageDead);
    }
}

void WinAvailableSituation::OnSkillCasting(Ref<Actor> summoner, int deadlySkillCost) {
    const Ref<Actor> opponent = OpponentOf(summoner->Team());
    // A cost below 1 means that no deadly skill was paid for.
    if (deadlySkillCost < 1 || !opponent)
        return;
    const SituationEffects* effects = SituationsOf(summoner);
    // Without an entry the threshold is 1, which takes an opponent at full HP, and Play then finds
    // no effect to show.
    const float threshold =
        effects != nullptr && effects->WinAvailable != nullptr ? effects->WinAvailable->Ratio : 1;
    if (HpRatio(opponent->Hp(), opponent->MaxHp()) < threshold)
        return;
    // Kept because Play takes no arguments.
    _summoner = summoner;
    _canActivate = true;
}

void WinAvailableSituation::Play() {
    Debug::Log("WinAvailableSituation");
    const SituationEffects* effects = SituationsOf(_summoner);
    if (effects != nullptr && effects->WinAvailable != nullptr)
        PlayOn(_summoner, effects->WinAvailable->EffectPath);
}

FirstComboActionActivateSituation::FirstComboActionActivateSituation(ActorContainer& actorContainer)
    : AbstractSituation(actorContainer) {
    ForEveryMonster({this, &FirstComboActionActivateSituation::Watch});
}

void FirstComboActionActivateSituation::Watch(Ref<Actor> monster) {
    using Self = FirstComboActionActivateSituation;
    // Not every monster has a combo controller; one without it can still count as an enemy that
    // was hit.
    if (const auto combo = monster->ComboActionController())
        combo->OnComboActionActivate.Add({this, &Self::OnComboActionActivate});
    // Enemy is meant from the local player's view and is settled when the monster is first seen,
    // not by whose turn it is.
    if (Lobby::MyInfo::Instance()->IsEnemyTeam(monster))
        monster->OnDamaged.Add({this, &Self::OnEnemyDamaged});
}

void FirstComboActionActivateSituation::OnChangeTurn() {
    _comboActivated = false;
    _enemyHit = false;
}

void FirstComboActionActivateSituation::OnComboActionActivate(Ref<Actor> monster) {
    // The first combo or the first hit on an enemy closes the matter until the turn changes.
    if (_comboActivated || _enemyHit)
        return;
    _comboActivated = true;
    // Set before Activate, since Play runs within that call and zooms on the target.
    _target = monster;
    Activate();
}

void FirstComboActionActivateSituation::Play() {
    Debug::Log("FirstComboActionActivateSituation");
    const auto director = Presentation::CameraManager::Instance()->Director();
    // The turn's chance is used up even when no director is there or a single mission forbids the
    // zoom.
    if (director && !Lobby::MyInfo::Instance()->IsSingleMission())
        director->Zoom(&_target->Owner(), Tables().DirectingInfo()->CameraZoom().FirstComboActionActivate);
}

void FirstSkillMarkingSituation::Play() {
    // Shakes the camera by a preset from the tables and needs no actor, so it can play whenever
    // the frame comes.
    Presentation::CameraShaker::Instance()->StartShake(
        Tables().DirectingInfo()->CameraShakePreset().FirstSkillMarkingId);
}

}
