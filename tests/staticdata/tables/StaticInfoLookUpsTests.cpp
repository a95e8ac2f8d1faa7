/*
 * These tests run the lookups of StaticInfoManager over the game's tables with chosen files
 * replaced: card types and grades, rating tiers, account levels, clan war rewards, daily gifts,
 * licences and periodic missions. Most go through Load, which builds a separate manager, and some
 * then call Reload to show that answers follow the new tables. They also define which lookups
 * throw and which return zero or null when nothing matches.
 */
#include "staticdata/records/LobbyRecords.h"
#include "staticdata/records/battle/ActorInfo.h"
#include "tests/support/CaughtLog.h"
#include "tests/support/GameData.h"

#include <gtest/gtest.h>

namespace Common::StaticInfo {
namespace {

using Types::MonsterGrade;
using enum MonsterGrade;

// A registry of its own over the real tables, some of them changed.
class LookUpsTest : public testing::Test {
protected:
    LookUpsTest() { LoadGameData(); }

    // The bundles must be installed before Init, which reads the tables from them. Files that are
    // not named in the changes keep their usual content.
    void Load(const MemoryBundles::Files& changes) {
        MemoryBundles::Install(GameDataFiles(changes));
        _tables = std::make_unique<StaticInfoManager>();
        _tables->Init("static_data/common:", false, true, false);
    }
    // This needs an earlier Load, because _tables is null until then.
    void Reload(const MemoryBundles::Files& changes) {
        MemoryBundles::Install(GameDataFiles(changes));
        _tables->Reload(false);
    }
    static std::string Items(const std::string& rows) { return R"({"items": [)" + rows + "]}"; }

