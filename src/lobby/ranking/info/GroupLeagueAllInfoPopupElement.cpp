/*
 * Writes one grade into a row: its mark, name, duration, bonus rate and default reward.
 * OnSetData() does this as a whole, passing the rate to OnSetReward() and the reward to
 * ShowSingleReward(). SetMyGrade() and OnHideUpImage() then fit the row to its place in the list
 * of all grades.
 */
#include "lobby/ranking/info/GroupLeagueAllInfoPopupElement.h"

#include "collection/marks/Marks.h"
#include "collection/rewards/RewardList.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "lobby/ranking/group/SingleReward.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(Ranking::GroupLeagueAllInfoPopupElement, (),
                   (_mark, _leagueNameText, _duriationTimeText, _rewardText, _rewardCountText, _rewardIcon,
                    _upImage, _selectLine, _basicReward),
                   ())

namespace Ranking {

using UI2::Translate;

void GroupLeagueAllInfoPopupElement::OnSetData(const Lobby::GroupLeagueGradeData& data) {
    _mark->SetSprite(UI2::Marks::GroupLeague(data.Tier));
    _leagueNameText->SetText(Lobby::GroupLeagueHelper::GetLeagueName(data.Tier));
    // The unit for days is translated by itself and joined to the number; the result is then the
    // argument of the period text.
    _duriationTimeText->SetText(
        Translate("UI.Ranking.Club.OngoingPeriod",
                  std::to_string(data.DuriationDay) + Translate("UI.Social.Tab.Member.Chat.Time.D")));
    OnSetReward(data.RewardRate);
    ShowSingleReward(_basicReward, data.DefaultReward, data.Tier);
}

void GroupLeagueAllInfoPopupElement::OnSetReward(float rate) {
    _rewardText->SetText(
        Translate(rate != 0 ? "UI.Ranking.Club.Bonus.OpenResult" : "UI.Ranking.Club.Bonus.Null"));
    _rewardIcon->SetShown(rate != 0);
    // The rate is a fraction, so 0.5 is written as +50%. This text is set for a rate of 0 too.
    _rewardCountText->SetText(Foundation::FormatText("+{0}%", rate * 100));
}

void GroupLeagueAllInfoPopupElement::SetMyGrade(bool isMyGrade) {
    // UI2::Show() accepts an absent object, which a direct call on the line would not.
    UI2::Show(_selectLine, isMyGrade);
}

void GroupLeagueAllInfoPopupElement::OnHideUpImage() {
    UI2::Show(_upImage, false);
}

}
