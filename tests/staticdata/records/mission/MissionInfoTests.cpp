/*
 * These tests read missions from short XML texts and check the values left at their defaults, the
 * search for rewards, the rule about summoners, the activation conditions and the order of story
 * stages. Missions pass through Read, whose kind becomes the xsi:type that selects the derived
 * record; the story record is read directly.
 */
#include "staticdata/records/mission/MissionInfo.h"

#include "engine/base/Errors.h"
#include "staticdata/records/mission/StoryModeInfo.h"
#include "tests/staticdata/records/ReadRecord.h"

#include <gtest/gtest.h>

namespace Common::StaticData::Mission {
namespace {

// The result has the base type, so a test that needs members of one kind must cast it.
std::shared_ptr<MissionInfo> Read(const std::string& kind, const std::string& content) {
    return ReadRecord<MissionInfo>("<M xsi:type='" + kind + "'>" + content + "</M>");
}

TEST(MissionInfoTest, ReadsStepsAndConditionsAtAnyDepth) {
    const auto mission = std::dynamic_pointer_cast<AIMatchMissionInfo>(Read("AIMatchMissionInfo", R"(
        <StartRewardId>100</StartRewardId><EndRewardId>105</EndRewardId><Skill Id="90001"/>
        <StepInfo><Condition Id="A"><SubCondition Id="B"><SubCondition Id="C">
            <Param Type="Count" Value="3"/>
        </SubCondition></SubCondition></Condition></StepInfo>)"));
    ASSERT_NE(mission, nullptr);
    const StepInfo& step = *mission->StepInfos.at(0);
    EXPECT_EQ(step.Conditions.at(0)->SubConditions.at(0)->SubConditions.at(0)->Params.at(0).Value, "3");
    // -1 stands for a value the file leaves out, so that 0 remains a real setting. A skill without
    // a level gets level 1.
    EXPECT_EQ(step.StartMp, -1);
    EXPECT_EQ(step.ResetStepIndex, -1);
    EXPECT_EQ(mission->Skills.at(0).Level, 1);
    // Both ends of the reward range, 100 and 105, belong to it, and their outer neighbours do not.
    for (const int id : {99, 100, 105, 106})
        EXPECT_EQ(mission->ContainsReward(id), id == 100 || id == 105) << id;

    // The base type is refused as a kind; a file must name a derived one.
    EXPECT_THROW(Read("MissionInfo", ""), Engine::Error);
}

TEST(MissionInfoTest, SummonersComeInTheFirstStepAlone) {
    // Ids 1 to 9 are tried at both edges: 1 and 9 count as summoners, 0 and 10 do not.
    for (const int id : {0, 1, 3, 9, 10}) {
        const std::string step = "<StepInfo><SummonInfo Id='" + std::to_string(id) + "'/></StepInfo>";
        const bool summoner = id == 1 || id == 3 || id == 9;
        // The old text shows that Verify clears the log, since a passing mission must leave it
        // empty.
        std::string log = "old";
        EXPECT_TRUE(Read("ArenaMissionInfo", step)->Verify(log));
        // The empty step in front makes the summoning step the second one, where a summoner fails
        // the check.
        EXPECT_EQ(Read("ArenaMissionInfo", "<StepInfo/>" + step)->Verify(log), !summoner) << id;
        EXPECT_EQ(log, summoner ? "Summon summoner in 1 step" : "");
    }
}

TEST(MissionInfoTest, IsLockedUntilEveryConditionIsMet) {
    const auto mission = Read("LobbyMissionInfo", R"(
        <ActivateCondition Type="Level" Param="10"/><ActivateCondition Type="EloPoint" Param="1500"/>
        <ActivateCondition Type="BestMysticOrbLevel" Param="2"/><ActivateCondition Param="ignored"/>)");
    // The arguments are player level, best orb level and rating, which is not the order of the
    // conditions above. Reaching each limit exactly unlocks the mission, and the condition without
    // a type is ignored.
    EXPECT_FALSE(mission->IsLocked(10, 2, 1500));
    EXPECT_TRUE(mission->IsLocked(9, 2, 2000));
    EXPECT_TRUE(mission->IsLocked(10, 1, 2000));
    EXPECT_TRUE(mission->IsLocked(10, 2, 1499));
    // A limit that is no number keeps the mission locked, however high the player's values are.
    EXPECT_TRUE(
        Read("LobbyMissionInfo", "<ActivateCondition Type='Level' Param='ten'/>")->IsLocked(99, 99, 99));
}

TEST(StoryModeInfoTest, TheNextStageLiesOnTheSamePage) {
    const auto story = ReadRecord<StoryModeInfo>(R"(<S><RegionInfo>
        <Page><StageInfo MissionId="5"/><StageInfo MissionId="9"/><StageInfo MissionId="2"/></Page>
        <Page><StageInfo MissionId="2"/><StageInfo MissionId="20"/><StageInfo MissionId="21"/></Page>
    </RegionInfo></S>)");
    // Mission 2 ends the first page and opens the second. The first page that holds it decides, so
    // it has no next stage and gives 0, as the unknown mission 77 does.
    for (const auto& [mission, next] : {std::pair{9, 2}, {2, 0}, {20, 21}, {77, 0}})
        EXPECT_EQ(story->GetNextMissionId(mission), next) << mission;
}

}
}
