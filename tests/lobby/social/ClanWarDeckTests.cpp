/*
 * Plays the clan war deck: buying, levelling, swapping and resetting cards, training, and the
 * popups that show levels and rewards. Prepare comes before the deck is used, since it enters the
 * clan for the war, moves the clock on and gives the player points. Some tests then tap through
 * the editor and compare it with the service's record. Others call StayApart, write numbers
 * straight into War() and ask the card pool what it makes of them. The picture tests walk through
 * the popups and save what they look like.
 */
#include "engine/ui/Button.h"
#include "engine/ui/DropDown.h"
#include "engine/ui/Picture.h"
#include "foundation/events/EventSystem.h"
#include "foundation/events/lobby/MenuEvents.h"
#include "lobby/social/war/cards/ClanWarLevelInfoPopup.h"
#include "lobby/social/war/cards/ClanWarLevelUpPopups.h"
#include "lobby/social/war/cards/ClanWarTooltip.h"
#include "lobby/social/war/deck/ClanWarCardPool.h"
#include "lobby/social/war/deck/ClanWarDeckPopController.h"
#include "lobby/social/war/deck/ClanWarElement.h"
#include "online/player/MyInfo.h"
#include "tests/lobby/social/SocialTabTest.h"

#include <gmock/gmock.h>

