/*
 * Plays a shot from the wind-up to the end of the turn, following the server's ShotResult.
 * PlayShot starts a chain of routines: the wind-up, then StartShot, which activates the skills,
 * gives them their results and sends the monster off, then CheckTurnEnd, which waits until the
 * action is over, deals with the dead, shows faints and brings the actors in line with the
 * message. The steps share _currentTurnTeam, _skillActivator and _newerStates, so their order
 * matters: a skill must be active before its results can reach it, and the sync has to follow the
 * show.
 */
#include "battle/arena/ArenaEntity.h"
#include "battle/arena/staging/ShotAnimationController.h"
#include "battle/arena/staging/SituationController.h"
#include "battle/arena/turn/NewerStates.h"
#include "battle/arena/turn/TurnController.h"
#include "battle/core/actors/Actor.h"
#include "battle/core/actors/ActorContainer.h"
#include "battle/core/controllers/LastFrame.h"
#include "battle/core/controllers/MonsterLifeCycleController.h"
#include "battle/core/controllers/SummonerFaintcontroller.h"
#include "battle/core/skills/SkillActivator.h"
#include "battle/core/skills/SkillImpl.h"
#include "battle/core/world/BattleEnd.h"
#include "battle/core/world/FpsController.h"
#include "battle/core/world/FrameController.h"
#include "battle/core/world/Tables.h"
#include "foundation/core/CoroutineManager.h"
#include "foundation/core/Debug.h"
#include "foundation/events/EventSystem.h"
#include "foundation/events/battle/SkillEvents.h"
#include "foundation/util/TypesHelper.h"
#include "online/player/MyInfo.h"
#include "protocol/battle/ArenaPlane.h"
#include "protocol/battle/ShotScript.h"
#include "staticdata/records/battle/DirectingInfo.h"
#include "staticdata/records/battle/skills/SkillInfo.h"

#include <fmt/ranges.h>

