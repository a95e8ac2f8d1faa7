/*
 * Holds back the answers of the service and checks what the player sees meanwhile and afterwards.
 * The first test looks for a loading sign that is there while a list is on its way and gone once
 * it has come or failed. The second sends a request, starts the search for an opponent at once and
 * lets the answer come during it; the screen that the answer opens has to wait until the search is
 * cancelled or a battle is over, and then come once. Search starts the waiting, and Comes looks
 * for the screen.
 */
#include "engine/ui/Button.h"
#include "engine/ui/Pointers.h"
#include "lobby/mail/MessageBoxPopup.h"
#include "lobby/ranking/RankingPopup.h"
#include "lobby/social/profile/ProfilePopup.h"
#include "online/requests/families/CubeRequests.h"
#include "online/requests/families/LeagueRequests.h"
#include "online/requests/families/MailRequests.h"
#include "online/requests/families/MissionRequests.h"
#include "online/requests/families/QuestRequests.h"
#include "online/service/models/LeagueModels.h"
#include "online/service/models/QuestModels.h"
#include "tests/lobby/whole/LobbyTest.h"
#include "tests/support/StepUntil.h"

namespace {

namespace Path = RestfulAPI::Lobby;
using Common::Types::ConsumeGrade;
using Engine::TimeSpan;

// Answers that come when the player has gone on.
class LateAnswerTest : public LobbyTest {
protected:
    // Returns when the search is on screen. The polls left are then raised to 100, so that no
    // opponent ends the search before the test does.
    void Search() {
        Get<Engine::Button>("PvPButton")->Click();
        StepUntil([] { return IsShown("Matching"); });
        Service().Edit([](Practice::Service::World& world) { world.Searches[Me().Pid].PollsLeft = 100; });
    }

