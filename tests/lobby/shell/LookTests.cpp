/*
 * Walks through the tips, the level-up, the request for a review and the deck's advice in English
 * and Korean and saves a picture of each. Nothing is compared, so the test fails by itself just
 * where a step cannot be done.
 */
#include "lobby/deck/lessons/DeckTutorialMessage.h"
#include "lobby/shell/topbar/PlayerLevelUp.h"
#include "tests/lobby/whole/LobbyTest.h"
#include "ui/Widgets.h"

namespace {

// Nothing but pictures, to be looked at: what greets or interrupts the player, in both languages.
TEST_F(LobbyTest, WhatComesUpInTheFrameSpeaksBothLanguages) {
    for (const std::string language : {"en", "ko"}) {
        if (language == "ko")
            SpeakKorean();
        EnterLobby();
        SavePicture("Frame-" + language);
        for (const std::string tip : {"LevelTip", "GoldTip", "GemTip"}) {
            Press(tip + "/Ask");
            SavePicture(tip + '-' + language);
            // Presses beside the tip, to put it away before the next one is asked for.
            Press("TopBar/Ground");
        }
        UI2::Lobby::PlayerLevelUp::Instance()->OnShow(10);
        Wait(0.6);
        SavePicture("PlayerLevelUp-" + language);
        PressBack();

        Load("ui2/common:AppReviewPopup");
        Wait(0.4);
        SavePicture("AppReview-" + language);
        Press("Buttons/Yes");
        SavePicture("AppReview-store-" + language);
        PressBack();
        // Loaded a second time because the popup has two ways out: Yes leads to the store, No to
        // the feedback.
        Load("ui2/common:AppReviewPopup");
        Wait(0.4);
        Press("Buttons/No");
        Wait(0.4);
        SavePicture("Feedback-" + language);
        Press("FeedbackPopup/Panel/Buttons/Send");
        Wait(0.4);
        SavePicture("AppReview-thanks-" + language);
        PressBack();

        Load<UI2::Lobby::DeckTutorialMessage>("ui2/tutorial:DeckTutorialMessage")
            ->OnShowMessage(UI2::Translate("UI.Deck.UpgradeMessage"));
        // The banner gets more time than the popups before its picture is taken and it is pressed
        // away.
        Wait(1.5);
        SavePicture("DeckAdvice-" + language);
        Press("DeckTutorialMessage/Banner");
    }
}

}
