#pragma once

#include "collection/tooltips/widgets/TooltipUseButton.h"

namespace Social {

// Offers to put a card into the war deck.
class ClanWarTooltipUseButton final : public UI2::TooltipUseButton {
public:
    // Shown for a bought card that is not in it.
    void OnSetInfo(int cardId) override;
};

}
