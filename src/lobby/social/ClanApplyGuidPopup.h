#pragma once

#include "ui/popups/PagePopup.h"
#include "ui/popups/SinglePopup.h"

namespace Social {

// Tells a player without a clan what one is good for. Reading its Instance shows it.
class ClanApplyGuidPopup final : public UI2::SinglePopup<ClanApplyGuidPopup, UI2::PagePopup> {
public:
    static constexpr auto AssetPath = "ui2/clan:ClanApplyGuidPopup";
};

}
