/*
 * Plays taps, swipes and the back key faster than the screen answers, or against something that
 * covers it, and checks that nothing behind is reached. The tests compare Outcome before and
 * after, a line of text made of the open popups, the tab, the context, the wallet and the running
 * searches. CloseAll brings the lobby back to a known state between the cases, so each can start
 * from the same place.
 */
#include "collection/cubes/opening/CubeOpenPopup.h"
#include "foundation/events/lobby/MenuEvents.h"
#include "lobby/battletab/craft/MakeCubeMotion.h"
#include "online/service/models/AccountModels.h"
#include "online/service/models/DeckModels.h"
#include "practice/flinger/Finger.h"
#include "services/IGameManager.h"
#include "tests/lobby/whole/LobbyTest.h"
#include "tests/support/SlowPhone.h"
#include "ui/loading/LoadingWnd.h"
#include "ui/popups/BackButtonController.h"
#include "ui/popups/OpenPopups.h"

#include <fmt/format.h>

namespace {

using Common::Types::ConsumeGrade;

// Fingers that are quicker than the screen, and what covers it.
class FingerTest : public LobbyTest {
protected:
    // The order matters: the last press is answered first, since it may open the search or a
    // popup, then the search is cancelled, the popups are closed and the lobby is loaded anew.
    static void CloseAll() {
        Step(); // what was pressed last is answered
        if (IsShown("Matching"))
            Tap("Buttons/Cancel");
        ClosePopups();
        App::IGameManager::Instance()->LoadGameContext(App::GameContextType::Lobby);
        Wait(1);
    }
    // The pause has to be longer than two frames, or the wait would be negative. The last second
    // lets the answers to the taps come in before the caller looks.
    static void TapOnAt(glm::vec2 place, int taps, double pause) {
        for (int tap = 0; tap < taps; ++tap) {
            PressAt(place);
            Wait(pause - 2 * FrameSeconds);
        }
        Wait(1);
    }
    // Where the taps have led to.
    std::string Outcome() {
        // The popups are listed in the order of OpenPopups::All, so the same popups in another
        // order count as another outcome.
        std::string open;
        for (const auto& popup : UI2::OpenPopups::All())
            open += popup->Name() + " ";
        const auto& player = Record();
        // Gold, gems and searches come from the records and the service, not from the screen, so a
        // second purchase or a second search shows even where the screen looks the same.
        const size_t searches =
            Service().Edit([](Practice::Service::World& world) { return world.Searches.size(); });
        return fmt::format("{}on tab {} in context {}, {} gold, {} gems, {} searches", open,
                           int(CurrentTab()), int(App::IGameManager::Instance()->CurrentContextType()),
                           player.Wallet.Gold, player.Wallet.Jewel, searches);
    }
};

TEST_F(FingerTest, ADoubleTapLeadsWhereASingleOneDoes) {
    EnterLobby();
    Tap("Cubes/Slots/Slot3"); // from now on it shows its cube
    // Way holds the buttons that lead from the tab to the Button under test. They are tapped
    // singly, with a wait after them, and just the last one is doubled.
    const struct {
        SceneName Tab;
        std::vector<std::string> Way;
        std::string Button;
    } cases[] = {
        {SceneName::Battle, {}, "Options"},
        {SceneName::Battle, {}, "QuestButton"},
        {SceneName::Battle, {}, "RankingButton"},
        {SceneName::Battle, {}, "MailButton"},
        {SceneName::Battle, {}, "AIButton"},
        {SceneName::Battle, {}, "SingleButton"},
        {SceneName::Battle, {}, "PvPButton"},
        {SceneName::Battle, {}, "Cubes/Slots/Slot3"},
        {SceneName::Battle, {"RankingButton"}, "RankingPopup/Panel/Close"},
        {SceneName::Battle, {"Options"}, "OptionPopup/Panel/Close"},
        {SceneName::Shop, {}, "Product421/Buy"},
        {SceneName::Shop, {}, "Product201/Buy"},
    };
    for (const auto& [tab, way, button] : cases) {
        // A slow phone shows only after a second what the first tap has done.
        for (const auto& [frame, pause] : {std::pair{FrameSeconds, 0.15}, {1 / 3., 0.15}, {1 / 3., 0.9}}) {
            SCOPED_TRACE(testing::Message() << button << ", in frames of " << frame << " after " << pause);
            // Indexed by taps - 1: after[0] is what one tap leads to, after[1] what two do.
            std::string after[2];
            for (const int taps : {1, 2}) {
                CloseAll();
                GoTo(tab);
                for (const std::string& step : way)
                    Tap(step);
                if (tab == SceneName::Shop)
                    ScrollTo(button);
                Wait(1);
                // The first tap is at 0.01 seconds and the second one pause later. In frames of a
                // third of a second, a pause of 0.15 puts both (0.01 and 0.16) within the length
                // of one frame, while 0.9 puts the second at 0.91, some frames on.
                std::vector<Engine::Platform::InputEvent> events;
                for (int tap = 0; tap < taps; ++tap)
                    AddTap(events, 0.01 + tap * pause, PlaceOf(button));
                PlayFinger(frame, events);
                Wait(1);
                after[taps - 1] = Outcome();
            }
            EXPECT_EQ(after[1], after[0]);
        }
    }
}

TEST_F(FingerTest, WhoTapsOnThroughACubePressesNothingBehindIt) {
    EnterLobby();
    GoTo(SceneName::Shop);
    ScrollTo("Product201/Buy");
    // Holds the wallet too, so a tap that went through to the product and bought it would change
    // the text.
    const std::string before = Outcome();
    UI2::CubeOpenPopup::Instance()->OnSetDataDummy(
        ConsumeGrade::Silver, 100, {{920, 1, 1}, {921, 1, 2}},
        {Common::Types::MonsterGrade::Common, Common::Types::MonsterGrade::Common});
    Wait(1);
    const glm::vec2 place = PlaceOf("Product201/Buy");
    // Taps for as long as the popup is shown. The tap that closes it is one of these, and the
    // three after the loop fall on the same place just when the shop is free again.
    while (IsShown("CubeOpenPopup")) {
        PressAt(place);
        Wait(0.27);
    }
    TapOnAt(place, 3, 0.3);
    EXPECT_EQ(Outcome(), before);
}

TEST_F(FingerTest, WhatCoversTheLobbyKeepsSwipesAndTheBackKeyFromIt) {
    EnterLobby();
    const struct {
        const char* Name;
        SceneName Tab;
        std::function<void()> Open;
    } covers[] = {
        {"a popup", SceneName::Battle, [] { Press("Options"); }},
        {"the curtain", SceneName::Battle,
         [] {
             const auto curtain = Load<UI2::LoadingWnd>("ui2/common:LoadingWnd");
             curtain->Hide();
             curtain->SetON();
         }},
        {"the wait for an opponent", SceneName::Battle, [] { Press("PvPButton"); }},
        {"the roulette", SceneName::Battle,
         [] {
             Load<UI2::Lobby::Battle::MakeCubeMotion>("ui2/craft:MakeCubeMotion")
                 ->Show(ConsumeGrade::Bronze, ConsumeGrade::Gold);
         }},
        {"the choice of a card to swap", SceneName::Deck,
         [] {
             Tap("Panel/Deck/Slots/Slot3");
             Tap("Select/Swap");
         }},
        {"an opened cube", SceneName::Battle,
         [] {
             UI2::CubeOpenPopup::Instance()->OnSetDataDummy(ConsumeGrade::Silver, 100, {{920, 1, 1}},
                                                            {Common::Types::MonsterGrade::Common});
         }},
    };
    // Counts how often the back key gets through to the screen behind the cover.
    int reached = 0;
    const Engine::Action<> screen = [&] { ++reached; };
    for (const auto& [name, tab, open] : covers) {
        SCOPED_TRACE(name);
        CloseAll();
        GoTo(tab);
        // The screen's handler goes in before the cover opens, as it would for a real screen, so
        // the cover has to take the key ahead of it.
        UI2::BackButtonController::Current()->OnAddBack(screen);
        open();
        Wait(0.5);
        PressBack();
        // The exchange sets the count back to 0, so that one cover that lets the key through does
        // not fail the next ones as well.
        EXPECT_EQ(std::exchange(reached, 0), 0);
        // Taken out again before the next case, or the handlers would pile up and one press could
        // count twice.
        UI2::BackButtonController::Current()->OnRemoveBack(screen);

        // The back key may have closed the cover, so it is opened anew for the swipe.
        CloseAll();
        open();
        Wait(0.5);
        const glm::vec2 middle = PlaceOf("Frame");
        Practice::Finger::PutDown(middle);
        // Ten steps of 20 to the left, 200 in all, with a frame after each so that the tabs could
        // follow.
        for (int step = 1; step <= 10; ++step, Step())
            Practice::Finger::MoveTo(middle - glm::vec2(20.f * float(step), 0));
        Practice::Finger::Lift();
        Wait(0.5);
        EXPECT_EQ(CurrentTab(), tab);
    }
}

}
