#include "lobby/social/war/season/ClanWarBattleButton.h"

#include "engine/reflect/Describe.h"
#include "lobby/social/ClanMessages.h"
#include "online/player/MyClanWarInfo.h"
#include "online/requests/clan/ClanHandler.h"
#include "online/requests/clan/ClanWarRequests.h"
#include "online/service/models/ClanWarModels.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(Social::ClanWarBattleButton, (),
                   (_button, _grayButton, _iconsParent, _winIcons, _loseIcons, _iconBackgrounds),
                   (RequestBattle, TellNoneIsLeft))

namespace Social {

using namespace Engine;
using Lobby::MyClanWarInfo;
using UI2::Show;

void ClanWarBattleButton::Created() {
    const Lobby::ClanWarMemberModel& me = *MyClanWarInfo::Instance().MyInfo;
    const int fought = me.TotalCombatCount();
    const bool hasBattles = fought < me.MaxCombatCount && me.CombatLose < me.MaxCombatCount;
    Show(_button, hasBattles);
    Show(_grayButton, !hasBattles);
    _iconsParent->SetParent(hasBattles ? _button : _grayButton, SceneObject::Keep::Local);
    for (size_t slot = 0; slot < _iconBackgrounds.size(); ++slot) {
        const int battle = int(slot);
        Show(_iconBackgrounds[slot], battle < std::max(fought, me.MaxCombatCount));
        Show(_winIcons.at(slot), battle < me.CombatWin);
        Show(_loseIcons.at(slot), battle >= me.CombatWin && battle < fought);
    }
}

void ClanWarBattleButton::RequestBattle() {
    ClanHandler::Instance()->War().RequestBattle();
}

void ClanWarBattleButton::TellNoneIsLeft() {
    SystemMessagePopup::Add("UI.Errors.ClanWar.NotEnoughBattleCount");
}

}
