/*
 * Works the options screen, the support link and the rating prompt, and checks what reaches the
 * settings, the opened pages and the service. The practice device takes the place of the phone and
 * keeps the clipboard and the pages that were opened. Small choices are checked at once, those
 * that need a restart after the player has answered a question. The rating tests turn on the
 * AppRated entry of the settings, which is removed to make the prompt possible.
 */
#include "engine/device/Device.h"
#include "engine/device/Files.h"
#include "engine/device/Folders.h"
#include "engine/device/SettingsStore.h"
#include "engine/ui/DropDown.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Toggle.h"
#include "foundation/util/NumberObfuscator.h"
#include "online/platform/Notifier.h"
#include "online/platform/web/SupportPortal.h"
#include "online/player/UserConfig.h"
#include "services/IGameManager.h"
#include "tests/lobby/whole/LobbyTest.h"
#include "tests/support/GameData.h"

#include <gmock/gmock.h>

using Engine::SettingsStore;
using Lobby::UserConfig;
using testing::ElementsAre;
using testing::EndsWith;
using testing::HasSubstr;

namespace {

class OptionTest : public LobbyTest {
protected:
    void OpenOptions(Profile profile = Profile::Veteran) {
        EnterLobby(profile);
        Press("Options");
        Wait(0.4);
    }
    static void Choose(const std::string& list, int index) {
        Get<Engine::DropDown>(list + "/List")->SetValue(index);
        Wait(0.4);
    }
    // Without AppRated the player counts as one who has not rated yet. Calling this again
    // therefore starts over, while a plain EnterLobby keeps the earlier answer.
    void AwaitTheRatingPrompt() {
        SettingsStore::Shared().Remove("AppRated");
        EnterLobby();
        Wait(1.5);
    }

