#pragma once

#include "lobby/quests/SetQuestInfo.h"

namespace UI2 {
class Tip;
}

namespace UI2::Lobby::Quests {

class EventPopupRewardStep;

// The row of an event: its current quest, its steps, the time that it still runs and, after that, the time in
// which what was earned can still be claimed.
class EventPopupElement final : public SetQuestInfo {
public:
    // The tables must know its event.
    void OnInit(std::shared_ptr<Quest> quest, bool isNew) override;
    // The same step, paid at the same time.
    bool Shows(const Quest& quest) const;

protected:
    void FrameStep() override;

private:
    DESCRIBED_FIELDS(EventPopupElement)

    void OnRewardButtonDown() override;
    void ShowDetail();
    void ShowLock();
    void ShowSteps();
    void ShowTimers();

    Engine::Ref<Tip> _dailyQuestInfoTip;
    Engine::Ref<Engine::Picture> _eventTypeIcon;
    Engine::Ref<EventPopupRewardStep> _rewardStep;
    Engine::Ref<Engine::Text> _countFeld; // which step it is
    Engine::Ref<Engine::SceneObject> _timerIcon;
    Engine::Ref<Engine::SceneObject> _timerDailyIcon;
    Engine::Ref<Engine::Text> _timerField;
    Engine::Ref<Engine::SceneObject> _lock;
    Engine::Ref<Engine::Text> _lockText;
    Engine::Ref<Engine::Text> _receiveText;
    Engine::Ref<Engine::SceneObject> _end;

    // Of the round in which it was filled.
    bool _isRepeat = false;
    Engine::DateTime _endTime;
    Engine::DateTime _displayEndTime;
    Engine::DateTime _nowTime;
};

}
