#include "engine/Frame.h"
#include "engine/device/Device.h"
#include "engine/ui/Button.h"
#include "foundation/events/lobby/MenuEvents.h"
#include "foundation/shared/JsonText.h"
#include "lobby/battletab/match/EarthController.h"
#include "lobby/battletab/match/Globe.h"
#include "online/player/MyClanWarInfo.h"
#include "online/requests/MatchAPI.h"
#include "online/service/models/AccountModels.h"
#include "online/service/models/MatchModels.h"
#include "online/service/web/WebClient.h"
#include "practice/lobby/families/Families.h"
#include "tests/lobby/battletab/BattleTabTest.h"
#include "tests/online/support/FakeChatClient.h"
#include "tests/support/HeardEvents.h"
#include "tests/support/StepUntil.h"
#include "ui/loading/Cover.h"
#include "ui/loading/LoadingPanel.h"

using namespace UI2::Lobby::Battle;
using App::GameContextType;
using Common::Types::ArenaMatchType;
using Common::Utility::FromJson;
using Common::Utility::ToJson;
using Lobby::LobbyErrors;
using testing::HasSubstr;
namespace Path = RestfulAPI::Lobby;

namespace {

constexpr int always = Practice::LobbyService::Always;

class MatchTest : public BattleTabTest {
protected:
    void Search() {
        Press("PvPButton");
        Step();
    }
    void NobodyComesFor(int polls) {
        Service().Fail(Path::MakeMatchOrGet, {.Code = LobbyErrors::Success, .Body = R"({"status":2})"},
                       polls);
    }
    void PairBehindTheScenes(Foundation::EloMatchType kind = Foundation::EloMatchType::Normal) {
        Service().Edit(Me().Pid, [=](Ledger& books) {
            Practice::Service::Matches::PairWithMadeUp(books.World, books.Me, kind);
        });
    }
    // A second player searches, too. Gives the match that they are told to come to.
    std::string TokenOfASecondPlayer() {
        const auto other = FromJson<Lobby::LoginResultModel>(Service().Answer("/login", "{}").Body);
        const auto ask = [&](const std::string& path) {
            return Service()
                .Answer(fmt::format("/player/{}/match/{}", other.oidAccount, path),
                        fmt::format(R"({{"sessionKey":"{}"}})", other.sessionKey->Key))
                .Body;
        };
        ask("enqueuePlayer");
        const auto found = FromJson<Lobby::MakeMatchOrGetResult>(ask("makeMatchOrGet"));
        return found.detail != nullptr ? found.detail->token : "nobody is there";
    }
    size_t Polls() const { return RequestsTo(Path::MakeMatchOrGet).size(); }
    bool IsInQueue() {
        return Service().Look(
            [](const Practice::Service::World& world) { return world.Searches.contains(Me().Pid); });
    }
};

TEST_F(MatchTest, TheSearchFindsAnOpponentShowsThemAndEntersTheArena) {
    InBothLanguages([&](const std::string& language) {
        App::IGameManager::Instance()->LoadGameContext(GameContextType::Lobby);
        Service().Edit([](Practice::Service::World& world) { world.Matches.clear(); });
        Me().CallBattleOff();
        Me().Progresses.Increase("PVPWinningStreak", 2);
        Search();
        EXPECT_THAT(RequestsTo(Path::EnqueuePlayer).back().Body, HasSubstr(R"("KindMatch":"Normal")"));
        Wait(2.5);
        EXPECT_EQ(TextOf("Player/Name"), Me().Playerinfo->Nickname);
        SavePicture("Matching-waiting-" + language);

        Wait(0.7);
        ASSERT_NE(Me().MatchInfo(), nullptr);
        EXPECT_EQ(Me().MatchType(), ArenaMatchType::ELO);
        EXPECT_FALSE(IsShown("Buttons/Cancel"));
        Wait(2.6);
        EXPECT_TRUE(IsShown("CountryName"));
        EXPECT_FALSE(IsShown("Enemy"));
        Wait(2);
        const Lobby::MatchInfo& match = *Me().MatchInfo();
        const bool amFirst = match.Player1.oidAccount == Me().Pid;
        EXPECT_EQ(TextOf("Enemy/Plate/Name"), (amFirst ? match.Player2 : match.Player1).nickname);
        SavePicture("Matching-found-" + language);
        EXPECT_EQ(Context(), GameContextType::Lobby);
        Wait(0.4);
        EXPECT_EQ(Context(), GameContextType::MatchGame);
        Engine::SceneObject::Destroy(Find("Matching"));
    });
}

TEST_F(MatchTest, ASecondPressBeforeTheReplySendsNothingAndThePlayerWaitsForIt) {
    Service().Fail(Path::EnqueuePlayer, {.Delay = 0.5});
    Get<Engine::Button>("PvPButton")->Click();
    Get<Engine::Button>("PvPButton")->Click();
    EXPECT_TRUE(UI2::LoadingPanel::Instance()->IsShowing());
    Step();
    EXPECT_FALSE(UI2::LoadingPanel::Instance()->IsShowing());
    EXPECT_EQ(RequestsTo(Path::EnqueuePlayer).size(), 1u);
}

TEST_F(MatchTest, EveryWayOutLeavesTheQueueAndGivesTheTabBack) {
    const std::function<void()> waysOut[] = {[] { Press("Buttons/Cancel"); }, [] { PressBack(); },
                                             [] { Engine::SetPaused(true), Engine::SetPaused(false); }};
    for (const auto& leave : waysOut) {
        HeardEvents<Events::EventAttributeType::OnShowHideScene> heard;
        Search();
        Wait(0.5);
        leave();
        Wait(1.5);
        EXPECT_FALSE(IsShown("Matching"));
        EXPECT_EQ(heard.Take().size(), 2u);
        EXPECT_TRUE(Service().Edit([](Practice::Service::World& world) { return world.Searches.empty(); }));
    }
    EXPECT_EQ(Polls(), 0u);
}

TEST_F(MatchTest, WhoLeavesTheAppBeforeTheyAreKnownToBeInTheQueueLeavesItAllTheSame) {
    Service().Fail(Path::EnqueuePlayer, {.Held = 2});
    Get<Engine::Button>("PvPButton")->Click();
    Engine::SetPaused(true), Engine::SetPaused(false);
    AwaitAnswers();
    // The cancel has taken the quicker way.
    Service().Edit([](Practice::Service::World& world) { world.Searches[Me().Pid] = {}; });
    Wait(2.5);
    EXPECT_FALSE(IsInQueue());
    EXPECT_FALSE(IsShown("Matching") || UI2::LoadingPanel::Instance()->IsShowing());
    EXPECT_EQ(Polls(), 0u);
}

TEST_F(MatchTest, WhoseEnqueueingIsAnsweredByNobodyMeetsTheirOpponentAndStandsInNoQueue) {
    StayApart(); // the chat, which tells of the clan's new member, is not there
    for (const bool isFound : {false, true}) {
        Service().Fail(Path::EnqueuePlayer, {.IsUnanswered = true, .Delay = 0.3});
        Get<Engine::Button>("PvPButton")->Click();
        StepUntil([&] { return IsInQueue(); });
        const std::string token = isFound ? TokenOfASecondPlayer() : "";
        Wait(1.5);
        EXPECT_FALSE(IsInQueue());
        EXPECT_EQ(IsShown("Matching"), isFound);
        EXPECT_EQ(IsShown("SystemMessage"), !isFound);
        if (isFound)
            EXPECT_EQ(Me().MatchInfo()->ArenaToken, token);
    }
    Wait(5);
    EXPECT_EQ(Context(), GameContextType::MatchGame);
}

TEST_F(MatchTest, WhoseEnqueueingTakesTooLongStandsInNoQueueWhileTheyLook) {
    Service().Fail(Path::EnqueuePlayer, {.Delay = 60});
    Get<Engine::Button>("PvPButton")->Click();
    StepUntil([&] { return !RequestsTo(Path::DequeuePlayer).empty() || IsShown("MessageBox"); });
    Wait(0.5);
    EXPECT_FALSE(IsInQueue());
    EXPECT_TRUE(IsShown("SystemMessage"));
    EXPECT_FALSE(IsShown("MessageBox") || UI2::LoadingPanel::Instance()->IsShowing());

    const std::function<void()> waysOn[] = {[] { Engine::SetPaused(true), Engine::SetPaused(false); },
                                            [&] { Wait(12); }};
    for (const auto& goOn : waysOn) {
        // The cancel has overtaken it.
        Service().Edit(
            [](Practice::Service::World& world) { world.Searches[Me().Pid] = {.PollsLeft = 100}; });
        goOn();
        Wait(0.5);
        EXPECT_FALSE(IsInQueue());
    }
    Wait(13);
    EXPECT_EQ(RequestsTo(Path::DequeuePlayer).size(), 3u);
}

TEST_F(MatchTest, WhoseCancelGetsLostIsToldSoAndLeavesTheQueueWhileTheyRead) {
    Search();
    Service().Fail(Path::DequeuePlayer, {.Status = 500, .Delay = 60});
    Get<Engine::Button>("Buttons/Cancel")->Click();
    StepUntil([] { return IsShown("MessageBox"); });
    EXPECT_TRUE(IsShown("Matching"));
    Wait(0.5);
    SavePicture("CancelUnanswered");
    Wait(1);
    EXPECT_FALSE(IsInQueue() || IsShown("Matching"));
    EXPECT_FALSE(IsShown("MessageBox")) << "The line is well";
    EXPECT_EQ(RequestsTo(Path::DequeuePlayer).size(), 2u);
    Get<Engine::Button>("PvPButton")->Click();
    Wait(1.5);
    EXPECT_TRUE(IsInQueue());
}

TEST_F(MatchTest, WhoseCancelIsNeverAnsweredGetsOutAllTheSame) {
    StayApart(); // the service takes them out of its queue by itself
    for (const bool isPollAnswered : {true, false}) {
        Search();
        Wait(0.5);
        for (const char* path : {Path::DequeuePlayer, Path::MakeMatchOrGet})
            if (path == Path::DequeuePlayer || !isPollAnswered)
                Service().Fail(path, {.Code = LobbyErrors::DbError, .Held = 1e7}, always);
        Press("Buttons/Cancel");
        double waited = 0;
        for (; waited < 60 && UI2::IsScreenCovered(); waited += 0.5)
            Wait(0.5);
        EXPECT_LT(waited, isPollAnswered ? 25 : 35);
        EXPECT_FALSE(IsShown("Matching"));
        Service().StopFailing();
    }
}

TEST_F(MatchTest, WhoCancelsWhileNobodyPairsThePlayersIsSoonFreeAndPairedWithNobodyUnseen) {
    StayApart(); // the chat, which tells of the clan's new member, is not there
    for (const bool isFound : {false, true}) {
        Wait(11); // or it would count as the same trouble, which is told at once
        Search();
        for (const char* path : {Path::DequeuePlayer, Path::MakeMatchOrGet})
            Service().Fail(path, {.Status = 503}, always);
        Wait(1.5);
        Press("Buttons/Cancel");
        Wait(6);
        EXPECT_FALSE(IsShown("Matching") || IsShown("MessageBox") || UI2::IsScreenCovered());
        Service().Fail(Path::ReplayBestList, {.Held = 11}); // one slow answer is not worth a box
        Press("TVButton");
        Wait(15);
        EXPECT_FALSE(IsShown("MessageBox") || UI2::IsScreenCovered());
        PressBack();

        Service().StopFailing();
        EXPECT_TRUE(IsInQueue());
        const std::string token = isFound ? TokenOfASecondPlayer() : "";
        Wait(12.5);
        EXPECT_FALSE(IsInQueue());
        EXPECT_EQ(IsShown("Matching"), isFound);
        if (isFound)
            EXPECT_EQ(Me().MatchInfo()->ArenaToken, token);
    }
}

TEST_F(MatchTest, WhoseSearchNeverBeganIsNotLockedInWhenTheyComeBackToTheApp) {
    for (const char* path : {Path::EnqueuePlayer, Path::DequeuePlayer, Path::MakeMatchOrGet})
        Service().Fail(path, {.Status = 503}, always);
    Get<Engine::Button>("PvPButton")->Click();
    Wait(30);
    Engine::SetPaused(true), Engine::SetPaused(false);
    Step();
    EXPECT_FALSE(UI2::IsScreenCovered());
}

// Each cancel counts, and only its answer gets lost.
TEST_F(MatchTest, WhoIsKnownToBeOutOfTheQueueIsCancelledNoMore) {
    Search();
    Service().Fail(Path::DequeuePlayer, {.Status = 500, .Body = "{}"}, always);
    Press("Buttons/Cancel");
    Wait(10);
    EXPECT_FALSE(IsShown("Matching"));
    const size_t before = RequestsTo(Path::DequeuePlayer).size();
    Wait(30);
    EXPECT_EQ(RequestsTo(Path::DequeuePlayer).size(), before);
}

// It would begin beside the other.
TEST_F(MatchTest, WhileNobodyTellsWhetherABattleStillRunsTheLobbyStaysShut) {
    Service().Fail(Path::MakeMatchOrGet, {.Status = 500}, 12);
    BeginEntry(false);
    Wait(20);
    EXPECT_EQ(Me().CurrentLobbyCheckStep, Lobby::LobbyCheckStep::WaitForCheckMatch);
    EXPECT_TRUE(IsShown("MessageBox"));
    EXPECT_LT(Polls(), 12u);
    Wait(60);
    EXPECT_EQ(Me().CurrentLobbyCheckStep, Lobby::LobbyCheckStep::Done);
    EXPECT_FALSE(IsShown("MessageBox"));
}

TEST_F(MatchTest, WhoHasLeftTheSearchHearsNoMoreOfItsFailures) {
    Service().Fail(Path::MakeMatchOrGet, {.Status = 500}, always);
    Search();
    StepUntil([] { return IsShown("MessageBox"); });
    Press("Buttons/Element");
    Wait(0.3);
    Press("Buttons/Cancel");
    Wait(10);
    EXPECT_FALSE(IsShown("Matching") || IsShown("MessageBox"));
}

TEST_F(MatchTest, WhoReadsThatTheServiceIsAwayStillMeetsTheirOpponent) {
    Service().Fail(Path::MakeMatchOrGet, {.Status = 500}, 5);
    Search();
    Wait(4.8);
    EXPECT_TRUE(IsShown("MessageBox"));
    PairBehindTheScenes();
    Wait(8);
    EXPECT_EQ(Context(), GameContextType::MatchGame);
}

TEST_F(MatchTest, WhoseCancelIsRefusedLearnsAtOnceWhereTheyStand) {
    const struct {
        const char* Where;
        std::function<void()> Meanwhile;
        bool IsWaiting = false, IsFound = false;
    } cases[] = {
        {"out", [&] { Service().Edit([](Practice::Service::World& world) { world.Searches.clear(); }); }},
        {"in the queue", [&] { NobodyComesFor(1); }, true},
        {"found", [&] { PairBehindTheScenes(); }, true, true},
    };
    for (const auto& [where, meanwhile, isWaiting, isFound] : cases) {
        SCOPED_TRACE(where);
        Search();
        Service().Fail(Path::DequeuePlayer, {.Code = LobbyErrors::InvalidRequest});
        meanwhile();
        Press("Buttons/Cancel");
        Wait(0.2);
        EXPECT_EQ(IsShown("Matching"), isWaiting);
        EXPECT_EQ(Me().MatchInfo() != nullptr, isFound);
        EXPECT_FALSE(UI2::LoadingPanel::Instance()->IsShowing());
        if (isWaiting && !isFound) {
            Press("Buttons/Cancel");
            Wait(0.5);
            EXPECT_FALSE(IsInQueue() || IsShown("Matching"));
        }
    }
}

TEST_F(MatchTest, APollThatACancelHasOvertakenEndsNoLaterSearch) {
    Search();
    Service().Fail(Path::MakeMatchOrGet, {.Body = R"({"status":0})", .Delay = 0.5});
    StepUntil([&] { return Polls() == 1; });
    Get<Engine::Button>("Buttons/Cancel")->Click();
    StepUntil([] { return !IsShown("Matching"); });
    Get<Engine::Button>("PvPButton")->Click();
    StepUntil([] { return IsShown("Matching"); });
    Wait(1.5);
    EXPECT_TRUE(IsInQueue());
    EXPECT_EQ(Polls(), 2u);
}

TEST_F(MatchTest, WhoIsFoundAfterTheSearchWasGivenUpIsMetAsInAnyBattleOfTheirKind) {
    Search();
    EXPECT_TRUE(IsShown("Player/Points"));
    PairBehindTheScenes(Foundation::EloMatchType::ClanWar);
    Service().Fail(Path::MakeMatchOrGet, {.Delay = 0.5});
    Service().Fail(Path::DequeuePlayer, {.Code = LobbyErrors::Success, .Body = R"({"status":1})"});
    StepUntil([&] { return Polls() == 1; });
    Get<Engine::Button>("Buttons/Cancel")->Click();
    StepUntil([] { return !IsShown("Matching"); });
    StepUntil([] { return IsShown("Matching"); });
    EXPECT_FALSE(IsShown("Player/Points")) << "the war is not about ratings";
    EXPECT_NE(Me().MatchInfo(), nullptr);
    Step();
    SavePicture("FoundAfterAll");
}

TEST_F(MatchTest, ACancelThatIsRefusedBecauseAnOpponentIsFoundLeavesThemOnScreen) {
    Search();
    Service().Fail(Path::DequeuePlayer, {.Code = LobbyErrors::InvalidRequest, .Delay = 0.4});
    PairBehindTheScenes();
    Get<Engine::Button>("Buttons/Cancel")->Click();
    StepUntil([] { return Me().MatchInfo() != nullptr; });
    Step(2);
    EXPECT_TRUE(IsShown("Matching"));
    EXPECT_FALSE(UI2::LoadingPanel::Instance()->IsShowing());
}

// The app is left for a moment while the service takes its time over the enqueueing.
TEST_F(MatchTest, NothingThatIsAnsweredLateTakesAnOpponentAway) {
    Service().Fail(Path::EnqueuePlayer, {.Delay = 1});
    Get<Engine::Button>("PvPButton")->Click();
    StepUntil([&] { return IsInQueue(); });
    PairBehindTheScenes();
    Engine::SetPaused(true), Engine::SetPaused(false);
    StepUntil([] { return Me().MatchInfo() != nullptr; });
    const std::string token = Me().MatchInfo()->ArenaToken;
    AwaitAnswers();

    Service().Fail(Path::DequeuePlayer, {.Code = LobbyErrors::Success, .Body = R"({"status":1})"},
                   Practice::LobbyService::Always);
    StepUntil([] { return Context() == GameContextType::MatchGame; });
    Engine::SetPaused(true), Engine::SetPaused(false);
    Step();
    ASSERT_NE(Me().MatchInfo(), nullptr);
    EXPECT_EQ(Me().MatchInfo()->ArenaToken, token);
    OpenTab(SceneName::Deck);
    EXPECT_EQ(RequestsTo(Path::DequeuePlayer).size(), 1u) << "the opponent would wait in vain";
}

TEST_F(MatchTest, AMatchMadeBeforeTheCancelIsPlayedAndNothingHoldsItOff) {
    Search();
    PairBehindTheScenes();
    Press("Buttons/Cancel");
    for (int second = 0; second < 5; ++second) {
        Wait(1);
        PressBack();
        Engine::SetPaused(true), Engine::SetPaused(false);
    }
    Wait(0.2);
    EXPECT_EQ(Context(), GameContextType::MatchGame);
}

TEST_F(MatchTest, ARefusedOrBrokenSearchEndsOnBothSidesAndThePlayerHearsOfIt) {
    const struct {
        const char* Path;
        Practice::Fault Fault;
        bool IsTold = true;
    } cases[] = {
        {Path::EnqueuePlayer, {.Code = LobbyErrors::DbError}},
        {Path::EnqueuePlayer, {.Body = "<html>"}},
        {Path::MakeMatchOrGet, {.Code = LobbyErrors::DbError}},
        {Path::MakeMatchOrGet, {.Body = R"({"status":0})"}}, // the service has lost the search
        {Path::MakeMatchOrGet, {.Body = R"({"status":1})"}},
        {Path::MakeMatchOrGet, {.Body = R"({"status":3})"}}, // found, but not whom
        {Path::MakeMatchOrGet, {.Body = R"({"status":3,"detail":{"players":[{}]}})"}},
        {Path::MakeMatchOrGet, {.Body = R"({"status":4})"}},
        {Path::DequeuePlayer, {.Code = LobbyErrors::DbError}, false},
        {Path::DequeuePlayer, {.Body = "<html>"}, false},
        {Path::DequeuePlayer, {.Body = R"({"status":3,"detail":{"players":[{}]}})"}, false},
    };
    for (const auto& [path, fault, isTold] : cases) {
        SCOPED_TRACE(testing::Message() << path << " " << fault.Body.value_or("refused"));
        Service().Fail(path, fault);
        const size_t before = Polls();
        Search();
        EXPECT_EQ(IsShown("Matching"), path != Path::EnqueuePlayer);
        if (path == Path::DequeuePlayer)
            Press("Buttons/Cancel");
        Wait(1.3);
        EXPECT_FALSE(IsShown("Matching"));
        EXPECT_EQ(IsShown("SystemMessage"), isTold);
        if (isTold)
            SavePicture("SearchEnded");
        Wait(2.5);
        EXPECT_EQ(Polls(), before + (path == Path::MakeMatchOrGet));
        EXPECT_TRUE(Service().Edit([](Practice::Service::World& world) { return world.Searches.empty(); }));
    }
}

TEST_F(MatchTest, ASearchThatHasOutlivedTheAppEndsWithTheNextEntry) {
    for (const auto first : {LobbyErrors::Success, LobbyErrors::DbError}) {
        SCOPED_TRACE(int(first));
        Me().FindNoBattle();
        Service().Edit(
            [](Practice::Service::World& world) { world.Searches[Me().Pid] = {.PollsLeft = 100}; });
        Service().Fail(Path::MakeMatchOrGet, {.Code = first, .Body = R"({"status":2})"});
        BeginEntry(false);
        Wait(6);
        EXPECT_FALSE(IsInQueue() || IsShown("Matching"));
        EXPECT_EQ(Me().CurrentLobbyCheckStep, Lobby::LobbyCheckStep::Done);
        EXPECT_EQ(Context(), GameContextType::Lobby);
    }
}

TEST_F(MatchTest, ASearchThatOutlivesTheAppAndCannotBeEndedGoesOnInTheLobby) {
    Service().Fail(Path::DequeuePlayer, {.Code = LobbyErrors::DbError}, 4);
    Service().Edit([](Practice::Service::World& world) { world.Searches[Me().Pid] = {.PollsLeft = 100}; });
    BeginEntry(false);
    Wait(8);
    EXPECT_EQ(Me().CurrentLobbyCheckStep, Lobby::LobbyCheckStep::Done);
    EXPECT_TRUE(IsShown("Matching"));
    SavePicture("SearchOutlivesTheApp");
    Press("Buttons/Cancel");
    Wait(0.5);
    EXPECT_FALSE(IsInQueue() || IsShown("Matching"));
}

TEST_F(MatchTest, WhoLeavesTheLobbyLeavesTheQueue) {
    Search();
    OpenTab(SceneName::Deck);
    EXPECT_TRUE(Service().Edit([](Practice::Service::World& world) { return world.Searches.empty(); }));
}

TEST_F(MatchTest, OnlyALongWaitEndsWithAVibration) {
    for (const auto [pollsInVain, vibrations] : {std::pair{3, 0u}, {4, 1u}}) {
        const auto& device = Engine::UseDevice<Engine::PracticeDevice>();
        Given([](Ledger& books) { books.World.Matches.clear(); });
        NobodyComesFor(pollsInVain);
        Search();
        Wait(5.5);
        EXPECT_FALSE(IsShown("Buttons/Cancel"));
        EXPECT_EQ(device.PlayedHaptics.size(), vibrations);
        Engine::SceneObject::Destroy(Find("Matching"));
    }
}

TEST_F(MatchTest, AfterTenSecondsTheComputerIsOffered) {
    NobodyComesFor(100);
    Search();
    Wait(9.5);
    EXPECT_FALSE(IsShown("Computer"));
    Wait(1);
    Service().Edit([](Practice::Service::World& world) { world.Matches.clear(); });
    Press("Computer");
    Step();
    EXPECT_EQ(Me().MatchType(), ArenaMatchType::ELOWithAi);
}

TEST_F(MatchTest, NewMailIsLookedForOnceASearchIsCalledOff) {
    const auto looks = [&] { return RequestsTo(Path::CheckNewMail).size(); };
    const size_t before = looks();
    Wait(56);
    NobodyComesFor(10);
    Search();
    Wait(6);
    EXPECT_EQ(looks(), before) << "the minute ends while they wait";
    Service().Edit([](Practice::Service::World& world) { world.Matches.clear(); });
    Press("Buttons/Cancel");
    Wait(1);
    EXPECT_EQ(looks(), before + 1);
}

TEST_F(MatchTest, ARefusedComputerAlsoEndsTheSearch) {
    NobodyComesFor(100);
    Search();
    Service().Fail(Path::MakeMatchWithAI, {.Code = LobbyErrors::DbError});
    Wait(10.5);
    Service().Edit([](Practice::Service::World& world) { world.Matches.clear(); });
    Press("Computer");
    Wait(2);
    EXPECT_FALSE(IsShown("Matching"));
    EXPECT_TRUE(Service().Edit([](Practice::Service::World& world) { return world.Searches.empty(); }));
}

TEST_F(MatchTest, WhoAsksForTheComputerWaitsForIt) {
    NobodyComesFor(100);
    Search();
    Wait(10.5);
    Service().Fail(Path::MakeMatchWithAI, {.Delay = 0.3});
    Get<Engine::Button>("Computer")->Click();
    EXPECT_TRUE(UI2::LoadingPanel::Instance()->IsShowing());
    Step();
    EXPECT_FALSE(UI2::LoadingPanel::Instance()->IsShowing());
}

TEST_F(MatchTest, TheEntryReturnsToARunningMatchAndNeverWaitsForABrokenOne) {
    for (const char* reply :
         {R"({"status":3})", R"({"status":3,"detail":{"players":[{}]}})", R"({"status":2})"}) {
        Service().Fail(Path::MakeMatchOrGet, {.Body = reply});
        Me().FindNoBattle();
        BeginEntry(false);
        Wait(1);
        EXPECT_EQ(Me().CurrentLobbyCheckStep, Lobby::LobbyCheckStep::Done) << reply;
    }

    PairBehindTheScenes();
    Me().PrepareBattle(ArenaMatchType::Mission, 5); // which they have played meanwhile
    Service().Fail(Path::MakeMatchOrGet, {.Code = LobbyErrors::DbError});
    BeginEntry(false);
    Wait(7);
    EXPECT_EQ(Me().SelectedMissionId(), 0);
    EXPECT_TRUE(Me().IsReturningToBattle());
    EXPECT_EQ(Context(), GameContextType::MatchGame);
    EXPECT_FALSE(IsShown("Matching"));
}

TEST_F(MatchTest, AHostsInvitationStandsInTheChatForAsLongAsTheyWait) {
    const auto chat = FakeChatClient::Install();
    Hub();
    OpenTab(SceneName::Battle);
    const auto host = [&](const char* game) {
        Step(2);
        chat->Published.clear();
        Me().PrepareFriendlyMatch(Common::Types::FriendlyMatchGameType::ELO);
        Me().PrepareBattle(ArenaMatchType::FriendlyMatch);
        Lobby::WebClient::Instance()->Request(
            Path::EnqueuePlayer,
            Lobby::MessageData::Data("KindMatch", "Friendly", "FriendlyMatchGameType", game),
            {std::to_string(Me().Pid)});
        Step(2);
        const auto room = HasSubstr(Me().LastRoomToken());
        return testing::ElementsAre(testing::AllOf(room, HasSubstr("GameType")), room);
    };

    Service().Fail(Path::EnqueuePlayer, {.Code = LobbyErrors::DbError});
    host("ELO");
    Wait(1);
    EXPECT_FALSE(Me().IsCreateClanFriendlyMatch()) << "the clan would be told of the next friendly replay";

    testing::Matcher<const std::vector<std::string>&> postedAndWithdrawn = host("ELO");
    PressBack();
    Step();
    EXPECT_THAT(chat->Published, postedAndWithdrawn);
    EXPECT_FALSE(Me().IsCreateClanFriendlyMatch());

    postedAndWithdrawn = host("ClanWar");
    Lobby::MyClanWarInfo::Instance().CleanUp();
    Wait(1.2);
    EXPECT_THAT(chat->Published, postedAndWithdrawn);
    EXPECT_EQ(TextOf("SystemMessage"), "The clan war has ended.");

    postedAndWithdrawn = host("ELO");
    Service().Edit(Me().Pid, [](Ledger& books) {
        Practice::Service::Matches::PairWithMadeUp(books.World, books.Me, Foundation::EloMatchType::Friendly);
    });
    Wait(1.2);
    EXPECT_THAT(chat->Published, postedAndWithdrawn);
    EXPECT_TRUE(Me().IsCreateClanFriendlyMatch()); // the host reports the result afterwards
}

TEST_F(MatchTest, WhoTakesUpAStaleInvitationIsToldSoAtOnce) {
    Service().Fail(Path::DequeuePlayer, {.Code = LobbyErrors::InvalidRequest}); // they stand in no queue
    Me().PrepareFriendlyMatch(Common::Types::FriendlyMatchGameType::ELO, "stale");
    Lobby::MatchAPI::EnqueuePlayer("stale", Common::Types::FriendlyMatchGameType::ELO, nullptr);
    Wait(0.2);
    EXPECT_FALSE(UI2::LoadingPanel::Instance()->IsShowing());
    EXPECT_EQ(TextOf("SystemMessage"), "This friendly battle is already over.");
}

// The host's client closes the room when it is told of its opponent, or when its player gives up.
TEST_F(MatchTest, AGuestWhoseRoomIsClosedHearsFromTheNextPollWhetherItIsForThem) {
    using enum Common::Types::FriendlyMatchGameType;
    const auto chat = FakeChatClient::Install();
    Hub();
    OpenTab(SceneName::Battle);
    for (const bool isForThem : {false, true}) {
        Service().Edit([](Practice::Service::World& world) {
            world.Searches[world.Population.front().Pid] = {Foundation::EloMatchType::Friendly, "room"};
        });
        Me().PrepareFriendlyMatch(ELO, "room");
        Lobby::MatchAPI::EnqueuePlayer("room", ELO, nullptr);
        Step(2);
        ASSERT_TRUE(IsShown("Matching"));
        if (isForThem) {
            PairBehindTheScenes(Foundation::EloMatchType::Friendly);
        } else {
            Service().Edit(
                [](Practice::Service::World& world) { world.Searches.erase(world.Population.front().Pid); });
            NobodyComesFor(1);
        }
        using Closing = Social::FriendlyBattleCancelMessage;
        chat->Deliver(1, Closing{Social::NewMessage(Social::MessageType::FriendlyBattleCancel), "room"});
        Wait(1.2);
        EXPECT_EQ(IsShown("Matching"), isForThem);
        EXPECT_EQ(Me().MatchInfo() != nullptr, isForThem);
        EXPECT_EQ(RequestsTo(Path::DequeuePlayer).size(), 1u) << "only the first room's";
        if (!isForThem)
            EXPECT_EQ(TextOf("SystemMessage"), "This friendly battle is already over.");
    }
}

TEST_F(MatchTest, ASearchForTheClanEndsWithTheMembershipAndWithTheWar) {
    enum class Kick { Never, BeforeTheAnswer, InTheQueue };
    const struct {
        Foundation::EloMatchType Search;
        ArenaMatchType Battle;
        Kick When;
        const char* News;
    } cases[] = {{Foundation::EloMatchType::Friendly, ArenaMatchType::FriendlyMatch, Kick::BeforeTheAnswer,
                  "The search has ended"},
                 {Foundation::EloMatchType::Friendly, ArenaMatchType::FriendlyMatch, Kick::InTheQueue,
                  "The search has ended"},
                 {Foundation::EloMatchType::ClanWar, ArenaMatchType::ClanWarMatch, Kick::Never,
                  "The clan war has ended"}};
    for (const auto& it : cases) {
        SCOPED_TRACE(int(it.When));
        NobodyComesFor(3);
        Lobby::EnqueuePlayerResult reply;
        reply.matchType = it.Search;
        Service().Fail(Path::EnqueuePlayer, {.Code = LobbyErrors::Success, .Body = ToJson(reply)});
        Service().Fail(Path::DequeuePlayer, {.Delay = 0.5});
        Lobby::MatchAPI::Enqueue(it.Battle);
        if (it.When != Kick::BeforeTheAnswer)
            Step(2);
        EXPECT_EQ(IsShown("Matching"), it.When != Kick::BeforeTheAnswer);
        if (it.When != Kick::Never)
            Events::Send(Events::EventAttributeType::OnKickedOutFromClan);
        StepUntil([] { return !IsShown("Matching") && !UI2::LoadingPanel::Instance()->IsShowing(); });
        EXPECT_FALSE(IsInQueue());
        EXPECT_EQ(Polls(), size_t(it.When == Kick::Never));
        EXPECT_THAT(TextOf("SystemMessage"), HasSubstr(it.News));
    }
}

TEST_F(MatchTest, WhoseClanHasNoRivalsHearsWhyTheyCannotFight) {
    Service().Edit(Me().Pid, [](Ledger& books) {
        Practice::Service::Clan& clan = *books.World.ClanOf(books.Me.Pid);
        Practice::Service::ClanWar::Apply(books, clan);
        clan.War.Rivals.clear();
    });
    for (const auto& [hours, news] :
         {std::pair(160., "Your clan has no rivals in this war."), {7.9, "The clan war has ended."}}) {
        Later(Engine::TimeSpan::FromHours(hours));
        OpenTab(SceneName::Battle);
        Lobby::MatchAPI::Enqueue(ArenaMatchType::ClanWarMatch);
        Wait(0.5);
        EXPECT_EQ(TextOf("SystemMessage"), news);
        SavePicture("WarRefused");
    }
}

TEST_F(MatchTest, ADailyLimitIsToldAndThePlayerMayFightAllTheSame) {
    for (const auto& [counter, title] :
         {std::pair(&Lobby::DailyRewardInfoModel::numWinGold, "No more gold today"),
          {&Lobby::DailyRewardInfoModel::numMatchElixir, "No more pieces today"}}) {
        Given([&](Ledger& books) {
            books.Me.Today.numWinGold = books.Me.Today.numMatchElixir = 0;
            books.Me.Today.*counter = 100000;
        });
        Search();
        EXPECT_FALSE(IsShown("Matching"));
        Wait(0.4);
        EXPECT_THAT(TextOf("Timer"), testing::ContainsRegex("[0-9]{2}:59:5"));
        EXPECT_EQ(TextOf("BattleRewardLimitMessageBox/Panel/Header"), title);
        SavePicture("RewardLimit");
        Press("Buttons/Start");
        Step();
        EXPECT_FALSE(IsShown("BattleRewardLimitMessageBox"));
        Press("Buttons/Cancel");
        Step();
    }

    Me().DailyRewardInfo->dtmUpdatedDaily = Engine::DateTime(2030, 6, 10);
    Wait(1.1);
    Search();
    EXPECT_TRUE(IsShown("Matching"));
}

TEST_F(MatchTest, TheGlobeTurnsWestwardToItsTarget) {
    const auto earth = Load<EarthController>("ui2/in_game:Earth");
    const auto globe = Get<Globe>("Land");
    earth->Reset();
    earth->SetGCSData(0, 10, 0, false);
    earth->rawTarget(30, 350, 0, true);
    Wait(0.6);
    EXPECT_THAT(globe->View().x, testing::AllOf(testing::Lt(10), testing::Gt(-10)));
    Wait(1);
    EXPECT_NEAR(globe->View().x, -10, 0.01);
    EXPECT_NEAR(globe->View().y, 30, 0.01);

    earth->TargetCountry("KR");
    EXPECT_NEAR(globe->HighlightedPlace().x, 128, 2);
    EXPECT_NEAR(globe->HighlightedPlace().y, 36.5, 2);

    earth->Reset();
    earth->TargetCountry("XX");
    Wait(1.5);
    EXPECT_TRUE(log.Has("!!! cannot found nation code : XX"));
    EXPECT_NEAR(globe->View().x, -100, 0.01);
}

}
