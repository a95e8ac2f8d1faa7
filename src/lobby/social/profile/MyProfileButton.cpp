/*
 * Keeps the player's own card current and opens the profile and the rename box. The events all end
 * in ShowWith; they differ in where the rating comes from, which is MyInfo for Refresh and the
 * event itself for OnChangeElo.
 */
#include "lobby/social/profile/MyProfileButton.h"

#include "engine/reflect/Describe.h"
#include "foundation/events/EventAttributeType.h"
#include "foundation/events/lobby/LeagueEvents.h"
#include "lobby/social/profile/PlayerInfo.h"
#include "lobby/social/profile/ProfilePopup.h"
#include "lobby/social/profile/RenameMessgeBox.h"
#include "online/player/MyInfo.h"
#include "online/service/models/AccountModels.h"

DESCRIBE_COMPONENT(Social::MyProfileButton, (), (_playerInfo), (OpenProfile, OpenRenameBox))

namespace Social {

using Events::EventAttributeType;
using Lobby::MyInfo;

const Events::EventHandlers& MyProfileButton::GetEventHandlers() const {
    static const Events::EventHandlers handlers = {
        Events::Handler<&MyProfileButton::Refresh>(EventAttributeType::OnInitPlayerInfo),
        Events::Handler<&MyProfileButton::Refresh>(EventAttributeType::OnChangeNickName),
        Events::Handler<&MyProfileButton::OnChangeElo>(EventAttributeType::OnChangeElo),
    };
    return handlers;
}

void MyProfileButton::Refresh() {
    ShowWith(MyInfo::Instance()->Elo());
}

// It is told before the player has it.
void MyProfileButton::OnChangeElo(const Events::OnChangeEloParam& change) {
    // If MyInfo still holds 1200 and the event says 1230, the card shows 1230, where Refresh would
    // show 1200.
    ShowWith(change.CurrentElo);
}

void MyProfileButton::ShowWith(int elo) {
    // Without player info there is no name or country to show, so an early rating is dropped and
    // OnInitPlayerInfo draws the card later.
    if (const auto& player = MyInfo::Instance()->Playerinfo)
        _playerInfo->OnSetData(player->Nickname, player->Country, elo);
}

void MyProfileButton::OpenProfile() {
    ProfilePopup::Instance()->Show(MyInfo::Instance()->Pid);
}

void MyProfileButton::OpenRenameBox() {
    UI2::RenameMessgeBox::Instance()->OnShow();
}

}
