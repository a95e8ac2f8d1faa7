/*
 * Builds small scenes from markup or loads finished assets, acts on a widget and checks the
 * outcome: fill amounts, sizes, sprites, materials, colours and callbacks. Most expectations are
 * read from objects found by name, not from the widget itself. Picture downloads have a fixture of
 * their own, with a local HTTP server and a helper that runs frames until the fetch has ended.
 * Some tests rely on exact waits, or on there being no frame in between, so an added Step can
 * change what they prove.
 */
#include "engine/device/Files.h"
#include "engine/device/SettingsStore.h"
#include "engine/draw/Material.h"
#include "engine/draw/Sprite.h"
#include "engine/routine/Routines.h"
#include "engine/ui/Picture.h"
#include "engine/ui/RawPicture.h"
#include "engine/ui/Text.h"
#include "engine/world/ParticleSystem.h"
#include "foundation/util/AnimationEventReceiver.h"
#include "practice/http/HttpServer.h"
#include "tests/support/StepUntil.h"
#include "tests/ui/UiTest.h"
#include "ui/widgets/AnimationController.h"
#include "ui/widgets/Holders.h"
#include "ui/widgets/Icon.h"
#include "ui/widgets/IconTextFieldSort.h"
#include "ui/widgets/IndexedKinds.h"
#include "ui/widgets/ProgressBar.h"
#include "ui/widgets/ScreenKeyboardExtension.h"
#include "ui/widgets/WWWTexture.h"
#include "ui/widgets/WaterMark.h"

using namespace Engine;
using namespace UI2;
using testing::ElementsAre;

