#include "collection/tabs/LobbyCanvas.h"
#include "engine/ui/FadeGroup.h"
#include "engine/ui/Screen.h"
#include "tests/lobby/whole/LobbyTest.h"

namespace {

class TabsTest : public LobbyTest {
protected:
    // A letter for each tab that is seen, from the left.
    static std::string SeenTabs() {
        std::string seen;
        for (int i = 0; i < UI2::Lobby::TabCount; ++i) {
            const auto group = Get<Engine::FadeGroup>("Lobby/" + UI2::Lobby::NameOfTab(SceneName(i)));
            seen += group->Alpha() > 0 ? "SEBDC"[i] : '-';
        }
        return seen;
    }
    static void ExpectOnScreen(const std::string& tab) {
        EXPECT_NEAR(PlaceOf("Lobby/" + tab).x, Engine::Screen::Size().x / 2, 0.1);
        EXPECT_NEAR(PlaceOf("Lobby/" + tab).y, Engine::Screen::Size().y / 2, 0.1);
    }
};

TEST_F(TabsTest, ASlideShowsTheTabsThatItPasses) {
    EnterLobby();
    EXPECT_EQ(SeenTabs(), "--B--");
    ExpectOnScreen("Battle");
    GoTo(SceneName::Shop);
    Press("DeckTab");
    EXPECT_EQ(SeenTabs(), "SEBD-");
    Press("ExpeditionTab");
    EXPECT_EQ(SeenTabs(), "SEBDC");
    Wait(0.4);
    EXPECT_EQ(SeenTabs(), "-E---");
    ExpectOnScreen("Expedition");
    SavePicture("LobbyFrame");
}

TEST_F(TabTest, OneTabStandsAloneInTheLobbysMeasures) {
    const auto tab = OpenTab(SceneName::Expedition);
    EXPECT_EQ(tab->Transform.Size(), glm::vec2(720, 1280));
    EXPECT_NEAR(tab->Transform.ToWorld({0, 43, 0}).y, 43 / UI2::Lobby::LayoutUnitsPerWorldUnit, 0.001);
    SavePicture("LobbyOfOneTab");
    EXPECT_TRUE(OpenTab(SceneName::Expedition));
    EXPECT_FALSE(tab);
}

}
