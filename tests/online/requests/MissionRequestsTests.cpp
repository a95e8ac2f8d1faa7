/*
 * Follows a lesson from its report to its reward, above all when the report fails. CompleteMission
 * reports it, and the client repeats the report until the service takes it; after some seconds the
 * lesson ends for the player even so, and the reward comes later. The tests compare the client's
 * list, Me().CompletedMissions, with the service's, Record().Missions, and count events and
 * requests. Others cover the rewards of the rating road, a stage's cube and the skipped story.
 */
#include "foundation/events/lobby/PlayerEvents.h"
#include "foundation/events/lobby/QuestEvents.h"
#include "online/account/AccountLinkController.h"
#include "online/requests/families/CubeRequests.h"
#include "online/requests/families/MissionRequests.h"
#include "protocol/battle/MissionReward.pb.h"
#include "tests/online/requests/RequestTest.h"
#include "tests/support/StepUntil.h"

namespace {

class MissionRequestsTest : public RequestTest {
protected:
    MissionRequestsTest() { LogIn(); }

    static Lobby::MissionRequests& Missions() { return Handler().Missions(); }
};

TEST_F(MissionRequestsTest, AMissionWithoutARewardIsCompleteAtOnceAndTheOtherIsPaid) {
    HeardRecords<Event::CompletedMission, Events::CompletedMissionParam> completed;
    Missions().CompleteMission({1101, 0});
    Missions().CompleteMission({1104, 1103});
    // Mission 1101 is complete without a request, while 1103 and 1104 wait for their answer.
    // Nothing but CountOf stands between the two checks of the size, so the answer comes in during
    // that call and the order of these lines matters.
    EXPECT_EQ(completed.All.size(), 1u);
    EXPECT_EQ(CountOf(Path::CompleteMission), 1u);
    EXPECT_EQ(completed.All.size(), 2u);
    EXPECT_TRUE(Me().CompletedMissions.at(1103));
    EXPECT_EQ(Me().LastClearedLobbyTutorial, 1104);
    EXPECT_EQ(Me().BestElo(), 40);
    EXPECT_EQ(CountOf(Path::CheckEloAchievementMission), 0u); // the road begins at 100
    ExpectAgreement();
    LogIn();
    EXPECT_EQ(CountOf(Path::CompleteMission), 1u);
}

TEST_F(MissionRequestsTest, ACompletionThatNeverArrivedIsNotLostByARestart) {
    // The report fails twice, before the restart and at the first login after it. That login must
    // still show the lesson as done, from what the device kept, and only the second login brings
    // it to the service.
    Refuse(Path::CompleteMission);
    Missions().CompleteMission({1104});
    AwaitAnswers();
    RestartBoth();
    Refuse(Path::CompleteMission);
    LogIn();
    EXPECT_EQ(Me().LastClearedLobbyTutorial, 1104);
    LogIn();
    EXPECT_TRUE(Record().Missions.contains(1104));
}

TEST_F(MissionRequestsTest, ACompletionWhoseAnswerIsLostCountsAndIsPaid) {
    HeardRecords<Event::CompletedMission, Events::CompletedMissionParam> completed;
    Service().Fail(Path::CompleteMission, {.IsUnanswered = true});
    Missions().CompleteMission({1103});
    AwaitAnswers();
    // Enough for the client to repeat the report by itself. The repeat is harmless to the service,
    // so no new entry is needed, and the lesson is announced and paid once.
    Wait(1.1);
    EXPECT_FALSE(MustEnterAnew());
    EXPECT_EQ(completed.All.size(), 1u);
    EXPECT_TRUE(Me().CompletedMissions.at(1103));
    EXPECT_EQ(Me().BestElo(), 40);
    ExpectAgreement();
}

TEST_F(MissionRequestsTest, ARefusedCompletionIsReportedAgainOrTheLessonsWouldStandStill) {
    HeardRecords<Event::CompletedMission, Events::CompletedMissionParam> completed;
    // Two refusals and then a success make the three requests counted below. No event may be heard
    // before the third.
    Service().Fail(Path::CompleteMission, {.Code = LobbyErrors::DbError}, 2);
    Missions().CompleteMission({1103});
    AwaitAnswers();
    EXPECT_THAT(completed.All, IsEmpty());
    Wait(7);
    EXPECT_EQ(completed.All.size(), 1u);
    EXPECT_EQ(CountOf(Path::CompleteMission), 3u);
    ExpectAgreement();
}

TEST_F(MissionRequestsTest, ACompletionThatNobodyTakesIsReportedInPausesThatDoNotGrow) {
    // Fewer than 30 requests in the first 60 seconds means pauses of more than two seconds on
    // average. After the 60th failure the next report must arrive within 20 seconds, which pauses
    // that grew with each failure would miss.
    constexpr int failures = 60;
    Service().Fail(Path::CompleteMission, {.Status = 500}, failures);
    Missions().CompleteMission({1103});
    Wait(60);
    EXPECT_LT(CountOf(Path::CompleteMission), 30u);
    while (CountOf(Path::CompleteMission) < failures)
        Wait(1);
    Wait(20);
    EXPECT_TRUE(Record().Missions.contains(1103));
}

TEST_F(MissionRequestsTest, ALessonWhoseReportNobodyTakesEndsAllTheSameAndPaysLater) {
    // The second round puts a restart between the failure and the payment. It uses another lesson,
    // as the first is already paid by then.
    for (const bool isRestarted : {false, true}) {
        HeardRecords<Event::CompletedMission, Events::CompletedMissionParam> completed;
        const int lesson = isRestarted ? 1002 : 1001;
        Service().Fail(Path::CompleteMission, {.Status = 500}, Service().Always);
        Missions().CompleteMission({lesson});
        Wait(8);
        // The lesson is announced as over though the service has taken no report. The same check
        // after the payment still wants 1, so the late success must not announce it again.
        EXPECT_EQ(completed.All.size(), 1u);
        if (isRestarted) {
            RestartBoth();
            // The failures are set again after the restart and before the login, or that login
            // could already deliver the kept report.
            Service().Fail(Path::CompleteMission, {.Status = 500}, Service().Always);
            LogIn();
        }
        EXPECT_TRUE(Me().CompletedMissions.contains(lesson));
        // The state between the two: done for the client, unknown to the service. The gold is read
        // here, before the payment, so that the 20 can be seen to arrive afterwards.
        EXPECT_FALSE(Record().Missions.contains(lesson));
        const int gold = Me().NumericPlayerInfo()->Gold;
        Service().StopFailing();
        Wait(20);
        EXPECT_EQ(completed.All.size(), 1u);
        EXPECT_EQ(Me().NumericPlayerInfo()->Gold, gold + 20);
        ExpectAgreement();
    }
}

TEST_F(MissionRequestsTest, ALessonEndsAlsoWhenNoAnswerArrivesOrNoneCanBeRead) {
    // In the first case the service does its work and stays silent, in the second its reply is no
    // JSON. Either way the lesson ends within eight seconds, and the 20 gold are paid once
    // although the report was sent repeatedly.
    for (const auto& [lesson, fault] :
         {std::pair(1001, Practice::Fault{.IsUnanswered = true}), {1002, {.Body = "<html>"}}}) {
        const int gold = Me().NumericPlayerInfo()->Gold;
        Service().Fail(Path::CompleteMission, fault, Service().Always);
        Missions().CompleteMission({lesson});
        Wait(8);
        EXPECT_TRUE(Me().CompletedMissions.contains(lesson));
        Service().StopFailing();
        Wait(20);
        EXPECT_EQ(Me().NumericPlayerInfo()->Gold, gold + 20);
        ExpectAgreement();
    }
}

TEST_F(MissionRequestsTest, AnUnconfirmedLessonIsNotTakenBackByTheListThatTheRoadBrings) {
    // Lesson 1103 brings 40 points, so 95 becomes 135 and passes the 100 at which the road begins.
    // The client then asks for the road's missions, and the list in that reply doesn't know the
    // unconfirmed 1001, which must stay done all the same.
    EditRecord([](Ledger& books) { books.SetElo(95); });
    HeardRecords<Event::CompletedMission, Events::CompletedMissionParam> completed;
    Service().Fail(Path::CompleteMission, {.Status = 500}, Service().Always);
    Missions().CompleteMission({1001});
    Wait(8);
    Service().StopFailing();
    Missions().CompleteMission({1103});
    EXPECT_EQ(CountOf(Path::CheckEloAchievementMission), 1u);
    EXPECT_TRUE(Me().CompletedMissions.contains(1001));
    Wait(20);
    EXPECT_EQ(completed.All.size(), 2u);
}

TEST_F(MissionRequestsTest, TheNextAccountOfThisPhoneHasDoneNoLessonOfTheLast) {
    // The report of 1001 is left undelivered on purpose: it is kept over a restart, and so would
    // pass to the next account if forgetting the old one didn't remove it.
    Service().Fail(Path::CompleteMission, {.Status = 500}, Service().Always);
    Missions().CompleteMission({1001});
    Wait(8);
    App::AccountLinkController::ForgetAccount();
    Wait(30); // the player reads that the game starts anew
    RestartBoth();
    LogIn();
    EXPECT_FALSE(Me().CompletedMissions.contains(1001));
}

TEST_F(MissionRequestsTest, OneThatIsRefusedForGoodHoldsUpNoLaterLesson) {
    // The loop uses up at least thirteen of the fourteen refusals on 1103, each time leaping
    // eleven minutes ahead to get past the pauses. The later lesson 1001 must then end within six
    // seconds, whatever has become of the first.
    Service().Fail(Path::CompleteMission, {.Code = LobbyErrors::DbError}, 14);
    Missions().CompleteMission({1103});
    while (CountOf(Path::CompleteMission) < 13) {
        Later(TimeSpan::FromMinutes(11));
        Wait(1.1);
    }
    Missions().CompleteMission({1001});
    EXPECT_FALSE(Me().CompletedMissions.contains(1001));
    Wait(6);
    EXPECT_TRUE(Me().CompletedMissions.contains(1001));
}

TEST_F(MissionRequestsTest, APaymentMayTellFirstThatALessonIsOver) {
    HeardRecords<Event::CompletedMission, Events::CompletedMissionParam> completed;
    Service().Fail(Path::CompleteMission, {.Delay = 0.3});
    Missions().CompleteMission({1103});
    // Waits until the service has the lesson while its delayed answer is still on the way. The
    // payment overtakes that answer and announces the lesson, and the answer that follows must not
    // announce it a second time.
    StepUntil([&] { return Record().Missions.contains(1103); });
    Missions().RewardCompletedMission();
    StepUntil([] { return Me().BestElo() == 40; });
    EXPECT_EQ(completed.All.size(), 1u);
    AwaitAnswers();
    EXPECT_EQ(completed.All.size(), 1u);
    ExpectAgreement();
}

TEST_F(MissionRequestsTest, TheRoadOpensWithTheRatingAndPaysOnce) {
    EditRecord([](Ledger& books) { books.SetElo(95); });
    Missions().CompleteMission({1103});
    AwaitAnswers();
    EXPECT_EQ(Me().CompletedEloAchievementMissionList.size(), 2u);

    HeardCubes cubes;
    Missions().SingleRewardCompletedMission(1001); // comes unasked
    // Claiming 3001 twice must not pay twice, which the exact sum of gold below would show.
    for (const int id : {3001, 3001, 3002}) {
        Missions().SingleRewardCompletedMission(id);
        AwaitAnswers();
    }
    EXPECT_EQ(CountOf(Path::SingleRewardCompletedMission), 3u);
    Handler().Cubes().OpenCube();
    AwaitAnswers();
    EXPECT_EQ(Me().NumericPlayerInfo()->Gold, 100 + 50);
    EXPECT_EQ(Lobby::Belongings::FindCard(910)->Count, 4);
    ExpectAgreement();
}

TEST_F(MissionRequestsTest, ARewardIsAppliedPartByPart) {
    StayApart(); // the service has paid nothing
    HeardRecords<Event::OnRefreshTimeElixir, Events::OnRefreshTimeElixirParam> elixir;
    Missions().UpdateRewardModel(
        Common::Utility::FromJson<Lobby::RewardModel>(
            R"({"NumericPlayerInfo":{"Gold":100},"TimeElixir":5,"CubePieceCount":3,"Summoners":[2],"License":{"id":1}})"),
        150);
    EXPECT_EQ(Me().NumericPlayerInfo()->Gold, 0);
    EXPECT_EQ(elixir.Take().size(), 2u);
    EXPECT_EQ(elixir.All.size(), 1u);
    // The 5 in the reward is added to the 60 that were there, and the event carries both the old
    // and the new value.
    EXPECT_EQ(std::pair(elixir.Last().PrevValue, elixir.Last().Value), std::pair(60, 65));
    EXPECT_EQ(Me().CubePiece(), 3);
    EXPECT_EQ(Lobby::Belongings::FindCard(2)->Level, 1);
    EXPECT_EQ(Me().Licenses.size(), 1u);
}

TEST_F(MissionRequestsTest, AStagesCubeStopsAtTheLimitsOfTheService) {
    StayApart(); // the cube is made up
    // Already at the largest int, so adding the cube's two copies would overflow; the count has to
    // stay where it is. Card 920 has room and goes to 2 + 2 = 4 over the two stages, while the
    // gold stops at one million instead of reaching two.
    Lobby::Belongings::FindCard(908)->Count = INT_MAX;
    Common::Protocol::Battle::CompleteMission completed;
    auto& cube = *completed.mutable_reward()->mutable_cube();
    cube.set_cube_gold(1'000'000);
    for (const int id : {908, 920}) {
        cube.add_reward_list()->set_id(id);
        // The last element is the entry that the line above has just added.
        cube.mutable_reward_list()->rbegin()->set_count(2);
    }
    HeardCubes cubes;
    for (int stage = 0; stage < 2; ++stage)
        Lobby::MissionRequests::OnStageCompleted(completed);
    EXPECT_EQ(Me().NumericPlayerInfo()->Gold, 1'000'000);
    EXPECT_EQ(Lobby::Belongings::FindCard(908)->Count, INT_MAX);
    EXPECT_EQ(Lobby::Belongings::FindCard(920)->Count, 4);
    // The cube shown lists what this one cube held, 2, and not the 4 that the player now owns.
    EXPECT_EQ(cubes.Last().RewardList.at(1)->Count, 2);
}

TEST_F(MissionRequestsTest, SkippingTheStoryPaysWhatItsStagesDo) {
    HeardCubes cubes;
    HeardEvents<Event::OnRewardCompletedMission, Event::OnCompletedStageTutorial> heard;
    // The second skip must change nothing: the two events are heard once, and the ten cube pieces
    // are not doubled.
    for (int time = 0; time < 2; ++time) {
        Handler().Missions().AllSkipStoryModeTutorial();
        AwaitAnswers();
    }
    EXPECT_THAT(heard.Take(), ElementsAre(Event::OnRewardCompletedMission, Event::OnCompletedStageTutorial));
    EXPECT_TRUE(Me().IsAllRewardedStoryModeTutorial);
    EXPECT_EQ(cubes.Last().DisplayId, 2);
    EXPECT_EQ(Me().CubePiece(), 10);
    EXPECT_EQ(Lobby::Belongings::FindCard(912)->Count, 1);
    ExpectAgreement();
}

}
