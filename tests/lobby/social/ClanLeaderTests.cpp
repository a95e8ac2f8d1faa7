/*
 * Plays the master of a clan and works the clan's card, settings, applicants and advertisements
 * through the same buttons and fields a player would use. The fixture's constructor opens the tab,
 * so a test starts with the screens up and then changes the books of the practice service or makes
 * a request fail. Taps follow, and the checks compare the texts on screen with the service's
 * records and the requests it received. Refusals must be set before the tap that sends the
 * request.
 */
#include "engine/ui/Button.h"
#include "engine/ui/ScreenKeyboard.h"
#include "engine/ui/TextField.h"
#include "foundation/events/lobby/ClanEvents.h"
#include "foundation/shared/JsonText.h"
#include "lobby/social/board/ClanAdDetailPopup.h"
#include "lobby/social/board/ClanAdEditPopup.h"
#include "lobby/social/clan/ClanInfoPopup.h"
#include "lobby/social/clan/ClanSettingPopup.h"
#include "lobby/social/clan/RequestJoinListPopup.h"
#include "online/requests/clan/ClanHandler.h"
#include "online/requests/clan/ClanRequests.h"
#include "online/requests/clan/MemberRequests.h"
#include "online/requests/clan/MyClan.h"
#include "tests/lobby/social/SocialTabTest.h"

#include <gmock/gmock.h>

namespace {

using Lobby::LobbyErrors;
using Social::RequestJoinListPopup;
using testing::HasSubstr;
using testing::Not;

class ClanLeaderTest : public SocialTabTest {
protected:
    ClanLeaderTest() { OpenAsMaster(); }

