/*
 * Draws a war card's level, price and progress through the shared gauge, and shows the bought
 * parts once the card is owned.
 */
#include "lobby/social/war/deck/ClanWarElementGauge.h"

#include "engine/reflect/Describe.h"
#include "engine/ui/Text.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(Social::ClanWarElementGauge, (UI2::ElementGauge), (_boughtLevel, _boughtBar), ())

namespace Social {

using Foundation::FormatText;

void ClanWarElementGauge::SetMine(const Data& data) {
    Owner().SetShown(true);
    // The share is capped, so 30 points against a price of 20 fill the bar once. A price of zero
    // skips the division and counts as full.
    Write(FormatText("LV.{0}", data.Level), FormatText("{0}P", data.NeedPoint),
          data.NeedPoint > 0 ? std::min(UI2::ShareOf(data.CurrentPoint, data.NeedPoint), 1.0f) : 1,
          data.CanUpgrade, data.IsMaxLevel);
    ShowBar(true);
    UI2::Show(_boughtLevel, data.IsBought);
    UI2::Show(_boughtBar, data.IsBought);
}

}
