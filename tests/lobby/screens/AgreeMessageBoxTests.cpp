/*
 * Checks the box that asks a player to accept the terms and the policy, from the ticks to the
 * message sent to the service. A local HTTP server takes the place of the service and a practice
 * device records opened pages and the wish to quit, so both outcomes can be seen from outside.
 * Each test calls Open first, which prepares all of this for one language.
 */
#include "lobby/screens/AgreeMessageBox.h"

#include "engine/device/Device.h"
#include "online/player/MyInfo.h"
#include "online/service/web/WebClient.h"
#include "practice/http/HttpServer.h"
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
        // The id becomes part of the request's path, and the client must know the local address
        // before the box can send anything.
        Lobby::MyInfo::Instance()->Pid = 7;
        Lobby::WebClient::Instance()->Init(service.Address(), nullptr, nullptr);
        Load<UI2::Lobby::AgreeMessageBox>("ui2/common:AgreeMessageBox")->OnAgree.Add([this] {
            ++agreements;
        });
        Wait(0.5);
    }

    Practice::HttpServer service;
    Engine::PracticeDevice& phone = Engine::UseDevice<Engine::PracticeDevice>();
    int agreements = 0;
};

TEST_F(AgreeMessageBoxTest, AcceptingTicksWhatIsLeftAndTellsTheServiceOnce) {
    Open(Engine::DeviceLanguage::English);
    Press("Terms/Agree");
    Wait(0.3);
    SavePicture("Terms");
    // One tick isn't enough for the colour of readiness. Accept still takes the press, and sets
    // the missing tick itself.
    EXPECT_EQ(Get<ButtonUI>("Accept")->_backgroundColor, ButtonUI::Colors::Gray);
    Press("Accept");
    // A second press while the first is being dealt with must not count as a second agreement.
    Press("Accept");
    EXPECT_EQ(Get<ButtonUI>("Accept")->_backgroundColor, ButtonUI::Colors::Blue);
    Wait(1);
    // The request travels over HTTP and may arrive after the wait, and Requests()[0] needs at
    // least one entry.
    StepUntil([&] { return !service.Requests().empty(); });
    EXPECT_EQ(service.Requests()[0].Path, "/player/7/agreePolicy");
    EXPECT_EQ(agreements, 1);
}

TEST_F(AgreeMessageBoxTest, TheDocumentsComeInThePlayersLanguageAndDecliningQuits) {
    Open(Engine::DeviceLanguage::Korean);
    SavePicture("Terms-Korean");
    Press("Policy/Read");
    EXPECT_THAT(phone.ShownPages, testing::ElementsAre(testing::EndsWith("/Policy/PrivacyPolicy/Korean")));
    Press("Decline");
    Wait(1);
    EXPECT_TRUE(phone.IsQuitRequested());
    EXPECT_EQ(agreements, 0);
}

}
