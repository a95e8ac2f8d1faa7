/*
 * Builds a small set of bundles in a temporary folder and loads from it through BundleManager and
 * LoadAllSprite. Paths read as bundle:asset, and the text that comes back shows which file was
 * picked. Opened bundles are kept until Reset or Init, so several tests overwrite or delete a
 * bundle file to see whether memory or disk answers.
 */
#include "engine/assets/BundleBuilder.h"
#include "engine/assets/SpriteSet.h"
#include "engine/assets/TextAsset.h"
#include "engine/device/Files.h"
#include "engine/ui/Picture.h"
#include "foundation/shared/FileUtil.h"
#include "services/BundleManager.h"
#include "services/Constants.h"
#include "services/LoadAllSprite.h"
#include "services/bundle/LocalBundleService.h"
#include "tests/support/CaughtLog.h"
#include "tests/support/ClientTest.h"

#include <gmock/gmock.h>

using namespace Engine;
using ::Bundle::LocalBundleService;
using testing::ElementsAre;

namespace {

std::string Sheet(std::initializer_list<const char*> names) {
    std::string sheet = R"(<Sprites shape="disc" size="8">)";
    for (const char* name : names)
        sheet += fmt::format(R"(<Sprite name="{}"/>)", name);
    return sheet + "</Sprites>";
}

// A small content build, installed as the app would.
class BundleManagerTest : public ClientTest {
protected:
    // The order matters: sources are written, then built, and the service starts once the bundles
    // lie in its folder. A mistake in the build fails the test without stopping the setup.
    BundleManagerTest() {
        const std::pair<const char*, std::string> sources[] = {
            {"texts/Alpha.txt", "alpha"},
            {"texts/Mission/MissionInfo1.txt", "one"},
            {"texts/Mission/MissionInfo2.txt", "two"},
            {"texts/Clan/Reward.txt", "clan"},
            {"texts/Tier/Reward.txt", "tier"},
            {"_localizable/english/Voice.txt", "hello"},
            {"lobby/Lobby.xml",
             R"(<Scene><Object name="Door"><Picture sprite="ui/atlas/in_game_atlas:Old"/></Object></Scene>)"},
            {"material/Materials.xml",
             R"(<Materials><Material name="UI_Grayscale" shader="UI_Grayscale"/></Materials>)"},
            {"ui/atlas/card_atlas/Cards.xml", Sheet({"CardAtlas_Default", "CardAtlas_99", "CardAtlas_10000",
                                                     "CardAtlas_90099", "CardAtlas_1_2", "CardAtlas_10_2"})},
            {"ui/atlas/monster_atlas/Monsters.xml",
             Sheet({"MonsterAtlas_100", "MonsterAtlas_9999", "MonsterAtlas_head_100"})},
            {"ui/atlas/in_game_atlas/Icons.xml", Sheet({"Both", "Old"})},
            {"ui/atlas/in_game_atlas_2/Icons.xml", Sheet({"Both"})},
            {"ui/atlas/mapforest_atlas/Forest.xml", Sheet({"Tree"})},
        };
        for (const auto& [path, text] : sources)
            Files::Write(folder / "source/" + path, text);
        const auto built = BundleBuilder::Build({folder / "source", folder / "bundles", folder / "packaged"});
        for (const Mistake& mistake : built.Mistakes)
            ADD_FAILURE() << mistake.ToText();
        BundleManager::Install(service);
        service->Init();
    }

    static std::string TextAt(const std::string& path) {
        const auto asset = BundleManager::Load<TextAsset>(path);
        return asset ? asset->Text : "none";
    }

