#pragma once

#include "foundation/events/EventComponent.h"
#include "lobby/eloroad/rewards/EloAchievementPopup.h"

namespace Engine {
class RecyclingList;
}

namespace Lobby {

// The rungs of the reward road as a list, the highest on top. It keeps in view the one that matters.
class EloAchievementMissionInfo final : public Events::WithEvents<EloAchievementContent> {
public:
    void OnShow(int arenaPoint) override;
    void OnSelected() override { OnSetScrollFocus(true); }
    // The first time it jumps.
    void OnSetScrollFocus(bool firstShow);

    const Events::EventHandlers& GetEventHandlers() const override;

private:
    DESCRIBED_FIELDS(EloAchievementMissionInfo)

    void OnRewardCompletedMission() { OnSetScrollFocus(false); }

    Engine::Ref<Engine::RecyclingList> _scroll;
    int _eloAchivementFocusOffset = 4; // rows above the one that matters

    bool isInitialize = false;
};

}
