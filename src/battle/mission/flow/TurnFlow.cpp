/*
 * Gives a mission step direct control over the pace of turns: holding or releasing the turn end,
 * waiting for a time or a turn change, handing the turn to a monster, switching input. Kinds that
 * act at once do so in OnInit and call Clear there, while those that wait leave Clear to an event
 * handler or a coroutine. The OnlyFail kinds act from OnClearStep instead and do not call Clear
 * themselves.
 */
#include "battle/arena/ArenaEntity.h"
#include "battle/core/actors/Actor.h"
#include "battle/core/actors/ActorContainer.h"
#include "battle/mission/steps/StepController.h"
#include "foundation/core/Debug.h"
#include "foundation/events/EventSystem.h"

// Kinds that pace the battle by hand. What they switch stays so after they have gone.
namespace Battle::ConditionClass {

using namespace Engine;

class PuzzleModeStart final : public AbstractCondition {
    ConditionDescInfo GetDesc() const override { return {"퍼즐모드 첫번째 Step에 넣어줘야 한다."}; }

    void OnInit() override {
        Events::Send(Event::OnInGameInfoShowMotion);
        // When the turn can end already there is nothing to release, so the condition clears at
        // once and neither listens nor touches the hold.
        if (stepController->TurnEndAvailable())
            return Clear();
        // Listening starts before the release, so a turn change set off by the release itself
        // would still be heard.
        Hear(Event::OnChangeTurn, &PuzzleModeStart::Clear);
        OnStopTurnEnd(false);
    }
};
CONDITION_KIND(PuzzleModeStart)

class PuzzleModeEnd final : public AbstractCondition {
public:
    PuzzleModeEnd() : AbstractCondition(ConditionType::OnlyFail) {}

private:
    ConditionDescInfo GetDesc() const override { return {"퍼즐모드 마지막 Step에 넣어줘야 한다."}; }

    void OnClearStep() override {
        AbstractCondition::OnClearStep();
        OnStopTurnEnd(true);
    }
};
CONDITION_KIND(PuzzleModeEnd)

class ProcessTurnEnd final : public AbstractCondition {
    ConditionDescInfo GetDesc() const override { return {"TurnEnd를 진행한다."}; }

    void OnInit() override {
        // The release goes out before Clear, so whatever reacts to the clearing finds it already
        // sent.
        OnStopTurnEnd(false);
        Clear();
    }
};
CONDITION_KIND(ProcessTurnEnd)

class ProcessTurnEndWhenClear final : public AbstractCondition {
public:
    ProcessTurnEndWhenClear() : AbstractCondition(ConditionType::OnlyFail) {}

private:
    ConditionDescInfo GetDesc() const override { return {"현재 Step이 Clear 됐을 때, TurnEnd를 진행한다."}; }

    void OnClearStep() override {
        AbstractCondition::OnClearStep();
        OnStopTurnEnd(false);
    }
};
CONDITION_KIND(ProcessTurnEndWhenClear)

class ProcessChangeTurn final : public AbstractCondition {
    ConditionDescInfo GetDesc() const override { return {"다음 턴이 시작될 때까지 기다린다."}; }

    void OnInit() override { Hear(Event::OnChangeTurn, &ProcessChangeTurn::OnChangeTurn); }

    void OnChangeTurn() {
        Debug::Log("ProcessChangeTurn, OnChangeTurn");
        Clear();
    }
};
CONDITION_KIND(ProcessChangeTurn)

class Delay final : public AbstractCondition, public IStartableCondition {
    ConditionDescInfo GetDesc() const override {
        return {"N초 기다린다.", ParamList{{"시간", ParamType::Time, ValueType::Float}}};
    }

    void OnInit() override { _time = ParamParser::GetFloat(param, ParamType::Time); }

    // Needs OnInit to have run, since _time is read there and is 0 until then. The coroutine gives
    // up control for that many seconds and clears only once it is resumed.
    Routine Start() override {
        co_yield Seconds{_time};
        Clear();
    }

    float _time = 0;
};
CONDITION_KIND(Delay)

class BeginTurnMonster final : public AbstractCondition {
    ConditionDescInfo GetDesc() const override {
        return {"대상 Index 몬스터를 BeginTurn 시킨다",
                ParamList{{"Index", ParamType::Index, ValueType::Int}}};
    }

    void OnInit() override {
        const auto& monsters = actorContainer->GetMonsters(MyTeam());
        const int index = ParamParser::GetInt(param, ParamType::Index);
        // With three monsters the indices 0 to 2 pass, while -1 and 3 throw. std::ssize is signed,
        // so a negative index is not turned into a huge unsigned one in the comparison.
        if (index < 0 || index >= std::ssize(monsters))
            throw IndexError(fmt::format("The player has no monster at index {}", index));
        // The index is only a place in the list as it is now; the arena is given the monster's
        // serial.
        stepController->ArenaEntity().ChangeShotActor(monsters[index]->Serial());
        Clear();
    }
};
CONDITION_KIND(BeginTurnMonster)

// The next step frees the input again.
class BlockShotInput final : public AbstractCondition {
    ConditionDescInfo GetDesc() const override {
        return {"몬스터 조작 가능 여부를 제어한다.",
                ParamList{{"가능 여부", ParamType::Enable, ValueType::Bool}}};
    }

    void OnInit() override {
        stepController->BlockInput(ParamParser::GetBool(param, ParamType::Enable));
        Clear();
    }
};
CONDITION_KIND(BlockShotInput)

}
