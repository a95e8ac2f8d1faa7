/*
 * Checks the exact lines that the Debug helpers and the shared logger write, as a CaughtLog
 * collects them. Each kind of call has its own level and prefix, and timed lines add readings of a
 * clock that the test moves by hand.
 */
#include "foundation/core/Debug.h"

#include "engine/base/Clock.h"
#include "foundation/shared/Logger.h"
#include "tests/support/CaughtLog.h"

#include <gtest/gtest.h>

namespace {

TEST(DebugTest, OnlyTaggedLinesAndFormattedComplaintsHaveThePrefix) {
    const CaughtLog log;
    Debug::Log("abc");
    Debug::LogFormat("{} left", 3);
    Debug::LogErrorFormat("{} left", 0);
    Debug::LogCheck("abc");
    Debug::FilterLogWarning("Ping", "pong");
    Common::LogManager::GetCurrentClassLogger().Fatal("shared");
    EXPECT_EQ(log.Text(), "[info] abc\n"
                          "[info] 3 left\n"
                          "[error] []0 left\n"
                          "[info] # Check #[]abc\n"
                          "[warning] # Ping #[]pong\n"
                          "[info] shared\n");
}

TEST(DebugTest, ATimedLineCountsFromTheStartOfTheApp) {
    Engine::Clock::Set(Engine::DateTime::UnixEpoch);
    Engine::Clock::Advance(100);
    const auto first = static_cast<float>(Engine::Clock::SteadySeconds());
    const CaughtLog log;
    Debug::LogTime("a");
    Engine::Clock::Advance(2);
    // Both readings are cut to float before they are subtracted, so that the difference rounds and
    // prints like the logged one.
    const auto second = static_cast<float>(Engine::Clock::SteadySeconds());
    Debug::LogTime("b");
    EXPECT_TRUE(log.Has(fmt::format("[]aCurTime : {}ElapsedTime", first))) << log.Text();
    EXPECT_TRUE(log.Has(fmt::format("[]bCurTime : {}ElapsedTime : {}\n", second, second - first)));
    // The clock was set for the whole process, so later tests need the real one back.
    Engine::Clock::UseReal();
}

}
