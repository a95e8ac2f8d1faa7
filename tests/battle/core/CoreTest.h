#pragma once

#include "foundation/events/BattleEvents.h"
#include "tests/battle/support/BattleTest.h"
#include "tests/support/CaughtLog.h"
#include "tests/support/HeardEvents.h"

#include <glm/geometric.hpp>
#include <gmock/gmock.h>

// The usual arena, built. Nothing that a test does may be logged as an error, unless it says so.
class CoreTest : public BattleTest {
protected:
    using Event = Events::EventAttributeType;
    static constexpr int BlackSummoner = ArenaBuilder::BlackSummoner;
    static constexpr int WhiteSummoner = ArenaBuilder::WhiteSummoner;

    void TearDown() override {
        if (!_expectsErrors)
            EXPECT_THAT(Log.Text(), testing::Not(testing::HasSubstr("[error]")));
        BattleTest::TearDown();
    }
    void ExpectError(const std::string& part) {
        _expectsErrors = true;
        EXPECT_THAT(Log.Text(), testing::HasSubstr(part));
    }

    // By a hit, as in a shot: its death is still to be run.
    void StrikeDown(int serial) { ActorOf(serial).GotHit(nullptr, 1e6f, Common::Types::AttackType::Normal); }

    CaughtLog Log;

private:
    bool _expectsErrors = false;
};

inline testing::Matcher<glm::vec3> IsAt(float x, float y, float z) {
    return testing::AllOf(testing::Field("x", &glm::vec3::x, testing::FloatNear(x, 0.001f)),
                          testing::Field("y", &glm::vec3::y, testing::FloatNear(y, 0.001f)),
                          testing::Field("z", &glm::vec3::z, testing::FloatNear(z, 0.001f)));
}
