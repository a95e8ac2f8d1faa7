#include "foundation/events/lobby/ClanWarEvents.h"
#include "foundation/events/lobby/PlayerEvents.h"

#include <gtest/gtest.h>

#include <limits>

// What the lobby's replies look like to these records.
namespace Lobby {
struct NumericPlayerInfoModel {
    int Level, Exp, Gold, Jewel;
};
struct ClanWarMemberRankModel {
    int CombatPoint, PublicCDP;
};
}

namespace Events {
namespace {

using UI2::Lobby::RewardMotionType;

std::shared_ptr<Lobby::NumericPlayerInfoModel> Numbers(int level, int exp, int gold, int jewel) {
    return std::make_shared<Lobby::NumericPlayerInfoModel>(level, exp, gold, jewel);
}

TEST(EventRecordTest, TellsWhichOfThePlayersNumbersChanged) {
    const auto before = Numbers(3, 50, 100, 7);
    EXPECT_EQ(OnChangeNumericPlayerInfoParam(before, Numbers(3, 50, 100, 7)).ChangeNumaricPlayerInfo.Count(),
              0u);

    // Exp goes from 50 to 60 and gold from 100 to 80, while level and jewels stay, so two entries
    // are expected. Each holds the old value first and the new one second.
    const OnChangeNumericPlayerInfoParam change(before, Numbers(3, 60, 80, 7));
    std::vector<RewardMotionType> kinds;
    for (const auto& [kind, values] : change.ChangeNumaricPlayerInfo)
        kinds.push_back(kind);
    EXPECT_EQ(kinds, (std::vector{RewardMotionType::Gold, RewardMotionType::Xp}));
    EXPECT_EQ(change.ChangeNumaricPlayerInfo[RewardMotionType::Gold], glm::ivec2(100, 80));
}

TEST(EventRecordTest, SumsThePointsOfTheClansMembers) {
    using Member = Lobby::ClanWarMemberRankModel;
    const OnClanWarMemberRankParam rank(
        std::vector{std::make_shared<Member>(5, 1), std::make_shared<Member>(6, 2)}, false);
    EXPECT_EQ(rank.TotalCombatPoint, 11);
    EXPECT_EQ(rank.TotalPublicCDP, 3);

    constexpr int most = std::numeric_limits<int>::max();
    const auto richest = std::make_shared<Member>(most, most);
    // Two members at the largest int would overflow a plain sum, so the totals have to stop at
    // that limit.
    const OnClanWarMemberRankParam unlikely(std::vector{richest, richest}, false);
    EXPECT_EQ(unlikely.TotalCombatPoint, most);
    EXPECT_EQ(unlikely.TotalPublicCDP, most);
}

TEST(EventRecordTest, TheLobbysEventsBeginWhereTheyAlwaysDid) {
    // An event type inserted earlier without a number of its own would shift those after it and
    // fail here.
    EXPECT_EQ(static_cast<int>(EventAttributeType::OnSetStoryMissionResult), 116);
    EXPECT_EQ(static_cast<int>(EventAttributeType::OnInitPlayerInfo), 10000);
    EXPECT_EQ(static_cast<int>(EventAttributeType::OnCreateNotice), 10143);
}

}
}
