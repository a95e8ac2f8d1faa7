/*
 * Fills a popup with one event's title, entry condition, remaining time and steps. The step list
 * drives the reward part: it signals a step, and ShowStep words that step's goal and payment.
 * FrameStep keeps the time current through the end time that OnShow stored.
 */
#include "lobby/quests/events/EventInfoPopup.h"

#include "engine/base/Clock.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Text.h"
#include "foundation/util/TimeUtility.h"
#include "lobby/quests/QuestRewardElement.h"
#include "lobby/quests/events/EventPopupRewardStep.h"
#include "online/service/models/QuestModels.h"
#include "staticdata/records/lobby/QuestEventInfo.h"
#include "staticdata/records/lobby/QuestInfo.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(UI2::Lobby::Quests::EventInfoPopup, (UI2::PagePopup),
                   (_titleField, _dateBase, _dateField, _activateConditionsField, _rewardList, _rewardTitle,
                    _rewardView, _received),
                   ())

namespace UI2::Lobby::Quests {

void EventInfoPopup::OnShow(const Quest& quest) {
    const auto event = EventOf(quest.infoId);
    // A quest whose event is not found closes the popup before any field is written.
    if (event == nullptr)
        return Close();
    SetLabel(_titleField, event->TitleText.GetValue());
    SetLabel(_activateConditionsField, RequiredTierText(*InfoOf(quest.infoId)));
    _endTime = event->WorkingEnd();
    ShowTimeLeft();
    // The popup is reused, so the old listener goes first; otherwise a second opening would run
    // ShowStep twice per tap.
    _rewardList->Selected.Clear();
    // This must precede the filling, which already signals the current step.
    _rewardList->Selected.Add({this, &EventInfoPopup::ShowStep});
    _rewardList->OnSetRewardList(quest);
}

void EventInfoPopup::FrameStep() {
    if (Foundation::DateTimeHelper::EnterNewSecond(_nowTime))
        ShowTimeLeft();
}

void EventInfoPopup::ShowStep(const QuestInfo& step, bool hasPaid) {
    // Not null, because the step list drops the steps without a goal.
    const auto goal = GoalOf(step);
    SetLabel(_rewardTitle, Translate(step.DescText, goal->ProgressValue));
    _rewardView->OnSetData(*goal);
    Show(_received, hasPaid);
}

void EventInfoPopup::ShowTimeLeft() {
    const Engine::TimeSpan left = _endTime - Engine::Clock::UtcNow();
    const std::string text = left < Engine::TimeSpan()
                                 ? Translate("UI.Event.Quest.Expired")
                                 : TimeLeftText(left, "UI.Event.Quest.LeftTime", "UI.Event.Quest.LeftDay");
    Show(_dateBase, !text.empty());
    SetLabel(_dateField, text);
}

}
