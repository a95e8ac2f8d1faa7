/*
 * Turns summoner deaths, the loss of all monsters and used-up turn limits into an end, a reset or
 * a cleared condition. The rules are set up in OnInit and then driven by events, for the larger
 * part OnTurnEndAvailable and OnChangeTurn, so a death is often judged at the next such event and
 * not in the instant it happens. Where both summoners may be down together, the order of the tests
 * decides the result, and it differs between the rules.
 */
#include "battle/arena/ArenaEntity.h"
#include "battle/core/actors/ActorContainer.h"
#include "battle/mission/steps/DeathWatcher.h"
#include "battle/mission/steps/PassTurn.h"
#include "battle/mission/steps/StepController.h"
#include "foundation/events/battle/TurnEvents.h"

// When a mission is won, lost or put back to an earlier step. The turns of both sides count as turns.
namespace Battle::ConditionClass {

using namespace Engine;

namespace {

constexpr std::string_view NoEnemySummoner = "Enemy summoner not found!";

// A summoner that does not exist is not down, so a mission without one does not end or reset on
// that account.
bool IsDown(Ref<Actor> summoner) {
    return summoner && summoner->IsDead();
}

}

class ClearInNTurn final : public AbstractCondition {
    ConditionDescInfo GetDesc() const override {
        return {"N턴안에 스텝을 클리어 하지 못하면, Mission 실패한다.",
                ParamList{{"제한 턴", ParamType::Count, ValueType::Int}}};
    }

    void OnInit() override {
        TurnCount = ParamParser::GetInt(param, ParamType::Count);
        Hear(Event::OnTurnEndAvailable, &ClearInNTurn::OnTurnEndAvailable);
    }

    void OnTurnEndAvailable() {
        // The count drops before it is compared: a limit of 3 goes to 2, 1 and 0, and the third
        // event fails the mission. A limit of 0 or less fails at the first.
        if (--TurnCount <= 0)
            OnEndMission(EndMissionType::Fail);
    }

    int TurnCount = 0; // left
};
CONDITION_KIND(ClearInNTurn)

class ClearInNTurnOrReset final : public AbstractCondition {
public:
    ClearInNTurnOrReset() : AbstractCondition(ConditionType::OnlyFail) {}

private:
    ConditionDescInfo GetDesc() const override {
        return {
            "N턴안에 스텝을 클리어 하지 못하면, 특정 스텝으로 리셋한다.",
            ParamList{{"제한 턴", ParamType::Count, ValueType::Int},
                      {"리셋할 스텝의 Index, 없으면 현재 스텝", ParamType::StepIndex, ValueType::Int, true}}};
    }
    void AddStepText(StepText& text) const override { text.Arguments.push_back(std::to_string(TurnCount)); }

    void OnInit() override {
        TurnCount = ParamParser::GetInt(param, ParamType::Count);
        // Worked out once at the start, so the later reset goes to the step that was meant then.
        _resetStepIndex = stepController->StepNamedBy(param);
        Hear(Event::OnChangeTurn, &ClearInNTurnOrReset::OnChangeTurn);
    }

    void OnChangeTurn() {
        // With a limit of 2 the first turn change leaves 1 and the second resets.
        if (--TurnCount <= 0)
            OnResetMission(_resetStepIndex);
    }

    int TurnCount = 0; // left
    int _resetStepIndex = 0;
};
CONDITION_KIND(ClearInNTurnOrReset)

class KillSummoner final : public AbstractCondition {
    ConditionDescInfo GetDesc() const override {
        return {"적 소환사를 죽이면 미션 Clear, 내 소환사가 죽으면 미션 Fail."};
    }

    void OnInit() override { Hear(Event::OnTurnEndAvailable, &KillSummoner::OnTurnEndAvailable); }

    void OnTurnEndAvailable() {
        const Ref<Actor> enemy = actorContainer->GetSummoner(EnemyTeam());
        // The player's own summoner is looked at first, so when both have fallen the mission is
        // failed and not cleared.
        if (IsDown(actorContainer->GetSummoner(MyTeam())))
            OnEndMission(EndMissionType::Fail);
        else if (!enemy)
            LogError(NoEnemySummoner);
        else if (enemy->IsDead())
            OnEndMission(EndMissionType::Clear);
    }
};
CONDITION_KIND(KillSummoner)

class EndMissionIfSummonerDead final : public AbstractCondition, public IStartableCondition {
public:
    EndMissionIfSummonerDead() : AbstractCondition(ConditionType::OnlyFail) {}

private:
    ConditionDescInfo GetDesc() const override {
        return {"적 소환사가 죽으면 TurnEnd를 멈추고 미션을 Clear 한다."};
    }

