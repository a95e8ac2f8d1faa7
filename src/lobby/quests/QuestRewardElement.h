#pragma once

#include "collection/rewards/RewardElement.h"
#include "engine/base/Signal.h"
#include "lobby/quests/QuestGoals.h"

namespace UI2 {
class MonsterSlot;
}

namespace UI2::Lobby::Quests {

// What a quest pays, as one cell: its first card, or else its most important amount. With the button that
// claims it.
class QuestRewardElement final : public RewardElement {
public:
    Engine::Signal<> OnButtonClick;

    void OnSetData(const Goal& goal);
    void CanReceive(bool value);

protected:
    void Created() override;

private:
    DESCRIBED_FIELDS(QuestRewardElement)

    void ShowCard(int cardId, int count);

    Engine::Ref<Engine::SceneObject> _canReceiveState;
    Engine::Ref<MonsterSlot> _monster; // each beside a RewardElement of its own
    Engine::Ref<MonsterSlot> _skill;
    Engine::Ref<Engine::Button> _getButton;
};

}
