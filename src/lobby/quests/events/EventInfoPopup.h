#pragma once

#include "lobby/quests/QuestGoals.h"
#include "ui/popups/PagePopup.h"
#include "ui/popups/SinglePopup.h"

namespace UI2::Lobby::Quests {

class EventPopupRewardStep;
class QuestRewardElement;

// One event in full: how long it runs, who may take part, and what each of its steps asks and pays.
class EventInfoPopup final : public SinglePopup<EventInfoPopup, PagePopup> {
public:
    static constexpr auto AssetPath = "ui2/battle:EventInfoPopup";

    void OnShow(const Quest& quest);

protected:
    void FrameStep() override;

private:
    DESCRIBED_FIELDS(EventInfoPopup)

    void ShowStep(const QuestInfo& step, bool hasPaid);
    void ShowTimeLeft();

    Engine::Ref<Engine::Text> _titleField;
    Engine::Ref<Engine::SceneObject> _dateBase;
    Engine::Ref<Engine::Text> _dateField;
    Engine::Ref<Engine::Text> _activateConditionsField;
    Engine::Ref<EventPopupRewardStep> _rewardList;
    Engine::Ref<Engine::Text> _rewardTitle;
    Engine::Ref<QuestRewardElement> _rewardView;
    Engine::Ref<Engine::SceneObject> _received;

    Engine::DateTime _endTime = Engine::DateTime::Maximum;
    Engine::DateTime _nowTime;
};

}
