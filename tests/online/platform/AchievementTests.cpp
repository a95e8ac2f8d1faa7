/*
 * Feeds kills, gold and card levels into the achievement code and reads the resulting percentages
 * back from a practice games service. The fixture signs that service in but does not connect it,
 * so a test decides with manager.Initialize(service) when progress starts to flow. Progress is
 * kept by the service, which lets a test prepare it beforehand and look at it afterwards. The last
 * test drives the iPhone controller directly instead.
 */
#include "engine/Frame.h"
#include "foundation/events/EventSystem.h"
#include "foundation/events/battle/MonsterEvents.h"
#include "online/platform/achievements/AchievementHandler.h"
#include "online/platform/achievements/AchievementIds.h"
#include "online/platform/achievements/PlatformAchievementManager.h"
#include "online/platform/standins/PracticeGamesService.h"
#include "online/player/DeckModel.h"
#include "online/player/MyInfo.h"
#include "online/service/models/AccountModels.h"
#include "tests/support/ClientTest.h"
#include "tests/support/GameData.h"
#include "tests/support/StandInGameManager.h"

using namespace Social;
using namespace Social::AchievementIds;
using Common::Types::ArenaMatchType;
using Common::Types::TeamType;
using Events::EventAttributeType;

namespace {

class AchievementTest : public ClientTest {
protected:
    AchievementTest() {
        LoadGameData();
        AchievementHandler::Instance().Init();
        // The answer is set before SignIn so that the sign-in question does not wait for a press.
        service->Answer = PracticeQuestion::Answer::Yes;
        service->SignIn([](bool, const std::string&) {});
    }
    static void Kill(TeamType team, ArenaMatchType match) {
        // The death event carries just a number and the team, so the match type has to be in
        // MyInfo before it is sent.
        Lobby::MyInfo::Instance()->PrepareBattle(match);
        Events::Send(EventAttributeType::OnDead, Events::OnDeadParam(1, team));
    }

    const std::shared_ptr<PracticeGamesService> service = std::make_shared<PracticeGamesService>();
    PlatformAchievementManager& manager = PlatformAchievementManager::Instance();
};

TEST_F(AchievementTest, EnemiesCountInRatedBattlesAfterTheSignInAndAcrossRuns) {
    // 60 percent of five is three kills, as if left by an earlier run.
    service->ReportProgress(achievement_kill_5_monsters, 60, [](bool) {});
    Kill(TeamType::White, ArenaMatchType::ELO);
    manager.Initialize(service);
    EXPECT_EQ(service->PercentOf(achievement_hello), 100);

    Kill(TeamType::Black, ArenaMatchType::ELO);
    for (const auto match : {ArenaMatchType::AIMatch, ArenaMatchType::FriendlyMatch,
                             ArenaMatchType::Undefined, ArenaMatchType::ElixirMatch2})
        Kill(TeamType::White, match);
    StandInGameManager::Create()->Context = App::GameContextType::Replay;
    Kill(TeamType::White, ArenaMatchType::ELO);
    const PracticeGamesService nextRun;
    // One kill is worth 20 points on the goal of five and 10 on the goal of ten. The steps from 60
    // to 80 and from 0 to 10 therefore mean that exactly one of the kills above was counted.
    EXPECT_NEAR(nextRun.PercentOf(achievement_kill_5_monsters), 80, 0.001);
    EXPECT_NEAR(nextRun.PercentOf(achievement_kill_10_monsters), 10, 0.001);
}

TEST_F(AchievementTest, TheNextStartAsksForTheProgressAnew) {
    service->ReportProgress(achievement_kill_5_monsters, 40, [](bool) {});
    manager.Initialize(service);
    service->ReportProgress(achievement_kill_5_monsters, 80, [](bool) {}); // by another account
    Engine::ForgetLastStart();
    // Instance() is fetched again because the fixture's reference was bound before the restart.
    // The expected 4 is 80 percent of five; the 40 percent read at the first Initialize would give
    // 2.
    PlatformAchievementManager::Instance().Initialize(service);
    EXPECT_EQ(PlatformAchievementManager::Instance().GetProgressNumber(achievement_kill_5_monsters, 5), 4);
}

TEST_F(AchievementTest, GoldAndCardsAreReportedAsTheyStand) {
    manager.Initialize(service);
    for (const int gold : {0, 25000})
        Lobby::MyInfo::Instance()->SetNumericPlayerInfo(
            std::make_shared<Lobby::NumericPlayerInfoModel>(1, 0, gold, 0));
    // Percentages are not capped at 100: 25000 of 10000 gives 250.
    EXPECT_EQ(service->PercentOf(achievement_collect_10000_gold), 250);
    EXPECT_EQ(service->PercentOf(achievement_collect_100000_gold), 25);

    auto& cards = UI2::Lobby::Deck::DeckModel::Instance();
    cards.OnSetSdb();
    for (const int id : {1, 908, 910})
        cards.GetElementModel(id)->Level = 1;
    for (const auto& skill : cards.SkillList)
        skill->Level = skill->IsUsable;
    // The levels must be in place before this event, which sets off the count. Three cards were
    // raised, yet 20 percent of ten is two, so one of them does not count towards this goal.
    Events::Send(EventAttributeType::OnOpenCube);
    EXPECT_NEAR(service->PercentOf(achievement_collect_10_monsters), 20, 0.001);
    EXPECT_GE(service->PercentOf(achievement_collect_15_skills), 100);

    const NumericStep ladder[] = {{10000, achievement_collect_10000_gold},
                                  {100000, achievement_collect_100000_gold}};
    AchievementHandler::ProcessNumericStep(ladder, 100000);
    EXPECT_EQ(manager.GetNumericAchieveStep(ladder), 2);
    // Both steps are reached by now, so the call has to cope with a ladder that has no next step.
    AchievementHandler::IncreaseNumericStep(ladder);

    manager.ShowAchievementBoard();
    Wait(0.5);
    SavePicture("AchievementBoard");
}

TEST_F(AchievementTest, OnAnIPhoneKeysAreTheGroupsAndAFullOneStaysFull) {
    EXPECT_EQ(IosAchievementController::GetPlatformDependentKey("a-b-c"), "grp.abc");
    IosAchievementController controller(service);
    const NumericStep ladder[] = {{5, "kill-5"}, {10, "kill-10"}};
    controller.Achieve("kill-5");
    // A later, lower percentage must not pull the achieved kill-5 back, or the step expected below
    // would be 0.
    controller.SetProgress("kill-5", 1, 20);
    controller.SetProgress("kill-10", 0, 25);
    EXPECT_EQ(controller.GetNumericAchieveStep(ladder), 1);
    EXPECT_EQ(controller.GetProgressNumber("kill-10", 10), 2); // halves go to the even
}

}
