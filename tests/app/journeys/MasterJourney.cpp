/*
 * Has a player found a clan, take in applicants, promote one member, dismiss another and
 * advertise. The veteran's own clan must be left first, as founding starts from a player without
 * one. Changes that reach the screen through the chat are awaited with WaitUntil, at the pace of
 * the real clock. The finished clan is checked once in the running app and again after a restart,
 * against both the service's record and the client.
 */
#include "engine/ui/RecyclingList.h"
#include "engine/ui/Text.h"
#include "online/requests/chat/ParleyChatManager.h"
#include "tests/app/journeys/JourneyTest.h"

namespace {

using Lobby::Clan::Grade;
using Practice::Service::Clan;
using Practice::Service::Ledger;
using testing::HasSubstr;

// A player founds a clan and runs it.
class MasterJourney : public JourneyTest {
protected:
    static void Write(const std::string& field, const std::string& text) {
        Tap(field);
        Type(text);
    }
    // A copy of the clan. The result of ClanOf is used unchecked, so the player must be in one.
    Clan MyClan() {
        return lobby->Edit(Me().Pid, [](Ledger& books) { return *books.World.ClanOf(books.Me.Pid); });
    }
    void EnterWithoutAClan() {
        EnterAsVeteran();
        lobby->Edit(Me().Pid, [](Ledger& books) {
            auto& members = books.World.ClanOf(books.Me.Pid)->Members;
            // Takes the player out by removing the first member, and so relies on the player
            // standing first in the list.
            members.erase(members.begin());
        });
        StartBoth();
        GoToTheClans();
    }

    static Engine::Ref<Engine::SceneObject> FindAMember() {
        const auto list = Get<Engine::RecyclingList>("Info/Members");
        for (int row = 0; row < list->Count(); ++row)
            if (const auto cell = list->CellOf(row))
                if (cell->Find("Grade")->Get<Engine::Text>()->GetText() == "Member")
                    return cell;
        return nullptr;
    }
    static void OpenAMember() {
        // The member is looked up again after the wait, so that the tap gets a cell that is there
        // now.
        WaitUntil([] { return bool(FindAMember()); });
        Tap(FindAMember());
    }
    static void AwaitOnTheCard(const std::string& words) {
        WaitUntil([&] { return TextsOf("ClanInfoPopup").contains(words); });
    }

    static void Found() {
        Tap("ClanApplyGuidPopup/Panel/Close");
        Tap("CreateTab");
        Write("Form/Head/Name", "Skylarks");
        Write("Form/Description", "We fling at dawn.");
        Tap("Form/Head/Emblem");
        Tap("Emblem9");
        Tap("Found");
        WaitUntil(&Social::ParleyChatManager::IsConnected);
    }
    static void DecideOnTheApplicants() {
        Tap("InputBox/More");
        Tap("Menu/Buttons/JoinRequests");
        // Each decision removes its applicant and the next one takes the same name. With two
        // accepted the clan has three members, and "Nobody" shows that none is left to decide on.
        for (const char* decision : {"Applicant/Accept", "Applicant/Accept", "Applicant/Refuse"})
            Tap(decision);
        WaitFor("Nobody");
        PressBack();
    }
    static void PromoteOneAndKickTheOther() {
        Tap("Chat/Header");
        OpenAMember();
        Tap("Promote");
        PressBack();
        // The card must show the new grade before the next member is opened. Until then the one
        // just promoted could still be found as a plain member and be kicked.
        AwaitOnTheCard("Manager");
        OpenAMember();
        Tap("Kick");
        Write("Reason", "Never here");
        Tap("Submit");
        PressBack();
        // Three members less the one kicked.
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
        StepUntil([] { return !IsShown("ClanInfoPopup"); });
    }
    void ExpectTheClanAsItWasLeft() {
        const Clan clan = MyClan();
        EXPECT_EQ(clan.Settings.BadgeIndex, 9);
        ASSERT_EQ(clan.Members.size(), 2u);
        EXPECT_EQ(clan.Master(), Me().Pid);
        EXPECT_EQ(clan.Members[1].Grade, Grade::Manager);
        EXPECT_TRUE(clan.Applicants.empty());
        EXPECT_EQ(Me().MyClanInfo->Members.size(), 2u);
        // Only the beginning of the notice is looked for, so it is found even where the page cuts
        // it short.
        WaitUntil([] { return TextsOf("Pages/Chat").contains("Six sha"); });
        Tap("BoardTab");
        WaitFor("Board/Ads");
        EXPECT_THAT(TextsOf("Board/Ads"), testing::StartsWith("Early birds wanted|Skylarks|"));
    }
};

TEST_F(MasterJourney, FromTheFoundingToTheFirstAdvertisement) {
    EnterWithoutAClan();
    // Taken before the founding, so the 1000 gold and 20 jewels below are the price of everything
    // up to the advertisement.
    const auto before = Record().Wallet;
    Found();
    DecideOnTheApplicants();
    PromoteOneAndKickTheOther();
    Announce();
    Snapshot("Master");
    EXPECT_EQ(Record().Wallet.Gold, before.Gold - 1000);
    EXPECT_EQ(Record().Wallet.Jewel, before.Jewel - 20);
    ExpectTheClanAsItWasLeft();

    ExpectAgreementAcrossARestart();
    GoToTheClans();
    ExpectTheClanAsItWasLeft();
    log.ExpectNoErrorsBut({});
}

}
