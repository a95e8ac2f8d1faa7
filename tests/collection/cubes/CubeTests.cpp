/*
 * Plays through the opening of a cube with taps and waits, and checks the tiles shown, the gold
 * paid and how often the popup closed. Open books the rewards and shows the popup, and each Tap
 * then carries it a step further: the burst, one tile after another, and the closing. The other
 * tests look at the cube's models, tooltips and lists, the tier panel and the unlock effect. Many
 * checks fall in the middle of a motion, so the waiting times are part of what is tested.
 */
#include "collection/cubes/CubeInfoPopup.h"
#include "collection/cubes/CubeLooks.h"
#include "collection/cubes/CubeTooltip.h"
#include "collection/cubes/CubeTooltipGrade.h"
#include "collection/cubes/CubeTween.h"
#include "collection/cubes/opening/CubeOpenPopup.h"
#include "collection/levelup/PvPButtonEffect.h"
#include "engine/device/Device.h"
#include "engine/ui/Picture.h"
#include "online/player/LobbyModel.h"
#include "online/requests/GroupLeagueHelper.h"
#include "online/service/models/LeagueModels.h"
#include "staticdata/locale/LocaleManager.h"
#include "staticdata/records/lobby/CubeUIInfo.h"
#include "staticdata/records/lobby/OrbInfo.h"
#include "tests/collection/CollectionTest.h"

#include <ranges>

using Common::Types::ConsumeGrade;
using Common::Types::MonsterGrade;
using Engine::Ref;
using UI2::CubeOpenPopup;

namespace {

class CubeTest : public CollectionTest {
protected:
    CubeTest() { StayApart(); } // no service has granted these cubes

    // Expects that the test has read Gold() beforehand, if it wants to compare. With needGoldSync
    // the popup adds the gold to the wallet while its tiles are turned; without it the popup only
    // shows the amount.
    void Open(int gold, bool needGoldSync, const CubeOpenPopup::CardList& cards, bool showBonus = false) {
        Lobby::Belongings::AddUnseenGold(gold, cards); // as its reply does
        const auto popup = CubeOpenPopup::Instance();
        // The doubled backslash hands the popup a backslash and an n, not a line break.
        popup->OnSetData(ConsumeGrade::Gold, gold, needGoldSync, cards, showBonus, "A gift\\nfor you");
        popup->Close.Add([this] { ++closings; });
        Wait(0.4);
    }
    // The wait comes after the press, so secondsAfter tells how far the motion started by this tap
    // has run when the next line looks.
    static void Tap(double secondsAfter = 0.5) {
        PressAt({8, 8});
        Wait(secondsAfter);
    }

