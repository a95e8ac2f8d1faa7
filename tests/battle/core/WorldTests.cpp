/*
 * Drives the battle world through its controllers: frame counting and catching up after an
 * absence, events bound to frames, status rules, walls and obstacles, and the helpers that aim
 * shots and list skills. The clock tests share one fixture that plays an absence by pausing,
 * moving the clock and resuming. The others build an arena where they need one and then question
 * the controllers directly. Time scale and match type are global state, so the clock tests set
 * them up before they resume the game.
 */
#include "battle/core/queries/ArenaHelper.h"
#include "battle/core/world/FrameController.h"
#include "battle/core/world/FrameEventController.h"
#include "battle/core/world/RuleMaker.h"
#include "engine/Frame.h"
#include "engine/base/Clock.h"
#include "engine/physics/Physics.h"
#include "engine/scene/Time.h"
#include "foundation/core/CoroutineManager.h"
#include "online/player/MyInfo.h"
#include "tests/battle/core/CoreTest.h"

using namespace Battle;
using namespace Engine;
using namespace testing;
using Common::Types::ArenaMatchType;
using Foundation::CoroutineManager;

// Takes over the clock for the length of a test and gives the real one back in the destructor, so
// that a moved time does not leak into later tests.
class FrameClockTest : public CoreTest {
protected:
    FrameClockTest() { Clock::Set(Clock::UtcNow()); }
    ~FrameClockTest() override { Clock::UseReal(); }

    // Plays an absence of the given seconds, during which playedSeconds of frames still run. The
    // return is set from the moment of leaving, so the total does not depend on how far Wait moved
    // the clock. With 2 and 2, nothing was missed.
    static void BeAway(ArenaMatchType match, double seconds, double playedSeconds = 0) {
        Lobby::MyInfo::Instance()->MatchType = match;
        // The result is dropped: the call makes sure that the controller exists before the pause.
        FrameController::Instance();
        Step();
        SetPaused(true);
        const auto left = Clock::UtcNow();
        Wait(playedSeconds);
        Clock::Set(left + TimeSpan::FromSeconds(seconds));
        SetPaused(false);
    }
};

TEST_F(FrameClockTest, TheFirstStepAfterAResetIsFrameOne) {
    const auto clock = FrameController::Instance();
    std::vector<int> frames;
    Step(5);
    // The handlers are added after the five steps, so the list begins with the reset: 0 from the
    // reset itself, 1 from the next step and 2 from the manual update.
    clock->OnFrameReset.Add([&] { frames.push_back(clock->FrameCount); });
    clock->OnFixedUpdate.Add([&](float, int frame) { frames.push_back(frame); });
    clock->Reset();
    Step();
    clock->ManuallyFixedUpdate();
    EXPECT_THAT(frames, ElementsAre(0, 1, 2));
}

TEST_F(FrameClockTest, MissedTimeIsPlayedTenTimesAsFast) {
    BeAway(ArenaMatchType::ELO, 30);
    // 30 missed seconds at ten times the speed take 3 seconds: still fast at 2.9, back to normal
    // at 3.1.
    Wait(2.9);
    EXPECT_EQ(Time::Scale(), 10);
    Wait(0.2);
    EXPECT_EQ(Time::Scale(), 1);
}

TEST_F(FrameClockTest, TheLastOfSeveralCatchUpsEndsThem) {
    FrameController::Instance()->SpeedUpForSeconds(10);
    FrameController::Instance()->SpeedUpForSeconds(20);
    // The catch-ups last 1 and 2 seconds of real play. At 1.5 the first has run out but must not
    // end the second, which is over by 2.1.
    Wait(1.5);
    EXPECT_EQ(Time::Scale(), 10);
    Wait(0.6);
    EXPECT_EQ(Time::Scale(), 1);
}

TEST_F(FrameClockTest, NothingIsCaughtUpThatWasNotMissed) {
    BeAway(ArenaMatchType::AIMatch, 30);
    EXPECT_EQ(Time::Scale(), 1) << "the computer waits";
    BeAway(ArenaMatchType::ELO, 2, 2);
    EXPECT_EQ(Time::Scale(), 1) << "the frames went on";
    // With no match type at the pause, there was no battle to miss, even though one is set by the
    // time of the return.
    Lobby::MyInfo::Instance()->MatchType = ArenaMatchType::Undefined;
    SetPaused(true);
    Lobby::MyInfo::Instance()->MatchType = ArenaMatchType::ELO;
    Clock::Advance(30);
    SetPaused(false);
    EXPECT_EQ(Time::Scale(), 1) << "the battle began in the background";
    Game->Context = App::GameContextType::Replay;
    // A speed of 0 is a paused replay; a catch-up would overwrite it and set the replay running.
    FrameController::Instance()->SpeedUp(0);
    BeAway(ArenaMatchType::ELO, 30);
    EXPECT_EQ(Time::Scale(), 0) << "a replay waits, and stays paused";
}

