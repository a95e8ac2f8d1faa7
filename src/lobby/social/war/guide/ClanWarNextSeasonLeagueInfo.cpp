/*
 * Compares the tier passed to OnShow with the tier that ClanWarRules gives for the clan now, and
 * fills a popup with both marks, both names and a title for the direction of the change.
 */
#include "lobby/social/war/guide/ClanWarNextSeasonLeagueInfo.h"

#include "engine/reflect/Describe.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "lobby/social/war/ClanWarRules.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(Social::ClanWarNextSeasonLeagueInfo, (UI2::PagePopup),
                   (_mark, _markName, _nextMark, _nextMarkEffect, _nextMarkName, _upTitle, _downTitle,
                    _keepTitle, _destText, _motion),
                   ())

namespace Social {

using UI2::SetLabel;
using UI2::Show;
using UI2::Translate;

void ClanWarNextSeasonLeagueInfo::OnShow(int oldTier) {
    const int tier = ClanWarRules::OwnTier();
    _mark->SetSprite(ClanWarRules::MarkOf(oldTier));
    SetLabel(_markName, ClanWarRules::NameOf(oldTier));
    _nextMark->SetSprite(ClanWarRules::MarkOf(tier));
    _nextMarkEffect->SetSprite(ClanWarRules::MarkOf(tier));
    SetLabel(_nextMarkName, ClanWarRules::NameOf(tier));
    // Tiers compare as plain numbers with the larger one higher, so exactly one title shows: from
    // 3 to 5 it is _upTitle, from 5 to 3 _downTitle.
    Show(_upTitle, oldTier < tier);
    Show(_downTitle, oldTier > tier);
    Show(_keepTitle, oldTier == tier);
    SetLabel(_destText, Translate("UI.ClanWar.SeasonEndResult.Step2.Desc", ClanWarRules::NameOf(tier)));
    // Comes last, so that the widgets are filled before the clip begins.
    Show(_motion, true);
}

}
