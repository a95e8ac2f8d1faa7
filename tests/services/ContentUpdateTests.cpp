/*
 * Runs RemoteBundleService against a practice host and checks what is downloaded, reported and
 * left on disk. A check compares the host's list with the local one and gives the bytes to fetch;
 * an update then fetches them and reports its progress. Check makes a new service each time, so
 * whatever must survive a restart has to lie in the download folder. The host notes its downloads
 * in order, and TakeDownloads hands them over and starts the list anew.
 */
#include "engine/device/Device.h"
#include "engine/device/Files.h"
#include "engine/device/Folders.h"
#include "engine/device/SettingsStore.h"
#include "engine/routine/Routines.h"
#include "engine/scene/Time.h"
#include "practice/content/ContentHost.h"
#include "services/analytics/AnalyticsMgr.h"
#include "services/analytics/AnalyticsService.h"
#include "services/bundle/RemoteBundleService.h"
#include "services/bundle/Revision.h"
#include "tests/support/CaughtLog.h"
#include "tests/support/ClientTest.h"
#include "tests/support/StepUntil.h"

#include <gmock/gmock.h>

using namespace Engine;
using ::Bundle::BundleUpdateProgressInfo;
using ::Bundle::Manifest;
using ::Bundle::RemoteBundleService;
using Practice::ContentHost;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

const std::string english = "_localizable/english";
// The tests count on these lengths: 5, 8, 5, 6 and 5 bytes. Without Korean they make 21, the size
// of a first download.
const ContentHost::Bundles content = {{english, "hello"},
                                      {"_localizable/korean", "annyeong"},
                                      {"a", "first"},
                                      {"deep/down/b", "second"},
                                      {"z", "third"}};

class ContentUpdateTest : public ClientTest {
protected:
    struct Checked {
        std::string Error;
        // Stays -1 if the check ends without giving a result.
        int64_t Size = -1;
        std::string Note;
    };

    ContentUpdateTest() {
        Analytics::AnalyticsMgr::UseService(analytics);
        Analytics::AnalyticsMgr::Init();
    }
    // One test points the app's data elsewhere; this keeps that from reaching the next test.
    ~ContentUpdateTest() override { Folders::SetAppData(""); }

    static void Run(Routine routine) {
        const RoutineHandle run = Routines::Start(std::move(routine));
        StepUntil([&] { return run->IsEnded(); });
    }
    // As after a start of the app.
    Checked Check(const std::string& addressEnd = "") {
        service.emplace(std::vector<std::string>{}, host.BundlesAddress() + addressEnd);
        Checked checked;
        Run(service->CheckUpdate([&](auto... result) { checked = {result...}; }));
        return checked;
    }
    std::vector<BundleUpdateProgressInfo> Update() {
        std::vector<BundleUpdateProgressInfo> reports;
        Run(service->Update([&](const BundleUpdateProgressInfo& progress) { reports.push_back(progress); }));
        return reports;
    }
    // Leaves a device that is up to date and takes the downloads off the host's list, so that
    // later ones stand alone.
    void DownloadAll() {
        Check();
        Update();
        host.TakeDownloads();
    }
    static std::string Held(const std::string& name) {
        return Files::Join(RemoteBundleService::DownloadFolder(), name);
    }

    ContentHost host{content};
    const std::shared_ptr<Analytics::PracticeAnalytics> analytics =
        std::make_shared<Analytics::PracticeAnalytics>();
    std::optional<RemoteBundleService> service;
    CaughtLog log;
};

TEST_F(ContentUpdateTest, TheFirstStartDownloadsAllAndTheSecondNothing) {
    EXPECT_EQ(Check().Size, 21);
    EXPECT_EQ(Types::BundleRevisions::RevisionResource.size(), 8);
    const BundleUpdateProgressInfo last = Update().back();
    EXPECT_EQ(last.Completed.Count, 4);
    EXPECT_EQ(last.Completed.Size, last.Total.Size);
    EXPECT_FALSE(last.Current);
    // The voices come last, although "_" sorts before "a".
    EXPECT_THAT(host.TakeDownloads(), ElementsAre("a", "deep/down/b", "z", english));
    EXPECT_EQ(Files::ReadText(Held("deep/down/b")), "second");
    EXPECT_THAT(Update(), IsEmpty());

    for (const char* addressEnd : {"", "/", "\\"}) {
        const Checked second = Check(addressEnd);
        EXPECT_EQ(second.Error, "");
        EXPECT_EQ(second.Size, 0);
    }
    for (const char* event : {"FirstAssetBundle_Ask", "AssetBundle_Start", "AssetBundle_Done"})
        EXPECT_THAT(analytics->EventNames(), testing::Contains(event).Times(1));
}

