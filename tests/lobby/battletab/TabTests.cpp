/*
 * Checks the home part of the battle tab: the deck on its island, the poked summoner, the lock of
 * the button for matches and the notices about modes. The test bodies start with the tab already
 * open. They change the player's data or press something, send the event or step the frame by
 * which the tab notices, and then look at the objects by name.
 */
#include "engine/animation/Skeleton.h"
#include "engine/ui/FadeGroup.h"
#include "engine/ui/Screen.h"
#include "foundation/events/lobby/DeckEvents.h"
#include "foundation/events/lobby/MenuEvents.h"
#include "lobby/battletab/tab/ModePopups.h"
#include "online/requests/families/MissionRequests.h"
#include "tests/lobby/battletab/BattleTabTest.h"
#include "tests/support/HeardEvents.h"

using namespace UI2::Lobby::Battle;
using Events::EventAttributeType;

namespace {

TEST_F(BattleTabTest, TheDeckStandsOnItsIslandAndGrowsOnATallScreen) {
    InBothLanguages([](const std::string& language) { SavePicture("BattleTab-" + language); });
    EXPECT_EQ(Find("Home/Deck")->Child(0)->Transform.LocalScale().x, 1);

    Engine::Screen::SetSize({720, 1560});
    Engine::Screen::SetSafeArea({.Top = 70, .Bottom = 40});
    // The tab is opened again after the change of size and safe area, so that its layout is worked
    // out for the tall screen.
    OpenTab(SceneName::Battle);
    Me().Progresses.Increase("PVPWinningStreak", 3);
    Step();
    EXPECT_FLOAT_EQ(Find("Home/Deck")->Child(0)->Transform.LocalScale().x, 1.15f);
    EXPECT_TRUE(IsShown("PvPButton/Streak"));
    SavePicture("BattleTab-tall");
}

TEST_F(BattleTabTest, ThePictureFollowsTheDeck) {
    StayApart(); // the service knows nothing of this deck
    Me().DeckInfoModel->GetCurrentDeckInfo()->SlotData[1] = 4;
    // Writing into SlotData tells nobody, so the event is sent by hand. The single child
    // afterwards shows that the old picture was replaced, not covered by a second one.
    Events::Send(EventAttributeType::OnChangeDeckOk, Events::OnChangeDeckOkParam());
    EXPECT_TRUE(IsShown("DeckImageView_4"));
    EXPECT_EQ(Find("Home/Deck")->ChildCount(), 1);
}

TEST_F(BattleTabTest, APokedSummonerCalmsDownAgain) {
    const auto summoner = Find("Home/Deck")->GetFromChildren<Engine::Skeleton>();
    // One poke may leave the normal face on, so the pokes go on until it changes. The limit of 20
    // turns a summoner who does not react into a failed test instead of an endless loop.
    for (int poke = 0; poke < 20 && summoner->SkinName() == "face_normal"; ++poke)
        Press("Poke");
    EXPECT_NE(summoner->SkinName(), "face_normal");
    Wait(1.5);
    EXPECT_EQ(summoner->SkinName(), "face_normal");
    EXPECT_EQ(summoner->Playing(0), "animation");
}

TEST_F(BattleTabTest, TheButtonForMatchesIsUnlockedOnceByBothDeckLessons) {
    constexpr int upgrade = 1002, deckChange = 1103;
    HeardEvents<EventAttributeType::OnOpenPvpButton> unlocked;
    Given([](Ledger& books) {
        books.Me.Elo = books.Me.BestElo = 0;
        books.Me.Missions = {{1, true}, {2, true}, {3, true}, {4, true}, {1001, true}};
    });
    EXPECT_TRUE(IsShown("LockedBattle"));
    // Completes a lesson, then sends the event of entering the battle menu, and returns how
    // visible the button is: 0 while one of the two lessons is missing, 1 after both.
    const auto learn = [](int lesson) {
        Handler().Missions().CompleteMission({lesson});
        Step();
        Events::Send(EventAttributeType::OnChangeMenu, Events::OnChangeMenuParam(SceneName::Battle, true));
        return Get<Engine::FadeGroup>("PvPButton")->Alpha();
    };
    EXPECT_EQ(learn(upgrade), 0);
    EXPECT_EQ(learn(deckChange), 1);
    EXPECT_TRUE(IsShown("PvPButtonEffect"));
    EXPECT_FALSE(IsShown("LockedBattle"));
    // The same lesson once more: the unlocking must not be announced again, so one event is heard
    // in all.
    learn(deckChange);
    EXPECT_EQ(unlocked.Take().size(), 1u);
}

TEST_F(BattleTabTest, TheNoticesOfModesClose) {
    InBothLanguages([](const std::string& language) {
        int closings = 0;
        Load<ModeOpenPopup>("ui2/battle:ModeOpenPopup")->OnClose.Add([&closings] { ++closings; });
        Wait(0.4);
        SavePicture("ModeOpenPopup-" + language);
        ChallengeInfoPopup::Instance()->OnShow(3);
        Wait(0.4);
        EXPECT_THAT(TextOf("Panel/Count"), testing::HasSubstr("3"));
        SavePicture("ChallengeInfoPopup-" + language);
        // The challenge popup was opened later and lies on top. The first step back closes it and
        // leaves the count at 0; the second closes the notice below, which must happen before the
        // captured counter goes out of scope.
        PressBack();
        EXPECT_EQ(closings, 0);
        PressBack();
        EXPECT_EQ(closings, 1);
    });
}

}
