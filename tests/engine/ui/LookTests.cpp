/*
 * Shows the shared look on one crowded page, checks that its texts fit and saves pictures of it.
 * The page is built afresh before a test, which then types, translates or opens something. The
 * English and Korean tests measure the texts before saving; the third covers the page with a popup
 * and checks that what lies beneath can no longer be pressed. The Korean texts are found by their
 * English wording, so the page and the table have to change together.
 */
#include "engine/ui/DropDown.h"
#include "engine/ui/Screen.h"
#include "engine/ui/Text.h"
#include "engine/ui/TextField.h"
#include "tests/support/ClientTest.h"

#include <map>

namespace Engine {
namespace {

// The tests find Page, Name and Language by these names. Tags within a text are written with &lt;
// because the page is itself markup; the control receives them as plain <b> or <color>.
constexpr const char* page = R"(
<Object name="Page" fill="parent">
  <Use asset="ui2/common:Backdrop"/>
  <Object name="Top" fill="top" height="84" margins="40 20">
    <RowLayout spacing="@Gap" align="MiddleLeft"/>
    <Use asset="ui2/common:IconButton" icon="ui/atlas/lobby_atlas:LobbyAtlas_IconMail" color="@White">
      <Use asset="ui2/common:Badge" size="40" text="12"/>
    </Use>
    <Use asset="ui2/common:IconButton" icon="ui/atlas/lobby_atlas:LobbyAtlas_IconGift" color="@Purple">
      <Use asset="ui2/common:Badge"/>
    </Use>
    <Use asset="ui2/common:IconButton" color="@Green"/>
    <Use asset="ui2/common:Gauge" width="168" amount="0.62" color="@Gold" text="6,200">
      <Object anchor="left" size="52" position="-10 0"><Picture sprite="ui/atlas/lobby_atlas:LobbyAtlas_IconGold"/></Object>
    </Use>
    <Use asset="ui2/common:Gauge" width="168" amount="0.85" color="@Purple" text="85">
      <Object anchor="left" size="52" position="-10 0"><Picture sprite="ui/atlas/lobby_atlas:LobbyAtlas_IconGem"/></Object>
    </Use>
  </Object>
  <Use name="Panel" asset="ui2/common:TitledPanel" anchor="top" position="0 -122" title="Clubhouse">
    <ColumnLayout padding="@Margin @Margin @Margin 108" spacing="12" stretch="true"/>
    <ContentFit/>
    <Use asset="ui2/common:TabStrip">
      <Use asset="ui2/common:Tab" text="Ranking" on="true"/>
      <Use asset="ui2/common:Tab" text="Members"><Use asset="ui2/common:Badge" position="-16 -12"/></Use>
      <Use asset="ui2/common:Tab" text="Rewards"/>
    </Use>
    <Use asset="ui2/common:ScrollList" height="290">
      <Change path="Viewport/Content">
        <Use asset="ui2/common:ListRow" icon="ui/atlas/lobby_atlas:LobbyAtlas_IconTrophy" text="Pebble Knights"
             detail="Won &lt;color=#12925A>12&lt;/color> of 15 battles" value="4,820"/>
        <Use asset="ui2/common:ListRow" icon="ui/atlas/lobby_atlas:LobbyAtlas_IconStar" text="Moss Giants"
             detail="Seen two hours ago" value="3,975"/>
        <Use asset="ui2/common:ListRow" icon="ui/atlas/lobby_atlas:LobbyAtlas_IconLock" text="Night Owls"
             detail="By invitation only" value="990"/>
      </Change>
    </Use>
    <Object height="@ControlHeight">
      <RowLayout spacing="@Gap" spread="true"/>
      <Use name="Name" asset="ui2/common:Field"/>
      <Use asset="ui2/common:Field" placeholder="Search for a club"/>
    </Object>
    <Object height="@ControlHeight">
      <RowLayout spacing="@Gap" spread="true"/>
      <Use name="Language" asset="ui2/common:DropDown" options="English, 한국어, 日本語"/>
      <Use asset="ui2/common:Slider" value="0.6"/>
    </Object>
    <Object height="@ControlHeight">
      <RowLayout spacing="12"/>
      <Use asset="ui2/common:CheckBox" width="170" text="Music" on="true"/>
      <Use asset="ui2/common:CheckBox" width="170" text="Hints"/>
      <Use asset="ui2/common:Switch" on="true"/>
      <Use asset="ui2/common:Switch"/>
    </Object>
    <Use asset="ui2/common:Divider"/>
    <Use asset="ui2/common:Label" height="72" color="@SoftInk"
         text="Pull a monster back and let it fly. Every &lt;b>bounce&lt;/b> makes its next hit stronger!"/>
    <Object height="@ButtonHeight">
      <RowLayout spacing="12" spread="true"/>
      <Use asset="ui2/common:RedButton" text="Leave"/>
      <Use asset="ui2/common:BlueButton" text="OK"/>
      <Use asset="ui2/common:GreenButton" text="Collect"/>
    </Object>
  </Use>
  <Use asset="ui2/common:YellowButton" anchor="bottom left" size="250 112" margins="40 44" text="Battle!" textSize="44"/>
  <Use asset="ui2/common:GrayButton" anchor="bottom" size="150 88" position="20 44" text="Later"/>
  <Use asset="ui2/common:TipBox" anchor="bottom right" width="210" margins="40 52" text="Opens at level 5, with a gift"/>
</Object>)";

// The keys are the texts as a Text returns them, with real tags in place of the page's &lt;. They
// must match to the letter: a text without an entry stays English and no test fails for it. That
// is also how numbers such as "4,820" pass through unchanged.
const std::map<std::string, std::string> korean = {
    {"Clubhouse", "클럽 하우스"},
    {"Ranking", "랭킹"},
    {"Members", "멤버"},
    {"Rewards", "보상"},
    {"Pebble Knights", "조약돌 기사단"},
    {"Won <color=#12925A>12</color> of 15 battles", "15번 싸워 <color=#12925A>12</color>번 승리"},
    {"Moss Giants", "이끼 거인들"},
    {"Seen two hours ago", "2시간 전 접속"},
    {"Night Owls", "밤샘 올빼미"},
    {"By invitation only", "초대받은 사람만 가입"},
    {"Search for a club", "클럽 검색"},
    {"Music", "음악"},
    {"Hints", "도움말"},
    {"Pull a monster back and let it fly. Every <b>bounce</b> makes its next hit stronger!",
     "몬스터를 뒤로 당겼다가 놓아 보세요. 벽에 <b>튕길 때마다</b> 다음 공격이 더 강해집니다!"},
    {"Leave", "탈퇴"},
    {"OK", "확인"},
    {"Collect", "모두 받기"},
    {"Battle!", "전투 시작"},
    {"Later", "나중에"},
    {"Opens at level 5, with a gift", "5레벨에 선물과 함께 열려요"},
};

// Its checks cover measurements and presses; how the page looks is left to whoever views the saved
// pictures.
class LookTest : public ClientTest {
protected:
    void SetUp() override { Build(page); }
    void TearDown() override {
        Screen::Close();
        ClientTest::TearDown();
    }

