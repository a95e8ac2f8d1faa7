#include "battle/arena/IMissionHandler.h"
#include "battle/hud/screen/InGameController.h"
#include "battle/input/touch/UIRaycaster.h"
#include "battle/mission/overlay/TutorialMessage.h"
#include "engine/device/SettingsStore.h"
#include "engine/scene/Time.h"
#include "presentation/camera/CameraDirector.h"
#include "presentation/camera/CameraManager.h"
#include "protocol/battle/ResetSingleArena.pb.h"
#include "tests/battle/live/MissionTest.h"
#include "tests/support/GameData.h"

#include <fmt/format.h>

namespace {

using Battle::UIRaycaster;
using Common::Types::EndMissionType;
using Practice::Game::Fault;
namespace Time = Engine::Time;

constexpr glm::vec3 Ahead{0, 0, 1};
constexpr glm::vec3 Aside{1, 0, 0};

class ScriptTest : public MissionTest {
protected:
    // Ours faces a frog, and turns may end.
    static std::string Duel(int frogHp = 0) {
        return Summon("Black", 908, 0, -9) + Summon("White", 909, 0, 5, frogHp) + Kind("ProcessTurnEnd") +
               Kind("SummonerActionEnable", {{"Team", "Black"}, {"Enable", "false"}}) +
               Kind("SummonerActionEnable", {{"Team", "White"}, {"Enable", "false"}});
    }
    static std::string Endless() { return Kind("KillSummoner"); }
    static std::string Line() {
        return Kind("TutorialNpcMessage", {{"Locale", "MissionInfo.1.NPCDialogue1"}});
    }
    int StepIndex() const { return Steps().CurrentStepIndex(); }
    static bool IsBlocked() { return UIRaycaster::Instance()->IsBlocked(); }
    static glm::vec3 CameraPlace() { return Presentation::CameraManager::Instance()->Director()->Position(); }
};

TEST_F(ScriptTest, AStepThatClearsWhileItIsBuiltAdvancesOnceAndTheNextWaitsForItsGoal) {
    PlayScript(Step0(Duel()) + LocalStep(Kind("SlingHitEnemy") + Kind("WaitForTurnEndAvailable")));
    ASSERT_TRUE(AwaitMyShot());
    EXPECT_EQ(StepIndex(), 1);
    EXPECT_EQ(Steps().Conditions().size(), 2u);
    FlingToward(Aside);
    ASSERT_TRUE(AwaitMyShot()) << "A miss is no hit";
    EXPECT_TRUE(PlayToTheEnd(2));
}

TEST_F(ScriptTest, OnlyThePlayersOwnActionsCountTowardAGoal) {
    PlayScript(
        Step0(Duel() + Summon("Black", 920, 0, -3)) +
        LocalStep(Kind("ActivateNComboAction", {{"Count", "1"}}), R"(Description="MissionInfo.Goal.Kill")") +
        LocalStep(Kind("ActivateNSlingAction", {{"Count", "1"}})));
    ASSERT_TRUE(AwaitMyShot());
    EXPECT_TRUE(TextOf("Goal/Text").starts_with("Shots: 1."));
    FlingToward(Ahead, 908);
    WaitUntil([&] { return StepIndex() == 2; }, 3);
    EXPECT_TRUE(PlayToTheEnd(4));
}

TEST_F(ScriptTest, EachWaitEndsItsStepAtItsOwnMomentOfTheTurn) {
    PlayScript(Step0(Duel()) + LocalStep(Kind("WaitForChangeTurn")) +
               LocalStep(Kind("WaitForChangeTurnIfTurnEndStopped") + Kind("WaitForTurnEndAvailable") +
                         Kind("StopTurnEndWhenClear")) +
               LocalStep(Kind("WaitForChangeTurnIfTurnEndStopped") + Kind("Delay", {{"Time", "1"}})) +
               LocalStep(Kind("WaitForTurnEnd")) + LocalStep(Kind("StopTurnEnd") + Endless()));
    ASSERT_TRUE(AwaitMyShot());
    EXPECT_EQ(StepIndex(), 2);
    FlingToward(Aside);
    WaitUntil([&] { return StepIndex() == 3; });
    Wait(3);
    EXPECT_TRUE(Arena().IsTurnProcessing()) << "The turn's end is held";
    EXPECT_EQ(StepIndex(), 3);

    Steps().Conditions().front()->OnStopTurnEnd(false);
    FlingToward(Aside);
    EXPECT_EQ(StepIndex(), 4);
    WaitUntil([&] { return StepIndex() == 5; });
    EXPECT_FALSE(Steps().TurnEndAvailable());
}

TEST_F(ScriptTest, AStepWithKindsOfTheServerIsEnteredOnItsAnswer) {
    PlayScript(Step0(Duel()) +
               LocalStep(Kind("SummonDeckSummoner", {{"Team", "Black"}}) +
                         Kind("SummonDeckMonsters", {{"Team", "Black"}}) +
                         Kind("UseDeckSkills", {{"Team", "Black"}}) +
                         Kind("ApplyRuleInfo", {{"Id", "Training"}}) + Kind("StopOnlyPlayerTurn") +
                         Kind("SummonMonsterByClientParam")) +
               LocalStep(Endless()));
    EXPECT_FALSE(Steps().ResetDone());
    EXPECT_TRUE(IsBlocked());
    ASSERT_TRUE(AwaitMyShot());
    EXPECT_EQ(StepIndex(), 2);
    EXPECT_EQ(Arena().Actors().GetMonsters(TeamType::Black).size(), 5u);
}

class SummonerDeathTest : public ScriptTest, public testing::WithParamInterface<std::string> {};

TEST_P(SummonerDeathTest, DoesWhatTheScriptSays) {
    Options.Arrange = [](Practice::Game::Board& board) { board.Summoner(TeamType::White)->Hp = 1; };
    PlayScript(Step0(Duel(1)) + LocalStep(Line()) +
               LocalStep(Kind("WhenSummonerDead",
                              {{"Team", "White"}, {"Additional", GetParam()}, {"StepIndex", "-1"}}) +
                         Kind("ClearInNTurn", {{"Count", "9"}})));
    FlingToward(Ahead);
    if (GetParam() == "Reset")
        return WaitUntil([&] { return StepIndex() == 1; }, 20);
    AwaitResult();
    EXPECT_EQ(Lobby.Settlements.back().Result.EndType, GetParam() == "Clear"  ? EndMissionType::Clear
                                                       : GetParam() == "Fail" ? EndMissionType::Fail
                                                                              : EndMissionType::Exit);
}

INSTANTIATE_TEST_SUITE_P(Actions, SummonerDeathTest, testing::Values("Reset", "Clear", "Fail", "Exit"));

TEST_F(ScriptTest, MessagesBubblesAndZoomsHoldTheirStepsForTheirTime) {
    const Params zoom = {
        {"Position", "0,100,5"}, {"Time", "0.5"}, {"WaitTime", "1"}, {"Additional", "NeedReturn"}};
    PlayScript(
        Step0(Duel()) + LocalStep(Kind("TutorialSystemMessage", {{"Locale", "MissionInfo.1.Step1"}})) +
        LocalStep(Kind(
            "SummonerSpeechBubble",
            {{"Team", "Black"}, {"Locale", "MissionInfo.1.Step1"}, {"DelayTime", "0.5"}, {"Time", "1"}})) +
        LocalStep(Kind("ZoomCamera", zoom)) +
        LocalStep(
            Kind("TutorialNpcMessage",
                 {{"Locale", "MissionInfo.1.Step1"}, {"Time", "1"}, {"Additional", "BlackBackground"}})) +
        LocalStep(Endless()));
    const auto secondsOf = [&](int step, const std::function<void()>& inTheMiddle) {
        const double start = Time::Now();
        Wait(0.8);
        inTheMiddle();
        WaitUntil([&] { return StepIndex() > step; }, 5);
        return Time::Now() - start;
    };
    EXPECT_NEAR(secondsOf(1,
                          [] {
                              PressAt({360, 640});
                              EXPECT_TRUE(IsBlocked() && IsShown("Direction"));
                          }),
                2.2, 0.1);
    EXPECT_NEAR(secondsOf(2, [] { EXPECT_TRUE(IsShown("Bubbles/Mine")); }), 1.5, 0.1);
    const glm::vec3 home = CameraPlace();
    EXPECT_NEAR(secondsOf(3, [] { EXPECT_NEAR(CameraPlace().y, 100, 0.1); }), 1.8, 0.15);
    EXPECT_NEAR(CameraPlace().y, home.y, 0.5);
    EXPECT_NEAR(secondsOf(4, [] { EXPECT_TRUE(IsShown("Dialogue/Dark")); }), 1, 0.1);
    Wait(0.5);
    EXPECT_FALSE(IsShown("Dialogue") || IsShown("Bubbles") || IsBlocked());
}

TEST_F(ScriptTest, TheHandLeavesASkillOnceItIsChosenAndWithItsStep) {
    const auto hand = [](const std::string& id, const std::string& index) {
        return Kind("UseSkillHand", {{"Id", id}, {"Index", index}});
    };
    PlayScript(R"(<Skill Id="90001"/><Skill Id="90002"/>)" + Step0(Duel()) + R"(<StepInfo StartMp="20"/>)" +
               LocalStep(hand("90001", "0") + Kind("UseSkillAlarm") + Kind("SlingHitEnemy")) +
               LocalStep(hand("90002", "1") + Endless()));
    WaitUntil([] { return IsShown("Skill90001/Hand") && IsShown("Direction"); });
    Steps().RequestReset(3);
    WaitUntil([&] { return Practice::Flinger::MayShoot(Arena()); });
    EXPECT_FALSE(IsShown("Skill90001/Hand"));
    ASSERT_TRUE(IsShown("Skill90002/Hand")) << "The first hand is still at the head of the queue";
    Press("Skill90002");
    EXPECT_FALSE(IsShown("Skill90002/Hand"));
}

TEST_F(ScriptTest, TheServerHearsOfTheStepsInTheirOrder) {
    struct : Battle::IMissionHandler {
        std::vector<int> Steps;
        void OnSetClientStepIndex(int stepIndex) override { Steps.push_back(stepIndex); }
        void OnRequestReset(int, const std::vector<std::string>&) override {}
        void OnRequestEndMission(EndMissionType, int) override {}
        void OnRequestSend(const Common::Protocol::Message&) override {}
    } server;
    PlayScript(Step0(Duel()) + LocalStep(Endless()) + LocalStep("") + LocalStep(Endless()));
    Arena().AddMissionHandler(&server);
    Steps().RequestReset(2);
    EXPECT_EQ(StepIndex(), 3) << "the second clears at once";
    EXPECT_EQ(server.Steps, (std::vector{2, 3}));
}

// Bad data, and lessons that are cut short

TEST_F(ScriptTest, BrokenConditionsAreLoggedAndTheStepGoesOnWithoutThem) {
    ExpectError("Create condition failed, Id : NoSuchKind (mission 777, step 1)");
    ExpectError("ActivateNComboAction: Param not found");
    ExpectError("ZoomCamera: ");
    ExpectError("count mismatched!");
    PlayScript(Step0(Duel()) +
               LocalStep(Kind("NoSuchKind") + Kind("ActivateNComboAction") +
                         Kind("ZoomCamera", {{"Position", "up"}}) +
                         Kind("TutorialNpcMessage", {{"Locale", "A"}, {"Locale", "B"}})) +
               LocalStep(Endless()));
    ASSERT_TRUE(AwaitMyShot());
    EXPECT_EQ(StepIndex(), 2);
}

TEST_F(ScriptTest, AResetToAStepThatIsNotThereLeavesTheStepAsItWas) {
    ExpectError("Invalid reset index, -4 (mission 777, step 1)");
    ExpectError("Invalid reset index, 9");
    ExpectError("Invalid StepInfo count, 2, Index : 2");
    PlayScript(Step0(Duel(1)) + LocalStep(Kind("SlingHitEnemy"), R"(ResetStepIndex="9")"));
    ASSERT_TRUE(AwaitMyShot());
    Steps().Conditions().front()->OnResetMission(-4);
    Steps().Retry();
    Steps().ChangeStep(2);
    FlingToward(Ahead);
    EXPECT_TRUE(AwaitResult());
}

TEST_F(ScriptTest, AnAnswerThatNamesAStepThatIsNotThereFreesTheArenaForAnotherRetry) {
    ExpectError("Invalid StepInfo count, 2, Index : 9");
    PlayScript(Step0(Duel(1)) + "<StepInfo>" + Kind("SlingHitEnemy") + "</StepInfo>");
    ASSERT_TRUE(AwaitMyShot());
    Server->Fail({.What = Fault::Delay, .Message = "ResetSingleArenaResult", .Seconds = 2});
    Steps().Retry();
    EXPECT_TRUE(IsBlocked());
    Arena().OnResetMission(9);
    EXPECT_FALSE(IsBlocked());
    Steps().Retry();
    EXPECT_TRUE(IsBlocked());
    Wait(3);
    FlingToward(Ahead);
    EXPECT_TRUE(AwaitResult());
}

// As a slow server does, when the request was sent again meanwhile.
TEST_F(ScriptTest, ARetryThatIsAnsweredTwiceLeavesAStageThatCanBeWon) {
    PlayScript(Step0(Duel(1) + Line()) +
               LocalStep(Kind("KillNEnemies", {{"Count", "1"}}), R"(ResetStepIndex="0")"));
    ASSERT_TRUE(AwaitMyShot());
    Steps().Retry();
    ASSERT_TRUE(AwaitMyShot());
    EXPECT_EQ(StepIndex(), 1);
    Battle::Wire::ResetSingleArena again;
    again.set_pid(MyPid);
    again.set_serial(99);
    Session().Link.Send(again);
    WaitUntil([&] { return StepIndex() == 0; });
    ASSERT_TRUE(AwaitMyShot());
    EXPECT_EQ(StepIndex(), 1);
    FlingToward(Ahead);
    EXPECT_TRUE(AwaitResult());
}

TEST_F(ScriptTest, AResetInTheMiddleOfADialogueTakesItAwayAndFreesTheArena) {
    PlayScript(Step0(Duel()) + LocalStep(Line()) + LocalStep(Endless()));
    WaitUntil([] { return IsShown("Dialogue"); });
    Steps().RequestReset(2);
    EXPECT_FALSE(IsShown("Dialogue") || IsShown("Blank") || IsBlocked());
}

// A story stage that takes a star with its first shot, and one with its second.
class StarStageTest : public ScriptTest {
protected:
    void PlayForStars(const std::string& steps, int limitedStep = 0) {
        auto data = StageRecord(ScriptId, R"(StageId="InGame_tutorial" MissionType="Story")", steps);
        data["Mission/MissionStarInfo.json"] = fmt::format(
            R"({{"items": [{{"Id": 777, "Infos": [{{"StepIndex": {}, "Counts": [1, 2]}}]}}]}})", limitedStep);
        LoadGameData(data);
        PlayMission(ScriptId);
    }
    static int StoredStars() { return Engine::SettingsStore::Shared().Get("MissionStar777", 0); }

