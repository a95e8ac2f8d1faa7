/*
 * Base for tests that also watch the log: errors are gathered while a test runs and judged in
 * TearDown, before the arena's own clean-up.
 */
#pragma once

#include "tests/battle/support/BattleTest.h"
#include "tests/support/CaughtLog.h"
#include "tests/support/HeardEvents.h"
#include "tests/support/IsAt.h"

// Every error in the log fails the test, unless it was expected.
class CoreTest : public BattleTest {
protected:
    using Event = Events::EventAttributeType;
    static constexpr int BlackSummoner = ArenaBuilder::BlackSummoner;
    static constexpr int WhiteSummoner = ArenaBuilder::WhiteSummoner;

    void TearDown() override {
        Log.ExpectNoErrorsBut(_expectedErrors);
        BattleTest::TearDown();
    }
    void ExpectError(const std::string& part) {
        _expectedErrors.push_back(part);
        // The error must be in the log already, so call this after the step that causes it.
        EXPECT_THAT(Log.Text(), testing::HasSubstr(part));
    }

    CaughtLog Log;

private:
    std::vector<std::string> _expectedErrors;
};
