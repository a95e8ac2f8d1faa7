/*
 * Keeps an orb in step with the player's current rating and opens the road popup from OpenRoad.
 * Three events, for player info, achievements and the league, lead to ShowElo, which redraws the
 * orb; a fourth only reveals the button through OnShow.
 */
#include "lobby/eloroad/orb/MysticOrbButton.h"

#include "engine/reflect/Describe.h"
#include "foundation/events/EventAttributeType.h"
#include "lobby/eloroad/orb/MysticOrbInfo.h"
#include "lobby/eloroad/road/EloInfoPopup.h"
#include "online/player/MyInfo.h"
#include "ui/widgets/Reveal.h"

DESCRIBE_COMPONENT(Lobby::MysticOrbButton, (), (_mystirOrbInfo), (OpenRoad))

namespace Lobby {

const Events::EventHandlers& MysticOrbButton::GetEventHandlers() const {
    using Events::EventAttributeType;
    // Built once and shared by all instances, since it names member functions and not objects.
    static const Events::EventHandlers handlers = {
        Events::Handler<&MysticOrbButton::ShowElo>(EventAttributeType::OnInitPlayerInfo),
        Events::Handler<&MysticOrbButton::ShowElo>(EventAttributeType::OnChangeAchievement),
        Events::Handler<&MysticOrbButton::ShowElo>(EventAttributeType::OnRefreshTierLeague),
        Events::Handler<&MysticOrbButton::OnShowMysticOrbButton>(EventAttributeType::OnShowMysticOrbButton),
    };
    return handlers;
}

void MysticOrbButton::OnShow(bool isShown) {
    UI2::Reveal(Owner(), isShown);
}

void MysticOrbButton::ShowElo() {
    _mystirOrbInfo->OnSetLevel(MyInfo::Instance()->Elo());
}

void MysticOrbButton::OpenRoad() {
    EloInfoPopup::Instance()->OnShow();
}

}
