/*
 * Links the clan form to the request that founds a clan. The form is reset each time the page
 * becomes active, and its onCreate, raised only when it finds no fault, has the contents read and
 * sent.
 */
#include "lobby/social/search/ClanCreateView.h"

#include "engine/reflect/Describe.h"
#include "lobby/social/search/ClanInputView.h"
#include "online/requests/clan/ClanHandler.h"
#include "online/requests/clan/ClanRequests.h"

DESCRIBE_COMPONENT(Social::ClanCreateView, (Social::AbstractClanView), (_input), ())

namespace Social {

void ClanCreateView::Created() {
    _input->onCreate.Add({this, &ClanCreateView::CreateClan});
}

void ClanCreateView::OnActive() {
    _input->Init();
}

// The form has checked its input before this runs, so nothing is checked again here.
void ClanCreateView::CreateClan() {
    const Lobby::ClanModel clan = _input->GetInfo();
    ClanHandler::Instance()->Clans().CreateClan(clan.ClanName, clan.BadgeIndex, clan.Location, clan.Descr,
                                                clan.RequireElo, Lobby::Clan::PublicType(clan.PublicType),
                                                clan.AutoAccept);
}

}
