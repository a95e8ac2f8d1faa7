/*
 * Checks the helpers that turn game data into what the interface shows: elapsed and remaining
 * times, card totals, picture counts, grade names and copies placed in child objects. Expected
 * values are literals, except the card total, which is added up again from the static tables. The
 * fixture loads the game data first, and the last test loads it again in another language.
 */
#include "engine/base/Clock.h"
#include "staticdata/records/lobby/LevelUpInfoList.h"
#include "tests/ui/UiTest.h"
#include "ui/GradeInfo.h"
#include "ui/UIStaticInfo.h"

using Common::Types::MonsterGrade;
using Engine::TimeSpan;
namespace UIStaticInfo = UI2::UIStaticInfo;

namespace {

using UIStaticInfoTest = UiTest;

TEST_F(UIStaticInfoTest, TimesAreToldInTheirLargestUnits) {
    const Engine::DateTime now(2024, 1, 10);
    Engine::Clock::Set(now);
    // A time five seconds ahead counts as just now. 7500 s is two hours and 300 s, hence 5 min,
    // while 29 hours become one day and the other five are dropped.
    for (const auto& [seconds, text] : {std::pair(-5, "just now"),
                                        {59, "just now"},
                                        {7200, "2 h ago"},
                                        {7500, "2 h 5 min ago"},
                                        {29 * 3600, "1 d ago"}})
        EXPECT_EQ(UIStaticInfo::GetTime(now - TimeSpan::FromSeconds(seconds)), text);
    EXPECT_EQ(UIStaticInfo::GetRemainTime({2024, 1, 10, 3, 4, 5}), "03:04:05");
    // The same moment, two days and three hours away, loses its hours here but keeps them in
    // GetSimpleRemainTime.
    EXPECT_EQ(UIStaticInfo::GetRemainTime({2024, 1, 12, 3}), "2 d");
    EXPECT_EQ(UIStaticInfo::GetSimpleRemainTime({2024, 1, 12, 3}), "2d 3h");
}

TEST_F(UIStaticInfoTest, ACardsTotalIsWhatItTakesToReachTheTop) {
    const auto& tables = Common::StaticInfo::StaticInfoManager::Instance();
    const MonsterGrade grade = UIStaticInfo::GetCardGrade(908);
    int total = 0;
    // The top level is left out, because each record counts the cards for the step above its level
    // and nothing follows the top.
    for (int level = tables.LevelUpInfoGetMinLevel(grade); level < tables.LevelUpInfoGetMaxLevel(grade);
         ++level)
        total += tables.LevelUpInfo(grade, level).MonsterCount;
    EXPECT_EQ(UIStaticInfo::TotalCardCount(908), total);
    // The number of pictures rises at 1, 10 and 100 cards.
    for (const auto& [amount, pictures] : {std::pair(0, 0), {1, 1}, {9, 1}, {10, 2}, {99, 2}, {100, 3}})
        EXPECT_EQ(UIStaticInfo::GetDisplayCountByCardAmount(amount), pictures);
}

TEST_F(UIStaticInfoTest, EachChildGetsACopyInFrontAndLosesItAgain) {
    const auto row =
        Build(R"(<Object><Object name="Slot#" repeat="2"><Object name="Frame"/></Object></Object>)");
    UIStaticInfo::InstantiateObjectInEachChildren(row, "ui2/common:Label", "Card");
    // "t2" is only the end of "Slot2", so a part of the name is enough to find a child. The copy
    // comes first, ahead of Frame.
    EXPECT_EQ(UIStaticInfo::FindChildObjectByName(row, "t2")->Child(0)->Name(), "Card");
    UIStaticInfo::RemoveInChildrenObject(row, "Card");
    EXPECT_EQ(row->Child(1)->ChildCount(), 1);
    UIStaticInfo::RemoveAllChildren(row);
    EXPECT_EQ(row->ChildCount(), 0);
}

TEST_F(UIStaticInfoTest, GradesFollowTheLanguage) {
    EXPECT_EQ(UI2::GradeInfo::GetInfo(MonsterGrade::Epic).Name, "Epic");
    // A grade name kept from the lookup above would still be English, so the names must be renewed
    // with the game data.
    LoadGameData(Engine::DeviceLanguage::Korean);
    EXPECT_EQ(UI2::GradeInfo::GetInfo(MonsterGrade::Epic).Name, "영웅");
    EXPECT_THROW(UI2::GradeInfo::GetInfo(MonsterGrade::Unknown), Engine::KeyNotFoundError);
}

}
