/*
 * Upgrades cards from their tooltips and checks both the texts on the screen and the levels and
 * wallet in the service's record. For monsters OpenWith writes gold, jewels and copies into that
 * record and then opens the tooltip, and Answer presses a button and gives the reply time to
 * arrive. The tests of the popups skip the upgrade: they pass the new level and the copies left
 * straight to OnShow and touch their way to the OK button.
 */
#include "collection/levelup/MonsterLevelUp.h"
#include "collection/levelup/NewMonsterOrDisk.h"
#include "collection/levelup/OpenSummonerSkillPopup.h"
#include "collection/levelup/SkillLevelUp.h"
#include "collection/tooltips/MonsterTooltip.h"
#include "collection/tooltips/SummonerTooltip.h"
#include "engine/ui/Button.h"
#include "engine/ui/ScrollArea.h"
#include "online/service/web/RestfulAPI.h"
#include "staticdata/records/battle/ActorInfo.h"
#include "tests/collection/CollectionTest.h"
#include "tests/support/HeardEvents.h"

#include <gmock/gmock.h>

using Event = Events::EventAttributeType;
using testing::HasSubstr;
using UI2::MonsterTooltip;

namespace {

class LevelUp : public CollectionTest {
protected:
    static constexpr int WishingStars = 90013; // has the most lines