namespace {

using WidgetTest = UiTest;

TEST_F(WidgetTest, ABarPreviewsALossAndIsEmptyWithoutAMaximum) {
    const auto bar = Load<ProgressBar>("ui2/common:ProgressBar");
    const auto main = Get<Picture>("Filling"), behind = Get<Picture>("Loss");
    bar->OnChangeValue(60, 100);
    // The loss is taken from the main bar only during the preview: 60 - 25 leaves 35 of 100, or
    // 0.35, while the bar behind stays at 0.6 and shows the difference.
    bar->OnSetHpDelta(25);
    bar->OnActivePreview(true);
    EXPECT_FLOAT_EQ(main->FillAmount(), 0.35f);
    EXPECT_FLOAT_EQ(behind->FillAmount(), 0.6f);
    bar->OnActivePreview(false);
    EXPECT_FLOAT_EQ(main->FillAmount(), 0.6f);
    // A maximum of zero must give an empty bar and not the result of a division by it.
    bar->OnChangeValue(60, 0);
    EXPECT_EQ(main->FillAmount(), 0);
}

TEST_F(WidgetTest, ACaptionIsTranslatedBeforeItIsFirstDrawn) {
    const auto caption = Build(R"(<Object name="Caption" hidden="true"><Text text="UI.MessageBox.OK"/>
                                    <TextToLocale/></Object>)");
    // No frame runs between showing the caption and reading it, so the translation has to happen
    // as it is shown, not in a later update.
    caption->SetShown(true);
    EXPECT_EQ(TextOf("Caption"), "OK");
}

TEST_F(WidgetTest, AGreyIconLeavesTheLargePictureAlone) {
    const auto icon = Build(R"(<Object name="Small"><Picture/><Icon _image="." _rawImag="Large"/>
                                 <Object name="Large"><RawPicture/></Object></Object>)")
                          ->Get<Icon>();
    // The flag asks for grey. The small picture then gets a material and the large one stays
    // without a texture; the second call clears the material and fills the large picture.
    icon->OnSet(920, true);
    EXPECT_EQ(Get<Picture>("Small")->GetSprite()->Name, "MonsterAtlas_920");
    EXPECT_NE(Get<Picture>("Small")->GetMaterial(), nullptr);
    EXPECT_EQ(Get<RawPicture>("Large")->GetTexture(), nullptr);
    icon->OnSet(920, false);
    EXPECT_EQ(Get<Picture>("Small")->GetMaterial(), nullptr);
    EXPECT_NE(Get<RawPicture>("Large")->GetTexture(), nullptr);
}

TEST_F(WidgetTest, APriceIsAsWideAsItsIconAndItsText) {
    const auto price =
        Build(R"(<Use asset="ui2/common:IconText" icon="ui/atlas/lobby_atlas:LobbyAtlas_IconGem"/>)")
            ->Get<IconTextFieldSort>();
    price->OnSetText("12,500");
    // 48 is the icon's share of the width. Once Icon is null that share falls away and the text
    // alone sets the size.
    EXPECT_FLOAT_EQ(price->Owner().Transform.Size().x, price->TextField->PreferredWidth() + 48);
    price->Icon = nullptr;
    price->OnSetText("Free");
    EXPECT_FLOAT_EQ(price->Owner().Transform.Size().x, price->TextField->PreferredWidth());
}

TEST_F(WidgetTest, HoldersCountTheirEmptyEntries) {
    const auto stars = Build(R"(<Object><ImageHolder _images="Star*"/><ObjectHolder _objects="Star*"/>
                                  <Object name="Star#" repeat="3"><Picture/></Object></Object>)");
    // The holders found three stars when built, so Star2 now leaves an empty entry in the middle.
    // A count of 2 covers Star1 and that entry, which is why Star3 is hidden; if empty entries
    // were skipped, it would be shown.
    SceneObject::Destroy(Find("Star2"));
    stars->Get<ImageHolder>()->SetEnableCount(2);
    EXPECT_TRUE(IsShown("Star1") && !IsShown("Star3"));
    stars->Get<ObjectHolder>()->SetActive(true);
    // Must pass over the empty entry and still reach Star3 behind it.
    stars->Get<ImageHolder>()->SetColor(Colour::Black);
    EXPECT_EQ(Get<Picture>("Star3")->GetColour(), Colour::Black);
}

TEST_F(WidgetTest, FollowersTakeOnlyWhatIsAskedFor) {
    Build(R"(<Object><Object name="Leader" position="30 40" rotation="90" scale="2">
               <FollowTransform _followers="../Shadow" _followLocalScale="true"/></Object>
               <Object name="Shadow"/></Object>)");
    // Gives the follower a frame to copy in. Only the scale is asked for, so the leader's position
    // and rotation must not come along.
    Step();
    const Transform& shadow = Find("Shadow")->Transform;
    EXPECT_EQ(shadow.LocalScale().x, 2);
    EXPECT_EQ(shadow.LocalPosition(), glm::vec3(0));
    EXPECT_EQ(shadow.LocalEuler(), glm::vec3(0));
}

TEST_F(WidgetTest, AMaskHandsItsMaterialsToItselfAndToTheCharactersBelow) {
    Build(R"(<Object name="Frame"><Picture/><Mask/><SkeletonMask/>
               <Object name="Guide"><Skeleton/><Object name="Face"><Picture/></Object></Object></Object>)");
    // The object with the mask gets the sprite mask shader, and the picture beneath the skeleton
    // gets the graphic one. The assertion on the material ends the test before a null one is used.
    for (const auto& [name, shader] :
         {std::pair("Frame", "SkeletalSpriteMask"), {"Face", "SkeletalGraphicMask"}}) {
        ASSERT_NE(Get<Picture>(name)->GetMaterial(), nullptr);
        EXPECT_EQ(Get<Picture>(name)->GetMaterial()->GetShader()->Name(), shader);
    }
}

TEST_F(WidgetTest, ClipsReachTheirOwnerThroughTheAnimationController) {
    const auto banner = Build(R"(
        <Object><AnimationController/><Animator><AnimationController name="Banner"><State name="Show">
          <Call time="0.1" operation="OnFinish"/><Call time="0.2" operation="OnDestroyObj"/>
        </State></AnimationController></Animator></Object>)")
                            ->Get<UI2::AnimationController>();
    banner->OnAnimationFinish.Add(Say("listener"));
    // The listener was added first, yet Finish is expected to run before it, so the order does not
    // depend on who registered earlier.
    banner->Finish = Say("owner");
    Wait(0.3);
    EXPECT_THAT(Heard, ElementsAre("owner", "listener"));
    // The clip's second call, at 0.2 s, destroys the object, and a Ref to a destroyed object tests
    // as false.
    EXPECT_FALSE(banner);
}

TEST_F(WidgetTest, TheBossBannerTellsOnceThatItIsOver) {
    Load<Foundation::AnimationEventReceiver>("ui2/in_game:BossText")
        ->OnAnimationEvent.Add([this](std::string) { Heard.push_back("over"); });
    Wait(2);
    EXPECT_EQ(TextOf("Title"), "WARNING");
    EXPECT_TRUE(Heard.empty());
    // Six seconds have passed in total by now. The first check rules out an early call, this one a
    // missing or repeated call.
    Wait(4);
    EXPECT_THAT(Heard, ElementsAre("over"));
}

TEST_F(WidgetTest, EachIndexedKindAppliesItsEntryAndIgnoresAnIndexWithoutOne) {
    const auto slot = Build(R"(
        <Object name="Slot">
          <IndexedAnchoredPosition _item="A" _positions="1 2, 3 4"/>
          <IndexedRotation _item="A" _rotaitions="0 0 10, 0 0 20"/>
          <IndexedScale _item="A" _scales="1 1 1, 2 2 1"/>
          <IndexedSize _items="A B" _sizes="10 10, 20 30"/>
          <IndexedColor _items="A B" _colors="#FFFFFF, #000000"/>
          <IndexedParticleColor _item="Sparks" _colors="#FFFFFF, #000000"/>
          <Object name="A"><Picture/></Object>
          <Object name="B"><Picture/></Object>
          <Object name="Sparks"><ParticleSystem/></Object>
          <Object name="Lock"><IndexedActiveSelf _activeSelfList="1, 0"/></Object>
        </Object>)");
    // Index 1 picks the second entry of each list. 2 lies past the end and -3 before the start, so
    // both must leave everything as 1 set it; that is why 1 comes first.
    for (const int index : {1, 2, -3}) {
        for (const auto& kind : slot->GetAllFromChildren<IndexedComponent>())
            kind->SetIndex(index);
        const Transform& a = Find("A")->Transform;
        EXPECT_EQ(a.AnchoredPosition(), glm::vec2(3, 4));
        EXPECT_NEAR(a.LocalEuler().z, 20, 0.01f);
        EXPECT_EQ(a.LocalScale(), glm::vec3(2, 2, 1));
        EXPECT_EQ(Find("B")->Transform.Size(), glm::vec2(20, 30));
        EXPECT_EQ(Get<Picture>("B")->GetColour(), Colour::Black);
        EXPECT_EQ(Get<ParticleSystem>("Sparks")->StartColour, Colour::Black);
        EXPECT_FALSE(IsShown("Lock"));
    }
}

TEST_F(WidgetTest, AnIndexedSpriteHidesForAnEmptyEntryAndIsNotAppliedTwice) {
    const auto mark = Build(R"(
        <Object name="Mark"><Picture/><IndexedSprite _item="." _setNativeSize="true">
          <_sprites value="ui/atlas/lobby_atlas:LobbyAtlas_IconGem"/><_sprites value=""/>
        </IndexedSprite></Object>)");
    mark->Get<IndexedSprite>()->SetIndex(0);
    EXPECT_EQ(mark->Transform.Size(), glm::vec2(48));
    // A size that the sprite would not give makes a second application visible: if index 0 were
    // applied again, the native 48 would replace this 5.
    mark->Transform.SetSize({5, 5});
    mark->Get<IndexedSprite>()->SetIndex(0);
    EXPECT_EQ(mark->Transform.Size(), glm::vec2(5));
    // The second entry has an empty path, which hides the object instead of showing a picture
    // without a sprite.
    mark->Get<IndexedSprite>()->SetIndex(1);
    EXPECT_FALSE(IsShown("Mark"));
}

TEST_F(WidgetTest, TheWaterMarkCopiesNineLettersOfEachRevision) {
    // Sixteen characters are cut to the first nine, "012345678", while the shorter "abc" below is
    // kept whole. Until a static data revision is set, nine x's hold its place.
    WaterMark::Instance()->SetClientRevision("0123456789abcdef");
    Press("Label");
    EXPECT_EQ(Phone.Clipboard(), "Client : 012345678 / StaticData : xxxxxxxxx");
    WaterMark::Instance()->SetStaticDataRevision("abc");
    EXPECT_EQ(TextOf("Revision"), "Client : 012345678 / StaticData : abc");
}

TEST_F(WidgetTest, TheKeyboardsHeightIsRememberedAcrossRuns) {
    EXPECT_FLOAT_EQ(ScreenKeyboardExtension::Ratio(), 0.3f);
    // The ratio is the keyboard's height over a screen height of 1280, so this gives 0.42. Before
    // any keyboard was seen, the default is 0.3.
    ScreenKeyboard::PretendHeight(0.42f * 1280);
    ScreenKeyboard keyboard;
    ScreenKeyboardExtension::Current = &keyboard;
    EXPECT_FLOAT_EQ(ScreenKeyboardExtension::Ratio(), 0.42f);
    ScreenKeyboardExtension::SetVisible(false);
    // Closing the shared store drops its open state as the end of a run would, so the ratio must
    // come from what was saved.
    SettingsStore::CloseShared();
    EXPECT_FLOAT_EQ(ScreenKeyboardExtension::Ratio(), 0.42f);
}

class WebPictureTest : public UiTest {
protected:
    WebPictureTest() {
        // The folder is needed only until the picture has been read back, because the routes serve
        // it from memory.
        const TemporaryFolder folder;
        Bitmap(200, 100, Colour::White).Save(folder.Path() + "/picture.png");
        const std::string file = Files::ReadText(folder.Path() + "/picture.png");
        Server.Route("/picture", {.Body = file});
        // The reply breaks off after 40 bytes, so the client gets the beginning of a real picture
        // but not the rest.
        Server.Route("/cut", {.Body = file, .CutAfter = 40});
        Server.Route("/page", {.Body = "<html>Sign in to the hotel's network</html>"});
    }
    // A width or height of 0 means that it is not given. The fetch spans several frames, so this
    // steps until the routine has ended and callers can check the result at once.
    void Fetch(const std::string& url, float width = 0, float height = 0) const {
        const RoutineHandle fetching =
            Routines::Start(WWWTexture::GetTexture(url, Image, nullptr, width, height));
        StepUntil([&] { return fetching->IsEnded(); });
    }

