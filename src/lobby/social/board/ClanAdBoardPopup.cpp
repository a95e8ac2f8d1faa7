/*
 * Reaches the popup's single instance and has its board view load the page asked for, counted from
 * 0.
 */
#include "lobby/social/board/ClanAdBoardPopup.h"

#include "engine/reflect/Describe.h"
#include "lobby/social/board/ClanAdBoardView.h"

DESCRIBE_COMPONENT(Social::ClanAdBoardPopup, (Social::AbstractPopup), (_view), ())

namespace Social {

void ClanAdBoardPopup::Show(int startPageIndex) {
    Instance()->_view->Load(startPageIndex);
}

}
