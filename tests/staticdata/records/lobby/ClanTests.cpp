/*
 * Checks clan season, unlock, cost and reward mail records read from JSON. Load runs PostProcess
 * after parsing, as the list records need before they are asked anything, and that is also where
 * duplicates come to light. Lookups differ in how they treat what is missing: some answer null, 0
 * or a first level, others throw, and callers depend on which.
 */
#include "foundation/shared/JsonText.h"
#include "staticdata/records/lobby/ClanChallengeInfo.h"
#include "staticdata/records/lobby/ClanWarMonsterLevelInfoList.h"
#include "staticdata/records/lobby/ClanWarUnlockPresetListInfo.h"
#include "staticdata/records/lobby/RewardMailListInfo.h"
#include "staticdata/tables/TableErrors.h"

#include <gmock/gmock.h>

namespace Common::StaticData::Clan {
namespace {

using Types::MonsterGrade;

template <class T>
T Load(std::string_view json) {
    T record = Utility::FromJson<T>(json);
    record.PostProcess();
    return record;
}

TEST(ClanChallengeInfoTest, ASeasonIsActiveInItsFirstDays) {
    auto challenge = Utility::FromJson<ClanChallengeInfo>(
        R"({"ChallengeInfo": {"SeasonStartTime": "2024-01-10", "ActiveDay": 2}})");
    const auto day = [](double days) {
        return Engine::DateTime(2024, 1, 10) + Engine::TimeSpan::FromDays(days);
    };
    struct Case {
        double Day;
        int Season;
        bool Active;
    };
    for (const Case& c :
         {Case{-3, 1, false}, {0, 1, true}, {6.9, 1, false}, {7, 2, true}, {9, 2, true}, {9.1, 2, false}}) {
        EXPECT_EQ(challenge.GetSeasonNumber(day(c.Day)), c.Season) << c.Day;
        EXPECT_EQ(challenge.IsActiveSeason(day(c.Day)), c.Active) << c.Day;
    }
    // Without an interval there is nothing to divide by and the first season never ends. Switching
    // the challenge off gives season 0, whatever the date.
    challenge.ChallengeInfo.SeasonInterval = 0;
    EXPECT_EQ(challenge.GetSeasonNumber(day(50)), 1);
    challenge.ChallengeInfo.Enable = false;
    EXPECT_EQ(challenge.GetSeasonNumber(day(1)), 0);
    EXPECT_FALSE(challenge.IsActiveSeason(day(1)));
}

TEST(ClanWarUnlockTest, PointsClimbThroughTheStepsOfAPreset) {
    const auto presets = Load<ClanWarUnlockPresetListInfo>(R"({"Items": [
        {"Id": 1, "UnlockPoint": 0, "AdditionalSummonerHP": 1, "SummonerActionLevel": 2},
        {"Id": 2, "UnlockPoint": 50, "AdditionalSummonerHP": 1000, "MonsterIds": [908]},
        {"Id": 1, "UnlockPoint": 100, "AdditionalSummonerHP": 10, "MonsterIds": [908]},
        {"Id": 1, "UnlockPoint": 300, "AdditionalSummonerHP": 100, "SummonerActionLevel": 3}]})");
    // The level is one more than the number of steps reached. With 150 points preset 1 has reached
    // the steps at 0 and 100, so it is at level 3; going back, level 3 leads to the step at 100
    // and level 1 to none.
    EXPECT_EQ(presets.GetLevel(1, 150), 3);
    EXPECT_EQ(presets.GetUnlockInfo(1, 150)->UnlockPoint, 100);
    EXPECT_EQ(presets.GetUnlockInfo(2, 49), nullptr);
    EXPECT_EQ(presets.GetInfoByLevel(1, 3)->UnlockPoint, 100);
    EXPECT_EQ(presets.GetInfoByLevel(1, 1), nullptr);
    EXPECT_EQ(presets.GetInfoByLevel(1, 5), nullptr);
    // The reached steps of one preset add up, 1 + 10 = 11. The 1000 of preset 2 stays out.
    EXPECT_EQ(presets.TotalSummonerHp(1, 150), 11);
    // The step at 100 names no action level, so the 2 from the step before it still holds.
    EXPECT_EQ(presets.GetSummonerActionLevel(1, 150), 2);
    EXPECT_EQ(presets.GetSummonerActionLevel(1, 300), 3);
    EXPECT_EQ(presets.SummonerActionLevelToTotalSummonerHp(2), 1);
    // Adds up all steps as far as the one that brings action level 3: 1 + 10 + 100 = 111.
    EXPECT_EQ(presets.SummonerActionLevelToTotalSummonerHp(3), 111);
    EXPECT_FALSE(presets.IsUnlock(1, 908, 99));
    EXPECT_TRUE(presets.IsUnlock(1, 908, 100));
    // A monster that no step of the preset lists needs no unlocking and is open from 0 points.
    EXPECT_TRUE(presets.IsUnlock(1, 909, 0));

