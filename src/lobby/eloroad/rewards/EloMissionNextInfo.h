#pragma once

#include "engine/routine/Routine.h"
#include "foundation/events/EventComponent.h"

namespace Engine {
class Text;
}

namespace UI2 {
class Badge;
}

namespace Lobby {

// The battle tab's button of the reward road: the rating of the next rung, and whether rewards wait.
class EloMissionNextInfo final : public Events::EventComponent {
public:
    static constexpr const char* EloMissionNextElopoint = "EloMissionNextElopoint";

    // Shakes, and then shows the rating with a flourish.
    void OnSetNextElo();
    // Notes the rating that the player has seen.
    void OnRestSaveNextElo();

    const Events::EventHandlers& GetEventHandlers() const override;

private:
    DESCRIBED_FIELDS(EloMissionNextInfo)

    void Refresh();
    void CompareWithLastLook();
    Engine::Routine AnnounceNextElo();
    void ShowWaitingRewards();
    void OpenPopup();

    Engine::Ref<Engine::Text> _nextElo;
    Engine::Ref<Engine::SceneObject> _ing;     // while rungs remain or wait
    Engine::Ref<Engine::SceneObject> _complet; // when all are reached
    Engine::Ref<Engine::SceneObject> _receiveButton;
    Engine::Ref<Engine::SceneObject> _completReceiveButton;
    Engine::Ref<UI2::Badge> _badge;

    int _nextEloPoint = 0; // 0 after the last
    int _announcedPoint = 0;
};

}
