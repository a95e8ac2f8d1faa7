/*
 * Fills a table of points for each tier and turns the pages of the explanation. Show() builds the
 * rows through PointElement::OnSetData() and then redraws the current page, while ChangePage()
 * also serves as the handler for turning pages.
 */
#include "lobby/ranking/info/GroupLeagueInfoPopup.h"

#include "engine/reflect/Describe.h"
#include "engine/ui/Text.h"
#include "foundation/util/FormatText.h"
#include "lobby/ranking/group/GroupLeagueTierPointInfo.h"
#include "lobby/ranking/group/LeagueTexts.h"

DESCRIBE_COMPONENT(Ranking::PointElement, (), (TierText, ValueText, _selectLine), ())
DESCRIBE_COMPONENT(Ranking::GroupLeagueInfoPopup, (UI2::ClosablePopup), (_pages, _pageCountText, _element),
                   (ChangePage))

namespace Ranking {

using Foundation::FormatText;

void PointElement::OnSetData(const GroupLeagueTierPointInfoData& data) {
    const bool isLeague = data.Grade != Common::Types::ConsumeGrade::Unknown;
    // An entry with a known grade brings its own name; the others are named by number, so tier 4
    // reads "4 TIER".
    TierText->SetText(isLeague ? data.TierString : FormatText("{0} TIER", data.Tier));
    ValueText->SetText(LeagueTexts::Points(data.Point));
    _selectLine->SetShown(data.IsMine());
}

void GroupLeagueInfoPopup::Show() {
    _elements.Fill(_element, GroupLeagueTierPointInfo::GetDatas(), std::mem_fn(&PointElement::OnSetData));
    // A step of 0 stays on the page but brings the shown page and the page count up to date.
    ChangePage(0);
}

void GroupLeagueInfoPopup::ChangePage(int step) {
    const int count = static_cast<int>(_pages.size());
    // Stops at both ends instead of wrapping: on the last of three pages, a step of 1 gives index
    // 3, which is cut back to 2 and shown as 3/3. The clamp needs at least one page.
    _currentPageIndex = std::clamp(_currentPageIndex + step, 0, count - 1);
    for (int index = 0; const auto& page : _pages)
        page->SetShown(index++ == _currentPageIndex);
    _pageCountText->SetText(FormatText("{0}/{1}", _currentPageIndex + 1, count));
}

}
