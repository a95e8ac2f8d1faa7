/*
 * Draws a running round: title, countdown, podium, one row for each player and two marker lines
 * among the rows. The order inside Show matters: FillRows fills the pool and notes the player's
 * index, and PutBehindRank then reads that pool to place the markers. FocusAtMine relies on both
 * results and so must follow Show. The end of the countdown is passed on through OnEndTimer.
 */
#include "lobby/ranking/group/GroupLeagueInProgress.h"

#include "collection/marks/Marks.h"
#include "engine/base/Clock.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Picture.h"
#include "engine/ui/ScrollArea.h"
#include "engine/ui/Text.h"
#include "lobby/ranking/group/LeagueTexts.h"
#include "online/service/models/LeagueModels.h"
#include "ui/UIStaticInfo.h"
#include "ui/Widgets.h"
#include "ui/widgets/Countdown.h"

DESCRIBE_COMPONENT(Ranking::GroupLeagueInProgress, (),
                   (_title, _timer, _tierIcon, _highRankerElements, _list, _element, _upElementTr,
                    _downElementTr),
                   ())

namespace Ranking {

using namespace Engine;
using Lobby::GroupLeagueHelper;
using UI2::Translate;

void GroupLeagueInProgress::Created() {
    // Connected here and not in Show, which runs at each redraw and would add another handler
    // every time.
    _timer->Ended.Add({this, [this] { OnEndTimer(); }});
}

void GroupLeagueInProgress::Show(const GroupLeagueHelper::InProgressData& data) {
    Owner().SetShown(true);
    _title->SetText(LeagueTexts::Title(Translate("UI.Ranking.Club.Ongoing"),
                                       GroupLeagueHelper::GetLeagueName(data.Grade)));
    _tierIcon->SetSprite(UI2::Marks::GroupLeague(data.Grade));
    StartTimer(data.EndTime);
    GroupLeagueListElement::FillPodium(_highRankerElements, data.PlayerDatas, data.Grade);
    FillRows(data);
    _upElementTr->SetShown(data.UpCount > 0);
    _downElementTr->SetShown(data.DownCount > 0);
    PutBehindRank(*_upElementTr, data.UpCount);
    // With a MaxCount of 30 and a DownCount of 5, the line goes behind rank 25.
    PutBehindRank(*_downElementTr, data.MaxCount - data.DownCount);
}

void GroupLeagueInProgress::StartTimer(DateTime end) {
    if (end < Clock::UtcNow())
        return _timer->Stop();
    _timer->Start(end, [end](TimeSpan) {
        return Translate("UI.Ranking.Club.OngoingPeriod",
                         LeagueTexts::Tinted(UI2::UIStaticInfo::GetSimpleRemainTime(end)));
    });
}

void GroupLeagueInProgress::FillRows(const GroupLeagueHelper::InProgressData& data) {
    // Reset first, so that a group without the player gives -1 and not the index of an earlier
    // fill.
    _myRankIndex = -1;
    int index = 0;
    _elementsPool.Fill(_element, data.PlayerDatas, [&](GroupLeagueListElement& row, const auto& player) {
        const bool isMine = player->OidAccount == data.MyOidAccount;
        if (isMine)
            _myRankIndex = index;
        // The index is noted above before it is raised here: the third player gets _myRankIndex 2
        // but rank 3.
        row.OnSetData(++index, isMine, *player, data.Grade, true);
        // Must follow OnSetData, which sets the change to 0. Players without an entry keep that 0.
        if (const auto change = data.RankChanges.find(player->OidAccount); change != data.RankChanges.end())
            row.SetDeltaRank(change->second);
    });
}

void GroupLeagueInProgress::PutBehindRank(SceneObject& marker, int rank) const {
    // The pool counts from 0, so entry number rank is the row just after that rank: for rank 5 the
    // marker takes the sibling index of the sixth row. If there is no such row, the marker stays
    // where MoveToFront put it.
    marker.MoveToFront();
    if (rank >= 0 && rank < std::ssize(_elementsPool))
        marker.SetSiblingIndex(_elementsPool[static_cast<size_t>(rank)]->Owner().SiblingIndex());
}

void GroupLeagueInProgress::FocusAtMine() {
    constexpr int rowsAbove = 2;
    // This also catches the -1 of a player who is not in the list, and keeps the subtraction below
    // from giving a negative index.
    if (_myRankIndex <= rowsAbove)
        return _list->SetOffset({0, 0});
    // The rows may have just been filled, so the layout is run now; the positions read below would
    // otherwise be out of date.
    Layout::Now(&Owner());
    const auto heightOf = [this](int index) {
        return _elementsPool[static_cast<size_t>(index)]->Owner().Transform.AnchoredPosition().y;
    };
    // Heights fall down the list. With rows 100 apart and the player at index 5, row 3 lies 300
    // below row 0, so the offset is 300.
    _list->SetOffset({0, heightOf(0) - heightOf(_myRankIndex - rowsAbove)});
}

}