    // For an unknown preset the level is 1 and the list is null, but the total throws, so check
    // the preset before asking for it.
    EXPECT_EQ(presets.GetLevel(7, 999), 1);
    EXPECT_EQ(presets.GetUnlockInfoList(7), nullptr);
    EXPECT_THROW(presets.TotalSummonerHp(7, 0), Engine::KeyNotFoundError);
}

TEST(ClanWarMonsterLevelTest, EachGradeHasItsOwnCosts) {
    const auto costs = Load<ClanWarMonsterLevelInfoList>(R"({"Rare": [{"Level": 1, "NeedPoint": 5}],
        "Epic": [{"Level": 1, "NeedPoint": 9}], "SummonerSkill": [{"Level": 1, "NeedPoint": 7}]})");
    EXPECT_EQ(costs.GetMonsterNeedPoint(MonsterGrade::Epic, 1), 9);
    EXPECT_EQ(costs.GetSummonerSkillNeedPoint(1), 7);
    using testing::HasSubstr, testing::ThrowsMessage, StaticInfo::RecordNotFoundException;
    // A missing cost is an error that names the grade and level it was asked for, not a price of
    // 0.
    EXPECT_THAT([&] { costs.GetMonsterNeedPoint(MonsterGrade::Epic, 31); },
                ThrowsMessage<RecordNotFoundException>(HasSubstr("MonsterGrade : Epic, Level : 31")));
    EXPECT_THAT([&] { costs.GetSummonerSkillNeedPoint(2); },
                ThrowsMessage<RecordNotFoundException>(HasSubstr("SummonerLevel : 2")));
}

TEST(RewardMailListTest, FindsTheMailOfATierRankAndLevel) {
    const auto mails = Load<ClanWarRewardMailListInfo>(
        R"({"items": [{"Tier": 1, "Rank": 2, "ArenaLevel": 3, "MailTemplateId": 40}]})");
    EXPECT_EQ(mails.GetMailTemplateId(1, 2, 3), 40);
    // Rank and Level are swapped here, so the order within the key matters. No mail is 0 and not
    // an exception.
    EXPECT_EQ(mails.GetMailTemplateId(1, 3, 2), 0);
}

TEST(ClanRecordsTest, WhatIsListedTwiceStopsTheLoad) {
    using Engine::DuplicateKeyError;
    // Both items have the same default Id, so monster 908 would be unlocked twice in one preset.
    // The same monster in two different presets is allowed, as the climbing test above shows.
    EXPECT_THROW(
        Load<ClanWarUnlockPresetListInfo>(R"({"Items": [{"MonsterIds": [908]}, {"MonsterIds": [908]}]})"),
        DuplicateKeyError);
    EXPECT_THROW(Load<ClanWarMonsterLevelInfoList>(R"({"Rare": [{"Level": 1}, {"Level": 1}]})"),
                 DuplicateKeyError);
    EXPECT_THROW(Load<GroupLeague::GroupLeagueRewardMailListInfo>(R"({"items": [{"Tier": 1}, {"Tier": 1}]})"),
                 DuplicateKeyError);
}

}
}
