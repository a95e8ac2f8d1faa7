/*
 * Applies the server's word on single actors and walls to the battle, and wires a few displays to
 * actors. Each method takes a serial or a team, looks the target up in the actor container or the
 * neutral entity, and hands the change on; the container owns the actors, so nothing is cached
 * here. A serial that finds nothing is skipped or logged, and does not stop the battle. Where an
 * actor matters to other controllers too, as on removal or a reset, those are told in a fixed
 * order around the change itself.
 */
#include "battle/arena/ArenaEntity.h"
#include "battle/arena/turn/NewerStates.h"
#include "battle/arena/turn/TurnController.h"
#include "battle/core/actors/Actor.h"
#include "battle/core/actors/ActorContainer.h"
#include "battle/core/controllers/ActionControllers.h"
#include "battle/core/controllers/SummonerFaintcontroller.h"
#include "battle/core/skills/SkillActivator.h"
#include "battle/core/world/NeutralEntity.h"
#include "foundation/core/Debug.h"
#include "foundation/shared/WholeNumber.h"
#include "online/player/MyInfo.h"
#include "protocol/battle/ArenaPlane.h"
#include "protocol/battle/ResetSingleArenaResult.pb.h"
#include "protocol/battle/SnappingResult.pb.h"
#include "protocol/battle/SpeechInfo.pb.h"
#include "services/TestGame.h"
#include "services/analytics/AnalyticsMgr.h"