TEST_F(ContentUpdateTest, TheVoiceLanguageOfTheSettingsBringsItsBundle) {
    DownloadAll();
    SettingsStore::Shared().Set("SoundLanguage", DeviceLanguage::Korean);
    Check();
    Update();
    EXPECT_THAT(host.TakeDownloads(), ElementsAre("_localizable/korean"));
    // One for each of the two updates, the first of which ran in DownloadAll.
    EXPECT_THAT(analytics->EventNames(), testing::Contains("AssetBundle_Done").Times(2));
    EXPECT_THAT(analytics->EventNames(), testing::Contains("FirstAssetBundle_Done").Times(1));
    EXPECT_EQ(service->LocalizableBundleType(), "korean");
    EXPECT_TRUE(service->HasVoicesOf(DeviceLanguage::English) &&
                service->HasVoicesOf(DeviceLanguage::Korean));
    EXPECT_FALSE(service->HasVoicesOf(DeviceLanguage::Thai));
    EXPECT_TRUE(Files::Exists(Held(english)));
}

TEST_F(ContentUpdateTest, AWithdrawnBundleIsDeletedAndFetchedAgainWhenItComesBack) {
    DownloadAll();
    auto fewer = content;
    fewer.erase("deep/down/b");
    fewer["a"] = "FIRST"; // not downloaded before the app ends
    host.Publish(fewer);
    // The 5 bytes are those of a. The check itself deletes the withdrawn bundle and its emptied
    // folders, without waiting for an update.
    EXPECT_EQ(Check().Size, 5);
    EXPECT_FALSE(Files::FolderExists(Held("deep")));

    // The text is the same as before, so the local list must have dropped its entry, or the bundle
    // would seem to be held.
    fewer["deep/down/b"] = "second";
    host.Publish(fewer);
    Check();
    Update();
    EXPECT_THAT(host.TakeDownloads(), ElementsAre("a", "deep/down/b"));
    EXPECT_EQ(Files::ReadText(Held("a")), "FIRST");
}

TEST_F(ContentUpdateTest, ABundleThatHasGoneFromTheDeviceIsFetchedAgain) {
    DownloadAll();
    Files::Delete(Held("deep/down/b"));
    // The local list still names the bundle, so the check has to look for the file too.
    EXPECT_EQ(Check().Size, 6);
    Update();
    EXPECT_THAT(host.TakeDownloads(), ElementsAre("deep/down/b"));
    EXPECT_EQ(Check().Size, 0);
}

TEST_F(ContentUpdateTest, AnAnswerOfAnotherLengthIsNotTakenForTheBundle) {
    // The bundle a has 5 bytes. The first answer is longer and sets no status of its own, so the
    // length has to give it away; the other two have no body.
    const Practice::HttpReply answers[] = {
        {.Body = "<html>Please sign in</html>"}, {.Status = 204}, {.Status = 304}};
    for (const Practice::HttpReply& answer : answers) {
        host.Server().Route(ContentHost::PathOf("a"), answer);
        Check();
        EXPECT_NE(Update().back().Error, "") << answer.Status;
        EXPECT_FALSE(Files::Exists(Held("a"))) << answer.Status;
    }
}

TEST_F(ContentUpdateTest, HalfAnUpdateIsUndoneWhenTheHostTakesItBack) {
    DownloadAll();
    auto newer = content;
    newer["a"] = "FIRST";
    newer["z"] = "THIRD";
    host.Publish(newer);
    // The delay holds the update between the new a and the new z, where it is stopped.
    host.Server().Route(ContentHost::PathOf("z"), {.Delay = 600});
    Check();
    const RoutineHandle killed = Routines::Start(service->Update([](const auto&) {}));
    StepUntil([] { return Files::ReadText(Held("a")) == "FIRST"; });
    Routines::Stop(killed);

    host.Publish(content);
    // Old and new texts are equally long, so sizes can't tell them apart. The 10 bytes are a and z
    // at 5 each: both count as unsettled, though the new z never arrived.
    EXPECT_EQ(Check().Size, 10);
    Update();
    EXPECT_EQ(Files::ReadText(Held("a")), "first");
}

TEST_F(ContentUpdateTest, FourFailedAttemptsCostFourSecondsAndNothingElse) {
    // Four downloads fail and the fifth works, so no error may be reported.
    host.CutOff("a", 4);
    Check();
    // Game time stands still, so the waits between attempts have to follow real time.
    Time::SetScale(0);
    const double start = Time::RealNow();
    EXPECT_EQ(Update().back().Error, "");
    EXPECT_GE(Time::RealNow() - start, 4);
    EXPECT_TRUE(log.Has("[DownloadBundle] retry download. 4 "));
    EXPECT_EQ(Files::ReadText(Held("a")), "first");
}

TEST_F(ContentUpdateTest, AfterFiveFailedAttemptsTheNextRunGoesOnWithTheRest) {
    host.CutOff("deep/down/b", 5);
    Check();
    const auto failed = Update();
    // Five attempts fail, but they make one report with an error.
    EXPECT_EQ(std::ranges::count_if(failed, [](const auto& report) { return !report.Error.empty(); }), 1);
    EXPECT_NE(failed.back().Error, "");
    // One for a and five for the bundle that failed; the run ends there.
    EXPECT_EQ(host.TakeDownloads().size(), 1 + 5);
    EXPECT_FALSE(Files::Exists(Held("deep/down/b")));

    const auto second = Update();
    // Counting begins anew with the three bundles left; a was noted and isn't fetched again.
    EXPECT_EQ(second.front().Total.Count, 3);
    EXPECT_EQ(second.front().Completed.Size, 0);
    EXPECT_THAT(host.TakeDownloads(), ElementsAre("deep/down/b", "z", english));
    EXPECT_EQ(Check().Size, 0);
}

