#include "foundation/events/lobby/PlayerEvents.h"
#include "online/account/AccountLinkController.h"
#include "online/platform/standins/PracticeGamesService.h"
#include "online/requests/families/AccountRequests.h"
#include "online/requests/families/NicknameRequests.h"
#include "tests/online/requests/RequestTest.h"

namespace {

class AccountRequestsTest : public RequestTest {
protected:
    AccountRequestsTest() { LogIn(); }

    static void SignIn() {
        dynamic_cast<Social::PracticeGamesService&>(*Social::Linker::Instance()->Service).Answer =
            PracticeQuestion::Answer::Yes;
        Social::Linker::Instance()->Authenticate(true, false);
        Wait(0.5);
    }
};

TEST_F(AccountRequestsTest, OnlyTheSecondRenameCostsJewels) {
    EditRecord([](Ledger& books) { books.Me.Wallet.Jewel = 250; });
    for (const char* name : {"Juniper", "Willow", "Hawthorn"}) {
        Handler().Nickname().ChangeNickname(Me().Playerinfo->Nickname, name);
        Wait(1.1);
        if (IsShown("MessageBox")) {
            SavePicture("LinkInvitation");
            Press("Close");
            SignIn();
        }
    }
    EXPECT_EQ(CountOf(Path::LinkGooglePlay), 1u);
    EXPECT_EQ(Me().Playerinfo->Nickname, "Willow");
    EXPECT_EQ(Me().NumericPlayerInfo()->Jewel, 50);
    ExpectAgreement();
}

TEST_F(AccountRequestsTest, ABadNameIsToldBeforeItIsSent) {
    EXPECT_TRUE(Handler().Nickname().OnCheckChangeNickName("Juniper"));
    for (const char* name : {"", "Summoner7", "x"}) {
        EXPECT_FALSE(Handler().Nickname().OnCheckChangeNickName(name));
        Wait(0.5);
        Press("Buttons/Element");
    }
}

TEST_F(AccountRequestsTest, AProfileIsAskedForOnceASecond) {
    HeardRecords<Event::OnPlayerProfile, Events::OnPlayerProfileParam> profiles;
    for (const int player : {0, 150, 151})
        Handler().Account().PlayerProfile(player);
    AwaitAnswers();
    ASSERT_EQ(profiles.All.size(), 2u);
    EXPECT_EQ(profiles.All[0].ProfileModel->ErrorCode, LobbyErrors::ProcessedAlready);
    EXPECT_EQ(profiles.All[1].ProfileModel->OidAccount, 150);
    EXPECT_EQ(profiles.All[1].ProfileModel->CurrentDeck->SlotData.size(), 9u);
}

TEST_F(AccountRequestsTest, ALinkedAccountMovesToAnotherDevice) {
    SignIn();
    const int64_t linked = Me().Pid;
    Engine::SettingsStore::Shared().Clear();
    RestartBoth();
    LogIn();
    ASSERT_NE(Me().Pid, linked);

    Wait(0.5); // the phone still knows its owner, so the new account has asked for the link
    Press("Buttons/Element");
    Refuse(Path::Transferred);
    for (const bool isRefused : {true, false}) {
        App::AccountLinkController::OnConfirmLinkSocial();
        AwaitAnswers();
        EXPECT_EQ(Me().DeviceId() == Record().DeviceId, isRefused);
    }
    RestartBoth();
    LogIn();
    EXPECT_EQ(Me().Pid, linked);
}

}
