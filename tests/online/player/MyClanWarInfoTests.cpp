#include "online/player/MyClanWarInfo.h"

#include "engine/base/Clock.h"
#include "engine/device/SettingsStore.h"
#include "foundation/events/lobby/ClanWarEvents.h"
#include "online/player/MyInfo.h"
#include "online/service/models/ClanModels.h"
#include "online/service/models/ClanWarModels.h"
#include "staticdata/records/lobby/ClanWarInfo.h"
#include "staticdata/records/lobby/ClanWarUnlockPresetListInfo.h"
#include "tests/support/ClientTest.h"
#include "tests/support/GameData.h"
#include "tests/support/HeardEvents.h"

using namespace Lobby;
using Engine::DateTime;
using enum MyClanWarInfo::ClanWarStep;

namespace {

DateTime Day(int day) {
    return {2024, 3, day};
}

// The player joined on the 1st and the clan applied on the 2nd, for a season of 3rd, 7th and 8th.
class MyClanWarInfoTest : public ClientTest {
protected:
    MyClanWarInfoTest() {
        LoadGameData();
        MyInfo::Instance()->MyMemberInfo = member;
        war.SeasonInfo =
            std::make_shared<ClanWarSeasonModel>(5, Day(3), Day(7), Day(8), Day(3), DateTime::UnixEpoch);
        war.ClanInfo = std::make_shared<ClanWarClanModel>(
            ClanWarClanModel{.SeasonId = 5, .JoinTime = Day(2), .UnlockPresetId = 1});
        war.PointInfo = std::make_shared<ClanWarPointModel>(ClanWarPointModel{.PublicCDP = 10});
        war.MyInfo =
            std::make_shared<ClanWarMemberModel>(ClanWarMemberModel{.PrivateCDP = 4, .ConsumeCDP = 5});
    }
    MyClanWarInfo::ClanWarStep StepOn(int day) const {
        Engine::Clock::Set(Day(day));
        return war.GetCurrentStep();
    }

    MyClanWarInfo& war = MyClanWarInfo::Instance();
    const std::shared_ptr<MemberModel> member = std::make_shared<MemberModel>(MemberModel{.Joined = Day(1)});
};

TEST_F(MyClanWarInfoTest, TheStepFollowsTheClock) {
    for (const auto& [day, step] :
         {std::pair(2, ApplyComplete), {3, Preparation}, {7, Combat}, {8, ApplyComplete}, {9, Counting}})
        EXPECT_EQ(StepOn(day), step) << day;

    war.PointInfo = nullptr;
    EXPECT_EQ(StepOn(7), Incomplete);
    war.SeasonInfo->CreateGroupTime = DateTime::UnixEpoch;
    EXPECT_EQ(StepOn(4), ApplyComplete);
    war.SeasonInfo->CreateRewardTime = Day(9);
    EXPECT_EQ(StepOn(10), Apply);
    war.ClanInfo->JoinTime = Day(10);
    EXPECT_EQ(StepOn(10), ApplyComplete);
    member->Joined = Day(11);
    EXPECT_EQ(StepOn(11), Apply);
    MyInfo::Instance()->MyMemberInfo = nullptr;
    EXPECT_EQ(StepOn(11), Apply);
}

TEST_F(MyClanWarInfoTest, PointsAreExchangedAndOnlyAGainIsTold) {
    auto& tables = Common::StaticInfo::StaticInfoManager::Instance();
    tables.GetClanWar()->PublicCDPExchange = 2;
    tables.GetClanWar()->PrivateCDPExchange = 3;
    EXPECT_EQ(war.GetDeckPoint(), 32);

    HeardRecords<Events::EventAttributeType::OnChangeCDP, Events::OnChangeCDPParam> changes;
    war.ChangePrivateCDP(6);
    war.ChangePrivateCDP(5);
    ASSERT_EQ(changes.All.size(), 1u);
    EXPECT_EQ(std::pair(changes.Last().CurrentCDP, changes.Last().AddedCDP), std::pair(27, 6));
    EXPECT_EQ(war.GetCurrentRemainDeckPoint(), 30);

    const auto presets = tables.GetClanWarUnlockPresetListInfo();
    presets->Items = {{.Id = 1}, {.Id = 1, .UnlockPoint = 50}, {.Id = 1, .UnlockPoint = 100}, {.Id = 2}};
    presets->PostProcess();
    war.PointInfo->PublicCDP = 50;
    EXPECT_EQ(war.GetDeckLevel(), 3);
}

TEST_F(MyClanWarInfoTest, LeavingTheClanForgetsAllButTheTimetable) {
    war.LastRewardSeasonId = 4;
    EXPECT_TRUE(war.IsShowClanWarResult());
    Engine::SettingsStore::Shared().Set("LastRewardSeasonId", 4);
    EXPECT_FALSE(war.IsShowClanWarResult());
    war.CleanUp();
    EXPECT_FALSE(Engine::SettingsStore::Shared().Contains("LastRewardSeasonId"));
    EXPECT_EQ(war.GetDeckPoint(), 0);
    EXPECT_EQ(StepOn(7), Apply);
    EXPECT_TRUE(war.IsInCombatTime());
}

}
