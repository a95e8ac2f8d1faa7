#pragma once

#include "foundation/events/EventComponent.h"
#include "lobby/quests/SetQuestInfo.h"

namespace Events {
struct OnProgressChangedParam;
struct OnRefreshLinearQuestParam;
}

namespace UI2::Lobby::Quests {

class QuestPopupRewardStep;

// The row of a quest of the chain. It follows the player's current one, unless it is a look ahead.
class QuestElement final : public Events::WithEvents<SetQuestInfo> {
public:
    void OnSetRewardStep(int questId);

    const Events::EventHandlers& GetEventHandlers() const override;

private:
    DESCRIBED_FIELDS(QuestElement)

    void OnRewardButtonDown() override;
    void OnProgressChanged(const Events::OnProgressChangedParam& progress);
    void OnRefreshLinearQuest(const Events::OnRefreshLinearQuestParam& news);

    Engine::Ref<QuestPopupRewardStep> _rewardStep; // may be absent
    bool _isDetailInfo = false;
};

}
