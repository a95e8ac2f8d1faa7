#pragma once

#include "lobby/social/AbstractPopup.h"

namespace Social {

class ClanWarCardInfoPopupElementLock;
class ClanWarCardInfoPopupElementUnLock;

// Which cards the clan has unlocked for its war, and which it has not.
class ClanWarCardInfoPopup final : public UI2::SinglePopup<ClanWarCardInfoPopup, AbstractPopup> {
public:
    static constexpr auto AssetPath = "ui2/clan:ClanWarCardInfoPopup";

    void OnShow();

private:
    DESCRIBED_FIELDS(ClanWarCardInfoPopup)

    Engine::Ref<ClanWarCardInfoPopupElementUnLock> _elementUnLock;
    Engine::Ref<ClanWarCardInfoPopupElementLock> _elementLock;

    bool _isFilled = false;
};

}
