#pragma once

#include "engine/base/Ref.h"
#include "online/requests/GroupLeagueHelper.h"

namespace UI2 {
class RewardList;
}

namespace Ranking {

// The one thing that stands for a league's reward: a card, else a cube, else the jewels, else the gold.
// Without a reward the list is hidden; the list may be absent.
void ShowSingleReward(Engine::Ref<UI2::RewardList> list, const Lobby::GroupLeagueGradeData::Reward& reward,
                      int grade);

// None for a rank that wins nothing.
Lobby::GroupLeagueGradeData::Reward GetRewards(int rank, int grade);

}