namespace Battle {

using namespace Engine;
using Common::Types::TeamType;
using Events::EventAttributeType;
using Skill::SkillImpl;

namespace {

// Past this limit WaitForActions writes one warning and keeps waiting. Giving skills up has a
// limit of its own, LastFrameOfAShot.
constexpr int FramesOfADelayedTurn = 1000;

// Adds up UsingCost for the skills whose shot action is marked IsDeadlySkillCost. With costs 3 and
// 2 and the mark on the first alone, the sum is 3; an id without a record adds nothing.
int DeadlySkillCost(const std::vector<int>& skillIds) {
    int cost = 0;
    for (const int id : skillIds) {
        const auto skill = Tables().SkillInfos()[id];
        if (skill != nullptr && skill->ShotAction().IsDeadlySkillCost)
            cost += skill->UsingCost;
    }
    return cost;
}

// Clears the flag and nothing more: the skill's own routines are not stopped here.
void GiveUpWaitingFor(const std::vector<Ref<SkillImpl>>& skills) {
    for (const Ref<SkillImpl> skill : skills) {
        Debug::LogErrorFormat("Skill {} does not end, and is no longer waited for", skill->Id());
        skill->IsDoing = false;
    }
}

// A missing summoner counts as fallen, so CheckTurnEnd needs no null check of its own before the
// faint and strike phases.
bool IsStanding(Ref<Actor> summoner) {
    return summoner && !summoner->IsDead();
}

// An equal turn is not set again, so a summoner whose faint ShowFaint has already brought up to
// date is left alone.
void CatchUpWithFaint(Actor& summoner, int turn) {
    if (summoner.SummonerFaintController() && summoner.SummonerFaintTurn() != turn)
        summoner.SummonerFaintController()->SetFaintTurn(turn);
}

// A newer state beats the shot's message: if the shot says 0 and the newer state says 2, the
// answer is 2. ShowFaint and EndTurn both ask here, so the show and the final sync follow the same
// rule.
int FaintTurnOf(const Actor& summoner, const Wire::ShotResult& result, const NewerStates& newerStates) {
    if (const NewerStates::State* newer = newerStates.Find(summoner.Serial()))
        return newer->faint_turn();
    return Wire::FaintTurn(result, static_cast<Wire::TeamType>(summoner.Team()));
}

}

RoutineHandle ArenaEntity::DoShotAnimation(const std::vector<int>& skillIds, bool waitForResult) {
    for (const TeamType side : {TeamType::Black, TeamType::White})
        if (const Ref<Actor> summoner = Actors().GetSummoner(side))
            summoner->CancelEmotion();
    // The shooter decides the side; the turn's team stands in while no actor has been set.
    const TeamType team = CurrentTurnActor() ? CurrentTurnActor()->Team() : _currentTurnTeam;
    // The wind-up gets a count and a cost. With two skills, one of them deadly at cost 3, and
    // instant skills worth 2 already used this turn, it gets 2 and 5.
    const RoutineHandle swing = _shotAnimationController->ShotAnimation(
        Actors().GetSummoner(team), static_cast<int>(skillIds.size()),
        _skillActivator->InstantSkillCostInThisTurn() + DeadlySkillCost(skillIds), waitForResult);
    if (!skillIds.empty())
        Events::Send(EventAttributeType::OnSkillActive,
                     Events::OnSkillActiveParam(skillIds, Lobby::MyInfo::Instance()->IsOurTeam(team)));
    return swing;
}

// The state changes at once: in a recovery the routine takes its first step later, and the next message must
// wait already.
RoutineHandle ArenaEntity::PlayShot(SharedShot result, bool isOpponents) {
    Debug::FilterLog("IsTurnProcessing", "IsTurnProcessing is true");
    _play = Play::Shot;
    IsShooted = false;
    EndOthersAim();
    OnShotSent(); // the opponent's, too: no time runs while a summoner winds up
    // An opponent's shot has to bring its wind-up along. For our own, ShotCoroutine waits for
    // whatever wind-up the animation controller already holds.
    return Run(isOpponents ? OpponentsShot(result) : ShotCoroutine(result));
}

Routine ArenaEntity::OpponentsShot(SharedShot result) {
    // Started through Run, so an error in the wind-up does not keep the shot itself from
    // following.
    co_yield Run(EnemyShotAnimation(result));
    co_yield ShotCoroutine(result);
}

Routine ArenaEntity::EnemyShotAnimation(SharedShot result) {
    std::vector<int> skillIds;
    for (const auto& skill : result->active_skill_infos())
        skillIds.push_back(skill.id());
    // The result is already in hand, so this wind-up has nothing to wait for.
    co_yield DoShotAnimation(skillIds, false);
}

Routine ArenaEntity::ShotCoroutine(SharedShot result) {
    Actors().SetEnableShotableEffectCurrentTeam(false, 0);
    _mission->OnShot(_currentTurnTeam);
    DisableInput();
    FpsController::OnShotStart();
    // The arrival is reported before the wait below, because DoShotAnimation may have started the
    // wind-up with waitForResult set.
    _shotAnimationController->ShotInfoReceive();
    if (const RoutineHandle swing = _shotAnimationController->ShotAnimationRoutine())
        co_yield swing;

    try {
        if (!BattleEnd::Instance()->IsDelivered()) // somebody may have given up under the wind-up
            StartShot(*result);
    } catch (const std::exception& error) {
        Debug::LogException(error); // the turn end still brings every actor to where the server has it
    }
    // Runs even after StartShot failed or was left out; CheckTurnEnd looks for a delivered battle
    // result itself. EndPlay then closes what PlayShot opened.
    co_yield Run(CheckTurnEnd(result));
    EndPlay();
    Debug::FilterLog("IsTurnProcessing", "IsTurnProcessing is false");
}

// All in one step: the skills have their results before the clock starts anew.
void ArenaEntity::StartShot(const Wire::ShotResult& result) {
    _turnController->OnArrowRelease();
    std::vector<Common::Simulation::SituationInfo> situations;
    for (const auto& situation : result.situations())
        situations.push_back(Wire::ToFrameRecord(situation));
    _situationController->SetSimulatedSitautions(std::move(situations));

    // The message decides who shoots. If 7 has the turn and the message names 9, both serials are
    // logged and 9 becomes the turn's actor; if 9 cannot be found, 7 keeps the turn and nobody
    // moves.
    const Ref<Actor> shooter = Actors().GetMonster(result.monster_serial());
    if (!shooter || shooter != CurrentTurnActor()) {
        Debug::LogErrorFormat("Invalid Monster Serial on shot, Original : {}, Shot : {}",
                              CurrentTurnActor() ? CurrentTurnActor()->Serial() : 0, result.monster_serial());
        if (shooter)
            SetCurrentTurnActor(shooter);
    }
    // Activation comes first because HandOverSkillResults looks the skills up by serial. Clear may
    // drop the player's choice but must leave active skills within reach: DoIntervalActions asks
    // for them again at the turn end.
    for (const auto& skill : result.active_skill_infos())
        _skillActivator->ActiveSkill(shooter, skill.id(), skill.serial());
    HandOverSkillResults(result);
    _skillActivator->Clear();
    FrameController::Instance()->Reset();
    // A shot without positions moves nobody, yet still passes through CheckTurnEnd.
    if (shooter && !result.positions().empty())
        shooter->Go(result);
}

void ArenaEntity::HandOverSkillResults(const Wire::ShotResult& result) {
    // The message's own order is lost in decoding; the serials have that of activation.
    std::map<int, const Wire::SkillResultInfoList*> bySerial;
    // The map sorts by serial, so results keyed 12, 3 and 7 are handed over as 3, 7, 12. It holds
    // pointers into the message, which must outlive this call.
    for (const auto& [key, list] : result.skill_results())
        bySerial[Wire::SkillSerial(key)] = &list;
    for (const auto& [serial, list] : bySerial) {
        // Results for a serial that is not active are dropped.
        const Ref<SkillImpl> skill = _skillActivator->GetActiveSkill(serial);
        if (!skill)
            continue;
        std::vector<Controllers::SkillResultInfo> steps;
        for (const auto& sent : list->skill_result_infos()) {
            steps.push_back(ToSkillResult(sent));
            steps.back().Position = Wire::ToScene(sent.position());
        }
        skill->SetSkillResult(steps);
    }
}

// Position is left unset. HandOverSkillResults fills it in scene coordinates for a shot or a
// skipped turn, while ActiveSkill goes without it.
Controllers::SkillResultInfo ArenaEntity::ToSkillResult(const Wire::SkillResultInfo& sent) const {
    return {.HitActor = Actors().GetActor(sent.target_serial()),
            .FrameCount = sent.frame_count(),
            .Param = {static_cast<Common::Types::SkillResultParameterType>(sent.param().key()),
                      sent.param().value()}};
}

// Each phase runs on its own, so that an error in one does not end the turn end. A shot that a result cuts
// short has none: who has lost would rise again.
Routine ArenaEntity::CheckTurnEnd(SharedShot result) {
    co_yield WaitForActions();
    if (BattleEnd::Instance()->IsDelivered())
        co_return;
    co_yield Run(DoIntervalActions(result, &SkillImpl::DoIntervalAction));

    const TeamType team = _currentTurnTeam;
    const TeamType opposite = Common::Types::Helper::GetEnemyTeam(team);
    Actors().CleanUp(team);
    _situationController->CleanUp(team);
    // The opposite side's dead are dealt with before its summoner strikes. The shooting team's
    // turn comes after the strike, so that anyone it felled there is included.
    co_yield Run(LifeCycle().ProcessDeadMonsterRoutine(opposite));
    Events::Send(EventAttributeType::OnHaveDoneAllDamage);

    if (const Ref<Actor> defender = Actors().GetSummoner(opposite); IsStanding(defender)) {
        co_yield Run(ShowFaint(defender, result));
        // Asked again because ShowFaint spans several frames and the summoner may be gone by now.
        if (defender)
            co_yield Run(SummonerStrike(*defender, *result));
    }
    co_yield Run(LifeCycle().ProcessDeadMonsterRoutine(team));
    co_yield Run(DoIntervalActions(result, &SkillImpl::DoIntervalActionAfterSummonerAtk));
    if (const Ref<Actor> attacker = Actors().GetSummoner(team); IsStanding(attacker))
        co_yield Run(ShowFaint(attacker, result));

    // A result may have come in during the phases above, so the check is repeated right before the
    // sync.
    if (BattleEnd::Instance()->IsDelivered())
        co_return;
    EndTurn(*result);
    if (_mission->Active()) {
        Events::Send(EventAttributeType::OnTurnEndAvailable);
        Debug::FilterLog("IsTurnProcessing", "_missionController.Active == true");
        // An active mission can hold the turn end open for as long as it likes; it is polled once
        // a frame.
        while (!_mission->TurnEndAvailable())
            co_yield NextFrame{};
    }
    Actors().ActorRenderQueue();
}

Routine ArenaEntity::WaitForActions() {
    const int firstFrame = FrameController::Instance()->FrameCount; // a skipped turn does not reset the clock
    bool warned = false;
    // If everything has ended already, the loop body never runs and no frame is lost. Otherwise,
    // with the clock at 400 on entry, the warning comes at 1401, the first frame more than 1000
    // later.
    for (int steps = 1; !_skillActivator->IsAllEnd() || !Actors().IsAllEnd(); ++steps) {
        co_yield NextFrame{};
        // In a recovery the clock runs far ahead of the skills' routines.
        const int frame = Foundation::CoroutineManager::ManuallyUpdate
                              ? steps
                              : FrameController::Instance()->FrameCount - firstFrame;
        if (frame > FramesOfADelayedTurn && !std::exchange(warned, true))
            LogDelayedTurnEnd();
        // Repeated on every further pass, so a skill that begins late is given up as well. Actors
        // are not: the loop still waits for them.
        if (frame > LastFrameOfAShot)
            GiveUpWaitingFor(_skillActivator->GetDoingSkills());
    }
    Actors().ActorRenderQueue();
    if (_skillActivator->PostDelay() != 0)
        co_yield Seconds{_skillActivator->PostDelay()};
}

void ArenaEntity::LogDelayedTurnEnd() const {
    const auto names = [](const auto& components) {
        std::vector<std::string> list;
        for (const auto& component : components)
            list.push_back(component->Owner().Name());
        return fmt::format("{}", fmt::join(list, ","));
    };
    Debug::LogWarningFormat("CheckTurnEnd Delayed!\nDoingActions : {}\nDoingSkills : {}",
                            names(Actors().GetActionDoingActors()), names(_skillActivator->GetDoingSkills()));
}

// The member pointer picks the phase, before or after the summoner's strike. The skills act one
// after another in the message's order, and a serial without an active skill is passed over.
Routine ArenaEntity::DoIntervalActions(SharedShot result, Routine (SkillImpl::*action)()) {
    for (const int serial : result->interval_actions())
        if (const Ref<SkillImpl> skill = _skillActivator->GetActiveSkill(serial))
            co_yield Foundation::CoroutineManager::StartCoroutine(skill, (*skill.*action)());
}

// Not a coroutine itself: the filter runs at the call, and the list moves into the routine that is
// returned, so result is not needed later. Strikes at targets with outdated data are left out.
Routine ArenaEntity::SummonerStrike(Actor& summoner, const Wire::ShotResult& result) const {
    std::vector<Wire::ShotResult_SummonerActionResultInfo> strikes;
    for (const auto& strike : result.summoner_action_results())
        if (!_newerStates->IsOutdated(strike.target_serial()))
            strikes.push_back(strike);
    return summoner.DoSummonerAction(std::move(strikes));
}

Routine ArenaEntity::ShowFaint(Ref<Actor> summoner, SharedShot result) {
    // The table's pauses apply when the faint turn changes; otherwise a default PhaseTimeInfo
    // takes their place.
    const auto times = summoner->SummonerFaintTurn() != FaintTurnOf(*summoner, *result, *_newerStates)
                           ? Tables().DirectingInfo()->PhaseTime()
                           : Common::StaticData::DirectingInfo::PhaseTimeInfo{};
    co_yield Seconds{times.SummonerFaintDelayTime};
    // Both the summoner and the faint turn are looked up afresh, since a newer state may have
    // arrived during the delay.
    if (summoner && summoner->SummonerFaintController())
        summoner->SummonerFaintController()->SetFaintTurn(FaintTurnOf(*summoner, *result, *_newerStates));
    co_yield Seconds{times.SummonerFaintProcessTime};
}

void ArenaEntity::EndTurn(const Wire::ShotResult& result) {
    Actors().TurnEnd(_currentTurnTeam);
    _situationController->TurnEnd();
    _mission->TurnEnd(_currentTurnTeam);
    OnBeforeSync(result);
    for (const auto& sync : result.monster_sync_infos()) {
        // Three cases: a stored newer state is applied in place of the message, an entry that is
        // outdated without one is skipped, and the rest take the message's values.
        if (const NewerStates::State* newer = _newerStates->Find(sync.serial()))
            SyncAlive(newer->base_sync_info()); // again: hits may have landed since
        else if (!_newerStates->IsOutdated(sync.serial()))
            SyncAlive(sync);
    }
    for (const TeamType side : {TeamType::Black, TeamType::White})
        if (const Ref<Actor> summoner = Actors().GetSummoner(side)) // one that had fallen too early here
            CatchUpWithFaint(*summoner, FaintTurnOf(*summoner, result, *_newerStates));
    LifeCycle().AfterSyncAlive();
    FpsController::OnShotEnd();
}

}
