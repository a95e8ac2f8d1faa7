#include "online/player/MyInfo.h"

#include "engine/device/SettingsStore.h"
#include "staticdata/records/mission/TutorialStepInfo.h"
#include "tests/support/ClientTest.h"
#include "tests/support/GameData.h"

using namespace Lobby;
using Common::Types::TutorialType;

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
    Common::StaticInfo::StaticInfoManager::Instance().TutorialStepInfo()->TutorialIds = {
        {1, TutorialType::Story},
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

}
