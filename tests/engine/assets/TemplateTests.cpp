/*
 * Checks how XML templates become scene objects with components, and what is reported when they
 * are wrong. Sample components are described to the engine at the top and registered by the
 * fixture, which also writes a theme and a small bundle, ui2/common, that most tests build on. A
 * test builds a text or loads a written file, then looks at the objects, at the filled fields of
 * Shop and at the operations it noted in Calls. Mistakes gather in the fixture, and one that a
 * test does not take fails it at teardown.
 */
#include "engine/animation/ClipPlayer.h"
#include "engine/assets/ComponentClasses.h"
#include "engine/assets/Template.h"
#include "engine/draw/Sprite.h"
#include "engine/reflect/ValueForms.h"
#include "engine/scene/Clone.h"
#include "engine/scene/Layers.h"
#include "engine/ui/Button.h"
#include "engine/ui/Picture.h"
#include "engine/ui/RawPicture.h"
#include "engine/ui/Text.h"
#include "tests/engine/assets/OwnAssetsTest.h"
#include "tests/support/CaughtLog.h"

#include <fmt/format.h>

namespace Sample {

using Engine::Ref;

// An element of a list field. The -1 shows that an entry written without attributes keeps the
// defaults.
struct Tab {
    Ref<Engine::Button> Button;
    int Index = -1;
    std::vector<int> Levels;
};
// Can be written as one text, "1 2", in the order of its description, or by single fields, which
// leaves the other as it was.
struct Range {
    float Least = 0, Most = 0;
};
// Virtual, so that a field of the base type can hold a Gems and a dynamic_cast can tell which kind
// was made.
struct Reward {
    virtual ~Reward() = default;
    int Count = 0;
};
struct Gems : Reward {
    bool Rare = false;
};

// Stands in for a screen of the game: it has a field of each kind a template can fill, and
// operations that add a word and a space to Calls, so that one comparison shows which ran, in what
// order and how often.
class Shop : public Engine::Component {
public:
    void Close() { Calls += "close "; }
    void Select(int index) { Calls += fmt::format("select{} ", index); }
    void Say(std::string text) { Calls += text + " "; }

    Ref<Engine::Text> _title;
    Ref<Engine::SceneObject> _panel;
    Ref<Engine::Component> _any;
    std::vector<Ref<Engine::Button>> _buttons;
    std::vector<std::string> _words;
    std::vector<Tab> _tabs;
    Range _range;
    std::shared_ptr<Reward> _reward;
    std::map<std::string, Engine::Colour> _colours;
    std::shared_ptr<const Engine::Template> _row;
    // Differs from the 3 in Store.xml, so a test can tell an untouched default from an inherited
    // value.
    int _price = 7;

    std::string Calls;
    // Tells three cases apart: Created has not run, it ran without a title ("none"), or it ran and
    // found the title's text.
    std::string TitleWhenCreated = "not created";

protected:
    // Reads the title at this very moment, which shows whether references were filled before the
    // step and not merely by the end of the build.
    void Created() override { TitleWhenCreated = _title ? _title->GetText() : "none"; }
};

// A derived component, with which a template can take the place of an inherited Shop.
class GemShop : public Shop {
public:
    int _gems = 0;
};

// Shares its short name with the class in Other, so <Twin/> is ambiguous and only the full name
// chooses.
class Twin : public Engine::Component {};
namespace Other {
class Twin : public Engine::Component {};
}

}

// Templates may write these names without the leading underscore and with a small first letter:
// button for Button, title for _title.
DESCRIBE_RECORD(Sample::Tab, (), (Button, Index, Levels))
DESCRIBE_RECORD(Sample::Range, (), (Least, Most))
template <>
const Engine::TypeDescription& Engine::Described<Sample::Gems>::Type();
// Names Gems as a kind of Reward before Gems is described, which is why the specialisation is
// declared just above. Gems in turn needs Reward as its base, so neither order would do without
// that declaration.
DESCRIBE_RECORD(Sample::Reward, (), (Count), SubKinds<Sample::Gems>())
DESCRIBE_RECORD(Sample::Gems, (Sample::Reward), (Rare))
DESCRIBE_COMPONENT(Sample::Shop, (),
                   (_title, _panel, _any, _buttons, _words, _tabs, _range, _reward, _colours, _row, _price),
                   (Close, Select, Say))
