#pragma once

#include "foundation/events/EventComponent.h"
#include "foundation/shared/Types.h"

namespace Events {
struct OnChangeActorHpParam;
struct OnChangeSummonerHpParam;
struct OnChangeTurnParam;
}

namespace Hud {

// The running total of the damage that the other side has taken in this turn.
class TotalDMG final : public Events::EventComponent {
public:
    const Events::EventHandlers& GetEventHandlers() const override;

private:
    DESCRIBED_FIELDS(TotalDMG)

    void OnChangeTurn(const Events::OnChangeTurnParam& turn);
    void OnChangeActorHp(const Events::OnChangeActorHpParam& hp);
    void OnChangeEnemySummonerHp(const Events::OnChangeSummonerHpParam& hp);

    void Count(int hpChange);

    Engine::Ref<Engine::SceneObject> _damageFont; // a row of digits
    Engine::Ref<Engine::SceneObject> _plate;      // around it; shown anew with each hit

    Common::Types::TeamType _currentPlayTeam{};
    int64_t _damage = 0;
};

}
