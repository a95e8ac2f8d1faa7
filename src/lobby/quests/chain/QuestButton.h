#pragma once

#include "foundation/events/EventComponent.h"
#include "lobby/quests/QuestGoals.h"

namespace UI2 {
class Badge;
}

namespace UI2::Lobby::Quests {

class QuestElement;

// Opens the quests, and shows the current one. Its badge also speaks for the free gifts and the attendance,
// so it takes no tap until the service has told of all three.
class QuestButton final : public Events::EventComponent {
public:
    enum QuestButtonState { None = 0, Quest = 1, FreeReward = 2, Attendance = 4, Ready = 7 };

    int State() const { return _state; }

    const Events::EventHandlers& GetEventHandlers() const override;

protected:
    void Created() override;
    void FrameStep() override;

private:
    DESCRIBED_FIELDS(QuestButton)

    void OpenPopup();
    void OnInitPlayerInfo();
    template <QuestButtonState source>
    void OnReport();
    void OnEndQuest();
    void SetState(int state);
    void RefreshBadge();

    Engine::Ref<QuestElement> _linearQuestElement;
    Engine::Ref<Badge> _badge;
    Engine::Ref<Engine::SceneObject> _questMark; // when the chain is done
    Engine::Ref<Engine::SceneObject> _canReceive;

    int _state = None;
    Engine::DateTime _nowTime;
};

}
