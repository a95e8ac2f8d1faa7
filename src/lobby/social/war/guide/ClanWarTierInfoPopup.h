#pragma once

#include "lobby/social/AbstractPopup.h"
#include "ui/popups/SinglePopup.h"

namespace Engine {
class Text;
}

namespace Social {

// How many deck points a point of the clan and one of the player's own are worth.
class ClanWarTierInfoPopup final : public UI2::SinglePopup<ClanWarTierInfoPopup, AbstractPopup> {
public:
    static constexpr auto AssetPath = "ui2/clan:ClanWarTierInfoPopup";

    void OnShow();

private:
    DESCRIBED_FIELDS(ClanWarTierInfoPopup)

    Engine::Ref<Engine::Text> _privateCDPText;
    Engine::Ref<Engine::Text> _publicCDPText;
};

}
