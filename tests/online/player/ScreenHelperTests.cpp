#include "engine/base/Clock.h"
#include "online/player/BadgeRules.h"
#include "online/player/ClanRegion.h"
#include "online/player/GradeInfo.h"
#include "online/player/MyInfo.h"
#include "online/player/StageSelector.h"
#include "online/player/UIStaticInfo.h"
#include "online/service/models/MatchModels.h"
#include "staticdata/records/battle/StageInfo.h"
#include "staticdata/records/lobby/LevelUpInfoList.h"
#include "staticdata/records/mission/StoryModeInfo.h"
#include "tests/support/ClientTest.h"
#include "tests/support/GameData.h"

#include <gmock/gmock.h>

using namespace Lobby;
using Common::Types::MonsterGrade;
using Engine::TimeSpan;
namespace UIStaticInfo = UI2::UIStaticInfo;

namespace {

class ScreenHelperTest : public ClientTest {
protected:
    ScreenHelperTest() { LoadGameData(); }

    const Common::StaticInfo::StaticInfoManager& tables = Common::StaticInfo::StaticInfoManager::Instance();
};

TEST_F(ScreenHelperTest, TimesAreToldInTheirLargestUnits) {
    const Engine::DateTime now(2024, 1, 10);
    Engine::Clock::Set(now);
    for (const auto& [seconds, text] : {std::pair(-5, "just now"),
                                        {59, "just now"},
                                        {7200, "2 h ago"},
                                        {7500, "2 h 5 min ago"},
                                        {29 * 3600, "1 d ago"}})
        EXPECT_EQ(UIStaticInfo::GetTime(now - TimeSpan::FromSeconds(seconds)), text);
    EXPECT_EQ(UIStaticInfo::GetRemainTime({2024, 1, 10, 3, 4, 5}), "03:04:05");
    EXPECT_EQ(UIStaticInfo::GetRemainTime({2024, 1, 12, 3}), "2 d");
    EXPECT_EQ(UIStaticInfo::GetSimpleRemainTime({2024, 1, 12, 3}), "2d 3h");
}

TEST_F(ScreenHelperTest, ACardsTotalIsWhatItTakesToReachTheTop) {
    const MonsterGrade grade = UIStaticInfo::GetCardGrade(908);
    int total = 0;
    for (int level = tables.LevelUpInfoGetMinLevel(grade); level < tables.LevelUpInfoGetMaxLevel(grade);
         ++level)
        total += tables.LevelUpInfo(grade, level).MonsterCount;
    EXPECT_EQ(UIStaticInfo::TotalCardCount(908), total);
    for (const auto& [amount, pictures] : {std::pair(0, 0), {1, 1}, {9, 1}, {10, 2}, {99, 2}, {100, 3}})
        EXPECT_EQ(UIStaticInfo::GetDisplayCountByCardAmount(amount), pictures);
}

TEST_F(ScreenHelperTest, EachChildGetsACopyInFrontAndLosesItAgain) {
    const auto row =
        Build(R"(<Object><Object name="Slot#" repeat="2"><Object name="Frame"/></Object></Object>)");
    UIStaticInfo::InstantiateObjectInEachChildren(row, "ui2/common:Label", "Card");
    EXPECT_EQ(UIStaticInfo::FindChildObjectByName(row, "t2")->Child(0)->Name(), "Card");
    UIStaticInfo::RemoveInChildrenObject(row, "Card");
    EXPECT_EQ(row->Child(1)->ChildCount(), 1);
    UIStaticInfo::RemoveAllChildren(row);
    EXPECT_EQ(row->ChildCount(), 0);
}

TEST_F(ScreenHelperTest, GradesFollowTheLanguage) {
    EXPECT_EQ(UI2::GradeInfo::GetInfo(MonsterGrade::Epic).Name, "Epic");
    LoadGameData(Engine::DeviceLanguage::Korean);
    EXPECT_EQ(UI2::GradeInfo::GetInfo(MonsterGrade::Epic).Name, "영웅");
    EXPECT_THROW(UI2::GradeInfo::GetInfo(MonsterGrade::Unknown), Engine::KeyNotFoundError);
}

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
