/*
 * Writes totals into groups of widgets, either as a share with a gauge or as a plain number. Both
 * helpers show the group as they fill it, so a total appears only when a caller supplies it.
 */
#include "lobby/social/war/ranks/ClanWarContributionRankPopupTotalInfo.h"

#include "engine/reflect/Describe.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "ui/Widgets.h"

#include <fmt/format.h>

DESCRIBE_RECORD(Social::ClanWarContributionRankPopupTotalInfo::Total, (), (Group, Count, Gauge))
DESCRIBE_COMPONENT(Social::ClanWarContributionRankPopupTotalInfo, (),
                   (_applyMember, _battleMember, _totalDeckPoint, _playCount, _combatPoint), ())

namespace Social {

using UI2::SetLabel;
using UI2::Show;

void ClanWarContributionRankPopupTotalInfo::ShowShare(const Total& total, int current, int max) {
    Show(total.Group, true);
    // For 3 out of 10 the label reads "3/10", and the gauge, where there is one, gets the share of
    // the same two numbers.
    SetLabel(total.Count, fmt::format("{}/{}", current, max));
    if (total.Gauge)
        total.Gauge->SetFillAmount(UI2::ShareOf(current, max));
}

void ClanWarContributionRankPopupTotalInfo::ShowNumber(const Total& total, int number) {
    Show(total.Group, true);
    SetLabel(total.Count, number);
}

}
