#include "engine/base/Clock.h"
#include "engine/device/Device.h"
#include "engine/device/Files.h"
#include "engine/device/Folders.h"
#include "engine/device/LogFile.h"
#include "engine/device/Notifications.h"
#include "engine/platform/DesktopDevice.h"
#include "engine/reflect/Describe.h"
#include "tests/support/CaughtLog.h"
#include "tests/support/TemporaryFolder.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <thread>

namespace Engine {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

TEST(DeviceTest, OpensNothingButWebPages) {
    auto& device = UseDevice<PracticeDevice>();
    const CaughtLog log;
    Device().OpenInBrowser("https://example.com/a b?x=1");
    for (const char* address : {"file:///etc/passwd", "javascript:alert(1)", "--help", "", "tel:123"})
        Device().OpenInBrowser(address);
    EXPECT_THAT(device.ShownPages, ElementsAre("https://example.com/a%20b?x=1"));
    EXPECT_TRUE(log.Has("file:///etc/passwd"));
}

TEST(DeviceTest, TheLanguagesKeepTheirNumbersAndNames) {
    EXPECT_EQ(int(DeviceLanguage::English), 10);
    EXPECT_EQ(int(DeviceLanguage::Korean), 23);
    EXPECT_EQ(int(DeviceLanguage::ChineseSimplified), 40);
    EXPECT_EQ(int(DeviceLanguage::Unknown), 42);
    EXPECT_EQ(EnumName(DeviceLanguage::SerboCroatian), "SerboCroatian");
    EXPECT_EQ(LanguageOfLocale("pt", "BR"), DeviceLanguage::Portuguese);
    EXPECT_EQ(LanguageOfLocale("zh", "TW"), DeviceLanguage::ChineseTraditional);
    EXPECT_EQ(LanguageOfLocale("zh", ""), DeviceLanguage::ChineseSimplified);
    EXPECT_EQ(LanguageOfLocale("tlh", ""), DeviceLanguage::Unknown);
}

TEST(DeviceTest, ADesktopKeepsItsIdFromRunToRun) {
    const TemporaryFolder folder;
    Folders::SetPersistentData(folder / "new");
    const std::string id = Platform::DesktopDevice().Facts().UniqueId;
    EXPECT_EQ(id.size(), 32u);
    EXPECT_EQ(Platform::DesktopDevice().Facts().UniqueId, id);
    Files::Write(folder / "new/device-id", "torn");
    EXPECT_NE(Platform::DesktopDevice().Facts().UniqueId, id);
    Folders::SetPersistentData("");
}

TEST(DeviceTest, ADesktopWhoseIdCannotBeReadStartsWithoutItAndLeavesTheFileAsItIs) {
    const TemporaryFolder folder;
    Folders::SetPersistentData(folder.Path());
    const std::string unreadable = folder / "device-id";
    std::filesystem::create_symlink("/proc/self/mem", unreadable); // for a superuser, too
    EXPECT_EQ(Platform::DesktopDevice().Facts().UniqueId.size(), 32u);
    EXPECT_TRUE(std::filesystem::is_symlink(unreadable));
    Folders::SetPersistentData("");
}

TEST(NotificationsTest, ComeWhenDueAndAreTapped) {
    Clock::Set(DateTime(2020, 1, 1));
    PracticeNotifications phone;
    const int cube = phone.NewId(), expedition = phone.NewId(), elixir = phone.NewId();
    phone.Schedule({.Id = cube, .Delay = TimeSpan::FromMinutes(5), .Data = "cube"});
    phone.Schedule({.Id = expedition, .Delay = TimeSpan::FromMinutes(5)});
    phone.Schedule({.Id = elixir, .Delay = TimeSpan::FromMinutes(60)});
    phone.Schedule({.Id = elixir, .Delay = TimeSpan::FromMinutes(90)});
    phone.Cancel(expedition);
    EXPECT_EQ(phone.Scheduled().size(), 2u);
    phone.Tap(cube);
    EXPECT_EQ(phone.TakeOpening(), std::nullopt) << "it is not there yet";

    Clock::Advance(300);
    EXPECT_EQ(phone.Shown().size(), 1u);
    phone.Cancel(cube); // too late
    phone.Tap(cube);
    EXPECT_EQ(phone.TakeOpening(), "cube");
    EXPECT_EQ(phone.TakeOpening(), std::nullopt);

    Clock::Advance(6000);
    EXPECT_EQ(phone.Shown().size(), 1u);
    phone.RemoveShown();
    EXPECT_TRUE(phone.Shown().empty());
    Clock::UseReal();
}

TEST(LogFileTest, KeepsLinesOfAllThreadsWithinItsSize) {
    const TemporaryFolder folder;
    {
        const LogFile file(folder / "client.log", 20'000);
        std::thread other([] { Log::Info("from the other thread"); });
        other.join();
        EXPECT_EQ(Files::ListFiles(folder.Path()).size(), 1u);
        Log::Error("{} braces {}", "{0}", "stay");
        EXPECT_THAT(Files::ReadText(folder / "client.log"), HasSubstr("from the other thread"));
        EXPECT_THAT(Files::ReadText(folder / "client.log"), HasSubstr("{0} braces stay"));
        for (int i = 0; i < 1000; ++i)
            Log::Debug("a line of some forty letters, number {}", i);
    }
    Log::Info("after its end");
    EXPECT_THAT(Files::ListFiles(folder.Path()), ElementsAre(folder / "client.1.log", folder / "client.log"));
    const std::string last = Files::ReadText(folder / "client.log");
    EXPECT_THAT(last, HasSubstr("number 999"));
    EXPECT_LE(last.size(), 20'000u);
    EXPECT_EQ(last.find("after its end"), std::string::npos);
}

TEST(LogFileTest, APlainLineReachesTheFileWithoutAnotherOneFollowing) {
    const TemporaryFolder folder;
    const LogFile file(folder / "client.log");
    Log::Info("the last words");
    EXPECT_THAT(Files::ReadText(folder / "client.log"), HasSubstr("the last words"));
}

TEST(LogFileTest, AFullDiskIsToldOnce) {
    const TemporaryFolder folder;
    std::filesystem::create_symlink("/dev/full", folder / "client.log");
    const LogFile file(folder / "client.log");
    const CaughtLog log;
    Log::Error("first");
    Log::Error("second");
    const std::string text = log.Text();
    EXPECT_THAT(text, HasSubstr("No space left on device"));
    EXPECT_EQ(text.find("no longer kept"), text.rfind("no longer kept"));
    EXPECT_THAT(text, HasSubstr("second"));
}

}
}