TEST_F(ContentUpdateTest, AFirstDownloadGoesOnAtTheNextStartThoughABundleBecomesAFolder) {
    host.CutOff("z", 5);
    Check();
    Update();
    // This file lies where the folder z must go, so it has to be removed before z/fourth can be
    // written. The local list doesn't tell of it, because its download failed.
    Files::Write(Held("z"), std::string_view("the app ended before this one was noted"));
    auto newer = content;
    newer.erase("z");
    newer["z/fourth"] = "fourth";
    host.Publish(newer);
    host.TakeDownloads();

    EXPECT_NE(Check().Size, 0);
    EXPECT_EQ(Update().back().Error, "");
    EXPECT_THAT(host.TakeDownloads(), ElementsAre("z/fourth", english));
    EXPECT_EQ(Check().Size, 0);
}

TEST_F(ContentUpdateTest, AFullDiskIsNamedAndOnlyTheUnwrittenIsTriedAgain) {
    Check();
    ContentHost::FillDisk(RemoteBundleService::DownloadFolder(), "z");
    ContentHost::FillDisk(RemoteBundleService::DownloadFolder(), "manifest.json");
    EXPECT_EQ(Update().back().Error, "Not enough disk space.");
    EXPECT_EQ(Update().back().Error, "Not enough disk space.");
    EXPECT_EQ(Update().back().Error, "");
    // z is fetched twice because it couldn't be written the first time. The failed write of the
    // manifest costs a run but no second download.
    EXPECT_THAT(host.TakeDownloads(), ElementsAre("a", "deep/down/b", "z", "z", english));
    EXPECT_EQ(Check().Size, 0);
    EXPECT_EQ(RemoteBundleService::GetIoErrorMessage(FileError("", EACCES)), "Unknown Error : 13");
}

TEST_F(ContentUpdateTest, EveryFaultOfTheHostIsReportedAndHarmsNoBundle) {
    DownloadAll();
    // An empty list counts as a fault, since taking it at its word would delete the bundles held.
    // One name that leads out of the folder spoils the whole list, although the other entry is
    // usable.
    const std::pair<const char*, Practice::HttpReply> faults[] = {
        {"revision.json", {.Status = 404}},
        {"revision.json", {.Body = "<html>Sign in to this network</html>"}},
        {"manifest.json", {.Status = 0}},
        {"manifest.json", {.Body = R"([{"Name": "a", )"}},
        {"manifest.json", {.Body = "[]"}},
        {"manifest.json", {.Body = Manifest{{{english, 1, ""}, {"../settings.json", 1, ""}}}.ToJsonString()}},
    };
    for (const auto& [file, reply] : faults) {
        host.Publish(content);
        host.Server().Route(ContentHost::PathOf(file), reply);
        const Checked checked = Check();
        EXPECT_NE(checked.Error, "") << file << reply.Body;
        EXPECT_EQ(checked.Size, 0);
        EXPECT_THAT(Update(), IsEmpty());
        EXPECT_TRUE(Files::Exists(Held("a")));
    }
}

TEST_F(ContentUpdateTest, AnUnreadableLocalManifestCountsAsEmpty) {
    DownloadAll();
    Files::Write(Held("manifest.json"), std::string_view(R"([{"Name": "a", "Si)"));
    // The bundles are still there, but without a readable list all 21 bytes are due again.
    EXPECT_EQ(Check().Size, 21);
    EXPECT_EQ(analytics->EventNames().back(), "ErrorChecker");
}

TEST_F(ContentUpdateTest, AnIPhoneDownloadsOnlyWhatDiffersFromItsPackedBundles) {
    Device().Facts().Platform = PlatformKind::IPhone;
    host.Publish(content);
    const TemporaryFolder app;
    Folders::SetAppData(app.Path());
    EXPECT_EQ(Check().Size, 21);
    EXPECT_TRUE(log.Has("BundleDirectory not found!"));

    Manifest packed = host.Manifest();
    // The last entry, z, is left out, so it is the one bundle the app doesn't bring along.
    packed.Items.pop_back();
    packed.Save(app / "ios/manifest.json");
    for (const Manifest::Item& item : packed.Items)
        Files::Write(app / ("ios/" + item.Name), content.at(item.Name));
    EXPECT_EQ(Check().Note, "PackedABCopied");
    Update();
    EXPECT_THAT(host.TakeDownloads(), ElementsAre("z"));
    // It wasn't downloaded, so it came from the app's own folder.
    EXPECT_EQ(Files::ReadText(Held("deep/down/b")), "second");
}

}