TEST_F(FrameClockTest, ARecoveryKeepsItsOwnSpeed) {
    BeAway(ArenaMatchType::ELO, 10);
    CoroutineManager::ManuallyUpdate = true; // as the connection was lost too
    FrameController::Instance()->SpeedUp(50);
    // Ten missed seconds are caught up within 1 second, so by now the end of that catch-up would
    // have put the speed back to 1 if it still had a say.
    Wait(1.5);
    EXPECT_EQ(Time::Scale(), 50);
    // A further absence must not replace the 50 with the catch-up speed of 10 either.
    BeAway(ArenaMatchType::ELO, 10);
    EXPECT_EQ(Time::Scale(), 50);
    CoroutineManager::Release();
}

TEST_F(FrameClockTest, TheBattlesSpeedEndsWithItsScene) {
    FrameController::Instance()->SpeedUp(4);
    // The time scale is global and would outlive the scene if the controller did not put it back
    // when it is destroyed.
    SceneObject::Destroy(&FrameController::Instance()->Owner());
    EXPECT_EQ(Time::Scale(), 1);
}

TEST_F(FrameClockTest, AnEventRunsOnItsFrameAndMayAddAnother) {
    const auto events = FrameEventController::Instance();
    std::vector<int> frames;
    const auto note = [&] { frames.push_back(Frame()); };
    events->AddEvent(0, note);
    // The event for frame 0 does not run in these steps, while one added during frame 3 for that
    // same frame still runs on it. Hence 3 appears twice.
    events->AddEvent(3, [&] { note(), events->AddEvent(3, note); });
    Step(6);
    EXPECT_THAT(frames, ElementsAre(3, 3));
}

using RuleTest = CoreTest;

TEST_F(RuleTest, ProceduresActInTheirOrderAndOnTheirSideAlone) {
    using enum Common::Types::StatusModifyType;
    constexpr auto Revive = StatusController::Status::ReviveTurn;
    using Procedure = StatusController::Procedure<int>;
    StatusController rules;
    // Both sides get the same two operations in opposite order, interleaved, so a result that
    // mixed the sides or sorted by operation would differ.
    rules.AddProcedure(Procedure{Revive, TeamType::Black, Plus, 2});
    rules.AddProcedure(Procedure{Revive, TeamType::White, Multiply, 3});
    rules.AddProcedure(Procedure{Revive, TeamType::Black, Multiply, 3});
    rules.AddProcedure(Procedure{Revive, TeamType::White, Plus, 2});
    // The refused procedure must leave nothing behind: White still comes to 5 below.
    EXPECT_THROW(rules.AddProcedure(Procedure{Revive, TeamType::White, Undefined, 2}), NotImplementedError);
    EXPECT_EQ(rules.CalculateIntStatus(Revive, TeamType::Black, 1), 9);
    EXPECT_EQ(rules.CalculateIntStatus(Revive, TeamType::White, 1), 5);
    // A side or a status without procedures gets its base value back unchanged.
    EXPECT_EQ(rules.CalculateIntStatus(Revive, TeamType::Gray, 1), 1);
    EXPECT_EQ(rules.CalculateIntStatus(StatusController::Status::PickShotTurn, TeamType::Black, 1), 1);
}

TEST_F(RuleTest, TheServerSetsTheSummonersAndLaterRulesBuildOnThat) {
    ArenaBuilder arena = ArenaBuilder::Usual();
    arena.Side(TeamType::White).mutable_summoner()->set_hp(5000);
    BuildArena(arena);
    EXPECT_EQ(ActorOf(WhiteSummoner).MaxHp(), 5000);

    RuleMaker::ApplyRule(Rules(), "AIEasy");
    RuleMaker::ApplyRule(Rules(), "QuickRevive");
    EXPECT_EQ(ActorOf(WhiteSummoner).MaxHp(), 4000);
    // The cut falls on White alone; had it fallen on both sides, the ratio of 8 to 10 would not
    // hold.
    EXPECT_EQ(ActorOf(21).MaxHp(), ActorOf(11).MaxHp() * 8 / 10);
    // This rule, unlike the one before it, reaches both sides.
    EXPECT_EQ(ActorOf(13).Info()->ReviveTurn(), 1);
    EXPECT_EQ(ActorOf(23).Info()->ReviveTurn(), 1);

    // An unknown name is reported as an error rather than thrown, and the test has to expect it.
    RuleMaker::ApplyRule(Rules(), "Chaos");
    ExpectError("RuleInfo not found, Id : Chaos");
}

