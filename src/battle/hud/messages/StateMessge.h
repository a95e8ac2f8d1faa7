#pragma once

#include "foundation/events/EventComponent.h"
#include "foundation/shared/Types.h"

namespace Events {
struct OnChangeTeamDamageRate;
struct OnChangeTurnParam;
struct OnEnableChangeTurnMessageParam;
struct OnRageModeParam;
struct OnShowChangeTurnMessageParam;
struct OnSurrenderParam;
}

namespace Hud {

// The silent banners of a replay: whose turn it is, a surrender, rage. Unlike StateMessage it sends
// OnFinishChangeTurnAnim as a banner begins. A screen carries one of the two.
class StateMessge final : public Events::EventComponent {
public:
    const Events::EventHandlers& GetEventHandlers() const override;

private:
    DESCRIBED_FIELDS(StateMessge)

    void OnEnableChangeTurnMessage(const Events::OnEnableChangeTurnMessageParam& display);
    void OnChangeTurn(const Events::OnChangeTurnParam& turn);
    void OnShowChangeTurnMessage(const Events::OnShowChangeTurnMessageParam& banner);
    void OnDamageRate(const Events::OnChangeTeamDamageRate& change);
    void OnEnemySurrender(const Events::OnSurrenderParam& surrender);
    void OnRageMode(const Events::OnRageModeParam& rage);

    void ShowTurnBanner(Common::Types::TeamType team);

    Engine::Ref<Engine::SceneObject> _myTurn;
    Engine::Ref<Engine::SceneObject> _enemyTurn;
    Engine::Ref<Engine::SceneObject> _blueTurn; // in their place, when a recording is watched
    Engine::Ref<Engine::SceneObject> _redTurn;
    Engine::Ref<Engine::SceneObject> _damageRateMessage;
    Engine::Ref<Engine::SceneObject> _rageModeMessage;
    Engine::Ref<Engine::SceneObject> _surrenderMessage;

    bool _enableChangeTurnMessage = true;
    bool _bottomTeamIsRageMode = false;
    bool _topTeamIsRageMode = false;
};

}