    // Members are initialised before the constructor's body runs, so the server exists when the
    // routes are added.
    Practice::HttpServer Server;
    const Ref<RawPicture> Image =
        Build(R"(<Object name="Image" hidden="true"><RawPicture/></Object>)")->Get<RawPicture>();
};

TEST_F(WebPictureTest, IsFittedToWhatIsGiven) {
    // The picture is 200 by 100. One given side sets the other by proportion: width 100 gives
    // height 50, and height 200 gives width 400. With both given, 30 by 70 is taken as it is, even
    // though it distorts the picture.
    const std::pair<glm::vec2, glm::vec2> sizes[] = {
        {{0, 0}, {200, 100}}, {{100, 0}, {100, 50}}, {{0, 200}, {400, 200}}, {{30, 70}, {30, 70}}};
    for (const auto& [given, expected] : sizes) {
        Fetch(Server.Address() + "/picture", given.x, given.y);
        EXPECT_EQ(Find("Image")->Transform.Size(), expected);
    }
}

TEST_F(WebPictureTest, WhatIsNoPictureShowsNothing) {
    // The image starts hidden and has to stay so for an empty address, a local file, a path
    // without a route, a broken reply and a page of HTML.
    for (const std::string& url :
         {std::string(), std::string("file:///etc/passwd"), Server.Address() + "/missing",
          Server.Address() + "/cut", Server.Address() + "/page"}) {
        Fetch(url, 100);
        EXPECT_FALSE(IsShown("Image")) << url;
    }
}

}
