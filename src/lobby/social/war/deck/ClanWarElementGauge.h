#pragma once

#include "collection/cards/ElementGauge.h"
#include "lobby/social/war/deck/ClanWarCardData.h"

namespace Social {

// A war card's level, and the player's deck points against the price of its next step.
class ClanWarElementGauge final : public UI2::ElementGauge {
public:
    using Data = ClanWarGaugeData;

    void SetMine(const Data& data);

private:
    DESCRIBED_FIELDS(ClanWarElementGauge)

    Engine::Ref<Engine::Text> _boughtLevel; // both away until the card is bought; the first may be absent
    Engine::Ref<Engine::SceneObject> _boughtBar;
};

}
