#pragma once

#include "foundation/events/EventComponent.h"
#include "foundation/shared/Types.h"

namespace Dev {

// Feeds the battle's screens with the events of a made-up battle; it plays no replay. The primary button hits
// the summoner whose turn it is, the secondary one ends the turn.
class ReplayManager final : public Events::EventComponent {
public:
    const Events::EventHandlers& GetEventHandlers() const override;

protected:
    void Started() override;
    void FrameStep() override;

private:
    static constexpr int MaxHp = 2000;

    void Hit();
    void ChangeTurn();

    int current = MaxHp;
    Common::Types::TeamType currentTeam = Common::Types::TeamType::Black;
};

}
