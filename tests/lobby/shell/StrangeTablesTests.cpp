/*
 * Presses its way through the five tabs of the lobby, and reads a monster's tooltip and the group
 * league screen, on the tables handed to the base class. PressAllButtonsOf takes one button at a
 * time from NextButton, presses it and brings the lobby back to its tab before it asks again. The
 * set of pressed paths is shared by all tabs of a test, so a path met again under a later tab is
 * not pressed twice.
 */
#include "collection/tooltips/MonsterTooltip.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/Button.h"
#include "engine/ui/Pointers.h"
#include "foundation/events/lobby/MenuEvents.h"
#include "services/IGameManager.h"
#include "tests/lobby/whole/LobbyTest.h"
#include "tests/practice/support/ContraryTables.h"
#include "tests/support/GameData.h"
#include "ui/popups/OpenPopups.h"

#include <gmock/gmock.h>

#include <set>

namespace {

// The lobby on tables that are not ours.
class StrangeLobbyTest : public LobbyTest {
protected:
    StrangeLobbyTest() : LobbyTest(Practice::Game::Contrary::LobbyFiles()) {}

    static bool IsCovered() { return !UI2::OpenPopups::All().empty(); }

    // One that a finger can reach now, was not pressed yet and leads neither back nor to another tab. Rows of
    // a list have one path.
    Engine::Ref<Engine::SceneObject> NextButton() {
        Engine::Ref<Engine::SceneObject> next;
        // The first fit wins: once next is set, no further object is asked for its button, though
        // the visit itself runs on.
        Engine::Scenes::VisitShown([&](Engine::SceneObject& object) {
            const auto button = next ? nullptr : object.Get<Engine::Button>();
            if (!button || !button->CanBeUsed() || _pressed.contains(object.Path()) ||
                object.Name() == "Close" || object.Name() == "Shade" || object.Path().contains("BottomMenu"))
                return true;
            // What a touch would hit at this place must belong to the button. If something else
            // lies over it, the button stays out of the set and can still be taken in a later
            // round.
            const auto hit = Engine::Pointers::At(PlaceOf(&object));
            if (hit && hit->IsBelow(object))
                next = &object;
            return true;
        });
        // Noted before the press, or a button that stays on the screen would be found again in
        // each round and the loop would not end.
        if (next)
            _pressed.insert(next->Path());
        return next;
    }

    // And in the popups that they open.
    void PressAllButtonsOf(SceneName tab) {
        GoTo(tab);
        // Counts rounds in a row without a new button. A press sets it to 0, so three more idle
        // rounds (1, 2, 3) end the loop once no popup is open. With one open it goes on, and at 20
        // the test fails; back() is valid there, as past 3 the loop runs only while a popup is
        // open.
        for (int idle = 0; idle < 4 || IsCovered(); ++idle) {
            ASSERT_LT(idle, 20) << UI2::OpenPopups::All().back()->Path() << " stays open";
            if (const auto button = NextButton()) {
                SCOPED_TRACE(button->Path());
                Press(button);
                idle = 0;
            } else if (IsCovered()) {
                PressBack();
            }
            Wait(0.4);
            const auto game = App::IGameManager::Instance();
            // A button may have started a game, so the lobby is loaded and entered again before
            // the search goes on.
            if (game->CurrentContextType() != App::GameContextType::Lobby) {
                game->LoadGameContext(App::GameContextType::Lobby); // at once, with nothing played
                EnterLobby();
            }
            if (!IsCovered() && CurrentTab() != tab)
                GoTo(tab);
        }
    }

    size_t Pressed() const { return _pressed.size(); }

private:
    std::set<std::string> _pressed;
};

TEST_F(StrangeLobbyTest, EveryButtonOfEveryTabCanBePressed) {
    EnterLobby();
    for (const SceneName tab :
         {SceneName::Battle, SceneName::Deck, SceneName::Expedition, SceneName::Social, SceneName::Shop})
        PressAllButtonsOf(tab);
    log.ExpectNoErrorsBut({});
    EXPECT_GT(Pressed(), 150u) << "Something lies over the rest";
}

TEST_F(StrangeLobbyTest, AMonsterTellsTheNumbersOfItsActions) {
    const auto numbers = [] {
        UI2::MonsterTooltip::Instance()->OnShow(913);
        Wait(0.4);
        Press("More/Button");
        Wait(0.4);
        const std::string texts = TextsOf("MonsterTooltip");
        SavePicture("StrangeMonster");
        UI2::MonsterTooltip::Instance()->Close();
        return texts;
    };
    EnterLobby();
    // Read before LoadGameData changes the tables and once more after it; the texts of monster 913
    // must come out the same.
    const std::string strange = numbers();
    LoadGameData();
    EXPECT_EQ(strange, numbers());
}

TEST_F(StrangeLobbyTest, WhoWaitsForAGroupSeesTheLeagueThatTheyWillBeginIn) {
    EnterLobby();
    Press("RankingButton");
    Wait(0.4);
    Press("GroupTab");
    Wait(0.4);
    SavePicture("GroupGathers");
    EXPECT_THAT(TextOf("Preparing/Head/Title"), testing::HasSubstr("Terra League"));
    EXPECT_EQ(TextOf("Preparing/Head/Detail"), "Players still needed: 19");
}

}
