/*
 * Opens the clan war's popups on behalf of template buttons. Each operation fetches a popup and
 * shows it, with arguments where the popup needs to know a level, a season or a tab. Nothing is
 * kept here: the deck level and the season membership are read from MyClanWarInfo at the moment of
 * the click.
 */
#include "lobby/social/war/ClanWarLinks.h"

#include "engine/reflect/Describe.h"
#include "lobby/social/ClanMessages.h"
#include "lobby/social/clan/ClanInfoPopup.h"
#include "lobby/social/war/cards/ClanWarLevelInfoPopup.h"
#include "lobby/social/war/deck/ClanWarDeckPopController.h"
#include "lobby/social/war/guide/ClanLeagueInfoPopup.h"
#include "lobby/social/war/guide/ClanWarGuidePopup.h"
#include "lobby/social/war/guide/ClanWarTierInfoPopup.h"
#include "lobby/social/war/ranks/ClanWarRankPopup.h"
#include "lobby/social/war/season/ClanWarApplyPopup.h"
#include "online/player/MyClanWarInfo.h"
#include "online/requests/clan/MyClan.h"

DESCRIBE_COMPONENT(Social::ClanWarLinks, (), (),
                   (OpenApplication, OpenGuide, OpenLeagues, OpenDeck, OpenDeckLevel, OpenNextDeckLevel,
                    OpenDeckPoints, OpenRanking, OpenPreviousRanking, OpenContributions))

namespace Social {

void ClanWarLinks::OpenApplication() {
    ClanWarApplyPopup::Instance()->OnShow();
}

void ClanWarLinks::OpenGuide() {
    ClanWarGuidePopup::Instance()->OnShow();
}

void ClanWarLinks::OpenLeagues() {
    ClanLeagueInfoPopup::Instance()->OnShow();
}

// Only a member of the current season gets to the deck; another player gets a system message, and
// the deck is not opened.
void ClanWarLinks::OpenDeck() {
    if (!Lobby::MyClanWarInfo::Instance().IsCurrentSeasonMember())
        return SystemMessagePopup::Add("UI.ClanWar.ClanWarDeck.NotMember");
    ClanWarDeckPopController::Show();
}

// At deck level 1 there is no row to scroll to, since the rows begin at level 2, and the popup
// falls back to that one.
void ClanWarLinks::OpenDeckLevel() {
    ClanWarLevelInfoPopup::Instance()->OnShow(Lobby::MyClanWarInfo::Instance().GetDeckLevel());
}

// At deck level 3 this scrolls to level 4. At the top the next level has no row, and the popup
// falls back to its lowest.
void ClanWarLinks::OpenNextDeckLevel() {
    ClanWarLevelInfoPopup::Instance()->OnShow(Lobby::MyClanWarInfo::Instance().GetDeckLevel() + 1);
}

void ClanWarLinks::OpenDeckPoints() {
    ClanWarTierInfoPopup::Instance()->OnShow();
}

void ClanWarLinks::OpenRanking() {
    ClanWarRankPopup::Instance()->OnShow(false);
}

// The same popup as for OpenRanking; the flag alone tells the two seasons apart.
void ClanWarLinks::OpenPreviousRanking() {
    ClanWarRankPopup::Instance()->OnShow(true);
}

void ClanWarLinks::OpenContributions() {
    ClanInfoPopup::Instance()->OnShow(MyClan::Id(), ClanInfoPopup::Tabs::ClanWar);
}

}
