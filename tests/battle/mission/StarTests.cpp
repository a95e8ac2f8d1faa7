/*
 * Drives a StoryMissionResultController through turns and shots and checks the stars, the rate and
 * the goal flags that it reports at the end. The fixture puts small tables for mission 5 in place
 * first, so the expected numbers follow from the data here. The report is caught from an event,
 * while the stored best count is read from the settings.
 */
#include "battle/mission/StoryMissionResultController.h"
#include "engine/device/SettingsStore.h"
#include "foundation/events/battle/StageEvents.h"
#include "tests/battle/support/BattleTest.h"
#include "tests/support/HeardEvents.h"

#include <fmt/format.h>

namespace {

using Common::Types::EndMissionType;
using Report = Events::OnSetStoryMissionResultParam;

class StarTest : public BattleTest {
protected:
    StarTest() {
        // Two shots meet both goals and earn 3 stars, four meet only the second and earn 2, five
        // meet none and leave the 1 for clearing. The rate comes from the first entry whose Count
        // is not exceeded: 5 shots give 10, 10 give 30, 15 give -1.
        ChangeData({{"Mission/MissionStarInfo.json",
                     R"({"items": [{"Id": 5, "Infos": [{"StepIndex": 0, "Counts": [2, 4]}]}]})"},
                    {"Mission/MissionTopRateInfo.json", R"({"items": [{"Id": 5, "Infos": [
                        {"Count": 5, "Rate": 10}, {"Count": 10, "Rate": 30}, {"Count": 20, "Rate": -1}]}]})"}});
    }

    // Both teams shoot in each round, yet a round counts as one shot: two rounds make four OnShot
    // calls and must still meet the goal of 2.
    static void Shoot(Battle::StoryMissionResultController& stars, int shots) {
        for (int shot = 0; shot < shots; ++shot)
            for (const TeamType team : {TeamType::Black, TeamType::White}) {
                stars.ChangeTurn(team);
                stars.OnShot(team);
            }
    }
    static Report EndOf(Battle::StoryMissionResultController& stars, EndMissionType end) {
        // The listener has to exist before End, which sends the report.
        HeardRecords<Events::EventAttributeType::OnSetStoryMissionResult, Report> reports;
        stars.End(end);
        return reports.Last();
    }
    static Report PlayFor(int shots, EndMissionType end = EndMissionType::Clear) {
        Battle::StoryMissionResultController stars(5);
        Shoot(stars, shots);
        return EndOf(stars, end);
    }
    static int Stored() { return Engine::SettingsStore::Shared().Get("MissionStar5", 0); }
};

TEST_F(StarTest, StarsAndRateFollowTheShots) {
    for (const auto [shots, stars, rate] :
         {std::tuple{2, 3, 10}, {3, 2, 10}, {4, 2, 10}, {5, 1, 10}, {10, 1, 30}, {15, 1, -1}}) {
        const Report report = PlayFor(shots);
        EXPECT_EQ(report.Count, stars) << shots;
        EXPECT_EQ(report.TopRate, rate) << shots;
        EXPECT_EQ(report.StarConditionDatas.at(0)->IsCleared, shots <= 2);
        EXPECT_EQ(report.StarConditionDatas.at(1)->IsCleared, shots <= 4);
    }
    // The first case stores 3; the later ones earn 2 and 1 and must not overwrite it.
    EXPECT_EQ(Stored(), 3) << "Only the best counts";
}

TEST_F(StarTest, ARetryGivesTheGoalsBackWithTheStars) {
    // For step 0 both ChangeStep calls after the first shots name the same step, so entering a
    // step again has to reset its count too. Without the reset 5 + 3 = 8 shots would miss both
    // goals; with it, 3 shots miss the goal of 2 and meet that of 4.
    for (const int limitedStep : {0, 1}) {
        ChangeData(
            {{"Mission/MissionStarInfo.json",
              fmt::format(R"({{"items": [{{"Id": 5, "Infos": [{{"StepIndex": {}, "Counts": [2, 4]}}]}}]}})",
                          limitedStep)}});
        Battle::StoryMissionResultController stars(5);
        stars.ChangeStep(limitedStep);
        Shoot(stars, 5);
        stars.ChangeStep(0);
        stars.ChangeStep(limitedStep);
        Shoot(stars, 3);
        const Report report = EndOf(stars, EndMissionType::Clear);
        EXPECT_EQ(report.Count, 2);
        EXPECT_FALSE(report.StarConditionDatas.at(0)->IsCleared);
        EXPECT_TRUE(report.StarConditionDatas.at(1)->IsCleared);
    }
}

TEST_F(StarTest, ALossEarnsNothing) {
    // One shot would meet both goals, so only the loss can account for the missing stars.
    const Report report = PlayFor(1, EndMissionType::Fail);
    EXPECT_EQ(std::pair(report.Count, report.TopRate), std::pair(0, -1.0f));
    EXPECT_FALSE(report.StarConditionDatas.at(0)->IsCleared);
    EXPECT_EQ(Stored(), 0);
}

}