DESCRIBE_COMPONENT(Sample::GemShop, (Sample::Shop), (_gems), ())
DESCRIBE_COMPONENT(Sample::Twin, (), (), ())
DESCRIBE_COMPONENT(Sample::Other::Twin, (), (), ())

namespace Engine {
namespace {

using Sample::Shop;
using testing::ElementsAre;
using testing::HasSubstr;

// Gives each test the sample components, a theme and the bundle ui2/common with Coin, Key and
// Store. A change to these files reaches many expectations below, such as the price of 3 or the
// range of 1 to 2.
class TemplateTest : public OwnAssetsTest {
protected:
    TemplateTest() {
        ComponentClasses::Add<Shop>();
        ComponentClasses::Add<Sample::GemShop>();
        ComponentClasses::Add<Sample::Twin>();
        ComponentClasses::Add<Sample::Other::Twin>();
        // Link points to another value of the theme, so @Link has to be followed twice to reach
        // the blue.
        Write("Theme.xml", R"(<Theme><Colours Blue="#0000FF" Link="@Blue"/><Spacings Gap="16"/></Theme>)");
        Write("ui2/common/Look.xml", R"(<Sprites><Sprite name="Coin" shape="disc"/></Sprites>)");
        // A shortcut lets a user of Key set something inside it by a plain attribute. Text and
        // click lead to a field of a component, while plain names a field without a component and
        // so hides the Label object itself.
        Write("ui2/common/Parts/Key.xml", R"(
            <Object size="200 80">
              <Shortcut name="text" path="Label" field="Text.text"/>
              <Shortcut name="click" field="Button.click"/>
              <Shortcut name="plain" path="Label" field="hidden"/>
              <Picture sprite="Coin"/><Button/>
              <Object name="Label" fill="parent"><Text text="Key" size="20"/></Object>
            </Object>)");
        Write("ui2/common/Store.xml", R"(
            <Object fill="parent">
              <Shop _title="Title" _panel="Panel" _buttons="Keys/*" _price="3" _words="a, b" _range="1 2"/>
              <Object name="Panel" size="600 800">
                <Object name="Title"><Text text="Store"/></Object>
                <Object name="Keys"><Use name="Close" asset="Key" click="Close"/></Object>
              </Object>
            </Object>)");
    }

    // An empty reference becomes "none" instead of being skipped, so that a hole in a list shows
    // up in the comparison.
    template <class T>
    static std::vector<std::string> Names(const std::vector<Ref<T>>& components) {
        std::vector<std::string> names;
        for (const Ref<T>& component : components)
            names.push_back(component ? component->Owner().Name() : "none");
        return names;
    }
};

TEST_F(TemplateTest, AttributesPlaceARectangleInItsParent) {
    // Coordinates run from the lower left corner. In the second row the middle is 200, 300; the
    // position moves it to 210, 290, and half the size taken off gives 190, 280. Four margins are
    // left, bottom, right, top: 400 - 1 - 3 = 396 and 600 - 2 - 4 = 594. With @Gap as 16, the bar
    // at the top starts at 600 - 16 - 80 = 504.
    const struct {
        const char* Attributes;
        glm::vec2 LowerLeft, Size; // in a parent of 400 x 600
    } cases[] = {
        {"", {150, 250}, {100, 100}},
        {R"(size="40 20" position="10 -10")", {190, 280}, {40, 20}},
        {R"(fill="parent" margins="1 2 3 4")", {1, 2}, {396, 594}},
        {R"(fill="parent" margins="10 20" pivot="0 1")", {10, 20}, {380, 560}},
        {R"(fill="top" height="80" margins="@Gap")", {16, 504}, {368, 80}},
        {R"(fill="right" width="50")", {350, 0}, {50, 600}},
        {R"(fill="width" anchor="bottom" height="30" position="0 5")", {0, 5}, {400, 30}},
        {R"(anchor="top right" size="50" margins="10")", {340, 540}, {50, 50}},
        {R"(anchor="left" size="50" pivot="0.5" position="-@Gap 0")", {-41, 275}, {50, 50}},
        {R"(anchor="0.5 0 1 0.25")", {200, 0}, {200, 150}},
    };
    for (const auto& [attributes, lowerLeft, size] : cases) {
        // The pivot of 0 puts the parent's origin into its lower left corner, so that places
        // within it can be read as in the table.
        const Transform& place =
            Build(fmt::format(R"(<Object size="400 600" pivot="0"><Object {}/></Object>)", attributes))
                ->Child(0)
                ->Transform;
        EXPECT_EQ(place.Size(), size) << attributes;
        // The local position is that of the pivot, and Corner leads from there to the lower left
        // corner.
        EXPECT_EQ(glm::vec2(place.LocalPosition()) + place.Corner(), lowerLeft) << attributes;
    }
}

TEST_F(TemplateTest, ObjectsOfTheWorldHaveNoRectangleAndHandTheirLayerDown) {
    const Ref<SceneObject> arena = Build(R"(
        <Object name="Arena" position="1 2 3" rotation="0 90 0" scale="2" layer="Ground" tag="Map">
          <Object name="Wall" hidden="true"/>
          <Object name="Sign" layer="Signs"><Canvas mode="World"/></Object>
        </Object>)");
    EXPECT_FALSE(arena->Transform.HasRectangle());
    EXPECT_EQ(arena->Transform.WorldPosition(), glm::vec3(1, 2, 3));
    // A quarter turn about the y axis takes forward from z to x. The sine and cosine are rounded,
    // hence the tolerance.
    EXPECT_NEAR(arena->Transform.Forward().x, 1, 1e-5);
    EXPECT_EQ(arena->Transform.LocalScale(), glm::vec3(2));
    EXPECT_EQ(arena->Tag, "Map");
    EXPECT_FALSE(arena->Child("Wall")->IsShown());
    // Wall names no layer and gets that of Arena, while Sign keeps its own.
    EXPECT_EQ(Layers::Name(arena->Child("Wall")->Layer()), "Ground");
    EXPECT_EQ(Layers::Name(arena->Child("Sign")->Layer()), "Signs");
}

TEST_F(TemplateTest, FieldsOfEveryKindAreFilledBeforeTheCreatedStep) {
    // Paths start at the object that holds the component: ".." is Root, a leading slash starts
    // from the root of the file, and a colon picks a component. Key# with repeat="3" makes Key1 to
    // Key3. Title and Row stand after the Shop, so references can only be filled once the whole
    // tree is there.
    const Ref<Shop> shop = Build<Shop>(R"(
        <Object name="Root">
          <Object name="Inner">
            <Shop title="/Title" _panel=".." _any="../Row/Key2:Button" _buttons="../Row/*" _range="1.5 4" _row="Key">
              <_words value="Yes, please"/><_words value="me@Home @@Gap @Gap"/>
              <_tabs button="../Key1" index="4" levels="1 2 3"/><_tabs/>
              <_reward kind="Gems" count="5" rare="true"/>
              <_colours key="Epic" value="@Link"/>
            </Shop>
          </Object>
          <Object name="Title"><Text text="Hello" enabled="false"/></Object>
          <Object name="Row"><Object name="Ground"/><Use name="Key#" asset="Key" repeat="3"/></Object>
        </Object>)");
    EXPECT_EQ(shop->TitleWhenCreated, "Hello");
    EXPECT_FALSE(shop->_title->IsEnabled());
    EXPECT_EQ(shop->_panel->Name(), "Root");
    EXPECT_EQ(shop->_any.Get(), Get<Button>("Key2").Get());
    // Ground matches the wildcard too but has no Button, so it is left out rather than listed as
    // none.
    EXPECT_THAT(Names(shop->_buttons), ElementsAre("Key1", "Key2", "Key3"));
    // An element of its own keeps its comma, where an attribute would be split. An @ within a word
    // stays, @@ stands for a plain @, and @Gap becomes 16.
    EXPECT_THAT(shop->_words, ElementsAre("Yes, please", "me@Home @Gap 16"));
    ASSERT_EQ(shop->_tabs.size(), 2u);
    EXPECT_EQ(shop->_tabs[0].Button, Get<Button>("Key1"));
    EXPECT_THAT(shop->_tabs[0].Levels, ElementsAre(1, 2, 3));
    EXPECT_EQ(shop->_tabs[1].Index, -1);
    EXPECT_EQ(shop->_range.Least, 1.5f);
    EXPECT_TRUE(dynamic_cast<Sample::Gems&>(*shop->_reward).Rare);
    // From @Link over @Blue to #0000FF.
    EXPECT_EQ(shop->_colours.at("Epic"), Colour(0, 0, 1, 1));
    EXPECT_EQ(Instantiate(shop->_row)->Name(), "Key");
    EXPECT_EQ(shop->_price, 7);
}

TEST_F(TemplateTest, CopiesShareNothingButAssets) {
    // The Shop written inside the Use adds to the one Store already has and does not make a
    // second.
    Write("shop/Gifts.xml", R"(<Use asset="ui2/common:Store"><Shop><_reward count="1"/></Shop></Use>)");
    const Ref<Shop> first = Load<Shop>("shop:Gifts"), second = Load<Shop>("shop:Gifts");
    EXPECT_TRUE(second->_title->Owner().IsBelow(second->Owner()));
    EXPECT_NE(first->_reward, second->_reward);
    EXPECT_EQ(first->_buttons[0]->Get<Picture>()->GetSprite(),
              second->_buttons[0]->Get<Picture>()->GetSprite());
    // Had the click been tied to the template or to the first copy, first would have a call noted
    // too.
    second->_buttons[0]->Click();
    EXPECT_EQ(first->Calls, "");
    EXPECT_EQ(second->Calls, "close ");
}

TEST_F(TemplateTest, AHiddenTemplateIsCreatedWhenItIsShown) {
    const Ref<Shop> shop = Build<Shop>(R"(<Use asset="Store" hidden="true"/>)");
    // Fields may be filled by now, but the Created step waits until the object is first shown.
    EXPECT_EQ(shop->TitleWhenCreated, "not created");
    shop->Owner().SetShown(true);
    EXPECT_EQ(shop->TitleWhenCreated, "Store");
}

TEST_F(TemplateTest, EventsCallOperationsAndClonesKeepThem) {
    // The comma in Say(a, b) belongs to the argument; those outside the brackets part the calls.
    // Without a path, an operation is looked for on the object and then above it, so Go reaches
    // the Shop on Root. Close goes to Side by its path.
    const Ref<SceneObject> root = Build(R"x(
        <Object name="Root" fill="parent">
          <Shop/>
          <Use name="Go" asset="Key" click="Select(2), Say(a, b), ../Side:Close"/>
          <Object name="Side"><Shop/></Object>
        </Object>)x");
    Press("Go");
    EXPECT_EQ(root->Get<Shop>()->Calls, "select2 a, b ");
    EXPECT_EQ(Get<Shop>("Side")->Calls, "close ");

    const Ref<SceneObject> clone = Clone(root);
    clone->Child("Go")->Get<Button>()->Click();
    // The clone was made after the first press, yet its Calls hold one round and not two, since
    // Calls is not among the described fields. Its button has to call the clone's own Shop.
    EXPECT_EQ(clone->Get<Shop>()->Calls, "select2 a, b ");
}

TEST_F(TemplateTest, AUserChangesWhatItInherits) {
    // GemShop takes the place of the inherited Shop and keeps what that was given: the price stays
    // 3 and the least 1, while most becomes 5. A list that is written again replaces the old one,
    // so _words is just "c".
    const Ref<Sample::GemShop> shop = Build<Sample::GemShop>(R"x(
        <Use asset="Store" size="300 200">
          <GemShop _gems="9" _words="c"><_range most="5"/></GemShop>
          <Change path="Title" name="Heading"><Text text="Gems"/></Change>
          <Change path="Close" click="Select(1)" plain="true"/>
          <Change path="Keys" name="Row"><Use name="Buy" asset="Key" text="Buy" before="Close"/></Change>
        </Use>)x");
    EXPECT_EQ(shop->Owner().Components().size(), 1u);
    EXPECT_EQ(shop->Owner().Transform.Size(), glm::vec2(300, 200));
    EXPECT_EQ(shop->_price, 3);
    EXPECT_EQ(shop->_gems, 9);
    EXPECT_THAT(shop->_words, ElementsAre("c"));
    EXPECT_EQ(shop->_range.Least, 1);
    EXPECT_EQ(shop->_range.Most, 5);
    EXPECT_EQ(shop->_title, Get<Text>("Heading"));
    EXPECT_EQ(shop->TitleWhenCreated, "Gems");
    EXPECT_THAT(Names(shop->_buttons), ElementsAre("Buy", "Close"));
    EXPECT_EQ(TextOf("Buy"), "Buy");
    EXPECT_FALSE(IsShown("Close/Label"));
    Press("Close");
    // A click given by the user replaces the inherited one, or "close " would stand here as well.
    EXPECT_EQ(shop->Calls, "select1 ");

    // The changes belong to the user's copy: the template itself still builds its own title.
    EXPECT_EQ(Load<Shop>("ui2/common:Store")->TitleWhenCreated, "Store");
}

TEST_F(TemplateTest, WhatPointedAtSomethingRemovedIsNone) {
    // Title and Keys lie within Panel and go with it. References to them become empty without a
    // mistake, unlike a path that was wrong from the start.
    const Ref<Shop> shop = Build<Shop>(R"(<Use asset="Store"><Remove path="Panel"/></Use>)");
    EXPECT_EQ(shop->Owner().ChildCount(), 0);
    EXPECT_FALSE(shop->_panel || shop->_title);
    EXPECT_TRUE(shop->_buttons.empty());

    // Removes the component alone. The object Title stays, but a reference to a Text finds none on
    // it.
    const Ref<Shop> mute = Build<Shop>(R"(<Use asset="Store"><Remove path="Title" component="Text"/></Use>)");
    EXPECT_FALSE(mute->_title);
}

TEST_F(TemplateTest, BareNamesOfAUsedTemplateLeadToItsOwnBundle) {
    Write("shop/Coin.xml", R"(<Sprite size="10"/>)");
    Write("shop/Offer.xml",
          R"(<Use asset="ui2/common:Key"><Object name="Own"><Picture sprite="Coin"/></Object></Use>)");
    Load("shop:Offer");
    // Both pictures say Coin. The one written in Key.xml gets the disc of ui2/common, 128 wide by
    // default, and the one written in Offer.xml the 10 of shop.
    EXPECT_EQ(Get<Picture>("Offer")->GetSprite()->Size.x, 128);
    EXPECT_EQ(Get<Picture>("Own")->GetSprite()->Size.x, 10);
}

TEST_F(TemplateTest, AssetsCanBeWrittenInPlace) {
    const Ref<Shop> shop = Build<Shop>(R"(
        <Object name="Root">
          <Shop/>
          <Picture><Sprite size="30 40"/></Picture>
          <RawPicture><Sprite size="8"/></RawPicture>
          <ClipPlayer><AnimationClip><Call time="0.1" operation="Say" text="done"/></AnimationClip></ClipPlayer>
        </Object>)");
    EXPECT_EQ(shop->Get<Picture>()->GetSprite()->Size, glm::vec2(30, 40));
    EXPECT_EQ(shop->Get<RawPicture>()->GetTexture()->Width(), 8);
    // Long enough to pass the call at 0.1 seconds.
    Wait(0.2);
    EXPECT_EQ(shop->Calls, "done ");
}

TEST_F(TemplateTest, TemplatesMayHoldOneAnotherInFields) {
    Write("shop/Ping.xml", R"(<Object><Shop _row="Pong"/></Object>)");
    Write("shop/Pong.xml", R"(<Object><Shop _row="Ping"/></Object>)");
    // A weak pointer, as the test must not itself keep alive what it later expects to be gone.
    const std::weak_ptr<const Template> ping = Assets::Load<Template>("shop:Ping");
    EXPECT_EQ(Instantiate(Load<Shop>("shop:Ping")->_row)->Get<Shop>()->_row, ping.lock());

    // Objects hold templates through _row, so they go first, and the step lets the removal take
    // effect. Opening the folder anew then drops the old bundles. If Ping and Pong owned each
    // other, Ping would outlive all this.
    Scenes::DestroyAll();
    Step();
    Open(Sources.Path());
    EXPECT_TRUE(ping.expired());
}

TEST_F(TemplateTest, AMistakeIsNamedWithItsLineAndTheRestIsBuilt) {
    // The line to build and a part of the mistake it must give. In the row with K#, repeat makes
    // K1 and K2, each with a Label, so the bare name fits two objects and is refused instead of
    // taking the first.
    const struct {
        const char *Line, *Says;
    } cases[] = {
        {"<Pictur/>", "no component Pictur"},
        {"<Twin/>", "Sample.Twin or Sample.Other.Twin"},
        {R"(<Picture colr="red"/>)", "Picture has no field colr; it has color"},
        {R"(<Picture color="@Bleu"/>)", "the theme has no value Bleu"},
        {R"(<Picture color="red" color="blue"/>)", "color: it stands twice"},
        {R"(<Picture sprite="Con"/>)", "ui2/common has no Sprite named Con"},
        {R"(<Picture sprite="Key"/>)", "has no Sprite named Key"},
        {R"(<Picture sprite="../x:Coin"/>)", "there is no bundle"},
        {R"(<Picture><Object/></Picture>)", "beside the components"},
        {R"(<Text>Hello</Text>)", "stray text"},
        {R"(<Shop _price="cheap"/>)", "_price: \"cheap\" is not a whole number"},
        {R"(<Shop _title="Titel"/>)", "there is no Titel in Broken, which holds Fine"},
        {R"(<Shop _title="Fine"/>)", "_title: Fine has no Engine.Text"},
        {R"(<Shop _title="*"/>)", "only lists take wildcards"},
        {R"(<Shop _buttons="*"/>)", "has no Engine.Button"},
        {R"(<Shop _buttons="Slot*"/>)", "there is no Slot*"},
        {R"(<Shop _panel=".."/>)", "leads out of its file"},
        {R"(<Shop _title="Label"/><Use asset="Key" name="K#" repeat="2"/>)", "a Label in K1 and one in K2"},
        {R"(<Shop><_reward kind="Gold"/></Shop>)", "Gold is no kind of Reward"},
        {R"(<Button click="Clos"/>)", "no component on Broken or above describes an operation Clos"},
        {R"x(<Shop/><Button click="Close(1)"/>)x", "click: Close takes no argument"},
        {R"x(<Shop/><Button click="Select(two)"/>)x",
         "Select cannot take this: \"two\" is not a whole number"},
        {R"(<Shop/><Button click="Select"/>)", "click: Select needs an argument"},
        {R"(<Object size="1 2 3"/>)", "is not 1 or 2 numbers"},
        {R"(<Object width="nan"/>)", "is not a number"},
        {R"(<Object anchor="up"/>)", "\"up\" is none of top"},
        {R"(<Use asset="Key" txt="a"/>)", "its shortcuts are text, click, plain"},
        {R"(<Use asset="Kee"/>)", "has no Template named Kee"},
        {R"(<Use asset="Key"><Object name="Label"/></Use>)", "write <Change path=\"Label\">"},
        {R"(<Use asset="Key"><Change path="Lable"/></Use>)", "there is no Lable in Key"},
        {R"(<Use asset="Broken"/>)", "in a circle: Broken uses Broken"},
    };
    for (const auto& [line, says] : cases) {
        SCOPED_TRACE(line);
        Write("ui2/common/Broken.xml", fmt::format("<Object>\n\n{}\n<Object name=\"Fine\"/></Object>", line));
        EXPECT_TRUE(Load("ui2/common:Broken")->Child("Fine"));
        const std::string mistakes = TakeMistakes();
        EXPECT_THAT(mistakes, testing::StartsWith("Broken.xml:3: "));
        EXPECT_THAT(mistakes, HasSubstr(says));
        // One line means one mistake: a fault may not bring others in its wake.
        EXPECT_EQ(std::ranges::count(mistakes, '\n'), 1) << mistakes;
    }
    EXPECT_TRUE(Build("<Object><Sample.Other.Twin/></Object>")->Get<Sample::Other::Twin>());
}

TEST_F(TemplateTest, HostileTemplatesEndWithAMistake) {
    Write("a/Hen.xml", R"(<Use asset="b:Egg"/>)");
    Write("b/Egg.xml", R"(<Object><Use asset="a:Hen"/></Object>)");
    Load("a:Hen");
    EXPECT_THAT(TakeMistakes(),
                HasSubstr("Egg.xml:1: Templates use one another in a circle: Hen uses Egg uses Hen"));

    std::string deep;
    // Writes 20,000 opening tags and then as many closing ones, so the text is well formed and the
    // depth is its only fault.
    for (const char* tag : {"<Object>", "</Object>"})
        for (int i = 0; i < 20'000; ++i)
            deep += tag;
    Build(deep);
    EXPECT_THAT(TakeMistakes(), HasSubstr("too deep"));

    // The text is short, but the repeats multiply: 100 x 100 x 100 is a million innermost objects,
    // so the limit has to count what is built and not what is written.
    Build(
        R"(<Object><Object repeat="100"><Object repeat="100"><Object repeat="100"/></Object></Object></Object>)");
    EXPECT_THAT(TakeMistakes(), HasSubstr("more than 20000 objects"));

    Write("a/Cut.xml", "<Object>\n<Picture");
    EXPECT_EQ(Assets::Load<Template>("a:Cut"), nullptr);
    EXPECT_THAT(TakeMistakes(), HasSubstr("Cut.xml:2: "));
    // Asking again gives null without a second mistake, which the teardown would find.
    // Instantiating null throws.
    EXPECT_THROW(Instantiate(Assets::Load<Template>("a:Cut")), NullReferenceError);
}

TEST_F(TemplateTest, ScenesComeWithTheAppOrFromAnOpenBundle) {
    Write("packaged/Title.xml", R"(
        <Scene>
          <Object name="Logic"><Shop _title="/Sign"/></Object>
          <Object name="Sign"><Canvas/><Text text="Welcome"/></Object>
        </Scene>)");
    Write("scene/Lobby.xml", R"(<Scene><Use asset="ui2/common:Store"/></Scene>)");
    // Nothing has opened the bundle scene yet, so a bare scene name leads nowhere.
    EXPECT_EQ(Scenes::LoadAsync("Lobby", SceneMode::Single), nullptr);

    EXPECT_EQ(LoadScene("packaged:Title")->Find("Logic")->Get<Shop>()->TitleWhenCreated, "Welcome");
    EXPECT_TRUE(LoadScene("scene:Lobby")->Find("Store/Panel/Title"));
    // Logic belonged to the scene before, which Lobby has replaced.
    EXPECT_FALSE(IsShown("Logic"));

    Assets::FindBundle("scene")->Unload();
    EXPECT_EQ(Scenes::LoadAsync("Lobby", SceneMode::Single), nullptr);
}

TEST(MistakeTest, IsAnErrorLineForPlayers) {
    const CaughtLog log;
    EXPECT_EQ(Template::FromText("\n<Object"), nullptr);
    EXPECT_TRUE(log.Has("[error] (text):2: "));
}

}
}
