/*
 * Shows one found clan in a list row and opens its details on a click. The row keeps nothing of
 * the model but the id, which is all that the details popup is given.
 */
#include "lobby/social/search/ClanSearchElement.h"

#include "collection/marks/Marks.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "lobby/social/ClanLocale.h"
#include "lobby/social/clan/ClanInfoPopup.h"
#include "online/requests/clan/MyClan.h"
#include "ui/Widgets.h"
#include "ui/widgets/IndexedComponent.h"

DESCRIBE_COMPONENT(Social::ClanSearchElement, (),
                   (_mineLayouts, _emblem, _clanName, _memberCount, _trophyPoint, _autoAccept), (OpenInfo))

namespace Social {

// The list reuses its rows, so every part has to be set on each call; one left out would still
// show the clan that was here before.
void ClanSearchElement::ScrollCellContent(const std::shared_ptr<Lobby::ClanModel>& clan) {
    _oidClan = clan->OidClan;
    UI2::SetIndexOfAll(_mineLayouts, _oidClan == MyClan::Id() ? 1 : 0);
    _emblem->SetSprite(UI2::Marks::Emblem(clan->BadgeIndex));
    UI2::SetLabel(_clanName, clan->ClanName);
    UI2::SetLabel(_memberCount, ClanLocale::GetMemberCount(clan->MemberCount));
    UI2::SetLabel(_trophyPoint, clan->TrophyPoint);
    UI2::SetLabel(_autoAccept, ClanLocale::GetAutoAcceptLocale(clan->AutoAccept));
}

void ClanSearchElement::OpenInfo() {
    ClanInfoPopup::Instance()->OnShow(_oidClan);
}

}
