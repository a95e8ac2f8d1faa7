#include "collection/cubes/CubePieceMotion.h"
#include "engine/base/Clock.h"
#include "engine/draw/Sprite.h"
#include "engine/math/Random.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "foundation/events/lobby/MenuEvents.h"
#include "foundation/events/lobby/PlayerEvents.h"
#include "lobby/battletab/craft/CraftFailMessageBox.h"
#include "lobby/battletab/craft/MakeCubeMotion.h"
#include "lobby/battletab/craft/MakeCubeWhite.h"
#include "lobby/battletab/elixir/ElixirStepButton.h"
#include "lobby/battletab/slots/CubeSlot.h"
#include "online/player/CubeSlotRules.h"
#include "online/player/LobbyModel.h"
#include "online/requests/families/ShopRequests.h"
#include "staticdata/records/lobby/MakeCubeInfo.h"
#include "tests/lobby/battletab/BattleTabTest.h"
#include "tests/support/HeardEvents.h"
#include "ui/loading/LoadingPanel.h"
#include "ui/popups/PlainMessage.h"

using namespace UI2::Lobby::Battle;
using Common::Types::ConsumeGrade;
using Engine::TimeSpan;
using Events::EventAttributeType;
using Lobby::LobbyErrors;
using State = CubeSlot::State;
using testing::ElementsAre;
using testing::HasSubstr;
namespace Path = RestfulAPI::Lobby;

