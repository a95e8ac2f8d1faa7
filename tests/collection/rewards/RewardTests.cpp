/*
 * Builds the reward lists, cells, boxes and popups from their assets, feeds them amounts, cards
 * and cubes, and compares the texts and parts that then stand on the screen. Results are read back
 * through names in the scene, so old cells and pages are cleared away before the same names are
 * looked up again. The player's gold runs alongside: gold for surplus cards is first announced as
 * unseen, stays out of Gold(), and is added once the surplus has been shown.
 */
#include "collection/rewards/BuyMessageBox.h"
#include "collection/rewards/ExpeditionRewardPopup.h"
#include "collection/rewards/LimitReward.h"
#include "collection/rewards/RewardList.h"
#include "collection/rewards/choice/ProductCardSelectPopup.h"
#include "collection/rewards/simple/RewardList.h"
#include "engine/ui/Button.h"
#include "online/player/LobbyModel.h"
#include "staticdata/records/lobby/MailTemplateInfo.h"
#include "staticdata/records/lobby/OrbInfo.h"
#include "staticdata/records/mission/MissionRewardInfo.h"
#include "tests/collection/CollectionTest.h"

using Common::StaticData::Mission::MissionRewardInfo;
using Common::Types::ConsumeGrade;
using Common::Types::CubeType;
using Common::Types::MonsterGrade;
using Engine::Ref;
using RewardType = UI2::RewardElement::RewardType;

namespace {

class RewardTest : public CollectionTest {
protected:
    RewardTest() { StayApart(); } // no service has granted these rewards

    // EpicExchange is the gold for one surplus copy of Epic919, so two surplus copies have to read
    // 800 and three 1200.
    static constexpr int LessonsCube = 1, ClanWarCube = 121, LeagueCube = 31, EpicExchange = 400;

