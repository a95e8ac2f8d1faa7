/*
 * Counts down activations of one sort of action by monsters of the player's team and clears at the
 * last one. The shared template does the reading, listening and counting; each final class only
 * supplies the event and its record type.
 */
#include "battle/core/actors/Actor.h"
#include "battle/core/actors/ActorContainer.h"
#include "battle/mission/steps/AbstractCondition.h"
#include "foundation/events/battle/MonsterEvents.h"

// Goals that count what the player's monsters do.
namespace Battle::ConditionClass {

using namespace Engine;

// Record must be the type sent with the event given to CountThose, and needs a Serial that names
// the acting monster.
template <class Record>
class ActivateNActions : public AbstractCondition {
public:
    void AddStepText(StepText& text) const override { text.Arguments.push_back(std::to_string(Count)); }

protected:
    void CountThose(Event activation) {
        Count = ParamParser::GetInt(param, ParamType::Count);
        Hear(activation, &ActivateNActions::OnActivate);
    }

private:
    void OnActivate(const Record& action) {
        const Ref<Actor> monster = actorContainer->GetMonster(action.Serial);
        // The tests run left to right, so an unknown monster or one of the other team leaves Count
        // alone. With Count 3 the values compared are 3, 2 and 1, and the third activation clears.
        // Later ones compare 0 and below, so Clear is not repeated, and a parameter of 0 does not
        // clear either.
        if (monster && monster->Team() == MyTeam() && Count-- == 1)
            Clear();
    }

    int Count = 0; // still to come
};

class ActivateNComboAction final : public ActivateNActions<Events::OnComboActionActivateParam> {
    ConditionDescInfo GetDesc() const override {
        return {"N개의 콤보액션을 발동해야 한다.",
                ParamList{{"발동해야 할 콤보액션 갯수", ParamType::Count, ValueType::Int}}};
    }
    void OnInit() override { CountThose(Event::OnComboActionActivate); }
};
CONDITION_KIND(ActivateNComboAction)

class ActivateNSlingAction final : public ActivateNActions<Events::OnSlingActionActivateParam> {
    ConditionDescInfo GetDesc() const override {
        return {"N개의 슬링액션을 발동해야 한다.",
                ParamList{{"발동해야 할 슬링액션 갯수", ParamType::Count, ValueType::Int}}};
    }
    void OnInit() override { CountThose(Event::OnSlingActionActivate); }
};
CONDITION_KIND(ActivateNSlingAction)

}
