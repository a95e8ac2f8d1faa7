/*
 * Watches the summoner of a chosen team and, once it is dead, carries out the one action named in
 * the parameters. Team, action and step are read in OnInit, and both the death signal and the
 * check at the turn's end lead to the same OnSummonerDead.
 */
#include "battle/core/actors/ActorContainer.h"
#include "battle/mission/steps/ActorWatcher.h"
#include "battle/mission/steps/StepController.h"

namespace Battle::ConditionClass {

// Resets or ends the mission when a side's summoner falls.
class WhenSummonerDead final : public ActorWatcher {
public:
    WhenSummonerDead() : ActorWatcher(ConditionType::OnlyFail) {}

private:
    ConditionDescInfo GetDesc() const override {
        return {"내 소환사가 죽으면 지정된 Step 으로 리셋한다.",
                ParamList{{"어떤 팀 소환사가 죽었을 때 실행할 것 인지", ParamType::Team, ValueType::TeamType},
                          {"[Additional] Reset, Clear, Fail, Exit", ParamType::Additional, ValueType::String},
                          {"실패시 리셋할 StepIndex, 입력안할 시 현재 StepIndex.", ParamType::StepIndex,
                           ValueType::Int, true}}};
    }

    void OnInit() override {
        _targetSummoner = actorContainer->GetSummoner(ParamParser::GetTeam(param));
        _resetStepIndex = stepController->StepNamedBy(param);
        _action = ParamParser::GetString(param, ParamType::Additional);
        // Without a summoner there is nothing to wait for, so neither handler is registered.
        if (!_targetSummoner)
            return;
        Hear(Event::OnTurnEndAvailable, &WhenSummonerDead::OnTurnEndAvailable);
        Watch(_targetSummoner, &ActorBase::OnDead, {this, &WhenSummonerDead::OnSummonerDead});
    }

    void OnTurnEndAvailable() {
        // Also covers a summoner that was dead before the watch began, whose death signal has
        // already passed.
        if (_targetSummoner && _targetSummoner->IsDead())
            OnSummonerDead();
    }

    void OnSummonerDead() {
        // The words must match exactly, capitals included. With any other text, such as "reset",
        // the death has no effect.
        if (_action == "Reset")
            OnResetMission(_resetStepIndex);
        else if (_action == "Clear")
            OnEndMission(EndMissionType::Clear);
        else if (_action == "Fail")
            OnEndMission(EndMissionType::Fail);
        else if (_action == "Exit")
            OnEndMission(EndMissionType::Exit);
    }

    Engine::Ref<Actor> _targetSummoner;
    int _resetStepIndex = 0;
    std::string _action;
};
CONDITION_KIND(WhenSummonerDead)

}
