/*
 * Tests the mail popup, with its letters and its news, from the texts on the screen to the
 * player's record in the service. Most tests log in, put chosen mails into the record with
 * HaveMails and then call Open, in this order, because the popup asks for its mails when it is
 * shown. Letters come from the service page by page, while the news arrive in one event and are
 * paged on the spot. Rewards and invitations are pressed as a player would, and the wallet or the
 * clan is checked afterwards.
 */
#include "engine/base/Clock.h"
#include "engine/device/Device.h"
#include "engine/ui/Button.h"
#include "engine/ui/ScrollArea.h"
#include "foundation/events/lobby/MailEvents.h"
#include "foundation/shared/JsonText.h"
#include "lobby/mail/MessageBoxPopup.h"
#include "lobby/mail/rows/MailElement.h"
#include "lobby/mail/rows/MigrationTexts.h"
#include "online/player/LobbyModel.h"
#include "online/requests/clan/MyClan.h"
#include "practice/lobby/families/Families.h"
#include "tests/lobby/tab/TabTest.h"

#include <gmock/gmock.h>

namespace {

using Common::Types::Mail::MailType;
using Engine::TimeSpan;
using Lobby::LobbyModel;
using Mailbox::MessageBoxPopup;
using testing::HasSubstr;
using testing::Not;
namespace Post = Practice::Service::Mail;

class MailBoxTest : public TabTest {
protected:
    // Waits for the answers first and then 0.4 seconds more, so that the rows exist before a test
    // counts or presses them.
    static void Open(int tab = MessageBoxPopup::MailTab) {
        MessageBoxPopup::Instance()->OnShow(tab);
        AwaitAnswers();
        Wait(0.4);
    }
    static size_t RowsIn(const std::string& list) {
        return Find(list)->GetAllFromChildren<Mailbox::MailElement>(true).size();
    }
    static void ScrollTo(const std::string& list, float offset) {
        Get<Engine::ScrollArea>(list)->SetOffset({0, offset});
        Step();
    }
    // The offset lies far past the end of the lists used here, which brings the button below the
    // last row into view. The final step lets the new rows settle.
    static void ShowMore(const std::string& list) {
        ScrollTo(list, 1e6f);
        Press(list + "/Viewport/Content/More");
        AwaitAnswers();
        Step();
    }
    // A letter without a reward; the gift tests add one before turning it into JSON.
    static Lobby::CSDataModel Letter() {
        Lobby::CSDataModel letter;
        letter.MailType = MailType::CS;
        letter.Body = {.Title = "Mail.Apology.Title", .Message = "Mail.Apology.Message"};
        return letter;
    }
    // In place of what the player had; the last is the newest.
    void HaveMails(const std::vector<std::string>& bodies) {
        // The old mails are cleared because a login may leave some, such as an invitation, which
        // would upset the row counts. Bodies are sent as raw text, so a test can also send broken
        // ones.
        Service().Edit(Me().Pid, [&](Ledger& books) {
            books.Me.Mails.clear();
            for (const std::string& body : bodies)
                Post::Send(books, body);
        });
    }
    void SaveEveryKind(const std::string& language) {
        LogIn(Profile::Veteran);
        Open(MessageBoxPopup::NewsTab);
        SavePicture("MailNews" + language);
        Press("MailTab");
        AwaitAnswers();
        // The veteran's mails do not fit on one page: the second brings the count to nine.
        ShowMore("Mails");
        EXPECT_EQ(RowsIn("Mails"), 9u);
        // Four pictures at offsets 0, 800, 1600 and 2400 cover the list from the top down.
        for (int screen = 0; screen < 4; ++screen) {
            ScrollTo("Mails", 800.f * static_cast<float>(screen));
            SavePicture("Mail" + std::to_string(screen) + language);
        }
    }
};

TEST_F(MailBoxTest, ShowsEveryKind) {
    SaveEveryKind("English");
    EXPECT_THAT(TextsOf("Mails"),
                HasSubstr("<b>rank 1</b> in the Silver Banner. Its next war is in the Gold Banner."));
    EXPECT_THAT(TextsOf("Mails"), HasSubstr("Forest League: your reward"));
}

TEST_F(MailBoxTest, ShowsEveryKindInKorean) {
    SpeakKorean();
    SaveEveryKind("Korean");
}

TEST_F(MailBoxTest, TheButtonLeadsToWhatIsUnseenAndLosesItsDot) {
    Load("ui2/battle:MailButton");
    LogIn();
    EditRecord([](Ledger& books) { books.SetElo(100); });
    LogIn(); // newcomers have no mail button
    Wait(2);
    // Dates the latest mail five minutes ahead, so that it is newer than whatever the player has
    // looked at.
    LobbyModel::Instance().SetLastMailReceive(Engine::Clock::UtcNow() + TimeSpan::FromMinutes(5));
    ASSERT_TRUE(IsShown("MailButton/Dot"));
    Press("MailButton");
    Wait(0.4);
    // Unseen letters decide the tab that opens. The dot stays until the news have been looked at
    // as well.
    EXPECT_TRUE(IsShown("SupportMail/Head/New"));
    EXPECT_FALSE(IsShown("Lists/News"));
    EXPECT_TRUE(IsShown("MailButton/Dot"));
    Press("NewsTab");
    AwaitAnswers();
    EXPECT_FALSE(IsShown("MailButton/Dot"));

    PressBack();
    // Nothing is unseen any more, so the popup opens on the news instead of the letters.
    Press("MailButton");
    Wait(0.4);
    EXPECT_TRUE(IsShown("Lists/News"));
    EXPECT_FALSE(IsShown("SupportMail/Head/New"));
    // A fresh login must not bring the dot back: what has been seen is remembered beyond the
    // session.
    LogIn();
    Wait(2);
    EXPECT_FALSE(IsShown("MailButton/Dot"));
}

TEST_F(MailBoxTest, NothingLiesOverTheLettersWhileMoreAreOnTheirWay) {
    LogIn(Profile::Veteran);
    Open();
    // Holds the answer back for two seconds; the drag after 0.6 seconds falls into that wait.
    Service().Fail(RestfulAPI::Lobby::MailList, {.Held = 2});
    ShowMore("Mails");
    Wait(0.6);
    const float before = Get<Engine::ScrollArea>("Mails")->Offset().y;
    // Dragging downwards takes the list back towards its top, so the offset shrinks. If something
    // covered the list, it would swallow the drag and leave the offset alone.
    Drag("Mails/Viewport", {0, -200});
    EXPECT_LT(Get<Engine::ScrollArea>("Mails")->Offset().y, before);
    Wait(2);
    EXPECT_EQ(RowsIn("Mails"), 9u);
}

TEST_F(MailBoxTest, MailComesFiveAtATimeAndNoneTwice) {
    LogIn();
    // Eleven letters with the same body, so a repeated mail cannot be told by its content and each
    // copy must still get its row.
    HaveMails(std::vector(11, Common::Utility::ToJson(Letter())));
    Open();
    EXPECT_EQ(RowsIn("Mails"), 5u);
    Service().Fail(RestfulAPI::Lobby::MailList, {.Code = Lobby::LobbyErrors::DbError}, 1);
    // The first press meets the error and adds nothing, the next brings five, the last brings the
    // one left over: 5, 10, 11. The failed page must be asked for again and not skipped.
    for (const size_t rows : {5u, 10u, 11u}) {
        ShowMore("Mails");
        EXPECT_EQ(RowsIn("Mails"), rows);
    }
    EXPECT_FALSE(IsShown("More"));
}

TEST_F(MailBoxTest, TheNewsAreAskedForOnce) {
    LogIn();
    MessageBoxPopup::Instance()->OnShow(MessageBoxPopup::NewsTab);
    Events::OnNewsParam news;
    for (int id = 1; id <= 12; ++id) {
        news.NewsList.push_back(std::make_shared<Lobby::NewsModel>());
        news.NewsList.back()->OidMail = id;
        news.NewsList.back()->Data = Common::Utility::ToJson(Letter());
        // The higher the id, the younger the item: 1 is 19 days old and 12 is 8 days old. The top
        // row reading 8 days therefore proves that the newest comes first.
        news.NewsList.back()->StartTime = Engine::Clock::UtcNow() - TimeSpan::FromDays(20 - id);
    }
    Events::Send(Events::EventAttributeType::OnNews, &news);
    Wait(0.4);
    EXPECT_EQ(TextOf("SupportMail/Head/Date"), "8 d ago");
    // Two presses bring out all twelve, yet the count of requests below stays at one, so the pages
    // are cut from the list already received.
    ShowMore("News");
    ShowMore("News");
    EXPECT_EQ(RowsIn("News"), 12u);
    EXPECT_FALSE(IsShown("More"));
    EXPECT_EQ(RequestsTo(RestfulAPI::Lobby::News).size(), 1u);
}

TEST_F(MailBoxTest, DamagedMailsAreLeftOut) {
    LogIn();
    // Text that breaks off, an object with nothing but a type, a type of 99 and an array in place
    // of an object. Each has to be dropped by itself, leaving the notice for an empty box.
    HaveMails({"{", R"({"MailType": 3})", R"({"MailType": 99})", "[]"});
    Open();
    EXPECT_EQ(RowsIn("Mails"), 0u);
    EXPECT_TRUE(IsShown("Mails/Empty"));
    SavePicture("MailEmpty");
}

TEST_F(MailBoxTest, AGiftWaitsForItsTimeAndIsPaidOnce) {
    LogIn();
    auto letter = Letter();
    // 3723.9 seconds are 1 hour, 2 minutes and 3.9 seconds. The fraction leaves room for the 0.4
    // seconds that Open waits, so the clock still reads 01:02:03.
    letter.Reward = std::make_shared<Lobby::MailReward>(Lobby::MailReward{
        .numGold = 70, .AvailableTime = Engine::Clock::UtcNow() + TimeSpan::FromSeconds(3723.9)});
    HaveMails({Common::Utility::ToJson(letter)});
    const int gold = Record().Wallet.Gold;
    Open();
    EXPECT_EQ(TextOf("NotYet/Time"), "01:02:03");
    // Too early, the press brings only a message; the gold is compared with the amount from before
    // it.
    Press("NotYet");
    EXPECT_THAT(TextOf("SystemMessage"), HasSubstr("as soon as"));
    Later(TimeSpan::FromHours(2));
    Step();
    Press("Receive");
    AwaitAnswers();
    EXPECT_EQ(RowsIn("Mails"), 0u);
    EXPECT_EQ(Record().Wallet.Gold, gold + 70);
    ExpectAgreement();

    PressBack();
    Open();
    // The letter can be found again with its reward listed, but without the button that would pay
    // it a second time.
    EXPECT_TRUE(IsShown("SupportMail/Rewards"));
    EXPECT_FALSE(IsShown("Receive"));
}

TEST_F(MailBoxTest, OfTwoGiftsTakenAtOnceTheSecondStaysForAnotherPress) {
    LogIn();
    auto letter = Letter();
    letter.Reward = std::make_shared<Lobby::MailReward>(
        Lobby::MailReward{.numGold = 70, .AvailableTime = Engine::DateTime::UnixEpoch});
    HaveMails(std::vector(2, Common::Utility::ToJson(letter)));
    const int gold = Record().Wallet.Gold;
    Open();
    // Clicks both buttons with no frame or answer in between, which ordinary presses could not do.
    // Only the first may be carried out; the other letter must remain whole.
    for (const auto& button : Find("Mails")->GetAllFromChildren<Engine::Button>(true))
        if (button->Owner().Name() == "Receive")
            button->Clicked();
    AwaitAnswers();
    EXPECT_EQ(RowsIn("Mails"), 1u);
    Press("Receive");
    AwaitAnswers();
    EXPECT_EQ(RowsIn("Mails"), 0u);
    // Both gifts are paid once each in the end: 2 × 70 = 140.
    EXPECT_EQ(Record().Wallet.Gold, gold + 140);
}

TEST_F(MailBoxTest, AnInvitationIsRefusedOrAccepted) {
    LogIn();
    EditRecord([](Ledger& books) { books.SetElo(500); });
    // Borrows the body of a real invitation from the record, since HaveMails clears the old mails
    // right after.
    const std::string invitation = Record().Mails.front().Data;
    HaveMails({invitation, invitation});
    Open();
    Press("InviteMail/Buttons/Refuse");
    // One step is enough, as the refused row must go without waiting for an answer. Accepting does
    // wait, because the clan's id comes from the service.
    Step();
    EXPECT_EQ(RowsIn("Mails"), 1u);
    Press("InviteMail/Buttons/Accept");
    AwaitAnswers();
    EXPECT_FALSE(MessageBoxPopup::IsOpen());
    EXPECT_NE(Social::MyClan::Id(), 0);
}

TEST_F(MailBoxTest, AMoveOfAccountsNamesOnlyWhatThePlayerHad) {
    LogIn();
    Lobby::MigrateV1_Model first;
    // Three used and one given back. Everything else stays at its default and must leave no line,
    // which is why the whole text can be compared.
    first.ReformMonsterCount = {3, 1};
    EXPECT_EQ(Mailbox::MigrationTexts::Compose(first),
              "<b>Resources</b>\n<b>Spent on monsters and skills</b>\n3 used: 1 given back");
    Lobby::MigrateV2_Model second;
    second.ExpeditionToJewel = 50;
    EXPECT_THAT(Mailbox::MigrationTexts::Compose(second),
                testing::EndsWith("\n\n<b>Resources</b>\nFor your expeditions: gems ×50\n"));
    // A second entry joins the first in the same text, under a heading of its own and parted from
    // the expeditions by an empty line.
    second.GoldCoinToJewel = {2, 4};
    EXPECT_THAT(Mailbox::MigrationTexts::Compose(second),
                HasSubstr("</b>\nGold coins ×2: gems ×4\n\nFor your"));
}

}
