#pragma once

#include "lobby/social/AbstractPopup.h"

namespace Social {

// Tells a player without a clan what one is good for. Reading its Instance shows it.
class ClanApplyGuidPopup final : public UI2::SinglePopup<ClanApplyGuidPopup, AbstractPopup> {
public:
    static constexpr auto AssetPath = "ui2/clan:ClanApplyGuidPopup";

protected:
    Manners GetManners() const override;
};

}
