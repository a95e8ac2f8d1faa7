#include "battle/core/world/Tables.h"
#include "engine/device/SettingsStore.h"
#include "engine/ui/Input.h"
#include "engine/ui/Text.h"
#include "engine/world/Camera.h"
#include "foundation/events/battle/SkillEvents.h"
#include "foundation/events/battle/StageEvents.h"
#include "online/player/LobbyModel.h"
#include "online/player/MyInfo.h"
#include "online/requests/families/MissionRequests.h"
#include "online/service/models/PlayerModels.h"
#include "practice/flinger/Finger.h"
#include "protocol/battle/EndSingleArena.pb.h"
#include "protocol/battle/MissionReward.pb.h"
#include "staticdata/records/mission/MissionInfo.h"
#include "tests/battle/live/MissionTest.h"
#include "tests/practice/support/ContraryTables.h"
#include "tests/support/GameData.h"
#include "tests/support/HeardEvents.h"

#include <fmt/format.h>

namespace {

using Battle::Tables;
using Lobby::MyInfo;
using Practice::Game::Fault;

class StoryTest : public MissionTest {
protected:
    static void AwaitButtons() {
        WaitUntil([] { return IsShown("Buttons/Lobby") || IsShown("Buttons/Next"); }, 20);
    }
    static int StoredStars(int missionId) {
        return Engine::SettingsStore::Shared().Get("MissionStar" + std::to_string(missionId), 0);
    }
    static void PressRetry() {
        Press("Skip/Button");
        Wait(0.5);
        for (const auto& label : Find("MessageBox")->GetAllFromChildren<Engine::Text>(true))
            if (label && label->GetText() == "Retry") {
                label->Owner().SetName("Retry label");
                PressAt(PlaceOf("Retry label"));
            }
    }
    void LevelCardsTo(int level) {
        Practice::Game::Player& me = Lobby.Players.at(MyPid);
        me.Summoner.Level = level;
        for (auto* cards : {&me.Monsters, &me.Skills})
            for (auto& card : *cards)
                card.Level = level;
    }
};

class EachStageTest : public StoryTest, public testing::WithParamInterface<int> {
protected:
    EachStageTest() {
        _casts.Look = [this](Events::EventParamType* record) {
            const auto* withShot = dynamic_cast<Events::OnSkillActiveParam*>(record);
            const auto* atOnce = dynamic_cast<Events::OnInstantSkillActiveParam*>(record);
            HasEnemyCast |= (withShot && !withShot->IsMyTeam) || (atOnce && !atOnce->IsMyTeam);
        };
    }
    bool HasEnemyCast = false;

private:
    HeardEvents<Events::EventAttributeType::OnSkillActive, Events::EventAttributeType::OnInstantSkillActive>
        _casts;
};

// With the cards that everybody starts with, at the level of the orb that opens it.
TEST_P(EachStageTest, CanBeWon) {
    const int id = GetParam();
    const auto stage = Tables().MissionInfos()[id];
    int level = 1;
    for (const auto& condition : stage->ActivateConditions)
        level = std::max(level, std::stoi(condition.Param));
    LevelCardsTo(level);
    PlayMission(id);
    WaitUntil([] { return !IsShown("FightMotion"); });
    while (AwaitMyShot() && ShotCount < 30) {
        ExpectSameAsServer();
        FlingWell();
    }
    EXPECT_TRUE(AwaitResult());
    AwaitButtons();
    EXPECT_TRUE(IsShown("Panel/Clear"));
    EXPECT_TRUE(MyInfo::Instance()->CompletedMissions.contains(id));
    if (!dynamic_cast<const Common::StaticData::Mission::ArenaMissionInfo&>(*stage).EnemySkills.empty())
        EXPECT_TRUE(HasEnemyCast);
}

// The story after the lessons, and the matches against the computer.
INSTANTIATE_TEST_SUITE_P(Stages, EachStageTest, testing::Values(5, 6, 7, 8, 9, 10, 11, 12, 201, 202, 301),
                         testing::PrintToStringParamName());

// The turn then begins in a catch-up.
TEST_F(StoryTest, TheComputerCastsAlsoInATurnWhoseBeginningWasMissed) {
    MayLoseConnection = true;
    HeardEvents<Events::EventAttributeType::OnInstantSkillActive> casts;
    for (const auto fault : {Fault::CutBefore, Fault::Loss}) {
        SCOPED_TRACE(int(fault));
        PlayMission(10);
        ASSERT_TRUE(AwaitMyShot());
        Server->Fail({fault, "BeginNextTurn"});
        FlingToward({0, 0, -1});
        ASSERT_TRUE(AwaitMyShot());
        EXPECT_EQ(casts.Take().size(), 1u);
        ExpectSameAsServer();
    }
}

TEST_F(StoryTest, AStageGivesItsStarsOnTablesThatAreNotOurs) {
    LoadGameData(Practice::Game::Contrary::Files());
    LevelCardsTo(3);
    PlayMission(5);
    WaitUntil([] { return !IsShown("FightMotion"); });
    while (AwaitMyShot() && ShotCount < 30)
        FlingWell();
    EXPECT_TRUE(AwaitResult());
    AwaitButtons();
    EXPECT_GT(StoredStars(5), 0);
}

TEST_F(StoryTest, TheFirstShotIsOnePullOnTheMonsterAsTheHandShowsIt) {
    PlayMission(1);
    ASSERT_TRUE(AwaitMyShot());
    const glm::vec2 hand = PlaceOf("ShotHandMotion");
    using Touch = Engine::Platform::InputEvent::Kind;
    for (int frame = 0; frame <= 40; ++frame) {
        Engine::Input::Post({.What = frame == 0   ? Touch::PointerDown
                                     : frame < 40 ? Touch::PointerMove
                                                  : Touch::PointerUp,
                             .Point = hand + (PlaceOf("Mine") - hand) * (static_cast<float>(frame) / 120)});
        Step();
    }
    WaitUntil([&] { return Steps().CurrentStepIndex() == 3; }, 15);
}

TEST_F(StoryTest, TheTrainerAnswersEveryShot) {
    PlayMission(99);
    WaitUntil([] { return !IsShown("FightMotion"); });
    for (int round = 0; round < 2; ++round) {
        FlingToward({0.3f, 0, 1});
        WaitUntil([&] { return Arena().IsTurnProcessing() && Arena().CurrentTurnTeam() == TeamType::White; },
                  40);
        ASSERT_TRUE(AwaitMyShot());
        ExpectSameAsServer();
    }
}

TEST_F(StoryTest, ARetryLetsGoOfAChosenSkill) {
    constexpr int GoesWithTheShot = 90001, WaitsForATarget = 90003;
    PlayMission(5);
    for (const int skill : {GoesWithTheShot, WaitsForATarget}) {
        ASSERT_TRUE(AwaitMyShot());
        ASSERT_TRUE(IsShown("Goal"));
        PressSkill(skill);
        ASSERT_TRUE(Arena().Skills().IsReserved(skill));
        ASSERT_FALSE(IsShown("Goal"));
        Arena().OnRetryMission();
        Wait(3);
    }
    ASSERT_TRUE(AwaitMyShot());
    EXPECT_TRUE(IsShown("Goal"));
    EXPECT_EQ(Arena().GetToggledInstantSkillId(), 0);
    FlingToward({0, 0, 1});
}

TEST_F(StoryTest, TheLessonOfTheSkillBeginsAnewInWhoseverTurnItIsRetried) {
    const auto followHand = [&] {
        ASSERT_TRUE(AwaitMyShot());
        EXPECT_TRUE(Arena().Skills().IsReserved(90001));
    };
    PlayMission(3);
    followHand();
    for (const auto turn : {TeamType::Black, TeamType::White}) {
        if (turn == TeamType::White)
            FlingToward({1, 0, 0});
        WaitUntil([&] { return Arena().CurrentTurnTeam() == turn; }, 20);
        Arena().OnRetryMission();
        WaitUntil([&] { return Steps().CurrentStepIndex() == 0; }, 20);
        followHand();
    }
}

TEST_F(StoryTest, TheLessonOfTheShieldPointsAtTheWeakestEnemyAlsoInTheTurnOfARetry) {
    PlayMission(4);
    FlingWell();
    ASSERT_TRUE(AwaitMyShot());
    const int turn = Arena().TurnCount();
    Arena().OnRetryMission();
    WaitUntil([&] { return Steps().CurrentStepIndex() == 0; });
    while (Steps().CurrentStepIndex() < 3)
        ASSERT_TRUE(AwaitMyShot()); // it may come while the shield is shown
    EXPECT_TRUE(IsShown("Bubbles/Monster"));
    EXPECT_EQ(Arena().TurnCount(), turn);
}

// Its monsters are gone at the server as soon as that hears of the retry, and the new ones come with its
// answer.
TEST_F(StoryTest, NobodyIsPickedOrFlungUntilTheStageBeginsAnewWhateverTheLineDoes) {
    MayLoseConnection = true;
    HeardEvents<Events::EventAttributeType::OnResetMissionDone> begun;
    const auto pullUntilItBegins = [&] {
        constexpr int pullFrames = 20;
        begun.Take();
        for (int frame = 0; begun.Take().empty(); ++frame) {
            ASSERT_LT(frame, 3600);
            const int moved = frame % pullFrames;
            const glm::vec3 shooter = Arena().CurrentTurnActor()->Position();
            const glm::vec2 point =
                Engine::Camera::Main()->ToScreen(shooter - glm::vec3(0, 0, 0.5f * static_cast<float>(moved)));
            if (moved == 0)
                Practice::Finger::PutDown(point);
            else if (moved < pullFrames - 1)
                Practice::Finger::MoveTo(point);
            else
                Practice::Finger::Lift();
            Step();
        }
        Practice::Finger::Lift();
        Wait(1); // it may have tapped the first line away
    };
    PlayMission(5);
    for (const Fault& fault : {Fault{.What = Fault::Delay, .Message = "ResetSingleArenaResult", .Seconds = 2},
                               {.What = Fault::Delay, .Message = "ResetSingleArenaResult", .Seconds = 20},
                               {Fault::Loss, "ResetSingleArenaResult"},
                               {Fault::CutBefore, "ResetSingleArena"},
                               {Fault::CutAfter, "ResetSingleArena"},
                               {Fault::Silence, "ResetSingleArena"}}) {
        SCOPED_TRACE(fmt::format("{} {}", int(fault.What), fault.Message));
        ASSERT_TRUE(AwaitMyShot());
        Server->Fail(fault);
        PressRetry();
        pullUntilItBegins();
    }
    FlingToward({0, 0, 1});
    ASSERT_TRUE(AwaitMyShot());
    ExpectSameAsServer();
}

class BrokenLessonTest : public StoryTest, public testing::WithParamInterface<std::pair<int, std::string>> {};

// The lessons freeze the time and wait for taps, and a recovery races through what was missed.
TEST_P(BrokenLessonTest, GoesOnWhenTheConnectionBreaksAtEveryMessageOfAKind) {
    MayLoseConnection = true;
    PlayMission(GetParam().first);
    while (AwaitMyShot() && ShotCount < 20) {
        if (Server->AreFaultsSpent())
            Server->Fail({.Message = GetParam().second});
        FlingWell();
    }
    EXPECT_TRUE(AwaitResult());
    AwaitButtons();
    EXPECT_TRUE(Game->Loaded.empty());
    EXPECT_TRUE(Log.Has("StartRecovery"));
}

INSTANTIATE_TEST_SUITE_P(Cuts, BrokenLessonTest,
                         testing::Values(std::pair{1, "ShotResult"}, std::pair{1, "ResetSingleArena"},
                                         std::pair{1, "ResetSingleArenaResult"}, std::pair{2, "ShotResult"},
                                         std::pair{4, "ShotResult"}));

TEST_F(StoryTest, NothingThatGetsLostStopsAStage) {
    MayLoseConnection = true;
    PlayMission(5);
    for (const char* lost : {"BeginNextTurn", "ShotResult", "BeginNextTurn", "ResetSingleArenaResult"}) {
        SCOPED_TRACE(lost);
        Server->Fail({Fault::Loss, lost});
        ASSERT_TRUE(AwaitMyShot());
        if (lost == std::string_view("ResetSingleArenaResult"))
            Arena().OnRetryMission();
        else
            FlingToward({1, 0, 0.1f});
        WaitUntil([&] { return Server->AreFaultsSpent(); }, 20);
    }
    Wait(15); // for the stage to begin anew
    Server->Fail({Fault::Loss, "ArenaResult"});
    EXPECT_TRUE(PlayToTheEnd());
    AwaitButtons();
    EXPECT_TRUE(Game->Loaded.empty());
}

TEST_F(StoryTest, ACubeOpensOverTheResultPaysItsGoldOnceAndThenTheStarsCome) {
    PlayMission(8);
    ASSERT_TRUE(AwaitMyShot());
    Battle::Wire::CompleteMission completed;
    auto& cube = *completed.mutable_reward()->mutable_cube();
    cube.set_grade(static_cast<int>(Common::Types::ConsumeGrade::Silver));
    cube.set_cube_gold(40);
    cube.add_reward_list()->set_id(920);
    cube.mutable_reward_list(0)->set_count(1);
    ::Lobby::MissionRequests::OnStageCompleted(completed);
    Steps().Conditions().front()->OnEndMission(Common::Types::EndMissionType::Clear);

    WaitUntil([] { return IsShown("CubeOpenPopup"); }, 20);
    Wait(2);
    SavePicture("StageCube");
    const auto star = Find("Panel/Stars/Star1");
    EXPECT_EQ(star->Transform.LocalScale().x, 0);
    for (int taps = 0; taps < 10 && IsShown("CubeOpenPopup"); ++taps) {
        PressAt(PlaceOf("CubeOpenPopup"));
        Wait(1.5);
    }
    Wait(2);
    EXPECT_EQ(star->Transform.LocalScale().x, 1);
    EXPECT_EQ(MyInfo::Instance()->NumericPlayerInfo()->Gold, 40);
    EXPECT_EQ(::Lobby::LobbyModel::Instance().TakeNewCard, std::vector{920});
    Press("Buttons/Lobby");
    EXPECT_EQ(Game->Loaded, std::vector{App::GameContextType::Lobby});
}

TEST_F(StoryTest, ALostStageIsOfferedAgainAndAWonOneLeadsOn) {
    Options.Arrange = [isFirst = std::make_shared<bool>(true)](Practice::Game::Board& board) {
        if (std::exchange(*isFirst, false))
            for (auto& unit : board.Units)
                if (unit.Team == TeamType::Black)
                    unit.Hp = 1;
    };
    PlayMission(5);
    while (AwaitMyShot())
        FlingToward({0, 0, -1});
    EXPECT_FALSE(AwaitResult());
    AwaitButtons();
    Wait(2);
    SavePicture("StageLost");
    EXPECT_EQ(StoredStars(5), 0);
    EXPECT_FALSE(IsShown("Buttons/Next"));
    Press("Buttons/Retry");
    ASSERT_EQ(Game->Loaded, std::vector{App::GameContextType::SingleArenaGame});

    PlayMission(MyInfo::Instance()->SelectedMissionId());
    ASSERT_TRUE(AwaitMyShot());
    SavePicture("StageWithStars");
    EXPECT_TRUE(PlayToTheEnd());
    AwaitButtons();
    Wait(3);
    SavePicture("StageWon");
    EXPECT_GT(StoredStars(5), 0);
    Press("Buttons/Next");
    EXPECT_EQ(MyInfo::Instance()->SelectedMissionId(), 6);
}

// The server has not heard of the new one yet, and still knows how the last one has ended.
TEST_F(StoryTest, AConnectionThatBreaksBeforeAStageBeginsDoesNotLeadIntoTheOneBefore) {
    MayLoseConnection = true;
    PlayMission(5);
    ASSERT_TRUE(AwaitMyShot());
    Steps().Conditions().front()->OnEndMission(Common::Types::EndMissionType::Clear);
    AwaitButtons();
    for (const auto& [lost, mission] : {std::pair{"WhoAmI", 6}, {"StartSingleArena", 7}, {"TeamInfo", 8}}) {
        SCOPED_TRACE(lost);
        Server->Fail({Fault::CutBefore, lost});
        PlayMission(mission);
        EXPECT_TRUE(AwaitMyShot());
        EXPECT_EQ(Match().Players().MissionId, mission);
    }
}

TEST_F(StoryTest, AStageThatIsClearedTooLateGivesNoStars) {
    PlayMission(5);
    ASSERT_TRUE(AwaitMyShot());
    Battle::Wire::EndSingleArena lost; // as after two minutes on a dead line
    lost.set_pid(MyPid);
    lost.set_type(static_cast<int>(Common::Types::EndMissionType::Fail));
    Session().Link.Send(lost);
    Steps().Conditions().front()->OnEndMission(Common::Types::EndMissionType::Clear);
    EXPECT_FALSE(AwaitResult());
    AwaitButtons();
    EXPECT_EQ(StoredStars(5), 0);
}

class RetriedStageTest : public StoryTest, public testing::WithParamInterface<int> {};

TEST_P(RetriedStageTest, BeginsAsAtTheFirstTry) {
    PlayMission(GetParam());
    ASSERT_TRUE(AwaitMyShot());
    const std::string start = State();
    const int mana = Arena().GetMp();
    FlingWell();
    ASSERT_TRUE(AwaitMyShot());
    PressRetry();
    WaitUntil([&] { return Steps().CurrentStepIndex() == 0; });
    ASSERT_TRUE(AwaitMyShot());
    for (const auto& actor : Arena().Actors().GetActors(TeamType::White))
        EXPECT_TRUE(start.contains(fmt::format("has {}+0 at {:.1f}", actor->Hp(), actor->Position().x)))
            << State();
    EXPECT_EQ(Arena().GetMp(), mana);
    EXPECT_TRUE(PlayToTheEnd());
}

INSTANTIATE_TEST_SUITE_P(Stages, RetriedStageTest, testing::Values(3, 5), testing::PrintToStringParamName());

}
