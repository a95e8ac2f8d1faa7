/*
 * Writes the deck level and the three point totals of a snapshot into their labels and sets the
 * texts of the two tips. It keeps nothing of the data, so SetData has to be called again after
 * each change.
 */
#include "lobby/social/war/deck/ClanWarDeckTopInfoView.h"

#include "engine/reflect/Describe.h"
#include "engine/ui/Text.h"
#include "lobby/social/war/deck/ClanWarDeckData.h"
#include "ui/Widgets.h"
#include "ui/tips/Tip.h"

DESCRIBE_COMPONENT(Social::ClanWarDeckTopInfoView, (),
                   (_deckLevelText, _clanPointText, _totalPoint, _consumedPoint, _deckTipMessage,
                    _clanPointTipMessage),
                   ())

namespace Social {

using Foundation::FormatText;
using UI2::SetLabel;

void ClanWarDeckTopInfoView::SetData(const ClanWarDeckData& data) {
    SetLabel(_deckLevelText, data.DeckLevel);
    // The points carry a P after the number: a CurrentPoint of 12 is written as 12P.
    SetLabel(_clanPointText, FormatText("{0}P", data.CurrentPoint));
    SetLabel(_totalPoint, FormatText("{0}P", data.TotalPoint));
    SetLabel(_consumedPoint, FormatText("{0}P", data.ConsumedPoint));
    _deckTipMessage->OnSetMessage(UI2::Translate("UI.ClanWar.ClanWarDeck.DeckTooltip"));
    _clanPointTipMessage->OnSetMessage(UI2::Translate("UI.ClanWar.ClanWarDeck.PointTooltip"));
}

}
