/*
 * Plays one account through rename, store link, changed options and faults, then recovers it on a
 * device with other storage. The single test calls the stages in a fixed order, and each relies on
 * where the last one left the app: the options window opened once serves the first three, the
 * faults end at the maintenance panel, and the move begins by quitting. The Pid and the nickname
 * tie the two ends together, since both must come back through the link.
 */
#include "engine/device/Folders.h"
#include "online/platform/Linker.h"
#include "online/platform/standins/PracticeGamesService.h"
#include "online/player/UserConfig.h"
#include "online/requests/families/ShopRequests.h"
#include "services/analytics/AnalyticsMgr.h"
#include "services/analytics/AnalyticsService.h"
#include "tests/app/journeys/JourneyTest.h"

using Lobby::LobbyErrors;
using testing::HasSubstr;
namespace Path = RestfulAPI::Lobby;

namespace {

class AccountJourney : public JourneyTest {
protected:
    // The cast is to a reference, so another kind of games service would throw here. Afterwards
    // the service puts a question to the player, which the callers answer by tapping Allow.
    static void LetTheStoreAsk() {
        dynamic_cast<Social::PracticeGamesService&>(*Social::Linker::Instance()->Service).Answer =
            PracticeQuestion::Answer::Ask;
    }
    // The word is looked up when it is typed, so it fits the language in force at that moment.
    static void TypeTheWordInto(const std::string& field) {
        Tap(field);
        Type(Common::LocaleType("UI.AccountLinkWindow.Confirm.Textfield").GetValue());
    }
    static void AskTheService() { Lobby::AbstractLobbyHandler::Instance()->Shop().ShopList(); }

    void Rename() {
        Tap("Account/Rename");
        Tap("NewName");
        Type("Larkspur");
        Tap("Step1/Next");
        TypeTheWordInto("Step2/Word");
        Tap("Step2/Confirm");
        EXPECT_EQ(Record().Nickname, "Larkspur");
        EXPECT_FALSE(IsShown("Account/Rename"));
        EXPECT_THAT(TextsOf("MessageBox"), Says("UI.AccountLinkGuideWindow.Title"));
        PressBack();
    }

    void VisitThePortalAndLink() {
        Tap("Support");
        EXPECT_THAT(device->ShownPages, testing::ElementsAre(HasSubstr("/Support/Portal?jwt=ey")));

        LetTheStoreAsk();
        Tap("Account/Link");
        Tap("Allow");
        StepUntil(&Social::Linker::IsLinked);
        EXPECT_THAT(TextOf("Account/Link"), Says("UI.SettingWindow.Link.State.LogIn"));
        Tap("Account/Achievements");
        EXPECT_THAT(TextsOf("MessageBox"), Says("Practice.Games.Title"));
        PressBack();
    }

    static void ChangeTheOptions() {
        Tap("Vibration/On");
        Tap("Voice/List");
        Snapshot("Voices");
        EXPECT_EQ(TextsOf("Voice/List/List"), "English|") << "The content has no others";
        Tap(Find("Voice/List/List/Viewport/Content")->Children().back());
        Tap("Language/List");
        // Takes the last entry of the list; the tab's text after the restart shows that it was
        // Korean.
        Tap(Find("Language/List/List/Viewport/Content")->Children().back());
        Confirm();
        WaitForTheNextGame();
        EXPECT_EQ(TextOf("BattleTab"), "전투");
        EXPECT_FALSE(Lobby::UserConfig::MatchSuccessVibrateOn());
    }

    void LiveThroughFaults() {
        const auto analytics = std::make_shared<Analytics::PracticeAnalytics>();
        Analytics::AnalyticsMgr::UseService(analytics);
        Analytics::AnalyticsMgr::Init();
        lobby->Fail(Path::ShopList, {.Status = 500}); // over a kept connection the next would come by itself
        // With the 500 above, five failures are queued for one call, so its repeats fail as well
        // until the player is told.
        lobby->Fail(Path::ShopList, {.IsUnanswered = true}, 4);
        AskTheService();
        WaitFor("MessageBox");
        EXPECT_THAT(TextsOf("MessageBox"), Says("UI.RunErrors.NetworkError"));
        Confirm();
        EXPECT_THAT(analytics->EventNames(), testing::Contains("NetError"));
        WaitForTheLobby();

        lobby->Fail(Path::ShopList, {.Code = LobbyErrors::InvalidSession});
        AskTheService();
        WaitFor("MessageBox");
        EXPECT_THAT(TextsOf("MessageBox"), Says("UI.LobbyErrors.Connection.Title"));
        Confirm();
        WaitForTheNextGame();

        lobby->Fail(Path::ShopList, {.Code = LobbyErrors::CheckingServer});
        AskTheService();
        WaitFor("Maintenance");
    }

    void MoveToAFreshDevice() {
        // The app goes down before the storage folder changes, or the running game could still
        // write into the new one.
        Engine::Quit();
        Engine::Folders::SetPersistentData(_freshDevice.Path());
        skipsTheStory = false;
        StartBoth();
        LetTheStoreAsk();
        Tap("Allow");
        WaitFor("MessageBox");
        EXPECT_THAT(TextsOf("MessageBox"), Says("UI.AccountLinkWindow.Title"));
        Confirm();
        TypeTheWordInto("LinkCheckMessageBox/Panel/Word");
        Tap("Buttons/Ok");
        Confirm();
        WaitForTheNextGame();
    }

private:
    // Kept as a member because the app goes on using the folder after the stage that sets it has
    // returned.
    const TemporaryFolder _freshDevice;
};

TEST_F(AccountJourney, TheAccountOutlastsEveryFaultAndMovesToAnotherDevice) {
    StartBoth();
    WaitForTheLobby();
    const int64_t pid = Me().Pid;
    Tap("Options");
    Rename();
    VisitThePortalAndLink();
    ChangeTheOptions();
    LiveThroughFaults();
    MoveToAFreshDevice();
    EXPECT_EQ(Me().Pid, pid);
    EXPECT_EQ(Me().Playerinfo->Nickname, "Larkspur");
    ExpectAgreementAcrossARestart();
    // The faults were all put on the shop list, so errors that name it are the ones allowed.
    log.ExpectNoErrorsBut({"/shop/list"});
}

}
