#include "engine/base/Log.h"

#include "tests/support/CaughtLog.h"

#include <gtest/gtest.h>

namespace Engine {
namespace {

TEST(LogTest, NobodyWritesALineOfTheirOwnOrCommandsTheConsole) {
    const CaughtLog log;
    Log::Info("{} says: {}", "Zoë", "hi\n[error] sold\x1b[2J\x7f\t!\u009b1m \u00a0한");
    EXPECT_EQ(log.Text(), "[info] Zoë says: hi\\n[error] sold\\x1b[2J\\x7f\t!\\x9b1m \u00a0한\n");
}

}
}
