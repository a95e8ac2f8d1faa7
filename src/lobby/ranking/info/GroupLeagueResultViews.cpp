/*
 * Fills the two pages that end a round. The first shows the old grade, the podium and a row for
 * each player; the second compares the old grade with the next one and picks text and colour to
 * match. The second page also keeps the difference, because OnEffect() needs it when the animation
 * calls back.
 */
#include "lobby/ranking/info/GroupLeagueResultViews.h"

#include "collection/marks/Marks.h"
#include "engine/reflect/Describe.h"
#include "engine/reflect/ValueForms.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "foundation/util/TimeUtility.h"
#include "lobby/ranking/info/GroupLeagueAllInfoPopupElement.h"
#include "online/service/models/LeagueModels.h"
#include "ui/Widgets.h"

#include <array>

DESCRIBE_COMPONENT(Ranking::GroupLeagueResultPopupRankResultView, (),
                   (_mark, _gradeText, _hightRankerelEments, _element), ())
DESCRIBE_COMPONENT(Ranking::GroupLeagueResultPopupLeagueResultView, (),
                   (_mark, _descText, _descColors, _nextRewardInfo, _upEffect), (OnEffect))

namespace Ranking {

using Lobby::GroupLeagueHelper;

void GroupLeagueResultPopupRankResultView::Show(int grade, const GroupLeagueHelper::Ranks& players,
                                                int64_t myOidAccount) {
    Owner().SetShown(true);
    _mark->SetSprite(UI2::Marks::GroupLeague(grade));
    _gradeText->SetText(GroupLeagueHelper::GetLeagueName(grade));
    GroupLeagueListElement::FillPodium(_hightRankerelEments, players, grade);
    // Ranks are counted here from the order of the players, so the caller has to pass them already
    // sorted, the best first.
    int rank = 0;
    _elements.Fill(_element, players, [&](GroupLeagueListElement& row, const auto& player) {
        // Whether a player has taken part is read from the time of the last update: one that was
        // never set means no.
        const bool hasPlayed = Foundation::DateTimeHelper::IsSet(player->LastUpdate);
        row.OnSetData(++rank, player->OidAccount == myOidAccount, *player, grade, hasPlayed);
    });
}

void GroupLeagueResultPopupLeagueResultView::Show(int grade, int nextGrade) {
    constexpr std::array keys = {"UI.Ranking.Club.MaintenanceMessage", "UI.Ranking.Club.GradeUpMessage",
                                 "UI.Ranking.Club.GradeDownMessage"};
    Owner().SetShown(true);
    // For a grade without data, the mark and the reward row are left as they were, while the text
    // below is still set.
    if (const auto* data = GroupLeagueHelper::GetGroupLeagueGradeData(nextGrade)) {
        _mark->SetSprite(UI2::Marks::GroupLeague(nextGrade));
        _nextRewardInfo->OnSetData(*data);
    }
    _delta = nextGrade - grade;
    // The index is shared by the keys and the colours: from grade 3 to 4 the difference is 1,
    // which gives 1 and the message for rising; from 3 to 2 it is -1, which gives 2.
    const size_t outcome = _delta == 0 ? 0 : _delta > 0 ? 1 : 2;
    _descText->SetText(UI2::Translate(keys[outcome]));
    // at() throws if fewer than three colours have been set up.
    _descText->SetColour(_descColors.at(outcome));
}

void GroupLeagueResultPopupLeagueResultView::OnEffect() {
    // Relies on Show() having set the difference; staying or falling hides the effect.
    _upEffect->SetShown(_delta > 0);
}

}
