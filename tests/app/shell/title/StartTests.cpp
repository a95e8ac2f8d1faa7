/*
 * Follows the app from the title through the download of its content into the lobby, against a
 * practice content host. A test prepares the host, starts the app, answers the question with
 * Confirm and waits for the lobby. TakeDownloads hands over the names fetched since it was last
 * called, so a call whose result is dropped merely empties the list for the next check.
 */
#include "app/services/IGameManager.h"
#include "app/services/bundle/RemoteBundleService.h"
#include "app/shell/title/ContentUpdater.h"
#include "engine/device/Files.h"
#include "engine/ui/Picture.h"
#include "lobby/service/MyInfo.h"
#include "platform/analytics/AnalyticsMgr.h"
#include "platform/analytics/AnalyticsService.h"
#include "tests/app/shell/title/TitleTest.h"

using namespace Engine;
using ::Bundle::RemoteBundleService;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::Not;

namespace {

class StartTest : public TitleTest {
protected:
    // Content is there before a test's own lines run; some tests replace or damage it later.
    StartTest() { host.Publish(BuiltContent()); }

    static void Confirm() {
        WaitFor("Question");
        Press("Confirm");
        // Waits until the question has gone, so that a WaitFor("Question") afterwards finds a new
        // one and not this one.
        StepUntil([] { return !IsShown("Question"); });
    }
    static void WaitForTheLobby() {
        StepUntil([] {
            return Lobby::MyInfo::Instance()->CurrentLobbyCheckStep == Lobby::LobbyCheckStep::Done &&
                   App::IGameManager::Instance() && !App::IGameManager::Instance()->IsLoading() &&
                   !IsShown("TitleLogo");
        });
        Wait(1.5);
    }
    static float Progress() { return Get<Picture>("Download/Gauge/Filling")->FillAmount(); }
};

TEST_F(StartTest, TheFirstStartAsksAndDownloadsTheSecondGoesStraightToTheLobby) {
    const auto analytics = std::make_shared<Analytics::PracticeAnalytics>();
    StartApp();
    Analytics::AnalyticsMgr::UseService(analytics);
    WaitFor("Question");
    // Time for a download to begin unasked, which the next line rules out.
    Wait(2);
    EXPECT_THAT(host.TakeDownloads(), IsEmpty());
    // Three slashes, so the text has four parts.
    EXPECT_EQ(std::ranges::count(TextOf("Version"), '/'), 3);
    SavePicture("Title-Question");
    Confirm();
    WaitForTheLobby();
    EXPECT_THAT(TextsOn("PlayerBar"), HasSubstr(Lobby::MyInfo::Instance()->Playerinfo->Nickname));
    EXPECT_THAT(host.TakeDownloads(), testing::Contains("prefab"));
    EXPECT_TRUE(Lobby::MyInfo::Instance()->NoticeInfo);
    // Other events may come as well, and the order is not checked.
    EXPECT_THAT(analytics->EventNames(),
                testing::IsSupersetOf({"FirstConnect", "OnRetrieveVersionInfo", "OnRetrieveCheckInfo",
                                       "OnCheckAndUpdate", "AssetBundle_Done", "UpdateNextStep"}));

    // No Confirm this time: if the title asked again, the lobby would never come.
    StartApp();
    WaitForTheLobby();
    EXPECT_THAT(host.TakeDownloads(), IsEmpty());
    EXPECT_THAT(log.Text(), Not(HasSubstr("[error]")));
}

TEST_F(StartTest, ASlowDownloadShowsItsProgress) {
    host.SlowDown(3);
    StartApp();
    Confirm();
    float before = 0;
    StepUntil([&] {
        // Checked at each step, so the gauge may stand still but not fall back. It stops above
        // 0.4, while the download is still under way.
        EXPECT_GE(Progress(), before);
        return (before = Progress()) > 0.4f;
    });
    // Nothing is stepped since the last look, so text and gauge belong to the same frame. A gauge
    // at 0.437 reads 44%.
    EXPECT_EQ(TextOf("Rate"), fmt::format("{}%", std::lround(Progress() * 100)));
    WaitForTheLobby();
}

TEST_F(StartTest, ABrokenDownloadGoesOnOnlyWhenThePlayerSaysSo) {
    host.CutOff("prefab", 10);
    StartApp();
    Confirm();
    // Two failures in a row, so the retry is seen to fail and ask again as well.
    for (int failure = 0; failure < 2; ++failure) {
        WaitFor("Question");
        EXPECT_THAT(TextsOn("Question"),
                    testing::AllOf(Says("UI.LobbyErrors.NetworkError"), Says("UI.MessageBox.Retry")));
        // Empties the list; three seconds without an answer must then bring no attempt of the
        // app's own.
        host.TakeDownloads();
        Wait(3);
        EXPECT_THAT(host.TakeDownloads(), IsEmpty());
        SavePicture("Title-Retry");
        Confirm();
    }
    WaitForTheLobby();
    // The list was emptied before the last Confirm, so the download went on with the bundle that
    // broke and not from the beginning.
    EXPECT_EQ(host.TakeDownloads().front(), "prefab");
}

TEST_F(StartTest, AFullDiskIsCalledByItsName) {
    ContentHost::FillDisk(RemoteBundleService::DownloadFolder(), "manifest.json");
    StartApp();
    Confirm();
    WaitFor("Question");
    // The disk is filled anew for the second attempt. Before the third it is not, and that one
    // gets through.
    ContentHost::FillDisk(RemoteBundleService::DownloadFolder(), "manifest.json");
    Confirm();
    WaitFor("Question");
    EXPECT_THAT(TextsOn("Question"), Says("UI.RunErrors.DiskFull"));
    EXPECT_EQ(TextOf("Rate"), "100%"); // of no bytes at all
    SavePicture("Title-DiskFull");
    Confirm();
    WaitForTheLobby();
}

TEST_F(StartTest, DamagedContentIsDownloadedAgainAtTheNextStart) {
    for (const char* bundle : {"prefab", "static_data/common"}) {
        // The round before ended with complete content, which would leave nothing to download.
        RemoteBundleService::ForgetLocalManifest();
        host.Server().Route(ContentHost::PathOf(bundle), {.Body = "<html>Sign in to this network</html>"});
        StartApp();
        Confirm();
        // A MessageBox and not the Question: a damaged bundle ends this start instead of offering
        // a retry.
        WaitFor("MessageBox");
        EXPECT_THAT(TextsOn("MessageBox"), Says("UI.RunErrors.CannotStart"));

        host.Publish(BuiltContent());
        StartApp();
        // The question comes although the manifest was not forgotten again, so the damaged bundle
        // was not taken for a finished one.
        Confirm();
        WaitForTheLobby();
    }
}

TEST_F(StartTest, ARestartUsesTheNewTitlesScreenAndKeepsNothingOfTheOld) {
    StartApp();
    Confirm();
    WaitForTheLobby();
    const auto updater = App::ContentUpdater::Instance();
    const auto firstGame = App::IGameManager::Instance();
    // Counted in the lobby, and compared there again after the restart, so both counts are of the
    // same state.
    const size_t survivors = Scenes::Survivors().Roots().size();

    auto changed = BuiltContent();
    changed["news"] = "new since the start";
    host.Publish(changed);
    host.TakeDownloads();
    // Set before the restart, so that the new title comes up in Korean.
    SettingsStore::Shared().Set("Language", DeviceLanguage::Korean);
    firstGame->Restart();
    WaitFor("Question");
    EXPECT_EQ(TextOf("Confirm"), "확인");
    SavePicture("Title-Question-Korean");
    Confirm();
    WaitForTheLobby();
    EXPECT_THAT(host.TakeDownloads(), testing::Contains("news"));
    EXPECT_EQ(App::ContentUpdater::Instance(), updater);
    // The reference turns false once its object is gone: the old game was replaced, while the
    // updater above is still the same one.
    EXPECT_FALSE(firstGame);
    EXPECT_EQ(Scenes::Survivors().Roots().size(), survivors);
    EXPECT_THAT(log.Text(), Not(HasSubstr("[error]")));
}

}