    // Stands before the service, which takes its path: members are set up in the order of
    // declaration and destroyed in reverse.
    const TemporaryFolder folder;
    const std::shared_ptr<LocalBundleService> service =
        std::make_shared<LocalBundleService>(folder / "bundles");
    CaughtLog log;
};

TEST_F(BundleManagerTest, TheFolderTellsTwoFilesOfOneNameApart) {
    EXPECT_EQ(TextAt("texts:Clan/Reward.txt"), "clan");
    EXPECT_EQ(TextAt("texts:Tier/Reward.txt"), "tier");
}

// Case, extension and a wrong folder don't hinder a file name that fits. With no asset or with a
// second colon the path gives alpha. The path with ../ leads to a real bundle file and must still
// fail.
TEST_F(BundleManagerTest, PathsNameBundleAndAsset) {
    const std::pair<const char*, const char*> cases[] = {
        {"texts:MissionInfo2", "two"},
        {"texts:any/folder/missioninfo1.xml", "one"},
        {"texts", "alpha"},
        {"texts:MissionInfo1:more", "alpha"},
        {"texts:Beta", "none"},
        {"absent:Alpha", "none"},
        {"../bundles/texts:Alpha", "none"},
        {"", "none"},
    };
    for (const auto& [path, text] : cases)
        EXPECT_EQ(TextAt(path), text) << path;
    EXPECT_TRUE(log.Has("[LocalBundleService.Load] LoadAsset Name : Beta"));
    EXPECT_TRUE(log.Has("LoadBundle failed. bundle is null. assetPath : absent:Alpha"));
}

TEST_F(BundleManagerTest, GameDataFindsItsFilesByPattern) {
    EXPECT_THAT(service->GetAssetNames("texts:Alp*"), ElementsAre("/alpha"));
    // The results carry the pattern's .xml although the sources are .txt, and still load, because
    // the extension doesn't count.
    const auto paths = Common::Utility::FileUtil::GetFilePathsFromPattern("texts:Mission/MissionInfo*.xml");
    ASSERT_THAT(paths, ElementsAre("texts:mission/missioninfo1.xml", "texts:mission/missioninfo2.xml"));
    EXPECT_EQ(Common::Utility::FileUtil::LoadResource(paths[1]), "two");
}

// The part before the colon is replaced by the language's bundle; without a colon the path is
// refused.
TEST_F(BundleManagerTest, VoicesComeFromTheLanguagesBundle) {
    EXPECT_EQ(BundleManager::LoadLocalizable<TextAsset>("anything:Voice")->Text, "hello");
    EXPECT_FALSE(BundleManager::LoadLocalizable<TextAsset>("Voice"));
    EXPECT_TRUE(log.Has("[error] Localizable Bundle path not usable, Voice"));
}

// The file of texts is overwritten with the English bundle, which has Voice but no Alpha. The open
// bundle goes on answering until Init drops it.
TEST_F(BundleManagerTest, WhatWasOpenedDuringADownloadIsOpenedAnewAfterIt) {
    service->Reset();
    EXPECT_EQ(TextAt("texts:Alpha"), "alpha");
    Files::Write(folder / "bundles/texts", Files::ReadBytes(folder / "bundles/_localizable/english"));
    EXPECT_EQ(TextAt("texts:Alpha"), "alpha");
    service->Init();
    EXPECT_EQ(TextAt("texts:Voice"), "hello");
}

// MissionInfo1 wasn't loaded before the file was spoiled, so the open bundle answers and not a
// kept asset. After Reset the next load meets the broken file, while the asset taken earlier stays
// usable.
TEST_F(BundleManagerTest, ABundleIsOpenedOnceUntilTheNextCheck) {
    const auto taken = BundleManager::Load<TextAsset>("texts:Alpha");
    Files::Write(folder / "bundles/texts", std::string_view("no bundle"));
    EXPECT_EQ(TextAt("texts:MissionInfo1"), "one");

    service->Reset();
    EXPECT_EQ(taken->Text, "alpha");
    EXPECT_EQ(TextAt("texts:Alpha"), "none");
    EXPECT_TRUE(log.Has("[warning] Failed to load bundle file : " + folder / "bundles/texts"));
}

// The door's sprite lies in another bundle, which must be open when LoadSceneAsync returns, not
// just when the picture needs it.
TEST_F(BundleManagerTest, ASceneComesWithTheBundlesItNeeds) {
    const auto load = BundleManager::LoadSceneAsync("lobby:Lobby", SceneMode::Additive);
    Files::Delete(folder / "bundles/ui/atlas/in_game_atlas"); // open by now
    Step(5);
    EXPECT_TRUE(load->IsEnded());
    EXPECT_EQ(Get<Picture>("Door")->GetSprite()->Name, "Old");
}

// Ids from 100 to 9999 lead to monsters, their neighbours 99 and 10000 to cards; at 90100 the
// names change to two numbers. A card without a sprite, like 7, gets the default and a log line,
// but a monster without one, like 101, gets nothing.
TEST_F(BundleManagerTest, CardIdsNameTheirIcons) {
    LoadAllSprite& sprites = LoadAllSprite::Instance();
    const std::pair<int, const char*> cases[] = {
        {99, "CardAtlas_99"},       {100, "MonsterAtlas_100"},  {9999, "MonsterAtlas_9999"},
        {10000, "CardAtlas_10000"}, {90099, "CardAtlas_90099"}, {90100, "CardAtlas_1_2"},
        {90219, "CardAtlas_10_2"},  {7, "CardAtlas_Default"},
    };
    for (const auto& [id, name] : cases)
        EXPECT_EQ(sprites.GetMonsterOrSkillAtlas(id)->Name, name);
    EXPECT_TRUE(log.Has("[error] CardAtlas_7 can't find texture"));
    EXPECT_FALSE(sprites.GetMonsterOrSkillAtlas(101));
    EXPECT_EQ(sprites.GetMonsterHeadAtlas(100)->Name, "MonsterAtlas_head_100");
    EXPECT_FALSE(sprites.GetMonsterHeadAtlas(90100));

    const Ref<Picture> icon = SceneObject::Create("Icon")->Add<Picture>();
    sprites.GetMonsterOrSkillAtlas(100, icon, true);
    EXPECT_TRUE(icon->GetMaterial());
    sprites.SetGrayAtlas(icon, false);
    EXPECT_FALSE(icon->GetMaterial());
}

TEST_F(BundleManagerTest, SpritesAreFoundByName) {
    LoadAllSprite& sprites = LoadAllSprite::Instance();
    // Two sheets have a Both, and the one in in_game_atlas_2 wins. Old is in the other sheet
    // alone, so the search has to go on there. Case counts here, unlike in bundle paths.
    EXPECT_EQ(sprites.GetUIAtlas("Both"), sprites.GetFullPathSprite("ui/atlas/in_game_atlas_2|Both"));
    EXPECT_TRUE(sprites.GetUIAtlas("Old"));
    EXPECT_FALSE(sprites.GetUIAtlas("old"));
    EXPECT_TRUE(sprites.GetMapAtlas("InGameForest")->Find("Tree"));
    EXPECT_FALSE(sprites.GetFullPathSprite("Both"));
    EXPECT_TRUE(log.Has("Both can't flag atlas faceAtlas"));
}

// A failure isn't remembered: once a bundle of that name exists, here a copy of another atlas, the
// next call finds it without a Reset.
TEST_F(BundleManagerTest, AMissingAtlasIsTriedAgain) {
    EXPECT_FALSE(LoadAllSprite::Instance().GetFlagAtlas("Both"));
    EXPECT_TRUE(log.Has("Both can't flag atlas"));
    Files::Write(folder / "bundles/ui/atlas/flag_atlas",
                 Files::ReadBytes(folder / "bundles/ui/atlas/in_game_atlas"));
    EXPECT_TRUE(LoadAllSprite::Instance().GetFlagAtlas("Both"));
}

// 2.50.4 fails by its second number, and 2.51 because it has no third.
TEST(Constants, ReplaysPlayWithinOneLineOfVersions) {
    EXPECT_TRUE(App::ConstantsExtension::Equals("2.51.9"));
    for (const char* version : {"2.50.4", "2.51", "2", ""})
        EXPECT_FALSE(App::ConstantsExtension::Equals(version)) << version;
}

}