    // Reads what else there is first.
    static bool Comes(const char* screen) {
        // Up to ten rounds of closing what is in front and waiting half a second, so a screen gets
        // some 5 seconds to come. When it does not, the popups that stood before it are closed as
        // well.
        for (int popups = 0; popups < 10 && !IsShown(screen); ++popups) {
            ClosePopups();
            Wait(0.5);
        }
        return IsShown(screen);
    }
};

TEST_F(LateAnswerTest, WhoWaitsForAListOrAPlayerSeesThatItIsOnItsWay) {
    // Path is the request that is held, Sign the loading mark that must stand for it, and Open the
    // way to the screen that asks.
    struct Place {
        const char* Path;
        const char* Sign;
        std::function<void()> Open;
    };
    const Place places[] = {
        {Path::PlayerProfile, "ProfilePopup/Loading",
         [] { Social::ProfilePopup::Instance()->Show(Me().Pid); }},
        {Path::MailList, "Mails/Loading",
         [] { Mailbox::MessageBoxPopup::Instance()->OnShow(Mailbox::MessageBoxPopup::MailTab); }},
        {Path::News, "News/Loading",
         [] { Mailbox::MessageBoxPopup::Instance()->OnShow(Mailbox::MessageBoxPopup::NewsTab); }},
        {Path::ListTierLeague, "Players/Loading",
         [] { Ranking::RankingPopup::Instance()->Show(Ranking::RankingPopup::PersonalTab); }},
        {RestfulAPI::Clan::TrophyRankList, "Views/Clans/Loading",
         [] { Ranking::RankingPopup::Instance()->Show(Ranking::RankingPopup::ClanTab); }},
        {RestfulAPI::Clan::AllList, "Search/Clans/Loading", [] { Press("Lists/All"); }},
    };
    EnterLobby();
    GoTo(SceneName::Social);
    Press("SearchTab");
    // Each place is tried with a good and with a failed answer, because the sign has to go in both
    // cases.
    for (const auto& [path, sign, open] : places)
        for (const auto code : {Lobby::LobbyErrors::Success, Lobby::LobbyErrors::DbError}) {
            SCOPED_TRACE(testing::Message() << path << " " << int(code));
            Wait(1.1); // some are asked for only once a second
            // The answer is held for 2 seconds: the sign is looked for after 0.8 and has to be
            // gone at 2.8.
            Service().Fail(path, {.Code = code, .Held = 2});
            open();
            Wait(0.8);
            EXPECT_TRUE(IsShown(sign));
            std::string name = path;
            // The path has slashes in it, which would read as folders in the name of the picture.
            std::ranges::replace(name, '/', '-');
            SavePicture("Wait" + name);
            Wait(2);
            EXPECT_FALSE(IsShown(sign));
            ClosePopups();
        }
}

TEST_F(LateAnswerTest, WhatComesDuringTheSearchForAnOpponentIsSeenOnceAfterACancelAndAfterABattle) {
    // Given changes the player's books before the entry, Meanwhile after it. What the entry would
    // collect by itself has to go into Meanwhile, or nothing would be left for Press to ask for.
    const struct {
        const char* Path;
        const char* Screen; // that it opens
        std::function<void(Ledger&)> Given;
        std::function<void(Ledger&)> Meanwhile; // what the entry would take already
        std::function<void()> Press;
        std::optional<std::string> Answer = std::nullopt;
    } cases[] = {
        {Path::MakeCubeSlot, "MakeCubeMotion", PrepareToCraft, [](Ledger&) {},
         [] { Get<Engine::Button>("Slot1")->Click(); }, BetterCubeIsMade},
        {Path::OpenCube, "CubeOpenPopup", [](Ledger&) {},
         [](Ledger& books) { books.Grant({.Cubes = {books.CubeOf(0, ConsumeGrade::Bronze, 1)}}); },
         [] { Handler().Cubes().OpenCube(); }},
        {Path::RewardCompletedMission, "LeagueRewardPopup", [](Ledger&) {},
         [](Ledger& books) { books.Me.Missions[5003] = false; },
         [] { Handler().Missions().RewardCompletedMission(); }},
        {Path::CheckExpeditionResult, "ExpeditionRewardPopup",
         [](Ledger& books) {
             // Started two days ago in slot 0, so that it can be over by the time its result is
             // asked for.
             Lobby::Quest& expedition = books.Me.Expeditions.at(0);
             expedition.slotIndex = 0;
             expedition.startedTime = books.Now - TimeSpan::FromDays(2);
             expedition.jsonData = R"({"Monsters":[920]})";
         },
         [](Ledger&) {},
         [] { Handler().Quests().CheckExpeditionResult(*Me().ExpeditionContext->Expeditions.at(0)); }},
        {RestfulAPI::GroupLeague::GetPlayers, "GroupLeagueResultPopup",
         [](Ledger& books) {
             // The group has just ended and its reward is due in one minute. Press moves the clock
             // on by two, so the reward time has passed when the league is refreshed.
             Lobby::GroupLeagueModel& group = books.Me.Round.Group;
             group.StartTime = books.Now - TimeSpan::FromDays(3);
             group.EndTime = books.Now;
             group.RewardTime = books.Now + TimeSpan::FromMinutes(1);
         },
         [](Ledger&) {},
         [] {
             Later(TimeSpan::FromMinutes(2));
             Handler().Leagues().RefreshGroupLeague();
         }},
        {Path::RewardCompletedMission, "ProductCardSelect",
         [](Ledger& books) { books.Me.UnclaimedRewards = {{1, {}}}; }, [](Ledger&) {},
         [] { // as the entry does
             Me().RemainUnreward = {{1}};
             Handler().Missions().RewardBeforeTheRest();
         }},
    };
    LogIn(Profile::Veteran);
    for (const auto& [path, screen, given, meanwhile, press, answer] : cases)
        for (const bool isFound : {false, true}) {
            if (isFound && path == Path::MakeCubeSlot)
                continue; // its slot shows the cube
            SCOPED_TRACE(fmt::format("{}, {}", screen, isFound ? "battle" : "cancel"));
            EnterLobbyWith(given);
            Service().Edit(Me().Pid, meanwhile);
            // Comes 1.5 seconds late, which leaves time for the search to open first. Of all the
            // cases, the made cube alone brings an answer of its own.
            Service().Fail(path, {.Body = answer, .Delay = 1.5});
            press();
            Search();
            Wait(0.5);
            SavePicture(std::string("LateAnswer-") + screen);
            // Asks what a finger would hit at the cancel button. It must belong to the search, so
            // nothing that came with the late answer may lie over it.
            const auto hit = Engine::Pointers::At(PlaceOf("Buttons/Cancel"));
            EXPECT_TRUE(hit && hit->IsBelow(*Find("Matching")));
            if (isFound) {
                EnterLobbyBehindTheCurtain();
                Wait(1);
            } else {
                PressBack();
                Wait(0.5);
                EXPECT_FALSE(IsShown("Matching"));
                // A cube is changed for a moment before it is shown.
                StepUntil([&] { return IsShown(screen); });
            }
            // The screen has to come the first time and, once closed, not a second time. The
            // second call goes through all its rounds before it says no.
            EXPECT_TRUE(Comes(screen));
            ClosePopups();
            EXPECT_FALSE(Comes(screen));
        }
}

}
