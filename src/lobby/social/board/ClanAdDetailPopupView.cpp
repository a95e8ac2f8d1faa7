/*
 * Copies one clan's data into the widgets of a card. Each call sets them all, so the same card can
 * be filled again for another clan. Only the league needs a choice, as a clan may have none to
 * show.
 */
#include "lobby/social/board/ClanAdDetailPopupView.h"

#include "collection/marks/Marks.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "lobby/social/ClanLocale.h"
#include "ui/ShowSprite.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(Social::ClanAdDetailPopupView, (),
                   (_clanIcon, _name, _member, _flag, _region, _requiredElo, _clanWarTierIcon,
                    _defaultClanWarTierIconObj, _clanWarTier, _clanThrophyPoint),
                   ())

namespace Social {

using UI2::SetLabel;

void ClanAdDetailPopupView::SetData(const Lobby::ClanInfo& clan) {
    _clanIcon->SetSprite(UI2::Marks::Emblem(clan.BadgeIndex));
    SetLabel(_name, clan.ClanName);
    SetLabel(_member, ClanLocale::GetMemberCount(clan.MemberCount));
    _flag->SetSprite(UI2::Marks::Flag(clan.Location));
    SetLabel(_region, ClanLocale::GetRegionLocale(clan.Location));
    SetLabel(_requiredElo, clan.RequiredElo);
    SetLabel(_clanThrophyPoint, clan.TrophyPoint);

    const auto league = Common::Types::ConsumeGrade(clan.ClanWarTier);
    // The mark alone decides what follows: with one, the league's name is written; without one,
    // the default icon and "-" appear. Icon and text therefore cannot disagree.
    const auto mark = UI2::Marks::ClanLeague(league);
    UI2::ShowSprite(_clanWarTierIcon, mark);
    UI2::Show(_defaultClanWarTierIconObj, mark == nullptr);
    SetLabel(_clanWarTier, mark ? ClanLocale::GetLeagueLocale(league) : "-");
}

}
