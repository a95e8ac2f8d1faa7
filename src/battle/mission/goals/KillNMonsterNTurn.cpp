/*
 * Keeps a sliding window of kills per turn for one team and clears when their sum reaches the
 * wanted number. Kills gather in _turnKills as deaths are reported and move into _killCounts when
 * that team's turn can end, where the sum is tested. The message line is written anew at each
 * start of the team's turn, so it shows the sum from the turns before.
 */
#include "battle/arena/ArenaEntity.h"
#include "battle/core/actors/Actor.h"
#include "battle/core/actors/ActorContainer.h"
#include "battle/mission/steps/StepController.h"
#include "battle/mission/steps/TimedMessage.h"
#include "foundation/events/battle/MonsterEvents.h"
#include "foundation/events/battle/TurnEvents.h"
#include "ui/Widgets.h"

#include <deque>
#include <numeric>

namespace Battle::ConditionClass {

using namespace Engine;

// So many kills within any so many turns of one side, with a line that counts along.
class KillNMonsterNTurn final : public TimedMessage {
    ConditionDescInfo GetDesc() const override {
        return {"메세지를 출력한다.",
                ParamList{{"UI 출력 여부", ParamType::Enable, ValueType::Bool},
                          {"Kill 체크할 팀, ex) Black 인 경우 Black 팀이 킬한 것을 체크함", ParamType::Team,
                           ValueType::TeamType, true},
                          {"[0] 몇 턴 동안 체크할 것인지, [1] 체크할 킬 수 (몬스터 킬 수만 체크함)",
                           ParamType::Count, ValueType::Int, true},
                          {"Locale", ParamType::Locale, ValueType::String},
                          {"딜레이 시간", ParamType::DelayTime, ValueType::Float},
                          {"출력 시간", ParamType::Time, ValueType::Float},
                          {"[Additional]샷 쏘면 없앨지?[RemoveOnShot]", ParamType::Additional,
                           ValueType::String, true},
                          {"출력 위치", ParamType::Position, ValueType::Vector3, true}}};
    }

    void OnInit() override {
        TimedMessage::OnInit();
        const std::vector<int> counts = ParamParser::GetIntAll(param, ParamType::Count);
        // The first number is the length of the window in turns, the second the kills needed. With
        // fewer than two the condition hears no events and so counts nothing.
        if (counts.size() < 2)
            return LogError("Count 파라미터가 부족함");
        _enable = ParamParser::GetBool(param, ParamType::Enable);
        _maxTurnCount = counts[0];
        _maxKillCount = counts[1];
        _team = HasParam(ParamType::Team) ? ParamParser::GetTeam(param) : TeamType::Black;
        _turnTeam = stepController->ArenaEntity().CurrentTurnTeam();
        Hear(Event::OnDead, &KillNMonsterNTurn::OnDead);
        Hear(Event::OnChangeTurn, &KillNMonsterNTurn::OnChangeTurn);
        Hear(Event::OnTurnEndAvailable, &KillNMonsterNTurn::OnTurnEndAvailable);
    }

    void OnRelease() override { Hide(); }

    void OnDead(const Events::OnDeadParam& dead) {
        // A kill is recognised by the victim: any monster that is not of _team counts, whoever
        // struck it. One that dies in the other side's turn is kept too and goes into the team's
        // next entry.
        if (const Ref<Actor> monster = actorContainer->GetMonster(dead.Serial);
            monster && monster->Team() != _team)
            ++_turnKills;
    }

    void OnChangeTurn(const Events::OnChangeTurnParam& turn) {
        // Remembered because the handler for the turn's end is not told whose turn it is.
        _turnTeam = turn.Team;
        if (_turnTeam == _team)
            Show();
    }

    void OnTurnEndAvailable() {
        if (_turnTeam != _team)
            return;
        // Takes the kills of this turn and sets the counter to 0 for the next in one go.
        _killCounts.push_back(std::exchange(_turnKills, 0));
        // Set before Clear, so that a Hide reached through Clear already knows the goal is met and
        // leaves the line.
        _ended = Kills() >= _maxKillCount;
        if (_ended)
            Clear();
        else if (std::ssize(_killCounts) >= _maxTurnCount)
            _killCounts.pop_front();
    }

    int Kills() const { return std::reduce(_killCounts.begin(), _killCounts.end()); }

    void Show() override {
        if (_enable)
            ShowLine(UI2::Translate(_localeKey, _maxTurnCount, _maxKillCount, Kills()));
    }

    // The line of a goal that is reached stays until another takes its place.
    void Hide() override {
        if (!_ended)
            HideLine();
    }

    bool _enable = false;
    TeamType _team{};
    TeamType _turnTeam{};
    int _maxTurnCount = 0;
    int _maxKillCount = 0;
    std::deque<int> _killCounts; // of the turns that still count
    int _turnKills = 0;
    bool _ended = false;
};
CONDITION_KIND(KillNMonsterNTurn)

}
