/*
 * Checks how a bundle turns a folder or a zip into assets. The tests write small files through the
 * fixture, which opens the source folder anew after each write, then load by bare name from a
 * Bundle or by "bundle:name" from Assets, and compare values or pointers. A broken asset leaves a
 * mistake that the test has to take with TakeMistakes, since the fixture fails at teardown on what
 * is left. A broken zip shows in the log instead.
 */
#include "engine/animation/AnimationController.h"
#include "engine/assets/BundleFiles.h"
#include "engine/assets/SpriteSet.h"
#include "engine/assets/Template.h"
#include "engine/assets/TextAsset.h"
#include "engine/draw/Material.h"
#include "engine/reflect/Describe.h"
#include "engine/sound/SoundClip.h"
#include "engine/ui/Picture.h"
#include "tests/engine/assets/OwnAssetsTest.h"
#include "tests/support/CaughtLog.h"

#include <cstring>

namespace Engine {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

class BundleTest : public OwnAssetsTest {
protected:
    static std::string Zip(const std::string& path, const std::string& bytes) {
        BundleFile file{.Path = path, .Bytes = bytes};
        return BundleFiles::ToZip({&file});
    }
};

TEST_F(BundleTest, FindsAssetsByNameOrPathInAnyCaseAndByType) {
    Write("data/Mission/Info_1.xml", "<Missions/>");
    Write("data/Coin.xml", "<Object/>");
    // The XML comment mentions <Object> ahead of the real root, so the kind of a file has to come
    // from its root element and not from the first tag-like text.
    Write("data/Art.xml",
          R"(<?xml version="1.0"?><!-- <Object> --><Sprites><Sprite name="Coin"/></Sprites>)");
    // The length of 3 keeps the zero byte, at which a plain literal would end after "a". The name
    // has a dot of its own, so "v1.2" is found only if nothing but .txt counts as the ending.
    Write("data/v1.2.txt", std::string("a\0b", 3));
    Write("data/README.md", "For authors");
    const std::shared_ptr<Bundle> bundle = Assets::FindBundle("data");
    EXPECT_THAT(bundle->AssetNames(), ElementsAre("art.xml", "coin.xml", "mission/info_1.xml", "v1.2.txt"));

    for (const char* name : {"Info_1", "INFO_1.xml", "mission/info_1.xml", "Mission/Info_1"})
        EXPECT_NE(bundle->Load<TextAsset>(name), nullptr) << name;
    // In turn: the mere beginning of a name, a wrong folder, a file of a kind that bundles leave
    // out, and no name.
    for (const char* name : {"Info", "Other/Info_1", "README", ""})
        EXPECT_EQ(bundle->Load<TextAsset>(name), nullptr) << name;
    EXPECT_EQ(bundle->Load<TextAsset>("v1.2")->Text.size(), 3u);
    EXPECT_EQ(bundle->Load<Template>("coin")->Name(), "Coin");
    EXPECT_EQ(bundle->Load<Sprite>("coin")->Name, "Coin");
    // Equal pointers, so both ways lead to one shared sprite. It comes out of Art.xml, and neither
    // the folder nor the .png in the address hinders that.
    EXPECT_EQ(bundle->Load<Sprite>("coin"), Assets::Load<Sprite>("data:Any/Folder/Coin.png"));
    EXPECT_EQ(bundle->Load<Material>("coin"), nullptr);
    EXPECT_EQ(bundle->Load<Template>("Info_1"), nullptr);
}

TEST_F(BundleTest, SheetsGiveSpritesTexturesAndSets) {
    // Big names Red in like and so takes over its colour, but brings its own size and border. The
    // fourth border number is the top.
    Write("art/Tokens.xml", R"(
        <Sprites shape="square" size="20" gloss="false">
          <Sprite name="Red" color="#FF0000"/>
          <Sprite name="Big" like="Red" size="40 30" border="1 2 3 4"/>
        </Sprites>)");
    const auto sprites = Assets::FindBundle("art")->LoadAllSprites();
    ASSERT_EQ(sprites.size(), 2u);
    EXPECT_EQ(sprites[0]->Size, glm::vec2(20));
    EXPECT_EQ(sprites[1]->Border.Top, 4);
    EXPECT_EQ(Assets::Load<SpriteSet>("art:Tokens")->Find("Big"), sprites[1]);

    EXPECT_EQ(Assets::Load<Texture>("art:Big")->Size(), glm::vec2(40, 30));
    for (const auto& picture : {sprites[1]->Picture, Assets::Load<Texture>("art:Big")}) {
        // For 40 x 30 this is the pixel at 20, 15, well away from the edges. The bounds ask for a
        // clear red rather than an exact one.
        const Colour middle = picture->Source().At(picture->Width() / 2, picture->Height() / 2);
        EXPECT_GT(middle.R, 0.8f);
        EXPECT_LT(middle.B, 0.3f);
    }
}

TEST_F(BundleTest, APictureFileTakesThePlaceOfItsRecipe) {
    // The file is green and 8 x 6, the recipe in the sheet asks for a panel of 64. The pixels must
    // come from the file, size and border from the recipe. Alone has no recipe, so its size is
    // that of its pixels, 3 x 2.
    Bitmap(8, 6, Colour(0, 1, 0, 1)).Save(Sources / "art/Drawn.png");
    Bitmap(3, 2).Save(Sources / "art/Alone.png");
    Write("art/Sheet.xml", R"(<Sprites><Sprite name="Drawn" shape="panel" size="64"/></Sprites>)");
    const auto sprites = Assets::FindBundle("art")->LoadAllSprites();
    ASSERT_EQ(sprites.size(), 2u);
    EXPECT_EQ(sprites[0]->Picture->Source().At(1, 1), Colour(0, 1, 0, 1));
    EXPECT_EQ(sprites[0]->Size, glm::vec2(64));
    EXPECT_TRUE(sprites[0]->Border.Any());
    EXPECT_EQ(sprites[1]->Size, glm::vec2(3, 2));
    EXPECT_EQ(sprites[1]->Picture, Assets::Load<Texture>("art:Alone"));
}

TEST_F(BundleTest, ReadsSoundsMaterialsCurvesAndAnimations) {
    // Beep takes its 0.5 seconds from the sheet. Tune has a layer of two notes with length 1 each,
    // hence the 2 seconds expected below.
    Write("all/Sounds.xml", R"(
        <Sounds length="0.5">
          <Sound name="Beep" pitch="C4"/>
          <Sound name="Tune" like="Beep"><Layer pitch="C4 E4" length="1"/></Sound>
        </Sounds>)");
    Write("all/Blades.xml", R"(<Sprite size="4" repeat="true"/>)");
    Write("all/Grass.xml", R"(
        <Material queue="2000">
          <Float name="_Gloss" value="0.25"/><Colour name="_Color" value="red"/>
          <Texture name="_MainTex" value="Blades" scale="4"/>
        </Material>)");
    Write("all/Curves.xml", R"(<Curves><Curve name="Hop" keys="0 0, 1 3"/></Curves>)");
    Write("all/Moves.xml", R"(
        <Animations>
          <AnimationClip name="Shine" length="2"/>
          <AnimationController name="Door"><State name="Shut"/></AnimationController>
        </Animations>)");
    EXPECT_NEAR(Assets::Load<SoundClip>("all:Beep")->Length(), 0.5, 0.02);
    EXPECT_NEAR(Assets::Load<SoundClip>("all:Tune")->Length(), 2, 0.02);
    const auto grass = Assets::Load<Material>("all:Grass");
    EXPECT_EQ(grass->RenderQueue(), 2000);
    EXPECT_EQ(grass->GetFloat("_Gloss"), 0.25f);
    EXPECT_EQ(grass->MainColour(), Colour(1, 0, 0, 1));
    // Grass says nothing about repeating: the setting comes along with the texture from
    // Blades.xml.
    EXPECT_TRUE(grass->MainTexture()->Settings().Repeat);
    EXPECT_EQ(grass->GetTextureScale("_MainTex"), glm::vec2(4));
    EXPECT_EQ((*Assets::Load<Curve>("all:Hop"))(1), 3);
    EXPECT_EQ(Assets::Load<AnimationClip>("all:Shine")->Length, 2);
    EXPECT_NE(Assets::Load<AnimationController>("all:Door")->Find("Shut"), nullptr);

    // As tables name them.
    std::shared_ptr<const Curve> field;
    TypeOf<decltype(field)>().FromText(&field, "all:Hop");
    EXPECT_EQ(field, Assets::Load<Curve>("all:Hop"));
    // An unknown name in a field throws, where Load on a bundle answers null.
    EXPECT_THROW(TypeOf<decltype(field)>().FromText(&field, "all:Skip"), KeyNotFoundError);
}

TEST_F(BundleTest, ABrokenAssetIsNoneAndItsNeighboursLoad) {
    Write("all/Photo.png", "no picture");
    Write("all/Voice.ogg", "no sound");
    Write("all/Sounds.xml", "<Sounds>\n<Sound name=\"Mute\"/>\n<Sound name=\"Beep\" pitch=\"C4\"/></Sounds>");
    EXPECT_EQ(Assets::Load<Sprite>("all:Photo"), nullptr);
    EXPECT_THAT(TakeMistakes(), HasSubstr("Photo.png: This is no picture"));
    EXPECT_EQ(Assets::Load<SoundClip>("all:Voice"), nullptr);
    EXPECT_THAT(TakeMistakes(), HasSubstr("Voice.ogg: "));
    EXPECT_EQ(Assets::Load<SoundClip>("all:Mute"), nullptr);
    // Compared as a whole, so Beep in the same file may not add a mistake of its own.
    EXPECT_EQ(TakeMistakes(), "Sounds.xml:2: A sound needs a pitch\n");
    EXPECT_NE(Assets::Load<SoundClip>("all:Beep"), nullptr);
}

TEST_F(BundleTest, WhatWasTakenOutlivesItsBundle) {
    Write("ui/Coin.xml", R"(<Sprite shape="disc" size="16"/>)");
    Write("ui/Purse.xml", R"(<Object><Picture sprite="Coin"/></Object>)");
    const auto coin = Assets::Load<Sprite>("ui:Coin");
    const std::shared_ptr<Bundle> bundle = Assets::FindBundle("ui");
    bundle->Unload();
    EXPECT_EQ(bundle->Load<Sprite>("Coin"), nullptr);
    // The pixel lies about 6 from the middle of a disc with radius 8, so it is opaque as long as
    // the picture is still there.
    EXPECT_EQ(coin->Picture->Source().At(12, 12).A, 1);

    // The app's service opens it again when it is asked.
    const std::shared_ptr<Bundle> again = Bundle::Open(Sources / "ui", "ui");
    const std::shared_ptr<Bundle> alone = Bundle::Open(Sources / "ui", "ui");
    const auto taken = alone->Load<Template>("Purse");
    alone->Unload();
    // The source answers any name with again. The Coin that Purse names is therefore looked up
    // when the template is instantiated, and not in the unloaded bundle it was taken from.
    Assets::SetBundleSource([&](const std::string&) { return again; });
    EXPECT_EQ(Instantiate(taken)->Get<Picture>()->GetSprite(), again->Load<Sprite>("Coin"));
}

TEST_F(BundleTest, ABrokenOrHostileZipIsNoneAndALogLine) {
    std::string text;
    // The squares of 0 to 199 in a row make 854 digits, enough for the damage below to hit packed
    // data.
    for (int i = 0; i < 200; ++i)
        text += std::to_string(i * i);
    const std::string sound = Zip("Table.csv", text);
    Write("bundle", sound);
    // The sound zip has to be readable first, or the refusals below would prove nothing.
    EXPECT_EQ(Bundle::Open(Sources / "bundle", "bundle")->Load<TextAsset>("Table")->Text, text);

    // Turns over one bit in a copy. A zip entry starts with a head of 30 bytes and its name, here
    // 9, so byte 100 falls into the packed data.
    const auto flipped = [&](size_t at) {
        std::string bytes = sound;
        bytes[at] ^= 0x10;
        return bytes;
    };
    // The size once unpacked stands in the file's own head and in the list at the end.
    const auto announcing = [&](uint32_t size) {
        std::string bytes = sound;
        // Offset 22 in the entry's head and offset 24 in its record in the list, which begins with
        // PK\1\2. Both are changed, so that the two agree on the false size.
        for (const size_t at : {size_t(22), sound.rfind("PK\1\2") + 24})
            std::memcpy(&bytes[at], &size, 4);
        return bytes;
    };
    // The first three have no list at the end. The sizes announced are one below the true 854 and
    // one far above the limit. The last two are sound zips whose paths lead out of the bundle.
    const struct {
        std::string Bytes;
        const char* Says;
    } cases[] = {
        {"", "zip"},
        {"<html>Not found</html>", "zip"},
        {sound.substr(0, sound.size() / 2), "zip"},
        {flipped(100), "Table.csv is damaged"},
        {announcing(10), "Table.csv is damaged"},
        {announcing(2'000'000'000), "more than 256 MB"},
        {Zip("../../Settings.txt", text), "no path inside a bundle"},
        {Zip("/etc/Table.csv", text), "no path inside a bundle"},
    };
    for (const auto& [bytes, says] : cases) {
        Write("bundle", bytes);
        const CaughtLog log;
        EXPECT_EQ(Bundle::Open(Sources / "bundle", "bundle"), nullptr) << says;
        EXPECT_THAT(log.Text(), HasSubstr("/bundle cannot be read"));
        EXPECT_THAT(log.Text(), HasSubstr(says));
    }
}

}
}
