/*
 * Leads the arena from one turn to the next and through the end of the battle. PlayTurnChange runs
 * the revival, then NextTurn, then SkipTurnProcess if the turn is skipped, which shares the result
 * hand-over and the turn end with a shot. NextTurn sets _currentTurnTeam and the shooter before it
 * informs the controllers, the AI, the mission and the UI. StageEnd stands apart: it shuts down
 * what still runs, shows the loser and then the winner, and finishes with OnArenaEnd.
 */
#include "battle/ai/AIController.h"
#include "battle/arena/ArenaEntity.h"
#include "battle/arena/staging/InputCameraController.h"
#include "battle/arena/staging/SituationController.h"
#include "battle/arena/turn/PickShotController.h"
#include "battle/arena/turn/TurnController.h"
#include "battle/arena/turn/TurnOpening.h"
#include "battle/core/actors/Actor.h"
#include "battle/core/actors/ActorContainer.h"
#include "battle/core/actors/SummonerEffects.h"
#include "battle/core/controllers/DontDragMonsterController.h"
#include "battle/core/controllers/MonsterAliveGainMpController.h"
#include "battle/core/controllers/MonsterLifeCycleController.h"
#include "battle/core/skills/SkillActivator.h"
#include "battle/core/world/BattleEnd.h"
#include "battle/core/world/MotionAnimationController.h"
#include "battle/core/world/Tables.h"
#include "foundation/core/CoroutineManager.h"
#include "foundation/core/Debug.h"
#include "foundation/events/EventSystem.h"
#include "foundation/util/TypesHelper.h"
#include "online/player/MyInfo.h"
#include "presentation/camera/CameraDirector.h"
#include "presentation/camera/CameraManager.h"
#include "protocol/battle/AddBuffInfo.pb.h"
#include "protocol/battle/ShotResult.pb.h"