    // Card 908 costs 1000 gold and 100 copies at level 6.
    void OpenWith(int gold, int jewels, int copies) {
        // The record is changed before the tooltip opens, so that the page starts from these
        // numbers. The card's level stays the veteran's 6.
        EditRecord([&](Ledger& books) {
            books.Me.Wallet.Gold = gold;
            books.Me.Wallet.Jewel = jewels;
            books.Me.Cards[Common908].Count = copies;
        });
        MonsterTooltip::Instance()->OnShow(Common908);
        Wait(0.4);
    }
    static void Answer(const std::string& button) {
        Press(button);
        Wait(0.4);
    }
    // Read from the table, so the expected texts follow the data when the card is rebalanced.
    static int Hp(int level) { return Tables().ActorTable().Get({Common908, level})->Hp; }
};

TEST_F(LevelUp, AnUpgradeRefreshesTheTooltipInPlace) {
    // Exactly the price, so the upgrade leaves neither gold nor copies and the gauge starts at 0
    // of 200.
    OpenWith(1000, 0, 100);
    Answer("Upgrade");
    EXPECT_EQ(Record().Cards[Common908].Level, 7);
    EXPECT_EQ(TextsOf("Head/Gauge"), "LV.7|0 / 200|");
    EXPECT_THAT(TextsOf("Numbers"), HasSubstr("Health|" + std::to_string(Hp(7)) + "|"));
    // Gold is now 0 as well, yet the message asks for cards: missing copies are reported before
    // missing gold.
    Answer("Upgrade");
    EXPECT_EQ(TextOf("SystemMessage"), "Cards still needed: 200");

    // A page opened afresh serves as the measure: any line that the refresh in place forgot would
    // differ here.
    const std::string page = TextsOf("MonsterTooltip");
    MonsterTooltip::Instance()->Close();
    MonsterTooltip::Instance()->OnShow(Common908);
    Wait(0.4);
    EXPECT_EQ(TextsOf("MonsterTooltip"), page);
}

TEST_F(LevelUp, MissingGoldIsPaidInJewelsRoundedUp) {
    // The price of 1000 leaves 21 gold to buy. That costs 2 jewels, all that the wallet holds, so
    // it ends at 0.
    OpenWith(979, 2, 100);
    Answer("Upgrade");
    EXPECT_EQ(TextsOf("Prices"), "2|");
    SavePicture("LevelUpBuyBox");
    Answer("Prices/Price");
    EXPECT_FALSE(IsShown("BuyMessageBox"));
    EXPECT_EQ(Record().Cards[Common908].Level, 7);
    EXPECT_EQ(Record().Wallet.Jewel, 0);
}

TEST_F(LevelUp, MissingJewelsLeadToTheShop) {
    // One jewel too few for the 1000 gold that are missing. Accepting the price leads to a further
    // box, whose button sends the player to the shop, and nothing is upgraded.
    OpenWith(0, 49, 100);
    HeardEvents<Event::OnMoveMenu> heard;
    Answer("Upgrade");
    Answer("Prices/Price");
    Answer("Buttons/Element");
    EXPECT_EQ(heard.Take().size(), 1u);
    EXPECT_FALSE(IsShown("Panel"));
    EXPECT_EQ(Record().Cards[Common908].Level, 6);
}

TEST_F(LevelUp, ASummonersSkillTakesOnePutAtATimeAndOutlivesARefusal) {
    const char* path = RestfulAPI::Lobby::SummonerSkillLevelUp;
    EditRecord([](Ledger& books) { books.Me.Cards[WizardsSkill] = {WizardsSkill, 2, 0}; });
    UI2::SummonerTooltip::Instance()->OnShow(Wizard);
    Wait(0.4);
    Press("More/Button");
    Wait(0.4);
    EXPECT_GT(Get<Engine::ScrollArea>("Scroll")->Offset().y, 0);
    // Only the first request is refused. Its gauge stays at 0 of 2, the second put makes it 1 of
    // 2, and the third completes level 3.
    Service().Fail(path, {.Code = decltype(Lobby::DefaultResponseModel::ErrorCode)::NoRecord});
    for (const char* gauge : {"LV.2|0 / 2|", "LV.2|1 / 2|", "LV.3|0 / 2|"}) {
        // Both clicks come before the answer, and the second must be ignored: the three rounds
        // make three requests, not six. The refusal must also free the button again for the next
        // round.
        Get<Engine::Button>("Upgrade")->Click();
        Get<Engine::Button>("Upgrade")->Click();
        AwaitAnswers();
        EXPECT_EQ(TextsOf("Head/Gauge"), gauge);
    }
    EXPECT_EQ(RequestsTo(path).size(), 3u);
    Wait(0.4);
    EXPECT_EQ(Get<Engine::ScrollArea>("Scroll")->Offset().y, 0);
}

TEST_F(LevelUp, ThePopupCountsUpToTheNewNumbersAndEachTouchSkipsAStep) {
    HeardEvents<Event::OnShowPrivateCDP> heard;
    // Gets the state after the upgrade and works back to the one before: the 20 copies left and
    // the 100 spent give 120/100 at level 6.
    UI2::MonsterLevelUp::Instance()->OnShow(Common908, 7, 20);
    EXPECT_EQ(TextsOf("Gauge"), "LV.6|120/100|");
    PressAt({10, 10});
    EXPECT_EQ(TextsOf("Gauge"), "LV.7|20/200|");
    PressAt({10, 10});
    PressAt({10, 10});
    EXPECT_EQ(TextOf("Gain"), "+" + std::to_string(Hp(7) - Hp(6)));
    EXPECT_FALSE(IsShown("OK"));
    // Without further touches the remaining steps run by themselves until OK appears.
    Wait(8);
    Press("OK");
    EXPECT_FALSE(UI2::MonsterLevelUp::IsOpen());
    EXPECT_EQ(heard.Take().size(), 1u);
}

TEST_F(LevelUp, EveryCardsPopupEndsWithItsButton) {
    for (const auto& card : Catalogue().ElementList) {
        // The empty skill and the summoners have no popup of their own to show here.
        if (card->Id == EmptySkill || Catalogue().GetSummoner(card->Id))
            continue;
        if (Catalogue().GetMonster(card->Id))
            UI2::MonsterLevelUp::Instance()->OnShow(card->Id, 10, 0);
        else
            UI2::SkillLevelUp::Instance()->OnShow(card->Id, 10, 0);
        // Touches skip ahead to the button; the limit of 20 ends the loop if it never comes.
        for (int touch = 0; touch < 20 && !IsShown("OK"); ++touch)
            PressAt({10, 10});
        ASSERT_TRUE(IsShown("OK") && IsShown("Max")) << card->Id;
        // A doubled plus would mean that a sign was put before a gain that already carries one.
        EXPECT_THAT(TextsOf("Gains"), testing::Not(HasSubstr("++"))) << card->Id;
        PressBack();
    }
}

TEST_F(LevelUp, AGainThatCannotBeReadIsNoGain) {
    // From level 2 to 3 the blocked damage goes from 15.6 % to 16.2 %, and both read 16 in whole
    // numbers. The line would show no gain, so it is left out, while the healing stays.
    UI2::SkillLevelUp::Instance()->OnShow(FizzyTonic, 3, 0);
    for (int touch = 0; touch < 20 && !IsShown("OK"); ++touch)
        PressAt({10, 10});
    EXPECT_THAT(TextsOf("Gains"), testing::StartsWith("Healing|"));
    EXPECT_THAT(TextsOf("Gains"), testing::Not(HasSubstr("Damage blocked")));
}

TEST_F(LevelUp, ANewCardNamesItsGradeAndKind) {
    const auto popup = UI2::NewMonsterOrDisk::Instance();
    int closed = 0;
    popup->OnClose.Add([&] { ++closed; });
    // No card has this id, so nothing may open. It may not report a closing either, as the count
    // at the end is 1.
    popup->OnShow(7777);
    EXPECT_FALSE(IsShown("Icon") || IsShown("Block"));
    popup->OnShow(Legendary917);
    EXPECT_EQ(TextOf("Grade"), "Legendary Monster");
    EXPECT_TRUE(IsShown("Legendary") && !IsShown("Epic"));
    PressBack();
    EXPECT_EQ(closed, 1);
}

TEST_F(LevelUp, Pictures) {
    InBothLanguages([](const std::string& ending) {
        // The wait lets the popup count to its end before the picture, and PressBack clears the
        // screen for the next one.
        const auto save = [&](const char* name, double seconds) {
            Wait(seconds);
            SavePicture(name + ending);
            PressBack();
        };
        UI2::MonsterLevelUp::Instance()->OnShow(Legendary917, 7, 2);
        save("LevelUpMonster", 9);
        // The Korean round takes the skill with the most lines, to show the popup at its fullest.
        UI2::SkillLevelUp::Instance()->OnShow(ending.empty() ? WizardsSkill : WishingStars, 3, 0);
        save("LevelUpSkill", 8);
        UI2::NewMonsterOrDisk::Instance()->OnShow(Epic919);
        save("LevelUpNewCard", 0.4);
        UI2::OpenSummonerSkillPopup::Instance()->OnShow();
        save("LevelUpSummonerSkills", 0.4);
    });
}

}
