#pragma once

#include "foundation/core/Debug.h"

#include <functional>
#include <memory>
#include <vector>

namespace Lobby {

struct GroupLeaguePlayerRankModel;
struct MonsterPellixModel;
struct QuestReward;
struct ReplayModel;

// The screens that replies open. They lie in rooms above this one, which put their functions here.
//
//     Openers::Instance().Mail.Open = &MessageBoxPopup::OnShow;
struct Openers {
    template <class... Arguments>
    struct Opener {
        void operator()(Arguments... arguments) const {
            if (Open)
                Open(arguments...);
            else
                Debug::LogWarningFormat("Nothing opens {}", Name);
        }

        const char* Name;
        std::function<void(Arguments...)> Open = nullptr;
    };
    using CardList = std::vector<std::shared_ptr<MonsterPellixModel>>;
    using RankList = std::vector<std::shared_ptr<GroupLeaguePlayerRankModel>>;

    static Openers& Instance();

    Opener<const std::vector<QuestReward>&, const CardList&, bool /* isBonus */> Rewards{"Rewards"};
    Opener<const CardList&> Cards{"Cards"};
    Opener<int /* rewardId */> CardSelect{"CardSelect"};
    Opener<int /* tab */> Mail{"Mail"};
    Opener<int /* tab */> Ranking{"Ranking"};
    Opener<int /* tier */, const RankList&, int64_t /* myPid */, int /* nextTier */> LeagueResult{
        "LeagueResult"};
    // Plays it with its idle times skipped.
    Opener<const std::shared_ptr<ReplayModel>&, const std::string& /* url */> Replay{"Replay"};
};

}
