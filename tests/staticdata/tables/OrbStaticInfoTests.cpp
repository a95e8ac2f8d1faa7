/*
 * These tests load orb tables with a few replaced files and check the card counts and chances
 * worked out from them during the load. An orb's card total is multiplied by each grade's rate:
 * whole parts become certain cards, and fractions stay as chances. Cards from an extra orb add
 * their own chances by grade. Bad input must stop the load with an exception.
 */
#include "staticdata/records/LobbyRecords.h"
#include "tests/support/GameData.h"

#include <gmock/gmock.h>

namespace Common::StaticInfo {
namespace {

using testing::ElementsAre;
using testing::FloatNear;
using testing::Pair;
using Types::MonsterGrade;
using enum MonsterGrade;

// The values are listed from Common to Legendary, and at() throws if a grade was left out of the
// map.
template <class T>
std::vector<T> ByGrade(const std::map<MonsterGrade, T>& values) {
    return {values.at(MonsterGrade::Common), values.at(Rare), values.at(Epic), values.at(Legendary)};
}

auto Rates(float common, float rare, float epic, float legendary) {
    return testing::Pointwise(FloatNear(1e-6f), std::vector{common, rare, epic, legendary});
}

TEST(OrbStaticInfoTest, WorksOutTheCertainCardsAndTheChances) {
    // The reference is taken before the load and sees the rows that the load brings in.
    const auto& orbs = StaticInfoManager::Instance().OrbInfos();
    LoadGameData(
        {{"ExtraOrbInfo.json",
          R"({"items": [{"Id": 1, "CardList": [{"CardId": 919, "Probability": 0.1}, {"CardId": 90008, "Probability": 0.1}]}]})"},
         {"OrbInfo.json", R"({"items": [
        {"OrbId": 1, "TotalNumCard": 5, "CommonRate": 0.5, "RareRate": 0.3, "EpicRate": 0.2, "ExtraOrbInfoId": 404, "CertainCounts": {"Unknown": 9}},
        {"OrbId": 2, "TotalNumCard": 4},
        {"OrbId": 3, "TotalNumCard": 4, "CommonRate": 0.5, "RareRate": 0.375, "EpicRate": 0.125, "ExtraOrbInfoId": 1}]})"}});
    // Five cards give 2.5 Common, 1.5 Rare and 1 Epic. The whole parts make four cards, and the
    // fifth goes to Common, the lowest grade with a fraction. The count for Unknown in the file is
    // dropped, and the missing extra orb 404 does no harm.
    EXPECT_THAT(orbs[1]->CertainCounts,
                ElementsAre(Pair(MonsterGrade::Common, 3), Pair(Rare, 1), Pair(Epic, 1), Pair(Legendary, 0)));
    EXPECT_THAT(ByGrade(orbs[1]->FinalRates), Rates(0.5f, 0.5f, 0, 0));
    EXPECT_THAT(ByGrade(orbs[2]->CertainCounts), ElementsAre(4, 0, 0, 0));
    // Here the parts are 2, 1.5 and 0.5, so Common has no fraction and the spare card goes to
    // Rare.
    EXPECT_THAT(ByGrade(orbs[3]->CertainCounts), ElementsAre(2, 2, 0, 0));
    EXPECT_THAT(ByGrade(orbs[3]->GachaRates), Rates(0, 0, 0.2f, 0));
    // Epic joins its fraction of 0.5 with the extra chance of 0.1 + 0.1 as 1 - 0.5 * 0.8 = 0.6.
    EXPECT_THAT(ByGrade(orbs[3]->FinalRates), Rates(0, 0.5f, 0.6f, 0));

    // The pointer held across the reload shows the new counts, so a reload updates existing
    // records in place.
    const auto held = orbs[2];
    MemoryBundles::Install(
        GameDataFiles({{"OrbInfo.json", R"({"items": [{"OrbId": 2, "TotalNumCard": 6, "EpicRate": 1}]})"}}));
    StaticInfoManager::Instance().Reload(false);
    EXPECT_THAT(ByGrade(held->CertainCounts), ElementsAre(0, 0, 6, 0));
}

TEST(OrbStaticInfoTest, ACardWithoutAGradeOrARateWithoutBoundsStopsTheLoad) {
    EXPECT_THROW(
        LoadGameData({{"ExtraOrbInfo.json", R"({"items": [{"Id": 1, "CardList": [{"CardId": 404}]}]})"}}),
        Engine::KeyNotFoundError);
    // Five times 1e30 is beyond the range of a card count.
    EXPECT_THROW(LoadGameData({{"OrbInfo.json", R"({"items": [{"TotalNumCard": 5, "RareRate": 1e30}]})"}}),
                 Engine::OverflowError);
}

}
}