    std::unique_ptr<StaticInfoManager> _tables;
    // Three tiers start at ratings 0, 100 and 200, and two leagues follow at 300 and 400. The
    // additional rows cover only levels 4 and 2, in that order, so that the last row is not the
    // one with the highest level.
    const MemoryBundles::Files _ladder = {
        {"TierTable/EloInfo.json",
         Items(R"({"Level": 1, "Elo": 0}, {"Level": 2, "Elo": 100}, {"Level": 3, "Elo": 200})")},
        {"Ranking/TierLeagueInfo.json",
         R"({"Grades": [{"Elo": 300, "Grade": "Silver"}, {"Elo": 400, "Grade": "Gold"}]})"},
        {"TierTable/TierAdditionalInfo.json", Items(R"(
            {"Level": 4, "AdditionalSummonerHp": 40, "ReduceSummonerHpByLegendary": 10, "ReduceSummonerHpByLarge": 1},
            {"Level": 2, "AdditionalSummonerHp": 20, "ReduceSummonerHpByLegendary": 99})")}};
};

TEST_F(LookUpsTest, TellsCardsByTheirIds) {
    using enum Types::PellixType;
    Load({{"ActorInfo.xml",
           "<A><R Id='935' MonsterGrade='Epic'/><R Id='921'/><R Id='10000' MonsterGrade='Rare'/></A>"}});
    const CaughtLog log;
    struct Case {
        int Id;
        Types::PellixType Type;
        MonsterGrade Grade;
    };
    // Ids below 100, even negative ones, are summoners and Common; 100 to 9999 are monsters and
    // 10000 upwards are skills. A monster or skill without a row has the grade Unknown. Skill
    // 90013 is not in the replaced ActorInfo.xml, so its grade comes from another table.
    for (const Case& c : {Case{-5, Summoner, MonsterGrade::Common},
                          {99, Summoner, MonsterGrade::Common},
                          {100, Monster, Unknown},
                          {935, Monster, Epic},
                          {9999, Monster, Unknown},
                          {10000, Skill, Rare},
                          {10001, Skill, Unknown},
                          {90013, Skill, Legendary}}) {
        EXPECT_EQ(_tables->GetPellixType(c.Id), c.Type) << c.Id;
        EXPECT_EQ(_tables->GetCardGrade(c.Id), c.Grade) << c.Id;
    }
    EXPECT_EQ(_tables->LevelUpInfoGetMaxLevel(935), _tables->LevelUpInfoGetMaxLevel(Epic));
    // Card 100 has no grade, and a missing grade has the top level 0.
    EXPECT_EQ(_tables->LevelUpInfoGetMaxLevel(100), 0);
    // Missing cards are an ordinary answer here and must not fill the log.
    EXPECT_EQ(log.Text(), "");
}

TEST_F(LookUpsTest, RatingsClimbThroughTiersAndThenLeagues) {
    using Grade = Types::ConsumeGrade;
    Load(_ladder);
    struct Case {
        int Elo, Tier, WithLeague;
        Grade League;
    };
    // A tier begins exactly at its rating, so 99 is still tier 1 and 100 is tier 2. The tier stays
    // at 3 above 200, while the combined number goes on counting leagues: 300 gives 3 + 1 = 4 and
    // 450 gives 3 + 2 = 5.
    for (const Case& c : {Case{-5, 0, 0, Grade::Unknown},
                          {0, 1, 1, Grade::Unknown},
                          {99, 1, 1, Grade::Unknown},
                          {100, 2, 2, Grade::Unknown},
                          {250, 3, 3, Grade::Unknown},
                          {300, 3, 4, Grade::Silver},
                          {450, 3, 5, Grade::Gold}}) {
        EXPECT_EQ(_tables->GetTier(c.Elo), c.Tier) << c.Elo;
        EXPECT_EQ(_tables->GetTierWithLeague(c.Elo), c.WithLeague) << c.Elo;
        EXPECT_EQ(_tables->GetTierLeagueGrade(c.Elo), c.League) << c.Elo;
    }
}

TEST_F(LookUpsTest, ATierWithoutARowGetsTheLastRowsHealthAndNoPenalty) {
    Load(_ladder);
    StaticData::Actor::ActorInfo monster;
    monster.MonsterGrade = Legendary;
    monster.PusingInfo = std::make_shared<StaticData::Actor::PusingInfo>(Types::SizeType::Large);
    // Rating 300 has the combined tier 4, whose row gives 40 health and a reduction of 10 for
    // Legendary plus 1 for Large.
    EXPECT_EQ(_tables->GetAdditionalSummonerHp(300), 40);
    EXPECT_EQ(_tables->GetAdditionalReduceSummonerHp(300, monster), 11);
    // Rating 450 has the combined tier 5, which has no row. Health comes from the last row, level
    // 2, but its reduction of 99 is not applied.
    EXPECT_EQ(_tables->GetAdditionalSummonerHp(450), 20);
    EXPECT_EQ(_tables->GetAdditionalReduceSummonerHp(450, monster), 0);
    // Extra_Large does not count as Large, so only the 10 for Legendary remains.
    monster.PusingInfo->SizeType = Types::SizeType::Extra_Large;
    EXPECT_EQ(_tables->GetAdditionalReduceSummonerHp(300, monster), 10);
}

TEST_F(LookUpsTest, AnAccountIsAtLeastOfLevelOne) {
    Load(
        {{"GameLogicInfo.json",
          R"({"AccountLevelTable": [{"Level": 1, "Exp": 5}, {"Level": 2, "Exp": 10}, {"Level": 3, "Exp": 20}]})"}});
    // Level 1 holds even below its own 5 points, and experience beyond the last row stays at level
    // 3.
    for (const auto& [exp, level] : {std::pair{0, 1}, {9, 1}, {10, 2}, {19, 2}, {500, 3}})
        EXPECT_EQ(_tables->GetAccountLevel(exp), level) << exp;
}

TEST_F(LookUpsTest, EmptyLaddersAreErrorsWhereALastRowIsNeeded) {
    // An empty object loads as a table without rows, so the failure comes from the lookup and not
    // from the load.
    Load({{"TierTable/EloInfo.json", "{}"},
          {"TierTable/TierAdditionalInfo.json", "{}"},
          {"Ranking/TierLeagueInfo.json", "{}"},
          {"GameLogicInfo.json", "{}"}});
    EXPECT_THROW(_tables->GetTier(0), Engine::IndexError);
    EXPECT_THROW(_tables->GetAdditionalSummonerHp(0), Engine::IndexError);
    EXPECT_THROW(_tables->GetAccountLevel(0), Engine::IndexError);
    // The combined tier gives 0 for the same empty tables on which GetTier throws.
    EXPECT_EQ(_tables->GetTierWithLeague(0), 0);
}

TEST_F(LookUpsTest, AFixedCubeBelongsToTheFirstClanWarMailThatPaysIt) {
    Load(
        {{"Cube/FixedCubeInfo.json", Items(R"({"Id": 7, "OrbInfoId": 101}, {"Id": 8, "OrbInfoId": 5})")},
         {"MailTemplateInfo.json",
          Items(R"({"Id": 1}, {"Id": 2, "Reward": {"CubeList": [{"FixedCubeId": 0}, {"FixedCubeId": 7}]}})")},
         {"ClanWar/ClanWarRewardInfo.json",
          Items(R"({"Tier": 1, "MailTemplateId": 404}, {"Tier": 2, "MailTemplateId": 1},
              {"Tier": 3, "ArenaLevel": 5, "MailTemplateId": 2}, {"Tier": 4, "MailTemplateId": 2})")}});
    const CaughtLog log;
    // The path runs from reward row to mail to cube. Tier 1 names a mail that does not exist and
    // tier 2 one without a reward; both are passed over. Tiers 3 and 4 share mail 2, and the
    // earlier row wins.
    EXPECT_EQ(_tables->GetFixedCubeClanWarRewardInfo(7)->ClanWarTier, 3);
    EXPECT_EQ(_tables->GetFixedCubeClanWarRewardInfo(7)->ArenaLevel, 5);
    // Id 0 means no cube, even though a mail's cube list contains it.
    EXPECT_FALSE(_tables->GetFixedCubeClanWarRewardInfo(0));
    EXPECT_EQ(_tables->GetOrbInfoFromFixedCube(7)->OrbId, 101);
    // Cube 8 exists but its orb does not, and cube 9 does not exist at all. Both give an empty
    // result, whereas GetFixedCubeInfo throws for an unknown cube.
    EXPECT_FALSE(_tables->GetOrbInfoFromFixedCube(8));
    EXPECT_FALSE(_tables->GetOrbInfoFromFixedCube(9));
    EXPECT_THROW(_tables->GetFixedCubeInfo(9), Engine::KeyNotFoundError);
    EXPECT_EQ(log.Text(), "");

    // The answer found for cube 7 must not outlive the table it came from.
    Reload({{"ClanWar/ClanWarRewardInfo.json", "{}"}});
    EXPECT_FALSE(_tables->GetFixedCubeClanWarRewardInfo(7));
}

TEST_F(LookUpsTest, DailyGiftsGoRoundTheListOfTheLastLoad) {
    const std::string file = "System/DailyFreeRewardInfo.json";
    Load({{file, Items(R"({"Id": 30}, {"Id": 10}, {"Id": 20})")}});
    // Steps are counted in file order, not by id: from 20 at index 2, five steps reach 7, and 7
    // modulo 3 is index 1, which is Id 10.
    EXPECT_EQ(_tables->GetNextDailyFreeRewardInfo(10, 0)->Id, 10);
    EXPECT_EQ(_tables->GetNextDailyFreeRewardInfo(20, 5)->Id, 10);
    // The index plus this step is beyond a 32-bit integer, and the lookup must still find a row.
    EXPECT_NO_THROW(_tables->GetNextDailyFreeRewardInfo(20, INT32_MAX));
    // Id 30 is at index 0, so a step back leaves the list; going round works forwards only.
    EXPECT_THROW(_tables->GetNextDailyFreeRewardInfo(30, -1), Engine::IndexError);

    Reload({{file, Items(R"({"Id": 40}, {"Id": 30, "Gold": 9}, {"Id": 20})")}});
    EXPECT_EQ(_tables->GetNextDailyFreeRewardInfo(20, 1)->Id, 40);
    EXPECT_EQ(_tables->GetNextDailyFreeRewardInfo(40, 1)->Gold, 9);
    // Id 10 is not in the new list, so there is no place to count from and the result is null.
    EXPECT_EQ(_tables->GetNextDailyFreeRewardInfo(10, 1), nullptr);
}

TEST_F(LookUpsTest, ALicenceThatTwoRewardsGrantFailsEveryTime) {
    const std::string file = "Mission/MissionRewardInfo.json";
    Load({{file, Items(R"({"Id": 1, "LicenseId": 5}, {"Id": 2, "LicenseId": 5}, {"Id": 3}, {"Id": 4})")}});
    // The second call must fail like the first, so a failed attempt may not leave a half-filled
    // lookup behind that later calls would take as complete.
    EXPECT_THROW(_tables->GetLicenseIdToMissionRewardId(5), Engine::DuplicateKeyError);
    EXPECT_THROW(_tables->GetLicenseIdToMissionRewardId(5), Engine::DuplicateKeyError);

    // The reload removes the conflict, and the lookup works again without a new manager.
    Reload({{file, Items(R"({"Id": 2, "LicenseId": 5})")}});
    EXPECT_EQ(_tables->GetLicenseIdToMissionRewardId(5), 2);
    EXPECT_EQ(_tables->GetLicenseIdToMissionRewardId(0), 0);
}

TEST_F(LookUpsTest, APeriodicMissionMustBeActive) {
    Load(
        {{"Mission/PeriodicMissionInfo.json",
          Items(
              R"({"Id": 9, "Type": 1}, {"Id": 8, "Type": 1, "IsActive": true}, {"Id": 7, "Type": 1, "IsActive": true})")}});
    // Mission 9 comes first but is not active. Of the two active ones, 8 precedes 7 in the file
    // and is chosen.
    EXPECT_EQ(_tables->GetPeriodicMissionId(Types::PeriodMissionType::NewElixirCollect), 8);
    EXPECT_EQ(_tables->GetPeriodicMissionId(Types::PeriodMissionType::Unknown), 0);
}

TEST_F(LookUpsTest, AMissingXmlTableStopsTheLoadThere) {
    // The table is removed after the install and before Init, under the lower-case name by which
    // the bundle stores it.
    MemoryBundles::Install(GameDataFiles())->Content.erase("static_data/common:gcsinfo.xml");
    StaticInfoManager tables;
    EXPECT_THROW(tables.Init("static_data/common:", false, true, false), ResourceLoadFailedException);
    // Tables are loaded in a fixed order. Bonus data, read before the missing table, stays in
    // place, while the rating table was not reached. A change to that order can break these two
    // checks.
    EXPECT_GT(tables.BonusInfo().Count(), 0);
    EXPECT_FALSE(tables.EloInfos());
}

}
}
