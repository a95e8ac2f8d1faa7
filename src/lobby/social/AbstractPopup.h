#pragma once

#include "ui/popups/SinglePopup.h"

namespace Social {

// The base of the popups of clans, chat and mail. Most are open at most once:
//
//     class ClanRegionPopup final : public UI2::SinglePopup<ClanRegionPopup, AbstractPopup> { ... };
//     DESCRIBE_COMPONENT(Social::ClanRegionPopup, (Social::AbstractPopup), ...)
//
// One that hears events wraps that in Events::WithEvents.
class AbstractPopup : public UI2::ClosablePopup {
public:
    // Closes when the player has left their clan.
    virtual bool IsOfTheClan() const { return true; }

protected:
    Manners GetManners() const override;
};

}
