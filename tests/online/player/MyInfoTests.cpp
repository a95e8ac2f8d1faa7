#include "online/player/MyInfo.h"

#include "engine/device/SettingsStore.h"
#include "foundation/events/lobby/PlayerEvents.h"
#include "online/service/models/QuestModels.h"
#include "staticdata/records/lobby/TierLeagueInfo.h"
#include "staticdata/records/mission/EloAchievementMissionInfo.h"
#include "staticdata/records/mission/TutorialStepInfo.h"
#include "tests/support/ClientTest.h"
#include "tests/support/GameData.h"
#include "tests/support/HeardEvents.h"

using namespace Lobby;
using Common::StaticInfo::StaticInfoManager;
using Common::Types::TutorialType;
using Events::EventAttributeType;

namespace {

using MyInfoTest = ClientTest;

TEST_F(MyInfoTest, TheNewUserStepMovesForwardAndItsEarlyStepsOnlyWithoutAnAccount) {
    const auto me = MyInfo::Instance();
    const auto stepAfter = [&](NewUserStep step, bool isLink = false) {
        me->CheckNewUserStep(step, isLink);
        return Engine::SettingsStore::Shared().Get("NewbieStep", 0);
    };
    EXPECT_EQ(stepAfter(NewUserStep::CompleteBundleDownload), 2);
    EXPECT_EQ(stepAfter(NewUserStep::BeginBundleDownload), 2);
    me->SetDeviceId("device");
    EXPECT_EQ(stepAfter(NewUserStep::Login), 2);
    EXPECT_EQ(stepAfter(NewUserStep::Login, true), 3);
    EXPECT_EQ(stepAfter(NewUserStep::BeginTutorial), 4);
}

TEST_F(MyInfoTest, AStoryTutorialIsClearedOnlyOnceItIsRewarded) {
    LoadGameData();
    StaticInfoManager::Instance().TutorialStepInfo()->TutorialIds = {{1, TutorialType::Story},
                                                                     {2, TutorialType::Lobby},
                                                                     {3, TutorialType::Story},
                                                                     {4, TutorialType::Lobby}};
    const auto me = MyInfo::Instance();
    me->CompletedMissions = {{1, true}, {2, false}, {3, false}};
    me->RefreshLastClearedTutorial();
    EXPECT_EQ(me->LastClearedStoryModeTutorial, 1);
    EXPECT_EQ(me->LastClearedLobbyTutorial, 2);
    EXPECT_TRUE(me->IsAllCompleteStoryModeTutorial);
    EXPECT_FALSE(me->IsAllRewardedStoryModeTutorial);
    EXPECT_FALSE(me->IsAllCompleteTutorial);
}

TEST_F(MyInfoTest, NewNumbersAreToldByIdentityAndLargeSumsExactly) {
    const auto me = MyInfo::Instance();
    HeardEvents<EventAttributeType::OnChangeNumericPlayerInfo> heard;
    std::vector<glm::ivec2> changes;
    heard.Look = [&](Events::EventParamType* record) {
        for (const auto& [kind, values] :
             dynamic_cast<Events::OnChangeNumericPlayerInfoParam&>(*record).ChangeNumaricPlayerInfo)
            changes.push_back(values);
    };
    const auto first = std::make_shared<NumericPlayerInfoModel>(1, 0, 20'000'000, 0);
    me->SetNumericPlayerInfo(first);
    me->SetNumericPlayerInfo(first);
    EXPECT_TRUE(heard.Take().empty());
    me->SetNumericPlayerInfo(std::make_shared<NumericPlayerInfoModel>(*first));
    me->SetNumericPlayerInfo(std::make_shared<NumericPlayerInfoModel>(1, 0, 20'000'001, 0));
    EXPECT_EQ(heard.Take().size(), 2u);
    EXPECT_EQ(changes, std::vector{glm::ivec2(20'000'000, 20'000'001)});
}

TEST_F(MyInfoTest, TheSeasonsBestLevelsUpByTierOrLeagueButNotFromNothing) {
    LoadGameData();
    const int league = StaticInfoManager::Instance().GetTierLeagueInfo()->Grades.at(1).Elo;
    const auto me = MyInfo::Instance();
    for (const auto& [elo, isUp] : {std::pair(1, false),
                                    {2, false},
                                    {league - 1, true},
                                    {league, true},
                                    {league + 1, false},
                                    {0, false},
                                    {league, false}}) {
        me->SetBestEloInSeason(elo);
        EXPECT_EQ(me->IsMysticOrbLevelUp, isUp) << elo;
    }
}

TEST_F(MyInfoTest, ItsListsAreKeptInOrder) {
    LoadGameData();
    const auto me = MyInfo::Instance();
    const int road =
        StaticInfoManager::Instance().GetEloAchievementMissionInfo()->MissionInfos.at(0).MissionRewardId;
    me->SetCompletedMissions({{road, false}, {1, true}});
    EXPECT_EQ(me->CompletedMissionList.front(), std::pair(1, true));
    EXPECT_EQ(me->CompletedEloAchievementMissionList, std::vector{std::pair(road, false)});

    me->RemainUnreward = {{5}, {6}, {5}};
    EXPECT_TRUE(me->RemoveUnReward(5));
    EXPECT_FALSE(me->RemoveUnReward(7));
    EXPECT_EQ(me->RemainUnreward.back().RewardId, 5);

    me->EventContext = std::make_shared<EventContext>();
    for (const int index : {1, 2, 1})
        me->ApplyEventQuest(std::make_shared<Quest>(Quest{.questIndex = index}));
    ASSERT_EQ(me->EventContext->EventQuests.size(), 2u);
    EXPECT_EQ(me->EventContext->EventQuests.back()->questIndex, 1);
}

}
