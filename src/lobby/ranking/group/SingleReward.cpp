/*
 * Finds the reward that a rank wins in a grade, and shows a reward as a single entry of a reward
 * list. GetRewards() returns null where there is nothing to win, and ShowSingleReward() takes null
 * as the sign to hide the list, so the result of one can go straight into the other.
 */
#include "lobby/ranking/group/SingleReward.h"

#include "collection/rewards/RewardList.h"
#include "staticdata/records/lobby/MailTemplateInfo.h"
#include "ui/Widgets.h"

namespace Ranking {

using Common::Types::CubeType;
using Reward = Lobby::GroupLeagueGradeData::Reward;

void ShowSingleReward(Engine::Ref<UI2::RewardList> list, const Reward& reward, int grade) {
    UI2::Show(list, reward != nullptr);
    if (!list || !reward)
        return;
    list->RecycleAll();
    if (!reward->MonsterList.empty()) {
        list->OnSetPellixReward(reward->MonsterList[0].MonsterId, reward->MonsterList[0].Count, 0);
    } else if (!reward->CubeList.empty()) {
        // Grade, level and type come from the first cube alone, while the count is the length of
        // the whole list.
        const auto& cube = reward->CubeList[0];
        list->OnSetCubeData({.Grade = cube.CubeGrade,
                             .Level = cube.CubeLevel,
                             .Type = cube.FixedCubeId != 0 ? CubeType::Fixed : CubeType::Random,
                             .FixedCubeId = cube.FixedCubeId,
                             .Count = static_cast<int>(reward->CubeList.size()),
                             .GroupLeagueTier = grade,
                             .AddsButton = true});
    } else {
        // With at least one jewel the gold is passed as 0: 500 gold and 20 jewels show as 20
        // jewels.
        list->OnSetData(reward->Jewel >= 1 ? 0 : reward->Gold, reward->Jewel, 0, 0, 0);
    }
}

Reward GetRewards(int rank, int grade) {
    const auto* data = Lobby::GroupLeagueHelper::GetGroupLeagueGradeData(grade);
    // Ranks count from 1 and the rewards from 0: with three rewards, rank 3 reads index 2 and rank
    // 4 gets null.
    if (data == nullptr || rank < 1 || rank > std::ssize(data->RankingRewards))
        return nullptr;
    return data->RankingRewards[static_cast<size_t>(rank - 1)];
}

}
