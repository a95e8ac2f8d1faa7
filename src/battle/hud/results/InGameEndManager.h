/*
 * Receives the battle's closing events and keeps the two pieces of data that outlast their event,
 * the reward cube and the story stars. The handlers are private and reached through the table that
 * GetEventHandlers returns.
 */
#pragma once

#include "engine/base/Action.h"
#include "foundation/events/EventComponent.h"
#include "foundation/events/battle/MatchEvents.h"
#include "foundation/events/battle/StageEvents.h"
#include "foundation/events/lobby/CubeEvents.h"

#include <optional>

namespace Hud {

// Opens the result screen of the battle's kind.
class InGameEndManager final : public Events::EventComponent {
public:
    const Events::EventHandlers& GetEventHandlers() const override;

private:
    void OnInitRoom();
    void OnOpenCube(const Events::OnOpenCubeParam& cube);
    void OnSetStoryMissionResult(const Events::OnSetStoryMissionResultParam& stars);
    void OnArenaResultUI(const Events::OnArenaResultUIParam& result);
    void OpenStoryResult(Engine::Ref<Engine::SceneObject> canvas, const Events::OnArenaResultUIParam& result);
    void OpenMissionResult(Engine::Ref<Engine::SceneObject> canvas,
                           const Events::OnArenaResultUIParam& result);
    // Without a cube the action follows at once.
    void OnShowRewardCube(const Engine::Action<>& onClose);

    // Empty until a cube event comes; that emptiness is how OnShowRewardCube knows to go straight
    // to the action.
    std::optional<Events::OnOpenCubeParam> _rewardCubeInfo;
    Events::OnSetStoryMissionResultParam _stageStars{{}, -1, {}, -1, {}};
};

}
