#pragma once

#include "ui/popups/ClosablePopup.h"

namespace UI2 {

// A popup of the lobby that opens with the sound of a page being turned.
class PagePopup : public ClosablePopup {
protected:
    Manners GetManners() const override;

private:
    DESCRIBED_FIELDS(PagePopup)

    bool _coversTheTab = false; // which is not drawn meanwhile
};

}