namespace Battle {

using namespace Engine;
using Foundation::CoroutineManager;

void ArenaEntity::ApplyChangeTurn(TeamType team, DateTime utcStartTime) {
    _turnController->OnChangeTurn(team, utcStartTime);
}

void ArenaEntity::HoldCountdown(bool held) {
    _turnController->Hold(held);
}

bool ArenaEntity::IsCountdownHeld() const {
    return _turnController->IsHeld();
}

RoutineHandle ArenaEntity::PlayTurnChange(TurnOpening turn) {
    _play = Play::TurnChange; // at once, as for a shot
    return Run(TurnChange(std::move(turn)));
}

// Each step runs on its own, so that the change ends whatever fails in it. Somebody may give up meanwhile.
Routine ArenaEntity::TurnChange(TurnOpening turn) {
    // Revival is awaited first, because OfferShooter counts the living monsters to decide whether
    // there is a choice.
    co_yield Run(ReviveAndPickPellixedMonsters(turn.Team, turn.NotReviveSerials));
    if (!BattleEnd::Instance()->IsDelivered())
        co_yield Run(NextTurn(turn));
    if (turn.IsSkipped() && !BattleEnd::Instance()->IsDelivered())
        co_yield Run(SkipTurnProcess(turn.SkipTurnResult));
    EndPlay();
}

Routine ArenaEntity::ReviveAndPickPellixedMonsters(TeamType team, std::vector<int> notReviveSerials) {
    co_yield Run(LifeCycle().RevivePellixedMonsters(team, std::move(notReviveSerials)));
    LifeCycle().PickPellixedMonsters(team);
}

Routine ArenaEntity::NextTurn(TurnOpening turn) {
    // Has to run before the new shooter is set: letting go of an instant skill works on the
    // current turn actor and its arrow.
    LetGoOfChosenSkills(); // the last turn may have passed without a shot
    _currentTurnTeam = turn.Team;
    // Not awaited: the mana gain plays alongside the rest of the turn change.
    Run(_monsterAliveGainMpController->ProcessAliveGainMp(turn.Team, turn.AliveGainMp));
    SetShotableMonsters(turn.BlackShotRemainTurns, turn.WhiteShotRemainTurns);
    // Serial 0 means that the message names no shooter, and the pick is left as it was.
    if (turn.ShooterSerial != 0)
        OfferShooter(turn);

    _situationController->OnChangeTurn(turn.Team, turn.IsSkipped());
    Actors().BeginNextTurn(turn.Team);
    _skillActivator->TurnStart(turn.Team);
    Debug::FilterLog("Single", fmt::format("next turn team {} serial {}",
                                           Common::StaticData::ToText(turn.Team), turn.ShooterSerial));
    _aiController->OnChangeTurn(turn.Team, turn.IsSkipped());
    _mission->ChangeTurn(turn.Team);
    AnnounceTurn(turn);
    if (!turn.IsSkipped())
        DontDragMonsterController::OnChangeTurn(turn.Team, CurrentTurnActor());
    co_yield NextFrame{};
}

void ArenaEntity::OfferShooter(const TurnOpening& turn) {
    // The shooter is set first, since the effects that follow are those of the current team.
    SetBeginTurnActor(turn.ShooterSerial);
    SetEnableShotableEffectAll();
    // With three of four monsters dead the count is 1 and the shooter is chosen for our player;
    // with two alive the choice stays open.
    const auto living = std::ranges::count_if(Actors().GetMonsters(turn.Team),
                                              [](Ref<Actor> monster) { return !monster->IsDead(); });
    if (living == 1 && Lobby::MyInfo::Instance()->IsOurTeam(turn.Team)) // there is nothing to choose
        _pickShotController->ChangeShotActor(turn.ShooterSerial, true);
}

void ArenaEntity::AnnounceTurn(const TurnOpening& turn) {
    Events::OnChangeTurnParam change;
    change.Team = turn.Team;
    change.CurrentTurnSerial = CurrentTurnActor() ? CurrentTurnActor()->Serial() : 0;
    change.NextTurnChangeMpAmount = turn.NextTurnChangeMpAmount;
    change.SkipTurn = turn.IsSkipped();
    change.TurnCount = TurnCount();
    Events::Send(Events::EventAttributeType::OnChangeTurn, &change);
    // The first turn's effect and OnStartFirstTurn come after the event, so its receivers already
    // know whose turn it is.
    if (TurnCount() == 1) {
        PlaySituation(Actors().GetSummoner(turn.Team), &SituationEffects::FirstTurn);
        OnStartFirstTurn();
    }
}

void ArenaEntity::SetShotableMonsters(const std::map<int, int>& blackRemainTurns,
                                      const std::map<int, int>& whiteRemainTurns) {
    _pickShotController->SetShotableMonsters(blackRemainTurns, whiteRemainTurns);
}

void ArenaEntity::SetBeginTurnActor(int serial) {
    // An unknown serial changes nothing, and the earlier actor keeps the turn.
    if (const Ref<Actor> monster = Actors().GetMonster(serial)) {
        _pickShotController->BeginTurn(monster);
        Actors().SetCurrentTurnActor(monster->Team(), serial, true);
    }
}

void ArenaEntity::SetEnableShotableEffectAll(float delay) {
    // Everything is hidden first; otherwise marks of the side that just played could stay lit
    // beside the new ones.
    Actors().HideShotableEffectAll();
    Actors().SetEnableShotableEffectCurrentTeam(true, delay);
}

Routine ArenaEntity::SkipTurnProcess(SharedShot result) {
    // Nothing is activated here, so the results reach skills that are still active from earlier
    // turns.
    HandOverSkillResults(*result);
    _turnController->OnArrowRelease();
    // Without skill results a plain pause takes the place of CheckTurnEnd, including the sync in
    // EndTurn.
    if (result->skill_results().empty()) {
        co_yield Seconds{Tables().DirectingInfo()->SkipTurnTime};
        co_return;
    }
    co_yield Run(CheckTurnEnd(result));
}

// Waits until the turn change is over, so the buffs land on actors that have been revived by then.
// The shared pointer keeps the message alive through the wait; a target that is not found is
// passed over.
Routine ArenaEntity::AddBuffs(std::shared_ptr<const Wire::AddBuffInfo> buffs, RoutineHandle turnChange) {
    co_yield turnChange;
    for (const auto& buff : buffs->active_buff_infos())
        if (const Ref<Actor> target = FindActor(buff.target_serial()))
            target->AddBuff(buff.buff_id(), buff.buff_level(), buff.stack_count(), buff.is_reset());
}

Routine ArenaEntity::StageEnd(TeamType wonTeam) {
    const auto directing = Tables().DirectingInfo();
    // The battle can end while its opening is still playing.
    CoroutineManager::StopCoroutine(_gameStart);
    _mission->StageEnd();
    ShowTurnActorArrow(false);
    Actors().HideTurnMarks(); // without an arrow, they come back
    _turnController->OnStageEnd();
    _inputCameraController->OnStageEnd();
    const Ref<Actor> winner = Actors().GetSummoner(wonTeam);
    const Ref<Actor> loser = Actors().GetSummoner(Common::Types::Helper::GetEnemyTeam(wonTeam));
    for (const Ref<Actor>& summoner : {winner, loser})
        if (summoner && summoner->SummonerDamageUI())
            summoner->SummonerDamageUI()->SetShown(false);
    _situationController->OnStageEnd(wonTeam);

    // Either summoner may be missing, and its part is then skipped.
    if (loser) {
        loser->StageEnd(false);
        co_yield MotionAnimationController::Instance()->Animate(directing->MotionAnimation().SummonerDead);
    }
    // Tested after the loser's animation, so a winner that vanished meanwhile is passed over.
    if (winner) {
        winner->StageEnd(true);
        winner->PlayWinCeremony();
    }
    if (winner && loser)
        co_yield Seconds{directing->WinDirectingDelayTime};
    if (const auto director = Presentation::CameraManager::Instance()->Director())
        director->ZoomOut();
    // Stays last, after every wait above, so that the arena's end is reported when the show is
    // over.
    OnArenaEnd(wonTeam);
}

}
