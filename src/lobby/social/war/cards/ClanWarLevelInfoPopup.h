#pragma once

#include "lobby/social/AbstractPopup.h"
#include "ui/popups/SinglePopup.h"

namespace Social {

// What each level of the clan's deck unlocks.
class ClanWarLevelInfoPopup final : public UI2::SinglePopup<ClanWarLevelInfoPopup, AbstractPopup> {
public:
    static constexpr auto AssetPath = "ui2/clan:ClanWarLevelInfoPopup";

    // With the level to scroll to.
    void OnShow(int level);
};

}
