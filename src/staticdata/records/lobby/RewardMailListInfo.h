#pragma once

#include "staticdata/tables/RecordContract.h"

#include <map>
#include <tuple>
#include <vector>

namespace Common::StaticData {

struct RewardMailInfo {
    int Tier = 0;
    int Rank = 0; // from 1; in the group league 0 is every member
    int ArenaLevel = 0;
    int MailTemplateId = 0;
};

// Which mail pays a rank at the end of a season.
struct RewardMailListInfo : IPostProcess {
    void PostProcess() override;
    // 0 when there is none.
    int GetMailTemplateId(int tier, int rank, int arenaLevel) const;

    std::vector<RewardMailInfo> items;
    std::map<std::tuple<int, int, int>, int> rewardMailTemplateIds; // in no file: made of `items`
};

namespace Clan {
using ClanWarRewardMailInfo = RewardMailInfo;
struct ClanWarRewardMailListInfo : RewardMailListInfo {};
}

namespace GroupLeague {
using GroupLeagueRewardMailInfo = RewardMailInfo;
struct GroupLeagueRewardMailListInfo : RewardMailListInfo {};
}

}