namespace {

struct Cube {
    ConsumeGrade Grade = ConsumeGrade::Unknown;
    std::optional<double> MinutesLeft{}; // of a started timer
    int Level = 3;
};
const Cube empty;

class CubeSlotTest : public BattleTabTest {
protected:
    void GivenSlots(const std::array<Cube, 4>& cubes, int pieces = 0, int elixir = 60) {
        Given([&](Ledger& books) {
            books.Me.CubePieces = pieces;
            books.Me.Elixir.Count = elixir;
            books.Me.Elixir.lastReceive = books.Now;
            for (Lobby::CubeSlotModel& slot : books.Me.CubeSlots) {
                const Cube& cube = cubes.at(slot.SlotIndex);
                slot.NumGrade = int(cube.Grade);
                slot.NumLevel = cube.Level;
                slot.Begin =
                    cube.MinutesLeft ? books.Now - TimeSpan::FromHours(1) : Practice::Service::NotSet;
                slot.End =
                    cube.MinutesLeft ? books.Now + TimeSpan::FromMinutes(*cube.MinutesLeft) : slot.Begin;
            }
        });
        Wait(2.5); // for pieces to arrive
    }
    template <class Read>
    static auto OfEachSlot(Read read) {
        std::vector<decltype(std::invoke(read, std::declval<CubeSlot&>()))> all;
        for (const auto& slot : Find("Slots")->GetAllFromChildren<CubeSlot>())
            all.push_back(std::invoke(read, *slot));
        return all;
    }
    static std::vector<State> States() { return OfEachSlot(&CubeSlot::CurrentState); }
    static std::vector<int> Pieces() { return OfEachSlot(&CubeSlot::CubePieceCount); }
    static int DottedSlot() {
        const auto dots = Find("Cubes/Dots")->Children();
        const auto found =
            std::ranges::find_if(dots, [](const auto& place) { return place->Child(0)->IsShown(); });
        return found != dots.end() ? int(found - dots.begin()) : -1;
    }
    static bool IsWaiting() { return UI2::LoadingPanel::Instance()->IsShowing(); }
    void NextCraftIs(ConsumeGrade grade) {
        Service().Fail(Path::MakeCubeSlot,
                       {.Body = fmt::format(R"({{"CubeSlot":{{"NumGrade":{},"NumLevel":3}}}})", int(grade))});
    }
};

TEST_F(CubeSlotTest, SlotsShowTheirStateAndTheDotGoesWhereThePlayerIsNeeded) {
    using ConsumeGrade::Bronze, ConsumeGrade::Silver, ConsumeGrade::Gold, ConsumeGrade::Platinum;
    using enum State;
    const struct {
        std::array<Cube, 4> Cubes;
        int Pieces, Elixir;
        std::vector<State> States;
        int Dot;
    } cases[] = {
        {{empty, {Silver}, empty, empty},
         25,
         60,
         {PendingMaking, PendingActivating, PendingMaking, Collecting},
         0},
        {{empty, {Silver}, empty, {Gold}},
         7,
         60,
         {Collecting, PendingActivating, Collecting, PendingActivating},
         3},
        {{empty, {Silver, -1}, {Gold, 95}, {Platinum}},
         10,
         18,
         {PendingMaking, Done, Activating, CanNotActivate},
         1},
        {{Cube{Gold, 95}, {Silver}, empty, empty},
         0,
         17,
         {Activating, CanNotActivate, Collecting, Collecting},
         -1},
        {{Cube{Gold, 95}, {Silver}, {Bronze}, empty},
         4,
         18,
         {Activating, PendingActivating_OtherSlotActivated_CanActivateCost,
          PendingActivating_OtherSlotActivated_CanActivateCost, Collecting},
         1},
    };
    for (const auto& it : cases) {
        SCOPED_TRACE(&it - cases);
        GivenSlots(it.Cubes, it.Pieces, it.Elixir);
        EXPECT_EQ(States(), it.States);
        EXPECT_EQ(DottedSlot(), it.Dot);
    }
    EXPECT_EQ(TextsOf("Slot3"), "Arena 3|15m|2|");

    GivenSlots(cases[2].Cubes, 10, 18);
    InBothLanguages([](const std::string& language) { SavePicture("CubeSlots-running-" + language); });
    GivenSlots(cases[1].Cubes, 7);
    SavePicture("CubeSlots-idle-ko");
}

TEST_F(CubeSlotTest, ACubeThatWasDatedWhenItCameStillWaitsForItsTimer) {
    for (const Engine::DateTime end : {Practice::Service::NotSet, Engine::DateTime()}) {
        Given([=](Ledger& books) {
            books.Me.CubeSlots.at(0) = {
                .NumGrade = int(ConsumeGrade::Silver), .NumLevel = 3, .Begin = books.Now, .End = end};
        });
        EXPECT_EQ(States().at(0), State::PendingActivating);
    }
}

TEST_F(CubeSlotTest, ThePriceFallsWithTheTimeLeft) {
    const auto priceWith = [](double secondsLeft, int elixir) {
        const auto now = Engine::Clock::UtcNow();
        const auto price = Lobby::CubeSlotRules::PriceOf(
            {.NumGrade = 2, .Begin = now, .End = now + TimeSpan::FromSeconds(secondsLeft)}, elixir);
        return std::tuple(price.Elixir, price.Jewels, price.UseElixir, price.UseJewel);
    };
    EXPECT_EQ(priceWith(601, 2), std::tuple(2, 0, true, false));
    EXPECT_EQ(priceWith(600, 0), std::tuple(1, 1, false, true));
    EXPECT_EQ(priceWith(10800, 12), std::tuple(18, 6, false, true));
    EXPECT_EQ(priceWith(0, 0), std::tuple(0, 0, false, false));
}

TEST_F(CubeSlotTest, ACubeIsCraftedStartedAndOpenedWhenItsTimeIsOver) {
    GivenSlots({}, 13);
    Service().Edit(Me().Pid, [](Ledger& books) { books.Me.CraftedCubes = 0; });
    Tap("Slot2"); // too few
    Tap("Slot1");
    Tap("Slot1");
    Wait(0.4);
    SavePicture("CubeSlots-crafting");
    Wait(1.5);
    EXPECT_EQ(RequestsTo(Path::MakeCubeSlot).size(), 1u);
    EXPECT_THAT(Pieces(), ElementsAre(0, 3, 0, 0));
    EXPECT_FALSE(IsShown("Slot1/Light"));
    EXPECT_TRUE(Lobby::LobbyModel::Instance().IsCompleteCraftMotion);

    Tap("Slot1");
    Tap("Choices/Start");
    EXPECT_THAT(TextOf("Slot1/Content/Full/Timer"), HasSubstr("00:14:5"));
    Later(TimeSpan::FromMinutes(15));
    Wait(0.4);
    EXPECT_EQ(States()[0], State::Done);

    HeardEvents<EventAttributeType::OnOpenCube> opened;
    Tap("Slot1");
    EXPECT_EQ(opened.Take().size(), 1u);
    EXPECT_FALSE(IsWaiting());
    EXPECT_THAT(Pieces(), ElementsAre(3, 0, 0, 0));
    EXPECT_EQ(Record().Elixir.Count, 60);
}

TEST_F(CubeSlotTest, ACubeThatOnlyThePhoneTakesForDoneIsOfferedForItsPrice) {
    GivenSlots({Cube{ConsumeGrade::Gold, 95}});
    Engine::Clock::Correct(Engine::Clock::UtcNow() + TimeSpan::FromDays(1));
    Wait(0.4);
    Tap("Slot1");
    EXPECT_EQ(TextOf("SystemMessage"), "This cube is not unlocked yet.");
    EXPECT_EQ(TextOf("Choices/Open/Cost"), "10");
    SavePicture("CubeSlotInfo-notYet");
}

TEST_F(CubeSlotTest, ThePopupOffersWhatCanBeDoneAndGivesTheGaugeBack) {
    GivenSlots({Cube{ConsumeGrade::Gold}, {ConsumeGrade::Silver, -1}}, 0, 20);
    InBothLanguages([](const std::string& language) {
        Tap("Slot1");
        EXPECT_TRUE(IsShown("Purse/Dock/ElixirGauge"));
        EXPECT_EQ(TextOf("Choices/Open/Cost"), "48");
        SavePicture("CubeSlotInfo-" + language);
        PressBack();
        EXPECT_TRUE(IsShown("ElixirDock/ElixirGauge"));
    });

    GivenSlots({Cube{ConsumeGrade::Gold}, {ConsumeGrade::Silver, 1}, {ConsumeGrade::Gold, std::nullopt, 77}});
    Tap("Slot1");
    EXPECT_FALSE(IsShown("Choices/Start"));
    EXPECT_TRUE(IsShown("Choices/Warning"));
    PressBack();

    Tap("Slot3"); // the tables have no such cube
    EXPECT_FALSE(IsShown("CubeSlotInfoPopup"));
    EXPECT_TRUE(IsShown("ElixirDock/ElixirGauge"));

    Tap("Slot2");
    SavePicture("CubeSlotInfo-running");
    Later(TimeSpan::FromMinutes(1));
    Step();
    EXPECT_EQ(TextOf("Choices/Timer/Text"), "00:00:00");
    EXPECT_EQ(TextOf("Choices/Open/Cost"), " 0 ");
    Tap("Choices/Open");
    EXPECT_THAT(RequestsTo(Path::OpenCubeSlot).back().Body,
                HasSubstr(R"("useElixir":false,"useJewel":false)"));
}

TEST_F(CubeSlotTest, OpeningNowCostsElixirAndThenJewels) {
    GivenSlots({Cube{ConsumeGrade::Silver}, {ConsumeGrade::Silver}, {ConsumeGrade::Silver}}, 0, 30);
    Service().Edit(Me().Pid, [](Ledger& books) { books.Me.Wallet.Jewel = 10; });
    Tap("Slot1");
    Tap("Choices/Open");
    EXPECT_EQ(TextOf("ElixirGauge/Bar"), "12/60");

    Wait(1);
    Tap("Slot2");
    Tap("Choices/Open");
    EXPECT_THAT(TextsOf("BuyMessageBox"), HasSubstr("Time elixir: 6|6|"));
    Tap("Prices/Price");
    EXPECT_EQ(Me().NumericPlayerInfo()->Jewel, 4);
    EXPECT_EQ(TextOf("ElixirGauge/Bar"), "0/60");

    Tap("Slot3");
    Tap("Choices/Open");
    Tap("Prices/Price");
    EXPECT_THAT(TextsOf("MessageBox"), HasSubstr("Not enough gems"));
    EXPECT_EQ(RequestsTo(Path::OpenCubeSlot).size(), 2u);
}

TEST_F(CubeSlotTest, OneCubeIsCraftedAtATimeAndTheOthersCanBeOpened) {
    GivenSlots({Cube{}, {}, {ConsumeGrade::Gold}}, 20);
    for (const char* slot : {"Slot1", "Slot2", "Slot3"})
        Tap(slot);
    EXPECT_TRUE(IsShown("CubeSlotInfoPopup"));
    EXPECT_EQ(RequestsTo(Path::MakeCubeSlot).size(), 1u);
}

TEST_F(CubeSlotTest, NoFailureLeavesALightOrTheLoadingPanelBehind) {
    StayApart(); // answers and gains are made up here
    GivenSlots({empty, {ConsumeGrade::Bronze, -1}}, 10);
    const Practice::Fault faults[] = {{.Code = LobbyErrors::DbError}, {.Body = "{}"}};
    for (const Practice::Fault& fault : faults) {
        Service().Fail(Path::MakeCubeSlot, fault);
        Tap("Slot1");
        EXPECT_TRUE(IsShown("SystemMessage"));
        Wait(2.2);
        EXPECT_FALSE(IsShown("Slot1/Light"));
        EXPECT_EQ(States()[0], State::PendingMaking);
        EXPECT_FALSE(Lobby::LobbyModel::Instance().IsChangeCraftCube);
    }

    Service().Fail(Path::OpenCubeSlot, {.Code = LobbyErrors::DbError});
    Tap("Slot2");
    EXPECT_FALSE(IsWaiting());

    Wait(1);
    Service().Fail(Path::OpenCube, {.Code = LobbyErrors::DbError, .Held = 3});
    Tap("Slot2");
    EXPECT_TRUE(IsWaiting());
    Wait(4);
    EXPECT_FALSE(IsWaiting());
}

TEST_F(CubeSlotTest, ABetterCubeGoesThroughTheRouletteIntoItsSlot) {
    StayApart(); // answers and gains are made up here
    GivenSlots({}, 10);
    NextCraftIs(ConsumeGrade::Gold);
    Tap("Slot1");
    Wait(2);
    EXPECT_TRUE(Lobby::LobbyModel::Instance().IsChangeCraftCube);
    SavePicture("MakeCube-waiting");
    Tap("MakeCubeMotion/Shade");
    Wait(1.5);
    EXPECT_EQ(Find("Roulette/Grades")->GetAllFromChildren<Engine::Picture>(true).size(), 4u + 3u);
    SavePicture("MakeCube-roulette");
    for (int second = 0; second < 12 && IsShown("MakeCubeMotion"); ++second)
        Wait(1);
    EXPECT_FALSE(Lobby::LobbyModel::Instance().IsChangeCraftCube);
    Wait(1.1);
    EXPECT_EQ(Get<Engine::Picture>("Slot1/Content/Full/Cube")->GetSprite()->Name, "LobbyAtlas_Cube_Gold");
    EXPECT_EQ(Find("Takeoff")->ChildCount(), 0);
}

TEST_F(CubeSlotTest, TheBackKeyStartsTheRouletteAndClosesNothingBehindIt) {
    Load<MakeCubeMotion>("ui2/craft:MakeCubeMotion")->Show(ConsumeGrade::Bronze, ConsumeGrade::Gold);
    UI2::OpenPlainMessage("It comes meanwhile");
    PressBack();
    EXPECT_TRUE(IsShown("MessageBox"));
    EXPECT_TRUE(IsShown("Roulette"));
}

TEST_F(CubeSlotTest, TheRouletteAlwaysEndsOnItsResult) {
    const auto spin = [](ConsumeGrade result, bool skips) {
        const auto motion = Load<MakeCubeMotion>("ui2/craft:MakeCubeMotion");
        motion->Show(ConsumeGrade::Bronze, result);
        std::vector<Engine::Colour> colours;
        motion->OnComplete.Add([&colours] {
            for (const auto& piece : Find("Roulette/Pieces")->GetAllFromChildren<Engine::Picture>())
                colours.push_back(piece->GetColour());
        });
        for (int tap = 0; tap < (skips ? 3 : 1); ++tap)
            Press("MakeCubeMotion/Shade");
        int frames = 0;
        for (; motion && frames < 900; ++frames)
            ClientTest::Step();
        EXPECT_EQ(colours, std::vector(6, MakeCubeWhite::ColourOf(result))) << int(result);
        return frames;
    };
    for (const double chance : {0.0, 0.99}) { // the feint lies below the result, or above
        Engine::Random::SetSource([=] { return chance; });
        EXPECT_LT(spin(ConsumeGrade::Silver, true), spin(ConsumeGrade::Silver, false) - 120);
        spin(ConsumeGrade::Platinum, true);
    }
    Engine::Random::SetSource({});

    spin(ConsumeGrade::Diamond, false); // is no candidate
    Tables().MakeCubeInfos()->CubeChangeInfos.resize(2);
    spin(ConsumeGrade::Silver, true);
}

TEST_F(CubeSlotTest, GainedPiecesFlyInOneByOneAndEndOnTheTrueCount) {
    StayApart(); // answers and gains are made up here
    GivenSlots({empty, {ConsumeGrade::Silver}}, 8);
    Me().SetCubePiece(13);
    Wait(1);
    EXPECT_EQ(Find("CubePieceAnimBase")->ChildCount(), 5);
    EXPECT_THAT(Pieces(), ElementsAre(8, 0, 0, 0));
    Wait(1);
    EXPECT_THAT(Pieces(), ElementsAre(10, 0, 3, 0));

    Me().SetCubePiece(45);
    EXPECT_EQ(Find("CubePieceAnimBase")->ChildCount(), 12);
    Wait(2.5);
    EXPECT_EQ(TextOf("Stock/Count"), "45");
    EXPECT_FALSE(IsShown("CubePieceAnimBase"));

    Me().SetCubePiece(4);
    EXPECT_THAT(Pieces(), ElementsAre(4, 0, 0, 0));
}

TEST_F(CubeSlotTest, TheGaugeCountsDownAndAsksForTheUnitThatIsDue) {
    GivenSlots({}, 0, 12);
    Later(Me().TimeElixir->lastReceive + TimeSpan::FromSeconds(569.5) - Engine::Clock::UtcNow());
    Step();
    EXPECT_THAT(TextOf("ElixirGauge/Timer"), HasSubstr("0m 30s <color"));
    Tap("AskAboutElixir");
    EXPECT_THAT(TextOf("ElixirGauge/Advice"), HasSubstr("every 10 minutes, up to 60.\nNext: 00:30"));
    SavePicture("ElixirTip");

    Service().Fail(Path::RefreshTimeElixir, {.Code = LobbyErrors::DbError});
    Later(TimeSpan::FromSeconds(31));
    Wait(1.5);
    EXPECT_EQ(RequestsTo(Path::RefreshTimeElixir).size(), 1u);
    Wait(5);
    EXPECT_EQ(RequestsTo(Path::RefreshTimeElixir).size(), 2u);
    EXPECT_EQ(TextOf("ElixirGauge/Bar"), "13/60");
}

TEST_F(CubeSlotTest, ARiseOfElixirFliesIntoACopyOfTheGauge) {
    StayApart(); // answers and gains are made up here
    GivenSlots({}, 0, 45);
    Events::OnRefreshTimeElixirParam rise;
    rise.Value = Me().TimeElixir->Count = 60;
    Events::Send(EventAttributeType::OnRefreshTimeElixir, &rise);
    Wait(0.7);
    EXPECT_EQ(Find("ElixirFlight")->ChildCount(), 1 + 10);
    EXPECT_EQ(TextOf("Layout/Dock/ElixirGauge/Bar"), "45/60");
    SavePicture("ElixirFlight");
    Wait(1.3);
    EXPECT_FALSE(IsShown("ElixirFlight"));
    EXPECT_EQ(TextOf("ElixirGauge/Bar"), "<color=#FF0000>60</color>/60");
    EXPECT_FALSE(IsShown("ElixirGauge/Timer"));
    Tap("AskAboutElixir");
}

TEST_F(CubeSlotTest, WithLittleElixirAButtonLeadsToTheShop) {
    GivenSlots({}, 0, 31);
    EXPECT_FALSE(IsShown("ElixirSale"));
    GivenSlots({}, 0, 30);
    HeardRecords<EventAttributeType::OnMoveMenu, Events::OnMoveMenuParam> moves;
    Tap("ElixirSale");
    ASSERT_EQ(moves.All.size(), 1u);
    EXPECT_EQ(moves.Last().SubPageIndex, 3);

    Service().Edit(Me().Pid, [](Ledger& books) { books.Me.Purchases[106] = {106, 1, books.Now}; });
    Handler().Shop().ShopList();
    Step();
    EXPECT_FALSE(IsShown("ElixirSale")) << "The day's only purchase is made";
}

TEST_F(CubeSlotTest, TheSmallPopupsOfCraftingTellTheirNumbers) {
    InBothLanguages([](const std::string& language) {
        Tap("CubeKinds");
        EXPECT_THAT(TextOf("Kinds/Gold/Count"), testing::ContainsRegex("×[1-9]"));
        SavePicture("MakeCubeTooltip-" + language);
        Tap("Info/Button");
        SavePicture("MakeCubeTooltip-info-" + language);
        PressBack();
    });

    const auto box = Load<CraftFailMessageBox>("ui2/battle:CraftFailMessageBox");
    box->_descText->SetText("Ten pieces make a cube.");
    box->_amountText->SetText("×3");
    box->AddButton("25");
    EXPECT_EQ(TextOf("Pay/Price"), "25");
    Wait(0.4);
    SavePicture("CraftFailMessageBox");
    PressBack();
    EXPECT_FALSE(box);
}

TEST_F(CubeSlotTest, ButtonsOfCraftingHaveRoomForTheirNumbers) {
    const auto row = Build(
        R"(<Object name="Row" fill="parent"><Picture color="@Paper"/><RowLayout spacing="@Gap" align="Centre"/>
        <Use asset="ui2/battle:CraftButton"/><Use asset="ui2/battle:ElixirStepButton" repeat="2"/></Object>)");
    row->GetFromChildren<CraftButton>()->CoinTextField->SetText("10");
    const auto steps = row->GetAllFromChildren<ElixirStepButton>();
    for (const auto& step : steps)
        step->CostField->SetText("60");
    steps.at(1)->Select->SetShown(true);
    Step();
    EXPECT_EQ(TextsOf("Row"), "Craft!|10|60|60|");
    SavePicture("CraftButtons");
}

TEST_F(CubeSlotTest, APieceOfTheBigCubeGoesOutAndReturns) {
    Load<MakeCubeMotion>("ui2/craft:MakeCubeMotion")->Show(ConsumeGrade::Bronze, ConsumeGrade::Gold);
    Press("MakeCubeMotion/Shade");
    const auto piece = Find("Pieces/Piece6");
    Find("Roulette/Pieces")->Get<UI2::CubePieceMotion>()->OnTween(5, 0.1f, 0.05f);
    Wait(0.15);
    EXPECT_NEAR(piece->Transform.LocalPosition().x, -67, 3);
    Wait(0.12);
    EXPECT_EQ(glm::vec2(piece->Transform.LocalPosition()), glm::vec2(-39, 34));
}

}