    // The first hit wins.
    void PlayForOneHit() { PlayForStars(Step0(Duel(1) + Kind("KillNEnemies", {{"Count", "1"}}))); }
    static Hud::InGameController& Screen() { return *Hud::InGameController::Instance(); }
    void ExpectEnd(TeamType winner, int stars) {
        WaitUntil([] { return IsShown("StoryMissionResult"); }, 40);
        EXPECT_EQ(Lobby.Settlements.back().Result.Winner, winner);
        EXPECT_EQ(StoredStars(), stars);
    }
};

TEST_F(StarStageTest, ARetryThatComesTooLateGivesNoStarBack) {
    PlayForOneHit();
    FlingToward(Aside);
    ASSERT_TRUE(AwaitMyShot());
    FlingToward(Ahead);
    Screen().ArenaController()->OnRetryMission();
    ExpectEnd(TeamType::Black, 2);
}

TEST_F(StarStageTest, ARetryGivesTheStarsBackWhereverItLeads) {
    const std::string goal = Kind("KillNEnemies", {{"Count", "1"}});
    const std::string lateSummoners = Kind("SummonDeckSummoner", {{"Team", "Black"}}) +
                                      Kind("SummonDeckSummoner", {{"Team", "White"}}) +
                                      Kind("TurnSequence", {{"Team", "Black"}});
    const struct {
        std::string Steps;
        int LimitedStep;
    } stages[] = {
        {Step0(Duel(1)) + LocalStep(goal), 0},
        {Step0(Duel(1)) + "<StepInfo>" + goal + "</StepInfo>", 1},
        {LocalStep("") + R"(<StepInfo ResetStepIndex="0">)" + Duel(1) + lateSummoners + goal + "</StepInfo>",
         1},
    };
    for (const auto& [steps, limitedStep] : stages) {
        SCOPED_TRACE(steps);
        Engine::SettingsStore::Shared().Remove("MissionStar777");
        PlayForStars(steps, limitedStep);
        FlingToward(Aside);
        ASSERT_TRUE(AwaitMyShot());
        Screen().ArenaController()->OnRetryMission();
        Wait(1);
        FlingToward(Ahead);
        ExpectEnd(TeamType::Black, 3);
    }
}

TEST_F(StarStageTest, WhoLeavesDuringTheWinningShotHasLeft) {
    PlayForOneHit();
    Server->Fail({.What = Fault::Delay, .Message = "ArenaResult", .Seconds = 6});
    FlingToward(Ahead);
    Screen().OnEndMission(EndMissionType::Exit);
    ExpectEnd(TeamType::White, 0);
}

TEST_F(StarStageTest, AStageThatIsWonOnADeadLineStaysWonWhateverIsPressed) {
    MayLoseConnection = true;
    PlayForOneHit();
    Server->Fail({Fault::Silence, "EndSingleArena"});
    FlingToward(Ahead);
    WaitUntil([&] { return Server->AreFaultsSpent(); }, 20);
    Screen().OnEndMission(EndMissionType::Exit);
    EXPECT_TRUE(IsShown("ReconnectMessageBox"));
    Wait(1);
    SavePicture("StageWonOnADeadLine");
    ExpectEnd(TeamType::Black, 3);
}

TEST_F(StarStageTest, WhoGivesUpAStageThatIsWonOnADeadLineIsInTheLobbySoon) {
    MayLoseConnection = true;
    ExpectError("Can't connect to GameServer");
    PlayForOneHit();
    Server->Fail({Fault::Silence, "EndSingleArena"});
    FlingToward(Ahead);
    WaitUntil([&] { return Server->AreFaultsSpent(); }, 20);
    Server->RefuseConnections(true);
    Screen().OnEndMission(EndMissionType::Exit);
    WaitUntil([&] { return Game->Loaded == std::vector{App::GameContextType::Lobby}; }, 12);
}

TEST_F(StarStageTest, ShotsCountThroughStepsThatNeedNoServer) {
    const std::string aShot = LocalStep(Kind("WaitForTurnEnd"));
    PlayForStars(Step0(Duel()) + aShot + aShot + aShot);
    for (int shot = 0; shot < 3; ++shot)
        FlingToward(Aside);
    EXPECT_TRUE(AwaitResult());
    Wait(6);
    EXPECT_EQ(StoredStars(), 1);
}

TEST_F(StarStageTest, WhoLeavesWhileSomebodySpeaksHasNotWon) {
    PlayForStars(Step0(Duel()) + LocalStep(Line()));
    WaitUntil([] { return IsShown("Dialogue"); });
    Hud::InGameController::Instance()->OnEndMission(EndMissionType::Exit);
    Wait(8);
    EXPECT_EQ(StoredStars(), 0);
    EXPECT_TRUE(IsShown("StoryMissionResult"));
    EXPECT_FALSE(Log.Has("RequestEndMission")) << "the script went on";
}

class FrozenLessonTest : public ScriptTest {
protected:
    FrozenLessonTest() {
        PlayScript(Step0(Duel(1) + Summon("White", 910, 10, 10)) + LocalStep(Line()) +
                   LocalStep(Kind("Tutorial4ShowShieldDestroy") + Endless()) + LocalStep(Endless()));
        FlingToward(Ahead);
        WaitUntil([] { return IsShown("Dialogue") && Time::Scale() == 0; }, 20);
    }
};

TEST_F(FrozenLessonTest, ReleasedMeanwhileItStillLetsTheTurnEnd) {
    Steps().RequestReset(3);
    Wait(5);
    EXPECT_TRUE(IsShown("Dialogue")) << "It waits for the tap";
    EXPECT_TRUE(AwaitMyShot());
    EXPECT_EQ(Time::Scale(), 1);
}

TEST_F(FrozenLessonTest, LeavingTheStageLetsTheTimeRunAgain) {
    Hud::InGameController::Instance()->OnEndMission(EndMissionType::Exit);
    WaitUntil([] { return IsShown("MissionResult/Buttons"); }, 20);
    EXPECT_EQ(Time::Scale(), 1);
    EXPECT_FALSE(Battle::TutorialMessage::Current());
    EXPECT_TRUE(IsShown("Panel/Fail"));
}

}
