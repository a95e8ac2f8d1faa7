#pragma once

#include "foundation/events/EventComponent.h"

#include <vector>

namespace Engine {
class Picture;
}

namespace Events {
struct OnChangeSummonerHpParam;
}

namespace Hud {

// In Elo battles: the marks along the enemy summoner's bar at which the player earns elixir.
class AchievedDamageRateLine final : public Events::EventComponent {
public:
    const std::vector<Engine::Ref<Engine::Picture>>& Elixirs() const { return _elixirs; }

    const Events::EventHandlers& GetEventHandlers() const override;

protected:
    void Started() override;

private:
    DESCRIBED_FIELDS(AchievedDamageRateLine)

    void OnChangeEnemySummonerHp(const Events::OnChangeSummonerHpParam& hp);

    Engine::Ref<Engine::SceneObject> _line; // copied for each mark; hangs on the left edge

    std::vector<Engine::Ref<Engine::Picture>> _elixirs;
    std::vector<int> _elixirRates; // percent of the hit points
};

}
