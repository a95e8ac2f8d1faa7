/*
 * Declares mission conditions that mostly carry just a description and a factory maker. Unless a
 * kind overrides OnInit, the one from ServerSideCondition reports it cleared while Init is still
 * running, so its step is not held up. ApplyRuleInfo is the exception: it does work here and then
 * reports by itself.
 */
#include "battle/arena/ArenaEntity.h"
#include "battle/core/world/RuleMaker.h"
#include "battle/mission/steps/StepController.h"

// The server brings in the player's deck, and sets rules and turn order. Of all that, the client has only the
// rule to follow.
namespace Battle::ConditionClass {

class SummonDeckMonsters final : public ServerSideCondition {
    // Private here, yet callable through the public virtual of AbstractCondition, which is how
    // GetAllDescs reaches it.
    ConditionDescInfo GetDesc() const override {
        return {"[ServerSide]대상 팀의 덱에 있는 몬스터들을 소환한다.",
                ParamList{{"팀", ParamType::Team, ValueType::TeamType}}};
    }
};
CONDITION_KIND(SummonDeckMonsters)

class SummonDeckSummoner final : public ServerSideCondition {
    ConditionDescInfo GetDesc() const override {
        return {"[ServerSide]대상 팀의 덱에 있는 소환사를 소환한다.",
                ParamList{{"팀", ParamType::Team, ValueType::TeamType}}};
    }
};
CONDITION_KIND(SummonDeckSummoner)

class UseDeckSkills final : public ServerSideCondition {
    ConditionDescInfo GetDesc() const override {
        return {"[ServerSide]대상 팀의 덱에 있는 스킬을 가지고 게임한다.",
                ParamList{{"팀", ParamType::Team, ValueType::TeamType}}};
    }
};
CONDITION_KIND(UseDeckSkills)

class SummonMonsterByClientParam final : public ServerSideCondition {
    ConditionDescInfo GetDesc() const override { return {"소환할 몬스터 선택"}; }
};
CONDITION_KIND(SummonMonsterByClientParam)

class SummonerActionEnable final : public ServerSideCondition {
    ConditionDescInfo GetDesc() const override {
        return {"[ServerSide]소환사 액션 사용 여부를 설정한다.",
                ParamList{{"소환사 액션 대상 팀", ParamType::Team, ValueType::TeamType},
                          {"사용 여부", ParamType::Enable, ValueType::Bool}}};
    }
};
CONDITION_KIND(SummonerActionEnable)

class TurnSequence final : public ServerSideCondition {
    // The trailing true marks a parameter as optional, so a stage may give a team, the additional
    // word, both or neither.
    ConditionDescInfo GetDesc() const override {
        return {"[ServerSide]턴 진행 순서를 변경한다.",
                ParamList{{"일방적 진행할거면 입력", ParamType::Team, ValueType::TeamType, true},
                          {"[Additional]순서대로 턴 진행할거면[Sequential]입력", ParamType::Additional,
                           ValueType::String, true}}};
    }
};
CONDITION_KIND(TurnSequence)

class StopOnlyPlayerTurn final : public ServerSideCondition {
public:
    // OnlyFail sets the lowest bit of the type, so BlocksStep() is false and the step does not
    // wait. The inherited OnInit still reports it cleared.
    StopOnlyPlayerTurn() : ServerSideCondition(ConditionType::OnlyFail) {}

private:
    ConditionDescInfo GetDesc() const override {
        return {"[ServerSide]턴 진행 순서를 순서대로(적, 나 한턴 씩) 진행되도록 한다."};
    }
};
CONDITION_KIND(StopOnlyPlayerTurn)

class ApplyRuleInfo final : public ServerSideCondition {
    ConditionDescInfo GetDesc() const override {
        return {"[ServerSide]RuleInfo의 Rule을 적용한다.",
                ParamList{{"RuleInfo의 Id", ParamType::Id, ValueType::String}}};
    }

    // Replaces the OnInit that would only clear, so it has to call Clear() itself. The rule goes
    // in first, because the report runs the maker's code at once.
    void OnInit() override {
        RuleMaker::ApplyRule(stepController->ArenaEntity().StatusController(),
                             ParamParser::GetString(param, ParamType::Id));
        Clear();
    }
};
CONDITION_KIND(ApplyRuleInfo)

}