namespace {

using Engine::TimeSpan;
using Lobby::LobbyErrors;
using testing::HasSubstr;
using testing::Not;
using UI2::Lobby::Deck::ElementType;
using namespace Social;
namespace Pool = ClanWarCardPool;
namespace WarPath = RestfulAPI::ClanWar;

// The first is in slot 2 of the deck that all begin with; the others are unlocked by deck level 2.
constexpr int starter = 908, monster = 909, skill = 90012;
constexpr int emptySlot = 90000;

class ClanWarDeckTest : public SocialTabTest {
protected:
    // The points are written to the service's books before the tab opens, so that the client loads
    // them with everything else. The clan must have applied before the clock moves on.
    void Prepare(int ownPoints = 100) {
        ApplyForTheWar();
        Later(TimeSpan::FromHours(60));
        Service().Edit(Me().Pid, [&](Ledger& books) { books.Me.War.Record.PrivateCDP = ownPoints; });
        OpenAsMaster();
        Wait(1.2);
    }
    // Goes straight to the editor without the tab's buttons. The editor asks the service before it
    // appears, so the answers are awaited first and its opening after that.
    static void OpenEditor() {
        ClanWarDeckPopController::Show();
        AwaitAnswers();
        Wait(0.4);
    }
    static void TapAll(std::initializer_list<const char*> names) {
        for (const char* const name : names)
            Tap(name);
    }
    // Sets what is spent so that the given number remains: with 100 points in total, leaving 20
    // means that 80 are spent.
    static void LeavePoints(int points) { War().MyInfo->ConsumeCDP = War().GetDeckPoint() - points; }
    static int CardIn(int slot) { return Get<ClanWarElement>("Slot" + std::to_string(slot))->Id(); }
    static std::string Points() { return TextOf("Head/Points/Value"); }
    void SaveAllPictures(const std::string& language);
};

TEST_F(ClanWarDeckTest, ACardIsBoughtLevelledAndPutIntoTheDeck) {
    Prepare();
    TapAll({"WarTab", "WarDeck"});
    const int points = War().GetCurrentRemainDeckPoint();
    EXPECT_EQ(Points(), std::to_string(points) + "P");
    // The starter lies in slot 2, so the list of cards leaves it out. It appears there once the
    // monster has taken its place.
    EXPECT_FALSE(IsShown("Card908"));

    Tap("Card909");
    // A card that has not been bought cannot be put into the deck.
    EXPECT_FALSE(IsShown("Select/Use"));
    TapAll({"Select/Buy", "Card909", "Select/Upgrade"});
    EXPECT_THAT(TextsOf("ClanWarMonsterTooltip"), HasSubstr("LV.1|"));
    Tap("Buttons/Pay");
    EXPECT_THAT(TextsOf("ClanWarMonsterTooltip"), HasSubstr("LV.2|"));
    TapAll({"Buttons/Use", "Slot2"});

    EXPECT_EQ(CardIn(2), monster);
    EXPECT_TRUE(IsShown("Card908"));
    EXPECT_EQ(Record().War.Deck.at(2), monster);
    EXPECT_EQ(Record().War.Cards.at(monster).Level, 2);
    // Buying costs 20 points and the step to level 2 another 4.
    EXPECT_EQ(Points(), std::to_string(points - 20 - 4) + "P");

    TapAll({"Slot2", "Select/Swap", "Slot5"});
    EXPECT_EQ(CardIn(5), monster);
    // The swap must reach the service as well, so its deck is compared with the client's slot by
    // slot.
    EXPECT_EQ(Record().War.Deck, War().Deck->SlotData);
    PressBack();
    EXPECT_FALSE(IsShown("ClanWarDeck"));
}

TEST_F(ClanWarDeckTest, ASummonerRisesByItsSkill) {
    Prepare();
    OpenEditor();
    Tap("Slot1");
    // The summoner's slot is fixed, so no swap is offered for it.
    EXPECT_FALSE(IsShown("Select/Swap"));
    TapAll({"Select/Upgrade", "Buttons/Pay"});
    EXPECT_THAT(TextsOf("ClanWarSummonerTooltip"), HasSubstr("LV.2|"));
    EXPECT_THAT(TextsOf("Slot1"), HasSubstr("LV.2|24P|"));
    // The level is kept on the skill that belongs to summoner 1 and not on the summoner itself.
    EXPECT_EQ(Record().War.Cards.at(Pool::LevelCardOf(1)).Level, 2);
}

TEST_F(ClanWarDeckTest, OffersFollowThePoints) {
    Prepare();
    StayApart(); // these numbers are made up
    // Each price is tried at its edge: the monster costs 20, so 19 is too few, and the starter's
    // next level costs 4, so 3 is too few. With no points of their own, players are offered
    // nothing, even with 500 left.
    const struct {
        int Card, Left, Own;
        bool CanBuy, CanUpgrade;
    } cases[] = {{monster, 20, 1, true, false},   {monster, 19, 1, false, false},
                 {monster, 500, 0, false, false}, {starter, 4, 1, false, true},
                 {starter, 500, 0, false, false}, {starter, 3, 1, false, false}};
    for (const auto& [id, left, own, canBuy, canUpgrade] : cases) {
        War().MyInfo->PrivateCDP = own;
        LeavePoints(left);
        EXPECT_EQ(Pool::CreateData(id).CanBuy, canBuy) << id << " with " << left;
        EXPECT_EQ(Pool::CreateData(id).CanUpgrade, canUpgrade) << id << " with " << left;
    }

    // Relies on the last case above, which left 3 points. The level costs 4, hence the 1P that is
    // missing, and the client must notice it without asking the service.
    ClanWarTooltip::Open(starter)->Show(Pool::CreateData(starter), false, true);
    Wait(0.4);
    Tap("Buttons/Pay");
    EXPECT_EQ(Notice(), "You need 1P more.");
    EXPECT_TRUE(RequestsTo(WarPath::LevelUpMonster).empty());
}

TEST_F(ClanWarDeckTest, ThePoolGrowsWithTheClanAndSurvivesOddCards) {
    Prepare();
    StayApart(); // these numbers are made up
    using Model = Lobby::ClanWarMonsterModel;
    // Three odd cards: a summoner whose level 7 has no skill behind it, a starter far above the
    // highest level, and an id that no card has. The first falls back to level 1, the second
    // counts as fully levelled, and the third is dropped, which leaves two.
    War().Monsters = {std::make_shared<Model>(1, 7), std::make_shared<Model>(starter, 99),
                      std::make_shared<Model>(4242, 1)};
    War().PointInfo->PublicCDP = 49;
    const auto pool = Pool::GetAllMonstersAndSkills();
    ASSERT_EQ(pool.size(), 2u);
    EXPECT_EQ(pool[0].Level, 1) << "a summoner without its skill";
    EXPECT_TRUE(pool[1].GaugeData.IsMaxLevel && pool[1].GaugeData.NeedPoint == 0 && !pool[1].CanUpgrade);
    EXPECT_EQ(Pool::GetNextPresetLevel(), 2);

    // The second deck level begins at exactly 50 points. It adds three cards to the two above, and
    // the skill moves over to the unlocked ones.
    War().PointInfo->PublicCDP = 50;
    EXPECT_EQ(Pool::GetAllMonstersAndSkills().size(), 5u);
    EXPECT_THAT(Pool::DivideCards().Unlocked, testing::Contains(skill));
    // Neither the empty slot nor the skill that holds a summoner's level may turn up as a card
    // still to be won.
    EXPECT_THAT(Pool::DivideCards().Locked,
                testing::Each(Not(testing::AnyOf(skill, emptySlot, Pool::LevelCardOf(1)))));
    War().PointInfo->PublicCDP = 9000;
    // Past the highest level there is no next one, which is told by -1.
    EXPECT_EQ(Pool::GetNextPresetLevel(), -1);
}

TEST_F(ClanWarDeckTest, AFullPoolReachesItsTotalAndNoMore) {
    Prepare();
    War().PointInfo->PublicCDP = 9000;
    const auto pool = Pool::GetAllMonstersAndSkills();
    // With every level reached, the number of cards of each type must match the total that the
    // pool states for it.
    for (const auto type : {ElementType::Monster, ElementType::Skill})
        EXPECT_EQ(std::ranges::count(pool, type, &ClanWarCardData::ElementType),
                  Pool::GetTotalPresetCardCount(type));
}

TEST_F(ClanWarDeckTest, NoRefusalLeavesThePlayerStuck) {
    Prepare();
    Service().Fail(WarPath::PointInfo, {.Code = LobbyErrors::DbError});
    OpenEditor();
    EXPECT_FALSE(IsShown("ClanWarDeck"));
    Service().Fail(WarPath::PointInfo, {});
    Later(TimeSpan::FromMinutes(1));
    OpenEditor();

    Service().Fail(WarPath::LevelUpMonster, {.Code = LobbyErrors::DbError});
    TapAll({"Card909", "Select/Buy", "Slot2", "Select/Upgrade", "Buttons/Pay"});
    // Buying and levelling use the same request, hence two. The second could be sent because the
    // first refusal left the editor usable.
    EXPECT_EQ(RequestsTo(WarPath::LevelUpMonster).size(), 2u);
    PressBack();
    EXPECT_FALSE(IsShown("ClanWarMonsterTooltip"));

    Service().Fail(WarPath::SwapDeck, {.Code = LobbyErrors::DbError});
    TapAll({"Slot2", "Select/Swap", "Slot5"});
    EXPECT_EQ(RequestsTo(WarPath::SwapDeck).size(), 1u);
    // A refused swap must leave the starter where it was, on screen too.
    EXPECT_EQ(CardIn(2), starter);
}

TEST_F(ClanWarDeckTest, WhoJoinedTheClanTooLateIsToldWhyThereIsNoDeck) {
    Prepare();
    StayApart(); // these numbers are made up
    // A season id of 0 stands for a player who has no part in this war, so the button answers with
    // a notice and the editor stays shut.
    War().MyInfo->SeasonId = 0;
    TapAll({"WarTab", "WarDeck"});
    EXPECT_THAT(Notice(), HasSubstr("You joined after your clan"));
    EXPECT_FALSE(IsShown("ClanWarDeck"));
}

TEST_F(ClanWarDeckTest, ATooltipStaysWhileItsLevelIsPaidFor) {
    Prepare();
    const auto tooltip = ClanWarTooltip::Open(starter);
    tooltip->Show(Pool::CreateData(starter), false, false);
    Wait(0.4);
    // The click is raised directly, without waiting for the answer, so that Close comes while the
    // payment is open.
    Get<Engine::Button>("Buttons/Pay")->Clicked();
    tooltip->Close();
    // The first Close must not remove the tooltip while its payment is open. After the answer the
    // same call does, and the handle turns false because it does not keep the tooltip alive.
    ASSERT_TRUE(tooltip);
    AwaitAnswers();
    tooltip->Close();
    EXPECT_FALSE(tooltip);
}

TEST_F(ClanWarDeckTest, AResetGivesThePointsBackAndMustThenWait) {
    Prepare();
    OpenEditor();
    TapAll({"Card909", "Select/Buy", "Foot/Reset", "Answer/Confirm"});
    // The reset returns everything spent, so what remains equals the total and the card counts as
    // not bought again.
    EXPECT_EQ(TextOf("Consumed/Value"), "0P");
    EXPECT_EQ(Points(), TextOf("Total/Value"));
    EXPECT_TRUE(IsShown("Card909/Icons/State/NotBought"));

    // A second reset has to wait an hour, so the box shows a countdown in place of the button to
    // confirm.
    Tap("Foot/Reset");
    EXPECT_FALSE(IsShown("Answer/Confirm"));
    EXPECT_THAT(TextOf("ClanWarResetMessageBox/Panel/Timer"), HasSubstr("00:59:"));
    Later(TimeSpan::FromHours(1));
    // The box stayed open while the clock moved, and its countdown needs a moment to notice that
    // the time is up.
    Wait(1.1);
    Service().Fail(WarPath::ResetAllMonster, {.Code = LobbyErrors::InvalidRequest});
    Tap("Answer/Confirm");
    EXPECT_THAT(TextsOf("MessageBox"), HasSubstr("cannot be reset just now"));
}

TEST_F(ClanWarDeckTest, TrainingIsAMatchAgainstTheComputerAndLeadsBackToTheEditor) {
    Prepare();
    OpenEditor();
    Tap("Foot/Training");
    TapText("MessageBox", "Start");
    EXPECT_EQ(Me().MatchType(), Common::Types::ArenaMatchType::AIMatch);
    EXPECT_GT(Me().SelectedMissionId(), 0);

    Tap("Foot/Ok");
    Later(TimeSpan::FromMinutes(1));
    // Plays the return from the match as a change to the Social scene. The editor must then appear
    // without the WarDeck button being tapped.
    Events::OnChangeMenuParam change;
    change.SceneName = SceneName::Social;
    change.Direct = true;
    Events::Send(Events::EventAttributeType::OnChangeMenu, &change);
    AwaitAnswers();
    EXPECT_TRUE(IsShown("ClanWarDeck"));
}

TEST_F(ClanWarDeckTest, TheLevelsTellWhatTheyBringAndLeadToTheCards) {
    Prepare();
    War().PointInfo->PublicCDP = 100;
    ClanWarLevelInfoPopup::Instance()->OnShow(-1);
    Wait(0.6);
    // Level 2 began at 50 points and 50 more are needed from 100, so the next level stands at 150.
    // The gauge measures from one level to the next: 50 of 100 is a half.
    EXPECT_EQ(TextOf("Standing/Need/Count"), "50");
    EXPECT_FLOAT_EQ(Get<Engine::Picture>("Standing/Gauge/Filling")->FillAmount(), 0.5f);
    EXPECT_TRUE(IsShown("Cards2/Rewards/Tile909"));
    EXPECT_FALSE(IsShown("Tile923")) << "level 3 keeps its cards hidden";

    Tap("Cards2/All");
    // Buying from the list must close the tooltip and refresh the tile that was bought, while its
    // neighbour stays unbought.
    TapAll({"Unlocked/Cards/Tile909", "Buttons/Pay"});
    EXPECT_FALSE(IsShown("ClanWarMonsterTooltip"));
    EXPECT_FALSE(IsShown("Unlocked/Cards/Tile909/NotBought"));
    EXPECT_TRUE(IsShown("Unlocked/Cards/Tile912/NotBought"));

    Get<Engine::DropDown>("Locked/Head/Filter")->SetValue(2);
    EXPECT_TRUE(IsShown("Locked/Rare"));
    EXPECT_FALSE(IsShown("Locked/Common") || IsShown("Locked/Epic"));
}

// One walk through the popups serves both languages, whose name ends the file's name, as in
// "WarDeckBuyEnglish". Each step starts where the one before left the editor, so the order cannot
// be changed freely: card 909 is bought first because it is put to use later, and 912 stays
// unbought for the picture of the offer.
void ClanWarDeckTest::SaveAllPictures(const std::string& language) {
    const auto save = [&](const char* name) { SavePicture(std::string("WarDeck") + name + language); };
    const auto saveAndLeave = [&](const char* name) {
        save(name);
        PressBack();
    };
    Prepare();
    OpenEditor();
    TapAll({"Card909", "Select/Buy", "Card912"});
    save("Buy");
    Tap("Select/Info");
    saveAndLeave("Monster");
    TapAll({"Card909", "Select/Use"});
    saveAndLeave("Swap");
    TapAll({"Slot6", "Select/Upgrade"});
    saveAndLeave("Skill");
    TapAll({"Slot1", "Select/Upgrade"});
    saveAndLeave("Summoner");
    Tap("Foot/Reset");
    saveAndLeave("Reset");
    TapAll({"Menu/Summoners", "Head/Points/Tip/Button"});
    save("End");
    Tap("Head/Level");
    ScrollTo("NextLevel");
    Tap("NextLevel/Plate/More");
    Wait(0.3);
    save("Levels");
    Tap("Cards" + std::to_string(Pool::GetNextPresetLevel()) + "/All");
    save("Cards");
}

TEST_F(ClanWarDeckTest, Pictures) {
    SaveAllPictures("English");
}

TEST_F(ClanWarDeckTest, PicturesInKorean) {
    // The language is set before the screens are opened, so that they are built with Korean texts.
    SpeakKorean();
    SaveAllPictures("Korean");
}

TEST_F(ClanWarDeckTest, TheLevelUpPopupsEndWithTheNextPriceAndTheirButton) {
    Prepare();
    StayApart(); // these numbers are made up
    for (const auto& card : War().Monsters)
        card->NumMonsterLevel = card->NumMonsterId == starter ? 2 : 10;
    // The card already has level 2 when the popup gets it, so the popup starts from the level
    // before: "LV.1" with its price of 4, then "LV.2" with the next price of 12. The short wait
    // catches the start and the long one outlasts the animation.
    ClanWarMonsterLevelUpPopup::Instance()->OnShow(Pool::CreateData(starter), 6);
    Wait(0.2);
    EXPECT_EQ(TextsOf("Stage/Head/Gauge"), "LV.1|4|");
    Wait(6);
    EXPECT_EQ(TextsOf("Stage/Head/Gauge"), "LV.2|12|");
    SavePicture("WarDeckLevelUp");
    Tap("Stage/OK");

    // The summoner takes its level from its skill, set to 10 above. That is the highest, so the
    // gauge ends with "MAX" where a price would stand.
    ClanWarSkillLevelUpPopup::Instance()->OnShow(Pool::CreateData(1), 6);
    Wait(6);
    EXPECT_EQ(TextsOf("Stage/Head/Gauge"), "LV.10|MAX|");
    EXPECT_TRUE(IsShown("Stage/OK"));
}

}
