/*
 * Passes the events of a turn to the situations, then plays at most one of those that compete at
 * that moment. A situation arms itself in its own handler, so the handlers run before the choice.
 * The combo situation plays by itself, and the skill marking plays by frame number; neither takes
 * part in the choice. Init must come before any turn event, since it creates the situations.
 */
#include "battle/arena/staging/SituationController.h"

#include "battle/arena/staging/Situations.h"
#include "battle/core/world/FrameController.h"

namespace Battle {

struct SituationController::Situations {
    explicit Situations(ActorContainer& actors)
        : MonsterKill(actors), SummonerDamage(actors), TurnSkip(actors), StageEnd(actors),
          WinAvailable(actors), FirstComboActionActivate(actors), FirstSkillMarking(actors) {}

    MonsterKillSituation MonsterKill;
    SummonerDamageSituation SummonerDamage;
    TurnSkipSituation TurnSkip;
    StageEndSituation StageEnd;
    WinAvailableSituation WinAvailable;
    FirstComboActionActivateSituation FirstComboActionActivate;
    FirstSkillMarkingSituation FirstSkillMarking;
};

namespace {

// Plays the first that is armed; the others have missed their moment.
void PlayFirstOf(std::initializer_list<AbstractSituation*> situations) {
    // The order of the list is the priority. If the first and second are both armed, the first
    // plays and the second is disarmed, so it cannot turn up at a later moment. An unarmed one
    // does not use up the turn, as the exchange runs only after CanActivate holds.
    bool played = false;
    for (AbstractSituation* situation : situations) {
        if (situation->CanActivate() && !std::exchange(played, true))
            situation->Activate();
        situation->SkipByPriority();
    }
}

}

// Both are defined here because the unique_ptr needs the full Situations type to destroy it.
SituationController::SituationController() = default;
SituationController::~SituationController() = default;

void SituationController::Init(ActorContainer& actorContainer) {
    _situations = std::make_unique<Situations>(actorContainer);
}

void SituationController::SetSimulatedSitautions(std::vector<Common::Simulation::SituationInfo> situations) {
    // Replaces the former list, so frames of an earlier shot cannot play any more.
    _situationInfos = std::move(situations);
}

void SituationController::FixedStep() {
    // The frame must match exactly: one already past when the list arrives is not made up for.
    for (const auto& [type, frame] : _situationInfos)
        if (type == Common::Types::SituationType::FirstSkillMarking &&
            frame == FrameController::Instance()->FrameCount)
            _situations->FirstSkillMarking.Activate();
}

void SituationController::OnChangeTurn(TeamType team, bool skipped) {
    _situations->MonsterKill.OnChangeTurn(team);
    _situations->SummonerDamage.OnChangeTurn(team);
    _situations->TurnSkip.OnChangeTurn(team, skipped);
    _situations->StageEnd.OnChangeTurn();
    _situations->FirstComboActionActivate.OnChangeTurn();
    PlayFirstOf({&_situations->TurnSkip, &_situations->SummonerDamage});
}

void SituationController::OnSkillCasting(Engine::Ref<Actor> summoner, int deadlySkillCost) {
    _situations->WinAvailable.OnSkillCasting(summoner, deadlySkillCost);
    PlayFirstOf({&_situations->WinAvailable});
}

void SituationController::CleanUp(TeamType team) {
    _situations->SummonerDamage.CleanUp(team);
    // The kills are armed in TurnEnd, so a damage comment comes at this point and a kill comment
    // there.
    PlayFirstOf({&_situations->SummonerDamage, &_situations->MonsterKill});
}

void SituationController::TurnEnd() {
    _situations->MonsterKill.OnTurnEnd();
    PlayFirstOf({&_situations->SummonerDamage, &_situations->MonsterKill});
}

void SituationController::OnStageEnd(TeamType wonTeam) {
    _situations->StageEnd.OnStageEnd(wonTeam);
    PlayFirstOf({&_situations->StageEnd});
}

}
