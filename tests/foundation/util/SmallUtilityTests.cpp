#include "engine/device/Device.h"
#include "engine/device/Files.h"
#include "engine/device/Folders.h"
#include "engine/device/SettingsStore.h"
#include "engine/scene/SceneObject.h"
#include "foundation/util/ApplicationUtility.h"
#include "foundation/util/InfiniteLoopChecker.h"
#include "foundation/util/MatchTypeConverter.h"
#include "foundation/util/TransformExtention.h"
#include "foundation/util/TypesHelper.h"
#include "tests/support/TemporaryFolder.h"

#include <gtest/gtest.h>

namespace Foundation {
namespace {

using Common::Types::ArenaMatchType;

TEST(MatchTypeConverterTest, NamesMatchesAsTheLobbyDoes) {
    const std::pair<ArenaMatchType, const char*> cases[] = {
        {ArenaMatchType::ELO, "Normal"},
        {ArenaMatchType::ELOWithAi, "NormalWithAi"},
        {ArenaMatchType::ElixirMatch1, "Elixir_1"},
        {ArenaMatchType::ElixirMatch3, "Elixir_3"},
        {ArenaMatchType::FriendlyMatch, "Friendly"},
        {ArenaMatchType::ClanWarMatch, "ClanWar"},
        {ArenaMatchType::ElixirMatch, "ElixirMatch"},
        {ArenaMatchType::Single, "ElixirMatch"},
        {ArenaMatchType::Undefined, "ElixirMatch"},
    };
    for (const auto& [type, text] : cases)
        EXPECT_EQ(MatchTypeConverter::ToString(type), text);
    EXPECT_EQ(MatchTypeConverter::ToEnum(EloMatchType::Elixir_2), ArenaMatchType::ElixirMatch2);
    EXPECT_EQ(MatchTypeConverter::ToEnum(EloMatchType(7)), ArenaMatchType::Undefined);
    EXPECT_EQ(MatchTypeConverter::ToEnum(EloMatchType::UNRECOGNIZED), ArenaMatchType::Undefined);
}

TEST(TypesHelperTest, EvenGrayHasAnEnemy) {
    using enum Common::Types::TeamType;
    for (const auto& [team, enemy] : {std::pair{Black, White}, {White, Black}, {Gray, Black}})
        EXPECT_EQ(Common::Types::Helper::GetEnemyTeam(team), enemy);
}

TEST(TransformExtentionTest, SearchesEachChildToTheBottomFirst) {
    const auto root = Engine::SceneObject::Create("Root");
    const auto first = Engine::SceneObject::Create("First", root);
    const auto deeper = Engine::SceneObject::Create("Wanted", first);
    const auto second = Engine::SceneObject::Create("Wanted", root);
    EXPECT_EQ(TransformExtention::FindRecursive(*root, "Wanted"), deeper);
    EXPECT_EQ(TransformExtention::FindRecursive(*root, "wanted"), nullptr);
    EXPECT_EQ(TransformExtention::FindRecursive(*root, "Root"), nullptr);
    EXPECT_TRUE(TransformExtention::IsChildOfRecursive(*deeper, *root));
    EXPECT_FALSE(TransformExtention::IsChildOfRecursive(*root, *root));
    EXPECT_FALSE(TransformExtention::IsChildOfRecursive(*deeper, *second));
    Engine::SceneObject::Destroy(root);
}

TEST(InfiniteLoopCheckerTest, SendsThePlayerHomeAfterTenThousandRounds) {
    int given = 0;
    InfiniteLoopChecker::GiveUp = [&] { ++given; };
    InfiniteLoopChecker::ResetCnt();
    for (int i = 1; i < 10'000; ++i)
        ASSERT_FALSE(InfiniteLoopChecker::Inc());
    EXPECT_EQ(given, 0);
    EXPECT_TRUE(InfiniteLoopChecker::Inc());
    EXPECT_TRUE(InfiniteLoopChecker::Inc());
    EXPECT_EQ(given, 2);
    InfiniteLoopChecker::ResetCnt();
    EXPECT_FALSE(InfiniteLoopChecker::Inc());
    InfiniteLoopChecker::GiveUp = nullptr;
}

TEST(ApplicationUtilityTest, QuittingKeepsTheSettings) {
    const TemporaryFolder folder;
    Engine::SettingsStore::CloseShared();
    Engine::Folders::SetPersistentData(folder.Path());
    auto& device = Engine::UseDevice<Engine::PracticeDevice>();
    Engine::SettingsStore::Shared().Set("Volume", 3);
    ApplicationUtility::Quit();
    EXPECT_TRUE(device.IsQuitRequested());
    EXPECT_TRUE(
        Engine::Files::ReadText(Engine::Files::Join(folder.Path(), "settings.json")).contains("Volume"));
    Engine::SettingsStore::CloseShared();
    Engine::UseDevice<Engine::PracticeDevice>();
}

}
}
