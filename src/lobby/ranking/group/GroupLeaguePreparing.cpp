/*
 * Shows a group that is still filling up: its players so far, the places still open and the
 * rewards of the first ranks. Show hands the grade to ShowGrade for the icon, title and rewards,
 * then fills the pooled rows and works out the open places from how many it filled.
 */
#include "lobby/ranking/group/GroupLeaguePreparing.h"

#include "collection/marks/Marks.h"
#include "collection/rewards/RewardList.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "lobby/ranking/group/LeagueTexts.h"
#include "lobby/ranking/group/SingleReward.h"
#include "online/player/MyInfo.h"
#include "online/service/models/LeagueModels.h"
#include "ui/Widgets.h"

DESCRIBE_RECORD(Ranking::GroupLeaguePreparing::RewardView, (), (Reward, DescText))
DESCRIBE_COMPONENT(Ranking::GroupLeaguePreparing, (),
                   (_title, _tierIcon, _playerCountingText, _rankerRewardViews, _element), ())

namespace Ranking {

using Lobby::GroupLeagueHelper;
using UI2::Translate;

void GroupLeaguePreparing::Show(const GroupLeagueHelper::PreparingData& data) {
    Owner().SetShown(true);
    ShowGrade(data.Grade);
    // Serves as rank and as count: after the fill it equals the number of players.
    int rank = 0;
    _elementsPool.Fill(_element, data.PlayerDatas, [&](GroupLeagueListElement& row, const auto& player) {
        row.OnSetData(++rank, player->OidAccount == Lobby::MyInfo::Instance()->Pid, *player, data.Grade,
                      false);
    });
    // With 12 players and room for 30 this gives 18. The max keeps the number from going below 0
    // if the group holds more than its limit.
    _playerCountingText->SetText(
        Translate("UI.Ranking.Club.Waiting.RemainPersons", std::max(data.MaxPlayerCount - rank, 0)));
}

void GroupLeaguePreparing::ShowGrade(int grade) {
    _tierIcon->SetSprite(UI2::Marks::GroupLeague(grade));
    _title->SetText(LeagueTexts::Title(GroupLeagueHelper::GetLeagueName(grade),
                                       Translate("UI.Ranking.Club.Waiting.Title")));
    // The views must be in rank order, as the rank is simply counted along. It is raised in the
    // last statement of the body, so the lines before it use the same rank.
    for (int rank = 1; const RewardView& view : _rankerRewardViews) {
        const auto reward = GetRewards(rank, grade);
        ShowSingleReward(view.Reward, reward, grade);
        // A rank without a reward hides its caption. The text is still written, which also keeps
        // the rank counting.
        UI2::Show(view.DescText, reward != nullptr);
        view.DescText->SetText(Translate("UI.Ranking.Club.Waiting.RankRewards", rank++));
    }
}

}
