#pragma once

#include "engine/base/DateTime.h"

#include <map>
#include <memory>
#include <string>
#include <vector>

namespace Common::StaticData::Mail {
struct MailTemplateRewardInfo;
}

namespace Lobby {

struct GroupLeaguePlayerRankModel;

enum class GroupLeagueState {
    Lock,        // the player's tier is too low
    Maintenance, // no league runs
    InProgress,
    Counting,  // from the round's end until its rewards
    Preparing, // waiting for a group
};

// What a grade of the league pays a player of our tier. A reward may be none.
struct GroupLeagueGradeData {
    using Reward = std::shared_ptr<Common::StaticData::Mail::MailTemplateRewardInfo>;

    int Tier = 0;
    int DuriationDay = 0;
    float RewardRate = 0; // 0.1 is ten per cent more
    Reward DefaultReward;
    std::vector<Reward> RankingRewards; // the winner's first
};

// The group league as the client sees it: its state, the player's grade, the rewards, and the one order in
// which every group is ranked.
class GroupLeagueHelper {
public:
    using Ranks = std::vector<std::shared_ptr<GroupLeaguePlayerRankModel>>;

    // What the view of each state shows. A grade that the tables lack has no places and no zones.
    struct PreparingData {
        int Grade = 0;
        int MaxPlayerCount = 0;
        Ranks PlayerDatas;
    };
    struct InProgressData {
        int Grade = 0;
        GroupLeagueState State = GroupLeagueState::InProgress;
        Ranks PlayerDatas;
        std::map<int64_t, int> RankChanges;
        int64_t MyOidAccount = 0;
        int UpCount = -1;
        int DownCount = -1;
        int MaxCount = 0;
        Engine::DateTime EndTime;
    };
    struct CountingData {
        Engine::DateTime EndTime;
        int Grade = 0;
    };

    // At each entry into the lobby: fetches the group, and keeps it up to date from then on.
    static void Start();
    // The round is over, and its rewards are counted.
    static void BeginCounting() { SetState(GroupLeagueState::Counting); }
    // The counting is over.
    static void End();
    static void RefreshState();

    static GroupLeagueState CurrentState();
    static void SetState(GroupLeagueState state);
    static int CurrentMyTier();
    static void SetMyTier(int tier);
    // That, or while the player has none the one that they will begin in.
    static int GradeOnScreen();
    static bool IsPeriod();
    // The service has moved the players of the group that we know on to others.
    static bool IsRoundPaid();
    static bool NotEnoughTierToJoin();

    // For the tier that the player had when they were first asked for after Start.
    static const std::map<int, GroupLeagueGradeData>& GetGroupLeagueGradeDatas();
    // Null for a grade that is not listed.
    static const GroupLeagueGradeData* GetGroupLeagueGradeData(int grade);
    static std::string GetLeagueName(int grade);
    static std::string GetLeagueMarkPath(int grade);

    static void SortRanks(Ranks& ranks);
    // The player's own row, without points.
    static std::shared_ptr<GroupLeaguePlayerRankModel> NewOwnRank();

    static PreparingData GetNewPreparingData();
    static InProgressData GetNewInProgressData();
    static CountingData GetNewCountingData();
};

}