    static Ref<UI2::RewardList> NewList() { return Load<UI2::RewardList>("ui2/common:RewardList"); }
};

TEST_F(RewardTest, EveryKindOfRewardHasItsCell) {
    InBothLanguages([&](const std::string& ending) {
        const auto page = Build(R"(<Object name="Page" fill="parent"><Picture color="@Paper"/>
            <Use asset="RewardList" position="0 200"/><Use asset="SimpleRewardList" position="0 -400"/>
            <Use asset="TierPanel" position="0 -540"/></Object>)");
        const auto list = page->GetFromChildren<UI2::RewardList>();
        list->OnSetData(12500, 30, 12, 5, 8);
        list->OnSetCubeData({.Grade = ConsumeGrade::Gold, .Level = 3, .Count = 2});
        list->OnSetCubeData({.Type = CubeType::Fixed, .FixedCubeId = ClanWarCube, .IsPreviewed = true});
        list->OnSetCubeData(
            {.Type = CubeType::Fixed, .FixedCubeId = LeagueCube, .GroupLeagueTier = 2, .IsPreviewed = true});
        list->OnSetPellixReward(Common908, 150, 0);
        list->OnSetPellixReward(Epic919, 3, 2);
        list->OnSetPellixReward(PartyPopper, 12, 0);
        list->OnSetPellixReward(Legendary917, 1, 0);
        list->OnSetCardBackPlate(2, MonsterGrade::Epic, true, 14, 0, true);
        list->OnSetSeperator();
        list->OnSetPaybackJewel(50);
        list->OnSetCubePice(7)->OnComplete(true);
        Common::StaticData::Mail::MailTemplateRewardInfo mail{.Gold = 2500, .Jewel = 20};
        // Level 99 has to come out as "Arena 6" below, so a level that is too high is capped and
        // not printed as it is.
        mail.CubeList = {{.FixedCubeId = ClanWarCube, .CubeGrade = ConsumeGrade::Bronze, .CubeLevel = 99}};
        page->GetFromChildren<UI::Common::Rewards::RewardList>()->OnSetData(&mail);
        Wait(0.6);
        SavePicture("Rewards" + ending);
        // The expected texts are English, so they are compared only in the pass with the empty
        // ending; the other pass just saves its picture.
        if (ending.empty()) {
            // TextsOf closes each text with a bar, so an empty text shows as a doubled bar. Only
            // the start of the grid is compared: the five amounts, then ×2 and Arena 3 of the gold
            // cube. The card, back plate and price cells behind it are left to the picture.
            EXPECT_TRUE(TextsOf("Grid").starts_with("|12500||30||+12||5||8|×2|Arena 3||Arena 1|"))
                << TextsOf("Grid");
            EXPECT_EQ(TextsOf("SimpleRewardList"), "2500|20|Arena 6|");
            EXPECT_TRUE(IsShown("ClanWar") && IsShown("League") && IsShown("Cube/Badge"));
        }
        // Otherwise the page of the second language would stand beside this one, and a lookup such
        // as "Grid" could meet the old cells.
        Engine::SceneObject::Destroy(page);
    });
}

TEST_F(RewardTest, ALimitIsExplainedInItsBubble) {
    const auto page =
        Build(R"(<Object fill="parent"><Picture color="@Paper"/><Use asset="LimitReward"/></Object>)");
    const auto line = page->GetFromChildren<UI2::LimitReward>();
    line->OnShow("Gold today: 300 / 300", "More gold can be won tomorrow.");
    EXPECT_EQ(TextsOf("LimitReward"), "Gold today: 300 / 300|?|");
    Press("LimitReward/Button");
    Step();
    EXPECT_EQ(TextOf("Bubble"), "More gold can be won tomorrow.");
    SavePicture("RewardsLimit");
    // A tap in the corner, away from the bubble, has to close it.
    PressAt({10, 10});
    EXPECT_FALSE(IsShown("Bubble"));
}

TEST_F(RewardTest, TheStackGrowsWithTheNumberOfCards) {
    const auto list = NewList();
    // The shapes are counted by adding up three bools: 150 copies show all three, 12 show two, 9
    // show one and 0 none.
    for (const auto& [count, shapes] :
         {std::pair(150, 3), std::pair(12, 2), std::pair(9, 1), std::pair(0, 0)}) {
        list->RecycleAll();
        list->OnSetPellixReward(Common908, count, 0);
        EXPECT_EQ(IsShown("Front") + IsShown("Second") + IsShown("Third"), shapes) << count;
    }
    // Four rounds added one reward each, yet one is left: RecycleAll empties the list, and the
    // last round made its entry even for a count of 0.
    EXPECT_EQ(list->RewardAllList().size(), 1u);
    list->OnReset();
    list->OnSetPellixReward(4711, 1, 0); // no such card
    EXPECT_EQ(Find("Grid")->ChildCount(), 0);
}

TEST_F(RewardTest, SurplusCardsArePaidOnceEvenIfTheListIsGone) {
    const int before = Gold();
    // 1200 gold is announced but not yet in the purse: enough for the two surplus copies of the
    // first call and the one of the second.
    Lobby::Belongings::AddUnseenGold(3 * EpicExchange, {});
    const auto list = NewList();
    // The arguments are 3 copies that are kept and 2 that are surplus, which read as ×5 in all,
    // over ×2, and 2 * 400 = 800 gold.
    list->OnSetPellixReward(Epic919, 3, 2);
    Wait(0.1);
    // The payment falls between 0.1 and 0.3 seconds after the cell is set, so the purse is read on
    // both sides of it.
    EXPECT_EQ(Gold(), before);
    Wait(0.2);
    EXPECT_EQ(TextsOf("Grid"), "×5|over ×2|800|");
    EXPECT_EQ(Gold(), before + 2 * EpicExchange);

    list->OnSetPellixReward(Epic919, 0, 1);
    // The list goes before its last 400 gold has been paid, so the payment must not depend on the
    // cell being alive.
    Engine::SceneObject::Destroy(&list->Owner());
    Wait(1);
    // The sum is exactly the 1200 announced: the 800 from before are not paid again and the last
    // 400 are not lost.
    EXPECT_EQ(Gold(), before + 3 * EpicExchange);
}

TEST_F(RewardTest, ACellThatIsUsedAgainForgetsItsCube) {
    const auto list = NewList();
    MissionRewardInfo reward;
    reward.CubeCount = 1;
    reward.CubeGrade = ConsumeGrade::Silver;
    reward.CubeLevel = 99;
    list->OnSetData(&reward, false, true);
    // Kept to compare with the second use. A cell that scaled its icon from the current value each
    // time, and not from the original one, would drift away from it.
    const glm::vec3 scale = Find("Art/Icon")->Transform.LocalScale();
    Step();
    Press("Grid/Cube");
    // The two texts are joined without a bar: "Silver Cube" and "Arena 6", again the cap for level
    // 99.
    EXPECT_EQ(TextOf("Stage/Name") + TextOf("Stage/Level"), "Silver CubeArena 6");
    PressBack();

    list->RecycleAll();
    // Only the last argument differs from the first use. With false, pressing the cube must open
    // nothing, so what the first use attached to the cell has to be gone.
    list->OnSetData(&reward, false, false);
    EXPECT_EQ(Find("Art/Icon")->Transform.LocalScale(), scale);
    Step();
    Press("Grid/Cube");
    EXPECT_FALSE(IsShown("CubeTooltip"));
}

TEST_F(RewardTest, AFixedCubeWithoutALookShowsItsFirstCard) {
    NewList()->OnSetCubeData({.Grade = ConsumeGrade::Bronze,
                              .Level = 1,
                              .Type = CubeType::Fixed,
                              .FixedCubeId = LessonsCube,
                              .IsPreviewed = true});
    // The cell is found under "Card" and not under "Cube", and pressing it opens the tooltip of a
    // monster.
    EXPECT_EQ(TextOf("Grid/Card/Body/Amount"), "×2");
    Step();
    Press("Grid/Card");
    EXPECT_TRUE(IsShown("MonsterTooltip"));
}

// The kind decides and not the amount: 9 elixirs win over 4 cube pieces, and 3 jewels then win
// over both although 3 is the smallest number.
TEST_F(RewardTest, ASingleCellShowsTheMostImportantPart) {
    MissionRewardInfo reward;
    reward.CubePieceCount = 4;
    reward.TimeElixir = 9;
    const auto cell = Load<UI2::RewardElement>("ui2/common:RewardAmount");
    cell->OnSetMissionReward(reward);
    EXPECT_EQ(TextOf("Body/Amount"), "9");
    reward.Jewel = 3;
    cell->OnSetMissionReward(reward);
    EXPECT_EQ(TextOf("Body/Amount"), "3");
}

TEST_F(RewardTest, TheBuyBoxShowsWhatIsBought) {
    Common::StaticData::OrbInfo orb;
    // The epic card comes ahead of the rare ones although it is listed second, and the legendary
    // count of 0 makes no cell, nor does the gold of 0 below.
    orb.CertainCounts = {{MonsterGrade::Rare, 3}, {MonsterGrade::Epic, 1}, {MonsterGrade::Legendary, 0}};
    auto box = UI2::BuyMessageBox::OnShow();
    box->AddButton("500", Common::Types::PaymentType::Jewel);
    box->OnAddItem(RewardType::Gold, 0);
    box->OnSetCardBackPlate(&orb, true);
    box->OnSetCardBackPlate(Tables().RewardInfo()[1].get(), false, true);
    box->OnSetMessage("Bundle", "");
    Wait(0.4);
    EXPECT_EQ(TextsOf("Rewards"), "×1|×3|×3|");
    SavePicture("RewardsBuyBox");
    // Children count from 0, so this is the third cell, the one that came from the reward record.
    // It opens the cards to choose from, ×3 of each.
    Press(Find("Rewards/Grid")->Child(2));
    Wait(0.4);
    EXPECT_EQ(TextsOf("CardSelectProductTooltip/Panel/Cards"), "×3|×3|×3|×3|×3|");
    SavePicture("RewardsCandidates");
    PressBack();

    // The same box goes from a list of rewards to a cube with chances, so the list filled above
    // has to disappear.
    box->OnSetGachaCube(Tables().ExtraOrbInfo()[1].get(), {.Grade = ConsumeGrade::Gold, .Level = 2});
    Step();
    EXPECT_FALSE(IsShown("Rewards"));
    EXPECT_EQ(TextOf("Card/Chance"), "5%");
    SavePicture("RewardsBuyBoxChances");
}

TEST_F(RewardTest, TheBuyBoxSaysWhatIsLost) {
    const int most = Tables().GameLogicInfo()->Limits->MaxGold;
    // Leaves room for exactly 10,000 gold, so half of the 20,000 offered below would be lost.
    Lobby::Belongings::AddGold(most - 10'000 - Gold());
    InBothLanguages([&](const std::string& ending) {
        const auto box = UI2::BuyMessageBox::OnShow();
        box->AddButton("150", Common::Types::PaymentType::Jewel);
        box->OnAddItem(RewardType::Gold, 20'000);
        box->OnAddItem(RewardType::CubePiece, 5);
        // 2 copies are kept and 3 are surplus, hence "3 of 5 copies" and 3 * 400 = 1200 gold.
        box->OnSetPellixReward(Epic919, 2, 3);
        box->OnSetMessage("Buy this?", "Chest of gold");
        Wait(0.4);
        if (ending.empty())
            EXPECT_EQ(TextOf("Panel/Loss"), "Gold: you have room for only 10000 of 20000\n"
                                            "3 of 5 copies are surplus: 1200 gold for them");
        SavePicture("RewardsBuyBoxLoss" + ending);
        PressBack();
    });
    // The box only warns. Closing it with the back button, in both languages, must leave the purse
    // as it was.
    EXPECT_EQ(Gold(), most - 10'000);
}

TEST_F(RewardTest, ANewCardAndThenTheBonusFollowTheReward) {
    const int before = Gold();
    Lobby::Belongings::AddUnseenGold(EpicExchange, {});
    Lobby::LobbyModel::Instance().TakeNewCard = {Epic919};
    // The first argument holds the reward and then the bonus, the second how their copies split
    // into kept and surplus. The bonus wins 5 copies of Epic919, split into 4 and 1, so its page
    // reads ×5, over ×1 and 400.
    UI2::ExpeditionRewardPopup::Instance()->OnShow(
        {{.Pellixes = {Won(Epic919, 2)}, .Gold = 300}, {.Pellixes = {Won(Epic919, 5)}, .Jewel = 7}},
        {Won(Epic919, 2), Won(Epic919, 4, 1)}, false);
    Wait(0.4);
    EXPECT_EQ(TextsOf("Rewards"), "|300|×2|||");
    Press("Buttons/OK");
    Wait(0.4);
    EXPECT_TRUE(IsShown("NewMonsterOrDisk"));
    // The new card stands between the two pages, and the bonus may not appear until it has been
    // closed.
    EXPECT_FALSE(IsShown("Panel/Bonus"));

    PressBack();
    Wait(0.4);
    EXPECT_TRUE(IsShown("Panel/Bonus"));
    EXPECT_EQ(TextsOf("Rewards"), "|7|×5|over ×1|400|");
    SavePicture("RewardsBonus");
    PressBack();
    EXPECT_FALSE(IsShown("ExpeditionRewardPopup"));
    // The unseen 400 arrive once, with the bonus that shows the surplus copy.
    EXPECT_EQ(Gold(), before + EpicExchange);
}

TEST_F(RewardTest, AWalletThatComesBeforeTheBonusLeavesItsGoldToIt) {
    const auto wallet = std::make_shared<Lobby::NumericPlayerInfoModel>(*Me().NumericPlayerInfo());
    // The first wallet announces 5 * 400 = 2000 gold as surplus, the second none. The second must
    // not release what the first held back, so both times Gold() stays 2000 short.
    for (const int surplus : {5, 0}) {
        Lobby::Belongings::TakeNumbers(wallet, surplus * EpicExchange);
        EXPECT_EQ(Gold(), wallet->Gold - 5 * EpicExchange);
    }
    // The first page has no cards, so the back button leads straight to the bonus, whose 5 copies
    // are all surplus. Showing them releases the 2000.
    UI2::ExpeditionRewardPopup::Instance()->OnShow({{.Gold = 300}, {.Pellixes = {Won(Epic919, 5)}}},
                                                   {Won(Epic919, 0, 5)}, false);
    PressBack();
    Wait(0.4);
    EXPECT_EQ(TextsOf("Rewards"), "×5|over ×5|2000|");
    EXPECT_EQ(Gold(), wallet->Gold);
}

TEST_F(RewardTest, ThePlayerPicksCardsAndClaimsThemInThatOrder) {
    const auto choice = Tables().SelectCardInfo()[1];
    // The record is shared by the tables, so the count is put back right after opening. The popup
    // has to go on with the 2 it read in OnShow.
    const int shipped = std::exchange(choice->SelectCount, 2);
    UI2::ProductCardSelectPopup::Instance()->OnShow(1);
    choice->SelectCount = shipped;
    Wait(0.4);
    const auto toggle = [&](int card) {
        // The first child of the offer is not a card, so card 0 is child 1.
        Press(Find("Offer")->Child(card + 1));
        Press("Detail/Toggle");
    };
    toggle(3);
    // One of two cards is picked, which is not enough to confirm.
    EXPECT_FALSE(Get<Engine::Button>("Buttons/OK")->IsInteractable());
    toggle(0);
    toggle(1); // one too many
    EXPECT_TRUE(IsShown("Complete"));
    Press("Slot/Face"); // the first goes, the second moves up
    EXPECT_FALSE(IsShown("Complete"));
    Press(Find("Offer")->Child(5));
    SavePicture("RewardsChoice");
    PressBack();
    EXPECT_FALSE(IsShown("Detail"));
    toggle(4);

    Press("Buttons/OK");
    AwaitAnswers();
    const auto claims = RequestsTo(RestfulAPI::Lobby::ReceiveProductReward);
    ASSERT_EQ(claims.size(), 1u);
    // Card 3 was taken out and card 1 refused, which leaves card 0, 919, and card 4, 90010, in the
    // order they were picked.
    EXPECT_TRUE(claims[0].Body.contains("[919,90010]")) << claims[0].Body;
    EXPECT_FALSE(UI2::ProductCardSelectPopup::IsOpen());
}

}
