#include "online/player/BadgeRules.h"
#include "online/player/ClanRegion.h"
#include "online/player/MyInfo.h"
#include "online/player/StageSelector.h"
#include "online/service/models/MatchModels.h"
#include "staticdata/records/battle/StageInfo.h"
#include "staticdata/records/mission/StoryModeInfo.h"
#include "tests/support/ClientTest.h"
#include "tests/support/GameData.h"

#include <gmock/gmock.h>

using namespace Lobby;

namespace {

class ScreenHelperTest : public ClientTest {
protected:
    ScreenHelperTest() { LoadGameData(); }

    const Common::StaticInfo::StaticInfoManager& tables = Common::StaticInfo::StaticInfoManager::Instance();
};

TEST_F(ScreenHelperTest, RegionsBeginWithTheTablesFirstThenContinents) {
    tables.GetClanInfo()->RegionInfos = {{"first", false, "UI.Grade.Rare"},
                                         {"L", false, "UI.Grade.Legendary"},
                                         {"R", true, "UI.Grade.Rare"},
                                         {"C", false, "UI.Grade.Common"},
                                         {"E", true, "UI.Grade.Epic"}};
    std::string codes;
    for (const auto& region : ClanRegion::GetList())
        codes += region.Code;
    EXPECT_EQ(codes, "firstERCL");
}

TEST_F(ScreenHelperTest, OnlyStagesOfReachedRegionsWait) {
    const auto me = MyInfo::Instance();
    tables.GetStoryModeInfo()->RegionInfos = {
        {me->BestTier(), {{.StageInfos = {{.MissionId = 1}, {.MissionId = 2}}}}},
        {me->BestTier() + 1, {{.StageInfos = {{.MissionId = 3}}}}}};
    me->CompletedMissions = {{1, true}};
    EXPECT_TRUE(BadgeRules::CheckCanClearStoryMode());
    me->CompletedMissions[2] = false;
    EXPECT_FALSE(BadgeRules::CheckCanClearStoryMode());
}

TEST_F(ScreenHelperTest, AMatchIsPlayedAtTheHomeOfWhoMovesSecond) {
    const auto stages = tables.StageInfo();
    MatchInfo match{.Player1 = {.oidAccount = 10, .summonerId = 1},
                    .Player2 = {.oidAccount = 20, .summonerId = 2},
                    .FirstTurnOidAccount = 20};
    ASSERT_NE(stages->GetSummonerStageId(1), stages->GetSummonerStageId(2));
    EXPECT_EQ(StageSelector::GetStageIdInNormalMatch(match), stages->GetSummonerStageId(1));
    match.FirstTurnOidAccount = 10;
    EXPECT_EQ(StageSelector::GetStageIdInNormalMatch(match), stages->GetSummonerStageId(2));
    EXPECT_EQ(StageSelector::GetStageIdInMission(1001), stages->FallbackStageId); // a lesson of the lobby
    EXPECT_EQ(StageSelector::GetStageIdInElixirMatch(Foundation::EloMatchType::Normal),
              stages->FallbackStageId);
    EXPECT_NE(StageSelector::GetStageIdInElixirMatch(Foundation::EloMatchType::Elixir_2),
              stages->FallbackStageId);
}

}