    // Gathers the texts from Page downward, including those inside the shared controls, such as
    // captions and placeholders. The list is made anew on a call, so it reflects what has been
    // built by then.
    static std::vector<Ref<Text>> Texts() { return Find("Page")->GetAllFromChildren<Text>(true); }
    static void ExpectAllTextsToFit() {
        // Texts may have been changed just before, and without a fresh layout the areas could
        // still be those of the old wording.
        Screen::LayOut();
        for (const Ref<Text>& text : Texts()) {
            // An empty text, such as that of a badge without a number, has nothing that could fail
            // to fit.
            if (text->GetText().empty())
                continue;
            // What the text's own area has left over once its lines are set. An area 100 wide with
            // lines of 100.005 still passes as rounding, while lines of 100.02 fail. The scale
            // must be 1 as well, since a text shrunk to fit would otherwise pass by its size
            // alone. The text is printed on failure to tell which one it was.
            const glm::vec2 spare = text->Area().Size() - text->Lines().Size();
            EXPECT_TRUE(spare.x > -0.01f && spare.y > -0.01f && text->Lines().Scale() == 1)
                << text->GetText();
        }
    }
};

// The field keeps the focus while the picture is taken, so its focused look is in it, and the
// typed name is measured along with the other texts.
TEST_F(LookTest, InEnglish) {
    Press("Name");
    Type("Captain Fling");
    ExpectAllTextsToFit();
    SavePicture("LookEnglish");
}

TEST_F(LookTest, InKoreanOnATallSharpScreen) {
    // Set before the texts are replaced, so the measuring below already works with the taller
    // shape and finer pixels.
    Screen::SetSize({1080, 2160});
    // Replaces the wording in the built page instead of building another, so both languages go
    // through the same objects and sizes.
    for (const Ref<Text>& text : Texts())
        if (const auto found = korean.find(text->GetText()); found != korean.end())
            text->SetText(found->second);
    // These two go through their controls and not the table: the field holds its own text, and
    // option 1 of the list is 한국어, counted from 0.
    Get<TextField>("Name")->SetText("튕기기 대장");
    Get<DropDown>("Language")->SetValue(1);
    ExpectAllTextsToFit();
    SavePicture("LookKorean");
}

TEST_F(LookTest, WithAListOpenAndAPopupOverIt) {
    Press("Language");
    SavePicture("LookDropDown");
    // Back closes the list first, so the second picture shows the popup over the plain page and
    // the refused press below cannot be blamed on an open list.
    PressBack();
    // The popup has its own canvas with order 10 to lie above the page, and its own raycaster so
    // that presses meet it. The shade belongs to the same canvas and covers what is behind the
    // panel.
    Build(R"(<Object name="Popup" fill="parent">
               <Canvas order="10" overridesOrder="true"/><CanvasRaycaster/>
               <Use asset="ui2/common:Shade"/>
               <Use asset="ui2/common:TitledPanel" height="420" title="A word to your club" color="@Purple">
                 <Use asset="ui2/common:MultiLineField" fill="top" margins="@Margin 116" text="War at eight tonight. Bring your best deck, and mind the walls!"/>
                 <Use name="Send" asset="ui2/common:BlueButton" anchor="bottom" margins="@Margin" text="Send"/>
               </Use>
             </Object>)");
    // Press throws when something else lies over its target. The drop-down is still there and
    // still shown, so the exception proves that the popup shields the page from presses.
    EXPECT_THROW(Press("Language"), InvalidOperationError);
    SavePicture("LookPopup");
}

}
}
