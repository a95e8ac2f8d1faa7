/*
 * Declares the popup that wraps a board view; Show is static and finds the instance itself, so a
 * caller needs no object.
 */
#pragma once

#include "lobby/social/AbstractPopup.h"

namespace Social {

class ClanAdBoardView;

// The advertisements, over the search page.
class ClanAdBoardPopup final : public UI2::SinglePopup<ClanAdBoardPopup, AbstractPopup> {
public:
    static constexpr auto AssetPath = "ui2/clan:ClanAdBoardPopup";

    static void Show(int startPageIndex);

private:
    DESCRIBED_FIELDS(ClanAdBoardPopup)

    Engine::Ref<ClanAdBoardView> _view;
};

}
