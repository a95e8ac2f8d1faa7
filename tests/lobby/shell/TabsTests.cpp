/*
 * Checks how the tabs of the lobby slide, swipe, fit the screen and give way to popups and loading
 * panels, and which tab the player returns to after a stage. Most tests enter the lobby, move by
 * press or drag, wait for the slide to end and then compare the current tab with what is really
 * seen. SeenTabs turns the visibility of the tabs into a short string, and ExpectOnScreen checks
 * that a tab's place is the middle of the screen.
 */
#include "collection/tabs/LobbyCanvas.h"
#include "engine/ui/FadeGroup.h"
#include "engine/ui/Screen.h"
#include "engine/ui/ScrollArea.h"
#include "engine/world/Camera.h"
#include "foundation/events/lobby/ExpeditionEvents.h"
#include "foundation/events/lobby/MenuEvents.h"
#include "online/service/models/QuestModels.h"
#include "staticdata/records/mission/MissionInfo.h"
#include "tests/lobby/whole/LobbyTest.h"
#include "ui/loading/BusyPanel.h"

namespace {

class TabsTest : public LobbyTest {
protected:
    // A letter for each tab that is seen, from the left.
    static std::string SeenTabs() {
        std::string seen;
        for (int i = 0; i < UI2::Lobby::TabCount; ++i) {
            const auto group = Get<Engine::FadeGroup>("Lobby/" + UI2::Lobby::NameOfTab(SceneName(i)));
            // The letter comes from the tab's index, so the string keeps the order of SceneName:
            // "--B--" means that only index 2, Battle, has an alpha above 0.
            seen += group->Alpha() > 0 ? "SEBDC"[i] : '-';
        }
        return seen;
    }
    static void ExpectOnScreen(const std::string& tab) {
        EXPECT_NEAR(PlaceOf("Lobby/" + tab).x, Engine::Screen::Size().x / 2, 0.1);
        EXPECT_NEAR(PlaceOf("Lobby/" + tab).y, Engine::Screen::Size().y / 2, 0.1);
    }
};

// Anything of the world in its sight, and without a graphics card each frame costs ten times as much.
TEST_F(TabsTest, TheLobbyIsAFlatPictureOfWhichOnlyChangesAreDrawn) {
    EnterLobby();
    EXPECT_TRUE(Get<Engine::Camera>("LobbyCamera")->DrawsOnlyCanvases());
}

TEST_F(TabsTest, ASlideShowsTheTabsThatItPasses) {
    EnterLobby();
    EXPECT_EQ(SeenTabs(), "--B--");
    ExpectOnScreen("Battle");
    GoTo(SceneName::Shop);
    // The slide from Shop to Deck passes Expedition and Battle, so four letters are seen at once.
    // There is no wait before the next press, which therefore meets a slide that is still under
    // way.
    Press("DeckTab");
    EXPECT_EQ(SeenTabs(), "SEBD-");
    Press("ExpeditionTab");
    EXPECT_EQ(SeenTabs(), "SEBDC");
    Wait(0.4);
    EXPECT_EQ(SeenTabs(), "-E---");
    ExpectOnScreen("Expedition");
    SavePicture("LobbyFrame");
}

TEST_F(TabsTest, ASwipeTurnsThePageOnlyWhenItIsLongAndLevel) {
    EnterLobby();
    // A drag of 40 stays and one of 60 turns the page, at both screen sizes. The drag of 70 across
    // and 300 down is long enough but too steep. Shop and Social are the ends of the row, so a
    // swipe beyond them changes nothing.
    const struct {
        SceneName From;
        glm::vec2 Swipe;
        SceneName To;
    } cases[] = {
        {SceneName::Battle, {-40, 0}, SceneName::Battle}, {SceneName::Battle, {-60, 0}, SceneName::Deck},
        {SceneName::Deck, {60, 0}, SceneName::Battle},    {SceneName::Battle, {-70, 300}, SceneName::Battle},
        {SceneName::Shop, {200, 0}, SceneName::Shop},     {SceneName::Social, {-200, 0}, SceneName::Social},
    };
    for (const glm::vec2 size : {glm::vec2(720, 1280), glm::vec2(1440, 2960)}) {
        Engine::Screen::SetSize(size);
        for (const auto& [from, swipe, to] : cases) {
            SCOPED_TRACE(testing::Message() << int(from) << " by " << swipe.x << " of " << size.x);
            GoTo(from);
            Drag("BattleTab", swipe);
            Wait(0.4);
            EXPECT_EQ(CurrentTab(), to);
            // Four dashes of five mean that a single tab is left; a neighbour still visible after
            // the slide would make it three.
            EXPECT_EQ(std::ranges::count(SeenTabs(), '-'), 4);
            ExpectOnScreen(UI2::Lobby::NameOfTab(to));
        }
    }
}

TEST_F(TabsTest, AFingerOnTheMapMovesTheMapUnlessAllOfItIsSeen) {
    EnterLobby();
    const auto map = Get<Engine::ScrollArea>("Expedition/Map");
    // At a width of 720 the map is wider than its view and scrolls; at 1800 all of it fits, and
    // the same drag turns the page instead.
    for (const auto& [size, scrolls] :
         {std::pair{glm::vec2(720, 1280), true}, {glm::vec2(1800, 1280), false}}) {
        SCOPED_TRACE(size.x);
        Engine::Screen::SetSize(size);
        for (const float way : {-200.f, 200.f}) {
            GoTo(SceneName::Expedition);
            const float before = map->Offset().x;
            Drag("Expedition/Map", {way, 0});
            Wait(0.5);
            EXPECT_EQ(CurrentTab() == SceneName::Expedition, scrolls);
            // The offset runs against the finger: a drag of -200 must raise it and one of 200 must
            // lower it, so the product is below 0 whenever the map moved. Where it does not
            // scroll, the offset stays and the product is 0.
            EXPECT_EQ((map->Offset().x - before) * way < 0, scrolls);
        }
    }
}

// The loading panel takes all touches from the press on, long before it is seen.
TEST_F(TabsTest, WhileTheServiceAnswersAFingerOnTheMapTurnsNoPageAndAnyOtherDoes) {
    EnterLobby();
    for (const auto& [from, to] :
         {std::pair{SceneName::Expedition, SceneName::Expedition}, {SceneName::Battle, SceneName::Deck}}) {
        GoTo(from);
        UI2::BusyPanel wait;
        wait.Show();
        // The finger lands on the panel's cover, yet the tab beneath decides: over Expedition the
        // page stays, over Battle the same drag leads to Deck.
        Drag("LoadingPanel/Cover", {-200, 0});
        Wait(0.4);
        EXPECT_EQ(CurrentTab(), to);
    }
}

TEST_F(TabsTest, APopupCoversItsTabAndStopsTheSwipe) {
    EnterLobby();
    Press("Options");
    // No tab is drawn at all under the popup. The drag on its header must not turn the hidden page
    // either, which shows only after the popup is closed.
    EXPECT_EQ(SeenTabs(), "-----");
    Drag("OptionPopup/Panel/Header", {-200, 0});
    PressBack();
    EXPECT_EQ(SeenTabs(), "--B--");
}

TEST_F(TabsTest, TheTabsFitAScreenThatChanges) {
    EnterLobby();
    GoTo(SceneName::Social);
    for (const glm::vec2 size : {glm::vec2(900, 1000), glm::vec2(720, 1560)}) {
        Engine::Screen::SetSize(size);
        // The new size is taken up in the next frame, so the measures are read after a step.
        Step();
        ExpectOnScreen("Social");
        EXPECT_EQ(Find("Lobby/Social")->Transform.Size(), Find("Frame")->Transform.Size());
    }
    Engine::Screen::SetSafeArea({.Top = 80, .Bottom = 50});
    GoTo(SceneName::Battle);
    SavePicture("LobbyNotch");
}

TEST_F(TabsTest, AShipThatIsBackShowsBesideOneWhoseExpeditionTheTablesNoLongerHave) {
    StayApart(); // its expeditions are made up
    EnterLobby();
    const auto expeditions = std::make_shared<Lobby::ExpeditionContext>(*Me().ExpeditionContext);
    for (int ship = 0; ship < 2; ++ship) {
        Lobby::Quest& expedition = *expeditions->Expeditions.at(ship);
        expedition.slotIndex = ship;
        expedition.startedTime = Engine::DateTime(2020, 1, 1);
    }
    // Ship 0 gets an id that the tables lack, while ship 1 keeps its own. The light on the tab
    // must still come on for the second, and the missing id is announced beforehand so that its
    // message does not count as an error.
    expeditions->Expeditions.front()->infoId = 424242;
    ExpectMissing("424242");
    Events::Send(Events::EventAttributeType::OnRefreshExpedition,
                 Events::OnRefreshExpeditionParam(expeditions));
    EXPECT_EQ(Get<Engine::FadeGroup>("ExpeditionTab/Light")->Alpha(), 1);
    log.ExpectNoErrorsBut({});
}

TEST_F(TabsTest, ThePlayerComesBackToWhereTheStageBegan) {
    using Common::Types::ArenaMissionType;
    for (const auto type : {ArenaMissionType::AIMatch, ArenaMissionType::Training}) {
        // There is no break, so the call is made for each stage of this type and the last one
        // counts.
        for (const auto& mission : Tables().MissionInfos().GetList())
            if (const auto stage =
                    std::dynamic_pointer_cast<Common::StaticData::Mission::ArenaMissionInfo>(mission))
                if (stage->MissionType == type)
                    Me().PrepareBattle(Common::Types::ArenaMatchType::Mission, stage->Id);
        // Proves that the tables had a stage of this type. The lobby has set the id back to 0 in
        // the round before, so an old value cannot stand in for it.
        EXPECT_NE(Me().SelectedMissionId(), 0);
        EnterLobby();
        EXPECT_EQ(SeenTabs(), "---D-");
        EXPECT_EQ(Me().SelectedMissionId(), 0);
    }

    // Both stages lead back to the Battle tab; the difference is whether the popup with the list
    // is open again.
    for (const auto [stage, reopensItsList] : {std::pair(101, true), {5, false}}) { // a puzzle, a story stage
        Me().PrepareBattle(Common::Types::ArenaMatchType::Mission, stage);
        EnterLobbyWithGreetings();
        EXPECT_EQ(CurrentTab(), SceneName::Battle);
        EXPECT_EQ(IsShown("SingleModePopup"), reopensItsList);
    }
}

TEST_F(TabTest, OneTabStandsAloneInTheLobbysMeasures) {
    const auto tab = OpenTab(SceneName::Expedition);
    EXPECT_EQ(tab->Transform.Size(), glm::vec2(720, 1280));
    // A point 43 layout units up must lie 43 / LayoutUnitsPerWorldUnit up in the world, so the
    // lone tab is scaled as the lobby is.
    EXPECT_NEAR(tab->Transform.ToWorld({0, 43, 0}).y, 43 / UI2::Lobby::LayoutUnitsPerWorldUnit, 0.001);
    SavePicture("LobbyOfOneTab");
    // Opening a tab again replaces the one before, so the first reference no longer holds an
    // object.
    EXPECT_TRUE(OpenTab(SceneName::Expedition));
    EXPECT_FALSE(tab);
}

}
