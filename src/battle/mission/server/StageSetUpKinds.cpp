/*
 * Declares server conditions for turns, revival and the field, some of which also act on the
 * client. Kinds without an OnInit of their own clear during Init. Those that override it must
 * either call Clear() or be of type OnlyFail, or else their step would wait for them without end.
 * The client work goes through the arena of stepController, so these kinds need a mission.
 */
#include "battle/arena/ArenaEntity.h"
#include "battle/core/controllers/MonsterLifeCycleController.h"
#include "battle/mission/steps/PassTurn.h"
#include "battle/mission/steps/StepController.h"
#include "battle/mission/steps/SwitchRevival.h"
#include "foundation/events/EventSystem.h"

// Kinds by which the server changes the field, the order of turns and the rules of revival. The client does
// only what it must know or send at once.
namespace Battle::ConditionClass {

class SetTurnSequentialInfo final : public ServerSideCondition {
public:
    // OnInit below never clears the condition, so the type must be one that its step does not wait
    // for.
    SetTurnSequentialInfo() : ServerSideCondition(ConditionType::OnlyFail) {}

private:
    ConditionDescInfo GetDesc() const override {
        return {"[ServerSide]앞으로 진행할 턴 시퀀셜 지정",
                ParamList{{"턴 진행할 팀", ParamType::Team, ValueType::TeamType},
                          {"시퀀셜 루프 ON/OFF", ParamType::Repeat, ValueType::Bool},
                          {"Force ON/OFF", ParamType::Force, ValueType::Bool},
                          {"StartIndex 시퀀셜의 몇 번째 인덱스부터 시작할 것 인지", ParamType::Index,
                           ValueType::Int}}};
    }

    // The flag is kept in a field because OnClearStep needs it again, long after the parameters
    // were read. Without force the client does nothing here.
    void OnInit() override {
        _force = ParamParser::GetBool(param, ParamType::Force);
        if (_force)
            PassTurn(*this, stepController->ArenaEntity());
    }

    void OnClearStep() override {
        // The base call passes the notice on to the sub-conditions; leaving it out would cut them
        // off. The event follows only if the turn was forced at Init.
        AbstractCondition::OnClearStep();
        if (_force)
            Events::Send(Event::OnChangeTurnToSetFirstTurn);
    }

    bool _force = false;
};
CONDITION_KIND(SetTurnSequentialInfo)

class ClearTurnSequentialInfo final : public ServerSideCondition {
    ConditionDescInfo GetDesc() const override { return {"[ServerSide]턴 시퀀셜 리셋 (기본 시퀀셜 사용)"}; }
};
CONDITION_KIND(ClearTurnSequentialInfo)

class ForceChangeTurn final : public ServerSideCondition {
    ConditionDescInfo GetDesc() const override {
        return {"[ServerSide]강제로 턴을 넘긴다(적 턴 -> 내 턴 | 내 턴 -> 적 턴)"};
    }

    // Passes the turn before reporting, since the report may already move the script on.
    void OnInit() override {
        PassTurn(*this, stepController->ArenaEntity());
        Clear();
    }
};
CONDITION_KIND(ForceChangeTurn)

class ReviveSystemEnable final : public ServerSideCondition {
    ConditionDescInfo GetDesc() const override {
        return {"[ServerSide]몬스터 부활 사용 여부를 설정한다.",
                ParamList{{"몬스터 부활 대상 팀", ParamType::Team, ValueType::TeamType},
                          {"사용 여부", ParamType::Enable, ValueType::Bool}}};
    }

    void OnInit() override {
        SwitchRevival(stepController->ArenaEntity(), ParamParser::GetTeam(param),
                      ParamParser::GetBool(param, ParamType::Enable));
        Clear();
    }
};
CONDITION_KIND(ReviveSystemEnable)

class RevivalCustomSetting final : public ServerSideCondition {
    ConditionDescInfo GetDesc() const override {
        return {"[ServerSide]부활 조건 상세 설정",
                ParamList{{"Revival Custom 사용 여부", ParamType::Enable, ValueType::Bool},
                          {"부활 조건 설정할 팀", ParamType::Team, ValueType::TeamType},
                          {"생존 몬스터가 몇 마리 미만일 때 부활 할 수 있는지, 최소 생존 몬스터 수 이상 "
                           "몬스터가 존재하는 경우 부활 안 함.",
                           ParamType::Count, ValueType::Int},
                          {"한 턴에 부활할 수 있는 최대 몬스터 수.", ParamType::Count, ValueType::Int}}};
    }

    // Both numbers share the type Count, so only their order in the script tells them apart: the
    // first is the minimum of living monsters, the second the most revivals in a turn. Counts of 3
    // and 1 give AliveMonsterMinCount 3 and RevivingCountOnTheTurn 1.
    void OnInit() override {
        const TeamType team = ParamParser::GetTeam(param);
        const std::vector<int> counts = ParamParser::GetIntAll(param, ParamType::Count);
        auto& rules = stepController->ArenaEntity().LifeCycle().Info(team);
        rules.Team = team;
        // With fewer than two counts the custom rules stay off even if the script enables them,
        // and the numbers set earlier are left as they were.
        rules.CustomRevivalEnable = ParamParser::GetBool(param, ParamType::Enable) && counts.size() >= 2;
        if (counts.size() >= 2) {
            rules.AliveMonsterMinCount = counts[0];
            rules.RevivingCountOnTheTurn = counts[1];
        }
        Clear();
    }
};
CONDITION_KIND(RevivalCustomSetting)

class RemoveExistMonsters final : public ServerSideCondition {
public:
    // Needed with the empty OnInit below, which keeps the inherited one from clearing the
    // condition: nothing here ever reports it, so the step must not wait.
    RemoveExistMonsters() : ServerSideCondition(ConditionType::OnlyFail) {}

private:
    ConditionDescInfo GetDesc() const override {
        return {"[ServerSide]현재 소환된 몬스터들을 전부 삭제한다."};
    }
    void OnInit() override {} // it stays with its step
};
CONDITION_KIND(RemoveExistMonsters)

class RemoveWalls final : public ServerSideCondition {
    ConditionDescInfo GetDesc() const override {
        // An empty list says that the kind takes no parameters; a description without a list
        // leaves NeedParams unset.
        return {"[ServerSide]현재 생성되있는 벽들을 제거한다.", ParamList{}};
    }
};
CONDITION_KIND(RemoveWalls)

class ChangeEntityPositionIfExists final : public ServerSideCondition {
    ConditionDescInfo GetDesc() const override {
        return {"[ServerSide]대상이 있을 경우, 위치를 변경한다.",
                ParamList{{"팀", ParamType::Team, ValueType::TeamType},
                          {"Id", ParamType::Id, ValueType::Int},
                          {"위치", ParamType::Position, ValueType::Vector2}}};
    }
};
CONDITION_KIND(ChangeEntityPositionIfExists)

}
