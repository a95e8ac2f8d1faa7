/*
 * Declares a popup that adds just an asset path and its manners to the single-popup base.
 */
#pragma once

#include "ui/popups/SinglePopup.h"

namespace UI2::Lobby::Expedition {

// The tab's help page.
class ExpeditionInfoPopup final : public SinglePopup<ExpeditionInfoPopup> {
public:
    static constexpr auto AssetPath = "ui2/battle:ExpeditionInfoPopup";

protected:
    Manners GetManners() const override;
};

}
