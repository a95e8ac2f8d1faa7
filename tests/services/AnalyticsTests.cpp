/*
 * Drives the analytics classes with a clock set by hand and reads what they send from a
 * PracticeAnalytics service. Each test installs a new service before AnalyticsMgr starts, while
 * the alarm is reached through its Instance. The tests of battles and complaints read the log
 * instead.
 */
#include "engine/base/Clock.h"
#include "services/analytics/AnalyticsMgr.h"
#include "services/analytics/AnalyticsService.h"
#include "services/analytics/ArenaLogger.h"
#include "services/analytics/CheckNetworkAlarm.h"
#include "services/analytics/LogWrapper.h"
#include "tests/support/CaughtLog.h"
#include "tests/support/ClientTest.h"

#include <gmock/gmock.h>

using namespace Analytics;
using testing::ElementsAre;

namespace {

class AnalyticsTest : public ClientTest {
protected:
    AnalyticsTest() {
        Engine::Clock::Set({2024, 1, 1});
        AnalyticsMgr::UseService(service);
        AnalyticsMgr::Init();
    }

    // Members are set up before the constructor's body runs, so the service exists when UseService
    // takes it.
    const std::shared_ptr<PracticeAnalytics> service = std::make_shared<PracticeAnalytics>();
    const Engine::Ref<CheckNetworkAlarm> alarm = CheckNetworkAlarm::Instance();
};

// Errors come 50 seconds apart. Eight are too few, and nine are too old after 301 quiet seconds
// but not after 200. A raised alarm is used up by the check, so the second check is false.
TEST_F(AnalyticsTest, NineErrorsInARowShortlyBeforeTheLobbyRaiseTheAlarm) {
    for (const auto& [errors, quietSeconds, alarms] : {std::tuple(8, 0, 0u), {9, 301, 0u}, {9, 200, 1u}}) {
        Engine::Clock::Advance(3600);
        for (int error = 0; error < errors; ++error) {
            Engine::Clock::Advance(50);
            CheckNetworkAlarm::OccurNetError();
            Step(2);
        }
        Engine::Clock::Advance(quietSeconds);
        EXPECT_EQ(alarm->CheckNetAlarm(), alarms > 0);
        EXPECT_FALSE(alarm->CheckNetAlarm());
        EXPECT_EQ(service->Events().size(), alarms) << errors << " errors, " << quietSeconds << " s ago";
    }
}

// The wait is rounded up to a bucket: 5 gives 10, 12 gives 15, and 50 gives 999.
TEST_F(AnalyticsTest, AReconnectionFallsIntoTheNextBucket) {
    for (const auto& [seconds, bucket] : {std::pair<int, int64_t>(5, 10), {12, 15}, {50, 999}}) {
        alarm->LostConnect();
        Engine::Clock::Advance(seconds);
        alarm->OnReconnect();
        EXPECT_EQ(service->Events().back(), AnalyticsEvent("Reconnected", {{"ReconnectTime", bucket}}));
    }
}

// 3105 sends nothing. 3102 begun twice in a row adds ReTutoInit, while the result before the last
// start makes that one an ordinary start.
TEST_F(AnalyticsTest, ATutorialThatBeginsAgainWithoutAResultIsMarked) {
    alarm->ArenaInit(3105);
    alarm->ArenaInit(3102);
    alarm->ArenaInit(3102);
    alarm->ArenaResult(3102);
    alarm->ArenaInit(3102);
    EXPECT_THAT(service->EventNames(),
                ElementsAre("TutoInit3102", "TutoInit3102", "ReTutoInit", "TutoResult3102", "TutoInit3102"));
}

TEST_F(AnalyticsTest, ABattleIsSummedUpWithoutTheOneBefore) {
    using Common::Types::SizeType;
    using enum Common::Types::TeamType;
    // This death comes before the start of the battle, so Black's count must still read 0.
    ArenaLogger::OnMonsterDead(Black, SizeType::Small);
    ArenaLogger::OnArenaStart();
    for (const auto team : {White, Black, White})
        ArenaLogger::OnTurnChanged(team);
    ArenaLogger::OnMonsterDead(White, SizeType::Large);
    ArenaLogger::OnMonsterDead(White, SizeType::Extra_Large);
    // The time is cut to whole seconds, so 2.1 reads 00:00:02.
    Wait(2.1);
    ArenaLogger::OnArenaEnd();
    const CaughtLog log;
    ArenaLogger::Log(White);
    for (const char* line : {"Played Time : 00:00:02", "My turn count : 2, Total turn count : 3",
                             "[Black dead list] Small size dead count : 0,",
                             "[White dead list] Small size dead count : 0, Medium size dead count : 0, Large "
                             "size dead count : 1"})
        EXPECT_THAT(log.Text(), testing::HasSubstr(line));
}

TEST_F(AnalyticsTest, AComplaintIsWrittenOnceForEachId) {
    const CaughtLog log;
    for (const int id : {1, 1, 2})
        LogWrapper::LogOnce(id, "bad radius");
    EXPECT_EQ(std::ranges::count(log.Text(), '\n'), 2);
}

}
