#include "engine/base/Errors.h"
#include "engine/device/Files.h"
#include "tests/support/TemporaryFolder.h"

#include <gtest/gtest.h>

#include <cstdio>

namespace Engine {
namespace {

TEST(FilesTest, JoinPutsOneSeparatorBetween) {
    for (const char* folder : {"a/b", "a/b/"})
        for (const char* name : {"c.txt", "/c.txt"})
            EXPECT_EQ(Files::Join(folder, name), "a/b/c.txt");
    EXPECT_EQ(Files::Join("", "c"), "c");
    EXPECT_EQ(Files::Join("/", "c"), "/c");
    EXPECT_EQ(Files::Join("http://host:1/base/", "2.51.4"), "http://host:1/base/2.51.4");
}

TEST(FilesTest, WritesReplacesReadsAndDeletes) {
    const TemporaryFolder folder;
    const std::string path = folder / "ui/atlas/card_atlas";
    Files::Write(path, "\xEF\xBB\xBFold and much longer");
    EXPECT_EQ(Files::ReadText(path), "old and much longer");
    const std::vector<std::byte> bytes{std::byte{0}, std::byte{255}, std::byte{7}};
    Files::Write(path, bytes);
    EXPECT_EQ(Files::ReadBytes(path), bytes);
    EXPECT_EQ(Files::ListFiles(folder / "ui/atlas"), std::vector{path}) << "nothing is left beside it";

    EXPECT_TRUE(Files::Delete(path));
    EXPECT_FALSE(Files::Delete(path));
    EXPECT_THROW(Files::ReadText(path), FileNotFoundError);
}

TEST(FilesTest, DeletesEmptyFoldersFromTheInnermostUp) {
    const TemporaryFolder folder;
    Files::CreateFolder(folder / "a/b/c");
    Files::Write(folder / "ui/atlas/card", "");
    Files::CreateFolder(folder / "ui/none");
    Files::DeleteEmptyFolders(folder.Path());
    EXPECT_EQ(Files::ListFolders(folder.Path()), std::vector{folder / "ui"});
    EXPECT_EQ(Files::ListFolders(folder / "ui"), std::vector{folder / "ui/atlas"});
    EXPECT_TRUE(Files::Exists(folder / "ui/atlas/card"));
}

TEST(FilesTest, ListsInOrder) {
    const TemporaryFolder folder;
    for (const char* name : {"c", "a", "b", "folder2/x", "folder1/x"})
        Files::Write(folder / name, "");
    EXPECT_EQ(Files::ListFiles(folder.Path()), (std::vector{folder / "a", folder / "b", folder / "c"}));
    EXPECT_EQ(Files::ListFolders(folder.Path()), (std::vector{folder / "folder1", folder / "folder2"}));
    EXPECT_TRUE(Files::ListFiles(folder / "missing").empty());
}

TEST(FilesTest, AFolderIsClaimedOnceUnderAllItsNamesAndNotByWhatTheClaimantHasStarted) {
    const TemporaryFolder folder;
    Files::CreateFolder(folder / "data");
    std::filesystem::create_directory_symlink(folder / "data", folder / "link");
    auto claim = Files::Claim(folder / "data");
    EXPECT_TRUE(claim);
    EXPECT_FALSE(Files::Claim(folder / "link"));
    FILE* browser = ::popen("cat", "w"); // runs until its input ends
    claim = nullptr;
    EXPECT_TRUE(Files::Claim(folder / "link"));
    ::pclose(browser);
}

TEST(FilesTest, AFullDiskIsToldApartAndCostsNothing) {
    const TemporaryFolder folder;
    const std::string path = folder / "manifest.json";
    Files::Write(path, "old");
    std::filesystem::create_symlink("/dev/full", path + ".new"); // where the new content goes first
    try {
        Files::Write(path, "new");
        FAIL() << "the disk is full";
    } catch (const FileError& error) {
        EXPECT_TRUE(error.IsDiskFull());
        EXPECT_NE(std::string(error.what()).find(path), std::string::npos);
    }
    EXPECT_EQ(Files::ReadText(path), "old");
    EXPECT_EQ(Files::ListFiles(folder.Path()), std::vector{path});

    try {
        Files::Write(path + "/below", "a file is no folder");
        FAIL();
    } catch (const FileError& error) {
        EXPECT_FALSE(error.IsDiskFull());
    }
}

}
}
