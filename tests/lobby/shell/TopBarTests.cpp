/*
 * Checks the bar with level, gold and jewels, and the icons that fly to it when the player gains
 * something. EnterWith starts a test from a wallet that the service knows, and Become then changes
 * the player's numbers on this side alone, which sets the flights off. Flying counts the icons in
 * the air at a given moment, so the waits between the steps are part of what is tested. Several
 * tests hold the gains back behind a popup or a curtain and check that the old sum stays until it
 * is gone.
 */
#include "engine/device/SettingsStore.h"
#include "engine/ui/FadeGroup.h"
#include "engine/ui/Text.h"
#include "foundation/events/EventSystem.h"
#include "foundation/events/lobby/ClanWarEvents.h"
#include "foundation/events/lobby/MenuEvents.h"
#include "online/service/models/AccountModels.h"
#include "tests/lobby/whole/LobbyTest.h"
#include "tests/support/HeardEvents.h"
#include "tests/support/StepUntil.h"
#include "ui/loading/LoadingWnd.h"

#include <gmock/gmock.h>

using Events::EventAttributeType;
using Lobby::NumericPlayerInfoModel;
using testing::HasSubstr;

namespace {

class TopBarTest : public LobbyTest {
protected:
    void EnterWith(NumericPlayerInfoModel wallet) {
        EnterLobbyWith([&](Ledger& books) { books.Me.Wallet = wallet; });
        Events::Send(EventAttributeType::OnShowPrivateCDP); // the change since the first login
        // Long enough for flights from the entry to end, so the changes of a test start from a bar
        // at rest.
        Wait(2.5);
    }
    void Become(NumericPlayerInfoModel wallet) {
        // Must come before the change: the player's numbers now differ from the service's books on
        // purpose.
        StayApart(); // the service knows nothing of it
        Me().SetNumericPlayerInfo(std::make_shared<NumericPlayerInfoModel>(wallet));
    }
    static int Flying(const std::string& icon) {
        return int(std::ranges::count(Find("RewardMotion")->Children(), icon, &Engine::SceneObject::Name));
    }
};

TEST_F(TopBarTest, ShowsTheWalletAndWhatIsFull) {
    EnterWith({.Level = 5, .Exp = 420, .Gold = 1'000'000, .Jewel = 99'999});
    // Level 5 needs 600 points. With 420 of them the tip below names the missing 600 - 420 = 180.
    EXPECT_EQ(TextsOf("Row/Level"), "EXP 420/600|LV.5|");
    EXPECT_EQ(TextOf("Row/Gold"), "1000000");
    // A million in gold is marked by a colour, while 99,999 jewels, one short of the 100,000 that
    // the tip names, stay white.
    EXPECT_NE(Get<Engine::Text>("Row/Gold/Amount")->GetColour(), Engine::Colour::White);
    EXPECT_EQ(Get<Engine::Text>("Row/Jewel/Amount")->GetColour(), Engine::Colour::White);

    Press("LevelTip/Ask");
    EXPECT_THAT(TextOf("LevelTip/Bubble"), HasSubstr("180"));
    SavePicture("TopBarLevelTip");
    Press("TopBar/Ground");
    SpeakKorean();
    Press("GemTip/Ask");
    EXPECT_THAT(TextOf("GemTip/Bubble"), HasSubstr("100,000"));
    SavePicture("TopBarGemTipKorean");
}

TEST_F(TopBarTest, LeadsToTheShopAndMakesRoomForTheClan) {
    EnterLobby();
    HeardRecords<EventAttributeType::OnMoveMenu, Events::OnMoveMenuParam> moves;
    Press("Row/Jewel/More");
    EXPECT_EQ(CurrentTab(), SceneName::Shop);
    EXPECT_EQ(moves.Last().SubPageIndex, 2);
    GoTo(SceneName::Social);
    // Checked apart from each other, because a group at alpha 0 could still catch the touches
    // meant for what lies under it.
    EXPECT_EQ(Get<Engine::FadeGroup>("Safe/TopBar")->Alpha(), 0);
    EXPECT_FALSE(Get<Engine::FadeGroup>("Safe/TopBar")->BlocksTouches());
}

TEST_F(TopBarTest, GainsFlyInOneKindAfterTheOther) {
    // Both sums are odd and above 16,777,216, where a float holds only even whole numbers. An
    // amount that passed through a float could not read 20000001.
    EnterWith({.Level = 1, .Gold = 20'000'001, .Jewel = 10});
    Become({.Level = 1, .Gold = 20'000'005, .Jewel = 260});
    Wait(0.4);
    // A gain of 4 gold sends four icons; the 250 jewels come later and as ten. Until the icons
    // land the old sum is shown.
    EXPECT_EQ(Flying("GoldAni"), 4);
    EXPECT_EQ(Flying("JewelAni"), 0);
    EXPECT_EQ(TextOf("RewardMotion/Gold"), "20000001");
    Wait(0.6);
    EXPECT_EQ(Flying("JewelAni"), 10);
    SavePicture("RewardMotion");
    Wait(1.4);
    // One child is left when nothing flies, so a higher count means icons that were not removed.
    EXPECT_EQ(Find("RewardMotion")->ChildCount(), 1);
    EXPECT_EQ(TextOf("Row/Gold") + " " + TextOf("Row/Jewel"), "20000005 260");
}

TEST_F(TopBarTest, WhatABattleHasPaidFliesWhenNothingLiesOverTheLobby) {
    EnterWith({.Level = 1, .Gold = 100});
    Press("Options");
    const auto curtain = Load<UI2::LoadingWnd>("ui2/common:LoadingWnd");
    curtain->Hide();
    curtain->SetON();
    Become({.Level = 1, .Gold = 104});
    curtain->Hide();
    Wait(0.4);
    // The curtain is gone but the options popup is still open, so the gold of 104 - 100 = 4 has to
    // wait for PressBack.
    EXPECT_EQ(Flying("GoldAni"), 0);
    PressBack();
    Wait(0.8);
    EXPECT_EQ(Flying("GoldAni"), 4);
}

TEST_F(TopBarTest, TheOldSumStaysUntilAllThatGreetsThePlayerIsRead) {
    LogIn(Profile::Veteran);
    Service().Edit(Me().Pid,
                   [](Ledger& books) { books.Me.Elo = books.Me.BestElo = books.Me.BestEloInSeason = 190; });
    EnterWith({.Level = 1, .Gold = 100, .Jewel = 50});
    const auto comeFromABattle = [this](int gold) {
        Service().Edit(Me().Pid, [&](Ledger& books) {
            // The service knows one gold less than Become adds later. For 104 the lobby is entered
            // with 103 gold and 40 jewels, then the player has 104 and 45.
            books.Me.Wallet = {.Level = 1, .Gold = gold - 1, .Jewel = 40};
            books.SetElo(books.Me.Elo + 700); // a new tier
        });
        EnterLobbyBehindTheCurtain();
        Become({.Level = 1, .Gold = gold, .Jewel = 45}); // a mission is paid, too
        Wait(1.2);
        EXPECT_TRUE(IsShown("BestEloUpNoticePopup"));
        EXPECT_EQ(Flying("GoldAni") + Flying("JewelAni"), 0);
    };
    // Without this time in the store the ranking popup follows the tier popup. It is not removed
    // before the second battle, where one PressBack is enough.
    Engine::SettingsStore::Shared().Remove("LastShowGroupLeaguePopupTime");
    comeFromABattle(104);
    // Jewels fell from 50 to 40 and this shows at once, while the gains, gold up to 104 and jewels
    // up to 45, are held back.
    EXPECT_EQ(TextOf("Row/Gold") + " " + TextOf("Row/Jewel"), "100 40");
    SavePicture("NewTierBeforeTheGold");
    PressBack();
    Wait(0.8);
    EXPECT_TRUE(IsShown("RankingPopup")); // which waits for the others, too
    EXPECT_EQ(Flying("GoldAni"), 0);
    PressBack();
    Wait(0.8);
    EXPECT_EQ(Flying("GoldAni"), 4);
    Wait(2);
    EXPECT_EQ(TextOf("Row/Gold"), "104");

    comeFromABattle(108);
    // This gain flies although the tier popup is open, and it starts at the 104 still shown, so
    // the battle's four gold go with it. Nothing may be left to fly after PressBack.
    Become({.Level = 1, .Gold = 110, .Jewel = 45}); // the gold of a cube takes the rest along
    Wait(0.2);
    EXPECT_EQ(TextOf("RewardMotion/Gold"), "104");
    Wait(2);
    PressBack();
    Wait(0.8);
    EXPECT_EQ(Flying("GoldAni"), 0);
    EXPECT_EQ(TextOf("Row/Gold"), "110");
}

TEST_F(TopBarTest, JewelsThatComeWhileABattlesGoldBurstsFlyOnceWithTheBattlesOwn) {
    EnterWith({.Level = 1, .Gold = 100, .Jewel = 50});
    Service().Edit(Me().Pid, [](Ledger& books) { books.Me.Wallet = {.Level = 1, .Gold = 104, .Jewel = 54}; });
    EnterLobbyBehindTheCurtain();
    // The second change must fall into the flight of the gold, before the jewels have their turn.
    StepUntil([] { return Flying("GoldAni") > 0; });
    Become({.Level = 1, .Gold = 104, .Jewel = 56});
    Wait(0.8);
    // 56 - 50 = 6 in one flight, not the battle's 4 with the other 2 on their own.
    EXPECT_EQ(Flying("JewelAni"), 6);
}

TEST_F(TopBarTest, ChangesThatOvertakeEachOtherEndAtWhatThePlayerHas) {
    EnterWith({.Level = 1, .Gold = 100, .Jewel = 100});
    Become({.Level = 1, .Gold = 101, .Jewel = 200});
    Wait(0.2);
    // Arrives while the first gain is still on its way, and the third follows without a wait.
    // Jewels go from 100 to 200 and down to 50, and the last values must win.
    Become({.Level = 1, .Gold = 101, .Jewel = 50});
    Become({.Level = 1, .Gold = 300, .Jewel = 50});
    Wait(2.5);
    EXPECT_EQ(TextOf("Row/Gold") + " " + TextOf("Row/Jewel"), "300 50");
}

TEST_F(TopBarTest, ExperienceWaitsForItsPopupAndEvenALittleAnnouncesTheLevel) {
    EnterWith({.Level = 9, .Exp = 4'998});
    EnterLobby();
    Become({.Level = 10, .Exp = 5'001});
    // 40 clan points from before and 3 new ones. Neither they nor the experience may move until
    // OnShowPrivateCDP is sent.
    Events::Send(EventAttributeType::OnChangeCDP, Events::OnChangeCDPParam(40, 3));
    Wait(1);
    EXPECT_EQ(TextsOf("Row/Level"), "EXP 4998/5000|LV.9|");

    Events::Send(EventAttributeType::OnShowPrivateCDP);
    Wait(1.3);
    // The gain is just 5,001 - 4,998 = 3 points, yet ten icons fly for it. The clan points send
    // one icon each, and their counter stays at 40 until they land.
    EXPECT_EQ(Flying("XpAni"), 10);
    EXPECT_EQ(Flying("ClanPointAni"), 3);
    EXPECT_EQ(TextOf("Box/Counter/Amount"), "40");
    SavePicture("RewardMotionExperience");
    Wait(0.9);
    EXPECT_EQ(TextOf("Box/Counter/Amount"), "43");
    EXPECT_EQ(TextOf("PlayerLevelUp/Stage/Shield"), "10");
    SavePicture("PlayerLevelUp");
    Press("PlayerLevelUp/Stage/OK");
    Wait(2.5);
    EXPECT_EQ(TextsOf("Row/Level"), "MAX|LV.10|");
    EXPECT_FALSE(IsShown("PlayerLevelUp") || IsShown("ClanDeckPointBox"));

    // Sent again with nothing new to show, the event must not repeat the flight.
    Events::Send(EventAttributeType::OnShowPrivateCDP);
    EXPECT_EQ(Find("RewardMotion")->ChildCount(), 1);
}

}
