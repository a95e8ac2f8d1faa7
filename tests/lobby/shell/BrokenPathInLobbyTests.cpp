/*
 * Makes chosen requests of the lobby fail or come late and checks what the player sees of it: one
 * line in a SystemMessage, a box of the popup's own, or nothing. Each test sets the failure on the
 * practice service and then goes through the lobby by presses and waits. The waits lie on both
 * sides of the moment when a message is due, so a change to that delay in the client shows up
 * here.
 */
#include "engine/Frame.h"
#include "lobby/social/clan/ClanInfoPopup.h"
#include "lobby/social/profile/ProfilePopup.h"
#include "online/requests/families/ShopRequests.h"
#include "practice/flinger/Finger.h"
#include "tests/lobby/whole/LobbyTest.h"
#include "ui/loading/Cover.h"

namespace {

namespace Path = RestfulAPI::Lobby;

using BrokenPathInLobbyTest = LobbyTest;

TEST_F(BrokenPathInLobbyTest, WhatCannotBeDoneIsToldOfInOneLine) {
    // Set once before the loops; Always keeps the failure in force for both languages and both
    // screens.
    Service().Fail(Path::ReceiveVipGift, {.Status = 403}, Practice::LobbyService::Always);
    for (const std::string language : {"en", "ko"}) {
        if (language == "ko")
            SpeakKorean();
        EnterLobby();
        for (const std::string popup : {"", "RankingButton"}) {
            if (!popup.empty())
                Press(popup);
            Wait(1);
            Handler().Shop().ReceiveVipGift();
            // Nothing may show after 4.9 seconds and the line must be there after 5.4, so the
            // message is due in the half second between.
            Wait(4.9);
            EXPECT_FALSE(IsShown("SystemMessage"));
            Wait(0.5);
            EXPECT_TRUE(IsShown("SystemMessage"));
            EXPECT_FALSE(UI2::IsScreenCovered());
            SavePicture("NotNow" + popup + '-' + language);
        }
    }
}

TEST_F(BrokenPathInLobbyTest, WhoLooksForAListThatDoesNotComeIsToldSo) {
    const struct {
        const char *Path, *Button, *Tab;
    } lists[] = {{Path::News, "MailButton", "NewsTab"}, {Path::ReplayMyList, "TVButton", "MyTab"}};
    for (const auto& [path, button, tab] : lists) {
        SCOPED_TRACE(path);
        Service().Fail(path, {.Status = 500}, Practice::LobbyService::Always);
        EnterLobby();
        Press(button);
        Wait(1);
        Press(tab);
        Wait(3);
        // The list gets its time first: no message 3 seconds after the tab is pressed, but one
        // after 6.
        EXPECT_FALSE(IsShown("SystemMessage"));
        Wait(3);
        EXPECT_TRUE(IsShown("SystemMessage"));
    }
}

TEST_F(BrokenPathInLobbyTest, NobodyIsToldOfAListThatTheyDoNotLookAt) {
    for (const char* path : {RestfulAPI::Clan::AllList, RestfulAPI::Clan::TrophyRankList})
        Service().Fail(path, {.Status = 500}, Practice::LobbyService::Always);
    EnterLobby();
    Press("RankingButton");
    // Looks once a second instead of once at the end, since a message that came and went within
    // the 15 seconds would be missed otherwise.
    for (int second = 0; second < 15; ++second) {
        Wait(1);
        EXPECT_FALSE(IsShown("SystemMessage"));
    }
}

TEST_F(BrokenPathInLobbyTest, AScreenThatClosesForWantOfItsAnswerIsToldOfOnce) {
    EnterLobby();
    // Set after the entry, so that the entry itself still gets its answers.
    for (const char* path : {Path::PlayerProfile, RestfulAPI::Clan::ClanInfo})
        Service().Fail(path, {.Status = 500}, Practice::LobbyService::Always);
    Press("RankingButton");
    Wait(1);
    Social::ProfilePopup::Instance()->Show(Me().Pid);
    Wait(5.4);
    EXPECT_FALSE(Social::ProfilePopup::IsOpen());
    EXPECT_TRUE(IsShown("SystemMessage"));
    // Gives the profile's line time to go; if it still stood, the last check would take it for a
    // second message.
    Wait(5);
    Social::ClanInfoPopup::Instance()->OnShow(116); // has a box of its own for that
    Wait(5.4);
    EXPECT_FALSE(Social::ClanInfoPopup::IsOpen());
    EXPECT_TRUE(IsShown("MessageBox"));
    EXPECT_FALSE(IsShown("SystemMessage"));
}

TEST_F(BrokenPathInLobbyTest, TheSecondTapOfASlowFramePressesNothing) {
    EnterLobbyWith(PrepareToCraft);
    Service().AnswerLate(1);
    // No Wait or Step stands between the two taps. The first has to cover the screen, and the
    // second must then not open the quests.
    for (const char* button : {"Cubes/Slots/Slot1", "QuestButton"}) {
        Practice::Finger::PutDown(PlaceOf(button));
        Practice::Finger::Lift();
    }
    for (int frames = 0; frames < 6; ++frames)
        Engine::Step(0.2);
    EXPECT_TRUE(UI2::IsScreenCovered());
    EXPECT_FALSE(IsShown("QuestPopup"));
    // Without the delay the cover has to lift within a second, which shows that it was waiting for
    // an answer and had not got stuck.
    Service().AnswerLate(0);
    Wait(1);
    EXPECT_FALSE(UI2::IsScreenCovered());
}

}