    static bool IsBusy() { return UI2::LoadingPanel::Instance()->IsShowing(); }
    static void OpenMyClan() {
        // Callers tap into the card right after this, so the wait for it to load and open belongs
        // to the helper.
        Social::ClanInfoPopup::Instance()->OnShow(Social::MyClan::Id());
        Wait(0.4);
    }
    static void OpenApplicants() {
        RequestJoinListPopup::Show();
        Wait(0.4);
    }
    static void WriteAdvertisement() {
        Tap("BoardTab");
        Tap("Write");
        // The headline holds a tag and a format placeholder on purpose: both must come through as
        // plain text, counted by the editor and shown unchanged on the board.
        Write("Headline", "<b>{0} wanted");
        Write("ClanAdEditPopup/Panel/Words", "Come in.");
    }
};

TEST_F(ClanLeaderTest, AClansCardIgnoresWhatIsToldOfAnother) {
    Me().IsClanInfoDirty = true;
    Social::ClanInfoPopup::Instance()->OnShow(ClanNamed("Samba Shots").Id());
    Events::OnClanInfoParam mine;
    mine.ClanInfo = Me().MyClanInfo;
    // Sent before the card of Samba Shots has been given any time, so news of the player's own
    // clan comes in while the card is still being filled. A card that took it without comparing
    // ids would show the wrong name and count.
    Events::Send(Events::EventAttributeType::OnClanInfo, &mine);
    Wait(0.4);
    EXPECT_EQ(TextOf("Info/Head/ClanName"), "Samba Shots");
    EXPECT_EQ(TextOf("Count/Value"), "12/50");
    EXPECT_EQ(TextsOf("Info/Buttons"), "");
}

TEST_F(ClanLeaderTest, AClanThatIsGoneLeavesNoEmptyCard) {
    OpenMyClan();
    // No clan has the id 1. The card is already open with the player's own clan, so it has to
    // close as well as report the failure.
    Social::ClanInfoPopup::Instance()->OnShow(1);
    Wait(0.4);
    EXPECT_THAT(TextsOf("MessageBox"), HasSubstr("No clan was found"));
    EXPECT_FALSE(Social::ClanInfoPopup::IsOpen());
}

TEST_F(ClanLeaderTest, TheCardOfAClanThatWasLeftCloses) {
    OpenMyClan();
    // Leaves through the request handler and not through a button on the card, so the card has to
    // notice the change by itself.
    Clans().Members().LeaveClan();
    Wait(0.4);
    EXPECT_FALSE(IsShown("ClanInfoPopup"));
}

TEST_F(ClanLeaderTest, ChangedSettingsShowOnTheCard) {
    OpenMyClan();
    Tap("Buttons/Settings");
    Tap("ClanSettingPopup/Panel/Form/Type/Stepper/Right");
    // The refusal is used up by the first Save. The form must stay open behind the message with
    // the changed type still in it, because the second Save goes through without the stepper being
    // touched again.
    Service().Fail(RestfulAPI::Clan::UpdateClan, {.Code = LobbyErrors::DbError});
    Tap("Save");
    EXPECT_THAT(TextsOf("MessageBox"), HasSubstr("cannot be reached"));
    PressBack();
    EXPECT_TRUE(Social::ClanSettingPopup::IsOpen());
    Tap("Save");
    EXPECT_FALSE(Social::ClanSettingPopup::IsOpen());
    EXPECT_EQ(TextOf("Facts/Type/Value"), "Closed");
    // The trophies were not touched in the form, so saving the type must send them back as they
    // were.
    EXPECT_EQ(ClanNamed("Golden Slings").Settings.RequireElo, 200);
}

TEST_F(ClanLeaderTest, TheFormOpensAnewWithWhatWasJustSaved) {
    OpenMyClan();
    Tap("Buttons/Settings");
    for (const std::string row : {"Type", "Joining", "Elo"})
        Tap("ClanSettingPopup/Panel/Form/" + row + "/Stepper/Right");
    Write("ClanSettingPopup/Panel/Form/Description", "No owls. ");
    // The answers to MyClanInfo are held back, so the form that opens again cannot rely on a fresh
    // fetch and has to show what was just saved. One step to the right took the trophies from 200
    // to 300.
    Service().Fail(RestfulAPI::Clan::MyClanInfo, {.Held = 2}, 2);
    Tap("Save");
    const Lobby::ClanModel saved = ClanNamed("Golden Slings").Settings;
    EXPECT_EQ(saved.RequireElo, 300);
    Tap("Buttons/Settings");
    EXPECT_EQ(TextOf("ClanSettingPopup/Panel/Form/Elo/Stepper/Value"), "300");
    Tap("Save");
    // The second Save changes nothing in the form, so comparing the whole settings as JSON reveals
    // a field that the form loses or alters on its way through.
    EXPECT_EQ(Common::Utility::ToJson(ClanNamed("Golden Slings").Settings), Common::Utility::ToJson(saved));
    // Gives the answers still held back time to come in before the test ends.
    Wait(3);
}

TEST_F(ClanLeaderTest, QuickDecisionsTakeTheRightRows) {
    const auto applicants = ClanNamed("Golden Slings").Applicants;
    OpenApplicants();
    // The texts come joined by bars, one for each row. From "A|B|C|" this keeps "B|C|", and the
    // check below cuts that down to "B|", the one applicant nobody has decided on.
    const std::string second = TextsOf("Applicants").substr(TextsOf("Applicants").find('|') + 1);
    const auto popup = RequestJoinListPopup::Instance();
    // The calls follow each other without a wait, so the later ones meet a list whose first
    // request is still open. The repeated accept and the id 1, which is not in the list, must send
    // nothing, which leaves one AcceptJoin.
    popup->AcceptAt("first", applicants[0].Pid);
    popup->AcceptAt("first", applicants[0].Pid);
    popup->RefuseAt(applicants[2].Pid);
    popup->AcceptAt("stranger", 1);
    AwaitAnswers();
    EXPECT_EQ(TextsOf("Applicants"), second.substr(0, second.find('|') + 1));
    EXPECT_EQ(RequestsTo(RestfulAPI::Clan::AcceptJoin).size(), 1u);
    Tap("Accept");
    EXPECT_TRUE(IsShown("Nobody"));
}

TEST_F(ClanLeaderTest, AnApplicationThatIsGoneLeavesTheList) {
    const auto applicants = ClanNamed("Golden Slings").Applicants;
    for (const char* button : {"Refuse", "Accept"}) {
        // Each round empties the list, so the applicant is put back before the popup opens again.
        EditMyClan([&](auto& clan) { clan.Applicants = {applicants[0]}; });
        OpenApplicants();
        EXPECT_FALSE(IsShown("Nobody"));
        EditMyClan([](auto& clan) { clan.Applicants.clear(); }); // another leader was quicker
        Tap(button);
        EXPECT_THAT(TextsOf("MessageBox"), HasSubstr("settled already"));
        // The first press closes the message and the second, below, the popup, so that the next
        // round loads its list anew.
        PressBack();
        EXPECT_TRUE(IsShown("Nobody"));
        PressBack();
    }
}

TEST_F(ClanLeaderTest, TheApplicantsNeverLeaveThePlayerStuck) {
    Clans().Members().GetRequestJoinList(nullptr);
    RequestJoinListPopup::Show(); // while the tab asks for its counter
    Wait(1);
    EXPECT_FALSE(IsBusy());
    EXPECT_TRUE(IsShown("Accept"));
    PressBack();

    // When the list cannot be loaded, both the message and the popup behind it must still close by
    // their own buttons.
    Service().Fail(RestfulAPI::Clan::GetRequestJoinList, {.Code = LobbyErrors::DbError});
    OpenApplicants();
    Tap("MessageBox/Panel/Close");
    Tap("RequestJoinListPopup/Panel/Close");
    EXPECT_FALSE(RequestJoinListPopup::IsOpen());

    RequestJoinListPopup::Show();
    // There is no wait after Show, so the request is still open when the popup closes. The loading
    // panel must go with it, or it would cover the screen.
    EXPECT_TRUE(IsBusy());
    RequestJoinListPopup::Instance()->Close();
    Step(2);
    EXPECT_FALSE(IsBusy());
}

TEST_F(ClanLeaderTest, AnAdvertisementIsPaidPutFirstAndDeleted) {
    EditRecord([](Ledger& books) {
        books.Me.Wallet.Jewel = 20; // just enough
        // One older advertisement stays, so that the new one has something to be placed in front
        // of.
        books.World.ClanAds.resize(1);
    });
    WriteAdvertisement();
    // "<b>{0} wanted" has 13 characters: six for the tag and the placeholder, one space and six
    // letters.
    EXPECT_EQ(TextOf("Headline/Length"), "13/24");
    Tap("Publish");
    EXPECT_FALSE(Social::ClanAdEditPopup::IsOpen());
    EXPECT_EQ(Me().NumericPlayerInfo()->Jewel, 0);
    ExpectAgreement();
    EXPECT_THAT(TextsOf("Board/Ads"), testing::StartsWith("<b>{0} wanted|Golden Slings|just now"));

    TapText("Board/Ads", "Beginners welcome");
    // An advertisement of another clan offers no Delete, unlike the player's own further down.
    EXPECT_EQ(TextsOf("ClanAdDetailPopup/Panel/Buttons"), "Clan info|");
    PressBack();
    Wait(1);
    TapText("Board/Ads", "<b>{0} wanted");
    Tap("Delete");
    TapText("MessageBox", "Delete");
    EXPECT_FALSE(Social::ClanAdDetailPopup::IsOpen());
    EXPECT_THAT(TextsOf("Board/Ads"), Not(HasSubstr("{0} wanted")));
}

TEST_F(ClanLeaderTest, AnAdvertisementIsPaidAlsoWhenItsEditorHasClosed) {
    WriteAdvertisement();
    // Click does not wait for the answer as Tap does, so the editor closes while the payment is
    // under way. The payment must still be booked, once, and the loading panel taken away.
    Get<Engine::Button>("Publish")->Click();
    Social::ClanAdEditPopup::Instance()->Close();
    Wait(0.1);
    EXPECT_FALSE(IsBusy());
    EXPECT_EQ(RequestsTo(RestfulAPI::ClanAd::SetAd).size(), 1u);
    ExpectAgreement();
}

TEST_F(ClanLeaderTest, TooFewJewelsLeadToTheShop) {
    // One jewel less than the price of 20. The editor was opened from the card, so two popups have
    // to make way for the shop.
    EditRecord([](Ledger& books) { books.Me.Wallet.Jewel = 19; });
    OpenMyClan();
    Tap("Advertise");
    Tap("Publish");
    TapText("MessageBox", "To the shop");
    EXPECT_FALSE(Social::ClanAdEditPopup::IsOpen() || Social::ClanInfoPopup::IsOpen() || IsBusy());
}

TEST_F(ClanLeaderTest, TheEditorMakesRoomForTheKeyboard) {
    Engine::ScreenKeyboard::PretendHeight(400);
    WriteAdvertisement();
    Step();
    // Words was written last and still has the focus, so the panel stands on top of the keyboard.
    // Once the field loses the focus, the panel drops back to 25.
    EXPECT_EQ(Find("ClanAdEditPopup/Panel")->Transform.AnchoredPosition().y, 400);
    Get<Engine::TextField>("ClanAdEditPopup/Panel/Words")->LeaveFocus();
    Step();
    EXPECT_EQ(Find("ClanAdEditPopup/Panel")->Transform.AnchoredPosition().y, 25);
}

TEST_F(ClanLeaderTest, ThePageOfTheBoardThatHasGoneGivesWayToTheLast) {
    Tap("BoardTab");
    // The board on screen still believes in a second page, while three advertisements fill just
    // one. Next therefore asks for a page that no longer exists and must end on the last one there
    // is.
    Service().Edit(Me().Pid, [](Ledger& books) { books.World.ClanAds.resize(3); });
    Tap("Pager/Next");
    EXPECT_EQ(TextOf("Pager/Page"), "1 / 1");
    EXPECT_FALSE(IsShown("Pager/Next") || IsBusy());

    Service().Edit(Me().Pid, [](Ledger& books) { books.World.ClanAds.clear(); });
    Tap("SearchTab");
    Tap("BoardTab");
    // An empty board still counts as one page and not as "1 / 0".
    EXPECT_EQ(TextOf("Pager/Page"), "1 / 1");
    EXPECT_FALSE(IsShown("Pager/Next"));
}

TEST_F(ClanLeaderTest, AMemberMayOnlyReadAndTurnPages) {
    // Trading grades with the last member makes the player an ordinary member and leaves the clan
    // with a master.
    EditMyClan([](auto& clan) { std::swap(clan.Members[0].Grade, clan.Members.back().Grade); });
    OpenMyClan();
    EXPECT_EQ(TextsOf("Info/Buttons"), "Leave|");
    PressBack();
    Tap("BoardTab");
    EXPECT_EQ(TextOf("Pager/Page"), "1 / 2");
    EXPECT_FALSE(IsShown("Write") || IsShown("Pager/Previous"));
    Tap("Pager/Next");
    EXPECT_EQ(TextOf("Pager/Page"), "2 / 2");
    EXPECT_FALSE(IsShown("Pager/Next"));
    // The Write button is hidden from members, so the editor is called directly to show that it
    // refuses them by itself.
    Social::ClanAdEditPopup::Show();
    EXPECT_THAT(TextsOf("MessageBox"), HasSubstr("Only the master"));
    EXPECT_FALSE(Social::ClanAdEditPopup::IsOpen());
}

}