    void OnInit() override {
        // Kept from the start of the step; the later checks ask this same actor and do not look it
        // up again.
        _enemySummoner = actorContainer->GetSummoner(EnemyTeam());
        Hear(Event::OnTurnEndAvailable, &EndMissionIfSummonerDead::Check);
    }

    Routine Start() override {
        // The first check comes one frame after the start and needs no event, so a summoner that
        // is already dead ends the mission without waiting for a turn to run out.
        co_yield NextFrame{};
        if (!_enemySummoner)
            LogError(NoEnemySummoner);
        // Harmless after the error above, since a null summoner does not count as down.
        Check();
    }

    void Check() {
        if (!IsDown(_enemySummoner))
            return;
        // The hold is sent first, so that whatever the end of the mission sets off finds it in
        // place.
        OnStopTurnEnd(true);
        OnEndMission(EndMissionType::Clear);
    }

    Ref<Actor> _enemySummoner;
};
CONDITION_KIND(EndMissionIfSummonerDead)

class ResetWhenMyMonstersAllDeadOrSummonerDead final : public DeathWatcher {
public:
    ResetWhenMyMonstersAllDeadOrSummonerDead() : DeathWatcher(ConditionType::OnlyFail) {}

private:
    ConditionDescInfo GetDesc() const override {
        return {"내 몬스터가 다 죽거나 내 소환사가 죽으면 Step을 리셋한다."};
    }

    void OnInit() override {
        AddLivingMonsters(MyTeam());
        AddTarget(actorContainer->GetSummoner(MyTeam()));
    }

    void OnTargetDead(ActorBase& actor) override {
        // The summoner is a target as well, so asking for any target at all would not tell whether
        // the monsters are gone. The test relies on the fallen monster being off the list by the
        // time this runs.
        if (actor.IsSummoner() || !HasMonsterTargets())
            OnResetMission(stepController->CurrentStepIndex());
    }
};
CONDITION_KIND(ResetWhenMyMonstersAllDeadOrSummonerDead)

// A fight that is played until the player wins it.
class PracticeFight final : public AbstractCondition {
    ConditionDescInfo GetDesc() const override {
        return {"모의 전투. 내 소환사가 죽으면 Step 리셋, 적 소환사 죽으면 Condition Clear.",
                ParamList{{"실패시 리셋할 StepIndex, 입력안할 시 현재 StepIndex.", ParamType::StepIndex,
                           ValueType::Int, true}}};
    }

    void OnInit() override {
        _startTeam = stepController->ArenaEntity().CurrentTurnTeam();
        _resetStepIndex = stepController->StepNamedBy(param);
        Hear(Event::OnTurnEndAvailable, &PracticeFight::OnTurnEndAvailable);
        Hear(Event::OnChangeTurn, &PracticeFight::OnChangeTurn);
    }

    void OnTurnEndAvailable() {
        const Ref<Actor> enemy = actorContainer->GetSummoner(EnemyTeam());
        const Ref<Actor> mine = actorContainer->GetSummoner(MyTeam());
        if (!enemy || !mine) {
            LogError(!enemy ? NoEnemySummoner : "mySummoner not found!");
        } else if (enemy->IsDead()) {
            // The enemy is tested before the player's own summoner, so a fight in which both fall
            // counts as won, unlike in KillSummoner.
            Clear();
        } else if (mine->IsDead()) {
            OnResetMission(_resetStepIndex);
            OnStopTurnEnd(true);
        }
    }

    // The next try is to begin with the side that began this one.
    void OnChangeTurn(const Events::OnChangeTurnParam& turn) {
        // While the own summoner stands, turn changes are of no interest. Once a turn has been
        // passed the check is skipped, so the reset below follows in any case.
        if (!_isTurnPassed && !IsDown(actorContainer->GetSummoner(MyTeam())))
            return;
        // Say the player began. If the change brings the player's turn, the reset comes at once;
        // if it brings the enemy's turn, that turn is passed and the next change resets.
        if (_isTurnPassed || (turn.Team == MyTeam() && turn.Team == _startTeam))
            return OnResetMission(_resetStepIndex);
        // Set before the turn is passed, so a turn change raised from within PassTurn leads to the
        // reset and not to a second pass.
        _isTurnPassed = true;
        PassTurn(*this, stepController->ArenaEntity());
    }

    TeamType _startTeam{};
    int _resetStepIndex = 0;
    bool _isTurnPassed = false;
};
CONDITION_KIND(PracticeFight)

}