    int closings = 0;
};

TEST_F(CubeTest, ACubeBurstsAndItsRewardsAreTurnedOneByOne) {
    // Has to be in place before the cube opens, as the haptics are counted over the whole opening.
    auto& device = Engine::UseDevice<Engine::PracticeDevice>();
    const int before = Gold();
    Open(1250, true, {Won(Common908, 24), Won(Rare913, 6), Won(Epic919, 1, 3), Won(Legendary917, 1)});
    Wait(0.5);
    SavePicture("CubeWaiting");
    // Only 0.12 seconds, to catch the burst while it is still on the screen.
    Tap(0.12);
    SavePicture("CubeBurst");
    EXPECT_TRUE(IsShown("EpicBurst"));
    Wait(0.7);
    SavePicture("CubeFaceDown");

    // The gold's tile is turned first, and its 1250 reach the wallet with this turn, before any
    // card is seen.
    Tap();
    EXPECT_EQ(TextOf("Tiles/Gold/Count"), "×1250");
    EXPECT_EQ(Gold(), before + 1250);
    // With the gold and four cards there are five tiles. These three taps turn three cards and the
    // tap after the picture turns the last one.
    for (int card = 0; card < 3; ++card)
        Tap(0.4);
    SavePicture("CubeTurning");
    Tap(0.1);
    Tap(1.5); // too early to close
    EXPECT_EQ(closings, 0);
    // The three surplus copies of the epic card are worth 400 gold each, which makes the 1200 paid
    // on top of the cube's own gold.
    EXPECT_EQ(TextsOf("Overflow"), "over ×3|1200|");
    EXPECT_EQ(Gold(), before + 1250 + 1200);
    EXPECT_EQ(std::ranges::count(device.PlayedHaptics, Engine::HapticKind::Heavy), 3);
    SavePicture("CubeOpened");
    Tap();
    EXPECT_EQ(closings, 1);
    EXPECT_FALSE(IsShown("CubeOpenPopup"));
}

TEST_F(CubeTest, HastyTapsLoseNoGold) {
    const int before = Gold();
    Open(100, true, {Won(Common908, 0, 2), Won(Rare913, 0, 1)});
    // No time passes between the taps, so they land in the middle of each motion. The limit of 40
    // ends the loop if the popup never closes.
    for (int taps = 0; taps < 40 && closings == 0; ++taps)
        Tap(0);
    Wait(0.3);
    EXPECT_EQ(closings, 1);
    // Two surplus common copies bring 5 gold each and the rare one 40, so 150 arrive in all,
    // although no motion could finish.
    EXPECT_EQ(Gold(), before + 100 + 2 * 5 + 40);
}

TEST_F(CubeTest, GoldThatIsInTheWalletAlreadyIsNotPaidAgain) {
    const int before = Gold();
    Open(100, false, {});
    Tap();
    Tap();
    EXPECT_EQ(TextOf("Tiles/Gold/Count"), "×100");
    EXPECT_EQ(Gold(), before);
}

TEST_F(CubeTest, ACubeWithNothingToShowCanBeClosed) {
    // There is no gold, and 4711 is not a card that can be shown, so no tile is left to turn: one
    // tap bursts the cube and the next closes it.
    Open(0, true, {Won(4711, 3)});
    Tap();
    Tap();
    EXPECT_EQ(closings, 1);
}

TEST_F(CubeTest, ANewCardIsAnnouncedOnce) {
    Lobby::LobbyModel::Instance().TakeNewCard = {PartyPopper};
    // The card comes twice but is listed as new once. The second tap turns the first of the two
    // and brings the announcement; the tap after PressBack turns the other, which must stay quiet.
    Open(0, true, {Won(PartyPopper, 2), Won(PartyPopper, 1)});
    Tap();
    Tap();
    ASSERT_TRUE(IsShown("NewMonsterOrDisk"));
    PressBack();
    Tap();
    EXPECT_FALSE(IsShown("NewMonsterOrDisk"));
}

TEST_F(CubeTest, ARichCubeFitsTheScreen) {
    SpeakKorean();
    CubeOpenPopup::CardList cards;
    for (const auto& monster : Catalogue().MonsterList | std::views::take(14))
        cards.push_back(Won(monster->Id, 120));
    Open(99999, true, cards);
    for (int taps = 0; taps < 15; ++taps)
        Tap(0.05);
    Wait(2);
    SavePicture("CubeRichKorean");
    // Measures how far the centre of a tile lies outside a box of 560 by 960 around the point 360,
    // 640. Inside the box both differences are negative and become 0; a tile at 650, 640 would be
    // 290 - 280 = 10 outside and fail.
    for (const auto& tile : Find("Tiles")->Children())
        EXPECT_LT(
            glm::length(glm::max(glm::abs(glm::vec2(tile->Transform.WorldPosition()) - glm::vec2(360, 640)) -
                                     glm::vec2(280, 480),
                                 0.0f)),
            1);
}

TEST_F(CubeTest, TheLeaguesBonusFliesInBeforeTheCubeOpens) {
    Me().GroupLeaguePlayerModel = std::make_shared<Lobby::GroupLeaguePlayerModel>();
    Me().GroupLeaguePlayerModel->Tier = 3;
    Lobby::GroupLeagueHelper::SetMyTier(3);
    Me().Bonuses = {{.BonusId = 77}, {.BonusId = 3}};
    Open(10, true, {}, true);
    EXPECT_EQ(TextOf("Plate/Bonus"), "+ 10%");
    // With the bonus to show, the first tap does not lead straight to the tiles. The gold is still
    // missing after 0.7 seconds, and comes only after as long a wait again and another tap.
    Tap(0.7);
    SavePicture("CubeLeagueBonus");
    EXPECT_FALSE(IsShown("Tiles/Gold"));
    Wait(0.7);
    Tap();
    EXPECT_TRUE(IsShown("Tiles/Gold"));
    EXPECT_FALSE(IsShown("Plate/Bonus"));
}

TEST_F(CubeTest, EveryGradeHasAModelWhosePiecesBreatheInTurn) {
    const auto shelf = Build(R"(<Object name="Shelf" fill="parent"><Picture color="@Night"/>
                                  <GridLayout cellSize="180 260" align="Centre"/></Object>)");
    for (const auto& look : Tables().CubeUIInfos().GetList())
        ASSERT_TRUE(UI2::CubeLooks::CreateModel(look->ConsumeGrade, shelf, 0.85f));
    Step();
    SavePicture("CubeModels");

    const auto cube = shelf->GetFromChildren<UI2::CubeTween>();
    // The distance of a piece from the origin of its parent, which grows and shrinks as the piece
    // breathes.
    const auto reach = [&](size_t piece) {
        return glm::length(cube->CubePieces()[piece]->Transform.LocalPosition());
    };
    // Taken before the motion starts, so that both are distances at rest.
    const float first = reach(0), third = reach(2);
    cube->Init();
    cube->OnStartMotion();
    // At 0.12 seconds the first piece is farthest out, at its rest distance divided by 0.9, so 90
    // would become 100. The third has not moved at all. At 0.36 seconds the first is back at rest
    // and the third is out.
    Wait(0.12);
    EXPECT_NEAR(reach(0), first / 0.9f, 1.5f);
    EXPECT_EQ(reach(2), third);
    Wait(0.24);
    EXPECT_NEAR(reach(0), first, 0.01f);
    EXPECT_NEAR(reach(2), third / 0.9f, 1.5f);
}

TEST_F(CubeTest, GradeLinesTellOfCertaintyOrChance) {
    const auto lines = Load<UI2::CubeTooltipGrade>("ui2/common:CubeTooltipGrade");
    Step();
    Common::StaticData::OrbInfo orb;
    orb.CertainCounts = {{MonsterGrade::Epic, 2}};
    // Epic stands in both lists, but is shown only as the certain ×2, without its chance of 50%.
    // The rate 0.25 reads 25%, while the small 0.05 gets a decimal and reads 5.0%.
    orb.FinalRates = {
        {MonsterGrade::Rare, 0.25f}, {MonsterGrade::Epic, 0.5f}, {MonsterGrade::Legendary, 0.05f}};
    lines->OnSetData(orb);
    Step();
    EXPECT_EQ(TextsOf("CubeTooltipGrade"), "At least|Epic|×2|With luck|Rare|25%|Legendary|5.0%|");
    // A chance of 0.9% is not listed, and as it is the only one, the whole part for chances
    // disappears.
    orb.FinalRates = {{MonsterGrade::Legendary, 0.009f}};
    lines->OnSetData(orb);
    EXPECT_FALSE(IsShown("Likely"));
}

TEST_F(CubeTest, ThePageWithTheOddsOpensOnlyByItsLink) {
    const auto& device = Engine::UseDevice<Engine::PracticeDevice>();
    // The bubble's url attribute holds this locale key and not the address itself, so the key
    // needs a text before the bubble is built.
    Common::Locale::LocaleManager::Instance().AddDynamicLocale("Odds.Url,https://help.example/odds");
    Build(R"(<Object fill="parent"><Picture color="@Paper"/>
               <Use asset="ui2/common:PercentageMessageBubble" url="Odds.Url" text="All odds are on our page."/></Object>)");
    Step();
    EXPECT_FALSE(IsShown("Bubble"));
    // The link has to come last, because each round starts by checking that no page has been
    // opened yet.
    const std::function<void()> waysOut[] = {[] { Press("Button"); }, [] { PressAt({10, 10}); },
                                             [] { Press("Link"); }};
    for (const auto& leave : waysOut) {
        EXPECT_TRUE(device.ShownPages.empty());
        Press("Button");
        ASSERT_TRUE(IsShown("Bubble"));
        Step();
        SavePicture("CubeOddsBubble");
        leave();
        EXPECT_FALSE(IsShown("Bubble"));
    }
    EXPECT_EQ(device.ShownPages, std::vector<std::string>{"https://help.example/odds"});
}

TEST_F(CubeTest, TheTooltipPreviewsTheBestCardsOfARandomCube) {
    InBothLanguages([&](const std::string& ending) {
        // A copy, so that the changed rate does not reach the shared table and the other tests.
        auto orb = *Tables().OrbInfos()[623];
        orb.ExtraOrbInfoId = 1;
        orb.LegendaryRate = 0.01f;
        UI2::CubeTooltip::Instance()->Show(0, orb, 0);
        Wait(2);
        // Two different answers mean that exactly one of the two previews is shown.
        EXPECT_NE(IsShown("Preview/Monster"), IsShown("Preview/Skill"));
        SavePicture("CubeTooltip" + ending);
        const glm::vec2 first = PlaceOf("Preview/Sparks");
        Wait(8);
        EXPECT_NE(PlaceOf("Preview/Sparks"), first);
        PressBack();
    });

    UI2::CubeTooltip::ShowReward({}, 0, 121, 0);
    Wait(2);
    EXPECT_TRUE(IsShown("Stage/ClanWar"));
    EXPECT_FALSE(IsShown("Preview/Sparks") || IsShown("Stage/Name"));
    UI2::CubeTooltip::Instance()->Show(ConsumeGrade::Gold, 1000);
    EXPECT_EQ(TextOf("Stage/Level"), "");
}

TEST_F(CubeTest, AnArenaListsItsCraftableCubes) {
    InBothLanguages([&](const std::string& ending) {
        UI2::CubeInfoPopup::Instance()->OnShow(5, 1400, ConsumeGrade::Unknown);
        Wait(0.4);
        EXPECT_EQ(TextOf("Row/Name"), UI2::CubeLooks::NameOf(ConsumeGrade::Bronze));
        Press("Gold/Help/Button");
        Wait(0.2);
        SavePicture("CubeInfo" + ending);
        // The tooltip opens over the popup, so it takes two presses of back to leave both before
        // the next language.
        Press("Row/Icon");
        EXPECT_TRUE(UI2::CubeTooltip::IsOpen());
        PressBack();
        PressBack();
    });
}

TEST_F(CubeTest, TheTierPanelClimbsTierByTier) {
    Me().SetElo(150);
    Load("ui2/common:TierPanel");
    Step();
    const auto gauge = Get<Engine::Picture>("Filling");
    EXPECT_FLOAT_EQ(gauge->FillAmount(), 0.75f);
    Me().SetElo(600);
    // The panel holds the old tier and number for a while: 1.9 seconds after the change it still
    // reads 150, and after 4.9 seconds it has climbed to Arena 3.
    Wait(1.9);
    EXPECT_EQ(TextsOf("TierPanel"), "Arena 1|150||");
    Wait(3);
    EXPECT_EQ(TextsOf("TierPanel"), "Arena 3|600||");
    EXPECT_FLOAT_EQ(gauge->FillAmount(), 0.25f);

    // The wait ends after the hold but before the climb is over. The panel must then settle on
    // 2500 and not run on to 4500.
    Me().SetElo(4500);
    Wait(2.7);
    Me().SetElo(2500); // a loss overtakes the climb
    Wait(5);
    EXPECT_EQ(TextsOf("TierPanel"), "Bronze League|2500||");
}

TEST_F(CubeTest, TheUnlockEffectLeavesNothingBehind) {
    const auto button =
        Build(R"(<Use name="Battle" asset="YellowButton" size="356 132" position="0 -200"/>)");
    const auto hand = Build(R"(<Object name="Hand"/>)");
    // The effect is given only the button, so it finds the hands to hide through this list. It has
    // to show them again when it ends.
    Handler().TutorialHands.push_back(hand);
    Load<UI2::PvPButtonEffect>("ui2/battle:PvPButtonEffect")->OnShowAni(button);
    Wait(1.5);
    EXPECT_FALSE(hand->IsShown());
    EXPECT_EQ(PlaceOf("On"), PlaceOf("Battle"));
    SavePicture("UnlockedButton");
    Wait(1.6);
    EXPECT_TRUE(hand->IsShown());
    EXPECT_FALSE(IsShown("PvPButtonEffect") || IsShown("Off"));
}

}
