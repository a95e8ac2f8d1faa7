/*
 * Leads through the two result pages and on to the list of all grades. OnShow() keeps both grades
 * for the later steps and opens the ranking; ShowLeagueResult() swaps in the second page, and
 * Finish() closes the popup and opens the list at the new grade.
 */
#include "lobby/ranking/info/GroupLeagueResultPopup.h"

#include "engine/reflect/Describe.h"
#include "lobby/ranking/info/GroupLeagueAllInfoPopup.h"
#include "lobby/ranking/info/GroupLeagueResultViews.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(Ranking::GroupLeagueResultPopup, (UI2::ClosablePopup),
                   (_rankResultView, _leagueResultView), (ShowLeagueResult, Finish))

namespace Ranking {

void GroupLeagueResultPopup::OnShow(int grade, const Lobby::GroupLeagueHelper::Ranks& players,
                                    int64_t myOidAccount, int nextGrade) {
    _grade = grade;
    _nextGrade = nextGrade;
    UI2::Show(_leagueResultView, false);
    _rankResultView->Show(grade, players, myOidAccount);
}

void GroupLeagueResultPopup::ShowLeagueResult() {
    UI2::Show(_rankResultView, false);
    _leagueResultView->Show(_grade, _nextGrade);
}

void GroupLeagueResultPopup::Back() {
    // The second view's own visibility tells which page is up, so Back() goes forward from either
    // one.
    if (_leagueResultView->Owner().IsShown())
        Finish();
    else
        ShowLeagueResult();
}

void GroupLeagueResultPopup::Finish() {
    // Copied first, so that nothing is read from this popup once Close() has run.
    const int nextGrade = _nextGrade;
    Close();
    GroupLeagueAllInfoPopup::Instance()->OnShow(nextGrade);
}

}