namespace Battle {

using namespace Engine;
using Common::WholeNumber;
using Common::Types::ChangeHpReason;
using Lobby::MyInfo;

// Goes through AsActor, so a serial held by something in the container that is no full actor gives
// null, just as an unknown serial does.
Ref<Actor> ArenaEntity::FindActor(int serial) const {
    const Ref<ActorBase> found = Actors().GetActor(serial);
    return found ? found->AsActor() : nullptr;
}

void ArenaEntity::ChangeHp(int serial, ChangeHpReason reason, int deltaHp) {
    const Ref<Actor> actor = FindActor(serial);
    // Stands outside the check for an actor: the turn's time runs out even if the serial finds
    // nobody to damage.
    if (reason == ChangeHpReason::TimeOver) {
        _turnController->TimeOver();
        Analytics::AnalyticsMgr::ChangeHP(MyInfo::Instance()->MysticOrbLevel());
    }
    if (actor)
        actor->ProcessDamage(deltaHp, reason);
}

// Looks up the base type rather than using FindActor, so that minions are synced as well.
void ArenaEntity::SyncAlive(const Wire::ShotResult_MonsterSyncInfo& info) {
    const Ref<ActorBase> actor = Actors().GetActor(info.serial());
    if (!actor)
        return Debug::LogErrorFormat("Actor not found, Serial : {}", info.serial());
    actor->Sync(Wire::ToScene(info.position()), Wire::ToScene(info.direction()), WholeNumber(info.hp()),
                WholeNumber(info.shield()));
}

// Adds mana, level and faint turns to the plain sync. If FindActor gives null, these are skipped,
// but the base sync still runs, and logs if the serial is wholly unknown.
void ArenaEntity::SyncAlive(const Wire::ResetSingleArenaResult_SyncInfo& info) {
    const Wire::ShotResult_MonsterSyncInfo& base = info.base_sync_info();
    const Ref<Actor> actor = FindActor(base.serial());
    // Mana belongs to the local player's skill bar, so the opponent's summoner leaves it alone.
    if (actor && actor->IsSummoner() && MyInfo::Instance()->IsMyTeam(actor))
        _skillActivator->ChangeMp(info.mana(), Common::Types::ChangeMpReason::Init);
    // Before the base sync, so that the hp and shield sent are written after the level change and
    // have the last word.
    if (actor && actor->Level() != base.level())
        actor->Info()->ChangeLevel(base.level());
    SyncAlive(base);
    if (actor && actor->SummonerFaintController()) // last: a fallen summoner would not hear it
        actor->SummonerFaintController()->SetFaintTurn(info.faint_turn());
}

void ArenaEntity::OvertakePlay(const Wire::ResetSingleArenaResult& reset) {
    // Between plays there is no older script that could overwrite the reset, so nothing needs
    // noting.
    if (!IsBetweenPlays())
        _newerStates->Note(reset);
}

void ArenaEntity::Snapping(const Wire::SnappingResult& result) {
    Actors().Snapping(result);
}

void ArenaEntity::Speech(const Wire::SpeechInfo& info) {
    if (const Ref<Actor> summoner = Actors().GetSummoner(static_cast<TeamType>(info.team())))
        summoner->ShowEmotion(info.speech());
}

void ArenaEntity::AddMonster(const Wire::ArenaInfo_Monster& monster) {
    Actors().AddMonster(monster);
    // Looked up again by its serial, because adding only puts it in the container; Appear then
    // shows it.
    if (const Ref<Actor> added = FindActor(monster.monster_uid()))
        added->Appear(0);
}

void ArenaEntity::AddWall(const Wire::ArenaInfo_Wall& wall) {
    _neutralEntity->CreateWall(wall);
}

// Actors are tried before walls. A serial that is neither is ignored silently, so RemoveAlive's
// error is not reached from here.
void ArenaEntity::RemoveEntity(int serial) {
    if (Actors().GetActor(serial))
        RemoveAlive(serial);
    else if (_neutralEntity->GetWall(serial))
        _neutralEntity->RemoveWall(serial);
}

void ArenaEntity::RemoveAlive(int serial) {
    const Ref<ActorBase> removed = Actors().GetActor(serial);
    if (!removed)
        return Debug::LogErrorFormat("Actor not found, Serial : {}", serial);
    // While the actor can still be found: its skills go, and the turn controller lets go of it if
    // it is the one whose turn is active. After the container's removal FindActor would return
    // null and both would be skipped.
    if (const Ref<Actor> actor = FindActor(serial)) {
        _skillActivator->RemoveOwnerSkills(*actor);
        if (actor->IsActiveTurn())
            _turnController->SetShotMonster(nullptr);
    }
    Actors().RemoveAlive(removed->Team(), serial);
}

void ArenaEntity::ResetArena(const Wire::ArenaInfo& info) {
    ComboActionController::DestroyCurvedMissileAll();
    Actors().ResetAllActor(info.team_black(), info.team_white());
}

void ArenaEntity::ChangeSummoner(int summonerSerial, const Wire::ArenaInfo_Monster& summoner) {
    if (!App::IsTestGame())
        return;
    // The old one leaves before the new one is added, and unlike AddMonster no Appear follows.
    Actors().RemoveSummoner(summonerSerial);
    Actors().AddMonster(summoner);
}

void ArenaEntity::ActorForEach(TeamType team, const std::function<void(Actor&)>& action) const {
    for (const Ref<Actor>& monster : Actors().GetMonsters(team))
        action(*monster);
    if (const Ref<Actor> summoner = Actors().GetSummoner(team))
        action(*summoner);
}

void ArenaEntity::SetMonsterHeader(Ref<SceneObject> header, int serial) {
    if (const Ref<Actor> monster = Actors().GetMonster(serial))
        monster->SetHeader(header);
    else
        Debug::LogErrorFormat("Monster not found, Serial : {}", serial);
}

// The side is relative to the local player and is turned into a team here.
void ArenaEntity::SetSummonerDamageUI(Ref<SceneObject> display, bool isMyTeam) {
    const Ref<MyInfo> me = MyInfo::Instance();
    if (const Ref<Actor> summoner = Actors().GetSummoner(isMyTeam ? me->Team() : me->GetEnemyTeamType()))
        summoner->SetSummonerDamageUI(display);
}

void ArenaEntity::SetControllableTurnSeconds(int seconds) {
    _turnController->TotalTurnSeconds = seconds;
}

}
