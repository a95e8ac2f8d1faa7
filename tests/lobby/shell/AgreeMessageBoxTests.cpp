#include "lobby/shell/AgreeMessageBox.h"

#include "engine/device/Device.h"
#include "practice/content/WebPages.h"
#include "services/AppSettings.h"
#include "tests/online/support/LobbyListener.h"
#include "tests/support/ClientTest.h"
#include "tests/support/GameData.h"
#include "tests/support/StepUntil.h"
#include "ui/buttons/ButtonUI.h"

#include <gmock/gmock.h>

using UI2::ButtonUI;

namespace {

class AgreeMessageBoxTest : public ClientTest {
protected:
    void Open(Engine::DeviceLanguage language) {
        LoadGameData(language);
        Practice::ServeWebPages(site);
        // The documents are looked up under this address, so it is replaced before the box exists
        // and can be asked for one.
        App::AppSettings::Current().WebSite = site.Address();
        Load<UI2::Lobby::AgreeMessageBox>("ui2/common:AgreeMessageBox")->OnAgree.Add([this] {
            ++agreements;
        });
        Wait(0.5);
    }

    LobbyListener lobby;
    Practice::HttpServer site;
    Engine::PracticeDevice& phone = Engine::UseDevice<Engine::PracticeDevice>();
    int agreements = 0;
};

TEST_F(AgreeMessageBoxTest, AcceptingTicksWhatIsLeftAndTellsTheServiceOnce) {
    Open(Engine::DeviceLanguage::English);
    Press("Terms/Agree");
    Wait(0.3);
    SavePicture("Terms");
    // With only the terms ticked the button is still gray. Pressing it ticks the rest and turns it
    // blue, and the second press adds no agreement.
    EXPECT_EQ(Get<ButtonUI>("Accept")->_backgroundColor, ButtonUI::Colors::Gray);
    Press("Accept");
    Press("Accept");
    EXPECT_EQ(Get<ButtonUI>("Accept")->_backgroundColor, ButtonUI::Colors::Blue);
    Wait(1);
    EXPECT_EQ(lobby.Next().Path, "/player/7/agreePolicy");
    EXPECT_EQ(agreements, 1);
}

TEST_F(AgreeMessageBoxTest, TheDocumentsComeInThePlayersLanguageAndDecliningQuits) {
    Open(Engine::DeviceLanguage::Korean);
    SavePicture("Terms-Korean");
    Press("Policy/Read");
    // The page has to be fetched first, so the test waits for its Korean opening words and not for
    // a fixed time.
    StepUntil([] { return TextOf("Page").starts_with("개인정보 처리방침\n\n연습용"); });
    Wait(0.5);
    SavePicture("PrivacyPolicy-Korean");
    Press("FullLink");
    Press("Window/Panel/Close");
    // Exactly one page went to the device, and that was through FullLink: reading the policy in
    // the box's own window opened nothing outside.
    EXPECT_THAT(phone.ShownPages, testing::ElementsAre(testing::EndsWith("/Policy/PrivacyPolicy/Korean")));
    Press("Decline");
    Wait(1);
    EXPECT_TRUE(phone.IsQuitRequested());
    EXPECT_EQ(agreements, 0);
}

}
