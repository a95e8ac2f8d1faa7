#include "engine/ui/Button.h"
#include "engine/ui/Pointers.h"
#include "online/requests/families/CubeRequests.h"
#include "online/requests/families/MailRequests.h"
#include "online/requests/families/MissionRequests.h"
#include "online/requests/families/QuestRequests.h"
#include "online/service/models/QuestModels.h"
#include "tests/lobby/whole/LobbyTest.h"
#include "tests/support/StepUntil.h"

namespace {

namespace Path = RestfulAPI::Lobby;
using Common::Types::ConsumeGrade;

// Answers that come when the player has gone on.
class LateAnswerTest : public LobbyTest {
protected:
    void Search() {
        Get<Engine::Button>("PvPButton")->Click();
        StepUntil([] { return IsShown("Matching"); });
        Service().Edit([](Practice::Service::World& world) { world.Searches[Me().Pid].PollsLeft = 100; });
    }
};

TEST_F(LateAnswerTest, NothingOpensOverTheSearchForAnOpponentAndAllOfItWaitsBehind) {
    const struct {
        const char* Path;
        const char* Screen; // that it opens
        std::function<void(Ledger&)> Given;
        std::function<void(Ledger&)> Meanwhile; // what the entry would take already
        std::function<void()> Press;
        std::optional<std::string> Answer = std::nullopt;
    } cases[] = {
        {Path::MakeCubeSlot, "MakeCubeMotion",
         [](Ledger& books) {
             books.Me.CubePieces = 10;
             for (auto& slot : books.Me.CubeSlots)
                 slot = {.SlotIndex = slot.SlotIndex};
         },
         [](Ledger&) {}, [] { Get<Engine::Button>("Slot1")->Click(); },
         R"({"CubeSlot":{"NumGrade":3,"NumLevel":3}})"},
        {Path::OpenCube, "CubeOpenPopup", [](Ledger&) {},
         [](Ledger& books) { books.Grant({.Cubes = {books.CubeOf(0, ConsumeGrade::Bronze, 1)}}); },
         [] { Handler().Cubes().OpenCube(); }},
        {Path::RewardCompletedMission, "LeagueRewardPopup", [](Ledger&) {},
         [](Ledger& books) { books.Me.Missions[5003] = false; },
         [] { Handler().Missions().RewardCompletedMission(); }},
        {Path::CheckExpeditionResult, "ExpeditionRewardPopup",
         [](Ledger& books) {
             books.Me.Expeditions.at(0).slotIndex = 0;
             books.Me.Expeditions.at(0).startedTime = books.Now - Engine::TimeSpan::FromDays(2);
         },
         [](Ledger&) {},
         [] { Handler().Quests().CheckExpeditionResult(*Me().ExpeditionContext->Expeditions.at(0)); }},
    };
    LogIn(Profile::Veteran);
    for (const auto& [path, screen, given, meanwhile, press, answer] : cases) {
        SCOPED_TRACE(screen);
        EnterLobbyWith(given);
        Service().Edit(Me().Pid, meanwhile);
        Service().Fail(path, {.Body = answer, .Delay = 0.7});
        press();
        Search();
        StepUntil([&] { return IsShown(screen); });
        Wait(0.5);
        SavePicture(std::string("LateAnswer-") + screen);
        const auto hit = Engine::Pointers::At(PlaceOf("Buttons/Cancel"));
        EXPECT_TRUE(hit && hit->IsBelow(*Find("Matching")));
        PressBack();
        Wait(0.5);
        EXPECT_FALSE(IsShown("Matching"));
        EXPECT_TRUE(IsShown(screen));
    }
}

}
