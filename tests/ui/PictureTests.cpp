/*
 * Sets up popups, bubbles and widgets with short and overlong texts and saves pictures of them,
 * once per language. A test brings its widgets into the wanted state and then calls Shoot, which
 * waits, saves the picture and checks the log. The pictures are not compared with anything here: a
 * test fails by what was logged, not by how a picture looks.
 */
#include "engine/routine/Routines.h"
#include "engine/ui/Screen.h"
#include "staticdata/locale/Localizing.h"
#include "tests/ui/UiTest.h"
#include "ui/buttons/ButtonUIIcon.h"
#include "ui/loading/BusyPanel.h"
#include "ui/loading/LoadingWnd.h"
#include "ui/popups/MessageBox.h"
#include "ui/popups/NetworkAlarmPopup.h"
#include "ui/tips/InfoMessage.h"
#include "ui/tips/SystemMessage.h"
#include "ui/tips/Tip.h"
#include "ui/tips/TipMessage.h"
#include "ui/widgets/Icon.h"
#include "ui/widgets/IconTextFieldSort.h"
#include "ui/widgets/ProgressBar.h"
#include "ui/widgets/ScrollSnapRect.h"
#include "ui/widgets/WaterMark.h"

using namespace Engine;
using namespace UI2;
using ColorType = UIButton::ColorType;

namespace {

// The texts of one run in one language. Name ends up in the names of the tests and of the picture
// files, so it must be unique and made of letters, digits or underscores, as GoogleTest demands of
// test names.
struct Wording {
    std::string Name;
    DeviceLanguage Language;
    std::string Short, Long, LongTitle, LongLabel;
};
// PrintToStringParamName builds the test names with this. GoogleTest finds it through the
// namespace of Wording, so it has to stay in the same one; without it the raw bytes would be
// printed, which make no valid name.
void PrintTo(const Wording& wording, std::ostream* out) {
    *out << wording.Name;
}

// An entry added here runs the whole suite once more. The long texts are there to make the boxes
// and bubbles wrap their lines.
const Wording wordings[] = {
    {"English", DeviceLanguage::English, "Not enough gold.",
     "Leaving the clan also ends your part in the running clan war. You cannot join another clan for a day.",
     "Do you really want to leave this clan for good?", "Ask me again tomorrow morning"},
    {"Korean", DeviceLanguage::Korean, "골드가 부족합니다.",
     "클랜을 탈퇴하면 진행 중인 클랜전에서도 제외됩니다. 탈퇴 후 하루 동안은 다른 클랜에 가입할 수 없습니다.",
     "정말로 이 클랜에서 영원히 탈퇴하시겠습니까?", "내일 아침에 다시 한번 물어봐 주세요"},
};

// Every popup and widget as players see it, into the folder "pictures" of the build. None may complain.
class PictureTest : public UiTest, public testing::WithParamInterface<Wording> {
protected:
    // The members are set before this body runs, so the language is known here and the log already
    // listens: a warning while the data or the backdrop loads fails the first Shoot.
    PictureTest() {
        LoadGameData(Words.Language);
        Load("ui2/common:Backdrop");
    }
    // Looks the key up in the language that the constructor has loaded.
    static std::string Word(const char* key) { return Common::Localizing::Instance().GetValue(key); }
    // The default of 0.35 s is the time a message box needs to swing in to its full size; slower
    // things pass their own. The file is named after the picture and the language, such as
    // MessageBox.Quit.Korean, so a name used twice in one language would land on the same file.
    void Shoot(const std::string& name, double after = 0.35) const {
        Wait(after);
        SavePicture(name + "." + Words.Name);
        Screen::Close(); // frames that nobody looks at are then not drawn
        EXPECT_FALSE(_log.Has("[error]") || _log.Has("[warning]")) << _log.Text();
    }

