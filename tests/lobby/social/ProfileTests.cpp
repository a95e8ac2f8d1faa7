#include "collection/tooltips/MonsterTooltip.h"
#include "engine/ui/TextField.h"
#include "foundation/events/lobby/PlayerEvents.h"
#include "lobby/social/profile/ProfilePopup.h"
#include "lobby/social/profile/RenameMessgeBox.h"
#include "online/requests/clan/MyClan.h"
#include "online/service/models/PlayerModels.h"
#include "staticdata/records/GameLogicInfo.h"
#include "tests/lobby/social/SocialTabTest.h"

#include <gmock/gmock.h>

namespace {

using Lobby::LobbyErrors;
using Lobby::Clan::Grade;
using Social::ProfilePopup;
using testing::HasSubstr;
using UI2::RenameMessgeBox;

class ProfileTest : public SocialTabTest {
protected:
    static void Open(int64_t pid) {
        Wait(1.1);
        ProfilePopup::Instance()->Show(pid);
        Wait(0.4);
    }
    // In place of the one that is shown.
    static void Tell(const Lobby::PlayerProfileModel& profile) {
        Events::Send(Events::EventAttributeType::OnPlayerProfile,
                     Events::OnPlayerProfileParam(std::make_shared<Lobby::PlayerProfileModel>(profile)));
        Wait(0.4);
    }
    int64_t LastMember() { return ClanNamed("Golden Slings").Members.back().Pid; }
    static void AskForName(const std::string& name) {
        RenameMessgeBox::Instance()->OnShow();
        Wait(0.4);
        Write("NewName", name);
        Tap("Step1/Next");
    }
};

TEST_F(ProfileTest, TheGradesDecideWhatMayBeDone) {
    StayApart(); // the grades are made up
    LogIn(Profile::Veteran);
    const int64_t other = LastMember();
    const int mine = Social::MyClan::Id();
    Open(other);
    const std::tuple<Grade, int, Grade, const char*> cases[] = {
        {Grade::Master, mine, Grade::Member, "Promote|Kick|"},
        {Grade::Master, mine, Grade::Manager, "Demote|Kick|"},
        {Grade::Manager, mine, Grade::Member, "Kick|"},
        {Grade::Manager, mine, Grade::Manager, ""},
        {Grade::Manager, mine, Grade::Master, ""},
        {Grade::Member, mine, Grade::Member, ""},
        {Grade::Master, mine + 1, Grade::Member, ""},
        {Grade::Member, 0, Grade::Member, "Invite|"}};
    for (const auto& [myGrade, clan, grade, buttons] : cases) {
        Me().MyMemberInfo->Grade = static_cast<int>(myGrade);
        Tell({.OidAccount = other, .OidClan = clan, .Grade = static_cast<int>(grade)});
        EXPECT_EQ(TextsOf("Actions"), buttons);
    }
    Tap("Actions/Invite");
    EXPECT_EQ(Notice(), "Already a member of a clan.");
}

TEST_F(ProfileTest, OnlyAKickThatWorkedLeavesThePlayerWithoutAClan) {
    LogIn(Profile::Veteran);
    Open(LastMember());
    Service().Fail(RestfulAPI::Clan::Kick, {.Code = LobbyErrors::DbError});
    Tap("Kick");
    Tap("Submit");
    PressBack();
    EXPECT_EQ(TextOf("Clan/Card/Name"), "Golden Slings");
    Tap("Kick");
    Tap("Submit");
    EXPECT_EQ(TextOf("Clan/Card/Name"), "No clan");
}

TEST_F(ProfileTest, ARefusedPromotionCanBeAskedForAgain) {
    LogIn(Profile::Veteran);
    Open(LastMember());
    Service().Fail(RestfulAPI::Clan::UpdateMember, {.Code = LobbyErrors::ManagerIsFull});
    Tap("Promote");
    EXPECT_EQ(Notice(), "The clan cannot have more managers.");
    EXPECT_EQ(TextsOf("Actions"), "Promote|Kick|");
    Tap("Promote");
    EXPECT_EQ(TextsOf("Actions"), "Demote|Kick|");
}

TEST_F(ProfileTest, ARefusalClosesIt) {
    LogIn();
    Open(987654);
    EXPECT_FALSE(ProfilePopup::IsOpen());
}

TEST_F(ProfileTest, TheNextWaitsForTheGateAndHearsNoRefusalOfTheLast) {
    LogIn(Profile::Veteran);
    for (const int64_t pid : {int64_t{987654}, Me().Pid, LastMember()})
        ProfilePopup::Instance()->Show(pid);
    Wait(0.4);
    EXPECT_TRUE(ProfilePopup::IsOpen());
    EXPECT_FALSE(IsShown("ProfilePopup/Panel/Deck"));
    Wait(1.1);
    EXPECT_TRUE(IsShown("Actions/Kick"));
    EXPECT_EQ(RequestsTo(RestfulAPI::Lobby::PlayerProfile).size(), 2u);
}

TEST_F(ProfileTest, AStrangeDeckShowsWhatItCan) {
    LogIn();
    Open(Me().Pid);
    SavePicture("ProfileOfANewPlayer");
    const auto deck = std::make_shared<Lobby::ProfileDeckInfo>();
    deck->SlotData = {{0, 908}, {2, 908}, {3, 912}, {4, 4242}, {10, 908}};
    deck->LevelData = {{908, 99}};
    Tell({.OidAccount = Me().Pid, .Country = "??", .AccountLevel = 999, .Elo = -5, .CurrentDeck = deck});
    EXPECT_THAT(TextsOf("ProfilePopup/Panel/Deck"), testing::MatchesRegex("LV.[0-9]+\\|MAX\\|LV.[0-9]\\|"));
    EXPECT_FALSE(IsShown("SeasonBest") || IsShown("GroupLeague"));
    Tap("Slot2");
    EXPECT_TRUE(UI2::MonsterTooltip::IsOpen());
}

TEST_F(ProfileTest, TheFirstNewNameIsFreeAndSentOnce) {
    Load("ui2/common:MyProfileButton");
    LogIn();
    EditRecord([](Ledger& books) { books.Me.Wallet.Jewel = 0; });
    AskForName("A name of twenty signs");
    PressBack(); // to the first step
    EXPECT_EQ(Get<Engine::TextField>("NewName")->GetText(), "A name of twent");
    Get<Engine::TextField>("NewName")->SetText("Flinger");
    Tap("Step1/Next");
    EXPECT_EQ(TextOf("ChosenName"), "Flinger");
    Write("Word", "confirm");
    PressBack(); // the keyboard
    PressBack();
    EXPECT_TRUE(IsShown("Next/Free"));
    Get<Engine::TextField>("NewName")->SetText("   ");
    Tap("Step1/Next");
    EXPECT_THAT(TextsOf("MessageBox"), HasSubstr("name"));
    PressBack();
    Get<Engine::TextField>("NewName")->SetText(" Flingmaster ");
    Tap("Step1/Next");
    Write("Word", "confir");
    EXPECT_FALSE(IsShown("Step2/Confirm"));
    Type("M");
    Service().Fail(RestfulAPI::Lobby::ChangeNick, {.Code = LobbyErrors::DbError});
    Tap("Step2/Confirm");
    Wait(1);
    Tap("Step2/Confirm");
    EXPECT_FALSE(RenameMessgeBox::IsOpen());
    EXPECT_EQ(RequestsTo(RestfulAPI::Lobby::ChangeNick).size(), 2u);
    EXPECT_EQ(TextOf("MyProfileButton/Card/Nickname"), "Flingmaster");
    StayApart(); // no battle stands behind these trophies
    Me().SetElo(77);
    EXPECT_EQ(TextOf("MyProfileButton/Card/Elo"), "77");
}

TEST_F(ProfileTest, ALaterNameNeedsItsJewels) {
    LogIn();
    EditRecord([](Ledger& books) {
        books.Me.Nickname = "Flingmaster";
        books.Me.Wallet.Jewel = books.Logic().Numerics->ChangeNicknameJewelCost - 1;
    });
    AskForName("Another");
    EXPECT_TRUE(IsShown("Next/Paid"));
    TapText("MessageBox", "To the shop");
    EXPECT_FALSE(RenameMessgeBox::IsOpen());
}

}
