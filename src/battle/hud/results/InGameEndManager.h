#pragma once

#include "foundation/events/BattleEvents.h"
#include "foundation/events/EventComponent.h"
#include "foundation/events/LobbyEvents.h"
#include "foundation/shared/Types.h"

#include <optional>

namespace Events {
struct OnArenaResultUIParam;
struct OnOpenCubeParam;
struct OnSetStoryMissionResultParam;
}

namespace Hud {

// Opens the result screen of the battle's kind.
class InGameEndManager final : public Events::EventComponent {
public:
    // What a stage has reported before its end.
    const Events::OnSetStoryMissionResultParam& StageStars() const { return _stageStars; }
    const std::optional<Events::OnOpenCubeParam>& RewardCube() const { return _rewardCubeInfo; }

    const Events::EventHandlers& GetEventHandlers() const override;

private:
    void OnInitRoom();
    void OnArenaMatchResult();
    void OnOpenCube(const Events::OnOpenCubeParam& cube);
    void OnSetStoryMissionResult(const Events::OnSetStoryMissionResultParam& stars);
    void OnArenaResultUI(const Events::OnArenaResultUIParam& result);

    Common::Types::ArenaMissionType _arenaMissionType{};
    std::optional<Events::OnOpenCubeParam> _rewardCubeInfo;
    Events::OnSetStoryMissionResultParam _stageStars{{}, -1, {}, -1, {}};
};

}
