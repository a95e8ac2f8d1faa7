#include "foundation/events/lobby/PlayerEvents.h"
#include "foundation/events/lobby/ReplayEvents.h"
#include "online/account/AccountLinkController.h"
#include "online/platform/standins/PracticeGamesService.h"
#include "online/requests/MatchAPI.h"
#include "online/requests/families/AccountRequests.h"
#include "online/requests/families/NicknameRequests.h"
#include "online/requests/families/ReplayRequests.h"
#include "tests/online/requests/RequestTest.h"

namespace {

class SmallRequestsTest : public RequestTest {
protected:
    SmallRequestsTest() { LogIn(); }

    static void SignIn() {
        dynamic_cast<Social::PracticeGamesService&>(*Social::Linker::Instance()->Service).Answer =
            PracticeQuestion::Answer::Yes;
        Social::Linker::Instance()->Authenticate(true, false);
        Wait(0.5);
    }
};

TEST_F(SmallRequestsTest, OnlyTheSecondRenameCostsJewels) {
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

TEST_F(SmallRequestsTest, ABadNameIsToldBeforeItIsSent) {
    EXPECT_TRUE(Handler().Nickname().OnCheckChangeNickName("Juniper"));
    for (const char* name : {"", "Summoner7", "x"}) {
        EXPECT_FALSE(Handler().Nickname().OnCheckChangeNickName(name));
        Wait(0.5);
        Press("Buttons/Element");
    }
}

TEST_F(SmallRequestsTest, AProfileIsAskedForOnceASecond) {
    HeardRecords<Event::OnPlayerProfile, Events::OnPlayerProfileParam> profiles;
    for (const int player : {0, 150, 151})
        Handler().Account().PlayerProfile(player);
    AwaitAnswers();
    ASSERT_EQ(profiles.All.size(), 2u);
    EXPECT_EQ(profiles.All[0].ProfileModel->ErrorCode, LobbyErrors::ProcessedAlready);
    EXPECT_EQ(profiles.All[1].ProfileModel->OidAccount, 150);
    EXPECT_EQ(profiles.All[1].ProfileModel->CurrentDeck->SlotData.size(), 9u);
}

TEST_F(SmallRequestsTest, ALinkedAccountMovesToAnotherDevice) {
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

TEST_F(SmallRequestsTest, ReplaysAreMarkedAndFoundByTheirDayInUtc) {
    std::string address;
    Lobby::Openers::Instance().Replay.Open = [&](auto&, const std::string& url) { address = url; };
    HeardRecords<Event::OnGetReplayBestList, Events::OnGetReplayBestListParam> lists;
    Service().Edit([](Practice::Service::World& world) {
        world.Replays = {
            {.uniqueKey = "../a b", .arena = 3, .version = "2.51.0", .datetime = "2021-03-06 01:00"},
            {.uniqueKey = "old", .arena = 3, .version = "2.50.9", .datetime = "2021-03-06"}};
    });
    const auto list = [&] {
        Handler().Replays().GetReplayBestList(3);
        AwaitAnswers();
        return lists.Last().List;
    };
    const auto replays = list();
    EXPECT_TRUE(replays.at(0)->CanView && !replays.at(1)->CanView && !replays.at(0)->IsSaw);

    Engine::Clock::SetLocalOffset(TimeSpan::FromHours(9));
    Me().ReplayUrl = "http://host/replays/";
    const std::string key = Lobby::ReplayRequests::SawKey("3");
    Handler().Replays().ShowReplay(replays[0], key);
    EXPECT_EQ(address, "http://host/replays/2021/03/05/..%2Fa%20b.bin");
    for (int others = 0; others < 49; ++others)
        Handler().Replays().ShowReplay(replays[1], key);
    EXPECT_TRUE(list().at(0)->IsSaw);
    Handler().Replays().ShowReplay(replays[1], key);
    EXPECT_FALSE(list().at(0)->IsSaw);
}

TEST_F(SmallRequestsTest, OfTwoJoinersTheFirstIsSentAndHearsTheAnswer) {
    std::vector<int> told;
    for (const int caller : {1, 2})
        Lobby::MatchAPI::EnqueuePlayer("room", Common::Types::FriendlyMatchGameType::ClanWar,
                                       [&, caller](auto&) { told.push_back(caller); });
    AwaitAnswers();
    for (int reply = 0; reply < 2; ++reply)
        Lobby::MatchAPI::EnqueuePlayerResponse({});
    EXPECT_THAT(told, ElementsAre(1));
    EXPECT_THAT(RequestsTo(Path::EnqueuePlayer).at(0).Body,
                HasSubstr(R"("FriendlyMatchGameType":"ClanWar","KindMatch":"Friendly")"));
}

}