using WallTest = CoreTest;

TEST_F(WallTest, TilesCoverAWallAndOnlyItsBoxIsSolid) {
    const struct {
        glm::vec2 Half;
        int Tiles;
        glm::vec2 First, Last;
    } walls[] = {{{10, 0.5f}, 10, {-9.5f, 0}, {8.5f, 0}}, {{0.5f, 3}, 4, {0, -2.5f}, {0, 3.5f}}};
    BuildArena(ArenaBuilder());
    for (const auto& wall : walls) {
        // A new builder already holds four walls, so the one added here is at index 4.
        Walls().CreateWall(ArenaBuilder().Wall(7, {0, 0}, wall.Half, "stage/wall:Stone").Info.walls(4));
        const SceneObject& object = Walls().GetWall(7)->Owner();
        ASSERT_EQ(object.ChildCount(), wall.Tiles);
        EXPECT_THAT(object.Child(0)->Transform.LocalPosition(), IsAt(wall.First.x, 0, wall.First.y));
        EXPECT_THAT(object.Child(wall.Tiles - 1)->Transform.LocalPosition(),
                    IsAt(wall.Last.x, 0, wall.Last.y));
        EXPECT_THAT(Physics::Overlap({0, 0, 0}, 11), SizeIs(1));
        // The ray starts 10 away from the centre and stops at the near face: 9.5 for the first
        // wall and 7 for the second.
        EXPECT_NEAR(Physics::Ray({0, 0, -10}, {0, 0, 1})->Distance, 10 - wall.Half.y, 0.001);
        // Both rounds use id 7 and the same place, so the wall must go before the next is made.
        Walls().RemoveWall(7);
        EXPECT_THAT(Physics::Overlap({0, 0, 0}, 11), IsEmpty());
    }
}

TEST_F(WallTest, AWallOfNoSoundSizeGetsFewTilesOrNone) {
    // NaN fails every ordered comparison, so a plain upper limit on the tile count would not be
    // enough to catch it.
    BuildArena(ArenaBuilder()
                   .Wall(7, {0, 0}, {4, 0}, "stage/wall:Stone")
                   .Wall(8, {0, 0}, {NAN, 1}, "stage/wall:Stone")
                   .Wall(9, {0, 0}, {1e30f, 1}, "stage/wall:Stone"));
    EXPECT_EQ(Walls().GetWall(7)->Owner().ChildCount(), 0);
    EXPECT_EQ(Walls().GetWall(8)->Owner().ChildCount(), 0);
    EXPECT_LE(Walls().GetWall(9)->Owner().ChildCount(), 256);
}

TEST_F(WallTest, AnObstacleBreaksAtItsLastHit) {
    BuildArena(ArenaBuilder().Monster(11, TeamType::Black, 908, {0, -9}));
    const auto crate = Build(R"(<Object name="Crate" position="0 0 1" layer="BreakableObject">
        <SphereCollider/><BreakableObstacle _hp="2" _destroyDelaySecond="0.5"/><Object name="Piece" position="0 0 0"/>
    </Object>)");
    const auto pass = ShotBuilder(11).Way(0, {0, -9}, {0, 1}, 60).Stop(18, {0, 7});
    Play(pass);
    EXPECT_TRUE(crate->Child("Piece")->IsShown());
    Play(pass);
    // The last hit hides the piece at once, while the object itself lives on for its delay of half
    // a second.
    EXPECT_FALSE(crate->Child("Piece")->IsShown());
    Wait(0.5);
    EXPECT_FALSE(crate);
}

using ArenaHelperTest = CoreTest;

TEST_F(ArenaHelperTest, AReboundIsAboutTheNearestAxisThatDoesNotOpposeTheTravel) {
    EXPECT_THAT(ArenaHelper::GetOrthogonalNormal({0, 0, -1}, {0, 0, 1}), IsAt(0, 0, 1));
    // Reversed, the first vector is (0.8, 0, 0.6), nearest to +x. Its dot product with (0.1, 0, 1)
    // is 0.1, so +x stands; with (-0.1, 0, 1) it is -0.1, so the choice falls to +z.
    EXPECT_THAT(ArenaHelper::GetOrthogonalNormal({-0.8f, 0, -0.6f}, {0.1f, 0, 1}), IsAt(1, 0, 0));
    EXPECT_THAT(ArenaHelper::GetOrthogonalNormal({-0.8f, 0, -0.6f}, {-0.1f, 0, 1}), IsAt(0, 0, 1));
}

