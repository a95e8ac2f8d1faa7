/*
 * Fills a row or a podium place with a player's data, rank change and reward. FillPodium sends the
 * first players through OnSetData, the same path that the list rows take. OnSetData clears the
 * rank change, so a caller that knows one has to call SetDeltaRank afterwards.
 */
#include "lobby/ranking/group/GroupLeagueListElement.h"

#include "collection/rewards/RewardList.h"
#include "engine/reflect/Describe.h"
#include "engine/reflect/ValueForms.h"
#include "engine/ui/Text.h"
#include "lobby/ranking/group/LeagueTexts.h"
#include "lobby/ranking/group/SingleReward.h"
#include "online/service/models/LeagueModels.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(Ranking::GroupLeagueListElement, (Ranking::RankingElement),
                   (_deltaRankText, _reward, _deltaRankColors), ())

namespace Ranking {

void GroupLeagueListElement::FillPodium(const std::vector<Engine::Ref<GroupLeagueListElement>>& places,
                                        const Lobby::GroupLeagueHelper::Ranks& players, int grade) {
    for (size_t i = 0; i < places.size(); ++i) {
        UI2::Show(places[i], i < players.size());
        // Ranks start at 1, hence i + 1. The podium passes false for isMine, so the player's own
        // place is not marked there.
        if (i < players.size())
            places[i]->OnSetData(static_cast<int>(i) + 1, false, *players[i], grade, true);
    }
}

void GroupLeagueListElement::OnSetData(int rank, bool isMine, const Lobby::GroupLeaguePlayerRankModel& player,
                                       int grade, bool isPointShown) {
    ScrollCellContent({rank, isMine, player.NickName, player.Country, LeagueTexts::Points(player.Point),
                       player.OidAccount});
    SetDeltaRank(0);
    EnableArenaPoint(isPointShown);
    ShowSingleReward(_reward, GetRewards(rank, grade), grade);
}

void GroupLeagueListElement::SetDeltaRank(int placesGained) {
    if (!_deltaRankText)
        return;
    _deltaRankText->SetText((placesGained > 0 ? "+" : "") + std::to_string(placesGained));
    // The colours are indexed 0 for no change, 1 for a drop and 2 for a rise: -3 reads "-3" in
    // colour 1, and 2 reads "+2" in colour 2. at() throws if the list is too short.
    _deltaRankText->SetColour(_deltaRankColors.at(placesGained == 0 ? 0 : placesGained < 0 ? 1 : 2));
}

}
