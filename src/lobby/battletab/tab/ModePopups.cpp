/*
 * Two popups: one raises its OnClose signal before the base class closes it, and the other writes
 * the number of matches it is given into its subtitle.
 */
#include "lobby/battletab/tab/ModePopups.h"

#include "engine/reflect/Describe.h"
#include "engine/ui/Text.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(UI2::Lobby::Battle::ModeOpenPopup, (UI2::ClosablePopup), (), ())
DESCRIBE_COMPONENT(UI2::Lobby::Battle::ChallengeInfoPopup, (UI2::ClosablePopup), (_subTitle2), ())

namespace UI2::Lobby::Battle {

void ModeOpenPopup::Close() {
    OnClose();
    ClosablePopup::Close();
}

void ChallengeInfoPopup::OnShow(int count) {
    SetLabel(_subTitle2, Translate("UI.Event.ElixirMatch.Info.SubTitle2", count));
}

}
