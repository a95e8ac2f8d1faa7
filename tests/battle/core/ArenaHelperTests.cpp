/*
 * Covers the choices made for a shot: the axis of a rebound, the best among several directions,
 * the directions that are tried at all, the place where a drag begins and the numbering of skills.
 * Most tests build a small arena first, because the helper reads sides, places and states from the
 * actors in it.
 */
#include "battle/core/queries/ArenaHelper.h"
#include "online/player/UserConfig.h"
#include "tests/battle/core/CoreTest.h"

using namespace Battle;
using namespace Engine;
using namespace testing;

using ArenaHelperTest = CoreTest;

TEST_F(ArenaHelperTest, AReboundIsAboutTheNearestAxisThatDoesNotOpposeTheTravel) {
    EXPECT_THAT(ArenaHelper::GetOrthogonalNormal({0, 0, -1}, {0, 0, 1}), IsAt(0, 0, 1));
    // The axis most opposed to (-0.8, 0, -0.6) is (1, 0, 0), by 0.8 against 0.6. It holds while
    // the second argument has x = 0.1; at -0.1 it would point against that, so (0, 0, 1) is taken.
    EXPECT_THAT(ArenaHelper::GetOrthogonalNormal({-0.8f, 0, -0.6f}, {0.1f, 0, 1}), IsAt(1, 0, 0));
    EXPECT_THAT(ArenaHelper::GetOrthogonalNormal({-0.8f, 0, -0.6f}, {-0.1f, 0, 1}), IsAt(0, 0, 1));
}

TEST_F(ArenaHelperTest, TheBestShotSetsOffCombosAndGoesForWhoCanBeHurt) {
    BuildArena(ArenaBuilder::Usual());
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
    // One team mate that can combo outweighs three enemies.
    EXPECT_EQ(best({{left, {21, 22, 23}}, {right, {12}}}), right);
    EXPECT_EQ(best({{left, {21}}, {right, {WhiteSummoner}}}), left);
    // A way almost straight ahead loses even to one that touches nobody, however many it would
    // touch.
    EXPECT_EQ(best({{ahead, {12, 13, 14, 21}}, {right, {}}}), right);
    // With its combo sealed, the team mate no longer counts for more than an enemy.
    ActorOf(12).SealComboAction(1);
    EXPECT_EQ(best({{left, {21}}, {right, {12}}}), left);

    ArenaBuilder fainted = ArenaBuilder::Usual();
    // A fainted summoner is worth more than three monsters, while an awake one lost to a single
    // monster above.
    fainted.Side(TeamType::White).set_faint_turn(2);
    Actors().ResetAllActor(fainted.Info.team_black(), fainted.Info.team_white());
    EXPECT_EQ(best({{left, {21, 22, 23}}, {right, {WhiteSummoner}}}), right);
}

TEST_F(ArenaHelperTest, TheSearchTriesTheTeamMatesAndThenTheRing) {
    BuildArena(
        ArenaBuilder().Monster(11, TeamType::Black, 908, {0, -9}).Monster(12, TeamType::Black, 910, {6, -1}));
    const auto first = [&](const Actor&, const std::vector<ArenaHelper::ShotCandidate>& candidates) {
        // The count is one direction to the team mate and 36 around the ring. Index 10 is then the
        // tenth of the ring, 90 degrees from straight ahead in steps of 10.
        EXPECT_THAT(candidates, SizeIs(37));
        EXPECT_THAT(candidates[0].Touched, Contains(Engine::Ref<Actor>(&ActorOf(12))));
        EXPECT_THAT(candidates[10].Direction, IsAt(1, 0, 0));
        return candidates[0].Direction;
    };
    // From (0, -9) to (6, -1) is (6, 8), which has length 10 and gives (0.6, 0.8).
    EXPECT_THAT(ArenaHelper::GetShotDirection(&ActorOf(11), first, 1, 1, 1, 1.6f), IsAt(0.6f, 0, 0.8f));
}

TEST_F(ArenaHelperTest, WithNoFreePlaceADragBeginsAtTheJoystick) {
    Lobby::UserConfig::SetInputType(Lobby::InputType::TypeB);
    ArenaBuilder crowded;
    int serial = 10;
    // Twelve monsters, 9 apart in x and 8 or 9 in z, leave no room for another.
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
    // 90101 is passed over and takes no index; an index past the last skill gives 0.
    EXPECT_EQ(ArenaHelper::GetSkillId(1), 90002);
    EXPECT_EQ(ArenaHelper::GetSkillId(2), 0);
}
