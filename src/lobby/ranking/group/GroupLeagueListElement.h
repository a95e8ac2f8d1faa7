#pragma once

#include "engine/math/Colour.h"
#include "lobby/ranking/RankingElement.h"
#include "online/requests/GroupLeagueHelper.h"

namespace UI2 {
class RewardList;
}

namespace Ranking {

// One player of a group, with what their rank would win.
class GroupLeagueListElement final : public RankingElement {
public:
    // The first of the group, one in each place. Places that are left over are hidden.
    static void FillPodium(const std::vector<Engine::Ref<GroupLeagueListElement>>& places,
                           const Lobby::GroupLeagueHelper::Ranks& players, int grade);

    void OnSetData(int rank, bool isMine, const Lobby::GroupLeaguePlayerRankModel& player, int grade,
                   bool isPointShown);
    void SetDeltaRank(int placesGained);

private:
    DESCRIBED_FIELDS(GroupLeagueListElement)

    // Both may be absent.
    Engine::Ref<Engine::Text> _deltaRankText;
    Engine::Ref<UI2::RewardList> _reward;
    std::vector<Engine::Colour> _deltaRankColors; // no change, dropped, rose
};

}
