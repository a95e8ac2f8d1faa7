#pragma once

#include "lobby/quests/EventInfoPopupRewardListElement.h"
#include "ui/widgets/TemplateRows.h"

namespace UI2::Lobby::Quests {

// The strip of an event's steps, with those ticked off that have paid. It hides for an event of one step.
class EventPopupRewardStep final : public Engine::Component {
public:
    // A step was tapped, or is the current one of a new filling; and whether it has paid.
    Engine::Signal<const QuestInfo&, bool> Selected;

    void OnSetRewardList(const Quest& quest);

    int CurrentStep() const { return _selectIndex; } // from 0
    int StepCount() const { return int(_quests.size()); }

private:
    DESCRIBED_FIELDS(EventPopupRewardStep)

    bool HasPaid(int step) const { return _isComplete || step < _selectIndex; }
    void Select(int step);

    Engine::Ref<EventInfoPopupRewardListElement> _rewardListElement;

    TemplateRows<EventInfoPopupRewardListElement> _steps;
    std::vector<std::shared_ptr<QuestInfo>> _quests;
    int _selectIndex = 0;
    bool _isComplete = false;
};

}
