#include "lobby/social/ClanApplyGuidPopup.h"
#include "lobby/social/clan/RequestJoinListPopup.h"
#include "lobby/social/profile/RenameMessgeBox.h"
#include "online/player/Lessons.h"
#include "tests/lobby/social/SocialTabTest.h"

namespace {

// Walks through every screen, so that a missing text or sprite fails, and saves what it sees.
class SocialPictureTest : public SocialTabTest, public testing::WithParamInterface<std::string> {
protected:
    SocialPictureTest() {
        if (GetParam() == "Korean")
            SpeakKorean();
    }
    static void Save(const std::string& name) { SavePicture("Social" + name + GetParam()); }
    static void Back() {
        PressBack();
        Wait(0.1);
    }
};

TEST_P(SocialPictureTest, WithoutAClan) {
    OpenWithoutClan(500);
    Save("Search");
    Tap("Filters");
    Save("Filters");
    Tap("ClanDetailSearchPopup/Panel/Region/Pick");
    Save("Regions");
    Back();
    Back();
    TapText("Clans", "Iron Ricochet");
    Save("OtherClan");
    Back();
    Write("Keyword", "Atlantis");
    Tap("Search/Find");
    Save("NotFound");
    Tap("OpenBoard");
    Save("BoardPopup");
    TapText("ClanAdBoardPopup", "Beginners welcome");
    Save("Advertisement");
    Back();
    Back();
    Tap("CreateTab");
    Save("Create");
    Tap("Head/Emblem");
    Save("Emblems");
    Back();
    Social::ClanApplyGuidPopup::Instance();
    Wait(0.4);
    Save("Guide");
    Back();
    Lobby::Lessons::TellState(Lobby::Lessons::Find(1102));
    Step();
    Save("Lock");
}

TEST_P(SocialPictureTest, AsAMaster) {
    Hub();
    OpenAsMaster();
    Tap("BoardTab");
    Save("Board");
    Tap("Write");
    Save("Editor");
    Back();
    Social::RequestJoinListPopup::Show();
    Wait(0.4);
    Save("Applicants");
    Back();
    Tap("ChatTab");
    Save("Chat");
    Tap("SearchTab");
    TapText("Clans", "Golden Slings");
    Save("MyClan");
    Tap("Buttons/Settings");
    Save("Settings");
    Back();
    TapText("Info/Members", "2"); // behind the master
    Save("Profile");
    Tap("Kick");
    Save("Kick");
    Back();
    Back();
    Wait(1);
    TapText("Info/Members", Record().Nickname);
    Save("MyProfile");
    UI2::RenameMessgeBox::Instance()->OnShow();
    Wait(0.4);
    Write("NewName", "Flingmaster");
    Save("Rename");
    Tap("Step1/Next");
    Save("RenameConfirm");
}

INSTANTIATE_TEST_SUITE_P(, SocialPictureTest, testing::Values("English", "Korean"),
                         [](const auto& language) { return language.param; });

}
