/*
 * Checks how a new player is led: first through the opening stages, then through lessons that
 * unlock the tabs. HaveCompleted prepares a fresh player with chosen missions, the test enters the
 * lobby, and EnteredStage tells which stage the entry has led into. The lesson test goes on from
 * there, completing missions one by one and watching the locks and pointing hands on the tabs.
 */
#include "engine/device/SettingsStore.h"
#include "foundation/events/lobby/MenuEvents.h"
#include "foundation/events/lobby/TutorialEvents.h"
#include "online/account/AgreeTermsController.h"
#include "online/player/Lessons.h"
#include "online/requests/families/MissionRequests.h"
#include "presentation/sound/BgmManager.h"
#include "services/IGameManager.h"
#include "staticdata/records/mission/MissionInfo.h"
#include "tests/lobby/whole/LobbyTest.h"
#include "tests/support/HeardEvents.h"

using Engine::SettingsStore;
using Events::EventAttributeType;

namespace {

constexpr int craft = 1001, upgrade = 1002, deckChange = 1103, lastToOpenAtOnce = 1105;

class TutorialManagerTest : public LobbyTest {
protected:
    void HaveCompleted(const std::vector<int>& missions, const std::string& country = "US") {
        LoadScene("scene/lobby:Lobby");
        Engine::SceneObject::Destroy(Find("Managers"));
        LogIn(Profile::New);
        Service().Edit(Me().Pid, [&](Ledger& books) {
            books.Me.Country = country;
            // Emptied first, so that exactly the given missions count as completed, whatever the
            // profile brought along.
            books.Me.Missions.clear();
            books.Me.CubePieces = 10; // as the third stage pays
            for (const int id : missions)
                books.Me.Missions[id] = true;
        });
    }
    // 0 for the lobby.
    static int EnteredStage() {
        const auto game = App::IGameManager::Instance();
        // Has to be read before the lobby is loaded, which changes the context. The call is more
        // than a question: it leaves the game in the lobby with the mission forgotten, so that the
        // next case does not inherit it.
        const bool isInStage = game->CurrentContextType() == App::GameContextType::SingleArenaGame;
        game->LoadGameContext(App::GameContextType::Lobby);
        const int stage = isInStage ? Me().SelectedMissionId() : 0;
        Me().ForgetMission();
        return stage;
    }
    static void Complete(int id) {
        Handler().Missions().CompleteMission({id});
        Step();
    }
};

TEST_F(TutorialManagerTest, TheEntryLeadsIntoTheNextStageUnlessThePlayerHasLeftThem) {
    const struct {
        std::optional<bool> ReturnsToLobby;
        std::vector<int> Completed;
        // After stages 1 and 2 the stored choice decides: none stored leads to stage 1, false to
        // stage 3 and true to the lobby. With all four completed, false leads to the lobby as
        // well.
        int Stage;
    } cases[] = {{std::nullopt, {1, 2}, 1}, {false, {1, 2}, 3}, {true, {1, 2}, 0}, {false, {1, 2, 3, 4}, 0}};
    for (const auto& [returnsToLobby, completed, stage] : cases) {
        HaveCompleted(completed);
        SettingsStore::Shared().Remove(Lobby::Lessons::ReturnToLobbyKey);
        // Asks whether there is a value, not whether it is true: a stored false is written too,
        // and differs from a key that is absent.
        if (returnsToLobby)
            SettingsStore::Shared().Set(Lobby::Lessons::ReturnToLobbyKey, *returnsToLobby);
        EnterLobby();
        EXPECT_EQ(EnteredStage(), stage);
        // Lobby music belongs to the player who has finished the four stages. One who merely chose
        // to return to the lobby hears none yet.
        EXPECT_EQ(Presentation::BgmManager::Instance()->IsPlaying(), completed.size() == 4);
    }
}

TEST_F(TutorialManagerTest, InKoreaNothingBeginsBeforeTheTermsAreAccepted) {
    for (const auto& [completed, stage] : {std::pair(std::vector{1}, 2), {{1, 2, 3, 4}, 0}}) {
        HaveCompleted(completed, "KR");
        App::AgreeTermsController::SetAgreed(false);
        LoadScene("scene/lobby:Lobby");
        // The entry must stop at the terms, so a second of waiting still gives stage 0. After
        // Accept it goes on: to stage 2 for a player who has completed stage 1, and to the lobby
        // for one who has completed four.
        BeginEntry();
        Wait(1);
        EXPECT_EQ(EnteredStage(), 0);
        SavePicture("LobbyTerms");
        Press("Accept");
        Wait(0.4);
        EXPECT_FALSE(IsShown("AgreeMessageBox"));
        EXPECT_EQ(Me().CurrentLobbyCheckStep, Lobby::LobbyCheckStep::Done);
        EXPECT_EQ(EnteredStage(), stage);
    }
}

TEST_F(TutorialManagerTest, TheLessonsOpenTheTabsOneAfterAnother) {
    HaveCompleted({1, 2, 3, 4});
    // Listens before the lobby is entered, because the first lesson starts with the entry.
    HeardEvents<EventAttributeType::OnActiveTutorial> starts;
    std::vector<int> started;
    starts.Look = [&](auto* start) {
        started.push_back(static_cast<Events::OnActiveTutorialParam*>(start)->MissionInfo->Id);
    };
    EnterLobby();
    for (const char* tab : {"ShopTab", "ExpeditionTab", "DeckTab", "SocialTab"})
        EXPECT_TRUE(IsShown(tab + std::string("/Lock"))) << tab;
    // The hand points to the Battle tab only from elsewhere, so it appears after the move to
    // Expedition.
    EXPECT_FALSE(IsShown("BattleTab/Hand"));
    GoTo(SceneName::Expedition);
    EXPECT_TRUE(IsShown("BattleTab/Hand"));
    SavePicture("LobbyLocks");

    Complete(craft);
    EXPECT_TRUE(IsShown("DeckTab/Hand"));
    Complete(upgrade);
    // The lock goes at once, but the hand for the next lesson takes about two seconds to come.
    EXPECT_FALSE(IsShown("DeckTab/Lock") || IsShown("DeckTab/Hand"));
    Wait(2.1);
    EXPECT_TRUE(IsShown("DeckTab/Hand"));
    Complete(deckChange);
    // Each completed lesson has started the next one, in this order and without repeats.
    EXPECT_EQ(started, std::vector({craft, upgrade, deckChange}));
    // The test never completes this mission itself; it is recorded once deckChange is done, and
    // the shop is open by then.
    EXPECT_TRUE(Record().Missions.contains(lastToOpenAtOnce));
    EXPECT_FALSE(IsShown("ShopTab/Lock"));
    EXPECT_TRUE(IsShown("SocialTab/Lock"));

    // The remaining tabs depend on the rating: with 200 both Social and Expedition lose their
    // locks.
    EnterLobbyWith([](Ledger& books) { books.SetElo(200); });
    EXPECT_FALSE(IsShown("SocialTab/Lock") || IsShown("ExpeditionTab/Lock"));
    EXPECT_TRUE(IsShown("ExpeditionTab/Hand"));
}

}
