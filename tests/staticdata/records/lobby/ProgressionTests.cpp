/*
 * These tests feed small JSON and XML texts to the lobby's progression records and check what the
 * lookups work out from them. JSON goes through FromJson and XML through ReadRecord, so no table
 * files are needed. The licence test also calls PostProcess by hand, because that step fills in
 * names after reading.
 */
#include "foundation/shared/JsonText.h"
#include "staticdata/records/lobby/LevelCalibrateInfo.h"
#include "staticdata/records/lobby/LevelUpInfoList.h"
#include "staticdata/records/lobby/LicenseInfo.h"
#include "staticdata/tables/TableErrors.h"
#include "tests/staticdata/records/ReadRecord.h"

#include <gmock/gmock.h>

namespace Common::StaticData {
namespace {

using enum Types::MonsterGrade;

TEST(LevelUpInfoListTest, SumsTheRowsOfAGrade) {
    const auto levels = Utility::FromJson<LevelUpInfoList>(R"({"Epic": [{"Level": 3, "MonsterCount": 1},
        {"Level": 4, "MonsterCount": 10, "Gold": 70}, {"Level": 5, "MonsterCount": 100}]})");
    // The top level is one above the last row, since completing row 5 leads to level 6. The count
    // for level 4 adds the rows up to and including it, 1 + 10 = 11.
    EXPECT_EQ(levels.GetMinLevel(Epic), 3);
    EXPECT_EQ(levels.GetMaxLevel(Epic), 6);
    EXPECT_EQ(levels.GetMaxCount(Epic), 111);
    EXPECT_EQ(levels.GetNeedCountByLevel(Epic, 4), 11);
    EXPECT_EQ(levels.Retrieve(Epic, 4).Gold, 70);
    // A grade without rows answers zero here, while Retrieve throws for it.
    for (const auto grade : {Rare, Unknown})
        EXPECT_EQ(levels.GetMinLevel(grade) + levels.GetMaxLevel(grade) + levels.GetMaxCount(grade), 0);
    EXPECT_THAT([&] { levels.Retrieve(Rare, 40); },
                testing::ThrowsMessage<StaticInfo::RecordNotFoundException>(
                    testing::HasSubstr("MonsterGrade : Rare, Level : 40")));
}

TEST(LevelCalibrateInfoTest, FullSetsALevelAndSemiCapsIt) {
    using enum Types::LevelCalibrate;
    const auto even =
        ReadRecord<LevelCalibrateInfo>("<L PlayerLevel='9'><CardLevel Grade='Epic' Level='9'/></L>");
    // With a calibrated level of 9, Semi lowers 12 to 9 but leaves 7, Full lifts 7 to 9, and None
    // changes nothing. Rare has no CardLevel entry, so its level passes through.
    for (const auto& [type, level, expected] :
         {std::tuple{Semi, 12, 9}, {Semi, 7, 7}, {Full, 7, 9}, {None, 12, 12}}) {
        EXPECT_EQ(even->GetPlayerLevel(type, level), expected);
        EXPECT_EQ(even->GetCardLevel(type, Epic, level), expected);
        EXPECT_EQ(even->GetCardLevel(type, Rare, level), level);
    }
}

TEST(LicenseInfoTest, ALicenceIsNamedAfterItsFieldAndMustBeThere) {
    auto licenses = Utility::FromJson<LicenseInfo>(R"({"SummonerSkill": {"Name": "Other", "Id": 4}})");
    licenses.PostProcess();
    // The field's name replaces the "Other" that was read.
    EXPECT_EQ(licenses.SummonerSkill->Name, "SummonerSkill");
    EXPECT_THROW(LicenseInfo().PostProcess(), Engine::Error);
}

}
}
