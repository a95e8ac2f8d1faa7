/*
 * Steers the computer opponent through the AI held by the step controller. A shot is made in two
 * moves that must keep their order: SetShotInfo says who shoots and where, then DoShot carries it
 * out. EnemyShot does this once with values from the script, while EnemyAutoPlay does it on the
 * opponent's turns for as long as it listens. The AI's list of shot infos links the two, since
 * EnemyAutoPlay holds back when something is already in it.
 */
#include "battle/ai/AbstractAI.h"
#include "battle/ai/shots/ShotCommand.h"
#include "battle/core/actors/ActorContainer.h"
#include "battle/mission/steps/FindById.h"
#include "battle/mission/steps/StepController.h"
#include "engine/math/Random.h"
#include "engine/math/Vectors.h"
#include "foundation/core/Debug.h"
#include "foundation/events/battle/TurnEvents.h"

// Kinds that tell the mission's computer opponent what to do. Only a TutorialAI heeds all of them.
namespace Battle::ConditionClass {

using namespace Engine;

class EnemyShot final : public AbstractCondition, public IStartableCondition {
    ConditionDescInfo GetDesc() const override {
        return {"적이 지정된 몬스터와 스킬로 샷을 한다",
                ParamList{{"쏠 몬스터 Id", ParamType::MonsterId, ValueType::Int},
                          {"쏠 방향", ParamType::Direction, ValueType::Vector3},
                          {"사용할 예약 스킬 Id(여러개 넣을 수 있음)", ParamType::SkillId, ValueType::Int},
                          {"쏠 때까지 기다릴 시간", ParamType::DelayTime, ValueType::Float},
                          {"[Additional]샷 예약만 할지 여부(OnlyReserve)", ParamType::Additional,
                           ValueType::String, true}}};
    }

    Routine Start() override {
        const Ref<AbstractAI> ai = stepController->AI();
        const int id = ParamParser::GetInt(param, ParamType::MonsterId);
        // The id is looked up among the monsters of the AI's own team, and a miss throws before
        // any shot info is set.
        const Ref<Actor> shooter = FindById(actorContainer->GetMonsters(ai->Team()), id);
        if (!shooter)
            throw KeyNotFoundError(fmt::format("Monster not found, Id : {}", id));
        ai->SetShotInfo({.ShotMonsterSerial = shooter->Serial(),
                         .Direction = ParamParser::GetVector3(param, ParamType::Direction).Convert(),
                         .ReserveSkillIds = ParamParser::GetIntAll(param, ParamType::SkillId),
                         .DragTime = 1});
        // With OnlyReserve the shot info is left with the AI, DoShot is not called and DelayTime
        // is not read. Otherwise the pause comes between setting the info and shooting.
        if (!HasSwitch("OnlyReserve")) {
            co_yield Seconds{ParamParser::GetFloat(param, ParamType::DelayTime)};
            ai->DoShot();
        }
        Clear();
    }
};
CONDITION_KIND(EnemyShot)

class ChangeAILogic final : public AbstractCondition {
    ConditionDescInfo GetDesc() const override {
        return {"적 AI 로직을 변경한다.",
                ParamList{{"AI로직 Id. 프로그램팀에 문의", ParamType::Id, ValueType::String}}};
    }

    void OnInit() override {
        ShotCommand::Set(ParamParser::GetString(param, ParamType::Id), stepController->AI());
        Clear();
    }
};
CONDITION_KIND(ChangeAILogic)

class EnemyAutoPlay final : public AbstractCondition {
public:
    // Clear is never called here: the kind goes on answering turns instead of being fulfilled.
    EnemyAutoPlay() : AbstractCondition(ConditionType::OnlyFail) {}

private:
    ConditionDescInfo GetDesc() const override {
        return {"적 AI가 지금부터 알아서 플레이 한다(스킬은 안씀;)",
                ParamList{{"Shot Delay Time", ParamType::DelayTime, ValueType::Float}}};
    }

    void OnInit() override {
        // DelayTime serves as the drag time of the shots made on later turns, not as a pause
        // before them.
        _dragTime = ParamParser::GetFloat(param, ParamType::DelayTime);
        Hear(Event::OnChangeTurn, &EnemyAutoPlay::OnChangeTurn);
        // The turn may already be the opponent's when this kind starts, and its OnChangeTurn has
        // then gone by. That turn is played here, in a random direction with y at 0 and no drag
        // time.
        if (const Ref<Actor> shooter = actorContainer->CurrentTurnActor(); shooter && MayShoot(*shooter))
            Shoot(*shooter, {Random::Float(-1, 1), 0, Random::Float(-1, 1)}, 0);
    }

    void OnChangeTurn(const Events::OnChangeTurnParam& turn) {
        if (turn.Team == MyTeam() || turn.SkipTurn)
            return;
        const Ref<Actor> shooter = actorContainer->CurrentTurnActor();
        if (!shooter)
            Debug::Log("EnemyAutoPlay OnChangeTurn, CurrentTurnActor is null.");
        else if (MayShoot(*shooter))
            Shoot(*shooter, TowardAnyOpponent(*shooter), _dragTime);
    }

    bool MayShoot(const Actor& shooter) const {
        // A shot info that is already waiting, for instance from EnemyShot with OnlyReserve, is
        // not overwritten.
        return shooter.Team() == EnemyTeam() && stepController->AI()->GetShotInfos().empty();
    }

    glm::vec3 TowardAnyOpponent(const Actor& shooter) const {
        const auto& targets = actorContainer->GetActors(MyTeam());
        if (targets.empty())
            return -Forward;
        // A shooter at (0, 0, 0) and a target at (3, 0, 4) give (0.6, 0, 0.8). With no target
        // there is nothing to aim at, so a fixed direction is used above.
        return Normalise(Random::Pick(targets)->Position() - shooter.Position());
    }

    void Shoot(const Actor& shooter, glm::vec3 direction, float dragTime) const {
        const Ref<AbstractAI> ai = stepController->AI();
        ai->SetShotInfo(
            {.ShotMonsterSerial = shooter.Serial(), .Direction = direction, .DragTime = dragTime});
        ai->DoShot();
    }

    float _dragTime = 0;
};
CONDITION_KIND(EnemyAutoPlay)

}
