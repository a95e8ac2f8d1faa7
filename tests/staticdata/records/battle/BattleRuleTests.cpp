/*
 * Checks the small calculations and lookups that battle, stage, sound and price records offer.
 * Records are read from XML or filled in directly, then asked at the edges of their ranges, where
 * rounding, ties and fallbacks decide the answer. Lookups that find nothing answer with a default,
 * such as a fallback stage, an empty name, a null pointer or slot 0, and do not throw.
 */
#include "engine/math/Random.h"
#include "staticdata/records/BattleRecords.h"
#include "staticdata/records/GameLogicInfo.h"
#include "staticdata/records/SoundInfo.h"

#include "tests/staticdata/records/ReadRecord.h"
#include "tests/support/CaughtLog.h"

#include <gmock/gmock.h>

namespace Common::StaticData {
namespace {

using testing::ElementsAre;

TEST(ArrowInfoTest, EveryPullHasALevel) {
    const auto arrow = ReadRecord<ArrowInfo>("<A MaxShotRateLevel='3'/>");
    EXPECT_EQ(arrow->GetShotRateLevel(0), 1);
    EXPECT_EQ(arrow->GetShotRateLevel(0.5f), 1);
    EXPECT_EQ(arrow->GetShotRateLevel(0.7f), 2);
    EXPECT_EQ(arrow->GetShotRateLevel(1), 3);
}

// Only whole tenths above the threshold count: 0.78 is 0.28 above it, so 2 tenths by 2 make 4. At
// the threshold there is no value at all, which differs from the 0 just above it.
TEST(ArrowInfoTest, TheShakeGrowsByTenthsAboveItsThreshold) {
    const auto arrow =
        ReadRecord<ArrowInfo>("<A PullingShakeThreshold='0.5' PullingShakeScaleIncrement='2'/>");
    EXPECT_EQ(arrow->GetAddedShakeScale(0.5f), std::nullopt);
    EXPECT_EQ(arrow->GetAddedShakeScale(0.55f), 0);
    EXPECT_EQ(arrow->GetAddedShakeScale(0.78f), 4);
}

// The turn is an index into the rates. The first turn past the end gives 0 to announce that they
// are over; later turns, and negative ones, give nothing.
TEST(DamageInfoTest, TheEndOfTheRatesIsAnnouncedOnce) {
    DamageInfo damage;
    damage.TeamDamageReduceRatesByTurn = {1, 0.8f, 0.6f};
    EXPECT_EQ(damage.GetAnnouncedRate(1), 0.8f);
    EXPECT_EQ(damage.GetAnnouncedRate(3), 0);
    EXPECT_EQ(damage.GetAnnouncedRate(4), std::nullopt);
    EXPECT_EQ(damage.GetAnnouncedRate(-1), std::nullopt);
}

TEST(DirectingInfoTest, GaugesAndGoldPilesGoByTheirRanges) {
    const auto ui =
        ReadRecord<DirectingInfo::UIInfo>(R"(<U HpGaugeMinSize='50' HpGaugeMaxSize='90' HpGaugeMinValue='100'
        HpGaugeMaxValue='500'><CubeGoldSpriteInfo BeginGold='1' EndGold='9' SpriteName='few'/>
        <CubeGoldSpriteInfo BeginGold='9' EndGold='99' SpriteName='many'/></U>)");
    EXPECT_EQ(ui->GetHpGaugeSize(0), 50);
    // 200 is a quarter of the way from 100 to 500, so a quarter of the 40 between the sizes is
    // added to 50. Values outside the range are held at its ends.
    EXPECT_EQ(ui->GetHpGaugeSize(200), 60);
    EXPECT_EQ(ui->GetHpGaugeSize(900), 90);
    ui->HpGaugeMaxValue = 100;
    EXPECT_EQ(ui->GetHpGaugeSize(100), 50) << "without a range";
    // Both ends of a range belong to it, so 9 fits both piles and the one listed first wins.
    EXPECT_EQ(ui->GetCubeGoldSpriteName(9), "few");
    EXPECT_EQ(ui->GetCubeGoldSpriteName(100), "");
}

TEST(DirectingInfoTest, ManaBuysTheGrandestShotItCan) {
    const auto shot = ReadRecord<SummonerDirectingInfo::ShotInfo>(
        "<S><DeadlySkill MinMana='60'/><DeadlySkill MinMana='30'/><DeadlySkill MinMana='30'/></S>");
    EXPECT_EQ(shot->FindDeadlySkill(20), nullptr);
    // Two skills cost 30, and the first of them is chosen; the order in the file does not
    // otherwise matter, as the one for 60 comes before them.
    EXPECT_EQ(shot->FindDeadlySkill(45), shot->DeadlySkills[1].get());
    EXPECT_EQ(shot->FindDeadlySkill(60), shot->DeadlySkills[0].get());
}

TEST(StageInfoTest, WhatNamesNoStageFallsBack) {
    const auto stages = ReadRecord<StageInfo>(R"(<S FallbackStageId='Lawn'>
        <SummonerStage SummonerId='1' StageId='Peak'/><SummonerStage SummonerId='2'/>
        <CasinoMatchStage Level='0' StageId='Cellar'/><CasinoMatchStage Level='3' StageId='Fair'/>
        <SubSceneWithType Type='Arena'><SubScene>Hud</SubScene></SubSceneWithType></S>)");
    EXPECT_EQ(stages->GetSummonerStageId(1), "Peak");
    // An entry without a StageId is treated like a summoner that is not listed.
    EXPECT_EQ(stages->GetSummonerStageId(2), "Lawn");
    EXPECT_EQ(stages->GetSummonerStageId(3), "Lawn");
    // The number of the elixir match is looked up as Level, so ElixirMatch3 finds 3. ELO is no
    // elixir match and must fall back without picking up the stage of Level 0.
    EXPECT_EQ(stages->GetElixirMatchStageId(Types::ArenaMatchType::ElixirMatch3), "Fair");
    EXPECT_EQ(stages->GetElixirMatchStageId(Types::ArenaMatchType::ElixirMatch2), "Lawn");
    EXPECT_EQ(stages->GetElixirMatchStageId(Types::ArenaMatchType::ELO), "Lawn");

    const CaughtLog log;
    EXPECT_THAT(stages->GetSubScenes(Types::MainSceneType::Arena), ElementsAre("Hud"));
    EXPECT_THAT(stages->GetSubScenes(Types::MainSceneType::Replay), ElementsAre());
    EXPECT_THAT(log.Text(), testing::HasSubstr("CannotFound mainSceneType : Replay"));
}

TEST(StageInfoTest, AnySummonersStageCanComeByChance) {
    const auto stages = ReadRecord<StageInfo>(R"(<S FallbackStageId='Lawn'>
        <SummonerStage StageId='Peak'/><SummonerStage/><SummonerStage StageId='Port'/></S>)");
    // A draw of 1.0 has to give the last entry and not run past the end. The entry without a
    // StageId takes part in the draw and comes out as the fallback stage.
    for (const auto& [draw, stage] : {std::pair{0.0, "Peak"}, {0.5, "Lawn"}, {1.0, "Port"}}) {
        Engine::Random::SetSource([draw] { return draw; });
        EXPECT_EQ(stages->GetRandomSummonerStageId(), stage);
    }
    // The random source is shared, so the fixed draw is removed before other tests run.
    Engine::Random::SetSource({});
    // SummonerId is the list that the SummonerStage elements were read into; with nothing to draw
    // from, the fallback is left.
    stages->SummonerId.clear();
    EXPECT_EQ(stages->GetRandomSummonerStageId(), "Lawn");
}

TEST(InGameInfoTest, AStartingPlaceTellsItsSlotOnItsOwnSide) {
    const auto arena = ReadRecord<InGameInfo>(R"(<I><Position>
        <TeamBlackPosition X='1' Y='-9'/><TeamBlackPosition X='4.5' Y='-7'/><TeamBlackPosition X='4.5' Y='-9'/>
        <TeamWhitePosition X='1' Y='9'/><TeamWhitePosition X='4.5' Y='9'/></Position></I>)");
    // Places are compared with a small tolerance: a difference of 0.000001 still matches, 0.01
    // does not. A place that matches nothing gives 0, which is also the first slot, so the result
    // alone does not tell the two apart.
    EXPECT_EQ(arena->GetStartSlot(Types::TeamType::Black, {4.500001f, -9}), 2);
    EXPECT_EQ(arena->GetStartSlot(Types::TeamType::Black, {4.51f, -9}), 0);
    EXPECT_EQ(arena->GetStartSlot(Types::TeamType::Black, {4.5f, 9}), 0);
    EXPECT_EQ(arena->GetStartSlot(Types::TeamType::White, {4.5f, 9}), 1);
}

TEST(InGameInfoTest, MarkersDivideTheEdgesEvenly) {
    using Point = Logic::Vector2;
    InGameInfo arena;
    arena.HorizontalOutlinePointCount = 1;
    arena.VerticalOutlinePointCount = 2;
    // A count of n cuts an edge into n + 1 equal parts, with no marker on the corners. The edges
    // of length 30 with 2 markers are cut every 10, at -5 and 5.
    EXPECT_THAT(arena.GetOutlinePoints(10, 30),
                testing::UnorderedElementsAre(Point(0, 15), Point(0, -15), Point(-5, -5), Point(5, -5),
                                              Point(-5, 5), Point(5, 5)));
    // With n = -1 there would be 0 parts to divide by. One negative count is enough to give no
    // points, although the other is still 2.
    arena.HorizontalOutlinePointCount = -1;
    EXPECT_THAT(arena.GetOutlinePoints(10, 30), ElementsAre());
}

TEST(SoundInfoTest, AShotGradeHasItsFirstSoundOrNone) {
    const auto sounds =
        ReadRecord<SoundInfo>("<S><ShotGradeSound Path='a'/><ShotGradeSound Type='Amazing' Path='b'/></S>");
    // The first sound has no Type and is found as Amazing, which is therefore the default, and it
    // comes before the one that says so.
    EXPECT_EQ(sounds->GetShotGradeSoundPath(Types::ShotGradeType::Amazing), "a");
    EXPECT_EQ(sounds->GetShotGradeSoundPath(Types::ShotGradeType::Good), "");
}

TEST(GameLogicInfoTest, ASurplusCardIsWorthWhatItsGradeSays) {
    const GameLogicInfo::NumericsInfo numbers{
        .CommonGoldExchange = 1, .RareGoldExchange = 2, .EpicGoldExchange = 3, .LegendaryGoldExchange = 4};
    // Grades 0 to 3 are worth 1 to 4 here, and -1 is cast to a grade without a price, which gives
    // 0.
    for (int grade = -1; grade <= 3; ++grade)
        EXPECT_EQ(numbers.GetExchangeByGrade(Types::MonsterGrade(grade)), grade + 1);
}

TEST(GameLogicInfoTest, PricesAreRoundedUp) {
    GameLogicInfo::NumericsInfo numbers{
        .GoldJewelExchange = 0.01f, .TimeElixirJewelExchange = 1.1, .ElixirToMinuteExchangeRate = 2.5f};
    // 150 * 0.01 = 1.5 becomes 2, while exactly 2 must not become 3. A negative amount costs
    // nothing.
    EXPECT_EQ(numbers.GetJewelsForGold(150), 2);
    EXPECT_EQ(numbers.GetJewelsForGold(200), 2);
    EXPECT_EQ(numbers.GetJewelsForGold(-500), 0);
    EXPECT_EQ(numbers.GetJewelsForTimeElixir(1), 2);
    EXPECT_EQ(numbers.GetJewelsForTimeElixir(50), 55) << "double precision would make it 56";
    EXPECT_EQ(numbers.GetTimeElixirForMinutes(2), 1);
    // Minutes are rounded up before the division: 2.1 counts as 3, and 3 / 2.5 = 1.2 becomes 2.
    // Dividing 2.1 directly would give 1.
    EXPECT_EQ(numbers.GetTimeElixirForMinutes(2.1), 2) << "the third minute has begun";

    numbers.ElixirToMinuteExchangeRate = 0;
    EXPECT_EQ(numbers.GetTimeElixirForMinutes(0), 0);
    // A rate of 0 cannot be divided by, so any waiting time has the highest possible price, but no
    // time still costs 0.
    EXPECT_EQ(numbers.GetTimeElixirForMinutes(1), std::numeric_limits<int>::max());
}

}
}
