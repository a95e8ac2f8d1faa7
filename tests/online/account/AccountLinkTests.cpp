#include "engine/Frame.h"
#include "engine/device/Device.h"
#include "engine/device/Files.h"
#include "engine/device/Folders.h"
#include "engine/device/Notifications.h"
#include "engine/device/SettingsStore.h"
#include "engine/device/WebRequest.h"
#include "online/account/AccountLinkController.h"
#include "online/account/AgreeTermsController.h"
#include "online/platform/standins/PracticeGamesService.h"
#include "online/service/models/PlayerModels.h"
#include "staticdata/locale/LocaleType.h"
#include "tests/online/support/LobbyListener.h"
#include "tests/support/ClientTest.h"
#include "tests/support/GameData.h"
#include "tests/support/HeardEvents.h"
#include "tests/support/StandInGameManager.h"

#include <gmock/gmock.h>

#include <filesystem>

using namespace App;
using Engine::DeviceLanguage;
using Event = Events::EventAttributeType;
using Link = AccountLinkController;
using Lobby::LinkSocialResultModel;
using testing::ElementsAre;
using testing::HasSubstr;

namespace {

struct CountingGamesService : Social::PracticeGamesService {
    void SignOut() override { ++SignOuts; }
    int SignOuts = 0;
};

LinkSocialResultModel Answer(bool link, std::string deviceId, Lobby::LobbyErrors error = {}) {
    return {{error, ""}, link, "store-player", std::move(deviceId), 5'000'000'000, 12};
}

class AccountLinkTest : public ClientTest {
protected:
    AccountLinkTest() {
        LoadGameData();
        Social::Linker::Instance()->Service = store;
        Lobby::MyInfo::Instance()->SetDeviceId("here");
        Link::Init();
    }

    static void AskTheQuestion() {
        Link::OnLinkSocial(Link::LinkType::GameCenter, Answer(false, "elsewhere"));
        Wait(0.5);
    }
    static void PressAndWait(const std::string& name) {
        Press(name);
        Wait(0.5);
    }

    LobbyListener lobby;
    Engine::Ref<StandInGameManager> game = StandInGameManager::Create();
    std::shared_ptr<CountingGamesService> store = std::make_shared<CountingGamesService>();
    Engine::SettingsStore& settings = Engine::SettingsStore::Shared();
    const std::string path = Engine::Folders::PersistentData() + "/settings.json";
    HeardEvents<Event::OnLinkSocial, Event::OnPopupLinkSocial, Event::OnCancelLinkSocialPopup> heard;
};

TEST_F(AccountLinkTest, TermsAreAskedForInTheListedCountriesAlone) {
    for (const char* country : {"KR", "GB", "DE", "SE"})
        EXPECT_TRUE(AgreeTermsController::IsAgreeTermCountry(country)) << country;
    for (const char* country : {"US", "kr", "CH", ""})
        EXPECT_FALSE(AgreeTermsController::IsAgreeTermCountry(country)) << country;
}

TEST_F(AccountLinkTest, EveryAnswerThatNeedsNoQuestionEndsTheLink) {
    const struct {
        const char* Name;
        LinkSocialResultModel Result;
        bool IsLinked;
    } cases[] = {
        {"linked", Answer(true, ""), true},
        {"this device's own", Answer(false, "here"), true},
        {"refused", Answer(true, "", Lobby::LobbyErrors::DbError), false},
        {"no device named", Answer(false, ""), false},
    };
    for (const auto& [name, result, isLinked] : cases) {
        SCOPED_TRACE(name);
        settings.Remove("GooglePlay");
        Link::Init();
        Link::OnAuthenticateDone(true);
        EXPECT_FALSE(Link::IsLinkDone());
        Link::OnLinkSocial(Link::LinkType::GooglePlay, result);
        EXPECT_TRUE(Link::IsLinkDone());
        EXPECT_EQ(settings.Get("GooglePlay", ""), isLinked ? "store-player" : "");
        EXPECT_EQ(std::exchange(store->SignOuts, 0), isLinked ? 0 : 1);
        EXPECT_EQ(heard.Take().size(), isLinked ? 1u : 0u);
        EXPECT_FALSE(IsShown("MessageBox"));
    }
    Link::Init();
    Link::OnAuthenticateDone(false);
    EXPECT_TRUE(Link::IsLinkDone());
}

TEST_F(AccountLinkTest, BackingOutLeadsToTheQuestionAndThenOnWithTheNewAccount) {
    AskTheQuestion();
    EXPECT_THAT(TextOf("Message"), HasSubstr("level 12"));
    SavePicture("AccountLink-Question");
    PressAndWait("Element");
    PressBack();
    Wait(0.5);
    EXPECT_FALSE(IsShown("LinkCheckMessageBox"));
    EXPECT_FALSE(Link::IsLinkDone());

    PressBack();
    EXPECT_TRUE(Link::IsLinkDone());
    EXPECT_EQ(store->SignOuts, 1);
    EXPECT_THAT(heard.Take(), ElementsAre(Event::OnPopupLinkSocial, Event::OnPopupLinkSocial,
                                          Event::OnCancelLinkSocialPopup));
    EXPECT_FALSE(Engine::HasOpenWebRequests());
}

TEST_F(AccountLinkTest, OnlyTheTypedWordAsksForTheTransferAndARefusalAsksAgain) {
    AskTheQuestion();
    PressAndWait("Element");
    SavePicture("AccountLink-Confirm");
    Press("Word");
    Type("confirm ");
    EXPECT_FALSE(IsShown("Ok"));
    PressKey(Engine::Platform::Key::Backspace);
    EXPECT_FALSE(IsShown("NotYet"));
    PressAndWait("Ok");

    const auto request = lobby.Next();
    EXPECT_EQ(request.Path, "/player/7/link/transferred");
    EXPECT_THAT(request.Body, HasSubstr(R"("findOidAccount":5000000000)"));
    EXPECT_FALSE(IsShown("MessageBox"));

    Link::OnLinkSocial();
    EXPECT_THAT(TextOf("Message"), HasSubstr("level 12"));
}

TEST_F(AccountLinkTest, ATransferKeepsNothingButTheLanguageAndRestarts) {
    auto owned = std::make_unique<Engine::PracticeNotifications>();
    Engine::PracticeNotifications& notifications = *owned;
    Engine::ReplaceNotifications(std::move(owned));
    notifications.Schedule({.Id = 1, .Delay = Engine::TimeSpan::FromHours(1)});
    settings.Set("Language", DeviceLanguage::Korean);
    settings.Set("LastViewMail", 1);
    settings.Save();
    EXPECT_EQ(Engine::SettingsStore(path).Get("DeviceId", ""), "here");
    LoadGameData(DeviceLanguage::Korean);
    AskTheQuestion();
    PressAndWait("Element");
    SavePicture("AccountLink-Confirm-Korean");
    Press("Word");
    Type("확인");
    PressAndWait("Ok");

    Link::OnConfirmLinkSocialResult();
    Engine::Files::Write(path, ""); // lost before the next start
    const Engine::SettingsStore saved(path);
    EXPECT_EQ(saved.Get("DeviceId", ""), "elsewhere");
    EXPECT_EQ(saved.Get("GameCenter", ""), "store-player");
    EXPECT_EQ(saved.Get<DeviceLanguage>("Language"), DeviceLanguage::Korean);
    EXPECT_TRUE(saved.Get("AgreeTerms", false) && saved.Get("IsReturnToLobby", false));
    EXPECT_FALSE(saved.Contains("LastViewMail"));
    EXPECT_TRUE(notifications.Scheduled().empty());

    Wait(0.5);
    EXPECT_EQ(game->Restarts, 0);
    PressAndWait("Element");
    EXPECT_EQ(game->Restarts, 1);
    Engine::ForgetLastStart();
    EXPECT_TRUE(Link::IsLinkDone()); // or the lobby would not open after the restart
}

TEST_F(AccountLinkTest, ATransferThatCannotBeSavedEndsTheGameInsteadOfGoingOn) {
    const auto& phone = Engine::UseDevice<Engine::PracticeDevice>();
    settings.Save();
    AskTheQuestion();
    PressAndWait("Element");
    Press("Word");
    Type("confirm");
    PressAndWait("Ok");
    std::filesystem::create_symlink("/dev", path + ".new"); // a folder, and so no file can take its place
    Link::OnConfirmLinkSocialResult();
    Wait(0.5);
    EXPECT_THAT(TextOf("Message"), HasSubstr(Common::LocaleType("UI.RunErrors.Storage").GetValue()));
    SavePicture("AccountLink-Unsaved");
    EXPECT_EQ(Engine::SettingsStore(path).Get("DeviceId", ""), "here");
    PressAndWait("Element"); // with the cause gone
    EXPECT_EQ(game->Restarts, 0);
    EXPECT_TRUE(phone.IsQuitRequested());
    EXPECT_EQ(Engine::SettingsStore(path).Get("DeviceId", ""), "elsewhere");
}

}
