/*
 * Runs the app from its first scene against the practice host, with the built content published
 * and a lobby service in place. A test may first spoil or change what the host serves or what the
 * disk takes. It then starts the app, answers the question and waits for the lobby or for an
 * error. What the host has sent is read through TakeDownloads, which empties the list, so each
 * reading covers only the time since the last one.
 */
#include "app/title/ContentUpdater.h"
#include "engine/assets/Template.h"
#include "engine/device/Files.h"
#include "engine/ui/Picture.h"
#include "online/player/MyInfo.h"
#include "online/service/models/AccountModels.h"
#include "services/BundleManager.h"
#include "services/analytics/AnalyticsMgr.h"
#include "services/analytics/AnalyticsService.h"
#include "services/bundle/RemoteBundleService.h"
#include "staticdata/records/battle/DirectingInfo.h"
#include "staticdata/tables/StaticInfoManager.h"
#include "tests/app/title/TitleTest.h"

using namespace Engine;
using ::Bundle::RemoteBundleService;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::Not;

namespace {

class StartTest : public TitleTest {
protected:
    // Filling the lobby here also makes StartApp refuse the sign-in and skip the story, which it
    // does only when there is a lobby.
    StartTest() { ServeTheGame(); }

    // It outlasts whatever the game goes on to load.
    static void ExpectOneBoxAboutDamage() {
        // The extra seconds leave time for a second box to open. Hiding the box found must leave
        // none shown, which proves that there was just one. It is then shown again, because
        // callers go on to press its button or Back.
        WaitFor("MessageBox");
        Wait(3);
        EXPECT_THAT(TextsOf("MessageBox"), Says("UI.RunErrors.CannotStart"));
        const Ref<SceneObject> box = Find("MessageBox");
        box->SetShown(false);
        EXPECT_FALSE(IsShown("MessageBox"));
        box->SetShown(true);
        Wait(0.5);
        // With the manifest gone from the disk, the next start has to ask and download again.
        EXPECT_FALSE(Files::Exists(Files::Join(RemoteBundleService::DownloadFolder(), "manifest.json")));
    }
    // A fraction from 0 to 1, not a percentage.
    static float Progress() { return Get<Picture>("Download/Gauge/Filling")->FillAmount(); }
};

TEST_F(StartTest, TheFirstStartAsksAndDownloadsTheSecondGoesStraightToTheLobby) {
    const auto analytics = std::make_shared<Analytics::PracticeAnalytics>();
    StartApp();
    Analytics::AnalyticsMgr::UseService(analytics);
    WaitFor("Question");
    // Nobody answers for two seconds, so a download begun without consent would turn up in the
    // list.
    Wait(2);
    EXPECT_THAT(host.TakeDownloads(), IsEmpty());
    EXPECT_EQ(std::ranges::count(TextOf("Version"), '/'), 3);
    SavePicture("Title-Question");
    AgreeToDownload();
    WaitForTheLobby();
    EXPECT_THAT(TextsOf("BottomMenu"), Says("UI.Lobby.Menu.Battle"));
    EXPECT_THAT(host.TakeDownloads(), testing::Contains("prefab"));
    EXPECT_TRUE(Lobby::MyInfo::Instance()->NoticeInfo);
    EXPECT_THAT(analytics->EventNames(),
                testing::IsSupersetOf({"FirstConnect", "OnRetrieveVersionInfo", "OnRetrieveCheckInfo",
                                       "OnCheckAndUpdate", "AssetBundle_Done", "UpdateNextStep"}));

    // What the first run stored stays on the disk. Nothing answers a question here, so if one came
    // up the lobby would never be reached.
    StartApp();
    WaitForTheLobby();
    EXPECT_THAT(host.TakeDownloads(), IsEmpty());
    EXPECT_THAT(log.Text(), Not(HasSubstr("[error]")));
}

TEST_F(StartTest, ASlowDownloadShowsItsProgress) {
    host.SlowDown(3);
    StartApp();
    AgreeToDownload();
    float before = 0;
    // Progress may stand still between two steps but never fall back. Stopping just past 0.4
    // leaves the download unfinished, so the label is compared in the middle of it: a filling of
    // 0.404 has to read "40%".
    StepUntil([&] {
        EXPECT_GE(Progress(), before);
        return (before = Progress()) > 0.4f;
    });
    EXPECT_EQ(TextOf("Rate"), fmt::format("{}%", std::lround(Progress() * 100)));
    WaitForTheLobby();
}

TEST_F(StartTest, ABrokenDownloadGoesOnOnlyWhenThePlayerSaysSo) {
    host.CutOff("prefab", 10);
    StartApp();
    AgreeToDownload();
    for (int failure = 0; failure < 2; ++failure) {
        WaitFor("Question");
        EXPECT_THAT(TextsOf("Question"),
                    testing::AllOf(Says("UI.LobbyErrors.NetworkError"), Says("UI.MessageBox.Retry")));
        // Drops what came before the failure, so that the three seconds after it show whether
        // anything is fetched without an answer.
        host.TakeDownloads();
        Wait(3);
        EXPECT_THAT(host.TakeDownloads(), IsEmpty());
        SavePicture("Title-Retry");
        AgreeToDownload();
    }
    WaitForTheLobby();
    // The list was last emptied before the final answer, so its first entry is where the download
    // resumes: at the bundle that broke off.
    EXPECT_EQ(host.TakeDownloads().front(), "prefab");
}

TEST_F(StartTest, ContentThatIsPublishedDuringTheDownloadComesWithTheRetry) {
    auto content = BuiltContent();
    content["news"] = "Sale!";
    host.Publish(content);
    StartApp();
    WaitFor("Question");
    // The change has to fall between the question and the answer. The app then still goes by the
    // manifest with the old news, fails on it and asks again.
    content["news"] = "The sale is over"; // and the old news are gone from the host
    host.Publish(content);
    AgreeToDownload();
    WaitFor("Question");
    host.TakeDownloads();
    AgreeToDownload();
    WaitForTheLobby();
    const std::vector<std::string> rest = host.TakeDownloads();
    // The first try had already stored "android", so the retry must not fetch it again.
    EXPECT_THAT(rest, testing::AllOf(testing::Contains("news"), Not(testing::Contains("android"))));
}

TEST_F(StartTest, AFullDiskIsCalledByItsName) {
    ContentHost::FillDisk(RemoteBundleService::DownloadFolder(), "manifest.json");
    StartApp();
    AgreeToDownload();
    WaitFor("Question");
    // One call spoils one attempt. It is therefore repeated before the second answer, while the
    // third answer, without a new call, leads to the lobby.
    ContentHost::FillDisk(RemoteBundleService::DownloadFolder(), "manifest.json");
    AgreeToDownload();
    WaitFor("Question");
    EXPECT_THAT(TextsOf("Question"), Says("UI.RunErrors.DiskFull"));
    EXPECT_EQ(TextOf("Rate"), "0%");
    SavePicture("Title-DiskFull");
    AgreeToDownload();
    WaitForTheLobby();
}

TEST_F(StartTest, AFolderThatCannotBeWrittenIsNotBlamedOnTheConnection) {
    // A file under the folder's name keeps the folder from being made.
    Files::Write(RemoteBundleService::DownloadFolder(), "a file is in its way");
    StartApp();
    WaitFor("Question");
    Press("Confirm");
    // The question may be back at once after the press. This waits for the text to change instead
    // of for a step without a question, as AgreeToDownload would.
    StepUntil(
        [] { return IsShown("Question") && Matches(Says("UI.RunErrors.Storage"))(TextsOf("Question")); });
    SavePicture("Title-CannotWrite");
    Files::Delete(RemoteBundleService::DownloadFolder());
    AgreeToDownload();
    WaitForTheLobby();
}

TEST_F(StartTest, DamagedContentIsDownloadedAgainAtTheNextStart) {
    const MistakeCatcher whatOthersMissOfIt([](const Mistake&) {});
    ExpectMissing("cannot found locale"); // while the texts are what is damaged
    for (const char* bundle : {"android", "prefab", "ui2/common", "static_data/common", "static_data/locale",
                               "scene/lobby", "ui2/lobby", "ui/atlas/lobby_atlas"}) {
        SCOPED_TRACE(bundle);
        const std::string& bytes = BuiltContent().at(bundle);
        // Without this the second round would find a finished download and not ask.
        RemoteBundleService::ForgetLocalManifest();
        // The body keeps its length and only its bytes are wrong, so comparing sizes would not
        // reveal the damage.
        host.Server().Route(ContentHost::PathOf(bundle), {.Body = std::string(bytes.size(), 'x')});
        StartApp();
        AgreeToDownload();
        ExpectOneBoxAboutDamage();
        // Comparing two plain char pointers would compare addresses, hence the string_view.
        if (bundle == std::string_view("scene/lobby"))
            SavePicture("Title-Damaged");
        Press("Buttons/Element");
        // Each StartApp makes a new device, so a quit requested in an earlier round does not count
        // here.
        EXPECT_TRUE(device->IsQuitRequested());
        host.Publish(BuiltContent());
    }
    // The manifest is not forgotten by hand this time. That the question still comes is due to the
    // damage found in the last round.
    StartApp();
    AgreeToDownload();
    WaitForTheLobby();
    EXPECT_FALSE(IsShown("MessageBox"));
}

TEST_F(StartTest, ABundleThatGoesDuringTheGameIsMissedOnlyIfItWasThere) {
    StartApp();
    AgreeToDownload();
    WaitForTheLobby();
    EXPECT_FALSE(BundleManager::Load<Template>("never/published:Wall"));
    Wait(1);
    EXPECT_FALSE(IsShown("MessageBox"));

    // Unlike the bundle above, this one was downloaded, so its loss during the game has to be
    // reported.
    Files::Delete(Files::Join(RemoteBundleService::DownloadFolder(), "dev"));
    EXPECT_FALSE(BundleManager::Load<Template>("dev"));
    ExpectOneBoxAboutDamage();
    PressBack();
    EXPECT_TRUE(device->IsQuitRequested());
}

TEST_F(StartTest, ARestartUsesTheNewTitlesScreenAndKeepsNothingOfTheOld) {
    StartApp();
    AgreeToDownload();
    WaitForTheLobby();
    const auto updater = App::ContentUpdater::Instance();
    const auto firstGame = App::IGameManager::Instance();
    const size_t survivors = Scenes::Survivors().Roots().size();

    auto changed = BuiltContent();
    changed["news"] = "new since the start";
    host.Publish(changed);
    host.TakeDownloads();
    SettingsStore::Shared().Set("Language", DeviceLanguage::Korean);
    // The five seconds spent at the question below exceed this limit, so a pause setting left over
    // from the old game would show the Sleeper.
    Common::StaticInfo::StaticInfoManager::Instance().DirectingInfo()->PauseWhenNoInputCheckSeconds = 3;
    firstGame->Restart();
    WaitFor("Question");
    PressBack();
    Wait(5);
    EXPECT_FALSE(IsShown("MessageBox") || IsShown("Sleeper"));
    EXPECT_EQ(TextOf("Confirm"), "확인");
    SavePicture("Title-Question-Korean");
    AgreeToDownload();
    WaitForTheLobby();
    EXPECT_THAT(host.TakeDownloads(), testing::Contains("news"));
    EXPECT_EQ(App::ContentUpdater::Instance(), updater);
    // The reference turns false once its object is destroyed, so the old game is really gone,
    // while the updater is still the same one.
    EXPECT_FALSE(firstGame);
    EXPECT_EQ(Scenes::Survivors().Roots().size(), survivors);
    EXPECT_THAT(log.Text(), Not(HasSubstr("[error]")));
}

}
