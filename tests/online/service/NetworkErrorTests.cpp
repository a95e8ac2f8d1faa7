/*
 * Checks what players get to see when a request to the service fails: a box that ends the app, a
 * silent retry, or a box that comes first. The tests hand a failed request to MessageBoxExtension
 * themselves, then look at the box and search the log for the line that marks a retry. How a
 * failure is treated depends on those shortly before it, so the tests of retries set the clock by
 * hand, call Init on the WebClient and pass its current Visit.
 */
#include "engine/base/Clock.h"
#include "engine/device/Device.h"
#include "engine/device/SettingsStore.h"
#include "online/service/web/MessageBoxExtension.h"
#include "online/service/web/WebClient.h"
#include "services/analytics/AnalyticsMgr.h"
#include "services/analytics/AnalyticsService.h"
#include "services/analytics/CheckNetworkAlarm.h"
#include "tests/support/CaughtLog.h"
#include "tests/support/ClientTest.h"
#include "tests/support/GameData.h"
#include "ui/loading/BusyPanel.h"
#include "ui/popups/MessageBox.h"

#include <gmock/gmock.h>

using namespace Analytics;

namespace {

using NetworkErrorTest = ClientTest;

TEST_F(NetworkErrorTest, TheBoxNamesTheRequestByItsCodeIsCountedAndEndsTheApp) {
    LoadGameData();
    const auto analytics = std::make_shared<PracticeAnalytics>();
    AnalyticsMgr::UseService(analytics);
    // This step comes before Init and must not turn up among the events compared at the end.
    AnalyticsMgr::LogCheckStep("too early");
    AnalyticsMgr::Init();
    CheckNetworkAlarm::Instance();

    for (const char* way : {"Element", "Close"}) {
        // Each round takes its own device, so that the quit of the first cannot pass for one of
        // the second.
        const auto& phone = Engine::UseDevice<Engine::PracticeDevice>();
        UI2::MessageBoxExtension::OpenNetworkError(UI2::MessageBox::Instance(), "refused", "/login");
        Wait(0.5);
        EXPECT_THAT(TextOf("Message"), testing::HasSubstr("ErrorCode : -1296832564"));
        Press(way);
        EXPECT_TRUE(phone.IsQuitRequested()) << way;
    }
    const AnalyticsEvent event{"NetError", {{"RestApi", "/login"}}};
    EXPECT_THAT(analytics->Events(), testing::ElementsAre(event, event));
    EXPECT_EQ(Engine::SettingsStore::Shared().Get("NeedNetAlarm", -1), 1); // the first one follows no other
}

TEST_F(NetworkErrorTest, ThreeQuickFailuresAreSentAgainInSilenceAndTheFourthAsks) {
    LoadGameData();
    Engine::Clock::Set({2024, 1, 1});
    Lobby::WebClient::Instance()->Init("", nullptr, nullptr);
    // Moves the clock on, reports a failure of /login and tells whether it was sent again within
    // that call, which means without asking.
    const auto isRetriedAfter = [](double seconds) {
        const CaughtLog log;
        Engine::Clock::Advance(seconds);
        UI2::MessageBoxExtension::OpenNetworkErrorRetry(
            "refused", {.RestfulApi = "/login", .Visit = Lobby::WebClient::Instance()->Visit()});
        return log.Has("Retry Request /login");
    };
    for (int failure = 0; failure < 3; ++failure)
        EXPECT_TRUE(isRetriedAfter(2));
    EXPECT_FALSE(IsShown("MessageBox"));
    for (const char* way : {"Element", "Close"}) {
        // Agreeing in the box does not clear the count of quick failures: two seconds later the
        // next one has to ask again.
        EXPECT_FALSE(isRetriedAfter(2));
        Wait(0.5);
        const CaughtLog log;
        Press(way);
        EXPECT_TRUE(log.Has("Retry Request /login")) << way;
    }
    // After 11 seconds without a failure the count starts anew, so this one is sent again in
    // silence.
    EXPECT_TRUE(isRetriedAfter(11));
}

TEST_F(NetworkErrorTest, WhoCanDoNothingButWaitIsToldOfTheFirstTimeOut) {
    LoadGameData();
    Engine::Clock::Set({2024, 1, 1});
    Lobby::WebClient::Instance()->Init("", nullptr, nullptr);
    const auto isToldOf = [](bool isTimeOut) {
        // The long pause keeps each failure from counting as a quick one, so that only the
        // time-out and the panel can bring up the box.
        Engine::Clock::Advance(11);
        UI2::MessageBoxExtension::OpenNetworkErrorRetry("failed",
                                                        {.RestfulApi = "/late",
                                                         .HasTimedOut = isTimeOut,
                                                         .Visit = Lobby::WebClient::Instance()->Visit()});
        Step();
        return IsShown("MessageBox");
    };
    EXPECT_FALSE(isToldOf(true));
    // Without the panel even a time-out stayed silent. Behind it a time-out opens the box, while
    // any other first failure still does not.
    UI2::BusyPanel wait;
    wait.Show();
    EXPECT_FALSE(isToldOf(false));
    const CaughtLog log;
    EXPECT_TRUE(isToldOf(true));
    EXPECT_TRUE(log.Has("Retry Request /late")); // whether they have read it or not
    Wait(0.5);
    SavePicture("NetworkErrorBehindThePanel");
}

TEST_F(NetworkErrorTest, OneBoxAsksForAllThatHaveFailed) {
    LoadGameData();
    Engine::Clock::Set({2024, 1, 1});
    Lobby::WebClient::Instance()->Init("", nullptr, nullptr);
    // The first three are sent again at once, as quick failures are. Only /login and /mail have to
    // ask; they share one box, so a single press sends both and no second box follows.
    for (const char* path : {"/a", "/b", "/c", "/login", "/mail"})
        UI2::MessageBoxExtension::OpenNetworkErrorRetry(
            "refused", {.RestfulApi = path, .Visit = Lobby::WebClient::Instance()->Visit()});
    Wait(0.5);
    const CaughtLog log;
    Press("Element");
    EXPECT_TRUE(log.Has("Retry Request /login") && log.Has("Retry Request /mail"));
    EXPECT_FALSE(IsShown("MessageBox"));
}

}
