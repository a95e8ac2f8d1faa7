/*
 * Packs a small set of source files into bundles and checks that these load without the sources,
 * hold what they should, and come out the same when nothing in them has changed. The sources lie
 * in a temporary folder; Pack writes the bundles to host and to app, for hosting and for the app
 * to bring along. Mistakes in the sources come back in the result and keep the bundles from being
 * written.
 */
#include "engine/assets/BundleBuilder.h"
#include "engine/assets/BundleIndex.h"
#include "engine/assets/TextAsset.h"
#include "engine/draw/Sprite.h"
#include "engine/ui/Picture.h"
#include "tests/engine/assets/OwnAssetsTest.h"

#include <filesystem>

namespace Engine {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

class BundleBuilderTest : public OwnAssetsTest {
protected:
    // The files form a chain: Shop uses Panel, and Panel uses the Coin and the theme's Blue. The
    // Title scene needs Panel too, but nothing needs Gem, which shows what gets left out of the
    // app.
    BundleBuilderTest() {
        Write("Theme.xml", R"(<Theme><Colours Blue="#0000FF"/></Theme>)");
        Write("art/Coin.xml", R"(<Sprite glyph="🪙"/>)");
        Write("art/Gem.xml", R"(<Sprite glyph="💎"/>)");
        Write("data/Mission/Info.csv", "1,2");
        Write("ui/common/Panel.xml", R"(<Object><Picture sprite="art:Coin" color="@Blue"/></Object>)");
        Write("ui/shop/Shop.xml", R"(<Use asset="ui/common:Panel"/>)");
        Write("packaged/Title.xml", R"(<Scene><Use asset="ui/common:Panel"/></Scene>)");
        Write("packaged/locale/English.csv", "Hello,Hello");
    }

    // Writes to the same folders every time, so that a second call in a test builds over the
    // results of the first.
    BundleBuilder::Result Pack() const {
        return BundleBuilder::Build({.SourceFolder = Sources.Path(),
                                     .BundlesFolder = Built / "host",
                                     .PackagedFolder = Built / "app"});
    }
    std::string Hosted(const std::string& name) const { return Files::ReadText(Built / ("host/" + name)); }

    const TemporaryFolder Built;
};

TEST_F(BundleBuilderTest, BuiltBundlesNeedNoSources) {
    EXPECT_THAT(Pack().Bundles, ElementsAre("art", "data", "ui/common", "ui/shop", "android"));
    Open(Built / "host");
    // The colour goes through three files: Shop uses Panel, Panel names Blue, and the theme makes
    // it #0000FF.
    EXPECT_EQ(Load<Picture>("ui/shop:Shop")->GetColour(), Colour(0, 0, 1, 1));
    EXPECT_THAT(Assets::FindBundle("data")->AssetNames(), ElementsAre("mission/info.csv"));

    // This bundle holds the index of the others as text, and its first asset is that index.
    const std::shared_ptr<Bundle> indexBundle = Assets::FindBundle("android");
    const auto index =
        BundleIndex::Parse(indexBundle->Load<TextAsset>(indexBundle->AssetNames().front())->Text);
    // Shop does not name art itself; it comes in through Panel.
    EXPECT_THAT(index.AllDependencies("ui/shop"), ElementsAre("art", "ui/common"));
    EXPECT_THAT(index.AllDependencies("art"), IsEmpty());
}

TEST_F(BundleBuilderTest, TheAppBringsWhatItsScenesUseAndNoMore) {
    Pack();
    // With no source for hosted bundles, whatever loads below must come from the app's own folder.
    Assets::SetBundleSource({});
    Packaged::SetFolder(Built / "app");
    EXPECT_EQ(LoadScene("packaged:Title")->Find("Panel")->Get<Picture>()->GetSprite()->Name, "Coin");
    EXPECT_EQ(Packaged::Load<TextAsset>("locale/English")->Text, "Hello,Hello");
    // Gem lies in the same source folder as Coin, but the app gets a bundle cut down to what its
    // scene uses.
    EXPECT_THAT(Packaged::FindBundle("art")->AssetNames(), ElementsAre("coin.xml"));
    EXPECT_EQ(Packaged::FindBundle("ui/shop"), nullptr);
}

TEST_F(BundleBuilderTest, OnlyWhatChangedComesOutDifferently) {
    Pack();
    const std::string data = Hosted("data"), look = Hosted("ui/common");
    // Changes everything around the data but not the data: a foreign file, the time of the csv, a
    // bundle that goes away and the theme.
    Files::Write(Built / "host/manifest.json", "[]");
    std::filesystem::last_write_time(Sources / "data/Mission/Info.csv", {});
    std::filesystem::remove_all(Sources / "ui/shop");
    Write("Theme.xml", R"(<Theme><Colours Blue="#0000EE"/></Theme>)");
    Pack();
    EXPECT_EQ(Hosted("data"), data);
    // The length is given because the text holds zero bytes and would otherwise end at the first.
    EXPECT_EQ(data.substr(10, 4), std::string("\0\0\x21\0", 4)) << "the time of packing must not show";
    // Panel.xml is as before; its bundle differs because the theme's colour is packed into it.
    EXPECT_NE(Hosted("ui/common"), look);
    // The bundle of a source folder that is gone is removed, while the manifest, which is no
    // bundle, stays.
    EXPECT_FALSE(Files::Exists(Built / "host/ui/shop"));
    EXPECT_TRUE(Files::Exists(Built / "host/manifest.json"));
}

TEST_F(BundleBuilderTest, AMistakeStopsTheBuild) {
    // Each case adds one faulty file to the good sources and gives a part of the complaint
    // expected. Two cases near the end turn on folder names: mission in lower case counts as a
    // bundle of its own, while Mission with a capital belongs to the bundle around it.
    const struct {
        const char *File, *Text, *Says;
    } cases[] = {
        {"ui/shop/Bad.xml", "<Object>\n<Canvas camera=\".\"/></Object>",
         "Bad.xml:2: camera: . has no Engine.Camera"},
        {"ui/shop/Bad.xml", "<Scene>\n<Canvas/></Scene>", "Bad.xml:2: A scene holds only objects"},
        {"ui/shop/Bad.xml",
         R"(<Object><ClipPlayer><AnimationClip><Call operation="Done"/></AnimationClip></ClipPlayer></Object>)",
         "Bad.xml:1: Its animation calls Done, which no component on Bad describes"},
        {"ui/shop/Bad.xml",
         R"(<Object><Animator><AnimationController><State name="A"><Object path="Star" x="0 1"/></State></AnimationController></Animator></Object>)",
         "Bad.xml:1: Its animation moves x of Star"},
        {"ui/shop/Bad.xml",
         R"(<Object><FadeGroup/><ClipPlayer><AnimationClip><Call operation="SetAlpha" text="half"/></AnimationClip></ClipPlayer></Object>)",
         "Bad.xml:1: Its animation calls SetAlpha with the wrong text"},
        {"ui/shop/Bad.xml", "<!-- -->\n<Objetc/>", "Bad.xml:2: There is no root Objetc; is it Object?"},
        {"ui/shop/Bad.xml", "<scene/>", "is it Scene?"},
        {"art/More.xml", "<Animatons/>", "is it Animations?"},
        {"ui/shop/Bad.xml", "<Template><Object/></Template>", "the root Object, Use or Scene, not Template"},
        {"ui/shop/Old/Shop.xml", "<Object/>", "There is a Template named Shop in Old/Shop.xml already"},
        {"art/More.xml", "<Sprites>\n<Sprite name=\"coin\"/></Sprites>",
         "More.xml:2: There is a Sprite named coin in Coin.xml"},
        {"art/More.xml", R"(<Sprites><Sprite name="A" like="B"/></Sprites>)", "nothing before it is named B"},
        {"art/More.xml", R"(<Sprites><Sound name="A"/></Sprites>)", "Sound does not belong in Sprites"},
        {"art/More.xml", R"(<Sprite size="90000"/>)", "a side is 1 to 2048 long"},
        {"art/More.xml", R"(<Sprite glyph="A" glyphScale="100"/>)",
         "glyphScale: it is above 0 and at most 4"},
        {"art/More.xml", R"(<Sprite glyph="&#x1FBFF;"/>)", "glyph: the fonts have no"},
        {"art/More.xml", R"(<Material shader="Gold"/>)", "there is no shader \"Gold\""},
        {"data/Table.xml", "<Rows>\n<Row></Rows>", "Table.xml:2: "},
        {"data/mission/Info2.csv", "", "A bundle cannot lie in the bundle data"},
        {"ui/Loose.xml", "<Object/>", "A bundle cannot lie in the bundle ui"},
    };
    for (const auto& [file, text, says] : cases) {
        Write(file, text);
        std::string mistakes;
        for (const Mistake& mistake : Pack().Mistakes)
            mistakes += LineOf(mistake);
        EXPECT_THAT(mistakes, HasSubstr(says));
        // No build has succeeded before this in the test, so a folder here would mean that bundles
        // were written in spite of the mistake.
        EXPECT_FALSE(Files::FolderExists(Built / "host")) << says;
        // Takes the faulty file away again, so that the next case and the last Pack meet only the
        // good sources.
        Files::Delete(Sources / file);
    }
    EXPECT_THAT(Pack().Mistakes, IsEmpty());
}

TEST(BundleIndexTest, BundlesThatNeedOneAnotherEnd) {
    // The two need each other, so the search must remember where it has been, and it must not list
    // a as its own dependency. The line without a colon is passed over.
    EXPECT_THAT(BundleIndex::Parse("a: b\nrubbish\nb: a, c\n").AllDependencies("a"), ElementsAre("b", "c"));
}

}
}
