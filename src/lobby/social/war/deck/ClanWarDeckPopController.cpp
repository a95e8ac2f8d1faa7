/*
 * Opens the deck editor in two steps: Show asks for the clan war points, and the popup comes up
 * when the answer arrives. One Opening per run holds the pending flag and the busy panel. Success,
 * failure and Hide all end it through EndOpening, so an answer that comes after Hide opens nothing
 * unless Show has asked again.
 */
#include "lobby/social/war/deck/ClanWarDeckPopController.h"

#include "engine/OfThisRun.h"
#include "lobby/social/war/cards/ClanWarCardInfoPopup.h"
#include "lobby/social/war/cards/ClanWarLevelInfoPopup.h"
#include "lobby/social/war/cards/ClanWarSummonerTooltip.h"
#include "lobby/social/war/deck/ClanWarDeckPopView.h"
#include "lobby/social/war/deck/ClanWarResetMessageBox.h"
#include "online/player/MyClanWarInfo.h"
#include "online/requests/clan/ClanHandler.h"
#include "online/requests/clan/ClanWarRequests.h"
#include "ui/loading/BusyPanel.h"

namespace Social {

namespace {

struct Opening {
    bool IsAsked = false;
    UI2::BusyPanel Busy;
};

// Whether the editor was still wanted.
bool EndOpening() {
    Opening& opening = Engine::OfThisRun<Opening>();
    opening.Busy.Hide();
    return std::exchange(opening.IsAsked, false);
}

// A tooltip would not close while its card is being paid for.
template <class... Popups>
void DestroyIfOpen() {
    ((Popups::IsOpen() ? Engine::SceneObject::Destroy(&Popups::Instance()->Owner()) : void()), ...);
}

}

void ClanWarDeckPopController::Show() {
    const auto handler = ClanHandler::Instance();
    // The exchange stands last so that the flag goes up when every other check has passed. Raised
    // sooner, it would stay up after a refused call and block the later ones.
    if (!handler || !Lobby::MyClanWarInfo::Instance().ClanInfo || ClanWarDeckPopView::IsOpen() ||
        std::exchange(Engine::OfThisRun<Opening>().IsAsked, true))
        return;
    const auto onSent = [] { Engine::OfThisRun<Opening>().Busy.Show(); };
    const auto onPoints = [] {
        if (EndOpening())
            ClanWarDeckPopView::Instance()->Refresh();
    };
    // A failure ends the opening too, or the flag would refuse the next Show.
    handler->War().RequestClanWarPointInfo(onSent, onPoints, [] { EndOpening(); });
}

void ClanWarDeckPopController::Hide() {
    EndOpening();
    DestroyIfOpen<ClanWarResetMessageBox, ClanWarMonsterTooltip, ClanWarSkillTooltip, ClanWarSummonerTooltip,
                  ClanWarCardInfoPopup, ClanWarLevelInfoPopup, ClanWarDeckPopView>();
}

}
