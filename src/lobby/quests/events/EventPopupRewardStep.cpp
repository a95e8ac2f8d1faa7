/*
 * Builds the strip of an event's steps and signals which one is selected. The quest's position
 * decides what has paid: at index 2 of four steps, 0 and 1 are paid and 2 and 3 open, unless the
 * whole quest is collected.
 */
#include "lobby/quests/events/EventPopupRewardStep.h"

#include "engine/reflect/Describe.h"
#include "engine/ui/Picture.h"
#include "online/service/models/QuestModels.h"
#include "staticdata/records/lobby/QuestInfo.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(UI2::Lobby::Quests::EventPopupRewardStep, (), (_rewardListElement), ())

namespace UI2::Lobby::Quests {
namespace {

constexpr auto paidColour = Engine::Colour::FromBytes(51, 61, 81);
constexpr auto openColour = Engine::Colour::FromBytes(205, 234, 235);

}

void EventPopupRewardStep::OnSetRewardList(const Quest& quest) {
    _quests = quest.GetEventQuestInfos();
    // Steps without a goal go, since the loop below and the listeners dereference it.
    std::erase_if(_quests, [](const auto& info) { return GoalOf(*info) == nullptr; });
    _selectIndex = int(std::ranges::find(_quests, quest.infoId, &QuestInfo::Id) - _quests.begin());
    _isComplete = IsCollected(quest);
    // A strip of one step is hidden but still filled, because listeners need its signal.
    Owner().SetShown(StepCount() > 1);

    _steps.Clear();
    for (int index = 0; index < StepCount(); ++index) {
        const auto step = _steps.Add(_rewardListElement);
        step->Owner().SetName("Step" + std::to_string(index + 1));
        step->ShowReward(*GoalOf(*_quests[index]));
        Show(step->Recived, HasPaid(index));
        Tint(step->Face, HasPaid(index) ? paidColour : openColour);
        Show(step->Bar, index + 1 < StepCount());
        // Leaves exactly one listener, even on a row used before.
        step->Tapped.Clear();
        step->Tapped.Add({this, [this, index] { Select(index); }});
    }
    // Comes after the loop, as Select touches every row; a quest not found has an index equal to
    // the count.
    if (_selectIndex < StepCount())
        Select(_selectIndex);
}

void EventPopupRewardStep::Select(int step) {
    for (int index = 0; index < StepCount(); ++index)
        Show(_steps[index]->SelectBackground, index == step);
    Selected(*_quests[step], HasPaid(step));
}

}
