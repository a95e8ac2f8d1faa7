/*
 * Shows an applicant's nickname and turns clicks into calls. Decisions go to the list popup, which
 * talks to the service and removes the row, while the profile opens in its own popup.
 */
#include "lobby/social/clan/RequestJoinListElement.h"

#include "engine/reflect/Describe.h"
#include "engine/ui/Text.h"
#include "lobby/social/clan/RequestJoinListPopup.h"
#include "lobby/social/profile/ProfilePopup.h"

DESCRIBE_COMPONENT(Social::RequestJoinListElement, (), (_nickname), (Accept, Refuse, OpenProfile))

namespace Social {

void RequestJoinListElement::SetData(const Lobby::GetRequestJoinModel& request) {
    _request = request;
    _nickname->SetText(request.Nickname);
}

void RequestJoinListElement::Accept() {
    // The popup is looked up among the parents, so the row must sit beneath it.
    Owner().GetFromParents<RequestJoinListPopup>()->AcceptAt(_request.Nickname, _request.OidAccount);
}

void RequestJoinListElement::Refuse() {
    Owner().GetFromParents<RequestJoinListPopup>()->RefuseAt(_request.OidAccount);
}

void RequestJoinListElement::OpenProfile() {
    ProfilePopup::Instance()->Show(_request.OidAccount);
}

}
