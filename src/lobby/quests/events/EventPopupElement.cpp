/*
 * Fills one event row in the popup's list and keeps its clock running. OnInit takes the quest
 * through the base class, stores the event's end times, then sets the lock, the steps and the
 * timers; FrameStep repeats only the timers. Tapping for details hands the same quest to the info
 * popup.
 */
#include "lobby/quests/events/EventPopupElement.h"

#include "engine/base/Clock.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "foundation/util/TimeUtility.h"
#include "lobby/quests/events/EventInfoPopup.h"
#include "lobby/quests/events/EventPopupRewardStep.h"
#include "online/player/MyInfo.h"
#include "online/requests/AbstractLobbyHandler.h"
#include "online/requests/families/QuestRequests.h"
#include "services/LoadAllSprite.h"
#include "staticdata/records/lobby/QuestEventInfo.h"
#include "staticdata/records/lobby/QuestInfo.h"
#include "ui/Widgets.h"
#include "ui/tips/Tip.h"

DESCRIBE_COMPONENT(UI2::Lobby::Quests::EventPopupElement, (UI2::Lobby::Quests::SetQuestInfo),
                   (_dailyQuestInfoTip, _eventTypeIcon, _rewardStep, _countFeld, _timerIcon, _timerDailyIcon,
                    _timerField, _lock, _lockText, _receiveText, _end),
                   (ShowDetail))

namespace UI2::Lobby::Quests {

void EventPopupElement::OnInit(std::shared_ptr<Quest> quest, bool isNew) {
    SetQuestInfo::OnInit(std::move(quest), isNew);
    // Without quest data the row hides and the rest is skipped, as everything below reads it.
    if (_questInfo == nullptr)
        return Owner().SetShown(false);
    const auto event = EventOf(_questInfo->Id);
    _isRepeat = event->IsRepeat();
    _displayEndTime = event->DisplayEnd();
    // A repeating event counts down to its display end. Another one stops at its working end, and
    // the time from there to the display end remains for claiming: with ends at 10:00 and 12:00,
    // the row at 11:00 reads as expired and gives one hour for the reward.
    _endTime = _isRepeat ? _displayEndTime : event->WorkingEnd();

    SetLabel(_titleText, event->TitleText.GetValue());
    _eventTypeIcon->SetSprite(
        LoadAllSprite::Instance().GetLobbyUIAtlas("LobbyAtlas_icon_" + _composition->ProgressKey));
    Show(_dailyQuestInfoTip, _isRepeat);
    _dailyQuestInfoTip->OnSetMessage(Translate("UI.Event.Quest.DailyQuest.Info"));
    ShowLock();
    // Must come before ShowTimers, which reads the step count filled here.
    ShowSteps();
    ShowTimers();
}

bool EventPopupElement::Shows(const Quest& quest) const {
    // Needs a row that has been filled, as it reads the stored quest.
    return _quest->infoId == quest.infoId && _quest->compensationTime == quest.compensationTime;
}

void EventPopupElement::FrameStep() {
    // The first test keeps a row that is not filled, or has no quest data, from reading steps and
    // times.
    if (_questInfo != nullptr && Foundation::DateTimeHelper::EnterNewSecond(_nowTime))
        ShowTimers();
}

void EventPopupElement::OnRewardButtonDown() {
    ::Lobby::AbstractLobbyHandler::Instance()->Quests().CheckEventQuestResult(*_quest);
}

void EventPopupElement::ShowDetail() {
    EventInfoPopup::Instance()->OnShow(*_quest);
}

void EventPopupElement::ShowLock() {
    // A player whose best tier equals the minimum is not locked out.
    Show(_lock, ::Lobby::MyInfo::Instance()->BestTier() < _questInfo->MinTier);
    SetLabel(_lockText, Translate("UI.Event.Quest.RequireTier") + '\n' + RequiredTierText(*_questInfo));
}

void EventPopupElement::ShowSteps() {
    // The strip is filled first because the label reads its position and count. Positions start at
    // 0, so the third of five steps reads "3/5".
    _rewardStep->OnSetRewardList(*_quest);
    SetLabel(_countFeld,
             Foundation::FormatText("{0}/{1}", _rewardStep->CurrentStep() + 1, _rewardStep->StepCount()));
}

void EventPopupElement::ShowTimers() {
    const Engine::DateTime now = Engine::Clock::UtcNow();
    // At the exact end the event still counts as running, with zero time left.
    const bool hasEnded = now > _endTime;
    const std::string timeLeft =
        hasEnded    ? Translate("UI.Event.Quest.Expired")
        : _isRepeat ? TimeLeftText(_endTime - now, "UI.Event.Quest.DailyQuest.LeftTime",
                                   "UI.Event.Quest.DailyQuest.LeftDay")
                    : TimeLeftText(_endTime - now, "UI.Event.Quest.LeftTime", "UI.Event.Quest.LeftDay");
    SetLabel(_timerField, timeLeft);
    Show(_timerIcon, !_isRepeat && !timeLeft.empty());
    Show(_timerDailyIcon, _isRepeat && !timeLeft.empty());
    // An event of one step needs no count, and an expired one hides it.
    Show(_countFeld, !hasEnded && _rewardStep->StepCount() > 1);
    Show(_end, hasEnded);
    Show(_receiveText, hasEnded && _canComplete);
    // The claim text is worded only while it is shown, and counts to the display end instead of
    // the end of the event.
    if (hasEnded && _canComplete)
        SetLabel(_receiveText, TimeLeftText(_displayEndTime - now, "UI.Event.Quest.LeftTime.Reward",
                                            "UI.Event.Quest.LeftDay.Reward"));
}

}