    // Put to use as the fixture is built, before a test opens the lobby.
    Engine::PracticeDevice& phone = Engine::UseDevice<Engine::PracticeDevice>();
};

TEST_F(OptionTest, SmallChoicesCountAtOnce) {
    OpenOptions();
    EXPECT_EQ(TextOf("Music/Value"), "70");
    EXPECT_FALSE(IsShown("Account/Rename"));
    SavePicture("Options");
    // The text rounds up: 12.3 becomes 13. As a float 0.3 lies a little above 0.3, so its
    // percentage must not slip to 31. The volume itself is kept unrounded.
    for (const auto& [volume, text] : {std::pair(0.123f, "13"), {0.3f, "30"}, {0.f, "0"}}) {
        Get<Engine::Slider>("Music/Slider")->SetValue(volume);
        EXPECT_EQ(TextOf("Music/Value"), text);
        EXPECT_EQ(UserConfig::BgmVolume(), volume);
    }

    // A button bears the state it shows, so pressing Off turns the thing on.
    Press("Night/Off");
    EXPECT_TRUE(Notification::Notifier::IsUseNightNotification());
    // Push goes off and on again; night messages go off with it and do not come back by
    // themselves.
    Press("Push/On");
    Press("Push/Off");
    EXPECT_TRUE(IsShown("Night/Off"));
    EXPECT_FALSE(Notification::Notifier::IsUseNightNotification());
    Press("Vibration/On");
    EXPECT_FALSE(UserConfig::MatchSuccessVibrateOn());

    Choose("Aiming", 0);
    EXPECT_EQ(UserConfig::InputType(), Lobby::InputType::TypeA);
    Press("Account/Copy");
    EXPECT_EQ(Foundation::NumberObfuscator::Deobfuscate(phone.Clipboard()), uint64_t(Me().Pid));

    PressBack();
    // A second store reads the file while the game still runs. The last volume was 0, and the
    // default of 1 would show that nothing was written.
    const SettingsStore afterACrash(Engine::Files::Join(Engine::Folders::PersistentData(), "settings.json"));
    EXPECT_EQ(afterACrash.Get("BgmVolume", 1.f), 0);
}

TEST_F(OptionTest, ANewPlayersInKorean) {
    SpeakKorean();
    OpenOptions(Profile::New);
    EXPECT_TRUE(IsShown("Account/Rename"));
    EXPECT_FALSE(IsShown("Link/Dot"));
    EXPECT_EQ(TextOf("Language/List"), "한국어");
    Press("Policy");
    EXPECT_THAT(phone.ShownPages, ElementsAre(EndsWith("/Policy/PrivacyPolicy/Korean")));
    Press("Aiming/List");
    SavePicture("OptionsKorean");
}

TEST_F(OptionTest, WhatNeedsARestartIsPutBackWhenThePlayerSaysNo) {
    OpenOptions();
    Choose("Language", 1);
    SavePicture("OptionsQuestion");
    // Going back is one way to say no, the Cancel button below is the other.
    PressBack();
    EXPECT_EQ(TextOf("Language/List"), "English");

    Press("Levels/High");
    Wait(0.4);
    Press("Buttons/Element"); // the first is Cancel
    EXPECT_FALSE(IsShown("MessageBox"));
    EXPECT_TRUE(Get<Engine::Toggle>("Levels/Middle")->IsOn());
    EXPECT_EQ(UserConfig::Graphic(), 1);
    EXPECT_FALSE(SettingsStore::Shared().Contains("Language"));
}

TEST_F(OptionTest, ThePortalGetsASignedTokenThatIsNeverLogged) {
    // The example that comes with the description of such tokens.
    EXPECT_EQ(Lobby::SupportPortal::SignedToken(
                  {{"sub", "1234567890"}, {"name", "John Doe"}, {"iat", 1516239022}}, "your-256-bit-secret"),
              "eyJhbGciOiJIUzI1NiIsInR5cCI6IkpXVCJ9."
              "eyJzdWIiOiIxMjM0NTY3ODkwIiwibmFtZSI6IkpvaG4gRG9lIiwiaWF0IjoxNTE2MjM5MDIyfQ."
              "SflKxwRJSMeKKF2QT4fwpMeJf36POk6yJV_adQssw5c");
    // The options stay open between the two presses, so the second must take its address and keys
    // from the data loaded in between.
    OpenOptions();
    Press("Support");
    LoadGameData({{"System/SupportPortal.json", R"({"PortalUrl": "https://desk.invalid/help", "Items": [
        {"Language": "Default", "AccessKey": "door", "SecretKey": "sesame"}]})"}});
    Press("Support");
    // Their claims begin {"access_key":"practice-access","br and {"access_key":"door","brand_key1
    EXPECT_THAT(phone.ShownPages,
                ElementsAre(HasSubstr("/Support/Portal?jwt=eyJhbGciOiJIUzI1NiIsInR5cCI6IkpXVCJ9."
                                      "eyJhY2Nlc3Nfa2V5IjoicHJhY3RpY2UtYWNjZXNzIiwiYn"),
                            HasSubstr("https://desk.invalid/help?jwt=eyJhbGciOiJIUzI1NiIsInR5cCI6IkpXVCJ9."
                                      "eyJhY2Nlc3Nfa2V5IjoiZG9vciIsImJyYW5kX2tleT")));
    EXPECT_THAT(log.Text(), testing::Not(testing::AnyOf(HasSubstr("jwt="), HasSubstr("sesame"))));
}

TEST_F(OptionTest, AHappyPlayerIsLedToTheStoreOnce) {
    AwaitTheRatingPrompt();
    SavePicture("AppReview");
    Press("Buttons/Yes");
    Press("Buttons/Yes");
    EXPECT_THAT(phone.ShownPages, ElementsAre(HasSubstr("store")));
    // Not AwaitTheRatingPrompt, which would remove the AppRated entry that has to keep the popup
    // away here.
    EnterLobby();
    Wait(1.5);
    EXPECT_FALSE(IsShown("AppReviewPopup"));
}

TEST_F(OptionTest, NobodyIsAskedForARatingInTheirBattle) {
    SettingsStore::Shared().Remove("AppRated");
    EnterLobby();
    // The battle begins before the 1.5 seconds in which the prompt would come are over.
    App::IGameManager::Instance()->LoadGameContext(App::GameContextType::MatchGame);
    Wait(1.5);
    EXPECT_FALSE(IsShown("AppReviewPopup"));
}

TEST_F(OptionTest, TheRatingPromptWaitsForAnEntryWithoutOtherNews) {
    SettingsStore::Shared().Remove("AppRated");
    EnterLobby();
    // Enters a second time and has the options open while the prompt would be due.
    OpenOptions();
    Wait(1.5);
    EXPECT_FALSE(IsShown("AppReviewPopup"));
    PressBack();
    AwaitTheRatingPrompt();
    EXPECT_TRUE(IsShown("AppReviewPopup"));
}

TEST_F(OptionTest, AnUnhappyPlayerMayWriteToUs) {
    SpeakKorean();
    AwaitTheRatingPrompt();
    Press("Buttons/No");
    PressBack();
    EXPECT_FALSE(IsShown("AppReviewPopup") || IsShown("FeedbackPopup"));

    Later(Engine::TimeSpan::FromDays(8));
    AwaitTheRatingPrompt();
    Press("Buttons/No");
    Wait(0.4);
    Press("Letter");
    Type("어려워요");
    // Four characters, though they take twelve bytes in UTF-8.
    EXPECT_EQ(TextOf("FeedbackPopup/Panel/Count"), "4/500");
    SavePicture("FeedbackKorean");
    Press("FeedbackPopup/Panel/Buttons/Send");
    Step(2);
    ASSERT_EQ(RequestsTo(RestfulAPI::Lobby::SubmitFeedback).size(), 1u);
    EXPECT_THAT(RequestsTo(RestfulAPI::Lobby::SubmitFeedback)[0].Body, HasSubstr("어려워요"));
    Press("Buttons/Yes");
    EXPECT_FALSE(IsShown("AppReviewPopup"));
    EXPECT_TRUE(SettingsStore::Shared().Contains("AppRated"));
}

}