TEST_F(ArenaHelperTest, TheBestShotSetsOffCombosAndGoesForWhoCanBeHurt) {
    BuildArena(ArenaBuilder::Usual());
    // Looks the actors up by serial on each call, so it keeps working after the actors are reset
    // below.
    const auto best = [&](std::vector<std::pair<glm::vec3, std::vector<int>>> ways) {
        std::vector<ArenaHelper::ShotCandidate> candidates;
        for (const auto& [direction, serials] : ways) {
            candidates.push_back({.Direction = direction});
            for (const int serial : serials)
                candidates.back().Touched.emplace_back(&ActorOf(serial));
        }
        return ArenaHelper::GetBestShotDirection(ActorOf(11), candidates);
    };
    const glm::vec3 left(-1, 0, 1), right(1, 0, 1), ahead(0.1f, 0, 1);
    // One team mate with a combo outweighs three enemies.
    EXPECT_EQ(best({{left, {21, 22, 23}}, {right, {12}}}), right);
    EXPECT_EQ(best({{left, {21}}, {right, {WhiteSummoner}}}), left);
    // The nearly straight direction loses to one that touches nobody, despite its three team mates
    // and an enemy.
    EXPECT_EQ(best({{ahead, {12, 13, 14, 21}}, {right, {}}}), right);
    // With its combo sealed, the team mate no longer counts and the enemy wins.
    ActorOf(12).SealComboAction(1);
    EXPECT_EQ(best({{left, {21}}, {right, {12}}}), left);

    ArenaBuilder fainted = ArenaBuilder::Usual();
    fainted.Side(TeamType::White).set_faint_turn(2);
    Actors().ResetAllActor(fainted.Info.team_black(), fainted.Info.team_white());
    // Once White has faint turns, its summoner is worth more than three monsters; before, it lost
    // to a single one.
    EXPECT_EQ(best({{left, {21, 22, 23}}, {right, {WhiteSummoner}}}), right);
}

TEST_F(ArenaHelperTest, TheSearchTriesTheTeamMatesAndThenTheRing) {
    BuildArena(
        ArenaBuilder().Monster(11, TeamType::Black, 908, {0, -9}).Monster(12, TeamType::Black, 910, {6, -1}));
    const auto first = [&](const Actor&, const std::vector<ArenaHelper::ShotCandidate>& candidates) {
        // One candidate for the team mate comes first, then 36 around the ring in steps of 10
        // degrees. Index 1 points along +z, so index 10 is 90 degrees on, along +x.
        EXPECT_THAT(candidates, SizeIs(37));
        EXPECT_THAT(candidates[0].Touched, Contains(Engine::Ref<Actor>(&ActorOf(12))));
        EXPECT_THAT(candidates[10].Direction, IsAt(1, 0, 0));
        return candidates[0].Direction;
    };
    // From (0, -9) to (6, -1) is (6, 8), of length 10, which gives (0.6, 0.8).
    EXPECT_THAT(ArenaHelper::GetShotDirection(&ActorOf(11), first, 1, 1, 1, 1.6f), IsAt(0.6f, 0, 0.8f));
}

TEST_F(ArenaHelperTest, WithNoFreePlaceADragBeginsAtTheJoystick) {
    Lobby::UserConfig::SetInputType(Lobby::InputType::TypeB);
    ArenaBuilder crowded;
    int serial = 10;
    // Twelve monsters in a grid crowd the field so that no free place is found and the fixed
    // position is returned.
    for (const float x : {-9.f, 0.f, 9.f})
        for (const float z : {-13.f, -4.f, 4.f, 13.f})
            crowded.Monster(serial++, TeamType::Black, 908, {x, z});
    BuildArena(crowded);
    BeginTurn(10);
    EXPECT_THAT(ArenaHelper::GetShotDraggableRandomPosition(), IsAt(0, 0, -14));
}

TEST_F(ArenaHelperTest, SkillsAreCountedWithoutTheSummonersOwn) {
    BuildArena(ArenaBuilder()
                   .Skill(TeamType::Black, 90001)
                   .Skill(TeamType::Black, 90101)
                   .Skill(TeamType::Black, 90002));
    EXPECT_EQ(ArenaHelper::GetSkillId(0), 90001);
    // 90101 is passed over without using up an index, and an index past the end gives 0.
    EXPECT_EQ(ArenaHelper::GetSkillId(1), 90002);
    EXPECT_EQ(ArenaHelper::GetSkillId(2), 0);
}
