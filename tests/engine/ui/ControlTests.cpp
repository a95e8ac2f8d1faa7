/*
 * Drives the shared toggles, slider, drop-down and text field with simulated presses, drags and
 * keys, then compares what they show and announce with what is expected. A control is built from
 * markup and given a listener that turns its changes into notes, which the tests read back as one
 * line of words. Reading the notes also empties them, so a later look in the same test holds just
 * what came since the one before. The order of the words counts as much as their presence. The
 * fixtures for tab groups and text fields extend the same base.
 */
#include "engine/device/Device.h"
#include "engine/scene/Clone.h"
#include "engine/ui/DropDown.h"
#include "engine/ui/Input.h"
#include "engine/ui/Screen.h"
#include "engine/ui/Slider.h"
#include "engine/ui/TextField.h"
#include "engine/ui/Toggle.h"
#include "tests/engine/ui/CanvasTest.h"

namespace Engine {
namespace {

using Input::Key;
using Kind = Platform::InputEvent::Kind;

// The controls as the shared look builds them.
class ControlTest : public CanvasTest {
protected:
    // The listener is added after the build, so a starting value given through the markup in more
    // leaves no note. T must have a Changed event whose value fmt can print: a switch turned off
    // leaves "false", a slider at three quarters of 0 to 100 leaves "75".
    template <class T>
    Ref<T> Place(const std::string& name, const std::string& asset, const std::string& more = "") {
        Build(fmt::format(R"(<Use name="{}" asset="ui2/common:{}" {}/>)", name, asset, more));
        const Ref<T> control = Get<T>(name);
        control->Changed.Add([this](const auto& value) { Note(fmt::format("{}", value)); });
        return control;
    }
    // Whether anybody after the widgets would see this press.
    static bool BackIsLeftOver() {
        // Sends the press as well as asking about it, so a call also closes whatever reacts to
        // back. The step comes first because a control has to get its turn at the press before the
        // question means anything.
        Input::Post({.What = Kind::KeyDown, .KeyCode = Key::Escape});
        Step();
        return Input::BackWentDown();
    }
};

// Neither the starting value nor SetOn(true) on a switch that is already on leaves a note. Once it
// is not interactable, a press does nothing but SetOn from code still works, hence "false true".
TEST_F(ControlTest, AToggleFiresOnRealChangesOnly) {
    const Ref<Toggle> toggle = Place<Toggle>("Sound", "Switch", R"(on="true")");
    EXPECT_TRUE(IsShown("Sound/On") && !IsShown("Sound/Off"));
    toggle->SetOn(true);
    Press("Sound");
    EXPECT_TRUE(!IsShown("Sound/On") && IsShown("Sound/Off"));
    toggle->SetInteractable(false);
    Press("Sound");
    toggle->SetOn(true);
    EXPECT_EQ(Notes(), "false true");
}

class ToggleGroupTest : public ControlTest {
protected:
    void SetUp() override {
        Build(R"(<Use name="Tabs" asset="ui2/common:TabStrip">
                   <Use name="Tab#" asset="ui2/common:Tab" repeat="3"/>
                 </Use>)");
        _group = Get<ToggleGroup>("Tabs");
        _tabs = _group->Toggles();
        for (const Ref<Toggle>& tab : _tabs)
            tab->Changed.Add([this, tab](bool on) { Note(tab->Owner().Name() + (on ? "+" : "-")); });
    }
    Ref<ToggleGroup> _group;
    std::vector<Ref<Toggle>> _tabs;
};

// The old tab reports before the new one, and pressing the tab that is on changes nothing while
// the group insists on a choice.
TEST_F(ToggleGroupTest, TurnsTheOthersOffFirst) {
    Press("Tab3");
    Press("Tab1");
    Press("Tab1");
    EXPECT_EQ(Notes(), "Tab3+ Tab3- Tab1+");
    // A hidden tab stays a member: Tab1 is still turned off when Tab2 comes on. TurnAllOff may
    // empty the group even though a press may not, until SetAllowsNone(true) lets a second press
    // do so too.
    _tabs[0]->Owner().SetShown(false);
    _tabs[1]->SetOn(true);
    _group->TurnAllOff();
    EXPECT_EQ(Notes(), "Tab1- Tab2+ Tab2-");
    _group->SetAllowsNone(true);
    Press("Tab2");
    Press("Tab2");
    EXPECT_EQ(Notes(), "Tab2+ Tab2-");
}

// Turning Tab1 off runs a listener that picks Tab3 in the middle of the switch to Tab2. The inner
// choice wins: Tab2 reports that it went off without having reported on, and the interrupted
// switch must not add a late "Tab2+" or take Tab3's place.
TEST_F(ToggleGroupTest, AListenerMayChooseOtherwise) {
    Press("Tab1");
    _tabs[0]->Changed.Add([&](bool on) { _tabs[2]->SetOn(!on); });
    Press("Tab2");
    EXPECT_EQ(_group->ThatIsOn(), _tabs[2]);
    EXPECT_EQ(Notes(), "Tab1+ Tab1- Tab2- Tab3+");
}

TEST_F(ControlTest, ASliderFollowsTheFingerBetweenItsEnds) {
    Screen::SetSize({1440, 2560});
    const Ref<Slider> slider = Place<Slider>("Volume", "Slider", R"(width="454")"); // the handle goes 400
    slider->SetRange(0, 100);
    slider->SetWholeNumbers(true);
    // PressAt counts in screen pixels, and this screen draws a unit two pixels wide. The handle's
    // 400 units are therefore 800 pixels, and 200 right of the middle is 0.5 + 200 / 800 = 0.75 of
    // the range.
    PressAt(PlaceOf("Volume") + glm::vec2(200, 0));
    EXPECT_EQ(Notes(), "75");
    EXPECT_NEAR(PlaceOf("Handle").x, 720 + 200, 0.1);
    EXPECT_EQ(Get<Picture>("Filling")->FillAmount(), 0.75f);
    // The distance here works out in units, so the drag covers the handle's whole travel in two
    // frames: 75 - 50 = 25, then -25, which is held at 0. The upward part has no effect.
    Drag("Handle", {-400, 300}, 2 * FrameSeconds);
    EXPECT_EQ(Notes(), "25 0");

    // 250 is held at 100, the following 100 is no change, 12.5 rounds to 13 and NaN ends as 0.
    for (const float value : {250.f, 100.f, 12.5f, NAN})
        slider->SetValue(value);
    // A range without width pulls the value to 5. Since 5 also fits into 0 to 10, the second range
    // leaves no note, and neither does the drag once the slider is not interactable.
    slider->SetRange(5, 5);
    slider->SetRange(0, 10);
    slider->SetInteractable(false);
    Drag("Handle", {100, 0});
    EXPECT_EQ(Notes(), "100 13 0 5");
}

TEST_F(ControlTest, ADropDownOpensOverEverythingAndTakesOneChoice) {
    const Ref<DropDown> list =
        Place<DropDown>("Language", "DropDown", R"(options="English, 한국어, Deutsch")");
    // A canvas ordered as high as 10000 makes sure that the opened list outranks other canvases as
    // well as its own. Its buttons leave notes when pressed, which shows whether a press got past
    // the list.
    const Ref<Canvas> popup = SceneObject::Create("Popup")->Add<Canvas>();
    popup->SetOrder(10000);
    MakeButton("Near", {0, -150}, &popup->Owner());
    MakeButton("Far", {0, 400}, &popup->Owner());

    Press("Language");
    Press("Item1");
    EXPECT_EQ(TextOf("Caption"), "한국어");
    EXPECT_FALSE(IsShown("List"));
    Press("Language");
    // Choosing the present entry closes the list but is no change, so the notes hold a single "1".
    Press("Item1"); // the same again
    EXPECT_FALSE(list->IsOpen());
    Press("Language");
    // A press outside closes the list and is used up by that: "Far" is missing from the notes.
    // PressAt is needed since Press refuses a target that something else covers.
    PressAt(PlaceOf("Far"));
    EXPECT_FALSE(list->IsOpen());
    Press("Language");
    // The first back closes the list and is taken by it; the second finds nothing open and is left
    // over.
    EXPECT_FALSE(BackIsLeftOver());
    EXPECT_TRUE(BackIsLeftOver());
    Press("Language");
    // Hiding the control while its list is open must close the list for good. Were it still open
    // after the control is shown again, the press on Near would not get through to leave its note.
    list->Owner().SetShown(false);
    list->Owner().SetShown(true);
    Press("Near");
    EXPECT_EQ(Notes(), "1 Near");

    // With three options 99 is held at the last, 2, and that is announced. Shrinking the options
    // to one changes the caption silently, and with no options a press opens nothing.
    list->SetValue(99);
    list->SetOptions({"Only"});
    EXPECT_EQ(TextOf("Caption"), "Only");
    list->SetOptions({});
    Press("Language");
    EXPECT_FALSE(list->IsOpen());
    EXPECT_EQ(Notes(), "2");
}

TEST_F(ControlTest, ALongListAtTheScreensEdgeOpensUpwardAtThePresentChoice) {
    const Ref<DropDown> list = Place<DropDown>("Region", "DropDown", R"(anchor="bottom")");
    list->SetOptions(std::vector<std::string>(40, "Somewhere"));
    list->SetValue(30);
    // Added after SetValue(30), so that the first change does not destroy the control. The later
    // pick does, from within its own announcement, which the drop-down has to survive.
    list->Changed.Add([&](int) { SceneObject::Destroy(&list->Owner()); });
    Press("Region");
    EXPECT_GT(PlaceOf("Item31").y, PlaceOf("Region").y);
    // A drag that begins on an item must not count as picking it; that would close the list and
    // leave no Item29 to press.
    Drag("Item30", {0, -20}, 1);
    Press("Item29");
    EXPECT_EQ(Notes(), "30 29");
}

class TextFieldTest : public ControlTest {
protected:
    void SetUp() override {
        ControlTest::SetUp();
        _field = Place<TextField>("Name", "Field", R"(placeholder="Your name")");
    }
    // Takes the caret's point on the screen into the viewport's own space, so the answer holds
    // however the text has been scrolled.
    bool CaretIsInView() {
        const Transform& view = Find("Name/Viewport")->Transform;
        return view.Area().Contains(view.ToLocal({PlaceOf("Caret"), 0}));
    }
    Ref<TextField> _field;
};

TEST_F(TextFieldTest, IsWrittenAndEditedByWholeCharacters) {
    UseDevice<PracticeDevice>().SetClipboard("<b>\r\n");
    Type("unseen");
    EXPECT_TRUE(IsShown("Placeholder"));
    Press("Name");
    Type("용🐉a");
    EXPECT_FALSE(IsShown("Placeholder"));
    // Delete at the end and Backspace at the start change nothing and leave no note. Between them,
    // Left and Backspace remove the dragon whole, and Delete after Home removes 용. Pasting then
    // drops the line break but keeps <b> as plain letters.
    for (const Key key :
         {Key::Delete, Key::Left, Key::Backspace, Key::Home, Key::Backspace, Key::Delete, Key::End})
        PressKey(key);
    PressKey(Key::V, false, true);
    EXPECT_EQ(Notes(), "용🐉a 용a a a<b>");

    _field->SetText("WWWW");
    // The text starts 180 left of the viewport's middle, so half its width further on lies between
    // the second and third W.
    PressAt(PlaceOf("Name/Viewport") + glm::vec2(-180 + _field->Label()->PreferredWidth() / 2, 0));
    Type("-");
    EXPECT_EQ(_field->GetText(), "WW-WW");
}

TEST_F(TextFieldTest, OneKeyTakesAWholeLetterHoweverManyCharactersItHas) {
    // A flag is two code points, the family is three people held together by joiners, the hand
    // carries a skin tone and the e a combining accent. The Japanese flag in front checks that two
    // flags in a row are split in the right place.
    for (const char* letter : {"🇰🇷", "👨‍👩‍👧", "👍🏽", "e\u0301"}) {
        _field->SetText(std::string("🇯🇵") + letter);
        _field->Focus();
        PressKey(Key::Backspace);
        EXPECT_EQ(_field->GetText(), "🇯🇵") << letter;
        _field->LeaveFocus();
    }
}

TEST_F(TextFieldTest, KeepsToItsLimitAndToReadableText) {
    _field->SetCharacterLimit(4);
    // Lengths count as in UTF-16, where a dragon takes two: "a🐉🐉" would be 5, so it stops at 3. A
    // letter that does not fit is dropped whole, as the Korean flag is at 1 + 4. Control
    // characters vanish, and a byte that is not valid UTF-8 becomes U+FFFD.
    const std::pair<const char*, const char*> cases[] = {
        {"abcdef", "abcd"}, {"가나다라마", "가나다라"}, {"a🐉🐉", "a🐉"},    {"a🇰🇷", "a"},
        {"🐉👍🏽", "🐉"},   {"a\nb\tc", "abc"},         {"a\xFF", "a\uFFFD"}};
    for (const auto& [given, kept] : cases) {
        _field->SetText(given);
        EXPECT_EQ(_field->GetText(), kept);
    }
    _field->SetText("abc");
    _field->Focus();
    PressKey(Key::Home);
    Type("xy");
    EXPECT_EQ(_field->GetText(), "xabc"); // what was there is not pushed out
}

TEST_F(TextFieldTest, AListenerMayWriteACleanedTextBack) {
    // SetText announces again from inside the announcement. It ends because the second round
    // writes the same text, which is no change: "no!" gives "no", then silence.
    _field->Changed.Add([&](std::string text) {
        std::erase(text, '!');
        _field->SetText(text);
    });
    Press("Name");
    Type("no!");
    Type("w");
    EXPECT_EQ(Notes(), "no! no now");
}

TEST_F(TextFieldTest, ASyllableInTheMakingIsShownAndCountsWhenTheWritingEnds) {
    MakeButton("Send", {0, 300});
    Press("Name");
    Type("안");
    Input::Post({.What = Kind::Composition, .Written = "녕"});
    PressKey(Key::Backspace); // the input method's
    EXPECT_EQ(_field->Label()->GetText(), "안녕");
    EXPECT_EQ(_field->GetText(), "안");
    // Leaving the field takes the unfinished syllable into the text, and does so before the button
    // reacts, so "안녕" is noted ahead of "Send".
    Press("Send");
    EXPECT_EQ(Notes(), "안 안녕 Send");
}

TEST_F(TextFieldTest, TheKeyboardComesAndGoesWithTheFocus) {
    ScreenKeyboard::PretendHeight(500);
    _field->Submitted.Add([&](const std::string&) { Note("submitted"); });
    // Seven ways for the writing to end, of which Enter alone submits. Those that hide the field
    // or make it read-only undo that for the next round; destroying it has to stay last.
    const std::function<void()> ends[] = {
        [] { PressKey(Key::Enter); },
        [] { PressAt({5, 5}); },
        [] { EXPECT_FALSE(BackIsLeftOver()); },
        [&] { _field->Keyboard()->SetActive(false); },
        [&] { _field->SetReadOnly(true), Press("Name"), _field->SetReadOnly(false); },
        [&] { _field->Owner().SetShown(false), _field->Owner().SetShown(true); },
        [&] { SceneObject::Destroy(&_field->Owner()); },
    };
    for (const auto& end : ends) {
        Press("Name");
        // Fetched before the end, since the field may be gone afterwards. The reference itself
        // turns false once the keyboard no longer exists.
        const Ref<ScreenKeyboard> keyboard = _field->Keyboard();
        EXPECT_EQ(ScreenKeyboard::CoveredHeight(), 500);
        end();
        Step();
        EXPECT_FALSE(keyboard || IsShown("Focus") || ScreenKeyboard::IsVisible());
        EXPECT_EQ(ScreenKeyboard::CoveredHeight(), 0);
    }
    EXPECT_EQ(Notes(), "submitted");
}

TEST_F(TextFieldTest, OneFieldAtATimeHasTheKeys) {
    Press("Name");
    // The original has the focus while it is cloned, yet the letter must reach just the copy, and
    // the keyboard stays up as the focus moves across.
    const Ref<TextField> copy = Clone(&_field->Owner(), _root)->Get<TextField>();
    copy->Focus();
    Type("x");
    EXPECT_EQ(_field->GetText() + "/" + copy->GetText(), "/x");
    EXPECT_TRUE(ScreenKeyboard::IsVisible() && !_field->HasFocus());
}

TEST_F(TextFieldTest, TheCaretStaysInViewInOneLineAndInMany) {
    for (const bool multiLine : {false, true}) {
        _field->SetMultiLine(multiLine);
        _field->SetText("");
        _field->Focus();
        Type("Far more words than there is room for in a field of this size");
        EXPECT_TRUE(CaretIsInView());
        EXPECT_EQ(_field->Label()->Lines().LineCount() > 1, multiLine);
        PressKey(Key::Home);
        EXPECT_TRUE(CaretIsInView());
    }
    // The loop leaves the field in many-line mode, so Enter writes a line break. After "c", Up
    // lands at about the same distance from the left in "ab", behind the a, which gives "a-b".
    _field->SetText("ab");
    PressKey(Key::Enter);
    Type("c");
    PressKey(Key::Up);
    Type("-");
    EXPECT_EQ(_field->GetText(), "a-b\nc");
}

}
}
