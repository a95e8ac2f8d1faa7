/*
 * Plays one long story through the whole lobby: a player founds a clan, decides on applicants,
 * promotes one member, kicks another and advertises. Each step builds on the one before it, so
 * their order in the test is fixed. At the end the clan is checked in the service, in the client
 * and on screen, and once more after a restart.
 */
#include "engine/ui/RecyclingList.h"
#include "engine/ui/Text.h"
#include "online/requests/chat/ParleyChatManager.h"
#include "tests/lobby/whole/LobbyTest.h"

#include <gmock/gmock.h>

namespace {

using Lobby::Clan::Grade;
using Practice::Service::Clan;
using testing::HasSubstr;

// A player founds a clan and runs it, by presses in the whole lobby.
class MasterJourney : public LobbyTest {
protected:
    // The wait gives what the press opens time to appear, since the next tap looks for its button
    // by name at once.
    static void Tap(const std::string& name) {
        SCOPED_TRACE("Tapping " + name);
        Press(name);
        Wait(0.4);
    }
    static void Write(const std::string& field, const std::string& text) {
        Press(field);
        Type(text);
    }
    // Returns a copy, so that the caller can look at it after Edit is over without holding on to
    // the service's world.
    Clan MyClan() {
        return Service().Edit(Me().Pid, [](Ledger& books) { return *books.World.ClanOf(books.Me.Pid); });
    }
    // The first who reads so in the list.
    static void OpenAMember() {
        Wait(1); // a profile a second
        const auto list = Get<Engine::RecyclingList>("Info/Members");
        for (int row = 0; row < list->Count(); ++row)
            if (list->CellOf(row)->Find("Grade")->Get<Engine::Text>()->GetText() == "Member") {
                // The cells share one name, so the wanted one gets its own for the tap and its old
                // one back afterwards. Otherwise the next call could find two called Wanted.
                list->CellOf(row)->SetName("Wanted");
                Tap("Wanted");
                return Find("Wanted")->SetName("Cell");
            }
        FAIL() << "Nobody is a plain member";
    }
    void AwaitOnTheCard(const std::string& words) {
        AwaitChat([&] { return TextsOf("ClanInfoPopup").contains(words); });
    }

    // Ends when the chat is connected, as the steps after it work from the chat page.
    void Found() {
        GoTo(SceneName::Social);
        Wait(0.4);
        Tap("ClanApplyGuidPopup/Panel/Close");
        Tap("CreateTab");
        Write("Form/Head/Name", "Skylarks");
        Write("Form/Description", "We fling at dawn.");
        Tap("Form/Head/Emblem");
        Tap("Emblem9");
        Tap("Found");
        AwaitChat(&Social::ParleyChatManager::IsConnected);
    }
    void DecideOnTheApplicants() {
        Tap("InputBox/More");
        Tap("Menu/Buttons/JoinRequests");
        // Each decision takes its applicant off the list, so the same name then finds the next
        // one. After three the list has to be empty.
        for (const char* decision : {"Applicant/Accept", "Applicant/Accept", "Applicant/Refuse"})
            Tap(decision);
        EXPECT_TRUE(IsShown("Nobody"));
        PressBack();
    }
    // The founder and two accepted applicants make three; one is promoted and the other kicked,
    // which leaves the 2 of 2/50.
    void PromoteOneAndKickTheOther() {
        Tap("Chat/Header");
        OpenAMember();
        Tap("Promote");
        PressBack();
        // The card has to show the new grade first. Until then the promoted one still reads Member
        // and could be opened again and kicked.
        AwaitOnTheCard("Manager");
        OpenAMember();
        Tap("Kick");
        Write("Reason", "Never here");
        Tap("Submit");
        PressBack();
        AwaitOnTheCard("2/50");
    }
    static void Announce() {
        Tap("Buttons/Advertise");
        Write("Headline", "Early birds wanted");
        Write("ClanAdEditPopup/Panel/Words", "Come in.");
        Tap("Publish");
        Tap("Info/Buttons/Notice");
        Write("CreateClanNoticePopup/Panel/Message", "Six sharp");
        Tap("Submit");
        EXPECT_FALSE(IsShown("ClanInfoPopup"));
    }
    void ExpectTheClanAsItWasLeft() {
        const Clan clan = MyClan();
        EXPECT_EQ(clan.Settings.BadgeIndex, 9);
        ASSERT_EQ(clan.Members.size(), 2u);
        EXPECT_EQ(clan.Master(), Me().Pid);
        EXPECT_EQ(clan.Members[1].Grade, Grade::Manager);
        EXPECT_TRUE(clan.Applicants.empty());
        EXPECT_EQ(Me().MyClanInfo->Members.size(), 2u);
        // Looks for the beginning of the notice "Six sharp", so it also matches where the chat
        // page cuts the text short.
        EXPECT_THAT(TextsOf("Pages/Chat"), HasSubstr("Six sha"));
        Tap("BoardTab");
        EXPECT_THAT(TextsOf("Board/Ads"), testing::StartsWith("Early birds wanted|Skylarks|"));
        ExpectAgreement();
    }
};

TEST_F(MasterJourney, FromTheFoundingToTheFirstAdvertisement) {
    Hub();
    // Takes the first member out of the player's clan before the entry, because Found needs a
    // player who has none.
    EnterLobbyWith([](Ledger& books) {
        auto& members = books.World.ClanOf(books.Me.Pid)->Members;
        members.erase(members.begin());
    });
    // Read after the entry, so that the two checks below count what the journey costs: 1000 gold
    // and 20 gems in all.
    const auto before = Record().Wallet;
    Found();
    DecideOnTheApplicants();
    PromoteOneAndKickTheOther();
    Announce();
    SavePicture("Journey-Master");
    EXPECT_EQ(Record().Wallet.Gold, before.Gold - 1000);
    EXPECT_EQ(Record().Wallet.Jewel, before.Jewel - 20);
    ExpectTheClanAsItWasLeft();

    // The same checks run again after the restart, so the clan, its grades, the notice and the
    // advertisement must have outlasted it.
    RestartBoth();
    EnterLobby();
    GoTo(SceneName::Social);
    ExpectTheClanAsItWasLeft();
    EXPECT_THAT(log.Text(), testing::Not(HasSubstr("[error]")));
}

}
