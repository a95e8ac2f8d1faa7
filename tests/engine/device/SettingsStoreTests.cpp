#include "engine/base/Errors.h"
#include "engine/device/Files.h"
#include "engine/device/SettingsStore.h"
#include "tests/support/CaughtLog.h"
#include "tests/support/TemporaryFolder.h"

#include <gtest/gtest.h>

#include <cmath>

namespace Engine {
namespace {

enum class InputType { TypeA, TypeB };

class SettingsStoreTest : public testing::Test {
protected:
    const TemporaryFolder _folder;
    const std::string _path = _folder / "settings.json";
};

TEST_F(SettingsStoreTest, ValuesOfEveryTypeOutliveTheRun) {
    const DateTime never = DateTime::Maximum;
    const std::string odd = "two\nlines, \"quotes\", \xF0\x9F\x90\x89 and a blank ";
    {
        SettingsStore store(_path);
        store.Set("bool", true);
        store.Set("int", -5);
        store.Set("long", INT64_MIN);
        store.Set("float", 0.1f);
        store.Set("infinite", INFINITY);
        store.Set("text", odd);
        store.Set("date", never);
        store.Set("list", JsonText{"[1,2]"});
        store.Set("enum", InputType::TypeB);
    }
    const SettingsStore store(_path);
    EXPECT_EQ(store.Get("bool", false), true);
    EXPECT_EQ(store.Get("int", 0), -5);
    EXPECT_EQ(store.Get("long", int64_t{0}), INT64_MIN);
    EXPECT_EQ(store.Get("float", 0.0f), 0.1f);
    EXPECT_EQ(store.Get("infinite", 0.0f), INFINITY);
    EXPECT_EQ(store.Get("text", ""), odd);
    EXPECT_EQ(store.Get("date", DateTime()), never);
    EXPECT_EQ(store.Get<JsonText>("list").Text, "[1,2]");
    EXPECT_EQ(store.Get("enum", InputType::TypeA), InputType::TypeB);
}

TEST_F(SettingsStoreTest, MissingAndEmptyGiveTheFallbackAnotherTypeThrows) {
    SettingsStore store(_path);
    EXPECT_EQ(store.Get("Language", 7), 7);
    EXPECT_FALSE(store.Contains("Language"));
    store.Set("Language", "");
    EXPECT_TRUE(store.Contains("Language"));
    EXPECT_EQ(store.Get("Language", 7), 7);
    EXPECT_EQ(store.Get("Language", "none"), "none");
    store.Set("Language", 10);
    store.Remove("Language");
    EXPECT_FALSE(store.Contains("Language"));
}

TEST_F(SettingsStoreTest, AValueOfAnotherTypeIsDroppedForGood) {
    Files::Write(_path, R"({"NewbieStep": "long 2", "Language": "text English", "Graphic": "int 2"})");
    {
        const CaughtLog log;
        const SettingsStore store(_path);
        EXPECT_EQ(store.Get("NewbieStep", 7), 7);
        EXPECT_EQ(store.Get("Language", 10), 10);
        EXPECT_TRUE(log.Has("[error] The setting \"NewbieStep\" is dropped"));
    }
    const SettingsStore store(_path);
    EXPECT_FALSE(store.Contains("NewbieStep"));
    EXPECT_EQ(store.Get("Graphic", 0), 2);
}

TEST_F(SettingsStoreTest, ChangesLandTogetherOrNotAtAll) {
    {
        SettingsStore store(_path);
        store.Set("DeviceId", "old");
        store.Set("BestEloInSeason", 1200);
    }
    const std::string old = Files::ReadText(_path);
    SettingsStore store(_path);
    store.Clear();
    store.Set("DeviceId", "new");
    EXPECT_EQ(Files::ReadText(_path), old);

    std::filesystem::create_symlink("/dev/full", _path + ".new");
    const CaughtLog log;
    EXPECT_FALSE(store.Save());
    EXPECT_TRUE(log.Has("[error] The settings are not saved"));
    EXPECT_EQ(Files::ReadText(_path), old);

    EXPECT_TRUE(store.Save()); // the player made room
    const SettingsStore next(_path);
    EXPECT_EQ(next.Get("DeviceId", ""), "new");
    EXPECT_FALSE(next.Contains("BestEloInSeason"));
}

TEST_F(SettingsStoreTest, ADamagedFileIsKeptAsideAndTheClientGoesOn) {
    {
        SettingsStore store(_path);
        store.Set("DeviceId", "precious");
        EXPECT_TRUE(store.SaveWithSpare());
    }
    const std::string half = Files::ReadText(_path).substr(0, 20);
    Files::Write(_path, half);

    const CaughtLog log;
    SettingsStore store(_path);
    EXPECT_TRUE(log.Has("[error] The settings file"));
    EXPECT_EQ(store.Get("DeviceId", ""), "precious");
    EXPECT_EQ(Files::ReadText(_path + ".broken"), half);
    store.Set("AppRated", true);
    EXPECT_TRUE(store.Save());
}

TEST_F(SettingsStoreTest, WhoHasStartedOnceKeepsTheAccountWhateverHappensToTheFile) {
    {
        SettingsStore store(_path);
        store.Set("DeviceId", "precious");
    }
    const std::string whole = Files::ReadText(_path);
    for (const std::string& damaged : {whole.substr(0, 20), std::string(), std::string(50, '\0')}) {
        EXPECT_EQ(SettingsStore(_path).Get("DeviceId", ""), "precious");
        Files::Write(_path, damaged);
    }
    EXPECT_EQ(SettingsStore(_path).Get("DeviceId", ""), "precious");
    Files::Delete(_path);
    EXPECT_EQ(SettingsStore(_path).Get("DeviceId", ""), "precious");
    EXPECT_EQ(Files::ReadText(_path), whole);
}

TEST_F(SettingsStoreTest, WhatMayNotBeReadIsNotTakenForLost) {
    constexpr const char* secret = "/proc/sys/vm/drop_caches"; // not even root may read it
    constexpr const char* badSector = "/proc/self/mem";
    const std::string whole = _folder / "whole", half = _folder / "half", none = _folder / "none";
    Files::Write(whole, R"({"DeviceId": "text precious"})");
    Files::Write(half, R"({"DeviceId")");
    const struct {
        std::string File, Spare;
        const char* Opens; // none when the client must not go on
    } cases[] = {{whole, secret, "precious"}, {secret, whole, "precious"}, {secret, secret, nullptr},
                 {secret, none, nullptr},     {half, secret, nullptr},     {none, secret, nullptr},
                 {badSector, none, ""},       {badSector, badSector, ""},  {none, half, ""},
                 {secret, half, nullptr},     {secret, badSector, nullptr}};
    for (const auto& [file, spare, opens] : cases) {
        SCOPED_TRACE(file + ", " + spare);
        std::filesystem::create_symlink(file, _path);
        std::filesystem::create_symlink(spare, _path + ".spare");
        if (opens != nullptr)
            EXPECT_EQ(SettingsStore(_path).Get("DeviceId", ""), opens);
        else
            EXPECT_THROW(SettingsStore{_path}, FileError);
        std::filesystem::remove(_path);
        std::filesystem::remove(_path + ".spare");
    }
}

TEST_F(SettingsStoreTest, FileAndSpareCopyOpenTheSameAccountAlsoOnAFullDevice) {
    const struct {
        const char* NoRoomFor;
        bool IsSaved;
        const char* FileOpens;
        const char* SpareOpens;
    } cases[] = {{"nothing", true, "new", "new"},
                 {"settings.json.spare.new", true, "new", ""},
                 {"settings.json.new", false, "former", "new"}};
    for (const auto& [noRoomFor, isSaved, fileOpens, spareOpens] : cases) {
        SCOPED_TRACE(noRoomFor);
        SettingsStore store(_path);
        store.Set("DeviceId", "former");
        EXPECT_TRUE(store.SaveWithSpare());
        std::filesystem::create_symlink("/dev/full", _folder / noRoomFor);
        store.Set("DeviceId", "new");
        EXPECT_EQ(store.SaveWithSpare(), isSaved);
        EXPECT_TRUE(Files::ReadText(_path).contains(fileOpens));
        if (!isSaved) { // until there is room again
            std::filesystem::remove(_folder / noRoomFor);
            EXPECT_TRUE(store.Save());
        }
        Files::Write(_path, "");
        EXPECT_EQ(SettingsStore(_path).Get("DeviceId", ""), spareOpens);
    }
}

TEST_F(SettingsStoreTest, ALouderSoundOnAFullDeviceCostsNoSpareCopy) {
    SettingsStore store(_path);
    store.Set("DeviceId", "precious");
    EXPECT_TRUE(store.SaveWithSpare());
    std::filesystem::create_symlink("/dev/full", _folder / "settings.json.spare.new");
    store.Set("BgmVolume", 1.0f);
    EXPECT_TRUE(store.Save());
    SettingsStore nextStart(_path);
    nextStart.Set("BgmVolume", 0.5f);
    EXPECT_TRUE(nextStart.Save());
    Files::Write(_path, "");
    EXPECT_EQ(SettingsStore(_path).Get("DeviceId", ""), "precious");
}

TEST_F(SettingsStoreTest, OneBadEntryCostsOnlyItself) {
    Files::Write(_path,
                 R"({"a": "int 99999999999", "b": "colour red", "c": "date soon", "d": "int 4", "e": ""})");
    const CaughtLog log;
    const SettingsStore store(_path);
    EXPECT_EQ(store.Get("d", 0), 4);
    EXPECT_TRUE(store.Contains("e"));
    for (const char* key : {"a", "b", "c"}) {
        EXPECT_FALSE(store.Contains(key));
        EXPECT_TRUE(log.Has("\"" + std::string(key) + "\""));
    }
}

}
}
