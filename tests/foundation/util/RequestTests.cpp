/*
 * Checks how a request address is split and filled in, and how repeated requests are held back.
 * IntervalChecker is asked with CanRequest and told of a sent request with Update; a lock blocks a
 * path until its answer arrives. Paths are told apart after their values are filled in.
 */
#include "engine/base/Clock.h"
#include "engine/base/Errors.h"
#include "foundation/util/IntervalChecker.h"
#include "tests/support/CaughtLog.h"

#include <gtest/gtest.h>

namespace Foundation {
namespace {

TEST(HostResolverTest, CutsAnAddressBehindTheServer) {
    // The host runs from the scheme to the next slash, and the rest is the Uri. The scheme may
    // stand anywhere in the text and in either case; without it, or without a slash after the
    // host, both parts stay empty.
    const struct {
        const char* Url;
        const char* Host;
        const char* Uri;
    } cases[] = {
        {"https://example.test/a/b.json", "https://example.test", "/a/b.json"},
        {"HTTP://example.test:8080/a?b=http://c/d", "HTTP://example.test:8080", "/a?b=http://c/d"},
        {"see http://example.test/", "http://example.test", "/"},
        {"ftp://one/ https://two/x", "https://two", "/x"},
        {"https://example.test", "", ""},
        {"example.test/a", "", ""},
        {"", "", ""},
    };
    for (const auto& [url, host, uri] : cases) {
        const HostResolver resolver(url);
        EXPECT_EQ(resolver.Host, host) << url;
        EXPECT_EQ(resolver.Uri, uri) << url;
    }
}

TEST(ReplacePathVariableTest, WantsAsManyValuesAsPlaces) {
    EXPECT_EQ(ReplacePathVariable("/clan/{0}/search/{1}", {"7", "x"}), "/clan/7/search/x");
    // Without values the template is returned as it is, and a path without places ignores its
    // values; only a mismatch between the two throws.
    EXPECT_EQ(ReplacePathVariable("/clan/{0}", {}), "/clan/{0}");
    EXPECT_EQ(ReplacePathVariable("/clan", {"7"}), "/clan");
    EXPECT_THROW(ReplacePathVariable("/clan/{0}", {"7", "x"}), Engine::ArgumentError);
}

class IntervalCheckerTest : public testing::Test {
protected:
    // Time stands still unless a test advances it, so the limit can be checked to the millisecond.
    IntervalCheckerTest() { Engine::Clock::Set(Engine::DateTime::UnixEpoch); }
    ~IntervalCheckerTest() override { Engine::Clock::UseReal(); }

    IntervalChecker _checker;
};

TEST_F(IntervalCheckerTest, OneSecondBetweenTwoOfAKind) {
    // Has to exist before the refused call in order to catch its message.
    CaughtLog log;
    EXPECT_TRUE(_checker.CanRequest("/clan/{0}", {"1"}));
    _checker.Update("/clan/{0}", {"1"});
    Engine::Clock::Advance(0.999);
    EXPECT_FALSE(_checker.CanRequest("/clan/{0}", {"1"}));
    EXPECT_TRUE(log.Has("/clan/1 request too fast. 999"));
    // Another value makes another path, so clan 2 is not held back by clan 1.
    EXPECT_TRUE(_checker.CanRequest("/clan/{0}", {"2"}));
    // Now exactly one second has passed, and that is already enough.
    Engine::Clock::Advance(0.001);
    EXPECT_TRUE(_checker.CanRequest("/clan/{0}", {"1"}));
}

TEST_F(IntervalCheckerTest, ALockedRequestWaitsForItsAnswer) {
    CaughtLog log;
    _checker.Update("/shop");
    _checker.LockUntilResponse("/shop");
    // Locks are not counted: after two of them a single unlock frees the path.
    _checker.LockUntilResponse("/shop");
    // Far longer than the interval, so only the lock can be the reason for the refusal.
    Engine::Clock::Advance(100);
    EXPECT_FALSE(_checker.CanRequest("/shop"));
    EXPECT_TRUE(log.Has("/shop request locked until response."));
    _checker.UnlockOnResponse("/shop");
    EXPECT_TRUE(_checker.CanRequest("/shop"));

    _checker.Update("/shop");
    EXPECT_FALSE(_checker.CanRequest("/shop"));
    _checker.Reset("/shop");
    EXPECT_TRUE(_checker.CanRequest("/shop"));
    _checker.LockUntilResponse("/shop");
    // Clear removes locks too, without waiting for an answer.
    _checker.Clear();
    EXPECT_TRUE(_checker.CanRequest("/shop"));
}

}
}