    // GoogleTest sets the parameter before it creates the fixture, so it can be read this early.
    // The reference stays good because the parameter outlives the test.
    const Wording& Words = GetParam();

private:
    // Lives as long as the fixture, so a Shoot also sees what was logged before earlier pictures
    // of the same test.
    const CaughtLog _log;
};
INSTANTIATE_TEST_SUITE_P(Languages, PictureTest, testing::ValuesIn(wordings),
                         testing::PrintToStringParamName());

TEST_P(PictureTest, MessageBoxes) {
    StartBackKey();
    // With nothing open the back key brings up the question whether to quit, and pressed again it
    // takes that box away.
    PressBack();
    Shoot("MessageBox.Quit");
    PressBack();

    MessageBox::Instance()->Open("", Words.Short);
    Shoot("MessageBox.Bare");
    PressBack();

    // Instance gives a new box here, as the one before was closed by the back key. Three buttons,
    // one with a very long label, have to share the row.
    auto box = MessageBox::Instance();
    box->AddButton(Word("UI.MessageBox.Cancel"), nullptr, ColorType::Gray);
    box->AddButton(Word("UI.MessageBox.OK"), nullptr, ColorType::Blue);
    box->AddButton(Words.LongLabel, nullptr, ColorType::Green);
    box->Open(Words.LongTitle, Words.Long);
    Shoot("MessageBox.Long");
    PressBack();

    std::string endless;
    // Twelve times the long text, to see a box whose message outgrows it.
    for (int i = 0; i < 12; ++i)
        endless += Words.Long + " ";
    box = MessageBox::Instance();
    box->AddButton(Word("UI.MessageBox.Cancel"), nullptr, ColorType::Red);
    box->AddButton(Word("UI.MessageBox.OK"), nullptr, ColorType::Blue);
    box->Open(Words.Short, endless);
    Shoot("MessageBox.Endless");
}

TEST_P(PictureTest, NetworkAlarm) {
    NetworkAlarmPopup::Instance()->OnShow();
    Shoot("NetworkAlarmPopup", 1.2);
}

TEST_P(PictureTest, BossBanner) {
    Load("ui2/in_game:BossText");
    Shoot("BossText", 1.3);
}

TEST_P(PictureTest, LoadingWindow) {
    const auto window = Load<LoadingWnd>("ui2/common:LoadingWnd");
    window->Do();
    window->SetProgress(0.3f);
    Shoot("LoadingWnd.Aiming", 0.5);
    window->SetProgress(1);
    // The bar takes ten frames to fill before the window celebrates, so this picture needs a wait
    // of its own.
    Shoot("LoadingWnd.Done", 0.33);
    Routines::Start(window->Fade());
    // 0.55 s into a fade that takes more than 0.6 s, so the window is caught half transparent.
    Shoot("LoadingWnd.Fading", 0.55);
}

TEST_P(PictureTest, LoadingPanelAndWaterMark) {
    BusyPanel busy;
    busy.Show();
    WaterMark::Instance()->SetClientRevision("3fa94c07be12");
    Shoot("LoadingPanel", 1.3);
}

TEST_P(PictureTest, Bubbles) {
    const auto sheet = Build(R"(
        <Object fill="parent">
          <Use name="ShortTip" asset="ui2/common:Tip" position="-160 470"/>
          <Use name="LongTip" asset="ui2/common:Tip" position="160 250"/>
          <Use name="Info" asset="ui2/common:InfoMessage" position="0 -70"/>
          <Use name="Message" asset="ui2/common:TipMessage" position="0 -240"/>
          <Use name="ShortNotice" asset="ui2/common:SystemMessage" position="0 -350"/>
          <Use name="LongNotice" asset="ui2/common:SystemMessage" position="0 -510"/>
        </Object>)");
    Step();
    // The first element spells out its type, and the braces of the second are then read as the
    // same pair. The names are put together with the endings used in the markup: "Short" makes
    // ShortTip and ShortNotice.
    for (const auto& [name, text] :
         {std::pair<std::string, std::string>("Short", Words.Short), {"Long", Words.Long}}) {
        Get<Tip>(name + "Tip")->OnSetMessage(text);
        Get<Button>(name + "Tip/Button")->Click();
        sheet->Child(name + "Notice")->Get<SystemMessage>()->OnShow(text);
    }
    Get<InfoMessage>("Info")->OnSetMessage(Words.Long);
    Get<InfoMessage>("Info")->OnShow();
    sheet->GetFromChildren<TipMessage>()->OnShow(Words.Short);
    Shoot("Bubbles");
}

TEST_P(PictureTest, ButtonsAndWidgets) {
    // One sheet with the widgets side by side. The names are what the calls below look them up by.
    // Pages and dots are both repeated four times, one dot for a page, so change the two numbers
    // together.
    Build(R"(
        <Object fill="parent">
          <Use name="Rest" asset="ui2/common:PressButton" position="-200 540" text="UI.MessageBox.OK">
            <Change path="Label"><TextToLocale/></Change>
            <Use asset="ui2/common:RedDot"><Badge _isDirectShow="true"/></Use>
          </Use>
          <Use name="Held" asset="ui2/common:DialogButton" position="60 540" key="UI.MessageBox.Cancel" paint="Red"/>
          <Use asset="ui2/common:PressIconButton" position="260 540"/>
          <Use name="Gems" asset="ui2/common:PriceButton" position="-232 420" width="220"/>
          <Use name="Gold" asset="ui2/common:PriceButton" position="0 420" width="220"/>
          <Use name="Cash" asset="ui2/common:PriceButton" position="232 420" width="220"/>
          <Use name="Health" asset="ui2/common:ProgressBar" position="-110 310"/>
          <Use name="Reward" asset="ui2/common:IconText" position="230 310" icon="ui/atlas/lobby_atlas:LobbyAtlas_IconGold"/>
          <Use name="Owned" asset="ui2/common:Icon" position="-70 180"/>
          <Use name="Locked" asset="ui2/common:Icon" position="70 180"/>
          <Use name="Pager" asset="ui2/common:PagedView" position="0 -150">
            <Change path="Pages">
              <Use name="Page#" repeat="4" asset="ui2/common:Well" size="600 400">
                <Use name="Words" asset="ui2/common:Label" fill="parent" margins="60" text="UI.CloseWindow.Desc">
                  <TextToLocale/>
                </Use>
              </Use>
            </Change>
            <Change path="Dots"><Use name="Dot#" repeat="4" asset="ui2/common:PageDot"/></Change>
          </Use>
        </Object>)");
    using Currency = ButtonUIIcon::IconType;
    // The tuple turns its literals into plain pointers, so names and prices of different lengths
    // fit one type. The prices differ in length and signs on purpose of the layout: "80" against
    // "125,000".
    for (const auto& [name, currency, price] : {std::tuple("Gems", Currency::Jewel, "80"),
                                                {"Gold", Currency::Gold, "125,000"},
                                                {"Cash", Currency::Cash, "₩5,900"}}) {
        Get<ButtonUIIcon>(name)->OnSetIcon(currency);
        Get<ButtonUI>(name)->OnSetText(price);
    }
    Get<ProgressBar>("Health")->OnChangeValue(70, 100);
    Get<ProgressBar>("Health")->OnSetHpDelta(25);
    Get<IconTextFieldSort>("Reward")->OnSetText("1,250");
    Get<Icon>("Owned")->OnSet(914, false);
    // The flag sets the locked look apart from the owned one beside it.
    Get<Icon>("Locked")->OnSet(920, true);
    Get<ScrollSnapRect>("Pager")->Init();
    Get<ScrollSnapRect>("Pager")->SetPage(1);
    // Comes last, so that the finger is still down on the button when the picture is taken.
    Hold("Held");
    Shoot("ButtonsAndWidgets");
}

}
