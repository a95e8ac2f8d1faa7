/*
 * Plays somebody without a clan who searches, filters, applies, founds a clan and sees the tabs
 * change with the membership. Each test opens the tab with OpenWithoutClan, some with trophies or
 * gold of their own. LetInto changes the service's books alone, so the client still believes it
 * has no clan until its next request tells it otherwise. Several tests live on that gap, and for
 * them the order of opening, LetInto and the next tap matters.
 */
#include "engine/ui/RecyclingList.h"
#include "engine/ui/TextField.h"
#include "foundation/events/EventSystem.h"
#include "foundation/events/lobby/MenuEvents.h"
#include "lobby/social/AbstractClanView.h"
#include "lobby/social/clan/ClanInfoPopup.h"
#include "online/requests/clan/MyClan.h"
#include "online/requests/families/MissionRequests.h"
#include "practice/lobby/families/Families.h"
#include "tests/lobby/social/SocialTabTest.h"

#include <gmock/gmock.h>

namespace {

using Events::EventAttributeType;
using testing::HasSubstr;

class ClanSearchTest : public SocialTabTest {
protected:
    static bool IsActive(const std::string& page) {
        return Get<Social::AbstractClanView>("Pages/" + page)->Actived();
    }
    static void SearchFor(const std::string& keyword) {
        Get<Engine::TextField>("Keyword")->SetText(keyword);
        Tap("Search/Find");
    }
    // Admits the player on the service's side without telling the client. The id is looked up
    // before the edit and carried into it, and at() throws if the books do not hold that clan.
    void LetInto(const std::string& clan) {
        Service().Edit(Me().Pid, [id = ClanNamed(clan).Id()](Ledger& books) {
            Practice::Service::ClanMembers::Admit(books, books.World.Clans.at(id), books.Me.Pid);
        });
    }
    // Sends the event of a change to the Social scene and waits for the answers to what the tab
    // asks in response.
    static void SlideIn() {
        Events::Send(EventAttributeType::OnChangeMenu, Events::OnChangeMenuParam(SceneName::Social, false));
        AwaitAnswers();
    }
};

TEST_F(ClanSearchTest, ThePagesFollowTheMembership) {
    OpenWithoutClan();
    EXPECT_EQ(TextsOf("Tabs"), "Search|Create|Board|");
    SlideIn();
    EXPECT_TRUE(IsActive("Board"));
    // None of these may move the tab: the first is meant for the shop, and the pages 9 and -1 lie
    // outside the range.
    for (const auto& [tab, page] :
         {std::pair(SceneName::Shop, 0), {SceneName::Social, 9}, {SceneName::Social, -1}})
        Events::Send(EventAttributeType::OnMoveMenu, Events::OnMoveMenuParam(tab, page));
    EXPECT_TRUE(IsActive("Board"));

    Tap("SearchTab");
    SearchFor("Samba");
    TapText("Clans", "Samba Shots");
    Tap("Buttons/Join");
    EXPECT_EQ(Notice(), "Welcome to your new clan!");
    EXPECT_EQ(TextsOf("Tabs"), "Chat|War|Board|Search|");
    EXPECT_TRUE(IsActive("Chat"));
    EXPECT_FALSE(Social::ClanInfoPopup::IsOpen()) << "it would hide the chat";

    Social::ClanInfoPopup::Instance()->OnShow(Social::MyClan::Id());
    Wait(0.4);
    EXPECT_EQ(TextsOf("Info/Buttons"), "Leave|");
    // Leaving asks first. "Stay" must keep the card open, and the second round with "Leave" closes
    // it and brings back the tabs of a player without a clan.
    Tap("Buttons/Leave");
    TapText("MessageBox", "Stay");
    EXPECT_TRUE(Social::ClanInfoPopup::IsOpen());
    Tap("Buttons/Leave");
    TapText("MessageBox", "Leave");
    EXPECT_FALSE(Social::ClanInfoPopup::IsOpen());
    EXPECT_EQ(TextsOf("Tabs"), "Search|Create|Board|");
    EXPECT_EQ(Get<Engine::RecyclingList>("Clans")->Count(), 12);
}

TEST_F(ClanSearchTest, WhoWasLetInMeanwhileFindsTheClanInTheTab) {
    OpenWithoutClan();
    // Comes after the tab was opened, so the new tabs can only be the result of what the slide in
    // asks for.
    LetInto("Samba Shots");
    SlideIn();
    EXPECT_EQ(TextsOf("Tabs"), "Chat|War|Board|Search|");
}

TEST_F(ClanSearchTest, ALockedPageAsksNothingUntilTheLockGoes) {
    OpenWithoutClan(50);
    SlideIn();
    EXPECT_TRUE(RequestsTo(RestfulAPI::ClanAd::GetPage).empty());
    // The lock keeps the tab button from being pressed, and the helper reports that by throwing.
    EXPECT_ANY_THROW(Press("SearchTab"));
    Service().Edit(Me().Pid, [](Ledger& books) { books.SetElo(250); });
    StayApart(); // no battle stands behind these trophies
    Lobby::RewardModel won;
    won.Elo = 250;
    // The client learns of the new trophies from a reward, as it would after a battle. The lock
    // must then go and the board load by itself, without another slide in.
    Handler().Missions().UpdateRewardModel(won);
    AwaitAnswers();
    EXPECT_FALSE(IsShown("Social/Lock"));
    EXPECT_THAT(TextsOf("Pages/Board"), HasSubstr("Beginners welcome"));
}

TEST_F(ClanSearchTest, ASearchNeedsAKeywordAndSaysWhenItFindsNothing) {
    OpenWithoutClan();
    SearchFor("");
    EXPECT_EQ(Notice(), "Please write something first.");
    // An empty keyword is stopped in the client and never becomes a request.
    EXPECT_TRUE(RequestsTo(RestfulAPI::Clan::Search).empty());
    SearchFor("no such clan");
    EXPECT_TRUE(IsShown("NotFound"));
    Tap("Recommended");
    EXPECT_FALSE(IsShown("NotFound"));
}

TEST_F(ClanSearchTest, FiltersAreKeptUntilTheirPopupIsDismissed) {
    OpenWithoutClan(500);
    Tap("Filters");
    // The filters are submitted as they first stand, which leaves 6 clans. With Joinable off and
    // the trophies moved one step, the list grows to 10.
    Tap("Submit");
    const int joinable = Get<Engine::RecyclingList>("Clans")->Count();
    EXPECT_EQ(joinable, 6);
    Tap("Filters");
    Tap("Joinable/Switch");
    Tap("Trophies/Stepper/Right");
    Tap("Submit");
    EXPECT_EQ(Get<Engine::RecyclingList>("Clans")->Count(), 10);
    Tap("Filters");
    EXPECT_EQ(TextOf("Joinable/Switch"), "Off");
    // Going back drops the filters that had been submitted, so the switch stands at "On" the next
    // time. Opening and dismissing the popup sends no search, so the two submits remain the two
    // requests.
    PressBack();
    Tap("Filters");
    EXPECT_EQ(TextOf("Joinable/Switch"), "On");
    EXPECT_EQ(RequestsTo(RestfulAPI::Clan::Search).size(), 2u);
}

TEST_F(ClanSearchTest, EachAnswerToAnApplicationHasItsWords) {
    OpenWithoutClan(500);
    // The order matters: the first application to Les Frondeurs is accepted for a decision, and
    // that makes the second one a repeat.
    const std::pair<const char*, const char*> cases[] = {{"Les Frondeurs", "A leader will decide"},
                                                         {"Les Frondeurs", "asked to join already"},
                                                         {"Sakura Sling", "more trophies"},
                                                         {"Full House", "clan is full"}};
    for (const auto& [clan, words] : cases) {
        Social::ClanInfoPopup::Instance()->OnShow(ClanNamed(clan).Id());
        Wait(1.1);
        Tap("Buttons/Join");
        EXPECT_THAT(Notice(), HasSubstr(words));
        PressBack();
    }
    Social::ClanInfoPopup::Instance()->OnShow(ClanNamed("Samba Shots").Id());
    Wait(1.1);
    StayApart(); // the service lets them in, whatever it says
    // The answer carries an error and IsAutoAccept together. The error must decide the words, or
    // the player would be welcomed to a clan after being told to wait.
    Service().Fail(RestfulAPI::Clan::Join, {.Body = R"({"ErrorCode": 26, "IsAutoAccept": true})"});
    Tap("Buttons/Join");
    EXPECT_THAT(Notice(), HasSubstr("wait a while"));
    PressBack();
    Social::ClanInfoPopup::Instance()->OnShow(ClanNamed("Night Owls").Id());
    Wait(0.4);
    EXPECT_EQ(TextsOf("Info/Buttons"), "") << "it is closed";
    // Outsiders do not get to read when the members were last seen.
    EXPECT_THAT(TextsOf("Info/Members"), testing::Not(HasSubstr("Seen")));
}

TEST_F(ClanSearchTest, WhoAppliesElsewhereAfterBeingLetInLearnsOfTheirClan) {
    OpenWithoutClan();
    Social::ClanInfoPopup::Instance()->OnShow(ClanNamed("Les Frondeurs").Id());
    Wait(0.4);
    // The card of Les Frondeurs is already open, so Join is tapped by somebody who belongs to
    // Samba Shots by now. The refusal must lead the client to load that clan.
    LetInto("Samba Shots");
    Tap("Buttons/Join");
    EXPECT_EQ(Me().MyClanInfo->Info->ClanName, "Samba Shots");
    EXPECT_EQ(TextsOf("Tabs"), "Chat|War|Board|Search|");
}

TEST_F(ClanSearchTest, WhoFoundsOneAfterBeingLetInLearnsOfTheirClan) {
    OpenWithoutClan();
    Tap("CreateTab");
    Write("Form/Head/Name", "Slingers");
    Write("Form/Description", "We sling.");
    // The form is filled in first, so that Found is already on offer when the membership changes
    // behind the client's back.
    LetInto("Samba Shots");
    Tap("Found");
    EXPECT_EQ(TextsOf("Tabs"), "Chat|War|Board|Search|");
    EXPECT_TRUE(IsActive("Chat"));
    ExpectAgreement();
}

TEST_F(ClanSearchTest, TheFormNamesWhatIsMissingOnEveryVisit) {
    // With 999 gold the player is one short, for at 1000 the button below turns from NotReady into
    // Found.
    OpenWithoutClan(500, 999);
    Tap("CreateTab");
    Write("Form/Head/Name", "Forgotten");
    Tap("SearchTab");
    Tap("CreateTab");
    // Blanks do not count as a name. What is missing is named in a fixed order of name,
    // description and gold, so each notice appears once the one before it is settled.
    Write("Form/Head/Name", "   ");
    Tap("NotReady");
    EXPECT_EQ(Notice(), "Your clan needs a name.");
    Write("Form/Head/Name", "Slingers");
    Tap("NotReady");
    EXPECT_EQ(Notice(), "Your clan needs a description.");
    Write("Form/Description", "We sling.");
    Tap("NotReady");
    EXPECT_EQ(Notice(), "You do not have enough gold.");

    StayApart(); // the service knows nothing of this gold
    // A changed copy is handed over through the setter and the shared model is left as it was. The
    // button must follow the new gold without another visit to the page.
    auto wallet = std::make_shared<Lobby::NumericPlayerInfoModel>(*Me().NumericPlayerInfo());
    wallet->Gold = 1000;
    Me().SetNumericPlayerInfo(wallet);
    // The client's check now passes and the request goes out, but the service still counts 999
    // gold. Its refusal must leave the player on the form.
    Tap("Found"); // the service knows better
    EXPECT_THAT(Notice(), HasSubstr("did not work"));
    EXPECT_THAT(RequestsTo(RestfulAPI::Clan::CreateClan).at(0).Body, HasSubstr(R"("Slingers")"));
    EXPECT_TRUE(IsActive("Create"));
}

}
