/*
 * Applies the server's account of the play to the arena: shots, turn changes, aiming, skills,
 * health and mana. Shots and turn openings are played as routines. When a shot has been played, or
 * the opening of a skipped turn, a FinishTurn request goes out, and the next BeginNextTurn ends
 * that request and opens the new turn. Mana changes that come before the arena is built are kept
 * until its init event.
 */
#include "battle/session/handlers/GameLogicController.h"

#include "battle/arena/ArenaEntity.h"
#include "battle/arena/turn/TurnOpening.h"
#include "battle/core/actors/Actor.h"
#include "battle/core/actors/ActorContainer.h"
#include "battle/core/world/BattleEnd.h"
#include "battle/core/world/FrameController.h"
#include "battle/core/world/Tables.h"
#include "battle/session/ArenaSession.h"
#include "battle/session/LeaveBattle.h"
#include "foundation/core/CoroutineManager.h"
#include "foundation/core/Debug.h"
#include "foundation/events/EventSystem.h"
#include "foundation/events/battle/AimEvents.h"
#include "foundation/events/battle/MonsterEvents.h"
#include "foundation/events/battle/TurnEvents.h"
#include "online/link/dispatch/IDispatcher.h"
#include "online/player/MyInfo.h"
#include "protocol/battle/ActiveInstantSkill.pb.h"
#include "protocol/battle/AddBuffInfo.pb.h"
#include "protocol/battle/ArenaPlane.h"
#include "protocol/battle/BeginNextTurn.pb.h"
#include "protocol/battle/ChangeHp.pb.h"
#include "protocol/battle/ChangeShotActor.pb.h"
#include "protocol/battle/FinishTurn.pb.h"
#include "protocol/battle/PauseInfo.pb.h"
#include "protocol/battle/ResumeInfo.pb.h"
#include "protocol/battle/ShotInfo.pb.h"
#include "protocol/battle/SyncArrow.pb.h"
#include "services/analytics/ArenaLogger.h"
#include "staticdata/records/battle/DamageInfo.h"
#include "ui/popups/ReconnectMessageBox.h"

