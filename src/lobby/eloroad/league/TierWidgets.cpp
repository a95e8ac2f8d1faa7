/*
 * Shows a tier or a league in three small widgets. LeagueGradeElement remembers its league so that
 * a tap can open LeagueInfoPopup for it, TierInfo switches one label between two looks, and
 * TierBackground takes its picture from the player's rating whenever OnInitPlayerInfo arrives.
 */
#include "lobby/eloroad/league/TierWidgets.h"

#include "engine/reflect/Describe.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "foundation/events/EventAttributeType.h"
#include "lobby/eloroad/Tiers.h"
#include "lobby/eloroad/league/LeagueInfoPopup.h"
#include "online/player/MyInfo.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(Lobby::LeagueGradeElement, (), (_markContainer), (OnShowRewardPopup))
DESCRIBE_COMPONENT(Lobby::TierInfo, (), (_icon, _level, _tierText), (Click))
DESCRIBE_COMPONENT(Lobby::TierBackground, (), (_background), ())

namespace Lobby {

void LeagueGradeElement::OnSetData(Common::Types::ConsumeGrade league) {
    // Kept because OnShowRewardPopup gets no argument that tells which league was tapped.
    _league = league;
    Tiers::CreateBadge(league, _markContainer);
}

void LeagueGradeElement::OnShowRewardPopup() {
    LeagueInfoPopup::Instance()->OnShow(_league);
}

void TierInfo::OnShowTier(int tier) {
    // The icon and the tier text exclude each other, and both methods set both, so a widget can
    // change from one look to the other.
    UI2::Show(_icon, false);
    UI2::Show(_tierText, true);
    UI2::SetLabel(_level, tier);
}

void TierInfo::OnShowLeague(Common::Types::ConsumeGrade league) {
    UI2::Show(_icon, true);
    UI2::Show(_tierText, false);
    UI2::SetLabel(_level, Engine::EnumName(league));
}

const Events::EventHandlers& TierBackground::GetEventHandlers() const {
    // Built on the first call and shared by all instances, since it names methods, not objects.
    static const Events::EventHandlers handlers = {
        Events::Handler<&TierBackground::OnInitPlayerInfo>(Events::EventAttributeType::OnInitPlayerInfo),
    };
    return handlers;
}

void TierBackground::OnInitPlayerInfo() {
    _background->SetSprite(Tiers::BackgroundOf(MyInfo::Instance()->Elo()));
}

}