namespace Net {

using namespace Engine;
using ::Battle::BattleEnd;
using Common::Types::TeamType;
using Events::EventAttributeType;
using Foundation::CoroutineManager;
using Lobby::MyInfo;
using UI2::ReconnectMessageBox;

namespace {

void AnnounceReviveTurns(const Wire::ReviveRemainTurn& remain) {
    for (const auto* side : {&remain.black_team(), &remain.white_team()})
        for (const Wire::SerialTurnPair& pair : *side)
            Events::Send(EventAttributeType::OnReviveRemainTurn,
                         Events::OnReviveRemainTurnParam(pair.serial(), pair.turn()));
}

}

GameLogicController::GameLogicController(ArenaSession& session) : MessageController(session) {
    // Subscribed from the start, because the mana changes that OnChangeMp keeps back are applied
    // on this event.
    _session.Arena->OnArenaInit.Add({this, &GameLogicController::OnArenaInit});
}

const MessageHandlers& GameLogicController::GetMessageHandlers() const {
    using Self = GameLogicController;
    // A check stands beside the handler of the message it judges. The arena itself judges shot
    // results; turns, aim, picks and skills go by WhenBetweenPlays; health, mana, buffs, pause and
    // resume have no check here.
    static const MessageHandlers handlers = {
        BindMessage<&Self::OnShotResult>(),
        CheckDispatchMethod<&Self::CanDoShotResult>(),
        BindMessage<&Self::OnBeginNextTurn>(),
        CheckDispatchMethod<&Self::WhenBetweenPlays<Wire::BeginNextTurn>>(),
        BindMessage<&Self::OnSyncArrow>(),
        CheckDispatchMethod<&Self::WhenBetweenPlays<Wire::SyncArrow>>(),
        BindMessage<&Self::OnChangeShotActorResult>(),
        CheckDispatchMethod<&Self::WhenBetweenPlays<Wire::ChangeShotActor>>(),
        BindMessage<&Self::OnActiveInstantSkillResult>(),
        CheckDispatchMethod<&Self::WhenBetweenPlays<Wire::ActiveInstanceSkillResult>>(),
        BindMessage<&Self::OnChangeHp>(),
        BindMessage<&Self::OnChangeMp>(),
        BindMessage<&Self::OnAddBuffs>(),
        BindMessage<&Self::OnPauseInfo>(),
        BindMessage<&Self::OnResumeInfo>(),
    };
    return handlers;
}

bool GameLogicController::CanDoShotResult(const Wire::ShotResult& result) const {
    return _session.Arena->CanDoShotResult(result);
}

void GameLogicController::OnShotResult(const std::shared_ptr<const Wire::ShotResult>& result) {
    // The answer is here, so the request kept for resending is ended before the shot plays.
    _session.Resend.End(*result);
    Debug::FilterLog("ReNet",
                     fmt::format("OnShotStart : {}, size : {}", result->pid(), result->ByteSizeLong()));
    _session.BeginPlay();
    // In single play no shot counts as the opponent's, whatever pid the result carries.
    const bool isOpponents = result->pid() != MyPid() && !MyInfo::Instance()->IsSinglePlay();
    const RoutineHandle play = Arena().PlayShot(result, isOpponents);
    // The turn count is read now and carried along, so that FinishTurn names the turn of this shot
    // even if the arena has moved on when the routine ends.
    CoroutineManager::StartCoroutine(this, FinishTurnAfter(play, Arena().TurnCount()));
    Events::Send(EventAttributeType::OnShot,
                 Events::OnShotParam(result->monster_serial(), result->team_black_rage_mode(),
                                     result->team_white_rage_mode()));
}

Routine GameLogicController::FinishTurnAfter(RoutineHandle play, int turnCount) {
    co_yield play;
    OnFinishTurn(turnCount);
}

void GameLogicController::OnFinishTurn(int turnCount) {
    if (BattleEnd::Instance()->IsDelivered()) // the shot was cut short, and nobody waits for its end
        return;
    auto finish = MakeMessage<Wire::FinishTurn>();
    finish.set_turn_count(turnCount);
    _session.NextTurn.AskFor(finish, turnCount);
    Events::Send(EventAttributeType::OnFinishTurn);
}

void GameLogicController::OnBeginNextTurn(const std::shared_ptr<const Wire::BeginNextTurn>& turn) {
    // Nobody has told what the arena is built from. A replay has nobody to ask for that.
    if (!_session.Arena->IsBuilt() && _session.HasServer())
        return LeaveBattle::ToCatchUpAnew();
    const TeamType team = ToSide(turn->current_turn_team());
    // The default instance carries no data, so it can only tell which type of request is to be
    // given up.
    _session.Resend.GiveUp(Wire::ShotInfo::default_instance()); // one of the last turn has come too late
    _session.NextTurn.End();
    Arena().EndOthersAim(); // before the player's own shooter shows its marks
    if (MyInfo::Instance()->SelectedMissionId() == 1)
        MyInfo::Instance()->CheckNewUserStep(Lobby::NewUserStep::BeginNextTurn);
    ReconnectMessageBox::SetTurn(MyInfo::Instance()->IsOurTeam(team));
    Analytics::ArenaLogger::OnTurnChanged(team);
    // Both sides' changes take the same way as those sent singly, including being kept back while
    // no arena is built.
    for (const auto* changes : {&turn->black_team_mp_delta(), &turn->white_team_mp_delta()})
        for (const Wire::ChangeMp& change : *changes)
            OnChangeMp(change);
    AnnounceDamageRate(Arena().TurnCount()); // which the next line but two raises
    AnnounceReviveTurns(turn->revive_remain_turn());
    // Shifts the start of the turn by the difference between the two clocks. With a difference of
    // 3 seconds, a start at 12:00:00 becomes 12:00:03.
    const auto ahead = TimeSpan::FromSeconds(::Battle::FrameController::Instance()->ServerUtcDiffSeconds);
    Arena().ApplyChangeTurn(team, ToDate(turn->utc_start_time()) + ahead);

    _session.BeginPlay();
    // The handle is kept in a member because OnAddBuffs passes it on with buffs that arrive later.
    _nextTurnCoroutine = Arena().PlayTurnChange(::Battle::TurnOpening::From(turn));
    // A skipped turn brings no shot whose end could finish it, so the end of its opening does. The
    // count is read after ApplyChangeTurn and is that of the new turn.
    if (turn->turn_skipped())
        CoroutineManager::StartCoroutine(this, FinishTurnAfter(_nextTurnCoroutine, Arena().TurnCount()));
}

void GameLogicController::AnnounceDamageRate(int turn) {
    if (MyInfo::Instance()->IsSingleMission())
        return;
    const auto damage = ::Battle::Tables().DamageInfo();
    // No event goes out for a turn without an announced rate. A turn beyond the table of reduce
    // rates is reported as 0: with 10 entries, turn 9 goes out as 9 and turn 10 as 0.
    if (const auto rate = damage->GetAnnouncedRate(turn))
        Events::Send(EventAttributeType::OnChangeTeamDamageRate,
                     Events::OnChangeTeamDamageRate(
                         *rate, turn < std::ssize(damage->TeamDamageReduceRatesByTurn) ? turn : 0));
}

void GameLogicController::OnSyncArrow(const Wire::SyncArrow& aim) {
    const Ref<::Battle::Actor> shooter = _session.Arena->CurrentTurnActor();
    if (!shooter)
        return;
    if (!aim.has_world_position() || !Wire::IsPlace(aim.world_position()))
        return Debug::LogWarning("SyncArrow names no place");
    // The server's word on who is shooting wins: the arena changes over to the named actor before
    // the aim is shown.
    if (aim.monster_serial() != shooter->Serial()) {
        Debug::LogErrorFormat("SyncArrow invalid monster serial : {}, CurrentActor Serial : {}",
                              aim.monster_serial(), shooter->Serial());
        Arena().ChangeShotActor(aim.monster_serial());
    }
    // The actor is fetched anew, since `shooter` may still be the one from before the change.
    Arena().CurrentTurnActor()->SyncOthersArrow(static_cast<Common::Types::SyncArrowState>(aim.state()),
                                                Wire::ToScene(aim.world_position()));
}

void GameLogicController::OnChangeShotActorResult(const Wire::ChangeShotActor& change) {
    // The player's own picks come back too, on a slow line after newer ones.
    if (!Arena().IsPlayerShooting() && !Arena().IsShooterChosenHere())
        Arena().ChangeShotActor(change.monster_serial());
}

void GameLogicController::OnActiveInstantSkillResult(const Wire::ActiveInstanceSkillResult& result) {
    // A skill id of 0 means that the skill was not used: nothing is noted as played, and the skill
    // is released.
    if (result.skill_id() != 0) {
        _session.NotePlayed();
        return Arena().ActiveSkill(result);
    }
    Debug::Log("Failed ActiveInstantSkill.");
    Arena().ReleaseInstanteSkill();
}

void GameLogicController::OnChangeHp(const Wire::ChangeHp& change) {
    // Asked before any health is changed, so a message that shows a gap is not applied even in
    // part.
    if (IsForAnotherTurn(change))
        return LeaveBattle::ToCatchUpAnew();
    _session.NotePlayed();
    for (const auto& pair : change.delta_hps())
        Arena().ChangeHp(pair.serial(), static_cast<Common::Types::ChangeHpReason>(change.reason()),
                         pair.delta_hp());
}

// A side is punished that is not on turn here: its turn has begun, and this client has not heard of it.
bool GameLogicController::IsForAnotherTurn(const Wire::ChangeHp& change) const {
    // Only a time-over penalty can show the gap, and only between plays of a live session; any
    // other change is taken as it stands.
    if (change.reason() != static_cast<int>(Common::Types::ChangeHpReason::TimeOver) || !IsBetweenPlays() ||
        !_session.IsLive())
        return false;
    // One such actor is enough. If Black is on turn here and a White actor is punished, the turn
    // has passed on unheard. At count 0 any actor known here will do, while unknown serials prove
    // nothing.
    return std::ranges::any_of(change.delta_hps(), [this](const auto& pair) {
        const Ref<::Battle::ActorBase> punished = Arena().Actors().GetActor(pair.serial());
        return punished && (Arena().TurnCount() == 0 || punished->Team() != Arena().CurrentTurnTeam());
    });
}

void GameLogicController::OnChangeMp(const Wire::ChangeMp& change) {
    // The message comes as a reference only, so one that is too early is copied, to be applied in
    // order of arrival once the arena is built.
    if (_session.Arena->IsBuilt())
        Arena().ChangeMp(change);
    else
        _earlyMana.push_back(std::make_shared<Wire::ChangeMp>(change));
}

void GameLogicController::OnArenaInit() {
    // The list is emptied before it is gone through, so another init event would not apply the
    // same changes twice.
    for (const auto& change : std::exchange(_earlyMana, {}))
        Arena().ChangeMp(*change);
}

void GameLogicController::OnAddBuffs(const std::shared_ptr<const Wire::AddBuffInfo>& buffs) {
    _session.NotePlayed();
    Arena().Run(Arena().AddBuffs(buffs, _nextTurnCoroutine));
}

void GameLogicController::OnPauseInfo(const Wire::PauseInfo& pause) {
    // The aim is ended and not merely held: OnResumeInfo lets the countdown go on but does not
    // bring the aim back.
    _session.Arena->EndOthersAim();
    _session.Arena->HoldCountdown(true);
    ReconnectMessageBox::OpponentTriggerOn(pause.remaining_time());
}

void GameLogicController::OnResumeInfo(const Wire::ResumeInfo& resume) {
    _session.Arena->HoldCountdown(false);
    ReconnectMessageBox::OpponentTriggerOff();
}

}
